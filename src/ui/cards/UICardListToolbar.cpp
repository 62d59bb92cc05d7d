/*
 * Connects the controls above a card list with the shared filter and with the list, which it looks
 * for among its parents at each use. Opening the filter goes there and back: OnToggleFilter asks
 * the list, and the list calls OpenFilter here with the callbacks the window needs.
 */
#include "ui/cards/UICardListToolbar.h"

#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/UILinkerByGUID.h"
#include "platform/ui/InputField.h"
#include "platform/ui/Toggle.h"
#include "ui/cards/UICardListWithFilterBase.h"

REGISTER_SCENE_CLASS(UICardListToolbar)

void UICardListToolbar::OnEnable() {
  UserData_CardFilter::AddFilterChangedEventListener({this, &UICardListToolbar::OnFilterChanged}, true);
}
void UICardListToolbar::OnDisable() {
  UserData_CardFilter::RemoveFilterChangedEventListener({this, &UICardListToolbar::OnFilterChanged});
}

void UICardListToolbar::ShowSortOption(const std::string& idName) {
  SetConvCode(m_sortOptionName, idName);
}
void UICardListToolbar::OnClickSortOption() {
  UserData_CardFilter::OpenSortOptionListWindow(m_winSortOptionLinker.Get());
}

void UICardListToolbar::OnToggleFilter(bool bOn) {
  if (!bOn)
    m_winFilterLinker->CloseLinkedWindow();
  else if (auto* list = Owner().FindInParents<UICardListWithFilterBase>())
    list->OpenFilter();
}
void UICardListToolbar::OpenFilter(std::shared_ptr<WinCardFilterOpenParam> args) {
  m_winFilterLinker->DoLinkWithArgs(args);
}
void UICardListToolbar::NotifyClosedFilterPopup() {
  // Brings the toggle back in line when the window was closed by other means than the toggle.
  SetOn(m_tglFilter, false);
}
void UICardListToolbar::OnFilterChanged() {
  SetActive(m_btnResetFilter, UserData_CardFilter::isFiltering());
}
void UICardListToolbar::OnClickResetFilter() {
  auto* list = Owner().FindInParents<UICardListWithFilterBase>();
  // The reset stands first in the condition, so it happens even without a list. The list is built
  // again only if the reset returns true.
  if (UserData_CardFilter::ResetCardFilter() && list) list->ApplyFilter(0);
}

void UICardListToolbar::OnClickSearchByName() {
  m_inputSearchName->StartEditing();
}
void UICardListToolbar::OnInputEndSearchName(std::string text) {
  if (auto* list = Owner().FindInParents<UICardListWithFilterBase>()) list->SetSearchName(text, true);
}
void UICardListToolbar::EmptySearchName() {
  // Empties the field alone; the list clears the name it searches for in ResetSearchName.
  SetText(m_inputSearchName, "");
}
