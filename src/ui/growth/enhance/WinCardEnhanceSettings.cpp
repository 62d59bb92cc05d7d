/*
 * Keeps the panel's toggles and the account's settings in step. Opening and resetting copy the
 * settings into the toggles, and a toggle's handler writes its one value straight back through
 * Set. Confirming merely hides the panel, as each change has been written already.
 */
#include "ui/growth/enhance/WinCardEnhanceSettings.h"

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
  SetToggle(m_rarityLE, settings->rarityLE());
  SetToggle(m_rarityUR, settings->rarityUR());
  SetToggle(m_raritySR, settings->raritySR());
  SetToggle(m_rarityR, settings->rarityR());
  SetToggle(m_rarityUC, settings->rarityUC());
  SetToggle(m_rarityC, settings->rarityC());
  SetToggle(m_onlyPudding, settings->onlyPudding());
  SetToggle(m_onlyExp0, settings->onlyExp0());
}
void WinCardEnhanceSettings::SetToggle(const Ref<Toggle>& toggle, bool bOn) {
  if (toggle) toggle->SetOn(bOn);
}

// The setter comes as a member pointer, so OnToggleRarityLE(true) ends in
// settings->SetRarityLE(true). Without settings the change is dropped.
void WinCardEnhanceSettings::Set(void (UserData_EnhanceSettings::*setting)(bool), bool bOn) {
  if (auto* settings = UserData_Account::EnhanceSettings()) (settings->*setting)(bOn);
}

void WinCardEnhanceSettings::OnClickReset() {
  if (auto* settings = UserData_Account::EnhanceSettings()) settings->Reset();
  ApplyData();
}
void WinCardEnhanceSettings::OnClickConfirm() {
  SetActive(false);
}
bool WinCardEnhanceSettings::OnBackKey() {
  // Read before closing, since afterwards the panel would count as closed and the method would
  // return false.
  const bool isOpen = activeSelf();
  if (isOpen) OnClickConfirm();
  return isOpen;
}
