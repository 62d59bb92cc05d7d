#pragma once

#include <memory>

#include "platform/ui/EventHandlers.h"
#include "ui/widgets/UICardStat.h"

class UserData_MyCard;

// What a page with cards to choose and its lists and cells ask of one another.

// A cell whose card can be chosen: in a list, or where the page wants cards.
class ISelectableCell {
 public:
  virtual std::shared_ptr<UserData_MyCard> dataMyCard() const = 0;
  virtual void ShowSelectionMark(bool bShow) = 0;
  virtual void ShowLock(bool bShow) = 0;
  virtual bool isListCell() const { return false; }
  virtual bool isDeckCell() const { return false; }

 protected:
  ~ISelectableCell() = default;
};

class IStatVisibleCell {
 public:
  virtual void SetShowCardInfoType(eCardInfoType type) = 0;
  virtual void ShowDupCardCount(bool bShow) = 0;

 protected:
  ~IStatVisibleCell() = default;
};

// A place that takes cards.
class IDroppableCell : public virtual IPointerHandler {
 public:
  virtual void OnDropIn(const std::shared_ptr<UserData_MyCard>& card) = 0;
  // Its own card was dropped there; null: nowhere.
  virtual void OnDropTo(IDroppableCell* targetCell) = 0;
};

class IWinCardSelectable {
 public:
  virtual eCardInfoType showCardInfoType() const = 0;
  virtual void OnClickShowCardInfoState(int type) = 0;
  // Null: none any more.
  virtual void NotifyCellSelected(ISelectableCell* cell) = 0;
  virtual void NotifyCardListRefreshList() = 0;
  virtual void NotifyCardListRefreshCell(ISelectableCell* cell) = 0;
  virtual void NotifyDropCardToDroppableCell(const std::shared_ptr<UserData_MyCard>& cardPrevSet,
                                             const std::shared_ptr<UserData_MyCard>& cardDropped, int idxCell) = 0;

 protected:
  ~IWinCardSelectable() = default;
};
