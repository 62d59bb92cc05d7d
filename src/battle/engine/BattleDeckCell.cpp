#include "battle/engine/BattleDeckCell.h"

#include <algorithm>

#include "battle/engine/BattleTeam.h"
#include "battle/engine/card/BattleCard.h"
#include "battle/engine/skill/BattlePlayApply.h"

int BattleDeckCell::teamIndex() const {
  return m_battleTeam.teamIndex;
}

void BattleDeckCell::SetCard(BattleCard* card) {
  m_dataCard = card;
  if (card) card->LinkToDeckCellData(this);
}

bool BattleDeckCell::AddFieldStatusEffect(const FieldStatusEffect& effect) {
  const auto same = std::ranges::find(m_lstFieldStatusEffect, effect.skillType, &FieldStatusEffect::skillType);
  if (same == m_lstFieldStatusEffect.end()) {
    m_lstFieldStatusEffect.push_back(effect);
    return false;
  }
  *same = effect;
  return true;
}

void BattleDeckCell::FieldStatusEffectApply(BattlePlayFieldStatusEffectApply& fieldStatusApplyData) {
  for (const FieldStatusEffect& each : m_lstFieldStatusEffect)
    fieldStatusApplyData.AddFieldStatusEffectApply(*this, m_dataCard, each.skillType, each.turnSkill, each.skillFunc,
                                                   each.effectValue, each.isPlusValue, each.effectTurnCount);
}

// One that was placed for n turns is still given at the n + 1st turn's start, and removed right after.
void BattleDeckCell::DecFieldStatusEffectTurnCount(BattlePlaySkillEffectEnd& skillEfxEndData) {
  for (auto each = m_lstFieldStatusEffect.begin(); each != m_lstFieldStatusEffect.end();) {
    if (each->turnCount < 1) {
      const FieldStatusEffect over = *each;
      each = m_lstFieldStatusEffect.erase(each);
      skillEfxEndData.AddTargetCellEffectEnd(*this, over.skillType, over.effectValue);
    } else {
      --each->turnCount;
      ++each;
    }
  }
}

bool BattleDeckCell::FieldStatusEffectCancel() {
  const bool hadAny = isExistFieldStatusEffect();
  m_lstFieldStatusEffect.clear();
  return hadAny;
}
