/*
 * Plays the steps of the battle log: a step is passed on to the stage, a card or a flash, and
 * answers the seconds that the playing loop waits before it takes the next one. Steps about a card
 * look for it on the stage first. Flashes clear bAllowScaledTime, which the loop sets anew before
 * each step, so that their wait runs in real time. The turn number moves with the log here, and
 * the end of a round leads on to the next round or to the result, while the loop that played this
 * step is still running.
 */
#include "battle/engine/BattlePlayTurn.h"
#include "battle/engine/record/BattlePlayTargetCard.h"
#include "battle/engine/skill/BattlePlaySkillTarget.h"
#include "battle/view/card/BattleCardObj.h"
#include "battle/view/effects/BattleSoundMgr.h"
#include "battle/view/flash/UIBattleSpecialSkillFlash.h"
#include "battle/view/flash/UIBattleTurnFlash.h"
#include "battle/view/page/InGameBattleManager.h"
#include "battle/view/page/UIInGameMain.h"
#include "battle/view/stage/InGameStage.h"
#include "data/CardTables.h"

// The steps of the log.

namespace {
constexpr float c_flashSeconds = 1.5f;  // of real time: words are read as slowly at any speed
}

// A card that is found also proves that the stage is there, so callers may use m_battleStage
// unchecked once this has answered something other than null.
BattleCardObj* InGameBattleManager::Find(const BattleCard* card) const {
  return m_battleStage ? m_battleStage->ConvToBattleCardObj(card) : nullptr;
}

// The operation is a pointer to a member of the card. What it returns must convert to float, so
// one that returns void can't go through here.
template <class Operation, class... A>
float InGameBattleManager::TellCard(const BattleCard* card, Operation operation, const A&... arguments) const {
  BattleCardObj* shown = Find(card);
  return shown ? static_cast<float>((shown->*operation)(arguments...)) : 0;
}

template <class Operation, class... A>
float InGameBattleManager::TellStage(Operation operation, const A&... arguments) const {
  return m_battleStage ? static_cast<float>((m_battleStage.Get()->*operation)(arguments...)) : 0;
}

IBattleCardObj* InGameBattleManager::GetBattleCardObj(const BattleCard* card) {
  return Find(card);
}

BattleCardObj* InGameBattleManager::GetBattleCardObjByPID(int pid) const {
  return m_battleStage ? m_battleStage->GetBattleCardObjByPID(pid) : nullptr;
}

// Only the count is of use here; the list and the first index are ignored.
void InGameBattleManager::PB_SetBattleLogTextCount(const BattleRoundLogList&, int, int count) {
  if (m_uiInGameMain) m_uiInGameMain->SetBattleLogDataCount(count);
}

// These two log records change what a card keeps of its states. They return nothing, so they can't
// make the loop wait.
void InGameBattleManager::PB_SetStatLogDecTurn(const BattlePlayTargetCardEffectStatLogDecTurn& data) {
  if (BattleCardObj* card = Find(data.cardData)) card->BattleStateLog_DecTurn(data);
}

void InGameBattleManager::PB_SetStatLogEnd(const BattlePlayTargetCardEffectStatLogEnd& data) {
  if (BattleCardObj* card = Find(data.cardData)) card->BattleStateLog_Remove(data);
}

// ---- Flashes.

float InGameBattleManager::PB_PlayFlashTurn(const BattlePlayTurn& turn, bool& bAllowScaledTime) {
  HideFlashes();
  // The log has the last word on the turn number, whatever a jump has left there. It is set before
  // the flash is looked for, so it is right even where there is none.
  m_currTurn = turn.turnNo;
  if (m_uiInGameMain) m_uiInGameMain->SetTurnText(m_currTurn);
  if (!m_turnFlash) return 0;
  m_turnFlash->SetTurnNo(m_currTurn, turn.beginPhase());
  // The loop now measures the wait with Time::RealNow. With a time scale of 2, scaled time would
  // let the 1.5 seconds pass in 0.75.
  bAllowScaledTime = false;
  return c_flashSeconds;
}

// Phases share the flash object of the turn, so it is hidden first and then filled with the phase.
float InGameBattleManager::PB_PlayFlashPhase(const BattlePlayPhase& phase, bool& bAllowScaledTime) {
  HideFlashes();
  if (!m_turnFlash) return 0;
  m_turnFlash->SetPhase(&phase);
  bAllowScaledTime = false;
  return c_flashSeconds;
}

