/*
 * Controls the lobby menu and the folding panel of smaller entries beside it. OnOpenLobbyTop sets
 * up both for the page in front: which buttons are seen, whether the menu may be unfolded, and
 * everything folded to begin with. The toggles then open and close the parts, and the remaining
 * handlers open pages or ask the server for data.
 */
#include "ui/lobby/UILobbyMenuContents.h"

#include "framework/base/Parts.h"
#include "framework/pages/PageBase.h"
#include "framework/tweens/SimpleTweenPosTarget.h"
#include "net/messages/NetManager_GS.h"
#include "platform/ui/Toggle.h"
#include "ui/common/UILinkerLobbyTop.h"
#include "ui/lobby/UILobbyMenuButton.h"

REGISTER_SCENE_CLASS(WinRightMenu)
REGISTER_SCENE_CLASS(UILobbyMenuContents)

void WinRightMenu::Awake() {
  m_soundOpenClose.InitSoundData();
  SetActive(false);
}

void WinRightMenu::SetActive(bool bActive) {
  // A panel whose buttons lead nowhere stays hidden even when it is asked to open.
  SetActive(m_objPanel, bActive && !IsEmpty());
  SetActive(m_btnClose, bActive);
  SetToggleButtonOn(bActive);
}

void WinRightMenu::SetToggleButtonOn(bool bOn) {
  // Touches the toggle only on a real change, as SetActive may itself have been called from the
  // toggle's handler.
  if (m_toggleOpen->IsOn() != bOn) m_toggleOpen->SetOn(bOn);
}

bool WinRightMenu::IsEmpty() const {
  return !UILobbyMenuButton::IsAnyIn(m_objPanel.Get());
}

bool WinRightMenu::OnBackKey() {
  if (!activeInHierarchy() || !m_toggleOpen->IsOn()) return false;
  // Only the toggle is switched here; the folding and its sound are the work of OnClickToggleOpen.
  m_toggleOpen->SetOn(false);
  return true;
}

void WinRightMenu::OnClickToggleOpen(bool bOpen) {
  SetActive(bOpen);
  m_soundOpenClose.Play(bOpen);
}

void WinRightMenu::OnClickCloseWinRightMenu() {
  SetOn(m_toggleOpen, false);
}

void UILobbyMenuContents::SetActive(bool bActive) {
  SetActive(m_objMenu, bActive);
}

bool UILobbyMenuContents::IsShown() const {
  return m_objMenu->IsActive();
}

void UILobbyMenuContents::OnOpenLobbyTop(const UILinkerLobbyTop* linker, bool bLobbyMain, bool bNotMoneyOnly) {
  const bool showsMenuButton = linker && linker->showMenuButton();
  SetActive(bLobbyMain);
  SetActive(m_btnHome, bNotMoneyOnly && !bLobbyMain);
  // In the lobby the menu is already open, so only the right panel can hold more. Elsewhere the
  // folded menu counts as well.
  const bool hasMore = !m_rightMenu->IsEmpty() || (!bLobbyMain && UILobbyMenuButton::IsAnyIn(m_objMenu.Get()));
  SetActive(m_btnMenu, hasMore && (bLobbyMain || showsMenuButton));
  // Without this flag OnClickToggleMenuButton does nothing, which keeps the toggle from hiding the
  // menu in the lobby itself.
  m_isEnableExpandContentMenu = showsMenuButton && !bLobbyMain;
  ShowTransparentScreen(false);
  SetActive(m_rightMenu, false);
}

void UILobbyMenuContents::OnClickToggleMenuButton(bool bOpen) {
  if (!m_isEnableExpandContentMenu) return;
  if (auto* place = m_objMenu->Get<SimpleTweenPosTarget>())
    place->ResetPos(false);  // he has left the lobby while it was sliding in
  SetActive(bOpen);
  ShowTransparentScreen(bOpen);
}

void UILobbyMenuContents::ShowTransparentScreen(bool bShow) {
  SetActive(m_objTransparentScreen, bShow);
}

bool UILobbyMenuContents::OnBackKey() {
  return IsShown() && m_rightMenu->OnBackKey();
}

void UILobbyMenuContents::OnClickHomeButton() {
  PageBase::OnClickHomeButton();
}

void UILobbyMenuContents::OnClickGacha() {
  // Further presses are ignored while the routine still waits for the server, so it can't run
  // twice at once.
  if (!m_openingSummons.IsRunning()) m_openingSummons = StartRoutine(co_openSummonGachaWindow());
}

void UILobbyMenuContents::OnClickUnionInfo() {
  NetManager_GS::Send_Req_Union_Info();
}

void UILobbyMenuContents::OnClickEvent() {
  NetManager_GS::Send_Req_Event_List();
}
