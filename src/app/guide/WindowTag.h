#pragma once

#include "data/NavigationTable.h"
#include "framework/windows/WinBase.h"

// Tells tutorials which window this is: <add.WindowTag eWindowTag="SHOP"/>.
class WindowTag : public BehaviourEx {
 public:
  void Awake() override;

 private:
  EWINDOW_TAG eWindowTag = EWINDOW_TAG::NONE;
  Ref<WinBase> win;  // when none is set, the one on the same object
  SCENE_FIELDS(BehaviourEx, eWindowTag, win)
};
