#include "app/BarqueMultiThread.h"
#include "app/replies/ReplyRouting.h"
#include "model/account/UserData_Account.h"
#include "net/protocol/GameRecords.h"

// All that the player owns comes at once after the login, and is taken in list by list, so that the lobby can move
// meanwhile.

namespace {
template <class List, class Take>
void TakeLater(List& reply, Take take) {
  BarqueMultiThread::Enqueue([list = std::make_shared<List>(std::move(reply)), take] { take(*list); });
}
}  // namespace

#define TAKE_LATER(name)                                                                       \
  void ReplyRouting::Recv_Rpy_##name(Rpy_##name& reply) {                                      \
    TakeLater(reply, [](const Rpy_##name& list) { UserData_Account::Recv_Rpy_##name(list); }); \
  }
TAKE_LATER(CardBook_List)
TAKE_LATER(CardStack_List)
TAKE_LATER(Item_List)
TAKE_LATER(DeckSkill_List)
TAKE_LATER(DeckList)
#undef TAKE_LATER

void ReplyRouting::Recv_Rpy_Card_List(Rpy_Card_List& reply, bool bRecvLastPage) {
  TakeLater(reply, [=](const Rpy_Card_List& list) { UserData_Account::Recv_Rpy_Card_List(list, bRecvLastPage); });
}

// The last one.
void ReplyRouting::Recv_Rpy_Stage_List(Rpy_Stage_List& reply) {
  TakeLater(reply, [](const Rpy_Stage_List& list) { UserData_Account::Recv_Rpy_Stage_List(list); });
  BarqueMultiThread::Enqueue([this] { m_isSettingUserDataList = false; });
}

// What has changed since a list was written must not be overwritten by it.
void ReplyRouting::Recv_Ntf_Update_DeckSkill_List(Ntf_Update_DeckSkill_List& notice) {
  if (!m_isSettingUserDataList) return UserData_Account::Recv_Ntf_Update_DeckSkill_List(notice);
  TakeLater(notice,
            [](const Ntf_Update_DeckSkill_List& list) { UserData_Account::Recv_Ntf_Update_DeckSkill_List(list); });
}

void ReplyRouting::Forget() {
  m_isSettingUserDataList = false;
  m_cardLockChangeTargetCard = nullptr;
}
