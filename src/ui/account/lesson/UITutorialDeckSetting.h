#pragma once

#include "platform/draw/Forward.h"
#include "ui/account/lesson/UITutorialDeckEdit.h"
#include "ui/decks/board/UIDeck.h"
#include "ui/decks/edit/UIDeckCellEditable.h"

// A place on the board of the first deck. It takes a card, gives one away or is touched only when it is its turn.
class UITutorialDeckCell : public UIDeckCellEditable {
 public:
  void SetEnableDrag(bool isEnabled);
  void SetEnableDropTo(bool isEnabled) { m_enableDropTo = isEnabled; }
  void SetEnableClick(bool isEnabled) { m_enableClick = isEnabled; }
  bool enableClick() const { return m_enableClick; }

  void OnDropIn(const MyCardRef& card) override;
  void OnDropTo(IDroppableCell* targetCell) override;

 protected:
  bool IsWanted() const override { return m_enableDropTo && UIDeckCellEditable::IsWanted(); }

 private:
  Ref<UIDragMyCardToCell> dragCell;
  bool m_enableDropTo = false, m_enableClick = false;
  SCENE_FIELDS(UIDeckCellEditable, dragCell)
};

// The board of the first deck.
class UITutorialDeckSetting : public UIDeck {
 public:
  void Init(UserData_MyDeckEdit& deck);
  void SetNaviStep(int step);
  void Lock() { OnRefreshDeck({}, {}); }
  void ShowNoCardMark(int idxLine, const std::vector<int>& rows);

 protected:
  IDeckEdit* deckEditOwner() const override { return m_tutorialDeckEdit.Get(); }

 private:
  // A place as the player sees it: columns from the left, rows from the top.
  struct Place {
    int line = -1, row = -1;
    bool operator==(const Place&) const = default;
  };
  // Only there a card may be dropped, and only from there one may be dragged.
  void OnRefreshDeck(Place drop, Place drag);
  void OnClickEnable(Place place);
  void ShowNameAndCost();
  template <class Fn>
  void IterateCells(Fn fn);

  Ref<Text> m_deckName, m_txtCost;
  Ref<UITutorialDeckEdit> m_tutorialDeckEdit;
  Ref<UserData_MyDeckEdit> m_deckData;
  SCENE_FIELDS(UIDeck, m_deckName, m_txtCost, m_tutorialDeckEdit)
};
