#include "server/tournaments/TournamentPlan.h"

#include <algorithm>

#include "data/TournamentDefine.h"
#include "data/TournamentPlanTable.h"
#include "server/neighbours/Neighbour.h"

namespace {
constexpr int64_t c_minute = 60;
constexpr int64_t c_rows = 1000;  // a number's last three digits are the row, those before tell when it begins

// Each time it is somebody else.
int64_t HostOf(int64_t minute) {
  const std::vector<Neighbour> all = Neighbour::All();
  return all.empty() ? 0 : all[static_cast<size_t>(minute * 37) % all.size()].no;
}

Tournament Describe(const MasterData_TournamentPlan& row, int64_t minute) {
  Tournament found{
      .uid = Tournament::c_planned + minute * c_rows + row.PID, .until = minute * c_minute, .step = row.players};
  found.settings = {.byTournamentType = static_cast<uint8_t>(row.type),
                    .strMainTitle = row.title,
                    .strSubTitle = row.subTitle,
                    .strText = row.text,
                    .byBattle_Level_Min = TournamentDefine::LEVEL_MIN,
                    .byBattle_Level_Max = TournamentDefine::LEVEL_MAX,
                    .byConsume_BattlePower_Battle = row.battlePower,
                    .iImPossible_DeckCost = row.deckCost,
                    .iMaxJoinUserCount = row.players,
                    .lTournamentCreateTime = (minute - row.open) * c_minute};
  row.Limits().TellTo(found.settings);
  if (found.IsOfPlayers()) found.settings.lCreateUserNo = HostOf(minute);
  return found;
}
}  // namespace

std::vector<Tournament> TournamentPlan::Open(int64_t now) {
  std::vector<Tournament> open;
  for (const MasterData_TournamentPlan* row : MasterTable_TournamentPlan::GetAsDataList()) {
    const int64_t next = now / c_minute + 1;
    const int64_t begin = next + ((row->first - next) % row->every + row->every) % row->every;
    if (now >= (begin - row->open) * c_minute) open.push_back(Describe(*row, begin));
  }
  return open;
}

const MasterData_TournamentPlan* TournamentPlan::RowOf(int64_t uid) {
  return uid < Tournament::c_planned
             ? nullptr
             : MasterTable_TournamentPlan::GetData(static_cast<int>((uid - Tournament::c_planned) % c_rows));
}
