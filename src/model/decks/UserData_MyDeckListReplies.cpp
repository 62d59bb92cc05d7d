/*
 * Brings the decks in line with the server's replies. Built decks go by ID: a known one is updated
 * in place, a new one is appended, and one that is gone passes through Forget, which also clears
 * the roles it had. After a removal the battle and edit decks are therefore chosen anew. Arena,
 * war and tournament decks stand apart from that list.
 */
#include <algorithm>

#include "data/WarRankTables.h"
#include "model/account/UserData_WarRank.h"
#include "model/decks/UserData_MyDeckList.h"
#include "net/records/Battle.h"
#include "net/records/Deck.h"
#include "net/records/Tournament.h"
#include "net/records/WarBattle.h"

namespace {
// Those for the arena, the war and tournaments are there from their first reply on.
template <class T>
T& Made(std::shared_ptr<T>& deck) {
  // The pointer comes by reference, so the member itself is filled and later replies reach the
  // same object.
  if (!deck) deck = std::make_shared<T>();
  return *deck;
}
}  // namespace

// The places that weren't bought tell how far the player has come in the war.
int UserData_MyDeckList::SetDeckCount(int countMax, int countBuy, UserData_WarRank* warRank) {
  m_deckCountBuy = countBuy;
  if (warRank)
    warRank->SetWarRankMax(static_cast<uint8_t>(MasterTable_WarRank::GetWarGradeByDeckCount(countMax - countBuy)));
  // The places gained: from 5 to 8 gives 3. The exchange stores the new limit and hands back the
  // old one.
  return countMax - std::exchange(m_deckCountMax, countMax);
}

UserData_MyDeckList::DeckRef UserData_MyDeckList::AddDeck(const TDeck& data, int lockDeckID) {
  DeckRef deck = GetDeckByID(data.byDeckIdx, false);
  if (deck)
    deck->UpdateDeckData(data, m_cards);
  else
    deck = m_deckList.emplace_back(std::make_shared<UserData_MyDeck>(data, m_cards));
  SetLockDeck(deck, lockDeckID);
  return deck;
}

// True when the lock moves to this deck. If it goes from deck 2 to deck 5, the call for 5 unlocks
// 2 itself, so 2 needn't be in the reply. A deck that just loses its lock gives false.
bool UserData_MyDeckList::SetLockDeck(const DeckRef& deck, int lockDeckID) {
  deck->SetLock(deck->deckID() == lockDeckID);
  if (deck == m_lockDeck) {
    if (!deck->isLock()) m_lockDeck = nullptr;
    return false;
  }
  if (!deck->isLock()) return false;
  if (m_lockDeck) m_lockDeck->SetLock(false);
  m_lockDeck = deck;
  return true;
}

void UserData_MyDeckList::RemoveDeck(uint8_t deckID) {
  const DeckRef deck = GetDeckByID(deckID, true);
  if (!deck) return;
  // There is always one.
  if (deckCountCurr() == 1) return deck->SetEmpty();
  // Worked out before Forget shifts the list. Removing index 3 leads to 2; removing index 0 gives
  // max(0, -1) = 0, where the former second deck then stands.
  const int idxBefore = std::max(0, getDeckIndex(deck) - 1);
  Forget(deck);
  m_currEditDeck = m_deckList[idxBefore];
}

// Copies that are being edited have no source any more.
void UserData_MyDeckList::Forget(const DeckRef& deck) {
  // The caller must pass a pointer of its own. Were it one of these members, it would be null
  // before the lines below use it.
  for (DeckRef* known : {&m_currBattleDeck, &m_currEditDeck, &m_lockDeck})
    if (*known == deck) *known = nullptr;
  deck->EmptyRefs();
  std::erase(m_deckList, deck);
  m_cardsInDecks.reset();
}

void UserData_MyDeckList::onRecvRemovedDeckList(const std::vector<uint8_t>& deckIDs, uint8_t lastUseDeckID) {
  for (const uint8_t deckID : deckIDs) RemoveDeck(deckID);
  // Comes after the removals, as they may have cleared the battle deck.
  SetLastUseDeck(lastUseDeckID);
}

