#pragma once

#include "data/MasterTables.h"
#include "framework/pages/AppMain.h"
#include "framework/pages/LoadingManager.h"
#include "support/GamePlayer.h"

// Everything that a patch would bring, at once.
inline void LoadAllTables(PlayerBase& player) {
  AppMain::ReloadAppDataAndLoadMasterTableAll();
  LoadingManager::BackGroundLoadingStart();
  while (!LoadingManager::IsLoadingQueueEmpty()) player.Step();
  player.Step(3);
}

// One whose game has loaded all the tables that it comes with.
class TablesPlayer : public GamePlayer {
 public:
  explicit TablesPlayer(const Files& files = {}, std::string_view start = c_start) : GamePlayer(files, start) {
    MasterTableManager::SetAllTables(AllMasterTables());
    LoadAllTables(*this);
    MasterTableManager::SetAllTables({});
  }
};
