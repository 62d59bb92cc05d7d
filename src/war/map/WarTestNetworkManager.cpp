/*
 * Answers two requests on the spot with made-up replies, each sent through its own Recv method as
 * if it had come from a server. Scores and the base window go through the static helpers of
 * WarNetworkManager, so the map behaves there as it does in a real war.
 */
#include "war/map/WarTestNetworkManager.h"

#include "framework/windows/NamedWindows.h"
#include "net/records/WarBattle.h"
#include "war/map/WarManager.h"
#include "war/map/WarNetworkManager.h"

using COUNTRY = CBDefine::COUNTRY;

WarTestNetworkManager& WarTestNetworkManager::Create() {
  static WarTestNetworkManager s_instance;
  return s_instance;
}

void WarTestNetworkManager::Send_Req_War_Info() {
  // The nations may stand in any order here, as the map sorts them: the fourth, with 3000, comes
  // out first.
  Recv_Rpy_War_Info({.lst_score_info = {{1, 0, 1}, {2, 1000, 2}, {3, 2000, 3}, {4, 3000, 4}}});
}

void WarTestNetworkManager::Recv_Rpy_War_Info(const Rpy_War_Info& reply) {
  NamedWindows::Tell(NamedWindows::Find("WinPlayWar"), "Init");
  WarNetworkManager::SetScoreList(reply.lst_score_info);
  WarManager::OnAllLayer(true);
  WarManager::SetMapView();
}

void WarTestNetworkManager::Send_Req_War_BasePos_Info(int basePID) {
  // Whatever base is asked for, the answer is the same, with 600 seconds, or ten minutes,
  // remaining.
  Recv_Rpy_War_BasePos_Info(
      {.tDetailBasePos = {.tBasePos = {.iBasePosPID = basePID, .byCountry = 1, .byState = EBASE_POS_PEACE, .iHP = 25},
                          .lRemainTime = 600}});
}

void WarTestNetworkManager::Recv_Rpy_War_BasePos_Info(const Rpy_War_BasePos_Info& reply) {
  const TWar_Detail_BasePos& detail = reply.tDetailBasePos;
  const TWar_BasePos& told = detail.tBasePos;
  const WarBaseRef base = WarManager::GetWarBase(told.iBasePosPID);
  // An unknown base opens no window.
  if (!base) return;
  base->SetStateData(static_cast<COUNTRY>(told.byCountry), static_cast<WarDefine::WAR_BASE_STATE>(told.byState),
                     told.iHP);
  base->SetDeclareCountry(COUNTRY::NONE, COUNTRY::NONE, COUNTRY::NONE);
  WarNetworkManager::ShowBase(base->PID(), detail.lRemainTime, detail.lDef_FirstMoveRemainTime);
}
