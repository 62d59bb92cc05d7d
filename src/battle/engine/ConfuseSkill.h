#pragma once

#include "battle/engine/SkillRecords.h"

// What a confused card does instead of its own skill: it hits anybody, on either side.
class Skill::ConfuseAttack final : public SkillFuncRecord {
 public:
  ConfuseAttack(Card::eAttributeType attr, int value) : m_effectAttr(attr), m_effectValue(value) {}

  int GetPID() const override { return -1; }
  eRangeType GetBehaviorTermRange() const override { return eRangeType::NONE; }
  eTermType GetBehaviorTermType() const override { return eTermType::None; }
  int16_t GetBehaviorTermVal() const override { return 0; }
  eRangeType GetTargetRange() const override { return eRangeType::ABS_BOTH_RND_1; }
  eRowFlag GetTargetRowFlag() const override { return eRowFlag::All; }
  eTermType GetTargetTermType() const override { return eTermType::None; }
  int16_t GetTargetTermVal() const override { return 0; }
  Card::eAttributeType GetTargetTermAttr() const override { return Card::eAttributeType::NONE; }
  eGenderFlag GetTargetTermGender() const override { return eGenderFlag::AllMask; }
  eTermType GetActiveTermType() const override { return eTermType::None; }
  int16_t GetActiveTermVal() const override { return 0; }
  eSkillFuncEffectType GetEffectType() const override { return eSkillFuncEffectType::ATTACK; }
  int16_t GetEffectSubType() const override { return 0; }
  int GetEffectVal() const override { return m_effectValue; }
  Card::eAttributeType GetEffectAttr() const override { return m_effectAttr; }
  int GetParam1() const override { return 0; }
  int GetParam2() const override { return 0; }
  int GetParam3() const override { return 0; }
  int GetParam4() const override { return 0; }
  uint8_t GetAttackTimes() const override { return 0; }
  // Its one random pick is no aimed attack: cards that draw attacks don't draw this one.
  bool IsTargetRangeSingle() const override { return false; }
  bool IsTargetRangeAll() const override { return false; }

 private:
  Card::eAttributeType m_effectAttr;
  int m_effectValue;
};

// That one attack as a skill, which always comes.
class Skill::ConfuseSkill final : public ICardTurnSkill {
 public:
  ConfuseSkill(Card::eAttributeType attr, int value) : ICardTurnSkill(eKind::Confuse), m_skillFunc(attr, value) {}

  std::string_view GetSkillName() const override { return {}; }
  int GetSkillFuncCount() const override { return 1; }
  const IMasterDataSkillFunc* GetSkillFunc(int) const override { return &m_skillFunc; }
  bool CheckActProbability(int) const override { return true; }

 private:
  ConfuseAttack m_skillFunc;
};
