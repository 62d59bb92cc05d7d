/*
 * Shows the title bar for the linker of the window in front, and a button for the attendance
 * window of new players. A title comes from one of three places: a sprite, a texture or a text.
 * Both ways of setting it end in ShowText, which shows the text only where no picture was found.
 */
#include "ui/lobby/UIContentsInfo.h"

#include "framework/pictures/ImageEx.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/NamedWindows.h"
#include "framework/windows/UIOnlyWithWindow.h"
#include "framework/windows/WindowManager.h"
#include "model/content/UserData_Attendance.h"
#include "ui/common/UILinkerLobbyTop.h"

REGISTER_SCENE_CLASS(UIContentsInfo)
REGISTER_SCENE_CLASS(UILobby7DayAttendanceButton)

void UIContentsInfo::OnOpenLobbyTop(const UILinkerLobbyTop* linker, const WinBase* owner) {
  const bool isContents = linker && linker->isOpenTypeContents();
  SetActive(isContents);
  if (!isContents) return;
  SetTitle(linker->titleSpriteName, linker->idTitle);
  // A window without a help number gets no help button, and neither does a missing owner.
  SetActive(m_btnHelp, owner && owner->helpPID() > 0);
}

void UIContentsInfo::SetTitle(const std::string& sprName, const std::string& idTitle) {
  const bool isPicture = m_imgTitle->SetSprite(sprName);
  // The other kind of picture is emptied, or the title of the last window would stay beside the
  // new one.
  m_rawTitle->SetEmpty();
  ShowText(!isPicture, idTitle);
}

void UIContentsInfo::SetTitle(std::shared_ptr<Texture> texTitle, const std::string& idTitle) {
  // Asked before the move below, which leaves texTitle null.
  const bool isPicture = texTitle != nullptr;
  m_imgTitle->SetEmpty();
  m_rawTitle->SetTexture(std::move(texTitle));
  ShowText(!isPicture, idTitle);
}

void UIContentsInfo::ShowText(bool bShow, const std::string& idTitle) {
  SetActive(m_txtTitle, bShow);
  if (bShow) m_txtTitle->SetConvCode(idTitle);
}

void UIContentsInfo::OnClickBackButton() {
  WindowManager::OnBackKey();
}

void UIContentsInfo::OnClickHelp() {
  WindowManager::OnHelp();
}

void UILobby7DayAttendanceButton::ShowButton(bool bShow) {
  SetActive(m_button, bShow && UIOnlyWithWindow::IsThere("WinNewUserAttendancePopup"));
}

void UILobby7DayAttendanceButton::OnClickOpen() {
  NamedWindows::Open("WinNewUserAttendancePopup");
}

void UILobby7DayAttendanceButton::OnEnable() {
  ShowButton(UserData_Attendance::IsRecvData() && UserData_Attendance::IsNewUser());
}
