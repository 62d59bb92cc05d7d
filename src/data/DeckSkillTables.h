/*
 * Describes deck skills, the experience from battles and the levels. A skill's record serves two
 * sides: the battle engine reads it through IMasterDataDeckSkill, and screens ask it for texts.
 * Both start from a level's raw value, which GetEffectValue finds and GetDescText puts into words.
 */
#pragma once

#include "battle/engine/MasterData.h"
#include "framework/tables/MasterTable_LevelBase.h"

// Skills of a whole deck: once a battle, in a turn that the player has chosen.

struct MasterData_DeckSkill : MasterDataIntKey, IMasterDataDeckSkill {
  // The ENUM_NAMES line below the record repeats these names in the same order; a change here
  // belongs there too.
  enum class eLearnCondType : uint8_t { BTL_CNT, BARQUE_LV, USE_CNT_G, USE_CNT_R, USE_CNT_B, USE_CNT_K };

  std::string skillName;
  uint8_t enableTurnMin = 0;  // the earliest turn that may be chosen
  uint8_t effectiveTurnCount = 0;
  Skill::eDeckSkillEffectType effectType = {};
  // The raw values, as GetDescText expects them: with their sign, and with rates not yet told
  // apart from plain numbers.
  std::vector<int> effectVals;  // by level, 1 first
  Skill::eDeckSkillRangeType targetRangeType = Skill::eDeckSkillRangeType::NONE;
  Card::eAttributeType targetAttrType = Card::eAttributeType::NONE;  // NONE for cards of all attributes
  Skill::eGenderFlag targetGenderFlag = Skill::eGenderFlag::None;
  eLearnCondType learnCondType = eLearnCondType::BTL_CNT;
  int16_t learnConvVal = 0, learnBattleLv = 0;
  uint8_t treeRow = 0, treeColumn = 0;
  int treeRouteID = 0;
  int summonCardPID = 0;
  uint8_t summonCount = 0;
  int effectID = 0;  // what is seen when it fires
  // Each field of the record stands here, after the base that brings the key.
  FIELDS_WITH_BASE(MasterDataIntKey, skillName, enableTurnMin, effectiveTurnCount, effectType, effectVals,
                   targetRangeType, targetAttrType, targetGenderFlag, learnCondType, learnConvVal, learnBattleLv,
                   treeRow, treeColumn, treeRouteID, summonCardPID, summonCount, effectID)

  uint8_t GetEffectTurn() const override { return effectiveTurnCount; }
  Skill::eDeckSkillEffectType GetEffectType() const override { return effectType; }
  // Levels count from 1 and the vector from 0. With values 10, 20 and 30, level 3 reads index 2
  // and gives 30; levels 0 and 4 give 0 instead of reading outside.
  int GetEffectValue(int level) const override {
    return level >= 1 && level <= static_cast<int>(effectVals.size()) ? effectVals[level - 1] : 0;
  }
  Skill::eDeckSkillRangeType GetTargetTeam() const override { return targetRangeType; }
  Card::eAttributeType GetTargetAttr() const override { return targetAttrType; }
  Skill::eGenderFlag GetTargetGender() const override { return targetGenderFlag; }
  int GetSummmonCardPID() const override { return summonCardPID; }
  uint8_t GetSummonCount() const override { return summonCount; }
  int GetPID() const override { return PID; }
  std::string_view GetSkillName() const override { return skillName; }
  // Derived from effectType at each call, so the two can't disagree.
  Skill::eStandardEffectType GetStandardEffectType() const override {
    return Skill::ConvToStandardEffectType(effectType);
  }
  // The order of these values is part of the checksum, so moving, adding or dropping one changes
  // it for every skill. "System.Int32[]" is what .NET prints for an array of int, and it stands in
  // the place of effectVals.
  void FillBuffersForCheckSum(std::string& sb) const override {
    AppendChecksum(sb, PID, enableTurnMin, effectiveTurnCount, effectType, "System.Int32[]", targetRangeType,
                   targetAttrType, targetGenderFlag, summonCardPID, summonCount, effectID);
  }

  std::string skillNameText() const;
  std::string iconSpriteName() const { return std::to_string(PID); }
  // What it does at a level of this value. Two effects have no words.
  std::string GetDescText(int valueByLevel) const;
  // For a value that is already text. valueByLevel only chooses between the two texts of CHG_AT
  // and CHG_AG here, and is not printed.
  std::string GetDescText(const std::string& valueText, int valueByLevel) const;

 private:
  std::string GetTargetText() const;
};
ENUM_NAMES(MasterData_DeckSkill::eLearnCondType, BTL_CNT, BARQUE_LV, USE_CNT_G, USE_CNT_R, USE_CNT_B, USE_CNT_K)
class MasterTable_DeckSkill : public MasterTableIntKey<MasterData_DeckSkill> {
  MASTER_TABLE(MasterTable_DeckSkill, "Deck_Skill_Table")
};

// Two numbers for each way a battle can end: won, lost or drawn.
struct MasterData_DeckSkillExp : MasterDataIntKey {
  int16_t win_Exp = 0, win_Pro = 0, lose_Exp = 0, lose_Pro = 0, draw_Exp = 0, draw_Pro = 0;
  FIELDS_WITH_BASE(MasterDataIntKey, win_Exp, win_Pro, lose_Exp, lose_Pro, draw_Exp, draw_Pro)
};
class MasterTable_DeckSkillExp : public MasterTableIntKey<MasterData_DeckSkillExp> {
  MASTER_TABLE(MasterTable_DeckSkillExp, "Deck_Skill_Exp_Table")
};

// Adds no field to its base; it is a type of its own so that deck skills have their own level
// table.
struct MasterData_DeckSkillLevel : MasterData_LevelBase {
  FIELDS_WITH_BASE(MasterData_LevelBase)
};
class MasterTable_DeckSkillLevel : public MasterTable_LevelBase<MasterData_DeckSkillLevel> {
  MASTER_TABLE(MasterTable_DeckSkillLevel, "Deck_Skill_Lvup_Table")

 protected:
  // A skill at level 0 has no effect value yet: effectVals begins with level 1, and GetEffectValue
  // answers 0 below it.
  int baseLevel() const override { return 0; }
};
