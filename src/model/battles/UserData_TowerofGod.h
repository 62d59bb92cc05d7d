#pragma once

#include <span>

#include "data/MapTables.h"
#include "model/battles/BattleRewards.h"
#include "model/battles/UserData_ExploreStage.h"

// A floor of the tower as a battle. The server fights it; its outcome and what it has brought are kept here until the
// battle is shown.
class UserData_TowerStage : public UserData_ExploreStageBase {
 public:
  // At the difficulty that the player has reached there, or at another.
  explicit UserData_TowerStage(const MasterData_Stage* stage);
  UserData_TowerStage(const MasterData_Stage* stage, uint8_t difficulty);

  uint8_t diffculty() const override { return m_diffulcty; }
  int GetEnemyLevel() const { return GetEnemyLevel(masterStage(), m_diffulcty); }
  int battleRandomSeed() const override { return m_recvBattlePlayInfo.randomSeed; }
  bool IsBattleCostEnough() const override;  // says so when it isn't
  std::shared_ptr<BattlePlayData> CreateBattlePlayData() override;
  void SendStart(uint8_t deckID) const override;
  bool SendResult(const BattlePlayData&) const override { return false; }  // the server has fought it
  std::shared_ptr<UserData_ExploreStageBase> GetNextStage() const override;

  void Recv_Rpy_TowerofGod_Start(const Rpy_TowerofGod_Start& reply) {
    m_recvBattlePlayInfo = RecvBattlePlayInfo(reply);
  }
  void RecvBattlePlayResult(std::shared_ptr<BattleExploreRewardData> rewardData) {
    m_rewardData = std::move(rewardData);
  }

 private:
  static int GetEnemyLevel(const MasterData_Stage* stage, uint8_t difficulty);

  const uint8_t m_diffulcty;
  RecvBattlePlayInfo m_recvBattlePlayInfo;
  std::shared_ptr<BattleExploreRewardData> m_rewardData;
};

// What is known of a floor: who holds its record, and how far the player has come there.
struct UserData_TowerofGod_Info {
  explicit UserData_TowerofGod_Info(const MasterData_TowerOfGod& floor)
      : masterTowerOfGod(&floor), stageData(MasterTable_Stage::GetData(floor.stagePID)) {}

  int stagePID() const { return masterTowerOfGod->stagePID; }
  uint8_t floor() const { return static_cast<uint8_t>(masterTowerOfGod->PID); }
  std::span<const MasterData_StarCond::ConditionData> starConditionData() const;

  // Whether that was hard enough for the next difficulty.
  bool SetStage(const TStage& stage);

  const MasterData_TowerOfGod* masterTowerOfGod;
  const MasterData_Stage* stageData;
  std::string masterName, masterUnion;
  int masterClearDifficulty = 0;
  uint8_t masterClearTurn = 0;

  uint8_t difficultyLevel = 1;  // of the next battle
  uint8_t starCount = 0;
  int showStarCount = 0;  // all of them, once he has been through at some difficulty
  int clearCount = 0;
  bool recvFirstReward = false;
};

// The player's way up the tower.
class UserData_TowerofGod {
 public:
  using FloorRef = std::shared_ptr<UserData_TowerofGod_Info>;

  UserData_TowerofGod();

  int RemainTryCount() const { return m_towerTryCount; }
  void SetRemainTryCount(int count) { m_towerTryCount = count; }
  int CurrnetFloor() const { return m_currentFloor; }  // the highest that he can enter; 0 until the server has told
  uint8_t CurrentFloorEnemyDeckLevel() const { return m_currentFloorEnemyDeckLevel; }

  // Null for those that aren't there.
  FloorRef GetTowerInfo(int idx) const { return idx >= 0 && idx < FloorCount() ? m_lstTowerOfGod[idx] : nullptr; }
  FloorRef CurrentFloorInfo() const { return GetTowerInfo(m_currentFloor - 1); }
  FloorRef GetTowerInfoByStagePID(int stagePID) const { return GetTowerInfo(FindFloor(stagePID)); }
  uint8_t GetTowerDiffculty(int stagePID) const;
  // The floor above. It opens with the stars of this one.
  std::shared_ptr<UserData_TowerStage> GetNextTowerData(int stagePID) const;

  int LastPlayFloor() const { return m_lastPlayFloor; }  // 0 for none
  void SetLastPlayFloor(int floor) { m_lastPlayFloor = floor; }
  void SetLastPlayFloorByStagePID(int stagePID);
  void ReleaseLastPlayFloor() { m_lastPlayFloor = 0; }

  void Recv_Rpy_TowerofGod_Info(const Rpy_TowerofGod_Info& reply);
  void Recv_Rpy_TowerofGod_Start(const Rpy_TowerofGod_Start& reply);

 private:
  int FloorCount() const { return static_cast<int>(m_lstTowerOfGod.size()); }
  int FindFloor(int stagePID) const;

  std::vector<FloorRef> m_lstTowerOfGod;
  int m_towerTryCount = 0;
  int m_currentFloor = 0;
  uint8_t m_currentFloorEnemyDeckLevel = 0;
  int m_lastPlayFloor = 0;
};
