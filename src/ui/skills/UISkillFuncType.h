#pragma once

#include "data/CardSkillTables.h"
#include "framework/base/BehaviourEx.h"
#include "framework/texts/Forward.h"

// What a skill is called, and where a card must stand to play it.
class UISkillFuncType : public BehaviourEx {
 public:
  enum class eSkillType : int { Special, FrontRow, MiddleRow, BackRow };
  using CardSkill = MasterData_CardSkillByLevel::CardSkill;

  void SetSkill(eSkillType skillType, const CardSkill& cardSkill);

 private:
  Ref<SceneObject> m_specialSkill, m_frontRowSkill, m_middleRowSkill, m_backRowSkill;
  Ref<UITextConverter> m_txtSkillName;
  SCENE_FIELDS(BehaviourEx, m_specialSkill, m_frontRowSkill, m_middleRowSkill, m_backRowSkill, m_txtSkillName)
};
