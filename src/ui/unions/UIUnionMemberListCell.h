#pragma once

#include "framework/lists/UIScrollCell.h"
#include "framework/texts/UITextConverter.h"
#include "model/social/UserData_MyUnionInfo.h"

// The leader first, then his deputies; among equals who has come further.
void SortUnionMembers(UserData_MyUnionInfo::MemberList& members);

// A member of the player's union. A tap tells more about him.
class UIUnionMemberListCell : public UIScrollCell {
 public:
  using Member = UserData_MyUnionInfo::UnionMember;

  virtual void SetData(const Member& member);

  void OnCellClick() override;

 protected:
  int64_t userNo() const { return m_userNo; }

 private:
  Ref<Text> m_nickName;
  Ref<UITextConverter> m_barqueLevel, m_warGrade, m_memberType, m_lastLogin;
  int64_t m_userNo = -1;
  SCENE_FIELDS(UIScrollCell, m_nickName, m_barqueLevel, m_warGrade, m_memberType, m_lastLogin)
};
