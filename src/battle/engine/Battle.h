#pragma once

#include <cstdint>

#include "battle/engine/Card.h"
#include "util/EnumNames.h"

class BattleCard;

// What the whole engine and everything that shows a battle share: teams, turns, outcomes, values packed into records.
struct Battle {
  // The version of the rules, as the log of a battle names it.
  static constexpr int DLL_VERSION_MAIN = 12;
  static constexpr int DLL_VERSION_SUB = 1;

  static constexpr int TEAM_COUNT = 2;
  static constexpr int LEFT_TEAM_INDEX = 0;
  static constexpr int RIGHT_TEAM_INDEX = 1;
  static constexpr int TURN_START = 1;
  static constexpr int TURN_LAST = 20;
  // What a board that isn't there answers when its cards are counted.
  static constexpr int DEAD_CARD_COUNT_ERROR = 100;

  enum class eModeType : int {
    INVALID,
    NORMAL_DUNGEON,
    PP_DUNGEON,
    LIMIT_DUNGEON,
    EVENT_DUNGEON,
    TOWER_OF_GOD,
    ARENA,
    TOURNAMENT,
    LEAGE_MATCH,
    WAR,
    WAR_ELIMINATOR,
    TEST_BATTLE = 99,
    TUTORIAL
  };
  // What earns a star.
  enum class eClearCondType : uint8_t {
    DefeatAllEnemy = 1,
    AliveTillTurnN = 2,
    StageClearWithinTurnN = 11,
    StageClearLessThanDeadCardN = 12,
    UseLessThan_Card_N = 21,
    UseLessThan_Above_UC_Card_N = 22,
    UseLessThan_Above_R_Card_N = 23,
    UseLessThan_Above_SR_Card_N = 24,
    UseLessThan_Above_UR_Card_N = 25
  };
  enum class ePhaseType : int { Start, Action, End };
  // Whether a status raises or lowers.
  enum class eEffectStateSignType : int { None, Plus, Minus };
  // What a play record or a line of the log is about.
  enum class eEffectType : int {
    None,
    AuraState,
    AT,
    AT_ByHeal,
    AT_ByDrainTarget,
    AT_ByDrainSelf,
    DrainATSelf_TurnDown,
    AG,
    AG_ByDrainTarget,
    AG_ByDrainSelf,
    DrainAGSelf_TurnDown,
    SpGauge,
    InverseAT,
    InverseAG,
    InverseATAG,
    ChangeAttribute,
    Undead,
    DisableAction,
    RateNormalAct,
    RateSpAct,
    RateCritical2,
    RateIncreaseDamage,
    RateReduceDamage,
    Heal,
    Heal_Unlimit,
    Heal_ByDrainTarget,
    Heal_ByDrainSelf,
    Heal_ByDrainSelfInversed,
    DecHP,
    DecHP_ByDrainTarget,
    DecHP_ByDrainSelf,
    DecHP_ByUndead,
    AttackDamage,
    PoisonDamage,
    CurseDamage,
    BurstDamage,
    DeckSkillDamage,
    ChaseDamage,
    CounterDamage,
    ReflectionDamage,
    DamageTrapDamage,
    CancelTrapDamage,
    DamageSpreadDamage,
    OvercomeImmediateDeathByAvoidFatal,
    DrainHPSelf_TurnDamage,
    AvgHP,
    DrainAT,
    DrainAG,
    DrainHP,
    RegenHP,
    Shield,
    CancelShield,
    DamageReflection,
    DamageBarrier,
    HealBarrier,
    AvoidFatal,
    AntiLockShield,
    CoverGuard,
    Target,
    Chase,
    Counter,
    DamageSpread,
    DamageTrap,
    PoisonTrap,
    DeathTrap,
    CancelTrap,
    DisableActionTrap,
    Poison,
    Curse,
    Burst,
    DeckSkillDamageEffect,
    Trans,
    TransDeath,
    Confuse,
    Death,
    DeathByDeathTrap,
    ImmediateDeath,
    Victim,
    Rebirth,
    Recovery,
    IgnoreAll,
    IgnoreDamage,
    IgnoreEffectDamage,
    IgnoreHeal,
    IgnoreImmediateDeath,
    IgnoreRecovery,
    IgnoreChangeSTATUS,
    CancelStatusWhole,
    CancelStatusPlusAll,
    CancelStatusMinusAll,
    CancelStatus,
    CancelStatusNone,
    InverseSignedCancel,
    InverseSignedCancelAct,
    Ability_SmashChangeAT,
    Ability_SmashChangeATAct,
    Ability_OnHealATUp,
    Repeat,
    ChangePos_2Point,
    ChangePos_RandomShuffleTarget,
    CreateTokenFail,
    AscendingSortAG,
    NotYet_Ability,
    NotYet_SkillFunc
  };
  // What came of an effect on a card.
  enum class eApplyState : int {
    Succ,
    SuccDup,
    CannotDup,
    IgnoredByAll,
    IgnoredByDamage,
    IgnoredByEffectDamage,
    IgnoredByHeal,
    IgnoredByImmDeath,
    IgnoredByRecovery,
    IgnoredByChangeSTATUS,
    IgnoredByTrans,
    IgnoredByAntiLockShield,
    IgnoredByAura,
    Shield,
    CancelShield,
    CoverGuard,
    Target,
    Chase,
    DamageSpread,
    DamageReflection,
    DamageTrap,
    PoisonTrap,
    DeathTrap,
    CancelTrap,
    DisableActionTrap,
    DisableActionTrapActFail,
    DamageBarrier,
    HealBarrier,
    AvoidFatal,
    DamageInc,
    DamageDec,
    CancelConfuse,
    Error
  };
  // How a card died.
  enum class eDeathType : int {
    Attack,
    ChaseAttack,
    CounterAttack,
    Poison,
    Curse,
    Burst,
    DamageReflection,
    Confuse,
    ImmediateDeath,
    Victim,
    DamageTrap,
    DeathTrap,
    CancelTrap,
    DamageSpread,
    Trans,
    CoverGuard,
    DecHP,
    DecHP_ByDrain,
    UndeadDecHP,
    UndeadDecHP_ByDrain,
    RegenDamage,
    Error
  };

