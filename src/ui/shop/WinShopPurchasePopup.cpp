/*
 * Runs the popup that shows a product and the one that buys it. The purchase popup keeps the count
 * between 1 and the most that can be bought; buttons and typed text both pass through SetBuyCount,
 * which also updates the cost and the amounts shown. Buying sends the request to the server or,
 * with too little currency, closes the popup and opens one that says so.
 */
#include "ui/shop/WinShopPurchasePopup.h"

#include <algorithm>
#include <charconv>
#include <limits>

#include "app/guide/NavigationSystem.h"
#include "framework/base/CommonUtil.h"
#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/WindowManager.h"
#include "net/messages/NetManager_GS.h"
#include "platform/draw/Text.h"
#include "platform/ui/InputField.h"
#include "ui/common/WinShopPurchaseResultPopup.h"
#include "ui/shop/ShopNavigation.h"
#include "ui/shop/UIShopProductInfo.h"
#include "ui/widgets/UICurrency.h"

REGISTER_SCENE_CLASS(WinShopItemInfoPopup)
REGISTER_SCENE_CLASS(WinShopPurchasePopup)

void WinShopItemInfoPopup::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  const auto* opened = dynamic_cast<const WinShopItemInfoPopupOpenParam*>(args.get());
  // Without rewards there is nothing to show, so the popup closes before the base class gets the
  // arguments.
  if (!opened || opened->productData.rewardList.empty()) return Close(false);
  ShowData(m_productInfo, opened->productData);
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
}

void WinShopPurchasePopup::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  // Looks for the derived type, so arguments meant for the info popup do not open a purchase.
  const auto* opened = dynamic_cast<const WinShopPurchasePopupOpenParam*>(args.get());
  if (!opened || opened->productData.rewardList.empty()) return Close(false);
  m_productData = opened->productData;
  ShowData(m_productInfo, m_productData);
  m_currency->SetCurrencyIcon(m_productData.itemData ? m_productData.itemData->PID : 0);
  m_curBuyCnt = 1;
  WinPopupWithCashLawDesc::onSetOpenArgs(args, bOnRestorePage);
}
void WinShopPurchasePopup::onRefresh() {
  WinPopupWithCashLawDesc::onRefresh();
  // The count is kept but limited anew, since limits and currency may have changed in the
  // meantime.
  SetBuyCount(m_curBuyCnt);
  ShowBuyCount();
}

// The smaller of what the limit and the currency allow. With a limit of 5, 2 bought, a price of
// 300 and 500 in hand, that is min(3, 1) = 1.
int WinShopPurchasePopup::MostThatCanBeBought() const {
  const int allowed =
      m_productData.maxPurchaseCnt > 0 ? m_productData.maxPurchaseCnt - m_productData.curPurchaseCnt : maxBuyCnt;
  // A price of 0 is not divided by; then the limit alone decides.
  return m_productData.price > 0 ? std::min(allowed, m_productData.HaveCurrency() / m_productData.price) : allowed;
}

void WinShopPurchasePopup::SetBuyCount(int64_t count) {
  // The upper end is raised to at least 1, because clamp needs it not to lie below the lower end.
  // So the count is 1 even if nothing can be bought.
  m_curBuyCnt = static_cast<int>(std::clamp<int64_t>(count, 1, std::max(1, MostThatCanBeBought())));
  const int64_t cost = int64_t{m_productData.price} * m_curBuyCnt;
  const int have = m_productData.HaveCurrency();
  m_productInfo->SetBuyCount(m_curBuyCnt);
  if (cost > 0)
    SetConvCode(m_purchaseDesc, "SHOP00019",
                {m_productData.GetCurrencyNameTextCode(), CommonUtil::MakeNumberWithComma(cost)});
  else
    SetConvCode(m_purchaseDesc, "PRICE_NOTHING");
  SetText(m_curCurrencyValue, CommonUtil::MakeNumberWithComma(have));
  // Can be negative: 100 in hand and a cost of 300 show -200.
  SetText(m_afterCurrencyValue, CommonUtil::MakeNumberWithComma(have - cost));
}
// Kept apart from SetBuyCount, so that the field is not rewritten under the player's hands while
// he types.
void WinShopPurchasePopup::ShowBuyCount() {
  SetText(m_inputCurBuyCnt, std::to_string(m_curBuyCnt));
}
void WinShopPurchasePopup::OnClick_BuyCnt(bool isAdd) {
  // Going below 1 or above the most is caught by the clamp in SetBuyCount.
  SetBuyCount(m_curBuyCnt + (isAdd ? 1 : -1));
  ShowBuyCount();
}
// What is no number changes nothing; one that is too long for one is as many as there can be.
void WinShopPurchasePopup::OnEventInputBuyCnt(std::string text) {
  int64_t typed = m_curBuyCnt;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), typed);
  // On overflow from_chars still moves past all the digits, so the check below accepts the text
  // and SetBuyCount cuts the value down.
  if (error == std::errc::result_out_of_range) typed = std::numeric_limits<int64_t>::max();
  // The whole text must be a number: "12a" stops at the letter and keeps the old count. So does an
  // empty text, as typed then still holds it.
  SetBuyCount(end == text.data() + text.size() ? typed : m_curBuyCnt);
}
void WinShopPurchasePopup::OnEventInputEndBuyCnt(std::string text) {
  OnEventInputBuyCnt(std::move(text));
  // Only now is the field set to the count that holds, so a typed 500 turns into the most allowed.
  ShowBuyCount();
}

void WinShopPurchasePopup::OnClick_Purchase() {
  using Result = WinShopPurchaseResultPopupOpenParam;
  // In the lesson the button reports the step as done and sends no purchase.
  if (ShopNavigation::IsRunning()) return NavigationSystem::Send_Req_Navigation_Complete();
  const ESHOP_TYPE type = m_productData.shopType;
  const int64_t product = m_productData.shopUID;
  // Widened before multiplying, so that a high price times the count does not overflow.
  if (m_productData.HaveCurrency() >= int64_t{m_productData.price} * m_curBuyCnt)
    return NetManager_GS::Send_Req_Shop_Buy(
        {.lShopUID = product, .byShopType = static_cast<uint8_t>(type), .iPurchaseCount = m_curBuyCnt});
  Close(false);
  WindowManager::OpenWindow<WinShopPurchaseResultPopup>(
      std::make_shared<Result>(Result::PopupType::NOT_ENOUGH_CURRENCY, type, product));
}
