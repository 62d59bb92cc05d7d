/*
 * Draws one product in a shop's list and opens the popups that belong to it. SetData keeps a copy
 * of the product and fills every part of the cell from it; the click handlers and the countdown
 * later work on that copy. The countdown is a timer that the cell owns: ShowSaleTime starts or
 * drops it, and it calls back RefreshRemainTime.
 */
#include "ui/shop/UIShopProductCell.h"

#include "framework/base/CommonUtil.h"
#include "framework/base/Parts.h"
#include "framework/texts/UICommon.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/WindowManager.h"
#include "platform/draw/Text.h"
#include "platform/ui/Button.h"
#include "ui/common/WinShopPurchaseResultPopup.h"
#include "ui/shop/UIShopAsyncImage.h"
#include "ui/shop/WinShopPurchasePopup.h"
#include "ui/widgets/UICurrency.h"

REGISTER_SCENE_CLASS(UIShopProductCell)

namespace {
constexpr int c_daysToCount = 31;  // a sale that lasts longer shows no time

// Gives the text code for how often a limit starts anew, or an empty one for a cycle that is none
// of the three.
std::string CycleOf(ESHOP_UPDATE_CYCLE cycle) {
  switch (cycle) {
    case EDAY:
      return "SHOP00038";
    case EWEEK:
      return "SHOP00037";
    case EMONTH:
      return "SHOP00036";
    default:
      return {};
  }
}
}  // namespace

void UIShopProductCell::SetData(const UserData_Shop::ProductData& product) {
  // Has to be compared before the copy is overwritten. The same product drawn again, as after a
  // purchase, keeps its picture instead of clearing and loading it once more.
  const bool isOther = product.shopUID != m_productData.shopUID;
  m_productData = product;
  if (isOther) m_productImg->SetImage(product);
  RefreshPurchaseLimit();
  SetActive(m_recommendImg, product.mark == ENONE_RECOMMEND);
  SetConvCode(m_productName, product.name);
  m_currency->SetCurrencyIcon(product.itemData ? product.itemData->PID : 0);
  m_currency->SetPrice(product.price, product.HaveCurrency());
  SetInteractable(m_purchaseBtn, !product.disableBuy());
  ShowSaleTime();
}

void UIShopProductCell::ShowCount(const Ref<Text>& label, int bought, int most) const {
  SetText(label, CommonUtil::MakeFractionalString(bought, most));
  // With 2 of 5 bought the label has the colour for what is left, with 5 of 5 the one for sold
  // out.
  if (label) label->SetColor(bought < most ? m_colorLeft : m_colorSoldOut);
}
void UIShopProductCell::RefreshPurchaseLimit() {
  const UserData_Shop::ProductData& product = m_productData;
  // A limit of 0 means that there is none, so its count is hidden; the same holds for the
  // country's limit below.
  SetActive(m_productPurchaseCountRoot, product.maxPurchaseCnt != 0);
  ShowCount(m_productPurchaseCount, product.curPurchaseCnt, product.maxPurchaseCnt);
  SetActive(m_productLimitCountRoot, product.countryLimitCount != 0);
  ShowCount(m_productLimitCount, product.countryBuyCurCount, product.countryLimitCount);
  SetConvCode(m_LimitCycle, "SHOP00064");
  m_refeshCycle->SetConvCode(CycleOf(product.updateCycle));
  // The label is also seen on a product without a limit of its own while it cannot be bought.
  m_refeshCycle->SetActive(product.maxPurchaseCnt != 0 || product.disableBuy());
}

void UIShopProductCell::ShowSaleTime() {
  const bool isForAWhile = m_productData.updateCycle != ENONE_UPDATE;
  SetActive(m_saleRemainTimeRoot, isForAWhile);
  // The cell may have shown another product before, whose countdown must not go on here.
  if (!isForAWhile) return Release();
  // Made once and then only given a new closing time, as SetData can run many times for one cell.
  if (!m_saleTime)
    m_saleTime = TimeEventData::Create(eTimeEventType::Target, {this, &UIShopProductCell::RefreshRemainTime});
  m_saleTime->SetTimeValue(m_productData.closeTime);
}
void UIShopProductCell::RefreshRemainTime(TimeEventData& time) {
  const bool isCounting = time.isPlaying();
  SetText(m_saleRemainTime, isCounting ? UICommon::MakeShopItemTimeString(time.timeSpan()) : std::string());
  // With 30 days left the time is seen, with 31 it is hidden while the timer still runs.
  SetActive(m_saleRemainTimeRoot, isCounting && time.timeSpan().Days() < c_daysToCount);
  // When the time is up the product can no longer be bought, even if no new list has come yet.
  if (!isCounting) m_purchaseBtn->SetInteractable(false);
}

void UIShopProductCell::OnClick_Purchase() {
  using Result = WinShopPurchaseResultPopupOpenParam;
  // A tap on the cell itself comes here through OnCellClick, past the button, so the button's
  // state is asked for explicitly.
  if (!m_purchaseBtn->IsInteractable()) return;
  // Only the price of a single piece counts here; the popup checks again for the number that the
  // player chooses.
  if (m_productData.HaveCurrency() >= m_productData.price)
    WindowManager::OpenWindow<WinShopPurchasePopup>(std::make_shared<WinShopPurchasePopupOpenParam>(m_productData));
  else
    WindowManager::OpenWindow<WinShopPurchaseResultPopup>(std::make_shared<Result>(
        Result::PopupType::NOT_ENOUGH_CURRENCY, m_productData.shopType, m_productData.shopUID));
}
void UIShopProductCell::OnClick_Info() {
  WindowManager::OpenWindow<WinShopItemInfoPopup>(std::make_shared<WinShopItemInfoPopupOpenParam>(m_productData));
}
