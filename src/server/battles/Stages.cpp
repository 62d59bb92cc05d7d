/*
 * Answers the requests on stages outside the tower: the two lists, the start of a battle and the
 * report of how it ended. A start checks stage, opening, level, deck and force, takes the force
 * and leaves a row in the battle table. The report must find that row, takes the deck from it,
 * deletes it and then hands out what a victory brings. Opening times and daily clears belong to
 * the dungeon, so its stages share them; a stage in no dungeon goes by the order of the Campaign
 * instead.
 */
#include <algorithm>

#include "data/LevelTables.h"
#include "data/MapTables.h"
#include "data/StageTables.h"
#include "framework/base/TimeUtil.h"
#include "server/Answers.h"
#include "server/Member.h"
#include "server/battles/Campaign.h"
#include "server/battles/StageBook.h"
#include "server/battles/Tower.h"
#include "server/cards/DeckSkills.h"
#include "server/cards/PlayerDecks.h"
#include "server/daily/Events.h"
#include "server/offers/Allowance.h"

namespace {
constexpr int c_clearsADay = 3;  // of each dungeon
constexpr auto c_force = Item::eTypeSub_Stamina::Force;

// Null stands for a stage of the normal campaign, and the callers branch on that. If several
// dungeons name the stage, the first in the table counts.
const MasterData_MapLimit* DungeonOf(int stagePID) {
  for (const MasterData_MapLimit* dungeon : MasterTable_MapLimit::GetAsDataList())
    if (std::ranges::count(dungeon->Stage_PID, stagePID)) return dungeon;
  return nullptr;
}
uint8_t MapTypeOf(const MasterData_MapLimit* dungeon) {
  return dungeon ? static_cast<uint8_t>(dungeon->Map_Type) : uint8_t{EGAME_MAP_NORMAL_DUNGEON};
}

// The dungeon's PID is the key, so a clear of one of its stages counts for them all that day.
Allowance ClearsOf(const MasterData_MapLimit& dungeon) {
  return {eAllowance::Dungeon, dungeon.PID, EDAY};
}

// An event dungeon needs both its own timetable and a running live event; the others need only the
// timetable.
bool IsOpen(const Member& member, const MasterData_MapLimit& dungeon) {
  if (!dungeon.IsOpenAt(TimeUtil::UNIXtoDateTime(member.now))) return false;
  return MapTypeOf(&dungeon) != EGAME_MAP_EVENT_DUNGEON || LiveEvent::OpenUntil(member.now, EGAME_MAP_EVENT_DUNGEON);
}

// Seconds until it closes. An event dungeon ends with its event: open until 5000 with the clock at
// 4400 gives 600, and 0 once it is over. For the others a default DateTime means that there is no
// closing time, which also gives 0.
int64_t OpenFor(const Member& member, const MasterData_MapLimit& dungeon) {
  if (MapTypeOf(&dungeon) == EGAME_MAP_EVENT_DUNGEON)
    return std::max<int64_t>(0, LiveEvent::OpenUntil(member.now, EGAME_MAP_EVENT_DUNGEON) - member.now);
  const DateTime close = dungeon.CloseDateTime(TimeUtil::UNIXtoDateTime(member.now));
  return close == DateTime() ? 0 : TimeUtil::DateTimeToUnixTimestamp(close) - member.now;
}

// byTrycnt is what is left, not what was used: one clear today leaves 3 - 1 = 2. The lower limit
// of 0 keeps a negative number from wrapping round to a large uint8_t.
TLimitDungeon_Info Describe(const Member& member, const MasterData_MapLimit& dungeon) {
  return {.iDungeonType = dungeon.PID,
          .byTrycnt = static_cast<uint8_t>(std::max(0, c_clearsADay - ClearsOf(dungeon).Used(member))),
          .lDungeonEndRemainTime = OpenFor(member, dungeon)};
}

// The map type comes from the player's device and must agree with the one the tables give for this
// stage; otherwise the request is refused like an unknown stage.
const MasterData_Stage& StageAt(int pid, uint8_t mapType) {
  const MasterData_Stage* stage = MasterTable_Stage::GetData(pid);
  if (!stage || MapTypeOf(DungeonOf(pid)) != mapType) Refuse(EINGAME_RESULT_INVALID_STAGE_INFO);
  return *stage;
}

// Dungeon stages depend on the day and on the clears left, campaign stages on what Campaign says.
// The level is asked of both.
void RefuseUnlessOpen(const Member& member, const MasterData_Stage& stage) {
  if (const MasterData_MapLimit* dungeon = DungeonOf(stage.PID)) {
    if (!IsOpen(member, *dungeon)) Refuse(EINGAME_RESULT_NOT_PLAY_DAY);
    if (Describe(member, *dungeon).byTrycnt == 0) Refuse(EINGAME_RESULT_NOT_ENOUGH_TRYCNT);
  } else if (const int why = Campaign(member).WhyClosed(stage.PID); why != EINGAME_RESULT_SUCCESS) {
    Refuse(why);
  }
  if (member.Level() < stage.Required_Level) Refuse(EINGAME_RESULT_LOW_LEVEL);
}

// All that a victory brings, the first one a little more.
void Win(Member& member, const MasterData_Stage& stage, int deck, int stars, Rpy_Game_Success& reply) {
  // The best result stays: two stars after an earlier three leave three.
  reply.tStage.byStarCount = std::max(reply.tStage.byStarCount, static_cast<uint8_t>(stars));
  ++reply.tStage.iClearCount;
  // Sets the flag and tells in one step whether it was unset before. It must happen before Store,
  // or the first reward would come again with the next victory.
  const bool isFirst = !std::exchange(reply.tStage.byFirstRewardRecv, uint8_t{1});
  StageBook::Store(member, reply.tStage);

  StageBook::Learn(member, stage, deck);
  reply.iAddCardExp = stage.Reward_CardExp;
  // Read after Learn, so that the PP it gives are in, but before the boxes are opened.
  reply.iRewardPP = member.Have(EITEM_PID_PP);
  if (isFirst) reply.lst_reward = member.OpenBox(stage.masterFirstClearReward());
  std::ranges::move(member.OpenBox(stage.masterReward()), std::back_inserter(reply.lst_reward));
  member.Report(eDeed::ClearedStage, stage.PID);
}
}  // namespace

