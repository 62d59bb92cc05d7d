/*
 * Declares the cell for the base card, which is at once a tap target, a source of drags and a
 * place for drops. The page calls OnOpened first, so that there is a receiver for its messages,
 * and SetComposeData whenever the card or its data should be shown anew. Derived cells add their
 * own display through the two onSetBaseCard hooks instead of overriding SetComposeData, which
 * isn't virtual.
 */
#pragma once

#include "ui/cards/SelectableCells.h"
#include "ui/cards/UIDragMyCardToCell.h"
#include "ui/growth/UIComposeCellBase.h"
#include "ui/widgets/UICardWithStat.h"

class UIComposeBaseCardDesc;
class UserData_ComposeBase;

// Where the card lies that is to grow. Those of the pages also show what would become of it.
class UIComposeBaseCardCell : public UIComposeCellBase<UICardWithStat>,
                              public ISelectableCell,
                              public IStatVisibleCell,
                              public IDroppableCell,
                              public IDragObjectCell {
 public:
  void OnOpened(IWinCardSelectable& page) { m_ownerWin = page; }
  void SetComposeData(UserData_ComposeBase& data, eCardInfoType showCardInfoType);
  // Can be called alone when only the figures have changed; card and empty mark stay untouched.
  void RefreshDesc(const UserData_ComposeBase& data);
  void SetCardData(const CardRef& data, bool bNewCard, bool bRewardCard) override;
  void SetLevel(int level);
  void SetEmptyMarkActive(bool bActive) { SetActive(m_emptyMark, bActive); }
  void NotifyCellSelected(ISelectableCell* cell);

  std::shared_ptr<UserData_MyCard> dataMyCard() const override { return cardData(); }
  // It lies where those of decks do: what tells about it opens opposite.
  bool isDeckCell() const override { return true; }
  void ShowSelectionMark(bool bShow) override;
  void ShowLock(bool bShow) override;
  void SetShowCardInfoType(eCardInfoType type) override;
  void ShowDupCardCount(bool bShow) override;
  void OnDropIn(const CardRef& card) override;
  void OnDropTo(IDroppableCell* targetCell) override;
  void OnDragDropBegin() override;
  void OnDragDropEnd(const DragData& data) override;
  void Awake() override;

 protected:
  // SetComposeData ends with exactly one of these two, when card, mark and description are already
  // up to date.
  virtual void onSetBaseCardNull() {}
  virtual void onSetBaseCardData(UserData_ComposeBase&) {}

  void OnCardMaked(UICardWithStat& card) override;
  void OnClickCell() override;

 private:
  Ref<UIDragMyCardToCell> m_dragToComposeCell;
  Ref<SceneObject> m_emptyMark;
  Ref<UIComposeBaseCardDesc> m_desc;  // hidden while the cell is empty
  // Not among SCENE_FIELDS, as it comes from OnOpened.
  Ref<IWinCardSelectable> m_ownerWin;
  SimpleSoundUI m_dropSound{"se0004"};
  SCENE_FIELDS(UICardHolder, m_dragToComposeCell, m_emptyMark, m_desc, m_dropSound)
};
