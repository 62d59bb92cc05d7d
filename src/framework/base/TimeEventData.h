#pragma once

#include <memory>
#include <string>

#include "framework/base/TimeUtil.h"
#include "util/Event.h"

// Decrease and Repeat count down from a number of seconds, Target to a moment of the server's clock.
enum class eTimeEventType { Increase, Decrease, Repeat, Target };

// A countdown or a clock on the screen: when an event ends, when the next chest opens. It moves once a second, as long
// as somebody holds it. One that repeats shows 0 for a second, too: it comes round after a second more than its time.
class TimeEventData : public RefTarget {
 public:
  using UpdateTimeEvent = Event<TimeEventData&>;

  explicit TimeEventData(eTimeEventType type = eTimeEventType::Repeat) : m_eventType(type) {}
  static std::unique_ptr<TimeEventData> Create(eTimeEventType type, UpdateTimeEvent::Listener fn);

  // On every change, also when it ends.
  UpdateTimeEvent m_onUpdateTime;

  // In seconds, or the moment to count to. Less than 1 stops everything but an increasing one.
  void SetTimeValue(int64_t lTimeValue);
  bool isPlaying() const { return m_isPlaying; }
  bool isDone() const { return m_setTimeValue >= 1 && !m_isPlaying; }
  TimeSpan timeSpan() const { return m_timeSpan; }
  std::string GetTimeSpan_HHMMSS() const { return TimeUtil::MakeTimeSpanString_HHMMSS(m_timeSpan); }

  // From the server's clock: time has passed, or the clock was set.
  void AddTimeSpan(TimeSpan span);

 private:
  void Stop();

  eTimeEventType m_eventType;
  int64_t m_setTimeValue = 0;
  TimeSpan m_timeSpan;
  bool m_isPlaying = false;
};
