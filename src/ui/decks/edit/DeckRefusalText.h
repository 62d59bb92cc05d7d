#pragma once

#include <string>

#include "data/DeckDefine.h"

// In the player's words, why a card can't stand there.
std::string DeckRowRefusalText(DeckDefine::eCellInvalidCodeFlag flags);  // only as to the row; may be empty
std::string DeckRefusalText(DeckDefine::eCellInvalidCodeFlag flags, DeckDefine::DECK_EDIT_TYPE deckType,
                            bool isLegendary);
