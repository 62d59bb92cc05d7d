#include "ui/unions/UIUnionMemberListCell.h"

#include <algorithm>

#include "data/WarRankTables.h"
#include "framework/base/Parts.h"
#include "net/messages/NetManager_GS.h"
#include "net/records/Friend.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(UIUnionMemberListCell)

void SortUnionMembers(UserData_MyUnionInfo::MemberList& members) {
  std::ranges::stable_sort(members, std::greater(), [](const UserData_MyUnionInfo::UnionMember& member) {
    return std::tuple(member.eMemberType, static_cast<uint8_t>(member.iUserLv),
                      static_cast<uint8_t>(member.WarGrade()));
  });
}

void UIUnionMemberListCell::SetData(const Member& member) {
  m_userNo = member.lUserNo;
  SetText(m_nickName, member.strUserName);
  SetConvCode(m_barqueLevel, "UI00201", {member.iUserLv});
  const MasterData_WarRank* grade = MasterTable_WarRank::GetRankData(member.WarGrade());
  SetConvCode(m_warGrade, grade ? grade->nameString : std::string());
  SetConvCode(m_memberType, member.MemberTypeCode());
  const auto [id, number] = member.GetLastLoginTimeString();
  SetConvCode(m_lastLogin, id, {number});
}

void UIUnionMemberListCell::OnCellClick() {
  NetManager_GS::Send_Req_User_Profile({.lUserNo = m_userNo});
}
