/*
 * Fills the list with the lesson's single card, after noting which cards the deck already uses.
 */
#include "ui/account/lesson/UITutorialCardList.h"

#include "model/cards/UserData_MyCardGroup.h"
#include "ui/account/lesson/UITutorialDeckEdit.h"

REGISTER_SCENE_CLASS(UITutorialCardList)

IWinCardSelectable* UITutorialCardList::ownerWin() const {
  return m_winDeckEdit.Get();
}

void UITutorialCardList::SetDeckData(UITutorialDeckEdit& owner, const MyCardRef& card, const DeckData& deck) {
  // Set first, as the base asks for its owner through ownerWin.
  m_winDeckEdit = &owner;
  ClearUsingCardList();
  InitScrollView();
  // The cards in use must be known before the list is refreshed below.
  deck.IterateCells([this](const DeckCellData& cell) {
    PushToUsingCard(std::dynamic_pointer_cast<UserData_MyCard>(cell.dataCardCommon()));
  });
  ApplyTutoCardList(card);
}

void UITutorialCardList::ApplyTutoCardList(const MyCardRef& card) {
  m_lstFilteredCard.clear();
  // Without a card the list stays empty.
  if (card) m_lstFilteredCard.push_back(std::make_shared<UserData_CardGroupForCell>(card, false));
  RefreshList(0);
}
