#pragma once

#include "data/DeckDefine.h"
#include "util/Format.h"

// What a deck may cost that is made for this.
int DeckCostLimit(DeckDefine::DECK_EDIT_TYPE type);

// What it costs of that: 27/30, in red when it is too much.
inline std::string DeckCostText(int costSum, int costMax, std::string_view slash = "/") {
  const std::string text = Format("{0}{1}{2}", costSum, slash, costMax);
  return costSum > costMax ? Format(DeckDefine::FromOverColor, text) : text;
}
