/*
 * Helpers for showing objects, resetting their transform and stopping routines, which accept
 * missing objects and idle routines.
 */
#include "framework/base/BehaviourEx.h"

REGISTER_SCENE_CLASS(BehaviourEx)

void BehaviourEx::SetActive(SceneObject* obj, bool bActive) {
  if (obj) obj->SetActive(bActive);
}

void BehaviourEx::SetActive(BehaviourEx* comp, bool bActive) {
  if (comp) comp->SetActive(bActive);
}

void BehaviourEx::SetActive(std::span<const Ref<SceneObject>> objs, bool bActive) {
  for (const Ref<SceneObject>& obj : objs) SetActive(obj, bActive);
}

void BehaviourEx::ResetLocalTransform() {
  Transform& transform = GetTransform();
  transform.SetLocalPosition({});
  transform.SetLocalRotation({});
  ResetScale();
}

void BehaviourEx::ForceStopRoutine(RoutineHandle& routine, const Action& fnOnStop) {
  if (!routine.IsRunning()) return;
  routine.Stop();
  // The handle is emptied before the call, so that fnOnStop can put a new routine into it without
  // losing it.
  routine = {};
  fnOnStop();
}
