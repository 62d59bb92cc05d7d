#pragma once

#include "platform/draw/Forward.h"
#include "ui/skills/UISkillFuncEffectBase.h"

// One line about a function of a skill: its name and whom it reaches.
class UISkillInfoSimpleSkillFunc : public UISkillFuncEffectBase {
 public:
  void Init();
  void SetData(const MasterData_CardSkillFunc* sf);  // null for none

 private:
  Ref<SceneObject> m_rootNone, m_rootExist;
  Ref<UITextConverter> m_txtEffectName;
  Ref<UISkillRangeCellList> m_rangeCellList;
  SCENE_FIELDS(UISkillFuncEffectBase, m_rootNone, m_rootExist, m_txtEffectName, m_rangeCellList)
};

// A skill at a glance.
class UISkillInfoSimple : public BehaviourEx {
 public:
  void Init();
  void SetData(const MasterData_CardSkillByLevel::CardSkill& cardSkill);

 private:
  Ref<UISkillInfoSimpleSkillFunc> m_skillFunc1, m_skillFunc2;  // the second is made when it isn't there
  SCENE_FIELDS(BehaviourEx, m_skillFunc1, m_skillFunc2)
};

// All about a function, in lines of text.
class UISkillInfoDetailSkillFunc : public UISkillFuncEffectDetailBase {
 protected:
  bool isShowAllParamAsText() const override { return true; }

 private:
  SCENE_FIELDS(UISkillFuncEffectDetailBase)
};

// All about a skill, in a list's cell.
class UISkillInfoDetail : public BehaviourEx {
 public:
  void Init();
  void SetData(const MasterData_CardSkillByLevel::CardSkill& cardSkill);

 private:
  Ref<Text> m_txtActRate;
  Ref<UISkillInfoDetailSkillFunc> m_skillFunc1, m_skillFunc2;
  Ref<SceneObject> m_separator;  // between the two
  SCENE_FIELDS(BehaviourEx, m_txtActRate, m_skillFunc1, m_skillFunc2, m_separator)
};
