/*
 * Lists a player's quests, judges whether they are done and pays their rewards. A Quests object
 * reads the finished quests and the event with special quests once, when it is made, and Open goes
 * by that; counts are looked up anew by each Describe. Finish writes to the member but leaves the
 * object as it was, so a quest that it has just finished is still in Open until a new Quests is
 * made.
 */
#include "server/daily/Quests.h"

#include <algorithm>

#include "server/Answers.h"
#include "server/Days.h"
#include "server/daily/Goals.h"
#include "server/offers/Allowance.h"

namespace {
ESHOP_UPDATE_CYCLE CycleOf(EQUEST_TYPE type) {
  switch (type) {
    case EQUEST_DAILY:
    case EQUEST_DAILY_ACCURE:
      return EDAY;
    case EQUEST_WEEKLY:
    case EQUEST_WEEKLY_ACCURE:
      return EWEEK;
    default:
      return ENONE_UPDATE;
  }
}

std::optional<LiveEvent> EventWithQuests(int64_t moment) {
  for (const LiveEvent& event : LiveEvent::Now(moment))
    if (event.plan->specialQuests) return event;
  return std::nullopt;
}

const MasterData_Quest& OpenQuest(const Quests& quests, int pid) {
  const MasterData_Quest* quest = MasterTable_Quest::GetData(pid);
  if (!quest) Refuse(EQUEST_RESULT_INVALID_QUEST);
  // Compares addresses, so GetData and Open must point to the same table rows. A quest that still
  // waits for the one before it is refused here too.
  if (!std::ranges::count(quests.Open(), quest)) Refuse(EQUEST_RESULT_ALREAY_COMPLETED);
  return *quest;
}
const MasterData_Quest* NextOf(const MasterData_Quest& quest) {
  return quest.nextOrder ? MasterTable_Quest::GetData(quest.nextOrder) : nullptr;
}
}  // namespace

Quests::Quests(const Member& member) : m_player(member), m_event(EventWithQuests(member.now)) {
  // A row with until 0 counts for good. Others stop counting once their time has passed, which
  // opens a daily or weekly quest again without deleting anything.
  for (const auto& [pid] :
       member.db.All<int>("SELECT subject FROM purchase WHERE player = ? AND what = ? AND (until = 0 OR until > ?)",
                          member.no, eAllowance::Quest, member.now))
    m_finished.insert(pid);
}

std::vector<const MasterData_Quest*> Quests::Open() const {
  return MasterTable_Quest::GetAsDataList([&](const MasterData_Quest& quest) {
    return (quest.eQuestType != EQUEST_SPECIAL || m_event) && !m_finished.contains(quest.PID) &&
           (!quest.preOrder || m_finished.contains(quest.preOrder));
  });
}

TQuest Quests::Describe(const MasterData_Quest& quest) const {
  const ESHOP_UPDATE_CYCLE cycle = CycleOf(quest.eQuestType);
  Days::Period when = Member::c_ever;
  if (cycle != ENONE_UPDATE) when = Days::Period::Since(Days::FirstOf(cycle, Days::Of(m_player.now)));
  // Needs m_event, which Open makes sure of for the special quests it lists.
  if (quest.eQuestType == EQUEST_SPECIAL) when = Days::Period::Since(m_event->firstDay);
  // These count the weekly quests finished this week, whatever their own condition says.
  const int count = quest.eQuestType == EQUEST_WEEKLY_ACCURE
                        ? m_player.HasDone(eDeed::FinishedQuest, when, EQUEST_WEEKLY)
                        : Goals::Reached(m_player, quest.eCondition, when);
  return {quest.PID, count, static_cast<int>(quest.eCondition), 1};
}

bool Quests::IsDone(const MasterData_Quest& quest) const {
  return Describe(quest).iCurCount >= quest.maxCount;
}
bool Quests::HasReward() const {
  return std::ranges::any_of(Open(), [&](const MasterData_Quest* quest) { return IsDone(*quest); });
}

void Quests::Finish(Member& member, const MasterData_Quest& quest, std::vector<TReward>& rewards) const {
  const int untilDay = quest.eQuestType == EQUEST_SPECIAL ? m_event->DayAfter() : 0;
  Allowance{eAllowance::Quest, quest.PID, CycleOf(quest.eQuestType), untilDay}.Use(member);
  // This count is what DAILY_QUEST_CLEAR and the EQUEST_WEEKLY_ACCURE quests go by, with the type
  // as its subject.
  member.Report(eDeed::FinishedQuest, quest.eQuestType);
  for (const auto& thing : quest.rewards) member.GiveReward(thing, 1, rewards);
}

void Answer(Member& member, const Req_Quest_List&, Rpy_Quest_List& reply) {
  reply.lDailyResetRemainTime = Allowance{.cycle = EDAY}.RemainTime(member);
  reply.lWeekResetRemainTime = Allowance{.cycle = EWEEK}.RemainTime(member);
  const Quests quests(member);
  if (const auto& event = quests.SpecialEvent()) {
    reply.lSpecialMissionCloseRemainTime = Days::BeginOf(event->DayAfter()) - member.now;
    reply.strEventTitle = event->master->conditionTitleText;
  }
  for (const MasterData_Quest* quest : quests.Open()) reply.lst_quest.push_back(quests.Describe(*quest));
}

void Answer(Member& member, const Req_Quest_Complete& request, Rpy_Quest_Complete& reply) {
  const Quests quests(member);
  const MasterData_Quest& quest = OpenQuest(quests, request.iCompleteQuestPID);
  if (!quests.IsDone(quest)) Refuse(EQUEST_RESULT_NOT_ENOUGH_COMPLETE_CONDITION);
  quests.Finish(member, quest, reply.lst_reward);
  reply.iCompleteQuestPID = quest.PID;
  // Describe doesn't ask whether a quest is open, so the next one can be shown although this
  // object still holds it back.
  if (const MasterData_Quest* next = NextOf(quest)) reply.tNextQuest = quests.Describe(*next);
}

void Answer(Member& member, const Req_All_Quest_Complete& request, Rpy_All_Quest_Complete& reply) {
  const Quests quests(member);
  // The list is made once, before anything is finished. When quest B follows A and both have
  // reached their counts, this request finishes A and shows B, and B takes another request.
  for (const MasterData_Quest* quest : quests.Open()) {
    if (quest->eQuestType != request.byQuestType || !quests.IsDone(*quest)) continue;
    quests.Finish(member, *quest, reply.lst_reward);
    reply.lst_complete_quest_pid.push_back(quest->PID);
    if (const MasterData_Quest* next = NextOf(*quest)) reply.lst_next_quest.push_back(quests.Describe(*next));
  }
  if (reply.lst_complete_quest_pid.empty()) Refuse(EQUEST_RESULT_NOT_ENOUGH_COMPLETE_CONDITION);
}
