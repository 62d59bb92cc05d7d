#pragma once

#include "platform/draw/Forward.h"
#include "ui/decks/results/WinBattleResultEnableBarqueLevelUp.h"

class UIArrenaRewardProgress;
class UIItemRewardList;

// After a run of several battles at once: there is no single one to tell of.
struct WinBattleResult_ArenaOpenParam : WinBattleResultOpenParam {};

// How often the battles of a run were won, lost and drawn.
class UIArenaMutliResultSimple : public BehaviourEx {
 public:
  void ApplyResult();

 private:
  Ref<Text> m_countWin, m_countLose, m_countDraw;
  SCENE_FIELDS(BehaviourEx, m_countWin, m_countLose, m_countDraw)
};

// How a battle in the arena went, or a whole run, and what it has brought.
class WinBattleResult_Arena : public WinBattleResultEnableBarqueLevelUp {
 public:
  void OnClickExitGame() override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void OnResultWin(const BattleRef&) override { SetUI(eTitle::Win); }    // which does what the base does, too
  void OnResultLose(const BattleRef&) override { SetUI(eTitle::Lose); }  // so does this, for the base
  void OnResultDraw(const BattleRef&) override { SetUI(eTitle::Draw); }  // not the base, which calls it a defeat
  void OnResultBattleDataEmpty() override;
  BattleBarqueExpRewardData* GetBarqueExpRewardData() override;
  void DoCheckLevelUp() override;

 private:
  enum class eTitle { Win, Lose, Draw, Run };
  void SetTitle(eTitle title);
  void SetUI(eTitle title);

  Ref<SceneObject> m_titleWin, m_titleLose, m_titleDraw;
  Ref<UIArenaMutliResultSimple> m_titleResult;
  Ref<Text> m_countWin, m_countLose, m_countDraw, m_rewardPP, m_battleLevel;
  Ref<UIArrenaRewardProgress> m_barqueProgress, m_unionProgress, m_battlePointProgress, m_deckSkillExpProgress;
  Ref<UIItemRewardList> m_rewardList;
  Ref<SceneObject> m_button_Again, m_button_Replay, m_button_ShowMultiBattleResult;
  bool m_isArenaMultiBattleResult = false;
  SCENE_FIELDS(WinBattleResultEnableBarqueLevelUp, m_titleWin, m_titleLose, m_titleDraw, m_titleResult, m_countWin,
               m_countLose, m_countDraw, m_rewardPP, m_battleLevel, m_barqueProgress, m_unionProgress,
               m_battlePointProgress, m_deckSkillExpProgress, m_rewardList, m_button_Again, m_button_Replay,
               m_button_ShowMultiBattleResult)
};
