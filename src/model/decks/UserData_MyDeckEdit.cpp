/*
 * Holds a working copy of a player's deck while it is being edited; the source stays untouched.
 * Cards can be tested before they are placed, and the tests answer with flags that may be
 * combined. After a card has been set or removed, OnDeckCardSetChanged must run, since it renews
 * the cost and the marks for gaps that ValidCheck reads. IsChanged then compares the copy with its
 * source, and GetDeckSlotList turns it into slots.
 */
#include "model/decks/UserData_MyDeckEdit.h"

#include <algorithm>

#include "data/DeckRules.h"
#include "data/MasterTable_ForbiddenText.h"
#include "framework/messages/WinMsgBox.h"
#include "model/account/ModelContext.h"
#include "model/decks/IDeckLimitRule.h"
#include "net/records/Values.h"

namespace {
// Only wars and tournaments bring limits of their own; for other types the answer is null, which
// callers must expect.
const IDeckLimitRule* FindLimitRule(DeckDefine::DECK_EDIT_TYPE deckType) {
  if (deckType == DeckDefine::DECK_EDIT_TYPE::WAR) return WarContext::Current().GetDeckLimitRule();
  if (deckType == DeckDefine::DECK_EDIT_TYPE::TOURNAMENT) return TournamentContext::Current().GetDeckLimitRule();
  return nullptr;
}

// A missing card or place raises no objection, so moving a card to an empty cell is judged by that
// card alone.
DeckDefine::eCellInvalidCodeFlag CheckRow(const UserData_MyCard* card, const DeckCellData* cell) {
  return card && card->masterCard() && cell ? DeckRules::CheckRow(*card->masterCard(), cell->cellIndex())
                                            : DeckDefine::eCellInvalidCodeFlag::None;
}
}  // namespace

// Any change of card, clearing included, drops the mark. It can come back only when the line is
// refreshed, so that has to happen after the card is set.
void MyDeckEditCellData::SetCard(const std::shared_ptr<UserData_Card>& card) {
  MyDeckCellData::SetCard(card);
  m_isNeedCard = false;
}

UserData_MyDeckEdit::UserData_MyDeckEdit(UserData_MyDeckBase* src)
    : UserData_MyDeckData(src ? src->deckID() : DeckDefine::DECK_INDEX_INVALID, MakeCells<MyDeckEditCellData>()),
      m_srcDeck(src) {
  if (!src) return;
  // The lock isn't part of what ReplaceDataFrom copies; without this line a locked deck would look
  // changed as soon as it was opened.
  SetLock(src->isLock());
  ReplaceDataFrom(*src, true);
}

std::array<const MasterData_Card*, Deck::CELL_COUNT> UserData_MyDeckEdit::MasterCards() const {
  DeckRules::Cells cards{};
  for (int i = 0; i < Deck::CELL_COUNT; ++i) cards[i] = MyCard(i) ? MyCard(i)->masterCard() : nullptr;
  return cards;
}

MyDeckEditCellData::eCellInvalidCodeFlag UserData_MyDeckEdit::ValidateCardSetToCell(
    DeckDefine::DECK_EDIT_TYPE deckType, int idxCell, const UserData_MyCard* cardToSet) const {
  const MasterData_Card* card = cardToSet ? cardToSet->masterCard() : nullptr;
  if (!card || !GetCell(idxCell)) return eCellInvalidCodeFlag::None;
  DeckRules::Cells cards = MasterCards();
  // The rules judge a board on which the card already stands, so the card that it would replace no
  // longer counts. The deck itself isn't changed.
  cards[idxCell] = card;
  const IDeckLimitRule* limits = FindLimitRule(deckType);
  return DeckRules::CheckCard(cards, idxCell) | (limits ? limits->Check(*card) : eCellInvalidCodeFlag::None);
}

MyDeckEditCellData::eCellInvalidCodeFlag UserData_MyDeckEdit::ValidateCardExchange(int idxCell1,
                                                                                   const UserData_MyCard* card1,
                                                                                   int idxCell2,
                                                                                   const UserData_MyCard* card2) const {
  // Crosswise: card2 is tested for the first cell and card1 for the second. Only rows are looked
  // at, not cost or limits.
  return CheckRow(card2, GetCell(idxCell1)) | CheckRow(card1, GetCell(idxCell2));
}

