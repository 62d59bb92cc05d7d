/*
 * Describes stages by rows that refer to each other by number. A stage holds the PIDs of its
 * enemies' decks, star conditions and rewards, and looks up their rows anew at each call instead
 * of keeping pointers. The rows also implement the IMasterData interfaces from the battle engine's
 * header, so they can be read by index through those alone. Lookups by index answer with 0 or null
 * when there is nothing at that place.
 */
#pragma once

#include <memory>
#include <optional>

#include "battle/engine/MasterData.h"
#include "framework/tables/MasterTableT.h"
#include "util/OrderedMap.h"

// Whom a player meets on a stage, and what he must do for its stars.

class EnemyDeckSkill;
struct MasterData_Chapter;
struct MasterData_Reward;

// Both numbers must be at least 1 for a cell to hold a card, so a default cell counts as empty.
struct BattleEnemyDeckCellData {
  int cardPID = 0, cardLevel = 0;
  FIELDS(cardPID, cardLevel)

  bool isEmpty() const { return cardPID < 1 || cardLevel < 1; }
};
struct BattleEnemyDeckData {
  std::vector<BattleEnemyDeckCellData> deckCells;  // front row first
  FIELDS(deckCells)
};
struct BattleEnemyDeckSkillData {
  int deckSkillPID = 0, level = 0;
  uint8_t invokeTurn = 0;
  // The made skill follows from the PID and the level, so it is kept out of the listed fields.
  FIELDS_EXCEPT((m_deckSkill), deckSkillPID, level, invokeTurn)

  // As players see it. Null when there is none.
  std::shared_ptr<EnemyDeckSkill> deckSkill() const;

 private:
  // Mutable so that the const deckSkill() can fill it. It is not made again when deckSkillPID or
  // level changes afterwards, so set those before the first call.
  mutable std::shared_ptr<EnemyDeckSkill> m_deckSkill;  // made when it is first shown
};
struct BattleEnemyData {
  std::string enemyName;
  int battleLevel = 0;
  // An enemy without this has a cell count of 0, which is different from a deck whose cells are
  // there but empty.
  std::optional<BattleEnemyDeckData> deckData;
  std::optional<BattleEnemyDeckSkillData> deckSkillData;
  FIELDS(enemyName, battleLevel, deckData, deckSkillData)

  std::shared_ptr<EnemyDeckSkill> deckSkill() const { return deckSkillData ? deckSkillData->deckSkill() : nullptr; }
  uint8_t deckSkillActiveTurn() const { return deckSkillData ? deckSkillData->invokeTurn : 0; }
};

// An enemy with his deck.
struct MasterData_NpcDeck : MasterDataIntKey, IMasterDataNpc {
  BattleEnemyData enemyData;
  FIELDS_WITH_BASE(MasterDataIntKey, enemyData)

  std::string_view GetEnemyName() const override { return enemyData.enemyName; }
  int GetBattleLevel() const override { return enemyData.battleLevel; }
  // 0 stands for no deck skill, the same value that a default BattleEnemyDeckSkillData has.
  int GetDeckSkillPID() const override { return enemyData.deckSkillData ? enemyData.deckSkillData->deckSkillPID : 0; }
  int GetDeckSkillLevel() const override { return enemyData.deckSkillData ? enemyData.deckSkillData->level : 0; }
  uint8_t GetDeckSkillActiveTurn() const override { return enemyData.deckSkillActiveTurn(); }
  int GetCellCardCount() const override {
    return enemyData.deckData ? static_cast<int>(enemyData.deckData->deckCells.size()) : 0;
  }
  // Writes both outputs in every case; an index outside the deck gives 0 and 0.
  void GetCellCard(int idxCell, int& pid, int& level) const override;
  void FillBuffersForCheckSum(std::string& sb) const override;
};
class MasterTable_NpcDeck : public MasterTableIntKey<MasterData_NpcDeck> {
  MASTER_TABLE(MasterTable_NpcDeck, "Npc_Deck_Table")
};

// A star for each condition.
struct MasterData_StarCond : MasterDataIntKey, IMasterDataStageStarCond {
  struct ConditionData : IMasterDataStarCond {
    Battle::eClearCondType type = {};
    int value = 0;
    FIELDS(type, value)

    Battle::eClearCondType GetCondType() const override { return type; }
    int GetCondValue() const override { return value; }
  };

  std::vector<ConditionData> conditions;
  FIELDS_WITH_BASE(MasterDataIntKey, conditions)

