/*
 * Runs the tower: its daily tries, the list of floors and records, and the battles, which are
 * fought here within a single request. OpenFloor makes the checks, then the tries are taken and
 * Fight decides; a victory goes on to Win, which updates the stage, the mastery rewards and the
 * record of the floor. The stars of a stage always belong to the difficulty stored beside them,
 * and much of the code here serves to keep these two together.
 */
#include "server/battles/Tower.h"

#include <algorithm>

#include "data/CBDefine.h"
#include "data/StageTables.h"
#include "data/TowerRules.h"
#include "server/Answers.h"
#include "server/battles/ArenaPlayers.h"
#include "server/battles/Fight.h"
#include "server/battles/StageBook.h"
#include "server/cards/DeckSkills.h"
#include "server/cards/PlayerDecks.h"
#include "server/offers/Allowance.h"
#include "server/unions/Unions.h"

namespace {
// One count for the whole tower, whatever the floor. It counts tickets rather than battles, as a
// floor may take several.
constexpr Allowance c_tries{eAllowance::Tower, 0, EDAY};
constexpr int c_allStars = 3;

bool IsMastered(const TStage& stage) {
  return stage.byStarCount >= c_allStars;
}

// Makes all the checks on floor, level, difficulty and tries before anything is changed, so that a
// refusal here costs no try.
const MasterData_TowerOfGod& OpenFloor(const Member& member, const Req_TowerofGod_Start& request) {
  const MasterData_TowerOfGod* floor = MasterTable_TowerOfGod::GetDataByStagePID(request.iStagePID);
  const MasterData_Stage* stage = MasterTable_Stage::GetData(request.iStagePID);
  if (!floor || !stage || request.byMapType != EGAME_MAP_INFINITE_TOWER) Refuse(EINGAME_RESULT_INVALID_STAGE_INFO);
  // The floor below is the one whose PID is one less, and it must have been cleared at least once,
  // at whatever difficulty. The first floor has none, and neither has one whose predecessor isn't
  // in the table; for these the condition falls away.
  const MasterData_TowerOfGod* below = floor->PID > 1 ? MasterTable_TowerOfGod::GetData(floor->PID - 1) : nullptr;
  if (below && !StageBook::Find(member, below->stagePID).iClearCount) Refuse(EINGAME_RESULT_NOT_PLAY_STEP);
  if (member.Level() < stage->Required_Level) Refuse(EINGAME_RESULT_LOW_LEVEL);
  const TStage before = StageBook::Find(member, stage->PID);
  const int difficulty = request.byTowerofGod_DifficultyLevel;
  // How high a player may go depends on the difficulty he has reached on this floor and on whether
  // he has all the stars there.
  if (difficulty < 1 || difficulty > TowerRules::NextDifficulty(*floor, before.byDifficultyLevel, IsMastered(before)))
    Refuse(EINGAME_RESULT_OVER_DIFFICULTY_LEVEL);
  if (Tower::TriesLeft(member) < floor->consumeTicket) Refuse(EINGAME_RESULT_NOT_ENOUGH_TRYCNT);
  return *floor;
}

// There is something at regular steps of difficulty, and for the last; each once.
void RewardMastery(Member& member, const MasterData_TowerOfGod& floor, int difficulty, std::vector<TReward>& rewards) {
  const auto open = [&](int box) {
    std::ranges::move(member.OpenBox(MasterTable_Reward::GetData(box)), std::back_inserter(rewards));
  };
  const int level = floor.deck_Card_Level_Min + difficulty;
  // The step is tested first, since a step of 0 would divide by zero. With a minimum of 10, a
  // maximum of 50 and a step of 10, difficulty 10 gives level 20 and opens the box, while 11 gives
  // 21 and doesn't.
  if (floor.middel_RewardValue > 0 && level <= floor.deck_Card_Level_Max && level % floor.middel_RewardValue == 0)
    open(floor.middel_RewardPID);
  if (difficulty == floor.deck_Card_Level_Max) open(floor.last_RewardPID);
}

// An existing record gives way only to a higher difficulty, or to fewer turns at the same one. If
// it stands at difficulty 4 in 12 turns, 4 in 11 and 5 in 30 replace it, but 4 in 12 leaves it
// with its holder. Turns stop at 255 because the list reads them back as uint8_t.
void NoteRecord(Member& member, const MasterData_TowerOfGod& floor, int difficulty, int turns) {
  member.db.Do(
      "INSERT INTO tower_record(floor, player, difficulty, turns) VALUES(?, ?, ?, ?) ON CONFLICT DO UPDATE SET "
      "player = excluded.player, difficulty = excluded.difficulty, turns = excluded.turns "
      "WHERE excluded.difficulty > difficulty OR (excluded.difficulty = difficulty AND excluded.turns < turns)",
      floor.PID, member.no, difficulty, std::min(turns, 255));
}

void Win(Member& member, const MasterData_TowerOfGod& floor, const MasterData_Stage& stage, const Fight& fight,
         int difficulty, Rpy_TowerofGod_Start& reply) {
  TStage now = StageBook::Find(member, stage.PID);
  // A floor without a difficulty so far counts as standing at the first.
  const int reached = std::max<int>(now.byDifficultyLevel, 1);
  // Must be worked out before the stars change below. Whatever lies under the difficulty reached
  // counts as mastered, so going back to it brings no mastery reward.
  const bool wasMastered = difficulty < reached || (difficulty == reached && IsMastered(now));
  // Stars don't carry over to a higher difficulty. With three stars at 3, a victory at 4 with one
  // star stores 4 and one star; without this reset it would store three, and 4 would pass for
  // mastered.
  if (difficulty > reached) now.byStarCount = 0;
  // A victory at a lower difficulty changes neither stars nor difficulty, but still counts as a
  // clear.
  if (difficulty >= reached) {
    now.byStarCount = std::max(now.byStarCount, fight.stars);
    now.byDifficultyLevel = static_cast<uint8_t>(difficulty);
  }
  ++now.iClearCount;
  now.byFirstRewardRecv = 1;
  StageBook::Store(member, now);
  StageBook::Learn(member, stage, reply.byUseDeckIndex);
  reply.iAddCardExp = stage.Reward_CardExp;
  reply.iRewardPP = member.Have(EITEM_PID_PP);  // what the boxes bring comes on top
  reply.lst_reward = member.OpenBox(stage.masterReward());
  if (!wasMastered && fight.stars >= c_allStars) RewardMastery(member, floor, difficulty, reply.lst_reward);
  NoteRecord(member, floor, difficulty, fight.turns);
  member.Report(eDeed::ClearedStage, stage.PID);
}
}  // namespace

