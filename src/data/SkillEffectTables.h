#pragma once

#include "battle/engine/Skill.h"
#include "data/SkillDefine.h"
#include "framework/core/MasterTableT.h"
#include "framework/util/OrderedMap.h"

// The words for what skills do. No battle depends on them.

struct MasterData_CardSkillEffect {
  int PID = 0;  // of the description itself: players have seen it or not
  SkillDefine::eEffectFilterType filterType = SkillDefine::eEffectFilterType::Default;
  int statusGroupID = 0;
  SkillDefine::eEffectSignType statusEffectSign = SkillDefine::eEffectSignType::None;
  int16_t sequence = 0;
  std::string textFilteredName;  // with the direction of the change
  std::string textNormalName, textDesc;
  std::vector<SkillDefine::eEffectParam> detailParams;
  FIELDS(PID, filterType, statusGroupID, statusEffectSign, sequence, textFilteredName, textNormalName, textDesc,
         detailParams)
};

struct MasterData_CardSkillEffectSubGroupPack {
  int16_t auraSubType = 0;  // what an aura plays; 0 for all other effects
  std::string textName;
  std::vector<MasterData_CardSkillEffect> effectDataList;  // one for each direction
  FIELDS(auraSubType, textName, effectDataList)
};

struct MasterData_CardSkillEffectSubGroup {
  int16_t effectSubType = 0;
  std::vector<MasterData_CardSkillEffectSubGroupPack> effectPackList;
  FIELDS(effectSubType, effectPackList)
};

// Its key is the effect type's number.
struct MasterData_CardSkillEffectGroup : MasterDataIntKey {
  Skill::eSkillFuncEffectType effectType = Skill::eSkillFuncEffectType::None;
  std::string effectName;
  std::vector<MasterData_CardSkillEffectSubGroup> subGroupList;
  FIELDS_WITH_BASE(MasterDataIntKey, effectType, effectName, subGroupList)
};
class MasterTable_CardSkillEffect : public MasterTableIntKey<MasterData_CardSkillEffectGroup> {
  MASTER_TABLE(MasterTable_CardSkillEffect, "Card_Skill_Effect_Table")
};

// Its key is a SkillDefine::eEffectParam.
struct MasterData_CardSkillEffectParam : MasterDataIntKey {
  std::string textLabel, textValue;
  FIELDS_WITH_BASE(MasterDataIntKey, textLabel, textValue)
};
class MasterTable_CardSkillEffectParam : public MasterTableIntKey<MasterData_CardSkillEffectParam> {
  MASTER_TABLE(MasterTable_CardSkillEffectParam, "Card_Skill_Effect_Param_Table")
};

// Statuses and auras that filters offer together.
struct MasterData_CardSkillEffectStatusGroup : MasterDataIntKey {
  std::string groupName;
  FIELDS_WITH_BASE(MasterDataIntKey, groupName)
};
class MasterTable_CardSkillEffectStatusGroup : public MasterTableIntKey<MasterData_CardSkillEffectStatusGroup> {
  MASTER_TABLE(MasterTable_CardSkillEffectStatusGroup, "Card_Skill_Effect_StatusGroup_Table")
};

// Terms of skills in words; the number of a term is the argument.
struct MasterData_CardSkillCond {
  std::string textDesc;
  FIELDS(textDesc)
};
// Its key is a Skill::eTermCategory, of which the first is 0.
struct MasterData_CardSkillCondGroup : MasterDataIntKey {
  OrderedMap<Skill::eTermType, MasterData_CardSkillCond> dicSkillCondList;
  FIELDS_WITH_BASE(MasterDataIntKey, dicSkillCondList)
};
class MasterTable_CardSkillCond : public MasterTableIntKey<MasterData_CardSkillCondGroup> {
  MASTER_TABLE(MasterTable_CardSkillCond, "Card_Skill_Condition_Table")

 protected:
  bool IsValidateKey(int key) const override { return key >= 0; }
};

// Abilities that filters offer together: group 7 has those numbered from 700 to 799.
struct MasterData_CardSkillAbilityFilter : MasterDataIntKey {
  std::string groupName;
  FIELDS_WITH_BASE(MasterDataIntKey, groupName)
};
class MasterTable_CardSkillAbilityFilter : public MasterTableIntKey<MasterData_CardSkillAbilityFilter> {
  MASTER_TABLE(MasterTable_CardSkillAbilityFilter, "Card_Skill_Ability_Filter_Table")
};
