#pragma once

#include <unordered_map>

#include "battle/engine/Card.h"
#include "framework/tables/MasterTableT.h"
#include "util/OrderedMap.h"

// How cards grow outside battle, and what it costs: into other cards, and by eating others.

struct MasterData_Card;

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

  int baseCardPID() const { return baseCard.pid; }
  const MasterData_Card* masterResultCard() const;
  std::string resultCardName() const;  // the id of a text
};
// All that one card can become.
class MasterData_CardEvolRecipeList {
 public:
  int Count() const { return static_cast<int>(m_recipes.size()); }
  const MasterData_CardEvolRecipe* operator[](int i) const {
    return i >= 0 && i < Count() ? m_recipes[static_cast<size_t>(i)] : nullptr;
  }
  void Add(const MasterData_CardEvolRecipe* recipe) { m_recipes.push_back(recipe); }

 private:
  std::vector<const MasterData_CardEvolRecipe*> m_recipes;
};
class MasterTable_CardEvolRecipe : public MasterTableIntKey<MasterData_CardEvolRecipe> {
  MASTER_TABLE(MasterTable_CardEvolRecipe, "Card_Evol_Recipe_Table")
  static const MasterData_CardEvolRecipeList* GetCardEvolRecipeList(int cardPID);  // null when it can't evolve

  void Release() override;

 protected:
  void onLoadTableDone() override;

 private:
  std::unordered_map<int, MasterData_CardEvolRecipeList> m_byBaseCard;
};

// Keyed by the average level of the cards that evolve.
struct MasterData_CardEvolPrice : MasterDataIntKey {
  int costUC = 0, costR = 0, costSR = 0, costLE = 0, costUR = 0;
  FIELDS_WITH_BASE(MasterDataIntKey, costUC, costR, costSR, costLE, costUR)

  int GetCost(Card::eRarityType resultCardRarity) const;
};
class MasterTable_CardEvolPrice : public MasterTableIntKey<MasterData_CardEvolPrice> {
  MASTER_TABLE(MasterTable_CardEvolPrice, "Card_Evol_Price_Table")
  static int GetEvolPrice(int avgLevel, Card::eRarityType resultCardRarity);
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

  const CombineExpData* GetExpData(Card::eRarityType rarity) const { return m_dicCombineData.Get(rarity); }
};
class MasterTable_CardCombineExp : public MasterTableT<Card::eRarityType, MasterData_CardCombineExp> {
  MASTER_TABLE(MasterTable_CardCombineExp, "Card_Combine_Exp_Table")
  static const MasterData_CardCombineExp::CombineExpData* GetExpData(Card::eRarityType baseCardRarity,
                                                                     Card::eRarityType mtrlCardRarity);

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
  static int GetNeedPP(int cardLevel);
};
