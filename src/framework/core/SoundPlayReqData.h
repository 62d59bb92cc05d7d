#pragma once

#include <string>

#include "framework/core/SoundTypes.h"
#include "framework/util/Delegate.h"

class SoundObj;

// A sound that somebody wants to be played: which one and how. Whoever asks for it owns it; when it goes, the sound
// ends, unless it is the background music.
class SoundPlayReqData : public RefTarget {
 public:
  // Whether the sound was cut off: switched off, replaced, or left behind with its page.
  using PlayDone = Delegate<void(bool bCallByVolumeOff)>;

  SoundPlayReqData(eSoundType soundType, std::string soundID) : soundType(soundType), soundID(std::move(soundID)) {}
  ~SoundPlayReqData() override;

  void Play(PlayDone onPlayDone = {});
  void PlayOrStop(bool bPlay);
  void Stop();
  void ChangeSoundID(std::string id, bool bReplayIfPlaying);
  bool isPlaying() const { return static_cast<bool>(m_soundObj); }
  SoundObj* linkedSoundObj() const { return m_soundObj.Get(); }

  // From the sound object that plays it.
  void OnPlayStart(SoundObj* soundObj);
  void OnPlayDone(SoundObj* soundObj, bool bCallByVolumeOff);

  const eSoundType soundType;
  std::string soundID;
  bool isLoop = false;
  bool isExclusiveVolume = false;  // turns all others down while it plays, except voices
  float adjVolumeBGM = 1;          // what it leaves of the music

 private:
  PlayDone m_onPlayDone;
  Ref<SoundObj> m_soundObj;
};
