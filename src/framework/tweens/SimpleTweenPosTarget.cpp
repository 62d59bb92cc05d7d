/*
 * Keeps the two ends of a way and places the object between them; the subclass decides in which
 * space, and changing an end moves nothing by itself.
 */
#include "framework/tweens/SimpleTweenPosTarget.h"

#include "framework/tweens/SimpleTweenAniBase.h"

REGISTER_SCENE_CLASS(SimpleTweenPosTarget)
REGISTER_SCENE_CLASS(SimpleTweenPosTarget3D)
REGISTER_SCENE_CLASS(SimpleTweenPosTargetLocal3D)
REGISTER_SCENE_CLASS(SimpleTweenPosTargetUI)

void SimpleTweenPosTarget::SetPosFrom(Vec3 fromPos) {
  m_from = fromPos;
  onChangePosTarget();
}

void SimpleTweenPosTarget::SetPosTo(Vec3 toPos) {
  m_to = toPos;
  onChangePosTarget();
}

void SimpleTweenPosTarget::LerpPosition(float t) {
  SetPos(SimpleTweenAniBase::TweenLerp(m_from, m_to, t));
}

void SimpleTweenPosTarget3D::SetPos(Vec3 pos) {
  // Until one end has been set through SetPosFrom or SetPosTo, the object stays put, even when
  // ResetPos or LerpPosition is called.
  if (m_useRuntimeSetValue && m_bValueChanged) GetTransform().SetPosition(pos);
}
