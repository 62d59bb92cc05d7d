#include "data/CardGrowthTables.h"

#include "data/CardTables.h"

const MasterData_Card* MasterData_CardEvolRecipe::masterResultCard() const {
  return MasterTable_Card::GetData(resultCardPID);
}

std::string MasterData_CardEvolRecipe::resultCardName() const {
  const MasterData_Card* card = masterResultCard();
  return card ? card->cardName : "";
}

const MasterData_CardEvolRecipeList* MasterTable_CardEvolRecipe::GetCardEvolRecipeList(int cardPID) {
  const auto* table = static_cast<const MasterTable_CardEvolRecipe*>(instance());
  if (!table) return nullptr;
  const auto found = table->m_byBaseCard.find(cardPID);
  return found == table->m_byBaseCard.end() ? nullptr : &found->second;
}

void MasterTable_CardEvolRecipe::onLoadTableDone() {
  MasterTableIntKey::onLoadTableDone();
  m_byBaseCard.clear();
  IterateTable([&](const MasterData_CardEvolRecipe& recipe) { m_byBaseCard[recipe.baseCardPID()].Add(&recipe); });
}

void MasterTable_CardEvolRecipe::Release() {
  m_byBaseCard.clear();
  MasterTableIntKey::Release();
}

int MasterData_CardEvolPrice::GetCost(Card::eRarityType resultCardRarity) const {
  switch (resultCardRarity) {
    case Card::eRarityType::UC:
      return costUC;
    case Card::eRarityType::R:
      return costR;
    case Card::eRarityType::SR:
      return costSR;
    case Card::eRarityType::UR:
      return costUR;
    case Card::eRarityType::LE:
      return costLE;
    default:
      return 0;
  }
}

int MasterTable_CardEvolPrice::GetEvolPrice(int avgLevel, Card::eRarityType resultCardRarity) {
  const MasterData_CardEvolPrice* price = GetData(avgLevel);
  return price ? price->GetCost(resultCardRarity) : 0;
}

const MasterData_CardCombineExp::CombineExpData* MasterTable_CardCombineExp::GetExpData(
    Card::eRarityType baseCardRarity, Card::eRarityType mtrlCardRarity) {
  const MasterData_CardCombineExp* material = GetData(mtrlCardRarity);
  return material ? material->GetExpData(baseCardRarity) : nullptr;
}

int MasterTable_CardCombinePrice::GetNeedPP(int cardLevel) {
  const MasterData_CardCombinePrice* price = GetData(cardLevel);
  return price ? price->Required_PP : 0;
}
