#pragma once

#include <cstdint>
#include <functional>
#include <span>

#include "framework/base/BehaviourExSingleton.h"
#include "net/links/LinkContext.h"
#include "net/messages/GameMessages.h"

enum class eSent : uint8_t;

// The talk with the game server: asks it for everything that the player does, and takes its replies.
//
//   NetManager_GS::Send_Req_Card_Lock({.lCardUID = uid, .iCardPID = pid, .byLock = 1});
//   NetManager_GS::Send_Req_Deck_Buy();
//
// What the device knows better than the caller is filled in here: serials, checksums, languages. Good replies go to
// GameReplies; of the others the player reads why.
//
// Signing in goes step by step: login check, member check; then, once a page asks for it, the login and the lists of
// all that the player owns. When the line breaks, the link comes back by itself, and the steps are taken again up to
// where he was.
//
// What the game asks by itself now and then goes out quietly: nothing covers the screen until the answer is there, and
// after a reconnect nobody wants to know.
//
//   NetManager_GS::Quietly(NetManager_GS::Send_Req_Tournament_List);
class NetManager_GS : public BehaviourExSingleton<NetManager_GS>, public GameSession {
 public:
#define GAME_SENDER(name, request, before, errors, reply) GAME_SENDER_##request(name)
#define GAME_SENDER_Empty(name) static void Send_Req_##name();
#define GAME_SENDER_Own(name) GAME_SENDER_Empty(name)
#define GAME_SENDER_Record(name) static void Send_Req_##name(Req_##name req);
  GAME_MESSAGES(GAME_SENDER)
#undef GAME_SENDER
#undef GAME_SENDER_Empty
#undef GAME_SENDER_Own
#undef GAME_SENDER_Record

  // Nobody waits for these.
  static void Send_Rpy_C2S_Sync();  // what time is it? GameReplies hears
  static void Send_Ntf_Review_Popup();

  static void Quietly(const Action& ask);
  // About the reply that is being taken: the game has asked for it by itself, or nobody has.
  static bool IsAskedQuietly();
  static bool IsUnasked();

  // For the next message.
  static _CommonHeader GetHeader(int id);

  // From the link.
  void Attach(GameS2C::Stub& stub) override;
  bool IsLoggedIn() const override { return m_bLogin; }
  bool IsMemberChecked() const override { return m_bFirstConnection; }
  bool IsLoginAnswered() const override { return m_bRpyLoginSuccess; }
  bool IsStuck() const override { return m_isListMissing; }
  void OnConnecting() override;
  void OnConnected() override { Send_Req_Login_Check(); }
  void OnEnd() override;
  void SendTimeStamp() override;

 private:
  // What a message from the server is to the request that its header names.
  enum class eAnswer : uint8_t { None, Part, Whole };
  // The steps that all of them share. Tells what it answers.
  static eSent FuncRecvCommon(const _CommonHeader& Hd, int replyID, eAnswer answer);
  // Nobody waits for these any more.
  static void GiveUp(std::span<const int> requestIDs);
  template <class Rpy>
  static auto Receiver(int replyID, void (NetManager_GS::*receive)(Rpy&));

#define GAME_RECEIVER(name, request, before, errors, reply) void Recv_Rpy_##name(Rpy_##name& rpy);
  GAME_MESSAGES(GAME_RECEIVER)
#undef GAME_RECEIVER
  static void Recv_Ntf_Notice(const Ntf_Notice& notice);

  void StartUserDataList();
  void TakeList(uint8_t byRet, void (*errorMessage)(uint8_t), const std::function<void()>& goOn);

  bool m_bFirstConnection = false;  // a member check was answered in this run
  bool m_isMember = false;          // on this connection
  bool m_wantsToPlay = false;       // a page has asked for the login; from then on every connection leads there
  bool m_bRpyLoginSuccess = false;  // on this connection
  bool m_bLogin = false;            // up to the last list
  bool m_isListMissing = false;     // and won't come
  int m_nextCardPage = 0;
  static eSent s_answered;
  SCENE_FIELDS(BehaviourExSingleton<NetManager_GS>)
};
