#pragma once

#include <any>
#include <map>
#include <memory>
#include <stdexcept>
#include <string>
#include <typeindex>
#include <vector>

#include "net/links/NetGS.h"
#include "net/messages/GameReplies.h"
#include "net/messages/NetManager_GS.h"
#include "net/protocol/GameRecords.h"
#include "platform/net/LocalTransport.h"
#include "platform/net/NetServer.h"
#include "support/GamePlayer.h"

// One record of each kind.
class RecordsByKind {
 public:
  template <class T>
  void Put(T record) {
    m_records[typeid(T)] = std::move(record);
  }
  template <class T>
  const T* Find() const {
    const auto found = m_records.find(typeid(T));
    return found == m_records.end() ? nullptr : std::any_cast<T>(&found->second);
  }

 private:
  std::map<std::type_index, std::any> m_records;
};

// A game server that grants everything, unless the test tells it what to say.
class GrantingServer {
 public:
  GrantingServer();
  ~GrantingServer();

  // From now on the player's game finds it, as all of its links do.
  void Open(PlayerBase& player);

  template <class Ntf>
  void Tell(bool (GameS2C::Proxy::*method)(HostId, const SendContext&, const _CommonHeader&, const Ntf&),
            const Ntf& notice) {
    (m_proxy.*method)(client, {}, header, notice);
  }
  // The names of what it was asked for since the last call.
  std::string Asked() { return std::exchange(m_asked, {}); }

  RecordsByKind replies;   // what it says in place of yes
  RecordsByKind requests;  // the last ones
  std::vector<_CommonHeader> headers;
  std::string silentAbout;  // the request of this name gets no reply
  int copies = 1;           // of each reply
  _CommonHeader header;     // of its replies
  HostId client = c_noHost;
  const std::shared_ptr<LocalTransport> transport = std::make_shared<LocalTransport>();
  NetServer server;

 private:
  template <class Req, class Rpy>
  void Serve(const char* name, const _CommonHeader& Hd, const Req& req,
             bool (GameS2C::Proxy::*reply)(HostId, const SendContext&, const _CommonHeader&, const Rpy&));

  GameS2C::Proxy m_proxy;
  GameC2S::Stub m_stub;
  std::string m_asked;
};

// The game, as far as replies go: notes what reaches it.
class HeardReplies : public GameReplies {
 public:
  std::string Heard() { return std::exchange(m_heard, {}); }
  RecordsByKind records;
  std::string failsAt;  // once

#define GAME_REPLY(name, request, before, errors, reply) GAME_REPLY_##reply(name)
#define GAME_REPLY_Plain(name) void Recv_Rpy_##name(Rpy_##name& rpy) override;
#define GAME_REPLY_Steps(name) GAME_REPLY_Plain(name)
#define GAME_REPLY_Own(name)
  GAME_MESSAGES(GAME_REPLY)
#undef GAME_REPLY
#undef GAME_REPLY_Plain
#undef GAME_REPLY_Steps
#undef GAME_REPLY_Own

  void Recv_Rpy_Member_Check() override { Note("member"); }
  void Recv_Rpy_NeedCreateNick() override { Note("nick?"); }
  void Recv_Rpy_NeedSelectNation(const std::string& userName, uint8_t country) override {
    Note("nation? " + userName + std::to_string(country));
  }
  void Recv_Rpy_NeedSelectCard(const std::string& userName, uint8_t country) override {
    Note("cards? " + userName + std::to_string(country));
  }
  void Recv_Rpy_NeedInGameBattle(const std::string& userName, uint8_t country) override {
    Note("battle? " + userName + std::to_string(country));
  }
  void Recv_Rpy_UserCreate(uint8_t country) override { Note("created " + std::to_string(country)); }
  void Recv_Rpy_GS_Login(Rpy_Login&, bool bReconnect) override { Note(bReconnect ? "back" : "in"); }
  void OnStartUserDataList() override { Note("lists:"); }
  void Recv_Rpy_Card_List(Rpy_Card_List& rpy, bool isLast) override { Note(isLast ? "last cards" : "cards", rpy); }
  void Recv_Rpy_DeckSetFail(uint8_t type) override { Note("no deck " + std::to_string(type)); }
  void Recv_Rpy_Friend_Supervise_Failed(Rpy_Friend_Supervise&) override { Note("no friend"); }
  void Recv_Rpy_Arena_InfoFail() override { Note("no arena"); }
  void Recv_Rpy_War_InfoFail() override { Note("no war"); }
  void Recv_Error_NotEnoughWarPower() override { Note("no resolve"); }
  void Recv_Rpy_PanelMissionList(Rpy_PanelMissionList* rpy) override { Note(rpy ? "PanelMissionList" : "no panel"); }
  void Recv_Ntf_Update_DeckSkill_List(Ntf_Update_DeckSkill_List&) override { Note("deck skills"); }
  void Recv_Rpy_C2S_Sync(Rpy_C2S_Sync& rpy) override { Note("time " + std::to_string(rpy.lServerTime)); }

 private:
  void Note(const std::string& what) {
    m_heard += (m_heard.empty() ? "" : ", ") + what;
    if (what == failsAt) throw std::runtime_error(std::exchange(failsAt, {}));
  }
  template <class Rpy>
  void Note(const char* name, const Rpy& rpy) {
    records.Put(rpy);
    Note(name);
  }
  std::string m_heard;
};

// A player whose game talks with that server. Replies come a frame after the question.
class GameTalk : public GamePlayer {
 public:
  explicit GameTalk(const Files& files = {}) : GamePlayer(files) { server.Open(*this); }

  // Up to where the test begins.
  void Connect();  // the login page has got its answer
  void Play();     // all lists are there
  bool IsWaiting() const { return Sees("Wait"); }
  // What stands in the message that is open, if any.
  std::string Message() const { return Sees("Message") ? Read("Message/Text") : ""; }

  GrantingServer server;
  HeardReplies game;
};
