/*
 * Keeps the events the player can see and asks the server again when one of them ends. A list
 * reply rebuilds the collection, joining each shown event with its master row, and sets the timer
 * to the next end; a reward reply alters just one step of one event. Events are handed out as
 * shared pointers, so an old one lives on with its holder after a new list, but reward replies no
 * longer reach it.
 */
#include "model/content/UserData_Event.h"

#include <algorithm>

#include "data/LiveContentTables.h"
#include "framework/base/TimeEventManager.h"
#include "framework/texts/UICommon.h"
#include "net/messages/NetManager_GS.h"

// One state byte becomes two flags that are never both true; other states leave both false.
UserData_EventReward::UserData_EventReward(const SEvent_Reward& step)
    : m_seqNo(step.iSeqNo),
      m_achiveStatValue(step.iAchiveStatValue),
      m_recvReward(static_cast<EEVENT_REWARD>(step.byIsReward) == EEVENT_REWARD::RECEIVED),
      m_canRecvReward(static_cast<EEVENT_REWARD>(step.byIsReward) == EEVENT_REWARD::ALRAM),
      m_rewards(step.lstReward_Value) {
  // Entries with an item id below 1 are dropped, so m_rewards can be shorter than the server's
  // list.
  std::erase_if(m_rewards, [](const TSimpleReward& reward) { return reward.iReward_PID < 1; });
}

// Keeps the address of the master row, which must outlive the event. The end for rewards comes as
// seconds left: 600 at moment 1000 is stored as 1600. Start and end are taken as they come.
UserData_Event::UserData_Event(const MasterData_Event& masterEvent, const SEvent& event)
    : m_masterDataEvent(&masterEvent),
      m_uid(event.lUID),
      m_title(event.strEventTitle),
      m_text(event.strEventText),
      m_eventType(static_cast<EEVENT_TYPE>(event.byEventType)),
      m_state(static_cast<EEVENT_STATE>(event.byState)),
      m_eventStartDate(event.lEventStartDate),
      m_eventEndDate(event.lEventEndDate),
      m_eventRetainEndDate(TimeUtil::DateTimeToUnixTimestamp() + event.lEventRetainRemainTime),
      m_eventUserValue(event.iEventUserValue),
      m_lstEventReward(event.lstEventReward.begin(), event.lstEventReward.end()) {}

std::string UserData_Event::GetEventRemainTimeText() const {
  const TimeSpan left = TimeEventManager::ConvTargetTimeToTimeSpan(m_eventEndDate);
  return left < TimeSpan() ? std::string() : UICommon::MakeDayTimeString(left, true);
}

std::string UserData_Event::GetEventRetainRemainTimeText() const {
  return UICommon::MakeDayTimeString(TimeEventManager::ConvTargetTimeToTimeSpan(m_eventRetainEndDate), true);
}

UserData_MyEvent::EventRef UserData_MyEvent::GetDataByIndex(int index) {
  // EventCount is 0 without an instance, so the range check also guards the access after it.
  return index >= 0 && index < EventCount() ? std::next(instance()->m_dicEvent.begin(), index)->second : nullptr;
}

UserData_MyEvent::EventRef UserData_MyEvent::GetDataByUID(int64_t uid) {
  const EventRef* event = instance() ? instance()->m_dicEvent.Get(uid) : nullptr;
  return event ? *event : nullptr;
}

void UserData_MyEvent::CallUpdateTimeEvent() {
  if (instance() && instance()->timeEventData()) instance()->m_updateTimeEvent.Raise(*instance()->timeEventData());
}

void UserData_MyEvent::UpdateTime(TimeEventData& data) {
  if (data.isDone())
    NetManager_GS::Send_Req_Event_List();
  else
    UserData_TimeDataBaseSingletonT::UpdateTime(data);
}

bool UserData_MyEvent::Recv_Rpy_Event_List(const Rpy_Event_List& reply) {
  if (!instance()) return false;
  auto& events = instance()->m_dicEvent;
  events.clear();
  const int64_t now = TimeUtil::DateTimeToUnixTimestamp();
  int64_t nextEnd = 0;
  for (const SEvent& event : reply.lstEvent) {
    const MasterData_Event* masterEvent =
        MasterTable_Event::GetData(event.byEventType, event.byEventSubTypeEnum1, event.byEventSubTypeEnum2,
                                   event.iEventSubType1, event.iEventSubType2);
    const bool isShown = event.byDisplay && masterEvent && masterEvent->uiType;
    // Of two events with one id the first stays. One that is already over still gets in if it is
    // displayed.
    if (event.lEventStartDate > now || !isShown || events.Get(event.lUID)) continue;
    const auto added = std::make_shared<UserData_Event>(*masterEvent, event);
    events[event.lUID] = added;
    const int64_t end = std::max(added->m_eventEndDate, added->m_eventRetainEndDate);
    // An event counts until the later of its ends: at moment 1000, ends of 900 and 1200 give 1200.
    // Moments gone by are left out, as the timer needs one to come.
    if (end > now && (!nextEnd || end < nextEnd)) nextEnd = end;
  }
  SetTimeValue(nextEnd);
  return !events.empty();
}

void UserData_MyEvent::Recv_Rpy_Event_Reward(const Rpy_Event_Reward& reply) {
  const EventRef event = GetDataByUID(reply.lEventUID);
  if (!event) return;
  const auto step = std::ranges::find(event->m_lstEventReward, reply.iSeqNo, &UserData_EventReward::m_seqNo);
  if (step == event->m_lstEventReward.end()) return;
  step->m_canRecvReward = false;
  step->m_recvReward = true;
}
