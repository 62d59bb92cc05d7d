/*
 * Puts together decks from a seed. Gather shuffles the cards that the rules admit, then fills the
 * cells in order, each with the card that comes closest to an equal share of the cost left and
 * suits its row, and hands back cells that may stay empty.
 */
#include "server/neighbours/Crew.h"

#include <algorithm>
#include <cstdlib>
#include <random>

#include "data/CardDefine.h"
#include "data/CardTables.h"

namespace {
using Cards = std::vector<const MasterData_Card*>;

Cards WhoMayCome(const Crew::Rules& rules) {
  Cards cards;
  for (const MasterData_Card* card : MasterTable_Card::GetAsDataList())
    if (Crew::IsSailor(*card) && (!rules.admits || rules.admits(*card))) cards.push_back(card);
  return cards;
}
}  // namespace

Crew::Rules Crew::Within(const DeckLimits& limits, int costMax) {
  Rules rules{.costMax = std::clamp(costMax, 1, DeckDefine::COST_MAX)};
  // The limits are copied into the function, so the rules can outlive the argument.
  if (!limits.AreNone())
    rules.admits = [limits](const MasterData_Card& card) {
      return limits.Check(card) == DeckDefine::eCellInvalidCodeFlag::None;
    };
  return rules;
}

bool Crew::IsSailor(const MasterData_Card& card) {
  return card.packPID > 0 && card.cardType != Card::eCardType::Weak && card.speciesType != Card::eSpeciesType::Guardian;
}

bool Crew::IsAtHome(const MasterData_Card& card, int idxCell) {
  const auto row = CardDefine::ConvRowIndexToFlag(Deck::ConvCellIndexToRowIndex(idxCell));
  return (static_cast<int>(card.recommendRow) & static_cast<int>(row)) != 0;
}

DeckRules::Cells Crew::Gather(uint32_t seed, int count, const Rules& rules) {
  std::mt19937 dice(seed);
  const auto roll = [&](int sides) { return static_cast<int>(dice() % static_cast<uint32_t>(sides)); };
  Cards cards = WhoMayCome(rules);
  // Shuffled by hand because std::shuffle may order differently with another library. The order
  // matters: of equally good cards the first wins.
  for (size_t i = cards.size(); i > 1; --i)
    std::swap(cards[i - 1], cards[static_cast<size_t>(roll(static_cast<int>(i)))]);
  DeckRules::Cells crew{};
  if (cards.empty()) return crew;
  const auto cheapest = std::ranges::min_element(cards, {}, &MasterData_Card::cost);
  count = std::min(count, rules.costMax / std::max<int>(1, (*cheapest)->cost));
  int cost = rules.costMax;
  for (int cell = 0; cell < std::min<int>(count, Deck::CELL_COUNT); ++cell) {
    const int others = count - cell - 1;
    // With 60 left for 5 cells that is 12, give or take 2.
    const int wanted = cost / (others + 1) + roll(5) - 2;  // some are better than the rest
    const MasterData_Card* chosen = nullptr;
    int least = 0;
    for (const MasterData_Card* card : cards) {
      // Keeps enough for the cheapest card in each remaining cell.
      if (card->cost > cost - others * (*cheapest)->cost) continue;
      const int faults = 2 * std::abs(card->cost - wanted) + (IsAtHome(*card, cell) ? 0 : 3);
      if (chosen && faults >= least) continue;
      // The card is put in on trial, since CheckCard judges it within the crew; after the loop the
      // best one, or nobody, takes its place.
      crew[cell] = card;
      if (DeckRules::CheckCard(crew, cell) != DeckDefine::eCellInvalidCodeFlag::None) continue;
      chosen = card;
      least = faults;
    }
    crew[cell] = chosen;
    if (!chosen) break;
    cost -= chosen->cost;
  }
  return crew;
}
