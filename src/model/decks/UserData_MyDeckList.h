#pragma once

#include <optional>
#include <unordered_map>

#include "model/decks/AddExpCardInfo.h"
#include "model/decks/UserData_MyDeckEdit.h"

class UserData_WarRank;
struct Rpy_Card_Enhance;
struct Rpy_DeckList;
struct Rpy_DeckSet;
struct Rpy_Deck_Buy;
struct Rpy_Tournament_Ready;

// The player's decks: those that he has built, and those that stand for him in the arena, in the war and in a
// tournament.
//
// Of those that he has built one fights, and one is under his hands: the edit deck, which windows show and change
// through copies. One may be locked.
class UserData_MyDeckList {
 public:
  using DeckRef = std::shared_ptr<UserData_MyDeck>;
  using DeckEditRef = std::shared_ptr<UserData_MyDeckEdit>;

  explicit UserData_MyDeckList(const UserData_MyCardList& cards) : m_cards(cards) {}

  int deckCountMax() const { return m_deckCountMax; }  // how many he may have
  int deckCountBuy() const { return m_deckCountBuy; }  // how many of these he has bought
  int deckCountCurr() const { return static_cast<int>(m_deckList.size()); }

  const DeckRef& currBattleDeck() const { return m_currBattleDeck; }
  const DeckRef& GetLockDeck() const { return m_lockDeck; }
  const std::shared_ptr<UserData_MyArenaDefDeck>& arenaDefDeck() const { return m_arenaDefDeck; }
  const std::shared_ptr<UserData_MyWarDeck>& warDeck() const { return m_warDeck; }
  const std::shared_ptr<UserData_MyTournamentDeck>& tournamentDeck() const { return m_tournamentDeck; }

  // Null and -1 for those that aren't there.
  DeckRef GetDeckByIndex(int idxDeck, bool bSetAsCurrEditDeck);
  DeckRef GetDeckByID(uint8_t deckID, bool bSetAsCurrEditDeck);
  int GetCurrBattleDeckIndex() const { return getDeckIndex(m_currBattleDeck); }
  int GetCurrEditDeckIndex() const { return getDeckIndex(m_currEditDeck); }
  // Decks for a tournament: in front of the others stands the one that fights there already.
  int tournamentDeckCount() const { return deckCountCurr() + IsTournamentDeckSet(); }
  DeckRef GetTournamentDeckByIndex(int idxDeck, bool bSetAsCurrEditDeck);
  int GetCurrEditTournamentDeckIndex() const { return GetCurrEditDeckIndex() + IsTournamentDeckSet(); }
  // How many decks fall apart without it: those that he has built, and one that he has only for the arena.
  int CountDecksWith(const UserData_MyCard& card) const;
  bool IsDeckSetCard(const UserData_MyCard& card) const { return CountDecksWith(card) > 0; }
  // Whether he would still have a deck: each that holds one of these cards falls apart with it.
  bool IsDeckLeftWithout(const std::vector<std::shared_ptr<UserData_MyCard>>& cards) const;

  // What the list of decks is open for.
  DeckDefine::DECK_LIST_TYPE eDeckListType() const { return m_eDeckListType; }
  void SetDeckListType(DeckDefine::DECK_LIST_TYPE type) { m_eDeckListType = type; }

  // The edit deck, or a new one that isn't saved yet.
  DeckRef GetCurrEditDeck();
  bool IsBattleDeckEdit() const { return m_currBattleDeck && m_currBattleDeck == m_currEditDeck; }
  // With the cards of another, or without any. Null when he has as many as he may have.
  DeckRef CreateNewDeckTempForEdit(const UserData_MyDeck* src);
  void SetBattleDeckToEditDeck();
  void SetEditDeckToBattleDeck();
  void InitWarDeckEdit() { m_warEditDeck = std::make_shared<UserData_MyDeckEdit>(m_warDeck.get()); }
  void InitTournamentDeckEdit() {
    m_tournamentEditDeck = std::make_shared<UserData_MyDeckEdit>(m_tournamentDeck.get());
  }
  const DeckEditRef& GetWarDeckEdit() const { return m_warEditDeck; }
  const DeckEditRef& GetTournamentDeckEdit() const { return m_tournamentEditDeck; }

