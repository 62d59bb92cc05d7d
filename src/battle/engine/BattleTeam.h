#pragma once

#include "battle/engine/BattleDeck.h"

class BattleTeamList;

// The enemies of a stage, each with a deck of its own.
struct StageEnemies {
  const IMasterDataStage* stage;
  int npcForceLevel;  // from 1 on all of them have this level
};

// One side with all its decks, in the order in which they fight. One deck at a time stands on the board.
class BattleTeam {
 public:
  BattleTeam(BattleTeamList& teamList, int idxTeam, const BattleDeckInfo& info);
  // One deck for each of the enemies that there is; a missing stage has none.
  BattleTeam(BattleTeamList& teamList, int idxTeam, const StageEnemies& enemies);
  BattleTeam(BattleTeamList& teamList, int idxTeam, const BattlePlayFileData& playDataFile);

  bool isLeftDeck() const { return Battle::IsLeftDeck(teamIndex); }
  BattleTeamList& teamList() const { return m_teamList; }
  int Count() const { return static_cast<int>(m_deckData.size()); }
  BattleDeck* GetDeck(int i) const { return i >= 0 && i < Count() ? m_deckData[i] : nullptr; }
  int currDeckIndex() const { return m_currActiveDeckIndex; }
  BattleDeck* currDeckData() const { return m_currDeck; }

  bool SetNextDeck();
  bool IsAllDead() const { return !currDeckData() || currDeckData()->IsAllDead(); }

  const int teamIndex;

 private:
  template <class... A>
  void AddDeck(int idxDeck, const A&... arguments);
  void SetCurrDeck(int i);

  BattleTeamList& m_teamList;
  BattleVector<BattleDeck*> m_deckData;
  int m_currActiveDeckIndex = -1;
  BattleDeck* m_currDeck = nullptr;  // null after the last one
};
