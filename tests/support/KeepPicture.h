#pragma once

#include <cstdlib>
#include <string>

#include "support/Player.h"

// With LOOK=/tmp/look, a folder, tests keep pictures there of what they saw.
inline void KeepPicture(const PlayerBase& player, const std::string& name) {
  if (const char* folder = std::getenv("LOOK")) player.TakePicture(folder + ("/" + name) + ".png");
}
