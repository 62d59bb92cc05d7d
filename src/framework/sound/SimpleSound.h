#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "framework/sound/SoundPlayReqData.h"

// A sound that a window, a button or a page keeps at hand. Authored by its id alone: soundClick="se0001". It ends with
// its owner; a copy has the same id and plays for itself.
class SimpleSound {
 public:
  SimpleSound() = default;
  explicit SimpleSound(std::string soundID) : m_soundID(std::move(soundID)) {}
  SimpleSound(const SimpleSound& other) : m_soundID(other.m_soundID) {}
  SimpleSound& operator=(const SimpleSound& other);
  virtual ~SimpleSound() = default;

  // Prepares it; before that it doesn't play. Another id prepares it, too.
  void InitSoundData();
  bool isValidSound() const { return m_soundData != nullptr; }
  bool isPlaying() const { return m_soundData && m_soundData->isPlaying(); }
  const std::string& soundID() const { return m_soundID; }

  void Play(SoundPlayReqData::PlayDone onPlayDone = {});
  void PlayOrStop(bool bPlay);
  void Stop();
  // Stops what plays, or replaces it. Without an id it is silent.
  void ChangeSoundID(std::string soundID, bool bReplayIfPlaying);
  void PlaySound(std::string soundID, SoundPlayReqData::PlayDone onPlayDone = {});
  float GetCurSoundPlayTime() const;  // of the whole sound, in seconds

 protected:
  virtual eSoundType soundType() const = 0;
  virtual bool isLoop() const { return false; }
  virtual bool isExclusive() const { return false; }
  virtual float rateAdjustBgmVolume() const { return 1; }
  virtual void doInitSoundData();
  virtual void onInvalidSoundID() {}

  std::string m_soundID;

 private:
  void CreateSoundData();

  std::unique_ptr<SoundPlayReqData> m_soundData;
};

template <eSoundType type, bool loops = false>
class SimpleSoundOf : public SimpleSound {
 public:
  using SimpleSound::SimpleSound;
  static constexpr std::string_view c_typeName = "sound id";
  static bool FromText(std::string_view text, SimpleSoundOf& sound) {
    sound.m_soundID = text;
    return true;
  }

 protected:
  eSoundType soundType() const override { return type; }
  bool isLoop() const override { return loops; }
};
using SimpleSoundBGM = SimpleSoundOf<eSoundType::BGM, true>;
using SimpleSoundUI = SimpleSoundOf<eSoundType::UI>;
using SimpleSoundFX = SimpleSoundOf<eSoundType::FX>;

// Somebody speaks.
class SimpleSoundVoice : public SimpleSoundOf<eSoundType::Voice> {
 public:
  using SimpleSoundOf::SimpleSoundOf;
  static bool FromText(std::string_view text, SimpleSoundVoice& sound) { return SimpleSoundOf::FromText(text, sound); }
  // The first sound decides whether all of them turn down the others.
  void PlayVoiceExclusive(std::string soundID);
  bool m_isExclusiveVolume = false;

 protected:
  bool isExclusive() const override { return m_isExclusiveVolume; }
  float rateAdjustBgmVolume() const override;
};

// What a press sounds like: "OK", which the game's settings know, or the id of a sound of its own.
class UIButtonSound : public SimpleSoundUI {
 public:
  explicit UIButtonSound(eButtonSound type = eButtonSound::OK) : m_soundType(type) {}
  static bool FromText(std::string_view text, UIButtonSound& sound);

 protected:
  void doInitSoundData() override;
  void onInvalidSoundID() override { m_soundType = eButtonSound::Mute; }

 private:
  eButtonSound m_soundType;
};
