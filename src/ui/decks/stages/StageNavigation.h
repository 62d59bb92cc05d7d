#pragma once

#include "framework/tutorial/NavigationSystemBase.h"

// The lesson in which a new player is led to his first stage. The windows on the way tell when they can be used.
struct StageNavigation {
  static constexpr int c_pid = 6;

  static bool IsRunning() {
    const NavigationSystemBase* lessons = NavigationSystemBase::instance();
    return lessons && lessons->currnetNaviPID() == c_pid;
  }
  static void GoOn() {
    if (IsRunning()) NavigationSystemBase::instance()->ForceNextStep();
  }
};
