/*
 * Shows how a player stands to the user and sends a friend request. The relation is remembered by
 * user number: SetData looks it up, a supervise reply overwrites it, and Show derives the label
 * and the button's state from it.
 */
#include "ui/social/profile/UIProfileFriendButton.h"

#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "model/social/UserData_Friend.h"
#include "platform/ui/Selectable.h"

REGISTER_SCENE_CLASS(UIProfileFriendButton)

namespace {
FriendInfo FindAnywhere(int64_t userNo) {
  // The first lookup with a user number other than 0 wins; 0 means not found.
  for (const auto find :
       {&UserData_Friend::GetMyFriendInfo, &UserData_Friend::GetFriendInfo, &UserData_Friend::GetFriendSearchInfo})
    if (FriendInfo found = find(userNo); found.userNo) return found;
  return {};
}
}  // namespace

void UIProfileFriendButton::SetData(TFriend player) {
  m_player = std::move(player);
  // An entry already there is kept, so a relation learnt from a reply lasts until Forget.
  m_dicFriendType.try_emplace(m_player.lUserNo, FindAnywhere(m_player.lUserNo).type);
  Show();
}

void UIProfileFriendButton::Recv_Rpy_Friend_Supervise(const Rpy_Friend_Supervise& reply) {
  m_player = reply.tFriend;
  m_dicFriendType[m_player.lUserNo] = static_cast<EFRIEND_TYPE>(m_player.byFriendType);
  Show();
}

void UIProfileFriendButton::Show() {
  static constexpr const char* c_words[] = {"FRIEND00008", "FRIEND00011", "FRIEND00010", "FRIEND00005", "FRIEND00009"};
  auto type = static_cast<size_t>(m_dicFriendType[m_player.lUserNo]);
  // A remembered friend who is in none of the lookups any more falls back to type 0, the one that
  // can be pressed.
  if (type >= std::size(c_words) || (type == EFRIEND && !FindAnywhere(m_player.lUserNo).userNo)) type = 0;
  SetConvCode(m_label, c_words[type]);
  SetInteractable(m_button, type == 0);
}

void UIProfileFriendButton::OnClickFriend() {
  UserData_Friend::Send_Req_Friend_Supervise(EFRIEND_APPLY, m_player.lUserNo, m_player);
}
