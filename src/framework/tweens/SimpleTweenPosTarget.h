#pragma once

#include "framework/base/BehaviourEx.h"
#include "platform/core/Geometry.h"

// Something that is moved from one place to another.
class SimpleTweenPosTarget : public BehaviourEx {
 public:
  void SetPosFrom(Vec3 fromPos);
  void SetPosTo(Vec3 toPos);
  void ResetPosFrom() { SetPosFrom({}); }
  void ResetPosTo() { SetPosTo({}); }
  void SetPosFromByPosTo() { SetPosFrom(m_to); }

  void ResetPos(bool bForward) { SetPos(bForward ? m_from : m_to); }
  void LerpPosition(float t);

 protected:
  virtual void SetPos(Vec3 pos) = 0;
  virtual void onChangePosTarget() {}

 private:
  Vec3 m_from, m_to;
  SCENE_FIELDS(BehaviourEx, m_from, m_to)
};

// In the world, and only once the game has said from where or where to.
class SimpleTweenPosTarget3D : public SimpleTweenPosTarget {
 protected:
  void SetPos(Vec3 pos) override;
  void onChangePosTarget() override { m_bValueChanged = true; }

 private:
  bool m_useRuntimeSetValue = true;  // when not, it never moves
  bool m_bValueChanged = false;
  SCENE_FIELDS(SimpleTweenPosTarget, m_useRuntimeSetValue)
};

// Beside its parent.
class SimpleTweenPosTargetLocal3D : public SimpleTweenPosTarget {
 protected:
  void SetPos(Vec3 pos) override { GetTransform().SetLocalPosition(pos); }
  SCENE_FIELDS(SimpleTweenPosTarget)
};

// From its anchors.
class SimpleTweenPosTargetUI : public SimpleTweenPosTarget {
 protected:
  void SetPos(Vec3 pos) override { GetTransform().SetAnchoredPosition3D(pos); }
  SCENE_FIELDS(SimpleTweenPosTarget)
};
