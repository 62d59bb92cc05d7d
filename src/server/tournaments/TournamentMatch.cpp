#include "server/tournaments/TournamentMatch.h"

#include <algorithm>
#include <bit>

#include "server/neighbours/Somebody.h"

namespace {
constexpr int c_roundsSeen = 3;

int RoundOf(int32_t size, int32_t step) {
  return std::bit_width(static_cast<uint32_t>(size / std::max(1, step)));
}

template <class... Args>
std::vector<TournamentMatch> Select(Database& db, const std::string& where, const Args&... args) {
  std::vector<TournamentMatch> found;
  for (const auto& [uid, step, number, first, second, winner, isFought] :
       db.All<int64_t, int32_t, int32_t, int64_t, int64_t, int, bool>(
           "SELECT uid, step, number, first, second, winner, replay IS NOT NULL FROM tournament_match WHERE " + where,
           args...))
    found.push_back({uid, step, number, first, second, winner, isFought});
  return found;
}
}  // namespace

TournamentPart TournamentPart::Around(int32_t size, int32_t step, int32_t match) {
  const int above = (RoundOf(size, step) - 1) % c_roundsSeen;
  return {step << above, 1 + ((match - 1) >> (c_roundsSeen - 1 - above))};
}
uint8_t TournamentPart::Depth(int32_t size) const {
  return static_cast<uint8_t>(1 + (RoundOf(size, step) - 1) / c_roundsSeen);
}

std::vector<TournamentMatch> TournamentMatch::In(Database& database, int64_t tournament, const TournamentPart& part) {
  std::vector<TournamentMatch> found;
  for (int round = 0, count = 1 << (c_roundsSeen - 1); round < c_roundsSeen; ++round, count /= 2)
    std::ranges::move(Select(database, "tournament = ? AND step = ? AND number BETWEEN ? AND ? ORDER BY number",
                             tournament, part.step >> round, (part.number - 1) * count + 1, part.number * count),
                      std::back_inserter(found));
  return found;
}
std::vector<TournamentMatch> TournamentMatch::OfStep(Database& database, int64_t tournament, int32_t step) {
  return Select(database, "tournament = ? AND step = ? ORDER BY number", tournament, step);
}
std::vector<TournamentMatch> TournamentMatch::Of(Database& database, int64_t tournament, int64_t player) {
  return Select(database, "tournament = ?1 AND (first = ?2 OR second = ?2) ORDER BY step", tournament, player);
}

void TournamentMatch::Pair(Database& database, int64_t tournament, const std::vector<int64_t>& places) {
  for (size_t i = 0; i + 1 < places.size(); i += 2)
    database.Do("INSERT INTO tournament_match(tournament, step, number, first, second) VALUES(?, ?, ?, ?, ?)",
                tournament, places.size(), i / 2 + 1, places[i], places[i + 1]);
}

TTournament_Match TournamentMatch::Describe(const Member& asker, int32_t size) const {
  const auto place = [](int64_t who, int32_t order) { return who ? order : 0; };
  return {.iBattleTournamentStep = step,
          .byBattleRound = static_cast<uint8_t>(RoundOf(size, step)),
          .iBattleOrder = number,
          .byWinIndex = static_cast<uint8_t>(std::max(0, winner)),
          .lBattleUID = isFought ? uid : 0,
          .lMatchUserNo1 = first,
          .strMatchUserName1 = Somebody::Find(asker, first).name,
          .iMatchUser_EntryOrder1 = place(first, 2 * number - 1),
          .lMatchUserNo2 = second,
          .strMatchUserName2 = Somebody::Find(asker, second).name,
          .iMatchUser_EntryOrder2 = place(second, 2 * number)};
}
