#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "battle/engine/MasterData.h"

// What the engine's views answer by rule, whatever table the rows come from: a table's record names its fields and
// inherits the rest.

// One effect of a skill, from whatever table.
class SkillFuncRecord : public IMasterDataSkillFunc {
 public:
  std::string_view GetSkillName() const override { return {}; }
  Skill::eStandardEffectType GetStandardEffectType() const override {
    return Skill::ConvToStandardEffectType(GetEffectType(), GetEffectSubType());
  }
  int16_t GetActiveTermValSub() const override { return 0; }
  bool IsTargetAlive() const override;
  bool IsSideAttack() const override;
  bool IsTargetRangeSingle() const override;
  bool IsTargetRangeAll() const override { return Skill::IsRangeAll(GetTargetRange()); }
  int CalcAttackValue(const BattleCard* atkCard, int criticalValue) const override {
    return Skill::ConvEffectValueToStatValue(atkCard, GetEffectVal(), criticalValue);
  }
  bool IsSortOfAura() const override { return Skill::IsSkillEffectSortOfAuraType(GetEffectType()); }
  bool IsEnableRepeat() const override {
    return !IsSortOfAura() && GetEffectType() != Skill::eSkillFuncEffectType::REPEAT;
  }
};

// An ability, from whatever table.
class AbilityRecord : public IMasterDataAbility {
 public:
  Skill::eStandardEffectType GetStandardEffectType() const override {
    return Skill::ConvToStandardEffectType(GetEffectType());
  }
  Skill::eRangeType GetBehaviorTermRange() const override { return Skill::eRangeType::SELF_UNIT; }
  Skill::eGenderFlag GetTargetTermGender() const override { return Skill::eGenderFlag::AllMask; }
  bool IsTargetAlive() const override { return true; }
  int CalcAttackValue(const BattleCard* atkCard) const override {
    return Skill::ConvEffectValueToStatValue(atkCard, GetEffectVal(), 0);
  }
};

// Both in per mille.
struct CardCriticalData {
  int16_t probability = 0;
  int16_t value = 0;
  friend bool operator==(const CardCriticalData&, const CardCriticalData&) = default;
};

// One function of a row skill, with its ordinary hit and the criticals that may take its place.
struct CardSkillFuncData {
  const IMasterDataSkillFunc* masterSF = nullptr;
  std::vector<CardCriticalData> criticalData;

  bool hasCritical() const { return criticalData.size() > 1; }  // a single one always comes
  const CardCriticalData* GetCriticalData(int i) const {
    return i >= 0 && i < static_cast<int>(criticalData.size()) ? &criticalData[i] : nullptr;
  }
  friend bool operator==(const CardSkillFuncData&, const CardSkillFuncData&) = default;
};

// What a card plays while it stands in a certain row.
class CardRowSkill : public ICardRowSkill {
 public:
  std::string_view GetSkillName() const override { return skillName; }
  int GetSkillFuncCount() const override { return static_cast<int>(skillFuncs.size()); }
  const IMasterDataSkillFunc* GetSkillFunc(int i) const override;
  bool CheckActProbability(int addRate) const override;
  int GetCriticalValue(int idxSkillFunc, int addRate2, int& criticalNo) const override;

  std::string skillName;
  int16_t actProbility = 0;  // per mille
  std::vector<CardSkillFuncData> skillFuncs;
};

// What a card plays each time its gauge has run down.
class CardSpecialSkill : public ICardSpecialSkill {
 public:
  std::string_view GetSkillName() const override { return skillName; }
  int GetSkillFuncCount() const override { return static_cast<int>(skillFuncs.size()); }
  const IMasterDataSkillFunc* GetSkillFunc(int i) const override;
  bool CheckActProbability(int addRate) const override;
  int GetSpecialGauge() const override { return spGauge; }

  std::string skillName;
  int16_t actProbility = 0;
  std::vector<const IMasterDataSkillFunc*> skillFuncs;
  Card::eRowFlag posRowFlag = Card::eRowFlag::None;
  int spGauge = 0;
};
