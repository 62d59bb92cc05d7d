#include "app/CloudbarqueMain.h"
#include "framework/messages/NetIndicatorScreen.h"
#include "framework/messages/WinMsgBox.h"
#include "model/account/PlayerPrefManager.h"
#include "model/account/UserData_Account.h"
#include "net/links/NetAS.h"
#include "net/messages/NetManager_GS.h"
#include "platform/device/Device.h"

// What the pages and windows ask of the main controller for the player.

void CloudbarqueMain::ApplySleepMode() const {
  Device::Current().SetScreenSleep(m_useAutoSleepMode ? eScreenSleep::System : eScreenSleep::Never);
}

void CloudbarqueMain::InitSleepModeSettings() {
  CloudbarqueMain* game = Self();
  if (!game) return;
  game->m_useAutoSleepMode = PlayerPrefManager::LoadSleepModeUse(false);
  game->ApplySleepMode();
}

bool CloudbarqueMain::GetSleepModeSettings() {
  return Self() && Self()->m_useAutoSleepMode;
}

void CloudbarqueMain::ChangeSleepModeUse(bool bUseAutoSleep) {
  CloudbarqueMain* game = Self();
  if (!game || game->m_useAutoSleepMode == bUseAutoSleep) return;
  game->m_useAutoSleepMode = bUseAutoSleep;
  PlayerPrefManager::SaveSleepModeUse(bUseAutoSleep);
  game->ApplySleepMode();
}

void CloudbarqueMain::InitVibrationModeSettings() {
  if (Self()) Self()->m_useVibrationMode = PlayerPrefManager::LoadVibrationModeUse(true);
}

bool CloudbarqueMain::GetVibrationModeSettings() {
  return !Self() || Self()->m_useVibrationMode;
}

void CloudbarqueMain::ChangeVibrationModeUse(bool bUseVibration) {
  CloudbarqueMain* game = Self();
  if (!game || game->m_useVibrationMode == bUseVibration) return;
  game->m_useVibrationMode = bUseVibration;
  PlayerPrefManager::SaveVibrationModeUse(bUseVibration);
}

void CloudbarqueMain::Vibrate() {
  if (GetVibrationModeSettings()) Device::Current().Vibrate();
}

void CloudbarqueMain::OpenReviewMsgBox(Action fnNext) {
  const bool hasMarket = Device::Current().PlatformName() == "Android";
  if (!instance() || !UserData_Account::IsNeedAppReview() || !hasMarket) return fnNext();
  const auto decided = [fnNext](bool isWilling) {
    return [fnNext, isWilling] {
      NetManager_GS::Send_Ntf_Review_Popup();
      UserData_Account::SetIsNeedAppReview(false);
      if (isWilling && instance()) instance()->OpenMarket();
      fnNext();
    };
  };
  WinMsgBox::OpenMessage(
      {.idTitle = "APPREVIEW00001",
       .idMsg = "APPREVIEW00002",
       .buttonData = {{"UI00005", decided(true)}, {"UI00425", fnNext}, {"UI00006", decided(false)}}});
}

void CloudbarqueMain::ShowNetIndicator() {
  HideNetIndicator();  // he may sign in anew before there was an answer
  NetIndicatorScreen::Open(NetIndicatorScreen::c_NetIndicatorID_WaitLoginDone);
}

void CloudbarqueMain::HideNetIndicator() {
  NetIndicatorScreen::Close(NetIndicatorScreen::c_NetIndicatorID_WaitLoginDone);
}

void CloudbarqueMain::SendMemberCheck(const std::string& memberID, uint8_t memberType) {
  PlayerPrefManager::SaveLastLoginData(memberID, memberType);
  UserData_Account::Create(memberID);
  ShowNetIndicator();
  NetAS::Connect_AS(ECONNECT_LOGIN);
}

void CloudbarqueMain::Send_Req_GS_Login() {
  ShowNetIndicator();
  NetManager_GS::Send_Req_Login();
}
