// Everything here is still to be built; whoever does so deletes it.
#include "framework/core/Unwritten.h"
#include "framework/ui/SimpleTweenAniBase.h"
#include "framework/ui/SimpleTweenGroup.h"

REGISTER_SCENE_CLASS(SimpleTweenAniBase)
REGISTER_SCENE_CLASS(SimpleTweenGroup)

void SimpleTweenAniBase::Play(bool) {
  Unwritten();
}
void SimpleTweenAniBase::OnPlayStart() {
  Unwritten();
}
void SimpleTweenAniBase::OnPlayDone(bool) {
  Unwritten();
}

// GetOrAdd returns the group that go already has, or adds one, so the reference is bound to a
// component of go and a second call on the same object does not add another. The Ref parameter has
// no name and is not filled here.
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
