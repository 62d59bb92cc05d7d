/*
 * Chains what is shown after the opening tween: new cards, then the ship's new level, then
 * DoCheckLevelUp of the derived window. The steps follow one another through callbacks, and
 * CheckLevelUp and the one after it ask isOpen, because the window may have been closed in
 * between. Touch is off only during the pause before the new cards.
 */
#include "ui/decks/results/WinBattleResultEnableBarqueLevelUp.h"

#include "framework/windows/UIManager.h"
#include "framework/windows/WindowManager.h"
#include "model/account/LevelUpWindows.h"
#include "model/cards/UserData_BrandNewCardPlayController.h"
#include "ui/common/WinLevelUp.h"

REGISTER_SCENE_CLASS(WinBattleResultEnableBarqueLevelUp)

void WinBattleResultEnableBarqueLevelUp::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  // Set before the base call, which starts the tween whose end reads it.
  m_isOpenAndSetData = true;
  WinBattleResult::onSetOpenArgs(args, bOnRestorePage);
}

// He may look at what he has won for a moment.
void WinBattleResultEnableBarqueLevelUp::OnWinOpenTweenPlayDone(bool isCanceled) {
  constexpr float c_secondsToLook = 1;
  WinBattleResult::OnWinOpenTweenPlayDone(isCanceled);
  if (isCanceled || !m_isOpenAndSetData) return;
  if (!UserData_BrandNewCardPlayController::IsExistBrandNewCard()) return CheckLevelUp();
  UIManager::SetEnableTouchUI(*this, false);
  m_newCards = CallAfter(c_secondsToLook, {this, &WinBattleResultEnableBarqueLevelUp::ivk_StartBrandNewCardPlay});
}

void WinBattleResultEnableBarqueLevelUp::ivk_StartBrandNewCardPlay() {
  UIManager::SetEnableTouchUI(*this, true);
  UserData_BrandNewCardPlayController::CheckRecvBrandNewCard({this, &WinBattleResultEnableBarqueLevelUp::CheckLevelUp});
}

void WinBattleResultEnableBarqueLevelUp::CheckLevelUp() {
  if (!isOpen()) return;  // he has left while something else was being shown
  BattleBarqueExpRewardData* ship = GetBarqueExpRewardData();
  if (!ship || ship->isBarqueLevelUpChecked || !ship->isBarqueLevelUp()) return DoCheckLevelUp();
  // Marked in the reward data, not in the window, so that another result window over the same data
  // does not tell of the level again.
  ship->isBarqueLevelUpChecked = true;
  const Action next(this, [this] {
    if (isOpen()) DoCheckLevelUp();
  });
  WindowManager::OpenWindow<WinBarqueLevelUp>(std::make_shared<WinBarqueLevelUpOpenParam>(*ship, next));
}

void WinBattleResultEnableBarqueLevelUp::onClosed() {
  // Without these two lines, closing during the pause would leave the touch off and still present
  // the cards.
  m_newCards.Stop();
  UIManager::SetEnableTouchUI(*this, true);
  WinBattleResult::onClosed();
}