void Answer(Member& member, const Req_Stage_List&, Rpy_Stage_List& reply) {
  // Tower floors are left out here; Req_TowerofGod_Info has a list of its own for them.
  for (const auto& [pid] : member.db.All<int>("SELECT pid FROM stage WHERE player = ? ORDER BY pid", member.no))
    if (!MasterTable_Stage::IsTowerFloor(pid))
      (MasterTable_Stage::IsLimitDungeon(pid) ? reply.lst_limit_dungeon : reply.lst_normal_stage)
          .push_back(StageBook::Find(member, pid));
}

void Answer(Member& member, const Req_LimitDungeon_Info&, Rpy_LimitDungeon_Info& reply) {
  for (const MasterData_MapLimit* dungeon : MasterTable_MapLimit::GetAsDataList())
    if (IsOpen(member, *dungeon)) reply.lst_LimitDungeonInfo.push_back(Describe(member, *dungeon));
}

void Answer(Member& member, const Req_Game_Start& request, Rpy_Game_Start& reply) {
  const MasterData_Stage& stage = StageAt(request.iStagePID, request.byMapType);
  RefuseUnlessOpen(member, stage);
  PlayerDecks decks(member);
  decks.ForBattle(request.byUseDeckIndex);
  const MasterData_Item* force = MasterTable_Item::GetStaminaItem(c_force);
  // Up to here nothing has been taken, so a refused start costs no force.
  if (!force || member.Have(force->PID) < stage.Consume_Force) Refuse(EINGAME_RESULT_NOT_ENOUGH_FORCE);

  member.Take(force->PID, stage.Consume_Force);
  member.Report(eDeed::SpentForce, 0, stage.Consume_Force);
  decks.Use(request.byUseDeckIndex);
  // The deck is kept here because the rewards go to the deck that started, whatever has been
  // selected since.
  member.db.Do("INSERT OR REPLACE INTO battle(player, stage, deck, moment) VALUES(?, ?, ?, ?)", member.no, stage.PID,
               request.byUseDeckIndex, member.now);
  const Member::Strength left = member.GetStrength(c_force);
  reply.iForce = left.count;
  reply.lForceRefillRemainTime = left.nextIn;
  reply.byUseDeckIndex = request.byUseDeckIndex;
  reply.byTowerofGod_TryCnt = static_cast<uint8_t>(Tower::TriesLeft(member));
}

// The player's device has fought alone, so what it says is believed. A victory is worth a star in any case.
void Answer(Member& member, const Req_Game_Success& request, Rpy_Game_Success& reply) {
  const MasterData_Stage& stage = StageAt(request.iStagePID, request.byMapType);
  // Only a battle that this player started on this very stage can be reported.
  const auto battle =
      member.db.First<int>("SELECT deck FROM battle WHERE player = ? AND stage = ?", member.no, stage.PID);
  const int result = request.byGameResult, stars = request.byStarCount;
  const bool isWon = result == EGAME_RESULT_WIN;
  if (!battle) Refuse(EINGAME_RESULT_INVALID_STAGE_INFO);
  // Stars matter only for a victory, which must have at least one and no more than the stage has
  // to give.
  if (result > EGAME_RESULT_DRAW || (isWon && (stars < 1 || stars > stage.clearRankStarMaxCount())))
    Refuse(EINGAME_RESULT_FAILED);
  const int deck = std::get<0>(*battle);
  // Deleted before the rewards, so that the same battle can't be reported a second time: the next
  // report finds no row and is refused.
  member.db.Do("DELETE FROM battle WHERE player = ?", member.no);

  reply.byMapType = request.byMapType;
  reply.tStage = StageBook::Find(member, stage.PID);
  // These hold for a defeat; after a victory Win writes the PP anew.
  reply.iRewardPP = member.Have(EITEM_PID_PP);
  reply.iRewardGP = member.EarnedGP();
  const MasterData_MapLimit* dungeon = DungeonOf(stage.PID);
  // Only a victory uses up a clear. It is counted before Describe below, so the reply shows what
  // is left after this battle.
  if (isWon && dungeon) ClearsOf(*dungeon).Use(member);
  if (isWon) Win(member, stage, deck, stars, reply);
  if (dungeon) reply.tLimitDungeonInfo = Describe(member, *dungeon);
  DeckSkills::AfterBattle(member, static_cast<EGAME_MAP_TYPE>(request.byMapType), result, deck);

  const MasterData_Item* ship = MasterTable_Item::GetExpItem(Item::eTypeSub_Exp::Barque);
  reply.iUserExp = ship ? member.Have(ship->PID) : 0;
  const Member::Strength force = member.GetStrength(c_force);
  reply.iForce = force.count;
  reply.lForceRemainTime = force.nextIn;
}
