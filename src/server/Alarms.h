#pragma once

#include "server/Database.h"

// Which windows have something new for a player: what EALARM counts, each as a bit.
int32_t AlarmsOf(Database& database, int64_t playerNo);
