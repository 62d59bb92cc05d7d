#include <benchmark/benchmark.h>

#include "framework/lists/UIScrollContent.h"
#include "model/cards/UserData_MyCardGroup.h"
#include "platform/draw/ScenePainter.h"
#include "platform/ui/ScrollView.h"
#include "support/TablesPlayer.h"
#include "ui/widgets/UICardMaker.h"
#include "ui/widgets/UICardWithStat.h"

namespace {
class BenchCell : public UICardScrollCell<UICardWithStat, UserData_Card> {
  SCENE_FIELDS(UICardScrollCellBase)
};
REGISTER_SCENE_CLASS(BenchCell)
}  // namespace

// A frame in which a list of 5,000 cards has moved on by a third of a row, with everything but the drawing itself. The
// first round also meets the pictures for the first time.
static void FrameOfScrolling(benchmark::State& state) {
  TablesPlayer player;
  player.Place(R"(<ScrollView use="widget/list" rect="center 0 0 1200 680"><Set at="Content">
      <BenchCell as="templateCell" rect="top-left 0 0 150 210">
        <UIObjectInstanceMaker as="cardMaker" rect="fill" template="card/stat"/>
      </BenchCell></Set></ScrollView>)");
  auto& list = *player.Find("Content").Get<UIScrollContent>();
  const auto all = MasterTable_Card::GetAsDataList();
  std::vector<std::shared_ptr<UserData_Card>> cards;
  for (size_t i = 0; i < 5000; ++i)
    cards.push_back(std::make_shared<UserData_StaticCard>(all[i * 7 % all.size()], 1 + static_cast<int>(i % 40)));
  list.SetEventFunction(
      [&](UIScrollCell& cell, int idxData) { static_cast<BenchCell&>(cell).ApplyCardData(cards[idxData], false); });
  list.SetDataCount(static_cast<int>(cards.size()), 0);
  player.Step(3);

  ScrollView& view = player.Get<ScrollView>("List");
  ScenePainter painter;
  const float length = 218 * static_cast<float>(cards.size()) / 7 - 680;
  float at = 0, step = 72;
  double longest = 0;
  for (auto _ : state) {
    const auto begin = std::chrono::steady_clock::now();
    if (at + step < 0 || at + step > length) step = -step;
    at += step;
    view.SetPosition(1, 1 - at / length);
    player.Step();
    painter.FillLists();
    longest =
        std::max(longest, std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - begin).count());
  }
  state.counters["longest_ms"] = longest;
}
BENCHMARK(FrameOfScrolling)->Iterations(600)->Unit(benchmark::kMicrosecond);

BENCHMARK_MAIN();
