// Hits and other losses of HP. The steps, their order and their records are rules that the servers share.
#include "battle/engine/BattleTeamList.h"
#include "battle/engine/BattleTrace.h"
#include "battle/engine/card/BattleCard.h"

using eApply = Battle::eApplyState;
using ePlay = Battle::eEffectType;
using eFlag = Skill::eCalcDamageCheckFlag;

void BattleCard::Hit::Skip(std::initializer_list<eFlag> steps) {
  for (const eFlag step : steps) checkFlag = Skill::RemoveCalcDamageFlag(checkFlag, step);
}

BattleCard* BattleCard::SetPhysicalDamage(const EffectSource& from, const Hit& hit, const PlayAt& at,
                                          SpreadList* lstDamageSpread) {
  // What comes back at the attacker is shown after the hit itself.
  BattlePlaySkillTargetBase playDataHitBack(at.playData.arena());
  BattleCard* guard = TakeHit(from, hit, at, playDataHitBack, lstDamageSpread);
  at.playData.AppendData(playDataHitBack);
  if (hit.bDoAfterDead && isDead()) onAfterDead(from.atkCard, at.Deeper());
  return guard;
}

void BattleCard::SetChaseAttack(BattleCard& atkCard, eAttributeType atkAttr, int atkVal, const PlayAt& at,
                                BattlePlaySkillTargetBase& playDataHitBack) {
  Hit hit;
  hit.atkType = ePlay::ChaseDamage;
  hit.atkVal = atkVal;
  hit.atkAttr = atkAttr;
  hit.Skip({eFlag::CoverGuard});
  TakeHit({.atkCard = &atkCard}, hit, at, playDataHitBack, nullptr);
}

BattleCard* BattleCard::TakeHit(const EffectSource& from, Hit hit, const PlayAt& at,
                                BattlePlaySkillTargetBase& playDataHitBack, SpreadList* lstDamageSpread) {
  const bool wasDead = isDead();
  int value = 0;
  if (hit.Checks(eFlag::HealBarrier) && m_statAdd.IsStateHealBarrier(from.atkCard, value)) {
    NoteHit(hit, eApply::HealBarrier, at.NoDelay());
    Heal_Check1_IgnoreAll(from, value, false, at);
  }
  if (hit.Checks(eFlag::CoverGuard))
    if (BattleCard* guard = m_statAdd.GetCardCoverGuard(from.atkCard, at)) {
      NoteHit(hit, eApply::CoverGuard, at.NoDelay());
      hit.Skip({eFlag::CoverGuard});
      if (!hit.bAttack) hit.Skip({eFlag::DamageTrap, eFlag::PoisonTrap});
      hit.bSideAttack = false;
      hit.bDoAfterDead = true;
      guard->SetPhysicalDamage(from, hit, at, lstDamageSpread);
      return guard;
    }

  // Counted even when a later step stops the hit.
  const bool isAnswered =
      hit.atkType == ePlay::AttackDamage || hit.atkType == ePlay::ChaseDamage || hit.atkType == ePlay::CancelTrapDamage;
  if (from.atkCard && isAnswered && isStateCounter()) {
    ++m_cntRecvDamageForCounterAttack;
    battleTeam().teamList().NoteCounterDue();
  }

  if (CheckIgnoreAllForDamage(hit.atkType, true, from, at) != eApply::Succ) return nullptr;
  if (hit.bAttack && hit.bSideAttack) hit.atkVal = Skill::ApplyStatRateToInt(hit.atkVal, Skill::SIDE_ATTACK_RATIO);

  bool bSprung = false;
  if (from.atkCard && from.atkCard != this && HitBack(from, hit, at.Into(playDataHitBack).Deeper(), bSprung))
    return nullptr;

  int damage = hit.bAttack ? Battle::CalcDamageByAttr(hit.atkVal, hit.atkAttr, defenseAttrType()) : hit.atkVal;
  if (!GetsThrough(from, hit, damage, at)) return nullptr;
  BattleTrace::Line(*this, "{0} of {1}", hit.atkType, damage);
  applyDamage(true, {hit.atkType}, from.atkCard, damage, at.Delay(at.bNeedPlayDelay && !bSprung));
  if (lstDamageSpread && !wasDead && damage >= 1 && m_statAdd.IsStateDamageSpread(from.atkCard, value))
    lstDamageSpread->push_back({this, Skill::ApplyStatRateToInt(damage, value)});
  return nullptr;
}

void BattleCard::NoteHit(const Hit& hit, eApply state, const PlayAt& at) const {
  at.playData.AddTargetCardEffectApplyState(this, at, hit.atkType, state);
}