  // A share of a hit that spreads from one card to those around it.
  struct DamageSpreadActInfo {
    BattleCard* actCard = nullptr;
    int damage = 0;
  };

  static constexpr int ConvToOtherTeamIndex(int idxTeam) { return 1 - idxTeam; }
  static constexpr bool IsLeftDeck(int idxTeam) { return idxTeam == LEFT_TEAM_INDEX; }
  // The quickest card acts first, unless the ascending order is counting down.
  static constexpr bool IsDescendingAG(int ascendingAG_RemainTurn) { return ascendingAG_RemainTurn < 0; }

  // How the second value of a record tells the direction of an AT or AG change.
  static constexpr int MakeValue2FromATorAG_Up_Inversed(bool bUp, bool bInversed) {
    return (bUp ? 10 : 0) + (bInversed ? 1 : 0);
  }
  static constexpr void ConvValue2ToATorAG_Up_Inversed(int val2, bool& bUp, bool& bInversed) {
    bUp = val2 > 9;
    bInversed = (val2 & 1) != 0;
  }

  // Two 16-bit numbers in one.
  static int CombineToInt(int val1, int val2);
  static void SeparateInt2(int combinedVal, int& val1, int& val2);

  static int CombineToCancelCountAndFlag(int canceledCount, bool bAttrCanceled, bool bDeathTrapCancelIgnored);
  static void SeparateIntToCancelCountAndFlag(int combinedVal, int& canceledCount, bool& bAttrCanceled,
                                              bool& bDeathTrapCancelIgnored);

  // Each colour beats the next one of RED, GREEN, BLACK, BLUE and yields to the one before.
  static int CalcDamageByAttr(int damage, Card::eAttributeType atkAttr, Card::eAttributeType defAttr);
};

ENUM_NAMES(Battle::eModeType, INVALID, NORMAL_DUNGEON, PP_DUNGEON, LIMIT_DUNGEON, EVENT_DUNGEON, TOWER_OF_GOD, ARENA,
           TOURNAMENT, LEAGE_MATCH, WAR, WAR_ELIMINATOR, TEST_BATTLE, TUTORIAL)
