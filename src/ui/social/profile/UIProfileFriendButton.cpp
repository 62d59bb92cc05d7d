#include "ui/social/profile/UIProfileFriendButton.h"

#include "framework/texts/UITextConverter.h"
#include "model/social/UserData_Friend.h"
#include "platform/ui/Selectable.h"

REGISTER_SCENE_CLASS(UIProfileFriendButton)

namespace {
FriendInfo FindAnywhere(int64_t userNo) {
  for (const auto find :
       {&UserData_Friend::GetMyFriendInfo, &UserData_Friend::GetFriendInfo, &UserData_Friend::GetFriendSearchInfo})
    if (FriendInfo found = find(userNo); found.userNo) return found;
  return {};
}
}  // namespace

void UIProfileFriendButton::SetData(int64_t userNo) {
  m_userNo = userNo;
  m_dicFriendType.try_emplace(userNo, FindAnywhere(userNo).type);
  Show();
}

void UIProfileFriendButton::Recv_Rpy_Friend_Supervise(const Rpy_Friend_Supervise& reply) {
  m_userNo = reply.tFriend.lUserNo;
  m_dicFriendType[m_userNo] = static_cast<EFRIEND_TYPE>(reply.tFriend.byFriendType);
  Show();
}

void UIProfileFriendButton::Show() {
  static constexpr const char* c_words[] = {"FRIEND00008", "FRIEND00011", "FRIEND00010", "FRIEND00005", "FRIEND00009"};
  auto type = static_cast<size_t>(m_dicFriendType[m_userNo]);
  if (type >= std::size(c_words) || (type == EFRIEND && !FindAnywhere(m_userNo).userNo)) type = 0;
  if (m_label) m_label->SetConvCode(c_words[type]);
  if (m_button) m_button->SetInteractable(type == 0);
}

void UIProfileFriendButton::OnClickFriend() {
  UserData_Friend::Send_Req_Friend_Supervise(EFRIEND_APPLY, m_userNo);
}
