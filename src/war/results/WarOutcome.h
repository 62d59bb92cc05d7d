#pragma once

#include "framework/pictures/ImageEx.h"

// The signs of victory and defeat on both sides of a fight. A missing one is skipped.
inline void ShowWarOutcome(ImageEx* atk, ImageEx* def, bool isAtkWinner) {
  constexpr const char* c_win = "Logo_Tournament_Win";
  constexpr const char* c_lose = "Logo_Tournament_Lose";
  if (atk) atk->SetSprite(isAtkWinner ? c_win : c_lose);
  if (def) def->SetSprite(isAtkWinner ? c_lose : c_win);
}
