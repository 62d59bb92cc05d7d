// How effects that begin are shown on their card.
#include "battle/engine/card/BattleCardAccumState.h"
#include "battle/engine/log/IBattleCardObj.h"
#include "battle/engine/record/BattlePlayTargetCard.h"
#include "util/FindRow.h"

using ePlay = Battle::eEffectType;
using enum Battle::eEffectType;

namespace {
struct PlainShow {
  ePlay type;
  float (IBattleCardObj::*show)();
};
using Obj = IBattleCardObj;
constexpr PlainShow c_plainShows[] = {{Undead, &Obj::SetUndead},
                                      {DisableAction, &Obj::SetDisableAction},
                                      {RegenHP, &Obj::SetRegenHP},
                                      {Shield, &Obj::SetShield},
                                      {CancelShield, &Obj::SetCancelShield},
                                      {DamageReflection, &Obj::SetDamageReflection},
                                      {DamageBarrier, &Obj::SetDamageBarrier},
                                      {HealBarrier, &Obj::SetHealBarrier},
                                      {AvoidFatal, &Obj::SetAvoidFatal},
                                      {AntiLockShield, &Obj::SetAntiLockShield},
                                      {CoverGuard, &Obj::SetCoverGuard},
                                      {Target, &Obj::SetTarget},
                                      {Chase, &Obj::SetChase},
                                      {Counter, &Obj::SetCounter},
                                      {DamageSpread, &Obj::SetDamageSpread},
                                      {DamageTrap, &Obj::SetDamageTrap},
                                      {PoisonTrap, &Obj::SetPoisonTrap},
                                      {DeathTrap, &Obj::SetDeathTrap},
                                      {CancelTrap, &Obj::SetCancelTrap},
                                      {DisableActionTrap, &Obj::SetDisableActionTrap},
                                      {Poison, &Obj::SetPoison},
                                      {Curse, &Obj::SetCurse},
                                      {Burst, &Obj::SetBurst},
                                      {IgnoreAll, &Obj::SetIgnoreAll},
                                      {IgnoreDamage, &Obj::SetIgnoreDamage},
                                      {IgnoreEffectDamage, &Obj::SetIgnoreEffectDamage},
                                      {IgnoreHeal, &Obj::SetIgnoreHeal},
                                      {IgnoreImmediateDeath, &Obj::SetIgnoreImmediateDeath},
                                      {IgnoreRecovery, &Obj::SetIgnoreRecovery},
                                      {IgnoreChangeSTATUS, &Obj::SetIgnoreChangeSTATUS},
                                      {InverseSignedCancel, &Obj::SetInverseSignedCancel},
                                      {Ability_OnHealATUp, &Obj::SetOnHealATUp},
                                      {ChangePos_RandomShuffleTarget, &Obj::SetChangePosTarget}};

struct HPShow {
  ePlay type;
  float (IBattleCardObj::*show)(int prevHP, int currHP);
};
constexpr HPShow c_healShows[] = {{Heal, &Obj::SetHeal},
                                  {Heal_Unlimit, &Obj::SetHealUnlimit},
                                  {Heal_ByDrainTarget, &Obj::SetDrainHP_Target_InverseToHeal},
                                  {Heal_ByDrainSelf, &Obj::SetDrainHP_Self_Heal},
                                  {Heal_ByDrainSelfInversed, &Obj::SetDrainHP_Self_InverseToHeal},
                                  {AvgHP, &Obj::SetAvgHP}};
constexpr HPShow c_lossShows[] = {{DecHP, &Obj::SetDecHP},
                                  {DecHP_ByUndead, &Obj::SetDecHP},
                                  {DecHP_ByDrainTarget, &Obj::SetDrainHP_Target_DecHP},
                                  {DecHP_ByDrainSelf, &Obj::SetDrainHP_Self_InverseToDecHP},
                                  {PoisonDamage, &Obj::SetPoisonDamage},
                                  {CurseDamage, &Obj::SetCurseDamage},
                                  {BurstDamage, &Obj::SetBurstDamage},
                                  {ChaseDamage, &Obj::SetChaseDamage},
                                  {CounterDamage, &Obj::SetCounterDamage}};

struct ChangeShow {
  ePlay type;
  float (IBattleCardObj::*show)(int deltaVal, bool bUp, bool bInversed);
};
constexpr ChangeShow c_changeShows[] = {{AT, &Obj::SetChangeATBegin},
                                        {AG, &Obj::SetChangeAGBegin},
                                        {AT_ByDrainTarget, &Obj::SetDrainAT_Target},
                                        {AT_ByDrainSelf, &Obj::SetDrainAT_Self},
                                        {AG_ByDrainTarget, &Obj::SetDrainAG_Target},
                                        {AG_ByDrainSelf, &Obj::SetDrainAG_Self}};

struct RateShow {
  ePlay type;
  float (IBattleCardObj::*show)(float deltaVal);
};
constexpr RateShow c_rateShows[] = {{RateNormalAct, &Obj::SetRateNoramlAct},
                                    {RateSpAct, &Obj::SetRateSpAct},
                                    {RateCritical2, &Obj::SetRateCritical2},
                                    {RateIncreaseDamage, &Obj::SetRateIncreaseDamage},
                                    {RateReduceDamage, &Obj::SetRateReduceDamage}};

struct EffectShow {
  ePlay type;
  float (IBattleCardObj::*show)(const BattlePlayTargetCardEffectStart& effect);
};
constexpr EffectShow c_effectShows[] = {{Trans, &Obj::SetTrans},
                                        {Confuse, &Obj::SetConfuse},
                                        {Rebirth, &Obj::SetRebirth},
                                        {Ability_SmashChangeAT, &Obj::SetSmashChangeAT},
                                        {Repeat, &Obj::SetRepeat}};
}  // namespace

