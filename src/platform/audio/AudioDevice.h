#pragma once

#include <cstdint>

#include "platform/audio/AudioLimiter.h"
#include "platform/audio/AudioVoices.h"

// The speakers. Where there are none, nothing is heard and everything else goes on as always.
class AudioDevice {
 public:
  AudioDevice();
  ~AudioDevice();
  AudioDevice(const AudioDevice&) = delete;
  AudioDevice& operator=(const AudioDevice&) = delete;

  // What the open device plays; null when there is none.
  static AudioVoices* Voices() { return s_open ? &s_open->m_voices : nullptr; }

 private:
  static constexpr int c_rate = 48000;
  static inline AudioDevice* s_open = nullptr;

  AudioVoices m_voices{c_rate};
  AudioLimiter m_limiter{c_rate};
  uint32_t m_device = 0;
};
