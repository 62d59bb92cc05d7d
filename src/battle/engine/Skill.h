#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "battle/engine/Card.h"
#include "util/EnumNames.h"

class BattleCard;
class IMasterDataSkillBase;

// What the numbers of a skill mean: kinds and effects, sets of cells, rates and values. The tables and the servers hold
// them as numbers, so every value here is part of the data.
struct Skill {
  enum class eTurnTiming : uint8_t { TURN_BEGIN, TURN_END };
  // A set of cells.
  enum class eRowFlag : uint16_t {
    None = 0,
    Back_3 = 1,
    Back_2 = 2,
    Back_1 = 4,
    Middle_3 = 8,
    Middle_2 = 16,
    Middle_1 = 32,
    Front_3 = 64,
    Front_2 = 128,
    Front_1 = 256,
    All = 511
  };
  enum class eGenderFlag : uint8_t {
    None = 0,
    Other = 1,
    Bisexual = 2,
    Female = 4,
    Male = 8,
    NotSet = 16,
    AllMask = 31
  };
  enum class eDeckSkillRangeType : uint8_t { NONE, SELF, OTHER, BOTH };
  // Whom a skill reaches: how many (UNIT, RND with a count, ALL), on which side, and from where the cells are counted.
  enum class eRangeType : uint8_t {
    NONE = 0,
    CountMask = 3,
    UNIT = 4,
    RND = 8,
    ALL = 12,
    OTHER = 16,
    OTHER_ALL = 28,
    SELF = 32,
    SELF_UNIT = 36,
    SELF_ALL = 44,
    BOTH = 48,
    BOTH_ALL = 60,
    REL = 64,
    REL_OTHER_UNIT = 84,
    REL_OTHER_RND_1 = 89,
    REL_OTHER_ALL = 92,
    REL_SELF_UNIT = 100,
    REL_SELF_RND_1 = 105,
    REL_SELF_ALL = 108,
    REL_BOTH_UNIT = 116,
    REL_BOTH_RND_1 = 121,
    REL_BOTH_ALL = 124,
    ABS = 128,
    ABS_OTHER_UNIT = 148,
    ABS_OTHER_RND_1 = 153,
    ABS_OTHER_ALL = 156,
    ABS_SELF_UNIT = 164,
    ABS_SELF_RND_1 = 169,
    ABS_SELF_ALL = 172,
    ABS_BOTH_UNIT = 180,
    ABS_BOTH_RND_1 = 185,
    ABS_BOTH_ALL = 188,
    CriterionMask = 192
  };
  enum class eTermCategory : int { Target_Condition, Trigger_Condition_Other, Trigger_Condition_Self };
  enum class eTermType : uint16_t {
    None = 0,
    AT_Max = 11,
    AT_Min = 12,
    AT_Over = 13,
    AT_Below = 14,
    AG_Max = 21,
    AG_Min = 22,
    AG_Over = 23,
    AG_Below = 24,
    HP_Max = 31,
    HP_Min = 32,
    HP_Over = 33,
    HP_Below = 34,
    CardNumberByPID = 35,
    CardClassByPID = 36,
    RandomPickOne = 40,
    Cost_Max = 41,
    Cost_Min = 42,
    Cost_Over = 43,
    Cost_Below = 44,
    Same_Effect1 = 50,
    SpGauge_Max = 51,
    SpGauge_Min = 52,
    SpGauge_Over = 53,
    SpGauge_Below = 54,
    AT_Delta_N_Over = 110,
    AT_Delta_N_Rate_Over = 111,
    AT_Delta_N_Below = 112,
    AT_Delta_N_Rate_Below = 113,
    AG_Delta_N_Over = 120,
    AG_Delta_N_Rate_Over = 121,
    AG_Delta_N_Below = 122,
    AG_Delta_N_Rate_Below = 123,
    HP_Delta_N_Over = 130,
    HP_Delta_N_Rate_Over = 131,
    HP_Delta_N_Below = 132,
    HP_Delta_N_Rate_Below = 133,
    Species = 200,
    Faction = 201,
    Red_N_Over_Alive = 510,
    Red_N_Below_Alive = 511,
    Green_N_Over_Alive = 520,
    Green_N_Below_Alive = 521,
    Black_N_Over_Alive = 530,
    Black_N_Below_Alive = 531,
    Blue_N_Over_Alive = 540,
    Blue_N_Below_Alive = 541,
    AT_Ascend_Max = 1010,
    AT_Descend_Max = 1011,
    AG_Ascend_Max = 1020,
    AG_Descend_Max = 1021,
    HP_Ascend_Max = 1030,
    HP_Descend_Max = 1031,
    SpGauge_Ascend_Max = 1040,
    SpGauge_Descend_Max = 1041,
    EffectSub_StatusCond = 2000,
    EffectSub_Status_AT_Max = 2011,
    EffectSub_Status_AT_Min = 2012,
    EffectSub_Status_AG_Max = 2021,
    EffectSub_Status_AG_Min = 2022,
    EffectSub_Status_HP_Max = 2031,
    EffectSub_Status_HP_Min = 2032,
    EffectSub_Status_Cost_Max = 2041,
    EffectSub_Status_Cost_Min = 2042,
    EffectSub_Status_SpGauge_Max = 2051,
    EffectSub_Status_SpGauge_Min = 2052,
    ATTACK_HP = 3001,
    HEAL_HP = 3002,
    RECOVERY = 3003,
    STATUS = 3004,
    CANCEL_STATUS = 3009
  };
  enum class eDeckSkillEffectType : uint8_t {
    CHG_AT = 1,
    CHG_AG,
    REGENE_HP,
    CHG_AT_HALF_HP,
    CHG_AG_HALF_HP,
    HEAL_HP,
    DAMAGE,
    RECOVERY,
    REDUCE_DAMAGE,
    HEAL_HP_UNLIMITED,
    DOWN_SP_RATE,
    CREATE_TOKEN,
    INCREASE_DAMAGE
  };
  enum class eAbilityEffectType : uint8_t {
    CHG_AT = 1,
    CHG_AG,
    CHG_SpGauge,
    HEAL_HP,
    Ignore_All,
    Ignore_IMMEDIATE_DEATH,
    REDUCE_DAMAGE,
    Ignore_Damage,
    ToEliminatorDamageInc,
    CANCEL_STATUS,
    DamageTrap,
    Ignore_ChangeSTATUS,
    DISABLE_ACTION_TRAP,
    DeathTrap,
    Smash_CHG_AT,
    Enforce_Trap = 17,
    HEAL_HP_UNLIMITED,
    AT_byTeamCardAttr,
    AntiLockShield,
    Ability21,
    Shield,
    Ability23,
    Ability24,
    Ability25,
    AVOID_FATAL,
    DAMAGE_BARRIER,
    REBIRTH,
    ON_HEAL_AT_UP
  };
  enum class eSkillFuncEffectType : uint8_t {
    None,
    ATTACK,
    HEAL_HP,
    RECOVERY,
    STATUS,
    IMMEDIATE_DEATH,
    VICTIM,
    AURA = 8,
    CANCEL_STATUS,
    CHANGE_POS,
    AVERAGE_HP,
    AURA_R = 14,
    CANCEL_AURA,
    REPEAT,
    CREATE_TOKEN,
    FIELD_CELL_STATUS,
    REVERSE_MOVE_RULE,
    IMMEDIATE_DELAY_STATUS,
    DRAIN
  };
  // 1 to 99 are statuses, 100 to 112 what an aura plays, from 2000 what a cell does to the card on it.
  enum class eSkillFuncStatusSubType : int16_t {
    None = 0,
    CHG_AT = 1,
    CHG_AG = 2,
    CHG_ATAG = 3,
    DISABLE_ACTION = 4,
    CHG_SPGAUGE = 5,
    CRITICAL2 = 8,
    DAMAGE_REFLECTION = 9,
    RateNormalAct = 10,
    RateSpAct = 11,
    REDUCE_DAMAGE = 12,
    CHG_ATTR = 13,
    IGNORE_ALL = 14,
    DEC_HP = 15,
    POISON = 16,
    IGNORE_DAMAGE = 17,
    CHG_AT_SelfDeadCount = 18,
    COVER_GUARD = 20,
    IGNORE_IMMEDIATE_DEATH = 21,
    CHG_AT_OtherDeadCount = 22,
    CHG_AT_BothDeadCount = 23,
    IGNORE_RECOVERY = 24,
    CHG_AG_SelfDeadCount = 25,
    CHG_AG_OtherDeadCount = 26,
    CHG_AG_BothDeadCount = 27,
    CHG_ATAG_SelfDeadCount = 28,
    CHG_ATAG_OtherDeadCount = 29,
    CHG_ATAG_BothDeadCount = 30,
    AVOID_FATAL = 31,
    SHIELD = 32,
    DAMAGE_BARRIER = 33,
    CANCEL_PROTECT_EFFECT = 34,
    INCREASE_DAMAGE = 35,
    DAMAGE_TRAP = 36,
    REBIRTH = 37,
    UNDEAD = 38,
    IGNORE_HEAL_HP = 39,
    IGNORE_CHANGE_STATUS = 40,
    DEATH_TRAP = 41,
    CANCEL_REFLECT_EFFECT = 42,
    INVERSE_AT = 43,
    INVERSE_AG = 44,
    INVERSE_ATAG = 45,
    REGENE_HP = 46,
    POISON_TRAP = 47,
    CHG_AT_SelfLiveCount = 48,
    CHG_AT_OtherLiveCount = 49,
    CHG_AT_BothLiveCount = 50,
    CHG_AG_SelfLiveCount = 51,
    CHG_AG_OtherLiveCount = 52,
    CHG_AG_BothLiveCount = 53,
    CHG_ATAG_SelfLiveCount = 54,
    CHG_ATAG_OtherLiveCount = 55,
    CHG_ATAG_BothLiveCount = 56,
    CONFUSE = 57,
    HEAL_BARRIER = 58,
    TRANS = 59,
    CURSE = 60,
    BURST = 61,
    DAMAGE_THROUGH = 62,
    ENERGY_DRAIN = 63,
    CHG_FAMILIA_ACT = 64,
    SYNCRO = 65,
    ANTI_LOCK_SHIELD = 66,
    CANCEL_IGNORE_DAMAGE_EFFECT = 68,
    CANCEL_DAMAGE_EFFECT = 69,
    CANCEL_BLOCK_ACTION_EFFECT = 70,
    TARGET = 71,
    CHASE = 72,
    COUNTER = 73,
    CANCEL_TRAP = 74,
    INVERSE_SIGNED_CANCEL = 75,
    DAMAGE_SPREAD = 76,
    IGNORE_EFFECT_DAMAGE = 77,
    CANCEL_SHIELD = 78,
    Aura_ATTACK = 100,
    Aura_HEAL_HP = 101,
    Aura_RECOVERY = 102,
    Aura_IMMEDIATE_DEATH = 103,
    Aura_CANCEL_STATUS = 104,
    Aura_AVERAGE_HP = 107,
    Aura_CANCEL_AURA = 110,
    Aura_AscendingSortAG = 111,
    Aura_CREATE_TOKEN = 112,
    FieldCell_ATTACK = 2000,
    FieldCell_HEAL_HP = 2001
  };
  enum class eSkillFuncDrainSubType : int { NONE, AT, AG, HP };
  // One name for what a skill does, whatever kind of skill it is.
  enum class eStandardEffectType : int {
    INVALID,
    CHG_AT,
    CHG_AG,
    CHG_ATAG,
    CHG_AT_HALF_HP,
    CHG_AG_HALF_HP,
    INVERSE_AT,
    INVERSE_AG,
    INVERSE_ATAG,
    ABILITY_SMASH_CHG_AT,
    CHG_SPGAUGE,
    CHG_ATTR,
    HEAL_HP,
    HEAL_HP_UNLIMITED,
    REGENE_HP,
    AVERAGE_HP,
    DISABLE_ACTION,
    UNDEAD,
    CRITICAL2,
    RateNormalAct,
    RateSpAct,
    REDUCE_DAMAGE,
    INCREASE_DAMAGE,
    COVER_GUARD,
    AVOID_FATAL,
    CONFUSE,
    SYNCRO,
    IMMEDIATE_DELAY_STATUS,
    IGNORE_ALL,
    IGNORE_DAMAGE,
    IGNORE_EFFECT_DAMAGE,
    IGNORE_IMMEDIATE_DEATH,
    IGNORE_RECOVERY,
    IGNORE_HEAL_HP,
    IGNORE_CHANGE_STATUS,
    ANTI_LOCK_SHIELD,
    CANCEL_STATUS,
    CANCEL_PROTECT_EFFECT,
    CANCEL_REFLECT_EFFECT,
    CANCEL_IGNORE_DAMAGE_EFFECT,
    CANCEL_DAMAGE_EFFECT,
    CANCEL_BLOCK_ACTION_EFFECT,
    CANCEL_AURA,
    INVERSE_SIGNED_CANCEL,
    ATTACK,
    DEC_HP,
    REGENE_DAMAGE,
    POISON,
    CURSE,
    BURST,
    TRANS,
    DAMAGE_TRAP,
    POISON_TRAP,
    DEATH_TRAP,
    CANCEL_TRAP,
    DISABLE_ACTION_TRAP,
    ENFORCE_TRAP,
    SHIELD,
    CANCEL_SHIELD,
    DAMAGE_REFLECTION,
    DAMAGE_BARRIER,
    HEAL_BARRIER,
    DAMAGE_THROUGH,
    ENERGY_DRAIN,
    TARGET,
    CHASE,
    COUNTER,
    DAMAGE_SPREAD,
    DRAIN_HP,
    DRAIN_AT,
    DRAIN_AG,
    IMMEDIATE_DEATH,
    VICTIM,
    REBIRTH,
    RECOVERY,
    CREATE_TOKEN,
    CHG_FAMILIA_ACT,
    CHANGE_POS,
    REPEAT,
    REVERSE_MOVE_RULE,
    ASCENDING_SORT_AG,
    ABILITY_ON_HEAL_AT_UP,
    ToEliminatorDamageInc,
    Ability21,
    Ability23,
    Ability24,
    Ability25Plus,
    Ability25Minus,
    Ability25ATUP
  };
  // The steps of a hit.
  enum class eCalcDamageCheckFlag : uint16_t {
    None = 0,
    Shield = 1,
    CoverGuard = 2,
    DamageReflection = 4,
    HealBarrier = 8,
    DamageTrap = 16,
    PoisonTrap = 32,
    IgnoreDamage = 64,
    DamageBarrier = 128,
    DamageIncDec = 256,
    All = 511
  };

