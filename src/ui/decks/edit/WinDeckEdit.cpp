/*
 * Runs the editing of a deck from opening to saving. Board, card list and window share one
 * UserData_MyDeckEdit, made from the deck in the account. The board asks this window before it
 * moves a card and reports afterwards, which brings the cost, the marks and the list up to date.
 * OnClickConfirm checks the deck and sends it; Recv_Rpy_DeckSet then closes the window when the
 * last reply has come in.
 */
#include "ui/decks/edit/WinDeckEdit.h"

#include "framework/messages/WinMsgBox.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "net/records/Deck.h"
#include "ui/common/UILinkerLobbyTop.h"
#include "ui/decks/edit/UIDeckCardList.h"
#include "ui/decks/edit/UIMyDeckEdit.h"
#include "ui/decks/info/WinDeckList.h"

REGISTER_SCENE_CLASS(WinDeckEdit)

void WinDeckEdit::Open(eType type, bool bEditMode) {
  WindowManager::OpenWindow<WinDeckEdit>(std::make_shared<WinDeckEditOpenParam>(type, bEditMode));
}

void WinDeckEdit::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  const auto* opened = dynamic_cast<const WinDeckEditOpenParam*>(args.get());
  m_deckEditType = opened ? opened->deckEditType : eType::NORMAL;
  // Nothing of an earlier edit may remain: an old count would upset the wait for replies, and an
  // old unlocked deck would be saved with this one.
  m_savesUnderway = 0;
  m_deckDataUnLock = nullptr;
  // Opened without arguments, the window is in edit mode.
  SetActive(m_rootDeckEditModeOnly, !opened || opened->isEditMode);

  // The arena defence deck comes from the deck list, any other type from the account's current
  // edit deck. Without a deck list src stays null, and null is what the editing object is made
  // from.
  std::shared_ptr<UserData_MyDeckBase> src;
  if (m_deckEditType != eType::ARENA_DEF)
    src = UserData_Account::GetCurrEditDeck();
  else if (const auto* decks = UserData_Account::GetMyDeckList())
    src = decks->arenaDefDeck();
  m_deckDataEdit = std::make_shared<UserData_MyDeckEdit>(src.get());
  // The cells have to exist before SetDeckData can fill them.
  m_deckEdit->CreateObjects();
  m_deckEdit->SetDeckData(*this, m_deckDataEdit, showCardInfoType(), m_deckEditType != eType::ARENA_DEF);
  WinCardSelectableBase::onSetOpenArgs(args, bOnRestorePage);
  if (auto* list = dynamic_cast<UIDeckCardList*>(cardList())) list->SetDeckData(*this, *m_deckDataEdit);
}
void WinDeckEdit::onRestoreFocus() {
  WinCardSelectableBase::onRestoreFocus();
  // The skill may have been changed in a window that was opened over this one.
  m_deckEdit->RefreshDeckSkill();
}
void WinDeckEdit::onClosed() {
  // A new deck that the server hasn't taken is gone.
  UserData_Account::SetConfirmEditDeckData(nullptr, m_deckEditType);
  // The board shares ownership of the deck, so it has to let go as well as the window.
  m_deckEdit->ForgetDeck();
  m_deckDataEdit = nullptr;
  m_deckDataUnLock = nullptr;
  WinCardSelectableBase::onClosed();
}
void WinDeckEdit::OnDestroy() {
  m_deckDataEdit = nullptr;
  WinCardSelectableBase::OnDestroy();
}
void WinDeckEdit::AdjustLobbyTopInfo(UILinkerLobbyTopBase& linker) {
  auto* lobbyTop = dynamic_cast<UILinkerLobbyTop*>(&linker);
  if (lobbyTop) lobbyTop->SetContentsMoney(eBattleCostType(m_deckEditType == eType::TOURNAMENT ? 11 : 7));
}

// ---- What the board asks.

IDeckEdit::eInvalidFlag WinDeckEdit::ValidateCardSetToCell(int idxCell, const UserData_MyCard* card,
                                                           eType& deckType) const {
  // Set even when there is no deck, because the cell picks its refusal text by this type.
  deckType = m_deckEditType;
  return m_deckDataEdit ? m_deckDataEdit->ValidateCardSetToCell(deckType, idxCell, card) : eInvalidFlag::None;
}
IDeckEdit::eInvalidFlag WinDeckEdit::ValidateCardExchange(int idxCell1, const UserData_MyCard* card1, int idxCell2,
                                                          const UserData_MyCard* card2) const {
  return m_deckDataEdit ? m_deckDataEdit->ValidateCardExchange(idxCell1, card1, idxCell2, card2) : eInvalidFlag::None;
}
void WinDeckEdit::NotifyDropCardToDroppableCell(const MyCardRef& cardPrevSet, const MyCardRef& cardDropped,
                                                int idxCell) {
  // The base deals with the two cards first; cost and marks follow once the cell has its new card.
  WinCardSelectableBase::NotifyDropCardToDroppableCell(cardPrevSet, cardDropped, idxCell);
  OnDeckCardSetChanged(idxCell);
}
void WinDeckEdit::NotifyCardReturnToList(const MyCardRef& card, int idxCell) {
  ReturnCardToList(card);
  OnDeckCardSetChanged(idxCell);
}
void WinDeckEdit::OnDeckCardSetChanged(int idxCell) {
  if (m_deckDataEdit) {
    // One card can change the need for cards in other cells too, so the model returns all cells
    // whose marks must be redrawn.
    const std::vector<int> changed = m_deckDataEdit->OnDeckCardSetChanged(idxCell);
    m_deckEdit->OnDeckCardSetChanged(changed);
  }
  if (currSelectedCell()) NotifyCellSelected(nullptr);
}
void WinDeckEdit::NotifyCardExchanged(int idxCell1, int idxCell2) {
  if (!m_deckDataEdit) return;
  // An exchange keeps the same cards in the deck, so the cost stands and only the marks are
  // renewed. Two cells in one line need a single pass.
  RefreshLine(idxCell1);
  if (Deck::ConvCellIndexToLineIndex(idxCell1) != Deck::ConvCellIndexToLineIndex(idxCell2)) RefreshLine(idxCell2);
}
void WinDeckEdit::RefreshLine(int idxCell) {
  const int line = Deck::ConvCellIndexToLineIndex(idxCell);
  const std::vector<int> rows = m_deckDataEdit->RefreshNeedCardCellFlags(line);
  m_deckEdit->ShowNoCardMark(line, rows);
}

