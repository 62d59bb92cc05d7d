#pragma once

#include <vector>

#include "platform/draw/Forward.h"
#include "ui/skills/UISkillFuncType.h"

class UISkillFuncEffect;

// One skill of a card with all that it does.
class UISkillFuncPopup : public UISkillFuncType {
 public:
  void InitPopup();  // once, before anything is shown
  void SetData(eSkillType skillType, const CardSkill& cardSkill, bool bCheckNewSkillEffect);
  void OnOwnerWindowClosed();

 private:
  Ref<SceneObject> m_rootSpecialGauge;
  Ref<Text> m_txtSpecialGauage, m_txtActRate;
  Ref<UISkillFuncEffect> m_templateSkillFuncEffect;
  std::vector<Ref<SceneObject>> m_parentSkillFuncEffect;  // one for each function that there is room for
  std::vector<Ref<UISkillFuncEffect>> m_skillFuncEffects;
  SCENE_FIELDS(UISkillFuncType, m_rootSpecialGauge, m_txtSpecialGauage, m_txtActRate, m_templateSkillFuncEffect,
               m_parentSkillFuncEffect)
};
