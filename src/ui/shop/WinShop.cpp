/*
 * Runs the shop page with a fixed set of tabs. On opening, a running lesson comes first, then the
 * shop named in the arguments, then EGP_SHOP. Later changes arrive from the tabs through OnToggle,
 * and the base page calls ShowCurrency whenever it draws the products.
 */
#include "ui/shop/WinShop.h"

#include "app/open/ItemWindows.h"
#include "framework/tutorial/NavigationSystemBase.h"
#include "platform/ui/Toggle.h"
#include "ui/shop/ShopNavigation.h"
#include "ui/shop/UIShopCurrency.h"

REGISTER_SCENE_CLASS(WinMenuShop)
REGISTER_SCENE_CLASS(WinShop)

void WinShop::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinShopPageBase::onSetOpenArgs(args, bOnRestorePage);
  const auto* opened = dynamic_cast<const WinShopOpenParam*>(args.get());
  const bool isLesson = ShopNavigation::IsRunning();
  const int first = isLesson ? EPP_SHOP : opened ? opened->shopType : EGP_SHOP;
  isLesson ? OpenLesson() : OpenShop(static_cast<ESHOP_TYPE>(first));  // before the tabs are told, which would ask, too
  // Tab 0 is EPP_SHOP, and the others follow by their distance from it.
  for (int i = 0; i < std::ssize(m_toggles); ++i) m_toggles[i]->SetOn(i == first - EPP_SHOP);
}

// It offers a single thing. Then he sees all that there is.
void WinShop::OpenLesson() {
  OpenNavigationShop();
  // The lesson's list was put in place without asking the server, so the full one is requested
  // when the lesson ends.
  NavigationSystemBase::instance()->SetFinishNaviEvent({this, [this] { RequestShopList(EPP_SHOP); }});
}

void WinShop::OnToggle(bool on, ESHOP_TYPE shopType) {
  // The tab that goes off reports as well and is ignored. The second check keeps SetOn in
  // onSetOpenArgs from asking twice for the same shop.
  if (on && shopType != curShopType()) RequestShopList(shopType);
}

void WinShop::ShowCurrency(ESHOP_TYPE shopType) {
  using enum Item::eTypeSub_Currency;
  if (shopType == ESPECIAL_SHOP) return;
  // Whatever is not named here, EPP_SHOP included, is shown in PP.
  m_currency->ChangeCurrency(shopType == EGP_SHOP       ? GP
                             : shopType == EGOLD_SHOP   ? Medal_Gold
                             : shopType == ESILVER_SHOP ? Medal_Silver
                                                        : PP);
}
