/*
 * Finds an event by its type and four subtypes, a quest's type by its key, and a greeting for the
 * player's nation. Greetings rest on what the log-in reply leaves in the table's instance: until
 * Recv_Rpy_GS_Login has run, MyGroups is empty and GetHomeMsgData returns null.
 */
#include "data/LiveContentTables.h"

#include <algorithm>

#include "data/MapTables.h"
#include "net/records/Login.h"
#include "util/PickIndex.h"

const MasterData_Event* MasterData_EventList::Find(
    const std::function<bool(const MasterData_Event&)>& predicate) const {
  // The first match wins. The result points into m_lstEventData, so it lasts no longer than this
  // list.
  const auto found = std::ranges::find_if(m_lstEventData, predicate);
  return found == m_lstEventData.end() ? nullptr : &*found;
}

const MasterData_Event* MasterTable_Event::GetData(uint8_t eventType, uint8_t byEventSubTypeEnum1,
                                                   uint8_t byEventSubTypeEnum2, int eventSubType1, int eventSubType2) {
  const MasterData_EventList* list = MasterTableIntKey::GetData(eventType);
  if (!list) return nullptr;
  // All four subtypes must be equal, and 0 is no wildcard: an event with subTypeEnum2 of 2 isn't
  // found by asking for 0.
  return list->Find([&](const MasterData_Event& event) {
    return event.subTypeEnum1 == byEventSubTypeEnum1 && event.subTypeEnum2 == byEventSubTypeEnum2 &&
           event.eventSubType1 == eventSubType1 && event.eventSubType2 == eventSubType2;
  });
}

EQUEST_TYPE MasterTable_Quest::GetQuestTypeByPID(int pid) {
  const MasterData_Quest* quest = GetData(pid);
  return quest ? quest->eQuestType : EQUEST_DAILY;
}

void MasterTable_HomeMsg::Recv_Rpy_GS_Login(const Rpy_Login& rpy) {
  if (!instance()) return;
  auto& table = static_cast<MasterTable_HomeMsg&>(*instance());
  table.m_country = static_cast<CBDefine::COUNTRY>(rpy.byCountry);
  // An unknown nation is only logged. The log-in still counts, and MyGroups then gives the empty
  // list because it finds no nation either.
  if (!MasterTable_Nation::GetData(table.m_country))
    LogFault(table.tableName(), "has nobody to greet nation " + std::to_string(rpy.byCountry));
  table.m_isLoggedIn = true;
}

const std::vector<int>& MasterTable_HomeMsg::MyGroups() {
  static const std::vector<int> s_none;
  const auto* table = static_cast<const MasterTable_HomeMsg*>(instance());
  const MasterData_Nation* nation =
      table && table->m_isLoggedIn ? MasterTable_Nation::GetData(table->m_country) : nullptr;
  return nation ? nation->lstHomeMsgGroupID : s_none;
}

const MasterData_HomeMsg* MasterTable_HomeMsg::GetHomeMsgData(int idx) {
  const std::vector<int>& groups = MyGroups();
  // The index counts the nation's groups and isn't a group's key: with the groups 7 and 9, index 1
  // means group 9 and index 2 gives null.
  if (idx < 0 || idx >= std::ssize(groups)) return nullptr;
  const int group = groups[static_cast<size_t>(idx)];
  const auto messages = GetAsDataList([&](const MasterData_HomeMsg& message) { return message.groupPID == group; });
  return messages.empty() ? nullptr : messages[PickIndex(messages.size())];
}
