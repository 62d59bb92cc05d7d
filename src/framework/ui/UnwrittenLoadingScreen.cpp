// Everything here is still to be built; whoever does so deletes it.
#include "framework/core/Unwritten.h"
#include "framework/ui/LoadingScreen.h"

// LoadingScreenBase alone is registered here; LoadingScreenMgr has its methods below but no such
// line.
REGISTER_SCENE_CLASS(LoadingScreenBase)

void LoadingScreenBase::OnLoadingStart(const LoadingStartData&) {
  Unwritten();
}
void LoadingScreenMgr::ValidateLoadingScreen() {
  Unwritten();
}
// The result of Unwritten() converts to the return type, here to bool and in GetLoadingSlider to a
// pointer.
bool LoadingScreenMgr::IsVisible() {
  return Unwritten();
}
void LoadingScreenMgr::OpenWithoutLoadingSlider() {
  Unwritten();
}
void LoadingScreenMgr::Close() {
  Unwritten();
}
ILoadingSlider* LoadingScreenMgr::GetLoadingSlider() {
  return Unwritten();
}
void LoadingScreenMgr::OnLoadingStart(const LoadingStartData&) {
  Unwritten();
}
void LoadingScreenMgr::OnLoadingDone() {
  Unwritten();
}
