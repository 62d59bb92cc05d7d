#pragma once

#include "battle/engine/card/BattleCardStatAdd.h"

// Part of BattleCardStatAdd's own files. The call may end statuses, but not add any.
template <class Call>
void BattleCardStatAdd::ForEach(eStatus status, Call call) const {
  if (!Has(status)) return;
  for (State* state : m_states)
    if (state->isHeld && state->status == status) call(*state);
}
