#pragma once

#include "data/MapTables.h"
#include "framework/base/TimeEventData.h"
#include "model/battles/UserData_ExploreStage.h"
#include "util/OrderedMap.h"

struct TLimitDungeon_Info;

class UserData_ExploreLimitDungeonStage : public UserData_ExploreStageBase {
 public:
  UserData_ExploreLimitDungeonStage(BattleDefine::eMapType mapType, const MasterData_Stage& stage)
      : UserData_ExploreStageBase(Kind(static_cast<Battle::eModeType>(mapType)), &stage) {}

  // In the dungeon, as far as the ship's level allows; it is opened. While a battle is shown there is none.
  std::shared_ptr<UserData_ExploreStageBase> GetNextStage() const override;
};

// A dungeon that is open for some time, and can be cleared so many times.
class UserData_LimitDungeon {
 public:
  using StageRef = std::shared_ptr<UserData_ExploreLimitDungeonStage>;
  static constexpr int c_unlimited = 99;

  explicit UserData_LimitDungeon(const MasterData_MapLimit& dungeon);

  const MasterData_MapLimit& masterLimitDungeon() const { return m_masterLimitDungeon; }
  const OrderedMap<int, StageRef>& dicUserStageData() const { return m_dicUserStageData; }
  StageRef GetStage(int idStage) const;
  void SetStageData(int stagePID, int starCount, bool firstRewardRecv);

  int RemainClearCount() const { return m_remainClearCount; }
  void SetRemainClearCount(int count) { m_remainClearCount = count; }
  std::string GetRemainClearCountText() const;

  bool IsOpen() const { return m_isOpen && !(m_timeObj && m_timeObj->isDone()); }
  void SetIsOpen(bool isOpen) { m_isOpen = isOpen; }
  bool IsEventDungeon() const { return m_masterLimitDungeon.Map_Type == BattleDefine::eMapType::EVENT_DUNGEON; }
  bool IsOpenEventDungeon() const { return IsOpen() && IsEventDungeon(); }
  // In seconds; -1 when it is closed, or when nobody knows.
  int64_t RemainOpenTime() const;
  // Null until the server has told a time.
  TimeEventData* RemainTimeObj() const { return m_timeObj.get(); }

  void Recv_Rpy_LimitDungeon_Info(const TLimitDungeon_Info& dungeonInfo);

 private:
  const MasterData_MapLimit& m_masterLimitDungeon;
  OrderedMap<int, StageRef> m_dicUserStageData;
  int m_remainClearCount = 0;
  bool m_isOpen = false;
  std::unique_ptr<TimeEventData> m_timeObj;
};
