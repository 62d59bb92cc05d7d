/*
 * Gives a component looping music: Awake prepares it, and the play and stop calls are handed to
 * the sound it holds. Derived classes name the music through GetBgmSoundID.
 */
#pragma once

#include <string>

#include "framework/base/BehaviourEx.h"
#include "framework/sound/SimpleSound.h"

// The music of the window that it lies on.
class BgmSoundLinkerBase : public BehaviourEx {
 public:
  void InitSoundLinker();
  void Play() { m_soundData.Play(); }
  void PlayOrStop(bool bPlay) { m_soundData.PlayOrStop(bPlay); }
  void Stop() { m_soundData.Stop(); }

  // A derived class with its own Awake has to call InitSoundLinker itself.
  void Awake() override { InitSoundLinker(); }

 protected:
  virtual std::string GetBgmSoundID() const = 0;

 private:
  // Silent until it has been prepared with an id.
  SimpleSoundBGM m_soundData;
  SCENE_FIELDS(BehaviourEx)
};

// Always the same music.
class BgmSoundLinker : public BgmSoundLinkerBase {
 protected:
  std::string GetBgmSoundID() const override { return m_soundID; }

 private:
  std::string m_soundID;
  SCENE_FIELDS(BgmSoundLinkerBase, m_soundID)
};
