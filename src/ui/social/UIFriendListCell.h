#pragma once

#include "framework/lists/UIScrollCell.h"
#include "framework/pictures/Forward.h"
#include "framework/texts/Forward.h"
#include "model/social/UserData_Friend.h"
#include "platform/ui/Forward.h"
#include "ui/social/FriendLabels.h"

// Somebody in one of the friends' lists. A tap tells more about him; his buttons are those of the list.
class UIFriendListCell : public UIScrollCell {
 public:
  virtual void SetData(const FriendInfo& player);

  void OnCellClick() override;

 protected:
  void Supervise(EFRIEND_SUPERVISE_TYPE type) const;
  void AskToBlock(const char* idMsg) const;

 private:
  Ref<ImageEx> m_countryMarkImg;
  Ref<Text> m_name;
  Ref<UIFriendLocalizeBarqueLevel> m_barqueLevel;
  int64_t m_userNo = 0;
  SCENE_FIELDS(UIScrollCell, m_countryMarkImg, m_name, m_barqueLevel)
};

// Where more can be done than there is room for: the buttons come when they are asked for.
class UIFriendManagedCell : public UIFriendListCell {
 public:
  void SetData(const FriendInfo& player) override;
  void OnClickManagement();

 private:
  Ref<SceneObject> m_rootFriendMangement;
  SCENE_FIELDS(UIFriendListCell, m_rootFriendMangement)
  SCENE_HANDLERS(OnClickManagement)
};

class UIMyFriendListCell : public UIFriendManagedCell {
 public:
  void OnClickRemove() { Supervise(EFRIEND_CANCEL); }
  void OnClickBlock() { AskToBlock("FRIEND00101"); }

 private:
  SCENE_FIELDS(UIFriendManagedCell)
  SCENE_HANDLERS(OnClickRemove, OnClickBlock)
};

class UIFriendInviteCell : public UIFriendListCell {
 public:
  void OnClickCancel() { Supervise(EFRIEND_APPLY_CANCEL); }

 private:
  SCENE_FIELDS(UIFriendListCell)
  SCENE_HANDLERS(OnClickCancel)
};

class UIFriendWaitApprovalCell : public UIFriendListCell {
 public:
  void OnClickApprove() { Supervise(EFRIEND_APPROVAL); }
  void OnClickRefuse() { Supervise(EFRIEND_APPROVAL_CANCEL); }

 private:
  SCENE_FIELDS(UIFriendListCell)
  SCENE_HANDLERS(OnClickApprove, OnClickRefuse)
};

class UIFriendBlackListCell : public UIFriendListCell {
 public:
  void OnClickUnblock() { Supervise(EFRIEND_BLACKLIST_CANCEL); }

 private:
  SCENE_FIELDS(UIFriendListCell)
  SCENE_HANDLERS(OnClickUnblock)
};

// Who was looked for. Its buttons say what he is to the player already.
class UIFriendSearchCell : public UIFriendManagedCell {
 public:
  void SetData(const FriendInfo& player) override;
  void OnClickInvite() { Supervise(EFRIEND_APPLY); }
  void OnClickBlock() { AskToBlock("FRIEND00106"); }

 private:
  Ref<Selectable> m_blackListBtn, m_inviteBtn;
  Ref<UITextConverter> m_blackListBtnText, m_inviteBtnText;
  Color m_waitColor, m_blockedColor;  // of the words that say so
  SCENE_FIELDS(UIFriendManagedCell, m_blackListBtn, m_inviteBtn, m_blackListBtnText, m_inviteBtnText, m_waitColor,
               m_blockedColor)
  SCENE_HANDLERS(OnClickInvite, OnClickBlock)
};
