#include "battle/engine/card/StatusKinds.h"

#include "framework/util/FindRow.h"

namespace {
using enum StatusKind::eSign;
using enum StatusKind::eHolds;
using enum StatusKind::eRecord;
using eSkill = Skill::eStandardEffectType;
using ePlay = Battle::eEffectType;
constexpr auto No = StatusKind::eProtect::No;
constexpr auto Yes = StatusKind::eProtect::Yes;
constexpr auto WhenTwo = StatusKind::eProtect::WhenTwo;
constexpr auto Once = StatusKind::eEnd::Once;
constexpr auto Each = StatusKind::eEnd::Each;

// In the order of eStatus.
constexpr StatusKind c_kinds[] = {
    {eSkill::CHG_AT, ePlay::AT, ByDirection, Many, Yes, Each},
    {eSkill::CHG_AG, ePlay::AG, ByDirection, Many, No, Each},
    {eSkill::INVERSE_AT, ePlay::InverseAT},
    {eSkill::INVERSE_AG, ePlay::InverseAG},
    {eSkill::CHG_ATTR, ePlay::ChangeAttribute, None, Many, No, Each},
    {eSkill::DISABLE_ACTION, ePlay::DisableAction, Minus},
    {eSkill::CRITICAL2, ePlay::RateCritical2, ByValue, Many, No, Once, ValueState},
    {eSkill::RateNormalAct, ePlay::RateNormalAct, ByValue, Many, No, Once, ValueState},
    {eSkill::RateSpAct, ePlay::RateSpAct, ByValue, Many, No, Once, ValueState},
    {eSkill::INCREASE_DAMAGE, ePlay::RateIncreaseDamage, Minus, Many, No, Once, ValueState},
    {eSkill::REDUCE_DAMAGE, ePlay::RateReduceDamage, Plus, Many, WhenTwo, Once, ValueState},
    {eSkill::UNDEAD, ePlay::Undead, Minus},
    {eSkill::REGENE_HP, ePlay::RegenHP, Plus},
    {eSkill::SHIELD, ePlay::Shield, Plus},
    {eSkill::CANCEL_SHIELD, ePlay::CancelShield, Plus},
    {eSkill::DAMAGE_REFLECTION, ePlay::DamageReflection, Plus},
    {eSkill::DAMAGE_BARRIER, ePlay::DamageBarrier, Plus, Many, Yes},
    {eSkill::DAMAGE_BARRIER, ePlay::DamageBarrier, Plus, Many, Yes, Once, StateOne},
    {eSkill::HEAL_BARRIER, ePlay::HealBarrier, Plus},
    {eSkill::AVOID_FATAL, ePlay::AvoidFatal, Plus, One, Yes, Each},
    {eSkill::AVOID_FATAL, ePlay::AvoidFatal, Plus, One, Yes, Each, StateOne},
    {eSkill::ANTI_LOCK_SHIELD, ePlay::AntiLockShield, Plus, One, Yes, Each},
    {eSkill::COVER_GUARD, ePlay::CoverGuard, Plus, Many, Yes, Once, StateGuardCell},
    {eSkill::TARGET, ePlay::Target, Minus, Many, Yes},
    {eSkill::CHASE, ePlay::Chase, Plus},
    {eSkill::COUNTER, ePlay::Counter, Plus},
    {eSkill::DAMAGE_TRAP, ePlay::DamageTrap, Plus},
    {eSkill::POISON_TRAP, ePlay::PoisonTrap, Plus},
    {eSkill::DEATH_TRAP, ePlay::DeathTrap, Plus},
    {eSkill::CANCEL_TRAP, ePlay::CancelTrap, Plus},
    {eSkill::DAMAGE_SPREAD, ePlay::DamageSpread, Minus},
    {eSkill::DISABLE_ACTION_TRAP, ePlay::DisableActionTrap, None, One, Yes, Each},
    {eSkill::CURSE, ePlay::Curse, Minus},
    {eSkill::POISON, ePlay::Poison, Minus},
    {eSkill::BURST, ePlay::Burst, Minus},
    {eSkill::REBIRTH, ePlay::Rebirth, Plus, One, Yes, Each},
    {eSkill::REBIRTH, ePlay::Rebirth, Plus, One, Yes, Each},
    {eSkill::TRANS, ePlay::Trans, None, One, Yes, Each},
    {eSkill::CONFUSE, ePlay::Confuse, Minus},
    {eSkill::IGNORE_ALL, ePlay::IgnoreAll, None, One, Yes, Each},
    {eSkill::IGNORE_DAMAGE, ePlay::IgnoreDamage, Plus},
    {eSkill::IGNORE_EFFECT_DAMAGE, ePlay::IgnoreEffectDamage, Plus},
    {eSkill::IGNORE_HEAL_HP, ePlay::IgnoreHeal, Minus},
    {eSkill::IGNORE_IMMEDIATE_DEATH, ePlay::IgnoreImmediateDeath, Plus, Many, WhenTwo},
    {eSkill::IGNORE_RECOVERY, ePlay::IgnoreRecovery, Minus},
    {eSkill::IGNORE_CHANGE_STATUS, ePlay::IgnoreChangeSTATUS, None, One, Yes, Each},
    {eSkill::IGNORE_CHANGE_STATUS, ePlay::IgnoreChangeSTATUS, None, One, Yes, Each},
    {eSkill::INVERSE_SIGNED_CANCEL, ePlay::InverseSignedCancel},
    {eSkill::ABILITY_ON_HEAL_AT_UP, ePlay::Ability_OnHealATUp, Plus, Many, Yes},
    {eSkill::ABILITY_SMASH_CHG_AT, ePlay::Ability_SmashChangeAT, Plus, One, Yes, Each},
};
static_assert(std::size(c_kinds) == c_statusCount);
}  // namespace

const StatusKind& KindOf(eStatus status) {
  return c_kinds[static_cast<int>(status)];
}

std::optional<eStatus> StatusLaidBy(Skill::eSkillFuncStatusSubType subType) {
  const eSkill effect = Skill::ConvToStandardEffectType(subType);
  if (effect == eSkill::CHG_AT || effect == eSkill::CHG_AG) return std::nullopt;
  const StatusKind* kind = FindRow(c_kinds, &StatusKind::effect, effect);
  return kind ? std::optional(static_cast<eStatus>(kind - c_kinds)) : std::nullopt;
}
