#pragma once

#include "battle/engine/BattleArena.h"
#include "battle/engine/MasterData.h"

// A card's abilities, which fire by themselves at the beginning or the end of certain turns.
class BattleCardAbilityList {
 public:
  BattleCardAbilityList(const BattleArena& arena, Battle::eModeType mode, const IMasterDataCardSkill* skillData);

  // Those that fire now, in the card's order.
  BattleVector<const IMasterDataAbility*> GetActiveAbilityList(int turnNo, bool bTurnBegin) const;
  bool IsAnyActive(int turnNo, bool bTurnBegin) const;
  static bool CheckActuation(const IMasterDataAbility& ability, int turnNo);
  void Release();

 private:
  BattleVector<const IMasterDataAbility*> m_lstTurnBegin;
  BattleVector<const IMasterDataAbility*> m_lstTurnEnd;
};
