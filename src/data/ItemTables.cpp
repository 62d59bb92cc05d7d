#include "data/ItemTables.h"

#include "framework/texts/MasterTable_TextBase.h"

std::string MasterData_Item::itemNameText() const {
  return MasterTable_TextBase::GetText(itemName);
}

std::vector<const MasterData_Item*> MasterTable_Item::GetItemList() {
  return GetAsDataList([](const MasterData_Item& item) { return !item.IsNotNormalItem(); });
}

std::vector<const MasterData_Item*> MasterTable_Item::GetItemListByMainType(Item::eTypeMain mainType) {
  return GetAsDataList([&](const MasterData_Item& item) { return item.typeMain == mainType; });
}

const MasterData_Item* MasterTable_Item::GetItemByType(Item::eTypeMain mainType, uint8_t subType) {
  const auto items =
      GetAsDataList([&](const MasterData_Item& item) { return item.typeMain == mainType && item.typeSub == subType; });
  return items.empty() ? nullptr : items[0];
}
