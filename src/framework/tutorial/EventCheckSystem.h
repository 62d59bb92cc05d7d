#pragma once

#include <memory>

#include "framework/base/BehaviourExSingleton.h"
#include "framework/tutorial/NavigationSystemBase.h"
#include "framework/windows/Forward.h"

// Tells the tutorials which window has come up.
class EventCheckSystem : public BehaviourExSingleton<EventCheckSystem> {
 public:
  void Init(std::unique_ptr<NavigationSystemBase> naviSystem);
  static bool IsNavigationPlaying();
  static bool OnBackkey();                   // false: the key is swallowed
  bool CheckLobbyEvent(const WinBase& win);  // true when a tutorial has taken over

  void Awake() override;
  void OnDestroy() override;

 private:
  void CheckEvent(Ref<WinBase> win);

  std::unique_ptr<NavigationSystemBase> m_naviSystem;
  SCENE_FIELDS(BehaviourExSingleton<EventCheckSystem>)
};

// Opens the help. The game has its own.
class HelpManagerBase : public BehaviourExSingleton<HelpManagerBase> {
 public:
  static void OpenHelpBox(int helpPID) {
    if (instance()) instance()->openHelpBox(helpPID);
  }

 protected:
  virtual void openHelpBox(int helpPID) = 0;

 private:
  SCENE_FIELDS(BehaviourExSingleton<HelpManagerBase>)
};
