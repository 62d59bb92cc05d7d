#pragma once

#include "framework/lists/Forward.h"
#include "framework/windows/WinKinds.h"
#include "platform/ui/Forward.h"

// Before he signs in for the first time, the player accepts two documents. Whoever doesn't leaves the game.
class WinTermServiceCheckPopup : public WinPopupBase {
 public:
  void OnClickAgree();
  void OnClickDisagree();
  void CheckTerm1(bool isOn);
  void CheckTerm2(bool isOn);

  bool OnBackKey() override { return false; }

 protected:
  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

 private:
  void ShowWhetherComplete();

  Ref<UIScrollContent> m_scrollContent1, m_scrollContent2;
  Ref<Toggle> m_toggleTerm1, m_toggleTerm2;
  Ref<Button> m_btnAgree;

  bool m_term1Check = false, m_term2Check = false;
  Action m_onClickAgreeEvent;
  SCENE_FIELDS(WinPopupBase, m_scrollContent1, m_scrollContent2, m_toggleTerm1, m_toggleTerm2, m_btnAgree)
  SCENE_HANDLERS(OnClickAgree, OnClickDisagree, CheckTerm1, CheckTerm2)
};
