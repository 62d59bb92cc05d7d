#include "server/battles/Rating.h"

#include <algorithm>
#include <bit>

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

// Those who are worth most together, within all that holds for decks. Cells fill up from the front, so whoever belongs
// there comes first, and of those the best.
DeckRules::Cells Strongest(std::vector<Sailor> all) {
  struct Muster {
    double worth = 0;
    DeckRules::Cells cells{};
  };
  std::ranges::sort(all, {}, [](const Sailor& each) {
    const auto rows = static_cast<uint32_t>(each.master->recommendRow);
    return std::pair(std::countr_zero(rows) + std::bit_width(rows), -each.worth);
  });
  Muster best[Deck::CELL_COUNT + 1][DeckDefine::COST_MAX + 1];  // of so many that cost so much at most
  for (const Sailor& next : all)
    for (int count = Deck::CELL_COUNT; count > 0; --count)
      for (int cost = DeckDefine::COST_MAX; cost >= next.master->cost; --cost) {
        const int cell = count - 1;
        Muster with = best[cell][cost - next.master->cost];
        if (cell > 0 && !with.cells[cell - 1]) continue;
        with.worth += next.worth * (Crew::IsAtHome(*next.master, cell) ? 1 : c_abroad);
        with.cells[cell] = next.master;
        if (with.worth > best[count][cost].worth &&
            DeckRules::CheckCard(with.cells, cell) == DeckDefine::eCellInvalidCodeFlag::None)
          best[count][cost] = with;
      }
  const auto worth = [](const auto& musters) { return musters[DeckDefine::COST_MAX].worth; };
  return (*std::ranges::max_element(best, {}, worth))[DeckDefine::COST_MAX].cells;
}

// The best deck that he could put together, with the skill that he knows best. Whoever is to fight him is chosen by
// this, so it doesn't depend on the decks that he shows.
TDeck BestOf(const Member& player) {
  const std::vector<Sailor> all = SailorsOf(player);
  TDeck deck;
  if (all.empty()) return deck;
  for (const MasterData_Card* card : Strongest(all))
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
