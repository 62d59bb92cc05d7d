/*
 * Hands a window the action to run on the player's agreement.
 */
#pragma once

#include "framework/base/OpenParam.h"
#include "util/Delegate.h"

struct WinTermServiceCheckPopupOpenParam : IWinOpenParam {
  Action onClickAgree;
};
