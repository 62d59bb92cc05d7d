/*
 * Closes wars and tells players how they did. ResultOf gathers a player's standing from WarScores,
 * and Claim marks his reward as taken before anything is paid. Both ways to the reward pass
 * through Claim: the player's own request, paid by WarPrizes::Award, and Close, paid by
 * WarPrizes::Send for those who never asked. Tell comes after the payment, since it reports what
 * the player has by then. Rankings and the outlook on war grades are answered here, too.
 */
#include "server/war/WarResults.h"

#include "data/WarRankTables.h"
#include "server/Answers.h"
#include "server/GameDesk.h"
#include "server/Member.h"
#include "server/neighbours/Somebody.h"
#include "server/unions/Unions.h"
#include "server/war/WarGrades.h"
#include "server/war/WarPrizes.h"

// Who does best in a war, how it has ended, and what players get for it.

namespace {
// Lies below any rate that can be reached, as those are above 0.
constexpr float c_noReward = -1;

// Refuses as long as it isn't over.
Rpy_War_Finish_Result ResultOf(const Member& member, const War& war) {
  const WarPlayer me = WarPlayer::Get(member, war.uid);
  // Two reasons to wait: the war is still being fought, or its time is up but it hasn't been
  // concluded yet.
  if (!war.IsOver()) Refuse(war.IsGoingOn(member.now) ? EWAR_RESULT_NOT_FINISH : EWAR_RESULT_RESULT_READY_TIME);
  const WarScores scores(member, war);
  // One deck sent is enough, whether it won, lost or never met anybody.
  const auto hasFought =
      member.db.Get<bool>("SELECT 1 FROM war_deck WHERE war = ? AND player = ? LIMIT 1", war.uid, member.no);
  // For those who only came along, their nation's reward is all. Whoever has no points stands last, however many do.
  const auto rate = [&](const TWar_Rank& rank, size_t count) {
    if (!hasFought) return c_noReward;
    // Rank 3 of 200 gives 1.5, so lower is better. The division is reached only by somebody with
    // points, who is in the ranking himself, so the count isn't 0.
    return rank.iScore > 0 ? 100.0F * static_cast<float>(rank.iRank) / static_cast<float>(count) : 100.0F;
  };
  // Kept in variables because each is needed twice, for his own place and for the number of those
  // who took part.
  const auto players = scores.Ranking(EWAR_RANK_ALL_USER), unions = scores.Ranking(EWAR_RNAK_ALL_UNION);
  const TWar_Rank side = scores.Mine(scores.Ranking(EWAR_RANK_COUNTRY), EWAR_RANK_COUNTRY),
                  mine = scores.Mine(players, EWAR_RANK_ALL_USER), its = scores.Mine(unions, EWAR_RNAK_ALL_UNION);
  const int attack = scores.Medal(EWAR_BATTLE_ATK), defence = scores.Medal(EWAR_BATTLE_DEF);
  return {.byRet = EWAR_RESULT_SUCCESS,
          .lWarUID = war.uid,
          .byCountryRank = static_cast<uint8_t>(side.iRank),
          .iCountryScore = side.iScore,
          .iUserRank = mine.iRank,
          .iUserScore = mine.iScore,
          .iUnionRank = its.iRank,
          .iUnionScore = its.iScore,
          .iWarJoinUserCount = static_cast<int32_t>(players.size()),
          .iWarJoinUnionCount = static_cast<int32_t>(unions.size()),
          .byAtkMedalTake = attack > 0,
          .iAtkMedalSumScore = attack,
          .byDefMedalTake = defence > 0,
          .iDefMedalSumScore = defence,
          .fUserRankRate = rate(mine, players.size()),
          .fUnionRankRate = rate(its, unions.size()),
          .byRewardRecv = me.hasReward};
}

// Somebody who was in a war that has been forgotten has his reward, too.
War Finished(const Member& member, int64_t uid) {
  // Checked before the war itself is fetched, so that somebody whose war is gone hears that he has
  // his reward, not that there is no such war.
  if (!WarPlayer::Find(member.db, uid, member.no)) Refuse(EWAR_RESULT_ALREADY_REWARD_RECV);
  return War::Get(member, uid);
}

// From now on he has his reward.
Rpy_War_Finish_Result Claim(Member& member, const War& war) {
  // Comes first because it refuses while the war isn't over; nothing is marked then.
  const Rpy_War_Finish_Result result = ResultOf(member, war);
  WarPlayer me = WarPlayer::Get(member, war.uid);
  if (me.hasReward) Refuse(EWAR_RESULT_ALREADY_REWARD_RECV);
  me.hasReward = true;
  // Stored before the callers hand out anything, so a second claim is refused above.
  me.Store(member.db);
  if (result.byCountryRank == 1) member.Report(eDeed::WonWar, war.Plan().type);
  return result;
}

// Call this only after the rewards have been given: points, union experience and grade are read
// from the player as he is now.
Rpy_War_Reward Tell(const Member& member, const War& war, std::vector<TReward> rewards) {
  const uint8_t grade = Somebody::Find(member, member.no).warGrade;
  WarGrades::TellHigher(member, grade);
  return {.byRet = EWAR_RESULT_SUCCESS,
          .lWarUID = war.uid,
          .iWarPoint = member.HaveOf(Item::eTypeSub_Exp::War),
          .iUnionExp = Unions::Exp(member),
          .byWarGrade = grade,
          .lst_reward = std::move(rewards)};
}
}  // namespace

