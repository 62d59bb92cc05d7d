#pragma once

#include "data/MasterTables.h"
#include "framework/pages/AppMain.h"
#include "framework/pages/LoadingManager.h"
#include "support/GamePlayer.h"

// One whose game has loaded all the tables that it comes with.
class TablesPlayer : public GamePlayer {
 public:
  explicit TablesPlayer(const Files& files = {}, std::string_view start = c_start) : GamePlayer(files, start) {
    MasterTableManager::SetAllTables(AllMasterTables());
    AppMain::ReloadAppDataAndLoadMasterTableAll();
    LoadingManager::BackGroundLoadingStart();
    while (!LoadingManager::IsLoadingQueueEmpty()) Step();
    Step(3);
    MasterTableManager::SetAllTables({});
  }
};
