#pragma once

#include <optional>
#include <string>
#include <vector>

#include "framework/ui/WinKinds.h"
#include "framework/util/TextArg.h"

enum class eMsgBoxButton { None, OK, Cancel, Yes, No, Close, Update, Quit, Login };
ENUM_NAMES(eMsgBoxButton, None, OK, Cancel, Yes, No, Close, Update, Quit, Login)

// A button of a message: of one of the common kinds, or with a text of its own. None and an empty text are no button.
struct MsgBoxButtonData {
  MsgBoxButtonData(eMsgBoxButton type, Action onClick = {}) : buttonType(type), onClick(std::move(onClick)) {}
  MsgBoxButtonData(std::string idName, Action onClick = {})
      : buttonName(std::move(idName)), onClick(std::move(onClick)) {}

  eMsgBoxButton buttonType = eMsgBoxButton::None;
  std::string buttonName;
  Action onClick;  // when the box has closed
};

// All texts are ids; a text that is none is shown as it stands.
struct MsgBoxData {
  std::string idTitle{};
  std::string idMsg{};
  TextArgs argsMsg{};
  std::vector<MsgBoxButtonData> buttonData{};
  int idxCancelButton = 1;                // the one that the back key presses, -1 for none
  std::optional<int> idxSpecialButton{};  // the main one; if nothing is said, the first of two
  bool isErrorMsg = false;
};

// Every question and every error that the player sees:
//
//   WinMsgBox::OpenMessage({.idMsg = "MSG00001", .buttonData = {{eMsgBoxButton::Yes, quit}, {eMsgBoxButton::No}}});
class WinMsgBox : public WinPopupBase {
 public:
  static void OpenMessage(MsgBoxData data);
  // With one button. They can be answered even while touch is locked.
  static void OpenErrorMessage(const std::string& idMsg, Action fnClose = {});
  static void OpenErrorMessageQuit(const std::string& idMsg, Action fnQuit);
  static void OpenErrorMessageLogin(const std::string& idMsg, Action fnQuit);

 private:
  SCENE_FIELDS(WinPopupBase)
};
