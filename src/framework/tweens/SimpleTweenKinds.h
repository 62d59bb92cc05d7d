#pragma once

#include <vector>

#include "framework/tweens/SimpleTweenBase.h"
#include "framework/tweens/SimpleTweenPosTarget.h"
#include "platform/draw/Forward.h"

// What a tween can change: how much is seen of something, its place, how it is turned, its scale and its size.

class SimpleTweenAlpha : public SimpleTweenBase {
 public:
  bool isValidTweenState() const override { return static_cast<bool>(m_alphaCtrl); }

 protected:
  void onRestart(bool bForward) override { doLerp(bForward ? 0 : 1); }
  void doLerp(float t) override;

 private:
  Ref<CanvasGroup> m_alphaCtrl;
  float m_from = 0, m_to = 1;
  SCENE_FIELDS(SimpleTweenBase, m_alphaCtrl, m_from, m_to)
};

// Moves its target, or its own object when that is one.
class SimpleTweenPos : public SimpleTweenBase {
 public:
  SimpleTweenPosTarget* tweenTarget() const { return m_tweenTarget.Get(); }
  bool isValidTweenState() const override { return static_cast<bool>(m_tweenTarget); }

 protected:
  void onAwake() override;
  void onRestart(bool bForward) override { m_tweenTarget->ResetPos(bForward); }
  void doLerp(float t) override;

 private:
  Ref<SimpleTweenPosTarget> m_tweenTarget;
  SCENE_FIELDS(SimpleTweenBase, m_tweenTarget)
};

// One movement for many, such as the cards that bob on the board. It plays as long as it has targets.
class SimpleTweenPosMulti : public SimpleTweenBase {
 public:
  void SetTweenTargets(std::vector<Ref<SimpleTweenPosTarget>> lstTargets);
  void ClearTweenTargets() { SetTweenTargets({}); }
  void AddTweenTarget(SimpleTweenPosTarget& t);
  void RemoveTweenTarget(SimpleTweenPosTarget& t);
  bool isValidTweenState() const override { return !m_tweenTargets.empty(); }

 protected:
  void onAwake() override { std::erase(m_tweenTargets, nullptr); }
  void onRestart(bool bForward) override;
  void doLerp(float t) override;

 private:
  void checkEnableOrNot();

  std::vector<Ref<SimpleTweenPosTarget>> m_tweenTargets;
  SCENE_FIELDS(SimpleTweenBase, m_tweenTargets)
};

// Between two values that are written into the template. When they are the same there is nothing to play.
template <class V>
class SimpleTweenFromTo : public SimpleTweenBase {
 public:
  bool isValidTweenState() const override { return !IsSame(m_from, m_to); }

 protected:
  SimpleTweenFromTo(V from, V to) : m_from(from), m_to(to) {}

  void onAwake() override { onRestart(true); }
  void onRestart(bool bForward) override { Show(bForward ? m_from : m_to); }
  void doLerp(float t) override { Show(TweenLerp(m_from, m_to, t)); }
  virtual void Show(V value) = 0;

  static bool IsSame(V a, V b) {
    const float distance = (a - b).Length();
    return distance * distance < 9.99999944e-11f;
  }

  V m_from, m_to;
};

// Degrees about the axes of the world.
class SimpleTweenRot : public SimpleTweenFromTo<Vec3> {
 public:
  SimpleTweenRot() : SimpleTweenFromTo({0, 0, 0}, {0, 0, 359}) {}

 protected:
  void Show(Vec3 value) override { GetTransform().SetEuler(value); }
  SCENE_FIELDS(SimpleTweenFromTo, m_from, m_to)
};

class SimpleTweenScale : public SimpleTweenFromTo<Vec3> {
 public:
  SimpleTweenScale() : SimpleTweenFromTo({1, 1, 1}, {0, 0, 0}) {}

 protected:
  void Show(Vec3 value) override { GetTransform().SetLocalScale(value); }
  SCENE_FIELDS(SimpleTweenFromTo, m_from, m_to)
};

// What its rectangle has beyond its anchors.
class SimpleTweenSizeTargetUI : public SimpleTweenFromTo<Vec2> {
 public:
  SimpleTweenSizeTargetUI() : SimpleTweenFromTo({1, 1}, {0, 0}) {}
  bool isEqualFromSize() const { return IsSame(GetTransform().SizeDelta(), m_from); }

 protected:
  void Show(Vec2 value) override { GetTransform().SetSizeDelta(value); }
  SCENE_FIELDS(SimpleTweenFromTo, m_from, m_to)
};
