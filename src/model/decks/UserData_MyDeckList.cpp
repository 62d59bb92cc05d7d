/*
 * Finds the player's decks by index, ID or role, and turns his changes into requests to the
 * server. Battle deck and edit deck are shared pointers, so a change to a deck shows wherever it
 * is held. Saving and deleting send a request and leave the list as it is; the list changes when
 * the reply comes in. How many decks hold a card is counted in one pass and kept until decks or
 * their cards change.
 */
#include "model/decks/UserData_MyDeckList.h"

#include <algorithm>

#include "framework/texts/MasterTable_TextBase.h"
#include "net/messages/NetManager_GS.h"
#include "net/records/Battle.h"
#include "net/records/Deck.h"
#include "util/Format.h"

// Compares pointers, not cards, so a new deck that isn't saved yet gives -1, as null does.
int UserData_MyDeckList::getDeckIndex(const DeckRef& deck) const {
  const auto found = std::ranges::find(m_deckList, deck);
  return found == m_deckList.end() ? -1 : static_cast<int>(found - m_deckList.begin());
}

UserData_MyDeckList::DeckRef UserData_MyDeckList::GetDeckByIndex(int idxDeck, bool bSetAsCurrEditDeck) {
  // An index out of range leaves the edit deck as it was, even with the flag set.
  if (idxDeck < 0 || idxDeck >= deckCountCurr()) return nullptr;
  if (bSetAsCurrEditDeck) m_currEditDeck = m_deckList[idxDeck];
  return m_deckList[idxDeck];
}

UserData_MyDeckList::DeckRef UserData_MyDeckList::GetDeckByID(uint8_t deckID, bool bSetAsCurrEditDeck) {
  const auto found = std::ranges::find(m_deckList, deckID, [](const DeckRef& deck) { return deck->deckID(); });
  return GetDeckByIndex(found == m_deckList.end() ? -1 : static_cast<int>(found - m_deckList.begin()),
                        bSetAsCurrEditDeck);
}

UserData_MyDeckList::DeckRef UserData_MyDeckList::GetTournamentDeckByIndex(int idxDeck, bool bSetAsCurrEditDeck) {
  if (idxDeck == 0 && IsTournamentDeckSet()) return m_tournamentDeck;
  // The bool counts as 1 or 0. With a tournament deck set, index 1 is the first built deck (1 - 1
  // = 0); without one, index 0 is.
  return GetDeckByIndex(idxDeck - IsTournamentDeckSet(), bSetAsCurrEditDeck);
}

int UserData_MyDeckList::CountDecksWith(const UserData_MyCard& card) const {
  if (!m_cardsInDecks || m_cardsInDecksChangeCount != DeckCellData::ChangeCount()) CollectCardsInDecks();
  const auto found = m_cardsInDecks->find(&card);
  return found == m_cardsInDecks->end() ? 0 : found->second;
}

bool UserData_MyDeckList::IsDeckLeftWithout(const std::vector<std::shared_ptr<UserData_MyCard>>& cards) const {
  // One deck free of all these cards is enough. If they sit in decks 1 and 2, a third without them
  // makes it true. With no decks at all it is true as well.
  return m_deckList.empty() || std::ranges::any_of(m_deckList, [&](const DeckRef& deck) {
           return std::ranges::none_of(cards, [&](const auto& card) { return deck->IsContainCard(*card); });
         });
}

void UserData_MyDeckList::CollectCardsInDecks() const {
  m_cardsInDecks.emplace();
  const auto collect = [this](const UserData_MyDeckData& deck) {
    for (const auto& card : deck.GetCardList()) ++(*m_cardsInDecks)[card.get()];
  };
  for (const DeckRef& deck : m_deckList) collect(*deck);
  // Whoever has set none defends himself with one of these.
  const auto isDefence = [this](const DeckRef& deck) { return deck->GetCardList() == m_arenaDefDeck->GetCardList(); };
  // Counted when its cards match no built deck; otherwise one and the same line-up would count
  // twice.
  if (m_arenaDefDeck && std::ranges::none_of(m_deckList, isDefence)) collect(*m_arenaDefDeck);
  m_cardsInDecksChangeCount = DeckCellData::ChangeCount();
}

UserData_MyDeckList::DeckRef UserData_MyDeckList::GetCurrEditDeck() {
  if (m_currNewTempDeck) return m_currNewTempDeck;
  // The choice is stored, so that GetCurrEditDeckIndex agrees with the deck returned here.
  if (!m_currEditDeck) m_currEditDeck = m_currBattleDeck;
  return m_currEditDeck;
}

