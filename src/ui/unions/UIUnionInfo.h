#pragma once

#include "framework/controls/Forward.h"
#include "framework/lists/Forward.h"
#include "framework/pictures/Forward.h"
#include "ui/unions/UIUnionMemberListCell.h"

// All about one union. Of the player's own it also shows who is in it; others he can ask to take him in.
class UIUnionInfo : public BehaviourEx {
 public:
  using UnionRef = std::shared_ptr<UserData_UnionInfoBase>;

  void SetUI(const UnionRef& shown);
  void SetUnionRank(int rank);
  void OnClickJoin();
  void OnClick_Leader();
  void Recv_Rpy_Union_Join();

  void Awake() override;

 private:
  void ShowNotice(const std::string& notice);
  void ShowMembers(const UserData_MyUnionInfo* mine);

  Ref<ImageEx> m_emblem, m_countryFlag;
  Ref<Text> m_unionName, m_leaderName, m_memberCount, m_bonus;
  Ref<UITextConverter> m_nationName, m_level, m_rank, m_score;
  Ref<UISlider> m_levelExp;
  Ref<UIScrollContent> m_noticeList, m_memberList;
  Ref<SceneObject> m_memberListBlock, m_btnManagement, m_btnJoin;

  UserData_MyUnionInfo::MemberList m_lstMember;
  std::string m_shownName;
  int64_t m_unionNo = -1;  // -1 for the player's own
  int64_t m_leaderUserNo = -1;
  SCENE_FIELDS(BehaviourEx, m_emblem, m_countryFlag, m_unionName, m_leaderName, m_memberCount, m_bonus, m_nationName,
               m_level, m_rank, m_score, m_levelExp, m_noticeList, m_memberList, m_memberListBlock, m_btnManagement,
               m_btnJoin)
  SCENE_HANDLERS(OnClickJoin, OnClick_Leader)
};
