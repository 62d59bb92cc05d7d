#pragma once

#include "server/tournaments/Tournament.h"
#include "server/tournaments/TournamentEntry.h"
#include "server/tournaments/TournamentMatch.h"

class Member;

// A tournament as one player sees it.
struct TournamentView {
  Tournament tournament;
  std::optional<TournamentEntry> entry;  // if he takes part

  // None when it is gone for him. The second refuses then.
  static std::optional<TournamentView> Find(const Member& member, int64_t uid);
  static TournamentView Get(const Member& member, int64_t uid);
  static std::vector<TournamentView> All(const Member& member);

  // Where he stands, or has fallen. Whoever looks on sees those who are furthest.
  TournamentPart Part(const Member& member) const;
  std::vector<TTournament_Match> MatchesIn(const Member& member, const TournamentPart& part) const;
  TTournamnet_Base Describe(const Member& member) const;
  int32_t RemainTime(const Member& member) const;
};
