/*
 * Keeps the list of the player's cards in step with the page: copies in use are taken out of their
 * groups and come back when the page releases them. getAllCardList makes the groups, and
 * getFilteredCardList pops the used copies before it filters. Groups left without a copy wait in
 * m_lstEmptyCardGroup. Between such rebuilds the Notify methods move single copies and sort again.
 * The selection is remembered by its card, because a scroll cell may show another card later.
 */
#include "ui/cards/UISelectableCardListBase.h"

#include <algorithm>

#include "framework/lists/UIScrollContent.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "ui/cards/UISelectableCardScrollCell.h"

REGISTER_SCENE_CLASS(UISelectableCardListBase)

namespace {
UserData_CardGroupForCell& CellGroupOf(const std::shared_ptr<UserData_Card>& card) {
  // The cast is unchecked: it relies on getAllCardList and NotifyCardReturnToList putting nothing
  // but groups into the lists.
  return static_cast<UserData_CardGroupForCell&>(*card);
}
}  // namespace

void UISelectableCardListBase::OnEnable() {
  UICardListWithFilterBase::OnEnable();
  UserData_Account::AddEventListener_ChangedCardExp({this, &UISelectableCardListBase::OnChangedCardExp});
}
void UISelectableCardListBase::OnDisable() {
  UserData_Account::RemoveEventListener_ChangedCardExp({this, &UISelectableCardListBase::OnChangedCardExp});
  UICardListWithFilterBase::OnDisable();
}
void UISelectableCardListBase::OnDestroy() {
  m_lstUsingCard.clear();
  m_lstEmptyCardGroup.clear();
  m_selMyCardData = nullptr;
  UICardListWithFilterBase::OnDestroy();
}

UICardListBase::CardList UISelectableCardListBase::getAllCardList() {
  CardList all;
  const bool isStack = showMaxLvCardOnly();
  for (const MyCardRef& card : UserData_Account::GetHaveCardList(isStack))
    all.push_back(std::make_shared<UserData_CardGroupForCell>(card, isStack));
  return all;
}

bool UISelectableCardListBase::IsOf(const UserData_CardGroupForCell& group, const UserData_MyCard& card) const {
  // When stacked, cards with the same PID fall into one group; otherwise the LID has to match, so
  // that another copy isn't taken for this one.
  return showMaxLvCardOnly() ? group.PID() == card.PID() : group.LID() == card.LID();
}

UICardListBase::CardList UISelectableCardListBase::getFilteredCardList(CardList cards) {
  for (const MyCardRef& used : m_lstUsingCard) {
    const auto found = std::ranges::find_if(cards, [&](const auto& card) { return IsOf(CellGroupOf(card), *used); });
    if (found == cards.end()) continue;
    // A stack of 3 with 2 copies in use stays in the list with a count of 1; if the third is in
    // use too, the count is 0 and the group is set aside.
    CellGroupOf(*found).Pop(*used);
    if (CellGroupOf(*found).haveCount() > 0) continue;
    m_lstEmptyCardGroup.push_back(std::static_pointer_cast<UserData_CardGroupForCell>(*found));
    cards.erase(found);
  }
  return UICardListWithFilterBase::getFilteredCardList(std::move(cards));
}

void UISelectableCardListBase::ClearFilteredCardList() {
  // The groups set aside belong to the list that is being cleared. m_lstUsingCard stays, as the
  // next getFilteredCardList needs it.
  m_lstEmptyCardGroup.clear();
  UICardListWithFilterBase::ClearFilteredCardList();
}

void UISelectableCardListBase::SortFilteredCards() {
  UserData_CardFilter::SortCardList(isSeperateSortPuddingCard(), m_lstFilteredCard);
}

UISelectableCardListBase::GroupRef UISelectableCardListBase::GetCardGroupForCell(const UserData_MyCard& card) const {
  const auto found = std::ranges::find_if(m_lstFilteredCard, [&](const auto& each) {
    return each->PID() == card.PID() && CellGroupOf(each).Contains(card);
  });
  return found == m_lstFilteredCard.end() ? nullptr : std::static_pointer_cast<UserData_CardGroupForCell>(*found);
}

