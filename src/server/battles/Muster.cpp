#include "server/battles/Muster.h"

#include <algorithm>
#include <array>
#include <span>

#include "data/CardTables.h"
#include "server/neighbours/Crew.h"

namespace {
constexpr double c_abroad = 0.8;  // of what a card is worth in a row that isn't its own

// What decides who may still come: how many stand in each row, how many are limited, and how many are of the rarest.
// There are three of each at most, so two bits hold each of these numbers.
enum eKind { Front, Middle, Back, Limited, Rarest, KindsEnd };
constexpr int One(int kind) {
  return 1 << 2 * kind;
}
constexpr int Count(int counts, int kind) {
  return counts / One(kind) & 3;
}

class Search {
 public:
  Search() : m_best(One(KindsEnd)) { m_best[0][0].worth = 0; }

  // The largest decks come first, so that none gets two of them.
  void AddOneOf(std::span<const Muster::Sailor> rivals) {
    for (int counts = One(KindsEnd) - 1; counts >= 0; --counts)
      for (int cost = 0; cost <= DeckDefine::COST_MAX; ++cost)
        if (m_best[counts][cost].worth >= 0)
          for (const Muster::Sailor& next : rivals)
            for (const int row : {Front, Middle, Back}) Add(next, row, counts, cost);
  }
  Muster Best() const {
    Muster most;
    for (int counts = 0; counts < One(KindsEnd); ++counts)
      if (Count(counts, Front) >= Count(counts, Middle) && Count(counts, Middle) >= Count(counts, Back))  // no gaps
        for (const Muster& each : m_best[counts])
          if (each.worth > most.worth) most = each;
    return most;
  }

 private:
  void Add(const Muster::Sailor& next, int row, int counts, int cost) {
    const MasterData_Card& card = *next.card;
    const int sum = cost + card.cost, limit = card.rarityType == Card::eRarityType::LE ? Rarest : Limited;
    const bool isLimited = card.limitedSheets > 0;
    if (sum > DeckDefine::COST_MAX || Count(counts, row) == 3 || (isLimited && Count(counts, limit) == 3)) return;
    const Muster& before = m_best[counts][cost];
    Muster& best = m_best[counts + One(row) + (isLimited ? One(limit) : 0)][sum];
    const int cell = Deck::ConvToCellIndex(row, Count(counts, row));
    const double worth = before.worth + next.worth * (Crew::IsAtHome(card, cell) ? 1 : c_abroad);
    if (worth <= best.worth) return;
    Muster with{worth, before.cells};
    with.cells[cell] = &card;
    if (DeckRules::CheckCard(with.cells, cell) == DeckDefine::eCellInvalidCodeFlag::None) best = with;
  }

  std::vector<std::array<Muster, DeckDefine::COST_MAX + 1>> m_best;  // by these numbers, and by cost
};
}  // namespace

Muster Muster::Of(std::vector<Sailor> all) {
  std::ranges::sort(all, {}, [](const Sailor& each) -> const auto& { return each.card->cardClass; });
  Search search;
  for (auto first = all.begin(), last = first; first != all.end(); first = last) {
    const auto isRival = [&](const Sailor& each) { return each.card->CheckSameClass(first->card); };
    last = std::find_if_not(first + 1, all.end(), isRival);
    search.AddOneOf({first, last});
  }
  return search.Best();
}
