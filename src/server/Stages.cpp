#include <algorithm>

#include "data/CardGrowth.h"
#include "data/LevelTables.h"
#include "data/MapTables.h"
#include "data/StageTables.h"
#include "framework/base/TimeUtil.h"
#include "server/Allowance.h"
#include "server/Answers.h"
#include "server/Campaign.h"
#include "server/DeckSkills.h"
#include "server/Player.h"
#include "server/PlayerDecks.h"

namespace {
constexpr int c_clearsADay = 3;  // of each dungeon
constexpr auto c_force = Item::eTypeSub_Stamina::Force;

const MasterData_MapLimit* DungeonOf(int stagePID) {
  for (const MasterData_MapLimit* dungeon : MasterTable_MapLimit::GetAsDataList())
    if (std::ranges::count(dungeon->Stage_PID, stagePID)) return dungeon;
  return nullptr;
}
uint8_t MapTypeOf(const MasterData_MapLimit* dungeon) {
  return dungeon ? static_cast<uint8_t>(dungeon->Map_Type) : uint8_t{EGAME_MAP_NORMAL_DUNGEON};
}

Allowance ClearsOf(const MasterData_MapLimit& dungeon) {
  return {eAllowance::Dungeon, dungeon.PID, EDAY};
}

TLimitDungeon_Info Describe(const Player& player, const MasterData_MapLimit& dungeon) {
  const DateTime now = TimeUtil::UNIXtoDateTime(player.now), close = dungeon.CloseDateTime(now);
  return {.iDungeonType = dungeon.PID,
          .byTrycnt = static_cast<uint8_t>(std::max(0, c_clearsADay - ClearsOf(dungeon).Used(player))),
          .lDungeonEndRemainTime = close == DateTime() ? 0 : (close - now).ticks / TimeSpan::c_second};
}

TStage FindStage(const Player& player, int pid) {
  TStage stage{.iStagePID = pid};
  if (const auto row = player.db.First<uint8_t, int, uint8_t, uint8_t>(
          "SELECT stars, clears, difficulty, has_first_reward FROM stage WHERE player = ? AND pid = ?", player.no, pid))
    std::tie(stage.byStarCount, stage.iClearCount, stage.byDifficultyLevel, stage.byFirstRewardRecv) = *row;
  return stage;
}
void StoreStage(const Player& player, const TStage& stage) {
  player.db.Do(
      "INSERT OR REPLACE INTO stage(player, pid, stars, clears, difficulty, has_first_reward) VALUES(?, ?, ?, ?, ?, ?)",
      player.no, stage.iStagePID, stage.byStarCount, stage.iClearCount, stage.byDifficultyLevel,
      stage.byFirstRewardRecv);
}

const MasterData_Stage& StageAt(int pid, uint8_t mapType) {
  const MasterData_Stage* stage = MasterTable_Stage::GetData(pid);
  if (!stage || MapTypeOf(DungeonOf(pid)) != mapType) Refuse(EINGAME_RESULT_INVALID_STAGE_INFO);
  return *stage;
}

void RefuseUnlessOpen(const Player& player, const MasterData_Stage& stage) {
  if (const MasterData_MapLimit* dungeon = DungeonOf(stage.PID)) {
    if (!dungeon->IsOpenAt(TimeUtil::UNIXtoDateTime(player.now))) Refuse(EINGAME_RESULT_NOT_PLAY_DAY);
    if (Describe(player, *dungeon).byTrycnt == 0) Refuse(EINGAME_RESULT_NOT_ENOUGH_TRYCNT);
  } else if (const int why = Campaign(player).WhyClosed(stage.PID); why != EINGAME_RESULT_SUCCESS) {
    Refuse(why);
  }
  if (player.Level() < stage.Required_Level) Refuse(EINGAME_RESULT_LOW_LEVEL);
}

void TeachCards(Player& player, int deck, int exp) {
  for (const auto& [uid, pid, before, breaks] :
       player.db.All<int64_t, int, int, int>("SELECT uid, pid, exp, breaks FROM deck_cell JOIN card ON uid = card "
                                             "WHERE deck_cell.player = ? AND deck = ?",
                                             player.no, deck)) {
    const int after = std::max(before, CardGrowth::LearntExp(before + exp, breaks));
    player.db.Do("UPDATE card SET exp = ? WHERE uid = ?", after, uid);
    player.NoteInCardBook(pid, after, breaks);
  }
}

// All that a victory brings, the first one a little more.
void Win(Player& player, const MasterData_Stage& stage, int deck, int stars, Rpy_Game_Success& reply) {
  reply.tStage.byStarCount = std::max(reply.tStage.byStarCount, static_cast<uint8_t>(stars));
  ++reply.tStage.iClearCount;
  const bool isFirst = !std::exchange(reply.tStage.byFirstRewardRecv, uint8_t{1});
  StoreStage(player, reply.tStage);

  player.GainShipExp(stage.Reward_UserExp);
  TeachCards(player, deck, stage.Reward_CardExp);
  reply.iAddCardExp = stage.Reward_CardExp;
  player.Give(EITEM_PID_PP, stage.Reward_PP);
  reply.iRewardPP = player.Have(EITEM_PID_PP);
  if (isFirst) reply.lst_reward = player.OpenBox(stage.masterFirstClearReward());
  std::ranges::move(player.OpenBox(stage.masterReward()), std::back_inserter(reply.lst_reward));
  player.Report(eDeed::ClearedStage, stage.PID);
}
}  // namespace

