#pragma once

#include "battle/engine/Card.h"
#include "framework/core/MasterTableT.h"
#include "framework/util/OrderedMap.h"

// How cards grow outside battle, and what it costs: into other cards, and by eating others.

struct MasterData_CardEvolRecipe : MasterDataIntKey {
  struct EvolutionMaterial {
    int pid = 0;
    int qty = 0;
    FIELDS(pid, qty)
  };

  int resultCardPID = 0;
  EvolutionMaterial baseCard;                // the card that evolves, and how many of it
  std::vector<EvolutionMaterial> mtrlItems;  // items that are used up
  int basicCostPP = 0, basicCostGP = 0;
  FIELDS_WITH_BASE(MasterDataIntKey, resultCardPID, baseCard, mtrlItems, basicCostPP, basicCostGP)
};
class MasterTable_CardEvolRecipe : public MasterTableIntKey<MasterData_CardEvolRecipe> {
  MASTER_TABLE(MasterTable_CardEvolRecipe, "Card_Evol_Recipe_Table")
};

// Keyed by the average level of the cards that evolve.
struct MasterData_CardEvolPrice : MasterDataIntKey {
  int costUC = 0, costR = 0, costSR = 0, costLE = 0, costUR = 0;
  FIELDS_WITH_BASE(MasterDataIntKey, costUC, costR, costSR, costLE, costUR)
};
class MasterTable_CardEvolPrice : public MasterTableIntKey<MasterData_CardEvolPrice> {
  MASTER_TABLE(MasterTable_CardEvolPrice, "Card_Evol_Price_Table")
};

// What cards of one rarity are worth as material.
struct MasterData_CardCombineExp : MasterDataT<Card::eRarityType> {
  static constexpr float MaterialCardExpRate = 0.75F;
  static constexpr float SameCardBonusExpRate = 0.1F;

  struct CombineExpData {
    int baseValue = 0;
    float mtrlCardApplyRate = 0;  // the share of the material's own experience that passes on
    FIELDS(baseValue, mtrlCardApplyRate)
  };

  OrderedMap<Card::eRarityType, CombineExpData> m_dicCombineData;  // by the rarity of the card that grows
  FIELDS_WITH_BASE(MasterDataT<Card::eRarityType>, m_dicCombineData)
};
class MasterTable_CardCombineExp : public MasterTableT<Card::eRarityType, MasterData_CardCombineExp> {
  MASTER_TABLE(MasterTable_CardCombineExp, "Card_Combine_Exp_Table")

 protected:
  bool IsValidateKey(Card::eRarityType key) const override { return key <= Card::eRarityType::LE; }
};

// Keyed by the level of the card that grows.
struct MasterData_CardCombinePrice : MasterDataIntKey {
  int Required_PP = 0;
  FIELDS_WITH_BASE(MasterDataIntKey, Required_PP)
};
class MasterTable_CardCombinePrice : public MasterTableIntKey<MasterData_CardCombinePrice> {
  MASTER_TABLE(MasterTable_CardCombinePrice, "Card_Combine_Price_Table")
};
