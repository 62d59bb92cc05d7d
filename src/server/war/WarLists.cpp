#include <algorithm>

#include "server/Answers.h"
#include "server/Member.h"
#include "server/neighbours/Somebody.h"
#include "server/war/WarScores.h"
#include "server/war/WarTalk.h"
#include "server/war/WarView.h"

// Which wars there are, how they stand, and how players join them.

namespace {
constexpr int c_pass = 22;       // an item
constexpr int c_shipLevel = 10;  // from this level on players go to war

std::optional<War> Unfinished(const Member& member, EDEF_WAR_TYPE type) {
  for (const War& war : War::Of(member.db, member.no))
    if (war.Plan().type == type) return war;
  return std::nullopt;
}

// Whoever joins a war of teams helps where there are the fewest players.
int SideFor(const Member& member, const War& war) {
  const auto counts = war.CountPlayers(member.db);
  const int side = war.IsOfNations() ? member.db.Get<int>("SELECT country FROM player WHERE no = ?", member.no)
                                     : 1 + static_cast<int>(std::ranges::min_element(counts) - counts.begin());
  if (counts.at(static_cast<size_t>(side - 1)) >= war.Table().entryCount) Refuse(EWAR_RESULT_OVER_JOIN_USER_COUNT);
  return side;
}

void RefuseIfUnfit(const Member& member, const War& war) {
  const int grade = Somebody::Find(member, member.no).warGrade;
  if (member.Level() < c_shipLevel || grade < war.Plan().gradeMin || grade > war.Plan().gradeMax)
    Refuse(EWAR_RESULT_NOT_ENOUGH_CONDITION);
}
// What his device knows of the war is from before he has joined it. The reply adds him to its players once more.
void TellAnew(Member& member, const WarPlayer& me) {
  Rpy_War_List reply{.byRet = EWAR_RESULT_SUCCESS};
  Answer(member, Req_War_List{}, reply);
  for (TWarBase& war : reply.lst_war)
    if (war.lWarUID == me.war) --war.lst_UserCountofJoinbyCountry.at(static_cast<size_t>(me.side - 1));
  member.outbox.Add(reply);
}
}  // namespace

// His device knows only one war of nations: the old one until he has his reward.
void Answer(Member& member, const Req_War_List&, Rpy_War_List& reply) {
  const Member::Strength power = member.GetStrength(Item::eTypeSub_Stamina::WarPower);
  reply.iWarPower = power.count;
  reply.lWarPower_Refill_RemainTime = power.nextIn;
  for (const auto type : {EWAR_TYPE_NATION_MATCH, EWAR_TYPE_TEAM_MATCH}) {
    const auto his = Unfinished(member, type);
    if (his) reply.lst_war.push_back(his->Describe(member));
    if (his && type == EWAR_TYPE_NATION_MATCH) continue;
    const War next = War::Current(member, type);
    if (his && his->uid == next.uid) continue;
    reply.lst_war.push_back(next.Describe(member));
    if (his) reply.lst_war.back().strWarText = "WAR_TEXT_CLAIM_FIRST";  // else he would only read that it is closed
  }
}

void Answer(Member& member, const Req_War_Nation_Match_Join_Check& request, Rpy_War_Nation_Match_Join_Check&) {
  const War war = War::Get(member, request.lWarUID);
  if (!war.IsOfNations()) Refuse(EWAR_RESULT_ONLY_CAN_USE_NATION_WAR);
  if (WarPlayer::Find(member.db, war.uid, member.no)) Refuse(EWAR_RESULT_ALREADY_WAR_JOIN);
  if (war.StateFor({}, member.now) != EWAR_NATION_MATCH_FIRST_JOIN) Refuse(EWAR_RESULT_NOT_FIRST_JOIN_STATE);
  Refuse(member.Have(c_pass) ? EWAR_RESULT_CAN_FIRST_JOIN : EWAR_RESULT_NOT_HAVE_FIRST_JOIN_TICKET);
}

void Answer(Member& member, const Req_War_Join& request, Rpy_War_Join& reply) {
  War war = War::Get(member, request.lWarUID);
  if (WarPlayer::Find(member.db, war.uid, member.no)) Refuse(EWAR_RESULT_ALREADY_WAR_JOIN);
  const EDEF_WAR_STATE state = war.StateFor({}, member.now);
  if (state != EWAR_PLAYING && state != EWAR_NATION_MATCH_FIRST_JOIN) Refuse(EWAR_RESULT_NOT_POSSIBLE_TIME);
  RefuseIfUnfit(member, war);
  if (Unfinished(member, war.Plan().type)) Refuse(EWAR_RESULT_NOT_ENOUGH_CONDITION);
  const bool isEarly = state == EWAR_NATION_MATCH_FIRST_JOIN;
  if (isEarly && !member.Have(c_pass)) Refuse(EWAR_RESULT_NOT_HAVE_FIRST_JOIN_TICKET);

  const WarPlayer me{war.uid, member.no, SideFor(member, war)};
  me.Store(member.db);
  if (!war.begins) {
    war.begins = war.clock = member.now;
    war.Store(member.db);
    WarFront::Draw(member.db, war);
    WarTalk::Begin(member.db, war);
  }
  reply.lWarUID = war.uid;
  reply.byJoinCountry = static_cast<uint8_t>(me.side);
  TellAnew(member, me);
  if (isEarly) reply.tSource_War_Ticket = member.Take(c_pass, 1);
}

void Answer(Member& member, const Req_War_Status& request, Rpy_War_Status& reply) {
  const WarView view(member, request.lWarUID);
  const WarScores scores(member, view.GetWar());
  const auto counts = view.GetWar().CountPlayers(member.db);
  reply.lWarUID = view.GetWar().uid;
  reply.byMyCountry = static_cast<uint8_t>(view.Me().side);
  std::tie(reply.iUser_Atk_Score, reply.iUser_Def_Score) = scores.OfPlayer();
  std::tie(reply.iUnion_Atk_Score, reply.iUnion_Def_Score) = scores.OfUnion();
  reply.tWarBase = view.GetWar().Describe(member);
  for (const TWar_ScoreInfo& score : view.Scores())
    reply.lst_nation_score.push_back({score, counts.at(score.byCountry - 1U)});
}
