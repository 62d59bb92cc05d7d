// Statuses that are used up, or act on other cards.
#include "battle/engine/BattlePlayPhase.h"
#include "battle/engine/card/BattleCard.h"
#include "battle/engine/card/StatusLoops.h"

using ePlay = Battle::eEffectType;

// The one that a skill gave goes first.
bool BattleCardStatAdd::UseAvoidFatal_IfStateAvoidFatal(const BattleCard* atkCard, const PlayAt& at) {
  for (const eStatus status : {eStatus::AvoidFatal, eStatus::AvoidFatalFromAbility}) {
    if (State* state = FindActive(status, atkCard, &m_card)) {
      EndAndRecord(*state, at);
      return true;
    }
  }
  return false;
}

bool BattleCardStatAdd::CheckCancelShieldAct(const BattleCard* atkCard, const PlayAt& at) {
  State* shield = FindActive(eStatus::CancelShield, atkCard, &m_card);
  if (shield) EndAndRecord(*shield, at);
  return shield;
}

bool BattleCardStatAdd::CancelDamageBarrierFromAbilityBeforeCardAction(BattlePlayPhase& phasePlayData) {
  if (!Has(eStatus::DamageBarrierFromAbility)) return false;
  IDs ended(arena());
  const bool isAny = CancelStatus(eStatus::DamageBarrierFromAbility, eProtection::Broken, eCheck::Any, ended);
  phasePlayData.AddTargetCardEffectStatLogEnd(&m_card, std::move(ended));
  return isAny;
}

BattleCard* BattleCardStatAdd::GetCardCoverGuard(const BattleCard* atkCard, const PlayAt& at) {
  if (!Has(eStatus::CoverGuard)) return nullptr;
  BattleCard* guard = nullptr;
  IDs fallen(arena());
  for (auto state = m_states.rbegin(); state != m_states.rend() && !guard; ++state) {
    State& each = **state;
    if (!each.isHeld || each.status != eStatus::CoverGuard || !each.CheckActiveTerm(atkCard, &m_card)) continue;
    if (each.guardCard && !each.guardCard->isDead()) {
      guard = each.guardCard;
    } else {
      fallen.push_back(each.statLogID);
      StopHolding(each);
      StrikeOff(each);
    }
  }
  Forget();
  at.playData.AddTargetCardEffectStatLogEnd(&m_card, std::move(fallen));
  return guard;
}

// All of them strike, whatever conditions they have.
void BattleCardStatAdd::CheckChaseAct(BattleCard& targetCard, const PlayAt& at) {
  if (!Has(eStatus::Chase)) return;
  at.playData.AddTargetCardEffectApplyState(&m_card, {}, ePlay::Chase, eApplyState::Chase, Count(eStatus::Chase));
  const PlayAt strike{at.playData, true, 0};
  BattlePlaySkillTargetBase hitBack(arena());
  for (const State* chase : Copy(eStatus::Chase))
    targetCard.SetChaseAttack(m_card, chase->attr, chase->statVal, strike, hitBack);
  at.playData.AppendData(hitBack);
  if (targetCard.isDead()) targetCard.onAfterDead(&m_card, strike);
}

bool BattleCardStatAdd::ActPoisonTrap(BattleCard& targetCard, const PlayAt& at) {
  if (!Has(eStatus::PoisonTrap)) return false;
  bool isAny = false;
  const PlayAt deeper = at.NoDelay().Deeper();
  for (const State* trap : Copy(eStatus::PoisonTrap)) {
    if (!trap->CheckActiveTerm(&m_card, &m_card)) continue;
    isAny = true;
    at.playData.AddTargetCardEffectApplyState(&m_card, deeper, ePlay::PoisonTrap, eApplyState::PoisonTrap);
    const int poison = Skill::ConvEffectValueToStatValue(&m_card, trap->statVal, 0);
    targetCard.AddStatus(eStatus::Poison, {.atkCard = &m_card}, {.val = poison}, trap->statVal2, deeper);
  }
  return isAny;
}

// The killer of a card is told about its trap even when there is none.
void BattleCardStatAdd::CheckDiasbleActionTrapAct(BattleCard& atkCard, const PlayAt& at) {
  const State* present = Newest(eStatus::DisableActionTrap);
  const std::string_view name =
      present && present->masterSkill ? present->masterSkill->GetSkillName() : std::string_view();
  const bool isSprung = present && present->CheckActiveTerm(&atkCard, &m_card);
  at.playData.AddTargetCardEffectApplyState(
      &m_card, at.NoDelay(), ePlay::DisableActionTrap,
      isSprung ? eApplyState::DisableActionTrap : eApplyState::DisableActionTrapActFail, 0, name);
  if (isSprung)
    atkCard.AddStatus(eStatus::DisableAction, {.atkCard = &m_card}, {}, present->statVal, at.NoDelay().Deeper());
}
