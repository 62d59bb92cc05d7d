/*
 * Fills the block for one function and keeps its mark for new effects up to date. ApplyData lets
 * the base show range and parameters, then adds number, name, description and criticals. While the
 * effect is new, the block listens to the checked list, and OnOwnerWindowClosed ends that.
 */
#include "ui/skills/UISkillFuncEffect.h"

#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/WindowManager.h"
#include "model/cards/UserData_SkillEffectCheckedList.h"
#include "ui/skills/UISkillFuncCritical.h"
#include "ui/skills/WinCardSkillEffectDesc.h"

REGISTER_SCENE_CLASS(UISkillFuncEffect)

void UISkillFuncEffect::ApplyData(const CardSkill& cardSkill, int idxSF, const MasterData_CardSkillFunc& sf,
                                  const MasterData_CardSkillEffect& masterSkillEffect, bool bCheckNewSkillEffect) {
  UISkillFuncEffectDetailBase::ApplyData(cardSkill, idxSF, sf, masterSkillEffect, bCheckNewSkillEffect);
  // Kept for the click on the name and for recognising the effect in OnSkillEffectChecked.
  m_masterSkillEffect = &masterSkillEffect;
  const bool isNew = bCheckNewSkillEffect && UserData_SkillEffectCheckedList::IsNewSkillEffect(&masterSkillEffect);
  ShowNewMark(isNew);
  // Also called when the effect isn't new, because the block may still be listening from the skill
  // it showed before.
  UserData_SkillEffectCheckedList::Listen_SkillEffect({this, &UISkillFuncEffect::OnSkillEffectChecked}, isNew);
  SetArgs(m_txtEffectNum, {idxSF + 1});
  SetConvCode(m_txtEffectName, masterSkillEffect.textFilteredName);
  SetConvCode(m_txtEffectDesc, masterSkillEffect.textDesc);
  ShowData(m_criticalInfo, cardSkill, idxSF, masterSkillEffect);
}

void UISkillFuncEffect::OnSkillEffectChecked(const MasterData_CardSkillEffect& effect) {
  // The list reports other effects too, so only the very row shown here, compared by address,
  // removes the mark.
  if (&effect == m_masterSkillEffect) ShowNewMark(false);
}

void UISkillFuncEffect::OnClickEffectName() {
  if (m_masterSkillEffect)
    WindowManager::OpenWindow<WinCardSkillEffectDesc>(
        std::make_shared<WinCardSkillEffectDescOpenParam>(m_masterSkillEffect));
}

void UISkillFuncEffect::OnOwnerWindowClosed() {
  UserData_SkillEffectCheckedList::Listen_SkillEffect({this, &UISkillFuncEffect::OnSkillEffectChecked}, false);
  m_masterSkillEffect = nullptr;
}