  // An effect value is a rate below the first of these, an amount from there on, and from the second on it stands for
  // the attacker's HP, missing or present.
  static constexpr int c_effectValueAmountBase = 100000;
  static constexpr int EFFECT_VALUE_HP_BASE = 200000;
  static constexpr int EFFECT_VALUE_DELTA_HP = 200000;
  static constexpr int EFFECT_VALUE_CURR_HP = 200001;
  // Rates and chances are per mille.
  static constexpr int PROBABILITY_MAX_INT = 1000;
  static constexpr int PROBABILITY_INT_PERCENT_999 = 9990;
  static constexpr float PROBABILITY_MAX_FLOAT = 1000;
  static constexpr int SIDE_ATTACK_RATIO = 800;
  static constexpr int c_centerCellIndex = 4;

  static const eRowFlag s_CellRowFlags[9];
  static const eRowFlag s_HorLineRowFlags[3];  // by line
  static const eRowFlag s_VertRowFlags[3];     // by row, front first
  static const eRowFlag s_CrossRowFlag;        // the centre and its four neighbours

  static bool IsDeckSkill(const IMasterDataSkillBase* skill);
  static bool IsAbility(const IMasterDataSkillBase* skill);
  static bool IsSkillFunc(const IMasterDataSkillBase* skill);
  static bool IsStatusEffect(const IMasterDataSkillBase* skill);
  static constexpr bool IsStatusEffect(eSkillFuncStatusSubType subType) {
    return static_cast<int>(subType) >= 1 && static_cast<int>(subType) <= 99;
  }
  static constexpr bool IsSkillEffectSortOfAuraType(eSkillFuncEffectType type) {
    return type == eSkillFuncEffectType::AURA || type == eSkillFuncEffectType::AURA_R;
  }

