#include "battle/engine/MasterData.h"
#include "battle/engine/Skill.h"

using enum Skill::eSkillFuncEffectType;
using eStandard = Skill::eStandardEffectType;
using eSub = Skill::eSkillFuncStatusSubType;
using eAbility = Skill::eAbilityEffectType;
using eDeckSkill = Skill::eDeckSkillEffectType;

namespace {
template <class From, class To>
struct Pair {
  From from;
  To to;
};

template <class From, class To, size_t N>
constexpr To Find(const Pair<From, To> (&pairs)[N], From from, To none) {
  for (const auto& pair : pairs)
    if (pair.from == from) return pair.to;
  return none;
}

constexpr Pair<eDeckSkill, eStandard> c_deckSkills[] = {
    {eDeckSkill::CHG_AT, eStandard::CHG_AT},
    {eDeckSkill::CHG_AG, eStandard::CHG_AG},
    {eDeckSkill::REGENE_HP, eStandard::REGENE_HP},
    {eDeckSkill::CHG_AT_HALF_HP, eStandard::CHG_AT_HALF_HP},
    {eDeckSkill::CHG_AG_HALF_HP, eStandard::CHG_AG_HALF_HP},
    {eDeckSkill::HEAL_HP, eStandard::HEAL_HP},
    {eDeckSkill::DAMAGE, eStandard::REGENE_DAMAGE},
    {eDeckSkill::RECOVERY, eStandard::RECOVERY},
    {eDeckSkill::REDUCE_DAMAGE, eStandard::REDUCE_DAMAGE},
    {eDeckSkill::HEAL_HP_UNLIMITED, eStandard::HEAL_HP_UNLIMITED},
    {eDeckSkill::DOWN_SP_RATE, eStandard::CHG_SPGAUGE},
    {eDeckSkill::CREATE_TOKEN, eStandard::CREATE_TOKEN},
    {eDeckSkill::INCREASE_DAMAGE, eStandard::INCREASE_DAMAGE},
};

constexpr Pair<eAbility, eStandard> c_abilities[] = {
    {eAbility::CHG_AT, eStandard::CHG_AT},
    {eAbility::CHG_AG, eStandard::CHG_AG},
    {eAbility::CHG_SpGauge, eStandard::CHG_SPGAUGE},
    {eAbility::HEAL_HP, eStandard::HEAL_HP},
    {eAbility::Ignore_All, eStandard::IGNORE_ALL},
    {eAbility::Ignore_IMMEDIATE_DEATH, eStandard::IGNORE_IMMEDIATE_DEATH},
    {eAbility::REDUCE_DAMAGE, eStandard::REDUCE_DAMAGE},
    {eAbility::Ignore_Damage, eStandard::IGNORE_DAMAGE},
    {eAbility::ToEliminatorDamageInc, eStandard::ToEliminatorDamageInc},
    {eAbility::CANCEL_STATUS, eStandard::CANCEL_STATUS},
    {eAbility::DamageTrap, eStandard::DAMAGE_TRAP},
    {eAbility::Ignore_ChangeSTATUS, eStandard::IGNORE_CHANGE_STATUS},
    {eAbility::DISABLE_ACTION_TRAP, eStandard::DISABLE_ACTION_TRAP},
    {eAbility::DeathTrap, eStandard::DEATH_TRAP},
    {eAbility::Smash_CHG_AT, eStandard::ABILITY_SMASH_CHG_AT},
    {eAbility::Enforce_Trap, eStandard::ENFORCE_TRAP},
    {eAbility::HEAL_HP_UNLIMITED, eStandard::HEAL_HP_UNLIMITED},
    {eAbility::AT_byTeamCardAttr, eStandard::CHG_AT},
    {eAbility::AntiLockShield, eStandard::ANTI_LOCK_SHIELD},
    {eAbility::Ability21, eStandard::Ability21},
    {eAbility::Shield, eStandard::SHIELD},
    {eAbility::Ability23, eStandard::Ability23},
    {eAbility::Ability24, eStandard::Ability24},
    {eAbility::Ability25, eStandard::Ability25Plus},
    {eAbility::AVOID_FATAL, eStandard::AVOID_FATAL},
    {eAbility::DAMAGE_BARRIER, eStandard::DAMAGE_BARRIER},
    {eAbility::REBIRTH, eStandard::REBIRTH},
    {eAbility::ON_HEAL_AT_UP, eStandard::ABILITY_ON_HEAL_AT_UP},
};

// Sub types whose standard type has another name. All others are called alike.
constexpr Pair<eSub, eStandard> c_subTypes[] = {
    {eSub::None, eStandard::INVALID},
    {eSub::CHG_AT_SelfDeadCount, eStandard::CHG_AT},
    {eSub::CHG_AT_OtherDeadCount, eStandard::CHG_AT},
    {eSub::CHG_AT_BothDeadCount, eStandard::CHG_AT},
    {eSub::CHG_AT_SelfLiveCount, eStandard::CHG_AT},
    {eSub::CHG_AT_OtherLiveCount, eStandard::CHG_AT},
    {eSub::CHG_AT_BothLiveCount, eStandard::CHG_AT},
    {eSub::CHG_AG_SelfDeadCount, eStandard::CHG_AG},
    {eSub::CHG_AG_OtherDeadCount, eStandard::CHG_AG},
    {eSub::CHG_AG_BothDeadCount, eStandard::CHG_AG},
    {eSub::CHG_AG_SelfLiveCount, eStandard::CHG_AG},
    {eSub::CHG_AG_OtherLiveCount, eStandard::CHG_AG},
    {eSub::CHG_AG_BothLiveCount, eStandard::CHG_AG},
    {eSub::CHG_ATAG_SelfDeadCount, eStandard::CHG_ATAG},
    {eSub::CHG_ATAG_OtherDeadCount, eStandard::CHG_ATAG},
    {eSub::CHG_ATAG_BothDeadCount, eStandard::CHG_ATAG},
    {eSub::CHG_ATAG_SelfLiveCount, eStandard::CHG_ATAG},
    {eSub::CHG_ATAG_OtherLiveCount, eStandard::CHG_ATAG},
    {eSub::CHG_ATAG_BothLiveCount, eStandard::CHG_ATAG},
    {eSub::Aura_ATTACK, eStandard::ATTACK},
    {eSub::Aura_HEAL_HP, eStandard::HEAL_HP},
    {eSub::Aura_RECOVERY, eStandard::RECOVERY},
    {eSub::Aura_IMMEDIATE_DEATH, eStandard::IMMEDIATE_DEATH},
    {eSub::Aura_CANCEL_STATUS, eStandard::CANCEL_STATUS},
    {eSub::Aura_AVERAGE_HP, eStandard::AVERAGE_HP},
    {eSub::Aura_CANCEL_AURA, eStandard::CANCEL_AURA},
    {eSub::Aura_AscendingSortAG, eStandard::ASCENDING_SORT_AG},
    {eSub::Aura_CREATE_TOKEN, eStandard::CREATE_TOKEN},
    {eSub::FieldCell_ATTACK, eStandard::ATTACK},
    {eSub::FieldCell_HEAL_HP, eStandard::HEAL_HP},
};

template <class E>
constexpr std::string_view NameOf(E value) {
  for (const auto& item : EnumItems<E>())
    if (item.value == value) return item.name;
  return {};
}

template <class E>
constexpr E Named(std::string_view name, E none) {
  for (const auto& item : EnumItems<E>())
    if (item.name == name) return item.value;
  return none;
}

constexpr int c_statusSubTypes = 79;  // and all above are in the list

struct SubTypeTable {
  eStandard standard[c_statusSubTypes] = {};
};
constexpr SubTypeTable c_statuses = [] {
  SubTypeTable table;
  for (int i = 0; i < c_statusSubTypes; ++i) {
    const eSub sub = static_cast<eSub>(i);
    const std::string_view name = NameOf(sub);
    table.standard[i] = Find(c_subTypes, sub, name.empty() ? eStandard::INVALID : Named(name, eStandard::INVALID));
  }
  return table;
}();
static_assert(c_statuses.standard[77] == eStandard::IGNORE_EFFECT_DAMAGE);

struct FuncEffect {
  Skill::eSkillFuncEffectType main;
  int sub;
};
// Standard types that no status has: what plays them.
constexpr Pair<eStandard, FuncEffect> c_functions[] = {
    {eStandard::HEAL_HP, {HEAL_HP, 0}},
    {eStandard::HEAL_HP_UNLIMITED, {HEAL_HP, 0}},
    {eStandard::AVERAGE_HP, {AVERAGE_HP, 0}},
    {eStandard::IMMEDIATE_DELAY_STATUS, {IMMEDIATE_DELAY_STATUS, 0}},
    {eStandard::CANCEL_STATUS, {CANCEL_STATUS, 0}},
    {eStandard::CANCEL_AURA, {CANCEL_AURA, 0}},
    {eStandard::ATTACK, {ATTACK, 0}},
    {eStandard::DRAIN_HP, {DRAIN, 3}},
    {eStandard::DRAIN_AT, {DRAIN, 1}},
    {eStandard::DRAIN_AG, {DRAIN, 2}},
    {eStandard::IMMEDIATE_DEATH, {IMMEDIATE_DEATH, 0}},
    {eStandard::VICTIM, {VICTIM, 0}},
    {eStandard::RECOVERY, {RECOVERY, 0}},
    {eStandard::CREATE_TOKEN, {CREATE_TOKEN, 0}},
    {eStandard::CHANGE_POS, {CHANGE_POS, 0}},
    {eStandard::REPEAT, {REPEAT, 0}},
    {eStandard::REVERSE_MOVE_RULE, {REVERSE_MOVE_RULE, 0}},
    {eStandard::ASCENDING_SORT_AG, {AURA, static_cast<int>(eSub::Aura_AscendingSortAG)}},
};
}  // namespace

