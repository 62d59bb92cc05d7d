/*
 * Keeps two lists of decks for practice battles, one for each side, and the pair chosen to fight.
 * Both start from the player's own decks; a reply rebuilds the opponent's list and appends the
 * decks of others. The lists themselves never trade contents when the sides change places:
 * m_isPosChanged only decides which one GetDecks takes for which side.
 */
#include "model/battles/UserData_TestBattle.h"

#include "model/account/UserData_Account.h"
#include "model/battles/BattlePlayData.h"

std::shared_ptr<UserData_TestBattle> UserData_TestBattle::Create() {
  if (!s_instance) s_instance = std::make_shared<UserData_TestBattle>();
  return s_instance;
}

UserData_TestBattle::UserData_TestBattle() : UserData_BattleDeckListBase({Battle::eModeType::TEST_BATTLE}) {
  for (int i = 0; i < UserData_Account::GetDeckCount(); ++i)
    m_battleDecks.push_back(
        std::make_shared<UserData_TestBattleDeck>(*UserData_Account::GetDeckByIndex(i, false), ESELF_BATTLE));
  // Copies the pointers, not the decks. This list stays whole when m_battleDecks is later rebuilt,
  // and it must be filled before the next line, which reads it.
  m_myBattleDecksOrginal = m_battleDecks;
  m_enemyBattleDecks = MakeEnemyBattleDeckList(ESELF_BATTLE);
}

std::vector<UserData_TestBattle::DeckRef> UserData_TestBattle::MakeEnemyBattleDeckList(ETEST_BATTLE type) const {
  std::vector<DeckRef> decks;
  for (const DeckRef& deck : m_myBattleDecksOrginal)
    decks.push_back(std::make_shared<UserData_TestBattleDeck>(*deck, type));
  return decks;
}

UserData_TestBattle::DeckRef UserData_TestBattle::GetDeck(bool bEnemy, int i) const {
  // GetDecks returns a reference to a list that replies rebuild, so the index is checked against
  // its present size.
  return i >= 0 && i < GetDeckCount(bEnemy) ? GetDecks(bEnemy)[i] : nullptr;
}

void UserData_TestBattle::SetRightBattleDeck(int idxDeck) {
  DeckRef deck = GetDeck(true, idxDeck);
  // Braced values are evaluated from left to right, so deck is tested before it is moved away. An
  // index out of range gives -1 and null.
  m_right = {deck ? idxDeck : -1, std::move(deck)};
}

void UserData_TestBattle::SetBattleDeckInfo(int idxLeft, DeckRef left, int idxRight, DeckRef right) {
  m_left = {idxLeft, std::move(left)};
  m_right = {idxRight, std::move(right)};
}

std::shared_ptr<BattlePlayData> UserData_TestBattle::CreateBattlePlayData() {
  if (!m_left.deck || !m_right.deck) return nullptr;
  return std::make_shared<BattlePlayData>(*m_left.deck, *m_right.deck, battleRandomSeed());
}

std::vector<TTEST_BATTLE> UserData_TestBattle::GetTestBattleUserList(int leftDeckIdx, int rightDeckIdx) const {
  std::vector<TTEST_BATTLE> users;
  for (const DeckRef& deck : {GetDeck(true, rightDeckIdx), GetDeck(false, leftDeckIdx)}) {
    if (!deck) continue;
    // Ownership goes by user number, whatever type the deck was made with.
    const bool isMine = deck->userNo() == UserData_Account::userNo();
    users.push_back({static_cast<uint8_t>(isMine ? ESELF_BATTLE : deck->TestBattleType()), deck->userNo()});
  }
  return users;
}

void UserData_TestBattle::RemoveFriendDeck() {
  for (const DeckRef& fought : {m_left.deck, m_right.deck})
    if (fought && fought->TestBattleType() == EFRIEND_BATTLE) {
      // Compares pointers, so just the deck that fought goes. Both lists are searched, as either
      // may have been the opponent's. The chosen pair still holds its pointers.
      std::erase(m_battleDecks, fought);
      std::erase(m_enemyBattleDecks, fought);
    }
}

void UserData_TestBattle::Recv_Rpy_Test_Battle(const Rpy_Test_Battle& reply) {
  const auto type = static_cast<ETEST_BATTLE>(reply.byTestBattleType);
  // The list that GetDecks(true) would give; it is replaced as a whole, so decks from an earlier
  // reply don't pile up.
  std::vector<DeckRef>& decks = m_isPosChanged ? m_battleDecks : m_enemyBattleDecks;
  decks = MakeEnemyBattleDeckList(reply.lst_battle_userinfo.empty() ? type : ESELF_BATTLE);
  for (const TBattle_Deck& deck : reply.lst_battle_userinfo)
    decks.push_back(std::make_shared<UserData_TestBattleDeck>(deck, type));
}
