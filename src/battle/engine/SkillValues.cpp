#include <algorithm>

#include "battle/engine/Skill.h"
#include "battle/engine/card/BattleCard.h"

Skill::eGenderFlag Skill::ConvToGenderFlag(Card::eGenderType gender) {
  switch (gender) {
    case Card::eGenderType::Male:
      return eGenderFlag::Male;
    case Card::eGenderType::Female:
      return eGenderFlag::Female;
    case Card::eGenderType::Other:
      return eGenderFlag::Other;
    default:
      return eGenderFlag::None;
  }
}

Skill::RateOrAmount Skill::SplitEffectValue(int v, const BattleCard* atkCard) {
  if (v < EFFECT_VALUE_HP_BASE) return {GetValueFromEffectValue(v), IsEffectValueUseAsRate(v)};
  if (atkCard && v == EFFECT_VALUE_DELTA_HP) return {std::max(0, atkCard->baseHP() - atkCard->currHP())};
  if (atkCard && v == EFFECT_VALUE_CURR_HP) return {atkCard->currHP()};
  return {};
}

int Skill::ConvEffectValueToStatValue(const BattleCard* atkCard, int v, int criticalValue) {
  const RateOrAmount value = SplitEffectValue(v, atkCard);
  int amount = atkCard ? value.Of(std::max(atkCard->currAT(), 0)) : value.value;
  if (criticalValue > 0 && amount != 0) amount = ApplyStatRateToInt(amount, criticalValue);
  return amount;
}

int Skill::ApplyStatRateToInt(int statVal, int rate) {
  const float share = static_cast<float>(rate) / PROBABILITY_MAX_FLOAT;
  const float result = share * static_cast<float>(statVal);
  constexpr float c_end = 2147483648.0f;
  return result >= -c_end && result < c_end ? static_cast<int>(result) : 0;
}

bool Skill::CheckUseCritical(eSkillFuncEffectType type, int subType, int effectValue) {
  switch (type) {
    case eSkillFuncEffectType::ATTACK:
    case eSkillFuncEffectType::HEAL_HP:
    case eSkillFuncEffectType::DRAIN:
      return true;
    case eSkillFuncEffectType::STATUS:
    case eSkillFuncEffectType::AURA:
    case eSkillFuncEffectType::AURA_R:
    case eSkillFuncEffectType::FIELD_CELL_STATUS:
      return CheckStatusUseCritical(subType, effectValue);
    default:
      return false;
  }
}

bool Skill::CheckStatusUseCritical(int subType, int) {
  using enum eSkillFuncStatusSubType;
  constexpr struct {
    eSkillFuncStatusSubType first, last;
  } c_critical[] = {{CHG_AT, CHG_ATAG},
                    {RateNormalAct, REDUCE_DAMAGE},
                    {DEC_HP, POISON},
                    {CHG_AT_SelfDeadCount, CHG_AT_SelfDeadCount},
                    {CHG_AT_OtherDeadCount, CHG_AT_BothDeadCount},
                    {CHG_AG_SelfDeadCount, CHG_ATAG_BothDeadCount},
                    {DAMAGE_BARRIER, DAMAGE_BARRIER},
                    {INCREASE_DAMAGE, DAMAGE_TRAP},
                    {REGENE_HP, REGENE_HP},
                    {CHG_AT_SelfLiveCount, CHG_ATAG_BothLiveCount},
                    {HEAL_BARRIER, HEAL_BARRIER},
                    {CURSE, ENERGY_DRAIN},
                    {CHASE, COUNTER},
                    {DAMAGE_SPREAD, DAMAGE_SPREAD},
                    {Aura_ATTACK, Aura_RECOVERY},
                    {FieldCell_ATTACK, FieldCell_HEAL_HP}};
  return std::ranges::any_of(c_critical, [subType](auto each) {
    return subType >= static_cast<int>(each.first) && subType <= static_cast<int>(each.last);
  });
}
