// Adding statuses: what may be added, and how it begins.
#include <algorithm>

#include "battle/engine/card/BattleCard.h"
#include "battle/engine/card/StatusLoops.h"
#include "battle/engine/record/BattlePlayTargetCard.h"

using eApply = Battle::eApplyState;
using eSign = Battle::eEffectStateSignType;

namespace {
// Whether there is an entry of an ability with the same id is asked of these kinds.
constexpr eStatus c_dupChecked[] = {eStatus::AT,
                                    eStatus::AG,
                                    eStatus::RateReduceDamage,
                                    eStatus::IgnoreDamage,
                                    eStatus::DamageTrap,
                                    eStatus::IgnoreChangeStatusFromAbility,
                                    eStatus::DisableActionTrap,
                                    eStatus::DeathTrap,
                                    eStatus::AbilitySmashChgAT,
                                    eStatus::AntiLockShield,
                                    eStatus::Shield};

eSign SignOf(StatusKind::eSign sign, int val) {
  switch (sign) {
    case StatusKind::eSign::Plus:
      return eSign::Plus;
    case StatusKind::eSign::Minus:
      return eSign::Minus;
    case StatusKind::eSign::ByValue:
      return val > 0 ? eSign::Plus : val < 0 ? eSign::Minus : eSign::None;
    default:
      return eSign::None;
  }
}
}  // namespace

eApply BattleCardStatAdd::AddStatus(eStatus status, const EffectSource& from, StatusValues& values, int cntTurn,
                                    const PlayAt& at, State*& state) {
  state = nullptr;
  if (status == eStatus::DisableActionTrap) {
    ReplaceDisableActionTrap(from, values, cntTurn, at);
  } else {
    const eApply ignored = CheckIgnored(from.skill, from.atkCard);
    if (ignored != eApply::Succ) return ignored;
  }
  const bool isActRate = status == eStatus::RateNormalAct || status == eStatus::RateSpAct;
  const bool isLock = status == eStatus::DisableAction || (isActRate && values.val < 0);
  if (isLock && UseAntiLockShieldIfActive(from.atkCard, at)) return eApply::IgnoredByAntiLockShield;
  if (status == eStatus::RateReduceDamage && CheckAbilityDup(from.skill)) {
    values.val = 0;
    return eApply::CannotDup;
  }
  if (KindOf(status).holds == StatusKind::eHolds::One && Has(status)) return eApply::CannotDup;
  state = &Hold(status, from, values, cntTurn);
  return eApply::Succ;
}

eApply BattleCardStatAdd::AddChange(const EffectSource& from, StatChange& change, bool& bInversed, State*& state) {
  const bool isAT = change.stat == eBattleCardStat::AT;
  // An ability's change of AT isn't turned round, its change of AG is.
  bInversed = isAT ? Has(eStatus::InverseAT) && !Skill::IsAbility(from.skill) : Has(eStatus::InverseAG);
  state = nullptr;
  const eApply ignored = CheckIgnored(from.skill, from.atkCard);
  if (ignored != eApply::Succ) return ignored;
  if (CheckAbilityDup(from.skill)) {
    change.delta = 0;
    return eApply::CannotDup;
  }
  if (bInversed) change.delta = -change.delta;
  state = &Hold(isAT ? eStatus::AT : eStatus::AG, from, {.val = change.delta}, change.cntTurn);
  state->isNeedEndLog = change.bNeedEndLog;
  state->effectStateSignType = change.bUp != bInversed ? eSign::Plus : eSign::Minus;
  return eApply::Succ;
}

// For each card that was killed, by its cost. This lasts as long as the ability's own status.
void BattleCardStatAdd::AddChangeATBySmashChgATUp(std::span<BattleCard* const> lstKillCard, const PlayAt& at) {
  const State* smash = Newest(eStatus::AbilitySmashChgAT);
  if (!smash) return;
  int sum = 0;
  for (const BattleCard* killed : lstKillCard) sum += Skill::ApplyStatRateToInt(killed->cost(), smash->statVal);

  State& raise = Hold(eStatus::AT, {.skill = smash->masterSkill}, {.val = sum}, 0);
  raise.ownerState = smash;
  raise.isDisableCancel = true;
  raise.isNeedEndLog = false;
  raise.effectStateSignType = eSign::Plus;
  m_card.ApplyATAG();
  at.playData.Add<BattlePlayTargetCardEffectAct>(&m_card, smash->masterSkill);
  at.playData.AddTargetCardEffectApplyStart(nullptr, &m_card, &raise, {}, Battle::eEffectType::Ability_SmashChangeATAct,
                                            sum, 0);
}

