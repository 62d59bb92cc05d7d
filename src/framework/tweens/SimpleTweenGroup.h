#pragma once

#include <vector>

#include "framework/tweens/Forward.h"
#include "framework/tweens/SimpleTweenBase.h"

// Plays all tweens below its object together.
class SimpleTweenGroup : public SimpleTweenAniBase {
 public:
  // The one that is there, or the object's own, added if need be.
  static SimpleTweenGroup& Validate(SceneObject& go, Ref<SimpleTweenGroup>& twg);
  void Init();  // collects the tweens that are there now; later calls do nothing

  bool isValidTweenState() const override { return m_isInitialized; }
  bool isLoop() const override { return false; }
  bool isPlayForward() const override { return m_isPlayForward; }
  float GetPlayTime() const override;  // of the longest
  void Stop(bool bForceStopAtFrom) override;

  void Awake() override { Init(); }

 protected:
  void PlayTween(bool playForward) override;
  void OnPlayDone(bool isCanceled) override;

 private:
  void OnTweenDone(const SimpleTweenBase& tween, bool isCanceled);
  bool IsAnyPlaying(bool bWithEndless) const;

  bool m_hideWhenPlayDone = false;  // and hidden until it is played first
  bool m_isInitialized = false;
  std::vector<Ref<SimpleTweenBase>> m_lstTween;
  bool m_isPlayForward = true;
  bool m_isDoneAwaited = false;  // each play ends once, also one that the tweens have begun by themselves
  SCENE_FIELDS(SimpleTweenAniBase, m_hideWhenPlayDone)
};
