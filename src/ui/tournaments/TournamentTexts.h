#pragma once

#include <string>

// What the steps of a tournament are called.
struct TournamentTexts {
  // How far somebody has come who is left among so many: 1 for the winner. Where there is no word for it, the format
  // tells the number, by its id or as it stands.
  static std::string HowFar(int step, const std::string& format);
};
