// AT, AG and the special gauge; counterattacks.

#include <utility>

#include "battle/engine/BattlePlayPhase.h"
#include "battle/engine/BattleTeamList.h"
#include "battle/engine/BattleTrace.h"
#include "battle/engine/card/BattleCard.h"
#include "battle/engine/record/BattlePlayCard.h"
#include "battle/engine/skill/BattlePlayApply.h"

using eApply = Battle::eApplyState;
using ePlay = Battle::eEffectType;

void BattleCard::ApplyATAG() {
  m_battleState.addAT = m_statAdd.Total(eStatus::AT);
  const int addAG = m_statAdd.Total(eStatus::AG);
  if (std::exchange(m_battleState.addAG, addAG) != addAG) battleTeam().teamList().ForgetActingOrder();
}

eApply BattleCard::AddChange(const EffectSource& from, StatChange change, const PlayAt& at) {
  const bool isAT = change.stat == eStatType::AT;
  const ePlay type = change.type.value_or(isAT ? ePlay::AT : ePlay::AG);
  bool bInversed = false;
  BattleCardAccumState* state = nullptr;
  const eApply result = m_statAdd.AddChange(from, change, bInversed, state);
  BattleTrace::Line(*this, "{0} {1:+#;-#;0} for {2} turns: {3}", type, change.delta, change.cntTurn, result);
  if (result != eApply::Succ) {
    at.playData.AddTargetCardEffectApplyState(this, at, type, result);
    return result;
  }
  ApplyATAG();
  const bool isDrainer = type == ePlay::AT_ByDrainSelf || type == ePlay::AG_ByDrainSelf;
  if (isDrainer && !change.bUp)
    at.playData.AddTargetCardEffectStart(from.atkCard, this, at.NoDelay(),
                                         isAT ? ePlay::DrainATSelf_TurnDown : ePlay::DrainAGSelf_TurnDown, change.delta,
                                         0);
  // The record tells the direction that was meant, and whether it was turned round.
  at.playData.AddTargetCardEffectApplyStart(from.atkCard, this, state, at, type, change.delta,
                                            Battle::MakeValue2FromATorAG_Up_Inversed(change.bUp, bInversed));
  return result;
}

int BattleCard::ConvRateToStat(eStatType statType, int rate, bool bUseBaseVal) const {
  const int base = statType == eStatType::AT ? m_baseAT : m_baseAG;
  return Skill::ApplyStatRateToInt(bUseBaseVal ? base : GetStatValue(statType), rate);
}

int BattleCard::AddDrain_Target(const EffectSource& from, eStatType statType, int drainValue, int cntTurn,
                                const PlayAt& at) {
  const int before = GetStatValue(statType);
  if (before < 1) return 0;
  const ePlay type = statType == eStatType::AT ? ePlay::AT_ByDrainTarget : ePlay::AG_ByDrainTarget;
  AddChange(from, {.stat = statType, .delta = -drainValue, .bUp = false, .cntTurn = cntTurn, .type = type}, at);
  return before - GetStatValue(statType);
}

void BattleCard::HalfHP(const PlayAt& at) {
  const int before = currHP();
  m_battleState.HalfHP();
  at.playData.AddTargetCardEffectDecHP(this, at, ePlay::DecHP, before, currHP(), false);
}

void BattleCard::AddSpGauge(const EffectSource& from, int deltaSpGauge, bool bAbilityDupCheck, const PlayAt& at) {
  if (!Skill::IsAbility(from.skill)) {
    const eApply ignored = m_statAdd.CheckIgnored(from.skill, from.atkCard);
    if (ignored != eApply::Succ) {
      at.playData.AddTargetCardEffectApplyState(this, at.Top(), ePlay::SpGauge, ignored);
      return;
    }
  } else if (bAbilityDupCheck) {
    const int before = m_spGaugeAccumDeltaByAbility;
    m_spGaugeAccumDeltaByAbility = Skill::ClampValue(before + deltaSpGauge, SP_GAUGE_BY_ABILITY_ACCUM_DELTA_MIN,
                                                     SP_GAUGE_BY_ABILITY_ACCUM_DELTA_MAX);
    deltaSpGauge = m_spGaugeAccumDeltaByAbility - before;
  }
  m_battleState.AddSpGauge(deltaSpGauge);
  BattleTrace::Line(*this, "special gauge {0:+#;-#;0}", deltaSpGauge);
  at.playData.AddTargetCardEffectStart(from.atkCard, this, at.Top(), ePlay::SpGauge, deltaSpGauge,
                                       bAbilityDupCheck ? 1 : 0);
}

bool BattleCard::PlayCounterAttack(BattlePlayPhase& phasePlayData, BattleCard& targetCard) {
  if (m_cntRecvDamageForCounterAttack < 1 || !isStateCounter()) return false;
  BattleTrace::Line(*this, "strikes back {0} times", m_cntRecvDamageForCounterAttack);
  BattleArena arena = phasePlayData.arena();
  auto* act = arena.new_object<BattlePlayCardCounterAttack>(arena, this, m_cntRecvDamageForCounterAttack);
  phasePlayData.AddActData(act);

  Hit hit;
  hit.atkType = ePlay::CounterDamage;
  hit.atkVal = m_statAdd.CalcCounterAttackDamage(currAdjustedAT());
  hit.atkAttr = defenseAttrType();
  hit.bDoAfterDead = false;
  using enum Skill::eCalcDamageCheckFlag;
  hit.Skip({CoverGuard, DamageReflection, DamageTrap});

  const Skill::eRowFlag cell = Skill::ConvCellIndexToRowFlag(targetCard.cellIndex());
  BattlePlaySkillTargetBase* last = nullptr;
  for (int i = 0; i < m_cntRecvDamageForCounterAttack; ++i) {
    last = &act->AddTargetData(cell, Skill::GetMoveTargetCellIndex(cell));
    targetCard.SetPhysicalDamage({.atkCard = this}, hit, {*last, true});
  }
  if (last) ProcessKillCardsEffects(*last);
  return true;
}
