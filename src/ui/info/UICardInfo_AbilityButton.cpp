/*
 * Shows an ability's name and, if wanted, a mark that it is new. While the mark is on, the button
 * listens for abilities being checked and removes the mark when its own effect type comes up.
 * Closing the window or destroying the button ends the listening.
 */
#include "ui/info/UICardInfo_AbilityButton.h"

#include "framework/windows/WindowManager.h"
#include "model/cards/UserData_SkillEffectCheckedList.h"
#include "ui/skills/WinCardSkillEffectDesc.h"

REGISTER_SCENE_CLASS(UICardInfo_AbilityButton)

void UICardInfo_AbilityButton::SetData(const AbilitySkill* skill, bool bCheckNewSkillEffect) {
  m_masterAbility = skill ? skill->masterAbility : nullptr;
  SetValue(m_masterAbility != nullptr, m_masterAbility ? m_masterAbility->abilityName : std::string(), true);
  const bool isNew = bCheckNewSkillEffect && UserData_SkillEffectCheckedList::IsNewAbility(m_masterAbility);
  ShowNewMark(isNew);
  // Listens only while the mark is on; passing false also ends what an earlier ability on this
  // button began.
  UserData_SkillEffectCheckedList::Listen_Ability({this, &UICardInfo_AbilityButton::OnAbilityChecked}, isNew);
}

void UICardInfo_AbilityButton::OnAbilityChecked(Skill::eAbilityEffectType effectType) {
  // The effect type is compared, not the ability, so checking another ability of the same type
  // clears this mark too.
  if (m_masterAbility && m_masterAbility->effectType == effectType) ShowNewMark(false);
}

void UICardInfo_AbilityButton::OnButtonClick() {
  if (m_masterAbility)
    WindowManager::OpenWindow<WinCardSkillEffectDesc>(
        std::make_shared<WinCardSkillEffectDescOpenParam>(m_masterAbility, 0));
}

void UICardInfo_AbilityButton::OnOwnerWindowClosed() {
  UserData_SkillEffectCheckedList::Listen_Ability({this, &UICardInfo_AbilityButton::OnAbilityChecked}, false);
  m_masterAbility = nullptr;
}

void UICardInfo_AbilityButton::OnDestroy() {
  // Destroyed without its window having closed, the button must still stop listening.
  OnOwnerWindowClosed();
  UIButtonText::OnDestroy();
}
