#pragma once

#include "framework/windows/WinKinds.h"

class UIEventList;
class UIEventMain;
struct Rpy_Event_Reward;

// What the game offers for some days: all events, and one of them as a whole.
class WinEventPopup : public WinPopupBase {
 public:
  void Recv_Rpy_Event_List() { Refresh(); }
  void Recv_Rpy_Event_Reward() { Refresh(); }
  void Recv_Rpy_Arena_Info();

  void Awake() override;
  void OnEnable() override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onClosed() override;

 private:
  void Refresh();

  Ref<UIEventList> m_eventList;
  Ref<UIEventMain> m_eventMain;
  SCENE_FIELDS(WinPopupBase, m_eventList, m_eventMain)
  SCENE_HANDLERS(Recv_Rpy_Event_List, Recv_Rpy_Event_Reward, Recv_Rpy_Arena_Info)
};
