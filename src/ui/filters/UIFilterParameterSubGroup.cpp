#include "ui/filters/UIFilterParameterSubGroup.h"

#include "framework/texts/UITextConverter.h"
#include "ui/filters/UIFilterTabContentBase.h"

REGISTER_SCENE_CLASS(UIFilterParameterSubGroup)
REGISTER_SCENE_CLASS(UIFilterNameButton)

void UIFilterParameterSubGroup::InitOptions(const std::vector<CardFilterOption*>& options) {
  const Action toggled(this, &UIFilterParameterSubGroup::ApplyFilterData);
  for (size_t i = 0; i < std::min(options.size(), m_toggles.size()); ++i) m_toggles[i]->InitToggle(options[i], toggled);
  m_toggleAll->InitToggleAll(options, toggled);
}
void UIFilterParameterSubGroup::ApplyFilterData() {
  for (const Ref<UIFilterToggle>& toggle : m_toggles) toggle->ApplyFilterData();
  m_toggleAll->ApplyFilterData();
}

void UIFilterNameButton::InitNames(UIFilterTabContentBase& tab, CardFilterTypeNameList& names, Action onChanged) {
  m_tab = &tab;
  m_names = &names;
  m_onChanged = std::move(onChanged);
}
void UIFilterNameButton::ApplyFilterData() {
  if (m_names) m_selectedName->SetConvCode(m_names->selectedText());
}
void UIFilterNameButton::OnClickChoose() {
  if (m_names && m_tab)
    m_tab->OpenWinFilterList(m_names->typeNameList(), m_names->selectedIndex(), {this, &UIFilterNameButton::onChoose});
}
void UIFilterNameButton::onChoose(int idx) {
  if (!m_names || idx == m_names->selectedIndex()) return;
  m_names->SetSelectedIndex(idx);
  ApplyFilterData();
  m_onChanged();
}
