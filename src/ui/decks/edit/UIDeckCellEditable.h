/*
 * Declares a board cell that can be selected, dropped on and dragged from, on top of the cell that
 * merely displays a card. The windows and drag code reach it through its interfaces, while the
 * cell itself turns to its IDeckEdit owner for validation and notices.
 */
#pragma once

#include "framework/sound/SimpleSound.h"
#include "model/decks/UserData_MyDeckEdit.h"
#include "ui/cards/UIDragMyCardToCell.h"
#include "ui/decks/board/IDeckEdit.h"
#include "ui/decks/board/UIDeckCell.h"
#include "ui/widgets/UICardWithStat.h"

// A place on the board of a deck that is being edited. Cards are dropped here, and dragged away again.
class UIDeckCellEditable : public UIDeckCellT<MyDeckEditCellData, UICardWithStat, UserData_MyCard>,
                           public ISelectableCell,
                           public IStatVisibleCell,
                           public IDroppableCell,
                           public IDragObjectCell,
                           public IPointerClickHandler {
 public:
  using MyCardRef = std::shared_ptr<UserData_MyCard>;

  // The last argument has no effect in this class.
  void LinkToDeckCellData(DeckCellData* cellData, IDeckEdit* owner, bool bHideInfo) override;
  // Has to be called again when other cells of the line change, as the need for a card here
  // depends on them.
  void RefreshNoCardMark();  // somebody must stand here, since there is one behind
  void SetShowCardInfoType(eCardInfoType type) override;
  void ShowDupCardCount(bool bShow) override;

  MyCardRef dataMyCard() const override { return dataCard(); }
  void ShowSelectionMark(bool bShow) override;
  void ShowLock(bool bShow) override;
  bool isDeckCell() const override { return true; }

  void OnDropIn(const MyCardRef& card) override;
  void OnDropTo(IDroppableCell* targetCell) override;
  void OnDragDropBegin() override;
  void OnDragDropEnd(const DragData& data) override;
  void OnPointerClick(PointerEventData& event) override;

  void Awake() override;
  void OnDestroy() override;

 protected:
  // Decides whether the mark is shown; a derived cell may decide otherwise. Without cell data
  // there is no mark.
  virtual bool IsWanted() const { return cellData() && cellData()->isNeedCard(); }
  void ApplyCard(const MyCardRef& card) override;
  void OnCardMaked(UICardWithStat& card) override;

 private:
  void Exchange(UIDeckCellEditable& target);

  Ref<SceneObject> m_noCardMark;
  Ref<UIDragMyCardToCell> m_dragToDeckCell;
  SimpleSoundUI m_dropSound{"se0004"};
  UIButtonSound m_clickSound{eButtonSound::Select};
  // Null until the cell is linked and again after OnDestroy, so it is tested before use.
  Ref<IDeckEdit> m_winDeckEdit;
  SCENE_FIELDS(UIDeckCellBase, m_noCardMark, m_dragToDeckCell, m_dropSound)
};
