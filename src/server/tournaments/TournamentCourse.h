#pragma once

#include "server/GameDesk.h"
#include "server/tournaments/TournamentMatch.h"

struct Tournament;

// Leads tournaments from one state to the next, whoever looks on. What should have happened while no server ran happens
// now, in the same order.
class TournamentCourse {
 public:
  TournamentCourse(GameDesk& desk, Database& database, ServerTime& time, Chance& chance)
      : m_desk(desk), m_db(database), m_time(time), m_chance(chance) {}

  // A little of it, for each frame. Whether there was anything to do.
  bool GoOn();

 private:
  void TakeStep(Tournament& tournament);
  void Begin(Tournament& tournament);
  void AwaitDecks(Tournament& tournament);
  void CloseDecks(Tournament& tournament);
  void Fight(Tournament& tournament);
  void Decide(const Tournament& tournament, TournamentMatch& match);
  void EndRound(Tournament& tournament, const std::vector<TournamentMatch>& matches);
  void End(Tournament& tournament);

  GameDesk& m_desk;
  Database& m_db;
  ServerTime& m_time;
  Chance& m_chance;
  std::vector<std::function<void()>> m_news;  // for players, once all is kept
};