ENUM_NAMES(Battle::eClearCondType, DefeatAllEnemy, AliveTillTurnN, StageClearWithinTurnN, StageClearLessThanDeadCardN,
           UseLessThan_Card_N, UseLessThan_Above_UC_Card_N, UseLessThan_Above_R_Card_N, UseLessThan_Above_SR_Card_N,
           UseLessThan_Above_UR_Card_N)
ENUM_NAMES(Battle::ePhaseType, Start, Action, End)
ENUM_NAMES(Battle::eEffectStateSignType, None, Plus, Minus)
ENUM_NAMES(Battle::eEffectType, None, AuraState, AT, AT_ByHeal, AT_ByDrainTarget, AT_ByDrainSelf, DrainATSelf_TurnDown,
           AG, AG_ByDrainTarget, AG_ByDrainSelf, DrainAGSelf_TurnDown, SpGauge, InverseAT, InverseAG, InverseATAG,
           ChangeAttribute, Undead, DisableAction, RateNormalAct, RateSpAct, RateCritical2, RateIncreaseDamage,
           RateReduceDamage, Heal, Heal_Unlimit, Heal_ByDrainTarget, Heal_ByDrainSelf, Heal_ByDrainSelfInversed, DecHP,
           DecHP_ByDrainTarget, DecHP_ByDrainSelf, DecHP_ByUndead, AttackDamage, PoisonDamage, CurseDamage, BurstDamage,
           DeckSkillDamage, ChaseDamage, CounterDamage, ReflectionDamage, DamageTrapDamage, CancelTrapDamage,
           DamageSpreadDamage, OvercomeImmediateDeathByAvoidFatal, DrainHPSelf_TurnDamage, AvgHP, DrainAT, DrainAG,
           DrainHP, RegenHP, Shield, CancelShield, DamageReflection, DamageBarrier, HealBarrier, AvoidFatal,
           AntiLockShield, CoverGuard, Target, Chase, Counter, DamageSpread, DamageTrap, PoisonTrap, DeathTrap,
           CancelTrap, DisableActionTrap, Poison, Curse, Burst, DeckSkillDamageEffect, Trans, TransDeath, Confuse,
           Death, DeathByDeathTrap, ImmediateDeath, Victim, Rebirth, Recovery, IgnoreAll, IgnoreDamage,
           IgnoreEffectDamage, IgnoreHeal, IgnoreImmediateDeath, IgnoreRecovery, IgnoreChangeSTATUS, CancelStatusWhole,
           CancelStatusPlusAll, CancelStatusMinusAll, CancelStatus, CancelStatusNone, InverseSignedCancel,
           InverseSignedCancelAct, Ability_SmashChangeAT, Ability_SmashChangeATAct, Ability_OnHealATUp, Repeat,
           ChangePos_2Point, ChangePos_RandomShuffleTarget, CreateTokenFail, AscendingSortAG, NotYet_Ability,
           NotYet_SkillFunc)
ENUM_NAMES(Battle::eApplyState, Succ, SuccDup, CannotDup, IgnoredByAll, IgnoredByDamage, IgnoredByEffectDamage,
           IgnoredByHeal, IgnoredByImmDeath, IgnoredByRecovery, IgnoredByChangeSTATUS, IgnoredByTrans,
           IgnoredByAntiLockShield, IgnoredByAura, Shield, CancelShield, CoverGuard, Target, Chase, DamageSpread,
           DamageReflection, DamageTrap, PoisonTrap, DeathTrap, CancelTrap, DisableActionTrap, DisableActionTrapActFail,
           DamageBarrier, HealBarrier, AvoidFatal, DamageInc, DamageDec, CancelConfuse, Error)
ENUM_NAMES(Battle::eDeathType, Attack, ChaseAttack, CounterAttack, Poison, Curse, Burst, DamageReflection, Confuse,
           ImmediateDeath, Victim, DamageTrap, DeathTrap, CancelTrap, DamageSpread, Trans, CoverGuard, DecHP,
           DecHP_ByDrain, UndeadDecHP, UndeadDecHP_ByDrain, RegenDamage, Error)
