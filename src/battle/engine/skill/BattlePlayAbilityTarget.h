#pragma once

#include <span>

#include "battle/engine/skill/BattlePlaySkillFuncTarget.h"

// One ability of a card, and whom it reached.
class BattlePlayAbilityTarget final : public BattlePlayCardSkillTarget {
 public:
  BattlePlayAbilityTarget(const BattleArena& arena, const IMasterDataAbility& ability)
      : BattlePlayCardSkillTarget(arena), abilitySkill(ability) {}

  // Plays those that fire now. Answers the team that has nobody left, or -1.
  static int PlayAbility(BattlePlayPhase& phasePlayData, BattleCard& atkCard,
                         std::span<const IMasterDataAbility* const> lstAbility, BattleTeamList& teamList);
  void MakeSkillTargetLog(BattleLogBlockGroup& log, const BattlePlayActCard& actCard) const override;

  const IMasterDataAbility& abilitySkill;

 private:
  void doPlayAbility(BattleCard& card, BattleTeamList& teamList, int& idxAllDeadTeam);
  void AddAbilityEffect(BattleCard& card, BattleTeamList& teamList, const CardList& targets);
};
