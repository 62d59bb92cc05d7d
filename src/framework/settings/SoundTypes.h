#pragma once

#include "util/EnumNames.h"

// The kinds of sound that the player turns up and down separately.
enum class eSoundType { BGM, UI, FX, Voice };
ENUM_NAMES(eSoundType, BGM, UI, FX, Voice)

// What a press sounds like. Custom has a sound of its own.
enum class eButtonSound { Mute, Select, OK, Cancel, Custom };
ENUM_NAMES(eButtonSound, Mute, Select, OK, Cancel, Custom)

// 0 to 1; the master goes for all of them.
struct SoundVolumes {
  float master = 0, bgm = 0, ui = 0, fx = 0, voice = 0;
};
