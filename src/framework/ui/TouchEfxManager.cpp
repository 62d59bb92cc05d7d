/*
 * Makes its effect objects once, in Awake, and uses them again and again: each press takes one
 * from FreeOne, puts it under the pointer and switches it on. The camera is also fetched just
 * once, and without it presses are ignored.
 */
#include "framework/ui/TouchEfxManager.h"

#include <algorithm>

#include "framework/core/AppData.h"
#include "framework/ui/UIManager.h"
#include "platform/core/Input.h"
#include "platform/draw/Camera.h"

REGISTER_SCENE_CLASS(TouchEfxManager)

void TouchEfxManager::Create(SceneObject& parent) {
  if (instance()) return;
  SceneObject& object = SceneObject::Create("TouchEfxManager", &parent);
  object.SetLayer(UIManager::GetLayerUI());
  object.Add<TouchEfxManager>();
}

void TouchEfxManager::Awake() {
  const auto efx = AppData::TouchEfx();
  // Disabled, it gets no Update, so FreeOne never meets the unfilled entries of m_efxArray.
  if (!efx) return SetEnabled(false);
  m_uiCamera = UIManager::GetCamera();
  for (Ref<SceneObject>& one : m_efxArray) {
    one = efx->Create(&Owner());
    one->GetTransform().SetLocalPosition({});
    one->GetTransform().SetLocalRotation({});
    one->SetLayerOfAll(UIManager::GetLayerUI());
    one->SetActive(false);
  }
  BehaviourExSingleton::Awake();
}

void TouchEfxManager::Update() {
  if (!Input::WasPressed() || !m_uiCamera) return;
  SceneObject& efx = FreeOne();
  // Switched off first, so that a busy one is switched on anew and not merely moved.
  efx.SetActive(false);
  efx.GetTransform().SetPosition(m_uiCamera->ScreenToWorld(Input::PointerPosition()).XY());
  efx.SetActive(true);
}

// The first one again when all are busy.
SceneObject& TouchEfxManager::FreeOne() const {
  // Free means switched off. Nothing in this class does that after a show, so an effect stays busy
  // until it is switched off elsewhere.
  const auto found = std::ranges::find_if(m_efxArray, [](const auto& one) { return !one->IsActiveSelf(); });
  return found == m_efxArray.end() ? *m_efxArray.front() : **found;
}
