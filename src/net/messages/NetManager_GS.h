#pragma once

#include "framework/base/BehaviourExSingleton.h"
#include "net/links/LinkContext.h"
#include "net/messages/GameMessages.h"

// The talk with the game server: asks it for everything that the player does, and takes its replies.
//
//   NetManager_GS::Send_Req_Card_Lock({.lCardUID = uid, .iCardPID = pid, .byLock = 1});
//   NetManager_GS::Send_Req_Deck_Buy();
//
// What the device knows better than the caller is filled in here: serials, checksums, languages. Good replies go to
// GameReplies; of the others the player reads why.
class NetManager_GS : public BehaviourExSingleton<NetManager_GS>, public GameSession {
 public:
#define GAME_SENDER(name, request, before, errors, reply) GAME_SENDER_##request(name)
#define GAME_SENDER_Empty(name) static void Send_Req_##name();
#define GAME_SENDER_Record(name) static void Send_Req_##name(Req_##name req);
  GAME_MESSAGES(GAME_SENDER)
#undef GAME_SENDER
#undef GAME_SENDER_Empty
#undef GAME_SENDER_Record

  // Nobody waits for these.
  static void Send_Rpy_C2S_Sync();  // what time is it? GameReplies hears
  static void Send_Ntf_Review_Popup();

  // For the next message.
  static _CommonHeader GetHeader(int id);

 private:
  SCENE_FIELDS(BehaviourExSingleton<NetManager_GS>)
};