  static eStandardEffectType ConvToStandardEffectType(eDeckSkillEffectType type);
  static eStandardEffectType ConvToStandardEffectType(eAbilityEffectType type);
  static eStandardEffectType ConvToStandardEffectType(eSkillFuncStatusSubType subType);
  static eStandardEffectType ConvToStandardEffectType(eSkillFuncEffectType type, int16_t subType);
  static bool ConvToSkillFuncEffectType(eStandardEffectType standard, eSkillFuncEffectType& main, int& sub);

  static constexpr bool IsRangeREL(eRangeType r) { return Masked(r, eRangeType::CriterionMask) == eRangeType::REL; }
  static constexpr bool IsRangeABS(eRangeType r) { return Masked(r, eRangeType::CriterionMask) == eRangeType::ABS; }
  static constexpr bool IsRangeTypeIncluded(eRangeType r, eRangeType check) { return Bits(r, Bits(check)) != 0; }
  static constexpr bool IsRangeTypeSet(eRangeType r, eRangeType check) { return Bits(r, Bits(check)) == Bits(check); }
  static constexpr bool IsRangeUnit(eRangeType r) { return Masked(r, eRangeType::ALL) == eRangeType::UNIT; }
  static constexpr bool IsRangeRandom(eRangeType r) { return Masked(r, eRangeType::ALL) == eRangeType::RND; }
  static constexpr bool IsRangeAll(eRangeType r) { return IsRangeTypeSet(r, eRangeType::ALL); }
  static constexpr int GetRangeRandomCountIf(eRangeType r) {
    return IsRangeRandom(r) ? Bits(Masked(r, eRangeType::CountMask)) : 0;
  }
  static constexpr int GetRelAdjustCellIndex(int idxCell) { return c_centerCellIndex - idxCell; }
  // The side alone: OTHER, SELF, BOTH or NONE.
  static constexpr eRangeType ConvToSimpleRangeType(eRangeType r) { return Masked(r, eRangeType::BOTH); }

