#pragma once

#include <optional>
#include <string>

#include "util/DateTime.h"

// What this device will tell the player at its time, also when the game has ended. It is remembered under its id, for
// the device doesn't say what it still has before it.
class PlatformMobileNotification {
 public:
  static void RegisterChannel();
  static void SendNotification(int id, const std::string& title, const std::string& text, DateTime fireTime);
  static void CancelNotification(int id);  // one that is still to come

  // Local; none when nothing is to come.
  static std::optional<DateTime> GetFireTime(int id);
};
