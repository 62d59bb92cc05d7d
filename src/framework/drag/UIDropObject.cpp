#include "framework/drag/UIDropObject.h"

#include <utility>

#include "framework/base/ExtensionRectTransform.h"
#include "framework/drag/DragLayer.h"
#include "platform/draw/Graphic.h"

REGISTER_SCENE_CLASS(UIDropObject)

void UIDropObject::CreateDropObject(const SceneObject& srcObj, const SceneObject* srcObjScaleRoot, float scale,
                                    PointerEventData& event, UIDragObjectBase& source, const DragData& data) {
  SceneObject& clone = srcObj.Clone();
  Transform& place = clone.GetTransform();
  // It may have filled a parent that isn't there any more.
  ExtensionRectTransform::SetAnchorMiddleCenter(place, srcObj.GetTransform().Size());
  place.SetPivot({0.5f, 0.5f});
  place.SetLocalScale((srcObjScaleRoot ? srcObjScaleRoot->GetTransform() : place).LocalScale() * scale);

  if (auto* part = clone.Get<IDragObjectClone>()) part->OnEventCreateAsDragClone();
  source.onCreateDragDropObject(clone);
  // The finger must see what lies below.
  for (Graphic* graphic : clone.FindAllInChildren<Graphic>(eInactive::Include)) graphic->SetRaycastTarget(false);

  UIDropObject& drop = clone.Add<UIDropObject>();
  drop.m_source = source;
  drop.m_data = data;
  drop.m_finger = event;
  event.dragged = clone;
  event.isEligibleForClick = false;
  event.usesDragThreshold = false;
  DragLayer::Take(event, clone);
}

void UIDropObject::OnBeginDrag(PointerEventData& event) {
  DragLayer::MoveUnder(event, Owner());
}

void UIDropObject::OnPointerUp(PointerEventData& event) {
  if (!event.isDragging) doDropEvent(event);
}

void UIDropObject::doDropEvent(PointerEventData& event) {
  const Ref<UIDragObjectBase> source = std::exchange(m_source, nullptr);
  if (source) source->OnDropEvent(event, m_data);
  Owner().Destroy();
}

void UIDropObject::onDropCanceled() {
  Owner().Destroy();
}

// The finger can be taken off it at any time.
void UIDropObject::Update() {
  if (!m_finger || m_finger->dragged != &Owner()) onDropCanceled();
}

void UIDropObject::OnDestroy() {
  if (m_source) m_source->OnDropCanceled(m_data);
}
