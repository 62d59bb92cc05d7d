/*
 * Adds the shared filter, the sort order and a search by name to the basic card list. A change of
 * any of them leads to ApplyFilter, which comes back to getFilteredCardList for the cards to show.
 * The toolbar is optional, but without it the filter window does not open.
 */
#include "ui/cards/UICardListWithFilterBase.h"

#include "model/cards/UserData_MyCard.h"
#include "ui/cards/UICardListToolbar.h"

REGISTER_SCENE_CLASS(UICardListWithFilterBase)

// Until the view is ready, the shared filter rests.
void UICardListWithFilterBase::OnEnable() {
  UICardListBase::OnEnable();
  ResetSearchName(false);
  // Switched off before the listener is added, so a sort event that comes before the view is ready
  // changes only the toolbar's text.
  UserData_CardFilter::SetEnableFilter(false);
  UserData_CardFilter::AddSortOptionEventListener({this, &UICardListWithFilterBase::OnSortOptionChanged}, true);
}
void UICardListWithFilterBase::OnDisable() {
  UserData_CardFilter::RemoveSortOptionEventListener({this, &UICardListWithFilterBase::OnSortOptionChanged});
  UICardListBase::OnDisable();
}
void UICardListWithFilterBase::OnScrollViewEnabled() {
  // Must come before the base call, which applies the filter at once.
  UserData_CardFilter::SetEnableFilter(true);
  UICardListBase::OnScrollViewEnabled();
}

void UICardListWithFilterBase::OnSortOptionChanged(const std::string& idName) {
  if (m_toolbar) m_toolbar->ShowSortOption(idName);
  if (UserData_CardFilter::isEnableFilter()) ApplyFilter(0);
}

UICardListBase::CardList UICardListWithFilterBase::getFilteredCardList(CardList cards) {
  // First by name: the filter tells the player how many cards are left.
  std::erase_if(cards, [this](const auto& card) { return !IsSearched(*card); });
  UserData_CardFilter::ApplyFilterAndSortOption(isShowLimitBreakMtrlCard(), isSeperateSortPuddingCard(), cards);
  return cards;
}
bool UICardListWithFilterBase::CheckFiltered(const std::shared_ptr<UserData_MyCard>& card) {
  // True means that the card is hidden. The name is tested first here too, to agree with
  // getFilteredCardList.
  return !IsSearched(*card) || UserData_CardFilter::CheckFiltered(isShowLimitBreakMtrlCard(), *card);
}
bool UICardListWithFilterBase::IsSearched(const UserData_Card& card) const {
  // Matches anywhere in the name and minds upper and lower case: "night" finds "Midnight" but not
  // "Night". An empty search lets every card through.
  return m_searchCardName.empty() || card.cardNameText().find(m_searchCardName) != std::string::npos;
}

void UICardListWithFilterBase::OpenFilter() {
  if (!m_toolbar) return;
  NotifyWinFilterWillOpen();
  m_toolbar->OpenFilter(std::make_shared<WinCardFilterOpenParam>(
      Action(this, [this] { ApplyFilter(0); }), Action(m_toolbar.Get(), &UICardListToolbar::NotifyClosedFilterPopup)));
}

void UICardListWithFilterBase::SetSearchName(const std::string& name, bool bApplyFilter) {
  if (name == m_searchCardName) return;
  m_searchCardName = name;
  if (bApplyFilter) ApplyFilter(0);
}
void UICardListWithFilterBase::ResetSearchName(bool bApplyFilter) {
  if (m_toolbar) m_toolbar->EmptySearchName();
  SetSearchName({}, bApplyFilter);
}
