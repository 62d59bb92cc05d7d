#pragma once

#include "support/DataPlayer.h"

// All the tutorials that the server counts and rewards. The game's own table has only those that can be played already.
inline GamePlayer::Files LaterLessons(GamePlayer::Files files = {}) {
  std::string table;
  for (int pid = 1; pid <= 12; ++pid) table += (pid == 1 ? "[{\"PID\": " : ", {\"PID\": ") + std::to_string(pid) + "}";
  const auto bytes = DataPlayer::Compile("Navigation_Master_Table.json", table + "]");
  files["Table/Navigation_Master_Table.bytes"] = {bytes.begin(), bytes.end()};
  return files;
}
