/*
 * Reads and writes the rows of tournament_player, one for each player in a tournament, with his
 * deck packed into a blob. Find and All share one query, in which player 0 stands for everybody.
 */
#include "server/tournaments/TournamentEntry.h"

#include "server/Packed.h"

namespace {
constexpr int64_t c_everybody = 0;

std::vector<TournamentEntry> Select(Database& db, int64_t tournament, int64_t whom) {
  std::vector<TournamentEntry> all;
  for (auto& [player, strength, ready, isFixed, deck, step, unseen, seen, isWaiting] :
       db.All<int64_t, int, ETOURNAMENT_READY_STATE, bool, Blob, int32_t, int, int64_t, bool>(
           "SELECT player, strength, ready, is_fixed, deck, step, has_news, seen, is_waiting FROM tournament_player "
           "WHERE tournament = ?1 AND (player = ?2 OR ?2 = 0)",
           tournament, whom))
    all.push_back({tournament, player, strength, ready, isFixed, Unpack<SentDeck>(std::move(deck)), step, unseen, seen,
                   isWaiting});
  return all;
}
}  // namespace

std::optional<TournamentEntry> TournamentEntry::Find(Database& database, int64_t tournament, int64_t player) {
  // 0 would select everybody and return some other player's entry, so a free place has to be
  // caught here.
  const auto found = player ? Select(database, tournament, player) : std::vector<TournamentEntry>();
  return found.empty() ? std::nullopt : std::optional(found.front());
}
std::vector<TournamentEntry> TournamentEntry::All(Database& database, int64_t tournament) {
  return Select(database, tournament, c_everybody);
}

void TournamentEntry::Store(Database& database) const {
  // Replaces the whole row. An entry read before an UPDATE of the same row would bring the old
  // values back, so it must be read again first.
  database.Do(
      "INSERT OR REPLACE INTO tournament_player(tournament, player, strength, ready, is_fixed, deck, step, has_news, "
      "seen, is_waiting) VALUES(?, ?, ?, ?, ?, ?, ?, ?, ?, ?)",
      tournament, player, strength, ready, isFixed, Pack(deck), step, unseen, seen, isWaiting);
}
