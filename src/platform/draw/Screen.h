#pragma once

#include <functional>

#include "platform/core/Geometry.h"

enum class eScreenOrientation { Landscape, Portrait };

// The part of the device that is drawn on: the game's window on a desktop. In pixels, (0, 0) at the lower left.
class Screen {
 public:
  static Vec2 Size();
  // Without the strips that a notch or round corners take.
  static Rect SafeArea();
  static eScreenOrientation Orientation();
  // Turns a device, gives a window the other shape.
  static void SetOrientation(eScreenOrientation orientation);

  // What the device or the window says. Without a safe area all of it is safe.
  static void Resize(Vec2 size);
  static void Resize(Vec2 size, const Rect& safeArea);
  // Asked for another size by SetOrientation; it answers with Resize. Without one the screen just takes the new size.
  static void SetTurner(std::function<void(Vec2 size)> turner);
};
