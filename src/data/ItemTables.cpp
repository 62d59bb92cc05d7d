/*
 * Finds items by kind and prepares what their texts need. The lists are filtered anew at each call
 * and hold pointers to the table's records.
 */
#include "data/ItemTables.h"

#include "framework/texts/MasterTable_TextBase.h"

std::string MasterData_Item::itemNameText() const {
  return MasterTable_TextBase::GetText(itemName);
}

TextArgs MasterData_Item::DescArgs() const {
  return {std::visit(
      [](const auto& value) {
        // The lambda takes a const reference, so decltype gives exactly this type; a bare
        // std::monostate would never match. Being constexpr, it also spares TextArg a constructor
        // for std::monostate.
        if constexpr (std::is_same_v<decltype(value), const std::monostate&>)
          return TextArg();
        else
          return TextArg(value);
      },
      itemDescArg)};
}

std::vector<const MasterData_Item*> MasterTable_Item::GetItemList() {
  return GetAsDataList([](const MasterData_Item& item) { return !item.IsNotNormalItem(); });
}

std::vector<const MasterData_Item*> MasterTable_Item::GetItemListByMainType(Item::eTypeMain mainType) {
  return GetAsDataList([&](const MasterData_Item& item) { return item.typeMain == mainType; });
}

// Both must fit, as sub kinds of different main kinds share their numbers.
const MasterData_Item* MasterTable_Item::GetItemByType(Item::eTypeMain mainType, uint8_t subType) {
  const auto items =
      GetAsDataList([&](const MasterData_Item& item) { return item.typeMain == mainType && item.typeSub == subType; });
  return items.empty() ? nullptr : items[0];
}
