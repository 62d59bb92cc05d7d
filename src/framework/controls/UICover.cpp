/*
 * Registers a component that hides a set of objects while it is enabled and shows them afterwards.
 */
#include "framework/controls/UICover.h"

REGISTER_SCENE_CLASS(UICover)