  static constexpr bool CheckRowFlag(eRowFlag f, int idxCell) {
    return idxCell >= 0 && idxCell <= 8 && Bits(f, 256 >> idxCell) != 0;
  }
  static constexpr bool CheckRowFlag(eRowFlag f, eRowFlag ck) { return Bits(f, Bits(ck)) != 0; }
  // Patterns are drawn around a card in the centre. These lay them on the board where the attacker really stands; what
  // falls off the edge is lost.
  static eRowFlag AdjustRowRangeFlagSelf(eRangeType r, eRowFlag f, int idxAtkCell);
  static eRowFlag AdjustRowRangeFlagOther(eRangeType r, eRowFlag f, int idxAtkCell);
  static eRowFlag ConvRowFlagRelToAbsByAttackCellIndex(eRowFlag f, int idxAtkCell);
  static eRowFlag ConvRowFlagRelToAbsByAttackLineIndex(eRowFlag f, int idxAtkCell, int idxAtkLine);
  static eRowFlag ConvCrossRowFlagRel(int idxAtkCell);
  static eRowFlag ConvToOffsetLineRowFlag(eRowFlag f, int idxLine);
  static int GetTargetCellCount(eRowFlag f);
  static constexpr eRowFlag ConvCellIndexToRowFlag(int idxCell) {
    return static_cast<eRowFlag>(static_cast<uint16_t>(1u << ((8 - idxCell) & 31)));
  }
  // The one line that the cells lie in, the centre one when there are several, -1 without any.
  static int GetTargetLineIndex(eRowFlag f);
  static int GetMoveTargetCellIndex(eRowFlag f) { return GetTargetLineIndex(f); }
  static constexpr bool IsCellSet(eRowFlag f, eRowFlag check) { return Bits(f, Bits(check)) == Bits(check); }
  static constexpr bool IsCellSetAll(eRowFlag f) { return f == eRowFlag::All; }
  static bool IsCellSetCross(eRowFlag f) { return f == s_CrossRowFlag; }
  static std::vector<int> GetFullSetIndex(eRowFlag f, std::span<const eRowFlag> checkFlags);
  static std::vector<int> GetCellFullLineIndex(eRowFlag f) { return GetFullSetIndex(f, s_HorLineRowFlags); }
  static std::vector<int> GetCellFullRowIndex(eRowFlag f) { return GetFullSetIndex(f, s_VertRowFlags); }

