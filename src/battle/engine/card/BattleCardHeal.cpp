// Healing, coming back to life, and draining HP.
#include "battle/engine/BattleTrace.h"
#include "battle/engine/card/BattleCard.h"
#include "battle/engine/skill/BattlePlayApply.h"

using eApply = Battle::eApplyState;
using ePlay = Battle::eEffectType;

void BattleCard::Heal_Check1_IgnoreAll(const EffectSource& from, int deltaHP, bool bUnlimitHeal, const PlayAt& at) {
  const ePlay type = bUnlimitHeal ? ePlay::Heal_Unlimit : ePlay::Heal;
  if (m_statAdd.IsStateIgnoreAll(from.skill, from.atkCard))
    at.playData.AddTargetCardEffectApplyState(this, at.Top(), type, eApply::IgnoredByHeal);
  else if (m_statAdd.IsActive(eStatus::IgnoreHeal, from.atkCard))
    at.playData.AddTargetCardEffectApplyState(this, at, type, eApply::IgnoredByHeal);
  else
    Heal_Check3_Undead(from, deltaHP, bUnlimitHeal, false, at);
}

// What heals others hurts the undead.
void BattleCard::Heal_Check3_Undead(const EffectSource& from, int deltaHP, bool bUnlimitHeal, bool bCheckIgnoreAll,
                                    const PlayAt& at) {
  if (isStateUndead())
    SetEffectDamage(from, {.actType = ePlay::DecHP_ByUndead, .bCheckIgnoreAll = bCheckIgnoreAll}, deltaHP, at);
  else
    ApplyHeal(from.atkCard, bUnlimitHeal ? ePlay::Heal_Unlimit : ePlay::Heal, deltaHP, bUnlimitHeal, at);
}

void BattleCard::ApplyHeal(const BattleCard* atkCard, ePlay type, int deltaHP, bool bUnlimitHeal, const PlayAt& at) {
  const int before = currHP();
  const int after = m_battleState.IncHP(deltaHP, bUnlimitHeal);
  BattleTrace::Line(*this, "{0} {1} to {2}", type, before, after);
  const bool isATUp = after - before >= 1 && m_statAdd.Has(eStatus::AbilityOnHealATUp);
  at.playData.AddTargetCardEffectStart(atkCard, this, at.Delay(at.bNeedPlayDelay && !isATUp), type, before, after);
  if (isATUp) m_statAdd.AddChangeATByHealATUp(after - before, at.Deeper());
}

void BattleCard::HealFromAbilityOrDeckSkill(const EffectSource& from, Skill::RateOrAmount value, bool bUnlimitHeal,
                                            const PlayAt& at) {
  Heal_Check3_Undead(from, value.Of(m_baseHP), bUnlimitHeal, true, at);
}

eApply BattleCard::SetAverageHP(const EffectSource& from, int hp, bool bUnlimitHeal) {
  if (m_statAdd.IsStateIgnoreAll(from.skill, from.atkCard)) return eApply::IgnoredByAll;
  m_battleState.SetHP(hp, bUnlimitHeal);
  return eApply::Succ;
}

int BattleCard::SetRecovery(int hp) {
  m_cntTurnAfterDeadForRebirth = 0;
  m_battleState.ForceSetHP(hp);
  return hp;
}

void BattleCard::applyRecovery(const BattleCard* atkCard, Skill::RateOrAmount value, const PlayAt& at) {
  const int hp = SetRecovery(value.Of(m_baseHP));
  BattleTrace::Line(*this, "lives again with {0}", hp);
  at.playData.AddTargetCardEffectStart(atkCard, this, at.Top(), ePlay::Recovery, hp, 0);
}

void BattleCard::SetRecoveryBySkillFunc(BattleCard* atkCard, int effectVal, const PlayAt& at) {
  if (m_statAdd.IsActive(eStatus::IgnoreRecovery, atkCard)) {
    at.playData.AddTargetCardEffectApplyState(this, at.Top(), ePlay::Recovery, eApply::IgnoredByRecovery);
    return;
  }
  applyRecovery(atkCard, Skill::SplitEffectValue(effectVal), at);
}

void BattleCard::SetRecoveryByDeckSkill(Skill::RateOrAmount value, const PlayAt& at) {
  applyRecovery(nullptr, value, at);
}

void BattleCard::SetRecoveryByRebirth(int rate, BattlePlaySkillEffectEnd& skillEfxEndData) {
  skillEfxEndData.AddTargetCardEffectEnd(this, ePlay::Rebirth, SetRecovery(Skill::ApplyStatRateToInt(m_baseHP, rate)),
                                         0);
}

int BattleCard::SetRecoveryByResummon() {
  m_battleState.SetHP(m_baseHP, false);
  return m_baseHP;
}

int BattleCard::SetDrainHP_Target(const EffectSource& from, int deltaHP, const PlayAt& at) {
  const int before = currHP();
  if (isStateUndead())
    HealByDrainHPTargetUndead(from, deltaHP, at);
  else
    SetEffectDamage(from, {ePlay::DecHP_ByDrainTarget}, deltaHP, at);
  return before - currHP();
}

void BattleCard::HealByDrainHPTargetUndead(const EffectSource& from, int deltaHP, const PlayAt& at) {
  if (m_statAdd.IsStateIgnoreAll(from.skill, from.atkCard) || m_statAdd.IsActive(eStatus::IgnoreHeal, from.atkCard))
    at.playData.AddTargetCardEffectApplyState(this, at, ePlay::DrainHP, eApply::IgnoredByHeal);
  else
    ApplyHeal(from.atkCard, ePlay::Heal_ByDrainTarget, deltaHP, false, at);
}

// The drainer's share. It hurts when the targets gained by the drain, and when the drainer is undead.
void BattleCard::SetDrainHP_Self(bool bHeal, int drainSumHP, const PlayAt& at) {
  const PlayAt last = at.Delay(true);
  if (bHeal && !isStateUndead()) {
    ApplyHeal(this, ePlay::Heal_ByDrainSelf, drainSumHP, false, last);
    return;
  }
  if (!bHeal) {
    drainSumHP = -drainSumHP;
    at.playData.AddTargetCardEffectStart(this, this, at.NoDelay(), ePlay::DrainHPSelf_TurnDamage, drainSumHP, 0);
  }
  SetEffectDamage({.atkCard = this}, {.actType = ePlay::DecHP_ByDrainSelf, .bCheckIgnoreAll = false}, drainSumHP, last);
}
