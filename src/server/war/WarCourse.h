#pragma once

#include "server/ServerTime.h"
#include "server/battles/Rating.h"
#include "server/war/WarFront.h"

struct SentDeck;

// Leads wars on, whoever looks: neighbours act, battles begin and end, points are given. What should have happened
// while no server ran happens now, in the same order.
class WarCourse {
 public:
  WarCourse(Database& database, ServerTime& time, Chance& chance);

  // A little of it, for each frame. Whether there was anything to do.
  bool GoOn();

 private:
  bool TakeStep();
  void TakeTurn(War war);
  void EndState(const War& war, BaseInWar base);
  bool Rate(int64_t battle);
  void PairDecks(const War& war, const WarBattle& battle);
  void Fight(int64_t fight);
  void EndBattle(const War& war, BaseInWar& base);

  Database& m_db;
  ServerTime& m_time;
  Chance& m_chance;
  int64_t m_ratedDeck = 0;
  std::optional<Rating> m_rating;
};