void Answer(Player& player, const Req_Stage_List&, Rpy_Stage_List& reply) {
  for (const auto& [pid] : player.db.All<int>("SELECT pid FROM stage WHERE player = ? ORDER BY pid", player.no))
    (MasterTable_Stage::IsLimitDungeon(pid) ? reply.lst_limit_dungeon : reply.lst_normal_stage)
        .push_back(FindStage(player, pid));
}

void Answer(Player& player, const Req_LimitDungeon_Info&, Rpy_LimitDungeon_Info& reply) {
  for (const MasterData_MapLimit* dungeon : MasterTable_MapLimit::GetAsDataList())
    if (dungeon->IsOpenAt(TimeUtil::UNIXtoDateTime(player.now)))
      reply.lst_LimitDungeonInfo.push_back(Describe(player, *dungeon));
}

void Answer(Player& player, const Req_Game_Start& request, Rpy_Game_Start& reply) {
  const MasterData_Stage& stage = StageAt(request.iStagePID, request.byMapType);
  RefuseUnlessOpen(player, stage);
  if (!player.db.First<int>("SELECT 1 FROM deck_cell WHERE player = ? AND deck = ?", player.no, request.byUseDeckIndex))
    Refuse(EINGAME_RESULT_INVALID_DECK_INFO);
  const MasterData_Item* force =
      MasterTable_Item::GetItemByType(Item::eTypeMain::STAMINA_ITEM, static_cast<uint8_t>(c_force));
  if (!force || player.Have(force->PID) < stage.Consume_Force) Refuse(EINGAME_RESULT_NOT_ENOUGH_FORCE);

  player.Take(force->PID, stage.Consume_Force);
  player.Report(eDeed::SpentForce, 0, stage.Consume_Force);
  PlayerDecks(player).Use(request.byUseDeckIndex);
  player.db.Do("INSERT OR REPLACE INTO battle(player, stage, deck, moment) VALUES(?, ?, ?, ?)", player.no, stage.PID,
               request.byUseDeckIndex, player.now);
  const Player::Strength left = player.GetStrength(c_force);
  reply.iForce = left.count;
  reply.lForceRefillRemainTime = left.nextIn;
  reply.byUseDeckIndex = request.byUseDeckIndex;
}

// The player's device has fought alone, so what it says is believed. A victory is worth a star in any case.
void Answer(Player& player, const Req_Game_Success& request, Rpy_Game_Success& reply) {
  const MasterData_Stage& stage = StageAt(request.iStagePID, request.byMapType);
  const auto battle =
      player.db.First<int>("SELECT deck FROM battle WHERE player = ? AND stage = ?", player.no, stage.PID);
  const int result = request.byGameResult, stars = request.byStarCount;
  const bool isWon = result == EGAME_RESULT_WIN;
  if (!battle) Refuse(EINGAME_RESULT_INVALID_STAGE_INFO);
  if (result > EGAME_RESULT_DRAW || (isWon && (stars < 1 || stars > stage.clearRankStarMaxCount())))
    Refuse(EINGAME_RESULT_FAILED);
  const int deck = std::get<0>(*battle);
  player.db.Do("DELETE FROM battle WHERE player = ?", player.no);

  reply.byMapType = request.byMapType;
  reply.tStage = FindStage(player, stage.PID);
  reply.iRewardPP = player.Have(EITEM_PID_PP);
  reply.iRewardGP = player.EarnedGP();
  const MasterData_MapLimit* dungeon = DungeonOf(stage.PID);
  if (isWon && dungeon) ClearsOf(*dungeon).Use(player);
  if (isWon) Win(player, stage, deck, stars, reply);
  if (dungeon) reply.tLimitDungeonInfo = Describe(player, *dungeon);
  DeckSkills::AfterBattle(player, DeckSkills::eBattle::Stage, result, deck);

  const MasterData_Item* ship = MasterTable_Item::GetExpItem(Item::eTypeSub_Exp::Barque);
  reply.iUserExp = ship ? player.Have(ship->PID) : 0;
  const Player::Strength force = player.GetStrength(c_force);
  reply.iForce = force.count;
  reply.lForceRemainTime = force.nextIn;
}
