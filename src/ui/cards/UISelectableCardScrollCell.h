#pragma once

#include "framework/drag/UIDragObjectBase.h"
#include "ui/cards/SelectableCells.h"
#include "ui/widgets/UICardMaker.h"
#include "ui/widgets/UICardWithStat.h"

class UIDragMyCardToCell;
class UISelectableCardListBase;
class UserData_CardGroupForCell;

// A card in a list from which the page wants some, to be chosen by a tap or dragged out. Of several copies the others
// stay.
class UISelectableCardScrollCell : public UICardScrollCell<UICardWithStat, UserData_CardGroupForCell>,
                                   public ISelectableCell,
                                   public IStatVisibleCell,
                                   public IDragObjectCell {
 public:
  using GroupRef = std::shared_ptr<UserData_CardGroupForCell>;

  void SetData(UISelectableCardListBase& list, const GroupRef& data, bool bSelected);
  const GroupRef& dataCard() const { return m_dataCard; }

  std::shared_ptr<UserData_MyCard> dataMyCard() const override;
  void ShowSelectionMark(bool bShow) override;
  void ShowLock(bool bShow) override;
  bool isListCell() const override { return true; }
  void SetShowCardInfoType(eCardInfoType type) override;
  void ShowDupCardCount(bool bShow) override;
  void OnDragDropBegin() override;
  void OnDragDropEnd(const DragData& data) override;
  void EndDrag();

  void OnCreated() override;
  void OnCellClick() override;
  void OnDestroy() override;

 protected:
  void OnCardMaked(UICardWithStat& card) override;
  virtual void onSetData([[maybe_unused]] const GroupRef& data) {}
  // What stands across the card; empty: nothing.
  virtual std::string GetIndicatorText(const UserData_MyCard& card) const;

  UISelectableCardListBase* ownerCardList() const { return m_ownerCardList.Get(); }
  UIDragMyCardToCell* dragToCell() const { return m_dragToCell.Get(); }

 private:
  void RefreshTopCard();

  Ref<UIDragMyCardToCell> m_dragToCell;  // none: it can't be dragged
  Ref<UISelectableCardListBase> m_ownerCardList;
  GroupRef m_dataCard;
  SCENE_FIELDS(UICardScrollCellBase, m_dragToCell)
};
