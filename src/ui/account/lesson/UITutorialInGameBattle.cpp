/*
 * Runs a battle inside another page and switches its stage and its music together.
 * OnPageLoadingDone must come before the stage is shown, as it fetches the stage from the manager.
 * Play loads the cards and takes one of two ways of loading, and both end in OnInGameLoadingDone,
 * which shows the stage and gives the manager a callback for the end of the battle. That callback
 * clears m_isFirstPlay, so the next Play goes the other way.
 */
#include "ui/account/lesson/UITutorialInGameBattle.h"

#include "app/LoadingScreen_Barque.h"
#include "battle/view/page/InGameBattleManager.h"
#include "battle/view/stage/InGameStage.h"
#include "framework/assets/AsyncOperations.h"
#include "framework/messages/NetIndicatorScreen.h"
#include "framework/pages/LoadingManager.h"
#include "framework/windows/UIManager.h"

REGISTER_SCENE_CLASS(UITutorialInGameBattle)

void UITutorialInGameBattle::Preload() {
  m_inGameManager->PreloadStageAndUI(m_resultWindow.Get());
}

void UITutorialInGameBattle::OnPageLoadingDone() {
  m_battleStage = m_inGameManager->inGameStage();
  ShowBattleStage(false);
}

void UITutorialInGameBattle::ShowBattleStage(bool bShow) {
  m_isShow = bShow;
  SetActive(m_battleStage, bShow);
  m_soundBgmLinker->PlayOrStop(bShow);
}

bool UITutorialInGameBattle::RestoreBGM() {
  if (!m_isShow) return false;
  m_soundBgmLinker->Play();
  return true;
}

// Whoever fights once more sees the loading screen for long enough to read what might help him.
void UITutorialInGameBattle::Play(const std::shared_ptr<BattlePlayData>& playData) {
  m_inGameManager->LoadBattleCards(playData);
  const Action onDone{this, &UITutorialInGameBattle::OnInGameLoadingDone};
  if (m_isFirstPlay) {
    NetIndicatorScreen::Open(NetIndicatorScreen::c_NetIndicatorID_WaitLoadInGameTutorial);
    return LoadingManager::BackGroundLoadingStart(onDone);
  }
  // Pushed before LoadingStart, so that the wait is part of this loading: with the default value
  // it takes 2 seconds, however fast the rest is.
  LoadingManager::Push({this, [this](const OpenArgs&) -> std::shared_ptr<AsyncOperation> {
                          return std::make_shared<AsyncOperationWaitTime>(m_2ndPlayLoadingScreenShowTime);
                        }});
  const auto shown = std::make_shared<LoadingScreen_BarqueParam>();
  shown->tipTextCode = "TIP00018";
  LoadingManager::LoadingStart(
      {.needLoadingScreen = true, .fnLoadingDone = onDone, .bRefreshBgAndTip = true, .args = shown});
}

void UITutorialInGameBattle::OnInGameLoadingDone() {
  // The flag changes only when a battle finishes, so it still has the value Play saw, and the
  // indicator opened there is closed here.
  if (m_isFirstPlay) NetIndicatorScreen::Close(NetIndicatorScreen::c_NetIndicatorID_WaitLoadInGameTutorial);
  UIManager::OnPageLoadingDone();
  ShowBattleStage(true);
  m_inGameManager->OnLoadingDone({this, &UITutorialInGameBattle::OnInGameFinish});
}

void UITutorialInGameBattle::ForceRemoveAllCardObjs() {
  ShowBattleStage(false);
  m_inGameManager->SetPause(false);
  m_inGameManager->ForceRemoveAllCardObjs();
}

void UITutorialInGameBattle::EnableSpeedButton() {
  m_inGameManager->EnableSpeedButton();
}
