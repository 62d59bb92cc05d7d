#pragma once

#include "util/Singleton.h"

// Which badges are to be seen on the buttons.
class AlarmManager : public SingletonT<AlarmManager> {
 public:
  static bool GetAlarm(int /*alarmID*/) { return false; }  // of EALARM
};
