/*
 * Holds the one chosen cell for the page and its list, and opens or closes the small window about
 * its card. Taps arrive in NotifyCellSelected, and ChangeCurrSelectedCell moves the mark and tells
 * the list. When the list refreshes, it calls back, so that the choice follows the card to the
 * cell that now shows it.
 */
#include "ui/cards/WinCardSelectableBase.h"

#include "app/open/CardWindows.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/windows/WindowManager.h"
#include "model/cards/UserData_MyCard.h"
#include "platform/draw/ScreenArea.h"
#include "ui/cards/UISelectableCardListBase.h"

REGISTER_SCENE_CLASS(WinCardSelectableBase)

void WinCardSelectableBase::onCreated() {
  WinPageBase::onCreated();
  if (!m_guidWinCardInfoSimple.empty()) m_pathWinDeckCardInfo = AppData::GetWindowPath(m_guidWinCardInfoSimple);
  m_cardList->OnOwnerWindowCreated();
}
void WinCardSelectableBase::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPageBase::onSetOpenArgs(args, bOnRestorePage);
  ChangeCurrSelectedCell(nullptr);
}

eCardInfoType WinCardSelectableBase::showCardInfoType() const {
  return m_cardList->showCardInfoType();
}

void WinCardSelectableBase::NotifyCellSelected(ISelectableCell* cell) {
  WinBase* top = WindowManager::GetTopWindow();
  // Must come before the comparison: a cell that was chosen and now shows another card would
  // otherwise take a first tap for a second one.
  NotifyCardListRefreshList();  // it may have scrolled
  if (m_currSelectedCell == cell) {
    if (!cell) {
      if (top != this) WindowManager::CloseOverWindows(&Class());
      return;
    }
    cell = nullptr;  // chosen twice: not any more
  }
  ChangeCurrSelectedCell(cell);
  if (!cell) {
    m_cardList->CloseWinCardInfoSimple();
    return;
  }
  if (m_pathWinDeckCardInfo.empty()) return;
  if (top != this && (!top || top->winPath() != m_pathWinDeckCardInfo)) WindowManager::CloseOverWindows(&Class());
  // The flag is true when both sides agree: for a list cell (false) and a list that isn't first
  // (false), it is true.
  WindowManager::OpenWindow(m_pathWinDeckCardInfo,
                            std::make_shared<WinCardInfoSimpleOpenParam>(
                                cell->dataMyCard(), Action(this, &WinCardSelectableBase::OnCloseDeckCardInfoSimple),
                                cell->isDeckCell() == isListFirst(), isCheckNewSkillEffect()));
}

// What tells about a card lies opposite: over the list when the card lies on a place, else over the places.
bool WinCardSelectableBase::isListFirst() const {
  const Rect page = ScreenArea(Owner());
  const Vec2 way = ScreenArea(m_cardList->Owner()).Center() - page.Center();
  // On a page of 1920 by 1080 with its centre at x 960, a list centred at 1400 gives 440, so it
  // isn't first. A square page goes by y.
  return page.Size().x > page.Size().y ? way.x < 0 : way.y > 0;
}

void WinCardSelectableBase::ChangeCurrSelectedCell(ISelectableCell* cell) {
  // The old mark goes off before the new one goes on, so a cell that is chosen again on a refresh
  // stays marked.
  if (m_currSelectedCell) m_currSelectedCell->ShowSelectionMark(false);
  m_currSelectedCell = cell;
  if (cell) cell->ShowSelectionMark(true);
  m_cardList->SetSelectedCell(cell);
}

void WinCardSelectableBase::SetCurrSelectedCell(const UserData_MyCard& card) {
  SetCurrSelectedCell(m_cardList->GetScrollCardCell(card));
}

// Its card may be on another cell by now.
void WinCardSelectableBase::NotifyCardListRefreshList() {
  // Only the reference changes here, as SetData has set the marks. If the card is out of view it
  // becomes null, but the list still remembers the card.
  if (m_currSelectedCell && m_currSelectedCell->isListCell()) SetCurrSelectedCell(m_cardList->selectedCell());
}

void WinCardSelectableBase::NotifyDropCardToDroppableCell(const MyCardRef& cardPrevSet, const MyCardRef& cardDropped,
                                                          int) {
  onDropFromCardListToCell(cardPrevSet, cardDropped);
}

void WinCardSelectableBase::onDropFromCardListToCell(const MyCardRef& cardPrevSet, const MyCardRef& cardDropped) {
  m_cardList->NotifyCardDropped(cardPrevSet, cardDropped);
}

void WinCardSelectableBase::ReturnCardToList(const MyCardRef& card) {
  if (m_cardList->NotifyCardReturnToList(card)) RefreshList(UIScrollContent::c_sameLine);
}

void WinCardSelectableBase::OnCardLockStateChanged(const MyCardRef& card) {
  if (!card) return;
  m_cardList->OnCardLockStateChanged(*card);
  if (m_currSelectedCell && m_currSelectedCell->isListCell()) SetCurrSelectedCell(*card);
}

void WinCardSelectableBase::RefreshList(int idxFirstVisible) {
  m_cardList->RefreshList(idxFirstVisible);
}
