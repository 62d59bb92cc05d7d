#pragma once

#include <span>
#include <vector>

// Many sounds at once can be louder than the speakers allow. This one hears them a few milliseconds earlier and turns
// everything down in time, so that nothing is cut off, and slowly up again.
class AudioLimiter {
 public:
  static constexpr float c_most = 0.95f;  // of what the speakers take

  explicit AudioLimiter(int rate);  // frames a second
  // What comes out is what went in Delay() frames before. Left and right in turn.
  void Limit(std::span<float> stereo);
  size_t Delay() const { return m_ahead.size(); }

 private:
  struct Frame {
    float left = 0, right = 0;
    float allowed = 1;  // the gain at which it isn't too loud
    float gain = 1;
  };

  const float m_rise;  // in a frame
  std::vector<Frame> m_ahead;
  size_t m_oldest = 0;
  float m_lowest = 1;  // of what is allowed to those ahead
  float m_gain = 1;
  double m_gains;  // of those ahead, all together
};
