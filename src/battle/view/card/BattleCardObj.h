/*
 * Declares a card on the board and the answers it gives to events in the battle. Each Set
 * operation changes the card's data where it has to, shows an effect and returns the seconds to
 * wait. Many are a single Show, while those with a number go through ChangeHP, Hit, Change, Drain
 * or Kill. These differ in when the data changes and when the player sees it: some redraw at once,
 * others hand the redraw to the effect to run at its end. Init must have run before operations
 * that touch the data, since they use m_data without a test.
 */
#pragma once

#include "battle/engine/log/IBattleCardObj.h"
#include "battle/view/board/BoardTeam.h"
#include "battle/view/card/UIBattleHud.h"
#include "framework/controls/UISlider.h"
#include "framework/tweens/SimpleTweenKinds.h"
#include "model/battles/BattleCardData.h"
#include "platform/ui/EventHandlers.h"
#include "platform/ui/Raycaster.h"
#include "ui/widgets/UIBattleCardStatText.h"
#include "ui/widgets/UICardSimple.h"
#include "ui/widgets/UICardWithMaker.h"

class BattleCardObjList;

// A card on the board, as the player sees it: where it stands, how it fares, and what happens to it.
class BattleCardObj : public UICardWithMaker<UICardSimple, BattleCardData>,
                      public IBattleCardObj,
                      public IBattleEffectPos,
                      public IPointerClickHandler {
 public:
  using eEffect = BattleEffectDefine::eBattleEffectType;
  using eHud = BattleEffectDefine::eHudType;

  // While a battle begins, cards at the highest level shine as they appear.
  static inline bool ShowMaxLevelEffect = false;

  // Until this has run there is no data, and the accessors below answer with defaults: no card,
  // PID 0, a normal card, not alive.
  void Init(BattleCardObjList& cardList, const BattleCard& card);
  const BattleCardData* data() const { return m_data.get(); }
  const BattleCard* battleCard() const { return m_data ? &m_data->battleCard() : nullptr; }
  int PID() const { return m_data ? m_data->PID() : 0; }
  bool isNormalCard() const { return !m_data || m_data->isNormalCard(); }
  bool isAlive() const { return m_data && m_data->isAlive(); }
  int teamIndex() const { return m_data ? m_data->teamIndex() : -1; }  // -1 without a card

  // ---- Where it stands. `shift` is null when it is put there at once; otherwise it joins those that slide.
  void PositionOnCellAndRefreshStat(BoardCell& cell, const BattleTurnCardState* state, bool bPaused,
                                    bool bPlayAppearAni, RowShift* shift);
  void FollowCell();  // which has moved
  void PositionOnCell(BoardCell& cell, bool bPaused, bool bPlayAppearAni, RowShift* shift);
  void MoveToCellForAttack(const BoardCell& target);
  // SetDeath turns true into a delay of one second, so that the dying effect starts after the card
  // is on its way back.
  bool ReturnFromAttackPos(bool bImmediatelyReturn);  // true when it has set out
  void CreateToken(BoardCell& cell);
  float UncreateToken();
  void OnStartTurn();

  // ---- How it fares.
  void RefreshStat(const BattleTurnCardState* state);  // null: as the battle began
  void ShowStat(bool bShow);                           // not while it acts
  void SetWaving(bool bWave);                          // only the living do
  void SetFocusEfx(bool enable) { SetActive(m_efxFocus, enable); }
  void SetEnableCardClick(bool bEnable);
  void ResetSpecialGauge();
  // These two change the data only. Nothing on the card is redrawn by them.
  void BattleStateLog_DecTurn(const BattlePlayTargetCardEffectStatLog& log) { m_data->BattleStateLog_DecTurn(log); }
  void BattleStateLog_Remove(const BattlePlayTargetCardEffectStatLog& log) { m_data->BattleStateLog_Remove(log); }

  // ---- What it does. Seconds to wait.
  float NotifyCardActionBegin(bool bAbility, bool bSpSkill);
  // Hides the strengths without marking the card as acting, so a later ShowStat(true) can still
  // bring them back.
  void OnCardActionBegin() { ShowStat(false); }
  float NotifyCardActionConfuseBegin();
  float NotifyCardActionDisabled() { return Show(eEffect::DISABLE_ACT); }
  bool NotifyCardActionEnd();  // true when it has to go back first
  // Shows why or how something took hold. The answer is 0 for many states although their effect
  // plays, because the next step may overlap it.
  float PlayEffectAct(Battle::eApplyState applyState);

  // An effect that isn't there takes no time: what should follow happens at once.
  float PlayEffect(eEffect type, float startDelay = 0, Action fnDone = {});
  void StopEffect(eEffect type);
  void StopEffectAll();
  // Asks for the length without playing anything; 0 when the card has no effects.
  float GetEffectPlayTime(eEffect type) const { return m_effectPack ? m_effectPack->GetPlayTime(type) : 0; }
  // The first HUD speaks for all of them, so they are taken to run equally long.
  float GetHudPlayTime() const { return m_battleHuds.empty() ? 0 : m_battleHuds[0]->GetPlayTime(); }
  // The numbers take turns, so that several are seen at once.
  void SetHudValue(eHud type, int value, float size = 1);
  // Tilted and untilted places share one parent. A place that the card doesn't have answers null.
  SceneObject* GetEffectParent(BattleEffectPlace::eAttachPosType pos) override;

  void OnPointerClick(PointerEventData& event) override;
  void Awake() override;
  void OnDisable() override;

  // ---- What happens to it, one operation for each kind. Most only show an effect.
  float SetInverseAT() override { return Show(eEffect::AT_INVERSE); }
  float SetInverseAG() override { return Show(eEffect::AG_INVERSE); }
  float SetInverseATAG() override { return Show(eEffect::ATAG_INVERSE); }
  float SetOnHealATUp() override { return Show(eEffect::ON_HEAL_AT_UP); }
  float SetUndead() override { return Show(eEffect::UNDEAD); }
  float SetDisableAction() override { return Show(eEffect::DISABLE_ACT); }
  // The rate isn't used here, neither in the effect nor in the data; the same holds for the
  // reduction below.
  float SetRateIncreaseDamage(float) override { return Show(eEffect::INCREASE_DAMAGE); }
  float SetRateReduceDamage(float) override { return Show(eEffect::REDUCE_DAMAGE); }
  float SetRegenHP() override { return Show(eEffect::REGENE_HP); }
  float SetShield() override { return Show(eEffect::SHIELD); }
  // Not part of the interface. PlayEffectAct reaches the same effect through State::Shield.
  float SetShieldAct() { return Show(eEffect::SHIELD_ACT); }
  float SetCancelShield() override { return Show(eEffect::CANCEL_SHIELD); }
  float SetDamageReflection() override { return Show(eEffect::DAMAGE_REFLECTION); }
  float SetDamageBarrier() override { return Show(eEffect::DAMAGE_BARRIER); }
  float SetHealBarrier() override { return Show(eEffect::HEAL_BARRIER); }
  float SetAvoidFatal() override { return Show(eEffect::AVOID_FATAL); }
  float SetAntiLockShield() override { return Show(eEffect::ANTI_LOCK_SHIELD); }
  float SetCoverGuard() override { return Show(eEffect::COVER_GUARD); }
  float SetTarget() override { return Show(eEffect::TARGET); }
  // Being given the status and having it act look the same. Chase, damage spread and the cancelled
  // trap are alike in this.
  float SetTargetAct() override { return Show(eEffect::TARGET); }
  float SetChase() override { return Show(eEffect::CHASE); }
  float SetChaseAct() override { return Show(eEffect::CHASE); }
  float SetCounter() override { return Show(eEffect::COUNTER); }
  float SetDamageSpread() override { return Show(eEffect::DAMAGE_SPREAD); }
  float SetDamageSpreadAct() override { return Show(eEffect::DAMAGE_SPREAD); }
  float SetDamageTrap() override { return Show(eEffect::DAMAGE_TRAP); }
  float SetPoisonTrap() override { return Show(eEffect::POISON_TRAP); }
  float SetDeathTrap() override { return Show(eEffect::DEATH_TRAP); }
  float SetCancelTrap() override { return Show(eEffect::CANCEL_TRAP); }
  float SetCancelTrapAct() override { return Show(eEffect::CANCEL_TRAP); }
  float SetDisableActionTrap() override { return Show(eEffect::DISABLE_ACTION_TRAP); }
  float SetPoison() override { return Show(eEffect::POISON); }
  float SetCurse() override { return Show(eEffect::CURSE); }
  float SetBurst() override { return Show(eEffect::BURST); }
  float SetTrans(const BattlePlayTargetCardEffectStart&) override { return Show(eEffect::TRANS); }
  float SetConfuse(const BattlePlayTargetCardEffectStart&) override { return Show(eEffect::CONFUSE); }
  float SetRebirth(const BattlePlayTargetCardEffectStart&) override { return Show(eEffect::REGEN_LIFE); }
  float SetRepeat(const BattlePlayTargetCardEffectStart&) override { return Show(eEffect::REPEAT); }
  float SetIgnoreAll() override { return Show(eEffect::IGNORE_ALL); }
  float SetIgnoreDamage() override { return Show(eEffect::IGNORE_DAMAGE); }
  float SetIgnoreEffectDamage() override { return Show(eEffect::IGNORE_EFFECT_DAMAGE); }
  float SetIgnoreHeal() override { return Show(eEffect::IGNORE_HEAL); }
  float SetIgnoreImmediateDeath() override { return Show(eEffect::IGNORE_IMMEDIATE_DEATH); }
  float SetIgnoreRecovery() override { return Show(eEffect::IGNORE_RECOVERY); }
  float SetIgnoreChangeSTATUS() override { return Show(eEffect::IGNORE_CHG_STATE); }
  float SetInverseSignedCancel() override { return Show(eEffect::INVERSE_SIGNED_CANCEL); }
  // These two have nothing to show, and 0 lets the battle go on at once.
  float SetEnforceTrap() override { return 0; }
  float SetSmashChangeAT(const BattlePlayTargetCardEffectStart&) override { return 0; }

  // Which one depends on the direction.
  float SetRateNoramlAct(float delta) override { return Show(delta < 0 ? eEffect::ACTRATE_DOWN : eEffect::ACTRATE_UP); }
  // A delta of 0 counts as up, as it does for the other rates here.
  float SetRateSpAct(float delta) override { return Show(delta < 0 ? eEffect::SPRATE_DOWN : eEffect::SPRATE_UP); }
  float SetRateCritical2(float delta) override {
    return Show(delta < 0 ? eEffect::CRITICAL2_DOWN : eEffect::CRITICAL2_UP);
  }
  float SetInverseSignedCancelAct(int inverseType) override {
    // 1 means plus to minus; every other value is shown as minus to plus.
    return Show(inverseType == 1 ? eEffect::INVERSE_SIGNED_CANCEL_ACT_PLUS_TO_MINUS
                                 : eEffect::INVERSE_SIGNED_CANCEL_ACT_MINUS_TO_PLUS);
  }

  // HP. A hit is seen at once, everything else when its effect is over.
  float SetHeal(int prev, int curr) override { return ChangeHP(eEffect::HEAL, eHud::Heal, prev, curr); }
  // Differs from SetHeal in the effect only. The new HP is taken as given, with no limit applied
  // here.
  float SetHealUnlimit(int prev, int curr) override { return ChangeHP(eEffect::HEAL_UNLIMIT, eHud::Heal, prev, curr); }
  float SetAvgHP(int prev, int curr) override {
    // Levelling HP can go either way: 40 to 60 shows a heal of 20, 80 to 60 a hit of 20. No change
    // counts as a heal of 0.
    return ChangeHP(eEffect::HP_AVG, curr >= prev ? eHud::Heal : eHud::Hit, prev, curr);
  }
  float SetDecHP(int prev, int curr) override { return ChangeHP(eEffect::HP_DOWN, eHud::Hit, prev, curr); }
  // Shares its effect with SetPoison, which gives the status. Curse and burst have an effect of
  // their own for the damage.
  float SetPoisonDamage(int prev, int curr) override { return ChangeHP(eEffect::POISON, eHud::Hit, prev, curr); }
  float SetCurseDamage(int prev, int curr) override { return ChangeHP(eEffect::CURSE_ACT, eHud::Hit, prev, curr); }
  float SetBurstDamage(int prev, int curr) override { return ChangeHP(eEffect::BURST_ACT, eHud::Hit, prev, curr); }
  float SetDamage(Battle::eEffectType type, int prev, int curr) override;
  // Hit without its last argument, so these three never show the critical effect. Only SetDamage
  // can.
  float SetHitDamage(int prev, int curr) { return Hit(prev, curr); }
  float SetChaseDamage(int prev, int curr) override { return Hit(prev, curr); }
  float SetCounterDamage(int prev, int curr) override { return Hit(prev, curr); }
  float SetDrainHP_Target_DecHP(int prev, int curr) override {
    return ChangeHP(eEffect::DRAIN_HP_TARGET, eHud::Hit, prev, curr);
  }
  float SetDrainHP_Target_InverseToHeal(int prev, int curr) override {
    // Being undead turns the drain round: the card gains HP where it would have lost them. The
    // wait is the sum of both effects and the number.
    return Show(eEffect::UNDEAD_ACT) + ChangeHP(eEffect::DRAIN_HP_TARGET, eHud::Heal, prev, curr);
  }
  float SetDrainHP_Self_Heal(int prev, int curr) override {
    return ChangeHP(eEffect::DRAIN_HP_SELF, eHud::Heal, prev, curr);
  }
  float SetDrainHP_Self_InverseToDecHP(int prev, int curr) override {
    // The one who drains loses HP here, so the number is shown as a hit although the effect is
    // that of gaining.
    return Show(eEffect::UNDEAD_ACT) + ChangeHP(eEffect::DRAIN_HP_SELF, eHud::Hit, prev, curr);
  }
  float SetDrainHP_Self_InverseToHeal(int prev, int curr) override {
    return Show(eEffect::UNDEAD_ACT) + ChangeHP(eEffect::DRAIN_HP_SELF, eHud::Heal, prev, curr);
  }

  // AT, AG and the gauge.
  float SetChangeATBegin(int delta, bool bUp, bool bInversed) override { return Change(c_AT, delta, bUp, bInversed); }
  float SetChangeAGBegin(int delta, bool bUp, bool bInversed) override { return Change(c_AG, delta, bUp, bInversed); }
  // The delta is added to what is there and the sum is then set: with addAT at 30, a delta of -10
  // makes 20. It is redrawn at once, with no effect or wait.
  float SetChangeATEnd(int delta) override { return SetTotalAddAT(m_data->state().addAT + delta); }
  float SetChangeAGEnd(int delta) override { return SetTotalAddAG(m_data->state().addAG + delta); }
  // Sets the whole bonus instead of adding to it.
  float SetTotalAddAT(int total) override;
  float SetTotalAddAG(int total) override;
  float SetDeltaSpGauge(int delta) override;
  float SetDrainAT_Target(int delta, bool bUp, bool bInversed) override {
    // Both ends of a drain use the same steps; only the effect and the sign that the caller gives
    // to delta differ.
    return Drain(c_AT, eEffect::DRAIN_AT_TARGET, delta, bUp, bInversed);
  }
  float SetDrainAT_Self(int delta, bool bUp, bool bInversed) override {
    return Drain(c_AT, eEffect::DRAIN_AT_SELF, delta, bUp, bInversed);
  }
  float SetDrainAG_Target(int delta, bool bUp, bool bInversed) override {
    return Drain(c_AG, eEffect::DRAIN_AG_TARGET, delta, bUp, bInversed);
  }
  float SetDrainAG_Self(int delta, bool bUp, bool bInversed) override {
    return Drain(c_AG, eEffect::DRAIN_AG_SELF, delta, bUp, bInversed);
  }

  // Life and death.
  float SetDeath() override;
  // Both ways of dying at once go through Kill, which does nothing unless the state is Succ.
  float SetDeathByDeathTrap(Battle::eApplyState state) override { return Kill(eEffect::DEATH_TRAP_ACT, state); }
  float SetImmediateDeathOrVictim(Battle::eApplyState state) override { return Kill(eEffect::IMMEDIATE_DEATH, state); }
  // hp is the amount the card stands up with, and is also the number shown as healed.
  float SetRecovery(int hp) override;

  // The rest.
  void BattleStateLog_Add(const BattleStatLogData& data) override { m_data->BattleStateLog_Add(data); }
  float SetAuraState(bool bEffectStart) override;
  // attr is the attribute to take on in both cases. bEffectStart only decides whether the change
  // is shown with an effect or made at once.
  float SetAttribute(Card::eAttributeType attr, bool bEffectStart) override;
  float SetCounterAct() override;
  // The effect belongs to the cell, so a card that stands on none shows nothing and takes no time.
  float SetChangePosTarget() override { return m_cell ? m_cell->ShowChangePosTarget() : 0; }
  float SetCancelStatus(const BattlePlayTargetCardEffectCancel& effect) override;

 private:
  // How a change of one of its strengths is shown.
  struct StatChange {
    // Points at a field of the state, which lets Change and Drain serve AT and AG with the same
    // code.
    int BattleCardState::* added;
    eHud hud;
    // The first two are for plain changes, the last two for inverted ones. upToDown is for a rise
    // that was turned into a fall, so it is picked when bUp and bInversed are both true.
    eEffect up, down, upToDown, downToUp;
  };
  static const StatChange c_AT, c_AG;

  float Show(eEffect type) { return PlayEffect(type); }
  // Joins a redraw and a number into one action for the end of an effect. The number is fixed when
  // the action is made, not when it runs.
  Action Then(void (BattleCardObj::*refresh)(), eHud hud, int value);
  // The data has the new HP at once, but the slider and the number follow only after the effect.
  float ChangeHP(eEffect effect, eHud hud, int prevHP, int currHP);
  // The other way round from ChangeHP: slider and number come first, and the effect plays along
  // with them.
  float Hit(int prevHP, int currHP, bool isCritical = false);
  float Change(const StatChange& stat, int delta, bool bUp, bool bInversed);
  float Drain(const StatChange& stat, eEffect effect, int delta, bool bUp, bool bInversed);
  // Leaves the data alone until the effect is over, so the card still counts as alive while it
  // plays.
  float Kill(eEffect effect, Battle::eApplyState applyState);

  void ApplyHP();
  void ApplyATAG();
  void ApplySpGauge();
  // May be called before the card picture exists, but not once there is a picture and no data.
  void ApplyAttrType();
  // Shows the state without changing HP. Write the HP first, since waving asks the data whether
  // the card is alive.
  void SetDeadState(bool bDead);
  void Fall();  // before the player's eyes
  // Does nothing when the aura is already as asked, so it can be called on every refresh.
  void ShowAuraEffect(bool bShow);
  void SetActing(bool bActing);  // its strengths are hidden meanwhile

  void SetAway(bool isAway);  // from its cell: above all others
  void LandOnCell();
  void OnAppeared(bool isCanceled);
  void EndAttackMove();

  void OnCardMaked(UICardSimple& card) override;

  // Empty until Init. Clicks and waving test it and do nothing without it.
  Ref<BattleCardObjList> m_cardList;
  // The state in here runs ahead of the screen while an effect plays, so read HP and bonuses from
  // it and not from what is shown.
  std::shared_ptr<BattleCardData> m_data;

  // Awake gives it a sorting order of its own, apart from the canvas above it.
  Ref<Canvas> m_canvas;
  Ref<Raycaster> m_raycaster;
  // m_efxDead stays on as long as the card is dead, while m_efxFall is only for a death that
  // happens in view.
  Ref<SceneObject> m_rootStat, m_efxDead, m_efxFall, m_efxFocus, m_efxActing;
  Ref<UISlider> m_sliderHP;
  Ref<UIBattleCardStatText> m_txtAT, m_txtAG;
  Ref<SceneObject> m_rootSPGauge;
  Ref<Text> m_txtSPGauge;
  std::vector<Ref<UIBattleHud>> m_battleHuds;
  // Only ever counts up; the remainder by the number of HUDs picks the next one.
  size_t m_battleHudIndex = 0;
  // The first three come with the scene. Init makes the last one as a child of the card.
  Ref<SceneObject> m_posEfxCenter, m_posEfxBottom, m_posEfxSpecialGauge, m_posEfxBoardCell;
  // Stays empty when there is no effect data. Every use has to test it.
  Ref<BattleCardEffectPack> m_effectPack;

  // These move what is in the card, which stays on its cell.
  Ref<SimpleTweenPos> m_tweenPosAppear, m_tweenPosAttack, m_tweenPosKnocked;
  // The waving tween is lent to the card list while the card waves; SetWaving puts it in and takes
  // it out.
  Ref<SimpleTweenPosTarget> m_tweenPosWaving, m_tweenChangePos;
  Ref<BoardCell> m_cell;
  // m_isChangingCell tells OnDisable that a move was cut short and the card has yet to be put on
  // its cell.
  bool m_isChangingCell = false, m_isMovingToAttack = false, m_isWaving = false;
  // Change these through their setters. A flag written directly makes the next call think that
  // there is nothing to do.
  bool m_isActing = false, m_bDeadState = false, m_bShowAuraEfx = false;
  // m_cardList, m_data, m_posEfxBoardCell and m_effectPack aren't listed, as Init fills them.
  SCENE_FIELDS(UICardHolder, m_canvas, m_raycaster, m_rootStat, m_efxDead, m_efxFall, m_efxFocus, m_efxActing,
               m_sliderHP, m_txtAT, m_txtAG, m_rootSPGauge, m_txtSPGauge, m_battleHuds, m_posEfxCenter, m_posEfxBottom,
               m_posEfxSpecialGauge, m_tweenPosAppear, m_tweenPosAttack, m_tweenPosWaving, m_tweenPosKnocked,
               m_tweenChangePos)
};
