#pragma once

#include "battle/engine/MasterData.h"

// The skill that a whole deck has. It fires in the turn that its player chose.
class BattleDeckSkill final : public IBattleSkill {
 public:
  BattleDeckSkill(const IMasterDataDeckSkill& skill, int level, uint8_t turn)
      : BattleDeckSkill(skill, level, skill.GetEffectValue(level), turn) {}
  BattleDeckSkill(const IMasterDataDeckSkill& skill, int level, int value, uint8_t turn)
      : masterDeckSkill(skill), deckSkillLevel(level), effectValueByLevel(value), activeTurn(turn) {}

  Skill::eDeckSkillRangeType targetType() const { return masterDeckSkill.GetTargetTeam(); }
  bool isAimed() const {
    return targetType() >= Skill::eDeckSkillRangeType::SELF && targetType() <= Skill::eDeckSkillRangeType::BOTH;
  }

  const IMasterDataDeckSkill& masterDeckSkill;
  const int deckSkillLevel;
  const int effectValueByLevel;  // 0: it never fires
  const uint8_t activeTurn;
};
