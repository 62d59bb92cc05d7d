#pragma once

#include <string_view>

#include "framework/controls/Forward.h"
#include "framework/texts/Forward.h"
#include "ui/decks/results/WinBattleResultEnableBarqueLevelUp.h"

class SimpleTweenPos;
class UIBattleExploreLose;
class UIBattleExploreWin;
class UserData_ExploreStageBase;

// How a battle on a stage of the campaign, of a dungeon or of the tower went.
class WinBattleResult_Explore : public WinBattleResultEnableBarqueLevelUp {
 public:
  void OnWinOpenTweenPlayDone(bool isCanceled) override;
  void SkipShow() override;

  void OnClickExitGame() override;
  void OnClickRetry();
  void OnClickNextStage();

  // To windows that make the player stronger, each with the link that leads there.
  void OnClickEnhance(Ref<UILinkerByGUID> linker) { ReserveDoLinkAndExitGame("WinCardEnhance", true, linker); }
  void OnClickLimitBreak(Ref<UILinkerByGUID> linker) { ReserveDoLinkAndExitGame("WinCardLimitBreak", true, linker); }
  void OnClickEvolution(Ref<UILinkerByGUID> linker) { ReserveDoLinkAndExitGame("WinCardEvolution", true, linker); }
  void OnClickSummonGacha(Ref<UILinkerByGUID> linker) { ReserveDoLinkAndExitGame("WinMenuSummonGacha", false, linker); }

 protected:
  void OnPreResultWin(const BattleRef& playData) override;
  void OnResultWin(const BattleRef& playData) override;
  // Both do what the base does, too.
  void OnResultLose(const BattleRef&) override { OnResultLoseOrDraw(true); }
  void OnResultDraw(const BattleRef&) override { OnResultLoseOrDraw(false); }  // not the base, which calls it a defeat
  BattleBarqueExpRewardData* GetBarqueExpRewardData() override { return m_rewardData.get(); }
  void DoCheckLevelUp() override;

 private:
  void OnResultLoseOrDraw(bool bLose);
  void OnShown();
  static std::shared_ptr<UserData_ExploreStageBase> NextStage();
  void SetNextStageButtonActive(bool bActive);
  void SetButtonText();
  void ReserveDoLinkAndExitGame(std::string_view window, bool bOpenCardMenu, Ref<UILinkerByGUID> linker);

  Ref<UIBattleExploreWin> m_uiWin;
  Ref<UIBattleExploreLose> m_uiLose;
  Ref<SimpleTweenPos> m_tweenPos;
  Ref<ButtonEx> m_buttonNextStage;
  std::vector<Ref<SceneObject>> m_winOnly, m_loseOnly;  // of the buttons
  Ref<UITextConverter> m_txtWorldButton, m_txtNextStageButton;
  Ref<UILinkerWindow> m_cardMenuWinLinker;
  bool m_isWin = false;
  std::shared_ptr<BattleExploreRewardData> m_rewardData;
  SCENE_FIELDS(WinBattleResultEnableBarqueLevelUp, m_uiWin, m_uiLose, m_tweenPos, m_buttonNextStage, m_winOnly,
               m_loseOnly, m_txtWorldButton, m_txtNextStageButton, m_cardMenuWinLinker)
  SCENE_HANDLERS(OnClickRetry, OnClickNextStage, OnClickEnhance, OnClickLimitBreak, OnClickEvolution,
                 OnClickSummonGacha)
};
