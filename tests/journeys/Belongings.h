#pragma once

#include <string>

class Member;

// All that a player has, a line for each thing: as his game knows it, and as it stands in the server's memory.
struct Belongings {
  static std::string InTheGame();
  static std::string OnTheServer(const Member& member);
};
