/*
 * Registers the edition parts with the scene system; their behaviour is in the header.
 */
#include "ui/info/EditionParts.h"

REGISTER_SCENE_CLASS(UIVoicePlayActivator)
REGISTER_SCENE_CLASS(UIJapanVersionOnly)
REGISTER_SCENE_CLASS(UICheatCardLevelSender)