float InGameBattleManager::PB_ShowSpecialSkillFlashStart(const BattlePlayActCardSkillFuncBase& act,
                                                         bool& bAllowScaledTime) {
  HideFlashes();
  if (!act.cardData || !act.cardSkill || !m_specialSkillFlash) return 0;
  // The cards stay without their stats until PB_ShowSpecialSkillFlashEnd shows them again, or
  // until a pause does in OnTogglePause.
  if (m_battleStage) m_battleStage->ShowAllCardsStat(false);
  bAllowScaledTime = false;
  return m_specialSkillFlash->Play(act.isLeftDeck, dynamic_cast<const MasterData_Card*>(&act.cardData->masterCard()),
                                   act.cardSkill);
}

// The stats come back even when the card itself can't be found, since they were hidden for all
// cards.
float InGameBattleManager::PB_ShowSpecialSkillFlashEnd(const BattlePlayActCardSkillFuncBase& act, bool&) {
  if (BattleCardObj* card = Find(act.cardData)) card->ResetSpecialGauge();
  if (m_battleStage) m_battleStage->ShowAllCardsStat(true);
  return 0;
}

// ---- Cards act.

float InGameBattleManager::PB_SetActCardBegin(const BattlePlayActCard& act, bool&) {
  return TellCard(act.cardData, &BattleCardObj::NotifyCardActionBegin, act.isActAbility(), act.isActSpecialSkill());
}

float InGameBattleManager::PB_SetActCardConfuseBegin(const BattlePlayActCard& act, bool&) {
  return TellCard(act.cardData, &BattleCardObj::NotifyCardActionConfuseBegin);
}

// Cards that go back first take a second.
float InGameBattleManager::PB_SetActCardEnd(const BattlePlayActCard& act, bool&) {
  // Only acts that use a skill count for a lesson. If a story begins here and the pause stops the
  // loop, the seconds answered below are dropped: the loop sees that its number is out of date and
  // doesn't wait.
  if (act.cardData && dynamic_cast<const BattlePlayActCardSkillFuncBase*>(&act))
    CheckInGameEvent(act.cardData->PID(), false);
  return TellCard(act.cardData, &BattleCardObj::NotifyCardActionEnd);
}

float InGameBattleManager::PB_SetCounterAttackEnd(const BattleCard* actCard, bool&) {
  return TellCard(actCard, &BattleCardObj::NotifyCardActionEnd);
}

// A card that merely does nothing takes no time; only one that is kept from acting shows it.
float InGameBattleManager::PB_SetCardActNone(const BattleCard* actCard, bool bDisableAction, bool&) {
  return bDisableAction ? TellCard(actCard, &BattleCardObj::NotifyCardActionDisabled) : 0;
}

float InGameBattleManager::PB_MoveCardToCellForAct(const BattleCard* actCard, int idxCell, bool&) {
  return TellStage(&InGameStage::MoveCardToCellForAttackOrReturn, Find(actCard), idxCell);
}

// The record plays itself, with this object as the player it works on, and its answer is the time
// to wait.
float InGameBattleManager::PB_PlayTargetCard(const BattlePlayTargetCard& targetCard, bool&) {
  return targetCard.PlayTargetCard(*this);
}

float InGameBattleManager::PB_PlayEffectAct(const BattlePlayCard& card, Battle::eApplyState applyState, bool, bool&) {
  return TellCard(card.cardData, &BattleCardObj::PlayEffectAct, applyState);
}

// ---- On the board.

float InGameBattleManager::PB_ShowTargetCellEffectOn(const BattleCard* actCard,
                                                     const IBattlePlayCardSkillTarget& target, bool&) {
  BattleCardObj* card = Find(actCard);
  // No check of the stage is needed, because Find can't have found a card without one.
  return card ? m_battleStage->ShowTargetCellEffect(card, target) : 0;
}

float InGameBattleManager::PB_PlayMissCell(const BattleCard* actCard, const BattlePlaySkillTarget& target, bool&) {
  BattleCardObj* card = Find(actCard);
  // Not every target has the interface that the stage needs to show a miss. One without it is
  // passed over and takes no time.
  const auto* aimed = dynamic_cast<const IBattlePlayCardSkillTarget*>(&target);
  return card && aimed ? m_battleStage->ShowMissEffect(card, *aimed) : 0;
}

