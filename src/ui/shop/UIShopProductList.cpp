/*
 * Fills a scroll list with the products of one shop. Init copies them from the account, and the
 * cells are drawn from that copy. Release forgets the shop and stops the countdowns in the cells.
 */
#include "ui/shop/UIShopProductList.h"

#include "framework/lists/ShowEntries.h"
#include "framework/lists/UIScrollContent.h"
#include "model/account/UserData_Account.h"
#include "ui/shop/UIShopProductCell.h"

REGISTER_SCENE_CLASS(UIShopProductList)

void UIShopProductList::Awake() {
  SetEventFunction(m_scrollContent, ShowEntries<UIShopProductCell>(this, m_productList));
}

// After a purchase the list stays where it is.
void UIShopProductList::Init(ESHOP_TYPE shopType) {
  const UserData_Shop* shop = UserData_Account::Shop();
  // Stores the new shop and compares the old one in a single step. After Release there is no old
  // one, so the list starts at the top.
  const bool isSame = std::exchange(m_shopType, shopType) == shopType;
  m_productList = shop ? shop->GetProductDatas(shopType) : UserData_Shop::ProductList();
  SetActive(m_titleBar, shopType != ESPECIAL_SHOP);
  SetActive(m_objNonItem, m_productList.empty());
  SetDataCount(m_scrollContent, static_cast<int>(m_productList.size()), isSame ? UIScrollContent::c_sameLine : 0);
}
void UIShopProductList::Release() {
  m_productList.clear();
  m_shopType = std::nullopt;
  // Inactive cells are included, since one that is out of sight can still hold a running
  // countdown.
  m_scrollContent->IterateCells(
      [](UIScrollCell& cell) {
        if (auto* product = dynamic_cast<UIShopProductCell*>(&cell)) product->Release();
      },
      eInactive::Include);
}
