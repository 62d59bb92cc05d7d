// Cancelling statuses. The order in which a counted cancel goes through them is a rule that the servers share.
#include <algorithm>
#include <array>

#include "battle/engine/BattlePlayPhase.h"
#include "battle/engine/BattleTrace.h"
#include "battle/engine/card/BattleCard.h"
#include "battle/engine/card/StatusLoops.h"
#include "util/FindRow.h"

using ePlay = Battle::eEffectType;
using eApply = Battle::eApplyState;
using eStandard = Skill::eStandardEffectType;
using enum eStatus;

namespace {
constexpr eStatus c_plus[] = {AT,
                              AG,
                              RateCritical2,
                              RateNormalAct,
                              RateSpAct,
                              DamageReflection,
                              RateReduceDamage,
                              IgnoreDamage,
                              CoverGuard,
                              IgnoreImmediateDeath,
                              AvoidFatal,
                              Shield,
                              DamageBarrier,
                              DamageTrap,
                              Rebirth,
                              DeathTrap,
                              CancelTrap,
                              PoisonTrap,
                              HealBarrier,
                              AntiLockShield,
                              Chase,
                              Counter,
                              IgnoreEffectDamage};

constexpr eStatus c_minus[] = {AT,
                               AG,
                               RateCritical2,
                               RateNormalAct,
                               RateSpAct,
                               DisableAction,
                               Poison,
                               IgnoreRecovery,
                               RateIncreaseDamage,
                               Undead,
                               IgnoreHeal,
                               InverseAT,
                               InverseAG,
                               Confuse,
                               Target,
                               DamageSpread};

constexpr eStatus c_whole[] = {AT,
                               AG,
                               DisableAction,
                               RateCritical2,
                               RateNormalAct,
                               RateSpAct,
                               DamageReflection,
                               RateReduceDamage,
                               Attribute,
                               Poison,
                               CoverGuard,
                               Target,
                               Chase,
                               Counter,
                               DamageSpread,
                               IgnoreAll,
                               IgnoreDamage,
                               IgnoreEffectDamage,
                               IgnoreHeal,
                               IgnoreImmediateDeath,
                               IgnoreRecovery,
                               IgnoreChangeSTATUS,
                               AvoidFatal,
                               Shield,
                               DamageBarrier,
                               RateIncreaseDamage,
                               DamageTrap,
                               Rebirth,
                               Undead,
                               DeathTrap,
                               CancelTrap,
                               InverseSignedCancel,
                               PoisonTrap,
                               InverseAT,
                               InverseAG,
                               RegenHP,
                               Confuse,
                               HealBarrier,
                               Trans,
                               Curse,
                               Burst,
                               AntiLockShield};

// What an ability gave and a cleared round takes.
constexpr eStatus c_abilitiesOfRound[] = {AT,
                                          AG,
                                          IgnoreAll,
                                          IgnoreImmediateDeath,
                                          IgnoreDamage,
                                          IgnoreChangeStatusFromAbility,
                                          AntiLockShield,
                                          RateReduceDamage,
                                          DamageTrap,
                                          DeathTrap,
                                          DamageBarrierFromAbility,
                                          AvoidFatalFromAbility,
                                          RebirthFromAbility,
                                          AbilityOnHealATUp,
                                          DisableActionTrap,
                                          AbilitySmashChgAT};
constexpr eStatus c_deckSkillsOfRound[] = {RateSpAct, RateIncreaseDamage};

// What a cancel of one effect takes away.
struct Group {
  eStandard type;
  std::array<eStatus, 5> statuses;
  size_t count;

