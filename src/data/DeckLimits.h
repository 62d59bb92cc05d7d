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

  bool AreNone() const {
    return costs.empty() && genders.empty() && attributes.empty() && rarities.empty() && packs.empty();
  }
  // As wars and tournaments tell them.
  template <class Record>
  static DeckLimits Of(const Record& told) {
    return {told.lst_impossible_card_cost, told.lst_impossible_gender, told.lst_impossible_attribute,
            told.lst_impossible_rairty, told.lst_impossible_card_pack};
  }
  template <class Record>
  void TellTo(Record& told) const {
    told.lst_impossible_card_cost = costs;
    told.lst_impossible_gender = genders;
    told.lst_impossible_attribute = attributes;
    told.lst_impossible_rairty = rarities;
    told.lst_impossible_card_pack = packs;
  }
};
