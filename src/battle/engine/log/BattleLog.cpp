#include "battle/engine/log/BattleLog.h"

#include <span>

namespace {
constexpr std::string_view s_strRowLineName[] = {"BTLOG_00003", "BTLOG_00004", "BTLOG_00005",
                                                 "BTLOG_00006", "BTLOG_00007", "BTLOG_00008",
                                                 "BTLOG_00009", "BTLOG_00010", "BTLOG_00011"};

template <class E>
struct EffectName {
  E type;
  std::string_view id;
  std::string_view argument = {};
};
using enum Battle::eEffectType;
constexpr EffectName<Battle::eEffectType> c_playNames[] = {{InverseAT, "EFFECT_00023", "AT"},
                                                           {InverseAG, "EFFECT_00023", "AG"},
                                                           {InverseATAG, "EFFECT_00023", "ATAG"},
                                                           {ChangeAttribute, "EFFECT_00021"},
                                                           {Undead, "EFFECT_00010"},
                                                           {DisableAction, "EFFECT_00020"},
                                                           {RateNormalAct, "EFFECT_00050"},
                                                           {RateSpAct, "EFFECT_00051"},
                                                           {RateCritical2, "EFFECT_00049"},
                                                           {RateIncreaseDamage, "EFFECT_00011"},
                                                           {RateReduceDamage, "EFFECT_00012"},
                                                           {RegenHP, "EFFECT_00038"},
                                                           {Shield, "EFFECT_00007"},
                                                           {CancelShield, "EFFECTNAME_4_78_0"},
                                                           {DamageReflection, "EFFECT_00014"},
                                                           {DamageBarrier, "EFFECT_00018"},
                                                           {HealBarrier, "EFFECT_00039"},
                                                           {AvoidFatal, "EFFECT_00040"},
                                                           {AntiLockShield, "EFFECT_00009"},
                                                           {CoverGuard, "EFFECT_00034"},
                                                           {Target, "EFFECT_00062"},
                                                           {Chase, "EFFECT_00063"},
                                                           {Counter, "EFFECT_00065"},
                                                           {DamageSpread, "EFFECT_00071"},
                                                           {DamageTrap, "EFFECT_00041"},
                                                           {PoisonTrap, "EFFECT_00042"},
                                                           {DeathTrap, "EFFECT_00043"},
                                                           {CancelTrap, "EFFECT_00066"},
                                                           {Poison, "EFFECT_00003"},
                                                           {Curse, "EFFECT_00004"},
                                                           {Burst, "EFFECT_00005"},
                                                           {Rebirth, "EFFECT_00008"},
                                                           {IgnoreAll, "EFFECT_00044"},
                                                           {IgnoreDamage, "EFFECT_00045"},
                                                           {IgnoreEffectDamage, "EFFECTNAME_4_77_0"},
                                                           {IgnoreHeal, "EFFECT_00046"},
                                                           {IgnoreImmediateDeath, "EFFECT_00047"},
                                                           {IgnoreRecovery, "EFFECT_00048"},
                                                           {IgnoreChangeSTATUS, "EFFECT_00032"},
                                                           {InverseSignedCancel, "EFFECT_00067"},
                                                           {Ability_SmashChangeAT, "EFFECT_00064"}};

using eSkill = Skill::eStandardEffectType;
constexpr EffectName<eSkill> c_skillNames[] = {{eSkill::CHG_AT, "EFFECTNAME_4_1_0"},
                                               {eSkill::CHG_AG, "EFFECTNAME_4_2_0"},
                                               {eSkill::CHG_ATAG, "EFFECTNAME_4_3_0"},
                                               {eSkill::INVERSE_AT, "EFFECT_00023", "AT"},
                                               {eSkill::INVERSE_AG, "EFFECT_00023", "AG"},
                                               {eSkill::INVERSE_ATAG, "EFFECT_00023", "ATAG"},
                                               {eSkill::CHG_ATTR, "EFFECT_00021"},
                                               {eSkill::REGENE_HP, "EFFECT_00038"},
                                               {eSkill::DISABLE_ACTION, "EFFECT_00020"},
                                               {eSkill::UNDEAD, "EFFECT_00010"},
                                               {eSkill::CRITICAL2, "EFFECT_00049"},
                                               {eSkill::RateNormalAct, "EFFECT_00050"},
                                               {eSkill::RateSpAct, "EFFECT_00051"},
                                               {eSkill::REDUCE_DAMAGE, "EFFECT_00012"},
                                               {eSkill::INCREASE_DAMAGE, "EFFECT_00011"},
                                               {eSkill::COVER_GUARD, "EFFECT_00034"},
                                               {eSkill::AVOID_FATAL, "EFFECT_00040"},
                                               {eSkill::CONFUSE, "EFFECT_00035"},
                                               {eSkill::IGNORE_ALL, "EFFECT_00044"},
                                               {eSkill::IGNORE_DAMAGE, "EFFECT_00045"},
                                               {eSkill::IGNORE_EFFECT_DAMAGE, "EFFECTNAME_4_77_0"},
                                               {eSkill::IGNORE_IMMEDIATE_DEATH, "EFFECT_00047"},
                                               {eSkill::IGNORE_RECOVERY, "EFFECT_00048"},
                                               {eSkill::IGNORE_HEAL_HP, "EFFECT_00046"},
                                               {eSkill::IGNORE_CHANGE_STATUS, "EFFECT_00032"},
                                               {eSkill::ANTI_LOCK_SHIELD, "EFFECT_00009"},
                                               {eSkill::CANCEL_PROTECT_EFFECT, "EFFECT_00056"},
                                               {eSkill::CANCEL_REFLECT_EFFECT, "EFFECT_00057"},
                                               {eSkill::CANCEL_IGNORE_DAMAGE_EFFECT, "EFFECT_00058"},
                                               {eSkill::CANCEL_DAMAGE_EFFECT, "EFFECT_00059"},
                                               {eSkill::CANCEL_BLOCK_ACTION_EFFECT, "EFFECT_00060"},
                                               {eSkill::CANCEL_AURA, "UI00176"},
                                               {eSkill::INVERSE_SIGNED_CANCEL, "EFFECT_00067"},
                                               {eSkill::POISON, "EFFECT_00003"},
                                               {eSkill::CURSE, "EFFECT_00004"},
                                               {eSkill::BURST, "EFFECT_00005"},
                                               {eSkill::DAMAGE_TRAP, "EFFECT_00041"},
                                               {eSkill::POISON_TRAP, "EFFECT_00042"},
                                               {eSkill::DEATH_TRAP, "EFFECT_00043"},
                                               {eSkill::CANCEL_TRAP, "EFFECT_00066"},
                                               {eSkill::SHIELD, "EFFECT_00007"},
                                               {eSkill::CANCEL_SHIELD, "EFFECTNAME_4_78_0"},
                                               {eSkill::DAMAGE_REFLECTION, "EFFECT_00014"},
                                               {eSkill::DAMAGE_BARRIER, "EFFECT_00018"},
                                               {eSkill::HEAL_BARRIER, "EFFECT_00039"},
                                               {eSkill::DAMAGE_THROUGH, "EFFECT_00013"},
                                               {eSkill::ENERGY_DRAIN, "EFFECT_00015"},
                                               {eSkill::TARGET, "EFFECT_00062"},
                                               {eSkill::REBIRTH, "EFFECT_00008"},
                                               {eSkill::CHG_FAMILIA_ACT, "EFFECT_00052"}};

template <class E>
std::string NameIn(std::span<const EffectName<E>> names, const IBattleLogTextHelper& texts, E type) {
  for (const auto& name : names)
    if (name.type == type) {
      const FormatArg argument = name.argument;
      return texts.MakeText(name.id, std::span(&argument, name.argument.empty() ? 0 : 1));
    }
  return {};
}
}  // namespace

