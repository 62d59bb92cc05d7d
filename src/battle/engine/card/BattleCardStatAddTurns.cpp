// What each turn does to statuses: they act, count down and run out.
#include <array>
#include <bit>

#include "battle/engine/BattleDeck.h"
#include "battle/engine/card/BattleCard.h"
#include "battle/engine/card/StatusLoops.h"
#include "battle/engine/skill/BattlePlayApply.h"

using ePlay = Battle::eEffectType;
using eApply = Battle::eApplyState;
using enum eStatus;

struct BattleCardStatAdd::Countdown {
  explicit Countdown(const BattleArena& arena) : lstTurnDec(arena), lstTurnOver(arena), lstRanOut(arena) {}
  IDs lstTurnDec;                    // still running
  BattleVector<State*> lstTurnOver;  // over, with what ended because of them
  BattleVector<State*> lstRanOut;    // over by themselves
  std::array<eStatus, c_statusCount> lstEndStates;
  size_t endStates = 0;
};

bool BattleCardStatAdd::CountDown(eStatus status, Countdown& countdown) {
  if (!Has(status)) return false;
  // Guards that have fallen are told at once. Their entries keep counting all the same.
  if (status == CoverGuard)
    for (auto state = m_states.rbegin(); state != m_states.rend(); ++state)
      if ((*state)->isHeld && (*state)->status == CoverGuard && (!(*state)->guardCard || (*state)->guardCard->isDead()))
        countdown.lstTurnOver.push_back(*state);

  bool isAnyOver = false;
  ForEach(status, [&](State& state) {
    if (state.DecTurnCount()) {
      countdown.lstTurnDec.push_back(state.statLogID);
      if (status == AbilitySmashChgAT)
        for (const State* other : m_states)
          if (other->isListed && other->remainTurnCount() > 0) countdown.lstTurnDec.push_back(other->statLogID);
      return;
    }
    isAnyOver = true;
    countdown.lstTurnOver.push_back(&state);
    EndRelativeStates(state, countdown);
    countdown.lstRanOut.push_back(&state);
    StopHolding(state);
  });
  if (isAnyOver) countdown.lstEndStates[countdown.endStates++] = status;
  return isAnyOver;
}

void BattleCardStatAdd::EndRelativeStates(const State& owner, Countdown& countdown) {
  if (owner.status != AbilitySmashChgAT) return;
  for (auto state = m_states.rbegin(); state != m_states.rend(); ++state) {
    if (!(*state)->isHeld || (*state)->ownerState != &owner) continue;
    StopHolding(**state);
    countdown.lstTurnOver.push_back(*state);
  }
  m_card.ApplyATAG();
}

void BattleCardStatAdd::DoAfterDecTurnCount(Countdown& countdown, BattlePlaySkillEffectEnd& skillEfxEndData) {
  IDs ended(arena());
  for (const State* state : countdown.lstTurnOver) ended.push_back(state->statLogID);
  skillEfxEndData.AddTargetCardEffectStatLogDecTurn(&m_card, std::move(countdown.lstTurnDec));
  skillEfxEndData.AddTargetCardEffectStatLogEnd(&m_card, std::move(ended));
  for (size_t i = 0; i < countdown.endStates; ++i)
    WriteEffectEnd(countdown.lstEndStates[i], countdown, skillEfxEndData);
  for (State* state : countdown.lstTurnOver) StrikeOff(*state);
  if (!countdown.lstTurnOver.empty()) Forget();
}

void BattleCardStatAdd::WriteEffectEnd(eStatus status, const Countdown& countdown,
                                       BattlePlaySkillEffectEnd& skillEfxEndData) {
  const StatusKind& kind = KindOf(status);
  if (kind.end == StatusKind::eEnd::Once) {
    skillEfxEndData.AddTargetCardEffectEnd(&m_card, kind.play, Has(status) ? 1 : 0, 0);
    return;
  }
  for (const State* state : countdown.lstRanOut) {
    if (state->status != status) continue;
    int value1 = 0, value2 = 0;
    if (status == AT || status == AG) {
      if (!state->isNeedEndLog) continue;
      value1 = state->statVal;
      value2 = state->effectStateSignType == Battle::eEffectStateSignType::Plus ? 1 : 0;
    } else if (status == Attribute) {
      value1 = state->statVal;  // the one before
    } else if (status == AbilitySmashChgAT) {
      value1 = m_card.battleStateData().addAT;
      value2 = 1;
    }
    skillEfxEndData.AddTargetCardEffectEnd(&m_card, kind.play, value1, value2);
  }
}

void BattleCardStatAdd::StatEffect_DecTurnCount(BattlePlaySkillEffectEnd& skillEfxEndData) {
  if (m_states.empty()) return;
  Countdown countdown(arena());
  // Only those that are there, which are few.
  for (uint64_t kinds = m_kinds & (Bit(c_firstCountedAlone) - 1); kinds != 0; kinds &= kinds - 1) {
    const auto status = static_cast<eStatus>(std::countr_zero(kinds));
    if (!CountDown(status, countdown)) continue;
    if (status == AT || status == AG) m_card.ApplyATAG();
    if (status == Attribute) applyAttribute();
  }
  DoAfterDecTurnCount(countdown, skillEfxEndData);
}

