/*
 * Declares the popup for the result of a purchase and the arguments it is opened with. The type
 * decides which of them matter: the shop and UID lead to the product, while needGP stands in when
 * a shortage has no product behind it.
 */
#pragma once

#include "framework/texts/Forward.h"
#include "framework/windows/WinKinds.h"
#include "model/content/UserData_Shop.h"
#include "util/EnumNames.h"

class UICurrency;

struct WinShopPurchaseResultPopupOpenParam : IWinOpenParam {
  enum class PopupType { NOT_ENOUGH_CURRENCY, PURCHASE_SUCCESS, PURCHASE_FAIL, PURCHASE_LOGIN_BONUS };

  WinShopPurchaseResultPopupOpenParam(PopupType type, ESHOP_TYPE shopType, int64_t shopUID, int needGP = 0,
                                      int count = 1)
      : popupType(type), shopType(shopType), shopUID(shopUID), needGP(needGP), count(count) {}

  PopupType popupType;
  ESHOP_TYPE shopType;
  int64_t shopUID;
  // Read only for NOT_ENOUGH_CURRENCY when no product is found. It must then be at least 1, or the
  // popup closes at once.
  int needGP;  // for what no shop sells
  // Shown only after a success, and only from 2 upwards.
  int count;   // bought at once
};

// How a purchase went: what the player has got, or what he is short of.
class WinShopPurchaseResultPopup : public WinPopupBase {
 public:
  void OnClickClose() override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

 private:
  using Opened = WinShopPurchaseResultPopupOpenParam;

  bool Show(const Opened& opened);  // false when there is nothing to show
  void ShowTexts(const std::string& title, TextArgs titleArgs, const std::string& first, TextArgs firstArgs,
                 const std::string& second);
  // Both amounts get the icon of itemPID, so need and have must be in the same currency.
  void ShowShort(const std::string& title, const std::string& currency, int itemPID, int need, int have);

  Ref<UITextConverter> m_title, m_desc_1, m_desc_2;
  Ref<SceneObject> m_notEnoughCurrency, m_purchaseResult;
  Ref<UICurrency> m_needCurrency, m_haveCurrency;
  bool m_isPurchaseSucc = false;
  SCENE_FIELDS(WinPopupBase, m_title, m_desc_1, m_desc_2, m_notEnoughCurrency, m_purchaseResult, m_needCurrency,
               m_haveCurrency)
};
