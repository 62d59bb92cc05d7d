// What a card plays when its turn comes.
#include "battle/engine/card/BattleCard.h"

using eTurnSkill = ICardTurnSkill::eKind;

const ICardRowSkill* BattleCard::getRowSkill() const {
  if (!m_skillByLevel || currSpGauge() == 0) return nullptr;
  switch (rowIndex()) {
    case 0:
      return m_skillByLevel->GetFrontSkill();
    case 1:
      return m_skillByLevel->GetMiddleSkill();
    case 2:
      return m_skillByLevel->GetBackSkill();
    default:
      return nullptr;
  }
}

// Confusion comes before everything, and a card with a running aura plays nothing else. A special skill is never
// remembered for a repeat.
const ICardTurnSkill* BattleCard::GetTurnSkill() {
  m_lastRowSkillForRepeat = m_statAdd.GetConfuseSkill();
  if (m_lastRowSkillForRepeat) return m_lastRowSkillForRepeat;
  if (m_skillAura || !m_skillByLevel) return nullptr;
  if (currSpGauge() == 0) {
    ResetSpecialGauge(0);
    return m_skillByLevel->GetSpecialSkill();
  }
  return m_lastRowSkillForRepeat = getRowSkill();
}

const ICardTurnSkill* BattleCard::GetLastSkillForRepeat() {
  const ICardTurnSkill* skill = m_lastRowSkillForRepeat;
  m_lastRowSkillForRepeat = nullptr;
  if (!skill || isDead() || isStateAura() || isStateDisableAction()) return nullptr;
  for (int i = 0; i < skill->GetSkillFuncCount(); ++i) {
    const IMasterDataSkillFunc* function = skill->GetSkillFunc(i);
    if (function && function->IsEnableRepeat()) return skill;
  }
  return nullptr;
}

bool BattleCard::CheckActProbabilityAndCheckAuraSkill(const ICardTurnSkill* turnSkill) {
  if (!turnSkill || isStateDisableAction()) return false;
  if (turnSkill->turnSkillKind == eTurnSkill::Confuse) return true;
  const bool isSpecial = turnSkill->turnSkillKind == eTurnSkill::Special;
  if (!turnSkill->CheckActProbability(m_statAdd.Total(isSpecial ? eStatus::RateSpAct : eStatus::RateNormalAct)))
    return false;
  for (int i = 0; i < turnSkill->GetSkillFuncCount() && !m_skillAura; ++i) {
    const IMasterDataSkillFunc* function = turnSkill->GetSkillFunc(i);
    if (function && Skill::IsSkillEffectSortOfAuraType(function->GetEffectType())) setAuraSkill(turnSkill);
  }
  return true;
}

int BattleCard::GetCriticalValue(int idxSkillFunc, const ICardTurnSkill* cardSkill, int& criticalNo) const {
  criticalNo = -1;
  if (!cardSkill || cardSkill->turnSkillKind != eTurnSkill::Row) return 0;
  return static_cast<const ICardRowSkill*>(cardSkill)->GetCriticalValue(
      idxSkillFunc, m_statAdd.Total(eStatus::RateCritical2), criticalNo);
}

void BattleCard::setAuraSkill(const ICardTurnSkill* turnSkill) {
  m_skillAura = turnSkill;
  m_battleState.isStateAura = turnSkill;
}

void BattleCard::CancelAuraSkill(const PlayAt& at) {
  if (!m_skillAura) return;
  setAuraSkill(nullptr);
  at.playData.AddTargetCardEffectEnd(this, eEffectType::AuraState, 0, 0, at.Top());
}
