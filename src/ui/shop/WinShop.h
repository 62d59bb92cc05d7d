/*
 * Declares the menu page for the shops and the shop page with tabs. Each tab has a handler that
 * passes its own shop type on to OnToggle, which decides whether a request is needed. Requests,
 * replies and the product list are left to the base page.
 */
#pragma once

#include "framework/windows/WinKinds.h"
#include "platform/ui/Forward.h"
#include "ui/common/MenuPages.h"
#include "ui/shop/Forward.h"
#include "ui/shop/WinShopPageBase.h"

// From where the player goes into the shops.
class WinMenuShop : public WinMenuPageCloudbarqueBase {
 public:
  int helpPID() const override { return 1; }

 private:
  SCENE_FIELDS(WinMenuPageCloudbarqueBase)
};

// The shops that take money and medals, a tab each.
class WinShop : public WinShopPageBase {
 public:
  void OnClick_PPShop(bool on) { OnToggle(on, EPP_SHOP); }
  void OnClick_GPShop(bool on) { OnToggle(on, EGP_SHOP); }
  void OnClick_GoldShop(bool on) { OnToggle(on, EGOLD_SHOP); }
  void OnClick_SilverShop(bool on) { OnToggle(on, ESILVER_SHOP); }
  void OnClick_SpecialShop(bool on) { OnToggle(on, ESPECIAL_SHOP); }

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  // Called by the base page just before it fills the product list.
  void ShowCurrency(ESHOP_TYPE shopType) override;

 private:
  // Takes the place of OpenShop while a lesson runs.
  void OpenLesson();
  void OnToggle(bool on, ESHOP_TYPE shopType);

  // A new shop type between these needs a tab at the same position.
  std::vector<Ref<Toggle>> m_toggles;  // in the order of ESHOP_TYPE
  Ref<UIShopCurrency> m_currency;
  SCENE_FIELDS(WinShopPageBase, m_toggles, m_currency)
  SCENE_HANDLERS(OnClick_PPShop, OnClick_GPShop, OnClick_GoldShop, OnClick_SilverShop, OnClick_SpecialShop)
};
