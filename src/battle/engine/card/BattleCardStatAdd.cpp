#include "battle/engine/card/BattleCardStatAdd.h"

#include <algorithm>
#include <climits>
#include <cstdlib>

#include "battle/engine/card/BattleCard.h"
#include "battle/engine/card/StatusLoops.h"

using eStandard = Skill::eStandardEffectType;
using eApply = Battle::eApplyState;

namespace {
// What not even a card that ignores everything can turn away.
bool PassesIgnoreAll(const IMasterDataSkillBase& skill) {
  if (Skill::IsAbility(&skill)) return true;
  if (Skill::IsSkillFunc(&skill) &&
      static_cast<const IMasterDataSkillFunc&>(skill).GetEffectType() == Skill::eSkillFuncEffectType::FIELD_CELL_STATUS)
    return true;
  switch (skill.GetStandardEffectType()) {
    case eStandard::CANCEL_AURA:
    case eStandard::IMMEDIATE_DEATH:
    case eStandard::VICTIM:
    case eStandard::RECOVERY:
    case eStandard::CHANGE_POS:
    case eStandard::REPEAT:
      return true;
    default:
      return false;
  }
}
}  // namespace

void BattleCardStatAdd::Release() {
  for (State* state : m_states) state->Release();
  m_states.clear();
  m_counts = {};
  m_kinds = 0;
}

// ---- What there is.

int BattleCardStatAdd::Sum(eStatus status) const {
  int sum = 0;
  ForEach(status, [&](const State& state) { sum += state.statVal; });
  return sum;
}

BattleCardAccumState* BattleCardStatAdd::Newest(eStatus status) const {
  State* newest = nullptr;
  ForEach(status, [&](State& state) { newest = &state; });
  return newest;
}

BattleVector<BattleCardAccumState*> BattleCardStatAdd::Copy(eStatus status) const {
  BattleVector<State*> states(arena());
  ForEach(status, [&](State& state) { states.push_back(&state); });
  return states;
}

bool BattleCardStatAdd::HasStatusEffect(int statusSubType) const {
  using enum Skill::eSkillFuncStatusSubType;
  const auto subType = static_cast<Skill::eSkillFuncStatusSubType>(std::abs(statusSubType));
  const auto hasSign = [&](eStatus status) { return statusSubType < 0 ? Total(status) < 0 : Total(status) > 0; };
  switch (subType) {
    case CHG_AT:
      return hasSign(eStatus::AT);
    case CHG_AG:
      return hasSign(eStatus::AG);
    case CHG_ATAG:
      return hasSign(eStatus::AT) && hasSign(eStatus::AG);
    case INVERSE_ATAG:
      return Has(eStatus::InverseAT) && Has(eStatus::InverseAG);
    case IGNORE_CHANGE_STATUS:
      return isExistIgnoreChangeSTATUS();
    case IGNORE_ALL:  // can't be looked for
      return false;
    default:
      const std::optional<eStatus> status = StatusLaidBy(subType);
      return status && Has(*status);
  }
}

// ---- What works now.

BattleCardAccumState* BattleCardStatAdd::FindFewestTurns(eStatus status, const BattleCard* atkCard,
                                                         const BattleCard* selfCard) const {
  State* found = nullptr;
  int fewest = INT_MAX;
  ForEach(status, [&](State& state) {
    if (state.remainTurnCount() >= fewest || !state.CheckActiveTerm(atkCard, selfCard)) return;
    fewest = state.remainTurnCount();
    found = &state;
  });
  return found;
}

bool BattleCardStatAdd::SumActive(eStatus status, const BattleCard* atkCard, const BattleCard* selfCard,
                                  int& sum) const {
  bool isAny = false;
  ForEach(status, [&](const State& state) {
    if (!state.CheckActiveTerm(atkCard, selfCard)) return;
    sum += state.statVal;
    isAny = true;
  });
  return isAny;
}

bool BattleCardStatAdd::IsStateIgnoreAll(const IMasterDataSkillBase* skill, const BattleCard* atkCard) const {
  return IsActive(eStatus::IgnoreAll, atkCard) && (!skill || !PassesIgnoreAll(*skill));
}

bool BattleCardStatAdd::IsStateIgnoreChangeSTATUS(const IMasterDataSkillBase* skill, const BattleCard* atkCard) const {
  if (!isExistIgnoreChangeSTATUS()) return false;
  return (Skill::IsDeckSkill(skill) || Skill::IsStatusEffect(skill)) && IsStateActiveIgnoreChangeSTATUS(atkCard);
}

