#include "ui/cards/UICardListWithFilterBase.h"

#include "framework/lists/UIScrollContent.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/UILinkerByGUID.h"
#include "platform/ui/InputField.h"
#include "platform/ui/Toggle.h"

REGISTER_SCENE_CLASS(UICardListWithFilterBase)

// Until the view is ready, the shared filter rests.
void UICardListWithFilterBase::OnEnable() {
  UICardListBase::OnEnable();
  ResetSearchName(false);
  UserData_CardFilter::SetEnableFilter(false);
  UserData_CardFilter::AddSortOptionEventListener({this, &UICardListWithFilterBase::OnSortOptionChanged}, true);
}
void UICardListWithFilterBase::OnDisable() {
  UserData_CardFilter::RemoveSortOptionEventListener({this, &UICardListWithFilterBase::OnSortOptionChanged});
  UICardListBase::OnDisable();
}
void UICardListWithFilterBase::OnScrollViewEnabled() {
  UserData_CardFilter::SetEnableFilter(true);
  UICardListBase::OnScrollViewEnabled();
}

void UICardListWithFilterBase::OnSortOptionChanged(const std::string& idName) {
  if (m_sortOptionName) m_sortOptionName->SetConvCode(idName);
  if (UserData_CardFilter::isEnableFilter()) ApplyFilter(0);
}
void UICardListWithFilterBase::OnClickSortOption() {
  UserData_CardFilter::OpenSortOptionListWindow(m_winSortOptionLinker.Get());
}

UICardListBase::CardList UICardListWithFilterBase::getFilteredCardList(CardList cards) {
  UserData_CardFilter::ApplyFilterAndSortOption(isShowLimitBreakMtrlCard(), isSeperateSortPuddingCard(), cards);
  if (!m_searchCardName.empty())
    std::erase_if(cards,
                  [&](const auto& card) { return card->cardNameText().find(m_searchCardName) == std::string::npos; });
  return cards;
}

void UICardListWithFilterBase::OnToggleFilter(bool bOn) {
  if (!m_winFilterLinker) return;
  if (!bOn) return m_winFilterLinker->CloseLinkedWindow();
  NotifyWinFilterWillOpen();
  m_winFilterLinker->DoLinkWithArgs(std::make_shared<WinCardFilterOpenParam>(
      Action(this, [this] { ApplyFilter(0); }), Action(this, &UICardListWithFilterBase::NotifyClosedFilterPopup)));
}
void UICardListWithFilterBase::NotifyClosedFilterPopup() {
  if (m_tglFilter) m_tglFilter->SetOn(false);
}

void UICardListWithFilterBase::OnClickSearchByName() {
  if (m_inputSearchName) m_inputSearchName->StartEditing();
}
void UICardListWithFilterBase::SetSearchName(const std::string& name, bool bApplyFilter) {
  if (name == m_searchCardName) return;
  m_searchCardName = name;
  if (bApplyFilter) ApplyFilter(0);
}
void UICardListWithFilterBase::ResetSearchName(bool bApplyFilter) {
  if (m_inputSearchName) m_inputSearchName->SetText("");
  SetSearchName({}, bApplyFilter);
}
