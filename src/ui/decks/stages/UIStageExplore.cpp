#include "ui/decks/stages/UIStageExplore.h"

#include "framework/base/Parts.h"
#include "framework/lists/UIImageProgress.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "model/battles/BattleData.h"
#include "model/battles/UserData_LimitDungeon.h"
#include "model/battles/UserData_TowerofGod.h"
#include "ui/decks/board/UIDeckScrollContent.h"
#include "ui/decks/stages/UIStarConditionList.h"
#include "ui/decks/stages/WinCampaignChapter.h"
#include "ui/decks/stages/WinDeckBattleReady.h"

REGISTER_SCENE_CLASS(UIStageExplore)

namespace {
// Whoever comes back from the page of the battle stands where he chose the stage, not before it.
void LeaveBattleReady() {
  WindowManager::WinRestoreStackPopIfTop(&WinDeckBattleReady::StaticClass());
}
void ExitStage() {
  LeaveBattleReady();
  BattleData::Release();
}
void ExitCampaign() {
  LeaveBattleReady();
  WindowManager::WinRestoreStackPopIfTop(&WinCampaignChapter::StaticClass());
  BattleData::Release();
}
void NextFloor() {
  if (const auto* floor = dynamic_cast<const UserData_ExploreStageBase*>(BattleData::GetBattleStageData().get()))
    UserData_Account::SetLastPlayFloorByStagePID(floor->PID());
  ExitStage();
}
}  // namespace

void UIStageExplore::Awake() {
  UIStageBase::Awake();
  ShowClearConditionDesc(false);
}
void UIStageExplore::OnDestroy() {
  m_exploreStageData = nullptr;
  UIStageBase::OnDestroy();
}

bool UIStageExplore::SetData(const StageRef& battleStage, UIDeckScrollContentEnemy* enemyDecks) {
  m_exploreStageData = std::dynamic_pointer_cast<UserData_ExploreStageBase>(battleStage);
  if (dynamic_cast<const UserData_TowerStage*>(battleStage.get()))
    m_resultActions = {ExitStage, NextFloor};
  else if (dynamic_cast<const UserData_ExploreLimitDungeonStage*>(battleStage.get()))
    m_resultActions = {ExitStage, LeaveBattleReady};
  else
    m_resultActions = {ExitCampaign, LeaveBattleReady};
  SetActive(m_exploreStageData != nullptr);
  if (!m_exploreStageData) return false;
  m_stageClearRank->SetProgress(m_exploreStageData->currStarCount());
  ShowData(m_starCondition, m_exploreStageData->masterStarCondition());
  ShowClearConditionDesc(false);
  if (enemyDecks) {
    enemyDecks->SetHideInfo(false);
    enemyDecks->SetBattleStageData(battleStage, -1);
  }
  return true;
}

void UIStageExplore::ShowClearConditionDesc(bool bShow) {
  m_bShowClearConditionDesc = bShow;
  SetActive(m_starCondition, bShow);
  SetActive(m_btnCloseClearCond, bShow);
}
bool UIStageExplore::OnBackKey() {
  if (!m_bShowClearConditionDesc) return true;
  ShowClearConditionDesc(false);
  return false;
}

void UIStageExplore::SendStartPacket() {
  const auto deck = UserData_Account::GetCurrBattleDeck();
  if (m_exploreStageData && deck) m_exploreStageData->SendStart(deck->deckID());
}
bool UIStageExplore::SendFinishPacket(const BattlePlayData& playData) {
  if (!m_exploreStageData) return false;
  if (!m_exploreStageData->SendResult(playData)) RecvFinishPacket();
  return true;
}

void UIStageExplore::OnBattleCompleteByPlayStart() {
  if (m_exploreStageData) m_stageClearRank->SetProgress(m_exploreStageData->currStarCount());
  UIStageBase::OnBattleCompleteByPlayStart();
}
