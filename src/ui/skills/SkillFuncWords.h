#pragma once

#include <optional>
#include <string>

#include "data/CardSkillTables.h"
#include "data/SkillDefine.h"

// What a function of a skill does, in the player's words and numbers.
struct SkillFuncWords {
  using SkillFuncData = MasterData_CardSkillByLevel::RowSkill::SkillFuncData;

  // What stands behind the name of a parameter; nothing when the parameter means nothing here. The row skill's own data
  // of the function may be null.
  static std::optional<std::string> GetParamText(SkillDefine::eEffectParam param, const MasterData_CardSkillFunc& sf,
                                                 const SkillFuncData* rowSkillSFD);
  static std::string MakePercentText(int perMille);
  // In percent or, with bRateValue off, in points; whether it goes up or down is said elsewhere.
  static int CalcEffectValue(const MasterData_CardSkillFunc& sf, const SkillFuncData* rowSkillSFD, bool& bRateValue);

  // Both are empty when there is no condition, or no words for it.
  static std::string GetTermTypeText(Skill::eTermCategory category, Skill::eTermType termType, int16_t termVal);
  static std::string GetTargetTermText(const MasterData_CardSkillFunc& sf);  // colour, gender and the condition itself
};
