#include "server/battles/Rating.h"

#include <map>

#include "data/CardGrowth.h"
#include "data/CardTables.h"
#include "data/DeckSkillTables.h"
#include "server/Member.h"
#include "server/battles/ArenaPlayers.h"
#include "server/battles/Fight.h"
#include "server/battles/Muster.h"
#include "server/neighbours/Neighbour.h"

namespace {
// The best deck that he could put together, with the skill that he knows best. Whoever is to fight him is chosen by
// this, so it doesn't depend on the decks that he shows.
TDeck BestOf(const Member& player) {
  std::vector<Muster::Sailor> all;
  std::map<const MasterData_Card*, TDeckSlot> slots;
  for (const auto& [uid, pid, exp, breaks] : player.db.All<uint64_t, int, int, int>(
           "SELECT uid, pid, max(exp), breaks FROM card WHERE player = ? GROUP BY pid", player.no)) {
    const MasterData_Card* card = MasterTable_Card::GetData(pid);
    const MasterData_CardLevel* level = MasterTable_CardLevel::GetData(CardGrowth::Level(exp, breaks));
    if (!card || !level || !Crew::IsSailor(*card)) continue;
    int hp = 0, at = 0, ag = 0;
    level->GetStat(*card, hp, at, ag);
    all.push_back({card, 1.0 * hp * at * ag});  // what it bears, how hard it hits, and how soon
    slots[card] = {uid, pid};
  }
  TDeck deck;
  if (all.empty()) return deck;
  for (const MasterData_Card* card : Muster::Of(all).cells) deck.lst_DeckSlot.push_back(slots[card]);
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
