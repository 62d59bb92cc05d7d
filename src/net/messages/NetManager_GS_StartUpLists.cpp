#include "net/messages/ErrorMessages.h"
#include "net/messages/GameReplies.h"
#include "net/messages/NetManager_GS.h"
#include "net/records/Battle.h"
#include "net/records/Card.h"
#include "net/records/Common.h"
#include "net/records/Deck.h"
#include "net/records/Friend.h"
#include "net/records/Shop.h"

// All that the player owns, right after the login: each list asks for the next. Until the last one is on its way he
// isn't logged in, and if any of them fails, only a new connection helps, which begins with the first again.

void NetManager_GS::StartUserDataList() {
  using Requests = GameC2S::Common;
  static constexpr int s_lists[] = {Requests::P_Req_CardBook_List,  Requests::P_Req_Card_List,
                                    Requests::P_Req_CardStack_List, Requests::P_Req_Item_List,
                                    Requests::P_Req_DeckSkill_List, Requests::P_Req_DeckList,
                                    Requests::P_Req_Friend_List,    Requests::P_Req_Stage_List};
  GiveUp(s_lists);
  m_nextCardPage = 0;
  GameReplies::Current().OnStartUserDataList();
  Send_Req_CardBook_List();
}

void NetManager_GS::TakeList(uint8_t byRet, void (*errorMessage)(uint8_t), const std::function<void()>& goOn) {
  m_isListMissing = true;  // also when something is thrown
  if (byRet != 1) return errorMessage(byRet);
  goOn();
  m_isListMissing = false;
}

#define TAKE_LIST(name, errors, sendNext)                \
  void NetManager_GS::Recv_Rpy_##name(Rpy_##name& rpy) { \
    TakeList(rpy.byRet, ErrorMessage_##errors, [&rpy] {  \
      GameReplies::Current().Recv_Rpy_##name(rpy);       \
      sendNext;                                          \
    });                                                  \
  }
TAKE_LIST(CardBook_List, Card_List, Send_Req_Card_List())
TAKE_LIST(CardStack_List, Card_List, Send_Req_Item_List())
TAKE_LIST(Item_List, Item_List, Send_Req_DeckSkill_List())
TAKE_LIST(DeckSkill_List, DeckSkill, Send_Req_DeckList())
TAKE_LIST(DeckList, Deck, Send_Req_Friend_List({.byFriendType = EFRIEND}))
TAKE_LIST(Stage_List, InGame, )

void NetManager_GS::Recv_Rpy_Card_List(Rpy_Card_List& rpy) {
  TakeList(rpy.byRet, ErrorMessage_Card_List, [this, &rpy] {
    if (rpy.iPageCurCnt != m_nextCardPage) return;  // once more
    const bool isLast = ++m_nextCardPage >= rpy.iPageMaxCnt;
    GameReplies::Current().Recv_Rpy_Card_List(rpy, isLast);
    if (isLast) Send_Req_CardStack_List();
  });
  if (rpy.iPageCurCnt >= m_nextCardPage) m_isListMissing = true;  // one in between was lost
}

// The player looks at his friends later on, too.
void NetManager_GS::Recv_Rpy_Friend_List(Rpy_Friend_List& rpy) {
  const auto show = [&rpy] { GameReplies::Current().Recv_Rpy_Friend_List(rpy); };
  if (m_bLogin) return rpy.byRet == EFRIEND_RESULT_SUCCESS ? show() : ErrorMessage_Friend(rpy.byRet);
  TakeList(rpy.byRet, ErrorMessage_Friend, [this, &show] {
    show();
    Send_Req_Stage_List();
    m_bLogin = true;
  });
}
