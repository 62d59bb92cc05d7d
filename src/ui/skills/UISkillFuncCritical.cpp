/*
 * Shows chance and strength of a row skill's ordinary hit and its criticals. The whole block hides
 * unless the effect has a critical parameter and the function really has criticals.
 */
#include "ui/skills/UISkillFuncCritical.h"

#include "data/SkillEffectTables.h"
#include "framework/base/Parts.h"
#include "platform/draw/Text.h"
#include "ui/skills/SkillFuncWords.h"

REGISTER_SCENE_CLASS(UISkillFuncCriticalLine)
REGISTER_SCENE_CLASS(UISkillFuncCritical)

void UISkillFuncCriticalLine::SetData(const CardCriticalData* critical) {
  BehaviourEx::SetActive(m_goName, critical != nullptr);
  // Both numbers are per mille; a missing entry empties the texts, so nothing of an earlier skill
  // remains.
  SetText(m_txtRate, critical ? SkillFuncWords::MakePercentText(critical->probability) : "");
  SetText(m_txtValue, critical ? SkillFuncWords::MakePercentText(critical->value) : "");
}

void UISkillFuncCritical::SetData(const MasterData_CardSkillByLevel::CardSkill& cardSkill, int idxSF,
                                  const MasterData_CardSkillEffect& masterSkillEffect) {
  const auto* rowSkill = dynamic_cast<const MasterData_CardSkillByLevel::RowSkill*>(&cardSkill);
  const auto* function = rowSkill ? rowSkill->GetSkillFuncData(idxSF) : nullptr;
  // The null test must stand before hasCritical, as skills of other kinds have no function data.
  const bool isShown = masterSkillEffect.IsCriticalParamExist() && function && function->hasCritical();
  SetActive(isShown);
  if (!isShown) return;
  int i = 0;
  for (const auto& line : {m_normal, m_critical1, m_critical2}) {
    // Counts on even when a line is missing, so that entry 0 stays with the ordinary hit.
    const CardCriticalData* critical = function->GetCriticalData(i++);
    if (line) line->SetData(critical);
  }
}
