#pragma once

#include <cstdint>
#include <string>

struct MasterData_WarRank;
struct TUnionScoutMember;

// Somebody whom a union could invite, or who wants to join it.
struct UserData_ScoutMember {
  explicit UserData_ScoutMember(const TUnionScoutMember& player);

  std::string WarGradeString() const;  // a text's id

  int64_t UserNo;
  std::string UserName;
  int UserLv, BattleLv;
  int BattleWinCount, BattleDrawCount, BattleLoseCount;
  const MasterData_WarRank* masterWarGrade;  // null when no table knows it
};