// The war has to be over by now, or ResultOf refuses at the first player. A war that isn't found,
// or whose plan is gone, is forgotten without rewards.
void WarResults::Close(GameDesk& desk, Database& database, Chance& chance, int64_t now, int64_t uid) {
  const auto war = War::Find(database, uid);
  // Without its plan nobody knows what it would bring.
  if (war && MasterTable_WarPlan::GetData(war->plan))
    for (const auto& [no] :
         database.All<int64_t>("SELECT player FROM war_player WHERE war = ? AND NOT has_reward", uid)) {
      // Nobody reads this outbox: the player isn't the one asking, so what he should see goes
      // through the desk below.
      Outbox nobody;
      Member player(Visitor{database, chance, now, nobody, c_noHost, no});
      // Claim runs before Send, being its argument, so the reward is marked as taken before the
      // letter is written.
      const auto exp = WarPrizes::Send(player, *war, Claim(player, *war));
      // Whoever isn't here gets no message, but his letter and his experience are his already.
      if (Somebody::Find(player, no).isHere) desk.Tell(no, Tell(player, *war, exp));
    }
  // Has to be last, as the claims above still read the war and its players.
  War::Forget(database, uid);
}

void Answer(Member& member, const Req_War_Rank& request, Rpy_War_Rank& reply) {
  const WarScores scores(member, War::Get(member, request.lWarUID));
  const auto type = static_cast<EWAR_RANK_TYPE>(request.byWarRankType);
  reply.byWarRankType = request.byWarRankType;
  reply.lst_rank = scores.Ranking(type);
  // Looked up in the very list that is sent, so his own line agrees with it.
  reply.tMyRank = scores.Mine(reply.lst_rank, type);
}

void Answer(Member& member, const Req_War_Finish_Result& request, Rpy_War_Finish_Result& reply) {
  // Only looks: the reward stays unclaimed, and this can be asked again.
  reply = ResultOf(member, Finished(member, request.lWarUID));
}

void Answer(Member& member, const Req_War_Reward& request, Rpy_War_Reward& reply) {
  const War war = Finished(member, request.lWarUID);
  const Rpy_War_Finish_Result result = Claim(member, war);
  // Award is an argument and so is done before Tell reads the player's points and grade.
  reply = Tell(member, war, WarPrizes::Award(member, war, result));
}

void Answer(Member& member, const Req_War_Profile&, Rpy_War_Profile& reply) {
  const Somebody me = Somebody::Find(member, member.no);
  const WarGrades grades(member.db);
  // The expected grade is simply the present one; no forecast is made.
  reply.byCurWarGrade = reply.byExpectation_WarGrade = me.warGrade;
  reply.iExpectation_WarPoint = me.warPoint;
  for (const MasterData_WarRank* grade : MasterTable_WarRank::GetAsDataList()) {
    const int points = grades.PointsFor(grade->PID);
    reply.lst_expectation_war_grade_info.push_back({static_cast<uint8_t>(grade->PID), points});
    // With 900 points and 1200 needed for the next grade, 300 remain. At the highest grade no row
    // matches and the field keeps its default.
    if (grade->PID == me.warGrade + 1) reply.iNextLevelRemainWarPoint = points - me.warPoint;
  }
}
