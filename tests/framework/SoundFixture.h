/*
 * Sets up a whole game with silent sound files in memory, so that tests can tell which sounds
 * play, how loud, and when they end. The constructor lets the first page start its music before a
 * test begins. Tests then read the state through Sounding and Music, while Heard and Said hand
 * over what has gathered since they were last asked; Say makes the callbacks that fill the latter.
 */
#pragma once

#include <gtest/gtest.h>

#include <bit>
#include <cmath>
#include <set>

#include "framework/pages/AppMain.h"
#include "framework/sound/SoundManager.h"
#include "platform/audio/AudioSource.h"
#include "support/GamePlayer.h"
#include "util/Format.h"

// Settings that know every sound by its file's name.
class SoundTestData : public AppData {
 protected:
  std::string getSoundPath(const std::string& soundID) const override { return "Sound/" + soundID; }
  std::string getButtonSoundID(eButtonSound type) const override { return type == eButtonSound::OK ? "press" : ""; }
  void initSoundVolumeByLastSaved(const SoundVolumes&) override {
    SoundManager::SetVolume(SoundVolumes{1, 1, 1, 1, 1});
  }
  SCENE_FIELDS(AppData)
};

// A game with a page that has music, a press, a bang, two voices, and every volume at 1.
class SoundTest : public testing::Test {
 protected:
  SoundTest() {
    player.Step(2);
    player.Wait(1.1);
    // The result is dropped so that sounds from the start of the game do not show up in a test.
    Heard();
  }

  // Silence of a certain length, as a file.
  static std::string Wav(float seconds) {
    constexpr uint32_t rate = 8000;
    // Two bytes for each sample: 0.2 seconds are 1600 samples, or 3200 bytes.
    const auto bytes = static_cast<uint32_t>(seconds * rate) * 2;
    std::string wav;
    // Values are written at the width of their own type, so the argument types shape the header.
    const auto put = [&](auto... values) {
      (wav.append(std::bit_cast<std::array<char, sizeof values>>(values).data(), sizeof values), ...);
    };
    wav += "RIFF";
    // The size counts what follows it: 4 bytes of WAVE, 24 of the format chunk and 8 of the data
    // chunk's head make 36.
    put(36 + bytes);
    wav += "WAVEfmt ";
    put(16u, uint16_t{1}, uint16_t{1}, rate, rate * 2, uint16_t{2}, uint16_t{16});
    wav += "data";
    put(bytes);
    return wav.append(bytes, '\0');
  }

  // What sounds now and how loud, by the alphabet: "music 1, voice 0.2".
  static std::string Sounding() {
    // A multiset sorts, and keeps both entries when two sources play the same sound.
    std::multiset<std::string> all;
    for (const AudioSource* source : SoundManager::instance()->Owner().FindAllInChildren<AudioSource>())
      if (source->IsPlaying())
        all.insert(
            Format("{0} {1:0.#}", std::filesystem::path(source->Clip()->Name()).stem().string(), source->Volume()));
    std::string text;
    for (const std::string& one : all) text += (text.empty() ? "" : ", ") + one;
    return text;
  }
  std::string Heard() { return player.Heard(); }
  // Where the mixer's slider for music stands, from 0 to 1.
  float Music() { return std::round((*Mixer()->Level("volumeBGM") + 40) / 40 * 100) / 100; }
  std::shared_ptr<AudioMixer> Mixer() { return player.assets.Load<AudioMixer>("sound/mixer"); }
  SoundPlayReqData::PlayDone Say(const std::string& what) {
    return [this, what](bool isCutOff) { said += what + (isCutOff ? " cut off; " : " done; "); };
  }
  std::string Said() { return std::exchange(said, {}); }

  // Declared before the player, so it is destroyed after it, and a callback that runs while the
  // player goes still has a string to add to.
  std::string said;
  // The range of -40 to 0 dB is also written into Music(), where a level of -20 reads as 0.5, so
  // both must change together.
  GamePlayer player{{
      {"config/settings.xml", R"(<SoundTestData appDataPage="config/pages">
        <audioData audioMixer="sound/mixer" groupBGM="sound/mixer/BGM" groupUI="sound/mixer/UI"
          groupFX="sound/mixer/FX" groupVoice="sound/mixer/Voice" dB_VolumnMin="-40" dB_VolumnMax="0"
          volumeNotExclusive="0.2" voiceAdjustBgmVol="0.5"/></SoundTestData>)"},
      {"config/pages.xml", "<AppDataPage><objectData guid='p' path='page/p' type='PageBase'/></AppDataPage>"},
      {"page/p.xml", "<PageBase bgmSoundID='music'/>"},
      {"animation/round.xml", R"(<Animation><Layer><State name="Sway" length="0.5" loop="true">
        <AniStateSound sound="press"/></State></Layer></Animation>)"},
      {"animation/once.xml", R"(<Animation><Layer><State name="Nod" length="0.5">
        <AniStateSound sound="press"/></State></Layer></Animation>)"},
      {"sound/music.wav", Wav(20)},
      {"sound/battle.wav", Wav(20)},
      {"sound/press.wav", Wav(0.2f)},
      {"sound/bang.wav", Wav(3)},
      {"sound/hello.wav", Wav(4)},
      {"sound/bye.wav", Wav(4)},
  }};
};
