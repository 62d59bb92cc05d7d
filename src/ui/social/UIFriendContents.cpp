#include "ui/social/UIFriendContents.h"

#include <utility>

#include "framework/base/Parts.h"
#include "framework/lists/ShowEntries.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/messages/ToastMsg.h"
#include "net/messages/NetManager_GS.h"
#include "platform/core/Time.h"
#include "platform/device/Device.h"
#include "platform/draw/Text.h"
#include "platform/ui/InputField.h"
#include "util/Format.h"
#include "util/Text16.h"

REGISTER_SCENE_CLASS(UIFriendContentBase)
REGISTER_SCENE_CLASS(UIMyFriendList)
REGISTER_SCENE_CLASS(UIFriendInvite)
REGISTER_SCENE_CLASS(UIFriendWaitApproval)
REGISTER_SCENE_CLASS(UIFriendBlackList)
REGISTER_SCENE_CLASS(UIFriendSearch)

void UIFriendContentBase::Awake() {
  SetEventFunction(m_contents, ShowEntries<UIFriendListCell>(this, m_friendList));
}

// Whoever has friends, though none of the chosen nation, isn't told that he has none.
void UIFriendContentBase::OnFilterCountry() {
  const size_t before = m_friendList.size();
  m_friendList = players();
  SetActive(m_listEmpty, m_friendList.empty());
  if (CurFilter != CBDefine::COUNTRY::NONE)
    std::erase_if(m_friendList, [this](const FriendInfo& player) { return player.country != CurFilter; });
  if (before > 0 && before != m_friendList.size()) m_movedAt = Time::RealNow();
  const bool isSame = std::exchange(m_shownFilter, CurFilter) == CurFilter;
  SetDataCount(m_contents, static_cast<int>(m_friendList.size()), isSame ? UIScrollContent::c_sameLine : 0);
}
bool UIFriendContentBase::HasJustMoved() const {
  constexpr double c_doubleClick = 0.5;  // seconds that it may take
  return Time::RealNow() - m_movedAt < c_doubleClick;
}
void UIFriendContentBase::OnDisable() {
  m_shownFilter.reset();
}

// Whoever finds nobody has been told so.
void UIFriendSearch::OnFilterCountry() {
  UIFriendContentBase::OnFilterCountry();
  SetText(m_myFriendID, UserData_Friend::MyFriendID());
  OnChangedSearchInput({});
}

void UIFriendSearch::OnChangedSearchInput(std::string) {
  SetText(m_searchInputTextLimit,
          Format("{0}/{1}", Text16::Length(m_searchInput->GetText()), m_searchInput->CharacterLimit()));
}

void UIFriendSearch::OnClickSearch() {
  NetManager_GS::Send_Req_Friend_Find({.strUserUUID = m_searchInput->GetText()});
}

void UIFriendSearch::OnClickMyFriendIDCopy() {
  Device::Current().SetClipboard(UserData_Friend::MyFriendID());
  ToastMsg::OpenToastMessage("COPIED");
}
