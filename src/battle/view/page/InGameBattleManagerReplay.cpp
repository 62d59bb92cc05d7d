/*
 * Plays a round's log in a coroutine and moves the battle between turns and rounds. A jump stops
 * the loop, lays out the board for the new turn, winds the log to m_currTurn and starts a new loop
 * unless the battle is paused. A change of round first sets the round's data, then plays the round
 * flash, and CoChangeRound begins the log after it. Lessons are asked along the way, and a story
 * they open pauses the battle until it closes.
 */
#include <algorithm>

#include "app/story/UIScenarioPlayer.h"
#include "battle/engine/log/BattleRoundLogList.h"
#include "battle/view/card/BattleCardObj.h"
#include "battle/view/effects/BattleSoundMgr.h"
#include "battle/view/flash/UIBattleResultFlash.h"
#include "battle/view/flash/UIBattleRoundFlash.h"
#include "battle/view/flash/UIBattleSpecialSkillFlash.h"
#include "battle/view/flash/UIBattleTurnFlash.h"
#include "battle/view/page/InGameBattleManager.h"
#include "battle/view/page/UIInGameMain.h"
#include "battle/view/stage/InGameStage.h"
#include "framework/sound/SoundManager.h"
#include "framework/tutorial/NavigationSystemBase.h"
#include "platform/core/Time.h"

// Rounds and turns: how the replay goes through them, and how the player does.

// ---- Step by step.

void InGameBattleManager::StartPlayBlock() {
  // Stopping first means that two loops never play the same log. It also raises m_playLoop, say
  // from 4 to 5, and the new loop is given the 5.
  StopPlayBlock();
  if (m_battleLogPlayerRef) m_coUpdatePlayBlock = StartRoutine(UpdatePlayBlock(m_playLoop));
}

void InGameBattleManager::StopPlayBlock() {
  // A loop in the middle of a step can't be relied on to end at once, but it compares its own
  // number with this one after the step and leaves.
  ++m_playLoop;
  m_coUpdatePlayBlock.Stop();
}

// A step begins when the one before it is over, and not with the frame that comes a little later: there are hundreds.
Routine InGameBattleManager::UpdatePlayBlock(unsigned loop) {
  constexpr double c_lateMax = 0.1;  // after a long frame nothing is skipped
  // Whoever started the loop gets to finish first, such as RefreshTurn with its lesson check.
  co_await NextFrame();
  double late = 0;  // in real seconds
  for (bool isRoundOver = false; !isRoundOver && !m_isPaused && loop == m_playLoop;) {
    bool bAllowScaledTime = true;
    float seconds = 0;
    isRoundOver = m_battleLogPlayerRef->Play(bAllowScaledTime, seconds);
    // Steps without a wait follow each other within the same frame, and the lateness is kept for
    // the next one that waits. A loop that was replaced during the step leaves through the loop's
    // condition.
    if (seconds <= 0 || loop != m_playLoop) continue;
    const auto now = bAllowScaledTime ? &Time::Now : &Time::RealNow;
    // Lateness is kept in real seconds, because one step may wait in scaled time and the next in
    // real time. If the last step ended 0.02 late, a step of 0.5 waits 0.48 in real time, or 0.46
    // in scaled time at a scale of 2.
    const double end = now() + seconds - late * (bAllowScaledTime ? Time::Scale() : 1);
    const auto isOver = [=] { return now() >= end; };
    co_await Until(isOver);
    late = std::min((now() - end) / (bAllowScaledTime ? Time::Scale() : 1), c_lateMax);
  }
}

void InGameBattleManager::PlayStartRoundBattleLog() {
  m_isGameStarted = true;
  ForcePlayStartTurnBattleLog();
}

void InGameBattleManager::ForcePlayStartTurnBattleLog() {
  if (!m_battleLogPlayerRef) return;
  // The log is wound even during a pause, so that it goes on from the right turn when the pause
  // ends.
  const int firstLine = m_battleLogPlayerRef->SetPlayTurn(m_currTurn);
  if (m_uiInGameMain) m_uiInGameMain->SetBattleLogTextCount(firstLine, firstLine - 1);
  if (!m_isPaused) StartPlayBlock();
}

std::string InGameBattleManager::GetBattleLogText(int idxLogData) const {
  std::string text;
  if (m_battleLogPlayerRef) m_battleLogPlayerRef->GetBattleLogText(idxLogData, text);
  return text;
}

// ---- From round to round.

