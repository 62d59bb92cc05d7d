/*
 * Shows how a war has ended and lets the player collect his reward. On opening it reads the stored
 * result, builds the list of reward rows, and writes the ranks, the name of the war and the flag
 * of the nation; after a war of nations it may also play a story. The scroll list calls
 * RankRewardListRefresh for each row. A click on the reward button merely sends a request, and the
 * reply refreshes the button and opens a popup with the items.
 */
#include "war/results/WinResultWar.h"

#include "app/open/ItemWindows.h"
#include "app/pages/PageOpenParams.h"
#include "app/story/UIScenarioPlayer.h"
#include "data/MapTables.h"
#include "data/WarRankTables.h"
#include "framework/base/Parts.h"
#include "framework/controls/ButtonEx.h"
#include "framework/lists/ShowEntries.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/UICommon.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/UILinkerByGUID.h"
#include "framework/windows/WindowManager.h"
#include "model/account/PlayerPrefManager.h"
#include "model/account/UserData_Account.h"
#include "model/war/UserData_War.h"
#include "net/messages/NetManager_GS.h"
#include "ui/common/WinItemRewardPopup.h"
#include "war/map/WarManager.h"
#include "war/results/UIResultWarRankCell.h"

REGISTER_SCENE_CLASS(WinResultWar)

using RewardType = WarDefine::WAR_RESULT_REWARD_TYPE;

void WinResultWar::Awake() {
  WinPageBase::Awake();
  SetEventFunction(m_scrollContent, {this, &WinResultWar::RankRewardListRefresh});
}

void WinResultWar::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPageBase::onSetOpenArgs(args, bOnRestorePage);
  // Done before the early returns below, so that the button is right even without a result.
  RefreshGetRewardBtn();
  const UserData_WarResult* result = UserData_War::WarResultInfo();
  if (!result) return ShowNation({});
  const auto war = UserData_War::GetWarInfo(result->WarUID());
  if (!war) return Close(false);  // after the reward it has left the list, while he looked at its map once more

  // In the order of MedalType, which is also that of the reward types from MEDAL_ATK on. The loop
  // relies on both.
  const bool medals[]{result->AtkMedalTake(), result->DefMedalTake(), result->BaseposDestroyMedalTake(),
                      result->GuardianDestroyMedalTake()};
  // These three rows are there after any war; a medal adds a row if it was won. With two medals
  // the list has five rows.
  m_warResultRewardList = {RewardType::COUNTRY, RewardType::PERSONAL, RewardType::UNION};
  for (size_t medal = 0; medal < std::size(medals); ++medal) {
    // Medal 2, BaseDestroy, becomes the type MEDAL_ATK + 2.
    if (medals[medal])
      m_warResultRewardList.push_back(static_cast<RewardType>(static_cast<size_t>(RewardType::MEDAL_ATK) + medal));
    if (medal < m_medalList.size()) BehaviourEx::SetActive(m_medalList[medal], medals[medal]);
  }
  // The count comes after the list is complete, because the rows are read from it by index.
  SetDataCount(m_scrollContent, static_cast<int>(m_warResultRewardList.size()), UIScrollContent::c_sameLine);
  ShowRanks(*result);

  SetConvCode(m_warName, war->WarTitle());
  // Other wars show no flag and tell no story.
  if (!war->IsNationWar()) return ShowNation({});
  const MasterData_Nation* nation = MasterTable_Nation::GetData(UserData_Account::userCountryByte());
  ShowNation(nation ? nation->Image_Name : std::string());
  TellStory(*result);
}

// Whoever has no union has no rank there.
void WinResultWar::ShowRanks(const UserData_WarResult& result) {
  const std::pair<UITextConverter*, int> ranks[]{{m_countryRank.Get(), result.CountryRank()},
                                                 {m_userRank.Get(), result.UserRank()},
                                                 {m_unionRank.Get(), result.UnionRank()}};
  for (const auto& [label, rank] : ranks) {
    if (label && rank > 0) label->SetConvCode("UI00286", {rank});
    if (label && rank <= 0) label->SetText(UICommon::TEXT_NOT_SET_YET);
  }
}

