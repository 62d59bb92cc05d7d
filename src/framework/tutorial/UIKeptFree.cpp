#include "framework/tutorial/UIKeptFree.h"

REGISTER_SCENE_CLASS(UIKeptFree)
