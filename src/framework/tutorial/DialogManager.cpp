#include "framework/tutorial/DialogManager.h"

#include "framework/pages/AppMain.h"
#include "framework/windows/UIManager.h"

REGISTER_SCENE_CLASS(NaviObject)
REGISTER_SCENE_CLASS(DialogManager)

namespace {
// The part of a new dialog object that is asked for. An object without it would stay on the screen for good.
NaviObject* Load(const std::string& path, const ClassInfo& type) {
  SceneObject* object = UIManager::LoadDialog(path);
  if (!object) return nullptr;
  for (const auto& component : object->Components())
    if (component->Class().DerivesFrom(type))
      if (auto* found = dynamic_cast<NaviObject*>(component.get())) return found;
  object->DestroyNow();
  return nullptr;
}
}  // namespace

NaviObject* DialogManager::ValidateScenario(AppData* appData, const ClassInfo* type) {
  if (!appData || !type || !instance()) return nullptr;
  instance()->m_ScenarioPlayer = Load(appData->GetScenarioManagerPath(), *type);
  return instance()->m_ScenarioPlayer.Get();
}

void DialogManager::ValidateFingerEfx(AppData* appData) {
  if (appData && instance()) instance()->m_efxFinger = LoadPointer(appData->GetFingerEffectPath());
}
void DialogManager::ValidateArrowEfx(AppData* appData) {
  if (appData && instance()) instance()->m_efxArrow = LoadPointer(appData->GetArrowEffectPath());
}

NaviObject* DialogManager::LoadPointer(const std::string& path) {
  NaviObject* pointer = Load(path, NaviObject::StaticClass());
  if (!pointer) return nullptr;
  pointer->Owner().SetLayerOfAll(UIManager::GetLayerUI());
  pointer->SetActive(false);
  return pointer;
}

void DialogManager::SetFingerEfx(SceneObject* target) {
  if (!instance()) return;
  const Ref<NaviObject>& finger = instance()->m_efxFinger;
  if (!finger) AppMain::InitNaviFingerEfx();
  if (!finger) return;
  Transform& place = finger->GetTransform();
  const Vec2 middle{0.5f, 0.5f};
  if (target) {
    const Transform& there = target->GetTransform();
    place.SetAnchors(there.AnchorMin(), there.AnchorMax());
    place.SetPivot(there.Pivot());
  } else {
    place.SetAnchors(middle, middle);
    place.SetPivot(middle);
  }
  finger->SetTarget(target);
}

void DialogManager::DragFingerTo(SceneObject* goal) {
  if (instance() && instance()->m_efxFinger) instance()->m_efxFinger->DragTo(goal);
}

void DialogManager::DisableFingerEfx(SceneObject* target) {
  if (!instance() || !instance()->m_efxFinger) return;
  NaviObject& finger = *instance()->m_efxFinger;
  instance()->TakeBack(finger);
  if (target)
    finger.SetInactive(target);
  else
    finger.SetActive(false);
}

void DialogManager::SetArrowEfx(SceneObject* target) {
  if (!instance()) return;
  const Ref<NaviObject>& arrow = instance()->m_efxArrow;
  if (!arrow) AppMain::InitNaviArrowEfx();
  if (arrow) arrow->SetTarget(target);
}

void DialogManager::DisableArrowEfx() {
  if (!instance() || !instance()->m_efxArrow) return;
  instance()->TakeBack(*instance()->m_efxArrow);
  BehaviourEx::SetActive(instance()->m_efxArrow.Get(), false);
}

void DialogManager::TakeBack(NaviObject& pointer) {
  pointer.Owner().SetParent(&Owner(), ePlace::KeepWorld);
}

void DialogManager::CloseAllDialogObjects() {
  if (!instance()) return;
  for (const auto one : {&DialogManager::m_ScenarioPlayer, &DialogManager::m_efxFinger, &DialogManager::m_efxArrow})
    BehaviourEx::SetActive((instance()->*one).Get(), false);
}

void DialogManager::DestroyAllData() {
  if (!instance()) return;
  for (const auto one : {&DialogManager::m_ScenarioPlayer, &DialogManager::m_efxFinger, &DialogManager::m_efxArrow})
    if (const Ref<NaviObject> object = std::exchange(instance()->*one, nullptr)) object->Destroy();
}

bool DialogManager::IsTelling() {
  return instance() && instance()->m_ScenarioPlayer && instance()->m_ScenarioPlayer->activeSelf();
}

void DialogManager::SetEnableTouchUI(bool enable) {
  if (instance()) UIManager::SetEnableTouchUI(*instance(), enable);
}

bool DialogManager::OnBackKey() {
  return !instance() || !instance()->m_ScenarioPlayer || instance()->m_ScenarioPlayer->OnBackKey();
}