void WinResultWar::ShowNation(const std::string& mark) {
  for (const Ref<ImageEx>& each : m_countryMark) {
    if (each && mark.empty()) each->SetEmpty();
    if (each && !mark.empty()) each->SetSprite(mark);
  }
}

// Somebody of the nation speaks about it, once.
void WinResultWar::TellStory(const UserData_WarResult& result) {
  const MasterData_WarRank* grade = UserData_Account::GetWarRank();
  // Remembered for each war by its WarUID. Without a grade nothing is marked as seen, so a later
  // opening can still tell the story.
  if (!grade || PlayerPrefManager::HasKeyCountryWarResultScenarioFlag(result.WarUID())) return;
  const MasterData_WarResultDialog* story = MasterTable_WarResultDialog::GetData(
      UserData_Account::userCountryByte(), static_cast<uint8_t>(result.CountryRank()), grade->PID);
  // No story for this nation, rank and grade: this, too, leaves the mark unset.
  if (!story) return;
  UIScenarioPlayer::OpenScenarioPlayer(story->scenarioName, false);
  PlayerPrefManager::SaveCountryWarResultScenarioFlag(result.WarUID());
}

void WinResultWar::RankRewardListRefresh(UIScrollCell& cell, int idxData) {
  auto* row = dynamic_cast<UIResultWarRankCell*>(&cell);
  // The result is asked for again at each call instead of being kept, so a row is filled from the
  // one stored now.
  const UserData_WarResult* result = UserData_War::WarResultInfo();
  if (row && result && idxData >= 0 && idxData < std::ssize(m_warResultRewardList))
    row->SetData(idxData, m_warResultRewardList[static_cast<size_t>(idxData)], *result);
}

void WinResultWar::RefreshGetRewardBtn() {
  const UserData_WarResult* result = UserData_War::WarResultInfo();
  // There are three states: without a result the button is off and both signs are hidden; a
  // waiting reward turns on the button and the first sign; a reward already received shows the
  // second.
  const bool isWaiting = result && !result->RewardRecv();
  SetInteractable(m_getRewardBtn, isWaiting);
  SetActive(m_rewardWaits, isWaiting);
  SetActive(m_rewardTaken, result && !isWaiting);
}

void WinResultWar::OnClickGetReward() {
  if (const UserData_WarResult* result = UserData_War::WarResultInfo())
    NetManager_GS::Send_Req_War_Reward({result->WarUID()});
}

void WinResultWar::Recv_Rpy_War_Reward(const Rpy_War_Reward& reply) {
  // This looks at the stored result and not at the reply, so RewardRecv has to be set before this
  // call for the button to go off.
  RefreshGetRewardBtn();
  WindowManager::OpenWindow<WinItemRewardPopup>(
      std::make_shared<WinItemRewardPopupOpenParam>(WinItemRewardPopupOpenParam::OPEN_TYPE::WAR, reply.lst_reward));
}

void WinResultWar::OnClickEntranceWar() {
  const UserData_WarResult* result = UserData_War::WarResultInfo();
  if (!result) return;
  const auto war = UserData_War::GetWarInfo(result->WarUID());
  if (!war) return Close(false);  // the next one has begun, and lies below
  // The page needs both numbers: the UID of this very war and the ID of its entry in the war
  // table.
  const auto map = std::make_shared<PageWarOpenParam>();
  map->warUID = result->WarUID();
  map->warID = war->WarTableID();
  m_linkerWarPage->DoLinkWithArgs(map);
}

// Above the map of the war, that goes, too.
void WinResultWar::onClosed() {
  WinPageBase::onClosed();
  // A network manager is taken as the sign that a war map is there to be released.
  if (WarManager::NetworkMgr()) WarManager::Release();
}
