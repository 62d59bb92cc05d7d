#pragma once

#include "framework/windows/WinKinds.h"

class UINewUserAttendanceCell;

// The new player's first week, with a gift each day.
class WinNewUserAttendancePopup : public WinPopupBase {
 public:
  void OnClickClose() override;  // not before today's gift is stamped
  void Close(bool bCallByCloseAll) override;

  void Awake() override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

 private:
  void ShowDays();
  Routine co_PlayStamp();
  void OnFinishStamp();

  Ref<SceneObject> m_trGrid;
  Ref<UINewUserAttendanceCell> m_templateCell;
  Ref<SceneObject> m_noTouch;
  std::vector<Ref<UINewUserAttendanceCell>> m_lstUIAttendanceCell;
  Ref<UINewUserAttendanceCell> m_curDayAttendance;  // still to be stamped
  int m_curDay = 0;
  SCENE_FIELDS(WinPopupBase, m_trGrid, m_templateCell, m_noTouch)
};
