/*
 * Sets up flat cameras and widens the angle of 3D ones on narrow screens.
 */
#include "framework/base/CameraUtil.h"

#include <cmath>

#include "platform/core/SceneObject.h"
#include "platform/draw/Camera.h"

Camera& CameraUtil::Create2DCamera(SceneObject& parent, std::string name, float depth, float near, float far) {
  Camera& camera = SceneObject::Create(std::move(name), &parent).Add<Camera>();
  camera.SetOrthographic(true);
  camera.SetDepth(depth);
  camera.SetNearAndFar(near, far);
  return camera;
}

float CameraUtil::CalcAdjust3DCameraFOV(float currFOV, float currAspect, float appAspect) {
  constexpr float c_toRadians = 0.017453292f, c_toDegrees = 57.29578f;
  if (currAspect >= appAspect) return currFOV;
  // Keeps the width that currFOV shows at an aspect of 2: 60 degrees at 1.6 become about 71.6.
  return 2 * std::atan(2 * std::tan(currFOV * 0.5f * c_toRadians) / currAspect) * c_toDegrees;
}

void CameraUtil::Adjust3DCameraFOV(Camera& cam, float appAspectRatio) {
  // Starts from the camera's present angle, so a repeated call on a narrow screen widens it
  // further.
  cam.SetFieldOfView(CalcAdjust3DCameraFOV(cam.FieldOfView(), cam.Aspect(), appAspectRatio));
}
