/*
 * Lets the player agree only when both documents are ticked. Each toggle stores its state and the
 * button is judged anew; agreeing saves the consent, runs the caller's action and closes the
 * window, while refusing quits the game.
 */
#include "ui/account/WinTermServiceCheckPopup.h"

#include <utility>

#include "app/CloudbarqueMain.h"
#include "app/pages/WinTermServiceCheckPopupOpenParam.h"
#include "data/MasterTable_Text.h"
#include "framework/base/Parts.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/lists/UITextLines.h"
#include "model/account/PlayerPrefManager.h"
#include "platform/ui/Button.h"
#include "platform/ui/Toggle.h"

REGISTER_SCENE_CLASS(WinTermServiceCheckPopup)

void WinTermServiceCheckPopup::onCreated() {
  WinPopupBase::onCreated();
  // Nothing is ticked yet, so the button starts locked, before any toggle has changed.
  ShowWhetherComplete();
  m_toggleTerm1->onValueChanged.Add(this, &WinTermServiceCheckPopup::CheckTerm1);
  m_toggleTerm2->onValueChanged.Add(this, &WinTermServiceCheckPopup::CheckTerm2);
}

void WinTermServiceCheckPopup::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  const auto param = std::dynamic_pointer_cast<WinTermServiceCheckPopupOpenParam>(args);
  // Arguments of another type leave the action empty.
  m_onClickAgreeEvent = param ? param->onClickAgree : Action();
  constexpr int c_width = 431, c_fontSize = 20;
  UITextLines::Show(m_scrollContent1, MasterTable_Text::GetText("LOGIN00021"), c_width, c_fontSize);
  UITextLines::Show(m_scrollContent2, MasterTable_Text::GetText("LOGIN00022"), c_width, c_fontSize);
}

void WinTermServiceCheckPopup::CheckTerm1(bool isOn) {
  m_term1Check = isOn;
  ShowWhetherComplete();
}
void WinTermServiceCheckPopup::CheckTerm2(bool isOn) {
  m_term2Check = isOn;
  ShowWhetherComplete();
}

void WinTermServiceCheckPopup::ShowWhetherComplete() {
  // Runs after each change, so taking back one tick locks the button again.
  SetInteractable(m_btnAgree, m_term1Check && m_term2Check);
}

void WinTermServiceCheckPopup::OnClickAgree() {
  PlayerPrefManager::SaveTermsCheck();
  // The member is emptied before the action runs, so a second touch can't run the same action
  // again. The consent is saved by then, and the action can rely on it.
  std::exchange(m_onClickAgreeEvent, {})();
  Close(false);
}

void WinTermServiceCheckPopup::OnClickDisagree() {
  CloudbarqueMain::GameQuit();
}
