#include "battle/engine/card/StatusKinds.h"

#include <algorithm>

#include "util/FindRow.h"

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

constexpr StatusKind c_kinds[] = {
    {eStatus::AT, eSkill::CHG_AT, ePlay::AT, ByDirection, Many, Yes, Each},
    {eStatus::AG, eSkill::CHG_AG, ePlay::AG, ByDirection, Many, No, Each},
    {eStatus::InverseAT, eSkill::INVERSE_AT, ePlay::InverseAT},
    {eStatus::InverseAG, eSkill::INVERSE_AG, ePlay::InverseAG},
    {eStatus::Attribute, eSkill::CHG_ATTR, ePlay::ChangeAttribute, None, Many, No, Each},
    {eStatus::DisableAction, eSkill::DISABLE_ACTION, ePlay::DisableAction, Minus},
    {eStatus::RateCritical2, eSkill::CRITICAL2, ePlay::RateCritical2, ByValue, Many, No, Once, ValueState},
    {eStatus::RateNormalAct, eSkill::RateNormalAct, ePlay::RateNormalAct, ByValue, Many, No, Once, ValueState},
    {eStatus::RateSpAct, eSkill::RateSpAct, ePlay::RateSpAct, ByValue, Many, No, Once, ValueState},
    {eStatus::RateIncreaseDamage, eSkill::INCREASE_DAMAGE, ePlay::RateIncreaseDamage, Minus, Many, No, Once,
     ValueState},
    {eStatus::RateReduceDamage, eSkill::REDUCE_DAMAGE, ePlay::RateReduceDamage, Plus, Many, WhenTwo, Once, ValueState},
    {eStatus::Undead, eSkill::UNDEAD, ePlay::Undead, Minus},
    {eStatus::Shield, eSkill::SHIELD, ePlay::Shield, Plus},
    {eStatus::CancelShield, eSkill::CANCEL_SHIELD, ePlay::CancelShield, Plus},
    {eStatus::DamageReflection, eSkill::DAMAGE_REFLECTION, ePlay::DamageReflection, Plus},
    {eStatus::DamageBarrier, eSkill::DAMAGE_BARRIER, ePlay::DamageBarrier, Plus, Many, Yes},
    {eStatus::DamageBarrierFromAbility, eSkill::DAMAGE_BARRIER, ePlay::DamageBarrier, Plus, Many, Yes, Once, StateOne},
    {eStatus::HealBarrier, eSkill::HEAL_BARRIER, ePlay::HealBarrier, Plus},
    {eStatus::AvoidFatal, eSkill::AVOID_FATAL, ePlay::AvoidFatal, Plus, One, Yes, Each},
    {eStatus::AvoidFatalFromAbility, eSkill::AVOID_FATAL, ePlay::AvoidFatal, Plus, One, Yes, Each, StateOne},
    {eStatus::AntiLockShield, eSkill::ANTI_LOCK_SHIELD, ePlay::AntiLockShield, Plus, One, Yes, Each},
    {eStatus::CoverGuard, eSkill::COVER_GUARD, ePlay::CoverGuard, Plus, Many, Yes, Once, StateGuardCell},
    {eStatus::Target, eSkill::TARGET, ePlay::Target, Minus, Many, Yes},
    {eStatus::Chase, eSkill::CHASE, ePlay::Chase, Plus},
    {eStatus::Counter, eSkill::COUNTER, ePlay::Counter, Plus},
    {eStatus::DamageSpread, eSkill::DAMAGE_SPREAD, ePlay::DamageSpread, Minus},
    {eStatus::DamageTrap, eSkill::DAMAGE_TRAP, ePlay::DamageTrap, Plus},
    {eStatus::PoisonTrap, eSkill::POISON_TRAP, ePlay::PoisonTrap, Plus},
    {eStatus::DeathTrap, eSkill::DEATH_TRAP, ePlay::DeathTrap, Plus},
    {eStatus::CancelTrap, eSkill::CANCEL_TRAP, ePlay::CancelTrap, Plus},
    {eStatus::DisableActionTrap, eSkill::DISABLE_ACTION_TRAP, ePlay::DisableActionTrap, None, One, Yes, Each},
    {eStatus::Confuse, eSkill::CONFUSE, ePlay::Confuse, Minus},
    {eStatus::InverseSignedCancel, eSkill::INVERSE_SIGNED_CANCEL, ePlay::InverseSignedCancel},
    {eStatus::AbilityOnHealATUp, eSkill::ABILITY_ON_HEAL_AT_UP, ePlay::Ability_OnHealATUp, Plus, Many, Yes},
    {eStatus::AbilitySmashChgAT, eSkill::ABILITY_SMASH_CHG_AT, ePlay::Ability_SmashChangeAT, Plus, One, Yes, Each},
    {eStatus::IgnoreChangeSTATUS, eSkill::IGNORE_CHANGE_STATUS, ePlay::IgnoreChangeSTATUS, None, One, Yes, Each},
    {eStatus::IgnoreChangeStatusFromAbility, eSkill::IGNORE_CHANGE_STATUS, ePlay::IgnoreChangeSTATUS, None, One, Yes,
     Each},
    {eStatus::IgnoreRecovery, eSkill::IGNORE_RECOVERY, ePlay::IgnoreRecovery, Minus},
    {eStatus::IgnoreImmediateDeath, eSkill::IGNORE_IMMEDIATE_DEATH, ePlay::IgnoreImmediateDeath, Plus, Many, WhenTwo},
    {eStatus::IgnoreHeal, eSkill::IGNORE_HEAL_HP, ePlay::IgnoreHeal, Minus},
    {eStatus::IgnoreDamage, eSkill::IGNORE_DAMAGE, ePlay::IgnoreDamage, Plus},
    {eStatus::IgnoreEffectDamage, eSkill::IGNORE_EFFECT_DAMAGE, ePlay::IgnoreEffectDamage, Plus},
    {eStatus::IgnoreAll, eSkill::IGNORE_ALL, ePlay::IgnoreAll, None, One, Yes, Each},
    {eStatus::RegenHP, eSkill::REGENE_HP, ePlay::RegenHP, Plus},
    {eStatus::Curse, eSkill::CURSE, ePlay::Curse, Minus},
    {eStatus::Poison, eSkill::POISON, ePlay::Poison, Minus},
    {eStatus::Burst, eSkill::BURST, ePlay::Burst, Minus},
    {eStatus::Rebirth, eSkill::REBIRTH, ePlay::Rebirth, Plus, One, Yes, Each},
    {eStatus::RebirthFromAbility, eSkill::REBIRTH, ePlay::Rebirth, Plus, One, Yes, Each},
    {eStatus::Trans, eSkill::TRANS, ePlay::Trans, None, One, Yes, Each},
};
static_assert(std::size(c_kinds) == c_statusCount);
static_assert(std::ranges::adjacent_find(c_kinds, std::ranges::greater_equal(), &StatusKind::status) ==
                  std::end(c_kinds),
              "rows stand in the order of eStatus");
}  // namespace

const StatusKind& KindOf(eStatus status) {
  return c_kinds[static_cast<int>(status)];
}

std::optional<eStatus> StatusLaidBy(Skill::eSkillFuncStatusSubType subType) {
  const eSkill effect = Skill::ConvToStandardEffectType(subType);
  if (effect == eSkill::CHG_AT || effect == eSkill::CHG_AG) return std::nullopt;
  const StatusKind* kind = FindRow(c_kinds, &StatusKind::effect, effect);
  return kind ? std::optional(kind->status) : std::nullopt;
}
