#include <benchmark/benchmark.h>
#include <gtest/gtest.h>

#include "client/KnownPlayer.h"
#include "framework/settings/AppDataObject.h"
#include "framework/windows/WindowManager.h"
#include "platform/draw/Renderer.h"
#include "platform/draw/ScenePainter.h"
#include "support/Busy.h"

// The longest frame while a window of the menu opens for the first time, and for the second: the server's share and the
// drawing, without a graphics card, are included. In milliseconds of this thread alone: what else the machine does
// isn't the game's fault. --benchmark_filter='Quest'
namespace {
void OpenWindow(benchmark::State& state, const std::string& name) {
  KnownPlayer ann([](Member&) {});
  const std::string path = ann.Game().assets.Load<AppDataWindow>("config/windows")->GetPath(name);
  const auto renderer = Renderer::Open("bench", 1280, 720, eWindow::Hidden);
  ScenePainter painter;
  const auto draw = [&] {
    painter.FillLists();
    painter.Draw(*renderer);
    renderer->Present();
  };
  draw();
  ann.Game().app.Background().SetPatient(false);  // pictures come when they have been decoded, as for any player
  int visit = 0;
  for (auto _ : state) {
    double longest = 0;
    for (int frame = 0; frame < 120; ++frame) {
      const double begin = Busy();
      if (frame == 0) WindowManager::OpenWindow(path, {});
      ann.Game().Step();
      draw();
      longest = std::max(longest, Busy() - begin);
    }
    state.counters[visit++ ? "again_ms" : "first_ms"] = longest;
    WindowManager::CloseAllWindows();
    ann.Game().Wait(1);
  }
}
}  // namespace

int main(int count, char** arguments) {
  for (const char* name : {"Summon", "ShopMenu", "Bag", "Missions", "Quests", "Events", "Attendance", "Mail", "Friends",
                           "Union", "Ranking", "Tournaments", "Settings"})
    benchmark::RegisterBenchmark(name, OpenWindow, name)->Iterations(2);
  benchmark::Initialize(&count, arguments);
  benchmark::RunSpecifiedBenchmarks();
}
