#include <benchmark/benchmark.h>

#include "framework/lists/UIScrollCellText.h"
#include "framework/lists/UIScrollContent.h"
#include "platform/draw/ScenePainter.h"
#include "platform/ui/ScrollView.h"
#include "support/GamePlayer.h"

// A frame in which a list has moved on by a third of a row, with everything but the drawing itself.
static void FrameOfScrolling(benchmark::State& state) {
  GamePlayer player;
  player.Place(R"(<ScrollView use="widget/list" rect="center 0 0 560 600"><Set at="Content">
      <UIScrollCellText as="templateCell" use="widget/list-row"/></Set></ScrollView>)");
  auto& list = *player.Find("Content").Get<UIScrollContent>();
  std::vector<std::string> texts(state.range(0), "Ember Knight strikes the front row ");
  for (size_t i = 0; i < texts.size(); ++i) texts[i] += std::to_string(i);
  list.SetEventFunction(
      [&](UIScrollCell& cell, int idxData) { static_cast<UIScrollCellText&>(cell).SetData(texts[idxData]); });
  list.SetDataCount(static_cast<int>(texts.size()), 0);
  player.Step(3);

  ScrollView& view = player.Get<ScrollView>("List");
  ScenePainter painter;
  const float length = 72 * static_cast<float>(texts.size()) - 608;
  float at = 0, step = 24;
  for (auto _ : state) {
    if (at + step < 0 || at + step > length) step = -step;
    at += step;
    view.SetPosition(1, 1 - at / length);
    player.Step();
    painter.FillLists();
  }
}
BENCHMARK(FrameOfScrolling)->ArgName("rows")->Arg(20)->Arg(10'000)->Unit(benchmark::kMicrosecond);

BENCHMARK_MAIN();
