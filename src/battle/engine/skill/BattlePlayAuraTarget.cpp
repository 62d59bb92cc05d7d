#include "battle/engine/BattlePlayPhase.h"
#include "battle/engine/BattleTeamList.h"
#include "battle/engine/BattleTrace.h"
#include "battle/engine/card/BattleCard.h"
#include "battle/engine/record/BattlePlayCard.h"
#include "battle/engine/skill/BattlePlaySkillFuncTarget.h"

using eType = Skill::eSkillFuncEffectType;
using eSub = Skill::eSkillFuncStatusSubType;
using ePlay = Battle::eEffectType;

// An aura needs no roll and has no criticals. It plays in every phase of its kind while it runs.
int BattlePlayAuraTarget::PlayAuraSkill(BattlePlayPhase& phasePlayData, BattleCard& atkCard, bool bStartPhase,
                                        BattleTeamList& teamList, int& ascendingAG_RemainTurn) {
  const ICardTurnSkill* aura = atkCard.auraSkill();
  if (!aura) return -1;
  atkCard.CancelDamageBarrierFromAbilityBeforeCardAction(phasePlayData);

  BattleArena arena = phasePlayData.arena();
  const eType type = bStartPhase ? eType::AURA : eType::AURA_R;
  CardList lstSF1TargetCards;
  const Act act{atkCard, *aura, teamList, lstSF1TargetCards};
  BattlePlayActCardAura* actCard = nullptr;
  BattlePlayAuraTarget* record = nullptr;
  int idxAllDeadTeam = -1;
  for (int i = 0; i < aura->GetSkillFuncCount() && idxAllDeadTeam < 0; ++i) {
    const IMasterDataSkillFunc* function = aura->GetSkillFunc(i);
    if (!function || function->GetEffectType() != type) continue;
    if (!actCard) {
      const bool isEnabled = !atkCard.isStateDisableAction();
      actCard = arena.new_object<BattlePlayActCardAura>(arena, &atkCard, aura, isEnabled);
      phasePlayData.AddActData(actCard);
      BattleTrace::Line(atkCard, "its aura works: {0}", isEnabled);
      if (!isEnabled) return -1;
    }
    const int times = std::max<int>(function->GetAttackTimes(), 1);
    for (int time = 0; time < times && idxAllDeadTeam < 0; ++time) {
      record = arena.new_object<BattlePlayAuraTarget>(arena, *function, i, aura->GetSkillFuncCount());
      actCard->AddSkillTargetData(record);
      if (!teamList.CheckBehaviorTerm(*function, atkCard)) break;
      record->doPlayAuraSkill(act, idxAllDeadTeam, ascendingAG_RemainTurn);
    }
  }
  if (record && atkCard.isDead()) record->AddTargetCardDead(&atkCard, {}, ePlay::Death, Battle::eApplyState::Succ);
  return idxAllDeadTeam;
}

void BattlePlayAuraTarget::doPlayAuraSkill(const Act& act, int& idxAllDeadTeam, int& ascendingAG_RemainTurn) {
  const auto subType = static_cast<eSub>(masterSkillFunc.GetEffectSubType());
  if (subType == eSub::Aura_CREATE_TOKEN) return CreateTokenFamilia(act, masterSkillFunc.GetParam1());

  CardList found;
  CardList* targets = FindTargets(act, found);
  if (!targets || !SetSkillEffectTargets(*targets, act.card, subType)) return;
  AddAuraEffect(act, *targets, ascendingAG_RemainTurn);
  act.card.ProcessKillCardsEffects(*this);
  idxAllDeadTeam = act.teamList.GetAllDeadTeamIndex();
  SaveSF1TargetCards(act, *targets);
}

void BattlePlayAuraTarget::AddAuraEffect(const Act& act, CardList& targets, int& ascendingAG_RemainTurn) {
  const EffectSource from = From(act);
  const EffectSource unowned{.skill = &masterSkillFunc, .atkCard = &act.card};
  const IMasterDataSkillFunc& function = masterSkillFunc;
  switch (const auto subType = static_cast<eSub>(function.GetEffectSubType())) {
    case eSub::Aura_ATTACK:
      return AttackCards(from, function, targets, function.GetEffectAttr(), CalcAttackValue(act.card), false);
    case eSub::Aura_HEAL_HP:
      return HealFromSkillFunc(unowned, targets, CalcAttackValue(act.card), function.GetParam1() > 0);
    case eSub::Aura_RECOVERY:
      return ForEachTarget(targets, [&](BattleCard& card, const PlayAt& at) {
        card.SetRecoveryBySkillFunc(&act.card, function.GetEffectVal(), at);
      });
    case eSub::Aura_IMMEDIATE_DEATH:
      return SetCardsForceDeath(unowned, targets, true);
    case eSub::Aura_CANCEL_STATUS:  // its parameters stand one place later than in a skill that cancels
      return CancelStatusEffect(unowned, targets, function.GetEffectVal(),
                                {function.GetParam1(), function.GetParam2(), function.GetParam3()});
    case eSub::Aura_AVERAGE_HP:
      return SetAverageHP(from, targets, function.GetParam1() == 1);
    case eSub::Aura_CANCEL_AURA:
      return CancelAuraSkill(targets);
    case eSub::Aura_AscendingSortAG:
      AddTargetCardEffectStart(nullptr, nullptr, {}, ePlay::AscendingSortAG,
                               Battle::IsDescendingAG(ascendingAG_RemainTurn) ? 1 : 2, 0);
      ascendingAG_RemainTurn = 0;
      return;
    default:
      return addStatusEffect(act, targets, subType);
  }
}
