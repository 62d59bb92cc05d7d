#include "ui/skills/UISkillEffectDesc.h"

#include "data/CardSkillFuncTables.h"
#include "data/SkillEffectTables.h"
#include "framework/texts/UITextConverter.h"
#include "ui/skills/UISkillFuncEffectBase.h"
#include "ui/skills/UISkillRangeCellList.h"

REGISTER_SCENE_CLASS(UISkillEffectDescSkill)
REGISTER_SCENE_CLASS(UISkillEffectDescAbility)

void UISkillEffectDescSkill::SetData(const MasterData_CardSkillEffect* effect) {
  SetConvCode(effect ? effect->textDesc : std::string());
}
void UISkillEffectDescSkill::SetData(const std::string& text) {
  if (m_txtDesc) m_txtDesc->SetText(text);
}
void UISkillEffectDescSkill::SetConvCode(const std::string& idDesc) {
  if (m_txtDesc) m_txtDesc->SetConvCode(idDesc);
}

void UISkillEffectDescAbility::Init() {
  if (m_rangeCellList) m_rangeCellList->Init();
}

void UISkillEffectDescAbility::SetData(const MasterData_CardSkillAbility& ability) {
  UISkillFuncEffectBase::SetRangeTypeText(m_txtRangeType.Get(), ability.targetRangeType);
  if (m_rangeCellList) m_rangeCellList->SetData(ability.targetRangeType, ability.taretRowFlag);
  if (m_txtDesc) m_txtDesc->SetConvCode(ability.abilityDesc);
}
