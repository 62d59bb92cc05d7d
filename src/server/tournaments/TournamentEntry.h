#pragma once

#include "net/records/Tournament.h"
#include "server/Database.h"
#include "server/battles/SentDeck.h"

// Somebody with an account who takes part in a tournament.
struct TournamentEntry {
  int64_t tournament = 0, player = 0;
  int strength = 0;  // he is as good as the neighbour with this place among them all; 0 until it is known
  ETOURNAMENT_READY_STATE ready = ETOURNAMENT_DO_NOT_READY;
  bool isFixed = false;    // he is ready for good: for all battles, with this deck
  SentDeck deck;           // of his last battle, until he is ready for the next
  int32_t step = 0;        // how far he has come
  int unseen = 0;          // so many of his last battles he hasn't seen the result of
  int64_t seen = 0;        // when he looked at the result
  bool isWaiting = false;  // somebody else has ended the waiting, and he hasn't heard of it

  static std::optional<TournamentEntry> Find(Database& database, int64_t tournament, int64_t player);
  static std::vector<TournamentEntry> All(Database& database, int64_t tournament);
  void Store(Database& database) const;
};
