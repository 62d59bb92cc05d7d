#include "ui/decks/board/DeckCostText.h"

#include "model/tournaments/UserData_Tournament.h"

int DeckCostLimit(DeckDefine::DECK_EDIT_TYPE type) {
  const auto tournament =
      type == DeckDefine::DECK_EDIT_TYPE::TOURNAMENT ? UserData_Tournament::CurTournamentInfo() : nullptr;
  return tournament ? tournament->LimitDeckCost : DeckDefine::COST_MAX;
}
