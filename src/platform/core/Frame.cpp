#include "platform/core/Frame.h"

#include "platform/core/SceneObject.h"

REGISTER_SCENE_CLASS(Frame)
