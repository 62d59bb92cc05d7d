#pragma once

#include <cstdint>

// The frame clock of one application.
struct FrameTime {
  float scale = 1;
  float delta = 0;
  float unscaledDelta = 0;
  double now = 0;      // scaled seconds since the start
  double realNow = 0;  // unscaled seconds since the start
  double sceneStart = 0;
  double fixedRest = 0;
  uint64_t frame = 0;

  void Advance(double seconds);
};

// The frame clock of the running application; all zero when there is none.
class Time {
 public:
  static float Delta() { return Get().delta; }
  static float UnscaledDelta() { return Get().unscaledDelta; }
  static double Now() { return Get().now; }
  static double RealNow() { return Get().realNow; }
  static float SinceSceneLoad() { return static_cast<float>(Get().now - Get().sceneStart); }
  static uint64_t Frame() { return Get().frame; }
  static float Scale() { return Get().scale; }
  static void SetScale(float scale);

 private:
  static FrameTime& Get();
};
