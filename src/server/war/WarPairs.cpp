/*
 * Pairs attacking and defending decks greedily. Find lists the pairs whose strengths lie close
 * enough, sorts them so that those with a player come first and then those with the smallest
 * difference, and takes pairs from the front while both decks are free. Decks that are left over
 * each meet a garrison.
 */
#include "server/war/WarPairs.h"

#include <algorithm>
#include <cstdlib>

namespace {
constexpr int c_likeness = 60;  // places among the neighbours

// Whole numbers: a strength of 9 gives 36 / 5 = 7, and 1 would give 0, so it is raised to 1.
WarPairs::Deck GarrisonFor(const WarPairs::Deck& deck) {
  return {.strength = std::max(1, deck.strength * 4 / 5)};
}
}  // namespace

std::vector<WarPairs::Pair> WarPairs::Find(std::vector<Deck> attackers, std::vector<Deck> defenders) {
  std::vector<Pair> all;
  for (const Deck& attacker : attackers)
    for (const Deck& defender : defenders)
      if (std::abs(attacker.strength - defender.strength) <= c_likeness) all.push_back({attacker, defender});
  std::ranges::stable_sort(all, {}, [](const Pair& pair) {
    const bool hasPlayer = pair.attacker.isOfPlayer || pair.defender.isOfPlayer;
    return std::pair(!hasPlayer, std::abs(pair.attacker.strength - pair.defender.strength));
  });
  std::vector<Pair> chosen;
  const auto take = [](std::vector<Deck>& from, const Deck& deck) {
    return std::erase_if(from, [&](const Deck& each) { return each.uid == deck.uid; }) > 0;
  };
  for (const Pair& pair : all) {
    // The attacker is only looked up here, so he stays free for a later pair if the defender is
    // gone.
    if (!std::ranges::count(attackers, pair.attacker.uid, &Deck::uid) || !take(defenders, pair.defender)) continue;
    take(attackers, pair.attacker);
    chosen.push_back(pair);
  }
  for (const Deck& attacker : attackers) chosen.push_back({attacker, GarrisonFor(attacker)});
  for (const Deck& defender : defenders) chosen.push_back({GarrisonFor(defender), defender});
  return chosen;
}
