#pragma once

#include <cstdint>
#include <vector>

// Who meets whom in a battle of the war: decks that are about as good. Whoever finds nobody like him meets a garrison.
struct WarPairs {
  struct Deck {
    int64_t uid = 0;
    int strength = 0;
    bool isOfPlayer = false;  // they choose first
  };
  struct Pair {
    Deck attacker, defender;  // number 0 for a garrison, with the strength that it should have
  };
  static std::vector<Pair> Find(std::vector<Deck> attackers, std::vector<Deck> defenders);
};
