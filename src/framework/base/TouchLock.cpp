#include "framework/base/TouchLock.h"

#include "platform/ui/Raycaster.h"

REGISTER_SCENE_CLASS(TouchLock)

void TouchLock::Add(Raycaster* raycaster) {
  if (!instance() || !raycaster) return;
  instance()->m_raycasters.emplace_back(raycaster);
  raycaster->SetEnabled(IsEnabled());
}

void TouchLock::Remove(Raycaster* raycaster) {
  if (instance()) std::erase(instance()->m_raycasters, raycaster);
}

void TouchLock::SetEnable(Component& reqComp, bool bEnable) {
  if (!instance()) return;
  std::erase(instance()->m_holders, &reqComp);
  if (!bEnable) instance()->m_holders.emplace_back(reqComp);
  instance()->Switch(!instance()->IsHeld());
}

bool TouchLock::IsHeld() {
  std::erase(m_holders, nullptr);
  return !m_holders.empty();
}

void TouchLock::Switch(bool bEnable) {
  if (bEnable == m_isEnabled) return;
  m_isEnabled = bEnable;
  std::erase(m_raycasters, nullptr);
  for (const Ref<Raycaster>& raycaster : m_raycasters) raycaster->SetEnabled(bEnable);
}

void TouchLock::ForceEnable(bool bRestoreReqCompList) {
  if (!instance() || !instance()->IsHeld()) return;
  if (!bRestoreReqCompList) instance()->m_holders.clear();
  instance()->Switch(true);
}

void TouchLock::ForceDisable() {
  if (instance() && instance()->IsHeld()) instance()->Switch(false);
}

void TouchLock::Update() {
  if (!m_isEnabled && !IsHeld()) Switch(true);  // the last holder was destroyed
}
