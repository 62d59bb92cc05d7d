#pragma once

#include "framework/lists/UIFixedList.h"
#include "framework/texts/Forward.h"
#include "ui/decks/board/UIDeckCell.h"

class UserData_MyCard;

// Three places side by side.
class UIDeckRow : public UIFixedList<UIDeckCellBase> {
 public:
  void SetRowName(const std::string& id);
  void LinkToDeckData(const DeckData& deckData, int idxRow, IDeckEdit* owner, bool bHideInfo);
  void RefreshLock(const UserData_MyCard& card);
  UIDeckCellBase* GetCell(int idxLine) { return GetObject(idxLine); }
  template <class Fn>
  void IterateCells(Fn fn) {
    for (int i = 0; i < Count(); ++i)
      if (UIDeckCellBase* cell = GetObject(i)) fn(*cell);
  }

 private:
  Ref<UITextConverter> m_txtName;
  SCENE_FIELDS(UIFixedListBase, m_txtName)
};

// The board of one deck, the back row at the top. It shows any deck and changes none.
class UIDeck : public UIFixedList<UIDeckRow> {
 public:
  void SetDeckData(const DeckData* deckData, bool bHideInfo);  // null: as it was
  void OnCardLockStateChanged(const UserData_MyCard& card);
  // Where the row of a deck is shown, counted from the top.
  int ConvDataRowIndexForUI(int idxDataRow) const;

 protected:
  virtual IDeckEdit* deckEditOwner() const { return nullptr; }
  void onCreateObject(int idxRow, UIDeckRow& row) override;

 private:
  bool m_isRowInversed = true;
  SCENE_FIELDS(UIFixedListBase, m_isRowInversed)
};
