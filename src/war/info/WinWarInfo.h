#pragma once

#include "framework/texts/Forward.h"
#include "framework/windows/WinKinds.h"

class UIWarCondition;
class UIWarInfoContents;

// All about the war on the map: who may join it with which decks, how long it lasts, and how it goes.
class WinWarInfo : public WinPopupBase {
 public:
  int helpPID() const override { return 8; }
  void Refresh();
  void Recv_Rpy_War_Status();

  void OnEnable() override { Refresh(); }

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onClosed() override;

 private:
  Ref<UIWarCondition> m_uiWarCondition;
  Ref<UIWarInfoContents> m_warInfoContent;
  Ref<UITextConverter> m_remainTimeText;  // what the time is left for
  SCENE_FIELDS(WinPopupBase, m_uiWarCondition, m_warInfoContent, m_remainTimeText)
  SCENE_HANDLERS(Recv_Rpy_War_Status)
};
