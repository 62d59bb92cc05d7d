#include "app/CloudbarqueMain.h"

#include "data/BattleMasterTableManager.h"
#include "data/GuideTables.h"
#include "data/MasterTable_Text.h"
#include "data/MasterTables.h"
#include "data/SoundTables.h"
#include "framework/pages/LoadingManager.h"

REGISTER_SCENE_CLASS(CloudbarqueMain)

// First what the title needs to speak and to sound, then everything behind it.
void CloudbarqueMain::onAwake() {
  BattleMasterTableManager::Init();
  MasterTableManager::SetAllTables(AllMasterTables());
  PreloadMasterTables();
  LoadingManager::BackGroundLoadingStart({this, [] {
                                            PlayValidBGM();
                                            ReloadAppDataAndLoadMasterTableAll();
                                            LoadingManager::BackGroundLoadingStart();
                                          }});
}

void CloudbarqueMain::PreloadMasterTables() {
  LoadSomeMasterTables(
      {&MasterTable_Text::StaticClass(), &MasterTable_Sound::StaticClass(), &MasterTable_BarqueIntro::StaticClass()});
}

void CloudbarqueMain::OnDestroy() {
  BattleMasterTableManager::Release();
  AppMain::OnDestroy();
}
