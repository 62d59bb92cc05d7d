/*
 * Registers the component; the count of enabled ones is kept in its header.
 */
#include "platform/audio/AudioListener.h"

REGISTER_SCENE_CLASS(AudioListener)
