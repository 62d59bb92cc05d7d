#pragma once

#include "data/CBDefine.h"
#include "model/account/UserData_TimeData.h"

// Strength that comes back by itself, a point at a time: for stages, for the arena, for the war.
class UserData_AutoRefillBase : public UserData_TimeDataBase {
 public:
  using CountChangeNotifyEvent = Event<int, int>;  // how many there are, and how many there may be
  using RefillTimeNotifyEvent = Event<TimeEventData&>;

  explicit UserData_AutoRefillBase(int64_t defaultRefillTime) : m_maxRefillTime(defaultRefillTime) {}

  int currCount() const { return m_currCount; }
  int maxCount() const { return m_maxCount; }
  int64_t refillTime() const { return m_refillTime; }  // seconds to the next point, from when it was said; 0: none
  int64_t maxRefillTime() const { return m_maxRefillTime; }  // seconds for each point
  DateTime GetRefillMaxDateTime() const;  // on the device's clock; the earliest of all when it is full

  void Set(int count, int64_t remainTime);
  void Set(int count, int maxCount, int64_t remainTime);
  // What is full refills no more.
  void ChangeCount(int count);
  void Add(int count) { ChangeCount(m_currCount + count); }
  void Add(int count, int64_t remainTime) { Set(m_currCount + count, remainTime); }
  // False, with nothing changed, when there are too few.
  bool Del(int count);
  void SetRefillTime(int64_t remainTime);
  void SetMaxCount(int maxCount);
  // During an event a point may take another time. Less than a second changes nothing.
  void SetEventRefillTime(int64_t seconds);

  // Told at once how many there are, and of the timer if there is one.
  void AddEventListener(CountChangeNotifyEvent::Listener fnCount, RefillTimeNotifyEvent::Listener fnRefill);
  void RemoveEventListener(const CountChangeNotifyEvent::Listener& fnCount,
                           const RefillTimeNotifyEvent::Listener& fnRefill);

 private:
  void setCount(int count);
  void refreshRefillTime(TimeEventData& data);

  int64_t m_maxRefillTime;
  int m_currCount = 0, m_maxCount = 0;
  int64_t m_refillTime = 0;
  CountChangeNotifyEvent m_onCountChangedEvent;
  RefillTimeNotifyEvent m_onRefillTimeChangedEvent;
};

class UserData_AutoRefillForce : public UserData_AutoRefillBase {
 public:
  UserData_AutoRefillForce() : UserData_AutoRefillBase(CBDefine::FORCE_REFILL_TIME) {}
};
class UserData_AutoRefillBattlePower : public UserData_AutoRefillBase {
 public:
  UserData_AutoRefillBattlePower() : UserData_AutoRefillBase(CBDefine::BATTLEPOWER_REFILL_TIME) {}
};
class UserData_AutoRefillWarPower : public UserData_AutoRefillBase {
 public:
  UserData_AutoRefillWarPower() : UserData_AutoRefillBase(CBDefine::WARPOWER_REFILL_TIME) {}
};
