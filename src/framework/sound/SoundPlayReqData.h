#pragma once

#include <string>

#include "framework/settings/SoundTypes.h"
#include "util/Delegate.h"

class SoundObj;

// A sound that somebody wants to be played: which one and how. Whoever asks for it owns it; when it goes, the sound
// ends, unless it is the background music.
class SoundPlayReqData : public RefTarget {
 public:
  // Whether the sound was cut off: switched off, replaced, or left behind with its page.
  using PlayDone = Delegate<void(bool bCallByVolumeOff)>;

  SoundPlayReqData(eSoundType soundType, std::string soundID, bool isLoop, bool isExclusiveVolume, float adjVolumeBGM)
      : soundType(soundType),
        isLoop(isLoop),
        isExclusiveVolume(isExclusiveVolume),
        adjVolumeBGM(adjVolumeBGM),
        m_soundID(std::move(soundID)) {}
  static SoundPlayReqData CreateBgmData(std::string id) { return {eSoundType::BGM, std::move(id), true, false, 1}; }
  static SoundPlayReqData CreateFxData(std::string id, bool isExclusive, float adjVolumeBGM) {
    return {eSoundType::FX, std::move(id), false, isExclusive, adjVolumeBGM};
  }
  static SoundPlayReqData CreateVoiceData(std::string id);  // leaves of the music what the settings say
  static SoundPlayReqData CreateVoiceData(std::string id, bool isExclusive, float adjVolumeBGM) {
    return {eSoundType::Voice, std::move(id), false, isExclusive, adjVolumeBGM};
  }
  ~SoundPlayReqData() override;

  // The callback comes once, when the sound ends, and never when it can't be played.
  void Play(PlayDone onPlayDone = {});
  void PlayOrStop(bool bPlay) { bPlay ? Play() : Stop(); }
  void Stop();
  // Without a replay the old sound stops.
  void ChangeSoundID(std::string id, bool bReplayIfPlaying);

  const std::string& soundID() const { return m_soundID; }
  bool isPlaying() const { return static_cast<bool>(m_soundObj); }
  SoundObj* linkedSoundObj() const { return m_soundObj.Get(); }

  // From the sound object that plays it.
  void OnPlayStart(SoundObj& soundObj);
  void OnPlayDone(const SoundObj& soundObj, bool bCallByVolumeOff);

  const eSoundType soundType;
  const bool isLoop;
  const bool isExclusiveVolume;  // turns all others down while it plays, except voices
  const float adjVolumeBGM;      // what it leaves of the music

 private:
  std::string m_soundID;
  PlayDone m_onPlayDone;
  Ref<SoundObj> m_soundObj;
};
