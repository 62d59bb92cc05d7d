/*
 * Lets the player put together a list of skill statuses, either by ticking them in their
 * categories or by taking them out of the list of chosen ones. Every such change goes through
 * ChangeFlag or SetToggleAllOn, which get m_selectedEffects to work on, and then through
 * RefreshUIs, which brings boxes, list, count and buttons in line. Init must run before Open,
 * because it sets the function that fills the cells. Confirm or cancel calls its callback, and
 * then Close forgets all that Open was given.
 */
#include "ui/filters/WinCardSkillStatusFilter.h"

#include "framework/base/Parts.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/WindowManager.h"
#include "platform/ui/Selectable.h"
#include "ui/skills/WinCardSkillEffectDesc.h"

REGISTER_SCENE_CLASS(WinCardSkillStatusFilter)
REGISTER_SCENE_CLASS(UIFilterSkillStatusSelectedEffectCell)

void UIFilterSkillStatusSelectedEffectCell::SetData(Effect& effect, Delegate<void(Effect&)> onClickUnselect) {
  m_filterDataRef = &effect;
  m_onClickUnselect = std::move(onClickUnselect);
  SetConvCode(m_textName, effect.effectName());
  // Shows the sign whose place equals the effect's value: with three signs and the value 1, the
  // second is on and the others off. A value beyond the list shows none.
  for (size_t i = 0; i < m_signs.size(); ++i)
    SetActive(m_signs[i], i == static_cast<size_t>(effect.masterData.statusEffectSign));
}
void UIFilterSkillStatusSelectedEffectCell::OnClickUnselect() {
  if (m_filterDataRef) m_onClickUnselect(*m_filterDataRef);
}
void UIFilterSkillStatusSelectedEffectCell::OnCellClick() {
  if (m_filterDataRef)
    WindowManager::OpenWindow<WinCardSkillEffectDesc>(
        std::make_shared<WinCardSkillEffectDescOpenParam>(&m_filterDataRef->masterData));
}

void WinCardSkillStatusFilter::Init() {
  SetActive(false);
  SetEventFunction(m_selectedEffectList, {this, &WinCardSkillStatusFilter::RefreshSelectedCell});
}

void WinCardSkillStatusFilter::Open(const std::string& idTitle, Group& categories, const Effect::List& selected,
                                    Delegate<void(const Effect::List&)> fnConfirm, Action fnCancel) {
  SetActive(true);
  m_filterCategoryGroupRef = &categories;
  // A copy, so the caller's list stays as it is. No flags are set from it: the boxes show each
  // item's own isOn, which must agree with this list already.
  m_selectedEffects = selected;
  m_onConfirmSkillStatusSubTypes = std::move(fnConfirm);
  m_onCancel = std::move(fnCancel);
  SetConvCode(m_textTitle, idTitle);
  int i = 0;
  m_uiCategoryList->SetActiveObjectCount(static_cast<int>(categories.categoryList().size()));
  for (auto& category : categories.categoryList()) InitCategory(*m_uiCategoryList->GetObject(i++), category);
  RefreshUIs();
}

void WinCardSkillStatusFilter::InitCategory(UIFilterFoldOutCell& cell, CardFilterCardSkillStatusCategory& category) {
  const auto& toggles = cell.SetSubToggleCount(static_cast<int>(category.effectList().size()));
  // Toggle 0 stands for the category itself and its effects follow from 1, so three effects need
  // the toggles 0 to 3.
  InitToggle(*toggles[0], category, category.categoryName());
  size_t i = 1;
  for (Effect& effect : category.effectList()) InitToggle(*toggles[i++], effect, effect.effectName());
}
template <class Item>
void WinCardSkillStatusFilter::InitToggle(UIFilterToggle& toggle, Item& item, const std::string& idName) {
  // Categories and effects both have isOn and ChangeFlag, so one template serves them. Everything
  // is refreshed after a tick, since one on a category may change the boxes of its effects, and
  // the other way round. The item is held by reference and must live as long as the toggle uses
  // it.
  toggle.InitToggle({&item, &Item::isOn}, {this, [this, &item](bool bOn) {
                                             item.ChangeFlag(bOn, m_selectedEffects);
                                             RefreshUIs();
                                           }});
  toggle.SetTextConvCode(idName);
}

void WinCardSkillStatusFilter::OnClickAllOrReset() {
  if (m_filterCategoryGroupRef && m_filterCategoryGroupRef->SetToggleAllOn(m_selectedEffects)) RefreshUIs();
}

void WinCardSkillStatusFilter::RefreshUIs() {
  // UIFilterToggle reports no value its item already has, so showing the boxes doesn't start
  // another round.
  for (int i = 0; i < m_uiCategoryList->Count(); ++i) m_uiCategoryList->GetObject(i)->ApplyFilterData();
  // Has to come before SetDataCount, since the cells are filled by index. Effects ticked with the
  // sequences 7, 2, 5 are listed, and later confirmed, as 2, 5, 7.
  std::ranges::sort(m_selectedEffects, {}, &Effect::sequence);
  const auto count = static_cast<int>(m_selectedEffects.size());
  ::SetArgs(m_textSelectedCount, {count});
  SetDataCount(m_selectedEffectList, count, UIScrollContent::c_sameLine);
  SetInteractable(m_btnConfirm, count > 0);
  // Needs the group, so RefreshUIs may run only between Open and Close.
  SetConvCode(m_textAllOrResetButton, m_filterCategoryGroupRef->isOn() ? "UI00010" : "UI00030");
}
void WinCardSkillStatusFilter::RefreshSelectedCell(UIScrollCell& cell, int idxData) {
  if (idxData < 0 || idxData >= static_cast<int>(m_selectedEffects.size())) return;
  static_cast<UIFilterSkillStatusSelectedEffectCell&>(cell).SetData(*m_selectedEffects[idxData],
                                                                    {this, [this](Effect& effect) {
                                                                       // The same way as a tick taken away in the
                                                                       // categories, so the boxes and the list stay in
                                                                       // step.
                                                                       effect.ChangeFlag(false, m_selectedEffects);
                                                                       RefreshUIs();
                                                                     }});
}

// Whoever looks for none of them has chosen nothing.
void WinCardSkillStatusFilter::OnClickConfirm() {
  if (m_selectedEffects.empty()) return OnClickCancel();
  // Before Close, which empties both the list and the callback.
  m_onConfirmSkillStatusSubTypes(m_selectedEffects);
  Close();
}
void WinCardSkillStatusFilter::OnClickCancel() {
  m_onCancel();
  Close();
}
void WinCardSkillStatusFilter::Close() {
  m_filterCategoryGroupRef = nullptr;
  m_selectedEffects.clear();
  m_onConfirmSkillStatusSubTypes = {};
  m_onCancel = {};
  SetActive(false);
}
