#pragma once

#include "platform/core/Forward.h"
#include "platform/core/Geometry.h"
#include "platform/draw/Forward.h"

// The camera that shows an object: that of the uppermost canvas around it, or the topmost that sees its layer. Null
// when there is none.
const Camera* CameraShowing(const SceneObject& object);

// The part of the screen that the object's rectangle covers, in pixels from the lower left. Empty when nobody shows it.
Rect ScreenArea(const SceneObject& object);
