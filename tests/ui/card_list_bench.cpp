#include <benchmark/benchmark.h>

#include "framework/lists/UIScrollContent.h"
#include "model/account/UserData_Account.h"
#include "model/filters/UserData_CardFilter.h"
#include "net/records/Card.h"
#include "net/records/Common.h"
#include "platform/draw/ScenePainter.h"
#include "platform/ui/ScrollView.h"
#include "support/Busy.h"
#include "support/TablesPlayer.h"
#include "ui/cards/UISelectableCardListBase.h"

namespace {
class BenchList : public UISelectableCardListBase {
 public:
  void Awake() override { InitScrollView(); }

 protected:
  IWinCardSelectable* ownerWin() const override { return nullptr; }
  SCENE_FIELDS(UISelectableCardListBase)
};
REGISTER_SCENE_CLASS(BenchList)

// Somebody who looks through 5,000 cards.
class Collector : public TablesPlayer {
 public:
  Collector() {
    UserData_Account::Create("guest");
    UserData_Account::CreateIncludeTableData();
    UserData_CardFilter::Create();
    LoadingManager::ForceLoadingDone();
    const auto all = MasterTable_Card::GetAsDataList();
    Rpy_Card_List cards;
    for (uint64_t i = 0; i < c_cards; ++i)
      cards.lst_card.push_back(
          {.lUID = i + 1, .iPID = all[i * 7 % all.size()]->PID, .iCurExp = static_cast<int>(i * 31 % 9000)});
    UserData_Account::Recv_Rpy_Card_List(cards, true);
    Place(R"(<BenchList name="Cards" rect="fill" scrollContent="@Content">
        <ScrollView use="widget/list" rect="center 0 0 1200 680"><Set at="Content">
          <UISelectableCardScrollCell as="templateCell" use="card/cell"/></Set></ScrollView></BenchList>)");
    Step(5);
    painter.FillLists();                 // the first sight of the window isn't the list's matter
    app.Background().SetPatient(false);  // pictures come when they have been decoded, as for any player
  }
  ~Collector() {
    UserData_CardFilter::Release();
    UserData_Account::Release();
  }

  // A frame with everything but the drawing itself, in milliseconds of this thread alone: what else the machine does
  // isn't the game's fault.
  template <class Do>
  void Frame(Do something) {
    const double begin = Busy();
    something();
    Step();
    painter.FillLists();
    longest = std::max(longest, Busy() - begin);
  }

  static constexpr uint64_t c_cards = 5000;
  double longest = 0;

 private:
  ScenePainter painter;
};
}  // namespace

// The list moves on by a third of a row; the first round also meets the pictures for the first time.
static void FrameOfScrolling(benchmark::State& state) {
  Collector player;
  ScrollView& view = player.Get<ScrollView>("List");
  const float length = 218 * static_cast<float>(Collector::c_cards) / 7 - 680;
  float at = 0, step = 72;
  for (auto _ : state)
    player.Frame([&] {
      if (at + step < 0 || at + step > length) step = -step;
      at += step;
      view.SetPosition(1, 1 - at / length);
    });
  state.counters["longest_ms"] = player.longest;
}
BENCHMARK(FrameOfScrolling)->Iterations(600)->Unit(benchmark::kMicrosecond);

// The frame in which a hundred new cards arrive, and the one in which the list shows them.
static void AHundredNewCards(benchmark::State& state) {
  Collector player;
  const auto all = MasterTable_Card::GetAsDataList();
  uint64_t uid = Collector::c_cards;
  for (auto _ : state) {
    std::vector<TReward> rewards;
    for (int i = 0; i < 100; ++i)
      rewards.push_back({.byReward_Type = EREWARD_CARD,
                         .lReward_UID = ++uid,
                         .iReward_PID = all[uid % all.size()]->PID,
                         .iReward_DeltaCnt = 1});
    player.Frame([&] { UserData_Account::Recv_Rpy_AttendanceReward(rewards); });
    player.Frame([] {});
  }
  state.counters["longest_ms"] = player.longest;
}
BENCHMARK(AHundredNewCards)->Iterations(30)->Unit(benchmark::kMicrosecond);

// Another order, and a letter more in the name that is looked for.
static void OrderAndSearch(benchmark::State& state) {
  Collector player;
  BenchList& list = player.Get<BenchList>("Cards");
  int letters = 0;
  for (auto _ : state) {
    player.Frame([&] { list.OnSortOptionChanged("UI00117"); });
    player.Frame([&] { list.SetSearchName(std::string("Ember Knight").substr(0, ++letters % 12), true); });
  }
  state.counters["longest_ms"] = player.longest;
}
BENCHMARK(OrderAndSearch)->Iterations(30)->Unit(benchmark::kMicrosecond);

BENCHMARK_MAIN();
