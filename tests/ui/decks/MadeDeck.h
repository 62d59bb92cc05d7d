#pragma once

#include "net/records/Deck.h"

// As the server sends it: place by place from the front, with nobody on those that are left.
inline TDeck MadeDeck(uint8_t id, const char* name, std::vector<TDeckSlot> cards) {
  cards.resize(9);
  return {.byDeckIdx = id, .strDeckName = name, .lst_DeckSlot = std::move(cards)};
}
