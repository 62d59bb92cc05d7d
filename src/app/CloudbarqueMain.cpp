#include "app/CloudbarqueMain.h"

#include "app/notices/AlarmManager.h"
#include "data/BattleMasterTableManager.h"
#include "data/GuideTables.h"
#include "data/MasterTable_Text.h"
#include "data/MasterTables.h"
#include "data/SoundTables.h"
#include "framework/pages/LoadingManager.h"

REGISTER_SCENE_CLASS(CloudbarqueMain)

// First what the title needs to speak and to sound, then everything behind it.
void CloudbarqueMain::onAwake() {
  AlarmManager::Create();
  BattleMasterTableManager::Init();
  MasterTableManager::SetAllTables(AllMasterTables());
  PreloadMasterTables();
  LoadingManager::BackGroundLoadingStart({this, [] {
                                            PlayValidBGM();
                                            ReloadAppDataAndLoadMasterTableAll();
                                            LoadingManager::BackGroundLoadingStart();
                                          }});
}

void CloudbarqueMain::PreloadMasterTables() {
  LoadSomeMasterTables(
      {&MasterTable_Text::StaticClass(), &MasterTable_Sound::StaticClass(), &MasterTable_BarqueIntro::StaticClass()});
}

void CloudbarqueMain::OnDestroy() {
  AlarmManager::Release();
  BattleMasterTableManager::Release();
  AppMain::OnDestroy();
}

void CloudbarqueMain::GameQuit() {}
void CloudbarqueMain::InitSleepModeSettings() {}
bool CloudbarqueMain::GetSleepModeSettings() {
  return false;
}
void CloudbarqueMain::ChangeSleepModeUse(bool) {}
void CloudbarqueMain::InitVibrationModeSettings() {}
bool CloudbarqueMain::GetVibrationModeSettings() {
  return true;
}
void CloudbarqueMain::ChangeVibrationModeUse(bool) {}
void CloudbarqueMain::Vibrate() {}
void CloudbarqueMain::OpenReviewMsgBox(Action fnNext) {
  fnNext();
}
void CloudbarqueMain::ShowNetIndicator() {}
void CloudbarqueMain::HideNetIndicator() {}
void CloudbarqueMain::SendMemberCheck(const std::string&, uint8_t) {}
void CloudbarqueMain::Send_Req_GS_Login() {}
void CloudbarqueMain::OpenWindow(CBDefine::ELINK) {}
void CloudbarqueMain::OpenWinCardInfo(int, bool) {}
void CloudbarqueMain::OpenWinCardInfo(const std::shared_ptr<UserData_Card>&, bool, Action, bool) {}
void CloudbarqueMain::OpenWinItemInfo(int) {}
void CloudbarqueMain::OpenWinItemInfo(const MasterData_Item*) {}
void CloudbarqueMain::Send_Req_Arena_Info() {}
void CloudbarqueMain::Send_Req_Card_LockToggle(const std::shared_ptr<UserData_MyCard>&) {}
