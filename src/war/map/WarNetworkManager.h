#pragma once

#include "data/WarDefine.h"
#include "model/war/IWarNetworkManager.h"
#include "war/map/IWarMap.h"

struct TWar_BasePos;
struct TWar_Detail_BasePos;
struct TWar_ScoreInfo;

// The way of a war's map to the game server. What comes back is written into the map first; then the window that has
// asked hears of it.
class WarNetworkManager final : public IWarNetworkManager {
 public:
  static WarNetworkManager& Create();

  void Send_Req_War_Info() override;
  void Recv_Rpy_War_Info(const Rpy_War_Info& reply) override;
  void Send_Req_War_BasePos_Info(int basePID) override;
  void Recv_Rpy_War_BasePos_Info(const Rpy_War_BasePos_Info& reply) override;
  void Send_Req_War_Battle_Declare(uint8_t declareType, uint8_t deckIndex) override;
  void Recv_Rpy_War_Battle_Declare(const Rpy_War_Battle_Declare& reply) override;
  void Send_Req_War_Battle_Join(uint8_t declareType, uint8_t deckIndex) override;
  void Recv_Rpy_War_Battle_Join(const Rpy_War_Battle_Join& reply) override;
  void Send_Req_War_Finish_Result(int64_t warUID) override;
  void Recv_Rpy_War_Finish_Result() override;
  void Send_Req_War_Simple_Info() override;  // not once the war is over
  void Recv_Rpy_War_Simple_Info(const Rpy_War_Simple_Info& reply) override;
  void Send_Req_War_Battle_Join_UserList(int basePID, uint8_t battleType, int battleSeq) override;
  void Recv_Rpy_War_Battle_Join_UserList(const Rpy_War_Battle_Join_UserList& reply) override;
  void Send_Req_War_Status() override;
  void Recv_Rpy_War_Status(const Rpy_War_Status& reply) override;
  void Send_Req_War_Rank(uint8_t rankType) override;
  void Recv_Rpy_War_Rank(const Rpy_War_Rank& reply) override;
  void Send_Req_War_BasePos_BattleLog(int basePID) override;
  void Recv_Rpy_War_BasePos_BattleLog(const Rpy_War_BasePos_BattleLog& reply) override;
  void Send_Req_War_User_BattleLog(int basePID, int battleSeq) override;
  void Recv_Rpy_War_User_BattleLog(const Rpy_War_User_BattleLog& reply) override;
  void Send_Req_War_Battle_Replay(int64_t logUID) override;
  void Recv_Rpy_War_Battle_Replay(const Rpy_War_Battle_Replay&) override {}  // the replay itself waits in BattleData
  void Send_Req_War_MyBattle_Log() override;
  void Recv_Rpy_War_MyBattle_Log(const Rpy_War_MyBattle_Log& reply) override;

  // Both adapters read these in the same way.
  static void SetScoreList(const std::vector<TWar_ScoreInfo>& scores);
  static void ShowBase(int basePID, int64_t stateRemainTime, int64_t defFirstJoinRemainTime);

 private:
  static void SetBasePosInfo(const std::vector<TWar_BasePos>& bases);
  static void SetWarDetailBasePos(const TWar_Detail_BasePos& detail);
  static void MarkAsJoined(const WarBaseRef& base);
  static bool CloseWarDeck();
  static void SetCurBattleCount();

  // The reply to a join doesn't say which side it was.
  WarDefine::WAR_DECLARE_TYPE m_recentDeclareType = WarDefine::WAR_DECLARE_TYPE::NONE;
};
