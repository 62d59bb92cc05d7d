#pragma once

#include <set>

#include "net/records/Friend.h"

class Database;
class Member;

// What players are to each other, each from his own side. Neighbours keep no lists, and say yes to everybody.
class Friends {
 public:
  static constexpr int c_max = 50;
  static constexpr EFRIEND_TYPE c_stranger{};

  explicit Friends(const Member& member) : m_member(member) {}

  EFRIEND_TYPE With(int64_t other) const;
  static int Count(Database& database, int64_t player, EFRIEND_TYPE type);
  // Then the other can't ask him for anything, and isn't heard by him.
  static bool HasBlocked(Database& database, int64_t player, int64_t other);
  static std::set<int64_t> AllWhoHaveBlocked(Database& database, int64_t other);

  // For badges: the number of the last who asks for his friendship, or has agreed to it; 0 for nobody.
  static int64_t LastRequest(const Member& member);
  static int64_t LastNewFriend(const Member& member);

  // With a login.
  static void ComeIn(const Member& member);
  // Whatever he has asked of neighbours.
  static void LetNeighboursAgree(Database& database, int64_t player);
  // One more neighbour would like to be his friend.
  static void LetNeighbourAsk(Database& database, int64_t player, int64_t neighbour);

 private:
  const Member& m_member;
};
