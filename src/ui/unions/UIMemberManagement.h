#pragma once

#include <array>

#include "framework/lists/Forward.h"
#include "framework/windows/WinKinds.h"
#include "platform/ui/Forward.h"
#include "ui/unions/UIUnionMemberListCell.h"

// A member, with what he has done for the union, and a way to what can be done about him.
class UIUnionManagementMemberListCell : public UIUnionMemberListCell {
 public:
  void SetData(const Member& member) override;
  void OnClickManagement(Ref<UILinkerByGUID> linker);

 private:
  Ref<Text> m_donate;
  Ref<UITextConverter> m_battleLevel;
  SCENE_FIELDS(UIUnionMemberListCell, m_donate, m_battleLevel)
  SCENE_HANDLERS(OnClickManagement)
};

class UIMemberManagement : public BehaviourEx {
 public:
  void Refresh();

  void Awake() override;
  void OnEnable() override { Refresh(); }

 private:
  Ref<UIScrollContent> m_scrollContent;
  UserData_MyUnionInfo::MemberList m_lstMember;
  SCENE_FIELDS(BehaviourEx, m_scrollContent)
};

struct WinMemberManagementPopupOpenParam : IWinOpenParam {
  explicit WinMemberManagementPopupOpenParam(int64_t userNo) : userNo(userNo) {}
  int64_t userNo;
};

// Gives a member another rank, or sends him away.
class WinMemberManagementPopup : public WinPopupBase {
 public:
  enum class ButtonType : int { LeaderChange, SubLeaderDelegation, SubLeaderDismiss, MemberBanish };

  void OnClickLeaderChange();
  void OnClickSubLeaderDelegation();
  void OnClickSubLeaderDismiss();
  void OnClickMemberBanish();

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

 private:
  void SetButton(ButtonType type, bool isShown, bool isEnabled);
  // The popup has closed by then.
  void Ask(const char* idMsg, bool bSaysWhom, EUNION_MANAGE_TYPE action);

  Ref<Text> m_nick;
  std::vector<Ref<Selectable>> m_buttons;  // by ButtonType
  std::optional<UserData_MyUnionInfo::UnionMember> m_member;
  bool m_isLeader = false;  // the player
  SCENE_FIELDS(WinPopupBase, m_nick, m_buttons)
  SCENE_HANDLERS(OnClickLeaderChange, OnClickSubLeaderDelegation, OnClickSubLeaderDismiss, OnClickMemberBanish)
};
