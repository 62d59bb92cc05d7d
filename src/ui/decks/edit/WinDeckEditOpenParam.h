#pragma once

#include "data/DeckDefine.h"
#include "framework/base/OpenParam.h"

// Which deck is edited. One that is new isn't kept until the player confirms.
struct WinDeckEditOpenParam : IWinOpenParam {
  WinDeckEditOpenParam(DeckDefine::DECK_EDIT_TYPE type, bool bEditMode) : deckEditType(type), isEditMode(bEditMode) {}

  DeckDefine::DECK_EDIT_TYPE deckEditType;
  bool isEditMode;
};
