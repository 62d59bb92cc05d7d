#pragma once

#include "battle/engine/Card.h"
#include "data/DeckLimits.h"
#include "framework/tables/MasterTableT.h"

// A tournament or a war that a server holds by itself: what no deck may hold there.
struct MasterData_AdmittedDecks : MasterDataIntKey {
  int deckCost = 30;
  std::vector<uint8_t> costs;
  std::vector<Card::eAttributeType> attributes;
  std::vector<Card::eRarityType> rarities;
  std::vector<Card::eGenderType> genders;
  std::vector<int> packs;
  FIELDS_WITH_BASE(MasterDataIntKey, deckCost, costs, attributes, rarities, genders, packs)

  DeckLimits Limits() const { return {costs, Numbers(genders), Numbers(attributes), Numbers(rarities), packs}; }

 private:
  template <class T>
  static std::vector<uint8_t> Numbers(const std::vector<T>& values) {
    std::vector<uint8_t> numbers;
    for (const T value : values) numbers.push_back(static_cast<uint8_t>(value));
    return numbers;
  }
};
