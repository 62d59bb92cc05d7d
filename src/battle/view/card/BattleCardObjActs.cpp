/*
 * Carries out the card's operations that change its strengths, HP or life. The usual path is to
 * write the new value into the state, start an effect and give it an action from Then, which
 * redraws the part and shows the number at the end. Blows are the exception and redraw before
 * their effect. Deaths by trap or at once, recoveries and attributes that begin keep even the data
 * back until the effect is over. The seconds returned cover the effect, and where a number comes
 * after it, the number too.
 */
#include <algorithm>
#include <cstdlib>

#include "battle/view/card/BattleCardObj.h"
#include "battle/view/card/BattleCardObjList.h"

// What the operations of a card have in common.

using enum BattleEffectDefine::eBattleEffectType;

// The values follow the order of the fields in StatChange: up, down, up turned to down, down
// turned to up. Two in the wrong order would still compile and show the wrong effect.
const BattleCardObj::StatChange BattleCardObj::c_AT{
    &BattleCardState::addAT, eHud::AT, AT_UP, AT_DOWN, AT_INVERSE_ACT_UP_TO_DOWN, AT_INVERSE_ACT_DOWN_TO_UP};
const BattleCardObj::StatChange BattleCardObj::c_AG{
    &BattleCardState::addAG, eHud::AG, AG_UP, AG_DOWN, AG_INVERSE_ACT_UP_TO_DOWN, AG_INVERSE_ACT_DOWN_TO_UP};

// What is seen when an effect is over.
Action BattleCardObj::Then(void (BattleCardObj::*refresh)(), eHud hud, int value) {
  // The slider or text is redrawn first, then the number appears beside the new value.
  return {this, [this, refresh, hud, value] {
            (this->*refresh)();
            SetHudValue(hud, value);
          }};
}

float BattleCardObj::ChangeHP(eEffect effect, eHud hud, int prevHP, int currHP) {
  // Written before the effect starts, so that whatever reads the HP in the meantime gets the new
  // value.
  m_data->state().ForceSetHP(currHP);
  // The number starts when the effect ends, so the two times are added: 1.5 for the effect and 1
  // for the number make 2.5. From 80 to 50 it shows 30; whether that is a gain or a loss is told
  // by the kind of HUD.
  return GetHudPlayTime() + PlayEffect(effect, 0, Then(&BattleCardObj::ApplyHP, hud, std::abs(currHP - prevHP)));
}

// How much it means to the card is seen before its number is read.
float BattleCardObj::Hit(int prevHP, int currHP, bool isCritical) {
  constexpr float c_heavy = 0.5f;
  const int lost = std::abs(currHP - prevHP);
  // The share of the base HP, at most 1. A base below 1 counts as 1, which avoids a division by
  // zero.
  const float share =
      std::min(static_cast<float>(lost) / static_cast<float>(std::max(battleCard()->baseHP(), 1)), 1.0f);
  m_data->state().ForceSetHP(currHP);
  ApplyHP();
  // Losing 30 of 100 gives a share of 0.3 and a size of 1.08 with the plain hit. 50 of 100 gives
  // 1.2 and already the heavy one, since 0.5 isn't below the limit. The size ends at 1.5.
  SetHudValue(eHud::Hit, lost, 0.9f + 0.6f * share);
  const float seconds = Show(share < c_heavy ? HIT_DAMAGE : HIT_HEAVY);
  // Plays on top of the hit and isn't counted in the wait.
  if (isCritical) Show(HIT_CRITICAL);
  // Number and effect start together here, so the longer one counts and not the sum.
  return std::max(seconds, GetHudPlayTime());
}

float BattleCardObj::SetDamage(Battle::eEffectType type, int prevHP, int currHP) {
  // Only damage from an attack can be critical, and the list is asked only in that case. Damage of
  // other types during a critical blow is shown as a plain hit.
  return Hit(prevHP, currHP, type == Battle::eEffectType::AttackDamage && m_cardList->isBlowCritical());
}

float BattleCardObj::Change(const StatChange& stat, int delta, bool bUp, bool bInversed) {
  // delta is added with the sign it comes with. bUp and bInversed don't touch it and only choose
  // the effect.
  m_data->state().*stat.added += delta;
  // An inverted rise shows upToDown and an inverted fall downToUp; without inversion it is simply
  // up or down.
  const eEffect effect = bInversed ? bUp ? stat.upToDown : stat.downToUp : bUp ? stat.up : stat.down;
  return GetHudPlayTime() + PlayEffect(effect, 0, Then(&BattleCardObj::ApplyATAG, stat.hud, delta));
}

float BattleCardObj::Drain(const StatChange& stat, eEffect effect, int delta, bool bUp, bool bInversed) {
  m_data->state().*stat.added += delta;
  // Unlike Change, the inversion doesn't replace the effect but is shown besides the drain, and
  // its time is added to the wait.
  const float inverseSeconds = bInversed ? Show(bUp ? stat.upToDown : stat.downToUp) : 0;
  return GetHudPlayTime() + inverseSeconds + PlayEffect(effect, 0, Then(&BattleCardObj::ApplyATAG, stat.hud, delta));
}

float BattleCardObj::SetTotalAddAT(int total) {
  m_data->state().addAT = total;
  // ApplyATAG draws both strengths, so AT and AG are refreshed together whichever one was set.
  ApplyATAG();
  return 0;
}

float BattleCardObj::SetTotalAddAG(int total) {
  m_data->state().addAG = total;
  ApplyATAG();
  return 0;
}

