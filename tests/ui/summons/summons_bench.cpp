#include <benchmark/benchmark.h>

#include <ctime>

#include "framework/windows/UIManager.h"
#include "platform/draw/Renderer.h"
#include "platform/draw/ScenePainter.h"
#include "support/Memory.h"
#include "ui/summons/SummonPlayer.h"

namespace {
double Milliseconds() {
  timespec now;
  clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &now);
  return now.tv_sec * 1e3 + now.tv_nsec / 1e6;
}

// Looks at whole frames, drawn without a graphics card.
struct Sight {
  Sight() {
    UIManager::GetCamera()->SetEnabled(false);
    player.Open();
    player.Hear({player.Offer(1, 1, ESTANDARD, 80), player.Offer(2, 2, ESTANDARD, 80)});
    player.PressCell("GroupList", 0);
    player.Press("Offer_0");
    player.Wait(0.5);
  }
  void Frame() {
    player.Step();
    painter.FillLists();
    painter.Draw(*renderer);
    renderer->Present();
  }

  SummonPlayer player;
  std::unique_ptr<Renderer> renderer = Renderer::Open("bench", 1280, 720, eWindow::Hidden);
  ScenePainter painter;
};
}  // namespace

// Somebody comes, from the first light until his name is read. 0 to 4: how rare he is; 5: eleven of them side by side.
static void Reveal(benchmark::State& state) {
  constexpr int c_cards[] = {101, 104, 106, 108, 109};
  const auto rarity = static_cast<size_t>(state.range(0));
  Sight scene;
  const auto begin = [&] {
    if (rarity < std::size(c_cards)) return scene.player.Draw({c_cards[rarity]});
    scene.player.Draw({101, 109, 104, 202, 301, 102, 103, 201, 203, 302, 303});
    scene.player.Wait(0.5);
    scene.player.Press("Skip");
  };
  double worst = 0;
  int frame = 0;
  for (auto _ : state) {
    if (frame++ % 320 == 0) {
      state.PauseTiming();
      begin();
      if (frame == 1) scene.Frame();  // pictures find their way to the renderer
      state.ResumeTiming();
    }
    const double before = Milliseconds();
    scene.Frame();
    worst = std::max(worst, Milliseconds() - before);
  }
  state.counters["worst"] = worst;
}
BENCHMARK(Reveal)->DenseRange(0, 5)->Iterations(640)->MeasureProcessCPUTime()->Unit(benchmark::kMillisecond);

// What a hundred of them leave behind: each has brought eleven cards.
static void HundredDraws(benchmark::State& state) {
  Sight scene;
  const auto draw = [&] {
    scene.player.Draw({101, 109, 104, 202, 301, 102, 103, 201, 203, 302, 303});
    scene.player.Wait(0.4);
    scene.player.Press("Skip");
    scene.Frame();
  };
  for (int i = 0; i < 20; ++i) draw();
  const size_t before = MemoryInUse();
  for (auto _ : state) draw();
  state.counters["bytes per card"] = static_cast<double>(MemoryInUse() - before) / (11.0 * state.iterations());
}
BENCHMARK(HundredDraws)->Iterations(100)->Unit(benchmark::kMillisecond);

static void OpenMenu(benchmark::State& state) {
  Sight scene;
  const std::vector<TGachaInfo> offers{scene.player.Offer(1, 1, ESTANDARD, 80),
                                       scene.player.Offer(2, 2, ESTANDARD, 80)};
  for (auto _ : state) {
    state.PauseTiming();
    WindowManager::CloseAllWindows();
    for (int i = 0; i < 30; ++i) scene.Frame();
    state.ResumeTiming();
    WindowManager::OpenWindow<WinMenuSummonGacha>();
    UserData_Chest::Recv_Rpy_Gacha_List({.lst_gacha = offers});
    scene.player.Menu().Recv_Rpy_Gacha_List();
    scene.Frame();
  }
}
BENCHMARK(OpenMenu)->Iterations(30)->MeasureProcessCPUTime()->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
