#include "framework/pages/AppMain.h"

#include "framework/assets/ResourceLoader.h"
#include "framework/base/DebugLogManager.h"
#include "framework/messages/NetIndicatorScreen.h"
#include "framework/pages/LoadingManager.h"
#include "framework/pages/LoadingScreen.h"
#include "framework/pages/PageBase.h"
#include "framework/pages/StartErrors.h"
#include "framework/pages/TouchEfxManager.h"
#include "framework/pictures/ObjectCollectionManager.h"
#include "framework/sound/SoundManager.h"
#include "framework/tutorial/DialogManager.h"
#include "framework/windows/EventSystemEx.h"
#include "framework/windows/UIManager.h"
#include "framework/windows/WindowManager.h"
#include "platform/core/Application.h"

REGISTER_SCENE_CLASS(AppMain)

void AppMain::Awake() {
  BehaviourExSingleton::Awake();
  DebugLogManager::DeleteOldLogs();
  Input::SetMultiTouch(m_allowMultiTouch);
  if (m_useTargetFrameRate) Application::Current()->SetTargetFrameRate(m_targetFrameRate);
  EventSystemEx::CreateEventSystem(Owner());
  Pre_Init();
}

void AppMain::Init() {
  SoundManager::onMusicWanted = {this, &AppMain::playValidBGM};
  ResourceLoader::Create(Owner());
  Owner().GetOrAdd<LoadingManager>();
  UIManager::Create(&Owner(), {.checkDeviceRotation = m_checkDeviceRotation});
  if (LoadAppData()) SoundManager::Create(Owner(), m_appData->GetAudioData());
  TouchEfxManager::Create(Owner());
  LoadingScreenMgr::ValidateLoadingScreen();
  onAwake();
  const std::string startPage = m_appData ? m_appData->GetStartPagePath() : "";
  if (startPage.empty())
    StartErrors::Show(m_appDataPath);
  else if (!UIManager::LoadPage({}, startPage, false, {}))
    StartErrors::Show(startPage);
  Application::Current()->KeepOverScenes(Owner());
}

// False, and the old settings stay, when there are no new ones.
bool AppMain::LoadAppData() {
  auto loaded = AssetAs<AppData>(AssetBundleManager::LoadAsset(AppData::c_assetKind, m_appDataPath));
  if (!loaded) return false;
  if (m_appData) m_appData->Release();
  m_appData = std::move(loaded);
  m_appData->Init();
  return true;
}

void AppMain::OnDestroy() {
  if (m_appData) m_appData->Release();
  m_appData.reset();
  m_mgrMasterTable.reset();
  BehaviourExSingleton::OnDestroy();
}

void AppMain::ChangePage(const ClassInfo* type, bool needLoadingScreen, PageOpenArgs args) {
  const std::string path = AppData::GetPagePath(type);
  if (!path.empty()) ChangePage(AppData::GetPageGuid(type), path, needLoadingScreen, std::move(args));
}

void AppMain::ChangePage(const std::string& guidPage, const std::string& pagePath, bool needLoadingScreen,
                         PageOpenArgs args) {
  if (instance()) instance()->StartRoutine(instance()->CoChangePage(guidPage, pagePath, needLoadingScreen, args));
}

Routine AppMain::CoChangePage(std::string guidPage, std::string pagePath, bool needLoadingScreen, PageOpenArgs args) {
  if (needLoadingScreen) {
    LoadingScreenMgr::OpenWithoutLoadingSlider();
    LoadingScreenMgr::OnLoadingStart({.needLoadingScreen = true, .bRefreshBgAndTip = true});
    co_await NextFrame();
  }
  ResourceLoader::Clear();
  co_await NextFrame();

  // What a page makes in its scene goes with that scene; the screen's layers are kept over all of them.
  Application& application = *Application::Current();
  Scene& left = application.ActiveScene();
  application.SetActiveScene(application.CreateScene(pagePath));
  co_await NextFrame();
  const auto unloading = application.UnloadScene(left);
  co_await Done(unloading);

  const Ref<PageBase> page = UIManager::LoadPage(guidPage, pagePath, true, args);
  if (!page) {
    LoadingManager::Reset();
    LoadingScreenMgr::Close();
    co_return;
  }
  LoadingStartData loading{.slider = page->loadPageSlider(), .needLoadingScreen = needLoadingScreen};
  loading.bChangePage = true;
  loading.fnLoadingDone = {this, [this, page] {
                             PageBase::OnLoadingDone();
                             UIManager::OnPageLoadingDone();
                             WindowManager::OnPageLoadingDone(page.Get());
                             playValidBGM();
                           }};
  LoadingManager::LoadingStart(std::move(loading));
}

void AppMain::ReloadAppDataAndLoadMasterTableAll() {
  if (!instance()) return;
  instance()->LoadAppData();
  if (!instance()->m_mgrMasterTable) instance()->m_mgrMasterTable = std::make_unique<MasterTableManager>();
  instance()->m_mgrMasterTable->LoadAllTables();
  instance()->onStartLoadMasterTableAll();
}

void AppMain::LoadSomeMasterTables(const MasterTableManager::ClassList& lstMasterTableType) {
  if (!instance()) return;
  if (!instance()->m_mgrMasterTable) instance()->m_mgrMasterTable = std::make_unique<MasterTableManager>();
  instance()->m_mgrMasterTable->ClearExceptSomeTables(lstMasterTableType);
  instance()->m_mgrMasterTable->LoadTablesByTypeList(lstMasterTableType);
}

void AppMain::DoLogOut(bool bLogOutByUser) {
  if (instance()) instance()->doLogOut(bLogOutByUser);
}

void AppMain::doLogOut(bool) {
  WindowManager::OnUserLogOut();
  DialogManager::DestroyAllData();
  ObjectCollectionManager::Reuse();
  NetIndicatorScreen::ForceClose();
  const std::string restartPage = m_appData ? m_appData->GetRestartPagePath() : "";
  if (!restartPage.empty()) ChangePage({}, restartPage, true);
}

void AppMain::PlayValidBGM() {
  if (instance()) instance()->playValidBGM();
}

void AppMain::playValidBGM() {
  if (!WindowManager::IsExistWindowHasBGM(true)) PageBase::PlayCurrentPageBGM();
}

void AppMain::GameQuit() {
  if (instance()) instance()->QuitApp();
}

void AppMain::QuitApp() {
  Application::Current()->Quit();
}

NaviObject* AppMain::InitScenarioPlayer(const ClassInfo* type) {
  return instance() ? DialogManager::ValidateScenario(instance()->m_appData.get(), type) : nullptr;
}
void AppMain::InitNaviFingerEfx() {
  if (instance()) DialogManager::ValidateFingerEfx(instance()->m_appData.get());
}
void AppMain::InitNaviArrowEfx() {
  if (instance()) DialogManager::ValidateArrowEfx(instance()->m_appData.get());
}