float BattleCardObj::SetDeltaSpGauge(int delta) {
  // The state has the new gauge at once, while the text follows with the number after the effect.
  // A delta of 0 shows the effect for up.
  m_data->state().AddSpGauge(delta);
  return GetHudPlayTime() +
         PlayEffect(delta < 0 ? SPGAUGE_DOWN : SPGAUGE_UP, 0, Then(&BattleCardObj::ApplySpGauge, eHud::SpGauge, delta));
}

float BattleCardObj::SetDeath() {
  // The card is dead in the data from here on, although it falls only when the dying effect is
  // over.
  m_data->state().ForceSetHP(0);
  ApplyHP();
  // A card that is out to attack is sent home first. The answer is needed before the effect
  // starts, since it sets the delay.
  const float returnSeconds = ReturnFromAttackPos(false) ? 1.0f : 0.0f;
  // The effect's answer has the delay in it already; the pause after a return is twice as long on purpose.
  return returnSeconds + PlayEffect(DIE, returnSeconds, {this, &BattleCardObj::Fall});
}

float BattleCardObj::Kill(eEffect effect, Battle::eApplyState applyState) {
  // A death that was prevented shows nothing here and takes no time.
  if (applyState != Battle::eApplyState::Succ) return 0;
  return PlayEffect(effect, 0, {this, [this] {
                                  // HP go to zero before the fall, so that the slider is empty
                                  // when the card drops.
                                  m_data->state().ForceSetHP(0);
                                  ApplyHP();
                                  Fall();
                                }});
}

float BattleCardObj::SetRecovery(int hp) {
  return PlayEffect(RECOVERY, 0, {this, [this, hp] {
                                    // The HP must be there before the dead state is lifted: that
                                    // starts the waving again, which a card without life is
                                    // refused.
                                    m_data->state().ForceSetHP(hp);
                                    SetDeadState(false);
                                    ApplyHP();
                                    SetHudValue(eHud::Heal, hp);
                                  }});
}

float BattleCardObj::SetAuraState(bool bEffectStart) {
  // The data is set along with the effect, so a later RefreshStat doesn't have to guess whether
  // the aura is on.
  m_data->state().isStateAura = bEffectStart;
  ShowAuraEffect(bEffectStart);
  // A fixed second, both when the aura begins and when it ends.
  return 1;
}

float BattleCardObj::SetAttribute(Card::eAttributeType attr, bool bEffectStart) {
  const Action change{this, [this, attr] {
                        m_data->state().SetAttribute(attr);
                        ApplyAttrType();
                      }};
  // A beginning waits for its effect and changes the attribute at the end. An ending has no
  // effect, so the same action runs at once.
  if (bEffectStart) return PlayEffect(CHG_ATTRIBUTE, 0, change);
  change();
  return 0;
}

float BattleCardObj::SetCounterAct() {
  ShowStat(false);
  return Show(COUNTER);
}

float BattleCardObj::SetCancelStatus(const BattlePlayTargetCardEffectCancel& effect) {
  // The data drops the status first, so that the attribute and the strengths drawn next are
  // already those without it.
  m_data->CancelStatus(effect);
  ApplyAttrType();
  ApplyATAG();
  return Show(CANCEL_STATE);
}

float BattleCardObj::PlayEffectAct(Battle::eApplyState applyState) {
  struct Act {
    Battle::eApplyState state;
    eEffect effect;
    bool isWaitedFor = false;
  };
  using State = Battle::eApplyState;
  // Pairs a state with its effect; true marks those whose effect must be over before the battle
  // goes on. Shield plays SHIELD_ACT and answers 0, while Target plays TARGET and answers its full
  // time.
  static constexpr Act c_acts[] = {{State::IgnoredByAll, IGNORE_ALL},
                                   {State::IgnoredByDamage, IGNORE_DAMAGE},
                                   {State::IgnoredByEffectDamage, IGNORE_EFFECT_DAMAGE},
                                   {State::IgnoredByHeal, IGNORE_HEAL_ACT},
                                   {State::IgnoredByImmDeath, IGNORE_IMMEDIATE_DEATH},
                                   {State::IgnoredByRecovery, IGNORE_RECOVERY},
                                   {State::IgnoredByChangeSTATUS, IGNORE_CHG_STATE_ACT},
                                   {State::IgnoredByAntiLockShield, ANTI_LOCK_SHIELD_ACT},
                                   {State::Shield, SHIELD_ACT},
                                   {State::CancelShield, CANCEL_SHIELD},
                                   {State::CoverGuard, COVER_GUARD},
                                   {State::Target, TARGET, true},
                                   {State::Chase, CHASE, true},
                                   {State::DamageSpread, DAMAGE_SPREAD, true},
                                   {State::DamageReflection, DAMAGE_REFLECTION},
                                   {State::DamageTrap, DAMAGE_TRAP_ACT},
                                   {State::PoisonTrap, POISON_TRAP_ACT},
                                   {State::DeathTrap, DEATH_TRAP_ACT},
                                   {State::DamageBarrier, DAMAGE_BARRIER},
                                   {State::HealBarrier, HEAL_BARRIER_ACT},
                                   {State::AvoidFatal, AVOID_FATAL, true},
                                   {State::DamageInc, INCREASE_DAMAGE_ACT},
                                   {State::DamageDec, REDUCE_DAMAGE}};
  const auto* act = std::ranges::find(c_acts, applyState, &Act::state);
  // A state that isn't in the table, such as Succ, shows nothing and takes no time.
  if (act == std::end(c_acts)) return 0;
  const float seconds = Show(act->effect);
  return act->isWaitedFor ? seconds : 0;
}
