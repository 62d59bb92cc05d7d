/*
 * Turns the quest table and the server's progress into lists by quest type, sorted so that rewards
 * to take come first. A full list rebuilds everything, while a completion reply marks quests in
 * place, appends their followers and counts towards the daily or weekly totals. One timer serves
 * the whole model: it is set for the daily reset after a full list, then for the type last asked
 * for through GetMyQuestList. When it runs out, the full list is requested again.
 */
#include "model/content/UserData_Quest.h"

#include <algorithm>
#include <set>
#include <tuple>

#include "data/WarRankTables.h"
#include "net/messages/NetManager_GS.h"
#include "util/Format.h"

namespace {
// Counts of this one are war grades. They begin with 1, and progress begins with 0.
int ToProgress(QuestDefine::ECONDITION condition, int count) {
  // Grade 5 is stored as 4, so that a player at grade 1 stands at 0; max keeps a count of 0 from
  // turning into -1.
  return condition == QuestDefine::ECONDITION::WAR_CLASSES_ACHIEVE ? std::max(count - 1, 0) : count;
}

void Sort(UserData_MyQuest::QuestList& quests) {
  std::ranges::stable_sort(quests, {}, [](const UserData_MyQuest::QuestRef& quest) {
    // False comes before true: a quest with its reward waiting (false, false, 7) stands before an
    // open one (true, false, 3), and that before a finished one (true, true, 1).
    return std::tuple(!quest->CanRecvReward(), quest->IsComplete(), quest->m_questPID);
  });
}

// Quests that come only after one of these.
std::set<int> FindLaterQuests(const std::vector<TQuest>& quests) {
  std::set<int> later;
  for (const TQuest& progress : quests) {
    const MasterData_Quest* quest = MasterTable_Quest::GetData(progress.iQuestPID);
    // nextOrder is the PID of the follower. With 10, 11 and 12 in a row, progress on 10 yields 11
    // and 12. insert fails on a quest already found, which ends the walk where chains meet or run
    // in a circle.
    while (quest && quest->nextOrder > 0 && later.insert(quest->nextOrder).second)
      quest = MasterTable_Quest::GetData(quest->nextOrder);
  }
  return later;
}

// Server times are seconds from now.
int64_t ToMoment(int64_t remainTime) {
  return remainTime > 0 ? TimeUtil::DateTimeToUnixTimestamp() + remainTime : 0;
}
}  // namespace

// The count is set to the maximum, so that the progress text of a finished quest reads full, as
// (5/5).
UserData_Quest::UserData_Quest(const MasterData_Quest& quest)
    : UserData_Quest(quest, {.iQuestPID = quest.PID,
                             .iCurCount = quest.maxCount,
                             .iCondition = static_cast<int32_t>(quest.eCondition),
                             .byState = c_complete}) {}

// Members are initialised in the order of their declaration, so m_condition has to stay declared
// before both counts, whose ToProgress calls read it.
UserData_Quest::UserData_Quest(const MasterData_Quest& quest, const TQuest& progress)
    : m_questPID(quest.PID),
      m_questType(quest.eQuestType),
      m_title(quest.titleStrPID),
      m_desc(quest.descStrPID),
      m_link(quest.eLink),
      m_lstReward(quest.rewards),
      m_condition(static_cast<QuestDefine::ECONDITION>(progress.iCondition)),
      m_maxCount(ToProgress(m_condition, quest.maxCount)),
      m_curCount(ToProgress(m_condition, progress.iCurCount)),
      m_state(progress.byState) {}

std::pair<std::string, std::string> UserData_Quest::GetDescText() const {
  // Adds back the 1 that ToProgress took: a stored 4 gives the name of grade 5. Without such a
  // grade the bare number is used.
  const MasterData_WarRank* grade = m_condition == QuestDefine::ECONDITION::WAR_CLASSES_ACHIEVE
                                        ? MasterTable_WarRank::GetData(m_maxCount + 1)
                                        : nullptr;
  return {m_desc, grade ? grade->nameString : std::to_string(m_maxCount)};
}

std::string UserData_Quest::GetProgressText() const {
  return Format("({0}/{1})", std::min(m_curCount, m_maxCount), m_maxCount);
}

UserData_MyQuest::QuestList UserData_MyQuest::GetMyQuestList(EQUEST_TYPE type) {
  if (!instance() || !instance()->m_dicMyQuest.contains(type)) return {};
  instance()->SetTimer(type);
  return instance()->m_dicMyQuest[type];
}

UserData_MyQuest::QuestRef UserData_MyQuest::GetCurAccureQuest(EQUEST_TYPE type) {
  if (!instance()) return nullptr;
  const QuestList& quests = instance()->m_dicMyQuest[type];
  const auto open = std::ranges::find(quests, false, &UserData_Quest::IsComplete);
  return open != quests.end() ? *open : quests.empty() ? nullptr : quests.back();
}

