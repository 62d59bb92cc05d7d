#include "framework/windows/UIManager.h"

#include "framework/assets/ResourceLoader.h"
#include "framework/base/CameraUtil.h"
#include "framework/controls/UIMainButton.h"
#include "framework/messages/NetIndicatorScreen.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pages/LoadingScreen.h"
#include "framework/pages/PageBase.h"
#include "framework/pictures/ObjectCollectionManager.h"
#include "framework/settings/AppData.h"
#include "framework/tutorial/DialogManager.h"
#include "framework/tutorial/EventCheckSystem.h"
#include "framework/windows/CanvasScalerEx.h"
#include "framework/windows/EventSystemEx.h"
#include "framework/windows/WindowManager.h"
#include "platform/core/Input.h"
#include "platform/draw/Camera.h"
#include "platform/draw/Image.h"
#include "platform/ui/Raycaster.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(UIManager)

namespace {
constexpr float c_cameraReach = 1000;

// At once: the next step of loading may come within the same frame.
void DestroyChildren(SceneObject* parent, const SceneObject* except = nullptr) {
  for (size_t i = parent ? parent->ChildCount() : 0; i-- > 0;)
    if (&parent->Child(i) != except) parent->Child(i).DestroyNow();
}
}  // namespace

UIManager& UIManager::Create(SceneObject* parent, const Settings& settings) {
  if (UIManager* there = instance()) {
    DestroyChildren(&there->Owner());
    if (parent) there->Owner().SetParent(parent);
    there->Init(settings);
    return *there;
  }
  const Vec2 design = AppData::RESOLUTION();
  UIManager& made = SceneObject::Create(Format("UIRoot({0}x{1})", design.x, design.y), parent).Add<UIManager>();
  made.Init(settings);
  return made;
}

SceneObject& UIManager::CreateRootObject(SceneObject& parent, std::string rootName, int order, eTouch touch) {
  SceneObject& root = SceneObject::Create(std::move(rootName), &parent);
  root.GetTransform().SetAnchors({0, 0}, {1, 1});
  if (order > 0) {
    Canvas& canvas = root.Add<Canvas>();
    canvas.SetOverrideSorting(true);
    canvas.SetSortOrder(order);
    if (touch != eTouch::None) root.Add<Raycaster>();
    if (touch == eTouch::Main) AddToMainRayCasterList(root.Get<Raycaster>());
  }
  return root;
}

void UIManager::Init(const Settings& settings) {
  Owner().GetOrAdd<TouchLock>();
  Owner().GetOrAdd<ObjectCollectionManager>();

  m_uiCamera = CameraUtil::Create2DCamera(Owner(), "UICamera", 10, -c_cameraReach, c_cameraReach);
  m_uiCamera->SetClear(eCameraClear::DepthOnly);
  m_uiCamera->SetSeenLayers({1u << GetLayerUI() | 1u << GetLayerUINavi()});

  SceneObject& main = SceneObject::Create("MainCanvas", &Owner());
  main.SetLayer(GetLayerUI());
  m_mainCanvas = main.Add<Canvas>();
  m_mainCanvas->SetCamera(m_uiCamera.Get(), c_cameraReach);
  m_mainCanvasScaler = CanvasScalerEx::Create(*m_mainCanvas, settings.checkDeviceRotation);
  AddToMainRayCasterList(&main.Add<Raycaster>());

  m_safeAreaForNotch = CreateRootObject(main, "SafeAreaForNotch");
  SceneObject& fading = CreateRootObject(*m_safeAreaForNotch, "FadeCanvas");
  m_pageRoot = CreateRootObject(fading, "Page");
  m_winRoot = CreateRootObject(fading, "Window", SORT_ORDER_WIN_BASE, eTouch::None);
  m_dialogRoot = CreateRootObject(fading, "Dialog", SORT_ORDER_DIALOG, eTouch::Main);
  m_dragRoot = CreateRootObject(fading, "Drag", SORT_ORDER_DRAG, eTouch::Own);
  m_dragRoot->Add<DragLayer>();
  m_toastMsgRoot = CreateRootObject(fading, "ToastMsg", SORT_ORDER_TOAST_MSG, eTouch::None);
  m_overlayRoot = CreateRootObject(*m_safeAreaForNotch, "Overlay", SORT_ORDER_OVERLAY, eTouch::Own);
  m_mainCanvasScaler->InitForNotch(*m_safeAreaForNotch, SORT_ORDER_ADJ_NOTCH);

  m_fadeScreen = CreateRootObject(main, "FadeScreen", SORT_ORDER_OVERLAY - 1, eTouch::None).Add<Image>();
  ShowFade(m_black);

  m_winRoot->Add<WindowManager>();
  m_dialogRoot->Add<DialogManager>();
}

