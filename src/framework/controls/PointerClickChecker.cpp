/*
 * Registers a component that passes each click on it to the listeners of its event.
 */
#include "framework/controls/PointerClickChecker.h"

REGISTER_SCENE_CLASS(PointerClickChecker)