bool Skill::IsDeckSkill(const IMasterDataSkillBase* skill) {
  return skill && skill->skillKind == IMasterDataSkillBase::eKind::DeckSkill;
}
bool Skill::IsAbility(const IMasterDataSkillBase* skill) {
  return skill && skill->skillKind == IMasterDataSkillBase::eKind::Ability;
}
bool Skill::IsSkillFunc(const IMasterDataSkillBase* skill) {
  return skill && skill->skillKind == IMasterDataSkillBase::eKind::SkillFunc;
}

bool Skill::IsStatusEffect(const IMasterDataSkillBase* skill) {
  if (!IsSkillFunc(skill)) return false;
  const auto& function = static_cast<const IMasterDataSkillFunc&>(*skill);
  const int sub = function.GetEffectSubType();
  switch (function.GetEffectType()) {
    case STATUS:
      return true;
    case AURA:
    case AURA_R:
      return IsStatusEffect(static_cast<eSkillFuncStatusSubType>(sub));
    case DRAIN:
      return sub == static_cast<int>(eSkillFuncDrainSubType::AT) || sub == static_cast<int>(eSkillFuncDrainSubType::AG);
    default:
      return false;
  }
}

Skill::eStandardEffectType Skill::ConvToStandardEffectType(eDeckSkillEffectType type) {
  return Find(c_deckSkills, type, eStandard::INVALID);
}
Skill::eStandardEffectType Skill::ConvToStandardEffectType(eAbilityEffectType type) {
  return Find(c_abilities, type, eStandard::INVALID);
}
Skill::eStandardEffectType Skill::ConvToStandardEffectType(eSkillFuncStatusSubType subType) {
  const int sub = static_cast<int>(subType);
  if (sub >= 0 && sub < c_statusSubTypes) return c_statuses.standard[sub];
  return Find(c_subTypes, subType, eStandard::INVALID);
}

