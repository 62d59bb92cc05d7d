#pragma once

#include <optional>
#include <string>
#include <vector>

#include "framework/messages/Forward.h"
#include "framework/texts/Forward.h"
#include "framework/windows/Forward.h"
#include "framework/windows/WinKinds.h"
#include "util/TextArg.h"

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
  bool isFinal = false;  // later messages don't matter any more, so none takes its place
};

// What the box is opened with.
struct WinMsgBoxOpenParam : IWinOpenParam {
  explicit WinMsgBoxOpenParam(MsgBoxData data) : msgBoxData(std::move(data)) {}
  MsgBoxData msgBoxData;
};

// Every question and every error that the player sees:
//
//   WinMsgBox::OpenMessage({.idMsg = "MSG00001", .buttonData = {{eMsgBoxButton::Yes, quit}, {eMsgBoxButton::No}}});
//
// There is one box, and it stays until it is answered: only a new message takes the place of the one it shows.
class WinMsgBox : public WinPopupBase {
 public:
  static bool IsShown() { return s_shown != nullptr; }
  static void OpenMessage(MsgBoxData data);
  static void Withdraw(const std::string& idMsg);  // nobody needs to answer it any more
  // With one button. They can be answered even while touch is locked.
  static void OpenErrorMessage(const std::string& idMsg, Action fnClose = {});
  static void OpenErrorMessageQuit(const std::string& idMsg, Action fnQuit);
  static void OpenErrorMessageLogin(const std::string& idMsg, Action fnQuit);

  void OnClickButton(int idxButton);
  void OnClickCancel();
  std::string GetButtonName(eMsgBoxButton type) const;

  bool OnBackKey() override;
  void OnEnable() override;
  void OnDisable() override;

 protected:
  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onClosed() override;

 private:
  static const MsgBoxData* Shown();  // null for none
  static void OpenError(const std::string& idMsg, eMsgBoxButton button, Action fnClick, int idxCancelButton);
  void ShowButtons();

  Ref<UITextConverter> m_txtTitle, m_txtMsg;
  Ref<SceneObject> m_rootButtons;
  std::vector<Ref<UIMsgBoxButton>> m_buttons;
  std::string m_defaultTitle = "Notify";
  std::string m_btnName_OK = "OK", m_btnName_Cancel = "Cancel", m_btnName_Yes = "Yes", m_btnName_No = "No",
              m_btnName_Close = "Close", m_btnName_Update = "UI00370", m_btnName_Quit = "UI00262",
              m_btnName_Title = "UI00381";
  SimpleSoundUI m_errorSound;

  std::optional<MsgBoxData> m_msgBoxData;  // while it is open
  static inline Ref<WinMsgBox> s_shown;
  SCENE_FIELDS(WinPopupBase, m_txtTitle, m_txtMsg, m_rootButtons, m_buttons, m_defaultTitle, m_btnName_OK,
               m_btnName_Cancel, m_btnName_Yes, m_btnName_No, m_btnName_Close, m_btnName_Update, m_btnName_Quit,
               m_btnName_Title, m_errorSound)
  SCENE_HANDLERS(OnClickCancel)
};
