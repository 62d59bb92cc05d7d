#pragma once

#include "framework/util/Delegate.h"
#include "platform/draw/Canvas.h"

// Fits the screen's design to the display: its shape, how it is held, and the notch that takes a piece of it.
class CanvasScalerEx : public CanvasScaler {
 public:
  static CanvasScalerEx& Create(Canvas& canvas, bool bCheckDeviceRotation);
  // From now on `safeArea`, an object that fills the canvas, leaves out the notch, and bars of this order cover it.
  void InitForNotch(SceneObject& safeArea, int order);

  bool IsDeviceOrientationHorizontal() const;
  bool SetDeviceOrientationHorizontal(bool bHor);  // false when nothing has changed yet
  void RestoreDeviceOrientation();
  bool AddDeviceOrientationListener(Delegate<void(bool)> fnOnRotate);
  void RemoveDeviceOrientationListener(const Delegate<void(bool)>& fnOnRotate);

  void Adjust3DCameraFOV(Camera& cam3D) const;

 private:
  SCENE_FIELDS(CanvasScaler)
};
