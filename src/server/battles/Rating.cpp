#include "server/battles/Rating.h"

#include <algorithm>
#include <map>

#include "data/CardTables.h"
#include "data/DeckSkillTables.h"
#include "server/Member.h"
#include "server/battles/ArenaPlayers.h"
#include "server/battles/Fight.h"
#include "server/neighbours/Neighbour.h"

namespace {
// The strongest cards that one deck can hold, each where it is at home, with the skill that he knows best. Whoever is
// to fight him is chosen by this, so it doesn't depend on the decks that he shows.
TDeck BestOf(const Member& player) {
  std::map<int, TDeckSlot> strongest;
  int cost = 0;
  for (const auto& [uid, pid, exp] : player.db.All<uint64_t, int, int>(
           "SELECT uid, pid, max(exp) FROM card WHERE player = ? GROUP BY pid ORDER BY 3 DESC", player.no)) {
    const MasterData_Card* card = MasterTable_Card::GetData(pid);
    if (!card || !Crew::IsSailor(*card) || cost + card->cost > DeckDefine::COST_MAX) continue;
    cost += card->cost;
    strongest[pid] = {uid, pid};
    if (strongest.size() == Deck::CELL_COUNT) break;
  }
  TDeck deck;
  if (strongest.empty()) return deck;
  const auto isStrong = [&](const MasterData_Card& card) { return strongest.contains(card.PID); };
  DeckRules::Cells crew{};
  // Now and then one of them finds no place. Then they try again.
  for (uint32_t seed = 0; seed < 20 && std::ssize(crew) - std::ranges::count(crew, nullptr) < std::ssize(strongest);
       ++seed)
    crew = Crew::Gather(seed, static_cast<int>(strongest.size()), {.admits = isStrong});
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
