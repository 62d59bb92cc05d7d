#pragma once

#include "framework/lists/Forward.h"
#include "model/social/UserData_Union.h"
#include "platform/ui/Forward.h"
#include "ui/unions/UIUnionMemberListCell.h"

// How often somebody has won, lost and drawn in the arena.
class UIUnionLocalizeUserArenaHistory : public UICombinedTextConverter {
 public:
  void Set(int win, int lose, int draw);

 protected:
  bool isCallEventOnEnable() const override { return true; }
  bool isNeedRefreshText() const override { return true; }
  std::string GetCombinedText() const override;

 private:
  int m_win = 0, m_lose = 0, m_draw = 0;
  SCENE_FIELDS(UICombinedTextConverter)
};

// Somebody who wants to join. A tap tells more about him.
class UIUnionApplicantCell : public UIScrollCell {
 public:
  Event<const std::string&> m_onAnswer;  // who is taken in, or nobody

  void SetData(const std::shared_ptr<UserData_ScoutMember>& player);
  void OnClickAccept();

  void OnCellClick() override;

 protected:
  int64_t m_userNo = -1;
  std::string m_userName;

 private:
  Ref<Text> m_txtName;
  Ref<UITextConverter> m_barqueLevel, m_warGrade, m_battleLevel;
  Ref<UIUnionLocalizeUserArenaHistory> m_arenaHistory;
  SCENE_FIELDS(UIScrollCell, m_txtName, m_barqueLevel, m_warGrade, m_battleLevel, m_arenaHistory)
  SCENE_HANDLERS(OnClickAccept)
};

// Somebody who could be asked to.
class UIUnionMemberScoutCell : public UIUnionApplicantCell {
 public:
  Event<int64_t> m_onScout;  // who has been asked

  void OnClickScout();

 private:
  SCENE_FIELDS(UIUnionApplicantCell, m_onScout)
  SCENE_HANDLERS(OnClickScout)
};

class UIUnionApplicantsList : public BehaviourEx {
 public:
  void Refresh();
  void ShowAnswer(bool isIn);  // whoever was taken in may have thought better of it
  void OnClickRefresh();

  void Awake() override;
  void OnEnable() override;

 private:
  void OnAnswer(const std::string& welcomed) { m_welcomed = welcomed; }

  Ref<UIScrollContent> m_scrollContent;
  Ref<SceneObject> m_listEmpty;
  UserData_Union::ScoutMemberList m_lstPlayer;
  std::string m_welcomed;
  SCENE_FIELDS(BehaviourEx, m_scrollContent, m_listEmpty)
  SCENE_HANDLERS(OnClickRefresh)
};

// Finds new members for the union.
class UIUnionMemberScout : public BehaviourEx {
 public:
  int64_t CurUserNo() const { return m_curUserNo; }  // who was asked last, -1 for nobody
  void ShowInvited();                                // him, while he is still in the list
  void Refresh();
  void OnClickRefresh();
  void OnClickSearch();

  void Awake() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  void OnScout(int64_t userNo) { m_curUserNo = userNo; }

  Ref<UIScrollContent> m_scrollContent;
  Ref<InputField> m_inputName;
  Ref<UITextConverter> m_guide;
  UserData_Union::ScoutMemberList m_lstPlayer;
  int64_t m_curUserNo = -1;
  SCENE_FIELDS(BehaviourEx, m_scrollContent, m_inputName, m_guide)
  SCENE_HANDLERS(OnClickRefresh, OnClickSearch)
};
