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

// A base that somebody else holds beside one of his.
inline int BaseBesideHis() {
  for (const auto& [pid, place] : *MasterTable_War::GetWarBasePosEnumrator(1)) {
    const WarBaseRef base = WarManager::GetWarBase(pid);
    const bool isOther = base->BaseStateData().OwnerCountry() != CBDefine::COUNTRY::SARASVA;
    if (isOther && base->IsDeclareWar() && base->ExistOwnerCountryOfConnectBase(CBDefine::COUNTRY::SARASVA)) return pid;
  }
  return 0;
}
