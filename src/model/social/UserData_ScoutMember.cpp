#include "model/social/UserData_ScoutMember.h"

#include "data/WarRankTables.h"
#include "model/account/UserData_BarqueExp.h"
#include "net/records/Union.h"

UserData_ScoutMember::UserData_ScoutMember(const TUnionScoutMember& player)
    : UserNo(player.lUserNo),
      UserName(player.strUserName),
      UserLv(GetLevelOf<MasterTable_BarqueLevel>(player.iUserExp)),
      BattleLv(GetLevelOf<MasterTable_BattleLevel>(player.iBattleExp)),
      BattleWinCount(player.iBattleWinCount),
      BattleDrawCount(player.iBattleDrawCount),
      BattleLoseCount(player.iBattleLoseCount),
      masterWarGrade(MasterTable_WarRank::GetData(player.byWarGrade)) {}

std::string UserData_ScoutMember::WarGradeString() const {
  return masterWarGrade ? masterWarGrade->nameString : std::string();
}