  static eGenderFlag ConvToGenderFlag(Card::eGenderType gender);  // None for what is no gender
  static constexpr bool CheckGenderFlag(eGenderFlag flags, eGenderFlag ck) { return Bits(flags, Bits(ck)) != 0; }
  static constexpr bool CheckGenderFlagAll(eGenderFlag flags) {
    return Masked(flags, eGenderFlag::AllMask) == eGenderFlag::AllMask;
  }

  static constexpr int ClampValue(int val, int min, int max) { return val < min ? min : val > max ? max : val; }
  static constexpr bool IsEffectValueUseAsRate(int v) {
    return v > -c_effectValueAmountBase && v < c_effectValueAmountBase;
  }
  static constexpr int GetValueFromEffectValue(int v) { return v % c_effectValueAmountBase; }  // a rate as it is
  struct RateOrAmount {
    int value = 0;
    bool isRate = false;
    int Of(int whole) const { return isRate ? ApplyStatRateToInt(whole, value) : value; }
  };
  // Without an attacker its HP counts as 0.
  static RateOrAmount SplitEffectValue(int v, const BattleCard* atkCard = nullptr);
  // What a skill deals: a rate is taken of the attacker's AT, and a critical multiplies the whole.
  static int ConvEffectValueToStatValue(const BattleCard* atkCard, int v, int criticalValue);
  // Single precision, cut toward zero; 0 when the result is no int. Servers do exactly this.
  static int ApplyStatRateToInt(int statVal, int rate);
  static bool CheckUseCritical(eSkillFuncEffectType type, int subType, int effectValue);
  static bool CheckStatusUseCritical(int subType, int effectValue);
  static bool CheckStatusUseCritical(eSkillFuncStatusSubType subType, int effectValue) {
    return CheckStatusUseCritical(static_cast<int>(subType), effectValue);
  }