bool UISelectableCardListBase::PushToUsingCard(const MyCardRef& card) {
  // Null and cards already listed are refused, so that getFilteredCardList pops each used card
  // only once.
  if (!card || std::ranges::count(m_lstUsingCard, card)) return false;
  m_lstUsingCard.push_back(card);
  return true;
}

bool UISelectableCardListBase::NotifyCardRemovedFromList(const MyCardRef& card) {
  const GroupRef group = card ? GetCardGroupForCell(*card) : nullptr;
  if (!group) return false;
  group->Pop(*card);
  if (group->haveCount() > 0) {
    SortFilteredCards();
  } else {
    std::erase(m_lstFilteredCard, group);
    m_lstEmptyCardGroup.push_back(group);
  }
  return PushToUsingCard(card);
}

void UISelectableCardListBase::NotifyCardDropped(const MyCardRef& cardPrevSet, const MyCardRef& cardDropped) {
  // The return goes first: if both are the same card and the filter shows it, it comes back, is
  // taken again and ends as in use. Both results are stored before the test, since || could skip
  // the second call.
  const bool isBack = NotifyCardReturnToList(cardPrevSet);
  const bool isTaken = NotifyCardRemovedFromList(cardDropped);
  if (isBack || isTaken) RefreshList(UIScrollContent::c_sameLine);
}

bool UISelectableCardListBase::NotifyCardReturnToList(const MyCardRef& card) {
  if (!card) return false;
  std::erase(m_lstUsingCard, card);
  // The card is no longer in use even if the filter hides it, so a later filter can show it. False
  // tells the caller that the visible list is unchanged.
  if (CheckFiltered(card)) return false;
  // An empty group has no copy to be known by, but that of its card.
  const auto isEmptyOf = [&](const GroupRef& group) { return group->PID() == card->PID(); };
  // A group still in the list comes first, then an empty one set aside, and only then a new one.
  // Unstacked, the empty group may have belonged to another copy with the same PID; it holds
  // nothing until the push.
  const auto there =
      std::ranges::find_if(m_lstFilteredCard, [&](const auto& each) { return IsOf(CellGroupOf(each), *card); });
  if (there != m_lstFilteredCard.end()) {
    CellGroupOf(*there).Push(card);
  } else if (const auto aside = std::ranges::find_if(m_lstEmptyCardGroup, isEmptyOf);
             aside != m_lstEmptyCardGroup.end()) {
    (*aside)->Push(card);
    m_lstFilteredCard.push_back(*aside);
    m_lstEmptyCardGroup.erase(aside);
  } else {
    m_lstFilteredCard.push_back(std::make_shared<UserData_CardGroupForCell>(card, false));
  }
  SortFilteredCards();
  return true;
}

void UISelectableCardListBase::DoRereshCell(UIScrollCell& cell, const std::shared_ptr<UserData_Card>& card) {
  auto* shown = dynamic_cast<UISelectableCardScrollCell*>(&cell);
  if (!shown) return;
  const auto group = std::static_pointer_cast<UserData_CardGroupForCell>(card);
  const bool bSel = m_selMyCardData && m_selMyCardData == group->haveCard0();
  if (bSel) m_selectedCell = shown;
  // The data must be set before the page is told: WinCardSelectableBase answers with
  // SetSelectedCell, which reads the card back from this cell. The other way round, the selection
  // would jump to the card that the cell showed before.
  shown->SetData(*this, group, bSel);
  if (bSel && ownerWin()) ownerWin()->NotifyCardListRefreshCell(shown);
}

void UISelectableCardListBase::OnRefreshList(bool) {
  // The small window must not go on telling about a card that the filter or the page has taken out
  // of the list.
  if (m_selMyCardData && !ContainsFilteredCard(*m_selMyCardData)) CloseWinCardInfoSimple();
  if (ownerWin()) ownerWin()->NotifyCardListRefreshList();
}

