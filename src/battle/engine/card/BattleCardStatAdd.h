#pragma once

#include <array>
#include <span>

#include "battle/engine/BattleArena.h"
#include "battle/engine/BoardList.h"
#include "battle/engine/card/BattleCardAccumState.h"
#include "battle/engine/card/BattleStatLogData.h"

class BattleCardState;
class BattleDeck;
class BattlePlayPhase;
class BattlePlaySkillEffectEnd;
struct PlayAt;

// Everything that lies on one card: it decides whether a status may be added, answers what is in force, counts down and
// cancels. Statuses of all kinds stand in one list, in the order in which they came.
class BattleCardStatAdd {
 public:
  using eApplyState = Battle::eApplyState;
  using State = BattleCardAccumState;

  BattleCardStatAdd(const BattleArena& arena, BattleCard& card) : m_card(card), m_states(arena) {}
  void Release();

  // ---- What there is, whatever conditions it has.
  bool Has(eStatus status) const { return (m_kinds & Bit(status)) != 0; }
  int Count(eStatus status) const { return m_counts[static_cast<int>(status)]; }
  int Total(eStatus status) const { return Has(status) ? Sum(status) : 0; }
  State* Newest(eStatus status) const;
  bool isExistIgnoreChangeSTATUS() const {
    return Has(eStatus::IgnoreChangeSTATUS) || Has(eStatus::IgnoreChangeStatusFromAbility);
  }
  // Whether the card has what a skill looks for. For AT and AG the sign of the sub type asks for a raise or a cut.
  bool HasStatusEffect(int statusSubType) const;

  // ---- What works for this attacker at this moment: the one with the fewest turns left, or the sum of all.
  State* FindActive(eStatus status, const BattleCard* atkCard, const BattleCard* selfCard) const {
    return Has(status) ? FindFewestTurns(status, atkCard, selfCard) : nullptr;
  }
  bool IsActive(eStatus status, const BattleCard* atkCard) const { return FindActive(status, atkCard, &m_card); }
  bool GetActiveSum(eStatus status, const BattleCard* atkCard, const BattleCard* selfCard, int& sum) const {
    sum = 0;
    return Has(status) && SumActive(status, atkCard, selfCard, sum);
  }
  bool IsStateIgnoreAll(const IMasterDataSkillBase* skill, const BattleCard* atkCard) const;
  bool IsStateIgnoreChangeSTATUS(const IMasterDataSkillBase* skill, const BattleCard* atkCard) const;
  bool IsStateActiveIgnoreChangeSTATUS(const BattleCard* atkCard) const;
  // Succ when nothing stands in the way.
  eApplyState CheckIgnored(const IMasterDataSkillBase* skill, const BattleCard* atkCard) const;
  bool IsStateDamageBarrier(const BattleCard* atkCard, int& value) const;
  bool IsStateHealBarrier(const BattleCard* atkCard, int& value) const;
  bool IsStateDamageTrap(const BattleCard* atkCard, int& value) const;
  bool IsStateDamageSpread(const BattleCard* atkCard, int& value) const;
  int CalcCounterAttackDamage(int atkCardAT) const;
  const Skill::ConfuseSkill* GetConfuseSkill() const;
  // Who takes the hit in this card's place. Guards that have fallen are struck off.
  BattleCard* GetCardCoverGuard(const BattleCard* atkCard, const PlayAt& at);

  // ---- Adding. Whatever comes of it, the caller writes it down; state is null when nothing was added.
  eApplyState AddStatus(eStatus status, const EffectSource& from, StatusValues& values, int cntTurn, const PlayAt& at,
                        State*& state);
  // Under an inverse status the change is turned round.
  eApplyState AddChange(const EffectSource& from, StatChange& change, bool& bInversed, State*& state);
  // Asks nobody; the card checks before.
  State& AddAttribute(const EffectSource& from, Card::eAttributeType fromAttr, Card::eAttributeType toAttr,
                      int cntTurn) {
    return Hold(eStatus::Attribute, from, {.val = static_cast<int>(fromAttr), .attr = toAttr}, cntTurn);
  }
  void AddChangeATBySmashChgATUp(std::span<BattleCard* const> lstKillCard, const PlayAt& at);
  void AddChangeATByHealATUp(int addHP, const PlayAt& at);

  // ---- Statuses that are used up, or act on others.
  void UseShield(State& shield, const PlayAt& at) { EndAndRecord(shield, at); }
  bool UseAvoidFatal_IfStateAvoidFatal(const BattleCard* atkCard, const PlayAt& at);
  bool CheckCancelShieldAct(const BattleCard* atkCard, const PlayAt& at);
  bool CancelDamageBarrierFromAbilityBeforeCardAction(BattlePlayPhase& phasePlayData);
  void CancelConfuseByDamage(const PlayAt& at) { UseUp(eStatus::Confuse, at); }
  void CheckChaseAct(BattleCard& targetCard, const PlayAt& at);
  bool ActPoisonTrap(BattleCard& targetCard, const PlayAt& at);
  void CheckDiasbleActionTrapAct(BattleCard& atkCard, const PlayAt& at);

