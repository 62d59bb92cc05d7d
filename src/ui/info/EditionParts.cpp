#include "ui/info/EditionParts.h"

REGISTER_SCENE_CLASS(UIVoicePlayActivator)
REGISTER_SCENE_CLASS(UIJapanVersionOnly)