void WinDeckEdit::OnClickShowCardInfoState(int type) {
  m_deckEdit->SetShowCardInfoType(static_cast<eCardInfoType>(type));
}
// The copy takes the place of the deck that is being edited.
void WinDeckEdit::OnClickOpenDeckSelectList() {
  WindowManager::Leave([] { WinDeckSelectList::Open(DeckDefine::DECK_LIST_TYPE::COPY); });
}
void WinDeckEdit::OnDeckNameEditConfirm(std::string deckName) {
  m_deckEdit->OnDeckNameEditConfirm(std::move(deckName));
}
void WinDeckEdit::UnlockOtherDeck() {
  const auto other = UserData_Account::GetLockDeck();
  if (!other) return;
  other->SetLock(false);
  // Kept so that OnClickConfirm can send the unlocking along with the player's own deck.
  m_deckDataUnLock = std::make_shared<UserData_MyDeckEdit>(other.get());
}

// ---- Saving.

void WinDeckEdit::OnClickConfirm() {
  if (!m_deckDataEdit) return;
  using enum DeckDefine::eInvalidCode;
  static constexpr std::pair<DeckDefine::eInvalidCode, const char*> c_refusals[] = {
      {Empty, "EDITDECK00012"},           {CostOver, "EDITDECK00013"},
      {SameTypeCard, "EDITDECK00016"},    {PrevRowCellEmpty, "EDITDECK00015"},
      {CardRowPosError, "EDITDECK00014"}, {LimitedSheetsOver, "EDITDECK00017"}};
  const auto code = m_deckDataEdit->ValidCheck();
  // A code that isn't in the table lets the deck through to saving.
  for (const auto& [refused, idMsg] : c_refusals)
    if (code == refused) return WinMsgBox::OpenMessage({.idMsg = idMsg, .buttonData = {eMsgBoxButton::OK}});

  if (auto* decks = UserData_Account::GetMyDeckList()) decks->SetDeckListType(DeckDefine::DECK_LIST_TYPE::NORMAL);
  // Asked before the other deck is saved, so that the choice below rests on the state at the
  // click.
  const bool isChanged = IsChanged();
  m_savesUnderway = 0;  // those before have failed
  // The exchange empties the member, so a second confirm doesn't send the other deck again. It
  // goes out before the deck that takes over the lock.
  if (const auto unlocked = std::exchange(m_deckDataUnLock, nullptr)) Save(*unlocked);
  if (isChanged)
    Save(*m_deckDataEdit);
  else
    OnClickClose();
}
void WinDeckEdit::Save(const UserData_MyDeckEdit& deck) {
  // Counted before the deck is handed over, so that a reply finds its save already in the count.
  ++m_savesUnderway;
  UserData_Account::SetConfirmEditDeckData(&deck, m_deckEditType);
}
void WinDeckEdit::Recv_Rpy_DeckSet(bool bSucc, const Rpy_DeckSet* reply) {
  // A change of name uses the same reply but is no save, so it leaves the count alone. A reply
  // without this deck's ID is ignored.
  if (reply && reply->byDeckSetType == EDECKSET_UPDATE_NAME) {
    if (!m_deckDataEdit) return;
    const auto renamed = std::ranges::find(reply->lst_deck, m_deckDataEdit->deckID(), &TDeck::byDeckIdx);
    if (renamed == reply->lst_deck.end()) return;
    m_deckDataEdit->SetDeckName(renamed->strDeckName);
    m_deckEdit->SetDeckName(renamed->strDeckName);
    return;
  }
  // With two saves underway, the first reply lowers the count to 1 and the window stays; the
  // second finds 1, lowers it to 0 and closes the window if it succeeded. After a failed last
  // reply the window stays open for another try. The count never falls below 0, even if a reply
  // comes that nobody here waits for.
  const bool isLast = m_savesUnderway <= 1;
  m_savesUnderway = std::max(0, m_savesUnderway - 1);
  if (bSucc && isLast) OnClickClose();
}

// ---- Leaving.

void WinDeckEdit::OnClickClose() {
  if (auto* decks = UserData_Account::GetMyDeckList()) decks->SetDeckListType(DeckDefine::DECK_LIST_TYPE::NORMAL);
  // The windows above this one go first, then the base closes this one.
  WindowManager::CloseOverWindows(&StaticClass());
  WinCardSelectableBase::OnClickClose();
}
bool WinDeckEdit::OnBackKey() {
  // An unchanged deck leaves the key to the base. Otherwise OnClickClose is handed to
  // WindowManager::Leave, and false is returned without asking the base.
  if (!IsChanged()) return WinCardSelectableBase::OnBackKey();
  WindowManager::Leave({this, &WinDeckEdit::OnClickClose});
  return false;
}
