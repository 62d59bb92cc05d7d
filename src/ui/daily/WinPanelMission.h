#pragma once

#include "framework/base/TimeEventData.h"
#include "framework/lists/Forward.h"
#include "framework/windows/WinKinds.h"
#include "model/content/UserData_PanelMission.h"
#include "ui/common/LaterWindows.h"

class TimeEventObject;
class UIPanelMissionInfoPopup;
class UIPanelMissionSheet;

// Panels of missions: one for new players, one for each month, one for those who come back. The player sees a sheet of
// the panel that he has chosen.
class WinPanelMission : public WinPopupBase, public IPanelMissionWindow {
 public:
  bool IsOpened() const { return m_isOpend; }
  bool IsShowing() const override { return activeSelf() && m_isOpend; }
  // Tells more about a mission; with a picture where there is one.
  static void OpenMissionPopup(bool hasImage, const UserData_PanelMissionSheet::Mission& mission);

  void Recv_Rpy_PanelMissionList(int64_t remainTime);  // of the panel, in seconds
  void Recv_Rpy_PanelMission_Complete(const Rpy_PanelMission_Complete& reply);
  void Recv_Rpy_PanelMission_Complete_All(const Rpy_PanelMission_Complete_All& reply);
  void Recv_Rpy_Arena_Info();

  bool OnBackKey() override;
  void Close(bool bCallByCloseAll) override;

  void Awake() override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onRestoreFocus() override;
  void onClosed() override;

 private:
  void Refresh();
  Routine co_ShowContents();
  void ShowRemainTime(int64_t remainTime);
  void OnUpdateTime(TimeEventData& data);
  void RefreshCell(UIScrollCell& cell, int idxData);

  Ref<UIPanelMissionSheet> m_uiSheet;
  Ref<SceneObject> m_contents;
  Ref<SceneObject> m_remainTimeBalloon;
  Ref<Text> m_labelRemainTime;
  Ref<UIScrollContent> m_scrollContents;
  Ref<UIPanelMissionInfoPopup> m_missionInfoPopup, m_missionInfoBigPopup;
  Ref<TimeEventObject> m_timeObj;
  bool m_isOpend = false;
  SCENE_FIELDS(WinPopupBase, m_uiSheet, m_contents, m_remainTimeBalloon, m_labelRemainTime, m_scrollContents,
               m_missionInfoPopup, m_missionInfoBigPopup)
  SCENE_HANDLERS(Recv_Rpy_PanelMissionList, Recv_Rpy_PanelMission_Complete, Recv_Rpy_PanelMission_Complete_All,
                 Recv_Rpy_Arena_Info)
};
