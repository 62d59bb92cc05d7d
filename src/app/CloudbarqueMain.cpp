#include "app/CloudbarqueMain.h"

#include "data/BattleMasterTableManager.h"
#include "data/MasterTables.h"
#include "framework/ui/LoadingManager.h"

REGISTER_SCENE_CLASS(CloudbarqueMain)

// The tables are read behind the first page, which then finds its music.
void CloudbarqueMain::onAwake() {
  BattleMasterTableManager::Init();
  MasterTableManager::SetAllTables(AllMasterTables());
  ReloadAppDataAndLoadMasterTableAll();
  LoadingManager::BackGroundLoadingStart(&AppMain::PlayValidBGM);
}

void CloudbarqueMain::OnDestroy() {
  BattleMasterTableManager::Release();
  AppMain::OnDestroy();
}
