#pragma once

#include <memory>
#include <vector>

#include "model/social/UserData_MyUnionInfo.h"
#include "model/social/UserData_ScoutMember.h"

// The player's union, and whoever he last looked for: other unions, players to invite, and those who want to join.
class UserData_Union {
 public:
  using UnionList = std::vector<std::shared_ptr<UserData_UnionInfoBase>>;
  using ScoutMemberList = std::vector<std::shared_ptr<UserData_ScoutMember>>;

  const std::shared_ptr<UserData_MyUnionInfo>& MyUnionInfo() const { return m_myUnionInfo; }
  UserData_MyUnionInfo::UNION_MEMBET_TYPE MyMemberType() const { return m_myUnionInfo->MyMemberType(); }
  UnionList GetSearchUnionList() const { return m_searchUnionList; }
  ScoutMemberList GetScoutMemberList() const { return m_scoutMemberList; }
  ScoutMemberList GetApplicantsList() const { return m_applicantsList; }

  void Recv_Rpy_Union_Member_Supervise(const Rpy_Union_Member_Supervise& reply);
  void SetSearchUnionList(const std::vector<TUnion>& unions);
  // Experienced players come first, then those who were here last.
  void SetScoutMemberList(std::vector<TUnionScoutMember> players);
  void SetApplicantsList(const std::vector<TUnionScoutMember>& players);
  void RemoveScoutMember(int64_t userNo);

 private:
  const std::shared_ptr<UserData_MyUnionInfo> m_myUnionInfo = std::make_shared<UserData_MyUnionInfo>();
  UnionList m_searchUnionList;
  ScoutMemberList m_scoutMemberList, m_applicantsList;
};
