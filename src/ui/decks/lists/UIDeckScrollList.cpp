/*
 * Shows decks as pages in a scroll view with a row of dots. SetData works out the number of pages
 * and the one to show; RefreshPageCell then fills a page's cell with its owner, list type and
 * index. Scrolling and dots meet in m_currPageIndex, which is written before the other side is
 * told. OnCreated has to run before SetData, since it supplies the slots per page. News about a
 * single deck is drawn only while its page is the current one.
 */
#include "ui/decks/lists/UIDeckScrollList.h"

#include "framework/base/Parts.h"
#include "framework/lists/UIScrollContent.h"
#include "model/account/UserData_Account.h"
#include "model/battles/BattleData.h"
#include "net/records/Deck.h"
#include "platform/ui/Toggle.h"
#include "ui/decks/info/WinDeckInfo.h"

REGISTER_SCENE_CLASS(UIDeckPageDotButton)
REGISTER_SCENE_CLASS(UIDeckPageDotButtonList)
REGISTER_SCENE_CLASS(UIDeckPageScrollCell)
REGISTER_SCENE_CLASS(UIDeckScrollList)
REGISTER_SCENE_CLASS(UIDeckScrollListForEdit)
REGISTER_SCENE_CLASS(UIDeckScrollListForSelect)

void UIDeckPageDotButton::SetSelected() {
  SetOn(m_toggle, true);
}
void UIDeckPageDotButton::OnToggle(bool bOn) {
  // Only the dot that goes on reports its page. The one that goes off stays silent, so a change of
  // page raises one event.
  if (bOn) m_onToggleOn.Raise(m_pageIndex);
}
void UIDeckPageDotButtonList::SetPageCount(int cnt, int idxSelPage) {
  // The number of dots is settled first, so that the one to select is there.
  SetActiveObjectCount(cnt);
  SetSelected(idxSelPage);
}
void UIDeckPageDotButtonList::SetSelected(int i) {
  if (UIDeckPageDotButton* dot = GetObject(i)) dot->SetSelected();
}

void UIDeckScrollList::OnCreated() {
  m_scrollContent->SetEventFunction({this, &UIDeckScrollList::RefreshPageCell}, {this, &UIDeckScrollList::OnStopScroll},
                                    {this, [this] { m_bInitializedScrollView = true; }});
  const auto* page = m_scrollContent->GetCellTemplate<UIDeckPageScrollCell>();
  // A template that isn't a deck page cell leaves 0, which has to be tested for before each
  // division.
  m_cellCountPerPage = page ? page->cellCountPerPage() : 0;
}

void UIDeckScrollList::SetData(bool bRefreshPage) {
  OnSetData();
  const int decks = GetDeckCountMax();
  int pages = 1;
  // Rounds up, with one page at least: 13 decks at 6 to a page give 3 pages, and no decks give 1.
  if (m_cellCountPerPage > 0) pages = std::max(1, (decks + m_cellCountPerPage - 1) / m_cellCountPerPage);
  // A refresh keeps the page unless it has gone: at index 2 with only 2 pages left, it steps back
  // to 1.
  if (!bRefreshPage)
    m_currPageIndex = GetFirstVisiblePageIndex(m_cellCountPerPage);
  else if (m_currPageIndex >= pages)
    m_currPageIndex = std::max(0, m_currPageIndex - 1);
  SetDataCount(m_scrollContent, pages, m_currPageIndex);
  m_pageDotButtonList->SetPageCount(pages, m_currPageIndex);
}

void UIDeckScrollList::RefreshPageCell(UIScrollCell& cell, int idxPage) {
  const auto* page = dynamic_cast<UIDeckPageScrollCell*>(&cell);
  if (!page || !page->deckSlotList()) return;
  // The owner comes first, because SetOwner runs InitList and SetPageData needs the slots.
  page->deckSlotList()->SetOwner(*this);
  page->deckSlotList()->SetPageData(listType(), idxPage, m_cellCountPerPage);
}
void UIDeckScrollList::OnStopScroll(int idxPage) {
  // Stored before the dot is lit: should the dot report back, OnPageSelected finds the same page
  // and doesn't scroll again.
  m_currPageIndex = idxPage;
  m_pageDotButtonList->SetSelected(idxPage);
}
void UIDeckScrollList::OnPageSelected(int idxPage) {
  if (idxPage == m_currPageIndex) return;
  m_currPageIndex = idxPage;
  if (m_bInitializedScrollView) m_scrollContent->SetFirstVisibleData(idxPage);
}

