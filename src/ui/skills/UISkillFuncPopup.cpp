/*
 * Shows one skill with its rate, its gauge and a block for each function. InitPopup makes the
 * blocks from a template, and SetData then gives each the function at its index; blocks without
 * one hide themselves.
 */
#include "ui/skills/UISkillFuncPopup.h"

#include "framework/base/Parts.h"
#include "platform/draw/Text.h"
#include "ui/skills/SkillFuncWords.h"
#include "ui/skills/UISkillFuncEffect.h"

REGISTER_SCENE_CLASS(UISkillFuncPopup)

void UISkillFuncPopup::InitPopup() {
  // A second call would otherwise clone every block again.
  if (!m_skillFuncEffects.empty()) return;
  SceneObject& first = m_templateSkillFuncEffect->Owner();
  for (const Ref<SceneObject>& parent : m_parentSkillFuncEffect) {
    if (!parent) continue;
    // The template itself serves the parent it already sits in; each other parent gets a clone.
    SceneObject& block = first.Parent() == parent.Get() ? first : first.Clone(parent.Get());
    m_skillFuncEffects.emplace_back(*block.Get<UISkillFuncEffect>());
  }
  // Runs after all cloning, so that clones come from a template that hasn't been initialised.
  for (const auto& block : m_skillFuncEffects) block->Init();
}

void UISkillFuncPopup::SetData(eSkillType skillType, const CardSkill& cardSkill, bool bCheckNewSkillEffect) {
  SetActive(true);
  SetSkill(skillType, cardSkill);
  const auto* special = dynamic_cast<const MasterData_CardSkillByLevel::SpecialSkill*>(&cardSkill);
  SetActive(m_rootSpecialGauge, special != nullptr);
  // Only special skills have a gauge cost to show.
  if (special) SetText(m_txtSpecialGauage, special->spGauge);
  SetText(m_txtActRate, SkillFuncWords::MakePercentText(cardSkill.GetActProbility()));
  int idxSF = 0;
  for (const auto& block : m_skillFuncEffects) {
    if (block) block->SetData(cardSkill, idxSF, bCheckNewSkillEffect);
    ++idxSF;
  }
}

void UISkillFuncPopup::OnOwnerWindowClosed() {
  for (const auto& block : m_skillFuncEffects)
    if (block) block->OnOwnerWindowClosed();
}
