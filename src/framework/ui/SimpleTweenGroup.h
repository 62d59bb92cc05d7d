#pragma once

#include "framework/ui/SimpleTweenAniBase.h"

// Plays all tweens below its object together.
class SimpleTweenGroup : public SimpleTweenAniBase {
 public:
  // The one that is there, or the object's own, added if need be.
  static SimpleTweenGroup& Validate(SceneObject& go, Ref<SimpleTweenGroup>& twg);
  void Init();

  bool isValidTweenState() const override;
  bool isLoop() const override { return false; }
  bool isPlayForward() const override;
  float GetPlayTime() const override;
  void Stop(bool bForceStopAtFrom) override;

 protected:
  void PlayTween(bool playForward) override;

 private:
  SCENE_FIELDS(SimpleTweenAniBase)
};
