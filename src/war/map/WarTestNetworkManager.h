/*
 * Stands in for the real adapter behind the same interface, so the map and its windows needn't
 * know which of the two they talk to. Only the war's info and a base's info are answered; the
 * other requests end here without a reply. It keeps no state of its own.
 */
#pragma once

#include "model/war/IWarNetworkManager.h"

// A map without a server: there are four nations with their points, and every base has just been taken by the first.
// Nobody can do anything there.
class WarTestNetworkManager final : public IWarNetworkManager {
 public:
  static WarTestNetworkManager& Create();

  // The reply is handled before this returns, so the caller must be ready for it when it asks.
  void Send_Req_War_Info() override;
  void Recv_Rpy_War_Info(const Rpy_War_Info& reply) override;
  void Send_Req_War_BasePos_Info(int basePID) override;
  void Recv_Rpy_War_BasePos_Info(const Rpy_War_BasePos_Info& reply) override;

  // From here on both halves of each pair are empty: a window that sends one of these and waits
  // for news will hear nothing.
  void Send_Req_War_Battle_Declare(uint8_t, uint8_t) override {}
  void Recv_Rpy_War_Battle_Declare(const Rpy_War_Battle_Declare&) override {}
  void Send_Req_War_Battle_Join(uint8_t, uint8_t) override {}
  void Recv_Rpy_War_Battle_Join(const Rpy_War_Battle_Join&) override {}
  void Send_Req_War_Finish_Result(int64_t) override {}
  void Recv_Rpy_War_Finish_Result() override {}
  void Send_Req_War_Simple_Info() override {}
  void Recv_Rpy_War_Simple_Info(const Rpy_War_Simple_Info&) override {}
  void Send_Req_War_Battle_Join_UserList(int, uint8_t, int) override {}
  void Recv_Rpy_War_Battle_Join_UserList(const Rpy_War_Battle_Join_UserList&) override {}
  void Send_Req_War_Status() override {}
  void Recv_Rpy_War_Status(const Rpy_War_Status&) override {}
  void Send_Req_War_Rank(uint8_t) override {}
  void Recv_Rpy_War_Rank(const Rpy_War_Rank&) override {}
  void Send_Req_War_BasePos_BattleLog(int) override {}
  void Recv_Rpy_War_BasePos_BattleLog(const Rpy_War_BasePos_BattleLog&) override {}
  void Send_Req_War_User_BattleLog(int, int) override {}
  void Recv_Rpy_War_User_BattleLog(const Rpy_War_User_BattleLog&) override {}
  void Send_Req_War_Battle_Replay(int64_t) override {}
  void Recv_Rpy_War_Battle_Replay(const Rpy_War_Battle_Replay&) override {}
  void Send_Req_War_MyBattle_Log() override {}
  void Recv_Rpy_War_MyBattle_Log(const Rpy_War_MyBattle_Log&) override {}
};