bool InGameBattleManager::SetBattleRound(int idxRound) {
  m_currRound = idxRound;
  // The loop uses m_battleLogPlayerRef without a check, so it has to stop before that changes or
  // becomes null.
  StopPlayBlock();
  if (m_uiInGameMain) m_uiInGameMain->SetRoundText(idxRound);
  if (m_battleStage) m_battleStage->OnChangeRound();
  m_currRoundData = m_battlePlayData ? m_battlePlayData->Item(idxRound) : nullptr;
  m_battleLogPlayerRef = m_currRoundData ? m_currRoundData->battleLogPlayer() : nullptr;
  m_turnCount = m_currRoundData ? m_currRoundData->turnCountMax() : 0;
  if (m_currRoundData && m_battleStage) m_battleStage->ApplyDeckData(idxRound, *m_currRoundData->GetStartDeck());
  return m_currRoundData;
}

void InGameBattleManager::ChangeBattleRound(int idxRound, bool bSetLastTurn) {
  // Has to be asked before SetBattleRound overwrites m_currRound.
  const bool isForward = idxRound > m_currRound;
  if (!SetBattleRound(idxRound)) return applyBattleResult();
  clearBattleUIs(false);
  if (m_uiInGameMain) {
    m_uiInGameMain->SetDeckNameFirstIndex(*m_currRoundData);
    m_uiInGameMain->SetBattleLogTextCount(0, 0);
  }
  const Action change{this, [this, bSetLastTurn] { StartRoutine(CoChangeRound(bSetLastTurn)); }};
  m_roundFlash ? m_roundFlash->Play(idxRound, m_battlePlayData->roundCountMax(), isForward, change) : change();
}

Routine InGameBattleManager::CoChangeRound(bool bSetLastTurn) {
  // Turns run from 1 to m_turnCount - 1: with a count of 5, going back into this round opens it at
  // turn 4.
  applyRoundData(bSetLastTurn ? m_turnCount - 1 : 0);
  co_await Seconds(1);
  if (m_battleStage) m_battleStage->NotifyBattleStart(m_battlePlayData.get());
  if (!bSetLastTurn) co_await Seconds(1);
  if (m_uiInGameMain) m_uiInGameMain->SetEnableInteracitveObj(true);
  PlayStartRoundBattleLog();
  if (bSetLastTurn) RefreshTurn(false);
  // Only now, since the log had to be wound to turn 0 for the opening to be played. From here on
  // the round counts as being in turn 1.
  m_currTurn = std::max(m_currTurn, 1);
}

void InGameBattleManager::applyRoundData(int turnNo) {
  if (!m_currRoundData) return applyBattleResult();
  m_currTurn = turnNo;
  if (m_uiInGameMain) m_uiInGameMain->SetTurnText(std::max(turnNo, 1));
  const bool isOpening = turnNo == 0;
  if (m_battleStage)
    m_battleStage->ApplyTeamData(isOpening ? m_currRoundData->GetStartDeck() : m_currRoundData->GetTurnDeck(turnNo),
                                 isOpening, m_currRound);
  CheckInGameEvent(0, false);
}

void InGameBattleManager::RefreshTurn(bool bPlayShiftRow) {
  StopPlayBlock();
  BattleSoundMgr::ClearStockSounds();
  // After a skip m_currTurn equals m_turnCount, so with 5 the text stays at 4. The inner max keeps
  // the upper bound from falling below 1, which std::clamp doesn't allow.
  if (m_uiInGameMain) m_uiInGameMain->SetTurnText(std::clamp(m_currTurn, 1, std::max(m_turnCount - 1, 1)));
  if (m_battleStage && m_currRoundData)
    m_battleStage->SetTurnDeck(m_currRoundData->GetTurnDeck(m_currTurn), m_isPaused || !bPlayShiftRow);
  ForcePlayStartTurnBattleLog();
  CheckInGameEvent(0, false);
}

void InGameBattleManager::clearBattleUIs(bool enableInteractableObj) {
  // Until the next log begins, a pause is only remembered and starts or stops no loop.
  m_isGameStarted = false;
  if (m_battleStage) m_battleStage->ClearPlayUIs();
  HideFlashes();
  StopVoice();
  if (m_uiInGameMain) m_uiInGameMain->SetEnableInteracitveObj(enableInteractableObj);
  BattleSoundMgr::ClearStockSounds();
}

// That between rounds goes on.
void InGameBattleManager::HideFlashes() {
  SetActive(m_startFlash, false);
  SetActive(m_turnFlash, false);
  SetActive(m_specialSkillFlash, false);
  SetActive(m_resultFlash, false);
}