bool UserData_MyQuest::ExistCanRecvQuest(EQUEST_TYPE type) {
  return instance() && std::ranges::any_of(instance()->m_dicMyQuest[type], &UserData_Quest::CanRecvReward);
}

int64_t UserData_MyQuest::SpecialQuestCloseRemainTime() {
  return instance() ? std::max<int64_t>(instance()->m_specialQuestCloseTime - TimeUtil::DateTimeToUnixTimestamp(), 0)
                    : 0;
}

void UserData_MyQuest::SetTimer(EQUEST_TYPE type) {
  // Special quests share the daily reset; types without a reset get 0.
  SetTimeValue(type == EQUEST_DAILY || type == EQUEST_SPECIAL ? m_dailyQuestResetTime
               : type == EQUEST_WEEKLY                        ? m_weeklyQuestResetTime
                                                              : 0);
}

void UserData_MyQuest::UpdateTime(TimeEventData& data) {
  if (data.isDone())
    NetManager_GS::Send_Req_Quest_List();
  else
    UserData_TimeDataBaseSingletonT::UpdateTime(data);
}

void UserData_MyQuest::Recv_Rpy_Quest_List(const Rpy_Quest_List& reply) {
  if (!instance()) return;
  auto& lists = instance()->m_dicMyQuest;
  lists.clear();
  const std::set<int> later = FindLaterQuests(reply.lst_quest);
  MasterTable_Quest::IterateTable([&](const MasterData_Quest& quest) {
    // With 10, 11 and 12 in a row and only 11 reported, 11 gets its progress, 12 is left out as a
    // later quest, and 10 counts as done.
    const auto progress = std::ranges::find(reply.lst_quest, quest.PID, &TQuest::iQuestPID);
    if (progress != reply.lst_quest.end())
      lists[quest.eQuestType].push_back(std::make_shared<UserData_Quest>(quest, *progress));
    else if (!later.contains(quest.PID))
      lists[quest.eQuestType].push_back(std::make_shared<UserData_Quest>(quest));
  });
  for (auto& [type, quests] : lists) Sort(quests);

  instance()->m_specialEventTitle = reply.strEventTitle;
  instance()->m_dailyQuestResetTime = ToMoment(reply.lDailyResetRemainTime);
  instance()->m_weeklyQuestResetTime = ToMoment(reply.lWeekResetRemainTime);
  instance()->m_specialQuestCloseTime = ToMoment(reply.lSpecialMissionCloseRemainTime);
  instance()->SetTimer(EQUEST_DAILY);
}

void UserData_MyQuest::Recv_Rpy_Quest_Complete(const Rpy_Quest_Complete& reply) {
  if (instance()) instance()->Complete({reply.iCompleteQuestPID}, {reply.tNextQuest});
}

void UserData_MyQuest::Recv_Rpy_All_Quest_Complete(const Rpy_All_Quest_Complete& reply) {
  if (instance()) instance()->Complete(reply.lst_complete_quest_pid, reply.lst_next_quest);
}

// All of one kind. Those of a day or a week count for another one.
void UserData_MyQuest::Complete(const std::vector<int32_t>& completed, const std::vector<TQuest>& next) {
  if (completed.empty()) return;
  // The type comes from the first PID the table knows, and all the rest is filed under it.
  const auto known = std::ranges::find_if(completed, [](int32_t pid) { return MasterTable_Quest::ContainsKey(pid); });
  const EQUEST_TYPE type = MasterTable_Quest::GetQuestTypeByPID(known == completed.end() ? 0 : *known);
  QuestList& quests = m_dicMyQuest[type];
  for (const QuestRef& quest : quests)
    if (std::ranges::count(completed, quest->m_questPID)) quest->m_state = UserData_Quest::c_complete;
  for (const TQuest& progress : next)
    if (const MasterData_Quest* quest = MasterTable_Quest::GetData(progress.iQuestPID))
      quests.push_back(std::make_shared<UserData_Quest>(*quest, progress));

  // References into a std::map stay valid when operator[] adds an entry, so quests can still be
  // sorted below. Three daily quests completed at once raise the count of each quest in the daily
  // total list by 3.
  if (type == EQUEST_DAILY || type == EQUEST_WEEKLY)
    for (const QuestRef& quest : m_dicMyQuest[type == EQUEST_DAILY ? EQUEST_DAILY_ACCURE : EQUEST_WEEKLY_ACCURE])
      quest->m_curCount += static_cast<int>(completed.size());
  Sort(quests);
}
