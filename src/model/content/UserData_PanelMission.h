#pragma once

#include <memory>
#include <string>
#include <vector>

#include "data/LiveContentTables.h"
#include "util/OrderedMap.h"
#include "util/Singleton.h"

// A sheet of missions, with a reward for each and one for all.
class UserData_PanelMissionSheet {
 public:
  struct Mission {
    bool IsMissionComplete() const { return !isRewardComplete && curCount >= masterData->completeCount; }

    const MasterData_PanelMissionList* masterData = nullptr;
    int curCount = 0;
    bool isRewardComplete = false;  // taken
  };

  explicit UserData_PanelMissionSheet(const MasterData_PanelMissionSheet& sheet);

  int PID() const { return m_masterData.PID; }
  const MasterData_PanelMissionSheet& masterData() const { return m_masterData; }
  const OrderedMap<int, Mission>& MissionList() const { return m_missionList; }
  bool IsSheetComplete() const { return m_isComplete; }  // as the server has it
  bool IsComplete() const;                               // and every reward taken
  bool OnTakeAllButton() const;                          // whether there is a reward to take

  void SetData(const TPanelSheet& sheet);
  void SetRewardComplete(int missionPID);

 private:
  const MasterData_PanelMissionSheet& m_masterData;
  bool m_isComplete = false;
  OrderedMap<int, Mission> m_missionList;
};

// A panel: sheets that lead from one to the next, one of which the player looks at.
class UserData_PanelMissionInfo {
 public:
  using SheetRef = std::shared_ptr<UserData_PanelMissionSheet>;

  explicit UserData_PanelMissionInfo(const MasterData_PanelMission& panel);

  int PID() const { return m_masterData.PID; }
  const MasterData_PanelMission& masterData() const { return m_masterData; }
  bool IsComplete() const;
  bool IsSheetComplete(int sheetPID) const;
  SheetRef FindPanelMissionSheetFromPID(int sheetPID) const;

  // The first that isn't complete, or the last, until he chooses another one.
  SheetRef GetCurPanelMissionSheet();
  void SetCurSheeData(int sheetPID) { m_curSheetData = FindPanelMissionSheetFromPID(sheetPID); }
  // The sheet after this one or before it.
  SheetRef GetConnectSheetData(const UserData_PanelMissionSheet& sheet, bool isNext) const;
  SheetRef GetConnectSheetData(bool isNext) const;

  void SetData(const TPanelBanner& banner);

 private:
  const MasterData_PanelMission& m_masterData;
  OrderedMap<int, SheetRef> m_sheetList;
  SheetRef m_curSheetData;
};

// Missions for new players, for those who come back, and for all. Complete panels stand behind the others.
class UserData_PanelMission : public SingletonT<UserData_PanelMission> {
 public:
  using PanelRef = std::shared_ptr<UserData_PanelMissionInfo>;
  using SheetRef = UserData_PanelMissionInfo::SheetRef;

  static std::vector<PanelRef> PanelList() { return instance() ? instance()->m_panelList : std::vector<PanelRef>(); }
  static PanelRef FindPanelMissionFromPID(int panelPID);
  // The first that isn't complete, until he chooses another one.
  static PanelRef GetCurPanelMission();
  static void SetCurPanelMission(const PanelRef& panel);
  static void ForgetChoice();  // of panels and sheets
  static SheetRef GetConnectSheetData(int panelPID, const UserData_PanelMissionSheet& sheet, bool isNext);
  static std::string GetRewardName(const MasterData_Reward::RewardData& reward);

  static void Recv_Rpy_PanelMissionList(const Rpy_PanelMissionList* reply);  // null when refused
  static void Recv_Rpy_PanelMission_Complete(const Rpy_PanelMission_Complete& reply);
  static void Recv_Rpy_PanelMission_Complete_All(const Rpy_PanelMission_Complete_All& reply);

 private:
  void InitPanelList(const std::vector<TPanelBanner>& banners);
  static void SetRewardsComplete(const std::vector<int32_t>& missionPIDs);

  std::vector<PanelRef> m_panelList;
  PanelRef m_curPanelInfo;
};
