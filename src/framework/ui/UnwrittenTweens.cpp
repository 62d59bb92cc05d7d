// Everything here is still to be built; whoever does so deletes it.
#include "framework/core/Unwritten.h"
#include "framework/ui/CanvasScalerEx.h"
#include "framework/ui/SimpleTweenAniBase.h"
#include "framework/ui/SimpleTweenGroup.h"
#include "framework/ui/UISortOrderBase.h"
#include "platform/draw/Canvas.h"
#include "platform/ui/Raycaster.h"

REGISTER_SCENE_CLASS(SimpleTweenAniBase)
REGISTER_SCENE_CLASS(SimpleTweenGroup)
REGISTER_SCENE_CLASS(UISortOrderBase)
REGISTER_SCENE_CLASS(UICanvasSortOrder)

void SimpleTweenAniBase::Play(bool) {
  Unwritten();
}
void SimpleTweenAniBase::OnPlayStart() {
  Unwritten();
}
void SimpleTweenAniBase::OnPlayDone(bool) {
  Unwritten();
}

SimpleTweenGroup& SimpleTweenGroup::Validate(SceneObject& go, Ref<SimpleTweenGroup>&) {
  Unwritten();
  return go.GetOrAdd<SimpleTweenGroup>();
}
void SimpleTweenGroup::Init() {
  Unwritten();
}
bool SimpleTweenGroup::isValidTweenState() const {
  return Unwritten();
}
bool SimpleTweenGroup::isPlayForward() const {
  return Unwritten();
}
float SimpleTweenGroup::GetPlayTime() const {
  return Unwritten();
}
void SimpleTweenGroup::Stop(bool) {
  Unwritten();
}
void SimpleTweenGroup::PlayTween(bool) {
  Unwritten();
}

void UISortOrderBase::SetDepth(int) {
  Unwritten();
}
void UISortOrderBase::SetSortOrder(int) {
  Unwritten();
}
void UISortOrderBase::SetFixedDepth(int) {
  Unwritten();
}
int UICanvasSortOrder::GetCanvasSortingOrder() const {
  return Unwritten();
}
void UICanvasSortOrder::OnDestroy() {
  Unwritten();
}
void UICanvasSortOrder::doCreateCanvas(bool, bool) {
  Unwritten();
}
void UICanvasSortOrder::doCreateRayCaster() {
  Unwritten();
}
void UICanvasSortOrder::applySortOrder(int) {
  Unwritten();
}

REGISTER_SCENE_CLASS(CanvasScalerEx)

CanvasScalerEx& CanvasScalerEx::Create(Canvas& canvas, bool) {
  Unwritten();
  return canvas.Owner().GetOrAdd<CanvasScalerEx>();
}
void CanvasScalerEx::InitForNotch(SceneObject&, int) {
  Unwritten();
}
bool CanvasScalerEx::IsDeviceOrientationHorizontal() const {
  return Unwritten();
}
bool CanvasScalerEx::SetDeviceOrientationHorizontal(bool) {
  return Unwritten();
}
void CanvasScalerEx::RestoreDeviceOrientation() {
  Unwritten();
}
bool CanvasScalerEx::AddDeviceOrientationListener(Delegate<void(bool)>) {
  return Unwritten();
}
void CanvasScalerEx::RemoveDeviceOrientationListener(const Delegate<void(bool)>&) {
  Unwritten();
}
void CanvasScalerEx::Adjust3DCameraFOV(Camera&) const {
  Unwritten();
}
