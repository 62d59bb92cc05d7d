#pragma once

#include "framework/texts/Forward.h"
#include "model/content/UserData_Shop.h"
#include "platform/draw/Forward.h"
#include "platform/ui/Forward.h"
#include "ui/common/WinPopupWithCashLawDesc.h"
#include "ui/shop/Forward.h"

class UICurrency;

struct WinShopItemInfoPopupOpenParam : IWinOpenParam {
  explicit WinShopItemInfoPopupOpenParam(UserData_Shop::ProductData product) : productData(std::move(product)) {}
  UserData_Shop::ProductData productData;
};
struct WinShopPurchasePopupOpenParam : WinShopItemInfoPopupOpenParam {
  using WinShopItemInfoPopupOpenParam::WinShopItemInfoPopupOpenParam;
};

// What a shop sells, to be looked at.
class WinShopItemInfoPopup : public WinPopupBase {
 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

 private:
  Ref<UIShopProductInfo> m_productInfo;
  SCENE_FIELDS(WinPopupBase, m_productInfo)
};

// The same with how many the player wants, and what he pays for them.
class WinShopPurchasePopup : public WinPopupWithCashLawDesc {
 public:
  void OnClick_BuyCnt(bool isAdd);
  void OnEventInputBuyCnt(std::string text);  // while the player still types
  void OnEventInputEndBuyCnt(std::string text);
  void OnClick_Purchase();

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onRefresh() override;

 private:
  int MostThatCanBeBought() const;
  void SetBuyCount(int64_t count);
  void ShowBuyCount();

  Ref<UIShopProductInfo> m_productInfo;
  Ref<UITextConverter> m_purchaseDesc;
  Ref<InputField> m_inputCurBuyCnt;
  Ref<UICurrency> m_currency;
  Ref<Text> m_curCurrencyValue, m_afterCurrencyValue;
  int maxBuyCnt = 99;  // of what can be bought as often as anybody likes
  UserData_Shop::ProductData m_productData;
  int m_curBuyCnt = 1;
  SCENE_FIELDS(WinPopupWithCashLawDesc, m_productInfo, m_purchaseDesc, m_inputCurBuyCnt, m_currency, m_curCurrencyValue,
               m_afterCurrencyValue, maxBuyCnt)
  SCENE_HANDLERS(OnClick_BuyCnt, OnEventInputBuyCnt, OnEventInputEndBuyCnt, OnClick_Purchase)
};
