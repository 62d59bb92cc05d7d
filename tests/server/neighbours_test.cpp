/*
 * Looks through the whole list of Neighbour::All and checks that its four nations match in head
 * count and strength, and that each neighbour can field a legal deck. CellsOf turns the card
 * numbers of a TBattle_Deck into table rows, the form in which DeckRules::CheckDeck judges a deck.
 */
#include "data/CardTables.h"
#include "data/DeckDefine.h"
#include "server/ServerTalk.h"
#include "server/neighbours/Neighbour.h"

namespace {
DeckRules::Cells CellsOf(const TBattle_Deck& deck) {
  DeckRules::Cells cells{};
  for (size_t i = 0; i < cells.size(); ++i) cells[i] = MasterTable_Card::GetData(deck.lst_card.at(i).iCardPID);
  return cells;
}
}  // namespace

TEST_F(ServerTest, NationsHaveAsManyNeighboursAndAreAsStrong) {
  std::map<int, int> people, strength;
  for (const Neighbour& each : Neighbour::All()) {
    ++people[each.country];
    strength[each.country] += each.strength;
    EXPECT_EQ(Neighbour::Find(each.no)->name, each.name);
  }
  ASSERT_EQ(people.size(), 4u);
  for (const auto& [country, count] : people) {
    EXPECT_NEAR(count, people[1], 1);
    // Whole-number division makes this two percent: a strength of 1000 allows 20 either way.
    EXPECT_NEAR(strength[country], strength[1], strength[1] / 50);
  }
  EXPECT_FALSE(Neighbour::Find(MakePlayer()));
}

TEST_F(ServerTest, NeighboursHaveADeckForAnyRules) {
  using enum DeckDefine::eInvalidCode;
  const Crew::Rules cheapAndRed{
      .costMax = 12, .admits = [](const MasterData_Card& card) { return card.attrType == Card::eAttributeType::RED; }};
  for (const Neighbour& each : Neighbour::All()) {
    SCOPED_TRACE(each.name);
    const DeckRules::Cells other = CellsOf(each.Deck(1));
    EXPECT_EQ(DeckRules::CheckDeck(other, DeckDefine::COST_MAX), None);
    EXPECT_EQ(CellsOf(each.Deck(1)), other) << "the same each time";
    const DeckRules::Cells red = CellsOf(each.Deck(0, cheapAndRed));
    EXPECT_EQ(DeckRules::CheckDeck(red, 12), None);
    for (const MasterData_Card* card : red) EXPECT_TRUE(!card || cheapAndRed.admits(*card));
  }
  const Crew::Rules nobody{.admits = [](const MasterData_Card&) { return false; }};
  // With no card admitted the deck comes out without cards, not with forbidden ones, and CheckDeck
  // calls it Empty.
  EXPECT_EQ(DeckRules::CheckDeck(CellsOf(Neighbour::All().back().Deck(0, nobody)), 30), Empty);
}
