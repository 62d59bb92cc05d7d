#pragma once

#include <array>
#include <atomic>
#include <memory>
#include <span>

#include "platform/audio/AudioClip.h"
#include "platform/audio/AudioMixer.h"

// Everything that sounds right now, mixed for the speakers. The game's thread starts and turns voices, the device's
// thread mixes them; neither ever waits for the other: one atomic mark hands a voice over and back.
class AudioVoices {
 public:
  using Id = uint32_t;  // 0 for none; calls for a voice that has ended do nothing

  explicit AudioVoices(int rate) : m_rate(rate) {}
  AudioVoices(const AudioVoices&) = delete;
  AudioVoices& operator=(const AudioVoices&) = delete;

  // Without a group it goes straight to the speakers. Answers 0 when all voices are taken.
  Id Start(std::shared_ptr<const AudioClip> clip, std::shared_ptr<const AudioMixerGroup> group, float volume,
           bool isLoop);
  void SetVolume(Id id, float volume);
  void SetPaused(Id id, bool isPaused);
  void Stop(Id id);
  // Sounds go on, but nobody hears them.
  void SetSilent(bool isSilent) { m_isSilent = isSilent; }
  // Gives back what ended voices held, and tells how many still sound.
  size_t Collect();

  // For the device's thread: the next frames, left and right in turn. Together they may be too loud for the speakers.
  void Mix(std::span<float> stereo);

 private:
  enum class eState : uint8_t { Free, Sounding, Ended };
  enum class eOrder : uint8_t { Play, Pause, Stop };

  struct Voice {
    std::atomic<eState> state = eState::Free;

    // The game's thread writes these while the voice isn't sounding.
    Id id = 0;
    std::shared_ptr<const AudioClip> clip;
    std::shared_ptr<const AudioMixerGroup> group;
    bool isLoop = false;

    std::atomic<eOrder> order = eOrder::Play;
    std::atomic<float> volume = 1;

    // The device's thread writes these while it is.
    double frame = 0;
    float gain = 0;
  };

  Voice* Find(Id id);
  void Mix(Voice& voice, std::span<float> stereo) const;

  const int m_rate;
  std::atomic<bool> m_isSilent = false;
  Id m_lastId = 0;
  std::array<Voice, 64> m_voices;
};
