#include "server/battles/Rating.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "data/CardGrowth.h"
#include "data/CardTables.h"
#include "data/DeckSkillTables.h"
#include "server/Member.h"
#include "server/battles/ArenaPlayers.h"
#include "server/battles/Fight.h"
#include "server/neighbours/Neighbour.h"

namespace {
struct Sailor {
  TDeckSlot slot;
  const MasterData_Card* master;
  double worth;  // what it bears, how hard it hits, and how soon
};
using Sailors = std::vector<const Sailor*>;

std::vector<Sailor> SailorsOf(const Member& player) {
  std::vector<Sailor> all;
  for (const auto& [uid, pid, exp, breaks] : player.db.All<uint64_t, int, int, int>(
           "SELECT uid, pid, max(exp), breaks FROM card WHERE player = ? GROUP BY pid", player.no)) {
    const MasterData_Card* card = MasterTable_Card::GetData(pid);
    const MasterData_CardLevel* level = MasterTable_CardLevel::GetData(CardGrowth::Level(exp, breaks));
    if (!card || !level || !Crew::IsSailor(*card)) continue;
    int hp = 0, at = 0, ag = 0;
    level->GetStat(*card, hp, at, ag);
    all.push_back({{uid, pid}, card, std::sqrt(1.0 * hp * at * ag)});
  }
  return all;
}

// Those who are worth most together, for what a deck may cost. Whatever else he has doesn't make them weaker.
Sailors Strongest(const std::vector<Sailor>& all) {
  struct Crew {
    double worth = 0;
    Sailors sailors;
  };
  Crew crews[Deck::CELL_COUNT + 1][DeckDefine::COST_MAX + 1];  // the best of so many that cost so much at most
  for (const Sailor& next : all)
    for (int count = Deck::CELL_COUNT; count > 0; --count)
      for (int cost = DeckDefine::COST_MAX; cost >= next.master->cost; --cost) {
        const Crew& before = crews[count - 1][cost - next.master->cost];
        Crew& best = crews[count][cost];
        const auto isSameClass = [&](const Sailor* each) { return next.master->CheckSameClass(each->master); };
        if (before.worth + next.worth <= best.worth || std::ranges::any_of(before.sailors, isSameClass)) continue;
        best = before;
        best.worth += next.worth;
        best.sailors.push_back(&next);
      }
  const auto sumUp = [](const auto& crew) { return crew[DeckDefine::COST_MAX].worth; };
  return (*std::ranges::max_element(crews, {}, sumUp))[DeckDefine::COST_MAX].sailors;
}

// The best deck that he could put together, each where it is at home, with the skill that he knows best. Whoever is to
// fight him is chosen by this, so it doesn't depend on the decks that he shows.
TDeck BestOf(const Member& player) {
  std::vector<Sailor> all = SailorsOf(player);
  std::map<int, TDeckSlot> strongest;
  TDeck deck;
  DeckRules::Cells crew{};
  const auto isStrong = [&](const MasterData_Card& card) { return strongest.contains(card.PID); };
  // Whoever finds no place stays ashore, and makes room for somebody else.
  const auto isAshore = [&](const Sailor& each) {
    return isStrong(*each.master) && !std::ranges::count(crew, each.master);
  };
  do {
    strongest.clear();
    for (const Sailor* each : Strongest(all)) strongest[each->slot.iPID] = each->slot;
    if (strongest.empty()) return deck;
    crew = {};
    for (uint32_t seed = 0; seed < 20 && std::ssize(crew) - std::ranges::count(crew, nullptr) < std::ssize(strongest);
         ++seed)
      crew = Crew::Gather(seed, static_cast<int>(strongest.size()), {.admits = isStrong});
  } while (std::erase_if(all, isAshore));
  for (const MasterData_Card* card : crew) deck.lst_DeckSlot.push_back(card ? strongest[card->PID] : TDeckSlot());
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
