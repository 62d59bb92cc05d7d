#pragma once

#include <optional>

#include "data/LevelTables.h"
#include "model/account/UserData_Exp.h"
#include "model/battles/BattleRewards.h"

struct TArenaInfo;
struct TArena_ContinuousBattle;

// The points that somebody has won in the arena, and the level that they make.
class UserData_BattlePoint : public UserData_Exp<MasterData_BattleLevel> {
 public:
  explicit UserData_BattlePoint(int totalPoint) { SetExp(totalPoint); }

  float pointRate() const {
    return nextLevelPoint() > 0 ? static_cast<float>(expOffset()) / static_cast<float>(nextLevelPoint()) : 0.0f;
  }
  std::string pointRateText() const { return CommonUtil::MakeFractionalString(expOffset(), nextLevelPoint()); }

 protected:
  int baseLevel() const override { return 1; }
  const MasterData_BattleLevel* getLevelMasterTable(int expTotal) const override {
    return MasterTable_BattleLevel::GetLevelData(expTotal);
  }

 private:
  int nextLevelPoint() const { return masterLevel() ? masterLevel()->Need_Point() : 0; }
};

struct ArenaMatchHistory {
  int win = 0, draw = 0, lose = 0;
};

// Somebody who fights in the arena: the player, or whom he meets.
class UserData_ArenaInfo {
 public:
  explicit UserData_ArenaInfo(const TArenaInfo& info);

  int64_t playerUserNo() const { return m_playerUserNo; }
  const std::string& playerName() const { return m_playerName; }
  const UserData_BattlePoint& battlePointData() const { return m_battlePointData; }
  const ArenaMatchHistory& arenaResultHistory() const { return m_arenaMatchHistory; }
  int battlePoint() const { return m_battlePointData.expTotal(); }
  int battleLevel() const { return m_battlePointData.level(); }
  const MasterData_BattleLevel* GetBattleLevelData() const { return m_battlePointData.masterLevel(); }

  void SetBattlePoint(int total) { m_battlePointData.SetExp(total); }
  // The new totals. Answers his level before, and the one that he has reached; a lower one isn't told.
  struct LevelChange {
    int prev = 0, curr = 0;
  };
  LevelChange SetArenaResult(int battlePoint, const ArenaMatchHistory& history);

 private:
  int64_t m_playerUserNo;
  std::string m_playerName;
  UserData_BattlePoint m_battlePointData;
  ArenaMatchHistory m_arenaMatchHistory;
};

// What battles in the arena have brought. Cards among it are listed like things.
struct UserData_ArenaReward {
  explicit UserData_ArenaReward(const TArena_ContinuousBattle& battle);
  UserData_ArenaReward(int battlePoint, int unionExp, int deckSkillExp, const std::vector<TReward>& rewards);

  int pp = 0, unionExp = 0, battlePoint = 0, deckSkillExp = 0;
  std::vector<MasterData_Reward::RewardData> rewards;

 private:
  int SetRewardData(const std::vector<TReward>& rewards);  // how many PP there are among them
};

// What the window for results reads: of one battle, or of a whole run.
class IUserData_ArenaResultReward {
 public:
  virtual ~IUserData_ArenaResultReward() = default;
  virtual int addBarqueExp() const = 0;
  virtual const UserData_ArenaReward& rewardData() const = 0;
};

// What the last start in the arena has brought.
class UserData_ArenaResult : public IUserData_ArenaResultReward {
 public:
  UserData_ArenaResult(const BattleBarqueExpRewardData& ship, UserData_ArenaReward reward,
                       UserData_ArenaInfo::LevelChange level)
      : ship(ship), m_rewardData(std::move(reward)), m_battleLevel(level) {}

  int addBarqueExp() const override { return ship.addBarqueExp; }
  const UserData_ArenaReward& rewardData() const override { return m_rewardData; }
  int battleLevelPrev() const { return m_battleLevel.prev; }
  int battleLevelCurr() const { return m_battleLevel.curr; }
  bool isBattleLevelUp() const { return m_battleLevel.prev < m_battleLevel.curr; }

  BattleBarqueExpRewardData ship;
  bool isBattleLevelUpChecked = false;  // the player has seen it

 private:
  UserData_ArenaReward m_rewardData;
  UserData_ArenaInfo::LevelChange m_battleLevel;
};
