#include "server/battles/Rating.h"

#include "server/battles/ArenaPlayers.h"
#include "server/battles/Fight.h"
#include "server/cards/PlayerDecks.h"
#include "server/neighbours/Neighbour.h"

Rating::Rating(TBattle_Deck deck)
    : m_deck(std::move(deck)), m_stronger(static_cast<int>(Neighbour::All().size()) + 1) {}
Rating::Rating(Member player) : Rating(TBattle_Deck()) {
  m_deck.lUserNo = player.no;
  const auto best = player.db.First<int>(
      "SELECT deck FROM deck_cell JOIN card ON uid = card WHERE deck_cell.player = ?1 AND deck <> ?2 GROUP BY deck "
      "ORDER BY sum(exp) DESC LIMIT 1",
      player.no, PlayerDecks::c_defence);
  if (best)
    m_deck = ArenaPlayers::AsBattleDeck(ArenaPlayers(player).Me(PlayerDecks(player).Find(std::get<0>(*best))));
  else
    m_battlesLeft = 0;
}

void Rating::Fight(Chance& chance) {
  --m_battlesLeft;
  const int middle = (m_weaker + m_stronger) / 2;
  const TBattle_Deck other = Neighbour::All().at(static_cast<size_t>(middle - 1)).Deck();
  const bool isBetter = ::Fight::Once(chance, m_deck, other).result == EGAME_RESULT_WIN;
  (isBetter ? m_weaker : m_stronger) = middle;
}
