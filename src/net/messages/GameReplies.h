#pragma once

#include <cstdint>
#include <string>

#include "net/messages/GameMessages.h"
#include "util/Provided.h"

// The main controller, as the game server's replies reach it: once a reply is known to be good, the routine of the same
// name hands it to the model and then to the windows that show it. The model may correct a reply for the windows.
class GameReplies : public Provided<GameReplies> {
 public:
#define GAME_REPLY(name, request, before, errors, reply) GAME_REPLY_##reply(name)
#define GAME_REPLY_Plain(name) \
  virtual void Recv_Rpy_##name(Rpy_##name&) {}
#define GAME_REPLY_Steps(name) GAME_REPLY_Plain(name)
#define GAME_REPLY_Own(name)
  GAME_MESSAGES(GAME_REPLY)
#undef GAME_REPLY
#undef GAME_REPLY_Plain
#undef GAME_REPLY_Steps
#undef GAME_REPLY_Own

  // Signing in. Whoever has an account goes on to the patch; the others are in the middle of making one. Only the login
  // page wants to know: a player who was logged in before is logged in again by himself.
  virtual void Recv_Rpy_Member_Check() {}
  virtual void Recv_Rpy_NeedCreateNick() {}
  virtual void Recv_Rpy_NeedSelectNation(const std::string& /*userName*/, uint8_t /*recommendCountry*/) {}
  virtual void Recv_Rpy_NeedSelectCard(const std::string& /*userName*/, uint8_t /*myCountry*/) {}
  virtual void Recv_Rpy_NeedInGameBattle(const std::string& /*userName*/, uint8_t /*myCountry*/) {}
  virtual void Recv_Rpy_UserCreate(uint8_t /*recommendCountry*/) {}
  virtual void Recv_Rpy_GS_Login(Rpy_Login&, bool /*bReconnect*/) {}

  // All that the player owns comes now, anew, in this order: card book, cards page by page, card stacks, items, deck
  // skills, decks, friends, stages.
  virtual void OnStartUserDataList() {}
  virtual void Recv_Rpy_Card_List(Rpy_Card_List&, bool /*bRecvLastPage*/) {}

  // Somebody waits for an answer, and the server has refused. The player has read why, or will.
  virtual void Recv_Rpy_DeckSetFail(uint8_t /*byDeckSetType*/) {}
  virtual void Recv_Rpy_Friend_Supervise_Failed(Rpy_Friend_Supervise&) {}
  virtual void Recv_Rpy_Arena_InfoFail() {}  // a lobby banner that led to the arena leads nowhere
  virtual void Recv_Rpy_War_InfoFail() {}    // there is no war map to show
  virtual void Recv_Error_NotEnoughWarPower() {}

  virtual void Recv_Rpy_PanelMissionList(Rpy_PanelMissionList*) {}  // null when refused

  // Unasked, or without the usual ceremony.
  virtual void Recv_Ntf_Update_DeckSkill_List(Ntf_Update_DeckSkill_List&) {}
  virtual void Recv_Rpy_C2S_Sync(Rpy_C2S_Sync&) {}
};
