#pragma once

#include <string>
#include <vector>

#include "battle/engine/BattleArena.h"
#include "battle/engine/BattleDeckCell.h"
#include "battle/engine/card/BattleCardAbilityList.h"
#include "battle/engine/card/BattleCardStatAdd.h"
#include "battle/engine/card/BattleCardState.h"
#include "battle/engine/card/BattleCardType.h"
#include "battle/engine/skill/BattlePlaySkillTargetBase.h"

class BattleDeck;
class BattlePlayPhase;
class BattlePlaySkillEffectEnd;
class BattleTeam;

// One card in a battle.
class BattleCard {
 public:
  using eApplyState = Battle::eApplyState;
  using eEffectType = Battle::eEffectType;
  using eAttributeType = Card::eAttributeType;

  static constexpr int ATAG_MIN = -999;
  static constexpr int ATAG_MAX = 999;
  static constexpr int HP_MIN = 0;
  static constexpr int HP_MAX = 9999;
  // Abilities can move the special gauge by so much in one round.
  static constexpr int SP_GAUGE_BY_ABILITY_ACCUM_DELTA_MIN = -3;
  static constexpr int SP_GAUGE_BY_ABILITY_ACCUM_DELTA_MAX = 3;
  static constexpr int DAMAGE_RATE_MIN = -1000;
  static constexpr int DAMAGE_RATE_MAX = 9990;

  using eCardType = eBattleCardType;
  using eStatType = eBattleCardStat;

  // ---- Making one. Null when the tables don't have the card, or no first level.
  static BattleCard* CreateByExp(BattleDeck& deck, int pid, int exp, uint8_t byLimitCount);
  static BattleCard* CreateByLevel(BattleDeck& deck, int pid, int level);
  static BattleCard* CreateToken(BattleTeam& team, eCardType type, int pid, int level);
  BattleCard(BattleDeck& deck, eCardType type, const IMasterDataCard& cardData, const IMasterDataCardLevel* levelData,
             const IMasterDataCardSkill* skillData, int exp, uint8_t cntLimitBreak);
  // Turns until the special skill; -1 for a card without one.
  void ResetSpecialGauge(int spGaugeAdd);
  void LinkToDeckCellData(BattleDeckCell* cell) { m_currCellData = cell; }
  bool OnRoundCleared_CancelStatus(BattlePlayPhase& phaseData);
  void CopyStatFrom(const BattleCardState* stateData);  // null: as it came
  void RemoveRuntimeBattleValues();

  // ---- Who it is.
  eCardType cardType() const { return m_cardType; }
  bool isNormalCard() const { return m_cardType == eCardType::Normal; }
  bool isSummonedCard() const { return m_cardType != eCardType::Normal; }
  const IMasterDataCard& masterCard() const { return m_masterCard; }
  const IMasterDataCardSkill* masterSkill() const { return m_skillByLevel; }
  int level() const { return m_level; }
  int expTotal() const { return m_expTotal; }
  int nextLevelRequiredExp() const { return m_expNext; }
  int expOffset() const { return m_expOffset; }
  uint8_t limitBreakCount() const { return m_limitBreakCount; }
  int PID() const { return m_masterCard.GetPID(); }
  std::string_view cardNumber() const { return m_masterCard.GetCardNumber(); }
  std::string_view cardName() const { return m_masterCard.GetCardName(); }
  eAttributeType initAttrType() const { return m_masterCard.GetAttr(); }
  eAttributeType defenseAttrType() const { return m_battleState.defenseAttrType; }
  Card::eGenderType genderType() const { return m_masterCard.GetGender(); }
  int cost() const { return m_masterCard.GetCost(); }
  bool CheckSameClass(const BattleCard* card) const { return card && m_masterCard.CheckSameClass(&card->m_masterCard); }
  bool IsSameSpecies(Card::eSpeciesType type) const { return m_masterCard.GetSpecies() == type; }
  bool IsSameFaction(Card::eFactionType type) const { return m_masterCard.GetFaction() == type; }

  // ---- Where it stands: -1 when it doesn't.
  BattleDeck& battleDeck() const { return m_battleDeck; }
  BattleTeam& battleTeam() const;
  BattleDeckCell* currDeckCell() const { return m_currCellData; }
  int teamIndex() const { return m_teamIndex; }
  bool isLeftDeck() const { return Battle::IsLeftDeck(m_teamIndex); }
  int cellIndex() const { return m_currCellData ? m_currCellData->cellIndex : -1; }
  int rowIndex() const { return m_currCellData ? m_currCellData->rowIndex() : -1; }
  int lineIndex() const { return m_currCellData ? m_currCellData->lineIndex() : -1; }

