#pragma once

#include <vector>

#include "ui/cards/SelectableCells.h"
#include "ui/cards/UICardListWithFilterBase.h"

class UserData_CardGroupForCell;

// Base of the player's cards on a page that wants some of them: he chooses them, or drags them to where they shall be,
// and those that are there already are missing here. Copies of a card lie on one another when he likes.
class UISelectableCardListBase : public UICardListWithFilterBase {
 public:
  using MyCardRef = std::shared_ptr<UserData_MyCard>;
  using GroupRef = std::shared_ptr<UserData_CardGroupForCell>;

  eCardInfoType showCardInfoType() const { return m_showCardInfoType; }
  bool showMaxLvCardOnly() const { return m_isShowMaxLV && !isShowRecommandCard(); }
  ISelectableCell* selectedCell() const;  // null while its card is out of view
  virtual void OnOwnerWindowCreated() {}

  void NotifyCellSelected(ISelectableCell* cell);  // by a cell; null: none
  void SetSelectedCell(ISelectableCell* cell);     // by the page
  void OnDragDropEnd(const MyCardRef& card);
  void OnCardLockStateChanged(const UserData_MyCard& card);

  bool ContainsFilteredCard(const UserData_MyCard& card) const { return GetCardGroupForCell(card) != nullptr; }
  GroupRef GetCardGroupForCell(const UserData_MyCard& card) const;
  ISelectableCell* GetScrollCardCell(const UserData_MyCard& card) const;  // null when it is out of view

  // What lies on the page. Each answers whether that has changed anything.
  void ClearUsingCardList() { m_lstUsingCard.clear(); }
  bool PushToUsingCard(const MyCardRef& card);
  bool NotifyCardRemovedFromList(const MyCardRef& card);
  bool NotifyCardReturnToList(const MyCardRef& card);
  // A card goes from here to a place on the page, and the one that was there comes back.
  void NotifyCardDropped(const MyCardRef& cardPrevSet, const MyCardRef& cardDropped);

  void OnClickShowCardInfoState(int state);
  void OnToggleMaxLV(bool bOn);
  void RefreshScrollContentShowDupCardCountAll();
  void CloseWinCardInfoSimple();

  void OnEnable() override;
  void OnDisable() override;
  void OnDestroy() override;

 protected:
  virtual IWinCardSelectable* ownerWin() const = 0;

  CardList getAllCardList() override;
  CardList getFilteredCardList(CardList cards) override;
  void ClearFilteredCardList() override;
  void OnRefreshList(bool bEmptyList) override;
  void OnAddCardEvent(UserData_MyCardGroup&) override { ApplyFilterSoon(); }
  void DoRereshCell(UIScrollCell& cell, const std::shared_ptr<UserData_Card>& card) override;
  void NotifyWinFilterWillOpen() override;

 private:
  void OnChangedCardExp(const MyCardRef&) { ApplyFilterSoon(); }
  bool IsOf(const UserData_CardGroupForCell& group, const UserData_MyCard& card) const;
  void SortFilteredCards();

  std::vector<MyCardRef> m_lstUsingCard;
  std::vector<GroupRef> m_lstEmptyCardGroup;  // all of their copies are in use
  MyCardRef m_selMyCardData;
  Ref<ISelectableCell> m_selectedCell;
  eCardInfoType m_showCardInfoType = eCardInfoType::None;
  bool m_isShowMaxLV = false;
  SCENE_FIELDS(UICardListWithFilterBase, m_isShowMaxLV)
  SCENE_HANDLERS(OnClickShowCardInfoState, OnToggleMaxLV)
};
