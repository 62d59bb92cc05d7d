#include "framework/base/TimeEventManager.h"

#include <algorithm>
#include <utility>

#include "platform/core/Time.h"

REGISTER_SCENE_CLASS(TimeEventObject)
REGISTER_SCENE_CLASS(TimeEventManager)

TimeEventObject& TimeEventObject::Create(SceneObject& parent, eTimeEventType type,
                                         TimeEventData::UpdateTimeEvent::Listener fn) {
  TimeEventObject& made = SceneObject::Create("TimeEventObj", &parent).Add<TimeEventObject>();
  made.m_eventData = TimeEventData::Create(type, std::move(fn));
  return made;
}

DateTime TimeEventManager::serverTime() {
  const DateTime time = universalTime();
  return time == DateTime() ? time : DateTime(Clock::ToLocal(time.ticks));
}

DateTime TimeEventManager::universalTime() {
  return instance() ? instance()->m_universalTime : DateTime(Clock::UtcNow());
}

void TimeEventManager::SetServerTime(int64_t lServerTime, bool bRefreshAllTimeEventData) {
  constexpr TimeSpan c_usual = TimeSpan::FromSeconds(2);  // servers tell whole seconds, and replies take a while
  TimeEventManager* clock = instance();
  if (!clock) return;
  clock->m_universalTime = TimeUtil::UNIXtoDateTimeNotLocal(lServerTime);
  const bool isFirst = !std::exchange(clock->m_isSet, true);
  clock->StartTicking();
  const TimeSpan missed = clock->m_universalTime - clock->m_countedTime;
  if (bRefreshAllTimeEventData || (!isFirst && missed > c_usual))
    clock->AddToAll(missed);
  else if (isFirst)
    clock->m_countedTime = clock->m_universalTime;
}

TimeSpan TimeEventManager::ConvTargetTimeToTimeSpan(int64_t lTargetTime) {
  return instance() ? TimeUtil::UNIXtoDateTimeNotLocal(lTargetTime) - universalTime() : TimeSpan();
}

TimeEventObject* TimeEventManager::CreateTimeEventObject(eTimeEventType type,
                                                         TimeEventData::UpdateTimeEvent::Listener fn) {
  return instance() ? &TimeEventObject::Create(instance()->Owner(), type, std::move(fn)) : nullptr;
}

void TimeEventManager::AddTimeEvent(TimeEventData& data) {
  if (!instance()) return;
  auto& active = instance()->m_activeTimeEventData;
  if (std::ranges::find(active, &data) == active.end()) active.emplace_back(data);
  instance()->StartTicking();
}

void TimeEventManager::RemoveTimeEvent(TimeEventData& data) {
  if (instance()) std::erase(instance()->m_activeTimeEventData, &data);
}

void TimeEventManager::StartTicking() {
  if (!m_coUpdateTimeEvent.IsRunning()) m_coUpdateTimeEvent = StartRoutine(Tick());
}

// Real time. Each second is counted from the one before, so that the length of a frame doesn't add up. Longer gaps are
// left out: after a pause the server tells the time again, and they would count twice.
Routine TimeEventManager::Tick() {
  for (double second = Time::RealNow() + 1; m_isSet || !m_activeTimeEventData.empty(); ++second) {
    co_await RealSeconds(second - Time::RealNow());
    if (Time::RealNow() - second >= 1) second = Time::RealNow();
    if (m_isSet) m_universalTime = m_universalTime + TimeSpan::FromSeconds(1);
    AddToAll(TimeSpan::FromSeconds(1));
  }
}

void TimeEventManager::AddToAll(TimeSpan span) {
  m_countedTime = m_countedTime + span;
  std::erase(m_activeTimeEventData, nullptr);
  const auto active = m_activeTimeEventData;  // listeners start and stop others
  for (const Ref<TimeEventData>& data : active)
    if (data && data->isPlaying()) data->AddTimeSpan(span);
}
