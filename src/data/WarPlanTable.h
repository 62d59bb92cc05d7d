#pragma once

#include "data/AdmittedDecks.h"
#include "net/records/WarMap.h"

ENUM_NAMES(EDEF_WAR_TYPE, EWAR_TYPE_TEAM_MATCH, EWAR_TYPE_NATION_MATCH)

// Wars that a server holds by itself, one after the other. Those of a kind take turns.
struct MasterData_WarPlan : MasterData_AdmittedDecks {
  EDEF_WAR_TYPE type = EWAR_TYPE_NATION_MATCH;
  std::string title, text;
  int map = 1;                    // a row of War_Table
  int battle = 30;                // seconds for each, besides those that the map's row gives to the rest
  int early = 0;                  // so many seconds after the last one, only those with a pass may join
  uint8_t declare = 1, join = 1;  // war power for it
  uint8_t gradeMin = 1, gradeMax = 16;
  FIELDS_WITH_BASE(MasterData_AdmittedDecks, type, title, text, map, battle, early, declare, join, gradeMin, gradeMax)
};
class MasterTable_WarPlan : public MasterTableIntKey<MasterData_WarPlan> {
  MASTER_TABLE(MasterTable_WarPlan, "War_Plan_Table")
};
