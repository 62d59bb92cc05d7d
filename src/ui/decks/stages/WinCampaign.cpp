#include "ui/decks/stages/WinCampaign.h"

#include "framework/base/Parts.h"
#include "framework/messages/ToastMsg.h"
#include "framework/texts/UITextConverter.h"
#include "framework/tutorial/NavigationSystemBase.h"
#include "framework/windows/UILinkerByGUID.h"
#include "model/account/UserData_Account.h"
#include "net/messages/NetManager_GS.h"
#include "platform/draw/Image.h"
#include "platform/ui/Button.h"
#include "ui/decks/stages/StageNavigation.h"
#include "ui/decks/stages/WinCampaignChapter.h"

REGISTER_SCENE_CLASS(UIChapterCell)
REGISTER_SCENE_CLASS(UIChapterCellLinker)
REGISTER_SCENE_CLASS(UIChapterCellList)
REGISTER_SCENE_CLASS(WinCampaign)
REGISTER_SCENE_CLASS(WinMenuExplore)

void UIChapterCell::OnDestroy() {
  m_chapterData = nullptr;
  BehaviourEx::OnDestroy();
}
void UIChapterCell::Init(ChapterRef chapter, SceneObject& place) {
  Owner().SetParent(&place, ePlace::KeepLocal);
  m_chapterData = std::move(chapter);
  SetActive(m_chapterData->isReleaseFlagOn());
  Refresh();
}
void UIChapterCell::Refresh() {
  if (!m_chapterData) return;
  const bool isOpened = IsOpened();
  SetInteractable(m_button, isOpened);
  SetActive(m_lockObj, !isOpened);
  SetConvCode(m_chapterName, m_chapterData->masterChapter().name);
}
bool UIChapterCell::IsOpened() const {
  return m_chapterData && m_chapterData->isOpened();
}
bool UIChapterCell::HasWayOn() const {
  return m_chapterData && m_chapterData->WayOn() >= 0;
}
void UIChapterCell::OnClickChapter() {
  if (!IsOpened()) return ToastMsg::OpenToastMessage("EXPL000100");
  m_winChapterLinker->DoLinkWithArgs(std::make_shared<WinCampaignChapterOpenParam>(m_chapterData));
}

void UIChapterCellLinker::MakeCell(UIChapterCell& templateCell) {
  auto chapter = UserData_Account::GetChapterStageList(m_chapterPID);
  if (!chapter || m_linkedChapterCell) return;
  m_linkedChapterCell = templateCell.Owner().Clone(&Owner()).Get<UIChapterCell>();
  if (m_linkedChapterCell) m_linkedChapterCell->Init(std::move(chapter), *m_posTitle);
}
void UIChapterCellLinker::OnClick() {
  if (m_linkedChapterCell) m_linkedChapterCell->OnClickChapter();
}

void UIChapterCellList::Awake() {
  m_templateCell->GetTransform().SetAnchoredPosition({});
  for (const auto& island : m_cellList)
    if (island) island->MakeCell(*m_templateCell);
  m_templateCell->SetActive(false);
}
// The way goes on in the last chapter that has something left to win.
void UIChapterCellList::RefreshChapterCellsState() {
  UIChapterCell* last = nullptr;
  for (const auto& island : m_cellList) {
    UIChapterCell* cell = island ? island->Cell() : nullptr;
    if (!cell) continue;
    cell->Refresh();
    cell->ShowWayOn(false);
    if (cell->HasWayOn()) last = cell;
  }
  if (last) last->ShowWayOn(true);
}

void WinCampaign::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  RefreshChapterCellsState();
  WinPageBase::onSetOpenArgs(args, bOnRestorePage);
  constexpr int c_mapStep = 10;
  NavigationSystemBase* lessons = NavigationSystemBase::instance();
  if (!StageNavigation::IsRunning() || lessons->currentNaviStep() != c_mapStep) return;
  lessons->CheckWindowEvent(winTag);
  lessons->ForceNextStep();
}
void WinCampaign::onRestoreFocus() {
  WinPageBase::onRestoreFocus();
  RefreshChapterCellsState();
}
void WinCampaign::RefreshChapterCellsState() {
  m_chapterCellList->RefreshChapterCellsState();
}

void WinMenuExplore::OnClickLimitDungeon() {
  NetManager_GS::Send_Req_LimitDungeon_Info();
}
void WinMenuExplore::OpenLimitDungeon() {
  m_limitDungeonWinLinker->DoLink();
}
void WinMenuExplore::OpenTower() {
  m_Tower->DoLink();
}
