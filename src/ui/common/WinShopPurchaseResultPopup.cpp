/*
 * Tells the player how a purchase ended. Show picks the texts for the type of result and returns
 * false when it has nothing to say, whereupon the window closes at once. ShowShort adds the needed
 * and the owned amount to what ShowTexts writes. A success is remembered until the window is
 * closed by click, when new cards are checked for.
 */
#include "ui/common/WinShopPurchaseResultPopup.h"

#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "model/account/UserData_Account.h"
#include "model/cards/UserData_BrandNewCardPlayController.h"
#include "ui/widgets/UICurrency.h"

REGISTER_SCENE_CLASS(WinShopPurchaseResultPopup)

using PopupType = WinShopPurchaseResultPopupOpenParam::PopupType;

void WinShopPurchaseResultPopup::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  // Cleared at each opening, so that a failure shown after a success doesn't lead to the check for
  // new cards.
  m_isPurchaseSucc = false;
  const auto* opened = dynamic_cast<const Opened*>(args.get());
  if (!opened || !Show(*opened)) Close(false);
}

bool WinShopPurchaseResultPopup::Show(const Opened& opened) {
  const bool isShort = opened.popupType == PopupType::NOT_ENOUGH_CURRENCY;
  SetActive(m_notEnoughCurrency, isShort);
  SetActive(m_purchaseResult, !isShort);
  // The login bonus needs no product, so it is dealt with before one is looked for.
  if (opened.popupType == PopupType::PURCHASE_LOGIN_BONUS) {
    ShowTexts("SHOP00039", {}, "SHOP00055", {}, {});
    return true;
  }
  const UserData_Shop* shop = UserData_Account::Shop();
  const auto product = shop ? shop->GetProductData(opened.shopType, opened.shopUID) : std::nullopt;
  // Without a product only a lack of GP can still be told: with needGP 50 and 30 owned, the popup
  // shows 50 and 30. Any other result returns false here.
  if (!product) {
    const MasterData_Item* gp = MasterTable_Item::GetCurrencyItem(Item::eTypeSub_Currency::GP);
    if (!isShort || opened.needGP < 1 || !gp) return false;
    ShowShort("SHOP00049", gp->itemName, gp->PID, opened.needGP, UserData_Account::MoneyGP_Total());
    return true;
  }
  switch (opened.popupType) {
    case PopupType::NOT_ENOUGH_CURRENCY:
      // The price comes from the product, and needGP is ignored. A currency without item data
      // passes 0 for its icon.
      ShowShort("SHOP00063", product->GetCurrencyNameTextCode(), product->itemData ? product->itemData->PID : 0,
                product->price, product->HaveCurrency());
      break;
    case PopupType::PURCHASE_SUCCESS:
      m_isPurchaseSucc = true;
      // Three at once are shown through the text TIMES with name and count; a single one by its
      // name alone.
      if (opened.count > 1)
        ShowTexts("SHOP00040", {}, "TIMES", {product->name, opened.count}, "SHOP00055");
      else
        ShowTexts("SHOP00040", {}, product->name, {}, "SHOP00055");
      break;
    // PURCHASE_FAIL ends up here, as the login bonus has already returned.
    default:
      ShowTexts("SHOP00043", {}, "SHOP00041", {}, "SHOP00042");
  }
  return true;
}

void WinShopPurchaseResultPopup::ShowTexts(const std::string& title, TextArgs titleArgs, const std::string& first,
                                           TextArgs firstArgs, const std::string& second) {
  SetConvCode(m_title, title, std::move(titleArgs));
  SetConvCode(m_desc_1, first, std::move(firstArgs));
  m_desc_2->SetConvCode(second);
  // Hidden when there is no second text, as in ShowShort.
  m_desc_2->SetActive(!second.empty());
}
void WinShopPurchaseResultPopup::ShowShort(const std::string& title, const std::string& currency, int itemPID, int need,
                                           int have) {
  ShowTexts(title, {currency}, "SHOP00026", {currency}, {});
  m_needCurrency->SetCurrencyIcon(itemPID);
  m_needCurrency->SetValue(need);
  m_haveCurrency->SetCurrencyIcon(itemPID);
  m_haveCurrency->SetValue(have);
}

void WinShopPurchaseResultPopup::OnClickClose() {
  // After a success the day-over message is handed to the card check as its callback; otherwise it
  // is opened directly.
  if (m_isPurchaseSucc)
    UserData_BrandNewCardPlayController::CheckRecvBrandNewCard([] { UserData_Account::OpenDayOverMsgBox(); });
  else
    UserData_Account::OpenDayOverMsgBox();
  WinPopupBase::OnClickClose();
}
