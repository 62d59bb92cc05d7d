/*
 * Shows the base card of a compose page and turns taps and drags on it into messages to that page.
 * SetComposeData brings card, info type, empty mark and description in line with the data, then
 * calls one of two hooks for derived cells. Drops and selections are only reported: the cell
 * doesn't exchange its card in response. Until OnOpened has set m_ownerWin, these reports are
 * dropped.
 */
#include "ui/growth/UIComposeBaseCardCell.h"

#include "model/cards/UserData_MyCardGroup.h"
#include "model/growth/UserData_ComposeBase.h"
#include "ui/growth/IWinCardCompose.h"
#include "ui/growth/UIComposeBaseCardDesc.h"

REGISTER_SCENE_CLASS(UIComposeBaseCardCell)

void UIComposeBaseCardCell::Awake() {
  UIComposeCellBase::Awake();
  m_dropSound.InitSoundData();
}

void UIComposeBaseCardCell::SetComposeData(UserData_ComposeBase& data, eCardInfoType showCardInfoType) {
  const CardRef& card = data.baseCard();
  // The card has to go in first, since SetShowCardInfoType looks at cardData() to choose between
  // the given type and None.
  SetCardData(card, false, false);
  SetShowCardInfoType(showCardInfoType);
  SetEmptyMarkActive(!card);
  RefreshDesc(data);
  card ? onSetBaseCardData(data) : onSetBaseCardNull();
}
void UIComposeBaseCardCell::RefreshDesc(const UserData_ComposeBase& data) {
  if (!m_desc) return;
  data.baseCard() ? m_desc->SetData(data) : m_desc->SetActive(false);
}

void UIComposeBaseCardCell::SetCardData(const CardRef& data, bool bNewCard, bool bRewardCard) {
  UIComposeCellBase::SetCardData(data, bNewCard, bRewardCard);
  m_dragToComposeCell->SetCardData(data, this);
}

void UIComposeBaseCardCell::OnCardMaked(UICardWithStat& card) {
  UIComposeCellBase::OnCardMaked(card);
  m_dragToComposeCell->SetOwnerCell(this);
  m_dragToComposeCell->SetDragCloneTarget(&card.Owner());
}

void UIComposeBaseCardCell::OnDropIn(const CardRef& card) {
  m_dropSound.Play();
  if (m_ownerWin) m_ownerWin->NotifyDropCardToDroppableCell(cardData(), card, 1);
}

void UIComposeBaseCardCell::OnDropTo(IDroppableCell*) {
  // With no page, or one that isn't an IWinCardCompose, the cast gives null and the card isn't
  // released.
  if (auto* page = dynamic_cast<IWinCardCompose*>(m_ownerWin.Get())) page->ReleaseFromDroppableCell(cardData());
}

void UIComposeBaseCardCell::OnDragDropBegin() {
  // A null cell clears the selection on the page before the drag starts.
  NotifyCellSelected(nullptr);
  if (cardUI() && cardData()) cardUI()->OnDragDropBeginEvent(UserData_CardGroupForCell(cardData(), false));
}

// By then the cell may be empty, or hold another card.
void UIComposeBaseCardCell::OnDragDropEnd(const DragData& data) {
  // The pointer form of any_cast gives null for data of another type instead of throwing, so such
  // a drag is ignored.
  const auto* card = std::any_cast<CardRef>(&data);
  if (cardUI() && card && *card) cardUI()->OnDragDropEndEvent(UserData_CardGroupForCell(*card, false));
}

void UIComposeBaseCardCell::OnClickCell() {
  // A tap on an empty cell leaves the selection as it was.
  if (!cardData()) return;
  ShowSelectionMark(true);
  NotifyCellSelected(this);
}
void UIComposeBaseCardCell::NotifyCellSelected(ISelectableCell* cell) {
  if (m_ownerWin) m_ownerWin->NotifyCellSelected(cell);
}

void UIComposeBaseCardCell::SetShowCardInfoType(eCardInfoType type) {
  if (cardUI()) cardUI()->SetShowCardInfoType(cardData() ? type : eCardInfoType::None);
}
void UIComposeBaseCardCell::ShowSelectionMark(bool bShow) {
  if (cardUI()) cardUI()->ShowSelectionMark(bShow);
}
void UIComposeBaseCardCell::ShowLock(bool bShow) {
  if (cardUI()) cardUI()->ShowLock(bShow);
}
void UIComposeBaseCardCell::ShowDupCardCount(bool bShow) {
  if (cardUI()) cardUI()->ShowDupCardCount(bShow);
}
void UIComposeBaseCardCell::SetLevel(int level) {
  if (cardUI()) cardUI()->SetLevel(level);
}
