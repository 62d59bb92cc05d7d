#include "ui/decks/stages/WinCampaignChapter.h"

#include "framework/base/CommonUtil.h"
#include "framework/base/Parts.h"
#include "framework/controls/UISlider.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/texts/UITextConverter.h"
#include "framework/tutorial/NavigationSystemBase.h"
#include "framework/windows/UILinkerByGUID.h"
#include "model/battles/BattleData.h"
#include "platform/ui/Toggle.h"
#include "ui/decks/stages/ShipLevel.h"
#include "ui/decks/stages/StageNavigation.h"
#include "ui/decks/stages/UIStageCell.h"
#include "ui/decks/stages/WinStageInfo.h"

REGISTER_SCENE_CLASS(UIChapterDifficultyTab)
REGISTER_SCENE_CLASS(UIChapterDifficultyTabList)
REGISTER_SCENE_CLASS(WinCampaignChapter)

// Setting a tab by hand isn't the player's choice.
void UIChapterDifficultyTab::SetData(int idxList, const UserData_BattleExploreStageList& stages, bool bSelected) {
  m_idxList = -1;
  const MasterData_Difficulty* difficulty = stages.masterDifficulty();
  SetConvCode(m_difficultyName, difficulty ? difficulty->name : std::string());
  m_toggle->SetInteractable(stages.isOpened());
  m_toggle->SetOn(bSelected);
  m_idxList = idxList;
}
void UIChapterDifficultyTab::OnToggle(bool bOn) {
  if (bOn && m_idxList >= 0) m_onClick.Raise(m_idxList);
}
void UIChapterDifficultyTabList::SetData(const UserData_CampaignChapter* chapter, int idxSelected) {
  SetActiveObjectCount(chapter ? chapter->Count() : 0);
  for (int i = 0; chapter && i < chapter->Count(); ++i)
    if (UIChapterDifficultyTab* tab = GetObject(i)) tab->SetData(i, *chapter->Item(i), i == idxSelected);
}

void WinCampaignChapter::onCreated() {
  WinPopupBase::onCreated();
  SetEventFunction(m_scrollContent, {this, &WinCampaignChapter::refreshCell});
}
void WinCampaignChapter::OnDestroy() {
  m_stageList = m_revisited = nullptr;
  WinPopupBase::OnDestroy();
}

void WinCampaignChapter::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  if (StageNavigation::IsRunning())
    m_scrollContent->SetEventFunction_ApplyDataCountDone({this, &WinCampaignChapter::OnSetDataDone});
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  const auto* opened = dynamic_cast<const WinCampaignChapterOpenParam*>(args.get());
  m_chapter = opened ? opened->chapterStageList.get() : nullptr;
  // He goes on at the difficulty of the last time. Once all is won there, he is led to where more is left, unless he
  // had come back to it.
  const auto stages = m_chapter ? m_chapter->Item(m_idxDifficulty) : nullptr;
  const int wayOn = m_chapter ? m_chapter->WayOn() : -1;
  if (!stages || !stages->isOpened() || (stages->isAllCleared() && stages != m_revisited && wayOn >= 0))
    m_idxDifficulty = std::max(0, wayOn);
  const auto stage = std::dynamic_pointer_cast<UserData_ExploreCampaignStage>(BattleData::GetBattleStageData());
  ShowStageOf(stage.get());
  if (stage && BattleData::IsSetAsNextStage()) OnClickStage(stage);
}
void WinCampaignChapter::onClosed() {
  BattleData::Release();
  WinPopupBase::onClosed();
}
void WinCampaignChapter::OnSetDataDone() {
  m_scrollContent->SetEventFunction_ApplyDataCountDone({});
  StageNavigation::GoOn();
}

// Its chapter, at its own difficulty.
void WinCampaignChapter::ShowStageOf(const UserData_ExploreCampaignStage* stage) {
  UserData_CampaignChapter* chapter = stage ? stage->ownerChapter() : nullptr;
  if (chapter) {
    m_chapter = chapter;
    for (int i = 0; i < chapter->Count(); ++i)
      if (chapter->Item(i).get() == stage->ownerStageList()) m_idxDifficulty = i;
  }
  applyDifficulty();
}