void BattleCardStatAdd::Rebirth_DecTurnCount(int cntTurnAfterDead, BattlePlaySkillEffectEnd& skillEfxEndData) {
  if (!Has(Rebirth) && !Has(RebirthFromAbility)) return;
  Countdown countdown(arena());
  // The skill's rebirth goes first; an ability's is then kept for another death.
  if (!CountDownRebirth(Rebirth, cntTurnAfterDead, countdown, skillEfxEndData))
    CountDownRebirth(RebirthFromAbility, cntTurnAfterDead, countdown, skillEfxEndData);
  DoAfterDecTurnCount(countdown, skillEfxEndData);
}

// True when the card lives again.
bool BattleCardStatAdd::CountDownRebirth(eStatus status, int cntTurnAfterDead, Countdown& countdown,
                                         BattlePlaySkillEffectEnd& skillEfxEndData) {
  if (m_card.isAlive()) {
    CountDown(status, countdown);
    return false;
  }
  State* state = Newest(status);
  if (!state || cntTurnAfterDead + 1 < state->statVal) return false;
  const int rate = state->statVal2;
  StopHolding(*state);
  skillEfxEndData.AddTargetCardEffectStatLogEnd(&m_card, state->statLogID);
  m_card.SetRecoveryByRebirth(rate, skillEfxEndData);
  StrikeOff(*state);
  Forget();
  return true;
}

void BattleCardStatAdd::RegenHP_DecTurnCount(BattlePlaySkillEffectEnd& skillEfxEndData) {
  if (!Has(RegenHP)) return;
  m_card.Heal_Check1_IgnoreAll({}, Total(RegenHP), false, {skillEfxEndData});
  Countdown countdown(arena());
  CountDown(RegenHP, countdown);
  DoAfterDecTurnCount(countdown, skillEfxEndData);
}

// Hurts the card itself and those around it on its own board.
void BattleCardStatAdd::Burst_DecTurnCount(BattleDeck& deck, int idxCell, BattlePlaySkillEffectEnd& applyData) {
  if (!Has(Burst)) return;
  const int damage = Total(Burst);
  const Skill::eRowFlag cells = Skill::ConvCrossRowFlagRel(idxCell);
  for (BattleDeckCell& cell : deck) {
    BattleCard* card = cell.cardData();
    if (card && card->isAlive() && Skill::CheckRowFlag(cells, cell.cellIndex))
      card->SetEffectDamage({.atkCard = &m_card}, {ePlay::BurstDamage}, damage, {applyData});
  }
  Countdown countdown(arena());
  CountDown(Burst, countdown);
  DoAfterDecTurnCount(countdown, applyData);
}

bool BattleCardStatAdd::TakeTurnDamage(eStatus status, ePlay damageType, BattlePlaySkillEffectEnd& applyData) {
  if (!Has(status)) return false;
  const PlayAt at{applyData, true};
  m_card.SetKeepDamage(damageType, Total(status), at);
  Countdown countdown(arena());
  CountDown(status, countdown);
  DoAfterDecTurnCount(countdown, applyData);
  if (m_card.isDead()) m_card.onAfterDead(nullptr, at);
  return true;
}

void BattleCardStatAdd::Poison_DecTurnCount(BattlePlaySkillEffectEnd& applyData) {
  TakeTurnDamage(Poison, ePlay::PoisonDamage, applyData);
}

// It hurts once and then lets go, unless the card's statuses can't be changed.
void BattleCardStatAdd::Curse_DecTurnCount(BattlePlaySkillEffectEnd& applyData) {
  if (!TakeTurnDamage(Curse, ePlay::CurseDamage, applyData) || m_card.isDead() || !Has(Curse)) return;
  const PlayAt at{applyData, true};
  if (IsStateActiveIgnoreChangeSTATUS(nullptr)) {
    applyData.AddTargetCardEffectApplyState(&m_card, {}, ePlay::CurseDamage, eApply::IgnoredByChangeSTATUS);
  } else if (CheckCancelShieldAct(nullptr, at)) {
    applyData.AddTargetCardEffectApplyState(&m_card, {}, ePlay::CurseDamage, eApply::CancelShield);
  } else {
    UseUp(Curse, at);
    applyData.AddTargetCardEffectEnd(nullptr, ePlay::Curse, 1, 0);
  }
}

void BattleCardStatAdd::Trans_DecTurnCount(BattlePlaySkillEffectEnd& skillEfxEndData) {
  if (!Has(Trans)) return;
  Countdown countdown(arena());
  const bool isOver = CountDown(Trans, countdown);
  DoAfterDecTurnCount(countdown, skillEfxEndData);
  if (isOver && !Has(Trans)) m_card.SetForceDeathByTrans(skillEfxEndData);
}
