#include "framework/pages/LoadingScreen.h"

#include "framework/pages/UILoadingSlider.h"
#include "framework/settings/AppData.h"
#include "framework/windows/UIManager.h"

REGISTER_SCENE_CLASS(LoadingScreenBase)
REGISTER_SCENE_CLASS(LoadingScreen)

namespace {
constexpr float c_fullSeconds = 0.1f;
}

void LoadingScreenBase::OnLoadingStart(const LoadingStartData& start) {
  ILoadingSlider* own = loadingSlider();
  ILoadingSlider* active = start.slider.Get();
  const bool isShown = start.needLoadingScreen && (!active || active == own);
  SetActive(isShown);
  if (isShown) {
    ApplyLoadingParam(start.bRefreshBgAndTip, start.args);
    if (!active) active = own;
  }
  if (!active) return;
  active->SetActive(true);
  active->SetLoadingValue(0, "");
}

ILoadingSlider* LoadingScreen::loadingSlider() {
  return m_loadingSlider.Get();
}

void LoadingScreen::OpenWithoutLoadingSlider() {
  SetActive(true);
  BehaviourEx::SetActive(m_loadingSlider, false);
}

void LoadingScreen::OnLoadingDone() {
  m_hiding.Stop();
  m_hiding = CallAfter(c_fullSeconds, {this, &LoadingScreen::ivk_SetDisactive});
}

// The next load may have begun while the last one's screen is still there.
void LoadingScreen::SetActive(bool bActive) {
  m_hiding.Stop();
  LoadingScreenBase::SetActive(bActive);
}

void LoadingScreen::ivk_SetDisactive() {
  if (m_loadingSlider) m_loadingSlider->SetEmpty();
  SetActive(false);
}

void LoadingScreenMgr::ValidateLoadingScreen() {
  if (s_loadingScreen || !AppData::instance()) return;
  SceneObject* made = UIManager::LoadOverlay(AppData::instance()->GetLoadingScreenPath());
  if (!made) return;
  made->SetActive(false);
  s_loadingScreen = made->Get<LoadingScreenBase>();
}

bool LoadingScreenMgr::IsVisible() {
  return s_loadingScreen && s_loadingScreen->activeSelf();
}
void LoadingScreenMgr::OpenWithoutLoadingSlider() {
  if (s_loadingScreen) s_loadingScreen->OpenWithoutLoadingSlider();
}
void LoadingScreenMgr::Close() {
  if (s_loadingScreen) s_loadingScreen->SetActive(false);
}
ILoadingSlider* LoadingScreenMgr::GetLoadingSlider() {
  return s_loadingScreen ? s_loadingScreen->loadingSlider() : nullptr;
}
void LoadingScreenMgr::OnLoadingStart(const LoadingStartData& start) {
  if (s_loadingScreen) s_loadingScreen->OnLoadingStart(start);
}
void LoadingScreenMgr::OnLoadingDone() {
  if (s_loadingScreen) s_loadingScreen->OnLoadingDone();
}
