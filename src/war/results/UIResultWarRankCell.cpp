/*
 * Fills one row of the war result: a title, a score, a place and the items given for it. SetData
 * finds the getters for its kind of reward in c_deeds, reads the result through them and looks up
 * the reward in the table of the war. SetRewardList turns that reward into a list of items, and
 * the inner scroll list asks RefreshRewardList for each of its cells.
 */
#include "war/results/UIResultWarRankCell.h"

#include "data/ItemTables.h"
#include "data/WarTables.h"
#include "framework/base/Parts.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/texts/UITextConverter.h"
#include "model/war/UserData_War.h"
#include "platform/draw/Text.h"
#include "ui/widgets/UIItem.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(UIResultWarRankCell)

using WarResult = UserData_WarResult;

namespace {
// By WAR_RESULT_REWARD_TYPE. Nations are rewarded by their rank, players and unions by their place in hundredths of
// all.
struct Deed {
  const char* title;
  int (WarResult::*score)() const;
  // Null where there is no such value: medals have neither a rank nor a rate, nations have no
  // rate.
  int (WarResult::*rank)() const = nullptr;
  float (WarResult::*rate)() const = nullptr;
};
// The order has to follow WAR_RESULT_REWARD_TYPE, since SetData uses its value as the index.
constexpr Deed c_deeds[]{
    {"WAR00060", &WarResult::CountryScore, &WarResult::CountryRank},
    {"WAR00061", &WarResult::UserScore, &WarResult::UserRank, &WarResult::UserRankRate},
    {"WAR00062", &WarResult::UnionScore, &WarResult::UnionRank, &WarResult::UnionRankRate},
    {"WAR00049", &WarResult::AtkMedalSumScore},
    {"WAR00050", &WarResult::DefMedalSumScore},
    {"WAR00051", &WarResult::BaseDestroyMedalSumScore},
    {"WAR00052", &WarResult::GuardianDestroyMedalSumScore},
};
}  // namespace

void UIResultWarRankCell::OnCreated() {
  UIScrollCell::OnCreated();
  SetEventFunction(m_scrollContent, {this, &UIResultWarRankCell::RefreshRewardList});
}

void UIResultWarRankCell::SetData(int idx, WAR_RESULT_REWARD_TYPE resultType, const WarResult& result) {
  // A row already shown is not built again; OnDisable sets m_idx back to -1, so a cell that
  // returns is filled anew. The check against MAX keeps the index within c_deeds.
  if (idx == m_idx || resultType >= WAR_RESULT_REWARD_TYPE::MAX) return;
  m_idx = idx;
  const Deed& deed = c_deeds[static_cast<size_t>(resultType)];
  const auto war = UserData_War::GetWarInfo(result.WarUID());
  const int rank = war && deed.rank ? (result.*deed.rank)() : 0;
  const float rate = war && deed.rate ? (result.*deed.rate)() : 0;
  if (war) {
    const MasterData_War* master = MasterTable_War::GetData(war->WarTableID());
    // Where there is a rate it decides the reward, otherwise the rank does. Medals pass 0, having
    // neither.
    SetRewardList(master ? master->GetWarReward(resultType, deed.rate ? rate : static_cast<float>(rank)) : nullptr);
  }

  SetConvCode(m_txtTitle, war ? deed.title : "");
  std::string place = rank > 0 ? MasterTable_TextBase::GetText("UI00286", {rank}) : std::string();
  // A rate of 3.46 adds "/3.5%" to the place; a rate of 0 adds nothing.
  if (rate > 0) place += Format("/{0:F1}%", rate);
  SetText(m_txtRank, place);
  SetConvCode(m_txtScore, "UI00280", {war ? (result.*deed.score)() : 0});
  const bool isMedal = resultType >= WAR_RESULT_REWARD_TYPE::MEDAL_ATK;
  // The medal pictures count from 0, so MEDAL_ATK itself takes picture 0 and the kind after it
  // picture 1.
  if (isMedal)
    m_imgMedal->SetSprite(static_cast<int>(resultType) - static_cast<int>(WAR_RESULT_REWARD_TYPE::MEDAL_ATK));
  SetActive(m_imgMedal, isMedal);
  SetDataCount(m_scrollContent, static_cast<int>(m_rewardItemList.size()), UIScrollContent::c_sameLine);
}

void UIResultWarRankCell::SetRewardList(const MasterData_WarReward* reward) {
  m_rewardItemList.clear();
  if (!reward) return;
  using enum Item::eTypeSub_Currency;
  using Exp = Item::eTypeSub_Exp;
  const std::pair<const MasterData_Item*, int> gains[]{
      {MasterTable_Item::GetCurrencyItem(Medal_Silver), reward->siverMedalQty},
      {MasterTable_Item::GetCurrencyItem(Medal_Gold), reward->goldMedalQty},
      {MasterTable_Item::GetExpItem(Exp::War), reward->warRankPoint},
      {MasterTable_Item::GetExpItem(Exp::Union), reward->unionExp},
      {MasterTable_Item::GetCurrencyItem(PP), reward->pp},
      {MasterTable_Item::GetData(reward->rewardItemPID), reward->rewardItemQty}};
  // Unknown items and amounts of 0 or less are left out, so the list has no empty cells. The rest
  // keep the order of the table above.
  for (const auto& gain : gains)
    if (gain.first && gain.second > 0) m_rewardItemList.push_back(gain);
}

void UIResultWarRankCell::RefreshRewardList(UIScrollCell& cell, int idxData) {
  auto* shown = dynamic_cast<UIItemSimpleScrollCell*>(&cell);
  // An index past the present list, or a cell of another kind, is passed over.
  if (!shown || idxData < 0 || idxData >= std::ssize(m_rewardItemList)) return;
  const auto& [item, qty] = m_rewardItemList[static_cast<size_t>(idxData)];
  shown->SetData(item, qty);
}
