/*
 * Creates, moves and dissolves smoke objects, keeping one for each id the story uses. SetEffect in
 * the manager finds or makes the object and gives it a position; the object then plays SmokeIn,
 * glides or plays SmokeOut, and Finish reports through the callback given in Init. Smoke that has
 * gone out is only switched off, and the same object is used again when its id returns.
 */
#include "app/story/UIScenarioEffectManager.h"

#include "framework/assets/ResourceLoader.h"
#include "framework/base/ExtensionSceneObject.h"
#include "framework/settings/AppData.h"
#include "platform/core/Time.h"

REGISTER_SCENE_CLASS(UIScenarioEffectObject)
REGISTER_SCENE_CLASS(UIScenarioEffectManager)

void UIScenarioEffectObject::SetEffect(EFFECT effect, Vec2 position) {
  // Ends an earlier glide or wait, which would otherwise finish later and report in place of this
  // effect.
  StopAllRoutines();
  m_isWaiting = true;
  if (effect == EFFECT::EFO) return PlayAnimation("SmokeOut", false);
  if (!activeSelf()) {
    GetTransform().SetAnchoredPosition(position);
    SetActive(true);
    return PlayAnimation("SmokeIn", true);
  }
  StartRoutine(Co_Glide(position));
}

void UIScenarioEffectObject::PlayAnimation(std::string_view trigger, bool isStaying) {
  if (!activeInHierarchy()) return Finish(isStaying);
  m_animator->SetTrigger(trigger);
  m_animator->UpdateNow();
  StartRoutine(Co_WaitForAnimation(isStaying));
}

// An animation that forgets to say that it is over keeps nobody waiting.
Routine UIScenarioEffectObject::Co_WaitForAnimation(bool isStaying) {
  do {
    co_await NextFrame();
  } while (!ExtensionAnimator::IsPlayDone(*m_animator, eLoops::EndAfterARound));
  Finish(isStaying);
}

Routine UIScenarioEffectObject::Co_Glide(Vec2 to) {
  const Vec2 from = GetTransform().AnchoredPosition();
  const float way = (to - from).Length();
  // Moves at a steady speed in real time: at 0.1 units a second, a way of 0.5 takes five seconds.
  // With no way to go the loop is skipped, so nothing is divided by zero.
  for (float gone = 0; gone < way; gone += m_moveSpeed * Time::UnscaledDelta()) {
    GetTransform().SetAnchoredPosition(from + (to - from) * (gone / way));
    co_await NextFrame();
  }
  GetTransform().SetAnchoredPosition(to);
  Finish(true);
}

void UIScenarioEffectObject::Finish(bool isStaying) {
  // The end can come from both the animation's handler and the waiting routine; taking the mark
  // lets only the first report. It is read before SetActive(false), because OnDisable clears it.
  const bool wasWaiting = std::exchange(m_isWaiting, false);
  if (!isStaying) SetActive(false);
  if (wasWaiting) m_onFinishAnimation();
}

void UIScenarioEffectManager::SetEffect(EFFECT effect, const std::string& id) {
  Ref<UIScenarioEffectObject>& object = m_dicEfxObject[id];
  if (!object && effect != EFFECT::EFO) object = InstantiateEffectObject();
  // Letting go of smoke that isn't there, or is already switched off, counts as done.
  if (!object || (effect == EFFECT::EFO && !object->activeSelf())) return Report();
  const size_t place = static_cast<size_t>(effect) - static_cast<size_t>(EFFECT::EFS);
  object->SetEffect(effect, PositionAt(place).anchoredPos);
}

UIScenarioEffectObject* UIScenarioEffectManager::InstantiateEffectObject() {
  const std::string path = AppData::instance() ? AppData::instance()->GetSmokeScenarioEffectPath() : "";
  const auto loaded = path.empty() ? nullptr : ResourceLoader::Load<Template>(path);
  if (!loaded || !loaded->Root().Get<UIScenarioEffectObject>()) return nullptr;
  SceneObject& object = loaded->Create(&Owner());
  // Starts switched off, which is how SetEffect knows to place it and play SmokeIn rather than
  // glide.
  object.SetActive(false);
  auto* made = object.Get<UIScenarioEffectObject>();
  made->Init({this, [this] { Report(); }});
  return made;
}

void UIScenarioEffectManager::OnDisable() {
  for (const auto& [id, object] : m_dicEfxObject) BehaviourEx::SetActive(object, false);
}
