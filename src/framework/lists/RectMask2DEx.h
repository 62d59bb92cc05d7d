#pragma once

#include "platform/draw/Masks.h"

// A window through which a larger content is seen. The picture beside it, there for touches, isn't seen itself.
class RectMask2DEx : public RectMask {
 public:
  void Awake() override;

 private:
  bool m_isShowMaskGraphic = false;
  SCENE_FIELDS(RectMask, m_isShowMaskGraphic)
};
