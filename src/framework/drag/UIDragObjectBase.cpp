#include "framework/drag/UIDragObjectBase.h"

#include "framework/drag/UIDropObject.h"
#include "platform/ui/Dispatch.h"
#include "platform/ui/ScrollView.h"

REGISTER_SCENE_CLASS(UIDragObjectBase)

void UIDragObjectBase::SetDragCloneTarget(SceneObject* target, SceneObject* targetScaleRoot) {
  m_dragCloneTarget = target;
  m_dragCloneTargetScaleRoot = targetScaleRoot;
}

void UIDragObjectBase::SetData(DragData data) {
  m_data = std::move(data);
  SetEnabled(m_data.has_value());
}

void UIDragObjectBase::SetDragEventTossHandler(ScrollView* scrollRect) {
  m_scrollRect = scrollRect;
}
ScrollView* UIDragObjectBase::scrollRect() const {
  return m_scrollRect.Get();
}

// From here on the event system itself sends the rest of the gesture to the list.
template <class H>
void UIDragObjectBase::Toss(void (H::*method)(PointerEventData&), PointerEventData& event) {
  if (!m_scrollRect) return;
  event.dragged = m_scrollRect->Owner();
  dispatch::Tell(&m_scrollRect->Owner(), method, event);
}

void UIDragObjectBase::OnPointerDown(PointerEventData& event) {
  m_onPointerDownEvent.Raise();
  if (m_enableDrag) OnPointerDownEvent(event);
}

void UIDragObjectBase::OnInitializePotentialDrag(PointerEventData& event) {
  if (m_enableDrag) OnInitializePotentialDragEvent(event);
}

void UIDragObjectBase::OnBeginDrag(PointerEventData& event) {
  if (!m_enableDrag || !OnBeginDragEvent(event)) TossBeginDragEvent(event);
}

void UIDragObjectBase::OnDrag(PointerEventData& event) {
  if (!OnDragEvent(event)) Toss(&IDragHandler::OnDrag, event);
}

void UIDragObjectBase::OnEndDrag(PointerEventData& event) {
  Toss(&IEndDragHandler::OnEndDrag, event);
}

void UIDragObjectBase::CreateDragDropObject(PointerEventData& event) {
  if (!m_dragCloneTarget) return;
  UIDropObject::CreateDropObject(*m_dragCloneTarget, m_dragCloneTargetScaleRoot.Get(), m_dragCloneScale, event, *this,
                                 m_data);
  if (m_dragObjectCell) m_dragObjectCell->OnDragDropBegin();
}

// Destroying comes later in the frame.
void UIDragObjectBase::SwitchOff(Component* component) {
  if (!component) return;
  component->SetEnabled(false);
  component->Destroy();
}

void UIDragObjectBase::onCreateDragDropObject(SceneObject& clone) {
  SwitchOff(clone.Get<UIDragObjectBase>());
}

void UIDragObjectBase::OnDropEvent(PointerEventData&, const DragData& data) {
  OnDropCanceled(data);
}

void UIDragObjectBase::OnDropCanceled(const DragData& data) const {
  if (m_dragObjectCell) m_dragObjectCell->OnDragDropEnd(data);
}
