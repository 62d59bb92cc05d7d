#pragma once

#include "data/NavigationTable.h"
#include "framework/tutorial/NavigationSystemBase.h"

// One of the tutorials, for the windows on its way: they ask whether it runs, and tell when they can be used.
template <MasterTable_Navigation::NAVI_PID c_lesson>
struct RunningLesson {
  static bool IsRunning() {
    const NavigationSystemBase* lessons = NavigationSystemBase::instance();
    return lessons && lessons->currnetNaviPID() == static_cast<int>(c_lesson);
  }
  static void GoOn() {
    if (IsRunning()) NavigationSystemBase::instance()->ForceNextStep();
  }
};
