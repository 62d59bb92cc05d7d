#pragma once

#include <vector>

#include "framework/base/BehaviourExSingleton.h"
#include "framework/base/Forward.h"
#include "framework/base/TimeEventData.h"

// A countdown that ends with its object.
class TimeEventObject : public BehaviourEx {
 public:
  static TimeEventObject& Create(SceneObject& parent, eTimeEventType type, TimeEventData::UpdateTimeEvent::Listener fn);
  void SetTimeData(int64_t value) { m_eventData->SetTimeValue(value); }
  TimeEventData& EventData() { return *m_eventData; }

  void OnDestroy() override { m_eventData = std::make_unique<TimeEventData>(); }

 private:
  std::unique_ptr<TimeEventData> m_eventData = std::make_unique<TimeEventData>();
  SCENE_FIELDS(BehaviourEx)
};

// The server's clock on this device. Every reply of the server sets it; in between it goes on by itself, a second at a
// time, and with it every countdown.
class TimeEventManager : public BehaviourExSingleton<TimeEventManager> {
 public:
  // Local time, to be read. Whoever reckons takes the other one: clocks are put forward and back. Without a manager the
  // device's own clock; the start of year 1 until the server has told the time.
  static DateTime serverTime();
  static DateTime universalTime();
  static DateTime koreanServerTime() { return universalTime() + TimeSpan::FromSeconds(9 * 3600); }
  // Countdowns that run follow when it is asked for, and when they have missed something: the device may have slept.
  // Those to a moment follow in any case, a second later.
  static void SetServerTime(int64_t lServerTime, bool bRefreshAllTimeEventData);
  static TimeSpan ConvTargetTimeToTimeSpan(int64_t lTargetTime);
  static TimeEventObject* CreateTimeEventObject(eTimeEventType type, TimeEventData::UpdateTimeEvent::Listener fn);

  // From countdowns as they start and stop.
  static void AddTimeEvent(TimeEventData& data);
  static void RemoveTimeEvent(TimeEventData& data);

  void OnEnable() override { StartTicking(); }
  void OnDisable() override { m_coUpdateTimeEvent.Stop(); }

 private:
  void StartTicking();
  Routine Tick();
  void AddToAll(TimeSpan span);

  DateTime m_universalTime;
  DateTime m_countedTime;  // how far countdowns have come; a late reply puts only the clock back
  bool m_isSet = false;
  std::vector<Ref<TimeEventData>> m_activeTimeEventData;
  RoutineHandle m_coUpdateTimeEvent;
  SCENE_FIELDS(BehaviourExSingleton<TimeEventManager>)
};
