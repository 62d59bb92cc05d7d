#pragma once

#include "app/guide/RunningLesson.h"

// In which a new player is led to his first stage.
using StageNavigation = RunningLesson<MasterTable_Navigation::NAVI_PID::NAVI_CAMPAIGN>;
