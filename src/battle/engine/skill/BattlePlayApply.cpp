#include "battle/engine/skill/BattlePlayApply.h"

#include "battle/engine/BattleDeckCell.h"
#include "battle/engine/record/BattlePlayTargetCard.h"

void BattlePlaySkillEffectEnd::AddTargetCardEffectStatLogDecTurn(const BattleCard* card,
                                                                 BattleVector<int16_t> lstStatID) {
  if (!lstStatID.empty()) Add<BattlePlayTargetCardEffectStatLogDecTurn>(card, std::move(lstStatID));
}

void BattlePlaySkillEffectEnd::AddTargetCellEffectEnd(const BattleDeckCell& cell, Skill::eSkillFuncStatusSubType skill,
                                                      int val) {
  Add<BattlePlayFieldEffect>(cell, BattlePlayFieldEffect::eType::FieldEffectEnd, skill, val);
}
