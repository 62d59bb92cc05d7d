/*
 * Holds the table rows for the two building blocks of card skills, functions and abilities, and
 * shows them to battle code through the record interfaces they inherit. The getters return the
 * loaded members unchanged. The link from a function to its description is added only after
 * loading. Skills refer to both kinds by PID and then keep pointers to the rows, so the rows must
 * stay in place once the skills are built.
 */
#pragma once

#include "battle/engine/SkillRecords.h"
#include "framework/tables/MasterTableT.h"

// What the skills of cards are made of.

struct MasterData_CardSkillEffect;

// One effect of a skill.
struct MasterData_CardSkillFunc : MasterDataIntKey, SkillFuncRecord {
  Skill::eSkillFuncEffectType effectType = Skill::eSkillFuncEffectType::None;
  // Kept as a plain number; FindDescription casts it to eSkillFuncStatusSubType to tell the aura
  // cases and None apart.
  int16_t effectSubType = 0;
  // Not always a plain amount: in an Aura_CANCEL_STATUS aura the lower 16 bits hold the cancelled
  // status, and for CANCEL_STATUS with sub type None a 2 is looked up as -1.
  int effectVal = 0;
  // param1 takes the place of effectVal in the search for a description when an aura has sub type
  // Aura_HEAL_HP, or Aura_CANCEL_STATUS with a zero lower half in effectVal.
  int param1 = 0, param2 = 0, param3 = 0, param4 = 0;
  uint8_t atkTimes = 0;
  Card::eAttributeType effectAttr = Card::eAttributeType::NONE;
  Skill::eRangeType behaviorTermRange = Skill::eRangeType::NONE;
  Skill::eTermType behaviorTermType = Skill::eTermType::None;
  int16_t behaviorTermVal = 0;
  Skill::eRangeType targetRangeType = Skill::eRangeType::NONE;
  Skill::eRowFlag targetRowFlag = Skill::eRowFlag::None;
  Skill::eTermType targetTermType = Skill::eTermType::None;
  int16_t targetTermVal = 0;
  Card::eAttributeType targetTermAttr = Card::eAttributeType::NONE;
  Skill::eGenderFlag targetTermGenderFlag = Skill::eGenderFlag::None;
  Skill::eTermType activeTermType = Skill::eTermType::None;
  int16_t activeTermVal = 0;
  // masterSkillEffect is not listed, since it is a pointer set at run time and not a column of the
  // table.
  FIELDS_WITH_BASE(MasterDataIntKey, effectType, effectSubType, effectVal, param1, param2, param3, param4, atkTimes,
                   effectAttr, behaviorTermRange, behaviorTermType, behaviorTermVal, targetRangeType, targetRowFlag,
                   targetTermType, targetTermVal, targetTermAttr, targetTermGenderFlag, activeTermType, activeTermVal)

  Skill::eSkillFuncEffectType GetEffectType() const override { return effectType; }
  int16_t GetEffectSubType() const override { return effectSubType; }
  int GetEffectVal() const override { return effectVal; }
  Card::eAttributeType GetEffectAttr() const override { return effectAttr; }
  int GetParam1() const override { return param1; }
  int GetParam2() const override { return param2; }
  int GetParam3() const override { return param3; }
  int GetParam4() const override { return param4; }
  uint8_t GetAttackTimes() const override { return atkTimes; }
  Skill::eRangeType GetBehaviorTermRange() const override { return behaviorTermRange; }
  Skill::eTermType GetBehaviorTermType() const override { return behaviorTermType; }
  int16_t GetBehaviorTermVal() const override { return behaviorTermVal; }
  Skill::eRangeType GetTargetRange() const override { return targetRangeType; }
  Skill::eRowFlag GetTargetRowFlag() const override { return targetRowFlag; }
  Skill::eTermType GetTargetTermType() const override { return targetTermType; }
  int16_t GetTargetTermVal() const override { return targetTermVal; }
  Card::eAttributeType GetTargetTermAttr() const override { return targetTermAttr; }
  Skill::eGenderFlag GetTargetTermGender() const override { return targetTermGenderFlag; }
  Skill::eTermType GetActiveTermType() const override { return activeTermType; }
  int16_t GetActiveTermVal() const override { return activeTermVal; }
  int GetPID() const override { return PID; }
  void FillBuffersForCheckSum(std::string& sb) const override;

  bool IsNewSkillEffect() const;  // the player hasn't looked at it yet

  // Points to a row of another table and isn't owned here. Test it for null before use, as
  // IsNewSkillEffect does.
  const MasterData_CardSkillEffect* masterSkillEffect = nullptr;  // its description; linked after loading
};
// Needs the hook after loading because the descriptions are in a different table, which may not be
// there when these rows are read.
class MasterTable_CardSkillFunc : public MasterTableIntKey<MasterData_CardSkillFunc> {
  MASTER_TABLE(MasterTable_CardSkillFunc, "Card_Skill_Func_Table")
  void OnLoadDoneAllTables() override;
};

