#include "battle/engine/skill/BattlePlayAbilityTarget.h"

#include "battle/engine/BattlePlayPhase.h"
#include "battle/engine/BattleTeamList.h"
#include "battle/engine/BattleTrace.h"
#include "battle/engine/card/BattleCard.h"
#include "battle/engine/record/BattlePlayCard.h"
#include "util/FindRow.h"

using eAbility = Skill::eAbilityEffectType;

namespace {
// Abilities that lay a status with their value as it is written, or none.
struct PlainAbility {
  eAbility type;
  eStatus status;
  bool hasValue = false;
};
constexpr PlainAbility c_plain[] = {
    {eAbility::Ignore_All, eStatus::IgnoreAll},
    {eAbility::Ignore_IMMEDIATE_DEATH, eStatus::IgnoreImmediateDeath},
    {eAbility::Ignore_Damage, eStatus::IgnoreDamage},
    {eAbility::DamageTrap, eStatus::DamageTrap, true},
    {eAbility::Ignore_ChangeSTATUS, eStatus::IgnoreChangeStatusFromAbility},
    {eAbility::DISABLE_ACTION_TRAP, eStatus::DisableActionTrap, true},
    {eAbility::DeathTrap, eStatus::DeathTrap, true},
    {eAbility::Smash_CHG_AT, eStatus::AbilitySmashChgAT, true},
    {eAbility::AntiLockShield, eStatus::AntiLockShield},
    {eAbility::Shield, eStatus::Shield},
    {eAbility::AVOID_FATAL, eStatus::AvoidFatalFromAbility},
    {eAbility::ON_HEAL_AT_UP, eStatus::AbilityOnHealATUp, true},
};

bool IsNotYetImplemented(eAbility type) {
  return type == eAbility::ToEliminatorDamageInc || type == eAbility::Enforce_Trap || type == eAbility::Ability21 ||
         type == eAbility::Ability23 || type == eAbility::Ability24 || type == eAbility::Ability25;
}
}  // namespace

// No roll, no critical, and not even a card that can't act is kept from it.
int BattlePlayAbilityTarget::PlayAbility(BattlePlayPhase& phasePlayData, BattleCard& atkCard,
                                         std::span<const IMasterDataAbility* const> lstAbility,
                                         BattleTeamList& teamList) {
  if (lstAbility.empty()) return -1;
  BattleArena arena = phasePlayData.arena();
  auto* actCard = arena.new_object<BattlePlayActCardAbility>(arena, &atkCard);
  phasePlayData.AddActData(actCard);
  BattlePlayAbilityTarget* record = nullptr;
  int idxAllDeadTeam = -1;
  for (const IMasterDataAbility* ability : lstAbility) {
    if (IsNotYetImplemented(ability->GetEffectType())) {
      BattleTrace::Line(atkCard, "ability {0}: {1} has no rule", ability->GetPID(), ability->GetEffectType());
      continue;
    }
    BattleTrace::Line(atkCard, "ability {0}: {1}", ability->GetPID(), ability->GetEffectType());
    record = arena.new_object<BattlePlayAbilityTarget>(arena, *ability);
    actCard->AddSkillTargetData(record);
    if (teamList.CheckBehaviorTerm(*ability, atkCard)) record->doPlayAbility(atkCard, teamList, idxAllDeadTeam);
    if (idxAllDeadTeam >= 0) break;
  }
  if (record && atkCard.isDead())
    record->AddTargetCardDead(&atkCard, {}, eEffectType::Death, Battle::eApplyState::Succ);
  return idxAllDeadTeam;
}

void BattlePlayAbilityTarget::doPlayAbility(BattleCard& card, BattleTeamList& teamList, int& idxAllDeadTeam) {
  TargetInfo info;
  const CardList targets = teamList.GetTargetCardList(card, nullptr, abilitySkill, info);
  SetTargetInfo(info);
  if (SetTargets(targets, info.isRandom) == 0) return;
  AddAbilityEffect(card, teamList, targets);
  idxAllDeadTeam = teamList.GetAllDeadTeamIndex();
}

void BattlePlayAbilityTarget::AddAbilityEffect(BattleCard& card, BattleTeamList& teamList, const CardList& targets) {
  const EffectSource from{.skill = &abilitySkill, .atkCard = &card};
  const eAbility type = abilitySkill.GetEffectType();
  const int value = abilitySkill.GetEffectVal(), turns = abilitySkill.GetEffectTurn();
  if (const PlainAbility* row = FindRow(c_plain, &PlainAbility::type, type))
    return AddStatus(row->status, from, targets, {.val = row->hasValue ? value : 0}, turns);

  const Skill::RateOrAmount rateOrAmount = Skill::SplitEffectValue(value);
  switch (type) {
    case eAbility::CHG_AT:
      return AddChangeByRate(from, targets, {eBattleCardStat::AT, rateOrAmount, eRateOf::Base, turns});
    case eAbility::CHG_AG:
      return AddChangeByRate(from, targets, {eBattleCardStat::AG, rateOrAmount, eRateOf::Base, turns});
    case eAbility::CHG_SpGauge: {
      const int delta = abilitySkill.CalcAttackValue(&card);
      return ForEachTarget(targets, [&](BattleCard& target, const PlayAt& at) {
        target.AddSpGauge(from, delta, abilitySkill.IsDupCheckSpecialGauge(), at);
      });
    }
    case eAbility::HEAL_HP:
    case eAbility::HEAL_HP_UNLIMITED:
      return HealFromDeckSkill(from, targets, rateOrAmount, type == eAbility::HEAL_HP_UNLIMITED);
    case eAbility::REDUCE_DAMAGE:
      return AddStatus(eStatus::RateReduceDamage, from, targets, {.val = value < 0 ? -value : value}, turns);
    case eAbility::CANCEL_STATUS:
      return CancelStatusEffect(from, targets, value, {});
    case eAbility::AT_byTeamCardAttr: {
      const int count = teamList.GetDeckAliveAttrCardCount(card.teamIndex(), abilitySkill.GetEffectValAttr());
      return AddChange(eStat::AT, from, targets, count * value, true, turns);
    }
    case eAbility::DAMAGE_BARRIER:
      return AddStatus(eStatus::DamageBarrierFromAbility, from, targets, {.val = abilitySkill.CalcAttackValue(&card)},
                       turns);
    case eAbility::REBIRTH:
      return AddStatus(eStatus::RebirthFromAbility, from, targets, {.val = 0, .val2 = value}, turns);
    default:
      return;
  }
}
