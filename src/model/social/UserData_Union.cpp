#include "model/social/UserData_Union.h"

#include <algorithm>
#include <tuple>

namespace {
void Remove(UserData_Union::ScoutMemberList& list, int64_t userNo) {
  const auto found = std::ranges::find(list, userNo, [](const auto& player) { return player->UserNo; });
  if (found != list.end()) list.erase(found);
}

// Windows may still show the old records.
template <class T, class Record>
void Replace(std::vector<std::shared_ptr<T>>& list, const std::vector<Record>& records) {
  list.clear();
  for (const Record& record : records) list.push_back(std::make_shared<T>(record));
}
}  // namespace

void UserData_Union::Recv_Rpy_Union_Member_Supervise(const Rpy_Union_Member_Supervise& reply) {
  m_myUnionInfo->Recv_Rpy_Union_Member_Supervise(reply);
  if (reply.byManageType == EUNION_USER_JOIN_ACCEPT || reply.byManageType == EUNION_USER_JOIN_REJECT)
    Remove(m_applicantsList, reply.lTargetUserNo);
}

void UserData_Union::SetSearchUnionList(const std::vector<TUnion>& unions) {
  Replace(m_searchUnionList, unions);
}

void UserData_Union::SetScoutMemberList(std::vector<TUnionScoutMember> players) {
  std::ranges::stable_sort(players, [](const TUnionScoutMember& a, const TUnionScoutMember& b) {
    return std::tie(b.iUserExp, b.strLastLoginTime, a.lUserNo) < std::tie(a.iUserExp, a.strLastLoginTime, b.lUserNo);
  });
  Replace(m_scoutMemberList, players);
}

void UserData_Union::SetApplicantsList(const std::vector<TUnionScoutMember>& players) {
  Replace(m_applicantsList, players);
}

void UserData_Union::RemoveScoutMember(int64_t userNo) {
  Remove(m_scoutMemberList, userNo);
}
