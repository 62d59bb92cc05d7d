// Everything here is still to be built; whoever does so deletes it.
#include "framework/core/AppMain.h"
#include "framework/core/Unwritten.h"
#include "framework/ui/EventSystemEx.h"
#include "framework/ui/LoadingManager.h"
#include "framework/ui/PageBase.h"
#include "framework/ui/UILinkerByGUID.h"
#include "framework/ui/UIManager.h"
#include "framework/ui/WinBase.h"

// These lines belong to the definitions below. A class that moves to a source of its own takes its
// line along, as PageStart has its own.
REGISTER_SCENE_CLASS(UIManager)
REGISTER_SCENE_CLASS(LoadingManager)
REGISTER_SCENE_CLASS(UILinkerByGUID)
REGISTER_SCENE_CLASS(UILinkerPage)
REGISTER_SCENE_CLASS(UILinkerWindow)
REGISTER_SCENE_CLASS(UILinkerLobbyTopBase)
REGISTER_SCENE_CLASS(PageBase)
REGISTER_SCENE_CLASS(EventSystemEx)
REGISTER_SCENE_CLASS(AppMain)

UIManager& UIManager::Create(SceneObject* parent, const Settings&) {
  Unwritten();
  // The result is a reference, so a real component has to be there to return. The parent is used
  // unchecked and must not be null, although it comes as a pointer.
  return parent->GetOrAdd<UIManager>();
}
// TouchEfxManager asks for the camera once, in Awake, and keeps the answer; while that is null,
// its Update skips every press.
Camera* UIManager::GetCamera() {
  // What Unwritten() returns converts to whatever the signature asks for: a pointer here, and
  // further down numbers, flags, strings and shared pointers.
  return Unwritten();
}
Canvas* UIManager::GetMainCanvas() {
  return Unwritten();
}
SceneObject* UIManager::GetSafeArea() {
  return Unwritten();
}
// TouchEfxManager puts its own object and all its effects on this layer when it makes them and
// doesn't ask again, so a later change of the number would not reach them.
int UIManager::GetLayerUI() {
  return Unwritten();
}
int UIManager::GetLayerUINavi() {
  return Unwritten();
}
float UIManager::GetMainCanvasWorldScale() {
  return Unwritten();
}
float UIManager::GetMainCanvasWorldScale(float) {
  return Unwritten();
}
void UIManager::Adjust3DCameraFOV(Camera&) {
  Unwritten();
}
bool UIManager::SetDeviceOrientationHorizontal(bool) {
  return Unwritten();
}
void UIManager::RestoreDeviceOrientation() {
  Unwritten();
}
bool UIManager::IsDeviceOrientationHorizontal() {
  return Unwritten();
}
bool UIManager::AddDeviceOrientationListener(Delegate<void(bool)>) {
  return Unwritten();
}
void UIManager::RemoveDeviceOrientationListener(const Delegate<void(bool)>&) {
  Unwritten();
}
PageBase* UIManager::LoadPage(const std::string&, const std::string&, bool, PageOpenArgs) {
  return Unwritten();
}
SceneObject* UIManager::LoadDialog(const std::string&) {
  return Unwritten();
}
SceneObject* UIManager::LoadOverlay(const std::string&) {
  return Unwritten();
}
SceneObject* UIManager::LoadFlashObject(const std::string&) {
  return Unwritten();
}
void UIManager::RemovePrevPageUIs() {
  Unwritten();
}
void UIManager::SetDragDropObject(const PointerEventData&, SceneObject&) {
  Unwritten();
}
void UIManager::SetScreenPointToWorldPoint(const PointerEventData&, SceneObject&) {
  Unwritten();
}
void UIManager::SetEnableTouchUI(Component&, bool) {
  Unwritten();
}
bool UIManager::IsEnableTouch() {
  return Unwritten();
}
void UIManager::ForceSetEnableTouchUI(bool) {
  Unwritten();
}
void UIManager::ForceSetDisableTouchUI() {
  Unwritten();
}
bool UIManager::IsForceEnableTouchUI() {
  return Unwritten();
}
void UIManager::AddToMainRayCasterList(Raycaster*) {
  Unwritten();
}
void UIManager::RemoveFromMainRayCasterList(Raycaster*) {
  Unwritten();
}
// The callback comes by value, here and in SetFadeOut, so it can be kept after the caller has
// returned.
void UIManager::SetFadeIn(Action, float) {
  Unwritten();
}
void UIManager::SetFadeOut(Action, float) {
  Unwritten();
}
// AppMain has a function of the same name further down. The two are separate, and neither calls
// the other here.
void UIManager::OnPageLoadingDone() {
  Unwritten();
}
SystemLanguage UIManager::GetCurrLanguageType() {
  return Unwritten();
}
// UILanguageConverter::OnEnable calls this each time the object is enabled, not just the first
// time. The flag is its isCallEventOnEnable(), which is true for a UITextConverter.
void UIManager::AddLanguageConverter(UILanguageConverter&, bool) {
  Unwritten();
}
// The counterpart, called from UILanguageConverter::OnDisable with the same object that OnEnable
// handed in.
void UIManager::RemoveLanguageConverter(UILanguageConverter&) {
  Unwritten();
}
void UIManager::OnLanguageChanged(SystemLanguage) {
  Unwritten();
}