std::string BattleLog::GetEffectName(const IBattleLogTextHelper& battleLogHelper, Battle::eEffectType type) {
  return NameIn<Battle::eEffectType>(c_playNames, battleLogHelper, type);
}

std::string BattleLog::GetEffectName(const IBattleLogTextHelper& battleLogHelper, Skill::eStandardEffectType type) {
  return NameIn<Skill::eStandardEffectType>(c_skillNames, battleLogHelper, type);
}

std::string BattleLog::GetCellName(const IBattleLogTextHelper& battleLogHelper, bool bLeftDeck, int idxCell) {
  const std::string cell = battleLogHelper.MakeText(s_strRowLineName[idxCell], {});
  return Format("[{0}{1}]", bLeftDeck ? "L" : "R", cell);
}

std::string BattleLog::GetColoredCellName(const IBattleLogTextHelper& battleLogHelper, bool bLeftDeck, int idxCell) {
  return MakeColoredText(battleLogHelper, bLeftDeck, GetCellName(battleLogHelper, bLeftDeck, idxCell));
}

std::string BattleLog::MakeColoredText(const IBattleLogTextHelper& battleLogHelper, bool bLeftDeck,
                                       std::string_view value) {
  return MakeColoredText(bLeftDeck ? battleLogHelper.LEFT_DECK_COLORTEXT() : battleLogHelper.RIGHT_DECK_COLORTEXT(),
                         value);
}

std::string BattleLog::MakeColoredText(std::string_view colour, std::string_view value) {
  if (colour.empty()) return std::string(value);
  constexpr std::string_view c_begin = "<color=", c_end = "</color>";
  std::string text;
  text.reserve(c_begin.size() + colour.size() + 1 + value.size() + c_end.size());
  return text.append(c_begin).append(colour).append(">").append(value).append(c_end);
}