  // ---- How it is.
  const BattleCardState& battleStateData() const { return m_battleState; }
  BattleCardStatAdd& statAdd() { return m_statAdd; }
  const BattleCardStatAdd& statAdd() const { return m_statAdd; }
  // For its statuses, when some have come or gone.
  void ApplyATAG();
  void SetAttribute(eAttributeType attr) { m_battleState.SetAttribute(attr); }
  int baseHP() const { return m_baseHP; }
  int baseAT() const { return m_baseAT; }
  int baseAG() const { return m_baseAG; }
  int currHP() const { return Skill::ClampValue(m_battleState.currHP, HP_MIN, HP_MAX); }
  float rateHP() const;
  int currAT() const { return Skill::ClampValue(m_baseAT + m_battleState.addAT, ATAG_MIN, ATAG_MAX); }
  int currAG() const { return Skill::ClampValue(m_baseAG + m_battleState.addAG, ATAG_MIN, ATAG_MAX); }
  int currAdjustedAT() const { return Skill::ClampValue(m_baseAT + m_battleState.addAT, 0, ATAG_MAX); }
  int currAdjustedAG() const { return Skill::ClampValue(m_baseAG + m_battleState.addAG, 0, ATAG_MAX); }
  bool isExistSpecialGauge() const { return m_spGaugeInit > 0; }
  int currSpGauge() const { return m_battleState.currSpGauge; }
  bool isAlive() const { return m_battleState.isAlive(); }
  bool isDead() const { return m_battleState.isDead(); }
  bool isAliveAsNormalCard() const { return isNormalCard() && isAlive(); }
  bool isStateAura() const { return m_battleState.isStateAura; }
  bool isStateDisableAction() const { return m_statAdd.Has(eStatus::DisableAction); }
  bool isStateUndead() const { return m_statAdd.Has(eStatus::Undead); }
  bool isStateCounter() const { return m_statAdd.Has(eStatus::Counter); }
  bool isEnableRecovery() const { return isDead() && m_isEnableRecovery; }
  int GetStatValue(eStatType statType) const;
  int GetStatIntRateValue(eStatType statType) const;  // per mille of what it came with
  int GetStatValueDelta(eStatType statType) const;

  // ---- Whether a skill reaches it.
  // The dead can be skilled back to life, but not summoned cards, nor those that a trans state has ended.
  bool IsEnableSkillTarget(bool targetAlive) const {
    return isAlive() == targetAlive && (targetAlive || m_isEnableRecovery);
  }
  bool IsEnableSkillTarget(eAttributeType targetAttr, Skill::eGenderFlag targetGender) const {
    return (targetAttr == eAttributeType::NONE || targetAttr == defenseAttrType()) &&
           Skill::CheckGenderFlag(targetGender, m_gender);
  }
  bool IsEnableSkillTarget(bool targetAlive, eAttributeType targetAttr, Skill::eGenderFlag targetGender) const {
    return IsEnableSkillTarget(targetAlive) && IsEnableSkillTarget(targetAttr, targetGender);
  }
  bool IsAliveAndStateTargetEffect() const { return isAlive() && m_statAdd.Has(eStatus::Target); }
  // Negative: the first comes first. Equal cards stand in the order of team and cell, always the same way.
  static int CompareTo_TeamIndex(const BattleCard& a, const BattleCard& b);
  static int CompareTo(eStatType statType, bool bAscending, const BattleCard& a, const BattleCard& b);

  // ---- What it plays.
  int lastActingStep = 0;  // see BattleTeamList::BeginActingStep
  bool IsAnyAbilityActive(int turnNo, bool bTurnBegin) const { return m_abilityList.IsAnyActive(turnNo, bTurnBegin); }
  BattleVector<const IMasterDataAbility*> GetActiveAbilityList(int turnNo, bool bTurnBegin) const {
    return m_abilityList.GetActiveAbilityList(turnNo, bTurnBegin);
  }
  const ICardTurnSkill* GetTurnSkill();
  const ICardTurnSkill* GetLastSkillForRepeat();
  bool CheckActProbabilityAndCheckAuraSkill(const ICardTurnSkill* turnSkill);
  int GetCriticalValue(int idxSkillFunc, const ICardTurnSkill* cardSkill, int& criticalNo) const;
  const ICardTurnSkill* auraSkill() const { return m_skillAura; }
  void CancelAuraSkill(const PlayAt& at);

