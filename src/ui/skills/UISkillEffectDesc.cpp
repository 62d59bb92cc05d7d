/*
 * Puts descriptions into their labels, for effects and deck skills by text id or as finished text,
 * and for abilities together with the label and the cells of their range.
 */
#include "ui/skills/UISkillEffectDesc.h"

#include "data/CardSkillFuncTables.h"
#include "data/SkillEffectTables.h"
#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "ui/skills/UISkillFuncEffectBase.h"
#include "ui/skills/UISkillRangeCellList.h"

REGISTER_SCENE_CLASS(UISkillEffectDescSkill)
REGISTER_SCENE_CLASS(UISkillEffectDescAbility)

void UISkillEffectDescSkill::SetData(const MasterData_CardSkillEffect* effect) {
  // A null effect is allowed and counts as an empty text id.
  SetConvCode(effect ? effect->textDesc : std::string());
}
void UISkillEffectDescSkill::SetData(const std::string& text) {
  SetText(m_txtDesc, text);
}
// The method hides the free function of the same name, so the call needs its leading colons.
void UISkillEffectDescSkill::SetConvCode(const std::string& idDesc) {
  ::SetConvCode(m_txtDesc, idDesc);
}

void UISkillEffectDescAbility::Init() {
  m_rangeCellList->Init();
}

void UISkillEffectDescAbility::SetData(const MasterData_CardSkillAbility& ability) {
  UISkillFuncEffectBase::SetRangeTypeText(m_txtRangeType.Get(), ability.targetRangeType);
  ShowData(m_rangeCellList, ability.targetRangeType, ability.taretRowFlag);
  ::SetConvCode(m_txtDesc, ability.abilityDesc);
}
