#pragma once

#include <cstdint>

class Member;

// Which windows have something new for a player: what EALARM counts, each as a bit.
int32_t AlarmsOf(const Member& member);
