#include <benchmark/benchmark.h>

#include "battle/view/BattlePage.h"
#include "battle/view/board/BoardTeam.h"
#include "battle/view/card/BattleCardObjList.h"
#include "battle/view/page/BattleLogTextHelper.h"
#include "framework/assets/ResourceLoader.h"
#include "framework/windows/UIManager.h"
#include "platform/draw/Renderer.h"
#include "platform/draw/ScenePainter.h"

namespace {
struct Sight {
  Sight() {
    player.OpenAndHold(std::make_shared<SeededBattle>(3));
    UIManager::GetCamera()->SetEnabled(false);
  }

  BattleWatcher player;
  std::unique_ptr<Renderer> renderer = Renderer::Open("bench", 1280, 720, eWindow::Hidden);
  ScenePainter painter;
};
}  // namespace

// The board with its cards and all their effects, without the pictures, which are loaded by then.
static void MakeBoard(benchmark::State& state) {
  Sight scene;
  const auto& battle = *scene.player.Battle().battlePlayData();
  for (auto _ : state) {
    auto& stage = *ResourceLoader::Load<Template>("battle/stage")->Create().Get<InGameStage>();
    stage.InitStageBoard();
    stage.LoadDeckSkillEffect(battle);
    for (const BattleCard* card : battle.CollectInGameCards().cards) stage.LoadCardObj(card);
    stage.Owner().DestroyNow();
  }
}
BENCHMARK(MakeBoard)->Unit(benchmark::kMillisecond);

// Both happen behind the loading screen, on the main thread.
static void FightAndWriteLog(benchmark::State& state) {
  BattleWatcher player;
  for (auto _ : state) {
    const auto battle = SeededBattle(3).CreateBattlePlayData();
    battle->MakeInGameDataAndBattleLog(nullptr, BattleLogTextHelper::c_instance);
  }
}
BENCHMARK(FightAndWriteLog)->Unit(benchmark::kMillisecond);

// One card strikes all nine at once: blows, beams through every row and line, and a number on each card. 0: nothing
// happens; 1: that; 2: and each blow is critical, and could be a card's last.
static void Frame(benchmark::State& state) {
  Sight scene;
  const SceneObject& stage = scene.player.Battle().inGameStage()->Owner();
  std::vector<BattleCardObj*> hit;
  for (auto* card : stage.FindAllInChildren<BattleCardObj>())
    if (card->teamIndex() == 1) hit.push_back(card);
  auto& cards = *stage.FindInChildren<BattleCardObjList>();
  const auto boards = stage.FindAllInChildren<BoardTeam>();
  int frame = 0;
  for (auto _ : state) {
    if (state.range(0) && frame++ % 18 == 0) {
      state.PauseTiming();
      cards.SetBlowCritical(state.range(0) == 2);
      for (BattleCardObj* card : hit)
        card->SetDamage(Battle::eEffectType::AttackDamage, 100 + (state.range(0) == 2) * card->battleCard()->baseHP(),
                        50);
      boards[1]->ShowAttackEffect(Skill::eRowFlag::All, false, true);
      state.ResumeTiming();
    }
    scene.player.Step();
    scene.painter.FillLists();
    scene.painter.Draw(*scene.renderer);
    scene.renderer->Present();
  }
}
BENCHMARK(Frame)->DenseRange(0, 2)->MeasureProcessCPUTime()->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
