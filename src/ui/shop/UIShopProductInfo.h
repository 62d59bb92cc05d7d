#pragma once

#include "framework/lists/Forward.h"
#include "framework/lists/UIScrollCell.h"
#include "framework/texts/Forward.h"
#include "model/content/UserData_Shop.h"
#include "ui/shop/Forward.h"

class UIObjectInstanceMaker;
class UIRewardObj;
class UIShopProductInfo;

// Something that is in a product.
class UIProductRewardCell : public UIScrollCell {
 public:
  void SetData(UIShopProductInfo& product, const UserData_Shop::RewardData& reward, int64_t count, int idx,
               bool isSelected);

  void OnCreated() override;
  void OnCellClick() override;

 private:
  Ref<UIObjectInstanceMaker> m_rewardObjMaker;
  Ref<UIRewardObj> m_rewardObj;
  Ref<SceneObject> m_outline;
  Ref<UIShopProductInfo> m_product;
  int m_idx = -1;
  SCENE_FIELDS(UIScrollCell, m_rewardObjMaker, m_outline)
};

// What a product is, what is in it, and how much the player has of that, now and after he has bought it.
class UIShopProductInfo : public BehaviourEx {
 public:
  void SetData(const UserData_Shop::ProductData& product);
  void SetBuyCount(int count);
  void OnClickReward(int idx);  // the first tap chooses it, the next one tells more

  void Awake() override;

 private:
  void RefreshCell(UIScrollCell& cell, int idxData);
  void ShowHaveCount();

  Ref<UIScrollContent> m_scrollContent;
  Ref<UIShopAsyncImage> m_productImg;
  Ref<UITextConverter> m_productName, m_productDesc;
  Ref<Text> m_haveItemQty, m_afterHaveItemQty;
  UserData_Shop::ProductData m_productData;
  int m_curSelectItemIdx = 0;
  int m_curBuyCnt = 1;
  SCENE_FIELDS(BehaviourEx, m_scrollContent, m_productImg, m_productName, m_productDesc, m_haveItemQty,
               m_afterHaveItemQty)
};
