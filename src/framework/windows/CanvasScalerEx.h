#pragma once

#include "platform/draw/Canvas.h"
#include "util/Event.h"

class UIScreenClampForNotch;

// Fits the screen's design to the display: its shape, how it is held, and the notch that takes a piece of it.
class CanvasScalerEx : public CanvasScaler {
 public:
  // When the display is turned, the design turns with it only if this follows the device.
  static CanvasScalerEx& Create(Canvas& canvas, bool bCheckDeviceRotation);
  // From now on `safeArea`, an object that fills the canvas, leaves out the notch, and bars of this order cover it.
  void InitForNotch(SceneObject& safeArea, int order);

  // The design, held as the device is, without the room for a notch.
  Vec2 GameResolution() const { return m_gameResolution; }
  void ChangeGameResolution(Vec2 resolution);

  bool IsDeviceOrientationHorizontal() const;
  bool SetDeviceOrientationHorizontal(bool bHor);  // false when nothing has changed yet
  void RestoreDeviceOrientation() { SetDeviceOrientationHorizontal(m_isDeviceHorizontalInit); }
  // Answers how the device is held now.
  bool AddDeviceOrientationListener(Delegate<void(bool isHorizontal)> fnOnRotate);
  void RemoveDeviceOrientationListener(const Delegate<void(bool)>& fnOnRotate);

  void Adjust3DCameraFOV(Camera& cam3D) const;

  void OnRectChanged() override;
  void LateUpdate() override;
  void OnDestroy() override { m_onDeviceRotateEvent.RemoveAll(); }

 private:
  void InitCanvasScaler(bool bCheckDeviceRotation);
  bool ApplyDeviceOrientationHorizontal(bool bHor);
  void ApplyResolutionByDeviceOrientation();
  void CheckNotchAndApplySafeArea();

  bool m_isCheckDeviceRotation = false;
  bool m_isDeviceHorizontalInit = true;
  bool m_isDeviceHorizontalCurr = true;
  Event<bool> m_onDeviceRotateEvent;
  Vec2 m_gameResolution;

  bool m_isNotchUI = false;
  Rect m_safeAreaForNotchUI;  // in pixels
  Insets m_addForNotch;       // in the design's units
  Ref<SceneObject> m_uiRootForNotch;
  Ref<UIScreenClampForNotch> m_screenClampForNotch;

  SCENE_FIELDS(CanvasScaler)
};
