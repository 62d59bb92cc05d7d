/*
 * Keeps the products of each shop type as last listed and brings them up to date after a purchase.
 * A list, from a reply or from the tutorial, goes through SetProductList, which sorts it, replaces
 * the former one and then tells the open window. The lists and products handed out are copies, so
 * callers have to ask again to see later changes. A purchase changes the stored product, sorts the
 * list once more and returns the number bought, without a call to the window.
 */
#include "model/content/UserData_Shop.h"

#include <algorithm>
#include <tuple>

#include "data/NavigationTable.h"
#include "framework/base/TimeUtil.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"

namespace {
int64_t EndOfSale(int64_t seconds) {
  return seconds > 0 ? TimeUtil::DateTimeToUnixTimestamp() + seconds : 0;
}

UserData_Shop::ProductData MakeProduct(ESHOP_TYPE type, const TShop& shop) {
  UserData_Shop::ProductData product{.shopType = type,
                                     .shopUID = shop.lShopUID,
                                     .name = shop.strProductName,
                                     .desc = shop.strProductDesc,
                                     .price = shop.iPrice,
                                     .closeTime = EndOfSale(shop.lShopCloseRemainTime),
                                     .itemData = MasterTable_Item::GetData(shop.iPayType),
                                     .maxPurchaseCnt = shop.byMaxPurchaseCount,
                                     .curPurchaseCnt = shop.byMyCurPurchaseCount,
                                     .countryLimitCount = shop.iCountryLimitCount,
                                     .countryBuyCurCount = shop.iCountryBuyCurCount,
                                     .updateCycle = static_cast<ESHOP_UPDATE_CYCLE>(shop.byUpdateCycle),
                                     .mark = static_cast<ESHOP_MARK>(shop.byMark),
                                     .iconURL = shop.strIconLink,
                                     .productOrder = shop.byProductOrder};
  // typeSub is read as a currency only for a currency item; otherwise currencyType keeps its
  // default PP, also when the table has no such item.
  if (product.itemData && product.itemData->IsCurrencyItem())
    product.currencyType = static_cast<Item::eTypeSub_Currency>(product.itemData->typeSub);
  for (const TShop_Reward& reward : shop.lst_reward)
    product.rewardList.push_back({.rewardType = static_cast<MasterData_Reward::ObjectType>(reward.byRewardType),
                                  .pid = reward.iRewardPID,
                                  .count = reward.iRewardCnt,
                                  .level = reward.iRewardLevel});
  return product;
}
}  // namespace

bool UserData_Shop::ProductData::disableBuy() const {
  // A limit of 0 never blocks. With 3 allowed to the player, 3 bought disables the product even if
  // the nation's limit has room.
  return (countryLimitCount > 0 && countryBuyCurCount >= countryLimitCount) ||
         (maxPurchaseCnt > 0 && curPurchaseCnt >= maxPurchaseCnt);
}

std::string UserData_Shop::ProductData::GetCurrencyNameTextCode() const {
  if (currencyType == Item::eTypeSub_Currency::GP) return "GP";
  return itemData ? itemData->itemName : std::string();
}

int UserData_Shop::ProductData::HaveCurrency() const {
  return itemData ? UserData_Account::GetHaveItemCount(*itemData) : 0;
}

UserData_Shop::ProductList UserData_Shop::GetProductDatas(ESHOP_TYPE type) const {
  const auto products = m_dicProduct.find(type);
  return products == m_dicProduct.end() ? ProductList() : products->second;
}

std::optional<UserData_Shop::ProductData> UserData_Shop::GetProductData(ESHOP_TYPE type, int64_t shopUID) const {
  // The loop runs over a temporary copy that lives until it ends, so moving a product out leaves
  // the stored list intact.
  for (ProductData& product : GetProductDatas(type))
    if (product.shopUID == shopUID) return std::move(product);
  return std::nullopt;
}

bool UserData_Shop::Sells(ESHOP_TYPE type, int itemPID) const {
  return std::ranges::any_of(GetProductDatas(type), [&](const ProductData& product) {
    return !product.disableBuy() && std::ranges::any_of(product.rewardList, [&](const RewardData& reward) {
      // Card rewards have PIDs too, so the type is compared along with the number.
      return reward.rewardType == MasterData_Reward::ObjectType::Item && reward.pid == itemPID;
    });
  });
}

void UserData_Shop::Recv_Rpy_Shop_List(const Rpy_Shop_List& reply) {
  const auto type = static_cast<ESHOP_TYPE>(reply.byShopType);
  ProductList products;
  for (const TShop& shop : reply.lst_shop) products.push_back(MakeProduct(type, shop));
  SetProductList(type, std::move(products));
}

void UserData_Shop::SetNavigationShopData() {
  // Replaces the whole EPP_SHOP list until the next reply for that shop. The price stays 0, and 0
  // of 1 bought leaves the gift open to purchase.
  SetProductList(
      EPP_SHOP, {{.shopType = EPP_SHOP,
                  .shopUID = -1,
                  .name = "SHOP00058",
                  .desc = "SHOP00058",
                  .itemData = MasterTable_Item::GetCurrencyItem(Item::eTypeSub_Currency::PP),
                  .maxPurchaseCnt = 1,
                  .rewardList = {{MasterData_Reward::ObjectType::Card, MasterTable_Navigation::c_shopCardPID, 1, 1}}}});
}

void UserData_Shop::SetProductList(ESHOP_TYPE type, ProductList products) {
  SortProductList(products);
  // Stored before the window is told, so that what it reads during the call is the new list.
  m_dicProduct[type] = std::move(products);

  const ClassInfo* shown = ClassInfo::Find(type < EPREVLIFE_PIECE_SHOP ? "WinShop" : "WinPastLifePieceShop");
  if (auto* window = dynamic_cast<IShopWindow*>(WindowManager::GetOpenedWindow(shown)))
    window->Recv_Rpy_Shop_List(type);
}

void UserData_Shop::SortProductList(ProductList& products) {
  std::ranges::stable_sort(products, {}, [](const ProductData& product) {
    // False comes first: what can still be bought, then ENONE_RECOMMEND ahead of other marks, then
    // productOrder, with shopUID to settle ties.
    return std::tuple(product.disableBuy(), product.mark != ENONE_RECOMMEND, product.productOrder, product.shopUID);
  });
}

int UserData_Shop::Recv_Rpy_Shop_Buy(const Rpy_Shop_Buy& reply) {
  const auto products = m_dicProduct.find(static_cast<ESHOP_TYPE>(reply.byShopType));
  if (products == m_dicProduct.end()) return 0;
  const auto bought = std::ranges::find(products->second, reply.lShopUID, &ProductData::shopUID);
  if (bought == products->second.end()) return 0;
  bought->curPurchaseCnt = reply.byCurPurchaseCount;
  if (bought->countryLimitCount > 0)
    bought->countryBuyCurCount = std::min(bought->countryBuyCurCount + 1, bought->countryLimitCount);
  // The reply only counts what there is a limit for.
  const bool isPaid = bought->price > 0 && !reply.lst_source.empty();
  // The change in what was paid with is negative: at a price of 50, a delta of -150 makes 150 / 50
  // = 3 bought. isPaid keeps out a price of 0 and an empty list.
  const int count = isPaid ? -reply.lst_source[0].iReward_DeltaCnt / bought->price : 1;
  // Comes last, since sorting moves products and bought could then point at another one.
  SortProductList(products->second);
  return count;
}
