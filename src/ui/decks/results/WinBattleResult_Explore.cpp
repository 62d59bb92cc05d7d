/*
 * Runs the result window of stages that may have a story, stars and a next stage. A win passes
 * through its story, if there is one, before OnResultWin fills the window; OnResultLoseOrDraw
 * handles the rest. After the opening tween a win plays its stars, rewards and cards before
 * OnShown hands over to the base, which brings the buttons and the news and ends in
 * StageNavigation::GoOn. The ways out depend on the page: the one with the battle is given an
 * action or a link, while in the lobby windows are closed or moved on directly.
 */
#include "ui/decks/results/WinBattleResult_Explore.h"

#include "app/CloudbarqueMain.h"
#include "app/pages/PageLobby.h"
#include "app/story/UIScenarioPlayer.h"
#include "battle/view/page/PageInGame.h"
#include "framework/base/Parts.h"
#include "framework/controls/ButtonEx.h"
#include "framework/texts/UITextConverter.h"
#include "framework/tweens/SimpleTweenKinds.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "model/battles/BattleData.h"
#include "model/battles/UserData_ExploreStage.h"
#include "ui/decks/dungeons/WinLimitDungeonDetail.h"
#include "ui/decks/results/UIBattleExploreWin.h"
#include "ui/decks/stages/ShipLevel.h"
#include "ui/decks/stages/StageNavigation.h"
#include "ui/decks/stages/WinCampaignChapter.h"
#include "ui/decks/stages/WinDeckBattleReady.h"

REGISTER_SCENE_CLASS(WinBattleResult_Explore)

// ---- The outcome

// In place of the base: that comes after the story.
void WinBattleResult_Explore::OnPreResultWin(const BattleRef& playData) {
  // Decides later whether the end of the opening tween plays the stars, and whether the exit may
  // set the next stage.
  m_isWin = true;
  m_rewardData = playData->rewardData();
  const auto* story = MasterTable_Scenario::GetData(playData->ScenarioPID());
  if (!story) return OnResultWin(playData);
  // Nothing of the result is to be seen around the story; OnResultWin brings it back.
  SetActive(m_uiWin, false);
  SetActive(m_uiLose, false);
  SetNextStageButtonActive(false);
  // Capturing playData keeps it alive until the story ends. The window may have been closed by
  // then, hence isOpen.
  UIScenarioPlayer::OpenScenarioPlayer(story, false, {}, Action(this, [this, playData] {
                                         if (isOpen()) OnResultWin(playData);
                                       }));
}

// Whoever is asked for his opinion hears of the new day later than from the base.
void WinBattleResult_Explore::OnResultWin(const BattleRef& playData) {
  constexpr int c_stageWhereHeIsHappy = 10109;
  m_tweenPos->Play(true);
  m_uiWin->Open(*playData);
  SetActive(m_uiLose, false);
  SetActive(m_winOnly, true);
  SetActive(m_loseOnly, false);
  SetNextStageButtonActive(BattleData::IsEnableNextBattleStage() && !StageNavigation::IsRunning());
  SetButtonText();
  // A stage of another kind casts to null and takes the base's way below.
  const auto stage = std::dynamic_pointer_cast<UserData_ExploreStageBase>(BattleData::GetBattleStageData());
  if (!playData->isClearedStage() && stage && stage->PID() == c_stageWhereHeIsHappy)
    CloudbarqueMain::OpenReviewMsgBox([] { UserData_Account::OpenDayOverMsgBox(); });
  else
    WinBattleResultEnableBarqueLevelUp::OnResultWin(playData);
}

void WinBattleResult_Explore::OnResultLoseOrDraw(bool bLose) {
  m_isWin = false;
  m_rewardData = nullptr;
  SetActive(m_uiWin, false);
  m_uiLose->Open(bLose);
  SetActive(m_winOnly, false);
  SetActive(m_loseOnly, true);
  SetNextStageButtonActive(false);
  SetButtonText();
  // The base's OnResultLose is not called from here, so the message is opened directly.
  UserData_Account::OpenDayOverMsgBox();
}

void WinBattleResult_Explore::SetNextStageButtonActive(bool bActive) {
  m_buttonNextStage->SetActive(bActive);
  const auto next = bActive ? NextStage() : nullptr;
  // The button looks closed without a next stage or when that stage's required level is not met.
  // An inactive button gets the same look, since no stage is looked up for it.
  m_buttonNextStage->SetLooksClosed(!next || !next->masterStage()->IsRequiredLevelStage());
}
std::shared_ptr<UserData_ExploreStageBase> WinBattleResult_Explore::NextStage() {
  const auto stage = std::dynamic_pointer_cast<UserData_ExploreStageBase>(BattleData::GetBattleStageData());
  const auto next = stage ? stage->GetNextStage() : nullptr;
  // A next stage without master data counts as none, so callers may use masterStage() without
  // asking again.
  return next && next->masterStage() ? next : nullptr;
}

