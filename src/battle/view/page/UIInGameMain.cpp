/*
 * Runs the displays and controls around the battle board. Awake gathers the selectable controls
 * below it into one list and switches them off; OnLoadingDone then brings the manager, to which
 * clicks and the pause toggle are passed on. Round, turn and log are shown through the setters. In
 * a tutorial some controls leave the shared list, so that SetEnableInteracitveObj no longer
 * reaches them.
 */
#include "battle/view/page/UIInGameMain.h"

#include <algorithm>

#include "battle/view/effects/BattleSoundMgr.h"
#include "battle/view/page/InGameBattleManager.h"
#include "data/NavigationTable.h"
#include "framework/tutorial/NavigationSystemBase.h"
#include "platform/core/Time.h"
#include "platform/draw/Text.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(UIInGameMain)

void UIInGameMain::Awake() {
  for (Selectable* control : Owner().FindAllInChildren<Selectable>()) m_interativeObjs.emplace_back(control);
  SetEnableInteracitveObj(false);
  m_btnPlaySpeed->Init();
}

void UIInGameMain::OnLoadingDone(InGameBattleManager& manager, const Names& leftDeckNames,
                                 const Names& rightDeckNames) {
  m_inGameMgrRef = manager;
  m_uiBattleLog->Init(manager);
  if (manager.isTutorialPlay()) RemoveFromInteracitveObjForTutorial();
  m_leftTeamDeck->OnLoadingDone(leftDeckNames);
  m_rightTeamDeck->OnLoadingDone(rightDeckNames);
}

// They stay off until a lesson comes to them.
void UIInGameMain::RemoveFromInteracitveObjForTutorial() {
  constexpr int c_lastStepBeforeSpeed = 15;
  const NavigationSystemBase* lessons = NavigationSystemBase::instance();
  // Step 15 still keeps the speed button locked; from step 16 on it stays in the shared list.
  const bool isSpeedToCome =
      lessons && lessons->currnetNaviPID() == static_cast<int>(MasterTable_Navigation::NAVI_PID::TUTO_INGAME) &&
      lessons->currentNaviStep() <= c_lastStepBeforeSpeed;
  std::vector<Selectable*> locked{m_btnTurnPrev.Get(),  m_btnTurnNext.Get(), m_btnRoundPrev.Get(),
                                  m_btnRoundNext.Get(), m_tglPause.Get(),    m_btnSkip.Get()};
  if (isSpeedToCome) locked.push_back(m_btnPlaySpeed->button());
  // An erased control keeps the state it had, which is off since Awake, because later calls for
  // the whole list pass it by.
  std::erase_if(m_interativeObjs, [&](const auto& control) { return std::ranges::count(locked, control.Get()) > 0; });
}

void UIInGameMain::OnBattleStart(const BattleRoundPlayData& round) {
  SetDeckNameFirstIndex(round);
  m_btnPlaySpeed->ApplyBattleSpeed();
}

void UIInGameMain::SetDeckNameFirstIndex(const BattleRoundPlayData& round) {
  m_leftTeamDeck->SetDeckNameFirstIndex(round.leftDeckIndex());
  m_rightTeamDeck->SetDeckNameFirstIndex(round.rightDeckIndex());
}

void UIInGameMain::OnReplayStart(bool isPaused) {
  if (isPaused) SetPause(false);
  SetBattleLogTextCount(0, 0);
}

void UIInGameMain::SetEnableInteracitveObj(bool isEnabled) {
  m_interactable = isEnabled;
  for (const Ref<Selectable>& control : m_interativeObjs)
    if (control) control->SetInteractable(isEnabled);
}

void UIInGameMain::SetEnableChangeTurnOrRoundButton(bool isEnabled) {
  // In a tutorial these buttons are off the shared list, and this must not switch them on by
  // another way.
  if (m_inGameMgrRef && m_inGameMgrRef->isTutorialPlay()) return;
  // Both conditions must hold, so the four buttons can't come on while the controls as a whole are
  // off.
  for (const auto* button : {&m_btnTurnPrev, &m_btnTurnNext, &m_btnRoundPrev, &m_btnRoundNext})
    if (*button) (*button)->SetInteractable(isEnabled && m_interactable);
}

void UIInGameMain::SetPlaySpeedButtonEnable() {
  Button* button = m_btnPlaySpeed->button();
  // Back in the list, the button follows the shared switch again. The check keeps it from being
  // entered twice when it was never taken out.
  if (!std::ranges::count(m_interativeObjs, button)) m_interativeObjs.emplace_back(button);
  button->SetInteractable(true);
}

void UIInGameMain::SetRoundText(int idxRound) {
  // Rounds are counted from 0 inside and from 1 on the screen.
  m_txtRound->SetText(std::to_string(idxRound + 1));
}

void UIInGameMain::SetTurnText(int turnNo) {
  constexpr float c_spoke = 45;  // degrees to the next one
  // Going from turn 3 to 4 rotates by -45 degrees, going back by 45. The same turn again leaves
  // the wheel alone.
  if (turnNo != m_turnNo) RotTurnWheel(turnNo > m_turnNo ? -c_spoke : c_spoke);
  m_turnNo = turnNo;
  m_txtTurn->SetText(Format("{0:00}", turnNo));
}

void UIInGameMain::RotTurnWheel(float degrees) {
  // The old rotation has to end first, or two routines would set the wheel's angle in turns.
  m_coRotTurnWheel.Stop();
  m_coRotTurnWheel = StartRoutine(CoRotTurnWheel(degrees));
}

// All its spokes look the same, so it can begin anew after each.
Routine UIInGameMain::CoRotTurnWheel(float degrees) {
  constexpr float c_seconds = 0.5f;
  for (float passed = 0; passed < c_seconds; passed += Time::Delta()) {
    // The angle grows evenly from 0: after 0.25 of the 0.5 seconds, a step of -45 stands at -22.5.
    m_turnWheel->GetTransform().SetLocalEuler({0, 0, degrees * passed / c_seconds});
    co_await NextFrame();
  }
  m_turnWheel->GetTransform().SetLocalRotation({});
}

void UIInGameMain::OnDisable() {
  // The wheel may be left between two spokes here; the next rotation sets it from 0 again.
  m_coRotTurnWheel.Stop();
}

void UIInGameMain::SetPause(bool isPaused) {
  m_tglPause->SetOn(isPaused);
}

void UIInGameMain::OnTogglePause(bool isPaused) {
  if (m_inGameMgrRef) m_inGameMgrRef->OnTogglePause(isPaused);
}

void UIInGameMain::OnClickPrevRound() {
  if (m_inGameMgrRef) m_inGameMgrRef->OnClickPrevRound();
}

void UIInGameMain::OnClickNextRound() {
  if (m_inGameMgrRef) m_inGameMgrRef->OnClickNextRound();
}

void UIInGameMain::OnClickPrevTurn() {
  if (m_inGameMgrRef) m_inGameMgrRef->OnClickPrevTurn();
}

void UIInGameMain::OnClickNextTurn() {
  if (m_inGameMgrRef) m_inGameMgrRef->OnClickNextTurn();
}

void UIInGameMain::OnClickSkip() {
  // This happens even when there is no manager yet.
  BattleSoundMgr::ClearStockSounds();
  if (m_inGameMgrRef) m_inGameMgrRef->OnClickSkip();
}
