#pragma once

#include "battle/engine/BattleArena.h"
#include "battle/engine/BattleDeckBase.h"
#include "battle/engine/card/BattleCardState.h"
#include "battle/engine/card/BattleStatLogData.h"

class BattleDeck;
class BattleDeckCell;
class BattleTeamList;

// The board as it stood at some moment, kept for the replay. Nothing is shown before the whole battle is over, so the
// cards themselves already stand as it ended.

// A card, with the list of its statuses.
struct BattleTurnCardState : BattleCardState {
  explicit BattleTurnCardState(const BattleCard& card);
  const BattleVector<BattleStatLogData> battleStatLogData;
};

// A cell, and who stood there.
class BattleTurnCell {
 public:
  explicit BattleTurnCell(int idxCell) : cellIndex(idxCell) {}
  void ApplyCellData(const BattleArena& arena, const BattleDeckCell& cell);

  BattleCard* cardData() const { return m_dataCard; }
  const BattleTurnCardState* stateData() const { return m_stateData; }
  bool isExistFieldStatusEffect() const { return m_isExistFieldStatusEffect; }

  int cellIndex;

 private:
  BattleCard* m_dataCard = nullptr;
  const BattleTurnCardState* m_stateData = nullptr;
  bool m_isExistFieldStatusEffect = false;
};

// One side.
class BattleTurnDeck : public BattleDeckBase<BattleTurnCell> {
 public:
  BattleTurnDeck(const BattleArena& arena, const BattleDeck* deck);

  int GetCardCount() const;
  int GetAboveRarityCardCount(Card::eRarityType rarity) const;
  int GetDeadCardCount() const;  // of those that are dead when asked
  const BattleTurnCardState* GetCardStat(const BattleCard* card) const;

  int deckIndex = -1;  // -1 when there was no deck
};

// Both sides.
class BattleTurnDeckList {
 public:
  explicit BattleTurnDeckList(const BattleTeamList& teamList);

  const BattleTurnDeck* GetTeamDeck(int idxTeam) const {
    return idxTeam == 0 ? &m_left : idxTeam == 1 ? &m_right : nullptr;
  }
  // 100 for a team that doesn't exist.
  int GetTeamCardCount(int idxTeam) const;
  int GetAboveRarityTeamCardCount(int idxTeam, Card::eRarityType rarity) const;
  int GetTeamDeadCardCount(int idxTeam) const;
  bool IsExistCard(const BattleCard* card) const;

 private:
  BattleTurnDeck m_left;
  BattleTurnDeck m_right;
};
