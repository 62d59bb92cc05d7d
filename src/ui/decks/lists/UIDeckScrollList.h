/*
 * Declares the paged deck list in two forms, one for looking after decks and one for choosing
 * among them, along with the page cell and the dots. The base class does the paging and leaves to
 * its children how many decks to count, which list type to read, where to begin and what a tap
 * opens. The page cell ties the scroll view to the slot list inside it.
 */
#pragma once

#include "framework/lists/Forward.h"
#include "framework/lists/UIFixedList.h"
#include "framework/lists/UIScrollCell.h"
#include "platform/ui/Forward.h"
#include "ui/decks/lists/UIDeckPageSlotList.h"
#include "util/Event.h"

struct Rpy_Deck_Buy;

// A dot below the pages, one for each.
class UIDeckPageDotButton : public BehaviourEx {
 public:
  Event<int> m_onToggleOn;

  void OnCreated(int i) { m_pageIndex = i; }
  void SetSelected();
  void OnToggle(bool bOn);

 private:
  Ref<Toggle> m_toggle;
  int m_pageIndex = 0;
  SCENE_FIELDS(BehaviourEx, m_toggle, m_onToggleOn)
  SCENE_HANDLERS(OnToggle)
};

// Keeps as many dots as there are pages. A dot learns its page index when it is created.
class UIDeckPageDotButtonList : public UIFlexibleList<UIDeckPageDotButton> {
 public:
  void SetPageCount(int cnt, int idxSelPage);
  void SetSelected(int i);

 protected:
  void onCreateObject(int i, UIDeckPageDotButton& dot) override { dot.OnCreated(i); }

 private:
  SCENE_FIELDS(UIFlexibleListBase)
};

class UIDeckPageScrollCell : public UIScrollCell {
 public:
  // OnCreated asks this of the cell template, so m_deckSlotList has to be set there too.
  int cellCountPerPage() const { return m_deckSlotList->slotCount(); }
  UIDeckPageSlotList* deckSlotList() const { return m_deckSlotList.Get(); }

 private:
  Ref<UIDeckPageSlotList> m_deckSlotList;
  SCENE_FIELDS(UIScrollCell, m_deckSlotList)
};

// The player's decks, a page at a time.
class UIDeckScrollList : public BehaviourEx {
 public:
  void OnCreated();
  void SetData(bool bRefreshPage);  // true: it stays on its page
  void OnPageSelected(int idxPage);
  virtual void OnClickShowDeck(int idxDeck) = 0;

 protected:
  // The edit list answers with the fixed upper limit, not the number of decks owned, so that
  // places yet to be bought have pages as well.
  virtual int GetDeckCountMax() const = 0;
  virtual void OnSetData() {}
  // Asked for only when SetData gets false.
  virtual int GetFirstVisiblePageIndex(int /*cntCellPerPage*/) const { return 0; }
  virtual DeckDefine::DECK_LIST_TYPE listType() const { return DeckDefine::DECK_LIST_TYPE::NORMAL; }

  // Null while that deck's page isn't in view.
  UIDeckPageSlotList* GetPageOfDeck(int idxDeck) const;
  UIDeckSetInfo* GetDeckSetInfo(int idxDeck) const;

 private:
  void RefreshPageCell(UIScrollCell& cell, int idxPage);
  void OnStopScroll(int idxPage);

  Ref<UIScrollContent> m_scrollContent;
  Ref<UIDeckPageDotButtonList> m_pageDotButtonList;
  // Set by a callback from the scroll view. Until then OnPageSelected stores the page but doesn't
  // scroll.
  bool m_bInitializedScrollView = false;
  // With 0 slots per page, SetData counts a single page and GetPageOfDeck finds nothing.
  int m_cellCountPerPage = 0, m_currPageIndex = 0;
  SCENE_FIELDS(BehaviourEx, m_scrollContent, m_pageDotButtonList)
  SCENE_HANDLERS(OnPageSelected)
};

// On the page where he looks after them. It begins where the next new one would stand.
class UIDeckScrollListForEdit : public UIDeckScrollList {
 public:
  void OnClickShowDeck(int idxDeck) override;

  void Recv_Rpy_DeckCardUpdated(bool bLockDeckChanged);
  void Recv_Rpy_DeckNameSet();
  void Recv_Rpy_DeckSkillSet();
  void Recv_Rpy_Deck_Buy(const Rpy_Deck_Buy& reply, int cntDeckOpened, int cntDeckCurr);
  void Recv_DeckCountChanged(int cntDeckOpened, int cntDeckMax, int cntDeckCurr);

 protected:
  int GetDeckCountMax() const override { return DeckDefine::DECK_COUNT_MAX; }
  void OnSetData() override;
  int GetFirstVisiblePageIndex(int cntCellPerPage) const override;

 private:
  // Null when the edit index is negative or that deck's page isn't the current one, so callers
  // have to test it.
  UIDeckSetInfo* GetCurrEditDeckSetInfo() const;

  // Kept from the last SetData or purchase, because Recv_DeckCountChanged isn't given this number.
  int m_deckCountBuy = 0;
  SCENE_FIELDS(UIDeckScrollList)
};

// To choose one of them.
class UIDeckScrollListForSelect : public UIDeckScrollList {
 public:
  void SetDeckListType(DeckDefine::DECK_LIST_TYPE type) { m_deckListType = type; }
  void OnClickShowDeck(int idxDeck) override;

 protected:
  int GetDeckCountMax() const override;
  DeckDefine::DECK_LIST_TYPE listType() const override { return m_deckListType; }

 private:
  DeckDefine::DECK_LIST_TYPE m_deckListType = DeckDefine::DECK_LIST_TYPE::COPY;
  SCENE_FIELDS(UIDeckScrollList)
};
