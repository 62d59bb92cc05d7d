#pragma once

#include "app/guide/RunningLesson.h"

// In which a new player summons somebody, again and again, until he likes who has come.
using FirstSummon = RunningLesson<MasterTable_Navigation::NAVI_PID::NAVI_GACHA>;
