/*
 * Abstract view of a single card during a replay, obtained from
 * IBattleLogPlayBlockPlayer::GetBattleCardObj. It holds no state: the arguments carry what the
 * display needs, such as the HP before and after a change, and an implementation turns them into
 * something visible. The float that comes back is a wait in seconds, which a step can pass on so
 * that the replay pauses that long. The operations are pure virtual, so a new one must be
 * implemented before a concrete class can be created.
 */
#pragma once

#include "battle/engine/Battle.h"
#include "battle/engine/card/BattleStatLogData.h"

// Names are enough here, because the interface takes these records by reference only. An
// implementation that reads them has to include their definitions.
class BattlePlayTargetCardEffectCancel;
class BattlePlayTargetCardEffectStart;

// What the player sees of a card. Each operation shows what happened to it and answers the seconds to wait.
class IBattleCardObj {
 public:
  // Lets an implementation be deleted through a pointer to this interface.
  virtual ~IBattleCardObj() = default;
  // The one operation without a wait: it takes in data and gives the replay nothing to pause for.
  virtual void BattleStateLog_Add(const BattleStatLogData& data) = 0;
  virtual float SetAuraState(bool bEffectStart) = 0;
  virtual float SetInverseAT() = 0;
  virtual float SetInverseAG() = 0;
  virtual float SetInverseATAG() = 0;
  // bUp is the direction that was meant, bInversed whether it was turned round.
  virtual float SetChangeATBegin(int deltaVal, bool bUp, bool bInversed) = 0;
  // Takes the change alone. The direction flags are passed only to the matching Begin.
  virtual float SetChangeATEnd(int deltaVal) = 0;
  virtual float SetChangeAGBegin(int deltaVal, bool bUp, bool bInversed) = 0;
  virtual float SetChangeAGEnd(int deltaVal) = 0;
  // Takes a total, unlike the neighbouring operations that take a change.
  virtual float SetTotalAddAT(int totalVal) = 0;
  virtual float SetTotalAddAG(int totalVal) = 0;
  virtual float SetOnHealATUp() = 0;
  virtual float SetDeltaSpGauge(int deltaVal) = 0;
  // The same operation serves the start of the effect and its other state, told apart by
  // bEffectStart, as with SetAuraState.
  virtual float SetAttribute(Card::eAttributeType attr, bool bEffectStart) = 0;
  virtual float SetUndead() = 0;
  virtual float SetDisableAction() = 0;
  // The rates are passed as float, while changes of AT and AG are whole numbers.
  virtual float SetRateNoramlAct(float deltaVal) = 0;
  virtual float SetRateSpAct(float deltaVal) = 0;
  virtual float SetRateCritical2(float deltaVal) = 0;
  virtual float SetRateIncreaseDamage(float deltaVal) = 0;
  virtual float SetRateReduceDamage(float deltaVal) = 0;
  // Both values are passed, so the change can be shown without asking the battle: 80 and 100 mean
  // 20 more.
  virtual float SetHeal(int prevHP, int currHP) = 0;
  virtual float SetHealUnlimit(int prevHP, int currHP) = 0;
  virtual float SetRegenHP() = 0;
  virtual float SetAvgHP(int prevHP, int currHP) = 0;
  virtual float SetDecHP(int prevHP, int currHP) = 0;
  // Only this damage operation is told the effect type. The kinds that follow have operations of
  // their own and need only the HP values.
  virtual float SetDamage(Battle::eEffectType type, int prevHP, int currHP) = 0;
  virtual float SetChaseDamage(int prevHP, int currHP) = 0;
  virtual float SetCounterDamage(int prevHP, int currHP) = 0;
  virtual float SetPoisonDamage(int prevHP, int currHP) = 0;
  virtual float SetCurseDamage(int prevHP, int currHP) = 0;
  virtual float SetBurstDamage(int prevHP, int currHP) = 0;
  virtual float SetDeath() = 0;
  virtual float SetShield() = 0;
  virtual float SetCancelShield() = 0;
  // Which side of the drain the card is on lies in the name of the operation, not in an argument,
  // so the caller has to choose the right one.
  virtual float SetDrainAT_Target(int deltaVal, bool bUp, bool bInversed) = 0;
  virtual float SetDrainAT_Self(int deltaVal, bool bUp, bool bInversed) = 0;
  virtual float SetDrainAG_Target(int deltaVal, bool bUp, bool bInversed) = 0;
  virtual float SetDrainAG_Self(int deltaVal, bool bUp, bool bInversed) = 0;
  // The inversed cases are separate operations here, where the AT and AG drains use the bInversed
  // flag.
  virtual float SetDrainHP_Target_DecHP(int prevHP, int currHP) = 0;
  virtual float SetDrainHP_Target_InverseToHeal(int prevHP, int currHP) = 0;
  virtual float SetDrainHP_Self_Heal(int prevHP, int currHP) = 0;
  virtual float SetDrainHP_Self_InverseToDecHP(int prevHP, int currHP) = 0;
  virtual float SetDrainHP_Self_InverseToHeal(int prevHP, int currHP) = 0;
  virtual float SetDamageReflection() = 0;
  virtual float SetDamageBarrier() = 0;
  virtual float SetHealBarrier() = 0;
  virtual float SetAvoidFatal() = 0;
  virtual float SetAntiLockShield() = 0;
  virtual float SetCoverGuard() = 0;
  virtual float SetTarget() = 0;
  virtual float SetTargetAct() = 0;
  virtual float SetChase() = 0;
  virtual float SetChaseAct() = 0;
  virtual float SetCounter() = 0;
  virtual float SetCounterAct() = 0;
  virtual float SetDamageSpread() = 0;
  virtual float SetDamageSpreadAct() = 0;
  virtual float SetDamageTrap() = 0;
  virtual float SetPoisonTrap() = 0;
  virtual float SetDeathTrap() = 0;
  virtual float SetCancelTrap() = 0;
  virtual float SetCancelTrapAct() = 0;
  virtual float SetDisableActionTrap() = 0;
  virtual float SetEnforceTrap() = 0;
  virtual float SetPoison() = 0;
  virtual float SetCurse() = 0;
  virtual float SetBurst() = 0;
  // Takes the whole effect record instead of single values, so an implementation depends on that
  // class.
  virtual float SetTrans(const BattlePlayTargetCardEffectStart& effect) = 0;
  virtual float SetConfuse(const BattlePlayTargetCardEffectStart& effect) = 0;
  // The apply state is handed over, so an implementation can tell the outcomes apart.
  virtual float SetDeathByDeathTrap(Battle::eApplyState applyState) = 0;
  virtual float SetImmediateDeathOrVictim(Battle::eApplyState applyState) = 0;
  virtual float SetRebirth(const BattlePlayTargetCardEffectStart& effect) = 0;
  // Takes a single HP value, with no earlier one to compare it with.
  virtual float SetRecovery(int hp) = 0;
  virtual float SetIgnoreAll() = 0;
  virtual float SetIgnoreDamage() = 0;
  virtual float SetIgnoreEffectDamage() = 0;
  virtual float SetIgnoreHeal() = 0;
  virtual float SetIgnoreImmediateDeath() = 0;
  virtual float SetIgnoreRecovery() = 0;
  virtual float SetIgnoreChangeSTATUS() = 0;
  virtual float SetInverseSignedCancel() = 0;
  virtual float SetInverseSignedCancelAct(int inverseType) = 0;
  virtual float SetSmashChangeAT(const BattlePlayTargetCardEffectStart& effect) = 0;
  virtual float SetRepeat(const BattlePlayTargetCardEffectStart& effect) = 0;
  virtual float SetChangePosTarget() = 0;
  // Takes the record of a cancel, not that of a start as the operations above do.
  virtual float SetCancelStatus(const BattlePlayTargetCardEffectCancel& effect) = 0;
};
