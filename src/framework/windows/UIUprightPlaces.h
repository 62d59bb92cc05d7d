#pragma once

#include "framework/windows/UIOtherPlaces.h"

// Gives what lies in this object, which fills the screen, another place while that is held upright. A smaller part of
// the screen says instead from which height on it has room for these places.
class UIUprightPlaces : public UIOtherPlaces {
 public:
  void OnEnable() override { Fit(); }
  void OnRectChanged() override { Fit(); }

 private:
  void Fit();

  float m_fromHeight = 0;  // 0: once it is higher than wide
  SCENE_FIELDS(UIOtherPlaces, m_fromHeight)
};