float BattlePlayTargetCardEffectStart::DoPlayTargetCard(IBattleCardObj& cardObj) const {
  if (const PlainShow* row = FindRow(c_plainShows, &PlainShow::type, effectType)) return (cardObj.*row->show)();
  if (const EffectShow* row = FindRow(c_effectShows, &EffectShow::type, effectType)) return (cardObj.*row->show)(*this);
  if (const RateShow* row = FindRow(c_rateShows, &RateShow::type, effectType))
    return (cardObj.*row->show)(static_cast<float>(value1));
  if (const ChangeShow* row = FindRow(c_changeShows, &ChangeShow::type, effectType)) {
    bool bUp = false, bInversed = false;
    Battle::ConvValue2ToATorAG_Up_Inversed(value2, bUp, bInversed);
    return (cardObj.*row->show)(value1, bUp, bInversed);
  }
  if (const HPShow* row = FindRow(c_healShows, &HPShow::type, effectType)) return (cardObj.*row->show)(value1, value2);
  switch (effectType) {
    case AuraState:
      return cardObj.SetAuraState(true);
    case AT_ByHeal:
    case Ability_SmashChangeATAct:
      return cardObj.SetChangeATBegin(value1, true, false);
    case SpGauge:
      return cardObj.SetDeltaSpGauge(value1);
    case InverseAT:
      return value1 == 0 ? cardObj.SetInverseAT() : 0;
    case InverseAG:
      return value1 == 0 ? cardObj.SetInverseAG() : 0;
    case InverseATAG:
      return value1 == 0 ? cardObj.SetInverseATAG() : 0;
    case ChangeAttribute:
      return cardObj.SetAttribute(static_cast<Card::eAttributeType>(value1), true);
    case Recovery:
      return cardObj.SetRecovery(value1);
    case InverseSignedCancelAct:
      return cardObj.SetInverseSignedCancelAct(value1);
    default:
      return 0;
  }
}

float BattlePlayTargetCardEffectDecHP::DoPlayTargetCard(IBattleCardObj& cardObj) const {
  if (const HPShow* row = FindRow(c_lossShows, &HPShow::type, effectType)) return (cardObj.*row->show)(value1, value2);
  switch (effectType) {
    case AttackDamage:
    case DeckSkillDamage:
    case ReflectionDamage:
    case DamageTrapDamage:
    case CancelTrapDamage:
    case DamageSpreadDamage:
    case OvercomeImmediateDeathByAvoidFatal:
      return cardObj.SetDamage(effectType, value1, value2);
    default:
      return 0;
  }
}

// ---- With what the card's list of statuses gains.

BattlePlayTargetCardEffectStateApplyStart::BattlePlayTargetCardEffectStateApplyStart(
    const BattleArena& arena, const BattleCard* atkCard, const BattleCard* targetCard, Card::eAttributeType attr,
    States states, PlayStep step, ePlay t, int v1, int v2)
    : BattlePlayTargetCardEffectStart(atkCard, targetCard, attr, step, t, v1, v2), statLogData(arena) {
  statLogData.reserve(states.size());
  for (const BattleCardAccumState* state : states)
    if (state) statLogData.emplace_back(*state);
}

std::string_view BattlePlayTargetCardEffectStateApplyStart::attackSkillName() const {
  return statLogData.empty() ? std::string_view() : statLogData[0].skillName();
}

int BattlePlayTargetCardEffectStateApplyStart::turnCount() const {
  return statLogData.empty() ? 0 : statLogData[0].remainTurnCount;
}

float BattlePlayTargetCardEffectStateApplyStart::DoPlayTargetCard(IBattleCardObj& cardObj) const {
  for (const BattleStatLogData& data : statLogData) cardObj.BattleStateLog_Add(data);
  return BattlePlayTargetCardEffectStart::DoPlayTargetCard(cardObj);
}