Skill::eStandardEffectType Skill::ConvToStandardEffectType(eSkillFuncEffectType type, int16_t subType) {
  switch (type) {
    case HEAL_HP:
      return subType == 1 ? eStandard::HEAL_HP_UNLIMITED : eStandard::HEAL_HP;
    case STATUS:
    case AURA:
    case AURA_R:
    case FIELD_CELL_STATUS:
      return ConvToStandardEffectType(static_cast<eSkillFuncStatusSubType>(subType));
    case DRAIN:
      for (const auto standard : {eStandard::DRAIN_AT, eStandard::DRAIN_AG, eStandard::DRAIN_HP})
        if (Find(c_functions, standard, {}).sub == subType) return standard;
      return eStandard::INVALID;
    default:
      for (const auto& each : c_functions)
        if (each.to.main == type) return each.from;
      return eStandard::INVALID;
  }
}

bool Skill::ConvToSkillFuncEffectType(eStandardEffectType standard, eSkillFuncEffectType& main, int& sub) {
  const FuncEffect function = Find(c_functions, standard, FuncEffect{None, 0});
  main = function.main;
  sub = function.sub;
  if (main != None) return true;
  if (standard == eStandard::INVALID || standard > eStandard::ASCENDING_SORT_AG) return false;
  const eSub status = Named(NameOf(standard), eSub::None);
  if (status == eSub::None) return false;
  main = STATUS;
  sub = static_cast<int>(status);
  return true;
}
