#pragma once

#include "framework/base/BehaviourExSingleton.h"

// Fetches pictures that don't come with the game, one at a time, and keeps them.
class BannerImageManager : public BehaviourExSingleton<BannerImageManager> {
 private:
  SCENE_FIELDS(BehaviourExSingleton<BannerImageManager>)
};
