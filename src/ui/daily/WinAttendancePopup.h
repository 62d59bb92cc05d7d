#pragma once

#include "framework/lists/Forward.h"
#include "framework/texts/Forward.h"
#include "framework/windows/WinKinds.h"
#include "net/records/Event.h"

class UIAttendanceCell;

// Gifts for coming every day: four weeks of them, and more for all days so far. What today has brought is stamped while
// the player looks on, one after the other; only then can he close the window.
class WinAttendanceBase : public WinPopupBase {
 public:
  void OnClickClose() override;

  void Awake() override;

 protected:
  // Whose gifts they are, and who gets them for all days so far.
  virtual EATTENDANCE_TYPE DailyTrack() const = 0;
  virtual EATTENDANCE_TYPE AccumulationTrack() const = 0;

  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void ShowAttendance();

 private:
  void SetNormalAttendance();
  void SetAccumulationAttendance();
  void OnAccumulationShown();
  Routine co_CheckEvent();
  void CheckEvent();

  Ref<UIAttendanceCell> m_attendanceCell;  // the others are copies of it
  Ref<SceneObject> m_noTouch;
  Ref<SceneObject> m_normalAttendanceGrid, m_specialAttendanceGrid;  // the latter for every seventh day
  Ref<UITextConverter> m_txtAttendanceCount;
  Ref<UIScrollContent> m_accumulatedList;

  std::vector<Ref<UIAttendanceCell>> m_lstAttendanceCell;
  std::vector<TAttendance_Info> m_lstAttendance;
  int m_accumulationCnt = -1;
  bool m_canRecvAccumulationAttendance = false;
  Ref<UIAttendanceCell> m_curAttendance, m_curAccumulationAttendance;  // still to be stamped
  bool m_isListComing = false;
  bool m_isFinishEvent = false;
  SCENE_FIELDS(WinPopupBase, m_attendanceCell, m_noTouch, m_normalAttendanceGrid, m_specialAttendanceGrid,
               m_txtAttendanceCount, m_accumulatedList)
};

// For everybody. The better gifts follow it.
class WinAttendancePopup : public WinAttendanceBase {
 public:
  void Close(bool bCallByCloseAll) override;

 protected:
  EATTENDANCE_TYPE DailyTrack() const override { return EATTENDANCE_DAILY; }
  EATTENDANCE_TYPE AccumulationTrack() const override { return EATTENDANCE_ACCUMULATION; }

 private:
  SCENE_FIELDS(WinAttendanceBase)
};

// For those who have bought a pass. Others see what they would get.
class WinAttendanceSpecialPopup : public WinAttendanceBase {
 public:
  void Recv_Rpy_Attendance_Special_Buy();
  void OnClick_SpecialBuyPopup();
  void OnClick_SpecialBuy();  // without asking

  void Close(bool bCallByCloseAll) override;

 protected:
  EATTENDANCE_TYPE DailyTrack() const override { return EATTENDANCE_SPECIAL_DAILY; }
  EATTENDANCE_TYPE AccumulationTrack() const override { return EATTENDANCE_SPECIAL_ACCUMULATION; }
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onRestoreFocus() override;

 private:
  void ShowPass();

  Ref<SceneObject> m_objSpecialAttendanceDisable;
  bool m_hasPass = false;  // as it is shown
  SCENE_FIELDS(WinAttendanceBase, m_objSpecialAttendanceDisable)
  SCENE_HANDLERS(Recv_Rpy_Attendance_Special_Buy, OnClick_SpecialBuyPopup, OnClick_SpecialBuy)
};