// What wards off a hit, wholly or in part. False when nothing is left of it.
bool BattleCard::GetsThrough(const EffectSource& from, const Hit& hit, int& damage, const PlayAt& at) {
  if (hit.Checks(eFlag::IgnoreDamage) && m_statAdd.IsActive(eStatus::IgnoreDamage, from.atkCard)) {
    NoteHit(hit, eApply::IgnoredByDamage, at);
    return false;
  }
  const auto isLeft = [&] {
    if (damage < 1)
      at.playData.AddTargetCardEffectStart(from.atkCard, this, at, hit.atkType,
                                           Battle::CombineToInt(currHP(), currHP()), 0);
    return damage >= 1;
  };
  if (hit.Checks(eFlag::DamageIncDec)) {
    ChangeDamageByRates(hit, damage, at);
    if (!isLeft()) return false;
  }
  if (hit.Checks(eFlag::Shield))
    if (BattleCardAccumState* shield = m_statAdd.FindActive(eStatus::Shield, from.atkCard, this)) {
      m_statAdd.UseShield(*shield, at);
      NoteHit(hit, eApply::Shield, at);
      return false;
    }
  int barrier = 0;
  if (hit.Checks(eFlag::DamageBarrier) && m_statAdd.IsStateDamageBarrier(from.atkCard, barrier) && barrier > 0) {
    NoteHit(hit, eApply::DamageBarrier, at.NoDelay());
    damage -= barrier;
    return isLeft();
  }
  return true;
}

// What the card gives back to its attacker. True when the whole hit goes back and nothing stays here.
bool BattleCard::HitBack(const EffectSource& from, const Hit& hit, const PlayAt& hitBack, bool& bSprung) {
  BattleCard& attacker = *from.atkCard;
  if (hit.Checks(eFlag::DamageReflection) && m_statAdd.IsActive(eStatus::DamageReflection, from.atkCard)) {
    NoteHit(hit, eApply::DamageReflection, hitBack.NoDelay());
    Hit reflected = hit;
    reflected.atkType = ePlay::ReflectionDamage;
    reflected.bSideAttack = false;
    reflected.bDoAfterDead = false;
    reflected.Skip({eFlag::CoverGuard, eFlag::DamageReflection});
    attacker.SetPhysicalDamage(from, reflected, hitBack);
    return true;
  }

  int rate = 0;
  if (hit.Checks(eFlag::DamageTrap) && m_statAdd.IsStateDamageTrap(from.atkCard, rate) && rate > 0) {
    NoteHit(hit, eApply::DamageTrap, hitBack.NoDelay());
    attacker.SetEffectDamage({.skill = from.skill, .atkCard = this}, {ePlay::DamageTrapDamage},
                             Skill::ApplyStatRateToInt(hit.atkVal, rate), hitBack.NoDelay());
    bSprung = true;
  }
  if (hit.Checks(eFlag::PoisonTrap) && m_statAdd.ActPoisonTrap(attacker, hitBack)) bSprung = true;
  return false;
}

void BattleCard::ChangeDamageByRates(const Hit& hit, int& damage, const PlayAt& at) {
  const int reduce = m_statAdd.Total(eStatus::RateReduceDamage);
  const int increase = m_statAdd.Total(eStatus::RateIncreaseDamage);
  const int rate = reduce > 0 || increase > 0 ? increase - reduce : 0;
  if (rate == 0) return;
  NoteHit(hit, rate > 0 ? eApply::DamageInc : eApply::DamageDec, at.NoDelay());
  damage += Skill::ApplyStatRateToInt(damage, Skill::ClampValue(rate, DAMAGE_RATE_MIN, DAMAGE_RATE_MAX));
}

eApply BattleCard::CheckIgnoreAllForDamage(ePlay type, bool bCheckIgnoreAll, const EffectSource& from,
                                           const PlayAt& at) {
  eApply result = eApply::Succ;
  if (bCheckIgnoreAll && m_statAdd.IsStateIgnoreAll(from.skill, from.atkCard))
    result = eApply::IgnoredByAll;
  else if (m_statAdd.IsActive(eStatus::Trans, from.atkCard))
    result = eApply::IgnoredByTrans;
  if (result != eApply::Succ) at.playData.AddTargetCardEffectApplyState(this, at.Top(), type, result);
  return result;
}

