#pragma once

#include <array>
#include <optional>

#include "server/Database.h"

class Member;

// What war points are worth. They lead up to the 13th grade; the three above it are for the best of all players:
//
//   const WarGrades grades(member.db);
//   grades.Of(points)
class WarGrades {
 public:
  explicit WarGrades(Database& database) : m_db(database) {}

  uint8_t Of(int points) const;
  int PointsFor(int grade) const;  // today

  // With his login: the grade that he knew of before this one.
  static uint8_t Tell(const Member& member, uint8_t grade);
  // With points that he has won. That he has lost one he hears with his next login.
  static void TellHigher(const Member& member, uint8_t grade);

 private:
  using Best = std::array<int, 3>;  // of the points that are among them, the least for each grade
  const Best& FindBest() const;

  Database& m_db;
  mutable std::optional<Best> m_best;  // looked up when somebody is so good
};
