#include "battle/engine/card/BattleCardAbilityList.h"

#include <algorithm>

BattleCardAbilityList::BattleCardAbilityList(const BattleArena& arena, Battle::eModeType mode,
                                             const IMasterDataCardSkill* skillData)
    : m_lstTurnBegin(arena), m_lstTurnEnd(arena) {
  if (!skillData) return;
  for (const ICardAbility* each : skillData->GetAbilities()) {
    const IMasterDataAbility* ability = each ? each->GetMasterAbility() : nullptr;
    if (!ability) continue;
    const bool isForEliminators = ability->GetEffectType() == Skill::eAbilityEffectType::ToEliminatorDamageInc;
    if (isForEliminators && mode != Battle::eModeType::WAR_ELIMINATOR) continue;
    if (ability->GetActiveTiming() == Skill::eTurnTiming::TURN_BEGIN) m_lstTurnBegin.push_back(ability);
    if (ability->GetActiveTiming() == Skill::eTurnTiming::TURN_END) m_lstTurnEnd.push_back(ability);
  }
}

BattleVector<const IMasterDataAbility*> BattleCardAbilityList::GetActiveAbilityList(int turnNo, bool bTurnBegin) const {
  const auto& abilities = bTurnBegin ? m_lstTurnBegin : m_lstTurnEnd;
  BattleVector<const IMasterDataAbility*> active(abilities.get_allocator());
  for (const IMasterDataAbility* ability : abilities)
    if (CheckActuation(*ability, turnNo)) active.push_back(ability);
  return active;
}

bool BattleCardAbilityList::IsAnyActive(int turnNo, bool bTurnBegin) const {
  return std::ranges::any_of(bTurnBegin ? m_lstTurnBegin : m_lstTurnEnd,
                             [turnNo](const IMasterDataAbility* ability) { return CheckActuation(*ability, turnNo); });
}

bool BattleCardAbilityList::CheckActuation(const IMasterDataAbility& ability, int turnNo) {
  const int first = ability.GetActiveTurn();
  const int interval = ability.GetActiveInterval();
  if (turnNo <= first) return turnNo == first;
  return interval != 0 && (turnNo - first) % interval == 0;
}

void BattleCardAbilityList::Release() {
  m_lstTurnBegin.clear();
  m_lstTurnEnd.clear();
}
