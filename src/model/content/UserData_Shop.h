#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "data/ItemTables.h"
#include "data/MasterTable_Reward.h"
#include "net/records/Shop.h"

// A window that shows what a shop sells. It hears when that has changed, also of shops that others have asked for.
class IShopWindow {
 public:
  virtual void Recv_Rpy_Shop_List(ESHOP_TYPE shopType) = 0;

 protected:
  ~IShopWindow() = default;
};

// What the game's shops sell to this player, as far as he has looked into them.
class UserData_Shop {
 public:
  struct RewardData {
    MasterData_Reward::ObjectType rewardType = MasterData_Reward::ObjectType::Item;
    int pid = 0, count = 0;
    int level = 0;  // of a card
  };

  struct ProductData {
    bool disableBuy() const;
    std::string GetCurrencyNameTextCode() const;
    int HaveCurrency() const;  // how much the player has of what it costs

    ESHOP_TYPE shopType = EGP_SHOP;
    int64_t shopUID = 0;
    std::string name, desc;  // text ids
    int price = 0;
    int64_t closeTime = 0;  // until when it is sold, on the server's clock; 0 when that is over
    const MasterData_Item* itemData = nullptr;
    Item::eTypeSub_Currency currencyType = Item::eTypeSub_Currency::PP;
    // So many may be bought, by him and by his whole nation; 0 for any number.
    int maxPurchaseCnt = 0, curPurchaseCnt = 0;
    int countryLimitCount = 0, countryBuyCurCount = 0;
    ESHOP_UPDATE_CYCLE updateCycle = ENONE_UPDATE;  // when his count begins anew
    ESHOP_MARK mark = ENONE_MARK;
    std::string iconURL;
    std::vector<RewardData> rewardList;
    int productOrder = 0;
  };
  using ProductList = std::vector<ProductData>;

  ProductList GetProductDatas(ESHOP_TYPE type) const;
  std::optional<ProductData> GetProductData(ESHOP_TYPE type, int64_t shopUID) const;
  bool Sells(ESHOP_TYPE type, int itemPID) const;  // to him, and now

  void Recv_Rpy_Shop_List(const Rpy_Shop_List& reply);
  int Recv_Rpy_Shop_Buy(const Rpy_Shop_Buy& reply);  // how many he has bought at once
  // The tutorial has a gift to sell.
  void SetNavigationShopData();

 private:
  void SetProductList(ESHOP_TYPE type, ProductList products);
  static void SortProductList(ProductList& products);

  std::map<ESHOP_TYPE, ProductList> m_dicProduct;
};
