#pragma once

#include "framework/windows/UIOtherPlaces.h"

// Gives what lies in this object, which fills the screen, another place while that is held upright.
class UIUprightPlaces : public UIOtherPlaces {
 public:
  void OnEnable() override { Fit(); }
  void OnRectChanged() override { Fit(); }

 private:
  void Fit();
  SCENE_FIELDS(UIOtherPlaces)
};
