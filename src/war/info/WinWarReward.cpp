/*
 * Lists the rewards of a war by place and shows where the player stands. ShowRewards asks the
 * server for a ranking and fills the reward list from the master data at once, without waiting.
 * The player's place follows when Recv_Rpy_War_Rank hands the reply to ShowNation or ShowPlace.
 * Each reward cell has a scroll list of its own for the items it grants.
 */
#include "war/info/WinWarReward.h"

#include <algorithm>
#include <cmath>

#include "framework/base/Parts.h"
#include "framework/controls/ToggleEx.h"
#include "framework/lists/ShowEntries.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/texts/UITextConverter.h"
#include "model/war/IWarNetworkManager.h"
#include "model/war/UserData_War.h"
#include "platform/draw/Text.h"
#include "ui/widgets/UIItem.h"
#include "util/Format.h"
#include "war/map/WarManager.h"

REGISTER_SCENE_CLASS(UIWarRewardCell)
REGISTER_SCENE_CLASS(WinWarReward)

namespace {
constexpr int c_nationRewards = 1;
constexpr size_t c_fewEntries = 100;  // up to so many, everybody's own number says more than his place in hundredths

// Rank 7 of 40 gives 7, the rank itself. Above the limit it is a percentage rounded down: rank 30
// of 400 gives 7, and rank 1 of 400 gives 0.
float PlaceInHundredths(int rank, size_t count) {
  if (count <= c_fewEntries) return static_cast<float>(rank);
  return std::floor(static_cast<float>(rank) / static_cast<float>(count) * 100);
}
}  // namespace

void UIWarRewardCell::Awake() {
  UIScrollCell::Awake();
  const auto show = [](UIItemSimpleScrollCell& cell, const Gain& gain) { cell.SetData(gain.item, gain.count); };
  SetEventFunction(m_scrollContent, ShowEntries<UIItemSimpleScrollCell>(this, m_rewardItemList, show));
}

void UIWarRewardCell::SetData(const MasterData_WarReward* reward) {
  // The items have to be in m_rewardItemList before the count is set below, since the count is
  // taken from it.
  SetRewardList(*reward);
  // A nation reward belongs to a single place, so rankingMin is enough; the others cover a range,
  // such as 11~50.
  if (reward->rewardID == c_nationRewards)
    m_textRank->SetConvCode("UI00286", {reward->rankingMin});
  else
    m_textRank->SetConvCode("UI00163", {Format("{0}~{1}", reward->rankingMin, reward->rankingMax)});
  SetDataCount(m_scrollContent, static_cast<int>(m_rewardItemList.size()), 0);
}

void UIWarRewardCell::SetRewardList(const MasterData_WarReward& reward) {
  using enum Item::eTypeSub_Currency;
  // The order here is the order in which the items are shown.
  const Gain gains[] = {{MasterTable_Item::GetCurrencyItem(Medal_Silver), reward.siverMedalQty},
                        {MasterTable_Item::GetCurrencyItem(Medal_Gold), reward.goldMedalQty},
                        {MasterTable_Item::GetExpItem(Item::eTypeSub_Exp::War), reward.warRankPoint},
                        {MasterTable_Item::GetExpItem(Item::eTypeSub_Exp::Union), reward.unionExp},
                        {MasterTable_Item::GetCurrencyItem(PP), reward.pp}};
  m_rewardItemList.clear();
  // Silver 100, gold 0 and war points 50 leave two entries, as amounts of 0 and items that the
  // table doesn't have are dropped.
  std::ranges::copy_if(gains, std::back_inserter(m_rewardItemList),
                       [](const Gain& gain) { return gain.item && gain.count > 0; });
  // An id below 1 stands for no extra item and is not looked up. A valid one goes to the end of
  // the list.
  const MasterData_Item* item = reward.rewardItemPID >= 1 ? MasterTable_Item::GetData(reward.rewardItemPID) : nullptr;
  if (item) m_rewardItemList.push_back({item, reward.rewardItemQty});
}