void LoadingManager::Push(FuncCheckLoading, OpenArgs) {
  Unwritten();
}
// The data comes by value, so a loading that goes on over later frames need not rely on the
// caller's copy. LoadingScreenMgr::OnLoadingStart takes the same type by reference.
void LoadingManager::LoadingStart(LoadingStartData) {
  Unwritten();
}
void LoadingManager::BackGroundLoadingStart(Action) {
  Unwritten();
}
void LoadingManager::ForceLoadingDone() {
  Unwritten();
}
void LoadingManager::Reset() {
  Unwritten();
}
bool LoadingManager::IsLoadingQueueEmpty() {
  return Unwritten();
}

const std::string& UILinkerByGUID::linkedObjectPath() {
  Unwritten();
  // The result is a reference and needs a string that outlives the call. The member does, for as
  // long as the linker itself lives.
  return m_guidObj;
}
void UILinkerByGUID::ChangeLinkedObjGUID(std::string) {
  Unwritten();
}
void UILinkerByGUID::DoLinkWithArgs(const OpenArgs&) {
  Unwritten();
}
void UILinkerByGUID::OnToggleNotify(bool) {
  Unwritten();
}
// The page linker and the window linker each define convGuidToPath and doLink for themselves, so a
// change to one doesn't reach the other.
std::string UILinkerPage::convGuidToPath(const std::string&) {
  return Unwritten();
}
void UILinkerPage::doLink(const std::string&, const OpenArgs&) {
  Unwritten();
}
void UILinkerWindow::CloseLinkedWindow() {
  Unwritten();
}
void UILinkerWindow::SetTopWindow(bool) {
  Unwritten();
}
std::shared_ptr<AsyncOperation> UILinkerWindow::Preload(bool) {
  return Unwritten();
}
bool UILinkerWindow::ReserveDoLink(bool, const ClassInfo*, WinOpenArgs) {
  return Unwritten();
}
std::string UILinkerWindow::convGuidToPath(const std::string&) {
  return Unwritten();
}
void UILinkerWindow::doLink(const std::string&, const OpenArgs&) {
  Unwritten();
}
// The one body here that does its work without Unwritten(), so it has to be carried over when the
// rest is replaced. The window is stored unchecked, and null is accepted.
void UILinkerLobbyTopBase::SetOwnerWindow(WinBase* winOwner) {
  m_winOwner = winOwner;
}
void UILinkerLobbyTopBase::DoLink() {
  Unwritten();
}

