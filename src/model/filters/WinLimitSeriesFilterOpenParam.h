#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "framework/base/OpenParam.h"
#include "util/Delegate.h"

// What the window is opened with that shows from which packs cards may come into a battle.
struct WinLimitSeriesFilterOpenParam : IWinOpenParam {
  using Packs = std::vector<int>;

  explicit WinLimitSeriesFilterOpenParam(Packs excluded, bool bWriteMode = false, Delegate<void(Packs)> fnAccept = {})
      : lstLimitPackPID(std::move(excluded)), isWriteMode(bWriteMode), onAccept(std::move(fnAccept)) {}
  // Those of a war; null when nobody knows it.
  static std::shared_ptr<WinLimitSeriesFilterOpenParam> CreateWarLimitSeriesOpenParam(int64_t warUID,
                                                                                      bool bWriteMode = false);

  Packs lstLimitPackPID;  // those that must stay away
  bool isWriteMode;       // the player chooses them
  Delegate<void(Packs)> onAccept;
};