UIDeckPageSlotList* UIDeckScrollList::GetPageOfDeck(int idxDeck) const {
  if (m_cellCountPerPage <= 0 || idxDeck < 0) return nullptr;
  // Deck 8 at 6 to a page is on page 1; GetDeckSetInfo takes the remainder, 2, as its slot.
  const int idxPage = idxDeck / m_cellCountPerPage;
  if (idxPage != m_currPageIndex) return nullptr;
  const auto* page =
      dynamic_cast<UIDeckPageScrollCell*>(m_scrollContent->GetScrollCell(idxPage, eOutOfView::LeaveThere));
  return page ? page->deckSlotList() : nullptr;
}
UIDeckSetInfo* UIDeckScrollList::GetDeckSetInfo(int idxDeck) const {
  UIDeckPageSlotList* page = GetPageOfDeck(idxDeck);
  const UIDeckSlot* slot = page ? page->GetObject(idxDeck % m_cellCountPerPage) : nullptr;
  return slot ? slot->deckSetInfo() : nullptr;
}

void UIDeckScrollListForEdit::OnSetData() {
  const UserData_MyDeckList* decks = UserData_Account::GetMyDeckList();
  m_deckCountBuy = decks ? decks->deckCountBuy() : 0;
}
int UIDeckScrollListForEdit::GetFirstVisiblePageIndex(int cntCellPerPage) const {
  return cntCellPerPage > 0 ? UserData_Account::GetDeckCount() / cntCellPerPage : 0;
}
void UIDeckScrollListForEdit::OnClickShowDeck(int idxDeck) {
  WinDeckInfo::Open(idxDeck);
}
UIDeckSetInfo* UIDeckScrollListForEdit::GetCurrEditDeckSetInfo() const {
  return GetDeckSetInfo(UserData_Account::GetCurrEditDeckIndex());
}

void UIDeckScrollListForEdit::Recv_Rpy_DeckCardUpdated(bool bLockDeckChanged) {
  // Without a change of lock only the edited deck is redrawn. With one, the decks on its page are
  // all asked again, as each shows a lock of its own.
  if (!bLockDeckChanged) {
    if (UIDeckSetInfo* deck = GetCurrEditDeckSetInfo()) deck->Recv_Rpy_DeckCardUpdated();
  } else if (UIDeckPageSlotList* page = GetPageOfDeck(UserData_Account::GetCurrEditDeckIndex())) {
    page->Recv_Rpy_DeckCardUpdated();
  }
}
void UIDeckScrollListForEdit::Recv_Rpy_DeckNameSet() {
  if (UIDeckSetInfo* deck = GetCurrEditDeckSetInfo()) deck->Recv_Rpy_DeckNameSet();
}
void UIDeckScrollListForEdit::Recv_Rpy_DeckSkillSet() {
  if (UIDeckSetInfo* deck = GetCurrEditDeckSetInfo()) deck->Recv_Rpy_DeckSkillSet();
}
void UIDeckScrollListForEdit::Recv_Rpy_Deck_Buy(const Rpy_Deck_Buy& reply, int cntDeckOpened, int cntDeckCurr) {
  // Stored first, because Recv_DeckCountChanged hands it on to decide whether another place can be
  // bought.
  m_deckCountBuy = reply.byDeckBuyCount;
  Recv_DeckCountChanged(cntDeckOpened, reply.byDeckMaxCount, cntDeckCurr);
}
void UIDeckScrollListForEdit::Recv_DeckCountChanged(int cntDeckOpened, int cntDeckMax, int cntDeckCurr) {
  // The new places are the last ones: a total of 12 with 2 opened makes 10 the first new index.
  const int idxOpened = cntDeckMax - cntDeckOpened;
  if (UIDeckPageSlotList* page = GetPageOfDeck(idxOpened))
    page->OnNewDeckOpened(idxOpened, cntDeckOpened, cntDeckMax, m_deckCountBuy, cntDeckCurr);
}

int UIDeckScrollListForSelect::GetDeckCountMax() const {
  return BattleData::GetDeckCount(m_deckListType);
}
void UIDeckScrollListForSelect::OnClickShowDeck(int idxDeck) {
  WinDeckInfoSimple::Open(idxDeck, m_deckListType);
}