void InGameBattleManager::StopVoice() {
  SoundManager::Stop(eSoundType::Voice);
}

// ---- What the player wants.

void InGameBattleManager::OnTogglePause(bool isPaused) {
  m_isPaused = isPaused;
  if (!m_isGameStarted) return;
  if (!isPaused) return StartPlayBlock();
  StopPlayBlock();
  // Under a special skill the cards don't tell how they fare, but that is what he wants to see now.
  if (m_specialSkillFlash && m_specialSkillFlash->activeSelf() && m_battleStage) m_battleStage->ShowAllCardsStat(true);
  HideFlashes();
}

void InGameBattleManager::SetPause(bool isPaused) {
  // Where there is a main UI the wish goes through it. Asking for the state that already holds
  // does nothing.
  if (m_isPaused != isPaused) m_uiInGameMain ? m_uiInGameMain->SetPause(isPaused) : OnTogglePause(isPaused);
}

void InGameBattleManager::OnClickPrevRound() {
  if (m_currRound > 0) return ChangeBattleRound(m_currRound - 1, false);
  m_currTurn = 0;
  RefreshTurn(false);
}

void InGameBattleManager::OnClickNextRound() {
  m_currRound < m_lastRound ? ChangeBattleRound(m_currRound + 1, false) : OnClickSkip();
}

void InGameBattleManager::OnClickPrevTurn() {
  const bool isFirstRound = m_currRound == 0;
  // From turn 1 it goes to the last turn of the round before. The first round has none before it,
  // so there turn 1 goes back to the opening board, turn 0, and no further.
  if (m_currTurn <= 1 && !isFirstRound) return ChangeBattleRound(m_currRound - 1, true);
  if (m_currTurn == 0) return;
  StopVoice();
  --m_currTurn;
  RefreshTurn(false);
}

void InGameBattleManager::OnClickNextTurn() {
  // Stopped before the turn is looked at, so that the log can't move it in the meantime.
  StopPlayBlock();
  if (!isTurnPlaying()) return OnClickNextRound();
  StopVoice();
  ++m_currTurn;
  RefreshTurn(true);
}

// To the end of the last round: what follows is the result.
void InGameBattleManager::OnClickSkip() {
  if (m_currRound != m_lastRound && SetBattleRound(m_lastRound)) {
    // A change of round may still be waiting in CoChangeRound. Left alone, it would later set the
    // turn back and start the log again.
    StopAllRoutines();
    clearBattleUIs(true);
    applyRoundData(m_turnCount);
    if (m_uiInGameMain) m_uiInGameMain->SetDeckNameFirstIndex(*m_currRoundData);
    if (m_battleStage) m_battleStage->NotifyBattleStart(m_battlePlayData.get());
    PlayStartRoundBattleLog();
  }
  // One past the last turn, so the log goes on with what comes after it.
  m_currTurn = m_turnCount;
  RefreshTurn(false);
  // RefreshTurn starts no loop during a pause, so the pause is lifted and the loop started here.
  if (!m_isPaused) return;
  SetPause(false);
  StartPlayBlock();
}

// ---- Tutorials.

void InGameBattleManager::EnableSpeedButton() {
  if (m_uiInGameMain) m_uiInGameMain->SetPlaySpeedButtonEnable();
}

void InGameBattleManager::SetFocusEfx(int cardPID, bool enable) {
  if (BattleCardObj* card = GetBattleCardObjByPID(cardPID)) card->SetFocusEfx(enable);
}

// A lesson without a story doesn't hold the battle: nothing would let go of it again.
bool InGameBattleManager::CheckInGameEvent(int cardPID, bool bFinish) {
  NavigationSystemBase* lessons = isTutorialPlay() ? NavigationSystemBase::instance() : nullptr;
  // The result is passed on only at the finish; before that lessons get -1. A lesson implies a
  // tutorial, and so a battle that isn't null.
  const int result = bFinish && lessons ? m_battlePlayData->battleResult() : -1;
  if (!lessons || !lessons->CheckInGameEvent(m_currTurn, cardPID, result)) return false;
  if (UIScenarioPlayer::isPlayingScenario()) HoldForStory();
  return true;
}

void InGameBattleManager::HoldForStory() {
  UIScenarioPlayer::AddCloseEvent({this, &InGameBattleManager::SetResume});
  SetPause(true);
}

// One story may follow another.
void InGameBattleManager::SetResume() {
  UIScenarioPlayer::isPlayingScenario() ? HoldForStory() : SetPause(false);
}
