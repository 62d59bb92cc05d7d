#pragma once

#include "data/WarTables.h"
#include "model/war/UserData_War.h"
#include "war/map/WarManager.h"
#include "war/map/WarNetworkManager.h"

// Opens the map of a war that nobody sees: all its bases are there, as the tables know them. He fights for the second
// nation. An account and all tables must be there.
inline void OpenWar(TWarBase war) {
  if (war.lWarUID == 0) war.lWarUID = 700;
  UserData_War::Recv_Rpy_War_List({war});
  MasterTable_War::LoadWarBasePositionTable();
  if (WarManager* last = WarManager::instance()) last->Owner().DestroyNow();
  SceneObject::Create("War").Add(WarManager::StaticClass());
  WarManager::Init(war.lWarUID, 1, false);
  WarManager::SetJoinCountry(CBDefine::COUNTRY::SARASVA);
  WarManager::WarMapInfo()->SetBaseLOD(WarDefine::WAR_BASE_LOD::ISLAND);
}
