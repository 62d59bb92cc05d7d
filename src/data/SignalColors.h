#pragma once

#include "platform/core/Geometry.h"

// In which colours wars and tournaments speak to the player.
struct SignalColors {
  static constexpr Color c_white{1, 1, 1, 1};                        // what he can do
  static constexpr Color c_yellow{1, 0.92156863f, 0.015686275f, 1};  // what is his, or what he has done
  static constexpr Color c_red{1, 0.45f, 0.4f, 1};                   // what is closed to him
  static constexpr Color c_gray{0.5f, 0.5f, 0.5f, 1};                // what isn't there yet
  static constexpr Color c_green{0, 1, 0, 1};                        // what is about to begin

  // A little lighter, or the darkest colours of the nations can't be read on a panel.
  static constexpr Color OnPanel(Color color) { return Lerp(color, {}, 0.4f); }
};
