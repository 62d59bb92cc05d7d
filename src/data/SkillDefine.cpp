/*
 * Turns ranges, values and cell effects of skills into text ids or finished text. The first two
 * functions give an id and leave the lookup to the caller, while the others fetch the text
 * themselves. None keeps any state.
 */
#include "data/SkillDefine.h"

#include <cstdlib>

#include "framework/texts/MasterTable_TextBase.h"

std::string SkillDefine::ConvRangeTypeToDescText(Skill::eRangeType rangeType, int& cntRandom) {
  cntRandom = 0;
  // ALL and UNIT go first and leave cntRandom at 0; only a random range sets it.
  if (Skill::IsRangeTypeSet(rangeType, Skill::eRangeType::ALL)) return "UI00181";
  if (Skill::IsRangeTypeSet(rangeType, Skill::eRangeType::UNIT)) return "UI00182";
  cntRandom = Skill::GetRangeRandomCountIf(rangeType);
  // No known range: the id is empty, and cntRandom holds what was counted.
  if (cntRandom < 1) return {};
  return cntRandom == 1 ? "UI00183" : "UI00184";
}

bool SkillDefine::GetTextCodeEffectValueHP(int effectVal, std::string& idText) {
  idText.clear();
  if (effectVal == Skill::EFFECT_VALUE_DELTA_HP) idText = "UI00437";
  if (effectVal == Skill::EFFECT_VALUE_CURR_HP) idText = "UI00438";
  return !idText.empty();
}

std::string SkillDefine::makeUpDownText(int val) {
  // Zero counts as up. The value is widened first because the lowest int has no positive
  // counterpart: -20 gives the second text with 20.
  return MasterTable_TextBase::GetText(val >= 0 ? "EFFECT_00001" : "EFFECT_00002", {std::abs(int64_t{val})});
}

std::string SkillDefine::MakeFieldStatusEffectName(Skill::eSkillFuncStatusSubType type, int val) {
  using enum Skill::eSkillFuncStatusSubType;
  const auto name = [&]() -> std::string {
    switch (type) {
      case CHG_AT:
        return "AT" + makeUpDownText(val);
      case CHG_AG:
        return "AG" + makeUpDownText(val);
      case CHG_ATAG:
        return "ATAG" + makeUpDownText(val);
      case REDUCE_DAMAGE:
        return MasterTable_TextBase::GetText("EFFECT_00012");
      case POISON:
        return MasterTable_TextBase::GetText("EFFECT_00003");
      case INCREASE_DAMAGE:
        return MasterTable_TextBase::GetText("EFFECT_00011");
      case FieldCell_ATTACK:
        return MasterTable_TextBase::GetText("EFFECT_00028", {val});
      case FieldCell_HEAL_HP:
        return MasterTable_TextBase::GetText("EFFECT_00029", {val});
      default:
        return {};
    }
  };
  // The brackets stay even for a type without a name, which gives "[]".
  return "[" + name() + "]";
}
