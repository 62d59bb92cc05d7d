#include "server/tournaments/LineUp.h"

#include <algorithm>
#include <bit>
#include <cstdlib>

#include "server/Member.h"
#include "server/battles/ArenaPlayers.h"
#include "server/battles/Fight.h"
#include "server/cards/PlayerDecks.h"
#include "server/neighbours/Neighbour.h"

namespace {
constexpr int c_trials = 7;          // battles
constexpr int c_clearlyWeaker = 30;  // places among the neighbours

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
    const int easier = c_clearlyWeaker * (rounds - RoundsUntil(place, *nearest)) / std::max(1, rounds - 1);
    const int wanted = players[static_cast<size_t>(nearest - taken.begin())].strength - easier;
    const auto chosen = std::ranges::min_element(
        neighbours, {}, [=](const Neighbour& each) { return std::abs(each.strength - wanted); });
    places[place] = chosen->no;
    neighbours.erase(chosen);
  }
  return places;
}

int LineUp::StrengthOf(Member& member) {
  const PlayerDecks decks(member);
  const auto best = member.db.First<int>(
      "SELECT deck FROM deck_cell JOIN card ON uid = card WHERE deck_cell.player = ?1 AND deck <> ?2 GROUP BY deck "
      "ORDER BY sum(exp) DESC LIMIT 1",
      member.no, PlayerDecks::c_defence);
  if (!best) return 0;
  const TBattle_Deck deck = ArenaPlayers::AsBattleDeck(ArenaPlayers(member).Me(decks.Find(std::get<0>(*best))));
  const std::vector<Neighbour> neighbours = Neighbour::All();
  int weaker = 0, stronger = static_cast<int>(neighbours.size()) + 1;
  for (int i = 0; i < c_trials && weaker + 1 < stronger; ++i) {
    const int middle = (weaker + stronger) / 2;
    const TBattle_Deck other = neighbours[static_cast<size_t>(middle - 1)].Deck();
    (Fight::InTournament(member.chance, deck, other).result == EGAME_RESULT_WIN ? weaker : stronger) = middle;
  }
  return weaker;
}
