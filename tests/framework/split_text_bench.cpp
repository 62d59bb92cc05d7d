#include <benchmark/benchmark.h>

#include "framework/base/CommonUtil.h"
#include "support/GamePlayer.h"

// A line costs the same in a long text as in a short one: the time per line stays.
static void SplitText(benchmark::State& state) {
  GamePlayer player;
  std::string text;
  for (int64_t i = 0; i < state.range(0); ++i) text += "a\n";
  for (auto _ : state) benchmark::DoNotOptimize(CommonUtil::SplitText(text, 100, 20, true));
  state.counters["perLine"] = benchmark::Counter(
      static_cast<double>(state.range(0)), benchmark::Counter::kIsIterationInvariantRate | benchmark::Counter::kInvert);
}
BENCHMARK(SplitText)->RangeMultiplier(5)->Range(1000, 125'000)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
