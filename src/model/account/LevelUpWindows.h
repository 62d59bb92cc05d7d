#pragma once

#include "framework/base/OpenParam.h"
#include "model/account/UserData_WarRank.h"
#include "model/battles/BattleRewards.h"
#include "util/Delegate.h"

// What the windows are opened with that show how far the player has come.

struct WinLevelUpOpenParam : IWinOpenParam {
  WinLevelUpOpenParam(int prevLevel, int currLevel) : prevLevel(prevLevel), currLevel(currLevel) {}

  int prevLevel, currLevel;
};

struct WinBattleLevelUpOpenParam : WinLevelUpOpenParam {
  using WinLevelUpOpenParam::WinLevelUpOpenParam;
};

struct WinBarqueLevelUpOpenParam : WinLevelUpOpenParam {
  WinBarqueLevelUpOpenParam(int prevLevel, int currLevel, int prevMaxForce, int currMaxForce, Action onClosed)
      : WinLevelUpOpenParam(prevLevel, currLevel),
        prevMaxForce(prevMaxForce),
        currMaxForce(currMaxForce),
        onClosedWinLevelUp(std::move(onClosed)) {}
  WinBarqueLevelUpOpenParam(const BattleBarqueExpRewardData& ship, Action onClosed)
      : WinBarqueLevelUpOpenParam(ship.barqueLevelPrev, ship.barqueLevelCurr, ship.maxForcePrev, ship.maxForceCurr,
                                  std::move(onClosed)) {}

  int prevMaxForce, currMaxForce;
  Action onClosedWinLevelUp;
};

// Whether the player has won points, and a higher grade with them.
inline bool HasRisen(const UserData_WarRank::Change& change) {
  return change.point > change.prevPoint && change.prevRank && change.rank && change.rank->PID > change.prevRank->PID;
}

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
