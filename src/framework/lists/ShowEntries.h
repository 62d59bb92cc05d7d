#pragma once

#include <vector>

#include "framework/lists/UIScrollCell.h"

// For SetEventFunction: each cell shows its entry of a list, which lives as long as the owner.
//
//   m_scrollContent->SetEventFunction(ShowEntries<UIQuestListCell>(this, m_lstQuest));
//
// Cells that must know more than the entry are told by a function of their own.
template <class Cell, class Owner, class Entry, class Show>
UIScrollCell::EventRefreshCell ShowEntries(Owner* owner, const std::vector<Entry>& list, Show show) {
  return {owner, [&list, show = std::move(show)](UIScrollCell& cell, int idx) {
            auto* shown = dynamic_cast<Cell*>(&cell);
            if (shown && idx >= 0 && idx < std::ssize(list)) show(*shown, list[static_cast<size_t>(idx)]);
          }};
}
template <class Cell, class Owner, class Entry>
UIScrollCell::EventRefreshCell ShowEntries(Owner* owner, const std::vector<Entry>& list) {
  return ShowEntries<Cell>(owner, list, [](Cell& cell, const Entry& entry) { cell.SetData(entry); });
}