  template <std::same_as<eStatus>... S>
  constexpr Group(eStandard t, S... s) : type(t), statuses{s...}, count(sizeof...(s)) {}
  std::span<const eStatus> Get() const { return {statuses.data(), count}; }
};
constexpr Group c_groups[] = {
    {eStandard::CHG_AT, AT},
    {eStandard::CHG_AG, AG},
    {eStandard::CHG_ATAG, AT, AG},
    {eStandard::INVERSE_AT, InverseAT},
    {eStandard::INVERSE_AG, InverseAG},
    {eStandard::INVERSE_ATAG, InverseAT, InverseAG},
    {eStandard::CHG_ATTR, Attribute},
    {eStandard::REGENE_HP, RegenHP},
    {eStandard::DISABLE_ACTION, DisableAction},
    {eStandard::UNDEAD, Undead},
    {eStandard::CRITICAL2, RateCritical2},
    {eStandard::RateNormalAct, RateNormalAct},
    {eStandard::RateSpAct, RateSpAct},
    {eStandard::REDUCE_DAMAGE, RateReduceDamage},
    {eStandard::INCREASE_DAMAGE, RateIncreaseDamage},
    {eStandard::COVER_GUARD, CoverGuard},
    {eStandard::AVOID_FATAL, AvoidFatal},
    {eStandard::CONFUSE, Confuse},
    {eStandard::IGNORE_ALL, IgnoreAll},
    {eStandard::IGNORE_DAMAGE, IgnoreDamage},
    {eStandard::IGNORE_EFFECT_DAMAGE, IgnoreEffectDamage},
    {eStandard::IGNORE_IMMEDIATE_DEATH, IgnoreImmediateDeath},
    {eStandard::IGNORE_RECOVERY, IgnoreRecovery},
    {eStandard::IGNORE_HEAL_HP, IgnoreHeal},
    {eStandard::IGNORE_CHANGE_STATUS, IgnoreChangeSTATUS},
    {eStandard::ANTI_LOCK_SHIELD, AntiLockShield},
    {eStandard::CANCEL_PROTECT_EFFECT, RateReduceDamage, Shield, DamageBarrier, HealBarrier},
    {eStandard::CANCEL_REFLECT_EFFECT, DamageReflection, DamageTrap},
    {eStandard::CANCEL_IGNORE_DAMAGE_EFFECT, DamageReflection, IgnoreDamage},
    {eStandard::CANCEL_DAMAGE_EFFECT, Poison, Undead, Curse, Burst, DamageSpread},
    {eStandard::CANCEL_BLOCK_ACTION_EFFECT, DisableAction, RateNormalAct, RateSpAct, Confuse, IgnoreRecovery},
    {eStandard::INVERSE_SIGNED_CANCEL, InverseSignedCancel},
    {eStandard::POISON, Poison},
    {eStandard::CURSE, Curse},
    {eStandard::BURST, Burst},
    {eStandard::TRANS, Trans},
    {eStandard::DAMAGE_TRAP, DamageTrap},
    {eStandard::POISON_TRAP, PoisonTrap},
    {eStandard::DEATH_TRAP, DeathTrap},
    {eStandard::CANCEL_TRAP, CancelTrap},
    {eStandard::SHIELD, Shield},
    {eStandard::CANCEL_SHIELD, CancelShield},
    {eStandard::DAMAGE_REFLECTION, DamageReflection},
    {eStandard::DAMAGE_BARRIER, DamageBarrier},
    {eStandard::HEAL_BARRIER, HealBarrier},
    {eStandard::TARGET, Target},
    {eStandard::CHASE, Chase},
    {eStandard::COUNTER, Counter},
    {eStandard::DAMAGE_SPREAD, DamageSpread},
    {eStandard::REBIRTH, Rebirth},
};

std::span<const eStatus> GroupOf(eStandard type) {
  const Group* group = FindRow(c_groups, &Group::type, type);
  return group ? group->Get() : std::span<const eStatus>();
}
}  // namespace

