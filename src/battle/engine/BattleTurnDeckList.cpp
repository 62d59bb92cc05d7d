#include "battle/engine/BattleTurnDeckList.h"

#include <algorithm>

#include "battle/engine/BattleTeamList.h"
#include "battle/engine/card/BattleCard.h"

BattleTurnCardState::BattleTurnCardState(const BattleCard& card)
    : BattleCardState(card.battleStateData()), battleStatLogData(card.statAdd().BattleStatLog_BackUp()) {}

void BattleTurnCell::ApplyCellData(const BattleArena& arena, const BattleDeckCell& cell) {
  m_dataCard = cell.cardData();
  if (m_dataCard) m_stateData = BattleArena(arena).new_object<BattleTurnCardState>(*m_dataCard);
  m_isExistFieldStatusEffect = cell.isExistFieldStatusEffect();
}

BattleTurnDeck::BattleTurnDeck(const BattleArena& arena, const BattleDeck* deck)
    : deckIndex(deck ? deck->deckIndex : -1) {
  if (deck)
    for (BattleTurnCell& cell : *this) cell.ApplyCellData(arena, *deck->GetCell(cell.cellIndex));
}

int BattleTurnDeck::GetCardCount() const {
  return static_cast<int>(std::ranges::count_if(*this, [](const BattleTurnCell& cell) { return cell.cardData(); }));
}

int BattleTurnDeck::GetAboveRarityCardCount(Card::eRarityType rarity) const {
  return static_cast<int>(std::ranges::count_if(*this, [rarity](const BattleTurnCell& cell) {
    return cell.cardData() && cell.cardData()->masterCard().GetRarity() >= rarity;
  }));
}

int BattleTurnDeck::GetDeadCardCount() const {
  return static_cast<int>(std::ranges::count_if(
      *this, [](const BattleTurnCell& cell) { return cell.cardData() && cell.cardData()->currHP() < 1; }));
}

const BattleTurnCardState* BattleTurnDeck::GetCardStat(const BattleCard* card) const {
  for (const BattleTurnCell& cell : *this)
    if (card && cell.cardData() == card) return cell.stateData();
  return nullptr;
}

BattleTurnDeckList::BattleTurnDeckList(const BattleTeamList& teamList)
    : m_left(teamList.arena(), teamList.GetDeck(0)), m_right(teamList.arena(), teamList.GetDeck(1)) {}

int BattleTurnDeckList::GetTeamCardCount(int idxTeam) const {
  const BattleTurnDeck* deck = GetTeamDeck(idxTeam);
  return deck ? deck->GetCardCount() : Battle::DEAD_CARD_COUNT_ERROR;
}

int BattleTurnDeckList::GetAboveRarityTeamCardCount(int idxTeam, Card::eRarityType rarity) const {
  const BattleTurnDeck* deck = GetTeamDeck(idxTeam);
  return deck ? deck->GetAboveRarityCardCount(rarity) : Battle::DEAD_CARD_COUNT_ERROR;
}

int BattleTurnDeckList::GetTeamDeadCardCount(int idxTeam) const {
  const BattleTurnDeck* deck = GetTeamDeck(idxTeam);
  return deck ? deck->GetDeadCardCount() : Battle::DEAD_CARD_COUNT_ERROR;
}

bool BattleTurnDeckList::IsExistCard(const BattleCard* card) const {
  const BattleTurnDeck* deck = card ? GetTeamDeck(card->teamIndex()) : nullptr;
  return deck && deck->IsExistCard(card);
}
