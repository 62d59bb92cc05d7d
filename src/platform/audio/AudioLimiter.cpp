#include "platform/audio/AudioLimiter.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr float c_aheadSeconds = 0.005f;
constexpr float c_riseSeconds = 0.4f;  // from silence to full
}  // namespace

AudioLimiter::AudioLimiter(int rate)
    : m_rise(1 / (c_riseSeconds * static_cast<float>(rate))),
      m_ahead(static_cast<size_t>(c_aheadSeconds * static_cast<float>(rate))),
      m_gains(static_cast<double>(m_ahead.size())) {}

// A frame leaves with the mean of the gains since it came. None of them was higher than what it is allowed.
void AudioLimiter::Limit(std::span<float> stereo) {
  for (size_t i = 0; i + 1 < stereo.size(); i += 2) {
    const float left = stereo[i], right = stereo[i + 1];
    Frame& frame = m_ahead[m_oldest];
    m_oldest = (m_oldest + 1) % m_ahead.size();
    const auto mean = static_cast<float>(m_gains / static_cast<double>(m_ahead.size()));
    stereo[i] = frame.left * mean;
    stereo[i + 1] = frame.right * mean;

    const bool wasLowest = frame.allowed < 1 && frame.allowed == m_lowest;
    m_gains -= frame.gain;
    frame.left = left;
    frame.right = right;
    frame.allowed = std::min(1.0f, c_most / std::max(std::abs(left), std::abs(right)));
    m_lowest = wasLowest ? std::ranges::min(m_ahead, {}, &Frame::allowed).allowed : std::min(m_lowest, frame.allowed);
    m_gain = frame.gain = std::min(m_lowest, m_gain + m_rise);
    m_gains += m_gain;
  }
}
