#pragma once

#include <cstdint>

class Database;
class Member;

// What neighbours do by themselves: they answer whoever has asked them for something, and now and then one of them
// asks.
struct Calls {
  static void ExpectAnswer(const Member& member);  // soon
  static void ExpectVisitor(Member& member);       // later, once a day

  // When it is time.
  static void Answer(Database& database, int64_t player, int64_t moment);
  static void Visit(Database& database, int64_t player, int64_t moment);
};
