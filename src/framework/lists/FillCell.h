#pragma once

#include "framework/lists/UIScrollCell.h"

// Shows an entry of a list on a cell that can show one; for SetEventFunction.
template <class Cell, class List>
void FillCell(UIScrollCell& cell, int idx, const List& list) {
  auto* shown = dynamic_cast<Cell*>(&cell);
  if (shown && idx >= 0 && idx < std::ssize(list)) shown->SetData(list[static_cast<size_t>(idx)]);
}
