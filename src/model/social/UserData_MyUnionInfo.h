#pragma once

#include <optional>
#include <vector>

#include "model/social/UserData_UnionInfoBase.h"
#include "util/TimeSpan.h"

struct MasterData_WarRank;
struct Rpy_Login;

// The player's own union, with its members and what he is among them. Who has none is in number 0.
class UserData_MyUnionInfo : public UserData_UnionInfoBase {
 public:
  enum class UNION_MEMBET_TYPE : int { MEMBER, SUB_LEADER, LEADER, ERROR };  // ERROR: nobody of this union

  struct UnionMember {
    explicit UnionMember(const TUnionMember& member);

    int WarGrade() const;
    std::string MemberTypeCode() const;  // a text's id
    // When he was here last: a text's id, and the number that belongs into it.
    std::pair<std::string, int> GetLastLoginTimeString() const;

    int64_t lUserNo;
    std::string strUserName;
    UNION_MEMBET_TYPE eMemberType;
    int iUserLv, iBattleLv, iDonate;
    const MasterData_WarRank* masterWarGrade;  // null when no table knows it
    bool bLogin;
    TimeSpan time_AfterLastLogin;
  };
  using MemberList = std::vector<UnionMember>;

  MemberList GetUnionMemberList() const { return m_unionMemberList; }
  std::optional<UnionMember> GetUnionMember(int64_t userNo) const;
  UNION_MEMBET_TYPE GetMemberType(int64_t userNo) const;
  // The player's own, as the server said with the last list of members.
  UNION_MEMBET_TYPE MyMemberType() const { return m_myMemberType; }
  bool IsSoloUnion() const;
  int MyUnionRank() const { return m_myUnionRank; }
  // The union that he wants to join.
  const std::string& ReqJoinUnionName() const { return m_reqJoinUnionName; }
  void SetReqJoinUnionName(const std::string& unionName) { m_reqJoinUnionName = unionName; }

  void Recv_Rpy_Login(const Rpy_Login& reply);
  void Recv_Rpy_Union_Info(const Rpy_Union_Info& reply);
  void Recv_Rpy_Union_Member_Supervise(const Rpy_Union_Member_Supervise& reply);

 private:
  void SetMemberList(const std::vector<TUnionMember>& members);
  void ChangeMemberType(int64_t userNo, UNION_MEMBET_TYPE type);
  void LeaderChange(int64_t userNo);
  void MemberJoin(const TUnionMember& member);
  void MemberBanish(int64_t userNo);

  MemberList m_unionMemberList;
  std::string m_reqJoinUnionName;
  UNION_MEMBET_TYPE m_myMemberType = UNION_MEMBET_TYPE::ERROR;
  int m_myUnionRank = 0;
};
