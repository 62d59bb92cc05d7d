#pragma once

#include "framework/sound/BgmSoundLinkerBase.h"

// The music of the player's nation, for the window that it lies on.
class NationBgmSoundLinker : public BgmSoundLinkerBase {
 protected:
  std::string GetBgmSoundID() const override;

 private:
  SCENE_FIELDS(BgmSoundLinkerBase)
};

// Turns the picture on its object into the harbour of the player's nation.
class UILobbyBackground : public BehaviourEx {
 public:
  void Awake() override;

 private:
  SCENE_FIELDS(BehaviourEx)
};
