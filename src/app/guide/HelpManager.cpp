#include "app/guide/HelpManager.h"

REGISTER_SCENE_CLASS(HelpManager)

void HelpManager::openHelpBox(int) {}
