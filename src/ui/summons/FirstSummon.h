#pragma once

#include "data/NavigationTable.h"
#include "framework/tutorial/NavigationSystemBase.h"

// The lesson in which a new player summons somebody, again and again, until he likes who has come.
class FirstSummon {
 public:
  static bool IsNow() {
    const NavigationSystemBase* navigation = NavigationSystemBase::instance();
    return navigation && navigation->currnetNaviPID() == static_cast<int>(MasterTable_Navigation::NAVI_PID::NAVI_GACHA);
  }
};
