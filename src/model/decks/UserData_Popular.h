#pragma once

#include <array>

#include "battle/engine/Deck.h"
#include "data/CardTables.h"
#include "net/records/Ranking.h"

struct MasterData_DeckSkill;

// A card that many play, with its place in the ranking.
class UserData_PopularCard {
 public:
  explicit UserData_PopularCard(const TRANK_CARD_USE_RATE& rankingData) { SetRankingData(rankingData); }
  void SetRankingData(const TRANK_CARD_USE_RATE& rankingData);

  const TRANK_CARD_USE_RATE& popularCardRankingData() const { return m_popularCardRankingData; }
  const MasterData_Card* masterCardData() const { return m_masterCardData; }
  // Empty, or as of a common card, for one that no table knows.
  std::string GetCardNameText() const;
  std::string GetCardRarityText() const;
  Card::eCardType GetCardType() const;
  std::string GetCardPackName() const;
  std::string GetCardSummonText() const;

 private:
  TRANK_CARD_USE_RATE m_popularCardRankingData;
  const MasterData_Card* m_masterCardData = nullptr;
};

// A deck that many play.
class UserData_PopularDeck {
 public:
  using CardArray = std::array<const MasterData_Card*, Deck::CELL_COUNT>;  // null where nobody stands

  explicit UserData_PopularDeck(const TRANK_DECK_USE_RATE& rankingData) { SetRankingData(rankingData); }
  void SetRankingData(const TRANK_DECK_USE_RATE& rankingData);

  const TRANK_DECK_USE_RATE& popularDeckRankingData() const { return m_popularDeckRankingData; }
  const CardArray& deckData() const { return m_lstMasterCard; }
  const MasterData_DeckSkill* deckSkillData() const { return m_deckSkillData; }

 private:
  TRANK_DECK_USE_RATE m_popularDeckRankingData;
  CardArray m_lstMasterCard{};
  const MasterData_DeckSkill* m_deckSkillData = nullptr;
};
