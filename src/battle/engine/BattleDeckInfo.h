#pragma once

#include <array>
#include <cstdint>
#include <string>

#include "battle/engine/Deck.h"

// What a battle is started with.

// A card in a cell, by its id in the tables.
struct BattleCardInfo {
  int cardPID = 0;  // 0 or less: an empty cell
  int cardExp = 0;
  uint8_t byLimitCount = 0;
  int cardLevel = 0;  // below 1 the level follows from the experience
};

// A deck as its player has set it up.
struct BattleDeckInfo {
  int64_t userNo = 0;
  std::string deckName;
  int deckSkillPID = 0;
  int deckSkillLevel = 0;
  uint8_t deckSkillActiveTurn = 0;
  std::array<BattleCardInfo, Deck::CELL_COUNT> deckCards;
};