  // ---- AT, AG and the special gauge.
  eApplyState AddChange(const EffectSource& from, StatChange change, const PlayAt& at);
  int ConvRateToStat(eStatType statType, int rate, bool bUseBaseVal) const;
  // What it lost of AT or AG.
  int AddDrain_Target(const EffectSource& from, eStatType statType, int drainValue, int cntTurn, const PlayAt& at);
  void HalfHP(const PlayAt& at);
  void AddSpGauge(const EffectSource& from, int deltaSpGauge, bool bAbilityDupCheck, const PlayAt& at);

  // ---- Hits.
  using SpreadList = BattleVector<Battle::DamageSpreadActInfo>;
  struct Hit {
    eEffectType atkType = eEffectType::AttackDamage;
    int atkVal = 0;
    eAttributeType atkAttr = eAttributeType::NONE;
    Skill::eCalcDamageCheckFlag checkFlag = Skill::eCalcDamageCheckFlag::All;
    bool bAttack = true;
    bool bSideAttack = false;
    bool bDoAfterDead = true;

    bool Checks(Skill::eCalcDamageCheckFlag step) const { return Skill::CheckCalcDamageFlag(checkFlag, step); }
    void Skip(std::initializer_list<Skill::eCalcDamageCheckFlag> steps);
  };
  // Answers the card that stepped in and took the hit, if one did.
  BattleCard* SetPhysicalDamage(const EffectSource& from, const Hit& hit, const PlayAt& at,
                                SpreadList* lstDamageSpread = nullptr);
  void SetChaseAttack(BattleCard& atkCard, eAttributeType atkAttr, int atkVal, const PlayAt& at,
                      BattlePlaySkillTargetBase& playDataHitBack);
  void ResetCounterAttackRecvDamgeCount() { m_cntRecvDamageForCounterAttack = 0; }
  // Strikes back once for each hit that it took. True when it did.
  bool PlayCounterAttack(BattlePlayPhase& phasePlayData, BattleCard& targetCard);

  // ---- Losses of HP that are no hits.
  struct Loss {
    eEffectType actType;
    bool bCheckIgnoreAll = true;
    bool bAllowDead = true;
    bool bDoAfterDead = true;
  };
  void SetEffectDamage(const EffectSource& from, const Loss& loss, int dmg, const PlayAt& at);
  void SetKeepDamage(eEffectType typeDamage, int dmg, const PlayAt& at);
  void SetDeckSkillDamage(const IMasterDataSkillBase& skill, int damage, const PlayAt& at);
  void SetCancelTrapDamageToTargetCards(BattleCard* atkCard, const CardList& lstCards, int cancelTrapAtkVal,
                                        const PlayAt& at, int& callDepthForCancelTrapDamage);

  // ---- Healing. Skills go through all three checks, abilities and deck skills only through the last.
  void Heal_Check1_IgnoreAll(const EffectSource& from, int deltaHP, bool bUnlimitHeal, const PlayAt& at);
  void HealFromAbilityOrDeckSkill(const EffectSource& from, Skill::RateOrAmount value, bool bUnlimitHeal,
                                  const PlayAt& at);
  eApplyState SetAverageHP(const EffectSource& from, int hp, bool bUnlimitHeal);
  void SetRecoveryBySkillFunc(BattleCard* atkCard, int effectVal, const PlayAt& at);
  void SetRecoveryByDeckSkill(Skill::RateOrAmount value, const PlayAt& at);
  void SetRecoveryByRebirth(int rate, BattlePlaySkillEffectEnd& skillEfxEndData);
  int SetRecoveryByResummon();
  int SetDrainHP_Target(const EffectSource& from, int deltaHP, const PlayAt& at);
  void SetDrainHP_Self(bool bHeal, int drainSumHP, const PlayAt& at);

  // ---- Death.
  void onAfterDead(BattleCard* atkCard, const PlayAt& at);
  void ProcessKillCardsEffects(BattlePlaySkillTargetBase& playData);
  void SetForceDeath(BattleCard* atkCard, bool bImmediateDeath, const PlayAt& at);
  void SetForceDeathByDeathTrap(BattleCard* atkCard, const PlayAt& at);
  void SetForceDeathByTrans(BattlePlaySkillEffectEnd& skillEfxEndData);