  static constexpr bool CheckCalcDamageFlag(eCalcDamageCheckFlag flag, eCalcDamageCheckFlag ck) {
    return Bits(flag, Bits(ck)) != 0;
  }
  static constexpr eCalcDamageCheckFlag RemoveCalcDamageFlag(eCalcDamageCheckFlag flag, eCalcDamageCheckFlag remove) {
    return static_cast<eCalcDamageCheckFlag>(Bits(flag, ~Bits(remove)));
  }

  class ConfuseAttack;
  class ConfuseSkill;

 private:
  template <class E>
  static constexpr int Bits(E value, int mask = -1) {
    return static_cast<int>(value) & mask;
  }
  template <class E>
  static constexpr E Masked(E value, E mask) {
    return static_cast<E>(Bits(value, Bits(mask)));
  }
};

constexpr Skill::eRowFlag operator|(Skill::eRowFlag a, Skill::eRowFlag b) {
  return static_cast<Skill::eRowFlag>(static_cast<int>(a) | static_cast<int>(b));
}
constexpr Skill::eRowFlag& operator|=(Skill::eRowFlag& a, Skill::eRowFlag b) {
  return a = a | b;
}

ENUM_NAMES(Skill::eTurnTiming, TURN_BEGIN, TURN_END)
FLAG_NAMES(Skill::eRowFlag, None, Back_3, Back_2, Back_1, Middle_3, Middle_2, Middle_1, Front_3, Front_2, Front_1, All)
FLAG_NAMES(Skill::eGenderFlag, None, Other, Bisexual, Female, Male, NotSet, AllMask)
ENUM_NAMES(Skill::eDeckSkillRangeType, NONE, SELF, OTHER, BOTH)
ENUM_NAMES(Skill::eRangeType, NONE, CountMask, UNIT, RND, ALL, OTHER, OTHER_ALL, SELF, SELF_UNIT, SELF_ALL, BOTH,
           BOTH_ALL, REL, REL_OTHER_UNIT, REL_OTHER_RND_1, REL_OTHER_ALL, REL_SELF_UNIT, REL_SELF_RND_1, REL_SELF_ALL,
           REL_BOTH_UNIT, REL_BOTH_RND_1, REL_BOTH_ALL, ABS, ABS_OTHER_UNIT, ABS_OTHER_RND_1, ABS_OTHER_ALL,
           ABS_SELF_UNIT, ABS_SELF_RND_1, ABS_SELF_ALL, ABS_BOTH_UNIT, ABS_BOTH_RND_1, ABS_BOTH_ALL, CriterionMask)
