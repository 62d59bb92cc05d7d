#pragma once

#include <cstdint>
#include <optional>

#include "battle/engine/Battle.h"
#include "battle/engine/Skill.h"

// Every kind of status that a card can carry. Kinds that an ability gives beside a skill stand apart, behind the
// skill's own, so that a card may have both.
//
// The compiler asks for a new kind's rules (StatusKinds.cpp), and tests name it when nobody counts it down, cancels it,
// tells of it or shows it. These nobody asks for; look whether the new kind belongs there:
// - BattleCardStatAddCancel.cpp: whether it goes with all raises, with all cuts, or with a cleared round
// - BattleCardStatAddNew.cpp, c_dupChecked: whether the same ability may lay it twice
// - BattleCardAccumState.cpp: whose condition counts, and which of its values the player sees
// - skill/BattlePlaySkillFuncTargetBaseStatuses.cpp, BattlePlayAbilityTarget.cpp, BattlePlayDeckSkill.cpp: what lays
// it, and with which values
enum class eStatus : uint8_t {
  // These are counted down together, in this order.
  AT,
  AG,
  InverseAT,
  InverseAG,
  Attribute,
  DisableAction,
  RateCritical2,
  RateNormalAct,
  RateSpAct,
  RateIncreaseDamage,
  RateReduceDamage,
  Undead,
  Shield,
  CancelShield,
  DamageReflection,
  DamageBarrier,
  DamageBarrierFromAbility,
  HealBarrier,
  AvoidFatal,
  AvoidFatalFromAbility,
  AntiLockShield,
  CoverGuard,
  Target,
  Chase,
  Counter,
  DamageSpread,
  DamageTrap,
  PoisonTrap,
  DeathTrap,
  CancelTrap,
  DisableActionTrap,
  Confuse,
  InverseSignedCancel,
  AbilityOnHealATUp,
  AbilitySmashChgAT,
  IgnoreChangeSTATUS,
  IgnoreChangeStatusFromAbility,
  IgnoreRecovery,
  IgnoreImmediateDeath,
  IgnoreHeal,
  IgnoreDamage,
  IgnoreEffectDamage,
  IgnoreAll,
  // These have countdowns of their own (BattleCardStatAddTurns.cpp).
  RegenHP,
  Curse,
  Poison,
  Burst,
  Rebirth,
  RebirthFromAbility,
  Trans,
  COUNT  // no status
};
constexpr int c_statusCount = static_cast<int>(eStatus::COUNT);
constexpr eStatus c_firstCountedAlone = eStatus::RegenHP;

// The rules by which a kind of status comes, lasts and goes.
struct StatusKind {
  // Whether a status raises or lowers, which decides who can cancel it.
  enum class eSign : uint8_t { None, Plus, Minus, ByValue, ByDirection };
  // A single status refuses a second one of its kind while it lasts; all others stack.
  enum class eHolds : uint8_t { Many, One };
  // Whether a status that an ability gave resists ordinary cancels: no; yes; only once there are two of them.
  enum class eProtect : uint8_t { No, Yes, WhenTwo };
  // How the end of those that ran out is recorded: once for the kind, or each by itself.
  enum class eEnd : uint8_t { Once, Each };
  // The two values of the record when one is given: the outcome and 0, the value and the outcome, the outcome and 1 for
  // an ability's, the outcome and the cell of the guarding card.
  enum class eRecord : uint8_t { State, ValueState, StateOne, StateGuardCell };

  eStatus status;
  Skill::eStandardEffectType effect;
  Battle::eEffectType play;
  eSign sign = eSign::None;
  eHolds holds = eHolds::Many;
  eProtect protect = eProtect::No;
  eEnd end = eEnd::Once;
  eRecord record = eRecord::State;
};

const StatusKind& KindOf(eStatus status);
// The status that a skill of this sub type lays. None for changes of AT and AG, and for what takes effect at once.
std::optional<eStatus> StatusLaidBy(Skill::eSkillFuncStatusSubType subType);
