#pragma once

#include <bit>
#include <cstdint>
#include <string>
#include <vector>

#include "net/records/Tournament.h"

// A step is the number of places that a round begins with: 8 for the quarter-finals, 2 for the final.
constexpr int RoundsLeftAtStep(int32_t step) {
  return step > 0 ? std::bit_width(static_cast<uint32_t>(step)) - 1 : 0;
}

// Two players who meet in a tournament. A number below 1 or an empty name is an empty place.
struct UserData_TournamentMatch {
  UserData_TournamentMatch(int rounds, const TTournament_Match& match);

  uint8_t Round;  // the first is 1
  int32_t BattleTournamentStep;
  ETOURNAMENT_WIN_STATE WinState;
  int64_t BattleUID;
  int32_t BattleOrder;  // within its step
  int64_t MatchUserNo1;
  std::string MatchUserName1;
  int32_t MatchUser_EntryOrder1;
  int64_t MatchUserNo2;
  std::string MatchUserName2;
  int32_t MatchUser_EntryOrder2;
  int MyUserNoIdx;  // 1 or 2 for the one who is the player, 0 if neither is
};

// What somebody has fought in a tournament.
struct UserData_TournamentRecord {
  explicit UserData_TournamentRecord(const Rpy_Tournament_Battle_Record& reply);

  int64_t UserNo;
  int32_t CurTournament_LastStep, BeforeTournament_LastStep;  // how far he has come
  std::string UserName;
  uint8_t Country;
  std::string UnionName;
  std::vector<TTournament_Battle_Record> ListBattleRecord;
};

// What is won by those who come that far: 1 for the winner, 2 for who loses the final.
struct UserData_TournamentReward {
  int32_t step = 0;
  std::vector<TSimpleReward> lstReward;
};
