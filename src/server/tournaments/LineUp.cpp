#include "server/tournaments/LineUp.h"

#include <algorithm>
#include <bit>

#include "server/neighbours/Neighbour.h"

namespace {
// By so many places among the neighbours the first opponent is weaker than the last, and the last stronger than the
// player. So nine of ten win their first battle, six reach the final, and two or three win it (tournaments_bench).
constexpr int c_weaker = 26, c_stronger = 8;

// The first two stand in different halves, the first four in different quarters.
size_t PlaceOf(size_t player, size_t size) {
  size_t place = 0;
  for (size_t bit = 1, other = size / 2; bit < size; bit *= 2, other /= 2)
    if (player & bit) place |= other;
  return place;
}

// After so many rounds the two of these places meet.
int RoundsUntil(size_t place, size_t other) {
  return std::bit_width(place ^ other);
}
}  // namespace

std::vector<int64_t> LineUp::Draw(const std::vector<TournamentEntry>& players, int32_t size, Chance& chance) {
  std::vector<int64_t> places(static_cast<size_t>(size));
  const int rounds = std::bit_width(places.size()) - 1;
  const auto turn = static_cast<size_t>(chance.Below(size));  // otherwise the first would always attack first
  std::vector<size_t> taken;
  for (size_t i = 0; i < std::min(players.size(), places.size()); ++i) {
    taken.push_back(PlaceOf(i, places.size()) ^ turn);
    places[taken.back()] = players[i].player;
  }
  std::vector<Neighbour> neighbours = Neighbour::All();
  for (size_t place = 0; place < places.size(); ++place) {
    if (places[place] || neighbours.empty() || taken.empty()) continue;
    const auto nearest = std::ranges::min_element(taken, {}, [=](size_t other) { return place ^ other; });
    const int round = RoundsUntil(place, *nearest);
    const int easier = c_weaker * (rounds - round) / std::max(1, rounds - 1) - c_stronger;
    const int wanted = players[static_cast<size_t>(nearest - taken.begin())].strength - easier;
    // The best whom he can still beat; for a beginner, whoever is left.
    auto chosen = std::ranges::upper_bound(neighbours, wanted, {}, &Neighbour::strength);
    if (chosen != neighbours.begin()) --chosen;
    places[place] = chosen->no;
    neighbours.erase(chosen);
  }
  return places;
}
