#pragma once

#include "model/decks/UserData_MyDeck.h"

class IDeckLimitRule;

// A place of a deck that is being edited.
class MyDeckEditCellData : public MyDeckCellData {
 public:
  using eCellInvalidCodeFlag = DeckDefine::eCellInvalidCodeFlag;
  using MyDeckCellData::MyDeckCellData;

  // It is empty, though somebody stands behind it.
  bool isNeedCard() const { return m_isNeedCard; }
  // Whether that is news.
  bool SetNeedCardCellFlag(bool bNeedCard) { return std::exchange(m_isNeedCard, bNeedCard) != bNeedCard; }
  bool isDisablePosRow() const { return !isEmpty() && dataCard()->IsDisablePosRow(rowIndex()); }
  void SetCard(const std::shared_ptr<UserData_Card>& card) override;

 private:
  bool m_isNeedCard = false;
};

// A deck under the player's hands: a copy of one that the server keeps, or a new one. It tells which rules a change
// would break, and what has changed.
class UserData_MyDeckEdit : public UserData_MyDeckData {
 public:
  using eCellInvalidCodeFlag = DeckDefine::eCellInvalidCodeFlag;

  explicit UserData_MyDeckEdit(UserData_MyDeckBase* src);

  // Null for a new one, and once that deck is gone.
  UserData_MyDeckBase* SrcDeck() const { return m_srcDeck.Get(); }
  MyDeckEditCellData* GetCellData(int idxCell) const { return static_cast<MyDeckEditCellData*>(GetCell(idxCell)); }

  // What a card would break in this place, or two that change theirs.
  eCellInvalidCodeFlag ValidateCardSetToCell(DeckDefine::DECK_EDIT_TYPE deckType, int idxCell,
                                             const UserData_MyCard* cardToSet) const;
  eCellInvalidCodeFlag ValidateCardExchange(int idxCell1, const UserData_MyCard* card1, int idxCell2,
                                            const UserData_MyCard* card2) const;

  // Whether one of these cards could come along to a battle, too.
  bool HasRoomForAny(const CardList& cards) const;

  // After a card has come or gone: those cells whose need for one has changed; or their rows, back row first.
  std::vector<int> OnDeckCardSetChanged(int idxCell);
  std::vector<int> RefreshNeedCardCellFlags(int idxLine);

  DeckDefine::eInvalidCode ValidCheck() const;
  bool IsChanged() const;
  bool IsCellChanged() const;
  std::vector<TDeckSlot> GetDeckSlotList() const;

  void OnDeckNameEditConfirm(std::string& deckName) override;

 private:
  std::array<const MasterData_Card*, Deck::CELL_COUNT> MasterCards() const;

  Ref<UserData_MyDeckBase> m_srcDeck;
};
