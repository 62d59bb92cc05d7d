#pragma once

#include "data/CardSkillTables.h"
#include "framework/base/BehaviourEx.h"
#include "framework/pictures/Forward.h"
#include "framework/texts/Forward.h"

class UISkillEffectParamList;
class UISkillRangeCellList;
struct MasterData_CardSkillEffect;

// Base of all that tells of one function of a skill: whose cells it reaches, and from where they are counted.
class UISkillFuncEffectBase : public BehaviourEx {
 public:
  using CardSkill = MasterData_CardSkillByLevel::CardSkill;

  void SetRangeType(const MasterData_CardSkillFunc& sf) { SetRangeType(sf.targetRangeType); }
  void SetRangeType(Skill::eRangeType rangeType);
  static void SetRangeTypeText(UITextConverter* label, Skill::eRangeType rangeType);
  void OnClickRangeType();

 private:
  Ref<UITextConverter> m_txtRangeType;
  Ref<ImageEx> m_imgRangeTypeBg;
  std::string m_targetSelfSpriteName = "SkillRange_Type_Self", m_targetOtherSpriteName = "SkillRange_Type_Other";
  bool m_isRangeTypeABS = false;
  SCENE_FIELDS(BehaviourEx, m_txtRangeType, m_imgRangeTypeBg, m_targetSelfSpriteName, m_targetOtherSpriteName)
  SCENE_HANDLERS(OnClickRangeType)
};

// Base of those that tell everything: the cells of both sides, how many are hit, and each parameter.
class UISkillFuncEffectDetailBase : public UISkillFuncEffectBase {
 public:
  void Init();
  // Shows the skill's idxSF-th function, from 0 on. Without one, or without words for it, it is hidden and answers
  // false.
  bool SetData(const CardSkill& cardSkill, int idxSF, bool bCheckNewSkillEffect);

 protected:
  virtual bool isShowAllParamAsText() const = 0;  // there are no other places for its name and its criticals
  virtual void ApplyData(const CardSkill& cardSkill, int idxSF, const MasterData_CardSkillFunc& sf,
                         const MasterData_CardSkillEffect& masterSkillEffect, bool bCheckNewSkillEffect);

 private:
  Ref<UISkillRangeCellList> m_rangeLeftCellList, m_rangeRightCellList;
  Ref<UITextConverter> m_txtRangeDesc;
  Ref<UISkillEffectParamList> m_effectParamList;
  SCENE_FIELDS(UISkillFuncEffectBase, m_rangeLeftCellList, m_rangeRightCellList, m_txtRangeDesc, m_effectParamList)
};