ENUM_NAMES(Skill::eTermType, None, AT_Max, AT_Min, AT_Over, AT_Below, AG_Max, AG_Min, AG_Over, AG_Below, HP_Max, HP_Min,
           HP_Over, HP_Below, CardNumberByPID, CardClassByPID, RandomPickOne, Cost_Max, Cost_Min, Cost_Over, Cost_Below,
           Same_Effect1, SpGauge_Max, SpGauge_Min, SpGauge_Over, SpGauge_Below, AT_Delta_N_Over, AT_Delta_N_Rate_Over,
           AT_Delta_N_Below, AT_Delta_N_Rate_Below, AG_Delta_N_Over, AG_Delta_N_Rate_Over, AG_Delta_N_Below,
           AG_Delta_N_Rate_Below, HP_Delta_N_Over, HP_Delta_N_Rate_Over, HP_Delta_N_Below, HP_Delta_N_Rate_Below,
           Species, Faction, Red_N_Over_Alive, Red_N_Below_Alive, Green_N_Over_Alive, Green_N_Below_Alive,
           Black_N_Over_Alive, Black_N_Below_Alive, Blue_N_Over_Alive, Blue_N_Below_Alive, AT_Ascend_Max,
           AT_Descend_Max, AG_Ascend_Max, AG_Descend_Max, HP_Ascend_Max, HP_Descend_Max, SpGauge_Ascend_Max,
           SpGauge_Descend_Max, EffectSub_StatusCond, EffectSub_Status_AT_Max, EffectSub_Status_AT_Min,
           EffectSub_Status_AG_Max, EffectSub_Status_AG_Min, EffectSub_Status_HP_Max, EffectSub_Status_HP_Min,
           EffectSub_Status_Cost_Max, EffectSub_Status_Cost_Min, EffectSub_Status_SpGauge_Max,
           EffectSub_Status_SpGauge_Min, ATTACK_HP, HEAL_HP, RECOVERY, STATUS, CANCEL_STATUS)
ENUM_NAMES(Skill::eDeckSkillEffectType, CHG_AT, CHG_AG, REGENE_HP, CHG_AT_HALF_HP, CHG_AG_HALF_HP, HEAL_HP, DAMAGE,
           RECOVERY, REDUCE_DAMAGE, HEAL_HP_UNLIMITED, DOWN_SP_RATE, CREATE_TOKEN, INCREASE_DAMAGE)
ENUM_NAMES(Skill::eAbilityEffectType, CHG_AT, CHG_AG, CHG_SpGauge, HEAL_HP, Ignore_All, Ignore_IMMEDIATE_DEATH,
           REDUCE_DAMAGE, Ignore_Damage, ToEliminatorDamageInc, CANCEL_STATUS, DamageTrap, Ignore_ChangeSTATUS,
           DISABLE_ACTION_TRAP, DeathTrap, Smash_CHG_AT, Enforce_Trap, HEAL_HP_UNLIMITED, AT_byTeamCardAttr,
           AntiLockShield, Ability21, Shield, Ability23, Ability24, Ability25, AVOID_FATAL, DAMAGE_BARRIER, REBIRTH,
           ON_HEAL_AT_UP)
ENUM_NAMES(Skill::eSkillFuncEffectType, None, ATTACK, HEAL_HP, RECOVERY, STATUS, IMMEDIATE_DEATH, VICTIM, AURA,
           CANCEL_STATUS, CHANGE_POS, AVERAGE_HP, AURA_R, CANCEL_AURA, REPEAT, CREATE_TOKEN, FIELD_CELL_STATUS,
           REVERSE_MOVE_RULE, IMMEDIATE_DELAY_STATUS, DRAIN)