UserData_MyDeckList::DeckRef UserData_MyDeckList::CreateNewDeckTempForEdit(const UserData_MyDeck* src) {
  // Dropped before the limit is checked: an earlier new deck is gone even when this returns null.
  m_currNewTempDeck = nullptr;
  if (deckCountCurr() >= m_deckCountMax) return nullptr;
  m_currNewTempDeck = std::make_shared<UserData_MyDeck>(src);
  // The new deck isn't in the list, so with 3 decks built the number in its name is 3.
  m_currNewTempDeck->SetDeckName(Format("{0} {1}", MasterTable_TextBase::GetText("UI00016"), deckCountCurr()));
  return m_currNewTempDeck;
}

void UserData_MyDeckList::SetBattleDeckToEditDeck() {
  if (m_currBattleDeck) m_currEditDeck = m_currBattleDeck;
}

// Not a new one: it can't fight before the server has it.
void UserData_MyDeckList::SetEditDeckToBattleDeck() {
  if (!m_currEditDeck) m_currEditDeck = m_currBattleDeck;
  m_currBattleDeck = m_currEditDeck;
}

void UserData_MyDeckList::SetConfirmEditDeckData(const UserData_MyDeckEdit* editDeck,
                                                 DeckDefine::DECK_EDIT_TYPE eDeckEditType) {
  if (!editDeck) {
    m_currNewTempDeck = nullptr;
    if (m_lockDeck) m_lockDeck->SetLock(true);  // the window may have taken it for one that wasn't saved
    return;
  }
  const int deckSkillPID = editDeck->deckSkill() ? editDeck->deckSkill()->skillPID() : 0;
  const uint8_t activeTurn = editDeck->deckSkill() ? editDeck->deckSkillActiveTurn() : 0;
  if (eDeckEditType == DeckDefine::DECK_EDIT_TYPE::ARENA_DEF) {
    NetManager_GS::Send_Req_Arena_Defence_Deck(
        {.iDeckSkillPID = deckSkillPID, .byDeckSkillTurn = activeTurn, .lst_def_deck = editDeck->GetDeckSlotList()});
    return;
  }
  // A new deck has no ID yet, so 0 goes out in its place and the type asks for a new one. The
  // reply brings the deck with its ID.
  const bool isNew = editDeck->deckID() == DeckDefine::DECK_INDEX_INVALID;
  NetManager_GS::Send_Req_DeckSet({.byDeckSetType = static_cast<uint8_t>(isNew ? EDECKSET_CREATE : EDECKSET_UPDATE),
                                   .byLock = editDeck->isLock(),
                                   .tDeck = {.byDeckIdx = isNew ? uint8_t(0) : editDeck->deckID(),
                                             .iDeckSkillPID = deckSkillPID,
                                             .byDeckSkillTurn = activeTurn,
                                             .strDeckName = editDeck->deckName(),
                                             .lst_DeckSlot = editDeck->GetDeckSlotList()}});
}

void UserData_MyDeckList::RemoveCurrEditDeck() const {
  // Takes m_currEditDeck itself, not GetCurrEditDeck, so a new deck that isn't saved is passed
  // over.
  if (m_currEditDeck)
    NetManager_GS::Send_Req_DeckSet(
        {.byDeckSetType = EDECKSET_DELETE, .tDeck = {.byDeckIdx = m_currEditDeck->deckID()}});
}

// Held until Recv_Rpy_Tournament_Ready puts them on the deck, so they must be set before that
// reply comes.
void UserData_MyDeckList::SetReserveTournamentDeckSkill(int deckSkillPID, uint8_t activeTurn) {
  m_tournamentReserveSkillPID = deckSkillPID;
  m_tournamentReserveSkillTurn = activeTurn;
}

std::vector<AddExpCardInfo> UserData_MyDeckList::Recv_Rpy_BattlePlayResult(int addCardExp) {
  std::vector<AddExpCardInfo> grown;
  if (!m_currBattleDeck) return grown;
  for (const auto& card : m_currBattleDeck->GetCardList()) {
    // Read before AddExp changes the card in place; afterwards the old values would be gone.
    const int level = card->level(), expTotal = card->expTotal();
    const float expRate = card->expRate();
    card->AddExp(addCardExp, true);
    grown.emplace_back(card, level, expTotal, expRate);
  }
  return grown;
}
