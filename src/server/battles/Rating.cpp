#include "server/battles/Rating.h"

#include <algorithm>
#include <array>
#include <span>

#include "data/CardGrowth.h"
#include "data/CardTables.h"
#include "data/DeckSkillTables.h"
#include "server/Member.h"
#include "server/battles/ArenaPlayers.h"
#include "server/battles/Fight.h"
#include "server/neighbours/Neighbour.h"

namespace {
constexpr double c_abroad = 0.8;  // of what a card is worth in a row that isn't its own

struct Sailor {
  TDeckSlot slot;
  const MasterData_Card* master;
  double worth;  // what it bears, how hard it hits, and how soon
};

std::vector<Sailor> SailorsOf(const Member& player) {
  std::vector<Sailor> all;
  for (const auto& [uid, pid, exp, breaks] : player.db.All<uint64_t, int, int, int>(
           "SELECT uid, pid, max(exp), breaks FROM card WHERE player = ? GROUP BY pid", player.no)) {
    const MasterData_Card* card = MasterTable_Card::GetData(pid);
    const MasterData_CardLevel* level = MasterTable_CardLevel::GetData(CardGrowth::Level(exp, breaks));
    if (!card || !level || !Crew::IsSailor(*card)) continue;
    int hp = 0, at = 0, ag = 0;
    level->GetStat(*card, hp, at, ag);
    all.push_back({{uid, pid}, card, 1.0 * hp * at * ag});
  }
  return all;
}

// Finds those who are worth most together, within all that holds for decks. Nobody is left out early for somebody who
// keeps others out, so whoever owns more is never worth less.
class Muster {
 public:
  explicit Muster(std::vector<Sailor> all) : m_best(c_countsMax) {
    m_best[0][0].worth = 0;
    std::ranges::sort(all, {}, [](const Sailor& each) -> const auto& { return each.master->cardClass; });
    for (auto first = all.begin(), last = first; first != all.end(); first = last) {
      const auto isNoRival = [&](const Sailor& each) { return !each.master->CheckSameClass(first->master); };
      last = std::find_if(first + 1, all.end(), isNoRival);
      AddOneOf({first, last});
    }
  }
  DeckRules::Cells Best() const {
    Crewed most;
    for (int counts = 0; counts < c_countsMax; ++counts)
      if (At(counts, 0) >= At(counts, 1) && At(counts, 1) >= At(counts, 2))  // without gaps
        for (const Crewed& crew : m_best[counts])
          if (crew.worth > most.worth) most = crew;
    return most.cells;
  }

 private:
  struct Crewed {
    double worth = -1;  // nobody can be so
    DeckRules::Cells cells{};
  };
  // How many stand in each of the three rows, how many are limited and how many of the rarest: up to three of each.
  static constexpr int c_limited = 3, c_rarest = 4, c_countsMax = 1 << 10;
  static int At(int counts, int which) { return counts >> 2 * which & 3; }

  // From the largest crews down, so that none gets two of them.
  void AddOneOf(std::span<const Sailor> rivals) {
    for (int counts = c_countsMax - 1; counts >= 0; --counts)
      for (int cost = 0; cost <= DeckDefine::COST_MAX; ++cost)
        if (m_best[counts][cost].worth >= 0)
          for (const Sailor& next : rivals)
            for (int row = 0; row < Deck::ROW_COUNT; ++row) Add(next, row, counts, cost);
  }
  void Add(const Sailor& next, int row, int counts, int cost) {
    const int sum = cost + next.master->cost;
    const int limit = next.master->rarityType == Card::eRarityType::LE ? c_rarest : c_limited;
    const bool isLimited = next.master->limitedSheets > 0;
    if (sum > DeckDefine::COST_MAX || At(counts, row) == 3 || (isLimited && At(counts, limit) == 3)) return;
    const Crewed& before = m_best[counts][cost];
    Crewed& after = m_best[counts + (1 << 2 * row) + (isLimited ? 1 << 2 * limit : 0)][sum];
    const int cell = row * Deck::LINE_COUNT + At(counts, row);
    const double worth = before.worth + next.worth * (Crew::IsAtHome(*next.master, cell) ? 1 : c_abroad);
    if (worth <= after.worth) return;
    DeckRules::Cells cells = before.cells;
    cells[cell] = next.master;
    if (DeckRules::CheckCard(cells, cell) == DeckDefine::eCellInvalidCodeFlag::None) after = {worth, cells};
  }

  std::vector<std::array<Crewed, DeckDefine::COST_MAX + 1>> m_best;  // by how many of each kind there are, and by cost
};

// The best deck that he could put together, with the skill that he knows best. Whoever is to fight him is chosen by
// this, so it doesn't depend on the decks that he shows.
TDeck BestOf(const Member& player) {
  const std::vector<Sailor> all = SailorsOf(player);
  TDeck deck;
  if (all.empty()) return deck;
  for (const MasterData_Card* card : Muster(all).Best())
    deck.lst_DeckSlot.push_back(card ? std::ranges::find(all, card, &Sailor::master)->slot : TDeckSlot());
  const auto [skillPID, exp] =
      player.db.First<int, int>("SELECT pid, exp FROM deck_skill WHERE player = ? ORDER BY exp DESC LIMIT 1", player.no)
          .value_or(std::tuple(0, 0));
  if (const MasterData_DeckSkill* skill = MasterTable_DeckSkill::GetData(skillPID)) {
    deck.iDeckSkillPID = skillPID;
    deck.iDeckSkillLevel = MasterTable_DeckSkillLevel::GetLevelData(exp, DeckDefine::DECKSKILL_LEVEL_MAX)->level();
    deck.byDeckSkillTurn = skill->enableTurnMin;
  }
  return deck;
}
}  // namespace

Rating::Rating(TBattle_Deck deck)
    : m_deck(std::move(deck)), m_stronger(static_cast<int>(Neighbour::All().size()) + 1) {}
Rating::Rating(Member player) : Rating(ArenaPlayers::AsBattleDeck(ArenaPlayers(player).Me(BestOf(player)))) {
  if (m_deck.lst_card.empty()) m_battlesLeft = 0;
}

void Rating::Fight(Chance& chance) {
  --m_battlesLeft;
  const int middle = (m_weaker + m_stronger) / 2;
  const TBattle_Deck other = Neighbour::All().at(static_cast<size_t>(middle - 1)).Deck();
  const bool isBetter = ::Fight::Once(chance, m_deck, other).result == EGAME_RESULT_WIN;
  (isBetter ? m_weaker : m_stronger) = middle;
}
