#pragma once

#include <algorithm>

#include "battle/engine/Battle.h"
#include "battle/engine/Skill.h"
#include "data/SkillDefine.h"
#include "framework/tables/MasterTableT.h"
#include "util/OrderedMap.h"

// The words for what skills do. No battle depends on them.

struct MasterData_CardSkillAbility;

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

  bool IsEffectParamExist(SkillDefine::eEffectParam type) const { return std::ranges::count(detailParams, type) > 0; }
  bool IsCriticalParamExist() const { return IsEffectParamExist(SkillDefine::eEffectParam::Critical); }
};

struct MasterData_CardSkillEffectSubGroupPack {
  int16_t auraSubType = 0;  // what an aura plays; 0 for all other effects
  std::string textName;
  std::vector<MasterData_CardSkillEffect> effectDataList;  // one for each direction
  FIELDS(auraSubType, textName, effectDataList)

  // The first when there is none for that direction; null without any.
  const MasterData_CardSkillEffect* GetSkillEffectData(SkillDefine::eEffectFilterType filterType) const;
  int16_t sequence() const { return effectDataList.empty() ? -1 : effectDataList[0].sequence; }
  bool IsExistSkillEffectData(const MasterData_CardSkillEffect* data) const;
};

struct MasterData_CardSkillEffectSubGroup {
  int16_t effectSubType = 0;
  std::vector<MasterData_CardSkillEffectSubGroupPack> effectPackList;
  FIELDS(effectSubType, effectPackList)

  // A single pack answers for every aura.
  const MasterData_CardSkillEffect* GetSkillEffectData(int16_t auraSubType,
                                                       SkillDefine::eEffectFilterType filterType) const;
};

// Its key is the effect type's number.
struct MasterData_CardSkillEffectGroup : MasterDataIntKey {
  Skill::eSkillFuncEffectType effectType = Skill::eSkillFuncEffectType::None;
  std::string effectName;
  std::vector<MasterData_CardSkillEffectSubGroup> subGroupList;
  FIELDS_WITH_BASE(MasterDataIntKey, effectType, effectName, subGroupList)

  // A single group answers for every sub type.
  const MasterData_CardSkillEffect* GetSkillEffectData(int16_t effectSubType, int16_t auraSubType,
                                                       SkillDefine::eEffectFilterType filterType) const;
  // For a value that goes up or down.
  const MasterData_CardSkillEffect* GetSkillEffectData(int16_t effectSubType, int16_t auraSubType,
                                                       int valForFilterTypeCheck) const;
  std::vector<const MasterData_CardSkillEffectSubGroupPack*> subGroupPackList() const;
};
class MasterTable_CardSkillEffect : public MasterTableIntKey<MasterData_CardSkillEffectGroup> {
  MASTER_TABLE(MasterTable_CardSkillEffect, "Card_Skill_Effect_Table")

  // Null when nothing describes it.
  static const MasterData_CardSkillEffect* GetSkillEffectData(Skill::eSkillFuncEffectType effectType,
                                                              int16_t effectSubType, int valForFilterTypeCheck) {
    return GetSkillEffectData(effectType, effectSubType, 0, valForFilterTypeCheck);
  }
  static const MasterData_CardSkillEffect* GetSkillEffectData(Skill::eSkillFuncEffectType effectType,
                                                              int16_t effectSubType, int16_t auraSubType,
                                                              int valForFilterTypeCheck);
  static const MasterData_CardSkillEffect* GetSkillEffectData(Skill::eSkillFuncEffectType mainType, int16_t subType,
                                                              Battle::eEffectStateSignType signType);
  static const MasterData_CardSkillEffect* GetSkillEffectData(Skill::eStandardEffectType standardEffectType,
                                                              Battle::eEffectStateSignType signType);
  // In the order of lists.
  static std::vector<const MasterData_CardSkillEffectSubGroupPack*> GetAllSkillEffectData();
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

  // Its statuses, and what auras play at the start and at the end of a turn. Linked after loading.
  std::vector<const MasterData_CardSkillEffect*> groupStatus, groupAura, groupAuraR;
};
class MasterTable_CardSkillEffectStatusGroup : public MasterTableIntKey<MasterData_CardSkillEffectStatusGroup> {
  MASTER_TABLE(MasterTable_CardSkillEffectStatusGroup, "Card_Skill_Effect_StatusGroup_Table")
  void OnLoadDoneAllTables() override;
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

  const MasterData_CardSkillCond* TryGetSkillCond(Skill::eTermType termType) const {
    return dicSkillCondList.Get(termType);
  }
};
class MasterTable_CardSkillCond : public MasterTableIntKey<MasterData_CardSkillCondGroup> {
  MASTER_TABLE(MasterTable_CardSkillCond, "Card_Skill_Condition_Table")
  // A term of a skill in words; empty when there are none.
  static std::string GetText(Skill::eTermCategory termCategory, Skill::eTermType termType, int termVal);

 protected:
  bool IsValidateKey(int key) const override { return key >= 0; }
};

// Abilities that filters offer together: group 7 has those numbered from 700 to 799.
struct MasterData_CardSkillAbilityFilter : MasterDataIntKey {
  std::string groupName;
  FIELDS_WITH_BASE(MasterDataIntKey, groupName)

  std::vector<const MasterData_CardSkillAbility*> groupData;  // linked after loading
};
class MasterTable_CardSkillAbilityFilter : public MasterTableIntKey<MasterData_CardSkillAbilityFilter> {
  MASTER_TABLE(MasterTable_CardSkillAbilityFilter, "Card_Skill_Ability_Filter_Table")
  void OnLoadDoneAllTables() override;
};
