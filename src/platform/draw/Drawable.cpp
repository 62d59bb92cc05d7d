#include "platform/draw/Drawable.h"

#include "platform/draw/DrawnScene.h"

REGISTER_SCENE_CLASS(DrawPart)
REGISTER_SCENE_CLASS(Drawable)
