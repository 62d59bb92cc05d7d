#include "data/CardGrowth.h"

#include <algorithm>

#include "data/CardDefine.h"
#include "data/CardGrowthTables.h"
#include "data/CardTables.h"

int CardGrowth::Level(int exp, int limitBreaks) {
  const int levelMax = CardDefine::ConvLimitBreakCountToLevelMax(static_cast<uint8_t>(limitBreaks));
  const MasterData_CardLevel* level = MasterTable_CardLevel::GetLevelData(exp, levelMax);
  return level ? level->level() : MasterTable_CardLevel::minLevel();
}

int CardGrowth::LearntExp(int exp, int limitBreaks) {
  const int levelMax = CardDefine::ConvLimitBreakCountToLevelMax(static_cast<uint8_t>(limitBreaks));
  const MasterData_CardLevel* top = MasterTable_CardLevel::GetData(levelMax);
  return top ? std::min(exp, top->expBegin) : exp;
}

float CardGrowth::MaterialExp(const MasterData_Card* base, const MasterData_Card* material, int materialExp) {
  const auto rarity = [](const MasterData_Card* card) { return card ? card->rarityType : Card::eRarityType::C; };
  const auto* worth = MasterTable_CardCombineExp::GetExpData(rarity(base), rarity(material));
  if (!worth) return 0;
  float exp = static_cast<float>(worth->baseValue);
  if (materialExp > 0)
    exp = static_cast<float>(materialExp) * MasterData_CardCombineExp::MaterialCardExpRate * worth->mtrlCardApplyRate +
          exp;
  if (base && base == material) exp = exp + exp * MasterData_CardCombineExp::SameCardBonusExpRate;
  return exp;
}

int CardGrowth::LimitBreakMaterials(const MasterData_CardLimitBreak& breaks, int levelMax, int count) {
  int cards = 0;
  for (int level = levelMax + 1; level <= levelMax + count; ++level) cards += breaks.GetMaterialCardCount(level);
  return cards;
}

int CardGrowth::LimitBreakCost(const MasterData_CardLimitBreak& breaks, int levelMax, int count, int copies,
                               int materialOnlyCards) {
  int cost = 0;
  for (int level = levelMax + 1; level <= levelMax + count; ++level) {
    int needed = breaks.GetMaterialCardCount(level);
    const int usedCopies = std::min(needed, copies);
    copies -= usedCopies;
    needed -= usedCopies;
    const int usedOthers = std::min(needed, materialOnlyCards);
    materialOnlyCards -= usedOthers;
    cost += breaks.CalcCost(level, usedOthers);
  }
  return cost;
}

int CardGrowth::EvolvedExp(std::span<const Evolving> cards) {
  int exp = 0;
  for (const Evolving& card : cards) exp += card.exp >> 1;
  return exp;
}

int CardGrowth::EvolutionCost(std::span<const Evolving> cards, Card::eRarityType resultRarity, int count) {
  if (cards.empty()) return 0;
  int levels = 0;
  for (const Evolving& card : cards) levels += card.level;
  return MasterTable_CardEvolPrice::GetEvolPrice(levels / static_cast<int>(cards.size()), resultRarity) * count;
}
