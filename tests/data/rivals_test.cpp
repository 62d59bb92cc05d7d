#include <gtest/gtest.h>

#include <set>

#include "battle/engine/BattlePlay.h"
#include "data/BattleMasterTableManager.h"
#include "data/CBDefine.h"
#include "data/CardTables.h"
#include "data/DeckRules.h"
#include "data/RivalTable.h"
#include "data/StartTable.h"
#include "support/TablesPlayer.h"
#include "util/Text16.h"

namespace {
class RivalsTest : public testing::Test {
 protected:
  RivalsTest() { BattleMasterTableManager::Init(); }
  ~RivalsTest() override { BattleMasterTableManager::Release(); }

  static BattleDeckInfo DeckOf(const std::vector<int>& cards, int level) {
    BattleDeckInfo deck;
    for (size_t i = 0; i < cards.size(); ++i)
      if (cards[i]) deck.deckCards[i] = {cards[i], 0, 10, level};
    return deck;
  }
  static int WinsInTen(const BattleDeckInfo& one, const BattleDeckInfo& other) {
    int wins = 0;
    for (int seed = 0; seed < 10; ++seed)
      wins += BattlePlay(Battle::eModeType::ARENA, *BattleMasterTableManager::instance(), one, other, {.seed = seed})
                  .winnerTeamIndex() == Battle::LEFT_TEAM_INDEX;
    return wins;
  }

  TablesPlayer player;
  const std::vector<const MasterData_Rival*> all = MasterTable_Rival::GetAsDataList();
};
}  // namespace

TEST_F(RivalsTest, ObeyTheRulesOfPlayers) {
  std::set<std::string> names;
  int number = 0;
  for (const MasterData_Rival* rival : all) {
    SCOPED_TRACE(rival->name);
    EXPECT_EQ(rival->PID, ++number) << "they are found by their number";
    EXPECT_TRUE(names.insert(rival->name).second);
    EXPECT_LE(Text16::Length(rival->name), CBDefine::NAME_LENGTH_MAX);
    DeckRules::Cells cells{};
    ASSERT_EQ(rival->cards.size(), cells.size());
    for (size_t i = 0; i < cells.size(); ++i) cells[i] = MasterTable_Card::GetData(rival->cards[i]);
    EXPECT_EQ(DeckRules::CheckDeck(cells, DeckDefine::COST_MAX), DeckDefine::eInvalidCode::None);
  }
}

TEST_F(RivalsTest, RiseFromBelowAnyBeginner) {
  ASSERT_EQ(all.size(), 250u);
  const auto deckOf = [&](size_t place) { return DeckOf(all[place]->cards, all[place]->cardLevel); };
  for (const MasterData_Start* start : MasterTable_Start::GetAsDataList())
    EXPECT_GE(WinsInTen(DeckOf(start->deck, 1), deckOf(0)), 6) << start->PID;
  constexpr size_t c_far = 50;
  for (size_t i = 0; i + c_far < all.size(); i += 20)
    EXPECT_GE(WinsInTen(deckOf(i + c_far), deckOf(i)), 7) << all[i + c_far]->name << " against " << all[i]->name;
}