ISelectableCell* UISelectableCardListBase::selectedCell() const {
  // That the cell still exists is not enough: after scrolling it may show another card, so its
  // card is compared as well.
  const bool isStillThere = m_selectedCell && m_selMyCardData && m_selectedCell->dataMyCard() == m_selMyCardData;
  return isStillThere ? m_selectedCell.Get() : nullptr;
}

void UISelectableCardListBase::NotifyCellSelected(ISelectableCell* cell) {
  if (ownerWin()) ownerWin()->NotifyCellSelected(cell);
}
void UISelectableCardListBase::SetSelectedCell(ISelectableCell* cell) {
  m_selectedCell = cell;
  m_selMyCardData = cell ? cell->dataMyCard() : nullptr;
}

void UISelectableCardListBase::OnCardLockStateChanged(const UserData_MyCard& card) {
  if (selectedCell() && m_selMyCardData.get() == &card) selectedCell()->ShowLock(card.isLock());
}

ISelectableCell* UISelectableCardListBase::GetScrollCardCell(const UserData_MyCard& card) const {
  if (!scrollContent()) return nullptr;
  return dynamic_cast<ISelectableCell*>(scrollContent()->GetVisibleScrollCell([&](UIScrollCell& cell) {
    const auto* shown = dynamic_cast<ISelectableCell*>(&cell);
    return shown && shown->dataMyCard().get() == &card;
  }));
}

void UISelectableCardListBase::OnClickShowCardInfoState(int state) {
  m_showCardInfoType = static_cast<eCardInfoType>(state);
  if (scrollContent())
    scrollContent()->IterateCells(
        [&](UIScrollCell& cell) {
          if (auto* shown = dynamic_cast<IStatVisibleCell*>(&cell)) shown->SetShowCardInfoType(m_showCardInfoType);
        },
        eInactive::Include);
  if (ownerWin()) ownerWin()->OnClickShowCardInfoState(state);
}

// Called by a cell that no longer holds the dragged card when the drag ends. The flag is cleared
// on the group itself, and an active cell that holds the card now is redrawn through EndDrag.
void UISelectableCardListBase::OnDragDropEnd(const MyCardRef& card) {
  if (!scrollContent() || !card) return;
  if (const GroupRef group = GetCardGroupForCell(*card)) group->isDraggingForDrop = false;  // it may be out of view
  scrollContent()->IterateCells(
      [&](UIScrollCell& cell) {
        auto* shown = dynamic_cast<UISelectableCardScrollCell*>(&cell);
        if (shown && shown->dataCard() && shown->dataCard()->Contains(*card)) shown->EndDrag();
      },
      eInactive::Skip);
}

void UISelectableCardListBase::CloseWinCardInfoSimple() {
  WinBase* top = WindowManager::GetTopWindow();
  // Only the topmost window is looked at, so nothing is closed while another window lies above it.
  if (top && top->Class().name == "WinCardInfoSimple") top->Close(false);
}

void UISelectableCardListBase::OnToggleMaxLV(bool bOn) {
  if (m_selMyCardData) CloseWinCardInfoSimple();
  // Set before the two calls below, because the cells' counts and the grouping read it through
  // showMaxLvCardOnly. Where isShowRecommandCard is true, that stays false whatever the toggle
  // says.
  m_isShowMaxLV = bOn;
  RefreshScrollContentShowDupCardCountAll();
  ApplyFilter(0);
}
void UISelectableCardListBase::RefreshScrollContentShowDupCardCountAll() {
  if (!scrollContent()) return;
  scrollContent()->IterateCells(
      [&](UIScrollCell& cell) {
        if (auto* shown = dynamic_cast<IStatVisibleCell*>(&cell)) shown->ShowDupCardCount(showMaxLvCardOnly());
      },
      eInactive::Include);
}

void UISelectableCardListBase::NotifyWinFilterWillOpen() {
  // This has to happen before the filter window is on top, or CloseWinCardInfoSimple would not
  // find its window.
  if (m_selMyCardData) CloseWinCardInfoSimple();
}
