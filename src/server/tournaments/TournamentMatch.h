#pragma once

#include "net/records/Tournament.h"
#include "server/Database.h"

class Member;
struct Tournament;

// What players see of a bracket at once: three rounds that lead to one winner, or those that are left at the top.
struct TournamentPart {
  int32_t step = 0;    // of its first round
  int32_t number = 1;  // parts of the same rounds count from the left

  static TournamentPart Around(int32_t size, int32_t step, int32_t match);
  uint8_t Depth(int32_t size) const;
};

// Two who meet. Match n of a step is for its places 2n - 1 and 2n; the first attacks first.
struct TournamentMatch {
  static constexpr int c_open = -1;

  int64_t uid = 0;
  int32_t step = 0, number = 0;
  int64_t first = 0, second = 0;  // 0 when nobody has come so far
  int winner = c_open;            // an ETOURNAMENT_WIN_STATE once it is decided; nobody wins when nobody was ready
  bool isFought = false;          // and can be watched

  int64_t Winner() const {
    return winner == ETOURNAMNET_WIN_USER1 ? first : winner == ETOURNAMNET_WIN_USER2 ? second : 0;
  }
  bool Has(int64_t player) const { return player && (first == player || second == player); }

  static std::vector<TournamentMatch> In(Database& database, int64_t tournament, const TournamentPart& part);
  static std::vector<TournamentMatch> OfStep(Database& database, int64_t tournament, int32_t step);
  // All of somebody's, the last one first.
  static std::vector<TournamentMatch> Of(Database& database, int64_t tournament, int64_t player);
  static void Pair(Database& database, int64_t tournament, const std::vector<int64_t>& places);

  TTournament_Match Describe(const Member& asker, int32_t size) const;
};
