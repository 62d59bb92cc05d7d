#pragma once

#include <cstdint>

#include "util/Provided.h"

struct Rpy_War_BasePos_BattleLog;
struct Rpy_War_BasePos_Info;
struct Rpy_War_Battle_Declare;
struct Rpy_War_Battle_Join;
struct Rpy_War_Battle_Join_UserList;
struct Rpy_War_Battle_Replay;
struct Rpy_War_Info;
struct Rpy_War_MyBattle_Log;
struct Rpy_War_Rank;
struct Rpy_War_Simple_Info;
struct Rpy_War_Status;
struct Rpy_War_User_BattleLog;

// While the map of a war is open, all that is asked about that war goes out here, and its replies come back.
class IWarNetworkManager {
 public:
  virtual ~IWarNetworkManager() = default;

  virtual void Send_Req_War_Info() = 0;
  virtual void Recv_Rpy_War_Info(const Rpy_War_Info& reply) = 0;
  virtual void Send_Req_War_BasePos_Info(int basePID) = 0;
  virtual void Recv_Rpy_War_BasePos_Info(const Rpy_War_BasePos_Info& reply) = 0;
  virtual void Send_Req_War_Battle_Declare(uint8_t declareType, uint8_t deckIndex) = 0;
  virtual void Recv_Rpy_War_Battle_Declare(const Rpy_War_Battle_Declare& reply) = 0;
  virtual void Send_Req_War_Battle_Join(uint8_t declareType, uint8_t deckIndex) = 0;
  virtual void Recv_Rpy_War_Battle_Join(const Rpy_War_Battle_Join& reply) = 0;
  virtual void Send_Req_War_Finish_Result(int64_t warUID) = 0;
  virtual void Recv_Rpy_War_Finish_Result() = 0;
  virtual void Send_Req_War_Simple_Info() = 0;
  virtual void Recv_Rpy_War_Simple_Info(const Rpy_War_Simple_Info& reply) = 0;
  virtual void Send_Req_War_Battle_Join_UserList(int basePID, uint8_t battleType, int battleSeq) = 0;
  virtual void Recv_Rpy_War_Battle_Join_UserList(const Rpy_War_Battle_Join_UserList& reply) = 0;
  virtual void Send_Req_War_Status() = 0;
  virtual void Recv_Rpy_War_Status(const Rpy_War_Status& reply) = 0;
  virtual void Send_Req_War_Rank(uint8_t rankType) = 0;
  virtual void Recv_Rpy_War_Rank(const Rpy_War_Rank& reply) = 0;
  virtual void Send_Req_War_BasePos_BattleLog(int basePID) = 0;
  virtual void Recv_Rpy_War_BasePos_BattleLog(const Rpy_War_BasePos_BattleLog& reply) = 0;
  virtual void Send_Req_War_User_BattleLog(int basePID, int battleSeq) = 0;
  virtual void Recv_Rpy_War_User_BattleLog(const Rpy_War_User_BattleLog& reply) = 0;
  virtual void Send_Req_War_Battle_Replay(int64_t logUID) = 0;
  virtual void Recv_Rpy_War_Battle_Replay(const Rpy_War_Battle_Replay& reply) = 0;
  virtual void Send_Req_War_MyBattle_Log() = 0;
  virtual void Recv_Rpy_War_MyBattle_Log(const Rpy_War_MyBattle_Log& reply) = 0;
};

// The war map, as those below it know it: there is none.
class WarMapContext : public Provided<WarMapContext> {
 public:
  virtual IWarNetworkManager* NetworkMgr() const { return nullptr; }
  virtual int64_t WarUID() const { return -1; }
  virtual int WarPID() const { return 0; }           // its row in the table of wars
  virtual int CurNeedWarPower() const { return 0; }  // what the player has just tried to do costs so much
  virtual void Release() {}                          // the war can't be shown: leaves its page
  virtual void SetVisibleMap(bool /*isVisible*/) {}  // what fills the screen hides it
};
