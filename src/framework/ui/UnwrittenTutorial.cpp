// Everything here is still to be built; whoever does so deletes it.
#include "framework/core/Unwritten.h"
#include "framework/ui/DialogManager.h"
#include "framework/ui/EventCheckSystem.h"
#include "framework/ui/NavigationSystemBase.h"
#include "framework/ui/TouchEfxManager.h"

// NaviObject and HelpManagerBase are registered although no method of theirs is defined below.
// NavigationSystemBase is the other way round: it has methods below but no line here.
REGISTER_SCENE_CLASS(NaviObject)
REGISTER_SCENE_CLASS(DialogManager)
REGISTER_SCENE_CLASS(EventCheckSystem)
REGISTER_SCENE_CLASS(HelpManagerBase)
REGISTER_SCENE_CLASS(TouchEfxManager)

NaviObject* DialogManager::ValidateScenario(AppData*, const ClassInfo*) {
  return Unwritten();
}
void DialogManager::ValidateFingerEfx(AppData*) {
  Unwritten();
}
void DialogManager::ValidateArrowEfx(AppData*) {
  Unwritten();
}
void DialogManager::SetFingerEfx(SceneObject*) {
  Unwritten();
}
void DialogManager::DisableFingerEfx(SceneObject*) {
  Unwritten();
}
void DialogManager::SetArrowEfx(SceneObject*) {
  Unwritten();
}
void DialogManager::DisableArrowEfx() {
  Unwritten();
}
void DialogManager::CloseAllDialogObjects() {
  Unwritten();
}
void DialogManager::DestroyAllData() {
  Unwritten();
}
void DialogManager::SetEnableTouchUI(bool) {
  Unwritten();
}
bool DialogManager::OnBackKey() {
  Unwritten();
  // A fixed true, not the converted result of Unwritten() that IsNavigationPlaying passes on.
  // EventCheckSystem::OnBackkey answers in the same way.
  return true;
}

void NavigationSystemBase::Release() {
  Unwritten();
}
void NavigationSystemBase::NotifyAwakeVTTag(int, VTObjectTag&) {
  Unwritten();
}
void NavigationSystemBase::NotifyDestroyVTTag(int, VTObjectTag&) {
  Unwritten();
}
// The lookup is const but hands out a pointer to a tag that is not, so callers can change the tag
// through it.
VTObjectTag* NavigationSystemBase::FindVTTag(int) const {
  return Unwritten();
}
void NavigationSystemBase::SetFinishNaviEvent(Action) {
  Unwritten();
}
void NavigationSystemBase::SetNaviStepEvent(Delegate<void(int)>) {
  Unwritten();
}
// The body is empty, so members start from their own initialisers or default constructors.
NavigationSystemBase::NavigationSystemBase() {}

// The unique_ptr comes by value: a caller has to move its navigation system in and no longer owns
// it after the call.
void EventCheckSystem::Init(std::unique_ptr<NavigationSystemBase>) {
  Unwritten();
}
bool EventCheckSystem::IsNavigationPlaying() {
  return Unwritten();
}
bool EventCheckSystem::OnBackkey() {
  Unwritten();
  return true;
}
bool EventCheckSystem::CheckLobbyEvent(const WinBase&) {
  return Unwritten();
}

void TouchEfxManager::Create(SceneObject&) {
  Unwritten();
}
