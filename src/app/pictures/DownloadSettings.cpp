/*
 * Registers DownloadSettings as a scene class; its accessor stands in the header.
 */
#include "app/pictures/DownloadSettings.h"

REGISTER_SCENE_CLASS(DownloadSettings)