void PageBase::OnLoadingDone() {
  Unwritten();
}
void PageBase::OnBackKey() {
  Unwritten();
}
bool PageBase::IsShowPageVIsibleObjects() {
  return Unwritten();
}
void PageBase::ShowPageVisibleObjects(bool) {
  Unwritten();
}
void PageBase::PlayCurrentPageBGM() {
  Unwritten();
}
void PageBase::OnClickHomeButton() {
  Unwritten();
}
void PageBase::MoveContent(const ClassInfo*, const std::string&, const WinOpenArgs&) {
  Unwritten();
}
void PageBase::OnClickContentsButton(const ClassInfo*, const std::string&, const WinOpenArgs&) {
  Unwritten();
}
void PageBase::ChangeBgmSoundID(const std::string&) {
  Unwritten();
}
void PageBase::OnCreated(const std::string&, PageBase*) {
  Unwritten();
}
void PageBase::OnPageChange(PageBase*) {
  Unwritten();
}
void PageBase::Awake() {
  Unwritten();
}
void PageBase::OnEnable() {
  Unwritten();
}
void PageBase::OnDestroy() {
  Unwritten();
}
void PageBase::PlayBGM() {
  Unwritten();
}
void PageBase::onMoveContents(const ClassInfo*, const std::string&, const WinOpenArgs&) {
  Unwritten();
}

void EventSystemEx::CreateEventSystem(SceneObject&) {
  Unwritten();
}
void EventSystemEx::ReleaseIfSelected(SceneObject*) {
  Unwritten();
}
PointerEventData* EventSystemEx::GetLastPointerEventData(int) {
  return Unwritten();
}
bool EventSystemEx::IsFingerOverUI(int, const Camera&) {
  return Unwritten();
}
void EventSystemEx::ForceCanceDragEvent(SceneObject*) {
  Unwritten();
}

// Here the page is named by two strings, in the overload below by its ClassInfo. The flag and the
// PageOpenArgs are the same in both.
void AppMain::ChangePage(const std::string&, const std::string&, bool, PageOpenArgs) {
  Unwritten();
}
void AppMain::ChangePage(const ClassInfo*, bool, PageOpenArgs) {
  Unwritten();
}
void AppMain::ReloadAppDataAndLoadMasterTableAll() {
  Unwritten();
}
void AppMain::LoadSomeMasterTables(const MasterTableManager::ClassList&) {
  Unwritten();
}
// Differs from doLogOut further down only in the case of its first letter, and C++ takes them for
// two functions. The same goes for PlayValidBGM and playValidBGM, so mind the case when calling or
// moving them.
void AppMain::DoLogOut(bool) {
  Unwritten();
}
void AppMain::PlayValidBGM() {
  Unwritten();
}
void AppMain::OpenToastMsg(const std::string&) {
  Unwritten();
}
void AppMain::OpenRollingMsg(const std::string&) {
  Unwritten();
}
void AppMain::OpenNetDisconnectedMsgBox(const std::string&, Action) {
  Unwritten();
}
// PageStart::doBackKey calls this and does nothing else, so what the back key does on that page
// depends on this body alone.
void AppMain::QuitAppMsgBox() {
  Unwritten();
}
void AppMain::OpenAppUpdateMsgBox() {
  Unwritten();
}
NaviObject* AppMain::InitScenarioPlayer(const ClassInfo*) {
  return Unwritten();
}
void AppMain::InitNaviFingerEfx() {
  Unwritten();
}
void AppMain::InitNaviArrowEfx() {
  Unwritten();
}
std::string AppMain::GetAppQuitMessageText() const {
  return Unwritten();
}
std::string AppMain::GetUpdateMessageText() const {
  return Unwritten();
}
void AppMain::OpenMarket() const {
  Unwritten();
}
void AppMain::Awake() {
  Unwritten();
}
void AppMain::OnDestroy() {
  Unwritten();
}
void AppMain::OnQuit() {
  Unwritten();
}
void AppMain::Init() {
  Unwritten();
}
void AppMain::doLogOut(bool) {
  Unwritten();
}
void AppMain::QuitApp() {
  Unwritten();
}
void AppMain::playValidBGM() {
  Unwritten();
}
void AppMain::OnPageLoadingDone() {
  Unwritten();
}
bool AppMain::LoadAppData() {
  return Unwritten();
}
