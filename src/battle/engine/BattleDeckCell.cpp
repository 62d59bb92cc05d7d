#include "battle/engine/BattleDeckCell.h"

#include <algorithm>

#include "battle/engine/BattleTeamList.h"
#include "battle/engine/card/BattleCard.h"
#include "battle/engine/record/BattlePlayCard.h"
#include "battle/engine/skill/BattlePlayApply.h"

int BattleDeckCell::teamIndex() const {
  return m_battleTeam.teamIndex;
}

void BattleDeckCell::SetCard(BattleCard* card) {
  m_dataCard = card;
  m_battleTeam.teamList().ForgetActingOrder();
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
    fieldStatusApplyData.AddFieldStatusEffectApply(*this, each);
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

void BattlePlaySkillTargetBase::AddFieldStatusEffectApply(const BattleDeckCell& cell, const FieldStatusEffect& effect) {
  using enum Skill::eSkillFuncStatusSubType;
  using eStat = BattleCard::eStatType;
  if (cell.isEmpty() || cell.cardData()->isDead()) return;
  BattleCard& card = *cell.cardData();
  const int value = effect.effectValue, turns = effect.effectTurnCount;
  Add<BattlePlayFieldEffect>(cell, BattlePlayFieldEffect::eType::FieldEffectApply, effect.skillType, value);

  const EffectSource from{.ownerSkill = effect.turnSkill, .skill = effect.skillFunc};
  const PlayAt at{*this, true};
  const auto change = [&](eStat stat, const PlayAt& where) {
    card.AddChange(
        from, {.stat = stat, .delta = value, .bUp = effect.isPlusValue, .cntTurn = turns, .bNeedEndLog = false}, where);
  };
  const auto lay = [&](eStatus status) { card.AddStatus(status, from, {.val = value}, turns, at); };
  switch (effect.skillType) {
    case CHG_AT:
      return change(eStat::AT, at);
    case CHG_AG:
      return change(eStat::AG, at);
    case CHG_ATAG:
      change(eStat::AT, at);
      return change(eStat::AG, at.Deeper());
    case REDUCE_DAMAGE:
      return lay(eStatus::RateReduceDamage);
    case POISON:
      return lay(eStatus::Poison);
    case INCREASE_DAMAGE:
      return lay(eStatus::RateIncreaseDamage);
    case FieldCell_ATTACK: {
      BattleCard::Hit hit;
      hit.atkVal = value;
      hit.atkAttr = effect.skillFunc ? effect.skillFunc->GetEffectAttr() : Card::eAttributeType::NONE;
      card.SetPhysicalDamage(from, hit, at);
      return;
    }
    case FieldCell_HEAL_HP:
      return card.HealFromAbilityOrDeckSkill(from, Skill::SplitEffectValue(value), false, at);
    default:
      return;
  }
}
