#include "framework/base/TouchLock.h"

#include <algorithm>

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

// Who holds none gives none back.
void TouchLock::SetEnable(Component& reqComp, bool bEnable) {
  if (!instance() || bEnable != IsHeldBy(reqComp)) return;
  if (bEnable)
    std::erase(instance()->m_holders, &reqComp);
  else
    instance()->m_holders.emplace_back(reqComp);
  instance()->Switch(!instance()->IsHeld());
}

bool TouchLock::IsHeldBy(const Component& holder) {
  return instance() &&
         std::ranges::any_of(instance()->m_holders, [&](const Ref<Component>& one) { return one == &holder; });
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
