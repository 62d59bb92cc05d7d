/*
 * Gets the permission to read the device's storage, and answers through the action given to Open.
 * The first button starts RequestPermission, which waits until the focus is back and then checks
 * the permission itself. After a refusal Open comes again with other words or, if the device won't
 * ask any more, OpenCancelPopup offers the settings. m_bCancel carries the refusal from one step
 * to the next.
 */
#include "app/pages/UIPermissionPopup.h"

#include "framework/texts/MasterTable_TextBase.h"
#include "platform/core/Application.h"
#include "platform/device/Device.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(UIPermissionPopup)

namespace {
constexpr const char* c_storage = "android.permission.READ_EXTERNAL_STORAGE";
constexpr float c_untilAsked = 0.2f;  // seconds until the device's own question has come up

bool HasFocus() {
  return Application::Current()->HasFocus();
}

bool IsPermitted() {
  return Device::Current().HasPermission(c_storage);
}

// In the player's language, or else in English. "\n" stands for a new line.
void Say(const Ref<Text>& label, const std::string& korean, const std::string& english, const std::string& japanese) {
  if (!label) return;
  const SystemLanguage language = MasterTable_TextBase::GetCurrLanguageType();
  std::string text = language == SystemLanguage::Korean     ? korean
                     : language == SystemLanguage::Japanese ? japanese
                                                            : english;
  for (size_t at = 0; (at = text.find("\\n", at)) != std::string::npos;) text.replace(at, 2, "\n");
  label->SetText(text);
}
}  // namespace

void UIPermissionPopup::Open(Answered fnAnswered) {
  m_onAcceptPermission = std::move(fnAnswered);
  if (IsPermitted()) return m_onAcceptPermission(true);
  SetActive(true);
  Say(m_title, m_textTitleKR, m_textTitleEN, m_textTitleJP);
  m_bCancel ? Say(m_text, m_text2KR, m_text2EN, m_text2JP) : Say(m_text, m_textKR, m_textEN, m_textJP);
  Say(m_btnText, m_btnTextKR, m_btnTextEN, m_btnTextJP);
  // Reset once the words are chosen, so that the first button asks the device again.
  // OpenCancelPopup leaves it true, and there the same button answers false.
  m_bCancel = false;
  SetActive(m_btn2, false);
}

void UIPermissionPopup::OpenCancelPopup() {
  Say(m_title, m_textTitleKR, m_textTitleEN, m_textTitleJP);
  Say(m_text, m_cancelTextKR, m_cancelTextEN, m_cancelTextJP);
  Say(m_btnText, m_btn1TextKR, m_btn1TextEN, m_btn1TextJP);
  Say(m_btnText2, m_btn2CancelTextKR, m_btn2CancelTextEN, m_btn2CancelTextJP);
  SetActive(m_btn2, true);
}

void UIPermissionPopup::Accept() {
  SetActive(false);
  m_onAcceptPermission(true);
}

void UIPermissionPopup::OnClickButton1() {
  if (m_bCancel) return m_onAcceptPermission(false);
  if (IsPermitted()) return Accept();
  // A second press starts over, so that only one routine is left waiting to answer.
  StopAllRoutines();
  StartRoutine(RequestPermission());
}

void UIPermissionPopup::OnClickButton2() {
  StopAllRoutines();
  StartRoutine(WaitForAppSetting());
}

// While the device asks, it has the focus.
Routine UIPermissionPopup::RequestPermission() {
  Device::Current().RequestPermission(c_storage);
  // The game may keep the focus for a moment after the request. Without this pause the wait below
  // could end before the player has been asked.
  co_await RealSeconds(c_untilAsked);
  co_await Until(HasFocus);
  if (IsPermitted()) {
    Accept();
    co_return;
  }
  m_bCancel = true;
  // After a refusal, a false here means that the device won't put the question again, so only its
  // settings can help.
  if (Device::Current().ShouldShowRequestPermissionRationale(c_storage))
    Open(m_onAcceptPermission);
  else
    OpenCancelPopup();
}

Routine UIPermissionPopup::WaitForAppSetting() {
  OpenAppSetting();
  co_await RealSeconds(c_untilAsked);
  co_await Until(HasFocus);
  // If he comes back without having permitted it, the popup stays as it is, and he can use either
  // button again.
  if (IsPermitted()) Accept();
}

void UIPermissionPopup::OpenAppSetting() {
  Guarded("opening the device's settings", [] { Device::Current().OpenAppSettings(); });
}
