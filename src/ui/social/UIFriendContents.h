#pragma once

#include <optional>

#include "framework/lists/Forward.h"
#include "platform/draw/Forward.h"
#include "platform/ui/Forward.h"
#include "ui/social/UIFriendListCell.h"

// A list that can show the players of one nation only.
class IFriendListFilter {
 public:
  CBDefine::COUNTRY CurFilter = CBDefine::COUNTRY::NONE;  // everybody
  virtual void OnFilterCountry() = 0;                     // shows it anew

 protected:
  ~IFriendListFilter() = default;
};

// What a tab of the friends' window shows.
class UIFriendContentBase : public BehaviourEx, public IFriendListFilter {
 public:
  void OnFilterCountry() override;
  // Somebody has come or gone, and others stand in their places.
  bool HasJustMoved() const;

  void Awake() override;
  void OnDisable() override;

 protected:
  using FriendList = UserData_Friend::FriendList;

  virtual FriendList players() const { return UserData_Friend::GetFriendList(); }

 private:
  Ref<UIScrollContent> m_contents;
  Ref<SceneObject> m_listEmpty;
  FriendList m_friendList;
  std::optional<CBDefine::COUNTRY> m_shownFilter;  // of the list that is seen; it stays where it is when it comes anew
  double m_movedAt = -1;
  SCENE_FIELDS(BehaviourEx, m_contents, m_listEmpty)
};

class UIMyFriendList : public UIFriendContentBase {
 protected:
  FriendList players() const override { return UserData_Friend::GetMyFriendList(); }

 private:
  SCENE_FIELDS(UIFriendContentBase)
};
// Whom the player has asked, who has asked him, and of whom he doesn't want to hear.
class UIFriendInvite : public UIFriendContentBase {
  SCENE_FIELDS(UIFriendContentBase)
};
class UIFriendWaitApproval : public UIFriendContentBase {
  SCENE_FIELDS(UIFriendContentBase)
};
class UIFriendBlackList : public UIFriendContentBase {
  SCENE_FIELDS(UIFriendContentBase)
};

// Finds somebody by the id that he has told the player, who tells his own in return.
class UIFriendSearch : public UIFriendContentBase {
 public:
  void OnFilterCountry() override;
  void OnChangedSearchInput(std::string text);
  void OnClickSearch();
  void OnClickMyFriendIDCopy();

 protected:
  FriendList players() const override { return UserData_Friend::GetFriendSearchList(); }

 private:
  Ref<InputField> m_searchInput;
  Ref<Text> m_searchInputTextLimit, m_myFriendID;
  SCENE_FIELDS(UIFriendContentBase, m_searchInput, m_searchInputTextLimit, m_myFriendID)
  SCENE_HANDLERS(OnChangedSearchInput, OnClickSearch, OnClickMyFriendIDCopy)
};
