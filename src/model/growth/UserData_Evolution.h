/*
 * Models the evolution of a base card: the recipes open to it, the one selected, and the cards and
 * items that this one takes. The base class drives it through the overrides, while a page picks a
 * recipe by index, listens for the change and reads the preview. Previews are owned here by value,
 * so pointers to them last only until the base card changes.
 */
#pragma once

#include "data/CardGrowth.h"
#include "data/CardGrowthTables.h"
#include "data/ItemTables.h"
#include "model/growth/UserData_ComposeBase.h"

// Several copies of a card, and items, become another card. Some cards can become one of several.
class UserData_Evolution : public UserData_MultiComposeWithFixedMtrlCardBase {
 public:
  // An item that it takes, and how many of it the player has.
  class MaterialItemData {
   public:
    explicit MaterialItemData(const MasterData_CardEvolRecipe::EvolutionMaterial& need);
    int PID() const { return m_needData.pid; }
    int needCount() const { return m_needData.qty; }
    int haveCount() const;
    const MasterData_Item* masterItem() const { return m_masterItem; }
    // The need grows with the number of evolutions: at 3 items each, two evolutions take 6, and
    // having 5 is too few.
    bool IsEnoughMtrlItem(int reqCount) const { return haveCount() >= reqCount * needCount(); }

   private:
    MasterData_CardEvolRecipe::EvolutionMaterial m_needData;
    const MasterData_Item* m_masterItem;
  };

  // One of the cards that it can become.
  class ResultPreviewData {
   public:
    explicit ResultPreviewData(const MasterData_CardEvolRecipe& recipe);
    int recipePID() const { return m_masterRecipe.PID; }
    // The preview is const but the card behind the pointer isn't: RecalcCost sets its experience
    // whenever the materials change. Null when the account has no group for the result.
    const std::shared_ptr<UserData_MyCardTemp>& resultCard() const { return m_resultCard; }
    bool isResultCardHaveCard() const;
    int materialCardNeedCount() const { return m_masterRecipe.baseCard.qty - 1; }  // besides the card itself
    int materialItemCount() const { return static_cast<int>(m_itemData.size()); }
    const MaterialItemData* GetItemData(int idx) const;
    // Which are too few.
    bool IsEnoughMtrlItems(std::vector<int>& lackingItemPIDs, int reqCount) const;

   private:
    // A reference, not a copy: the master data must outlive the preview. It also means that a
    // preview can't be assigned to another.
    const MasterData_CardEvolRecipe& m_masterRecipe;
    std::vector<MaterialItemData> m_itemData;
    std::shared_ptr<UserData_MyCardTemp> m_resultCard;
  };
  using EventChangeCurrRecipe = Event<const ResultPreviewData*>;

  int recipeCount() const { return static_cast<int>(m_resultPreviewData.size()); }
  int currRecipeIndex() const { return m_currRecipeIndex; }
  const ResultPreviewData* GetResultPreviewData(int idx) const;
  // Null for -1 and for an index past the end, so callers must check it.
  const ResultPreviewData* currRecipe() const { return GetResultPreviewData(m_currRecipeIndex); }
  std::shared_ptr<UserData_MyCardTemp> currRecipeResultCard() const {
    return currRecipe() ? currRecipe()->resultCard() : nullptr;
  }
  void SetCurrRecipe(int idx);
  void AddListener(EventChangeCurrRecipe::Listener fn) { m_onChangeCurrRecipe.Add(std::move(fn)); }
  // False without a base card, so no card is valid as material until one is chosen.
  bool IsSameToBaseCard(const UserData_MyCardBase* card) const { return m_baseCard && m_baseCard->IsSameCard(card); }

  CardList GetUsedUpCards() const override;
  bool IsValidAsBaseCard(const UserData_MyCard& card) const override { return card.isEnableEvolution(); }
  bool IsValidAsMaterialCard(const UserData_MyCard& card) const override { return IsSameToBaseCard(&card); }
  bool IsEnableComposeMore() const override { return true; }
  // False without a recipe, and also for one evolution by a recipe that takes a single copy: 1 * 1
  // - 1 = 0.
  bool IsNeedMtrlCards() const override { return totalMtrlCardNeedCount() > 0; }
  bool IsExistMaterialCardOverExp0() const override;
  bool IsExistMaterialCardLimitBreak() const override;
  int totalMtrlCardNeedCount() const override;
  int remainEnableCount() const override { return CardGrowth::c_evolutionsMax; }

  using UserData_ComposeWithMtrlCardBase::SetRecommendMtrlCards;

 protected:
  void onBaseCardChanged() override;
  void onBaseCardValid() override;
  void RecalcCost() override;
  // Declaring this name would hide the base's other overloads of it; the using declaration above
  // keeps them within reach.
  bool SetRecommendMtrlCards(CardList candidates) override;

 private:
  std::vector<ResultPreviewData> m_resultPreviewData;
  // Must be -1 or an index into m_resultPreviewData; the two are reset together.
  int m_currRecipeIndex = -1;
  EventChangeCurrRecipe m_onChangeCurrRecipe;
};
