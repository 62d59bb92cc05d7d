#pragma once

#include "data/DeckDefine.h"
#include "ui/cards/SelectableCells.h"

// What the places of a deck that is being edited ask of their window.
class IDeckEdit {
 public:
  using CardRef = std::shared_ptr<UserData_MyCard>;
  using eInvalidFlag = DeckDefine::eCellInvalidCodeFlag;

  virtual eCardInfoType showCardInfoType() const = 0;
  virtual bool isEnableDropOutOfRange() const = 0;  // a card that is dropped beside the board goes back to the list

  // The rules that a card would break there, or two that change places.
  virtual eInvalidFlag ValidateCardSetToCell(int idxCell, const UserData_MyCard* card,
                                             DeckDefine::DECK_EDIT_TYPE& deckType) const = 0;
  virtual eInvalidFlag ValidateCardExchange(int idxCell1, const UserData_MyCard* card1, int idxCell2,
                                            const UserData_MyCard* card2) const = 0;

  virtual void NotifyDropCardToDroppableCell(const CardRef& cardPrevSet, const CardRef& cardDropped, int idxCell) = 0;
  virtual void NotifyCardExchanged(int idxCell1, int idxCell2) = 0;
  virtual void NotifyCardReturnToList(const CardRef& card, int idxCell) = 0;
  virtual void NotifyCellSelected(ISelectableCell* cell) = 0;

 protected:
  ~IDeckEdit() = default;
};
