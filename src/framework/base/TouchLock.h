#pragma once

#include <vector>

#include "framework/base/BehaviourExSingleton.h"
#include "platform/ui/Forward.h"

// Whether windows and dialogs hear of touches: only while no component holds a lock on them. A component holds one at
// most, and gives it back when it is destroyed.
class TouchLock : public BehaviourExSingleton<TouchLock> {
 public:
  static void SetEnable(Component& reqComp, bool bEnable);
  static bool IsHeldBy(const Component& holder);
  static bool IsEnabled() { return instance() && instance()->m_isEnabled; }
  // For messages that must be answered: touch is on whatever is held, until it is disabled again.
  static void ForceEnable(bool bRestoreReqCompList);
  static void ForceDisable();
  static bool IsForced() { return IsEnabled() && instance()->IsHeld(); }
  // A lock switches these.
  static void Add(Raycaster* raycaster);
  static void Remove(Raycaster* raycaster);

  void Update() override;

 private:
  bool IsHeld();
  void Switch(bool bEnable);

  std::vector<Ref<Raycaster>> m_raycasters;
  std::vector<Ref<Component>> m_holders;
  bool m_isEnabled = true;
  SCENE_FIELDS(BehaviourExSingleton<TouchLock>)
};
