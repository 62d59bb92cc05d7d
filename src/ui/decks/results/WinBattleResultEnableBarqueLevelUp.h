#pragma once

#include "model/battles/BattleRewards.h"
#include "ui/decks/results/WinBattleResult.h"

// Base of the results of battles that make the ship grow. When the player has seen what he has won, new cards are
// presented to him, then the ship's new level, then whatever else this kind of battle has to tell.
class WinBattleResultEnableBarqueLevelUp : public WinBattleResult {
 public:
  void OnWinOpenTweenPlayDone(bool isCanceled) override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onClosed() override;

  virtual BattleBarqueExpRewardData* GetBarqueExpRewardData() = 0;  // null when there is none
  virtual void DoCheckLevelUp() = 0;

 private:
  void ivk_StartBrandNewCardPlay();
  void CheckLevelUp();

  bool m_isOpenAndSetData = false;
  RoutineHandle m_newCards;
  SCENE_FIELDS(WinBattleResult)
};
