/*
 * Takes a shop from request to display. RequestShopList remembers which shop is wanted and asks
 * the server; the reply makes the contents visible and calls ShowProducts, which draws from the
 * account's data. Purchases and refreshes go through ShowProducts too.
 */
#include "ui/shop/WinShopPageBase.h"

#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "net/messages/NetManager_GS.h"
#include "ui/common/WinShopPurchaseResultPopup.h"
#include "ui/shop/UIShopProductList.h"

REGISTER_SCENE_CLASS(WinShopPageBase)

void WinShopPageBase::OpenShop(ESHOP_TYPE shopType) {
  SetActive(m_contents, false);
  RequestShopList(shopType);
}
void WinShopPageBase::OpenNavigationShop() {
  m_curShopType = EPP_SHOP;
  UserData_Account::SetNavigationShopData();
}
void WinShopPageBase::RequestShopList(ESHOP_TYPE shopType) {
  // Set before sending, as the reply is compared with it.
  m_curShopType = shopType;
  NetManager_GS::Send_Req_Shop_List({.byShopType = static_cast<uint8_t>(shopType)});
}

void WinShopPageBase::Recv_Rpy_Shop_List(ESHOP_TYPE shopType) {
  // If the player changes from one shop to another before the first reply, that reply is dropped
  // and only the second is shown.
  if (shopType != m_curShopType) return;
  SetActive(m_contents, true);
  ShowProducts();
}
// When a day, a week or a month is over, there is more of everything.
void WinShopPageBase::ShowProducts() {
  ShowCurrency(m_curShopType);
  m_uiProductList->Init(m_curShopType);
  std::vector<int64_t> ends;
  for (const auto& product : UserData_Account::Shop()->GetProductDatas(m_curShopType))
    ends.push_back(product.closeTime);
  // Waits on the closing times just gathered, and then asks for the same shop again.
  m_nextCycle.Await(ends, {this, [this] { RequestShopList(m_curShopType); }});
}

void WinShopPageBase::Recv_Rpy_Shop_Buy(int64_t shopUID, int count) {
  using Result = WinShopPurchaseResultPopupOpenParam;
  // Drawn first, so that the counts behind the popup are already the new ones.
  ShowProducts();
  WindowManager::OpenWindow<WinShopPurchaseResultPopup>(
      std::make_shared<Result>(Result::PopupType::PURCHASE_SUCCESS, m_curShopType, shopUID, 0, count));
}

void WinShopPageBase::onRefresh() {
  WinPageBase::onRefresh();
  // Hidden contents are still waiting for a reply, which will draw them itself.
  if (m_contents->IsActiveSelf()) ShowProducts();
}

void WinShopPageBase::onClosed() {
  // Otherwise the wait could still send a request for a page that is closed.
  m_nextCycle.Stop();
  m_uiProductList->Release();
  WinPageBase::onClosed();
}
