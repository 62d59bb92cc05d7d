// Statuses that are put on a card, taken away or counted down.
#include "battle/engine/BattleDeck.h"
#include "battle/engine/BattlePlayPhase.h"
#include "battle/engine/BattleTrace.h"
#include "battle/engine/card/BattleCard.h"
#include "battle/engine/skill/BattlePlayApply.h"

using eApply = Battle::eApplyState;
using ePlay = Battle::eEffectType;

eApply BattleCard::AddStatus(eStatus status, const EffectSource& from, StatusValues values, int cntTurn,
                             const PlayAt& at) {
  const StatusKind& kind = KindOf(status);
  BattleCardAccumState* state = nullptr;
  const bool isRefusedByAura = status == eStatus::Confuse && isStateAura();
  const eApply result =
      isRefusedByAura ? eApply::IgnoredByAura : m_statAdd.AddStatus(status, from, values, cntTurn, at, state);
  if (status == eStatus::DisableAction && result == eApply::Succ) m_lastRowSkillForRepeat = nullptr;
  BattleTrace::Line(*this, "{0} of {1} for {2} turns: {3}", kind.play, values.val, cntTurn, result);

  int value1 = static_cast<int>(result), value2 = 0;
  if (kind.record == StatusKind::eRecord::StateOne) value2 = 1;
  if (kind.record == StatusKind::eRecord::StateGuardCell) value2 = from.atkCard ? from.atkCard->cellIndex() : -1;
  if (kind.record == StatusKind::eRecord::ValueState) {
    value2 = value1;
    value1 = values.val;
  }
  const PlayStep shown = status == eStatus::Poison ? at : at.Top();
  at.playData.AddTargetCardEffectApplyStart(from.atkCard, this, state, shown, kind.play, value1, value2);
  return result;
}

void BattleCard::AddInverseATAG(const EffectSource& from, int cntTurn, const PlayAt& at) {
  StatusValues values;
  BattleCardAccumState *stateAT = nullptr, *stateAG = nullptr;
  const eApply result = m_statAdd.AddStatus(eStatus::InverseAT, from, values, cntTurn, at, stateAT);
  if (result == eApply::Succ) m_statAdd.AddStatus(eStatus::InverseAG, from, values, cntTurn, at, stateAG);
  const BattleCardAccumState* states[] = {stateAT, stateAG};
  at.playData.AddTargetCardEffectApplyStart(from.atkCard, this, states, at.Top(), ePlay::InverseATAG,
                                            static_cast<int>(result), 0);
}

const BattleCardAccumState* BattleCard::AddAttribute(const EffectSource& from, eAttributeType attr, int cntTurn) {
  const BattleCardAccumState& state = m_statAdd.AddAttribute(from, defenseAttrType(), attr, cntTurn);
  m_battleState.SetAttribute(attr);
  return &state;
}

void BattleCard::CancelDamageBarrierFromAbilityBeforeCardAction(BattlePlayPhase& phasePlayData) {
  if (!m_statAdd.CancelDamageBarrierFromAbilityBeforeCardAction(phasePlayData)) return;
  BattleArena arena = phasePlayData.arena();
  auto* record = arena.new_object<BattlePlaySkillTargetAutoCanceled>(arena);
  record->AddTargetCardEffectCancelStatus(this, true, Skill::eStandardEffectType::DAMAGE_BARRIER, true, false, 0);
  phasePlayData.AddActData(record);
}

CardList BattleCard::GetCancelTrapDamageTargetCards() const {
  return m_battleDeck.GetAliveTargetCards(Skill::ConvCrossRowFlagRel(cellIndex()));
}

void BattleCard::CancelStatusAll(const EffectSource& from, const CancelChoice& choice, const PlayAt& at,
                                 int& callDepthForCancelTrapDamage) {
  BattleCardStatAdd::Canceled canceled;
  const eApply result = m_statAdd.CancelStatusAll(from, choice, at, canceled);
  BattleTrace::Line(*this, "cancel of type {0}: {1}, {2} kinds", choice.type, result, canceled.count);
  if (result != eApply::Succ) {
    at.playData.AddTargetCardEffectApplyState(this, at.Top(), ePlay::None, result);
    return;
  }
  const bool isSprung = canceled.isCancelTrapSprung && from.atkCard;
  at.playData.AddTargetCardEffectCancel(
      this, at.bNeedPlayDelay && !isSprung, canceled.type,
      Battle::CombineToCancelCountAndFlag(canceled.count, canceled.isAttributeCanceled, canceled.isDeathTrapKept),
      Battle::CombineToInt(m_battleState.addAT, m_battleState.addAG));
  SpringCancelTrap(canceled, from.atkCard, at, callDepthForCancelTrapDamage);
}

void BattleCard::CancelStatusSingle(const EffectSource& from, Skill::eSkillFuncStatusSubType subType, const PlayAt& at,
                                    int& callDepthForCancelTrapDamage) {
  const Skill::eStandardEffectType type = Skill::ConvToStandardEffectType(subType);
  BattleCardStatAdd::Canceled canceled;
  const eApply result = m_statAdd.CancelStatusSingle(from, type, at, canceled);
  BattleTrace::Line(*this, "cancel of {0}: {1}, {2} kinds", subType, result, canceled.count);
  if (result != eApply::Succ) {
    at.playData.AddTargetCardEffectApplyState(this, at.Top(), ePlay::CancelStatus, result);
    return;
  }
  const bool isSprung = canceled.isCancelTrapSprung && from.atkCard;
  at.playData.AddTargetCardEffectCancelStatus(this, at.bNeedPlayDelay && !isSprung, type, canceled.count > 0,
                                              canceled.isDeathTrapKept, canceled.value);
  SpringCancelTrap(canceled, from.atkCard, at, callDepthForCancelTrapDamage);
}

void BattleCard::SpringCancelTrap(const BattleCardStatAdd::Canceled& canceled, BattleCard* atkCard, const PlayAt& at,
                                  int& callDepthForCancelTrapDamage) {
  if (canceled.isCancelTrapSprung && atkCard)
    SetCancelTrapDamageToTargetCards(atkCard, atkCard->GetCancelTrapDamageTargetCards(), canceled.cancelTrapValue, at,
                                     callDepthForCancelTrapDamage);
}

void BattleCard::Rebirth_DecTurnCount(BattlePlaySkillEffectEnd& skillEfxEndData) {
  if (isDead()) ++m_cntTurnAfterDeadForRebirth;
  m_statAdd.Rebirth_DecTurnCount(m_cntTurnAfterDeadForRebirth, skillEfxEndData);
}

void BattleCard::CardStatEffect_DecTurnCount(BattlePlaySkillEffectEnd& skillEfxEndData) {
  if (!m_skillAura) m_battleState.DecSpGauge();
  m_statAdd.StatEffect_DecTurnCount(skillEfxEndData);
}
