/*
 * Brings the player into a war and out of it again. SetArgs works out which war is meant and
 * queues the loading steps; when they are done, the main war window opens and a routine asks the
 * server how the war stands. Leaving for home or for a full-screen window releases WarManager,
 * while smaller windows open above the war and leave it running.
 */
#include "war/map/PageWar.h"

#include "app/pages/PageOpenParams.h"
#include "data/WarTables.h"
#include "framework/assets/ResourceLoader.h"
#include "framework/pages/LoadingManager.h"
#include "framework/settings/AppData.h"
#include "framework/tutorial/NavigationSystemBase.h"
#include "framework/windows/NamedWindows.h"
#include "framework/windows/WindowManager.h"
#include "model/account/PlayerPrefManager.h"
#include "model/war/IWarNetworkManager.h"
#include "model/war/UserData_War.h"
#include "war/map/WarManager.h"

REGISTER_SCENE_CLASS(PageWar)

void PageWar::SetArgs(const PageOpenArgs& args) {
  const auto* war = dynamic_cast<const PageWarOpenParam*>(args.get());
  // Arguments of another type, or none, fall back to a default PageWarOpenParam, so loading goes
  // on either way.
  const PageWarOpenParam opened = war ? *war : PageWarOpenParam();
  // Somebody speaks to the player first; lessons wait for it.
  if (UserData_War::IsNationWar(opened.warUID) &&
      !PlayerPrefManager::HasKeyCountryWarStartScenarioFlag(opened.warUID) && NavigationSystemBase::instance())
    NavigationSystemBase::instance()->EnableIgnoreWindowOpenEvent(true);
  LoadWar(opened.warUID, opened.warID, opened.isTest);
}

// The order of the steps counts: Init is pushed after the position table and after the manager's
// template, so that both have had their turn before it.
void PageWar::LoadWar(int64_t warUID, int warID, bool isTest) {
  LoadingManager::Push({this, [](const OpenArgs&) -> std::shared_ptr<AsyncOperation> {
                          MasterTable_War::LoadWarBasePositionTable();
                          return nullptr;
                        }});
  LoadingManager::Push(Action(this, &PageWar::LoadWarManager));
  LoadingManager::Push(Action(this, [=] { WarManager::Init(warUID, warID, isTest); }));
  WindowManager::PreloadWindowByLoadingManager(ClassInfo::Find("WinTutorialPopup"));
  LoadingManager::BackGroundLoadingStart();
}

// With an empty path or a template that doesn't load, nothing is created and loading goes on.
// AskAboutWar therefore checks NetworkMgr for null.
void PageWar::LoadWarManager() {
  const std::string path = AppData::GetObjectPath(m_guidWarManager);
  if (const auto map = path.empty() ? nullptr : ResourceLoader::Load<Template>(path)) map->Create();
}

void PageWar::onLoadingDone() {
  PageBase::onLoadingDone();
  if (!NamedWindows::Find("WinPlayWar")) NamedWindows::Open("WinPlayWar");
  StartRoutine(AskAboutWar());
}

// The window is told of the reply, and what that opens belongs above it: so it has to be there first.
Routine PageWar::AskAboutWar() {
  // True while FindLoaded knows the window but Find doesn't yet. If neither knows it, the wait
  // ends at once and the request goes out without it.
  const auto isOpening = [] { return NamedWindows::FindLoaded("WinPlayWar") && !NamedWindows::Find("WinPlayWar"); };
  while (isOpening()) co_await FixedStep();
  if (WarManager::NetworkMgr()) WarManager::NetworkMgr()->Send_Req_War_Info();
}

void PageWar::OnDestroy() {
  // Takes back the switch that SetArgs may have set; without this it would outlast the page.
  if (NavigationSystemBase::instance()) NavigationSystemBase::instance()->EnableIgnoreWindowOpenEvent(false);
  PageBase::OnDestroy();
}

void PageWar::onClickHomeButton() {
  WarManager::Release();
  PageBase::onClickHomeButton();
}

// What fills the screen opens where the war leads back to, and not, as the base has it, here.
void PageWar::onMoveContents(const ClassInfo* type, const std::string& path, const WinOpenArgs& args) {
  if (path.empty()) return;
  if (!type) type = AppData::GetWinTypeByPath(path);
  if (!type) return;
  if (!WindowManager::IsFullScreenWindow(type)) {
    WindowManager::OpenWindow(path, args);
    return;
  }
  // The window is noted on the restore stack, with this page's linked GUID, before the windows
  // close and the war is released.
  WindowManager::WinRestoreStackPush(linkedObjectGUID(), true, type, path, args);
  WindowManager::CloseAllWindows();
  WarManager::Release();
}
