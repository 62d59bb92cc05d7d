#pragma once

#include <string>
#include <vector>

#include "platform/audio/AudioSource.h"

struct PlayedSound {
  std::string clip;
  std::string group;
  float volume;
  bool isLoop;
  double time;  // unscaled, by the frame clock
};

// While one of these stands, it notes every sound that starts, heard or not.
class AudioRecording {
 public:
  AudioRecording() : m_outer(s_current) { s_current = this; }
  ~AudioRecording() { s_current = m_outer; }
  AudioRecording(const AudioRecording&) = delete;
  AudioRecording& operator=(const AudioRecording&) = delete;

  const std::vector<PlayedSound>& Sounds() const { return m_sounds; }
  void Clear() { m_sounds.clear(); }

  static void Note(const AudioSource& source);

 private:
  static inline AudioRecording* s_current = nullptr;
  AudioRecording* m_outer;
  std::vector<PlayedSound> m_sounds;
};