float InGameBattleManager::PB_ShowDeckSkillEffect(const BattlePlayDeckSkillBase& deckSkill, bool&) {
  return TellStage(&InGameStage::ShowDeckSkillEffect, deckSkill);
}

float InGameBattleManager::PB_ShowAttackEffect(const BattlePlaySkillFuncTargetBase& target, bool&) {
  return TellStage(&InGameStage::ShowAttackEffect, target);
}

// Switches the effect of one cell on or off as the record says. The log doesn't wait for it.
float InGameBattleManager::PB_ShowFieldStatusEffect(const BattlePlayFieldEffect& field, bool&) {
  if (m_battleStage)
    m_battleStage->ShowFieldStatusEffect(field.teamIndex, field.cellIndex, field.isExistFieldStatusEffect);
  return 0;
}

float InGameBattleManager::PB_ShowChange2PointTargetEffect(int idxTeam, int idxCell1, int idxCell2, bool&) {
  return TellStage(&InGameStage::ChangePos_Show2PointTargetEffect, idxTeam, idxCell1, idxCell2);
}

float InGameBattleManager::PB_PlayChange2Pos(int idxTeam, int idxCell1, int idxCell2, bool&) {
  return TellStage(&InGameStage::ChangePos_2Point, idxTeam, idxCell1, idxCell2);
}

float InGameBattleManager::PB_PlayShuffleReservedEffect(Skill::eRowFlag left, Skill::eRowFlag right, bool&) {
  return TellStage(&InGameStage::ShowChangePosReservedTargetEffect, left, right);
}

float InGameBattleManager::PB_PlayShuffleTargetEffect(const BattlePlaySkillShufflePos& shuffle, bool&) {
  return TellStage(&InGameStage::ShowChangePosTargetEffect, shuffle);
}

float InGameBattleManager::PB_PlayShufflePos(const BattlePlaySkillShufflePos& shuffle, bool&) {
  return TellStage(&InGameStage::ChangePos_RandomShuffle, shuffle);
}

float InGameBattleManager::PB_PlayCreateToken(const BattlePlayCreateToken& token, bool&) {
  return TellStage(&InGameStage::CreateToken, token);
}

// There is only a sound to this step, so the next one follows at once.
float InGameBattleManager::PB_PlayChangeAscendingSortAG(bool&) {
  BattleSoundMgr::Play(BattleDefine::eBattleSoundType::AG_ASCENDING_SORT);
  return 0;
}

// ---- The end of turns and rounds.

float InGameBattleManager::PB_PlayRoundClear_UncreateToken(const BattlePlayRoundClear& roundClear, bool&) {
  return TellStage(&InGameStage::PlayRoundClear_UncreateToken, roundClear);
}

float InGameBattleManager::PB_PlayRoundClear_CancelStatus(const BattlePlayRoundClear& roundClear, bool&) {
  return TellStage(&InGameStage::PlayRoundClear_CancelStatus, roundClear);
}

float InGameBattleManager::PB_PlayRoundClear_ShiftRow(const BattlePlayRoundClear& roundClear, bool&) {
  return TellStage(&InGameStage::PlayRoundClear_ShiftRow, roundClear);
}

float InGameBattleManager::PB_SetTurnEnd(bool&) {
  // The number goes up first, so both the deck and the lesson below are those of the coming turn.
  // After turn 3, the deck of turn 4 is laid out.
  ++m_currTurn;
  const BattleTurnDeckList* next = m_currRoundData ? m_currRoundData->GetTurnDeck(m_currTurn) : nullptr;
  // The flag keeps the shift of rows from being played, as in RefreshTurn. A round that has no
  // deck for this turn leaves the board as it is.
  const float seconds = next ? TellStage(&InGameStage::SetTurnDeck, next, m_isPaused) : 0;
  CheckInGameEvent(0, false);
  return seconds;
}

float InGameBattleManager::PB_SetRoundEnd(bool&) {
  // With m_lastRound at 2, round 1 leads to round 2, and round 2 to the result. Changing the round
  // stops the loop that is calling this and swaps the log, so nothing of the old round may be used
  // afterwards.
  m_currRound < m_lastRound ? ChangeBattleRound(m_currRound + 1, false) : applyBattleResult();
  return 0;
}
