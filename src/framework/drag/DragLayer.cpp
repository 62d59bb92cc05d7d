#include "framework/drag/DragLayer.h"

#include "platform/draw/Camera.h"
#include "platform/ui/PointerEventData.h"

REGISTER_SCENE_CLASS(DragLayer)

void DragLayer::Clear(const SceneObject* except) {
  for (size_t i = Owner().ChildCount(); i-- > 0;)
    if (&Owner().Child(i) != except) Owner().Child(i).DestroyNow();
}

void DragLayer::Take(const PointerEventData& eventData, SceneObject& object) {
  if (!instance()) return;
  instance()->Clear(&object);
  object.SetParent(&instance()->Owner());
  MoveUnder(eventData, object);
}

void DragLayer::MoveUnder(const PointerEventData& eventData, SceneObject& object) {
  const Camera* camera = eventData.pressCamera.Get();
  if (!instance() || !camera) return;
  if (const auto point = camera->ScreenToPlane(eventData.position, instance()->GetTransform()))
    object.GetTransform().SetPosition(*point);
}
