/*
 * Measures the time the server needs for requests, badges, chat lines, mails and idle turns. Each
 * benchmark builds a ServerTest fixture as a plain object, fills it with what it needs before
 * timing starts, and then sends requests through a Caller or calls the server directly. Only the
 * flood benchmark serves from a thread of its own, over TLS and a real port. The large crowd is
 * built last and kept, while the other fixtures end with their benchmark.
 */
#include <benchmark/benchmark.h>

#include "net/records/Chat.h"
#include "platform/net/TlsTransport.h"
#include "server/Alarms.h"
#include "server/ServerTalk.h"
#include "server/Storage.h"
#include "server/neighbours/Neighbour.h"
#include "server/offers/Mails.h"
#include "server/unions/Unions.h"
#include "support/Memory.h"
#include "support/RawLink.h"

namespace {
// Somebody with a good many cards, who asks as fast as he gets his answers. Both ends of the line count.
class Asks : public ServerTest {
 public:
  Asks() {
    Member member = At(MakePlayer());
    member.Give(EITEM_PID_PP, 1000);
    for (int i = 0; i < 500; ++i) m_card = static_cast<int64_t>(member.GiveCard(101).lReward_UID);
    m_caller.SignIn();
  }
  // The fixture is abstract until TestBody is defined; the empty one allows it to be built outside
  // the test runner.
  void TestBody() override {}

  void Read() { m_caller.Ask(Req_Item_List{}); }
  void Change() {
    // The assignment flips the flag and sends the new value, so each request is a real change and
    // not a repeat of the last.
    m_caller.Ask(Req_Card_Lock{.lCardUID = m_card, .iCardPID = 101, .byLock = m_isLocked = !m_isLocked});
  }
  void ReadCards() { m_caller.Ask(Req_Card_List{}); }

