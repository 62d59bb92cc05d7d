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
      : prevRank(change.prevRank),
        currRank(change.rank),
        prevWarPoint(change.prevPoint),
        currWarPoint(change.point),
        closeEvent(std::move(onClosed)) {}

  const MasterData_WarRank *prevRank, *currRank;
  int prevWarPoint, currWarPoint;  // the points before aren't shown when they are below 0
  Action closeEvent;
};