// The list is complete: what isn't on it is gone.
void UserData_MyDeckList::Recv_Rpy_DeckList(const Rpy_DeckList& reply, UserData_WarRank* warRank) {
  SetDeckCount(reply.byDeckMaxCount, reply.byDeckBuyCount, warRank);
  // Walks through a copy, since Forget erases from the list itself.
  for (const DeckRef& deck : std::vector(m_deckList))
    if (!std::ranges::count(reply.lst_deck, deck->deckID(), &TDeck::byDeckIdx)) Forget(deck);
  for (const TDeck& deck : reply.lst_deck) AddDeck(deck, reply.iLockDeckIndex);
  // Must come before the battle deck falls back on the first entry, which has to exist.
  if (m_deckList.empty()) m_deckList.push_back(std::make_shared<UserData_MyDeck>(nullptr));
  SetLastUseDeck(reply.byLastUseDeckIndex);
  if (!m_currBattleDeck) m_currBattleDeck = m_deckList[0];
  m_currEditDeck = m_currBattleDeck;
}

bool UserData_MyDeckList::Recv_Rpy_DeckSet(const Rpy_DeckSet& reply) {
  bool isLockMoved = false;
  switch (reply.byDeckSetType) {
    case EDECKSET_CREATE:
      for (const TDeck& deck : reply.lst_deck) m_currEditDeck = AddDeck(deck, reply.iLockDeckIndex);
      // As long as it is set, GetCurrEditDeck returns it instead of the saved deck.
      m_currNewTempDeck = nullptr;
      // He had none, and an empty one stood in for them.
      if (const DeckRef standIn = GetDeckByID(DeckDefine::DECK_INDEX_INVALID, false); standIn && deckCountCurr() > 1) {
        Forget(standIn);
        if (!m_currBattleDeck) m_currBattleDeck = m_currEditDeck;
      }
      break;
    case EDECKSET_UPDATE:
    case EDECKSET_UPDATE_SKILL:
    case EDECKSET_UPDATE_NAME:
      for (const TDeck& data : reply.lst_deck) {
        const DeckRef deck = GetDeckByID(data.byDeckIdx, false);
        if (!deck) continue;
        deck->UpdateDeckData(data, m_cards);
        // Unlike ||, this calls SetLockDeck for each deck even after one has returned true.
        isLockMoved |= SetLockDeck(deck, reply.iLockDeckIndex);
      }
      break;
    case EDECKSET_DELETE:
      for (const TDeck& deck : reply.lst_deck) RemoveDeck(deck.byDeckIdx);
      // Null here means that the battle deck was among the deleted ones. RemoveDeck doesn't take
      // the last deck out, so the first can step in.
      if (!m_currBattleDeck) m_currBattleDeck = GetDeckByIndex(0, false);
      break;
  }
  return isLockMoved;
}

int UserData_MyDeckList::Recv_Rpy_Deck_Buy(const Rpy_Deck_Buy& reply, UserData_WarRank* warRank) {
  return SetDeckCount(reply.byDeckMaxCount, reply.byDeckBuyCount, warRank);
}

int UserData_MyDeckList::Recv_Rpy_War_Info(const Rpy_War_Info& reply, UserData_WarRank* warRank) {
  Made(m_warDeck).Recv_Rpy_War_Info(reply, m_cards);
  return SetDeckCount(reply.byDeckMaxCount, m_deckCountBuy, warRank);
}

void UserData_MyDeckList::SetWarDeckData(const std::vector<TDeckSlot>& slots) {
  Made(m_warDeck).SetDeckData(slots, m_cards);
}

void UserData_MyDeckList::Recv_Rpy_Arena_Info(const Rpy_Arena_Info& reply) {
  Made(m_arenaDefDeck).Recv_Rpy_Arena_Info(reply, m_cards);
}

void UserData_MyDeckList::Recv_Rpy_Arena_Defence_Deck(const Rpy_Arena_Defence_Deck& reply) {
  Made(m_arenaDefDeck).Recv_Rpy_Arena_Defence_Deck(reply, m_cards);
}

// Once emptied, the deck no longer counts as set, and the built decks move up to index 0 in the
// tournament's list.
void UserData_MyDeckList::Recv_Rpy_Tournament_Info(const Rpy_Tournament_Info& reply) {
  if (reply.byReady == ETOURNAMNET_READY)
    Made(m_tournamentDeck).Recv_Rpy_Tournament_Info(reply, m_cards);
  else
    Made(m_tournamentDeck).SetEmpty();
}

void UserData_MyDeckList::Recv_Rpy_Tournament_Ready(const Rpy_Tournament_Ready& reply) {
  Made(m_tournamentDeck)
      .SetDeckData(reply.lst_tournament_deck, m_cards, m_tournamentReserveSkillPID, m_tournamentReserveSkillTurn);
}
