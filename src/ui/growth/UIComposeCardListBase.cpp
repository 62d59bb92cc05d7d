/*
 * Filters the player's cards for a compose page, depending on whether a base card is set and on
 * the recommend toggle. OnOpened supplies page and data, and OnBaseCardSetting switches the mode
 * when the base card comes or goes. Each refresh collects the cards in use from the data, then
 * applies the filter again. The data must therefore be changed before the list is told.
 */
#include "ui/growth/UIComposeCardListBase.h"

#include "framework/lists/UIScrollContent.h"
#include "framework/texts/UITextConverter.h"
#include "model/cards/UserData_MyCardGroup.h"
#include "platform/ui/Toggle.h"

REGISTER_SCENE_CLASS(UIComposeCardListBase)
REGISTER_SCENE_CLASS(UIComposeCardWithMtrlCardList)

void UIComposeCardListBase::OnOwnerWindowCreated() {
  UISelectableCardListBase::OnOwnerWindowCreated();
  SetActiveToggleRecommend(false);
}
void UIComposeCardListBase::OnDestroy() {
  // Cleared before the base class cleans up, so that isBaseCardSet() is already false during it.
  m_composeDataRef = nullptr;
  UISelectableCardListBase::OnDestroy();
}

void UIComposeCardListBase::OnOpened(IWinCardSelectable& page, UserData_ComposeBase& data) {
  m_ownerWin = page;
  m_composeDataRef = data;
  // Comes last, so that page and data are there while the view is built.
  InitScrollView();
}

void UIComposeCardListBase::OnBaseCardSetting(bool bBaseCardSet) {
  // Set before the toggle is touched, so that a refresh set off by it would already see the new
  // mode.
  m_isRecommandCardMode = bBaseCardSet;
  BehaviourEx::SetActive(m_toggleMaxLV, !bBaseCardSet);
  SetActiveToggleRecommend(bBaseCardSet);
  if (bBaseCardSet) m_toggleRecommandCard->SetOn(isToggleRecommandCardDefautOn());
  ResetSearchName(false);
  RefreshUsingCardList(true);
}
void UIComposeCardListBase::SetActiveToggleRecommend(bool bActive) {
  BehaviourEx::SetActive(m_toggleRecommandCard, bActive);
}

void UIComposeCardListBase::RefreshUsingCardList(bool bRefreshUI) {
  ClearUsingCardList();
  // Asks the data, not the flag given to OnBaseCardSetting.
  if (isBaseCardSet()) {
    PushToUsingCard(m_composeDataRef->baseCard());
    onRefreshUsingCardList();
  }
  if (bRefreshUI) RefreshCardCellShowDupCardCountFlag(UIScrollContent::c_sameLine);
}
void UIComposeCardWithMtrlCardList::onRefreshUsingCardList() {
  if (const auto* data = dynamic_cast<const UserData_ComposeWithMtrlCardBase*>(composeData()))
    for (const MyCardRef& card : data->GetMaterialCards()) PushToUsingCard(card);
}

void UIComposeCardListBase::OnToggleRecommandCard(bool bOn) {
  m_isShowRecommandCard = bOn;
  // Other cards are shown now, so the list starts again at index 0 instead of keeping its line.
  RefreshCardCellShowDupCardCountFlag(0);
}
void UIComposeCardListBase::RefreshCardCellShowDupCardCountFlag(int idxFirstVisible) {
  RefreshScrollContentShowDupCardCountAll();
  ApplyFilter(idxFirstVisible);
}

UICardListBase::CardList UIComposeCardListBase::getAllCardList() {
  CardList cards = UISelectableCardListBase::getAllCardList();
  WeedOut(cards);
  return cards;
}
void UIComposeCardListBase::WeedOut(CardList& cards) {
  isShowRecommandCard() ? filterToRecommandedCardList(cards) : filterToEnableComposeCardList(cards);
}
// It may have been chosen while the list showed more.
bool UIComposeCardListBase::CheckFiltered(const MyCardRef& card) {
  // A list of one card goes through the same filter as the whole list, so the two can't disagree.
  // If it comes back empty, the card counts as filtered out.
  CardList alone{std::make_shared<UserData_CardGroupForCell>(card, false)};
  WeedOut(alone);
  return alone.empty() || UISelectableCardListBase::CheckFiltered(card);
}

void UIComposeCardListBase::OnRefreshList(bool bEmptyList) {
  UISelectableCardListBase::OnRefreshList(bEmptyList);
  if (!bEmptyList) return;
  const std::string own = isShowRecommandCard() ? GetRecommandModeEmptyListText() : std::string();
  m_emptyListText->SetConvCode(own.empty() ? "EDITDECK00007" : own);
}
