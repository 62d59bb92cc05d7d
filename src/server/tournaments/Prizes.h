#pragma once

#include "net/records/Friend.h"
#include "server/tournaments/TournamentEntry.h"

class Member;
struct Tournament;

// What somebody gets for how far he has come; it comes by mail.
struct Prizes {
  // Behind a password they depend on how many players have joined so far.
  static std::vector<TTournament_Reward> Of(const Member& asker, const Tournament& tournament);
  static void Award(Member player, const Tournament& tournament, const TournamentEntry& entry);
  // How his last tournaments went, the latest at the end.
  static std::vector<TTournament_Profile> ResultsOf(Database& database, int64_t player);
  // It isn't held. Whoever has made it gets back what he has paid.
  static void CallOff(Database& database, const Tournament& tournament, int64_t now);
};