struct MasterData_CardSkillAbility : MasterDataIntKey, AbilityRecord {
  // abilityName is a text id that abilityNameText resolves. Neither string enters the checksum, so
  // a change to them leaves it the same.
  std::string abilityName, abilityDesc;
  Skill::eAbilityEffectType effectType = {};
  int effectVal = 0;
  Card::eAttributeType effectValAttr = Card::eAttributeType::NONE;
  uint8_t activeTurn = 0, effectTurn = 0, activeInterval = 0;
  Skill::eTurnTiming activeTiming = Skill::eTurnTiming::TURN_BEGIN;
  // Unlike in MasterData_CardSkillFunc, the behavior term has no range here and the target term no
  // gender, while the active term has a second value, activeTermValSub.
  Skill::eTermType behaviorTermType = Skill::eTermType::None;
  int16_t behaviorTermVal = 0;
  int dupCheckID = 0;
  bool isDupCheckSpGauge = false;
  Skill::eRangeType targetRangeType = Skill::eRangeType::NONE;
  Skill::eRowFlag taretRowFlag = Skill::eRowFlag::None;
  Skill::eTermType targetTermType = Skill::eTermType::None;
  int16_t targetTermVal = 0;
  Card::eAttributeType targetTermAttr = Card::eAttributeType::NONE;
  Skill::eTermType activeTermType = Skill::eTermType::None;
  int16_t activeTermVal = 0, activeTermValSub = 0;
  int reinforcedTrapPriority = 0;
  bool reinforcedTrapEnableRelease = false;
  // FillBuffersForCheckSum names its columns one by one instead of passing the row, so a new
  // column that should count there has to be added to both lists.
  FIELDS_WITH_BASE(MasterDataIntKey, abilityName, abilityDesc, effectType, effectVal, effectValAttr, activeTurn,
                   effectTurn, activeInterval, activeTiming, behaviorTermType, behaviorTermVal, dupCheckID,
                   isDupCheckSpGauge, targetRangeType, taretRowFlag, targetTermType, targetTermVal, targetTermAttr,
                   activeTermType, activeTermVal, activeTermValSub, reinforcedTrapPriority, reinforcedTrapEnableRelease)

  Skill::eAbilityEffectType GetEffectType() const override { return effectType; }
  int GetEffectVal() const override { return effectVal; }
  Card::eAttributeType GetEffectValAttr() const override { return effectValAttr; }
  uint8_t GetActiveTurn() const override { return activeTurn; }
  uint8_t GetEffectTurn() const override { return effectTurn; }
  uint8_t GetActiveInterval() const override { return activeInterval; }
  Skill::eTurnTiming GetActiveTiming() const override { return activeTiming; }
  int GetDupCheckID() const override { return dupCheckID; }
  bool IsDupCheckSpecialGauge() const override { return isDupCheckSpGauge; }
  int GetReinforcedTrapPriority() const override { return reinforcedTrapPriority; }
  bool IsReinforcedTrapEnableRelease() const override { return reinforcedTrapEnableRelease; }
  Skill::eTermType GetBehaviorTermType() const override { return behaviorTermType; }
  int16_t GetBehaviorTermVal() const override { return behaviorTermVal; }
  Skill::eRangeType GetTargetRange() const override { return targetRangeType; }
  Skill::eRowFlag GetTargetRowFlag() const override { return taretRowFlag; }
  Skill::eTermType GetTargetTermType() const override { return targetTermType; }
  int16_t GetTargetTermVal() const override { return targetTermVal; }
  Card::eAttributeType GetTargetTermAttr() const override { return targetTermAttr; }
  Skill::eTermType GetActiveTermType() const override { return activeTermType; }
  int16_t GetActiveTermVal() const override { return activeTermVal; }
  int16_t GetActiveTermValSub() const override { return activeTermValSub; }
  int GetPID() const override { return PID; }
  // Gives the text id, not the text a player reads. The view points into abilityName, so it must
  // not outlive the row.
  std::string_view GetSkillName() const override { return abilityName; }
  void FillBuffersForCheckSum(std::string& sb) const override;

  std::string abilityNameText() const;
};
// Needs no step after loading: its rows hold no pointers to other tables, and abilityNameText
// searches for the name at each call.
class MasterTable_CardSkillAbility : public MasterTableIntKey<MasterData_CardSkillAbility> {
  MASTER_TABLE(MasterTable_CardSkillAbility, "Card_Skill_Ability_Table")
};
