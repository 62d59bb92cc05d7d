#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>

#include "platform/draw/Renderer.h"
#include "platform/draw/ScenePainter.h"
#include "platform/ui/Button.h"
#include "support/Memory.h"
#include "ui/summons/SummonPlayer.h"

namespace {
// Looks at whole frames, drawn without a graphics card.
struct Sight {
  Sight() {
    player.Open();
    player.Hear({player.Offer(1, 1, ESTANDARD, 80), player.Offer(2, 2, ESTANDARD, 80)});
    player.PressCell("GroupList", 0);
    player.Press("Offer_0");
    player.Wait(0.5);
  }
  void DrawAll() {
    player.Draw({101, 109, 104, 202, 301, 102, 103, 201, 203, 302, 303});
    player.Wait(0.5);
    player.Get<Button>("Skip").onClick.Raise();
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

static constexpr int c_frames = 330;

// Somebody comes, from the first light until his name is read. 0 to 4: how rare he is; 5: eleven of them side by side.
static void Reveal(benchmark::State& state) {
  constexpr int c_cards[] = {101, 104, 106, 108, 109};
  const auto rarity = static_cast<size_t>(state.range(0));
  Sight scene;
  const auto begin = [&] {
    if (rarity < std::size(c_cards)) return scene.player.Draw({c_cards[rarity]});
    scene.DrawAll();
  };
  // The machine does other things, too: of several times each frame's best one counts.
  std::vector<double> best(c_frames, 1e9);
  size_t frame = 0;
  for (auto _ : state) {
    if (frame == 0) begin();
    const auto before = std::chrono::steady_clock::now();
    scene.Frame();
    const std::chrono::duration<double, std::milli> took = std::chrono::steady_clock::now() - before;
    best[frame] = std::min(best[frame], took.count());
    frame = (frame + 1) % c_frames;
  }
  state.counters["worst"] = *std::ranges::max_element(best);
}
BENCHMARK(Reveal)->DenseRange(0, 5)->Iterations(6 * c_frames)->Unit(benchmark::kMillisecond);

// What a hundred of them leave behind: each has brought eleven cards.
static void HundredDraws(benchmark::State& state) {
  Sight scene;
  const auto draw = [&] {
    scene.DrawAll();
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
BENCHMARK(OpenMenu)->Iterations(30)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