  // Asks the server to keep it; without a deck, the new one is given up.
  void SetConfirmEditDeckData(const UserData_MyDeckEdit* editDeck, DeckDefine::DECK_EDIT_TYPE eDeckEditType);
  void RemoveCurrEditDeck() const;
  // What goes with the deck that is being sent to a tournament.
  void SetReserveTournamentDeckSkill(int deckSkillPID, uint8_t activeTurn);

  void Recv_Rpy_DeckList(const Rpy_DeckList& reply, UserData_WarRank* warRank);
  bool Recv_Rpy_DeckSet(const Rpy_DeckSet& reply);  // whether another deck is locked now
  // How many more decks he may have.
  int Recv_Rpy_Deck_Buy(const Rpy_Deck_Buy& reply, UserData_WarRank* warRank);
  int Recv_Rpy_War_Info(const Rpy_War_Info& reply, UserData_WarRank* warRank);
  void SetWarDeckData(const std::vector<TDeckSlot>& slots);
  void Recv_Rpy_Arena_Info(const Rpy_Arena_Info& reply);
  void Recv_Rpy_Arena_Defence_Deck(const Rpy_Arena_Defence_Deck& reply);
  void Recv_Rpy_Tournament_Info(const Rpy_Tournament_Info& reply);
  void Recv_Rpy_Tournament_Ready(const Rpy_Tournament_Ready& reply);
  // Cards have been used up, and these decks have fallen apart.
  void onRecvRemovedDeckList(const std::vector<uint8_t>& deckIDs, uint8_t lastUseDeckID);
  void SetLastUseDeck(uint8_t deckID) { m_currBattleDeck = GetDeckByID(deckID, false); }
  // All cards that have fought gain the same.
  std::vector<AddExpCardInfo> Recv_Rpy_BattlePlayResult(int addCardExp);

 private:
  int getDeckIndex(const DeckRef& deck) const;
  bool IsTournamentDeckSet() const { return m_tournamentDeck && !m_tournamentDeck->IsEmpty(); }
  int SetDeckCount(int countMax, int countBuy, UserData_WarRank* warRank);
  DeckRef AddDeck(const TDeck& data, int lockDeckID);
  bool SetLockDeck(const DeckRef& deck, int lockDeckID);
  void RemoveDeck(uint8_t deckID);
  void Forget(const DeckRef& deck);
  void CollectCardsInDecks() const;

  const UserData_MyCardList& m_cards;
  int m_deckCountMax = DeckDefine::DECK_COUNT_MAX_INIT, m_deckCountBuy = 0;
  std::vector<DeckRef> m_deckList;  // as they came
  // Lists ask it of every card. Empty when decks have gone since, and out of date when cards have been set.
  mutable std::optional<std::unordered_map<const UserData_MyCard*, int>> m_cardsInDecks;
  mutable uint64_t m_cardsInDecksChangeCount = 0;
  DeckRef m_currBattleDeck, m_currEditDeck, m_lockDeck;
  DeckRef m_currNewTempDeck;
  DeckDefine::DECK_LIST_TYPE m_eDeckListType = DeckDefine::DECK_LIST_TYPE::NORMAL;

  std::shared_ptr<UserData_MyArenaDefDeck> m_arenaDefDeck;
  std::shared_ptr<UserData_MyWarDeck> m_warDeck;
  std::shared_ptr<UserData_MyTournamentDeck> m_tournamentDeck;
  DeckEditRef m_warEditDeck, m_tournamentEditDeck;
  int m_tournamentReserveSkillPID = 0;
  uint8_t m_tournamentReserveSkillTurn = 0;
};
