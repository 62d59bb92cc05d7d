#pragma once

#include "framework/base/FirstMoment.h"
#include "framework/windows/WinKinds.h"
#include "model/content/UserData_Shop.h"
#include "ui/shop/Forward.h"

// Base of the pages that sell something: one shop at a time, as the server has it.
class WinShopPageBase : public WinPageBase, public IShopWindow {
 public:
  int helpPID() const override { return 1; }
  void Recv_Rpy_Shop_List(ESHOP_TYPE shopType) override;
  void Recv_Rpy_Shop_Buy(int64_t shopUID, int count);

 protected:
  void onRefresh() override;
  void onClosed() override;
  virtual void ShowCurrency(ESHOP_TYPE shopType) = 0;

  ESHOP_TYPE curShopType() const { return m_curShopType; }
  // With nothing to see until the reply comes.
  void OpenShop(ESHOP_TYPE shopType);
  void OpenNavigationShop();
  void RequestShopList(ESHOP_TYPE shopType);  // what was there is seen until then

 private:
  void ShowProducts();

  Ref<SceneObject> m_contents;  // all but the tabs
  Ref<UIShopProductList> m_uiProductList;
  ESHOP_TYPE m_curShopType = EGP_SHOP;
  FirstMoment m_nextCycle;
  SCENE_FIELDS(WinPageBase, m_contents, m_uiProductList)
  SCENE_HANDLERS(Recv_Rpy_Shop_Buy)
};
