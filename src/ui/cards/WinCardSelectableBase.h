#pragma once

#include "framework/windows/WinKinds.h"
#include "ui/cards/SelectableCells.h"

class UISelectableCardListBase;

// Base of pages on which the player puts cards from a list into places: decks, growth. One card at a time is chosen, in
// the list or on the page, and a small window beside it tells about it.
class WinCardSelectableBase : public WinPageBase, public IWinCardSelectable {
 public:
  using MyCardRef = std::shared_ptr<UserData_MyCard>;

  eCardInfoType showCardInfoType() const override;
  void NotifyCellSelected(ISelectableCell* cell) override;
  void NotifyCardListRefreshList() override;
  void NotifyCardListRefreshCell(ISelectableCell* cell) override { ChangeCurrSelectedCell(cell); }
  void NotifyDropCardToDroppableCell(const MyCardRef& cardPrevSet, const MyCardRef& cardDropped, int idxCell) override;

  void ReturnCardToList(const MyCardRef& card);
  void OnCardLockStateChanged(const MyCardRef& card);
  void RefreshList(int idxFirstVisible);
  void ChangeCurrSelectedCell(ISelectableCell* cell);
  void SetCurrSelectedCell(ISelectableCell* cell) { m_currSelectedCell = cell; }
  void SetCurrSelectedCell(const UserData_MyCard& card);
  void OnCloseDeckCardInfoSimple() { ChangeCurrSelectedCell(nullptr); }

 protected:
  virtual bool isCheckNewSkillEffect() const { return false; }

  void onDropFromCardListToCell(const MyCardRef& cardPrevSet, const MyCardRef& cardDropped);
  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

  UISelectableCardListBase* cardList() const { return m_cardList.Get(); }
  ISelectableCell* currSelectedCell() const { return m_currSelectedCell.Get(); }

 private:
  bool isListFirst() const;  // on the left, or at the top of an upright screen

  std::string m_guidWinCardInfoSimple, m_pathWinDeckCardInfo;
  Ref<UISelectableCardListBase> m_cardList;
  Ref<ISelectableCell> m_currSelectedCell;
  SCENE_FIELDS(WinPageBase, m_guidWinCardInfoSimple, m_cardList)
  SCENE_HANDLERS(OnCardLockStateChanged)
};
