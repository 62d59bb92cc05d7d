/*
 * Prepares what the windows for results, level-ups and rewards need before they open. The builders
 * for battles create a seasoned player, feed server replies into the account, and only then make
 * the window's open parameters, since these draw on the state left by the replies. The numbers of
 * successive replies continue each other, so a change to one usually means changing the next. The
 * table at the end ties the builders to window names.
 */
#include "app/open/ItemWindows.h"
#include "client/WindowNeeds.h"
#include "model/account/LevelUpWindows.h"
#include "model/account/UserData_Account.h"
#include "model/battles/BattleData.h"
#include "net/records/Battle.h"
#include "net/records/Common.h"
#include "ui/decks/DecidedStage.h"
#include "ui/decks/results/WinBattleResult_Arena.h"

namespace {
// The count is the total after the reward and the delta is the gain alone. Item(1, 108, 212'480)
// gives a count of 212'588 and a delta of 108; without a third argument both are equal.
TReward Item(int pid, int gained, int had = 0) {
  return {.byReward_Type = EREWARD_ITEM, .iReward_PID = pid, .iReward_Cnt = had + gained, .iReward_DeltaCnt = gained};
}

// The stage with its decided result must be set before the play data is fetched. Only a win is
// followed by a success reply, so a defeat or a draw opens the window without rewards. In that
// reply iRewardPP equals the total that Item(1, 108, 212'480) works out.
OpenArgs StageResult(EGAME_RESULT result) {
  constexpr int c_stage = 10102;
  CreateSeasonedPlayer();
  BattleData::SetBattleStageData(std::make_shared<DecidedStage>(c_stage, result));
  const auto battle = BattleData::GetBattlePlayData();
  if (result == EGAME_RESULT_WIN)
    UserData_Account::Recv_Rpy_Game_Success({.byMapType = EGAME_MAP_NORMAL_DUNGEON,
                                             .iUserExp = 4'156,
                                             .iAddCardExp = 360,
                                             .iRewardGP = 1'350,
                                             .iRewardPP = 212'588,
                                             .iForce = 15,
                                             .tStage = {.iStagePID = c_stage, .byStarCount = 3},
                                             .lst_reward = {Item(1, 108, 212'480), Item(1010, 1), Item(311, 2)}});
  return std::make_shared<WinBattleResultOpenParam>(battle);
}

const TArenaInfo c_myArena{
    .lUserNo = 12, .strUserNickname = "Marigold", .iBattlePoint = 320, .iWinCount = 14, .iLoseCount = 6};
// Opponents differ in name alone: all have the same number and points, and a defending deck of
// nine cards, 101 to 109.
TArenaInfo Opponent(const char* name) {
  TArenaInfo opponent{.lUserNo = 31, .strUserNickname = name, .iBattlePoint = 340};
  for (int i = 0; i < 9; ++i) opponent.lst_def_deck.push_back({.iPID = 101 + i});
  return opponent;
}

// The info reply sets the state before the battle and the start reply the state after it: 320
// points and 15 more make 335, 14 wins become 15, and the battle power falls from 4 to 3.
OpenArgs ArenaResult() {
  CreateSeasonedPlayer();
  UserData_Account::Recv_Rpy_Arena_Info(
      {.iBattlePower = 4, .iAddBattlePoint = 15, .tMyArenaInfo = c_myArena, .tMatchArenaInfo = Opponent("Finch")});
  UserData_Account::Recv_Rpy_Arena_Start({.byGameResult = EGAME_RESULT_WIN,
                                          .byMyDeckIndex = 1,
                                          .iBattlePoint = 335,
                                          .iUserExp = 4'160,
                                          .iWinCount = 15,
                                          .iLoseCount = 6,
                                          .iUnionExp = 8,
                                          .iForce = 20,
                                          .iBattlePower = 3,
                                          .iRandomSeed = 6,
                                          .tMatchArenaInfo = Opponent("Finch"),
                                          .lst_reward = {Item(1, 130, 212'480), Item(1013, 1)}});
  return std::make_shared<WinBattleResultOpenParam>(BattleData::GetBattlePlayData());
}

// Calls ArenaResult for the state it leaves behind and ignores its return value. The run's totals
// go on from there: 15 wins and three more make 18, six defeats become seven, and five battles at
// 10 experience lift 4'160 to 4'210.
OpenArgs ArenaRun() {
  ArenaResult();
  Rpy_Arena_Continuous_Start run{.byMyDeckIndex = 1,
                                 .iBattlePoint = 377,
                                 .iUserExp = 4'210,
                                 .iUnionExp = 8,
                                 .iForce = 20,
                                 .iWinCount = 18,
                                 .iDrawCount = 1,
                                 .iLoseCount = 7};
  // The points must add up to the run's total: 335 + 15 - 8 + 17 + 0 + 18 = 377. Whoever changes a
  // row must adjust the totals above.
  const struct {
    const char* opponent;
    EGAME_RESULT result;
    int points;
  } battles[] = {{"Finch", EGAME_RESULT_WIN, 15},
                 {"Captain Umberfall", EGAME_RESULT_LOSE, -8},
                 {"Rook", EGAME_RESULT_WIN, 17},
                 {"Lamplighter", EGAME_RESULT_DRAW, 0},
                 {"Wren", EGAME_RESULT_WIN, 18}};
  for (const auto& [opponent, result, points] : battles)
    run.lst_battle_result.push_back({.byGameResult = static_cast<uint8_t>(result),
                                     .iAdd_BattlePoint = points,
                                     .iAdd_DeckSkillExp = 4,
                                     .iAdd_UserExp = 10,
                                     .iAdd_PP = 130,
                                     .tMatchUser = Opponent(opponent),
                                     .lst_reward = {Item(1, 130, 212'480), Item(1013, 1)}});
  UserData_Account::Recv_Rpy_Arena_Continuous_Start(run);
  return std::make_shared<WinBattleResult_ArenaOpenParam>();
}

// A window name may stand here more than once, with different data: StageResult appears for a win,
// a defeat and a draw, and ArenaResult after a single battle as well as after a run.
const WindowNeeds c_resultsNeeds{
    {"StageResult", [] { return StageResult(EGAME_RESULT_WIN); }, 3},
    {"StageResult", [] { return StageResult(EGAME_RESULT_LOSE); }},
    {"StageResult", [] { return StageResult(EGAME_RESULT_DRAW); }},
    {"ArenaResult", ArenaResult},
    {"ArenaResult", ArenaRun},
    {"ArenaRun", ArenaRun},
    {"ReplayResult", CreateSeasonedPlayer},
    {"ShipLevel", [] { return std::make_shared<WinBarqueLevelUpOpenParam>(4, 5, 46, 48, Action()); }, 2},
    {"ArenaLevel", [] { return std::make_shared<WinBattleLevelUpOpenParam>(9, 10); }, 2},
    {"Rewards",
     [] {
       CreateSeasonedPlayer();
       // Amounts from 1 to 1'500'000 stand side by side. The card is written out because Item
       // makes only rewards of the item type.
       const std::vector<TReward> rewards{
           Item(1, 1'500'000),
           Item(1013, 1),
           Item(1021, 1'200),
           {.byReward_Type = EREWARD_CARD, .iReward_PID = 205, .iReward_Cnt = 120, .iReward_DeltaCnt = 120}};
       return std::make_shared<WinItemRewardPopupOpenParam>(WinItemRewardPopupOpenParam::OPEN_TYPE::MAIL, rewards);
     }},
};
}  // namespace
