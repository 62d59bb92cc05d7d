#pragma once

#include <memory>

#include "framework/base/OpenParam.h"
#include "util/Delegate.h"
#include "util/Ref.h"

class BattlePlayData;
class UILinkerByGUID;

// What the windows are opened with that show how a battle went.
struct WinBattleResultOpenParam : IWinOpenParam {
  using FnRetry = Delegate<void(Ref<UILinkerByGUID> inGamePage)>;

  WinBattleResultOpenParam() = default;
  explicit WinBattleResultOpenParam(std::shared_ptr<BattlePlayData> battle, Ref<UILinkerByGUID> inGamePage = {},
                                    FnRetry fnRetry = {}, PageOpenArgs pageArgs = {})
      : battlePlayData(std::move(battle)),
        inGamePageLinker(inGamePage),
        onClickRetry(std::move(fnRetry)),
        inGamePageArgs(std::move(pageArgs)) {}

  std::shared_ptr<BattlePlayData> battlePlayData;  // null after several battles at once
  Ref<UILinkerByGUID> inGamePageLinker;            // where the battle can be seen, when it hasn't been
  FnRetry onClickRetry;
  PageOpenArgs inGamePageArgs;  // where he goes from there
};
