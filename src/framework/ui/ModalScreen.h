#pragma once

#include "framework/ui/WinBaseWithCanvas.h"

// The shade behind the topmost popup.
class ModalScreen : public WinBaseWithCanvasSingleton<ModalScreen> {
 public:
  // Another window is on top now; null when none is left.
  static void NotifyPopupActive(WinBase* winActive);
  static SceneObject* OnPageChange();  // the shade's object, which stays; null when there is none

 private:
  SCENE_FIELDS(WinBaseWithCanvasSingleton<ModalScreen>)
};
