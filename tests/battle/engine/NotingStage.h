#pragma once

#include "RecordDump.h"
#include "battle/engine/card/BattleCard.h"
#include "battle/engine/log/IBattleCardObj.h"
#include "battle/engine/log/IBattleLogPlayBlockPlayer.h"
#include "battle/engine/record/BattlePlayCard.h"
#include "battle/engine/record/BattlePlayTargetCard.h"
#include "util/ForEach.h"
#include "util/Format.h"

// Shows nothing, but writes down what it was asked to show: "SetHeal 80 120".
class NotingCard final : public IBattleCardObj {
 public:
  std::string Take() { return std::exchange(m_notes, {}); }
  float seconds = 0;  // answered by every operation

 private:
  template <class... A>
  float Note(std::string_view what, const A&... arguments) {
    m_notes += (m_notes.empty() ? "" : ", ") + std::string(what);
    ((m_notes += Format(" {0}", arguments)), ...);
    return seconds;
  }
  void BattleStateLog_Add(const BattleStatLogData& data) override { Note("Add", data.statLogID); }
#define PLAIN(name) \
  float name() override { return Note(#name); }
#define NUMBER(name) \
  float name(int value) override { return Note(#name, value); }
#define RATE(name) \
  float name(float value) override { return Note(#name, static_cast<int>(value)); }
#define HP(name) \
  float name(int prevHP, int currHP) override { return Note(#name, prevHP, currHP); }
#define CHANGE(name) \
  float name(int delta, bool bUp, bool bInversed) override { return Note(#name, delta, bUp, bInversed); }
#define OUTCOME(name) \
  float name(Battle::eApplyState state) override { return Note(#name, state); }
#define EFFECT(name) \
  float name(const BattlePlayTargetCardEffectStart&) override { return Note(#name); }
  FOR_EACH(PLAIN, SetInverseAT, SetInverseAG, SetInverseATAG, SetOnHealATUp, SetUndead, SetDisableAction, SetRegenHP,
           SetDeath, SetShield, SetCancelShield, SetDamageReflection, SetDamageBarrier, SetHealBarrier, SetAvoidFatal,
           SetAntiLockShield, SetCoverGuard, SetTarget, SetTargetAct, SetChase, SetChaseAct, SetCounter, SetCounterAct,
           SetDamageSpread, SetDamageSpreadAct, SetDamageTrap, SetPoisonTrap, SetDeathTrap, SetCancelTrap,
           SetCancelTrapAct, SetDisableActionTrap, SetEnforceTrap, SetPoison, SetCurse, SetBurst, SetIgnoreAll,
           SetIgnoreDamage, SetIgnoreEffectDamage, SetIgnoreHeal, SetIgnoreImmediateDeath, SetIgnoreRecovery,
           SetIgnoreChangeSTATUS, SetInverseSignedCancel, SetChangePosTarget)
  FOR_EACH(NUMBER, SetChangeATEnd, SetChangeAGEnd, SetTotalAddAT, SetTotalAddAG, SetDeltaSpGauge, SetRecovery,
           SetInverseSignedCancelAct)
  FOR_EACH(RATE, SetRateNoramlAct, SetRateSpAct, SetRateCritical2, SetRateIncreaseDamage, SetRateReduceDamage)
  FOR_EACH(HP, SetHeal, SetHealUnlimit, SetAvgHP, SetDecHP, SetChaseDamage, SetCounterDamage, SetPoisonDamage,
           SetCurseDamage, SetBurstDamage, SetDrainHP_Target_DecHP, SetDrainHP_Target_InverseToHeal,
           SetDrainHP_Self_Heal, SetDrainHP_Self_InverseToDecHP, SetDrainHP_Self_InverseToHeal)
  FOR_EACH(CHANGE, SetChangeATBegin, SetChangeAGBegin, SetDrainAT_Target, SetDrainAT_Self, SetDrainAG_Target,
           SetDrainAG_Self)
  FOR_EACH(OUTCOME, SetDeathByDeathTrap, SetImmediateDeathOrVictim)
  FOR_EACH(EFFECT, SetTrans, SetConfuse, SetRebirth, SetSmashChangeAT, SetRepeat)
#undef PLAIN
#undef NUMBER
#undef RATE
#undef HP
#undef CHANGE
#undef OUTCOME
#undef EFFECT
  float SetAuraState(bool bEffectStart) override { return Note("SetAuraState", bEffectStart); }
  float SetAttribute(Card::eAttributeType attr, bool bEffectStart) override {
    return Note("SetAttribute", attr, bEffectStart);
  }
  float SetDamage(Battle::eEffectType type, int prevHP, int currHP) override {
    return Note("SetDamage", type, prevHP, currHP);
  }
  float SetCancelStatus(const BattlePlayTargetCardEffectCancel&) override { return Note("SetCancelStatus"); }

  std::string m_notes;
};

// The same for the whole stage; every step takes a second. Target records are played on the one card that it has.
class NotingStage final : public IBattleLogPlayBlockPlayer {
 public:
  std::string Take() { return std::exchange(m_notes, {}); }
  NotingCard card;

 private:
  template <class... A>
  float Note(std::string_view what, const A&... arguments) {
    m_notes += std::string(what);
    ((m_notes += Format(" {0}", arguments)), ...);
    m_notes += "\n";
    return 1;
  }
  IBattleCardObj* GetBattleCardObj(const BattleCard*) override { return &card; }
  void PB_SetBattleLogTextCount(const BattleRoundLogList&, int first, int count) override {
    Note("lines", first, count);
  }
  void PB_SetStatLogDecTurn(const BattlePlayTargetCardEffectStatLogDecTurn&) override { Note("StatLogDecTurn"); }
  void PB_SetStatLogEnd(const BattlePlayTargetCardEffectStatLogEnd&) override { Note("StatLogEnd"); }
#define SHOWS(name, record) \
  float PB_##name(const record&, bool&) override { return Note(#name); }
  SHOWS(PlayFlashTurn, BattlePlayTurn)
  SHOWS(PlayFlashPhase, BattlePlayPhase)
  SHOWS(SetActCardBegin, BattlePlayActCard)
  SHOWS(SetActCardConfuseBegin, BattlePlayActCard)
  SHOWS(SetActCardEnd, BattlePlayActCard)
  SHOWS(ShowSpecialSkillFlashStart, BattlePlayActCardSkillFuncBase)
  SHOWS(ShowSpecialSkillFlashEnd, BattlePlayActCardSkillFuncBase)
  SHOWS(ShowDeckSkillEffect, BattlePlayDeckSkillBase)
  SHOWS(ShowAttackEffect, BattlePlaySkillFuncTargetBase)
  SHOWS(ShowFieldStatusEffect, BattlePlayFieldEffect)
  SHOWS(PlayShuffleTargetEffect, BattlePlaySkillShufflePos)
  SHOWS(PlayShufflePos, BattlePlaySkillShufflePos)
  SHOWS(PlayCreateToken, BattlePlayCreateToken)
  SHOWS(PlayRoundClear_UncreateToken, BattlePlayRoundClear)
  SHOWS(PlayRoundClear_CancelStatus, BattlePlayRoundClear)
  SHOWS(PlayRoundClear_ShiftRow, BattlePlayRoundClear)
#undef SHOWS
  float PB_PlayTargetCard(const BattlePlayTargetCard& target, bool&) override {
    const float wait = target.PlayTargetCard(*this);
    Note("PlayTargetCard", target.effectType);
    return wait;
  }
  float PB_PlayEffectAct(const BattlePlayCard&, Battle::eApplyState state, bool, bool&) override {
    return Note("PlayEffectAct", state);
  }
  float PB_SetCounterAttackEnd(const BattleCard*, bool&) override { return Note("SetCounterAttackEnd"); }
  float PB_SetCardActNone(const BattleCard*, bool bDisableAction, bool&) override {
    return Note("SetCardActNone", bDisableAction);
  }
  float PB_MoveCardToCellForAct(const BattleCard*, int cell, bool&) override { return Note("MoveCard", cell); }
  float PB_ShowTargetCellEffectOn(const BattleCard*, const IBattlePlayCardSkillTarget&, bool&) override {
    return Note("ShowTargetCells");
  }
  float PB_PlayMissCell(const BattleCard*, const BattlePlaySkillTarget&, bool&) override { return Note("PlayMiss"); }
  float PB_ShowChange2PointTargetEffect(int team, int cell1, int cell2, bool&) override {
    return Note("ShowChange2Point", team, cell1, cell2);
  }
  float PB_PlayChange2Pos(int team, int cell1, int cell2, bool&) override {
    return Note("PlayChange2Pos", team, cell1, cell2);
  }
  float PB_PlayShuffleReservedEffect(Skill::eRowFlag left, Skill::eRowFlag right, bool&) override {
    return Note("PlayShuffleReserved", left, right);
  }
  float PB_PlayChangeAscendingSortAG(bool&) override { return Note("PlayChangeAscendingSortAG"); }
  float PB_SetTurnEnd(bool&) override { return Note("SetTurnEnd"); }
  float PB_SetRoundEnd(bool& scaled) override {
    scaled = false;
    return Note("SetRoundEnd");
  }

  std::string m_notes;
};
