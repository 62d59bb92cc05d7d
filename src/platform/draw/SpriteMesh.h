#pragma once

#include "platform/core/Geometry.h"
#include "platform/draw/Forward.h"

enum class eMiddle { Stretched, Repeated };

// The ways to put a sprite into a rectangle. Without a sprite it is plain white.
namespace sprite_mesh {
void Stretch(Mesh& mesh, const Rect& place, const Sprite* sprite);
// The border keeps its size as long as there is room for it.
void KeepBorder(Mesh& mesh, const Rect& place, const Sprite& sprite, eMiddle middle);
// A dial that starts at the top and goes round clockwise, closed at 1. The edge of its hand fades over a pixel.
void Dial(Mesh& mesh, const Rect& place, const Sprite* sprite, float amount, float pixelsPerUnit);
}  // namespace sprite_mesh
