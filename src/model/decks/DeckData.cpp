/*
 * Reads and writes a deck's cards by cell index, treating an index without a cell as empty, and
 * picks the card that stands for the deck.
 */
#include "model/decks/DeckData.h"

#include <algorithm>

std::shared_ptr<UserData_Card> DeckData::GetCard(int idxCell) const {
  const DeckCellData* cell = GetCell(idxCell);
  return cell ? cell->dataCardCommon() : nullptr;
}

void DeckData::SetCard(int idxCell, const std::shared_ptr<UserData_Card>& card) {
  if (DeckCellData* cell = GetCell(idxCell)) cell->SetCard(card);
}

bool DeckData::IsEmpty() const {
  return std::ranges::all_of(m_cells, [](const auto& cell) { return cell->isEmpty(); });
}

void DeckData::ReplaceFrom(const DeckData& src, bool bReplaceDeckName) {
  if (bReplaceDeckName) {
    m_userNo = src.m_userNo;
    m_deckName = src.m_deckName;
  }
  SetDeckSkill(src.m_deckSkill, src.m_deckSkillActiveTurn);
  // Cells are matched by index, so one that this deck lacks is passed over; the cards are shared,
  // not copied.
  for (const auto& cell : src.m_cells) SetCard(cell->cellIndex(), cell->dataCardCommon());
}

std::shared_ptr<UserData_Card> UserData_Deck::GetMainCard() const {
  std::shared_ptr<UserData_Card> main;
  IterateCells([&](const DeckCellData& cell) {
    auto card = cell.dataCardCommon();
    // main is still null for the first card, so the comparison has to accept null.
    if (card && card->IsMoreRareThanForDeckMainCard(main.get())) main = std::move(card);
  });
  return main;
}
