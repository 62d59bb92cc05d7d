#pragma once

#include "data/DeckDefine.h"
#include "framework/base/CommonUtil.h"

// What a deck may cost that is made for this.
int DeckCostLimit(DeckDefine::DECK_EDIT_TYPE type);

// What it costs of that: 27/30, in red when it is too much.
inline std::string DeckCostText(int costSum, int costMax) {
  const std::string text = CommonUtil::MakeFractionalString(costSum, costMax);
  return costSum > costMax ? Format(DeckDefine::FromOverColor, text) : text;
}
