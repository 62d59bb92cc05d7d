#include "app/CloudbarqueMain.h"

#include "app/BarqueMultiThread.h"
#include "app/CloudbarqueData.h"
#include "app/guide/HelpManager.h"
#include "app/guide/NavigationSystem.h"
#include "app/notices/AlarmManager.h"
#include "app/notices/BarqueNotification.h"
#include "app/pages/UIPermissionPopup.h"
#include "app/pictures/BannerImageManager.h"
#include "app/pictures/UserData_Banner.h"
#include "app/replies/ReplyRouting.h"
#include "app/signin/AccountTakeOverManager.h"
#include "app/signin/AuthManager.h"
#include "app/story/UIScenarioPlayer.h"
#include "data/BattleMasterTableManager.h"
#include "data/GuideTables.h"
#include "data/MasterTable_Text.h"
#include "data/MasterTables.h"
#include "data/SoundTables.h"
#include "framework/assets/AssetBundleManager.h"
#include "framework/base/TimeEventManager.h"
#include "framework/tutorial/DialogManager.h"
#include "framework/tutorial/EventCheckSystem.h"
#include "model/account/AccountContext.h"
#include "model/battles/BattleData.h"
#include "model/battles/UserData_TestBattle.h"
#include "model/filters/UserData_CardFilter.h"
#include "net/links/NetGS.h"
#include "net/links/NetManager_CS.h"
#include "net/messages/NetManager_GS.h"
#include "net/messages/Network.h"
#include "platform/core/Time.h"
#include "platform/device/Device.h"

REGISTER_SCENE_CLASS(CloudbarqueMain)

namespace {
struct DeviceSettings : DeviceContext {
  void InitSettings() override {
    CloudbarqueMain::InitSleepModeSettings();
    CloudbarqueMain::InitVibrationModeSettings();
  }
};

struct GameSettings : ModelSettings {
  std::string GetUserNoSalt() const override { return CloudbarqueData::GetUserNoSalt(); }
};

// Its clock has stood still. The link needs a moment to notice whether it is still there.
Routine AskForTime() {
  co_await FixedStep();
  co_await FixedStep();
  if (NetGS::IsConnected()) NetManager_GS::Send_Rpy_C2S_Sync();
}
}  // namespace

struct CloudbarqueMain::Answers {
  AccountContext account;
  DeviceSettings device;
  GameSettings settings;
  ReplyRouting replies;
};

CloudbarqueMain::CloudbarqueMain() = default;
CloudbarqueMain::~CloudbarqueMain() = default;

void CloudbarqueMain::Pre_Init() {
  if (!m_uiPermissionPopup) return AppMain::Pre_Init();
  m_uiPermissionPopup->Open({this, [this](bool isAccepted) { isAccepted ? Init() : QuitApp(); }});
}

void CloudbarqueMain::onAwake() {
  Time::SetScale(1);
  m_answers = std::make_unique<Answers>();
  CreateServices();
  BattleMasterTableManager::Init();
  MasterTableManager::SetAllTables(AllMasterTables());
}

void CloudbarqueMain::CreateServices() {
  const auto child = [this](const char* name) -> SceneObject& { return SceneObject::Create(name, &Owner()); };
  child("TimeEventManager").Add<TimeEventManager>();
  child("EventCheckSystem").Add<EventCheckSystem>().Init(std::make_unique<NavigationSystem>());
  SetUpNetwork();
  child("HelpManager").Add<HelpManager>();
  child("BannerManager").Add<BannerImageManager>();
  child("BarqueMultiThread").Add<BarqueMultiThread>();
  AlarmManager::Create();
}

void CloudbarqueMain::PreloadMasterTables() {
  if (Self())
    LoadSomeMasterTables(
        {&MasterTable_Text::StaticClass(), &MasterTable_Sound::StaticClass(), &MasterTable_BarqueIntro::StaticClass()});
}

void CloudbarqueMain::onStartLoadMasterTableAll() {
  AppMain::onStartLoadMasterTableAll();
  UserData_CardFilter::Create();
}

void CloudbarqueMain::GameQuit() {
  if (Self()) Self()->QuitApp();
}

std::string CloudbarqueMain::GetMarketPathString() const {
  return "market://details?id=" + Device::Current().PackageId();
}

void CloudbarqueMain::playValidBGM() {
  if (!UIScenarioPlayer::RestoreBGM()) AppMain::playValidBGM();
}

bool CloudbarqueMain::isSettingUserDataList() {
  return Self() && Self()->m_answers && Self()->m_answers->replies.IsSettingUserDataList();
}

void CloudbarqueMain::Send_Req_Card_LockToggle(const std::shared_ptr<UserData_MyCard>& card) {
  if (Self() && card) Self()->m_answers->replies.Send_Req_Card_LockToggle(card);
}

void CloudbarqueMain::KeepWhatHeLeaves() {
  BarqueNotification::SendContentsStaminaMaxNotification();
  UserData_Account::SaveLocalDataToDisk();
}

void CloudbarqueMain::OnApplicationPause(bool isPaused) {
  if (isPaused) return KeepWhatHeLeaves();
  BarqueNotification::SetCancelNotification();
  if (UserData_Account::userNo() <= 0) return;
  m_waitSendServerTimeSync.Stop();
  m_waitSendServerTimeSync = StartRoutine(AskForTime());
}

// Closing the window doesn't pause the game first.
void CloudbarqueMain::OnQuit() {
  KeepWhatHeLeaves();
  AppMain::OnQuit();
}

void CloudbarqueMain::OnDestroy() {
  UserData_Account::Release();
  UserData_TestBattle::Destroy();
  BattleData::Release();
  UserData_CardFilter::Release();
  AlarmManager::Release();
  BattleMasterTableManager::Release();
  Device::Current().SetScreenSleep(eScreenSleep::System);
  m_answers.reset();
  AppMain::OnDestroy();
}

// Who leaves by himself is asked next time how he wants to sign in; after a lost connection he is signed in again.
void CloudbarqueMain::doLogOut(bool bLogOutByUser) {
  if (bLogOutByUser) {
    AuthManager::Logout();
    PlayerPrefManager::ClearLastLoginData();
  }
  NetGS::Net_Disconnect();
  NetManager_CS::NetDisconnect();
  BarqueMultiThread::Clear();
  m_answers->replies.Forget();
  DialogManager::CloseAllDialogObjects();  // a story may have silenced the game, and knows how loud he wants it
  UserData_Account::DoLogOut();
  AssetBundleManager::AllUnloadLoadedAssetBundle();
  AccountTakeOverManager::Release();
  UserData_Banner::Reuse();
  Device::Current().SetScreenSleep(eScreenSleep::System);
  AppMain::doLogOut(bLogOutByUser);
}
