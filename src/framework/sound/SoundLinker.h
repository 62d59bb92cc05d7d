#pragma once

#include <memory>
#include <string>

#include "framework/base/BehaviourEx.h"
#include "framework/sound/SoundPlayReqData.h"
#include "util/Event.h"

// A sound that an object makes when it appears, or when it is told to.
class SoundLinker : public BehaviourEx {
 public:
  struct Settings {
    eSoundType soundType = eSoundType::UI;
    std::string soundID;
    bool isLoop = false;
    bool isExclusiveVolume = false;
    bool autoPlay = true;
    bool autoStop = false;
    Action onPlayDone = {};
  };
  static SoundLinker& Create(SceneObject& object, const Settings& settings);
  static SoundLinker& Create(std::string name, SceneObject& parent, const Settings& settings) {
    return Create(SceneObject::Create(std::move(name), &parent), settings);
  }

  void Play();
  void Stop();
  void ChangeSoundID(std::string soundID, bool bReplayIfPlaying);
  bool isPlaying() const { return m_soundData && m_soundData->isPlaying(); }
  bool isLoop() const { return m_loop; }
  const std::string& soundID() const { return m_soundID; }
  bool IsValidSoundLinker() const { return !m_soundID.empty(); }

  Event<> m_onPlayDone;  // not when the sound was cut off

  void Awake() override;
  void OnEnable() override;
  void OnDisable() override;
  void OnDestroy() override;

 private:
  void CreateSoundData();
  void OnPlayDone(bool bCallByVolumeOff);

  eSoundType m_soundType = eSoundType::UI;
  std::string m_soundID;
  bool m_loop = false;
  bool m_exclusiveVolume = false;
  float m_adjVolumeBGM = 1;
  bool m_autoPlay = true;   // whenever the object is shown
  bool m_autoStop = false;  // when it is hidden
  std::unique_ptr<SoundPlayReqData> m_soundData;
  SCENE_FIELDS(BehaviourEx, m_soundType, m_soundID, m_loop, m_exclusiveVolume, m_adjVolumeBGM, m_autoPlay, m_autoStop,
               m_onPlayDone)
};
