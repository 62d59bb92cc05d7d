/*
 * Shows a skill's name and, of the four marks, the one for its type. SetSkill sets all four each
 * time, so no earlier mark stays on.
 */
#include "ui/skills/UISkillFuncType.h"

#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"

REGISTER_SCENE_CLASS(UISkillFuncType)

void UISkillFuncType::SetSkill(eSkillType skillType, const CardSkill& cardSkill) {
  SetConvCode(m_txtSkillName, std::string(cardSkill.TurnSkill().GetSkillName()));
  SetActive(m_specialSkill, skillType == eSkillType::Special);
  SetActive(m_frontRowSkill, skillType == eSkillType::FrontRow);
  SetActive(m_middleRowSkill, skillType == eSkillType::MiddleRow);
  SetActive(m_backRowSkill, skillType == eSkillType::BackRow);
}
