#pragma once

#include "data/DeckDefine.h"
#include "model/decks/DeckData.h"

class UserData_MyCardList;
struct Rpy_Arena_Defence_Deck;
struct Rpy_Arena_Info;
struct Rpy_Tournament_Info;
struct Rpy_War_Info;
struct TDeck;
struct TDeckSlot;

// What all decks of the player have in common, those that he is working on included: their cards are copies that he
// owns.
class UserData_MyDeckData : public UserData_Deck {
 public:
  using CardList = std::vector<std::shared_ptr<UserData_MyCard>>;

  // The server's number for it; DECK_INDEX_INVALID while it has none.
  uint8_t deckID() const { return m_deckID; }
  bool isLock() const override { return m_isLock; }
  void SetLock(bool isLock) { m_isLock = isLock; }

  CardList GetCardList() const;  // by their ids
  bool IsContainCard(const UserData_MyCard& card) const;
  // Sums up anew what they cost.
  int AccumCost();

  // One that the player has learned, or none.
  virtual void SetDeckSkill(int deckSkillPID, uint8_t activeTurn);

  // The player has typed a name. Afterwards it reads as the input field is to show it.
  virtual void OnDeckNameEditConfirm(std::string& /*deckName*/) {}

 protected:
  UserData_MyDeckData(uint8_t deckID, Cells cells);  // of MyDeckCellData
  const std::shared_ptr<UserData_MyCard>& MyCard(int idxCell) const {
    return static_cast<const MyDeckCellData*>(GetCell(idxCell))->dataCard();
  }
  // Cuts a name that is too long, and brings back the present one in place of none. Whether it is another name.
  bool CheckDeckNameLength(std::string& deckName) const;
  void ReplaceDataFrom(const UserData_MyDeckData& src, bool bReplaceDeckName);

 private:
  const uint8_t m_deckID;
  bool m_isLock = false;
};

// One that the server keeps.
class UserData_MyDeckBase : public UserData_MyDeckData {
 public:
  virtual void SetEmpty();

 protected:
  explicit UserData_MyDeckBase(uint8_t deckID) : UserData_MyDeckData(deckID, MakeCells<MyDeckCellData>()) {}
  // Places that the list doesn't reach stay as they are.
  void UpdateDeckCellData(const std::vector<TDeckSlot>& slots, const UserData_MyCardList& cards);
};

// One of the decks that the player has built.
class UserData_MyDeck : public UserData_MyDeckBase {
 public:
  UserData_MyDeck(const TDeck& data, const UserData_MyCardList& cards);
  // A new one with the cards of another, or without any.
  explicit UserData_MyDeck(const UserData_MyDeck* src);

  // As last set, whether the player has that skill or not.
  int deckSkillPID() const { return m_deckSkillPID; }

  void UpdateDeckData(const TDeck& data, const UserData_MyCardList& cards);
  void SetDeckSkill(int deckSkillPID, uint8_t activeTurn) override;
  void SetEmpty() override;

  // Both ask the server, whose reply changes the deck.
  void OnDeckNameEditConfirm(std::string& deckName) override;
  bool SaveDeckSkill(int deckSkillPID, uint8_t activeTurn) const;  // true when there is nothing to save

 private:
  int m_deckSkillPID = 0;
};

// The one that fights in the current tournament.
class UserData_MyTournamentDeck : public UserData_MyDeck {
 public:
  UserData_MyTournamentDeck() : UserData_MyDeck(nullptr) {}
  void Recv_Rpy_Tournament_Info(const Rpy_Tournament_Info& reply, const UserData_MyCardList& cards);
  void SetDeckData(const std::vector<TDeckSlot>& slots, const UserData_MyCardList& cards, int deckSkillPID,
                   uint8_t activeTurn);
};

// The one that others meet in the arena.
class UserData_MyArenaDefDeck : public UserData_MyDeckBase {
 public:
  UserData_MyArenaDefDeck() : UserData_MyDeckBase(DeckDefine::DECK_INDEX_INVALID) {}
  void Recv_Rpy_Arena_Info(const Rpy_Arena_Info& reply, const UserData_MyCardList& cards);
  void Recv_Rpy_Arena_Defence_Deck(const Rpy_Arena_Defence_Deck& reply, const UserData_MyCardList& cards);
};

// The one that fights in the war.
class UserData_MyWarDeck : public UserData_MyDeckBase {
 public:
  UserData_MyWarDeck() : UserData_MyDeckBase(1) {}
  void Recv_Rpy_War_Info(const Rpy_War_Info& reply, const UserData_MyCardList& cards);
  void SetDeckData(const std::vector<TDeckSlot>& slots, const UserData_MyCardList& cards) {
    UpdateDeckCellData(slots, cards);
  }
};
