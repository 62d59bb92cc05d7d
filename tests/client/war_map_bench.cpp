#include <benchmark/benchmark.h>
#include <gtest/gtest.h>

#include "app/pages/PageOpenParams.h"
#include "platform/draw/Renderer.h"
#include "platform/draw/ScenePainter.h"
#include "support/TablesPlayer.h"
#include "war/map/PageWar.h"
#include "war/map/WarManager.h"

// A frame of the war's map, drawn without a graphics card. 0: the whole map, 1: an island.
static void Frame(benchmark::State& state) {
  TablesPlayer player({}, "<CloudbarqueMain use='start'/>");
  const auto args = std::make_shared<PageWarOpenParam>();
  args->warID = 1;
  args->isTest = true;
  player.Wait(4);  // the game goes to its title by itself
  AppMain::ChangePage(&PageWar::StaticClass(), false, args);
  player.Wait(4);
  if (!PageBase::IsCurrentPage<PageWar>() || !WarManager::WarMapInfo()) return state.SkipWithError("there is no map");
  WarManager::OnAllLayer(true);
  if (state.range(0)) WarManager::SetIslandView(0);
  const auto renderer = Renderer::Open("bench", 1280, 720, eWindow::Hidden);
  ScenePainter painter;
  for (auto _ : state) {
    player.Step();
    painter.FillLists();
    painter.Draw(*renderer);
    renderer->Present();
  }
}
BENCHMARK(Frame)->Arg(0)->Arg(1)->MeasureProcessCPUTime()->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
