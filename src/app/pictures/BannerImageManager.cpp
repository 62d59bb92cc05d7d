#include "app/pictures/BannerImageManager.h"

REGISTER_SCENE_CLASS(BannerImageManager)
