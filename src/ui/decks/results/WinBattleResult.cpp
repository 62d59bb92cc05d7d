/*
 * Controls a result window from opening to leaving. onSetOpenArgs stores the ways out, hands the
 * battle's outcome to one of the OnResult hooks and starts the opening tween, which waits while a
 * story plays; its end brings the buttons. m_isComingIn spans that time, so OnEnable can start the
 * tween again and SkipShow knows that there is something to skip. Leaving closes the window, and
 * onClosed clears the stored links, so what is needed afterwards is copied beforehand.
 */
#include "ui/decks/results/WinBattleResult.h"

#include <algorithm>

#include "app/pages/PageOpenParams.h"
#include "app/story/UIScenarioPlayer.h"
#include "battle/view/page/PageInGame.h"
#include "framework/tweens/SimpleTweenBase.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "model/battles/BattleData.h"
#include "model/battles/UserData_ReplayBattle.h"

REGISTER_SCENE_CLASS(WinBattleResult)
REGISTER_SCENE_CLASS(WinBattleResult_Replay)

PageInGame* WinBattleResult::pageInGame() {
  return dynamic_cast<PageInGame*>(PageBase::Current());
}

bool WinBattleResult::IsValidVisible(const SceneObject* object) const {
  return object && pageInGame() && std::ranges::any_of(m_inGameOnlySceneObjectList, [&](const Ref<SceneObject>& each) {
           return each.Get() == object;
         });
}

void WinBattleResult::onCreated() {
  WinPopupBase::onCreated();
  m_openTween->m_onPlayStart.Add(this, &WinBattleResult::OnWinOpenTweenPlayStart);
  m_openTween->m_onPlayDone.Add(this, &WinBattleResult::OnWinOpenTweenPlayDone);
}

// ---- The outcome

void WinBattleResult::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  SetActive(m_inGameOnlySceneObjectList, pageInGame());
  // Null args, or args of another type, leave all three links empty and lead to
  // OnResultBattleDataEmpty.
  const auto* opened = dynamic_cast<const WinBattleResultOpenParam*>(args.get());
  m_inGamePageLinker = opened ? opened->inGamePageLinker : nullptr;
  m_onClickRetry = opened ? opened->onClickRetry : nullptr;
  m_inGamePageArgs = opened ? opened->inGamePageArgs : nullptr;
  ShowCommonButtons(false);
  m_openTween->Stop(true);
  if (const BattleRef playData = opened ? opened->battlePlayData : nullptr)
    ShowOutcome(playData);
  else
    OnResultBattleDataEmpty();
  m_isComingIn = true;
  ComeIn();
}

void WinBattleResult::ShowOutcome(const BattleRef& playData) {
  switch (playData->battleResult()) {
    case EGAME_RESULT_LOSE:
      return OnResultLose(playData);
    case EGAME_RESULT_WIN:
      return OnPreResultWin(playData);
    case EGAME_RESULT_DRAW:
      return OnResultDraw(playData);
  }
}

void WinBattleResult::OnResultWin(const BattleRef&) {
  UserData_Account::OpenDayOverMsgBox();
}
// The battle may be null here: without play data OnResultBattleDataEmpty passes null to
// OnResultDraw, which by default ends up here.
void WinBattleResult::OnResultLose(const BattleRef&) {
  UserData_Account::OpenDayOverMsgBox();
}

// ---- Coming in

// Once no story hides the window, and again when it was hidden before its end.
void WinBattleResult::ComeIn() {
  // A routine that still waits for the story would otherwise play the tween a second time.
  m_coOpenTween.Stop();
  m_coOpenTween = StartRoutine(PlayOpenTween());
}
Routine WinBattleResult::PlayOpenTween() {
  auto isStoryOver = [] { return !UIScenarioPlayer::isPlayingScenario(); };
  co_await Until(isStoryOver);
  m_openTween->Play(true);
}
void WinBattleResult::OnEnable() {
  WinPopupBase::OnEnable();
  if (m_isComingIn) ComeIn();
}

void WinBattleResult::OnWinOpenTweenPlayDone(bool isCanceled) {
  // A cancelled tween leaves m_isComingIn set, so the next OnEnable starts it again.
  if (isCanceled) return;
  m_isComingIn = false;
  ShowCommonButtons(true);
}

void WinBattleResult::SkipShow() {
  if (!m_isComingIn || UIScenarioPlayer::isPlayingScenario()) return;
  // Loops have no end to jump to and are left running.
  for (SimpleTweenBase* tween : Owner().FindAllInChildren<SimpleTweenBase>(eInactive::Skip))
    if (tween->isPlaying() && !tween->isLoop()) tween->MakeForcePlayDone();
}

// ---- Leaving

void WinBattleResult::onClosed() {
  m_isComingIn = false;
  m_coOpenTween.Stop();
  m_inGamePageLinker = nullptr;
  m_onClickRetry = nullptr;
  m_inGamePageArgs = nullptr;
  WinPopupBase::onClosed();
}

void WinBattleResult::doExitGame(const PageOpenArgs& args) {
  Close(false);
  // On the page with the battle the play data is left alone and the page follows the link;
  // anywhere else the data is released here.
  if (PageInGame* page = pageInGame())
    page->DoLinkWithArgs(args);
  else
    BattleData::ReleaseBattlePlayData();
}

// The window in which he chose the stage doesn't come back.
void WinBattleResult::OnClickExitGame() {
  WindowManager::WinRestoreStackPopIfTop(ClassInfo::Find("WinStageInfo"));
  doExitGame({});
}

void WinBattleResult::doRetry() {
  // Copies, because doExitGame closes the window and onClosed clears the members.
  const Ref<UILinkerByGUID> inGamePage = m_inGamePageLinker;
  const auto retry = m_onClickRetry;
  doExitGame({});
  if (inGamePage) retry(inGamePage);
}

void WinBattleResult::OnClickReplay() {
  const Ref<UILinkerByGUID> inGamePage = m_inGamePageLinker;
  const PageOpenArgs args = m_inGamePageArgs;
  // Closed directly and not through doExitGame, which would lead away from the page or release the
  // play data.
  Close(false);
  if (PageInGame* page = pageInGame())
    page->ReplayStart();
  else if (inGamePage)
    inGamePage->DoLinkWithArgs(args);
}

// A battle of the war leads back to its map.
void WinBattleResult_Replay::OnClickExitGameEx() {
  // Taken before BattleData::Release; the shared pointer keeps the stage alive for the reads
  // below.
  const auto war = std::dynamic_pointer_cast<UserData_WarStage>(BattleData::GetBattleStageData());
  BattleData::Release();
  if (!war) return OnClickExitGame();
  const auto map = std::make_shared<PageWarOpenParam>();
  map->warUID = war->warUID();
  map->warID = static_cast<int>(war->warPID());
  doExitGame(map);
}
