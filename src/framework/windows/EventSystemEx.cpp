/*
 * Adds to the platform's event system a way to create it in a scene and helpers that ask about or
 * cancel what the pointers are doing. The helpers work on the current event system and do nothing,
 * or answer null or false, when there is none.
 */
#include "framework/windows/EventSystemEx.h"

#include "platform/draw/Camera.h"
#include "platform/ui/InputModule.h"

REGISTER_SCENE_CLASS(EventSystemEx)

void EventSystemEx::CreateEventSystem(SceneObject& parent) {
  SceneObject& object = SceneObject::Create("EventSytem", &parent);
  object.Add<EventSystemEx>();
  object.SetAsFirstSibling();
}

void EventSystemEx::ReleaseIfSelected(SceneObject* go) {
  // Another object's selection is left alone.
  if (Current() && Current()->Selected() == go) Select(nullptr);
}

PointerEventData* EventSystemEx::GetLastPointerEventData(int fingerID) {
  // The module sits on the same object as the event system; without one there is no event to
  // return.
  const InputModule* module = Current() ? Current()->Get<InputModule>() : nullptr;
  return module ? module->LastEvent(fingerID) : nullptr;
}

bool EventSystemEx::IsFingerOverUI(int fingerID, const Camera& uiCamera) {
  const PointerEventData* event = GetLastPointerEventData(fingerID);
  // Cameras are compared by address, so a hit through another camera does not count.
  return event && event->hit.raycaster && event->hit.camera == &uiCamera;
}

void EventSystemEx::ForceCanceDragEvent(SceneObject* root) {
  PointerEventData* event = GetLastPointerEventData();
  // A null root cancels whatever is being dragged; otherwise the dragged object must lie inside
  // root.
  if (!event || !event->dragged || (root && !event->dragged->IsInside(*root))) return;
  // Only the pointers are cleared; no handler is called from here.
  event->dragged = event->entered = event->rawPressed = nullptr;
}
