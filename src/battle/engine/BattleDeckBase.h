#pragma once

#include <array>
#include <utility>

#include "battle/engine/Deck.h"

class BattleCard;

// Nine cells, live or as they stood at some moment.
template <class Cell>
class BattleDeckBase {
 public:
  Cell* GetCell(int idxCell) { return IsCell(idxCell) ? &m_cellData[idxCell] : nullptr; }
  const Cell* GetCell(int idxCell) const { return IsCell(idxCell) ? &m_cellData[idxCell] : nullptr; }
  BattleCard* GetCard(int idxCell) const { return IsCell(idxCell) ? m_cellData[idxCell].cardData() : nullptr; }
  BattleCard* GetCard(int idxRow, int idxLine) const { return GetCard(Deck::ConvToCellIndex(idxRow, idxLine)); }
  bool IsExistCard(const BattleCard* card) const {
    for (const Cell& cell : m_cellData)
      if (card && cell.cardData() == card) return true;
    return false;
  }

  auto begin() { return m_cellData.begin(); }
  auto end() { return m_cellData.end(); }
  auto begin() const { return m_cellData.begin(); }
  auto end() const { return m_cellData.end(); }

 protected:
  template <class... A>
  explicit BattleDeckBase(const A&... arguments)
      : BattleDeckBase(std::make_integer_sequence<int, Deck::CELL_COUNT>(), arguments...) {}

 private:
  template <int... i, class... A>
  explicit BattleDeckBase(std::integer_sequence<int, i...>, const A&... arguments)
      : m_cellData{Cell(i, arguments...)...} {}
  static bool IsCell(int idxCell) { return idxCell >= 0 && idxCell < Deck::CELL_COUNT; }

  std::array<Cell, Deck::CELL_COUNT> m_cellData;
};
