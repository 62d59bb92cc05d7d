/*
 * Filters cards by their skills: the tab edits a CardFilterCardSkillGroup and brings in
 * WinCardSkillStatusFilter for the picking of statuses.
 */
#pragma once

#include "model/filters/CardFilterCardSkillGroup.h"
#include "ui/filters/UIFilterParameterSubGroup.h"
#include "ui/filters/UIFilterTabContentBase.h"

class WinCardSkillStatusFilter;

// What the skills of cards do, whom they are for, and from where.
class UIFilterTabSkill : public UIFilterTabContent<CardFilterCardSkillGroup> {
 public:
  void ApplyFilterData() override;
  bool OnBackKey() override;
  void OnClickSubType();

  void OnDisable() override;

 protected:
  void doInitTabContent() override;

 private:
  void ShowSubType();
  void onChangeEffectSubType(int idx);
  // WinCardSkillStatusFilter hands over its own list by reference and clears it as soon as its
  // confirm callback returns, so the effects must be copied to be kept.
  void onConfirmChangeStatusSubTypes(const CardFilterCardSkillStatusEffect::List& effects);
  void onCancelChangeStatusSubTypes();

  Ref<UIFilterNameButton> m_typeName;
  Ref<UITextConverter> m_subTypeName;
  Ref<Selectable> m_btnSubType;
  Ref<UIFilterParameterSubGroup> m_skillGroup, m_rangeGroup;
  Ref<WinCardSkillStatusFilter> m_winSkillStatusFilter;
  SCENE_FIELDS(UIFilterTabContentBase, m_typeName, m_subTypeName, m_btnSubType, m_skillGroup, m_rangeGroup,
               m_winSkillStatusFilter)
  SCENE_HANDLERS(OnClickSubType)
};
