#include "ui/skills/UISkillFuncType.h"

#include "framework/texts/UITextConverter.h"

REGISTER_SCENE_CLASS(UISkillFuncType)

void UISkillFuncType::SetSkill(eSkillType skillType, const CardSkill& cardSkill) {
  if (m_txtSkillName) m_txtSkillName->SetConvCode(std::string(cardSkill.TurnSkill().GetSkillName()));
  BehaviourEx::SetActive(m_specialSkill.Get(), skillType == eSkillType::Special);
  BehaviourEx::SetActive(m_frontRowSkill.Get(), skillType == eSkillType::FrontRow);
  BehaviourEx::SetActive(m_middleRowSkill.Get(), skillType == eSkillType::MiddleRow);
  BehaviourEx::SetActive(m_backRowSkill.Get(), skillType == eSkillType::BackRow);
}
