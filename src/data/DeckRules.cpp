/*
 * Judges a deck from its cells alone and keeps nothing between calls. CheckCard gathers what one
 * card breaks as flags. CheckDeck joins these over all cells, looks for gaps besides, and turns
 * the result into one code by a fixed order.
 */
#include "data/DeckRules.h"

#include <algorithm>

#include "data/CardTables.h"

namespace {
using eFlag = DeckDefine::eCellInvalidCodeFlag;

// The cell at idxCell must hold a card, as CheckCard has made sure; it is not compared with
// itself.
bool HasClassOfAnother(const DeckRules::Cells& cells, int idxCell) {
  for (int i = 0; i < Deck::CELL_COUNT; ++i)
    if (i != idxCell && cells[idxCell]->CheckSameClass(cells[i])) return true;
  return false;
}

// Of limited cards there may be as many as the most generous of them allows. The rarest are counted by themselves.
bool IsOneTooMany(const DeckRules::Cells& cells, const MasterData_Card& card) {
  // 0 stands for a card without a limit.
  if (!card.limitedSheets) return false;
  const auto isLE = [](const MasterData_Card& each) { return each.rarityType == Card::eRarityType::LE; };
  int count = 0, countMax = 0;
  for (const MasterData_Card* other : cells) {
    if (!other || !other->limitedSheets || isLE(*other) != isLE(card)) continue;
    ++count;
    countMax = std::max<int>(countMax, other->limitedSheets);
  }
  // The card itself is in the count. Limits of 1 and 3 allow these two cards, as 2 is not above 3;
  // limits of 1 and 1 don't.
  return count > countMax;
}
}  // namespace

int DeckRules::CostSum(const Cells& cells) {
  int sum = 0;
  for (const MasterData_Card* card : cells) sum += card ? card->cost : 0;
  return sum;
}

bool DeckRules::IsGap(const Cells& cells, int idxCell) {
  if (cells[idxCell]) return false;
  // Steps of LINE_COUNT stay in the same line and go one row back each time.
  for (int behind = idxCell + Deck::LINE_COUNT; behind < Deck::CELL_COUNT; behind += Deck::LINE_COUNT)
    if (cells[behind]) return true;
  return false;
}

eFlag DeckRules::CheckRow(const MasterData_Card& card, int idxCell) {
  // In the order of row numbers, since the row is the index.
  constexpr eFlag c_refused[] = {eFlag::LimitPos_Front, eFlag::LimitPos_Middle, eFlag::LimitPos_Back};
  const int row = Deck::ConvCellIndexToRowIndex(idxCell);
  return card.IsDisablePosRow(row) ? c_refused[row] : eFlag::None;
}

eFlag DeckRules::CheckCard(const Cells& cells, int idxCell) {
  const MasterData_Card* card = cells[idxCell];
  if (!card) return eFlag::None;
  return CheckRow(*card, idxCell) | (HasClassOfAnother(cells, idxCell) ? eFlag::ExitSameClassCard : eFlag::None) |
         (IsOneTooMany(cells, *card) ? eFlag::LimitSheetCountOver : eFlag::None);
}

DeckDefine::eInvalidCode DeckRules::CheckDeck(const Cells& cells, int costMax) {
  using enum DeckDefine::eInvalidCode;
  // Must come first: an empty deck costs 0 and has no gap, so it would pass all that follows.
  if (std::ranges::count(cells, nullptr) == Deck::CELL_COUNT) return Empty;
  if (CostSum(cells) > costMax) return CostOver;
  int broken = 0;
  bool hasGap = false;
  for (int i = 0; i < Deck::CELL_COUNT; ++i) {
    broken |= static_cast<int>(CheckCard(cells, i));
    hasGap |= IsGap(cells, i);
  }
  // When several rules are broken, the order of these returns decides which one is told.
  if (broken & static_cast<int>(eFlag::ExitSameClassCard)) return SameTypeCard;
  if (hasGap) return PrevRowCellEmpty;
  if (broken & static_cast<int>(eFlag::LimitPos_Front | eFlag::LimitPos_Middle | eFlag::LimitPos_Back))
    return CardRowPosError;
  return broken & static_cast<int>(eFlag::LimitSheetCountOver) ? LimitedSheetsOver : None;
}
