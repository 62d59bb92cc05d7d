#pragma once

#include "data/AdmittedDecks.h"
#include "net/records/Tournament.h"

ENUM_NAMES(ETOURNAMENT_TYPE, ETOURNAMENT_TYPE_GM, ETOURNAMENT_TYPE_USER, ETOURNAMENT_TYPE_USER_SECRET,
           ETOURNAMENT_TYPE_MINI_GOLD, ETOURNAMENT_TYPE_MINI_SILVER, ETOURNAMENT_TYPE_MINI_BRONZE,
           ETOURNAMENT_TYPE_MINI_EVENT)

// Tournaments that a server holds by itself, again and again. Players' devices hear of each from there.
struct MasterData_TournamentPlan : MasterData_AdmittedDecks {
  // The game's own players speak in text ids, so that everybody reads his own language. What others have typed stays as
  // it is.
  static constexpr std::string_view c_textIDs = "CUP_";
  static std::string InWords(const std::string& text);

  struct Prize {
    int step = 0;  // for the last so many: 1 is the winner
    int pid = 0, qty = 0;
    FIELDS(step, pid, qty)
  };

  ETOURNAMENT_TYPE type = ETOURNAMENT_TYPE_GM;
  std::string title, subTitle, text;
  int players = 0;
  int every = 0, first = 0;  // when they begin, in minutes since 1970
  int open = 0;              // so many minutes before, players can join
  uint8_t battlePower = 0;   // for each battle
  std::vector<Prize> prizes;
  FIELDS_WITH_BASE(MasterData_AdmittedDecks, type, title, subTitle, text, players, every, first, open, battlePower,
                   prizes)
};
class MasterTable_TournamentPlan : public MasterTableIntKey<MasterData_TournamentPlan> {
  MASTER_TABLE(MasterTable_TournamentPlan, "Tournament_Plan_Table")
};
