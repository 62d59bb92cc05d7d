#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "data/DeckDefine.h"

struct MasterData_Card;

// The decks that a war or a tournament admits: which cards must stay away, and what the rest may cost.
class IDeckLimitRule {
 public:
  virtual ~IDeckLimitRule() = default;

  // In words.
  virtual std::string GetLimitDeckCostString() const = 0;
  std::string GetLimitGenderString() const;  // of those who may come

  virtual std::vector<uint8_t> GetLimitCardCost() const = 0;
  virtual std::vector<uint8_t> GetLimitGender() const = 0;
  virtual std::vector<uint8_t> GetLimitAttribute() const = 0;
  virtual std::vector<uint8_t> GetLimitRarity() const = 0;
  virtual std::vector<int> GetLimitCardPack() const = 0;

  // Why the card must stay away.
  DeckDefine::eCellInvalidCodeFlag Check(const MasterData_Card& card) const;
};
