/*
 * Declares the product list of a shop page, which calls Init to show a shop and Release on
 * closing.
 */
#pragma once

#include "framework/base/BehaviourEx.h"
#include "framework/lists/Forward.h"
#include "model/content/UserData_Shop.h"

// What a shop sells.
class UIShopProductList : public BehaviourEx {
 public:
  void Init(ESHOP_TYPE shopType);
  void Release();

  void Awake() override;

 private:
  Ref<UIScrollContent> m_scrollContent;
  Ref<SceneObject> m_objNonItem;  // seen when there is nothing
  Ref<SceneObject> m_titleBar;
  // Empty before the first Init and after Release, so that no shop then counts as the same.
  std::optional<ESHOP_TYPE> m_shopType;
  UserData_Shop::ProductList m_productList;
  SCENE_FIELDS(BehaviourEx, m_scrollContent, m_objNonItem, m_titleBar)
};
