#pragma once

#include "framework/util/EnumNames.h"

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
