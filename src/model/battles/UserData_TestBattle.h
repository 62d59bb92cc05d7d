#pragma once

#include "model/battles/UserData_Battle.h"
#include "model/decks/UserData_EnemyDeck.h"

// A deck for practice: the player's own, a friend's, or one of somebody in his union.
class UserData_TestBattleDeck : public UserData_EnemyDeck {
 public:
  template <class Source>  // whatever a UserData_EnemyDeck is made from
  UserData_TestBattleDeck(const Source& deck, ETEST_BATTLE type) : UserData_EnemyDeck(deck), m_testBattleType(type) {}

  ETEST_BATTLE TestBattleType() const { return m_testBattleType; }

 private:
  const ETEST_BATTLE m_testBattleType;
};

// A battle for practice, in which any two decks meet. There is one as long as its window is open.
class UserData_TestBattle : public UserData_BattleDeckListBase<UserData_TestBattleDeck> {
 public:
  using DeckRef = std::shared_ptr<UserData_TestBattleDeck>;

  static std::shared_ptr<UserData_TestBattle> Create();  // or the one that there is
  static void Destroy() { s_instance = nullptr; }

  UserData_TestBattle();

  // The player's side and the opponent's have a list each, and can change places.
  bool isPosChanged() const { return m_isPosChanged; }
  void TogglePosChange() { m_isPosChanged = !m_isPosChanged; }
  const std::vector<DeckRef>& GetDecks(bool bEnemy) const {
    return m_isPosChanged == bEnemy ? m_battleDecks : m_enemyBattleDecks;
  }
  using UserData_BattleDeckListBase::GetDeck;
  using UserData_BattleDeckListBase::GetDeckCount;
  int GetDeckCount(bool bEnemy) const { return static_cast<int>(GetDecks(bEnemy).size()); }
  DeckRef GetDeck(bool bEnemy, int i) const;

  // Those that fight; -1 and null for none.
  int GetBattleDeckIndex(bool bEnemy) const { return bEnemy ? m_right.index : m_left.index; }
  void SetRightBattleDeck(int idxDeck);
  void SetBattleDeckInfo(int idxLeft, DeckRef left, int idxRight, DeckRef right);
  void ClearBattleDeckInfo() { m_left = m_right = {}; }
  std::shared_ptr<BattlePlayData> CreateBattlePlayData() override;

  // Whom these decks belong to, the opponent's first.
  std::vector<TTEST_BATTLE> GetTestBattleUserList(int leftDeckIdx, int rightDeckIdx) const;
  // A friend can be fought once: his deck is gone afterwards.
  void RemoveFriendDeck();

  // Decks of others join the player's own on the opponent's side.
  void Recv_Rpy_Test_Battle(const Rpy_Test_Battle& reply);

 private:
  struct Chosen {
    int index = -1;
    DeckRef deck;
  };

  static inline std::shared_ptr<UserData_TestBattle> s_instance;

  std::vector<DeckRef> MakeEnemyBattleDeckList(ETEST_BATTLE type) const;

  std::vector<DeckRef> m_myBattleDecksOrginal, m_enemyBattleDecks;
  bool m_isPosChanged = false;
  Chosen m_left, m_right;
};
