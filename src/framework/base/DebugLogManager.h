#pragma once

// Older versions of the game kept their logs on this device; they are cleared away.
class DebugLogManager {
 public:
  static void DeleteOldLogs();
};