void BattleCardStatAdd::AddChangeATByHealATUp(int addHP, const PlayAt& at) {
  constexpr int c_turns = 20;
  const BattleVector<State*> abilities = Copy(eStatus::AbilityOnHealATUp);
  if (abilities.empty()) return;
  BattleVector<const State*> raises(arena());
  int sum = 0;
  for (const State* ability : abilities) {
    const int delta = Skill::ApplyStatRateToInt(addHP, ability->statVal);
    State& raise = Hold(eStatus::AT, {.skill = ability->masterSkill}, {.val = delta}, c_turns);
    raise.effectStateSignType = eSign::Plus;
    raises.push_back(&raise);
    sum += delta;
  }
  m_card.ApplyATAG();
  at.playData.AddTargetCardEffectApplyStart(nullptr, &m_card, raises, at, Battle::eEffectType::AT_ByHeal, sum, 0);
}

BattleCardAccumState& BattleCardStatAdd::Hold(eStatus status, const EffectSource& from, const StatusValues& values,
                                              int cntTurn) {
  State& state = *arena().new_object<State>();
  state.status = status;
  state.ownerBattleSkill = from.ownerSkill;
  state.masterSkill = from.skill;
  state.ownTurnCount = static_cast<int16_t>(cntTurn);
  state.statVal = values.val;
  state.statVal2 = values.val2;
  state.attr = values.attr;
  state.effectStateSignType = SignOf(KindOf(status).sign, values.val);
  state.isFromAbility = Skill::IsAbility(from.skill);
  if (status == eStatus::CoverGuard) state.guardCard = from.atkCard;
  if (status == eStatus::Confuse) {
    state.confuseSkill = arena().new_object<Skill::ConfuseSkill>(values.attr, values.val);
    state.statVal = 0;
  }
  if (state.isFromAbility) Protect(state);

  m_idBattleStatLog = static_cast<int16_t>(m_idBattleStatLog + 1);
  state.statLogID = m_idBattleStatLog;
  m_states.push_back(&state);
  ++m_counts[static_cast<int>(status)];
  m_kinds |= Bit(status);
  return state;
}

void BattleCardStatAdd::Protect(State& state) {
  const StatusKind::eProtect protect = KindOf(state.status).protect;
  state.isDisableCancel = protect == StatusKind::eProtect::Yes;
  if (protect != StatusKind::eProtect::WhenTwo || !Has(state.status)) return;
  state.isDisableCancel = true;
  ForEach(state.status, [](State& other) {
    if (other.isFromAbility && !other.isDependentState()) other.isDisableCancel = true;
  });
}

// A second trap takes the place of the first, but the one of the higher skill, or the longer one of the same, keeps its
// numbers.
void BattleCardStatAdd::ReplaceDisableActionTrap(const EffectSource& from, StatusValues& values, int& cntTurn,
                                                 const PlayAt& at) {
  State* present = Newest(eStatus::DisableActionTrap);
  if (!present) return;
  const int presentID = present->masterSkill ? present->masterSkill->GetPID() : 0;
  const int newID = from.skill ? from.skill->GetPID() : 0;
  if (presentID > newID || (presentID == newID && present->remainTurnCount() > cntTurn)) {
    values.val = present->statVal;
    cntTurn = present->remainTurnCount();
  }
  EndAndRecord(*present, at);
}

bool BattleCardStatAdd::CheckAbilityDup(const IMasterDataSkillBase* skill) const {
  if (m_states.empty() || !Skill::IsAbility(skill)) return false;
  const int id = static_cast<const IMasterDataAbility*>(skill)->GetDupCheckID();
  if (id < 1) return false;
  return std::ranges::any_of(m_states, [id](const State* state) {
    return state->isHeld && state->abilityDupCheckID() == id &&
           std::ranges::find(c_dupChecked, state->status) != std::end(c_dupChecked);
  });
}

bool BattleCardStatAdd::UseAntiLockShieldIfActive(const BattleCard* atkCard, const PlayAt& at) {
  State* shield = FindActive(eStatus::AntiLockShield, atkCard, &m_card);
  if (shield) EndAndRecord(*shield, at);
  return shield;
}
