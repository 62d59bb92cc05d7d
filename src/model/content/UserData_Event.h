#pragma once

#include <memory>
#include <string>
#include <vector>

#include "model/account/UserData_TimeData.h"
#include "net/records/Event.h"
#include "util/OrderedMap.h"

struct MasterData_Event;

// So much must be reached in an event for these rewards.
struct UserData_EventReward {
  explicit UserData_EventReward(const SEvent_Reward& step);

  int m_seqNo;
  int m_achiveStatValue;
  bool m_recvReward;
  bool m_canRecvReward;
  std::vector<TSimpleReward> m_rewards;
};

// Something that the game offers for some days. Its rewards can be taken a little longer.
struct UserData_Event {
  UserData_Event(const MasterData_Event& masterEvent, const SEvent& event);

  std::string GetEventRemainTimeText() const;        // empty once it is over
  std::string GetEventRetainRemainTimeText() const;  // for the rewards

  const MasterData_Event* m_masterDataEvent;
  int64_t m_uid;
  std::string m_title, m_text;
  EEVENT_TYPE m_eventType;
  EEVENT_STATE m_state;
  // Unix seconds.
  int64_t m_eventStartDate, m_eventEndDate;
  int64_t m_eventRetainEndDate;  // of the rewards
  int m_eventUserValue;          // what the player has reached
  std::vector<UserData_EventReward> m_lstEventReward;
};

// The events that run, in the order in which they are shown. When one ends, the server is asked for a new list.
class UserData_MyEvent : public UserData_TimeDataBaseSingletonT<UserData_MyEvent> {
 public:
  using EventRef = std::shared_ptr<UserData_Event>;

  static int EventCount() { return instance() ? static_cast<int>(instance()->m_dicEvent.size()) : 0; }
  static EventRef GetDataByIndex(int index);
  static EventRef GetDataByUID(int64_t uid);
  static void CallUpdateTimeEvent();  // for who doesn't want to wait for the next second

  // Whether there are any.
  static bool Recv_Rpy_Event_List(const Rpy_Event_List& reply);
  static void Recv_Rpy_Event_Reward(const Rpy_Event_Reward& reply);

 private:
  void UpdateTime(TimeEventData& data) override;

  OrderedMap<int64_t, EventRef> m_dicEvent;
};
