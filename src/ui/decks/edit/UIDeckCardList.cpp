/*
 * Offers the player's cards next to the board, and marks those already in the deck as used before
 * the list is filtered.
 */
#include "ui/decks/edit/UIDeckCardList.h"

#include "framework/base/Parts.h"
#include "model/cards/UserData_MyCardGroup.h"
#include "platform/ui/Toggle.h"
#include "ui/decks/edit/WinDeckEdit.h"

REGISTER_SCENE_CLASS(UIDeckCardList)
REGISTER_SCENE_CLASS(UIDeckCardScrollCell)

IWinCardSelectable* UIDeckCardList::ownerWin() const {
  return m_winDeckEdit.Get();
}
void UIDeckCardList::OnOwnerWindowCreated() {
  UISelectableCardListBase::OnOwnerWindowCreated();
  // The handler is called directly and the toggle set as well, so that list and switch start out
  // alike.
  OnToggleMaxLV(true);
  SetOn(m_toggleMaxLV, true);
}
void UIDeckCardList::OnScrollViewEnabled() {
  RefreshScrollContentShowDupCardCountAll();
  UISelectableCardListBase::OnScrollViewEnabled();
}
void UIDeckCardList::SetDeckData(WinDeckEdit& ownerWin, const DeckData& deckData) {
  m_winDeckEdit = &ownerWin;
  // Cards of an earlier deck must go before this deck's are pushed.
  ClearUsingCardList();
  InitScrollView();
  deckData.IterateCells([this](const DeckCellData& cell) {
    PushToUsingCard(std::dynamic_pointer_cast<UserData_MyCard>(cell.dataCardCommon()));
  });
  ApplyFilter(0);
}