// Looks for one card that could still go into a free cell. With 3 cost left, a card costing 3 goes
// on to the cell tests and one costing 4 is passed over. The cells are tested as for a normal
// deck, so the limits of wars and tournaments play no part.
bool UserData_MyDeckEdit::HasRoomForAny(const CardList& cards) const {
  const int costLeft = DeckDefine::COST_MAX - DeckRules::CostSum(MasterCards());
  const auto fits = [&](const std::shared_ptr<UserData_MyCard>& card, int idxCell) {
    return GetCell(idxCell)->isEmpty() &&
           ValidateCardSetToCell(DeckDefine::DECK_EDIT_TYPE::NORMAL, idxCell, card.get()) == eCellInvalidCodeFlag::None;
  };
  return std::ranges::any_of(cards, [&](const std::shared_ptr<UserData_MyCard>& card) {
    // Cards already in the deck can't be added again; this and the cost are settled before any
    // cell is tried.
    if (IsContainCard(*card) || card->cost() > costLeft) return false;
    for (int i = 0; i < Deck::CELL_COUNT; ++i)
      if (fits(card, i)) return true;
    return false;
  });
}

// To be called once the card is in place or gone. The refresh answers with rows of the line, which
// are turned into cell indices in place, as the line is the same for all.
std::vector<int> UserData_MyDeckEdit::OnDeckCardSetChanged(int idxCell) {
  AccumCost();
  const int idxLine = Deck::ConvCellIndexToLineIndex(idxCell);
  std::vector<int> cells = RefreshNeedCardCellFlags(idxLine);
  for (int& row : cells) row = Deck::ConvToCellIndex(row, idxLine);
  return cells;
}

std::vector<int> UserData_MyDeckEdit::RefreshNeedCardCellFlags(int idxLine) {
  // Gaps are judged from one snapshot of the cards, so marking a cell doesn't affect the rows that
  // follow. They are visited, and returned, from the last row to row 0.
  const DeckRules::Cells cards = MasterCards();
  std::vector<int> rows;
  for (int row = Deck::ROW_LAST_INDEX; row >= 0; --row) {
    MyDeckEditCellData* cell = GetCellData(Deck::ConvToCellIndex(row, idxLine));
    if (cell && cell->SetNeedCardCellFlag(DeckRules::IsGap(cards, cell->cellIndex()))) rows.push_back(row);
  }
  return rows;
}

// Relies on the marks from the last refresh and doesn't look for gaps itself. Emptiness is tested
// first and so wins over a marked cell.
DeckDefine::eInvalidCode UserData_MyDeckEdit::ValidCheck() const {
  if (IsEmpty()) return DeckDefine::eInvalidCode::Empty;
  for (int i = 0; i < Deck::CELL_COUNT; ++i)
    if (GetCellData(i)->isNeedCard()) return DeckDefine::eInvalidCode::PrevRowCellEmpty;
  return DeckDefine::eInvalidCode::None;
}

// The deck for the arena has neither a number nor a name that counts.
bool UserData_MyDeckEdit::IsChanged() const {
  const UserData_MyDeckBase* src = SrcDeck();
  if (!src) return true;
  // The arena deck has DECK_INDEX_INVALID for good, so without this exception it would count as
  // new, and thus as changed, each time.
  const bool isForArena = dynamic_cast<const UserData_MyArenaDefDeck*>(src);
  const bool isNew = src->deckID() == DeckDefine::DECK_INDEX_INVALID;
  return (!isForArena && (isNew || src->deckName() != deckName())) || src->deckSkill() != deckSkill() ||
         src->deckSkillActiveTurn() != deckSkillActiveTurn() || src->isLock() != isLock() || IsCellChanged();
}

// Compares the card objects place by place, so two cards that have swapped places are a change,
// even if they are copies of the same card. Without a source everything counts as changed.
bool UserData_MyDeckEdit::IsCellChanged() const {
  for (int i = 0; i < Deck::CELL_COUNT; ++i)
    if (!SrcDeck() || SrcDeck()->GetCard(i) != MyCard(i)) return true;
  return false;
}

std::vector<TDeckSlot> UserData_MyDeckEdit::GetDeckSlotList() const {
  // Empty places keep a default slot instead of being left out, so a slot's position in the list
  // is its cell index.
  std::vector<TDeckSlot> slots(Deck::CELL_COUNT);
  for (int i = 0; i < Deck::CELL_COUNT; ++i)
    if (MyCard(i)) slots[i] = {MyCard(i)->UID(), MyCard(i)->PID()};
  return slots;
}

void UserData_MyDeckEdit::OnDeckNameEditConfirm(std::string& deckName) {
  // Unlike a stored deck, this one takes the new name itself and sends nothing. A forbidden name
  // opens a message and leaves the deck's name as it was.
  if (!CheckDeckNameLength(deckName)) return;
  if (MasterTable_ForbiddenText::ContainsForbiddenText(deckName))
    WinMsgBox::OpenMessage({.idMsg = "NETMSG_00185", .buttonData = {{eMsgBoxButton::OK}}});
  else
    SetDeckName(deckName);
}
