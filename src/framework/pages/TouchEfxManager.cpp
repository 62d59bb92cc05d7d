#include "framework/pages/TouchEfxManager.h"

#include <algorithm>

#include "framework/settings/AppData.h"
#include "framework/windows/UIManager.h"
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
  if (!efx) return SetEnabled(false);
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
  const Camera* camera = Input::WasPressed() ? UIManager::GetCamera() : nullptr;
  if (!camera) return;
  SceneObject& efx = FreeOne();
  efx.SetActive(false);
  // As large as on the canvas, whatever the screen's shape.
  const float scale = UIManager::GetMainCanvasWorldScale();
  efx.GetTransform().SetLocalScale({scale, scale, scale});
  efx.GetTransform().SetPosition(camera->ScreenToWorld(Input::PointerPosition()).XY());
  efx.SetActive(true);
}

// The first one again when all are busy.
SceneObject& TouchEfxManager::FreeOne() const {
  const auto found = std::ranges::find_if(m_efxArray, [](const auto& one) { return !one->IsActiveSelf(); });
  return found == m_efxArray.end() ? *m_efxArray.front() : **found;
}
