#pragma once

#include <span>

#include "platform/core/Component.h"
#include "platform/core/SceneObject.h"

// Base of everything that the game puts onto scene objects.
class BehaviourEx : public Component {
 public:
  bool activeSelf() const { return Owner().IsActiveSelf(); }
  bool activeInHierarchy() const { return Owner().IsActive(); }
  // Shows or hides the object. Windows and tweens do more than that, so whoever holds a component asks the component.
  virtual void SetActive(bool bActive) { Owner().SetActive(bActive); }

  // Whoever is missing is skipped.
  static void SetActive(SceneObject* obj, bool bActive);
  static void SetActive(BehaviourEx* comp, bool bActive);
  static void SetActive(std::span<const Ref<SceneObject>> objs, bool bActive);
  template <class T>
  static void SetActive(const Ref<T>& part, bool bActive) {
    T* found = part.Get();
    if (!found) return;
    if constexpr (requires { found->SetActive(bActive); })
      found->SetActive(bActive);
    else
      found->Owner().SetActive(bActive);
  }

  void ResetLocalTransform();
  void SetScale(float scale) { GetTransform().SetLocalScale({scale, scale, scale}); }
  void ResetScale() { SetScale(1); }

  // A routine that isn't running is not stopped, and nobody is told.
  void ForceStopRoutine(RoutineHandle& routine, const Action& fnOnStop = {});

  void OnQuit() override { StopAllRoutines(); }

 private:
  SCENE_FIELDS(Component)
};