int Tower::TriesLeft(const Member& member) {
  return std::max(0, CBDefine::TOWER_OF_GOD_MAX_TRY_COUNT - c_tries.Used(member));
}

void Answer(Member& member, const Req_TowerofGod_Info&, Rpy_TowerofGod_Info& reply) {
  reply.byTowerTryCnt = static_cast<uint8_t>(Tower::TriesLeft(member));
  // Only floors with a record appear in this list; the one below holds the floors that the player
  // himself has cleared.
  for (const auto& [floor, name, no, turns, difficulty] :
       member.db.All<uint8_t, std::string, int64_t, uint8_t, uint8_t>(
           "SELECT floor, name, player, turns, difficulty FROM tower_record JOIN player ON no = player"))
    reply.lst_towerofgod_info.push_back({.byFloor = floor,
                                         .strUserNickName = name,
                                         .iUserLevel = member.Other(no).Level(),
                                         .byClearTurn = turns,
                                         .byDifficultyLevel = difficulty,
                                         .strUnionName = Unions::NameOf(member.db, no)});
  for (const MasterData_TowerOfGod* floor : MasterTable_TowerOfGod::GetAsDataList())
    if (const TStage stage = StageBook::Find(member, floor->stagePID); stage.iClearCount)
      reply.lst_towerofgod_stage.push_back(stage);
}

void Answer(Member& member, const Req_TowerofGod_Start& request, Rpy_TowerofGod_Start& reply) {
  const MasterData_TowerOfGod& floor = OpenFloor(member, request);
  const MasterData_Stage& stage = *MasterTable_Stage::GetData(floor.stagePID);
  const int difficulty = request.byTowerofGod_DifficultyLevel, deck = request.byUseDeckIndex;
  const int enemyLevel = TowerRules::EnemyLevel(floor, difficulty);
  PlayerDecks decks(member);
  const TArenaInfo mine = ArenaPlayers(member).Me(decks.ForBattle(deck));
  // Taken before the fight, so a defeat costs as much as a victory.
  c_tries.Use(member, floor.consumeTicket);
  decks.Use(deck);

  const Fight fight = Fight::InTower(member, mine, stage, enemyLevel);
  // Has to be set before Win, which takes the deck for the experience from the reply.
  reply.byUseDeckIndex = request.byUseDeckIndex;
  reply.byGameResult = static_cast<uint8_t>(fight.result);
  reply.byStarCount = fight.stars;
  reply.iRandomSeed = fight.seed;
  reply.iRouundCount = fight.rounds;
  reply.iRoundCountMax = fight.roundsMax;
  reply.byTowerofGod_EnemyDeckSetLevel = static_cast<uint8_t>(enemyLevel);
  // For a defeat; Win writes the PP again after the experience has been added.
  reply.iRewardPP = member.Have(EITEM_PID_PP);
  reply.iRewardNormalGP = member.EarnedGP();
  if (fight.result == EGAME_RESULT_WIN) Win(member, floor, stage, fight, difficulty, reply);
  DeckSkills::AfterBattle(member, EGAME_MAP_INFINITE_TOWER, fight.result, deck);

  reply.byTowerofGod_TryCnt = static_cast<uint8_t>(Tower::TriesLeft(member));
  // Read again from the store, so that it shows what Win has changed, or the old state after a
  // defeat.
  reply.tStage = StageBook::Find(member, stage.PID);
  if (const MasterData_Item* ship = MasterTable_Item::GetExpItem(Item::eTypeSub_Exp::Barque))
    reply.iUserExp = member.Have(ship->PID);
}
