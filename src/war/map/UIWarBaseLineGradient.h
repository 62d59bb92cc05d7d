#pragma once

#include "framework/base/BehaviourEx.h"
#include "platform/draw/Image.h"

// A line from one place to another, whose colour runs from one to the other.
class UIWarBaseLineGradient : public BehaviourEx {
 public:
  void SetPosition(Vec3 left, Vec3 right);
  static float GetAngle(Vec3 from, Vec3 to);  // in degrees
  void ChangeLineColor(Color left, Color right);

 private:
  Ref<Image> m_lineImg;
  float m_lineHeight = 10;
  SCENE_FIELDS(BehaviourEx, m_lineImg, m_lineHeight)
};
