#include "ui/growth/WinCardEnhanceSettings.h"

#include "model/account/UserData_Account.h"
#include "platform/ui/Toggle.h"

REGISTER_SCENE_CLASS(WinCardEnhanceSettings)

void WinCardEnhanceSettings::Open() {
  SetActive(true);
  ApplyData();
}

void WinCardEnhanceSettings::ApplyData() {
  const UserData_EnhanceSettings* settings = UserData_Account::EnhanceSettings();
  if (!settings) return;
#define SETTING(Name, member) \
  if (m_##member) m_##member->SetOn(settings->member());
  ENHANCE_SETTINGS(SETTING)
#undef SETTING
}

#define SETTING(Name, member)                                                           \
  void WinCardEnhanceSettings::OnToggle##Name(bool bOn) {                               \
    if (auto* settings = UserData_Account::EnhanceSettings()) settings->Set##Name(bOn); \
  }
ENHANCE_SETTINGS(SETTING)
#undef SETTING

void WinCardEnhanceSettings::OnClickReset() {
  if (auto* settings = UserData_Account::EnhanceSettings()) settings->Reset();
  ApplyData();
}
void WinCardEnhanceSettings::OnClickConfirm() {
  SetActive(false);
}
bool WinCardEnhanceSettings::OnBackKey() {
  const bool isOpen = activeSelf();
  if (isOpen) OnClickConfirm();
  return isOpen;
}
