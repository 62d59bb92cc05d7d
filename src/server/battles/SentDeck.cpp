#include "server/battles/SentDeck.h"

#include <algorithm>

#include "data/CardTables.h"
#include "server/Member.h"
#include "server/battles/ArenaPlayers.h"
#include "server/cards/PlayerDecks.h"

SentDeck SentDeck::Of(Member& member, uint8_t index, const Crew::Rules& rules, int ifUnfit) {
  const TDeck deck = PlayerDecks(member).ForBattle(index);
  const auto isAdmitted = [&](const TDeckSlot& slot) {
    const MasterData_Card* card = MasterTable_Card::GetData(slot.iPID);
    return !card || !rules.admits || rules.admits(*card);
  };
  if (PlayerDecks::Cost(deck) > rules.costMax || !std::ranges::all_of(deck.lst_DeckSlot, isAdmitted)) Refuse(ifUnfit);
  return {index, deck.lst_DeckSlot, ArenaPlayers::AsBattleDeck(ArenaPlayers(member).Me(deck))};
}
