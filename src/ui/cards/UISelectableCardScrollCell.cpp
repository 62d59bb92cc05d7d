/*
 * Shows one group of the list and turns taps and drags on it into calls to that list. SetData ties
 * the cell to a group and may tie it to another while a drag is still going on. The end of a drag
 * therefore goes by the card that was dragged, and is handed to the list if this cell no longer
 * holds it.
 */
#include "ui/cards/UISelectableCardScrollCell.h"

#include "model/account/UserData_Account.h"
#include "ui/cards/UIDragMyCardToCell.h"
#include "ui/cards/UISelectableCardListBase.h"

REGISTER_SCENE_CLASS(UISelectableCardScrollCell)

void UISelectableCardScrollCell::OnCreated() {
  UICardScrollCell::OnCreated();
  ShowSelectionMark(false);
  SetShowCardInfoType(eCardInfoType::None);
  if (cardUI()) cardUI()->SetIndicatorText({});
}
void UISelectableCardScrollCell::OnCardMaked(UICardWithStat& card) {
  UICardScrollCell::OnCardMaked(card);
  if (!m_dragToCell) return;
  m_dragToCell->SetOwnerCell(this);
  m_dragToCell->SetDragCloneTarget<UICard>(card.Owner());
}
void UISelectableCardScrollCell::OnDestroy() {
  m_dataCard = nullptr;
  UICardScrollCell::OnDestroy();
}

void UISelectableCardScrollCell::SetData(UISelectableCardListBase& list, const GroupRef& data, bool bSelected) {
  m_ownerCardList = list;
  m_dataCard = data;
  // The null cell marks the card as coming from the list, so its drop goes straight to the
  // target's OnDropIn.
  if (m_dragToCell) m_dragToCell->SetCardData(dataMyCard(), nullptr);
  onSetData(data);
  ShowDupCardCount(list.showMaxLvCardOnly());
  ApplyCardData(data, false);
  ShowSelectionMark(bSelected);
  SetShowCardInfoType(list.showCardInfoType());
  RefreshTopCard();
}

void UISelectableCardScrollCell::RefreshTopCard() {
  const auto top = m_dataCard ? m_dataCard->topCard() : nullptr;
  if (cardUI()) cardUI()->SetIndicatorText(top ? GetIndicatorText(*top) : std::string());
}
std::string UISelectableCardScrollCell::GetIndicatorText(const UserData_MyCard& card) const {
  return UserData_Account::IsDeckSetCard(card) ? "UI00126" : "";
}

std::shared_ptr<UserData_MyCard> UISelectableCardScrollCell::dataMyCard() const {
  return m_dataCard ? m_dataCard->haveCard0() : nullptr;
}

void UISelectableCardScrollCell::OnCellClick() {
  if (m_dataCard && m_ownerCardList) m_ownerCardList->NotifyCellSelected(this);
}

void UISelectableCardScrollCell::OnDragDropBegin() {
  if (!m_dataCard) return;
  // This clears the choice; if nothing was chosen, WinCardSelectableBase closes the windows above
  // it instead.
  if (m_ownerCardList) m_ownerCardList->NotifyCellSelected(nullptr);
  // The flag stays set even when the picture declines the drag below; EndDrag or the list's
  // OnDragDropEnd clears it.
  m_dataCard->isDraggingForDrop = true;
  if (!cardUI() || !cardUI()->OnDragDropBeginEvent(*m_dataCard)) return;
  RefreshTopCard();
  cardUI()->SetCardStat(m_dataCard);
}

// By then the cell may show another card.
void UISelectableCardScrollCell::OnDragDropEnd(const DragData& data) {
  // Given a pointer, any_cast returns null for another type instead of throwing, so drags of other
  // data end here.
  const auto* card = std::any_cast<std::shared_ptr<UserData_MyCard>>(&data);
  if (!card || !*card) return;
  if (m_dataCard && m_dataCard->Contains(**card)) return EndDrag();
  if (m_ownerCardList) m_ownerCardList->OnDragDropEnd(*card);
}

void UISelectableCardScrollCell::EndDrag() {
  if (!m_dataCard) return;
  // Cleared before the test for a picture, so that the group is right even without one.
  m_dataCard->isDraggingForDrop = false;
  if (!cardUI()) return;
  cardUI()->OnDragDropEndEvent(*m_dataCard);
  RefreshTopCard();
  cardUI()->SetCardStat(m_dataCard);
}

void UISelectableCardScrollCell::ShowSelectionMark(bool bShow) {
  if (cardUI()) cardUI()->ShowSelectionMark(bShow);
}
void UISelectableCardScrollCell::ShowLock(bool bShow) {
  if (cardUI()) cardUI()->ShowLock(bShow);
}
void UISelectableCardScrollCell::SetShowCardInfoType(eCardInfoType type) {
  if (cardUI()) cardUI()->SetShowCardInfoType(type);
}
void UISelectableCardScrollCell::ShowDupCardCount(bool bShow) {
  if (cardUI()) cardUI()->ShowDupCardCount(bShow);
}
