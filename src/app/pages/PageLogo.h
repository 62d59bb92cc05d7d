#pragma once

#include "framework/pages/PageBase.h"

// The first thing that the player sees, while the game learns to speak: the moon rises, and the ship sails in.
class PageLogo : public PageBase {
 public:
  void OnFadeInDone();  // from the template, when it stands there

  void Awake() override;

 protected:
  void onLoadingDone() override;

 private:
  void CheckReadyToNextPage();

  bool m_isLoaded = false, m_isLogoPlayDone = false;
  SCENE_FIELDS(PageBase)
  SCENE_HANDLERS(OnFadeInDone)
};
