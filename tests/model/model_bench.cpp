#include <benchmark/benchmark.h>

#include "data/CardSkillTables.h"
#include "framework/assets/ResourceLoader.h"
#include "model/account/UserData_Account.h"
#include "model/filters/CardFilterCardGroups.h"
#include "model/filters/CardFilterCardParameterGroup.h"
#include "model/filters/CardFilterCardSkillGroup.h"
#include "model/growth/UserData_Enhance.h"
#include "net/records/Card.h"
#include "net/records/Deck.h"
#include "net/records/Login.h"
#include "support/TablesPlayer.h"
#include "util/ObjectStream.h"

// What a player waits for who has 5,000 copies of 1,500 cards, and 70 decks.

namespace {
constexpr int c_cntCard = 1500, c_cntCopy = 5000, c_cntStacked = 2500, c_cntDeck = 70;

// The game's own cards over and over, each time with other ids.
template <class Table>
std::string ManyRows() {
  typename Table::FileRows rows;
  const auto file = ResourceLoader::Load<FileAsset>("Table/" + std::string(Table::StaticClass().file.name) + ".bytes");
  for (int round = 0; rows.size() < c_cntCard; ++round)
    for (auto& row : ObjectStream::Read<typename Table::FileRows>(file->bytes)) {
      row->PID += 1000 * round;
      rows.push_back(std::move(row));
    }
  const auto bytes = ObjectStream::Write(rows);
  return {bytes.begin(), bytes.end()};
}

GamePlayer::Files ManyCards() {
  const GamePlayer player;
  return {{"Table/Card_Table.bytes", ManyRows<MasterTable_Card>()},
          {"Table/Card_Skill_Table.bytes", ManyRows<MasterTable_CardSkill>()}};
}

class Collector : public TablesPlayer {
 public:
  Collector() : TablesPlayer(ManyCards()) {
    const auto cards = MasterTable_Card::GetAsDataList();
    for (int i = 0; i < c_cntCopy; ++i) {
      const int pid = cards[i * 37 % c_cntCard]->PID;
      if (i < c_cntStacked)
        stacks.lst_cardstack.push_back({pid, 1});
      else
        copies.lst_card.push_back({.lUID = uint64_t(i), .iPID = pid, .iCurExp = i % 3 ? i * 7 % 9000 : 0});
    }
    for (const auto* card : cards) book.lst_cardbook.push_back({.iPID = card->PID});
    for (uint8_t id = 1; id <= c_cntDeck; ++id) {
      TDeck deck{.byDeckIdx = id};
      for (int i = 0; i < 9; ++i) {
        const TCard& card = copies.lst_card[(id * 9 + i) * 3 % copies.lst_card.size()];
        deck.lst_DeckSlot.push_back({card.lUID, card.iPID});
      }
      decks.lst_deck.push_back(deck);
    }
  }
  ~Collector() {
    UserData_CardFilter::Release();
    UserData_Account::Release();
  }

  void SignIn() {
    UserData_Account::Create("guest");
    UserData_Account::CreateIncludeTableData();
    UserData_CardFilter::Create();
    LoadingManager::ForceLoadingDone();
    UserData_Account::Recv_Rpy_GS_Login({.lUserNo = 12});
  }
  void ReceiveLists() {
    UserData_Account::Recv_Rpy_CardBook_List(book);
    UserData_Account::Recv_Rpy_Card_List(copies, true);
    UserData_Account::Recv_Rpy_CardStack_List(stacks);
    UserData_Account::Recv_Rpy_DeckList(decks);
  }

