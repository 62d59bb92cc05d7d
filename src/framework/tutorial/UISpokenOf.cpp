#include "framework/tutorial/UISpokenOf.h"

REGISTER_SCENE_CLASS(UISpokenOf)
