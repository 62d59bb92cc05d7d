#pragma once

#include <map>

#include "framework/tutorial/Forward.h"
#include "util/Event.h"

// Leads a new player through the game. The steps are the game's; this knows which objects they can point at.
class NavigationSystemBase : public RefTarget {
 public:
  static NavigationSystemBase* instance() { return s_instance.Get(); }

  virtual bool isPlayingNavi() const = 0;
  virtual int currnetNaviPID() const = 0;
  virtual int currentNaviStep() const = 0;
  virtual void StartTutorial(int eMakeAccountStep, Action onStepNaviEvent, Action onFinishNaviEvent) = 0;
  virtual bool ObserveChangeWindow(int winTag) = 0;  // true when a tutorial has taken over
  virtual bool CheckWindowEvent(int uiTag) = 0;
  virtual bool CheckInGameEvent(int currTurn, int actCardPID, int resultIdx) = 0;
  virtual void ForceNextStep() = 0;
  virtual void Release();

  // Objects with a tutorial tag come and go by themselves. Of two with the same id the newer one counts.
  void NotifyAwakeVTTag(int pid, VTObjectTag& tag);
  void NotifyDestroyVTTag(int pid, VTObjectTag& tag);
  VTObjectTag* FindVTTag(int pid) const;

  void SetFinishNaviEvent(Action onFinishNavi);                // in place of all others
  void SetNaviStepEvent(Delegate<void(int)> onNaviStepEvent);  // in place of all others
  void RemoveNaviStepEvent() { m_onNaviStepEvent.RemoveAll(); }
  void SetNextStepEvent(Action onNextStep) { m_onNextStepEvent.Add(std::move(onNextStep)); }
  void EnableIgnoreWindowOpenEvent(bool enable) { m_ignoreWindowOpenEvent = enable; }

 protected:
  NavigationSystemBase();

  Event<> m_onNextStepEvent, m_onStepNaviDirectEvent, m_onFinishNavi;
  Event<int> m_onNaviStepEvent;
  bool m_ignoreWindowOpenEvent = false;

 private:
  static inline Ref<NavigationSystemBase> s_instance;
  std::map<int, Ref<VTObjectTag>> m_dicVTTag;
};
