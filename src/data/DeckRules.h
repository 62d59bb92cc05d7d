#pragma once

#include <array>

#include "battle/engine/Deck.h"
#include "data/DeckDefine.h"

struct MasterData_Card;

// Which cards may stand together in a deck, and where. The player's device foretells what the server refuses.
struct DeckRules {
  using Cells = std::array<const MasterData_Card*, Deck::CELL_COUNT>;  // null where nobody stands

  static int CostSum(const Cells& cells);
  // Nobody stands there, but somebody behind it. Lines fill up from the front.
  static bool IsGap(const Cells& cells, int idxCell);
  static DeckDefine::eCellInvalidCodeFlag CheckRow(const MasterData_Card& card, int idxCell);
  // All that the card in this place breaks.
  static DeckDefine::eCellInvalidCodeFlag CheckCard(const Cells& cells, int idxCell);
  // The first rule that the deck breaks. A deck may cost more than any battle admits.
  static DeckDefine::eInvalidCode CheckDeck(const Cells& cells, int costMax);
};
