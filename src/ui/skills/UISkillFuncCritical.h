#pragma once

#include "data/CardSkillTables.h"
#include "framework/base/BehaviourEx.h"
#include "platform/draw/Forward.h"

struct MasterData_CardSkillEffect;

// How often a blow lands like this, and how strong it is then.
class UISkillFuncCriticalLine : public Component {
 public:
  void SetData(const CardCriticalData* critical);  // null for none

 private:
  Ref<SceneObject> m_goName;
  Ref<Text> m_txtRate, m_txtValue;
  SCENE_FIELDS(Component, m_goName, m_txtRate, m_txtValue)
};

// The ordinary hit of a row skill and its criticals. What has none isn't shown.
class UISkillFuncCritical : public BehaviourEx {
 public:
  void SetData(const MasterData_CardSkillByLevel::CardSkill& cardSkill, int idxSF,
               const MasterData_CardSkillEffect& masterSkillEffect);

 private:
  Ref<UISkillFuncCriticalLine> m_normal, m_critical1, m_critical2;
  SCENE_FIELDS(BehaviourEx, m_normal, m_critical1, m_critical2)
};
