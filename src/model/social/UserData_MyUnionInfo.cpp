#include "model/social/UserData_MyUnionInfo.h"

#include <algorithm>

#include "data/WarRankTables.h"
#include "model/account/UserData_Account.h"
#include "net/records/Login.h"

using Member = UserData_MyUnionInfo::UnionMember;
using UNION_MEMBET_TYPE = UserData_MyUnionInfo::UNION_MEMBET_TYPE;

Member::UnionMember(const TUnionMember& member)
    : lUserNo(member.lUserNo),
      strUserName(member.strUserName),
      eMemberType(static_cast<UNION_MEMBET_TYPE>(member.byMemberType)),
      iUserLv(GetLevelOf<MasterTable_BarqueLevel>(member.iUserExp)),
      iBattleLv(GetLevelOf<MasterTable_BattleLevel>(member.iBattlePoint)),
      iDonate(member.iDonate),
      masterWarGrade(MasterTable_WarRank::GetData(member.byWarGrade)),
      bLogin(member.byIsLogin == 1),
      time_AfterLastLogin(TimeSpan::FromSeconds(member.lTime_AfterLastLogin)) {}

int Member::WarGrade() const {
  return masterWarGrade ? masterWarGrade->PID : 1;
}

std::string Member::MemberTypeCode() const {
  switch (eMemberType) {
    case UNION_MEMBET_TYPE::MEMBER:
      return "UNION00007";
    case UNION_MEMBET_TYPE::SUB_LEADER:
      return "UNION00006";
    case UNION_MEMBET_TYPE::LEADER:
      return "UNION00005";
    default:
      return {};
  }
}

std::pair<std::string, int> Member::GetLastLoginTimeString() const {
  if (bLogin) return {"UI00234", 0};
  if (time_AfterLastLogin.Days() >= 1) return {"UI00235", time_AfterLastLogin.Days()};
  if (time_AfterLastLogin.Hours() >= 1) return {"UI00236", time_AfterLastLogin.Hours()};
  return {"UI00237", std::max(time_AfterLastLogin.Minutes(), 1)};
}

std::optional<Member> UserData_MyUnionInfo::GetUnionMember(int64_t userNo) const {
  const auto found = std::ranges::find(m_unionMemberList, userNo, &UnionMember::lUserNo);
  return found == m_unionMemberList.end() ? std::nullopt : std::optional(*found);
}

UNION_MEMBET_TYPE UserData_MyUnionInfo::GetMemberType(int64_t userNo) const {
  const auto member = GetUnionMember(userNo);
  return member ? member->eMemberType : UNION_MEMBET_TYPE::ERROR;
}

bool UserData_MyUnionInfo::IsSoloUnion() const {
  return m_unionMemberList.size() == 1 && m_myMemberType == UNION_MEMBET_TYPE::LEADER;
}

void UserData_MyUnionInfo::Recv_Rpy_Login(const Rpy_Login& reply) {
  SetData(reply.lUnionNo, reply.strUnionName, reply.iUnionEmblem);
  SetMemberList(reply.lst_union_member);
}

void UserData_MyUnionInfo::Recv_Rpy_Union_Info(const Rpy_Union_Info& reply) {
  m_myUnionRank = reply.iMyUnionRank;
  SetData(reply.tMyUnionInfo);
  SetMemberList(reply.lst_union_member);
  m_reqJoinUnionName = reply.strReqJoinUnionName;
}

void UserData_MyUnionInfo::SetMemberList(const std::vector<TUnionMember>& members) {
  m_unionMemberList = MemberList(members.begin(), members.end());
  if (const auto me = GetUnionMember(UserData_Account::userNo())) m_myMemberType = me->eMemberType;
}

void UserData_MyUnionInfo::Recv_Rpy_Union_Member_Supervise(const Rpy_Union_Member_Supervise& reply) {
  switch (reply.byManageType) {
    case EUNION_LEADER_CHANGE:
      return LeaderChange(reply.lTargetUserNo);
    case EUNION_SUB_LEADER_APPOINT:
      return ChangeMemberType(reply.lTargetUserNo, UNION_MEMBET_TYPE::SUB_LEADER);
    case EUNION_USER_KICK:
      return MemberBanish(reply.lTargetUserNo);
    case EUNION_USER_JOIN_ACCEPT:
      return MemberJoin(reply.tUnionMember);
    case EUNION_SUB_LEADER_DISMISS:
      return ChangeMemberType(reply.lTargetUserNo, UNION_MEMBET_TYPE::MEMBER);
  }
}

void UserData_MyUnionInfo::ChangeMemberType(int64_t userNo, UNION_MEMBET_TYPE type) {
  const auto found = std::ranges::find(m_unionMemberList, userNo, &UnionMember::lUserNo);
  if (found != m_unionMemberList.end()) found->eMemberType = type;
}

void UserData_MyUnionInfo::LeaderChange(int64_t userNo) {
  const auto leader = std::ranges::find(m_unionMemberList, UNION_MEMBET_TYPE::LEADER, &UnionMember::eMemberType);
  if (leader == m_unionMemberList.end()) return;
  leader->eMemberType = UNION_MEMBET_TYPE::MEMBER;
  ChangeMemberType(userNo, UNION_MEMBET_TYPE::LEADER);
}

void UserData_MyUnionInfo::MemberJoin(const TUnionMember& member) {
  if (GetUnionMember(member.lUserNo)) return;
  m_unionMemberList.emplace_back(member);
  SetMemberCount(m_unionMemberList.size());
}

// Who sends a leader away takes his place.
void UserData_MyUnionInfo::MemberBanish(int64_t userNo) {
  if (GetMemberType(userNo) == UNION_MEMBET_TYPE::LEADER) LeaderChange(UserData_Account::userNo());
  const auto found = std::ranges::find(m_unionMemberList, userNo, &UnionMember::lUserNo);
  if (found == m_unionMemberList.end()) return;
  m_unionMemberList.erase(found);
  SetMemberCount(m_unionMemberList.size());
}
