#include "framework/tutorial/EventCheckSystem.h"

#include "framework/tutorial/DialogManager.h"
#include "framework/windows/WindowManager.h"

REGISTER_SCENE_CLASS(EventCheckSystem)
REGISTER_SCENE_CLASS(HelpManagerBase)

void EventCheckSystem::Awake() {
  BehaviourExSingleton::Awake();
  WindowManager::AddListenerWindowOpenEvent({this, &EventCheckSystem::CheckEvent});
}

void EventCheckSystem::OnDestroy() {
  BehaviourExSingleton::OnDestroy();
  if (m_naviSystem) m_naviSystem->Release();
  m_naviSystem.reset();
}

void EventCheckSystem::Init(std::unique_ptr<NavigationSystemBase> naviSystem) {
  m_naviSystem = std::move(naviSystem);
}

bool EventCheckSystem::IsNavigationPlaying() {
  return instance() && instance()->m_naviSystem && instance()->m_naviSystem->isPlayingNavi();
}

// While something is pointed out, the key is dead like everything else. Where the player may touch what he likes, he
// may also go back.
bool EventCheckSystem::OnBackkey() {
  return !IsNavigationPlaying() || !DialogManager::IsTelling();
}

bool EventCheckSystem::CheckLobbyEvent(const WinBase& win) {
  return m_naviSystem && m_naviSystem->ObserveChangeWindow(win.winTag);
}

void EventCheckSystem::CheckEvent(Ref<WinBase> win) {
  if (win) CheckLobbyEvent(*win);
}
