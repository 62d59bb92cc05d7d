/*
 * Keeps the filtered cards and hands them to a scroll view cell by cell. InitScrollView registers
 * the callbacks, and until the view reports ready ApplyFilter does nothing. After that it fetches,
 * filters and sets the count, and the view asks for its cells through RefreshCell. Enabling and
 * disabling both clear the ready flag, so the view must report again before cards are shown.
 */
#include "ui/cards/UICardListBase.h"

#include "framework/base/BehaviourEx.h"
#include "framework/lists/UIScrollContent.h"
#include "model/account/UserData_Account.h"

REGISTER_SCENE_CLASS(UICardListBase)

void UICardListBase::OnEnable() {
  m_isScrollViewReady = false;
  UserData_Account::AddEventListener_AddCard({this, &UICardListBase::OnAddCardEvent});
}
void UICardListBase::OnDisable() {
  m_isScrollViewReady = false;
  UserData_Account::RemoveEventListener_AddCard({this, &UICardListBase::OnAddCardEvent});
}
void UICardListBase::OnDestroy() {
  m_lstFilteredCard.clear();
}

void UICardListBase::InitScrollView() {
  SetEventFunction(m_scrollContent, {this, &UICardListBase::RefreshCell}, {},
                   {this, &UICardListBase::OnScrollViewReady});
}

void UICardListBase::OnScrollViewReady() {
  m_isScrollViewReady = true;
  OnScrollViewEnabled();
}
void UICardListBase::OnScrollViewEnabled() {
  ApplyFilter(0);
}

void UICardListBase::ApplyFilter(int idxFirstVisible) {
  if (!m_isScrollViewReady) return;
  // Drops a refresh still waiting from ApplyFilterSoon, as this one already covers it.
  m_coApplyFilter.Stop();
  ClearFilteredCardList();
  m_lstFilteredCard = getFilteredCardList(getAllCardList());
  RefreshList(idxFirstVisible);
}

void UICardListBase::ApplyFilterSoon() {
  if (m_isScrollViewReady && !m_coApplyFilter.IsRunning())
    m_coApplyFilter = CallAfter(0, {this, [this] { ApplyFilter(UIScrollContent::c_sameLine); }});
}

void UICardListBase::RefreshList(int idxFirstVisible) {
  const auto count = static_cast<int>(m_lstFilteredCard.size());
  SetDataCount(m_scrollContent, count, idxFirstVisible);
  BehaviourEx::SetActive(m_emptyListTextObject, count == 0);
  OnRefreshList(count == 0);
}

void UICardListBase::RefreshCell(UIScrollCell& cell, int idxData) {
  // The view keeps its old count until SetDataCount, so it may ask for an index the list no longer
  // has. With 5 cards, index 5 draws nothing.
  if (idxData >= 0 && idxData < static_cast<int>(m_lstFilteredCard.size()))
    DoRereshCell(cell, m_lstFilteredCard[idxData]);
}

UIScrollCell* UICardListBase::GetScrollCell(int idxData) const {
  return m_scrollContent->GetScrollCell(idxData, eOutOfView::LeaveThere);
}
void UICardListBase::SetEnableScrollRect(bool bEnable) {
  m_scrollContent->SetEnableScrollRect(bEnable);
}
