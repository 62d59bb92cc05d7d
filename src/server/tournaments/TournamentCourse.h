#pragma once

#include "server/GameDesk.h"
#include "server/battles/Rating.h"
#include "server/tournaments/TournamentMatch.h"

class Member;
struct Tournament;
struct TournamentEntry;

// Leads tournaments from one state to the next, whoever looks on. What should have happened while no server ran happens
// now, in the same order.
class TournamentCourse {
 public:
  TournamentCourse(GameDesk& desk, Database& database, ServerTime& time, Chance& chance);

  // A little of it, for each frame. Whether there was anything to do.
  bool GoOn();

 private:
  void TakeStep(Tournament& tournament);
  void Begin(Tournament& tournament);
  void Resize(Tournament& tournament, int32_t size);
  void Rate(TournamentEntry& entry);
  void AwaitDecks(Tournament& tournament);
  void CloseDecks(Tournament& tournament);
  void Fight(Tournament& tournament);
  void Decide(const Tournament& tournament, TournamentMatch& match);
  void EndRound(Tournament& tournament, const std::vector<TournamentMatch>& matches);
  void End(Tournament& tournament);
  Member PlayerOf(const TournamentEntry& entry);

  GameDesk& m_desk;
  Database& m_db;
  ServerTime& m_time;
  Chance& m_chance;
  std::optional<Rating> m_rating;
  Outbox m_nobody;                                               // players aren't told of these things
  std::vector<std::pair<int64_t, Rpy_Tournament_Ready>> m_news;  // but of this, once all is kept
};
