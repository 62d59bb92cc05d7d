/*
 * Connects the replies of the game server with the methods that take them. Attach fills the stub's
 * slots from GAME_MESSAGES. A receiver built there does the shared steps in FuncRecvCommon first,
 * keeps their result in s_answered while the method runs, and resets it afterwards. The Plain rows
 * also get their methods here, which hand a good reply to GameReplies and any other to an error
 * message.
 */
#include <algorithm>

#include "net/links/NetBase.h"
#include "net/messages/ErrorMessages.h"
#include "net/messages/GameReplies.h"
#include "net/messages/NetManager_GS.h"
#include "net/protocol/GameRecords.h"

namespace {
using Replies = GameS2C::Common;

// A second copy of these would take a step of signing in twice, or add what battles have brought once more.
constexpr int c_onceOnly[] = {
    Replies::P_Rpy_Login_Check, Replies::P_Rpy_Member_Check,   Replies::P_Rpy_Login,     Replies::P_Rpy_CardBook_List,
    Replies::P_Rpy_Card_List,   Replies::P_Rpy_CardStack_List, Replies::P_Rpy_Item_List, Replies::P_Rpy_DeckSkill_List,
    Replies::P_Rpy_DeckList,    Replies::P_Rpy_War_Info};

bool IsWhole(const auto&) {
  return true;
}
bool IsWhole(const Rpy_Card_List& rpy) {
  // Pages count from zero: of three, pages 0 and 1 are parts and page 2 ends the list, as 2 + 1 >=
  // 3. A refusal counts as whole, whatever its page numbers say.
  return rpy.byRet != ECARD_LIST_SUCCESS || rpy.iPageCurCnt + 1 >= rpy.iPageMaxCnt;
}
}  // namespace

template <class Rpy>
auto NetManager_GS::Receiver(int replyID, void (NetManager_GS::*receive)(Rpy&)) {
  return [=](HostId, const ReceiveContext&, const _CommonHeader& Hd, Rpy& rpy) {
    s_answered = FuncRecvCommon(Hd, replyID, IsWhole(rpy) ? eAnswer::Whole : eAnswer::Part);
    // Unasked copies are dropped only for the replies in c_onceOnly; the others still reach their
    // method. Without an instance none does.
    if (instance() && (!IsUnasked() || std::ranges::find(c_onceOnly, replyID) == std::end(c_onceOnly)))
      (instance()->*receive)(rpy);
    s_answered = eSent::Notice;
    return true;
  };
}

void NetManager_GS::Attach(GameS2C::Stub& stub) {
#define GAME_RECEIVER(name, request, before, errors, reply) \
  stub.P_Rpy_##name = Receiver(Replies::P_Rpy_##name, &NetManager_GS::Recv_Rpy_##name);
  GAME_MESSAGES(GAME_RECEIVER)
#undef GAME_RECEIVER

  // These answer nothing that somebody waits for.
  stub.P_Ntf_Notice = [](HostId, const ReceiveContext&, const _CommonHeader& Hd, const Ntf_Notice& notice) {
    FuncRecvCommon(Hd, Replies::P_Ntf_Notice, eAnswer::None);
    Recv_Ntf_Notice(notice);
    return true;
  };
  stub.P_Ntf_Update_DeckSkill_List = [](HostId, const ReceiveContext&, const _CommonHeader& Hd,
                                        Ntf_Update_DeckSkill_List& notice) {
    FuncRecvCommon(Hd, Replies::P_Ntf_Update_DeckSkill_List, eAnswer::None);
    GameReplies::Current().Recv_Ntf_Update_DeckSkill_List(notice);
    return true;
  };
  // Goes straight to the game without FuncRecvCommon, so it settles no request.
  stub.P_Rpy_C2S_Sync = [](HostId, const ReceiveContext&, const _CommonHeader&, Rpy_C2S_Sync& rpy) {
    GameReplies::Current().Recv_Rpy_C2S_Sync(rpy);
    return true;
  };
}

// Most replies: a good one goes to the game, of the others the player reads why.
#define GAME_RECEIVER(name, request, before, errors, reply) GAME_RECEIVER_##reply(name, errors)
#define GAME_RECEIVER_Plain(name, errors)                        \
  void NetManager_GS::Recv_Rpy_##name(Rpy_##name& rpy) {         \
    if (rpy.byRet != 1) return ErrorMessage_##errors(rpy.byRet); \
    GameReplies::Current().Recv_Rpy_##name(rpy);                 \
  }
// Steps and Own rows stay empty here, as their methods are written out by hand and a second body
// wouldn't link.
#define GAME_RECEIVER_Steps(name, errors)
#define GAME_RECEIVER_Own(name, errors)
GAME_MESSAGES(GAME_RECEIVER)
