/*
 * Prepares the player, the shop's offers and the bag for the shop windows. Rows of the table name
 * a function that runs before the window opens, and some add a second one that works on a scene
 * object, to fill the shop or to choose what is shown. Offers and items come from the master
 * tables, so the windows show all that these hold.
 */
#include "app/open/ItemWindows.h"
#include "client/WindowNeeds.h"
#include "data/OfferTables.h"
#include "framework/base/TimeEventManager.h"
#include "framework/controls/ToggleEx.h"
#include "model/account/UserData_Account.h"
#include "net/records/Card.h"
#include "ui/shop/WinShopPurchasePopup.h"
#include "ui/shop/bag/UIItemTypeToggle.h"

namespace {
// What the market has, or too much of it: long names, limits of all kinds, a sale that ends.
void FillShop(ESHOP_TYPE type) {
  // A fixed server time keeps whatever is worked out from it the same on every run.
  TimeEventManager::SetServerTime(1'514'808'000, false);
  Rpy_Shop_List shop{.byShopType = static_cast<uint8_t>(type)};
  MasterTable_Shop::IterateTable([&](const MasterData_Shop& offer) {
    // The remaining time is one second short of 31 days. The purchase count runs from 0 to 2 by
    // PID; offer 503 gets 2.
    TShop& shown = shop.lst_shop.emplace_back(TShop{.lShopUID = offer.PID,
                                                    .byShopType = shop.byShopType,
                                                    .lShopCloseRemainTime = 30 * 86400 + 23 * 3600 + 3599,
                                                    .iPayType = offer.payItem,
                                                    .iPrice = offer.price,
                                                    .byUpdateCycle = static_cast<uint8_t>(offer.cycle),
                                                    .byMark = static_cast<uint8_t>(offer.mark),
                                                    .byMyCurPurchaseCount = static_cast<uint8_t>(offer.PID % 3),
                                                    .byMaxPurchaseCount = offer.limit});
    for (const auto& thing : offer.goods)
      shown.lst_reward.push_back({static_cast<uint8_t>(thing.type), thing.pid, thing.qty, 1});
    // Each offer needs at least one thing in its goods, as the first one lends it its name.
    const auto& first = offer.goods[0];
    const MasterData_Item* item = MasterTable_Item::GetData(first.pid);
    shown.strProductName = first.type == MasterData_Reward::ObjectType::Item && item ? item->itemName : "CARD_902";
    shown.strProductDesc = item ? item->itemDesc : "CARD_902_DESC";
    // For every fourth PID the country's purchases equal its limit.
    if (offer.PID % 4 == 0) shown.iCountryLimitCount = shown.iCountryBuyCurCount = 1000;
  });
  UserData_Account::Recv_Rpy_Shop_List(shop);
}
// FillShop puts the whole table under the given type, so offer 503 is found there. The pointer is
// followed without a check, so 503 must stay in the table.
UserData_Shop::ProductData Crate() {
  CreateSeasonedPlayer();
  FillShop(ESPECIAL_SHOP);
  return *UserData_Account::Shop()->GetProductData(ESPECIAL_SHOP, 503);
}

void FillBag() {
  CreateSeasonedPlayer();
  Rpy_Item_List bag;
  // Odd PIDs come seven at a time and even ones 99'999, so item 1022, which the Bag row selects,
  // has a long count.
  for (const MasterData_Item* item : MasterTable_Item::GetItemList())
    bag.lst_item.push_back({.lUID = item->PID, .iPID = item->PID, .iCnt = item->PID % 2 ? 7 : 99'999});
  UserData_Account::Recv_Rpy_Item_List(bag);
}
// Looks at what has most to say.
void LookAt(SceneObject& bag, int itemPID) {
  // Inactive tabs are searched too, but only one that is switched on gets the selection.
  for (UIItemTypeToggle* tab : bag.FindAllInChildren<UIItemTypeToggle>(eInactive::Include))
    if (tab->isOn()) tab->SetSelectedItem(UserData_Account::GetHaveItem(itemPID));
}

const WindowNeeds c_shopNeeds{
    {"ShopMenu", CreateSeasonedPlayer},
    {"Shop", CreateSeasonedPlayer, 1.2, [](SceneObject&) { FillShop(EGP_SHOP); }},
    {"PieceShop", CreateSeasonedPlayer, 1.2, [](SceneObject&) { FillShop(EPREVLIFE_PIECE_SHOP); }},
    {"ShopPurchase", [] { return std::make_shared<WinShopPurchasePopupOpenParam>(Crate()); }},
    {"ShopProduct", [] { return std::make_shared<WinShopItemInfoPopupOpenParam>(Crate()); }},
    {"Bag", FillBag, 1.2, [](SceneObject& bag) { LookAt(bag, 1022); }},
    {"Lacking", Seasoned<WinMtrlItemNotEnoughPopupOpenParam>(std::vector{311, 322, 333, 343})},
    {"Sources",
     []() -> OpenArgs {
       CreateSeasonedPlayer();
       return std::make_shared<WinMtrlItemPosInfoPopupOpenParam>(MasterTable_ItemRecipePos::GetData(312));
     },
     1.2,
     [](SceneObject& sources) {
       for (ToggleEx* area : sources.FindAllInChildren<ToggleEx>(eInactive::Skip)) area->SetOn(true);
     }},
};
}  // namespace
