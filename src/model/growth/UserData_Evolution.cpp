/*
 * Turns a base card, copies of it and items into a preview of each card it can become, and works
 * out what the chosen evolution costs. A valid base card fills the list of previews and selects
 * the first; selecting one fits the material cards to it, recalculates the cost and then tells the
 * listeners. The index of the current recipe steers the rest: at -1 there is no recipe, no need
 * for cards and no cost.
 */
#include "model/growth/UserData_Evolution.h"

#include <algorithm>

#include "model/account/UserData_Account.h"

UserData_Evolution::MaterialItemData::MaterialItemData(const MasterData_CardEvolRecipe::EvolutionMaterial& need)
    : m_needData(need), m_masterItem(MasterTable_Item::GetData(need.pid)) {}

// Asks the account each time, so the count follows what the player gains or spends while the
// preview exists.
int UserData_Evolution::MaterialItemData::haveCount() const {
  return UserData_Account::GetHaveItemCount(PID());
}

UserData_Evolution::ResultPreviewData::ResultPreviewData(const MasterData_CardEvolRecipe& recipe)
    : m_masterRecipe(recipe), m_itemData(recipe.mtrlItems.begin(), recipe.mtrlItems.end()) {
  // Without a card group for the result there is no result card; RecalcCost then skips this
  // preview and leaves the cost at 0 if it is the current one.
  if (const auto group = UserData_Account::GetCardGroup(recipe.resultCardPID))
    m_resultCard = std::make_shared<UserData_MyCardTemp>(*group);
}

bool UserData_Evolution::ResultPreviewData::isResultCardHaveCard() const {
  const auto group = UserData_Account::GetCardGroup(m_masterRecipe.resultCardPID);
  return group && group->albumCard();
}

const UserData_Evolution::MaterialItemData* UserData_Evolution::ResultPreviewData::GetItemData(int idx) const {
  return idx >= 0 && idx < materialItemCount() ? &m_itemData[idx] : nullptr;
}

bool UserData_Evolution::ResultPreviewData::IsEnoughMtrlItems(std::vector<int>& lackingItemPIDs, int reqCount) const {
  // Starts from an empty list, so what an earlier call has left there can't count as lacking.
  lackingItemPIDs.clear();
  for (const MaterialItemData& item : m_itemData)
    if (!item.IsEnoughMtrlItem(reqCount)) lackingItemPIDs.push_back(item.PID());
  return lackingItemPIDs.empty();
}

const UserData_Evolution::ResultPreviewData* UserData_Evolution::GetResultPreviewData(int idx) const {
  return idx >= 0 && idx < recipeCount() ? &m_resultPreviewData[idx] : nullptr;
}

// The index comes first because the number of material cards and the cost both depend on the
// current recipe. Listeners come last and find everything settled. They get null for an index out
// of range, and otherwise a pointer into the list of previews, which holds only until the base
// card changes.
void UserData_Evolution::SetCurrRecipe(int idx) {
  m_currRecipeIndex = idx;
  AdjustMaterialCards();
  RecalcCost();
  m_onChangeCurrRecipe.Raise(currRecipe());
}

// Each evolution takes the recipe's full number of copies, and the base card is one of them. With
// three copies a time and two evolutions that is 2 * (2 + 1) - 1 = 5 cards besides the base card.
int UserData_Evolution::totalMtrlCardNeedCount() const {
  return currRecipe() ? m_reqComposeCount * (currRecipe()->materialCardNeedCount() + 1) - 1 : 0;
}

UserData_Evolution::CardList UserData_Evolution::GetUsedUpCards() const {
  CardList cards = m_mtrlList;
  if (m_baseCard) cards.push_back(m_baseCard);
  return cards;
}

// The base card is used up like the materials, so its experience counts here too.
bool UserData_Evolution::IsExistMaterialCardOverExp0() const {
  return (m_baseCard && m_baseCard->expTotal() > 0) ||
         UserData_MultiComposeWithFixedMtrlCardBase::IsExistMaterialCardOverExp0();
}

bool UserData_Evolution::IsExistMaterialCardLimitBreak() const {
  return (m_baseCard && m_baseCard->isLimitBreakCard()) ||
         UserData_MultiComposeWithFixedMtrlCardBase::IsExistMaterialCardLimitBreak();
}

// The previews belong to the old base card. They and the index go together, so that currRecipe()
// gives null until a new card has proved valid.
void UserData_Evolution::onBaseCardChanged() {
  m_resultPreviewData.clear();
  m_currRecipeIndex = -1;
  RemoveAllMaterialCards();
}

void UserData_Evolution::onBaseCardValid() {
  UserData_MultiComposeWithFixedMtrlCardBase::onBaseCardValid();
  const MasterData_CardEvolRecipeList* recipes = m_baseCard->masterEvolRecipeList();
  // A card without a list of recipes gives null here; the loop then doesn't run.
  for (int i = 0; recipes && i < recipes->Count(); ++i) m_resultPreviewData.emplace_back(*(*recipes)[i]);
  // With no recipes -1 is still passed on, so that the cost is reset and the listeners hear that
  // there is nothing to show.
  SetCurrRecipe(m_resultPreviewData.empty() ? -1 : 0);
}

void UserData_Evolution::RecalcCost() {
  m_needPP = 0;
  if (!m_baseCard) return;
  // The base card goes in first, with the materials behind it, since the experience of all of them
  // goes into the result.
  std::vector<CardGrowth::Evolving> cards{{m_baseCard->level(), m_baseCard->expTotal()}};
  for (const CardRef& card : m_mtrlList) cards.push_back({card->level(), card->expTotal()});
  // The player compares all that it can become.
  const int exp = CardGrowth::EvolvedExp(cards);
  for (const ResultPreviewData& recipe : m_resultPreviewData)
    if (recipe.resultCard()) recipe.resultCard()->SetExp(exp, false);
  if (const auto result = currRecipeResultCard())
    m_needPP = CardGrowth::EvolutionCost(cards, result->rarityType(), m_reqComposeCount);
}

bool UserData_Evolution::SetRecommendMtrlCards(CardList candidates) {
  // For several evolutions at once, cards with experience are left out; for a single one they may
  // be proposed, the least experienced first.
  std::erase_if(candidates, [&](const CardRef& card) {
    return !IsSameToBaseCard(card.get()) || (m_reqComposeCount > 1 && card->expTotal() > 0);
  });
  return TakeLeastExperienced(std::move(candidates), totalMtrlCardNeedCount());
}
