#include "framework/base/TimeEventData.h"

#include "framework/base/TimeEventManager.h"

std::unique_ptr<TimeEventData> TimeEventData::Create(eTimeEventType type, UpdateTimeEvent::Listener fn) {
  auto made = std::make_unique<TimeEventData>(type);
  made->m_onUpdateTime.Add(std::move(fn));
  return made;
}

void TimeEventData::SetTimeValue(int64_t lTimeValue) {
  m_setTimeValue = lTimeValue;
  if (lTimeValue < 1 && m_eventType != eTimeEventType::Increase) {
    m_timeSpan = {};
    Stop();
  } else {
    m_timeSpan = m_eventType == eTimeEventType::Target ? TimeEventManager::ConvTargetTimeToTimeSpan(lTimeValue)
                                                       : TimeSpan::FromSeconds(lTimeValue);
    m_isPlaying = true;
    TimeEventManager::AddTimeEvent(*this);
  }
  m_onUpdateTime.Raise(*this);
}

void TimeEventData::Stop() {
  m_isPlaying = false;
  TimeEventManager::RemoveTimeEvent(*this);
}

void TimeEventData::AddTimeSpan(TimeSpan span) {
  if (m_eventType == eTimeEventType::Target)
    m_timeSpan = TimeEventManager::ConvTargetTimeToTimeSpan(m_setTimeValue);
  else
    m_timeSpan = m_eventType == eTimeEventType::Increase ? m_timeSpan + span : m_timeSpan - span;
  if (m_timeSpan < TimeSpan()) {
    if (m_eventType == eTimeEventType::Repeat)
      m_timeSpan = TimeSpan::FromSeconds(m_setTimeValue);
    else
      Stop();
  }
  m_onUpdateTime.Raise(*this);
}
