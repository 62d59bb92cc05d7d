#include <algorithm>

#include "data/LevelTables.h"
#include "server/Answers.h"
#include "server/battles/ArenaPlayers.h"
#include "server/battles/Fight.h"
#include "server/cards/DeckSkills.h"
#include "server/cards/PlayerDecks.h"
#include "server/daily/Events.h"
#include "server/neighbours/Popularity.h"
#include "server/unions/Unions.h"

namespace {
constexpr int c_run = 5;  // battles at once
constexpr auto c_power = Item::eTypeSub_Stamina::BattlePower;
constexpr int c_shipExp[] = {10, 30, 15};  // by result
constexpr int c_PP[] = {40, 150, 80};

// Whom he is to fight. Once he has, the number is below 0: whoever was offered counts for one battle.
int64_t Opponent(const Member& member) {
  return member.db.Get<int64_t>("SELECT opponent FROM arena WHERE player = ?", member.no);
}
void SetOpponent(const Member& member, int64_t no) {
  member.db.Do(
      "INSERT INTO arena(player, opponent) VALUES(?, ?) ON CONFLICT DO UPDATE SET opponent = excluded.opponent",
      member.no, no);
}
// Not the one whom he has just met.
TArenaInfo FindNext(Member& member) {
  return ArenaPlayers(member).Match(std::abs(Opponent(member)));
}

// What a victory brings, and a defeat costs: more against somebody better, or worse.
int Stake(const TArenaInfo& mine, const TArenaInfo& opponent) {
  return std::clamp(60 + (opponent.iBattlePoint - mine.iBattlePoint) / 20, 30, 120);
}

// Nobody has less than none. Answers what has come of it.
int ChangePoints(Member& member, int change) {
  const MasterData_Item* points = MasterTable_Item::GetExpItem(Item::eTypeSub_Exp::Battle);
  if (!points) return 0;
  if (change > 0) return member.Give(points->PID, change).iReward_DeltaCnt;
  return member.Take(points->PID, std::min(-change, member.Have(points->PID))).iReward_DeltaCnt;
}

void PayPower(Member& member, int battles) {
  const MasterData_Item* power = MasterTable_Item::GetStaminaItem(c_power);
  if (!power || member.Have(power->PID) < battles) Refuse(EARENA_RESULT_NOT_ENOUGH_BATTLE_POWER);
  member.Take(power->PID, battles);
}

// The better he is, the more his union learns of him.
int LearnForUnion(Member& member, const TArenaInfo& mine, EGAME_RESULT result, std::vector<TReward>& rewards) {
  const auto* level = MasterTable_BattleLevel::GetLevelData(mine.iBattlePoint);
  const MasterData_Item* ofUnion = MasterTable_Item::GetExpItem(Item::eTypeSub_Exp::Union);
  if (!level || !ofUnion) return 0;
  const int exp = level->Union_Exp * c_shipExp[result] / c_shipExp[EGAME_RESULT_WIN];
  member.GiveReward(EREWARD_ITEM, ofUnion->PID, exp, rewards);
  return exp;
}

// One battle and all that comes of it, as a run tells it.
TArena_ContinuousBattle Play(Member& member, const TArenaInfo& mine, int deck, TArenaInfo opponent) {
  if (opponent.lst_def_deck.empty()) Refuse(EARENA_RESULT_MATCH_USER_NOT_FIND);
  const Fight fight = Fight::InArena(member, mine, opponent);
  const int points = ChangePoints(member, fight.result == EGAME_RESULT_WIN    ? Stake(mine, opponent)
                                          : fight.result == EGAME_RESULT_LOSE ? -Stake(opponent, mine)
                                                                              : 0);
  constexpr const char* c_count[] = {"UPDATE arena SET losses = losses + 1 WHERE player = ?",
                                     "UPDATE arena SET wins = wins + 1 WHERE player = ?",
                                     "UPDATE arena SET draws = draws + 1 WHERE player = ?"};
  SetOpponent(member, -opponent.lUserNo);
  ArenaPlayers(member).NoteBattle(opponent.lUserNo);
  member.db.Do(c_count[fight.result], member.no);
  const int shipExp = member.GainShipExp(c_shipExp[fight.result]);
  Popularity::Note(member, mine, fight.result == EGAME_RESULT_WIN);
  std::vector<TReward> rewards;
  member.GiveReward(EREWARD_ITEM, EITEM_PID_PP,
                    LiveEvent::Raised(member.now, &MasterData_EventPlan::morePP, c_PP[fight.result]), rewards);
  const int unionExp = LearnForUnion(member, mine, fight.result, rewards);
  const int skillExp = DeckSkills::AfterBattle(member, EGAME_MAP_ARENA, fight.result, deck);
  return {.byGameResult = static_cast<uint8_t>(fight.result),
          .iAdd_BattlePoint = points,
          .iAdd_DeckSkillExp = skillExp,
          .iAdd_UserExp = shipExp,
          .iAdd_UnionExp = unionExp,
          .iAdd_PP = rewards.front().iReward_DeltaCnt,
          .iRandomSeed = fight.seed,
          .iRoundCount = fight.rounds,
          .iRoundCountMax = fight.roundsMax,
          .tMatchUser = std::move(opponent),
          .lst_reward = std::move(rewards)};
}

// What the player has after it.
template <class Reply>
void TellState(Member& member, int deck, Reply& reply) {
  PlayerDecks(member).Use(deck);
  const TArenaInfo me = ArenaPlayers(member).Me();
  reply.byMyDeckIndex = static_cast<uint8_t>(deck);
  reply.iBattlePoint = me.iBattlePoint;
  reply.iWinCount = me.iWinCount;
  reply.iDrawCount = me.iDrawCount;
  reply.iLoseCount = me.iLoseCount;
  reply.iUserExp = member.HaveOf(Item::eTypeSub_Exp::Barque);
  reply.iUnionExp = Unions::Exp(member);
  const Member::Strength force = member.GetStrength(Item::eTypeSub_Stamina::Force), power = member.GetStrength(c_power);
  reply.iForce = force.count;
  reply.lForceRemainTime = force.nextIn;
  reply.iBattlePower = power.count;
  reply.lBattlePower_RemainTime = power.nextIn;
}
}  // namespace