void WinCampaignChapter::OnClickDifficultyTab(int idxList) {
  if (idxList == m_idxDifficulty) return;
  m_idxDifficulty = idxList;
  applyDifficulty();
  m_revisited = m_stageList && m_stageList->isAllCleared() ? m_stageList : nullptr;
}
void WinCampaignChapter::applyDifficulty() {
  m_stageList = m_chapter ? m_chapter->Item(m_idxDifficulty) : nullptr;
  m_idxCurrStage = -1;
  if (m_stageList) {
    const auto stage = std::dynamic_pointer_cast<UserData_ExploreCampaignStage>(BattleData::GetBattleStageData());
    if (stage) m_idxCurrStage = m_stageList->GetStageIndex(stage.get());
    if (m_idxCurrStage < 0) m_idxCurrStage = m_stageList->GetLastOpenedStageIndex();
  }
  SetConvCode(m_chapterName, m_chapter ? m_chapter->masterChapter().name : std::string());
  RefreshStageList();
}
// A victory may have opened more than the next stage.
void WinCampaignChapter::RefreshStageList() {
  ShowData(m_difficultyTabList, m_chapter.Get(), m_idxDifficulty);
  RefreshButtons();
  SetDataCount(m_scrollContent, m_stageList ? m_stageList->Count() : 0, std::max(0, m_idxCurrStage - 1));
  const int stars = m_stageList ? m_stageList->currStarCount() : 0,
            most = m_stageList ? m_stageList->maxStarCount() : 0;
  m_clearProgress->SetData(most < 1 ? 0 : std::min(1.0f, static_cast<float>(stars) / static_cast<float>(most)),
                           CommonUtil::MakeFractionalString(stars, most));
}
void WinCampaignChapter::RefreshButtons() {
  const UserData_CampaignChapter* next = m_chapter ? m_chapter->nextChapter() : nullptr;
  BehaviourEx::SetActive(m_nextChapterButton, next && next->isOpened() && m_stageList && m_stageList->isAllCleared());
  SetActive(m_prevChapterButton, m_chapter && m_chapter->prevChapter());
}

void WinCampaignChapter::OnClickPrevChapter() {
  if (m_chapter) SetChapterData(m_chapter->prevChapter());
}
void WinCampaignChapter::OnClickNextChapter() {
  if (m_chapter) SetChapterData(m_chapter->nextChapter());
}
void WinCampaignChapter::SetChapterData(UserData_CampaignChapter* chapter) {
  const auto stages = chapter ? chapter->Item(m_idxDifficulty) : nullptr;
  const auto first = stages ? stages->Item(0) : nullptr;
  if (!first || !first->masterStage() || !IsShipReadyFor(*first->masterStage())) return;
  m_chapter = chapter;
  applyDifficulty();
}

void WinCampaignChapter::refreshCell(UIScrollCell& cell, int idxData) {
  auto* shown = dynamic_cast<UIStageCell*>(&cell);
  const StageRef stage = m_stageList ? m_stageList->Item(idxData) : nullptr;
  if (shown && stage)
    shown->SetData(stage, idxData, idxData == m_idxCurrStage, {this, &WinCampaignChapter::OnClickStage});
}
void WinCampaignChapter::OnClickStage(const StageRef& stage) {
  BattleData::SetBattleStageData(stage);
  m_stageInfoLinker->DoLinkWithArgs(
      std::make_shared<WinStageInfoOpenParam>(m_stageList ? m_stageList->masterDifficulty() : nullptr));
}
void WinCampaignChapter::OnClickNextByResult(const StageRef& stage) {
  if (!stage) return;
  if (!m_stageList || m_stageList.get() != stage->ownerStageList()) ShowStageOf(stage.get());
  OnClickStage(stage);
}

void WinCampaignChapter::GetLinkedStageData(const UserData_ExploreCampaignStage* curr, StageRef& prev, StageRef& next) {
  prev = next = nullptr;
  setCurrStage(m_stageList ? m_stageList->GetLinkedStageData(curr, prev, next) : -1);
}
UIStageCell* WinCampaignChapter::Cell(int idxStage) const {
  if (idxStage < 0) return nullptr;
  return dynamic_cast<UIStageCell*>(m_scrollContent->GetScrollCell(idxStage, eOutOfView::ScrollThere));
}
void WinCampaignChapter::setCurrStage(int idxNewCurr) {
  if (idxNewCurr == m_idxCurrStage) return;
  if (UIStageCell* cell = Cell(m_idxCurrStage)) cell->SetCurrStage(false);
  m_idxCurrStage = idxNewCurr;
  if (UIStageCell* cell = Cell(m_idxCurrStage)) cell->SetCurrStage(true);
}
