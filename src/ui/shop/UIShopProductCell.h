/*
 * Declares the list cell for one product on sale. Its owner hands it a product through SetData, as
 * often as the list is redrawn, and calls Release when the list is put away. A tap anywhere on the
 * cell does the same as the purchase button.
 */
#pragma once

#include "framework/base/TimeEventData.h"
#include "framework/lists/UIScrollCell.h"
#include "framework/texts/Forward.h"
#include "model/content/UserData_Shop.h"
#include "platform/core/Geometry.h"
#include "platform/ui/Forward.h"
#include "ui/shop/Forward.h"

class UICurrency;

// Something for sale: its price, how often it can still be bought, and until when.
class UIShopProductCell : public UIScrollCell {
 public:
  void SetData(const UserData_Shop::ProductData& product);
  void Release() { m_saleTime = nullptr; }  // stops the countdown

  void OnClick_Purchase();
  void OnClick_Info();
  void OnCellClick() override { OnClick_Purchase(); }

 private:
  void RefreshPurchaseLimit();
  // Serves both the player's own limit and the country's; a null label is passed over when the
  // colour is set.
  void ShowCount(const Ref<Text>& label, int bought, int most) const;
  void ShowSaleTime();
  void RefreshRemainTime(TimeEventData& time);

  Ref<UIShopAsyncImage> m_productImg;
  Ref<SceneObject> m_recommendImg;
  Ref<SceneObject> m_saleRemainTimeRoot, m_productPurchaseCountRoot, m_productLimitCountRoot;
  Ref<Text> m_saleRemainTime, m_productPurchaseCount, m_productLimitCount;
  Ref<UITextConverter> m_productName, m_refeshCycle, m_LimitCycle;
  Ref<UICurrency> m_currency;
  Ref<Button> m_purchaseBtn;
  // White and red unless the scene sets others, since both are scene fields.
  Color m_colorLeft{1, 1, 1, 1}, m_colorSoldOut{1, 0, 0, 1};
  // A copy, so that clicks and the countdown do not depend on the list's entries, which are
  // replaced on each Init.
  UserData_Shop::ProductData m_productData;
  // Null as long as the product has no sale time to count.
  std::unique_ptr<TimeEventData> m_saleTime;  // ends at once; an object could tick once more in the same frame
  SCENE_FIELDS(UIScrollCell, m_productImg, m_recommendImg, m_saleRemainTimeRoot, m_productPurchaseCountRoot,
               m_productLimitCountRoot, m_saleRemainTime, m_productPurchaseCount, m_productLimitCount, m_productName,
               m_refeshCycle, m_LimitCycle, m_currency, m_purchaseBtn, m_colorLeft, m_colorSoldOut)
  SCENE_HANDLERS(OnClick_Purchase, OnClick_Info)
};
