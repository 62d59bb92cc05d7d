/*
 * Sets the canvas's reference size from the design resolution, turned to match the canvas's shape
 * and enlarged by what a notch takes. Turning comes in through OnRectChanged, or through
 * SetDeviceOrientationHorizontal when the device is not followed, and ends in a new resolution and
 * an event to the listeners. The notch is checked once in InitForNotch and then in each
 * LateUpdate, which moves the safe area's edges and informs the bars. Both paths meet in
 * m_gameResolution, the size before any notch is added.
 */
#include "framework/windows/CanvasScalerEx.h"

#include "framework/base/CameraUtil.h"
#include "framework/settings/AppData.h"
#include "framework/windows/UIScreenClampForNotch.h"
#include "platform/core/SceneObject.h"
#include "platform/draw/Camera.h"
#include "platform/draw/Screen.h"
#include "util/MathUtil.h"

REGISTER_SCENE_CLASS(CanvasScalerEx)

CanvasScalerEx& CanvasScalerEx::Create(Canvas& canvas, bool bCheckDeviceRotation) {
  auto& scaler = canvas.Owner().Add<CanvasScalerEx>();
  scaler.InitCanvasScaler(bCheckDeviceRotation);
  return scaler;
}

void CanvasScalerEx::InitCanvasScaler(bool bCheckDeviceRotation) {
  m_isCheckDeviceRotation = bCheckDeviceRotation;
  // Must come before the resolution is applied, which reads the current state. The initial one is
  // kept for RestoreDeviceOrientation.
  m_isDeviceHorizontalCurr = m_isDeviceHorizontalInit = IsDeviceOrientationHorizontal();
  if (bCheckDeviceRotation)
    ApplyResolutionByDeviceOrientation();
  else
    ChangeGameResolution(AppData::RESOLUTION());
}

void CanvasScalerEx::InitForNotch(SceneObject& safeArea, int order) {
  m_uiRootForNotch = safeArea;
  m_screenClampForNotch = UIScreenClampForNotch::Create(Owner(), order);
  // Comes last, so that the first pass finds both the safe area and the bars.
  CheckNotchAndApplySafeArea();
}

void CanvasScalerEx::ChangeGameResolution(Vec2 resolution) {
  m_gameResolution = resolution;
  SetReferenceSize(resolution);
}

void CanvasScalerEx::ApplyResolutionByDeviceOrientation() {
  const Vec2 design = AppData::RESOLUTION();
  const bool isHorizontalDesign = design.x >= design.y;
  // A 1280x720 design on an upright canvas becomes 720x1280; a 720x1280 design there stays as it
  // is, since both sides are false.
  ChangeGameResolution(isHorizontalDesign == m_isDeviceHorizontalCurr ? design : Vec2{design.y, design.x});
}

void CanvasScalerEx::OnRectChanged() {
  if (m_isCheckDeviceRotation) ApplyDeviceOrientationHorizontal(IsDeviceOrientationHorizontal());
}

// A device that is turned upside down keeps its size, but the notch is on the other side.
void CanvasScalerEx::LateUpdate() {
  if (m_uiRootForNotch) CheckNotchAndApplySafeArea();
}

// The canvas grows by what the notch takes, so the whole design has room beside it.
void CanvasScalerEx::CheckNotchAndApplySafeArea() {
  const Vec2 screen = Screen::Size();
  const Rect safe = Screen::SafeArea();
  // A gap at one edge is enough. The safe area counts from the lower left, so min.y is the gap at
  // the bottom.
  m_isNotchUI = safe.min.x > 0 || safe.min.y > 0 || safe.max.x < screen.x || safe.max.y < screen.y;
  // This runs every frame, so an unchanged safe area ends it before any layout is touched.
  if (!m_isNotchUI || safe == m_safeAreaForNotchUI) return;
  m_safeAreaForNotchUI = safe;

  // Units of the canvas in a pixel, once the design fills what is left in one direction.
  const float unit = std::max(m_gameResolution.x / safe.Size().x, m_gameResolution.y / safe.Size().y);
  const auto inUnits = [&](float pixels) {
    return static_cast<float>(MathUtil::RoundHalfEven(unit * std::max(pixels, 0.0f)));
  };
  m_addForNotch = {.left = inUnits(safe.min.x),
                   .right = inUnits(screen.x - safe.max.x),
                   .top = inUnits(screen.y - safe.max.y),
                   .bottom = inUnits(safe.min.y)};
  // Starts from the design, not from the present reference size, so insets of an earlier pass do
  // not add up.
  SetReferenceSize(m_gameResolution + Vec2{m_addForNotch.Horizontal(), m_addForNotch.Vertical()});
  if (m_uiRootForNotch) {
    Transform& place = m_uiRootForNotch->GetTransform();
    place.SetOffsetMin({m_addForNotch.left, m_addForNotch.bottom});
    // Negative because the upper right corner has to move inwards, left and down.
    place.SetOffsetMax({-m_addForNotch.right, -m_addForNotch.top});
  }
  if (m_screenClampForNotch) m_screenClampForNotch->OnDeviceRotated(m_addForNotch);
}

bool CanvasScalerEx::IsDeviceOrientationHorizontal() const {
  // Judged by the shape of the canvas, not by a sensor; a square counts as horizontal.
  const Vec2 size = GetTransform().Size();
  return size.x >= size.y;
}

bool CanvasScalerEx::ApplyDeviceOrientationHorizontal(bool bHor) {
  if (bHor == m_isDeviceHorizontalCurr) return false;
  // Set before the resolution, which depends on it. Listeners come last and so find the new
  // resolution in place.
  m_isDeviceHorizontalCurr = bHor;
  ApplyResolutionByDeviceOrientation();
  m_onDeviceRotateEvent.Raise(bHor);
  return true;
}

bool CanvasScalerEx::SetDeviceOrientationHorizontal(bool bHor) {
  if (bHor == m_isDeviceHorizontalCurr) return false;
  Screen::SetOrientation(bHor ? eScreenOrientation::Landscape : eScreenOrientation::Portrait);
  // When the device is followed, the answer is false and the change arrives later through
  // OnRectChanged. Otherwise nothing else would apply it, so it is done at once.
  return !m_isCheckDeviceRotation && ApplyDeviceOrientationHorizontal(bHor);
}

bool CanvasScalerEx::AddDeviceOrientationListener(Delegate<void(bool)> fnOnRotate) {
  m_onDeviceRotateEvent.Add(std::move(fnOnRotate));
  // Adding a listener does not call it, so the caller sets up its first state from this answer.
  return m_isDeviceHorizontalCurr;
}

void CanvasScalerEx::RemoveDeviceOrientationListener(const Delegate<void(bool)>& fnOnRotate) {
  m_onDeviceRotateEvent.Remove(fnOnRotate);
}

void CanvasScalerEx::Adjust3DCameraFOV(Camera& cam3D) const {
  CameraUtil::Adjust3DCameraFOV(cam3D, ReferenceSize().x / ReferenceSize().y);
  const Insets& add = m_addForNotch;
  // Moves the camera towards the larger inset, which shifts the scene to the free side: 60 units
  // on the left give x = -60. The whole position is replaced, including z.
  if (m_isNotchUI) cam3D.GetTransform().SetPosition({add.right - add.left, add.top - add.bottom, 0});
}
