#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "battle/engine/Battle.h"
#include "platform/net/LocalTransport.h"
#include "server/GameServers.h"
#include "server/Member.h"
#include "server/ServerLine.h"
#include "server/account/Accounts.h"
#include "support/GameTalk.h"
#include "support/LaterLessons.h"
#include "support/TablesPlayer.h"
#include "support/TempFolder.h"
#include "util/Clock.h"
#include "util/DateTime.h"

template <class Req>
struct ReplyTo;
template <class Req>
inline constexpr int c_requestOf = 0;
#define REPLY_TO(name, request, before, errors, reply) \
  template <>                                          \
  struct ReplyTo<Req_##name> {                         \
    using Type = Rpy_##name;                           \
  };
GAME_MESSAGES(REPLY_TO)
REPLY_TO(C2S_Sync, , , , )
#undef REPLY_TO
#define REQUEST_OF(id, name, Record) \
  template <>                        \
  inline constexpr int c_requestOf<Record> = id;
GAME_REQUESTS(REQUEST_OF)
#undef REQUEST_OF

// A device that speaks with the game server, without a game behind it:
//
//   EXPECT_EQ(caller.Ask(Req_Deck_Buy{}).byRet, 1);
class Caller {
 public:
  Caller(Transport& transport, GameDesk& desk)
      : Caller({transport, "localhost", [&desk] { desk.Pump(); }}, desk.Server().Port()) {}
  Caller(ServerLine line, uint16_t port);

  template <class Req>
  typename ReplyTo<Req>::Type Ask(const Req& request) {
    using Rpy = typename ReplyTo<Req>::Type;
    ++lastHeader.iSeqNo;
    ++lastHeader.lPacketSendTime;
    lastHeader.iRmiNo = c_requestOf<Req>;
    heard = {};
    order.clear();
    Say(request);
    if (!m_line.pump) m_line.Await(m_client, [this] { return heard.template Find<Rpy>(); });
    const Rpy* reply = heard.template Find<Rpy>();
    if (!reply) ADD_FAILURE() << "no reply to request " << c_requestOf<Req>;
    return reply ? *reply : Rpy();
  }
  // With the same header as before, as after a lost connection.
  template <class Req>
  void Say(const Req& request) {
    MessageBuffer message;
    message.Write(static_cast<uint16_t>(c_requestOf<Req>));
    MyMarshaler::Write(message, lastHeader);
    MyMarshaler::Write(message, request);
    m_client.Send(std::array{c_serverHost}, {}, message);
    Pump();
  }
  void Pump() {
    m_line.Await(m_client, [] { return true; });
  }
  // As the player of this name, whom ServerTest has made.
  void SignIn(const std::string& name = "Ann") { EXPECT_EQ(Ask(HelloOf(name)).byRet, 1); }
  static Req_Member_Check HelloOf(const std::string& serial) {
    return {.strUserID = serial, .iDLL_MainVer = Battle::DLL_VERSION_MAIN, .iDLL_SubVer = Battle::DLL_VERSION_SUB};
  }
  void Leave() {
    m_client.Disconnect();
    Pump();
  }
  HostId Link() const { return m_client.LocalHostId(); }

  RecordsByKind heard;  // since the last question
  std::vector<std::string> order;
  _CommonHeader header;      // of the last message
  _CommonHeader lastHeader;  // of the last question

 private:
  const ServerLine m_line;
  NetClient m_client;
  GameS2C::Stub m_stub;
};

// The game of which servers have their tables. Each test has its own: nothing is left open from the last one.
struct ServerTables : TablesPlayer {
  ServerTables() : TablesPlayer(LaterLessons()) {}
};

// No second goes by while a test looks, and every run sees the same day: a Monday after which no event raises anything
// for two weeks. The wall shows universal time.
struct ClockThatStands {
  ClockThatStands() {
    Clock::Replace([now = DateTime::Parse("2027-03-01T10:00:00")->ticks] { return now; },
                   [](int64_t) { return int64_t{0}; });
  }
  ~ClockThatStands() { Clock::Replace({}); }
};

// The servers with all tables, an empty memory, and dice that show their lowest number.
class ServerTest : public testing::Test {
 protected:
  ServerTest() {
    chance.draw = [](int) { return 0; };
    db.Do("DELETE FROM due WHERE what = ?", eDue::Chatter);  // who isn't asked is silent
    EXPECT_TRUE(servers.Start());
  }
  // A player who has just made his account, with nothing in it.
  int64_t MakePlayer(const std::string& name = "Ann") {
    db.Do("INSERT INTO player(key, code, name, country, step) VALUES(?, ?, ?, 1, 1)", Accounts::KeyOf(name), name,
          name);
    return db.LastId();
  }
  // What he has can be looked at and changed past all requests.
  Member At(int64_t no) { return Member(Visitor{db, chance, time.Now(), outbox, c_noHost, no}); }

  ClockThatStands clock;
  TempFolder folder;
  ServerTables tables;
  LocalTransport transport;
  GameServers servers{transport, folder.path / "server.db"};
  Database& db = servers.db;
  ServerTime& time = servers.time;
  Chance& chance = servers.chance;
  GameDesk& desk = servers.game;
  Outbox outbox;
};
