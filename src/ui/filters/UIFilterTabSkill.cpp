#include "ui/filters/UIFilterTabSkill.h"

#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "platform/ui/Selectable.h"
#include "ui/filters/WinCardSkillStatusFilter.h"

REGISTER_SCENE_CLASS(UIFilterTabSkill)

void UIFilterTabSkill::doInitTabContent() {
  using Row = Card::eRowFlag;
  using Range = CardFilterCardSkillEffectRangeGroup;
  CardFilterCardSkillGroup* skills = filterData();
  if (!skills) return;
  m_skillGroup->InitGroup(skills->Category, Row::Special, Row::Front, Row::Middle, Row::Back);
  m_rangeGroup->InitGroup(skills->EffectRange, Range::FLAG_SELF, Range::FLAG_OTHER, Range::FLAG_BOTH);
  m_typeName->InitNames(*this, skills->skillEffectNameList, {this, &UIFilterTabSkill::ShowSubType});
  m_winSkillStatusFilter->Init();
}

void UIFilterTabSkill::ApplyFilterData() {
  m_typeName->ApplyFilterData();
  for (const auto& group : {m_skillGroup, m_rangeGroup})
    if (group) group->ApplyFilterData();
  ShowSubType();
}

// Of some kinds there is only one.
void UIFilterTabSkill::ShowSubType() {
  CardFilterCardSkillGroup* skills = filterData();
  if (!skills) return;
  const CardFilterCardSkillNameList& names = skills->skillEffectNameList;
  TextArgs args;
  const std::string text = names.GetEffectSubTypeText(args);
  SetConvCode(m_subTypeName, text, args);
  SetInteractable(m_btnSubType,
                  names.statusCategoryList.activeCategoryGroup() || names.subTypeNameList.typeNameList().size() >= 2);
}

void UIFilterTabSkill::OnClickSubType() {
  CardFilterCardSkillGroup* skills = filterData();
  if (!skills) return;
  CardFilterCardSkillNameList& names = skills->skillEffectNameList;
  auto* statuses = names.statusCategoryList.activeCategoryGroup();
  if (statuses)
    m_winSkillStatusFilter->Open(names.GetMainEffectTypeData()->effectName, *statuses,
                                 names.statusCategoryList.GetSelectedEffects(),
                                 {this, &UIFilterTabSkill::onConfirmChangeStatusSubTypes},
                                 {this, &UIFilterTabSkill::onCancelChangeStatusSubTypes});
  else
    OpenWinFilterList(names.subTypeNameList.typeNameList(), names.subTypeNameList.selectedIndex(),
                      {this, &UIFilterTabSkill::onChangeEffectSubType});
}
void UIFilterTabSkill::onChangeEffectSubType(int idx) {
  if (CardFilterCardSkillGroup* skills = filterData())
    skills->skillEffectNameList.subTypeNameList.SetSelectedIndex(idx);
  ShowSubType();
}

// Whatever holds from now on is what the boxes show the next time.
void UIFilterTabSkill::onConfirmChangeStatusSubTypes(const CardFilterCardSkillStatusEffect::List& effects) {
  if (CardFilterCardSkillGroup* skills = filterData())
    skills->skillEffectNameList.statusCategoryList.ApplySelectedEffects(effects);
  onCancelChangeStatusSubTypes();
  ShowSubType();
}
void UIFilterTabSkill::onCancelChangeStatusSubTypes() {
  if (CardFilterCardSkillGroup* skills = filterData())
    skills->skillEffectNameList.statusCategoryList.RefreshActiveCategoryGroupSelectionFlags();
}

bool UIFilterTabSkill::OnBackKey() {
  if (!m_winSkillStatusFilter->activeInHierarchy()) return false;
  m_winSkillStatusFilter->OnClickConfirm();
  return true;
}
// Nobody has chosen anything new if he leaves in another way.
void UIFilterTabSkill::OnDisable() {
  if (m_winSkillStatusFilter->activeSelf()) m_winSkillStatusFilter->OnClickCancel();
}
