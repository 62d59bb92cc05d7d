#include "battle/engine/Card.h"

#include <algorithm>

#include "battle/engine/MasterData.h"

int Card::ConvLimitBreakCountToCardMaxLevel(const IMasterTableManager* tblMgr, const IMasterDataCard* cardData,
                                            uint8_t byLimitCount) {
  if (!tblMgr || !cardData) return 0;
  return ConvLimitBreakCountToCardMaxLevel(byLimitCount, cardData->GetInitLevelMax(), tblMgr->GetCardMaxLevel());
}

int Card::ConvLimitBreakCountToCardMaxLevel(uint8_t byLimitCount, int initCardMaxLevel, int dataMaxLevel) {
  return std::min(initCardMaxLevel + byLimitCount, dataMaxLevel);
}

uint8_t Card::ConvCardMaxLevelToLimitBreakCount(const IMasterDataCard* cardData, int cardMaxLevel) {
  return cardData ? ConvCardMaxLevelToLimitBreakCount(cardMaxLevel, cardData->GetInitLevelMax()) : 0;
}

uint8_t Card::ConvCardMaxLevelToLimitBreakCount(int cardMaxLevel, int initCardMaxLevel) {
  return static_cast<uint8_t>(std::max(cardMaxLevel - initCardMaxLevel, 0));
}