bool BattleCardStatAdd::CancelOne(State& state, eProtection protection, eCheck check, IDs& ended) {
  if (state.isDependentState()) return false;
  if (protection == eProtection::Respected && state.isFromAbility && state.isDisableCancel) return false;
  switch (check) {
    case eCheck::Any:
      break;
    case eCheck::Plus:
      if (state.effectStateSignType != Battle::eEffectStateSignType::Plus) return false;
      break;
    case eCheck::Minus:
      if (state.effectStateSignType != Battle::eEffectStateSignType::Minus) return false;
      break;
    case eCheck::FromDeckSkill:
      if (!Skill::IsDeckSkill(state.masterSkill)) return false;
      break;
    case eCheck::FromAbility:
      if (!state.isFromAbility) return false;
      break;
  }
  ended.push_back(state.statLogID);
  StrikeOff(state);
  StopHolding(state);
  return true;
}

// The newest goes first.
bool BattleCardStatAdd::CancelStatus(eStatus status, eProtection protection, eCheck check, IDs& ended) {
  if (!Has(status)) return false;
  bool isAny = false;
  for (auto state = m_states.rbegin(); state != m_states.rend(); ++state)
    if ((*state)->isHeld && (*state)->status == status) isAny |= CancelOne(**state, protection, check, ended);
  if (isAny) Forget();
  return isAny;
}

int BattleCardStatAdd::CancelStatuses(Statuses statuses, eProtection protection, eCheck check, IDs& ended) {
  int count = 0;
  for (const eStatus status : statuses) count += CancelStatus(status, protection, check, ended);
  return count;
}

// A kind goes as a whole, and one in which nothing could be cancelled doesn't count.
int BattleCardStatAdd::CancelCounted(Statuses requested, eCheck check, const CancelChoice& choice, const PlayAt& at) {
  IDs ended(arena());
  int count = 0;
  if (choice.countMax < 1) {
    count = CancelStatuses(requested, eProtection::Respected, check, ended);
  } else if (choice.order == CancelChoice::c_oldestFirst || choice.order == CancelChoice::c_newestFirst) {
    std::array<eStatus, c_statusCount> ranked;
    auto end = ranked.begin();
    const auto rank = [&](const State* state) {
      if (state->isListed && std::find(ranked.begin(), end, state->status) == end) *end++ = state->status;
    };
    if (choice.order == CancelChoice::c_oldestFirst)
      std::for_each(m_states.begin(), m_states.end(), rank);
    else
      std::for_each(m_states.rbegin(), m_states.rend(), rank);
    for (auto status = ranked.begin(); status != end && count < choice.countMax; ++status)
      if (std::ranges::find(requested, *status) != requested.end())
        count += CancelStatus(*status, eProtection::Respected, check, ended);
  } else {
    BattleTrace::Line(m_card, "nothing is canceled: there is no order {0}", choice.order);
  }
  at.playData.AddTargetCardEffectStatLogEnd(&m_card, std::move(ended));
  return count;
}

eApply BattleCardStatAdd::CheckCancelRefused(const EffectSource& from, const PlayAt& at) {
  if (IsStateIgnoreAll(from.skill, from.atkCard)) return eApply::IgnoredByAll;
  if (isExistIgnoreChangeSTATUS()) return eApply::IgnoredByChangeSTATUS;
  return CheckCancelShieldAct(from.atkCard, at) ? eApply::CancelShield : eApply::Succ;
}

