#pragma once

#include <string>

#include "framework/core/AppData.h"
#include "framework/core/BehaviourExSingleton.h"
#include "framework/core/SoundPlayReqData.h"

// What the player has set for one kind of sound, or for all.
struct SoundVolume {
  bool isOn = true;
  float volume = 0;
};
struct SoundSettings {
  SoundVolume master, bgm, ui, fx, voice;
};

// Plays every sound of the game, and knows what may be heard beside what.
class SoundManager : public BehaviourExSingleton<SoundManager> {
 public:
  static void Create(SceneObject& parent, const AudioData& audioData);

  static void Play(SoundPlayReqData& request);
  static void Stop(const std::string& soundID);
  static void Stop(eSoundType soundType);
  static bool IsPlaying(const std::string& soundID);
  static bool IsPlaying(eSoundType soundType);

  // While it is stopped or paused, nobody's music begins by itself.
  static void StopBGM(bool bStop);
  static void SetPauseBGM(bool bPause);
  // Whatever music should be heard now.
  static void PlayValidBGM();

  static void SetVolume(const SoundVolumes& volumes);
  static void SetVolume(const SoundSettings& settings);
  static void SetVolumeOnMaster(bool isOn);
  static void SetVolumeOnBGM(bool isOn);
  static void SetVolumeOnUI(bool isOn);
  static void SetVolumeOnFX(bool isOn);
  static void SetVolumeOnVoice(bool isOn);
  static void SetVolumeMaster(float volume);
  static void SetVolumeBGM(float volume);
  static void SetVolumeUI(float volume);
  static void SetVolumeFX(float volume);
  static void SetVolumeVoice(float volume);
  static SoundSettings GetVolumes();
  static void AdjustMasterVolume(float rate);
  static float defaultVoiceAdjustBgmVol();

  static void InitSoundVolumeAfterLogin();
  // Everything but the music ends with its page.
  static void RemovePrevPageSounds();

 private:
  SCENE_FIELDS(BehaviourExSingleton<SoundManager>)
};
