#pragma once

#include <optional>

#include "data/WarPlanTable.h"
#include "data/WarTables.h"
#include "server/Database.h"
#include "server/neighbours/Crew.h"

class Member;
struct Neighbour;

// Somebody with an account who takes part in a war.
struct WarPlayer {
  int64_t war = 0, player = 0;
  int side = 0;            // his nation, or a team
  bool hasReward = false;  // he has claimed it, and sees the next war

  static std::optional<WarPlayer> Find(Database& database, int64_t war, int64_t player);
  static WarPlayer Get(const Member& member, int64_t war);  // refuses whoever hasn't joined
  void Store(Database& database) const;
};

// One war. There is always one of each kind to join: it begins with its first player, so nobody comes too late, and
// until then it only stands on the list. Whoever was in it sees it until he has claimed his reward.
struct War {
  static constexpr int c_sides = EWAR_MAX_COUNTRY;
  static constexpr int64_t c_resultsKept = 7 * 86400;  // from its end on

  int64_t uid = 0;
  int plan = 0;        // a row of War_Plan_Table
  int64_t opens = 0;   // until then it is only for those with a pass
  int64_t begins = 0;  // 0 while nobody has joined
  int64_t clock = 0;   // when it next goes on by itself; 0 once it is over

  // None when it is gone. The second refuses then.
  static std::optional<War> Find(Database& database, int64_t uid);
  static War Get(const Member& member, int64_t uid);
  // Those that somebody has joined, until he has claimed his reward.
  static std::vector<War> Of(Database& database, int64_t player);
  // The one of this kind that can be joined.
  static War Current(const Member& member, EDEF_WAR_TYPE type);
  void Store(Database& database) const;
  // Deletes all that was done in it. Its own row stays until there is another war, and says which plan that one takes.
  static void Forget(Database& database, int64_t uid);

  const MasterData_WarPlan& Plan() const;
  const MasterData_War& Table() const;  // its bases, and their times
  bool IsOfNations() const { return Plan().type == EWAR_TYPE_NATION_MATCH; }
  Crew::Rules Rules() const;  // which decks may fight in it

  int64_t Ends() const { return begins + Table().warTime.process; }
  bool IsOver() const { return begins && !clock; }
  bool IsGoingOn(int64_t now) const { return begins && clock && now < Ends(); }
  EDEF_WAR_STATE StateFor(const std::optional<WarPlayer>& player, int64_t now) const;
  int64_t RemainTime(EDEF_WAR_STATE state, int64_t now) const;  // never 0, or he would ask each second

  int SideOf(const Neighbour& neighbour) const;
  std::vector<Neighbour> NeighboursOf(int side) const;
  // How many of each side take part.
  std::vector<int32_t> CountPlayers(Database& database) const;

  TWarBase Describe(const Member& member) const;
};