bool BattleCardStatAdd::IsStateActiveIgnoreChangeSTATUS(const BattleCard* atkCard) const {
  return IsActive(eStatus::IgnoreChangeSTATUS, atkCard) || IsActive(eStatus::IgnoreChangeStatusFromAbility, atkCard);
}

eApply BattleCardStatAdd::CheckIgnored(const IMasterDataSkillBase* skill, const BattleCard* atkCard) const {
  if (IsStateIgnoreAll(skill, atkCard)) return eApply::IgnoredByAll;
  if (IsStateIgnoreChangeSTATUS(skill, atkCard)) return eApply::IgnoredByChangeSTATUS;
  return eApply::Succ;
}

bool BattleCardStatAdd::IsStateDamageBarrier(const BattleCard* atkCard, int& value) const {
  int fromAbility = 0;
  const bool isAny = GetActiveSum(eStatus::DamageBarrier, atkCard, &m_card, value);
  const bool isAnyFromAbility = GetActiveSum(eStatus::DamageBarrierFromAbility, atkCard, &m_card, fromAbility);
  value += fromAbility;
  return isAny || isAnyFromAbility;
}

// The heal barrier and the spread of damage ask their conditions the other way round: the holder stands in the
// attacker's place.
bool BattleCardStatAdd::IsStateHealBarrier(const BattleCard* atkCard, int& value) const {
  return GetActiveSum(eStatus::HealBarrier, &m_card, atkCard, value);
}

bool BattleCardStatAdd::IsStateDamageSpread(const BattleCard* atkCard, int& value) const {
  const bool isAny = GetActiveSum(eStatus::DamageSpread, &m_card, atkCard, value);
  value = std::min(value, BattleCard::DAMAGE_RATE_MAX);
  return isAny;
}

bool BattleCardStatAdd::IsStateDamageTrap(const BattleCard* atkCard, int& value) const {
  const bool isAny = GetActiveSum(eStatus::DamageTrap, atkCard, &m_card, value);
  value = std::min(value, BattleCard::DAMAGE_RATE_MAX);
  return isAny;
}

int BattleCardStatAdd::CalcCounterAttackDamage(int atkCardAT) const {
  int sum = 0;
  ForEach(eStatus::Counter, [&](const State& state) {
    sum += Skill::IsEffectValueUseAsRate(state.statVal) ? Skill::ApplyStatRateToInt(atkCardAT, state.statVal)
                                                        : Skill::GetValueFromEffectValue(state.statVal);
  });
  return sum;
}

const Skill::ConfuseSkill* BattleCardStatAdd::GetConfuseSkill() const {
  const State* newest = Newest(eStatus::Confuse);
  return newest ? newest->confuseSkill : nullptr;
}

// ---- Leaving.

void BattleCardStatAdd::StopHolding(State& state) {
  if (!state.isHeld) return;
  state.isHeld = false;
  if (--m_counts[static_cast<int>(state.status)] == 0) m_kinds &= ~Bit(state.status);
}

void BattleCardStatAdd::StrikeOff(State& state) {
  state.isListed = false;
  state.Release();
}

void BattleCardStatAdd::Forget() {
  std::erase_if(m_states, [](const State* state) { return !state->isHeld && !state->isListed; });
}

void BattleCardStatAdd::EndAndRecord(State& state, const PlayAt& at) {
  at.playData.AddTargetCardEffectStatLogEnd(&m_card, state.statLogID);
  StrikeOff(state);
  StopHolding(state);
  Forget();
}

void BattleCardStatAdd::UseUp(eStatus status, const PlayAt& at) {
  IDs ended(arena());
  ForEach(status, [&](State& state) {
    ended.push_back(state.statLogID);
    StrikeOff(state);
    StopHolding(state);
  });
  Forget();
  at.playData.AddTargetCardEffectStatLogEnd(&m_card, std::move(ended));
}

BattleVector<BattleStatLogData> BattleCardStatAdd::BattleStatLog_BackUp() const {
  BattleVector<BattleStatLogData> copies(arena());
  if (m_states.empty()) return copies;
  copies.reserve(m_states.size());
  for (const State* state : m_states)
    if (state->isListed && state->remainTurnCount() > 0) copies.emplace_back(*state);
  return copies;
}