 private:
  Caller m_caller{transport, desk};
  int64_t m_card = 0;
  bool m_isLocked = false;
};

void Ask(benchmark::State& state, void (Asks::*ask)()) {
  Asks player;
  for ([[maybe_unused]] auto _ : state) (player.*ask)();
  state.SetItemsProcessed(state.iterations());
}
BENCHMARK_CAPTURE(Ask, Reading, &Asks::Read);
BENCHMARK_CAPTURE(Ask, Reading500Cards, &Asks::ReadCards);
BENCHMARK_CAPTURE(Ask, Changing, &Asks::Change);

// Ann among a hundred thousand others, who have fought, and founded unions.
class Crowd : public ServerTest {
 public:
  Crowd() {
    constexpr int c_people = 100'000;
    // One transaction spans the roughly 600,000 inserts; otherwise each would be committed by
    // itself.
    Transaction transaction(db);
    const int64_t no = MakePlayer();
    for (int i = 0; i < c_people; ++i) {
      const std::string name = "P" + std::to_string(i);
      db.Do("INSERT INTO player(key, code, name, country, step, last_login) VALUES(?1, ?1, ?1, ?2, 1, ?3)", name,
            1 + i % 4, i);
      // Read before the next inserts, which would replace it with the number of their own row.
      const int64_t other = db.LastId();
      // The factor shares no divisor with 20,000, so the counts run through 0 to 19,999 in
      // scattered order, five people to each. Player 3 gets 23,757 % 20,000 = 3,757, the same for
      // all three items.
      for (const int pid : {31, 33, 34})
        db.Do("INSERT INTO item(player, pid, count) VALUES(?, ?, ?)", other, pid, i * 7919LL % 20'000);
      // Experience repeats after 5000 unions, so 20 unions tie at each value.
      db.Do("INSERT INTO unions(name, country, emblem, exp, members) VALUES(?, ?, 1, ?, 1)", name, 1 + i % 4, i % 5000);
      db.Do("INSERT INTO union_member(player, union_no, grade) VALUES(?, ?, 2)", other, db.LastId());
    }
    transaction.Keep();
    m_caller.SignIn();
    m_caller.Ask(Req_Login{.strUserID = std::string("Ann")});
    // This places Ann near the middle of the range given to the others.
    At(no).Give(33, 10'000);
  }
  void TestBody() override {}

  void RankArena() { m_caller.Ask(Req_Rank{ERANK_ARENA, 0}); }
  void RankNation() { m_caller.Ask(Req_Rank{ERANK_WAR_GRADE, 2}); }
  void RankUnions() { m_caller.Ask(Req_Rank{ERANK_UNION, 2}); }
  void PopularDecks() { m_caller.Ask(Req_Popular_Deck_Rank{}); }
  void FindUnion() { m_caller.Ask(Req_Union_Search{"P123"}); }
  void ListUnions() { m_caller.Ask(Req_Union_List{3}); }
  void FindPlayer() { m_caller.Ask(Req_Union_User_Search{"p12"}); }
  void WhomToInvite() { m_caller.Ask(Req_Union_Member_ScoutList{}); }
  void Profile() { m_caller.Ask(Req_User_Profile{777}); }
  void ArenaOpponent() { m_caller.Ask(Req_Arena_Info{}); }

 private:
  Caller m_caller{transport, desk};
};

// All badges of somebody who has done a good deal.
void Badges(benchmark::State& state) {
  struct Player : ServerTest {
    Player() {
      no = MakePlayer();
      for (const auto& deed : {eDeed::Won, eDeed::Fought, eDeed::Summoned, eDeed::EnhancedCard, eDeed::Attended})
        for (int day = 0; day < 30; ++day) {
          time.WindOn(86400);
          At(no).Report(deed, 1 + day % 5);
        }
      for (int stage = 10100; stage < 10115; ++stage)
        db.Do("INSERT INTO stage(player, pid, stars, clears) VALUES(?, ?, 3, 1)", no, stage);
    }
    void TestBody() override {}
    using ServerTest::At;
    int64_t no;
  } player;
  Alarms alarms;
  for ([[maybe_unused]] auto _ : state) alarms.Look(player.At(player.no));
}
BENCHMARK(Badges);

// A line in the chat, until it is on its way to all who hear it.
void Speaking(benchmark::State& state) {
  struct Harbour : ServerTest {
    struct Guest {
      Guest(Harbour& harbour, const std::string& name)
          : caller(harbour.transport, harbour.desk), chat(harbour.transport) {
        const int64_t no = harbour.MakePlayer(name);
        Unions::ComeIn(harbour.At(no));
        caller.SignIn(name);
        chat.Attach(proxy);
        const auto settings = ServerSettings::Load();
        chat.Connect({"localhost", settings->m_chat.port, settings->m_chat.version});
        // The link must stand before the login below can go out, and the second call carries that
        // login across.
        Connect(harbour);
        proxy.P_Req_CS_Login(c_serverHost, {}, {}, {.lUserNo = no, .strUserName = name});
        Connect(harbour);
      }
      // Nothing runs in the background here, so server and client take turns, four each, to pass
      // messages back and forth.
      void Connect(Harbour& harbour) {
        for (int i = 0; i < 4; ++i) {
          harbour.servers.Pump();
          chat.Pump();
        }
      }
      Caller caller;
      NetClient chat;
      ChatC2S::Proxy proxy;
    };
    explicit Harbour(int64_t count) {
      for (int64_t i = 0; i < count; ++i) guests.push_back(std::make_unique<Guest>(*this, "P" + std::to_string(i)));
    }
    void TestBody() override {}
    void Listen() {
      servers.Pump();
      for (const auto& guest : guests) guest->chat.Pump();
    }
    void Say() { servers.chat.Say(Neighbour::All().front(), "Fair winds"); }

    std::vector<std::unique_ptr<Guest>> guests;
  } harbour(state.range(0));
  for ([[maybe_unused]] auto _ : state) {
    // Only the sending is timed. The guests then read their line with the clock stopped, so that
    // unread lines don't pile up from round to round.
    harbour.Say();
    state.PauseTiming();
    harbour.Listen();
    state.ResumeTiming();
  }
}
BENCHMARK(Speaking)->ArgName("hearers")->Arg(10)->Arg(100)->Arg(1000);

void Receiving1000Mails(benchmark::State& state) {
  struct Player : ServerTest {
    void TestBody() override {}
    using ServerTest::time, ServerTest::db, ServerTest::transport, ServerTest::desk, ServerTest::MakePlayer;
  } player;
  const int64_t no = player.MakePlayer();
  Caller caller(player.transport, player.desk);
  caller.SignIn();
  for ([[maybe_unused]] auto _ : state) {
    // Receiving empties the box, so a thousand new mails are needed for each round; sending them
    // is not timed.
    state.PauseTiming();
    player.db.Run("BEGIN");
    for (int i = 0; i < 1000; ++i)
      Mails::Send(player.db, no, player.time.Now(), {.lst_reward = {{EREWARD_ITEM, i % 2 ? 1 : 1010, 1}}});
    player.db.Run("COMMIT");
    state.ResumeTiming();
    caller.Ask(Req_Mail_Recv_All{});
  }
}
BENCHMARK(Receiving1000Mails);

// Writes request number, header and request in this order, then wraps them as one frame. Flood
// gets finished bytes and need not go through a Caller.
template <class Req>
std::vector<uint8_t> FrameOf(const Req& request) {
  MessageBuffer message;
  message.Write(static_cast<uint16_t>(c_requestOf<Req>));
  MyMarshaler::Write(message, _CommonHeader());
  MyMarshaler::Write(message, request);
  return RawLink::Frame(eFrame::Message, message.Bytes());
}

// How long somebody waits for an answer while others ask for all their cards without end, and read none of the answers.
void AskAmongFloods(benchmark::State& state) {
  struct Servers : ServerTest {
    void TestBody() override {}
    using ServerTest::At;
    using ServerTest::MakePlayer;
    using ServerTest::servers;
  } real;
  const TlsIdentity identity = TlsIdentity::Create();
  TlsTransport transport({identity.Pin()}), device({identity.Pin()});
  transport.ServeAs(identity);
  GameDesk desk(transport, real.servers.db, real.servers.time, real.servers.chance);
  desk.Start(0);
  real.MakePlayer("Ann");
  for (int i = 0; i < state.range(0); ++i) {
    // The names must match those in the floods' hellos below. All of this is stored before the
    // serving thread starts to use the same database.
    Member member = real.At(real.MakePlayer("Flood " + std::to_string(i)));
    for (int card = 0; card < 500; ++card) member.GiveCard(101);
  }
  std::atomic<bool> isOver = false;
  std::thread serving([&] {
    // A request may have to wait out this pause, so up to about 5 ms of an answer's time is not
    // work.
    for (; !isOver; std::this_thread::sleep_for(std::chrono::milliseconds(5))) desk.Pump();
  });
  Caller ann({device, "127.0.0.1"}, desk.Server().Port());
  ann.SignIn("Ann");
  // Taken once Ann is connected, so that the difference at the end is what the floods add.
  const size_t before = MemoryInUse();
  const Guid version = ServerSettings::Load()->m_game.version;
  std::vector<std::unique_ptr<Flood>> floods;
  for (int i = 0; i < state.range(0); ++i)
    floods.push_back(std::make_unique<Flood>(desk.Server().Port(), version, FrameOf(Req_Card_List{}),
                                             FrameOf(Caller::HelloOf("Flood " + std::to_string(i)))));
  // The floods get a second to fill the server before the first wait is measured.
  std::this_thread::sleep_for(std::chrono::seconds(1));
  double longest = 0;
  for ([[maybe_unused]] auto _ : state) {
    const auto asked = std::chrono::steady_clock::now();
    ann.Ask(Req_Item_List{});
    const std::chrono::duration<double, std::milli> waited = std::chrono::steady_clock::now() - asked;
    longest = std::max(longest, waited.count());
  }
  state.counters["longest_ms"] = longest;
  state.counters["held_MB"] = static_cast<double>(MemoryInUse() - before) / (1 << 20);
  // The floods go while the server still runs; then the thread is stopped and joined, since
  // destroying a joinable std::thread ends the program.
  floods.clear();
  isOver = true;
  serving.join();
}
// Waiting takes hardly any processor time, so real time is measured. The fixed 50 rounds make the
// longest waits comparable.
BENCHMARK(AskAmongFloods)
    ->ArgName("floods")
    ->Arg(0)
    ->Arg(1)
    ->Arg(10)
    ->UseRealTime()
    ->Iterations(50)
    ->Unit(benchmark::kMillisecond);

// What the servers take of each frame while nobody talks to them.
void Idle(benchmark::State& state) {
  struct Servers : ServerTest {
    void TestBody() override {}
    using ServerTest::servers;
  } idle;
  for ([[maybe_unused]] auto _ : state) idle.servers.Pump();
}
BENCHMARK(Idle);

// These come last: the crowd stays to the end, and there is only one game at a time.
void AskInCrowd(benchmark::State& state, void (Crowd::*ask)()) {
  // All ten captures below and their repeated runs share this function, so the crowd is built on
  // the first call only and never within the timed loop.
  static Crowd s_crowd;
  for ([[maybe_unused]] auto _ : state) (s_crowd.*ask)();
}
BENCHMARK_CAPTURE(AskInCrowd, RankArena, &Crowd::RankArena);
BENCHMARK_CAPTURE(AskInCrowd, RankNation, &Crowd::RankNation);
BENCHMARK_CAPTURE(AskInCrowd, RankUnions, &Crowd::RankUnions);
BENCHMARK_CAPTURE(AskInCrowd, PopularDecks, &Crowd::PopularDecks);
BENCHMARK_CAPTURE(AskInCrowd, FindUnion, &Crowd::FindUnion);
BENCHMARK_CAPTURE(AskInCrowd, ListUnions, &Crowd::ListUnions);
BENCHMARK_CAPTURE(AskInCrowd, FindPlayer, &Crowd::FindPlayer);
BENCHMARK_CAPTURE(AskInCrowd, WhomToInvite, &Crowd::WhomToInvite);
BENCHMARK_CAPTURE(AskInCrowd, Profile, &Crowd::Profile);
BENCHMARK_CAPTURE(AskInCrowd, ArenaOpponent, &Crowd::ArenaOpponent);
}  // namespace

BENCHMARK_MAIN();
