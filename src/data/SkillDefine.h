#pragma once

#include <string>

#include "battle/engine/Skill.h"

// How skills are described to players.
struct SkillDefine {
  // Which change of a value a description is for.
  enum class eEffectFilterType : int16_t { Invalid = -1, Default, Up, Down };
  enum class eEffectSignType : int16_t { None, Plus, Minus, Both };
  // The lines in which windows list what an effect does.
  enum class eEffectParam : int16_t {
    None,
    AttackAttr,
    SideAttack,
    HealOver,
    HealOverF,
    AtkTimes,
    EffectRate,
    IncRate,
    EffectAT,
    EffectValueTurn,
    AbsorbEffect,
    DeadCardSelfTeam,
    DeadCardOtherTeam,
    DeadCardBothTeam,
    AliveCardSelfTeam,
    AliveCardOtherTeam,
    AliveCardBothTeam,
    ReduceEffect,
    EffectValue,
    EffectTurns,
    TargetTermType,
    TargetTermGender,
    TargetTerm,
    SelfTerm,
    BurstTem,
    Critical,
    TargetTermAttr,
    Aura,
    AuraR,
    FieldStatus,
    EffectTurn,
    HealRate,
    OtherTerm,
    ChangeAttr,
    RecoveryTurn,
    PoisonTurn,
    PoisonTurnF,
    ReverseCount,
    CreateToken,
    TokenAct,
    ReleaseProtectEffect,
    ReleaseReflectEffect,
    EndTurnChangePos,
    CancelStatusCount,
    CancelStatusOrder,
    DrainEffectValue
  };

  // The id of a text that says how many cards are reached. cntRandom is for its placeholder: how many at random.
  static std::string ConvRangeTypeToDescText(Skill::eRangeType rangeType, int& cntRandom);
  // True when the value stands for somebody's HP, missing or present.
  static bool GetTextCodeEffectValueHP(int effectVal, std::string& idText);
  static std::string makeUpDownText(int val);
  // What a cell does to the card on it: "[AT+20]".
  static std::string MakeFieldStatusEffectName(Skill::eSkillFuncStatusSubType type, int val);
};
ENUM_NAMES(SkillDefine::eEffectFilterType, Invalid, Default, Up, Down)
ENUM_NAMES(SkillDefine::eEffectSignType, None, Plus, Minus, Both)
ENUM_NAMES(SkillDefine::eEffectParam, None, AttackAttr, SideAttack, HealOver, HealOverF, AtkTimes, EffectRate, IncRate,
           EffectAT, EffectValueTurn, AbsorbEffect, DeadCardSelfTeam, DeadCardOtherTeam, DeadCardBothTeam,
           AliveCardSelfTeam, AliveCardOtherTeam, AliveCardBothTeam, ReduceEffect, EffectValue, EffectTurns,
           TargetTermType, TargetTermGender, TargetTerm, SelfTerm, BurstTem, Critical, TargetTermAttr, Aura, AuraR,
           FieldStatus, EffectTurn, HealRate, OtherTerm, ChangeAttr, RecoveryTurn, PoisonTurn, PoisonTurnF,
           ReverseCount, CreateToken, TokenAct, ReleaseProtectEffect, ReleaseReflectEffect, EndTurnChangePos,
           CancelStatusCount, CancelStatusOrder, DrainEffectValue)