// A blow brings a confused card back to its senses. True when it is dead.
bool BattleCard::applyDamage(bool bPhysicalDamage, const Loss& loss, const BattleCard* atkCard, int& decHP,
                             const PlayAt& at) {
  if (!bPhysicalDamage || !m_statAdd.Has(eStatus::Confuse)) return doDecHP(loss, atkCard, decHP, at);
  const bool dead = doDecHP(loss, atkCard, decHP, at.NoDelay());
  m_statAdd.CancelConfuseByDamage(at);
  at.playData.AddTargetCardEffectApplyState(this, at.Top().Delay(at.bNeedPlayDelay && (atkCard == this || !dead)),
                                            loss.actType, eApply::CancelConfuse);
  return dead;
}

// The one place where damage lowers HP. decHP comes back as what was really lost.
bool BattleCard::doDecHP(const Loss& loss, const BattleCard* atkCard, int& decHP, const PlayAt& at) {
  if (isDead()) {
    at.playData.AddTargetCardEffectDecHP(this, at, loss.actType, 0, 0, false);
    decHP = 0;
    return true;
  }
  const bool avoided = loss.bAllowDead && decHP >= currHP() && m_statAdd.UseAvoidFatal_IfStateAvoidFatal(atkCard, at);
  const int before = m_battleState.currHP;
  const bool dead = m_battleState.DecHP(decHP, loss.bAllowDead && !avoided) < 1;
  at.playData.AddTargetCardEffectDecHP(this, at.Delay(at.bNeedPlayDelay && (!dead || atkCard == this)), loss.actType,
                                       before, currHP(), avoided);
  return dead;
}

void BattleCard::SetEffectDamage(const EffectSource& from, const Loss& loss, int dmg, const PlayAt& at) {
  if (CheckIgnoreAllForDamage(loss.actType, loss.bCheckIgnoreAll, from, at) != eApply::Succ) return;
  if (m_statAdd.IsActive(eStatus::IgnoreEffectDamage, from.atkCard)) {
    at.playData.AddTargetCardEffectApplyState(this, at, loss.actType, eApply::IgnoredByEffectDamage);
    return;
  }
  BattleTrace::Line(*this, "{0} of {1}", loss.actType, dmg);
  if (applyDamage(false, loss, from.atkCard, dmg, at) && loss.bDoAfterDead) onAfterDead(from.atkCard, at);
}

// Poison is a loss, a curse strikes like a hit that has no attacker.
void BattleCard::SetKeepDamage(ePlay typeDamage, int dmg, const PlayAt& at) {
  if (typeDamage == ePlay::PoisonDamage) {
    SetEffectDamage({}, {.actType = typeDamage, .bDoAfterDead = false}, dmg, at);
  } else if (typeDamage == ePlay::CurseDamage) {
    Hit hit;
    hit.atkType = typeDamage;
    hit.atkVal = dmg;
    hit.bAttack = false;
    hit.bDoAfterDead = false;
    hit.Skip({eFlag::CoverGuard, eFlag::HealBarrier, eFlag::DamageTrap, eFlag::PoisonTrap});
    SetPhysicalDamage({}, hit, at);
  }
}

void BattleCard::SetDeckSkillDamage(const IMasterDataSkillBase& skill, int damage, const PlayAt& at) {
  const bool isBlocked =
      m_statAdd.IsActive(eStatus::IgnoreDamage, nullptr) || m_statAdd.IsStateIgnoreAll(&skill, nullptr);
  const eApply result = isBlocked ? eApply::IgnoredByDamage : eApply::Succ;
  at.playData.AddTargetCardEffectStart(nullptr, this, at.Top(), ePlay::DeckSkillDamageEffect, static_cast<int>(result),
                                       0);
  if (isBlocked) return;
  Hit hit;
  hit.atkType = ePlay::DeckSkillDamage;
  hit.atkVal = damage;
  SetPhysicalDamage({.skill = &skill}, hit, at);
}

void BattleCard::SetCancelTrapDamageToTargetCards(BattleCard* atkCard, const CardList& lstCards, int cancelTrapAtkVal,
                                                  const PlayAt& at, int& callDepthForCancelTrapDamage) {
  if (lstCards.empty()) return;
  at.playData.AddTargetCardEffectApplyState(this, {.bNeedPlayDelay = false}, ePlay::CancelTrap, eApply::CancelTrap);
  ++callDepthForCancelTrapDamage;
  for (BattleCard* card : lstCards)
    card->SetEffectDamage({.atkCard = atkCard}, {ePlay::CancelTrapDamage}, cancelTrapAtkVal,
                          {at.playData, at.bNeedPlayDelay && card == lstCards.back(), callDepthForCancelTrapDamage});
}
