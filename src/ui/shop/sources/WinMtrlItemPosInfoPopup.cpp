/*
 * Shows one material with the places where it is found, and takes the player to the place he
 * picks. A stage is reached by GoTo, which starts a routine that opens the campaign, the chapter
 * and the stage one after another. The arena and the dungeons are reached by LeaveFor, which first
 * closes the popups and then opens a window by name. Both ways take the card out of an open
 * evolution window.
 */
#include "ui/shop/sources/WinMtrlItemPosInfoPopup.h"

#include "app/BarqueMultiThread.h"
#include "app/open/ItemWindows.h"
#include "framework/base/TouchLock.h"
#include "framework/lists/UIObjectInstanceMaker.h"
#include "framework/messages/WaitScreen.h"
#include "framework/windows/NamedWindows.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "model/battles/BattleData.h"
#include "model/battles/UserData_CampaignChapter.h"
#include "ui/decks/stages/WinCampaign.h"
#include "ui/decks/stages/WinCampaignChapter.h"
#include "ui/decks/stages/WinStageInfo.h"
#include "ui/growth/evolution/WinCardEvolution.h"
#include "ui/shop/sources/UIMtrlItemPosList.h"
#include "ui/shop/sources/WinMtrlItemNotEnoughPopup.h"
#include "ui/widgets/UIItem.h"

REGISTER_SCENE_CLASS(WinMtrlItemPosInfoPopup)

namespace {
// It may have changed by the time the player comes back.
void TakeCardFromEvolution() {
  if (auto* evolution = WindowManager::GetOpenedWindow<WinCardEvolution>()) evolution->SetBaseCard(nullptr);
}
}  // namespace

void WinMtrlItemPosInfoPopup::Awake() {
  WinPopupBase::Awake();
  if (!m_uiItem) m_uiItem = m_itemMaker->Make<UIItemStandard>();
}

void WinMtrlItemPosInfoPopup::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  const auto* opened = dynamic_cast<const WinMtrlItemPosInfoPopupOpenParam*>(args.get());
  const MasterData_ItemRecipePos* places = opened ? opened->itemRecipePos : nullptr;
  if (m_uiItem) m_uiItem->SetItemData(places ? MasterTable_Item::GetData(places->PID) : nullptr);
  m_itemPosList->SetList(places ? places->m_links : std::vector<MasterData_ItemRecipePos::TLink>());
  // The text stands in for the list both when there is no entry at all and when the entry has no
  // links.
  SetActive(m_text, !places || places->m_links.empty());
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
}

void WinMtrlItemPosInfoPopup::GoTo(const std::shared_ptr<UserData_ExploreCampaignStage>& stage) {
  // Stored before the routine starts, as WinStageInfo is handed just the difficulty and not the
  // stage.
  BattleData::SetBattleStageData(stage);
  BarqueMultiThread::RunRoutine(OpenStage(stage));
}

// One window after the other, as he would go there himself.
Routine WinMtrlItemPosInfoPopup::OpenStage(std::shared_ptr<UserData_ExploreCampaignStage> stage) {
  // Lives as long as the routine does, so it also ends with the early return below.
  const WaitScreen wait(NetIndicatorScreen::c_NetIndicatorID_WaitOpenWindows);
  TakeCardFromEvolution();
  // The chapter isn't opened until touches are enabled again, which is checked once a frame.
  WindowManager::OpenWindow<WinCampaign>();
  while (!TouchLock::IsEnabled()) co_await NextFrame();
  const UserData_BattleExploreStageList* stages = stage->ownerStageList();
  // Without a stage list the chapter stays null too, so the return below also protects the later
  // use of stages. The player is then left in the campaign window.
  const auto chapter =
      stages ? UserData_Account::GetChapterStageList(stage->ownerChapter()->masterChapter().PID) : nullptr;
  if (!chapter) co_return;
  WindowManager::OpenWindow<WinCampaignChapter>(std::make_shared<WinCampaignChapterOpenParam>(chapter));
  co_await NextFrame();
  WindowManager::OpenWindow<WinStageInfo>(std::make_shared<WinStageInfoOpenParam>(stages->masterDifficulty()));
}

void WinMtrlItemPosInfoPopup::LeaveFor(const char* window) {
  // The order matters: the other popup can be on top only once this one is gone. If something else
  // lies there, the second call closes nothing.
  WindowManager::CloseTopWindowIf(&WinMtrlItemPosInfoPopup::StaticClass());
  WindowManager::CloseTopWindowIf(&WinMtrlItemNotEnoughPopup::StaticClass());
  TakeCardFromEvolution();
  NamedWindows::Open(window);
}
