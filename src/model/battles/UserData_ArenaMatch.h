#pragma once

#include "model/battles/UserData_ArenaStage.h"

// The player in the arena: what he has reached, whom he is to meet, and how his last battles went.
class UserData_ArenaMatch {
 public:
  using InfoRef = std::shared_ptr<UserData_ArenaInfo>;

  // Null until the server has told.
  const InfoRef& myArenaInfo() const { return m_myArenaInfo; }
  const InfoRef& matchArenaInfo() const { return m_matchArenaInfo; }
  const std::shared_ptr<UserData_ArenaResult>& arenaResult() const { return m_arenaResult; }
  const std::shared_ptr<UserData_ArenaStage>& arenaStageData() const { return m_arenaStageData; }
  // Of the battle that is being watched, or else of the last start.
  std::shared_ptr<IUserData_ArenaResultReward> GetArenaResultReward() const;
  int battleLevel() const { return m_myArenaInfo ? m_myArenaInfo->battleLevel() : 1; }

  void SetMyArenaInfo(const TArenaInfo& info) { m_myArenaInfo = std::make_shared<UserData_ArenaInfo>(info); }
  void Recv_Rpy_Arena_Info(const Rpy_Arena_Info& reply);
  void Fight(const Rpy_Arena_Start& reply);  // before it is told what that has brought
  void Recv_Rpy_Arena_Start(const Rpy_Arena_Start& reply, const BattleBarqueExpRewardData& ship, int addUnionExp,
                            int addDeckSkillExp);
  void Recv_Rpy_Arena_Continuous_Start(const Rpy_Arena_Continuous_Start& reply, const BattleBarqueExpRewardData& ship,
                                       int addUnionExp);

 private:
  void SetArenaResult(int battlePoint, const ArenaMatchHistory& history, const BattleBarqueExpRewardData& ship,
                      int addUnionExp, int addDeckSkillExp, const std::vector<TReward>& rewards);

  InfoRef m_myArenaInfo, m_matchArenaInfo;
  std::shared_ptr<UserData_ArenaResult> m_arenaResult;
  std::shared_ptr<UserData_ArenaStage> m_arenaStageData = std::make_shared<UserData_ArenaStage>();
};