void UIManager::Update() {
  const bool isCovered = NetIndicatorScreen::IsVisible() || LoadingScreenMgr::IsVisible();
  if (Input::WasKey(eKey::Back) && IsEnableTouch() && !isCovered) HandleBackKey();
  if (Input::WasKey(eKey::Submit)) UIMainButton::PressByKey();
}

// The first to use the key ends the row. A message lies above stories, too.
void UIManager::HandleBackKey() {
  EventSystem::Select(nullptr);
  const bool isMessage = dynamic_cast<WinMsgBox*>(WindowManager::GetTopWindow());
  if ((isMessage || (DialogManager::OnBackKey() && EventCheckSystem::OnBackkey())) && !WindowManager::OnBackKey())
    PageBase::OnBackKey();
}

Camera* UIManager::GetCamera() {
  return instance() ? instance()->m_uiCamera.Get() : nullptr;
}
Canvas* UIManager::GetMainCanvas() {
  return instance() ? instance()->m_mainCanvas.Get() : nullptr;
}
SceneObject* UIManager::GetSafeAreaRectTransform() {
  return instance() ? instance()->m_safeAreaForNotch.Get() : nullptr;
}
int UIManager::GetLayerUI() {
  return Layers::Number("UI");
}
int UIManager::GetLayerUINavi() {
  return Layers::Number("UI_Navi");
}

float UIManager::GetMainCanvasWorldScale() {
  return GetCamera() ? GetMainCanvasWorldScale(GetCamera()->OrthographicSize()) : 1;
}
float UIManager::GetMainCanvasWorldScale(float cameraSize) {
  return GetMainCanvas() ? 2 / GetMainCanvas()->GetTransform().Size().y * cameraSize : 1;
}

void UIManager::Adjust3DCameraFOV(Camera& camera) {
  if (instance())
    instance()->m_mainCanvasScaler->Adjust3DCameraFOV(camera);
  else
    CameraUtil::Adjust3DCameraFOV(camera, AppData::AspectRatio());
}

bool UIManager::SetDeviceOrientationHorizontal(bool bHor) {
  return instance() && instance()->m_mainCanvasScaler->SetDeviceOrientationHorizontal(bHor);
}
void UIManager::RestoreDeviceOrientation() {
  if (instance()) instance()->m_mainCanvasScaler->RestoreDeviceOrientation();
}
bool UIManager::IsDeviceOrientationHorizontal() {
  return !instance() || instance()->m_mainCanvasScaler->IsDeviceOrientationHorizontal();
}
bool UIManager::AddDeviceOrientationListener(Delegate<void(bool)> fnOnRotate) {
  return !instance() || instance()->m_mainCanvasScaler->AddDeviceOrientationListener(std::move(fnOnRotate));
}
void UIManager::RemoveDeviceOrientationListener(const Delegate<void(bool)>& fnOnRotate) {
  if (instance()) instance()->m_mainCanvasScaler->RemoveDeviceOrientationListener(fnOnRotate);
}

SceneObject* UIManager::Load(SceneObject* layer, const std::string& path) {
  const auto loaded = layer ? ResourceLoader::Load<Template>(path) : nullptr;
  return loaded ? &loaded->Create(layer) : nullptr;
}
SceneObject* UIManager::LoadDialog(const std::string& path) {
  return instance() ? Load(instance()->m_dialogRoot.Get(), path) : nullptr;
}
SceneObject* UIManager::LoadOverlay(const std::string& path) {
  return instance() ? Load(instance()->m_overlayRoot.Get(), path) : nullptr;
}
SceneObject* UIManager::LoadFlashObject(const std::string& path) {
  return instance() ? Load(instance()->m_toastMsgRoot.Get(), path) : nullptr;
}

PageBase* UIManager::LoadPage(const std::string& guid, const std::string& path, bool bMoveToNextPage,
                              PageOpenArgs args) {
  const Ref<PageBase> prevPage = PageBase::Current();
  SceneObject* object = instance() ? Load(instance()->m_pageRoot.Get(), path) : nullptr;
  if (!object) return nullptr;
  PageBase* page = object->Get<PageBase>();
  if (!page) {
    object->DestroyNow();
    return nullptr;
  }
  page->OnCreated(guid, prevPage.Get());
  if (bMoveToNextPage) page->OnPageChange(prevPage.Get());
  page->SetArgs(args);
  if (bMoveToNextPage) WindowManager::OnPageChange(prevPage.Get(), page);
  return page;
}

// The windows went when the new page came. Those that are there now belong to it, or are questions to the player.
void UIManager::RemovePrevPageUIs() {
  if (!instance()) return;
  const PageBase* page = PageBase::Current();
  DestroyChildren(instance()->m_pageRoot.Get(), page ? &page->Owner() : nullptr);
  DestroyChildren(instance()->m_dragRoot.Get());
  DestroyChildren(instance()->m_toastMsgRoot.Get());
}