eApply BattleCardStatAdd::CancelStatusAll(const EffectSource& from, const CancelChoice& choice, const PlayAt& at,
                                          Canceled& canceled) {
  const eApply refused = CheckCancelRefused(from, at);
  if (refused != eApply::Succ) return refused;

  bool isPlus = choice.type == CancelChoice::c_plus, isMinus = choice.type == CancelChoice::c_minus;
  if (Has(InverseSignedCancel) && (isPlus || isMinus)) {
    at.playData.AddTargetCardEffectStart(from.atkCard, &m_card, {.bNeedPlayDelay = false},
                                         ePlay::InverseSignedCancelAct, choice.type, 0);
    std::swap(isPlus, isMinus);
  }
  const bool isTrapArmed = from.atkCard && from.atkCard->isAlive() && Has(CancelTrap);
  canceled.cancelTrapValue = isTrapArmed ? Total(CancelTrap) : 0;

  Statuses gathered = c_whole;
  eCheck check = eCheck::Any;
  canceled.type = ePlay::CancelStatusWhole;
  if (isPlus) {
    gathered = c_plus;
    check = eCheck::Plus;
    canceled.type = ePlay::CancelStatusPlusAll;
  } else if (isMinus) {
    gathered = c_minus;
    check = eCheck::Minus;
    canceled.type = ePlay::CancelStatusMinusAll;
  }

  // A card that can't be killed at once keeps its death trap.
  std::array<eStatus, c_statusCount> withoutTrap;
  if (Has(IgnoreImmediateDeath) && !isMinus) {
    const auto end = std::remove_copy(gathered.begin(), gathered.end(), withoutTrap.begin(), DeathTrap);
    gathered = Statuses(withoutTrap.begin(), end);
    canceled.isDeathTrapKept = Has(DeathTrap);
  }

  const int attributes = Count(Attribute);
  canceled.count = CancelCounted(gathered, check, choice, at);
  if (canceled.count > 0) m_card.ApplyATAG();
  if (Count(Attribute) != attributes) {
    canceled.isAttributeCanceled = true;
    applyAttribute();
  }
  canceled.isCancelTrapSprung = isTrapArmed && !Has(CancelTrap);
  return eApply::Succ;
}

eApply BattleCardStatAdd::CancelStatusSingle(const EffectSource& from, eStandard type, const PlayAt& at,
                                             Canceled& canceled) {
  const eApply refused = CheckCancelRefused(from, at);
  if (refused != eApply::Succ) return refused;
  if (type == eStandard::DEATH_TRAP && Has(IgnoreImmediateDeath)) {
    canceled.isDeathTrapKept = Has(DeathTrap);
    return eApply::Succ;
  }

  const int trapValue = Total(CancelTrap);
  const eCheck check = type == eStandard::CANCEL_BLOCK_ACTION_EFFECT ? eCheck::Minus : eCheck::Any;
  IDs ended(arena());
  canceled.count = CancelStatuses(GroupOf(type), eProtection::Respected, check, ended);
  at.playData.AddTargetCardEffectStatLogEnd(&m_card, std::move(ended));

  const bool isAny = canceled.count > 0;
  if (isAny) m_card.ApplyATAG();
  const BattleCardState& state = m_card.battleStateData();
  if (type == eStandard::CHG_AT) canceled.value = state.addAT;
  if (type == eStandard::CHG_AG) canceled.value = state.addAG;
  if (type == eStandard::CHG_ATAG) canceled.value = Battle::CombineToInt(state.addAT, state.addAG);
  if (type == eStandard::CHG_ATTR && isAny) applyAttribute();
  if (type == eStandard::CANCEL_TRAP && isAny) {
    canceled.isCancelTrapSprung = true;
    canceled.cancelTrapValue = trapValue;
  }
  return eApply::Succ;
}

bool BattleCardStatAdd::OnRoundCleared_CancelStatus(BattlePlayPhase& phaseData) {
  constexpr auto Broken = eProtection::Broken;
  IDs ended(arena());
  int count = CancelStatuses(c_deckSkillsOfRound, Broken, eCheck::FromDeckSkill, ended);
  count += CancelStatuses(c_abilitiesOfRound, Broken, eCheck::FromAbility, ended);
  count += CancelStatuses(c_minus, Broken, eCheck::Minus, ended);
  if (count > 0) m_card.ApplyATAG();
  if (CancelStatus(Attribute, Broken, eCheck::Any, ended)) {
    ++count;
    applyAttribute();
  }
  count += CancelStatus(IgnoreAll, Broken, eCheck::Any, ended);
  count += CancelStatus(Rebirth, Broken, eCheck::Any, ended);
  phaseData.AddTargetCardEffectStatLogEnd(&m_card, std::move(ended));
  return count > 0;
}

void BattleCardStatAdd::applyAttribute() {
  const State* newest = Newest(Attribute);
  m_card.SetAttribute(newest ? newest->attr : m_card.initAttrType());
}
