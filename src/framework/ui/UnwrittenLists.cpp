// Everything here is still to be built; whoever does so deletes it.
#include "framework/core/Unwritten.h"
#include "framework/ui/UIDragObjectBase.h"
#include "framework/ui/UIScrollCell.h"
#include "framework/ui/UIScrollContentBase.h"
#include "platform/draw/Graphic.h"
#include "platform/ui/ScrollView.h"

// The three classes whose methods stand below are each registered once, at namespace scope.
REGISTER_SCENE_CLASS(UIDragObjectBase)
REGISTER_SCENE_CLASS(UIScrollCell)
REGISTER_SCENE_CLASS(UIScrollContentBase)

void UIDragObjectBase::SetDragCloneTarget(SceneObject*, SceneObject*) {
  Unwritten();
}
void UIDragObjectBase::SetData(DragData) {
  Unwritten();
}
void UIDragObjectBase::SetDragEventTossHandler(IBeginDragHandler*, IDragHandler*, IEndDragHandler*) {
  Unwritten();
}
void UIDragObjectBase::OnInitializePotentialDrag(PointerEventData&) {
  Unwritten();
}
void UIDragObjectBase::OnPointerDown(PointerEventData&) {
  Unwritten();
}
void UIDragObjectBase::OnPointerUp(PointerEventData&) {
  Unwritten();
}
void UIDragObjectBase::OnBeginDrag(PointerEventData&) {
  Unwritten();
}
void UIDragObjectBase::OnDrag(PointerEventData&) {
  Unwritten();
}
void UIDragObjectBase::OnEndDrag(PointerEventData&) {
  Unwritten();
}

// The template is const and stays as it is; the copy becomes a child of parent. GetOrAdd takes the
// UIScrollCell that the copy already carries and adds one only when there is none, so a template
// works with or without the component.
UIScrollCell& UIScrollCell::Create(SceneObject& parent, const SceneObject& templateObject) {
  UIScrollCell& cell = templateObject.Clone(&parent).GetOrAdd<UIScrollCell>();
  // OnCreated runs when the copy already has its parent and its component, and before the caller
  // gets the cell. The reference returned is to the component on the copy, not to one on the
  // template.
  cell.OnCreated();
  return cell;
}
void UIScrollCell::ValidateRaycastTarget(SceneObject&) {
  Unwritten();
}
void UIScrollCell::OnCreated() {
  Unwritten();
}
void UIScrollCell::RefreshCell(int, int, int, const EventRefreshCell&) {
  Unwritten();
}
void UIScrollCell::OnPointerClick(PointerEventData&) {
  Unwritten();
}

void UIScrollContentBase::StopScroll() {
  Unwritten();
}
void UIScrollContentBase::SetEnableScrollRect(bool) {
  Unwritten();
}
