#pragma once

#include <string>
#include <vector>

#include "framework/base/BehaviourExSingleton.h"
#include "framework/settings/AppData.h"
#include "framework/sound/SoundPlayReqData.h"

// What the player has set for one kind of sound, or for all.
struct SoundVolume {
  bool isOn = true;
  float volume = 0;
  bool IsAudible() const { return isOn && volume > 0; }
};
struct SoundSettings {
  SoundVolume master, bgm, ui, fx, voice;
};

// Plays every sound of the game, and knows what may be heard beside what: one piece of music, one voice, and a press
// sounds once however quickly it is repeated. Some sounds turn the music down while they play, and exclusive ones turn
// down everything but voices. A kind of sound that is off, or at volume 0, starts nothing.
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
  // Plays whatever music should be heard now.
  static inline Action onMusicWanted;
  static void PlayValidBGM();

  static void SetVolume(const SoundVolumes& volumes);
  static void SetVolume(const SoundSettings& settings);  // what plays goes on, heard or not
  static void SetVolumeOnMaster(bool isOn);
  static void SetVolumeOnBGM(bool isOn) { SwitchChannel(eSoundType::BGM, isOn); }
  static void SetVolumeOnUI(bool isOn) { SwitchChannel(eSoundType::UI, isOn); }
  static void SetVolumeOnFX(bool isOn) { SwitchChannel(eSoundType::FX, isOn); }
  static void SetVolumeOnVoice(bool isOn) { SwitchChannel(eSoundType::Voice, isOn); }
  static void SetVolumeMaster(float volume);
  static void SetVolumeBGM(float volume);
  static void SetVolumeUI(float volume) { SetVolumeOf(eSoundType::UI, volume); }
  static void SetVolumeFX(float volume) { SetVolumeOf(eSoundType::FX, volume); }
  static void SetVolumeVoice(float volume) { SetVolumeOf(eSoundType::Voice, volume); }
  static SoundSettings GetVolumes();
  static bool IsMasterMute() { return !instance() || !instance()->m_master.volume.isOn; }
  static void SetMasterMute(bool isMute) { SetVolumeOnMaster(!isMute); }
  // Everything together glides to this share of what the player has set.
  static void AdjustMasterVolume(float rate);
  static float defaultVoiceAdjustBgmVol();

  static void InitSoundVolumeAfterLogin();
  // Everything but the music ends with its page.
  static void RemovePrevPageSounds();

  // From sounds and those who asked for them.
  static void OnSoundPlayDone(SoundObj& soundObj);
  static void OnSoundPlayReqDataDestroy(SoundPlayReqData& request);
  // False, and the sound stops, when there is no other one of that name.
  static bool ChanageSoundID(SoundObj& soundObj, const std::string& soundID);

 private:
  // A slider of the mixer, and where the player has left it.
  struct Fader {
    const char* parameter;
    std::shared_ptr<AudioMixerGroup> group;
    SoundVolume volume;
    float defVolume = 0;
    RoutineHandle fade;
  };
  struct Ducking {
    Ref<SoundObj> soundObj;
    float adjVolumeBGM;
  };
  enum class eDone { ByItself, CutOff };
  using Which = Delegate<bool(const SoundObj&)>;

  void Init(const AudioData& audioData);
  Routine coInitVolumes();
  SoundVolumes DefaultVolumes() const;

  void PlayBGM(SoundPlayReqData& request);
  void PlayVoice(SoundPlayReqData& request);
  void PlayUI(SoundPlayReqData& request);
  SoundObj* playSoundObj(SoundPlayReqData& request);
  float StartVolume(const SoundPlayReqData& request) const;
  void MakeRoomFor(SoundObj& soundObj, const SoundPlayReqData& request);
  Ref<SoundObj> TakeSoundObj();
  void Release(SoundObj& soundObj, eDone how);
  void playValidBGM();
  void SetVolumeOfOthers(const SoundObj* exclusive, float volume);
  void StopAll(const Which& isMeant);
  void CutOffAll(const Which& isMeant);

  static void SwitchChannel(eSoundType soundType, bool isOn);
  static void SetVolumeOf(eSoundType soundType, float volume);
  Fader& Of(eSoundType soundType) { return m_channels[static_cast<size_t>(soundType)]; }
  bool IsAudible(eSoundType soundType) { return m_master.volume.IsAudible() && Of(soundType).volume.IsAudible(); }
  void Set(Fader& fader, SoundVolume volume);
  void Apply(const Fader& fader, SoundVolume volume);
  float ReadBack(const Fader& fader) const;
  void FadeTo(Fader& fader, float rate);
  Routine coFade(const Fader* fader, float from, float to);
  void checkAdjustBGMVolume();

  AudioData m_audioData;
  Fader m_master{.parameter = "volumeMaster"};
  Fader m_channels[4] = {{.parameter = "volumeBGM"},
                         {.parameter = "volumeUI"},
                         {.parameter = "volumeFX"},
                         {.parameter = "volumeVoice"}};  // in the order of eSoundType

  std::vector<Ref<SoundObj>> m_lstSoundPlayObj;  // in the order of their start, those that fade out among them
  std::vector<Ref<SoundObj>> m_lstEmptySoundObj;
  std::vector<Ducking> m_lstAdjustVolumeBgm;  // what turns the music down; the last one decides how far
  Ref<SoundObj> m_currBgm, m_currExclusive;
  bool m_isPausedBGM = false;
  bool m_isStoppedBGM = false;
  SCENE_FIELDS(BehaviourExSingleton<SoundManager>)
};