  int GetPID() const override { return PID; }
  int GetCondCount() const override { return static_cast<int>(conditions.size()); }
  // The pointer leads into the conditions vector and is good only as long as that vector is not
  // changed.
  const IMasterDataStarCond* GetCond(int i) const override {
    return i >= 0 && i < GetCondCount() ? &conditions[i] : nullptr;
  }
  void FillBuffersForCheckSum(std::string& sb) const override { AppendChecksum(sb, PID, conditions); }
};
class MasterTable_StarCond : public MasterTableIntKey<MasterData_StarCond> {
  MASTER_TABLE(MasterTable_StarCond, "Star_Condition_Table")
};

struct MasterData_Stage : MasterDataIntKey, IMasterDataStage {
  std::string stageName;
  int Stage_Level = 0;  // a key of the table of difficulties
  int Consume_Force = 0, Required_Level = 0;
  // Positions here and positions in npcDeckList() differ as soon as one PID has no row.
  // GetNpcPID() and GetNpcCount() go by this list, GetNpcDeck() and GetNpcDeckCount() by the
  // other, so don't mix an index from one pair with the other.
  std::vector<int> NpcDeckPIDs;  // fought one after another; there may be gaps
  int Clear_Condition_PID = 0;
  int Reward_UserExp = 0, Reward_CardExp = 0, Reward_PP = 0;
  int Reward_PID = 0, FirstReward_PID = 0;
  std::string stageDesc, stageTip;
  int Scenario_Type = 0;  // 1: there is a story to be seen
  std::string Scenario_PID;
  FIELDS_WITH_BASE(MasterDataIntKey, stageName, Stage_Level, Consume_Force, Required_Level, NpcDeckPIDs,
                   Clear_Condition_PID, Reward_UserExp, Reward_CardExp, Reward_PP, Reward_PID, FirstReward_PID,
                   stageDesc, stageTip, Scenario_Type, Scenario_PID)

  int GetNpcCount() const override { return static_cast<int>(NpcDeckPIDs.size()); }
  int GetNpcPID(int i) const override { return i >= 0 && i < GetNpcCount() ? NpcDeckPIDs[i] : 0; }
  // Null when Clear_Condition_PID has no row; clearRankStarMaxCount() then counts 0 stars.
  const IMasterDataStageStarCond* GetClearStarCond() const override { return masterClearCond(); }
  void FillBuffersForCheckSum(std::string& sb) const override {
    // The literal is what .NET prints for an array of int, and it goes in where the list would
    // stand. The enemies' PIDs therefore have no effect on this checksum, while any change to the
    // literal alters it.
    AppendChecksum(sb, PID, "System.Int32[]", Clear_Condition_PID);
  }

  // Those that there are, in their order.
  std::vector<const MasterData_NpcDeck*> npcDeckList() const;
  // Builds the whole list to count it, as GetNpcDeck() does to pick one. A loop over all decks
  // does better to take npcDeckList() once.
  int GetNpcDeckCount() const { return static_cast<int>(npcDeckList().size()); }
  const MasterData_NpcDeck* GetNpcDeck(int i) const;
  const MasterData_StarCond* masterClearCond() const { return MasterTable_StarCond::GetData(Clear_Condition_PID); }
  int clearRankStarMaxCount() const;
  std::string simpleName() const;  // chapter and stage: 3-6
  const MasterData_Reward* masterReward() const;
  const MasterData_Reward* masterFirstClearReward() const;
  bool IsRequiredLevelStage() const;  // the player's ship has the level for it
};
class MasterTable_Stage : public MasterTableIntKey<MasterData_Stage> {
  MASTER_TABLE(MasterTable_Stage, "Map_Stage_Table")

  using StageList = std::vector<const MasterData_Stage*>;
  // By difficulty. A chapter's stages have the numbers from 10000 + 100 for each chapter.
  static OrderedMap<int, StageList> GetStageListDic(const MasterData_Chapter& chapterData);
  static OrderedMap<int, const MasterData_Stage*> GetLimitDungeonStageDic();
  // The three ranges don't overlap, so a stage is of one kind at most, and a PID below 10000 is of
  // none. 10305 is a voyage, 2000000 a limit dungeon and 3000000 a tower floor.
  static bool IsLimitDungeon(int stagePID) { return stagePID >= 2000000 && stagePID <= 2999999; }
  static bool IsTowerFloor(int stagePID) { return stagePID >= 3000000 && stagePID <= 3999999; }
  static bool IsVoyage(int stagePID) { return stagePID >= 10000 && stagePID <= 1999999; }
};
