#pragma once

#include <vector>

#include "framework/tweens/SimpleTweenBase.h"
#include "platform/draw/Forward.h"

// A value on the way, and the seconds to the next one.
template <class V>
struct TweenKnot {
  float timeToNext = 0;
  V value{};
  SCENE_RECORD(timeToNext, value)

  float beginNormalizedTime = 0, endNormalizedTime = 0;  // shares of the whole time
};

// Goes through a list of values: <linkedKnots timeToNext="0.2" value="1"/> for each. Their times together are the
// tween's time, so that of the last one is a rest at the end.
template <class V>
class SimpleTweenKnotListBase : public SimpleTweenBase {
 public:
  bool isValidTweenState() const override { return !m_linkedKnots.empty(); }

 protected:
  void onAwake() override;
  void onRestart(bool bForward) override;
  void doLerp(float t) override;
  virtual void ApplyValue(V val) = 0;
  virtual void ShowRest() { ApplyValue(m_linkedKnots.back().value); }

  std::vector<TweenKnot<V>> m_linkedKnots;
};

class SimpleTweenAlphaKnotList : public SimpleTweenKnotListBase<float> {
 protected:
  void ApplyValue(float val) override;

 private:
  Ref<CanvasGroup> m_alphaCtrl;
  SCENE_FIELDS(SimpleTweenKnotListBase, m_alphaCtrl, m_linkedKnots)
};

// From its anchors.
class SimpleTweenPosKnotList : public SimpleTweenKnotListBase<Vec3> {
 protected:
  void ApplyValue(Vec3 val) override { GetTransform().SetAnchoredPosition3D(val); }
  SCENE_FIELDS(SimpleTweenKnotListBase, m_linkedKnots)
};

class SimpleTweenScaleKnotList : public SimpleTweenKnotListBase<Vec3> {
 protected:
  void ApplyValue(Vec3 val) override { GetTransform().SetLocalScale(val); }
  SCENE_FIELDS(SimpleTweenKnotListBase, m_linkedKnots)
};

// These two rest where the last frame of the way left them, and show the last value only when they are done.
class SimpleTweenAlphaList : public SimpleTweenAlphaKnotList {
 protected:
  void ShowRest() override {}
  SCENE_FIELDS(SimpleTweenAlphaKnotList)
};

class SimpleTweenPosList : public SimpleTweenPosKnotList {
 protected:
  void ShowRest() override {}
  SCENE_FIELDS(SimpleTweenPosKnotList)
};
