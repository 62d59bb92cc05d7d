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
  // Weak players who come along make nobody's way to the cup easier, or he would bring them himself. When there is
  // nobody as good as he is among those around them, he meets his equal before. Their own way stays as it is. False
  // when he has no such place beside him.
  bool Balance() {
    bool isFair = true;
    for (const size_t player : taken) {
      int company = Rounds() + 1;  // the round in which it begins
      for (const size_t other : taken)
        if (other != player) company = std::min(company, RoundsUntil(player, other));
      int strongest = 0;
      for (size_t place = 0; place < places.size(); ++place)
        if (RoundsUntil(player, place) >= company) strongest = std::max(strongest, places[place].strength);
      const int equal = OpponentOf(player, Rounds());
      if (company > Rounds() || strongest + c_weaker >= equal) continue;
      if (company == 1)
        isFair = false;
      else
        places[player ^ (size_t{1} << (company - 2))].strength = equal;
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
