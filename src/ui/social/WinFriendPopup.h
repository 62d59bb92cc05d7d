/*
 * Keeps one popup for five friend menus, with a content object and a tab handler for each. The tab
 * handlers pass their menu to OnToggle unforced, while Reload hands the remembered menu straight
 * to SetCurMenuUI. The replies to a friend list request and to a search both end in Refresh; the
 * supervise reply carries data of its own and has a separate handler.
 */
#pragma once

#include "framework/controls/Forward.h"
#include "framework/windows/WinKinds.h"
#include "ui/social/UIFriendContents.h"

// The player's friends, whoever wants to be one or is wanted, and those of whom he doesn't want to hear.
class WinFriendPopup : public WinPopupBase {
 public:
  // The numeric values count, as m_toggles is kept in this order: MY_FRIEND_LIST is 0 and belongs
  // to the first toggle, BLACKLIST is 4 and belongs to the fifth. Moving an entry means moving its
  // toggle in the scene too.
  enum class FriendMenuType : int { MY_FRIEND_LIST, FRIEND_INVITE, FRIEND_WAIT_APPROVAL, FRIEND_SEARCH, BLACKLIST };

  void OnClick_FriendList() { OnToggle(FriendMenuType::MY_FRIEND_LIST, false); }
  void OnClick_FriendInviteList() { OnToggle(FriendMenuType::FRIEND_INVITE, false); }
  void OnClick_FriendWaitList() { OnToggle(FriendMenuType::FRIEND_WAIT_APPROVAL, false); }
  void OnClick_FriendSearch() { OnToggle(FriendMenuType::FRIEND_SEARCH, false); }
  void OnClick_BlackList() { OnToggle(FriendMenuType::BLACKLIST, false); }
  void Reload() { SetCurMenuUI(m_curMenu); }
  void OnClickFilter();
  void OnClick_Invite();  // to a page in the web

  void Recv_Rpy_Friend_List() { Refresh(); }
  void Recv_Rpy_Friend_Find() { Refresh(); }
  void Recv_Rpy_Friend_Supervise(const Rpy_Friend_Supervise& reply);

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onRestoreFocus() override;

 private:
  void OnToggle(FriendMenuType menu, bool isForced);
  void SetCurMenuUI(FriendMenuType menu);
  void Refresh();
  void SetFilterUI();
  UIFriendContentBase* ContentOf(FriendMenuType menu) const;

  std::vector<Ref<ToggleEx>> m_toggles;  // in the order of the menu
  Ref<UIFriendLocalizeFriendListCount> m_curFriendListCount;
  Ref<UITextConverter> m_filterName;
  Ref<UIMyFriendList> m_uiMyFriendList;
  Ref<UIFriendInvite> m_uiFriendInvite;
  Ref<UIFriendWaitApproval> m_uiFriendWaitApproval;
  Ref<UIFriendSearch> m_uiFriendSearch;
  Ref<UIFriendBlackList> m_uiFriendBlackList;
  std::string m_webHost;  // "https://game.example"; without one there is no page to invite friends from
  // Like m_curMenu, this is absent from SCENE_FIELDS: both hold the state of the open popup.
  Ref<UIFriendContentBase> m_curContent;
  FriendMenuType m_curMenu = FriendMenuType::MY_FRIEND_LIST;
  SCENE_FIELDS(WinPopupBase, m_toggles, m_curFriendListCount, m_filterName, m_uiMyFriendList, m_uiFriendInvite,
               m_uiFriendWaitApproval, m_uiFriendSearch, m_uiFriendBlackList, m_webHost)
  SCENE_HANDLERS(OnClick_FriendList, OnClick_FriendInviteList, OnClick_FriendWaitList, OnClick_FriendSearch,
                 OnClick_BlackList, Reload, OnClickFilter, OnClick_Invite, Recv_Rpy_Friend_List, Recv_Rpy_Friend_Find,
                 Recv_Rpy_Friend_Supervise)
};
