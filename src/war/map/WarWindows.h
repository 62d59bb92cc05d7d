#pragma once

#include <vector>

#include "framework/base/OpenParam.h"
#include "net/records/WarBattle.h"
#include "war/map/IWarMap.h"

// What the windows above the map are opened with.

struct WinWarBaseInfoOpenParam : IWinOpenParam {
  WinWarBaseInfoOpenParam(int basePID, int64_t stateRemainTime, int64_t defFirstJoinRemainTime)
      : basePID(basePID), stateRemainTime(stateRemainTime), defFirstJoinRemainTime(defFirstJoinRemainTime) {}
  int basePID;
  int64_t stateRemainTime, defFirstJoinRemainTime;  // in seconds
};

// Who fights on one side of a battle.
struct WinWarBattleJoinUserListOpenParam : IWinOpenParam {
  WinWarBattleJoinUserListOpenParam(int basePosPID, WarDefine::BATTLE_TYPE battleType, int battleSeq)
      : basePosPID(basePosPID), battleType(battleType), battleSeq(battleSeq) {}
  int basePosPID;
  WarDefine::BATTLE_TYPE battleType;
  int battleSeq;
};

// The battles for a base; without one, those of the player.
struct WinWarBasePosBattleLogOpenParam : IWinOpenParam {
  explicit WinWarBasePosBattleLogOpenParam(WarBaseRef warBase) : warBase(std::move(warBase)) {}
  WarBaseRef warBase;
};

// The fights of one of them.
struct WinUserBattleLogOpenParam : IWinOpenParam {
  explicit WinUserBattleLogOpenParam(TWar_BasePos_BattleLog data) : dataBattleLog(std::move(data)) {}
  TWar_BasePos_BattleLog dataBattleLog;
};

struct WinWarDeckOpenParam : IWinOpenParam {
  explicit WinWarDeckOpenParam(WarDefine::WAR_DECLARE_TYPE warType = WarDefine::WAR_DECLARE_TYPE::NONE)
      : warType(warType) {}
  WarDefine::WAR_DECLARE_TYPE warType;
};

// What has come of the player's battles while he was away.
struct WinWarBattleResultOpenParam : IWinOpenParam {
  explicit WinWarBattleResultOpenParam(std::vector<TWar_Battle_Result> results) : resultList(std::move(results)) {}
  std::vector<TWar_Battle_Result> resultList;
};
struct WinWarBattleResultLogParam : IWinOpenParam {
  explicit WinWarBattleResultLogParam(std::vector<_TWar_Battle_Result_Directing> battles = {})
      : resultDirectingList(std::move(battles)) {}
  std::vector<_TWar_Battle_Result_Directing> resultDirectingList;
};
