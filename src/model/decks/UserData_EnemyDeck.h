#pragma once

#include <span>

#include "model/decks/DeckData.h"

class UserData_MyDeck;
struct BattleEnemyData;
struct TArenaInfo;
struct TBattle_Deck;

// An opponent's deck: his cards at the levels that they have. Those that no table knows are left out.
class UserData_EnemyDeck : public UserData_Deck {
 public:
  UserData_EnemyDeck();
  explicit UserData_EnemyDeck(const BattleEnemyData& npc);
  UserData_EnemyDeck(const BattleEnemyData& npc, int cardLevel);  // all cards at this level
  explicit UserData_EnemyDeck(const TArenaInfo& player);
  explicit UserData_EnemyDeck(const TBattle_Deck& deck);
  explicit UserData_EnemyDeck(const UserData_MyDeck& deck);
  UserData_EnemyDeck(const UserData_EnemyDeck& deck);
  // All cards with the same experience. With none, nobody knows their levels.
  UserData_EnemyDeck(std::span<const int> cardPIDs, int64_t userNo, std::string deckName, int cardExp, int deckSkillPID,
                     int deckSkillLevel, uint8_t deckSkillTurn);

  using DeckData::SetCard;
  // Answers what it costs; 0, with nothing changed, when there is no such card.
  int SetCard(int idxCell, int cardPID, int cardLevel);
  using DeckData::SetDeckSkill;
  void SetDeckSkill(int deckSkillPID, int level, uint8_t activeTurn) {
    SetDeckSkill(EnemyDeckSkill::Create(deckSkillPID, level), activeTurn);
  }

 private:
  void SetNpc(const BattleEnemyData& npc);
  void AddCard(int idxCell, int cardPID, int cardLevel) {
    SetCostSum(costSum() + SetCard(idxCell, cardPID, cardLevel));
  }
  void AddCardWithExp(int idxCell, int cardPID, int cardExp);
};
