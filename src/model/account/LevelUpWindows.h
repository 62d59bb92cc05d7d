#pragma once

#include "framework/base/OpenParam.h"
#include "model/account/UserData_WarRank.h"
#include "util/Delegate.h"

// What the windows are opened with that show how far the player has come.

struct WinBarqueLevelUpOpenParam : IWinOpenParam {
  WinBarqueLevelUpOpenParam(int prevLevel, int currLevel, int prevMaxForce, int currMaxForce, Action onClosed)
      : prevLevel(prevLevel),
        currLevel(currLevel),
        prevMaxForce(prevMaxForce),
        currMaxForce(currMaxForce),
        onClosedWinLevelUp(std::move(onClosed)) {}

  int prevLevel, currLevel, prevMaxForce, currMaxForce;
  Action onClosedWinLevelUp;
};

struct WinWarRankUpOpenParam : IWinOpenParam {
  explicit WinWarRankUpOpenParam(const UserData_WarRank::Change& change, Action onClosed = {})
      : change(change), closeEvent(std::move(onClosed)) {}

  UserData_WarRank::Change change;
  Action closeEvent;
};
