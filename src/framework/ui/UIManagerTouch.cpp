/*
 * Switches touch for all listed raycasters together. Components that want it off stand in a list
 * of locks, and SetLock turns touch on only when that list is empty. The two Force functions
 * switch touch while locks are held, and do nothing when there are none.
 */
#include <algorithm>

#include "framework/ui/UIManager.h"
#include "platform/ui/Raycaster.h"

void UIManager::AddToMainRayCasterList(Raycaster* raycaster) {
  if (!instance() || !raycaster) return;
  instance()->m_lstMainRaycaster.emplace_back(raycaster);
  // A newcomer must take on the present state here, because SwitchTouch returns early while the
  // state stays the same.
  raycaster->SetEnabled(IsEnableTouch());
}

void UIManager::RemoveFromMainRayCasterList(Raycaster* raycaster) {
  if (instance()) std::erase(instance()->m_lstMainRaycaster, raycaster);
}

bool UIManager::IsEnableTouch() {
  return instance() && instance()->m_isEnableTouch;
}

void UIManager::SetEnableTouchUI(Component& reqComp, bool bEnable) {
  if (instance()) instance()->SetLock(reqComp, bEnable);
}

void UIManager::SetLock(Component& reqComp, bool bEnable) {
  // Erased before it is added, so a component that locks twice stands in the list once and a
  // single release is enough.
  std::erase(m_lstCompReqDisableTouchUI, &reqComp);
  if (!bEnable) m_lstCompReqDisableTouchUI.emplace_back(reqComp);
  SwitchTouch(!IsLocked());
}

bool UIManager::IsLocked() {
  // Entries that have become null must not count, or touch would stay locked with nobody left to
  // release it.
  std::erase(m_lstCompReqDisableTouchUI, nullptr);
  return !m_lstCompReqDisableTouchUI.empty();
}

void UIManager::SwitchTouch(bool bEnable) {
  if (bEnable == m_isEnableTouch) return;
  m_isEnableTouch = bEnable;
  std::erase(m_lstMainRaycaster, nullptr);
  for (const Ref<Raycaster>& raycaster : m_lstMainRaycaster) raycaster->SetEnabled(bEnable);
}

void UIManager::ForceSetEnableTouchUI(bool bRestoreReqCompList) {
  if (!instance() || !instance()->IsLocked()) return;
  // With the list cleared, ForceSetDisableTouchUI finds no lock and leaves touch on; with the list
  // kept, it brings the old locks back into force.
  if (!bRestoreReqCompList) instance()->m_lstCompReqDisableTouchUI.clear();
  instance()->SwitchTouch(true);
}

void UIManager::ForceSetDisableTouchUI() {
  if (instance() && instance()->IsLocked()) instance()->SwitchTouch(false);
}

bool UIManager::IsForceEnableTouchUI() {
  return IsEnableTouch() && instance()->IsLocked();
}
