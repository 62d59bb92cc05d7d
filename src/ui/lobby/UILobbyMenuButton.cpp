/*
 * Runs the menu's buttons, which lead to game windows or web pages. When enabled, a window button
 * first finds out its window class and path, hides itself if there is no path, and then sets its
 * lock by the barque level. It listens for changes of barque experience from Awake to OnDestroy,
 * so a lock can open while the button is on show. DoLink relies on the class and the lock found by
 * then.
 */
#include "ui/lobby/UILobbyMenuButton.h"

#include <algorithm>

#include "framework/base/Parts.h"
#include "framework/controls/ButtonExState.h"
#include "framework/messages/ToastMsg.h"
#include "framework/pages/PageBase.h"
#include "framework/settings/AppData.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "platform/device/Device.h"
#include "platform/ui/Button.h"
#include "ui/common/WinWebView.h"

REGISTER_SCENE_CLASS(UILobbyMenuButton)
REGISTER_SCENE_CLASS(UILobbyMenuWebButton)

bool UILobbyMenuButton::interactable() const {
  return m_button->IsInteractable();
}

void UILobbyMenuButton::SetInteractable(bool bInteractable) {
  ::SetInteractable(m_button, bInteractable);
}

bool UILobbyMenuButton::IsAnyIn(const SceneObject* part) {
  // Inactive buttons count too, and these may never have been enabled; that is why LeadsSomewhere
  // looks up the class itself.
  return part && std::ranges::any_of(part->FindAllInChildren<UILobbyMenuButton>(eInactive::Include),
                                     &UILobbyMenuButton::LeadsSomewhere);
}

bool UILobbyMenuButton::LeadsSomewhere() {
  validateRuntimeValues();
  return !contentPath().empty();
}

void UILobbyMenuButton::Awake() {
  UILinkerWindow::Awake();
  // Kept because OnEnable switches the button off while its own window is on top, and must know
  // later whether it may switch it on again.
  m_initInteractable = interactable();
  UserData_Account::AddEventListener_ChangeBarqueExp({this, &UILobbyMenuButton::CheckOpenedContents});
}

void UILobbyMenuButton::OnDestroy() {
  UserData_Account::RemoveEventListener_ChangeBarqueExp({this, &UILobbyMenuButton::CheckOpenedContents});
  UILinkerWindow::OnDestroy();
}

void UILobbyMenuButton::validateRuntimeValues() {
  // A class once found is kept; a failed search is tried again on the next call. A class name set
  // in the scene goes before the path.
  if (!m_winType) m_winType = m_objType.empty() ? AppData::GetWinTypeByPath(contentPath()) : ClassInfo::Find(m_objType);
}

std::string UILobbyMenuButton::contentPath() {
  return isValidLinker() ? linkedObjectPath() : AppData::GetWindowPath(m_winType);
}

bool UILobbyMenuButton::IsOnTop() const {
  const WinBase* top = WindowManager::GetTopWindow();
  return top && top->isFullScreen() && &top->Class() == m_winType;
}

void UILobbyMenuButton::OnEnable() {
  if (!LeadsSomewhere()) return SetActive(false);
  SetInteractable(m_initInteractable && !IsOnTop());
  CheckOpenedContents();
}

void UILobbyMenuButton::CheckOpenedContents() {
  // A button that can't be pressed keeps its look and its last lock state.
  if (!interactable()) return;
  // The limit itself is enough: with a limit of 5, level 4 is locked and level 5 is open. A locked
  // button only turns grey and stays pressable, so that DoLink can tell which level it takes.
  m_isLock = UserData_Account::barqueLevel() < m_limitLevel;
  if (m_isLock) {
    m_buttonState->ChangeNormalColorTint(GraphicTintData::c_grey);
    m_buttonState->ChangePressColorTint(GraphicTintData::c_grey);
  } else {
    m_buttonState->ResetColorTint();
  }
  m_buttonState->SetStateNormal();
}

// A window that lies under others only needs them out of the way.
void UILobbyMenuButton::DoLink() {
  if (m_isLock) return ToastMsg::OpenToastMessage(AppData::GetLanguageText("EXPL000106", {m_limitLevel}));
  const WinBase* open = m_winType ? WindowManager::GetOpenedWindow(m_winType) : nullptr;
  // If the window is already on top, or not open at all, the page code below handles the press.
  if (open && open != WindowManager::GetTopWindow())
    WindowManager::Leave([type = m_winType] { WindowManager::CloseOverWindows(type); });
  else
    PageBase::OnClickContentsButton(m_winType, contentPath(), {});
}

void UILobbyMenuWebButton::DoLink() {
  if (m_linkURL.empty()) return;
  if (m_webOpenType == WEB_OPEN_TYPE::WEB_BROWSER)
    Device::Current().OpenAddress(m_linkURL);
  else
    WinWebView::OpenWebView(m_linkURL);
}