 private:
  Rpy_CardBook_List book;
  Rpy_Card_List copies{.iPageMaxCnt = 1};
  Rpy_CardStack_List stacks;
  Rpy_DeckList decks;
};

void StartUpLists(benchmark::State& state) {
  Collector player;
  for (auto _ : state) {
    state.PauseTiming();
    player.SignIn();
    state.ResumeTiming();
    player.ReceiveLists();
  }
}
BENCHMARK(StartUpLists)->Unit(benchmark::kMillisecond);

// Something is unticked in every group, but little enough that most cards go through all of them.
void UntickEverywhere() {
  auto& is = *UserData_CardFilter::GetFilterGroup<CardFilterCardParameterGroup>();
  is.Rarity.GetFilter(Card::eRarityType::LE)->SetIsOn(false);
  is.Cost.GetFilter(7)->SetIsOn(false);
  is.Attribute.GetFilter(Card::eAttributeType::NONE)->SetIsOn(false);
  is.CardType.GetFilter(Card::eCardType::None)->SetIsOn(false);
  is.LimitSheets.GetFilter(2)->SetIsOn(false);
  is.Gender.GetFilter(Card::eGenderType::Male)->SetIsOn(false);
  is.CardLock.GetFilter(true)->SetIsOn(false);
  is.DeckUse.GetFilter(true)->SetIsOn(false);
  auto& packs = UserData_CardFilter::GetFilterGroup<CardFilterCardPackSeriesGroup>()->filters().back().subOptions;
  packs.filters().back().SetIsOn(false);
  auto& abilities = UserData_CardFilter::GetFilterGroup<FilterCardAbilityFamilyGroup>()->filters().back().subOptions;
  abilities.filters().back().SetIsOn(false);
  auto& skills = *UserData_CardFilter::GetFilterGroup<CardFilterCardSkillGroup>();
  skills.EffectRange.filters().back().SetIsOn(false);
  skills.Category.filters().back().SetIsOn(false);
  skills.skillEffectNameList.SetSelectedIndex(1);
  UserData_CardFilter::GetFilterGroup<CardFilterCardStatGroup>()->HP.SetCompareValue(10);
}

// range(0): one cell for each card or for each copy. range(1): all that there is to filter by, or nothing.
void ListOfCards(benchmark::State& state) {
  Collector player;
  player.SignIn();
  player.ReceiveLists();
  const bool isStack = state.range(0);
  if (state.range(1)) UntickEverywhere();
  size_t shown = 0;
  for (auto _ : state) {
    state.PauseTiming();
    std::vector<std::shared_ptr<UserData_CardGroupForCell>> cells;
    for (const auto& card : UserData_Account::GetHaveCardList(isStack))
      cells.push_back(std::make_shared<UserData_CardGroupForCell>(card, isStack));
    state.ResumeTiming();
    UserData_CardFilter::ApplyFilterAndSortOption(false, false, cells);
    shown = cells.size();
    state.PauseTiming();
    cells.clear();
    state.ResumeTiming();
  }
  state.counters["shown"] = static_cast<double>(shown);
}
BENCHMARK(ListOfCards)->ArgNames({"stack", "filter"})->ArgsProduct({{0, 1}, {0, 1}})->Unit(benchmark::kMillisecond);

void CellsOfAList(benchmark::State& state) {
  Collector player;
  player.SignIn();
  player.ReceiveLists();
  const bool isStack = state.range(0);
  for (auto _ : state) {
    std::vector<std::shared_ptr<UserData_CardGroupForCell>> cells;
    for (const auto& card : UserData_Account::GetHaveCardList(isStack))
      cells.push_back(std::make_shared<UserData_CardGroupForCell>(card, isStack));
    benchmark::DoNotOptimize(cells);
  }
}
BENCHMARK(CellsOfAList)->ArgName("stack")->DenseRange(0, 1)->Unit(benchmark::kMillisecond);

void FillWithMaterials(benchmark::State& state) {
  Collector player;
  player.SignIn();
  player.ReceiveLists();
  UserData_Enhance data;
  data.SetBaseCard(UserData_Account::GetHaveCardList(false).front());
  for (auto _ : state) {
    bool isNeeded = false;
    if (!data.SetRecommendMtrlCards(isNeeded)) state.SkipWithError("there is no material");
  }
  state.counters["cards"] = data.materialCardCount();
}
BENCHMARK(FillWithMaterials)->Unit(benchmark::kMillisecond);

void EventWithAHundredListeners(benchmark::State& state) {
  struct Widget : RefTarget {
    void OnChanged(int32_t value) { sum += value; }
    int64_t sum = 0;
  };
  std::vector<std::unique_ptr<Widget>> widgets;
  UserData_Account::MoneyChangeNotifyEvent event;
  for (int i = 0; i < 100; ++i) event.Add(widgets.emplace_back(std::make_unique<Widget>()).get(), &Widget::OnChanged);
  for (auto _ : state) event.Raise(1);
}
BENCHMARK(EventWithAHundredListeners)->Unit(benchmark::kMicrosecond);
}  // namespace

BENCHMARK_MAIN();
