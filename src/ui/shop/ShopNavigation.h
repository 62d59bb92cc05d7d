#pragma once

#include "app/guide/RunningLesson.h"

// In which a new player buys something for the first time.
using ShopNavigation = RunningLesson<MasterTable_Navigation::NAVI_PID::NAVI_SHOP>;