// Each time somebody else comes, and waits for one battle.
void Answer(Member& member, const Req_Arena_Info&, Rpy_Arena_Info& reply) {
  reply.tMyArenaInfo = ArenaPlayers(member).Me();
  reply.tMatchArenaInfo = FindNext(member);
  if (reply.tMatchArenaInfo.lst_def_deck.empty()) Refuse(EARENA_RESULT_MATCH_DUMMY_NOT_FIND);
  reply.iAddBattlePoint = Stake(reply.tMyArenaInfo, reply.tMatchArenaInfo);
  SetOpponent(member, reply.tMatchArenaInfo.lUserNo);
  const Member::Strength power = member.GetStrength(c_power);
  reply.iBattlePower = power.count;
  reply.lBattlePower_RemainTime = power.nextIn;
}

void Answer(Member& member, const Req_Arena_Start& request, Rpy_Arena_Start& reply) {
  const ArenaPlayers players(member);
  const TArenaInfo mine = players.Me(PlayerDecks(member).ForBattle(request.byDeckIndex));
  const int64_t offered = Opponent(member);
  if (offered < 0 && !request.byArenaMatchType) Refuse(EARENA_RESULT_INVALID_MATCH_INFO);
  PayPower(member, 1);
  TArena_ContinuousBattle battle =
      Play(member, mine, request.byDeckIndex, request.byArenaMatchType ? FindNext(member) : players.Find(offered));
  reply.byGameResult = battle.byGameResult;
  reply.iRandomSeed = battle.iRandomSeed;
  reply.iRoundCountMax = battle.iRoundCountMax;
  reply.iRouundCount = battle.iRoundCount;
  reply.tMatchArenaInfo = std::move(battle.tMatchUser);
  reply.lst_reward = std::move(battle.lst_reward);
  TellState(member, request.byDeckIndex, reply);
}

void Answer(Member& member, const Req_Arena_Continuous_Start& request, Rpy_Arena_Continuous_Start& reply) {
  const TArenaInfo mine = ArenaPlayers(member).Me(PlayerDecks(member).ForBattle(request.byDeckIndex));
  PayPower(member, c_run);
  while (reply.lst_battle_result.size() < c_run)
    reply.lst_battle_result.push_back(Play(member, mine, request.byDeckIndex, FindNext(member)));
  TellState(member, request.byDeckIndex, reply);
}
