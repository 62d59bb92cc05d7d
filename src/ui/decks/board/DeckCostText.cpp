#include "ui/decks/board/DeckCostText.h"

#include "model/tournaments/UserData_Tournament.h"
#include "model/war/UserData_War.h"

int DeckCostLimit(DeckDefine::DECK_EDIT_TYPE type) {
  if (type == DeckDefine::DECK_EDIT_TYPE::TOURNAMENT)
    if (const auto tournament = UserData_Tournament::CurTournamentInfo()) return tournament->LimitDeckCost;
  if (type == DeckDefine::DECK_EDIT_TYPE::WAR)
    if (const auto war = UserData_War::GetCurWarInfo()) return war->LimitDeckCost();
  return DeckDefine::COST_MAX;
}
