#pragma once

#include <memory>

#include "platform/audio/AudioClip.h"
#include "platform/audio/AudioMixer.h"
#include "platform/core/Component.h"

// Plays one sound at a time, through a group of the mixer. Its playing time runs on the frame clock, unscaled, so that
// a sound ends in time where there is no sound card, and in tests.
class AudioSource : public Component {
 public:
  const std::shared_ptr<AudioClip>& Clip() const { return m_clip; }
  void SetClip(std::shared_ptr<AudioClip> clip);  // ends what plays
  const std::shared_ptr<AudioMixerGroup>& Group() const { return m_group; }
  void SetGroup(std::shared_ptr<AudioMixerGroup> group) { m_group = std::move(group); }  // from the next Play on
  float Volume() const { return m_volume; }
  void SetVolume(float volume);  // 0 to 1
  bool IsLoop() const { return m_loop; }
  void SetLoop(bool isLoop) { m_loop = isLoop; }  // from the next Play on
  void SetPlayOnEnable(bool play) { m_playOnEnable = play; }

  void Play();  // from the beginning; nothing without a clip or on an inactive object
  void Stop();
  void Pause();
  void Resume();
  bool IsPlaying() const;  // not while paused

 private:
  enum class eState { Stopped, Playing, Paused };

  void OnEnable() override;
  void OnDisable() override { Stop(); }

  std::shared_ptr<AudioClip> m_clip;
  std::shared_ptr<AudioMixerGroup> m_group;
  float m_volume = 1;
  bool m_loop = false;
  bool m_playOnEnable = true;

  eState m_state = eState::Stopped;
  double m_endTime = 0;  // by the frame clock; while paused, the seconds left
  uint32_t m_voice = 0;

  SCENE_FIELDS(Component, m_clip, m_group, m_volume, m_loop, m_playOnEnable)
};
