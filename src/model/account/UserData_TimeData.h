#pragma once

#include <memory>

#include "framework/base/TimeEventData.h"
#include "util/Singleton.h"

// A part of the model that waits for a moment on the server's clock: one timer, which ends with it.
class UserData_TimeDataBase : public RefTarget {
 protected:
  // There is one from the first call on; a later one changes neither its kind nor whom it tells.
  TimeEventData& validateTimeEventObj(eTimeEventType type, TimeEventData::UpdateTimeEvent::Listener fn) {
    if (!m_timeEventData) m_timeEventData = TimeEventData::Create(type, std::move(fn));
    return *m_timeEventData;
  }
  TimeEventData* timeEventData() const { return m_timeEventData.get(); }
  void stopTimer() {
    if (m_timeEventData) m_timeEventData->SetTimeValue(0);
  }

 private:
  std::unique_ptr<TimeEventData> m_timeEventData;
};

// One that there is once, as long as the player is signed in. T may override UpdateTime, which is called
// with every second that passes, and OnRelease.
template <class T>
class UserData_TimeDataBaseSingletonT : public UserData_TimeDataBase {
 public:
  using UpdateTimeEvent = TimeEventData::UpdateTimeEvent;

  static void Create(eTimeEventType type = eTimeEventType::Target) {
    if (s_instance) return;
    s_instance = std::make_unique<T>();
    UserData_TimeDataBaseSingletonT& made = *s_instance;
    made.validateTimeEventObj(type, {&made, &UserData_TimeDataBaseSingletonT::UpdateTime});
  }
  static T* instance() { return s_instance.get(); }
  static void Release() {
    if (s_instance) static_cast<UserData_TimeDataBaseSingletonT&>(*s_instance).OnRelease();
    s_instance.reset();
  }

  static void AddListenerUpdateTimeEvent(UpdateTimeEvent::Listener fn) {
    if (s_instance) s_instance->m_updateTimeEvent.Add(std::move(fn));
  }
  static void RemoveListenerUpdateTimeEvent(const UpdateTimeEvent::Listener& fn) {
    if (s_instance) s_instance->m_updateTimeEvent.Remove(fn);
  }
  static void SetTimeValue(int64_t lTimeValue) {
    if (s_instance && s_instance->timeEventData()) s_instance->timeEventData()->SetTimeValue(lTimeValue);
  }
  static void StopTimer() {
    if (s_instance) s_instance->stopTimer();
  }

 protected:
  virtual void OnRelease() {}
  virtual void UpdateTime(TimeEventData& data) { m_updateTimeEvent.Raise(data); }

  UpdateTimeEvent m_updateTimeEvent;

 private:
  static inline std::unique_ptr<T> s_instance;
};
