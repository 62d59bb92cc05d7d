// Death, and what it sets off. A dead card stays where it stands and may come back.
#include "battle/engine/BattleDeck.h"
#include "battle/engine/BattleTeam.h"
#include "battle/engine/BattleTrace.h"
#include "battle/engine/card/BattleCard.h"
#include "battle/engine/skill/BattlePlayApply.h"

using eApply = Battle::eApplyState;
using ePlay = Battle::eEffectType;

void BattleCard::onAfterDead(BattleCard* atkCard, const PlayAt& at) {
  if (atkCard == this) {
    NotifyCardDead(atkCard, at);
  } else {
    at.playData.AddTargetCardDead(this, at, ePlay::Death, eApply::Succ);
    NotifyCardDead(atkCard, at.Deeper());
  }
}

void BattleCard::NotifyCardDead(BattleCard* atkCard, const PlayAt& at) {
  m_cntTurnAfterDeadForRebirth = 0;
  m_lastRowSkillForRepeat = nullptr;
  if (!atkCard || atkCard == this || atkCard->isDead()) return;
  auto& killed = atkCard->m_killCardList;
  if (std::ranges::find(killed, this) == killed.end()) killed.push_back(this);
  m_statAdd.CheckDiasbleActionTrapAct(*atkCard, at);
}

void BattleCard::ProcessKillCardsEffects(BattlePlaySkillTargetBase& playData) {
  if (m_killCardList.empty()) return;
  m_statAdd.AddChangeATBySmashChgATUp(m_killCardList, {playData});
  m_killCardList.clear();
}

void BattleCard::setDead(BattleCard* atkCard, const PlayAt& at) {
  m_battleState.ForceSetHP(0);
  NotifyCardDead(atkCard, at);
}

bool BattleCard::OvercomeDeath(const BattleCard* atkCard, const PlayAt& at) {
  if (!m_statAdd.UseAvoidFatal_IfStateAvoidFatal(atkCard, at)) return false;
  const int before = currHP();
  m_battleState.ForceSetHP(1);
  at.playData.AddTargetCardEffectDecHP(this, at, ePlay::OvercomeImmediateDeathByAvoidFatal, before, 1, true);
  return true;
}

void BattleCard::SetForceDeath(BattleCard* atkCard, bool bImmediateDeath, const PlayAt& at) {
  const ePlay type = bImmediateDeath ? ePlay::ImmediateDeath : ePlay::Victim;
  const auto note = [&](eApply state) {
    BattleTrace::Line(*this, "{0}: {1}", type, state);
    at.playData.AddTargetCardDead(this, at.Top(), type, state);
  };
  if (m_statAdd.IsActive(eStatus::Trans, atkCard)) return note(eApply::IgnoredByTrans);
  if (!bImmediateDeath) {  // a sacrifice can't be turned away, and springs no trap
    note(eApply::Succ);
    return setDead(atkCard, at);
  }
  if (m_statAdd.IsActive(eStatus::IgnoreImmediateDeath, atkCard)) {
    note(eApply::IgnoredByImmDeath);
  } else if (!OvercomeDeath(atkCard, at)) {
    note(eApply::Succ);
    setDead(atkCard, at);
  }
  SpringDeathTrap(atkCard, at);
}

// Whoever tries to kill the holder at once loses cards of its own side, even when the holder survives.
void BattleCard::SpringDeathTrap(BattleCard* atkCard, const PlayAt& at) {
  if (!atkCard || !m_statAdd.IsActive(eStatus::DeathTrap, atkCard)) return;
  const int count = m_statAdd.Total(eStatus::DeathTrap);
  BattleDeck* deck = atkCard->battleTeam().currDeckData();
  if (count >= 1 && deck) deck->KillByDeathTrap(*this, count, at.NoDelay().Deeper());
}

void BattleCard::SetForceDeathByDeathTrap(BattleCard* atkCard, const PlayAt& at) {
  const auto note = [&](eApply state) {
    at.playData.AddTargetCardDead(this, at.NoDelay(), ePlay::DeathByDeathTrap, state);
  };
  if (m_statAdd.IsActive(eStatus::Trans, atkCard)) return note(eApply::IgnoredByTrans);
  if (m_statAdd.IsActive(eStatus::IgnoreImmediateDeath, atkCard)) return note(eApply::IgnoredByImmDeath);
  if (OvercomeDeath(atkCard, at.NoDelay())) return;
  note(eApply::Succ);
  setDead(atkCard, at);
}

void BattleCard::SetForceDeathByTrans(BattlePlaySkillEffectEnd& skillEfxEndData) {
  const int before = currHP();
  m_isEnableRecovery = false;
  skillEfxEndData.AddTargetCardEffectEnd(this, ePlay::TransDeath, before, 0);
  setDead(nullptr, {skillEfxEndData});
}
