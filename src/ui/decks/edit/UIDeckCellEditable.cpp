/*
 * Lets cards be dropped on a cell of the board, dragged to another cell or taken off the board. A
 * drop from the list and an exchange follow the same path: the owner validates, SetCard changes
 * the cells, and the owner is told afterwards. The owner comes from LinkToDeckCellData; while
 * there is none, validation and notice are left out.
 */
#include "ui/decks/edit/UIDeckCellEditable.h"

#include "framework/messages/ToastMsg.h"
#include "ui/decks/edit/DeckRefusalText.h"

REGISTER_SCENE_CLASS(UIDeckCellEditable)

void UIDeckCellEditable::Awake() {
  UIDeckCellT::Awake();
  SetActive(m_noCardMark, false);
  m_dropSound.InitSoundData();
  m_clickSound.InitSoundData();
}
void UIDeckCellEditable::OnDestroy() {
  m_winDeckEdit = nullptr;
  UIDeckCellT::OnDestroy();
}

void UIDeckCellEditable::OnCardMaked(UICardWithStat& card) {
  UIDeckCellT::OnCardMaked(card);
  card.ShowDupCardCount(false);
  m_dragToDeckCell->SetOwnerCell(this);
  m_dragToDeckCell->SetDragCloneTarget<UICardSimple>(card.Owner());
}
void UIDeckCellEditable::LinkToDeckCellData(DeckCellData* cellData, IDeckEdit* owner, bool) {
  // The owner comes first, so that an ApplyCard run while the data is being set can already ask it
  // for the card info type.
  m_winDeckEdit = owner;
  SetDeckCellData(cellData);
}
void UIDeckCellEditable::ApplyCard(const MyCardRef& card) {
  UIDeckCellT::ApplyCard(card);
  m_dragToDeckCell->SetCardData(card, this);
  RefreshNoCardMark();
  if (m_winDeckEdit) SetShowCardInfoType(m_winDeckEdit->showCardInfoType());
}
void UIDeckCellEditable::RefreshNoCardMark() {
  SetActive(m_noCardMark, IsWanted());
}

void UIDeckCellEditable::SetShowCardInfoType(eCardInfoType type) {
  // An empty cell shows no info whatever type is asked for. ApplyCard asks the owner again, so a
  // card that arrives later gets the current type.
  if (cardUI()) cardUI()->SetShowCardInfoType(isEmpty() ? eCardInfoType::None : type);
}
void UIDeckCellEditable::ShowDupCardCount(bool bShow) {
  if (cardUI()) cardUI()->ShowDupCardCount(bShow);
}
void UIDeckCellEditable::ShowSelectionMark(bool bShow) {
  if (cardUI()) cardUI()->ShowSelectionMark(bShow);
}
void UIDeckCellEditable::ShowLock(bool bShow) {
  if (cardUI()) cardUI()->ShowLock(bShow);
}

void UIDeckCellEditable::OnPointerClick(PointerEventData&) {
  if (isEmpty()) return;
  m_clickSound.Play();
  if (m_winDeckEdit) m_winDeckEdit->NotifyCellSelected(this);
}
void UIDeckCellEditable::OnDragDropBegin() {
  // The selection is dropped and the card hidden for the drag; OnDragDropEnd shows it again
  // without looking at how the drag ended.
  if (m_winDeckEdit) m_winDeckEdit->NotifyCellSelected(nullptr);
  if (cardUI()) cardUI()->SetActive(false);
}
void UIDeckCellEditable::OnDragDropEnd(const DragData&) {
  if (cardUI()) cardUI()->SetActive(true);
}

// From the list.
void UIDeckCellEditable::OnDropIn(const MyCardRef& card) {
  m_dropSound.Play();
  if (m_winDeckEdit) {
    DeckDefine::DECK_EDIT_TYPE deckType = DeckDefine::DECK_EDIT_TYPE::NORMAL;
    // deckType is filled in by the owner, and the refusal text below depends on it.
    const auto flags = m_winDeckEdit->ValidateCardSetToCell(cellIndex(), card.get(), deckType);
    if (flags != IDeckEdit::eInvalidFlag::None) {
      const bool isLegendary = card && card->rarityType() == Card::eRarityType::LE;
      return ToastMsg::OpenToastMessage(DeckRefusalText(flags, deckType, isLegendary));
    }
  }
  // Must be read before SetCard replaces it, since the owner is told of both cards.
  const MyCardRef before = dataCard();
  SetCard(card);
  if (m_winDeckEdit) m_winDeckEdit->NotifyDropCardToDroppableCell(before, card, cellIndex());
}

// From here to another place, or beside the board.
void UIDeckCellEditable::OnDropTo(IDroppableCell* targetCell) {
  // A null target or one of another kind counts as beside the board. The card then returns to the
  // list only if the owner allows it.
  if (auto* target = dynamic_cast<UIDeckCellEditable*>(targetCell)) return Exchange(*target);
  if (!m_winDeckEdit || !m_winDeckEdit->isEnableDropOutOfRange()) return;
  const MyCardRef card = dataCard();
  SetCard(nullptr);
  m_winDeckEdit->NotifyCardReturnToList(card, cellIndex());
}
void UIDeckCellEditable::Exchange(UIDeckCellEditable& target) {
  // Both cards are held before either cell changes, or the first SetCard would lose theirs.
  const MyCardRef mine = dataCard(), theirs = target.dataCard();
  if (m_winDeckEdit) {
    const auto flags = m_winDeckEdit->ValidateCardExchange(cellIndex(), mine.get(), target.cellIndex(), theirs.get());
    if (flags != IDeckEdit::eInvalidFlag::None) {
      // Only a wrong row is explained here; for other flags the exchange is refused without a
      // message.
      const std::string text = DeckRowRefusalText(flags);
      if (!text.empty()) ToastMsg::OpenToastMessage(text);
      return;
    }
  }
  target.SetCard(mine);
  SetCard(theirs);
  if (m_winDeckEdit) m_winDeckEdit->NotifyCardExchanged(cellIndex(), target.cellIndex());
}
