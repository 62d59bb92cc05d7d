#include "battle/engine/card/BattleCardAccumState.h"

#include <algorithm>

#include "battle/engine/BattleTeamList.h"
#include "battle/engine/card/BattleCard.h"

namespace {
// Statuses that meet hits: their condition is asked of the attacker.
bool AsksAttacker(Skill::eStandardEffectType type) {
  using enum Skill::eStandardEffectType;
  constexpr Skill::eStandardEffectType c_types[] = {
      REDUCE_DAMAGE, INCREASE_DAMAGE,   COVER_GUARD,          AVOID_FATAL,
      IGNORE_ALL,    IGNORE_DAMAGE,     IGNORE_EFFECT_DAMAGE, TRANS,
      DAMAGE_TRAP,   POISON_TRAP,       DISABLE_ACTION_TRAP,  SHIELD,
      CANCEL_SHIELD, DAMAGE_REFLECTION, DAMAGE_BARRIER,       HEAL_BARRIER};
  return std::ranges::find(c_types, type) != std::end(c_types);
}
}  // namespace

int16_t BattleCardAccumState::remainTurnCount() const {
  const BattleCardAccumState* state = this;
  while (state->ownerState) state = state->ownerState;
  return state->ownTurnCount;
}

int BattleCardAccumState::mainValueForStatLog() const {
  switch (status) {
    case eStatus::Attribute:
      return static_cast<int>(attr);
    case eStatus::CoverGuard:
      return guardCard ? guardCard->PID() : 0;
    case eStatus::Rebirth:
    case eStatus::RebirthFromAbility:
      return statVal2;
    default:
      return statVal;
  }
}

int BattleCardAccumState::abilityDupCheckID() const {
  return Skill::IsAbility(masterSkill) ? static_cast<const IMasterDataAbility*>(masterSkill)->GetDupCheckID() : 0;
}

bool BattleCardAccumState::DecTurnCount() {
  if (isDependentState()) return true;
  ownTurnCount = static_cast<int16_t>(ownTurnCount - 1);
  return ownTurnCount > 0;
}

bool BattleCardAccumState::CheckActiveTerm(const BattleCard* atkCard, const BattleCard* selfCard) const {
  if (!masterSkill || Skill::IsDeckSkill(masterSkill)) return true;
  const auto& skill = static_cast<const IMasterDataCardSkillBase&>(*masterSkill);
  const Skill::eTermType type = skill.GetActiveTermType();
  if (type == Skill::eTermType::None) return true;
  const BattleCard* card = AsksAttacker(skill.GetStandardEffectType()) ? atkCard : selfCard;
  return card &&
         BattleTeamList::CheckActiveTerm(card, dynamic_cast<const ICardTurnSkill*>(ownerBattleSkill), &skill, type);
}

void BattleCardAccumState::Release() {
  ownerState = nullptr;
  ownerBattleSkill = nullptr;
  masterSkill = nullptr;
}
