#pragma once

#include <optional>

#include "net/records/Values.h"
#include "server/neighbours/Crew.h"

// A player who exists only in the game, so that there is always somebody to meet:
//
//   for (const Neighbour& each : Neighbour::All()) …  // the weakest first
//   if (const auto rival = Neighbour::Find(no)) Fight(rival->Deck());
//
// There are as many in each nation, and as strong. His union is found like everybody's (Unions.h).
struct Neighbour {
  int64_t no = 0;  // far above those of accounts
  std::string name;
  uint8_t country = 0;
  int strength = 0;  // his place among them all: 1 is the weakest
  int shipLevel = 0, battlePoint = 0, warPoint = 0;

  static std::vector<Neighbour> All();
  static std::optional<Neighbour> Find(int64_t no);
  // Those who are about as good in the arena, the nearest first.
  static std::vector<Neighbour> NearestTo(int battlePoint, size_t count);

  // Deck 0 defends him. He has as many others as anybody asks for, about as strong, and one for all rules that admit
  // any; otherwise nobody stands in it.
  TBattle_Deck Deck(int number = 0, const Crew::Rules& rules = {}) const;
};
