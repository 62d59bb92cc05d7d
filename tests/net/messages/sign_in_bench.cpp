#include <benchmark/benchmark.h>

#include "support/GameTalk.h"

namespace {
// From the connection to the last list, for a player with that many cards. Frames take the time they need and no more.
void SignIn(benchmark::State& state) {
  GameTalk player;
  player.server.replies.Put(
      Rpy_Card_List{.byRet = 1, .iPageMaxCnt = 1, .lst_card = std::vector<TCard>(static_cast<size_t>(state.range(0)))});
  int frames = 0;
  for ([[maybe_unused]] auto _ : state) {
    NetGS::Connect_GS();
    NetManager_GS::Send_Req_Login();
    while (!player.game.Heard().ends_with("Stage_List")) {
      player.Step();
      ++frames;
    }
  }
  state.counters["frames"] = benchmark::Counter(frames, benchmark::Counter::kAvgIterations);
}
BENCHMARK(SignIn)->Arg(0)->Arg(5000)->Unit(benchmark::kMillisecond);
}  // namespace

BENCHMARK_MAIN();
