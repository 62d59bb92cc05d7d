// Everything here is still to be built; whoever does so deletes it.
#include "framework/core/Unwritten.h"
#include "framework/ui/RollingMsg.h"
#include "framework/ui/ToastMsg.h"
#include "framework/ui/WinMsgBox.h"

// Registered here are the three classes whose static and member functions follow.
REGISTER_SCENE_CLASS(WinMsgBox)
REGISTER_SCENE_CLASS(ToastMsg)
REGISTER_SCENE_CLASS(RollingMsg)

void WinMsgBox::OpenMessage(MsgBoxData) {
  Unwritten();
}
// The Action may be left out here, as its declaration defaults it to an empty one; the quit and
// login variants need theirs.
void WinMsgBox::OpenErrorMessage(const std::string&, Action) {
  Unwritten();
}
void WinMsgBox::OpenErrorMessageQuit(const std::string&, Action) {
  Unwritten();
}
void WinMsgBox::OpenErrorMessageLogin(const std::string&, Action) {
  Unwritten();
}

void ToastMsg::OpenToastMessage(const std::string&) {
  Unwritten();
}
void ToastMsg::OpenToastMessageFormat(const std::string&, const TextArgs&) {
  Unwritten();
}
void ToastMsg::Validate(AppData*) {
  Unwritten();
}
void ToastMsg::SetMessage(const std::string&) {
  Unwritten();
}

void RollingMsg::OpenRollingMsg(const std::string&) {
  Unwritten();
}
void RollingMsg::Validate(AppData*) {
  Unwritten();
}
void RollingMsg::SetMessage(const std::string&) {
  Unwritten();
}