void WinWarReward::Awake() {
  WinPageBase::Awake();
  SetEventFunction(m_scrollContent, ShowEntries<UIWarRewardCell>(this, m_rewardList));
}
void WinWarReward::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPageBase::onSetOpenArgs(args, bOnRestorePage);
  ToggleEx* nations = m_tglRankingType.empty() ? nullptr : m_tglRankingType.front().Get();
  // The first toggle is taken as the one for nations. If it is off, switching it on runs its
  // handler; if it is on or missing, the handler is called directly.
  if (nations && !nations->IsOn())
    nations->SetOn(true);
  else
    OnClickCountry(true);
}
void WinWarReward::onClosed() {
  WinPageBase::onClosed();
  m_rewardList.clear();
}

void WinWarReward::ShowRewards(bool on, WarDefine::WAR_RESULT_REWARD_TYPE reward, EWAR_RANK_TYPE ranking) {
  if (!on) return;
  // Sent before the table is looked up, so the player's place can still arrive when there are no
  // rewards to list.
  if (auto* network = WarManager::NetworkMgr()) network->Send_Req_War_Rank(static_cast<uint8_t>(ranking));
  const UserData_War::WarRef war = UserData_War::GetCurWarInfo();
  const MasterData_War* table = war ? MasterTable_War::GetData(war->WarTableID()) : nullptr;
  if (!table) return;
  m_rewardList = table->GetWarReward(reward);
  SetDataCount(m_scrollContent, static_cast<int>(m_rewardList.size()), 0);
  const bool isForAll = reward == WarDefine::WAR_RESULT_REWARD_TYPE::COUNTRY;
  SetConvCode(m_forWhom, isForAll ? "WAR_REWARDS_FOR_ALL" : "WAR_REWARDS_FOR_FIGHTERS");
}

void WinWarReward::Recv_Rpy_War_Rank(const Rpy_War_Rank& reply) {
  switch (reply.byWarRankType) {
    case EWAR_RANK_COUNTRY:
      return ShowNation(reply);
    case EWAR_RANK_ALL_USER:
    case EWAR_RNAK_ALL_UNION:
      // The count is the length of the list in this reply, so the percentage is relative to the
      // entries received.
      return ShowPlace(reply.tMyRank, reply.lst_rank.size(), reply.byWarRankType == EWAR_RNAK_ALL_UNION);
    default:
      break;
  }
}

void WinWarReward::ShowPlace(const TWar_Rank& mine, size_t count, bool isUnion) {
  // ShowPlace and ShowNation share these labels, so each clears what the other one fills: here the
  // country name, there the name, the percentage and the attached sign.
  m_rankName->SetAttachedText("%");
  SetText(m_name, isUnion ? mine.strUnionName : mine.strUserName);
  m_countryName->SetEmpty();
  SetConvCode(m_rank, "UI00286", {mine.iRank});
  SetText(m_rankPer, Format("{0}%", PlaceInHundredths(mine.iRank, count)));
}

// The server may tell only the list, and no place of the player's own.
void WinWarReward::ShowNation(const Rpy_War_Rank& reply) {
  const CBDefine::COUNTRY country = WarManager::JoinCountry();
  const auto own = std::ranges::find(reply.lst_rank, static_cast<uint8_t>(country), &TWar_Rank::byCountry);
  // The own rank wins unless it is 0. With 0 and the player's country listed at rank 2, the result
  // is 2; if the country isn't listed either, it stays 0.
  const int rank = reply.tMyRank.iRank || own == reply.lst_rank.end() ? reply.tMyRank.iRank : own->iRank;
  m_rankName->SetAttachedText({});
  SetText(m_name, "");
  SetText(m_rankPer, "");
  const UserData_War::WarRef war = UserData_War::GetCurWarInfo();
  if (war) m_countryName->SetConvCode(war->GetCountryName(country));
  SetConvCode(m_rank, "UI00286", {rank});
}
