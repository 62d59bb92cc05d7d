#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// A sound, ready to be played any number of times at once.
class AudioClip {
 public:
  static constexpr std::string_view c_assetKind = "sound";

  // From the bytes of a WAV file. Damaged ones give null and a line in the log, which names the clip.
  static std::shared_ptr<AudioClip> Decode(std::string name, std::span<const uint8_t> wav);

  AudioClip(std::string name, int rate, int channels, std::vector<int16_t> samples);

  const std::string& Name() const { return m_name; }
  float Length() const { return static_cast<float>(m_frames) / static_cast<float>(m_rate); }  // seconds
  int Rate() const { return m_rate; }                                                         // frames a second
  size_t Frames() const { return m_frames; }
  // One frame's sample for the left (0) or right (1) speaker, -1 to 1.
  float At(size_t frame, size_t side) const {
    return static_cast<float>(m_samples[m_channels == 2 ? 2 * frame + side : frame]) / 32768.0f;
  }

 private:
  std::string m_name;
  int m_rate;
  int m_channels;  // 1 or 2
  std::vector<int16_t> m_samples;
  size_t m_frames;
};
