/*
 * Plays the experience gain of one card in the result list. SetData puts the cell at the state
 * before the battle, OnWinOpenTweenPlayDone starts the coroutine that fills the bar, and both its
 * normal end and SkipShow finish in OnUpdateExpSliderDone. Whether the gain has been played is
 * kept in the shared info, not in the cell, so another cell that gets the info later goes straight
 * to the end state.
 */
#include "ui/decks/results/UIBattleExploreWinCardScrollCell.h"

#include "app/CloudbarqueMain.h"
#include "framework/base/Parts.h"
#include "platform/core/Time.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(UIBattleExploreWinCardScrollCell)
REGISTER_SCENE_CLASS(UIBattleExploreWinRewardScrollCell)

void UIBattleExploreWinCardScrollCell::SetData(InfoRef info) {
  if (info == m_cardInfo) return;
  // The routine still draws the old card on this cell, so it has to end before the new one is put
  // in.
  m_updateExpRoutine.Stop();
  m_cardInfo = std::move(info);
  ApplyCardData(m_cardInfo ? m_cardInfo->card : nullptr, false);
  ShowLevelUpText(false);
  if (!m_cardInfo) return SetText(m_textAddCardExp, "");
  SetText(m_textAddCardExp, CommonUtil::MakeNumberWithSign(m_cardInfo->addExp));
  if (m_cardInfo->isChecked) return OnUpdateExpSliderDone(*m_cardInfo);
  if (!cardUI()) return;
  cardUI()->SetLevel(m_cardInfo->prevLevel);
  cardUI()->SetExp(m_cardInfo->prevExpRate, "");
}

void UIBattleExploreWinCardScrollCell::OnWinOpenTweenPlayDone() {
  if (!m_cardInfo || m_cardInfo->isChecked) return;
  // Marked at the start, not at the end: a bar that is cut short is not played again.
  m_cardInfo->isChecked = true;
  if (activeInHierarchy())
    m_updateExpRoutine = StartRoutine(co_UpdateExpSlider(m_cardInfo));
  else
    OnUpdateExpSliderDone(*m_cardInfo);
}

// At the same pace all the way: from where the bar was to its end, then from level to level.
Routine UIBattleExploreWinCardScrollCell::co_UpdateExpSlider(InfoRef info) {
  co_await NextFrame();
  const int newLevel = info->card->level();
  // With 0.5 seconds for a level, a card going from level 3 at 0.5 to level 5 at 0.2 starts at
  // time 0.25 and has the ends 0.5, 0.5 and 0.1. What overshoots an end is carried into the next
  // level.
  float time = info->prevExpRate * m_fullExpPlayTime;
  for (int level = info->prevLevel; level <= newLevel; ++level) {
    if (cardUI()) cardUI()->SetLevel(level);
    const float end = m_fullExpPlayTime * (level < newLevel ? 1 : info->card->expRate());
    for (time += Time::UnscaledDelta(); time < end; time += Time::UnscaledDelta()) {
      if (cardUI()) cardUI()->SetExp(time / m_fullExpPlayTime, "");
      co_await NextFrame();
    }
    time -= end;
  }
  OnUpdateExpSliderDone(*info);
}

void UIBattleExploreWinCardScrollCell::SkipShow() {
  if (!IsRunning()) return;
  m_updateExpRoutine.Stop();
  OnUpdateExpSliderDone(*m_cardInfo);
}

void UIBattleExploreWinCardScrollCell::OnUpdateExpSliderDone(const AddExpCardInfo& info) {
  if (cardUI()) {
    cardUI()->SetLevel(info.card->level());
    cardUI()->SetExp(*info.card);
  }
  ShowLevelUpText(info.bLevelUp());
}

void UIBattleExploreWinCardScrollCell::OnCellClick() {
  if (m_cardInfo) CloudbarqueMain::OpenWinCardInfo(m_cardInfo->card->PID(), false);
  UICardScrollCell::OnCellClick();
}
