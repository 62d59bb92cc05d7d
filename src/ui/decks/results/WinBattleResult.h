#pragma once

#include "app/open/BattleWindows.h"
#include "framework/tweens/Forward.h"
#include "framework/windows/WinKinds.h"

class PageInGame;

// How a battle went, and where the player goes from here. Base of all such windows, in the lobby as well as on the page
// that has shown the battle.
//
// First the window comes in; its buttons appear once the player has seen what there is.
class WinBattleResult : public WinPopupBase {
 public:
  using BattleRef = std::shared_ptr<BattlePlayData>;

  void ShowCommonButtons(bool bShow) { SetActive(m_commonButtonsRoot, bShow); }
  bool IsValidVisible(const SceneObject* object) const;  // one that belongs to the page with the battle

  // The tween with which the window comes in.
  void OnWinOpenTweenPlayStart() { ShowCommonButtons(false); }
  virtual void OnWinOpenTweenPlayDone(bool isCanceled);
  // A tap: all that still moves is at its end.
  virtual void SkipShow();

  virtual void OnClickExitGame();
  void doRetry();
  void OnClickReplay();

  bool OnBackKey() override { return false; }  // the base closes the window
  void OnEnable() override;

 protected:
  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onClosed() override;

  virtual void OnPreResultWin(const BattleRef& playData) { OnResultWin(playData); }
  virtual void OnResultWin(const BattleRef& playData);
  virtual void OnResultLose(const BattleRef& playData);
  virtual void OnResultDraw(const BattleRef& playData) { OnResultLose(playData); }
  virtual void OnResultBattleDataEmpty() { OnResultDraw(nullptr); }

  void doExitGame(const PageOpenArgs& args);
  static PageInGame* pageInGame();  // null on any other page

 private:
  void ShowOutcome(const BattleRef& playData);
  void ComeIn();
  Routine PlayOpenTween();

  std::vector<Ref<SceneObject>> m_inGameOnlySceneObjectList;
  Ref<SceneObject> m_commonButtonsRoot;
  Ref<SimpleTweenAniBase> m_openTween;
  Ref<UILinkerByGUID> m_inGamePageLinker;
  WinBattleResultOpenParam::FnRetry m_onClickRetry;
  PageOpenArgs m_inGamePageArgs;
  bool m_isComingIn = false;
  RoutineHandle m_coOpenTween;
  SCENE_FIELDS(WinPopupBase, m_inGameOnlySceneObjectList, m_commonButtonsRoot, m_openTween)
  SCENE_HANDLERS(SkipShow, OnClickExitGame, doRetry, OnClickReplay)
};

// After a battle that was only shown once more.
class WinBattleResult_Replay : public WinBattleResult {
 public:
  void OnClickExitGameEx();

 private:
  SCENE_FIELDS(WinBattleResult)
  SCENE_HANDLERS(OnClickExitGameEx)
};
