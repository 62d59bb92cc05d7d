#include "server/daily/Events.h"

#include <algorithm>

#include "server/Answers.h"
#include "server/Days.h"
#include "server/Member.h"
#include "server/daily/Goals.h"
#include "server/offers/Allowance.h"

namespace {
constexpr int c_daysInTurn = MasterData_EventPlan::c_weeks * 7;

Allowance RewardOf(const Event& event, int step) {
  return {eAllowance::EventStep, event.UID() * 100 + step, ENONE_UPDATE};
}

SEvent Describe(const Member& member, const Event& event) {
  const MasterData_EventPlan& plan = *event.plan;
  const int64_t begin = Days::BeginOf(event.firstDay), end = Days::BeginOf(event.firstDay + plan.days),
                endOfClaims = Days::BeginOf(event.firstDay + plan.days + plan.daysToClaim);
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
              .iEventUserValue = plan.percent ? plan.percent : Goals::Reached(member, plan.eCondition, event.firstDay),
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

std::vector<Event> Event::Around(int64_t moment) {
  const int today = Days::Of(moment), monday = Days::FirstOf(EWEEK, today);
  // Weeks are counted from the first Monday of 1970.
  const int turn = monday - monday / 7 % MasterData_EventPlan::c_weeks * 7;
  std::vector<Event> events;
  MasterTable_Event::IterateTable([&](const MasterData_EventList& list) {
    for (const MasterData_Event& master : list.m_lstEventData)
      if (const MasterData_EventPlan* plan = MasterTable_EventPlan::GetData(master.PID))
        for (const int firstDay : {turn - c_daysInTurn + plan->firstDay, turn + plan->firstDay})
          if (firstDay <= today && today < firstDay + plan->days + plan->daysToClaim)
            events.push_back({static_cast<EEVENT_TYPE>(list.PID), &master, plan, firstDay});
  });
  return events;
}

int Event::Bonus(int64_t moment, int eventPID) {
  for (const Event& event : Around(moment))
    if (event.master->PID == eventPID && event.IsOn(moment)) return event.plan->percent;
  return 0;
}

bool Event::HasReward(const Member& member) {
  return std::ranges::any_of(Around(member.now), [&](const Event& event) {
    return std::ranges::any_of(Describe(member, event).lstEventReward, [](const SEvent_Reward& reward) {
      return reward.byIsReward == static_cast<uint8_t>(EEVENT_REWARD::ALRAM);
    });
  });
}

bool Event::IsOn(int64_t moment) const {
  return Days::Of(moment) < firstDay + plan->days;
}
int64_t Event::UID() const {
  return int64_t{firstDay} * 10000 + master->PID;
}

void Answer(Member& member, const Req_Event_List&, Rpy_Event_List& reply) {
  for (const Event& event : Event::Around(member.now)) reply.lstEvent.push_back(Describe(member, event));
}

void Answer(Member& member, const Req_Event_Reward& request, Rpy_Event_Reward& reply) {
  const auto events = Event::Around(member.now);
  const auto event = std::ranges::find(events, request.lEventUID, &Event::UID);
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
