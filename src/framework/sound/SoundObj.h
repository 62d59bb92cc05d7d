#pragma once

#include <memory>
#include <string>

#include "framework/base/BehaviourEx.h"
#include "framework/sound/SoundPlayReqData.h"
#include "platform/audio/AudioSource.h"

// Plays one sound. When that has ended, the sound manager keeps the object for another one.
class SoundObj : public BehaviourEx {
 public:
  static constexpr float c_volumeFadeTime = 1;  // real seconds

  static SoundObj& Create(SceneObject& parent);

  // Loops fade in.
  void Play(SoundPlayReqData& request, std::shared_ptr<AudioClip> clip, std::shared_ptr<AudioMixerGroup> group,
            float volume);
  void Replay(float volume);  // from the beginning
  void Stop();                // a loop that can be heard fades out
  // Ends at once and tells nobody but the caller, who gets the request that was played.
  Ref<SoundPlayReqData> StopImmediatelyAndNoReport();
  void SetPause(bool bPause);
  // The sound goes on for another request. The old one is told that it is done.
  void ChangePlayReqData(SoundPlayReqData& request);
  void ChangeAudioClip(std::string soundID, std::shared_ptr<AudioClip> clip);
  // Voices, and what is fading out, stay as they are.
  void SetVolumeByExclusiveSound(float volume, bool bFade);
  void CancelFadeOutStop();

  eSoundType soundType() const { return m_soundType; }
  const std::string& soundID() const { return m_soundID; }
  bool IsSame(const SoundPlayReqData& request) const;
  float playTime() const;  // of the whole sound, in seconds; 0 when there is none

 private:
  enum class eState { Idle, Playing, FadingOut };

  void Link(SoundPlayReqData& request);
  void StartSource();
  void ApplyVolume(float volume, bool bFade);
  Routine coVolumeFadeInOut(float volume);
  Routine coPlayDone();

  Ref<AudioSource> m_audioSource;
  Ref<SoundPlayReqData> m_reqSoundData;
  eState m_state = eState::Idle;
  eSoundType m_soundType = eSoundType::UI;
  std::string m_soundID;
  float m_volume = 1;  // where it is, or is going to after a fade
  bool m_isPaused = false;
  RoutineHandle m_coCtrlVolume, m_coCheckPlayDone;
  SCENE_FIELDS(BehaviourEx)
};
