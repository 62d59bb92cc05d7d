#include <benchmark/benchmark.h>

#include "server/ServerTalk.h"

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
  void TestBody() override {}

  void Read() { m_caller.Ask(Req_Item_List{}); }
  void Change() {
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

// What the servers take of each frame while nobody talks to them.
void Idle(benchmark::State& state) {
  struct Servers : ServerTest {
    void TestBody() override {}
    using ServerTest::servers;
  } idle;
  for ([[maybe_unused]] auto _ : state) idle.servers.Pump();
}
BENCHMARK(Idle);
}  // namespace

BENCHMARK_MAIN();
