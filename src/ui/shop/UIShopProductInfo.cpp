/*
 * Shows a product with the list of its rewards, and for the chosen reward what the player has now
 * and would have after buying. SetData starts with the first reward and a count of 1; SetBuyCount
 * changes the count later. The scroll list fills its cells through RefreshCell, which gives each
 * cell a way back to this object, so that a tap on it arrives in OnClickReward.
 */
#include "ui/shop/UIShopProductInfo.h"

#include <limits>

#include "framework/base/CommonUtil.h"
#include "framework/base/Parts.h"
#include "framework/lists/UIObjectInstanceMaker.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/texts/UITextConverter.h"
#include "model/account/UserData_Account.h"
#include "model/cards/UserData_MyCardGroup.h"
#include "platform/draw/Text.h"
#include "ui/shop/UIShopAsyncImage.h"
#include "ui/widgets/UIRewardObj.h"

REGISTER_SCENE_CLASS(UIProductRewardCell)
REGISTER_SCENE_CLASS(UIShopProductInfo)

namespace {
// Cards are counted through the player's card groups, everything else through the item table. A
// pid that is found in neither place counts as 0.
int HaveCountOf(const UserData_Shop::RewardData& reward) {
  if (reward.rewardType == MasterData_Reward::ObjectType::Card) {
    const auto cards = UserData_Account::GetCardGroup(reward.pid);
    return cards ? cards->haveCount() : 0;
  }
  const MasterData_Item* item = MasterTable_Item::GetData(reward.pid);
  return item ? UserData_Account::GetHaveItemCount(*item) : 0;
}
}  // namespace

void UIProductRewardCell::OnCreated() {
  UIScrollCell::OnCreated();
  // The reward object is not a scene field but made here, once for the life of the cell.
  if (!m_rewardObj) m_rewardObj = m_rewardObjMaker->Make<UIRewardObj>();
}
void UIProductRewardCell::SetData(UIShopProductInfo& product, const UserData_Shop::RewardData& reward, int64_t count,
                                  int idx, bool isSelected) {
  m_product = product;
  m_idx = idx;
  SetActive(m_outline, isSelected);
  // The count is 64 bits wide and is capped, not wrapped: 50,000,000 times 99 would be
  // 4,950,000,000 and shows as 2,147,483,647.
  const int shown = static_cast<int>(std::min<int64_t>(count, std::numeric_limits<int>::max()));
  ShowData(m_rewardObj, reward.rewardType, reward.pid, shown, false, false);
}
void UIProductRewardCell::OnCellClick() {
  if (m_product) m_product->OnClickReward(m_idx);
}

void UIShopProductInfo::Awake() {
  SetEventFunction(m_scrollContent, {this, &UIShopProductInfo::RefreshCell});
}

void UIShopProductInfo::SetData(const UserData_Shop::ProductData& product) {
  m_productData = product;
  // Choice and count are reset before the list is told its size, because RefreshCell reads both.
  m_curSelectItemIdx = 0;
  m_curBuyCnt = 1;
  m_productImg->SetImage(product);
  SetConvCode(m_productName, product.name);
  SetConvCode(m_productDesc, product.desc);
  SetDataCount(m_scrollContent, static_cast<int>(product.rewardList.size()), 0);
  ShowHaveCount();
}
void UIShopProductInfo::SetBuyCount(int count) {
  m_curBuyCnt = count;
  // Draws the cells again, as their amounts depend on the count.
  m_scrollContent->RefreshView();
  ShowHaveCount();
}

void UIShopProductInfo::RefreshCell(UIScrollCell& cell, int idxData) {
  auto* shown = dynamic_cast<UIProductRewardCell*>(&cell);
  // A cell of another type or an index outside the rewards is left as it is.
  if (!shown || idxData < 0 || idxData >= std::ssize(m_productData.rewardList)) return;
  const UserData_Shop::RewardData& reward = m_productData.rewardList[idxData];
  // A reward of 10 bought 3 times shows 30. Widening before the multiplication keeps it from
  // overflowing an int.
  shown->SetData(*this, reward, int64_t{reward.count} * m_curBuyCnt, idxData, idxData == m_curSelectItemIdx);
}
void UIShopProductInfo::ShowHaveCount() {
  // Without rewards even index 0 is out of range, and both texts stay as they were.
  if (m_curSelectItemIdx >= std::ssize(m_productData.rewardList)) return;
  const UserData_Shop::RewardData& reward = m_productData.rewardList[m_curSelectItemIdx];
  const int64_t have = HaveCountOf(reward);
  SetText(m_haveItemQty, CommonUtil::MakeNumberWithComma(have));
  // With 120 in hand, a reward of 10 and a count of 3, this shows 150.
  SetText(m_afterHaveItemQty, CommonUtil::MakeNumberWithComma(have + int64_t{reward.count} * m_curBuyCnt));
}

void UIShopProductInfo::OnClickReward(int idx) {
  if (idx < 0 || idx >= std::ssize(m_productData.rewardList)) return;
  const UserData_Shop::RewardData& reward = m_productData.rewardList[idx];
  // SetData has already chosen the first reward, so the very first tap on that one opens its
  // details.
  if (idx == m_curSelectItemIdx) return UIRewardObjClickChecker::OpenInfo(reward.rewardType, reward.pid);
  m_curSelectItemIdx = idx;
  // The count stays the same; the call is made to move the outline and show the amounts of the
  // newly chosen reward.
  SetBuyCount(m_curBuyCnt);
}
