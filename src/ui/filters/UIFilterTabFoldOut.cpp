#include "ui/filters/UIFilterTabFoldOut.h"

#include "framework/base/Parts.h"

REGISTER_SCENE_CLASS(UIFilterFoldOutCell)
REGISTER_SCENE_CLASS(UIFilterFoldOutList)
REGISTER_SCENE_CLASS(UIFilterTabContentFoldOutBase)
REGISTER_SCENE_CLASS(UIFilterTabPackSeries)
REGISTER_SCENE_CLASS(UIFilterTabAbility)

const std::vector<UIFilterToggle*>& UIFilterFoldOutCell::SetSubToggleCount(int count) {
  m_toggles = {m_toggleMain.Get()};
  SetActiveObjectCount(count);
  for (int i = 0; i < count; ++i) m_toggles.push_back(GetObject(i));
  SetExpandToggle(count);
  return m_toggles;
}

void UIFilterFoldOutCell::InitOption(CardFilterOption& option, Action onToggleChanged) {
  std::vector<CardFilterOption*> options = option.SubOptions();
  const auto& toggles = SetSubToggleCount(static_cast<int>(options.size()));
  options.insert(options.begin(), &option);
  // Each may change the others.
  const Action toggled(this, [this, onToggleChanged] {
    ApplyFilterData();
    onToggleChanged();
  });
  for (size_t i = 0; i < options.size(); ++i) {
    toggles[i]->InitToggle(options[i], toggled);
    toggles[i]->SetTextConvCode(options[i]->name());
  }
}

void UIFilterFoldOutCell::ApplyFilterData() {
  for (UIFilterToggle* toggle : m_toggles) toggle->ApplyFilterData();
}
void UIFilterFoldOutCell::SetInteractable(bool bInteractable) {
  for (UIFilterToggle* toggle : m_toggles) toggle->SetInteractable(bInteractable);
}

void UIFilterTabContentFoldOutBase::doInitTabContent() {
  const auto options = filterOptions();
  m_toggleAll->InitToggleAll(options, {this, &UIFilterTabContentFoldOutBase::ApplyFilterDataToList});
  m_list->SetActiveObjectCount(static_cast<int>(options.size()));
  const Action toggled(this, [this] { m_toggleAll->ApplyFilterData(); });
  for (int i = 0; i < m_list->Count(); ++i) m_list->GetObject(i)->InitOption(*options[i], toggled);
}

void UIFilterTabContentFoldOutBase::ApplyFilterData() {
  m_toggleAll->ApplyFilterData();
  ApplyFilterDataToList();
}
void UIFilterTabContentFoldOutBase::ApplyFilterDataToList() {
  for (int i = 0; i < m_list->Count(); ++i) m_list->GetObject(i)->ApplyFilterData();
}
void UIFilterTabContentFoldOutBase::SetInteractable(bool bInteractable) {
  ::SetInteractable(m_toggleAll, bInteractable);
  for (int i = 0; i < m_list->Count(); ++i) m_list->GetObject(i)->SetInteractable(bInteractable);
}