  // ---- Statuses. Each attempt leaves one record, whatever came of it.
  eApplyState AddStatus(eStatus status, const EffectSource& from, StatusValues values, int cntTurn, const PlayAt& at);
  void AddInverseATAG(const EffectSource& from, int cntTurn, const PlayAt& at);
  const BattleCardAccumState* AddAttribute(const EffectSource& from, eAttributeType attr, int cntTurn);
  void CancelDamageBarrierFromAbilityBeforeCardAction(BattlePlayPhase& phasePlayData);
  CardList GetCancelTrapDamageTargetCards() const;
  void CancelStatusAll(const EffectSource& from, const CancelChoice& choice, const PlayAt& at,
                       int& callDepthForCancelTrapDamage);
  void CancelStatusSingle(const EffectSource& from, Skill::eSkillFuncStatusSubType subType, const PlayAt& at,
                          int& callDepthForCancelTrapDamage);

  // ---- What each turn brings.
  void Rebirth_DecTurnCount(BattlePlaySkillEffectEnd& skillEfxEndData);
  void CardStatEffect_DecTurnCount(BattlePlaySkillEffectEnd& skillEfxEndData);

  // For the trace: "Card_12(RED,Hero,Olympos,Cost3) Lv.5 …".
  std::string GetLogCardInfo() const;

 private:
  const ICardRowSkill* getRowSkill() const;
  void setAuraSkill(const ICardTurnSkill* turnSkill);
  eApplyState CheckIgnoreAllForDamage(eEffectType type, bool bCheckIgnoreAll, const EffectSource& from,
                                      const PlayAt& at);
  BattleCard* TakeHit(const EffectSource& from, Hit hit, const PlayAt& at, BattlePlaySkillTargetBase& playDataHitBack,
                      SpreadList* lstDamageSpread);
  void NoteHit(const Hit& hit, eApplyState state, const PlayAt& at) const;
  bool GetsThrough(const EffectSource& from, const Hit& hit, int& damage, const PlayAt& at);
  bool HitBack(const EffectSource& from, const Hit& hit, const PlayAt& hitBack, bool& bSprung);
  void ChangeDamageByRates(const Hit& hit, int& damage, const PlayAt& at);
  bool applyDamage(bool bPhysicalDamage, const Loss& loss, const BattleCard* atkCard, int& decHP, const PlayAt& at);
  bool doDecHP(const Loss& loss, const BattleCard* atkCard, int& decHP, const PlayAt& at);
  void Heal_Check3_Undead(const EffectSource& from, int deltaHP, bool bUnlimitHeal, bool bCheckIgnoreAll,
                          const PlayAt& at);
  void ApplyHeal(const BattleCard* atkCard, eEffectType type, int deltaHP, bool bUnlimitHeal, const PlayAt& at);
  void HealByDrainHPTargetUndead(const EffectSource& from, int deltaHP, const PlayAt& at);
  int SetRecovery(int hp);
  void applyRecovery(const BattleCard* atkCard, Skill::RateOrAmount value, const PlayAt& at);
  void NotifyCardDead(BattleCard* atkCard, const PlayAt& at);
  void setDead(BattleCard* atkCard, const PlayAt& at);
  bool OvercomeDeath(const BattleCard* atkCard, const PlayAt& at);
  void SpringDeathTrap(BattleCard* atkCard, const PlayAt& at);
  void SpringCancelTrap(const BattleCardStatAdd::Canceled& canceled, BattleCard* atkCard, const PlayAt& at,
                        int& callDepthForCancelTrapDamage);

  BattleDeck& m_battleDeck;
  const int m_teamIndex;
  const eCardType m_cardType;
  const IMasterDataCard& m_masterCard;
  const IMasterDataCardSkill* const m_skillByLevel;
  const Skill::eGenderFlag m_gender;
  int m_level = 1;
  int m_expTotal = 0;
  int m_expNext = 0;
  int m_expOffset = 0;
  uint8_t m_limitBreakCount = 0;
  int m_baseHP = 0;
  int m_baseAT = 0;
  int m_baseAG = 0;
  int m_spGaugeInit = -1;
  int m_spGaugeAccumDeltaByAbility = 0;
  int m_cntRecvDamageForCounterAttack = 0;
  int m_cntTurnAfterDeadForRebirth = 0;
  bool m_isEnableRecovery = true;
  BattleCardState m_battleState;
  BattleCardAbilityList m_abilityList;
  BattleDeckCell* m_currCellData = nullptr;
  const ICardTurnSkill* m_skillAura = nullptr;
  const ICardTurnSkill* m_lastRowSkillForRepeat = nullptr;
  BattleCardStatAdd m_statAdd;
  BattleVector<BattleCard*> m_killCardList;
};
