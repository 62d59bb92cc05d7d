#pragma once

#include <string>

#include "platform/core/Forward.h"
#include "platform/draw/Forward.h"

class CameraUtil {
 public:
  // For flat things: it sees them in their size, however far they are.
  static Camera& Create2DCamera(SceneObject& parent, std::string name, float depth, float near, float far);

  // On screens narrower than the game is designed for, a wider angle keeps what stands at the sides in view. The angle
  // jumps at the design's aspect: camera work is authored for that.
  static float CalcAdjust3DCameraFOV(float currFOV, float currAspect, float appAspect);
  static void Adjust3DCameraFOV(Camera& cam, float appAspectRatio);
};
