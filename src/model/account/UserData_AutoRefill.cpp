/*
 * Counts a strength up by one point whenever its timer runs out, until the maximum is reached.
 * Changes of the count pass through setCount, which tells the listeners, and changes of the timer
 * through SetRefillTime, which makes it when first needed and then reuses it. The refill time kept
 * here is the one last set and doesn't run down; 0 means that no point is on its way.
 */
#include "model/account/UserData_AutoRefill.h"

#include "framework/base/TimeUtil.h"

void UserData_AutoRefillBase::setCount(int count) {
  m_currCount = count;
  m_onCountChangedEvent.Raise(m_currCount, m_maxCount);
}

void UserData_AutoRefillBase::Set(int count, int64_t remainTime) {
  setCount(count);
  SetRefillTime(remainTime);
}

// The maximum goes first, so that the one count event already carries it.
void UserData_AutoRefillBase::Set(int count, int maxCount, int64_t remainTime) {
  m_maxCount = maxCount;
  Set(count, remainTime);
}

void UserData_AutoRefillBase::ChangeCount(int count) {
  setCount(count);
  if (m_currCount >= m_maxCount) SetRefillTime(0);
}

bool UserData_AutoRefillBase::Del(int count) {
  if (m_currCount < count) return false;
  setCount(m_currCount - count);
  // A refill that is running keeps its progress: from 5 of 5, the first point spent starts the
  // timer, the second leaves it alone.
  if (m_currCount < m_maxCount && m_refillTime == 0) SetRefillTime(m_maxRefillTime);
  return true;
}

void UserData_AutoRefillBase::SetMaxCount(int maxCount) {
  m_maxCount = maxCount;
  if (m_currCount >= m_maxCount) SetRefillTime(0);
  m_onCountChangedEvent.Raise(m_currCount, m_maxCount);
}

// A point already on its way keeps its time; the new length counts from the next one.
void UserData_AutoRefillBase::SetEventRefillTime(int64_t seconds) {
  if (seconds > 0) m_maxRefillTime = seconds;
}

void UserData_AutoRefillBase::SetRefillTime(int64_t remainTime) {
  if (remainTime == m_refillTime) return;
  m_refillTime = remainTime;
  // The timer wants a moment, not a span: 60 seconds left at 1000000 gives 1000060.
  if (remainTime > 0)
    validateTimeEventObj(eTimeEventType::Target, {this, &UserData_AutoRefillBase::refreshRefillTime})
        .SetTimeValue(remainTime + TimeUtil::DateTimeToUnixTimestamp());
  else if (timeEventData())
    timeEventData()->SetTimeValue(remainTime);
}

void UserData_AutoRefillBase::refreshRefillTime(TimeEventData& data) {
  m_onRefillTimeChangedEvent.Raise(data);
  if (!data.isDone()) return;
  m_refillTime = 0;  // the next point may take as long as this one did
  // With a maximum of 5, going from 3 to 4 starts another wait, going from 4 to 5 ends the refill.
  const bool isMoreToCome = m_currCount + 1 < m_maxCount;
  setCount(m_currCount + 1);
  SetRefillTime(isMoreToCome ? m_maxRefillTime : 0);
}

DateTime UserData_AutoRefillBase::GetRefillMaxDateTime() const {
  if (m_currCount >= m_maxCount) return {};
  const TimeSpan next = m_refillTime > 0 ? timeEventData()->timeSpan() : TimeSpan();
  // The timer covers the first missing point, the others take full length: at 2 of 5, with 100
  // seconds left and 600 for each point, 100 + 2 * 600 = 1300.
  return TimeUtil::OnDeviceIn(next + TimeSpan::FromSeconds((m_maxCount - m_currCount - 1) * m_maxRefillTime));
}

void UserData_AutoRefillBase::AddEventListener(CountChangeNotifyEvent::Listener fnCount,
                                               RefillTimeNotifyEvent::Listener fnRefill) {
  m_onCountChangedEvent.Add(fnCount);
  m_onRefillTimeChangedEvent.Add(fnRefill);
  fnCount(m_currCount, m_maxCount);
  if (timeEventData()) fnRefill(*timeEventData());
}

void UserData_AutoRefillBase::RemoveEventListener(const CountChangeNotifyEvent::Listener& fnCount,
                                                  const RefillTimeNotifyEvent::Listener& fnRefill) {
  m_onCountChangedEvent.Remove(fnCount);
  m_onRefillTimeChangedEvent.Remove(fnRefill);
}