ENUM_NAMES(Skill::eSkillFuncStatusSubType, None, CHG_AT, CHG_AG, CHG_ATAG, DISABLE_ACTION, CHG_SPGAUGE, CRITICAL2,
           DAMAGE_REFLECTION, RateNormalAct, RateSpAct, REDUCE_DAMAGE, CHG_ATTR, IGNORE_ALL, DEC_HP, POISON,
           IGNORE_DAMAGE, CHG_AT_SelfDeadCount, COVER_GUARD, IGNORE_IMMEDIATE_DEATH, CHG_AT_OtherDeadCount,
           CHG_AT_BothDeadCount, IGNORE_RECOVERY, CHG_AG_SelfDeadCount, CHG_AG_OtherDeadCount, CHG_AG_BothDeadCount,
           CHG_ATAG_SelfDeadCount, CHG_ATAG_OtherDeadCount, CHG_ATAG_BothDeadCount, AVOID_FATAL, SHIELD, DAMAGE_BARRIER,
           CANCEL_PROTECT_EFFECT, INCREASE_DAMAGE, DAMAGE_TRAP, REBIRTH, UNDEAD, IGNORE_HEAL_HP, IGNORE_CHANGE_STATUS,
           DEATH_TRAP, CANCEL_REFLECT_EFFECT, INVERSE_AT, INVERSE_AG, INVERSE_ATAG, REGENE_HP, POISON_TRAP,
           CHG_AT_SelfLiveCount, CHG_AT_OtherLiveCount, CHG_AT_BothLiveCount, CHG_AG_SelfLiveCount,
           CHG_AG_OtherLiveCount, CHG_AG_BothLiveCount, CHG_ATAG_SelfLiveCount, CHG_ATAG_OtherLiveCount,
           CHG_ATAG_BothLiveCount, CONFUSE, HEAL_BARRIER, TRANS, CURSE, BURST, DAMAGE_THROUGH, ENERGY_DRAIN,
           CHG_FAMILIA_ACT, SYNCRO, ANTI_LOCK_SHIELD, CANCEL_IGNORE_DAMAGE_EFFECT, CANCEL_DAMAGE_EFFECT,
           CANCEL_BLOCK_ACTION_EFFECT, TARGET, CHASE, COUNTER, CANCEL_TRAP, INVERSE_SIGNED_CANCEL, DAMAGE_SPREAD,
           IGNORE_EFFECT_DAMAGE, CANCEL_SHIELD, Aura_ATTACK, Aura_HEAL_HP, Aura_RECOVERY, Aura_IMMEDIATE_DEATH,
           Aura_CANCEL_STATUS, Aura_AVERAGE_HP, Aura_CANCEL_AURA, Aura_AscendingSortAG, Aura_CREATE_TOKEN,
           FieldCell_ATTACK, FieldCell_HEAL_HP)
ENUM_NAMES(Skill::eSkillFuncDrainSubType, NONE, AT, AG, HP)
ENUM_NAMES(Skill::eStandardEffectType, INVALID, CHG_AT, CHG_AG, CHG_ATAG, CHG_AT_HALF_HP, CHG_AG_HALF_HP, INVERSE_AT,
           INVERSE_AG, INVERSE_ATAG, ABILITY_SMASH_CHG_AT, CHG_SPGAUGE, CHG_ATTR, HEAL_HP, HEAL_HP_UNLIMITED, REGENE_HP,
           AVERAGE_HP, DISABLE_ACTION, UNDEAD, CRITICAL2, RateNormalAct, RateSpAct, REDUCE_DAMAGE, INCREASE_DAMAGE,
           COVER_GUARD, AVOID_FATAL, CONFUSE, SYNCRO, IMMEDIATE_DELAY_STATUS, IGNORE_ALL, IGNORE_DAMAGE,
           IGNORE_EFFECT_DAMAGE, IGNORE_IMMEDIATE_DEATH, IGNORE_RECOVERY, IGNORE_HEAL_HP, IGNORE_CHANGE_STATUS,
           ANTI_LOCK_SHIELD, CANCEL_STATUS, CANCEL_PROTECT_EFFECT, CANCEL_REFLECT_EFFECT, CANCEL_IGNORE_DAMAGE_EFFECT,
           CANCEL_DAMAGE_EFFECT, CANCEL_BLOCK_ACTION_EFFECT, CANCEL_AURA, INVERSE_SIGNED_CANCEL, ATTACK, DEC_HP,
           REGENE_DAMAGE, POISON, CURSE, BURST, TRANS, DAMAGE_TRAP, POISON_TRAP, DEATH_TRAP, CANCEL_TRAP,
           DISABLE_ACTION_TRAP, ENFORCE_TRAP, SHIELD, CANCEL_SHIELD, DAMAGE_REFLECTION, DAMAGE_BARRIER, HEAL_BARRIER,
           DAMAGE_THROUGH, ENERGY_DRAIN, TARGET, CHASE, COUNTER, DAMAGE_SPREAD, DRAIN_HP, DRAIN_AT, DRAIN_AG,
           IMMEDIATE_DEATH, VICTIM, REBIRTH, RECOVERY, CREATE_TOKEN, CHG_FAMILIA_ACT, CHANGE_POS, REPEAT,
           REVERSE_MOVE_RULE, ASCENDING_SORT_AG, ABILITY_ON_HEAL_AT_UP, ToEliminatorDamageInc, Ability21, Ability23,
           Ability24, Ability25Plus, Ability25Minus, Ability25ATUP)
