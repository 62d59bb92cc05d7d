/*
 * Keeps a pointer to the shown ability's master data between SetData and OnOwnerWindowClosed.
 * Press and check events read it, and do nothing while it is null.
 */
#pragma once

#include "data/CardSkillTables.h"
#include "framework/controls/UIButtonText.h"

// One of a card's abilities. Pressed, it is explained.
class UICardInfo_AbilityButton : public UIButtonText {
 public:
  using AbilitySkill = MasterData_CardSkillByLevel::AbilitySkill;

  void SetData(const AbilitySkill* skill, bool bCheckNewSkillEffect);  // null: empty
  void ShowNewMark(bool bShow) { SetActive(m_newMark, bShow); }
  void OnOwnerWindowClosed();
  void OnAbilityChecked(Skill::eAbilityEffectType effectType);

  void OnButtonClick() override;
  void OnDestroy() override;

 private:
  Ref<SceneObject> m_newMark;
  // Borrowed and not freed here; it is dropped when the window closes.
  const MasterData_CardSkillAbility* m_masterAbility = nullptr;
  SCENE_FIELDS(UIButtonText, m_newMark)
};
