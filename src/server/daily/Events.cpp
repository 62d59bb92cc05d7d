#include "server/daily/Events.h"

#include <algorithm>

#include "server/Answers.h"
#include "server/Days.h"
#include "server/Member.h"
#include "server/daily/Goals.h"
#include "server/offers/Allowance.h"

namespace {
// An event's steps count from 1.
Allowance RewardOf(const LiveEvent& event, int step) {
  return {.what = eAllowance::EventStep,
          .subject = event.UID() * 100 + step,
          .untilDay = event.DayAfter() + event.plan->daysToClaim};
}

int UserValueOf(const Member& member, const LiveEvent& event) {
  const int more = event.plan->moreShipExp + event.plan->morePP + event.plan->moreMedals;
  return more ? more : Goals::Reached(member, event.plan->eCondition, {event.firstDay, event.DayAfter() - 1});
}

SEvent Describe(const Member& member, const LiveEvent& event) {
  const MasterData_EventPlan& plan = *event.plan;
  const int64_t begin = Days::BeginOf(event.firstDay), end = Days::BeginOf(event.DayAfter()),
                endOfClaims = Days::BeginOf(event.DayAfter() + plan.daysToClaim);
  SEvent told{.lUID = event.UID(),
              .strEventTitle = event.master->conditionTitleText,
              .strEventText = event.master->conditionText,
              .byEventType = event.type,
              .iEventSubType1 = event.master->eventSubType1,
              .iEventSubType2 = event.master->eventSubType2,
              .byEventSubTypeEnum1 = event.master->subTypeEnum1,
              .byEventSubTypeEnum2 = event.master->subTypeEnum2,
              .lEventStartDate = begin,
              .lEventEndDate = end,
              .iEventUserValue = UserValueOf(member, event),
              .byDisplay = 1,
              .byState = static_cast<uint8_t>(EEVENT_STATE::OPENED),
              .lEventRemainTime = std::max<int64_t>(0, end - member.now),
              .lEventRetainRemainTime = endOfClaims - member.now};
  for (const auto& step : plan.steps) {
    const int number = static_cast<int>(told.lstEventReward.size()) + 1;
    const EEVENT_REWARD state = RewardOf(event, number).Used(member) ? EEVENT_REWARD::RECEIVED
                                : told.iEventUserValue >= step.count ? EEVENT_REWARD::ALRAM
                                                                     : EEVENT_REWARD::NONE;
    SEvent_Reward reward{number, step.count, static_cast<uint8_t>(state), {}};
    for (const auto& thing : step.rewards)
      reward.lstReward_Value.push_back({static_cast<uint8_t>(thing.type), thing.pid, thing.qty});
    told.lstEventReward.push_back(std::move(reward));
  }
  return told;
}
}  // namespace

std::vector<LiveEvent> LiveEvent::Listed(int64_t moment) {
  const int today = Days::Of(moment);
  std::vector<LiveEvent> events;
  MasterTable_Event::IterateTable([&](const MasterData_EventList& list) {
    for (const MasterData_Event& master : list.m_lstEventData)
      if (const MasterData_EventPlan* plan = MasterTable_EventPlan::GetData(master.PID))
        if (const auto began = Days::Began(plan->firstDay, plan->days + plan->daysToClaim, today))
          events.push_back({static_cast<EEVENT_TYPE>(list.PID), &master, plan, *began});
  });
  return events;
}
std::vector<LiveEvent> LiveEvent::Now(int64_t moment) {
  std::vector<LiveEvent> events = Listed(moment);
  std::erase_if(events, [&](const LiveEvent& event) { return Days::Of(moment) >= event.DayAfter(); });
  return events;
}

int LiveEvent::Raised(int64_t moment, int MasterData_EventPlan::* percent, int count) {
  int more = 0;
  for (const LiveEvent& event : Now(moment)) more += event.plan->*percent;
  return count + count * more / 100;
}

int64_t LiveEvent::OpenUntil(int64_t moment, uint8_t mapType) {
  for (const LiveEvent& event : Now(moment))
    if (event.type == CONTENTS_OPEN_EVENT && event.master->eventSubType1 == mapType)
      return Days::BeginOf(event.DayAfter());
  return 0;
}

bool LiveEvent::HasReward(const Member& member) {
  return std::ranges::any_of(Listed(member.now), [&](const LiveEvent& event) {
    return std::ranges::any_of(Describe(member, event).lstEventReward, [](const SEvent_Reward& reward) {
      return reward.byIsReward == static_cast<uint8_t>(EEVENT_REWARD::ALRAM);
    });
  });
}

int64_t LiveEvent::UID() const {
  return int64_t{firstDay} * 10000 + master->PID;
}

// Those that run come first. Of the others he only sees those in which he has won something.
void Answer(Member& member, const Req_Event_List&, Rpy_Event_List& reply) {
  const auto runs = [](const SEvent& event) { return event.lEventRemainTime > 0; };
  const auto hasPaid = [](const SEvent_Reward& reward) {
    return reward.byIsReward != static_cast<uint8_t>(EEVENT_REWARD::NONE);
  };
  for (const LiveEvent& event : LiveEvent::Listed(member.now)) {
    SEvent told = Describe(member, event);
    if (runs(told) || std::ranges::any_of(told.lstEventReward, hasPaid)) reply.lstEvent.push_back(std::move(told));
  }
  std::ranges::stable_partition(reply.lstEvent, runs);
}

void Answer(Member& member, const Req_Event_Reward& request, Rpy_Event_Reward& reply) {
  const auto events = LiveEvent::Listed(member.now);
  const auto event = std::ranges::find(events, request.lEventUID, &LiveEvent::UID);
  if (event == events.end()) Refuse(EEVENT_RESULT_NOT_EXIST_EVENT);
  const int number = request.iSeqNo;
  const SEvent told = Describe(member, *event);
  if (number < 1 || number > std::ssize(told.lstEventReward)) Refuse(EEVENT_RESULT_INVALID_PID);
  const auto state = static_cast<EEVENT_REWARD>(told.lstEventReward[static_cast<size_t>(number - 1)].byIsReward);
  if (state == EEVENT_REWARD::RECEIVED) Refuse(EEVENT_RESULT_COMPENSATION_ALREADY_RECEIVED);
  if (state == EEVENT_REWARD::NONE) Refuse(EEVENT_RESULT_CONDITION_NOT_FIT);

  RewardOf(*event, number).Use(member);
  for (const auto& thing : event->plan->steps[static_cast<size_t>(number - 1)].rewards)
    member.GiveReward(thing, 1, reply.lst_reward);
  reply.lEventUID = request.lEventUID;
  reply.iSeqNo = number;
}
