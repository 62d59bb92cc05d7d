/*
 * Decides which cells of the board can be dropped on, dragged from or tapped at each step of the
 * lesson. Init fills the board and locks it, then SetNaviStep opens the one or two places the step
 * needs. Both refresh methods go over the whole board, so nothing opened for an earlier step stays
 * open.
 */
#include "ui/account/lesson/UITutorialDeckSetting.h"

#include <algorithm>

#include "framework/base/Parts.h"
#include "model/account/UserData_Account.h"
#include "platform/draw/Text.h"
#include "ui/decks/board/DeckCostText.h"

REGISTER_SCENE_CLASS(UITutorialDeckCell)
REGISTER_SCENE_CLASS(UITutorialDeckSetting)

void UITutorialDeckCell::SetEnableDrag(bool isEnabled) {
  if (dragCell) dragCell->SetEnabled(isEnabled);
}
void UITutorialDeckCell::OnDropIn(const MyCardRef& card) {
  if (m_enableDropTo) UIDeckCellEditable::OnDropIn(card);
}
void UITutorialDeckCell::OnDropTo(IDroppableCell* targetCell) {
  const auto* target = dynamic_cast<UITutorialDeckCell*>(targetCell);
  // The check is on the receiving cell. A drop on nowhere gives null here and ends the same way as
  // one on a closed cell: the base is not told.
  if (target && target->m_enableDropTo) UIDeckCellEditable::OnDropTo(targetCell);
}

template <class Fn>
void UITutorialDeckSetting::IterateCells(Fn fn) {
  for (int row = 0; row < Count(); ++row)
    for (int line = 0; line < Deck::LINE_COUNT; ++line)
      if (auto* cell = GetObject(row) ? dynamic_cast<UITutorialDeckCell*>(GetObject(row)->GetCell(line)) : nullptr)
        fn(*cell, Place{line, row});
}

void UITutorialDeckSetting::Init(UserData_MyDeckEdit& deck) {
  m_deckData = deck;
  CreateObjects();
  SetDeckData(&deck, false);
  // Comes last, because ShowNameAndCost needs m_deckData and IterateCells skips rows that have no
  // object yet.
  Lock();
}

void UITutorialDeckSetting::SetNaviStep(int step) {
  // Line first, then row, both from zero: {0, 2} is the first column, third row. Step 2 has no
  // case, so the board stays as step 1 left it.
  constexpr Place c_gap{0, 2}, c_behindIt{0, 1}, c_besideIt{1, 2};
  switch (step) {
    case 0:
      return Lock();
    case 1:
      return OnRefreshDeck(c_gap, {});
    case 3:
      return OnClickEnable(c_behindIt);
    case 4:
      return OnRefreshDeck(c_besideIt, c_behindIt);
    default:
      return;
  }
}

void UITutorialDeckSetting::OnRefreshDeck(Place drop, Place drag) {
  ShowNameAndCost();
  IterateCells([&](UITutorialDeckCell& cell, Place place) {
    cell.SetEnableClick(false);
    // Lock passes {-1, -1} twice, which equals no cell, so every cell is closed.
    cell.SetEnableDropTo(place == drop);
    cell.RefreshNoCardMark();
    cell.SetEnableDrag(place == drag);
    cell.SetEnabled(place == drop || place == drag);
  });
}

void UITutorialDeckSetting::OnClickEnable(Place clicked) {
  IterateCells([&](UITutorialDeckCell& cell, Place place) {
    cell.SetEnableDropTo(false);
    cell.RefreshNoCardMark();
    cell.SetEnableDrag(false);
    cell.SetEnableClick(place == clicked);
    cell.SetEnabled(place == clicked);
  });
}

void UITutorialDeckSetting::ShowNameAndCost() {
  if (!m_deckData) return;
  SetText(m_deckName, UserData_Account::Nick());  // a deck that is only lent has no name of its own
  m_deckData->AccumCost();
  SetText(m_txtCost, DeckCostText(m_deckData->costSum(), DeckDefine::COST_MAX));
}

void UITutorialDeckSetting::ShowNoCardMark(int idxLine, const std::vector<int>& rows) {
  IterateCells([&](UITutorialDeckCell& cell, Place place) {
    // The column is compared by its place on the board, the row by the cell's own rowIndex.
    if (place.line == idxLine && std::ranges::count(rows, cell.rowIndex())) cell.RefreshNoCardMark();
  });
}
