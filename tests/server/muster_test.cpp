/*
 * Checks the crew that Muster picks from a collection: it has to obey the deck rules, and owning
 * more cards may not make it worth less. Random collections grow card by card while the best crew
 * so far is kept for comparison.
 */
#include "server/battles/Muster.h"

#include <gtest/gtest.h>

#include <random>

#include "data/CardTables.h"
#include "server/ServerTalk.h"
#include "server/neighbours/Crew.h"

// Otherwise cups could be won by owning what finds no place beside the others.
TEST(Muster, IsNeverWorthLessWithMoreCards) {
  const ServerTables tables;
  std::vector<const MasterData_Card*> cards;
  for (const MasterData_Card* card : MasterTable_Card::GetAsDataList())
    if (Crew::IsSailor(*card)) cards.push_back(card);
  // A fixed seed, so a failure can be repeated.
  std::mt19937 dice(1);
  for (int collection = 0; collection < 3; ++collection) {
    std::ranges::shuffle(cards, dice);
    std::vector<Muster::Sailor> all;
    Muster last;
    for (const MasterData_Card* card : cards) {
      // Worth is the card's cost times 1 to 100, so dear cards aren't always the better ones.
      all.push_back({card, card->cost * (1.0 + dice() % 100)});
      // Measures at every fourth card.
      if (all.size() % 4) continue;
      const Muster muster = Muster::Of(all);
      EXPECT_EQ(DeckRules::CheckDeck(muster.cells, DeckDefine::COST_MAX), DeckDefine::eInvalidCode::None);
      EXPECT_GE(muster.worth, last.worth) << "collection " << collection << " with " << all.size() << " cards";
      last = muster;
    }
  }
}

TEST(Muster, TakesACardOfNoKind) {
  const ServerTables tables;
  MasterData_Card card = *MasterTable_Card::GetAsDataList().front();
  card.cardClass.clear();
  EXPECT_GT(Muster::Of({{&card, 1}}).worth, 0);
}
