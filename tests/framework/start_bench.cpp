#include <benchmark/benchmark.h>

#include "framework/pages/AppMain.h"
#include "framework/pages/LoadingManager.h"
#include "framework/pages/PageBase.h"
#include "support/GamePlayer.h"

// Everything from the program's first call to the first page on the screen, with the game's own files.
static void StartToTheFirstPage(benchmark::State& state) {
  for (auto _ : state) {
    GamePlayer player;
    player.Step();
    if (!PageBase::Current()) state.SkipWithError("there is no page");
  }
}
BENCHMARK(StartToTheFirstPage)->Unit(benchmark::kMillisecond);

// The work alone: frames and ticks that are waited for take no time here.
static void PageChange(benchmark::State& state) {
  GamePlayer player;
  for (auto _ : state) {
    const Ref<PageBase> before = PageBase::Current();
    AppMain::ChangePage<PageBase>(false);
    while (PageBase::Current() == before.Get()) player.Step();
    bool isDone = false;
    LoadingManager::BackGroundLoadingStart([&] { isDone = true; });
    while (!isDone) player.Step();
  }
}
BENCHMARK(PageChange)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
