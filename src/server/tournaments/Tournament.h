#pragma once

#include "net/records/Tournament.h"
#include "server/Database.h"
#include "server/neighbours/Crew.h"

struct TournamentEntry;

// One tournament. Those that begin by themselves are only planned until somebody joins, and otherwise never played. In
// its last state everybody can see for an hour how it went, and whoever took part for a week, until he has seen it.
//
// A step is the number of places in a round: 8 in that of the last eight, 2 in the final, and 1 when all is decided.
struct Tournament {
  static constexpr int64_t c_planned = 1'000'000'000;  // numbers from here up are those of the plan
  static constexpr int64_t c_readyTime = 600, c_week = 7 * 86400;

  int64_t uid = 0;
  TTournamnet_Base settings;  // those that are the same for everybody
  std::string password;       // its digest
  int64_t readyTime = c_readyTime;
  ETOURNAMENT_STATE state = ETOURNAMNET_STATE_JOIN;
  int64_t until = 0;  // when the state ends
  int32_t step = 0;

  // Blanks in a password don't count.
  static std::string Digest(std::string password);

  // None when it is gone, or not open yet.
  static std::optional<Tournament> Find(Database& database, int64_t uid, int64_t now);
  static std::vector<Tournament> All(Database& database, int64_t now);
  void Store(Database& database) const;
  void Forget(Database& database) const;

  int32_t Size() const { return settings.iMaxJoinUserCount; }
  bool IsOfPlayers() const;
  bool IsSecret() const { return settings.byTournamentType == ETOURNAMENT_TYPE_USER_SECRET; }
  int32_t CountPlayers(Database& database, int64_t now) const;
  // With fewer of them it isn't held.
  int32_t PlayersMin() const;
  int32_t Round() const;
  // For the one who looks at it. At least a second is left, or his countdown would stand still.
  int64_t EndFor(const std::optional<TournamentEntry>& entry) const;
  int64_t RemainTime(const std::optional<TournamentEntry>& entry, int64_t now) const;

  // Which decks may fight here.
  Crew::Rules Rules() const;
};
