#include "data/CardTables.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr int c_firstCap = 41;  // after the first limit break
}

int MasterData_CardLimitBreak::GetMaterialCardCount(int currLevelMax) const {
  const int i = currLevelMax - c_firstCap;
  return i >= 0 && i < static_cast<int>(qtyMtrlCard.size()) ? qtyMtrlCard[i] : 0;
}

int MasterData_CardLimitBreak::CalcCost(int currLevelMax, int cntLimitBreakMtrlOnlyCard) const {
  const int i = currLevelMax - c_firstCap;
  if (i < 1) return basicCostPP;
  const int cntCard = GetMaterialCardCount(currLevelMax) - cntLimitBreakMtrlOnlyCard;
  // The server takes the same cost, computed in this order.
  const float more = static_cast<float>(basicCostPP) * 0.1F * static_cast<float>(i) * static_cast<float>(cntCard);
  return basicCostPP + static_cast<int>(std::floor(more));
}

bool MasterData_Card::CheckSameClass(const IMasterDataCard* card) const {
  if (!card) return false;
  const auto others = card->GetCardClass();
  return std::ranges::find_first_of(cardClass, others) != cardClass.end();
}

int MasterData_Card::CompareRarity(const MasterData_Card* target) const {
  if (!target) return -1;
  const auto grade = [](const MasterData_Card& card) { return std::pair(card.rarityType, card.rarityAddtional); };
  if (grade(*this) == grade(*target)) return 0;
  return grade(*this) > grade(*target) ? -1 : 1;
}

bool MasterData_Card::IsMoreRareThan(const MasterData_Card* target) const {
  const int order = CompareRarity(target);
  return order != 0 ? order < 0 : PID < target->PID;
}

std::string MasterData_Card::GetRarityText() const {
  return EnumText(rarityType) + (rarityAddtional ? "+" : "");
}

void MasterData_Card::FillBuffersForCheckSum(std::string& sb) const {
  AppendChecksum(sb, PID, rarityType, rarityAddtional, cardNumber, "System.String[]", packPID, packCardIndex, cost,
                 attrType, genderType, cardType, speciesType, factionType, recommendRow, HP, AT, AG, enableRowFlag,
                 limitedSheets, initLevelMax, limitBreakPID, eliminatorGrowthPID);
}

void MasterData_CardLevel::GetStat(const IMasterDataCard& card, int& hp, int& at, int& ag) const {
  hp = card.GetHP();
  at = card.GetAT();
  ag = card.GetAG();
  const auto rarity = static_cast<size_t>(card.GetRarity());
  if (rarity >= statByRarity.size()) return;
  hp = Skill::ApplyStatRateToInt(hp, statByRarity[rarity].HP);
  at = Skill::ApplyStatRateToInt(at, statByRarity[rarity].AT);
}

void MasterData_CardLevel::FillBuffersForCheckSum(std::string& sb) const {
  MasterData_LevelBase::FillBuffersForCheckSum(sb);
  AppendChecksum(sb, statByRarity);
}
