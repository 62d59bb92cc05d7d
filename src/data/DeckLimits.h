#pragma once

#include <vector>

#include "data/DeckDefine.h"

struct MasterData_Card;

// Which cards a war or a tournament doesn't admit. The player's device foretells what the server refuses.
struct DeckLimits {
  std::vector<uint8_t> costs, genders, attributes, rarities;
  std::vector<int32_t> packs;

  // Why the card must stay away.
  DeckDefine::eCellInvalidCodeFlag Check(const MasterData_Card& card) const;
};