void WinBattleResult_Explore::SetButtonText() {
  // The tower is asked first and decides both texts; a limit dungeon has its own text only on the
  // world button.
  const bool isTower = BattleData::IsTowerOfGod();
  SetConvCode(m_txtWorldButton, isTower ? "UI00362" : BattleData::IsLimitDungeonMode() ? "UI00361" : "UI00351");
  SetConvCode(m_txtNextStageButton, isTower ? "UI00363" : "UI00348");
}

// ---- What he sees first: only then are there buttons, and news that would cover it.

// OnShown goes on with the base.
void WinBattleResult_Explore::OnWinOpenTweenPlayDone(bool isCanceled) {
  if (isCanceled) return;
  // The base is not called before OnShown, so the buttons stay hidden and m_isComingIn stays set
  // until stars and cards are done. A window that is hidden and enabled again in that time plays
  // its tween anew.
  if (m_isWin)
    m_uiWin->OnWinOpenTweenPlayDone({this, &WinBattleResult_Explore::OnShown});
  else
    OnShown();
}
void WinBattleResult_Explore::OnShown() {
  WinBattleResultEnableBarqueLevelUp::OnWinOpenTweenPlayDone(false);
}
void WinBattleResult_Explore::SkipShow() {
  // The base goes first: if the forced end of the opening tween starts the stars at once, the same
  // tap ends them too.
  WinBattleResultEnableBarqueLevelUp::SkipShow();
  m_uiWin->SkipShow();
}

void WinBattleResult_Explore::DoCheckLevelUp() {
  // Last step of the base's chain, after the new cards and the ship's level.
  StageNavigation::GoOn();
}

// ---- Where he goes

void WinBattleResult_Explore::OnClickExitGame() {
  if (m_isWin) BattleData::SetNextBattleStageDataIfJustOpened();
  // The first call fetches the page's action, the second runs it.
  if (PageInGame* page = pageInGame()) page->resultExit()();
  if (PageBase::IsCurrentPage<PageLobby>()) {
    WindowManager::CloseWindow<WinDeckBattleReady>();
    if (BattleData::IsExploreMode()) WindowManager::CloseWindow<WinCampaignChapter>();
  }
  WinBattleResultEnableBarqueLevelUp::OnClickExitGame();
}

void WinBattleResult_Explore::OnClickRetry() {
  if (PageInGame* page = pageInGame()) page->resultRetry()();
  doExitGame({});
}

void WinBattleResult_Explore::OnClickNextStage() {
  // Taken before SetNextBattleStageData, since NextStage starts from the current stage data and
  // could give a later stage afterwards. If the ship is not ready, the stage data is still
  // untouched and the window stays open.
  const auto next = NextStage();
  if (!next || !IsShipReadyFor(*next->masterStage())) return;
  BattleData::SetNextBattleStageData();
  if (PageInGame* page = pageInGame()) page->resultNextStage()();
  doExitGame({});
  // The page with the battle goes on by the action above; the rest brings the lobby's open windows
  // to the new stage.
  if (!PageBase::IsCurrentPage<PageLobby>()) return;
  if (BattleData::IsTowerOfGod()) UserData_Account::SetLastPlayFloorByStagePID(next->PID());
  WindowManager::CloseWindow<WinDeckBattleReady>();
  if (auto* chapter = WindowManager::GetOpenedWindow<WinCampaignChapter>(); chapter && BattleData::IsExploreMode())
    chapter->OnClickNextByResult(std::dynamic_pointer_cast<UserData_ExploreCampaignStage>(next));
  if (auto* dungeon = WindowManager::GetOpenedWindow<WinLimitDungeonDetail>();
      dungeon && BattleData::IsLimitDungeonMode())
    dungeon->SetForceDungeonInfo(next->masterStage());
}

// From the page with the battle they open when the lobby is shown again, in place of what was open there.
void WinBattleResult_Explore::ReserveDoLinkAndExitGame(std::string_view window, bool bOpenCardMenu,
                                                       Ref<UILinkerByGUID> linker) {
  // Without the battle page no reservation is needed: the window closes and the link is followed
  // at once.
  if (!pageInGame()) {
    doExitGame({});
    if (linker) linker->DoLink();
    return;
  }
  // Only a UILinkerWindow can be reserved; a null linker or one of another kind counts as not
  // reserved.
  auto* link = dynamic_cast<UILinkerWindow*>(linker.Get());
  bool isReserved = link && link->ReserveDoLink(true, ClassInfo::Find(window), {});
  // The card menu is reserved in either case, as |= does not short-circuit. Its first argument is
  // true only if the window before it was not reserved.
  if (bOpenCardMenu) isReserved |= m_cardMenuWinLinker->ReserveDoLink(!isReserved, ClassInfo::Find("WinMenuCard"), {});
  // With nothing reserved this becomes an ordinary exit, with all that OnClickExitGame does.
  isReserved ? doExitGame({}) : OnClickExitGame();
}