  // ---- Cancelling.
  struct Canceled {
    Battle::eEffectType type = Battle::eEffectType::None;
    int count = 0;  // kinds, not statuses
    bool isAttributeCanceled = false;
    bool isDeathTrapKept = false;
    bool isCancelTrapSprung = false;
    int cancelTrapValue = 0;
    int value = 0;
  };
  eApplyState CancelStatusAll(const EffectSource& from, const CancelChoice& choice, const PlayAt& at,
                              Canceled& canceled);
  eApplyState CancelStatusSingle(const EffectSource& from, Skill::eStandardEffectType type, const PlayAt& at,
                                 Canceled& canceled);
  bool OnRoundCleared_CancelStatus(BattlePlayPhase& phaseData);

  // ---- Countdowns.
  void Rebirth_DecTurnCount(int cntTurnAfterDead, BattlePlaySkillEffectEnd& skillEfxEndData);
  void RegenHP_DecTurnCount(BattlePlaySkillEffectEnd& skillEfxEndData);
  void Burst_DecTurnCount(BattleDeck& deck, int idxCell, BattlePlaySkillEffectEnd& applyData);
  void Poison_DecTurnCount(BattlePlaySkillEffectEnd& applyData);
  void Curse_DecTurnCount(BattlePlaySkillEffectEnd& applyData);
  void Trans_DecTurnCount(BattlePlaySkillEffectEnd& skillEfxEndData);
  void StatEffect_DecTurnCount(BattlePlaySkillEffectEnd& skillEfxEndData);

  // ---- The list that the player sees.
  BattleVector<BattleStatLogData> BattleStatLog_BackUp() const;

 private:
  using IDs = BattleVector<int16_t>;
  using Statuses = std::span<const eStatus>;
  enum class eCheck { Any, Plus, Minus, FromDeckSkill, FromAbility };
  enum class eProtection { Respected, Broken };
  struct Countdown;
  static constexpr uint64_t Bit(eStatus status) {
    static_assert(c_statusCount <= 64);
    return uint64_t{1} << static_cast<int>(status);
  }

  BattleArena arena() const { return m_states.get_allocator(); }
  // Most cards carry few statuses, so questions are answered above and only come here when there is something to find.
  int Sum(eStatus status) const;
  State* FindFewestTurns(eStatus status, const BattleCard* atkCard, const BattleCard* selfCard) const;
  bool SumActive(eStatus status, const BattleCard* atkCard, const BattleCard* selfCard, int& sum) const;
  template <class Call>
  void ForEach(eStatus status, Call call) const;  // oldest first
  // For calls that may change what lies on this card.
  BattleVector<State*> Copy(eStatus status) const;

  State& Hold(eStatus status, const EffectSource& from, const StatusValues& values, int cntTurn);
  void Protect(State& state);
  void ReplaceDisableActionTrap(const EffectSource& from, StatusValues& values, int& cntTurn, const PlayAt& at);
  bool CheckAbilityDup(const IMasterDataSkillBase* skill) const;
  bool UseAntiLockShieldIfActive(const BattleCard* atkCard, const PlayAt& at);

  void StopHolding(State& state);
  void StrikeOff(State& state);  // of the player's list
  void Forget();                 // those that are neither held nor listed
  void EndAndRecord(State& state, const PlayAt& at);
  void UseUp(eStatus status, const PlayAt& at);

  bool CancelOne(State& state, eProtection protection, eCheck check, IDs& ended);
  bool CancelStatus(eStatus status, eProtection protection, eCheck check, IDs& ended);
  int CancelStatuses(Statuses statuses, eProtection protection, eCheck check, IDs& ended);
  int CancelCounted(Statuses requested, eCheck check, const CancelChoice& choice, const PlayAt& at);
  eApplyState CheckCancelRefused(const EffectSource& from, const PlayAt& at);
  void applyAttribute();

  bool CountDown(eStatus status, Countdown& countdown);
  void DoAfterDecTurnCount(Countdown& countdown, BattlePlaySkillEffectEnd& skillEfxEndData);
  void EndRelativeStates(const State& owner, Countdown& countdown);
  void WriteEffectEnd(eStatus status, const Countdown& countdown, BattlePlaySkillEffectEnd& skillEfxEndData);
  bool CountDownRebirth(eStatus status, int cntTurnAfterDead, Countdown& countdown,
                        BattlePlaySkillEffectEnd& skillEfxEndData);
  bool TakeTurnDamage(eStatus status, Battle::eEffectType damageType, BattlePlaySkillEffectEnd& applyData);

  BattleCard& m_card;
  BattleVector<State*> m_states;
  std::array<uint16_t, c_statusCount> m_counts{};
  uint64_t m_kinds = 0;  // those that are there, a bit for each
  int16_t m_idBattleStatLog = 0;
};
