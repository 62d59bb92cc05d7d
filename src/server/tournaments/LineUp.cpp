#include "server/tournaments/LineUp.h"

#include <algorithm>
#include <bit>
#include <span>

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

// How strong everybody is to be, place by place.
struct Draft {
  struct Place {
    int64_t player = 0;  // 0 for a neighbour
    int strength = 0;
  };
  std::vector<Place> places;
  std::vector<size_t> taken;  // by players

  Draft(const std::vector<TournamentEntry>& players, size_t size, size_t turn) : places(size) {
    for (size_t i = 0; i < std::min(players.size(), size); ++i) {
      taken.push_back(PlaceOf(i, size) ^ turn);
      places[taken.back()] = {players[i].player, players[i].strength};
    }
    for (size_t place = 0; place < size && !taken.empty(); ++place)
      if (!places[place].player)
        places[place].strength = OpponentOf(NearestTo(place), RoundsUntil(place, NearestTo(place)));
  }

  int Rounds() const { return static_cast<int>(std::bit_width(places.size())) - 1; }
  size_t NearestTo(size_t place) const {
    return *std::ranges::min_element(taken, {}, [=](size_t other) { return place ^ other; });
  }
  // As strong as the one whom this player is to meet in this round.
  int OpponentOf(size_t place, int round) const {
    return places[place].strength - c_weaker * (Rounds() - round) / std::max(1, Rounds() - 1) + c_stronger;
  }
  // Weak players make nobody's way to the cup easier, or he would bring them along: where he would meet only them and
  // those who are as weak, one neighbour is his equal. They meet that one as late as can be. False when there is no
  // place for him.
  bool Balance() {
    bool isFair = true;
    const auto distance = [this](const Place& place) {
      const auto its = static_cast<size_t>(&place - places.data());
      return its ^ NearestTo(its);
    };
    for (const size_t player : taken)
      for (int round = 2; round <= Rounds(); ++round) {
        const size_t count = size_t{1} << (round - 1), first = ((player / count) ^ 1) * count;
        const auto others = std::span(places).subspan(first, count);
        const int wanted = OpponentOf(player, round);
        if (std::ranges::max(others, {}, &Place::strength).strength + c_weaker >= wanted) continue;
        Place& latest = *std::ranges::max_element(others, {}, distance);
        latest.player ? void(isFair = false) : void(latest.strength = wanted);
      }
    return isFair;
  }
};
}  // namespace

std::vector<int64_t> LineUp::Draw(const std::vector<TournamentEntry>& players, int32_t size, Chance& chance,
                                  bool canGrow) {
  const auto turn = static_cast<size_t>(chance.Below(size));  // otherwise the first would always attack first
  Draft draft(players, static_cast<size_t>(size), turn);
  if ((!draft.Balance() || std::ssize(players) > size) && canGrow) return {};
  std::vector<int64_t> places;
  std::vector<Neighbour> neighbours = Neighbour::All();
  for (const Draft::Place& place : draft.places) {
    places.push_back(place.player);
    if (place.player || neighbours.empty() || players.empty()) continue;
    // The best whom he can still beat; for a beginner, whoever is left.
    auto chosen = std::ranges::upper_bound(neighbours, place.strength, {}, &Neighbour::strength);
    if (chosen != neighbours.begin()) --chosen;
    places.back() = chosen->no;
    neighbours.erase(chosen);
  }
  return places;
}
