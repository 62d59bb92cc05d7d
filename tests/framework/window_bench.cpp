#include <benchmark/benchmark.h>

#include "framework/windows/WindowManager.h"
#include "platform/draw/ScenePainter.h"
#include "support/GamePlayer.h"

namespace {
// Fifty rows of a picture, a name, a number and a button.
std::string WindowOf200Widgets() {
  std::string rows;
  for (int i = 0; i < 50; ++i)
    rows += R"(
      <Image rect="center 0 0 600 48" sprite="ui/row">
        <Text rect="left 16 0 300 40" text="Ember Knight"/>
        <Text rect="right 140 0 100 40" text="1180" alignment="MiddleRight"/>
        <ButtonEx rect="right 8 0 120 40"><add.Image sprite="ui/button-second"/></ButtonEx>
      </Image>)";
  return "<WinPopupBase name='Rows' rect='fill'><VerticalGroup rect='fill'>" + rows + "</VerticalGroup></WinPopupBase>";
}

// The window opens and appears in a whole frame, up to what the graphics card would draw; `close` takes it away again.
template <class Close>
void Open(benchmark::State& state, Close close) {
  GamePlayer player({{"window/rows.xml", WindowOf200Widgets()}});
  ScenePainter painter;
  const auto open = [&]() -> WinBase& {
    WinBase* opened = WindowManager::OpenWindow("window/rows");
    player.Step();
    painter.FillLists();
    return *opened;
  };
  close(open());
  for (auto _ : state) {
    state.PauseTiming();
    player.Step();
    state.ResumeTiming();
    WinBase& opened = open();
    state.PauseTiming();
    close(opened);
    state.ResumeTiming();
  }
}
}  // namespace

static void OpenWindowOf200Widgets(benchmark::State& state) {
  Open(state, [](WinBase& win) { win.OnClickClose(); });
}
BENCHMARK(OpenWindowOf200Widgets)->Unit(benchmark::kMillisecond);

static void MakeAndOpenWindowOf200Widgets(benchmark::State& state) {
  Open(state, [](WinBase& win) { win.Owner().Destroy(); });
}
BENCHMARK(MakeAndOpenWindowOf200Widgets)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
