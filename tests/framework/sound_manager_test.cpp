/*
 * Puts the sound manager through its rules with short named sounds: music crossfades and comes
 * back by itself, a new voice ends the one before, an exclusive sound turns others down, and
 * volumes and switches end or prevent playing. The objects that play are owners: apart from music,
 * a sound ends silently with its object, so tests keep them in scope while they should be heard.
 * Callbacks tell done from cut off. Many waits lie just past a fade of one second or a glide of
 * two.
 */
#include "SoundFixture.h"
#include "framework/pages/PageBase.h"
#include "framework/sound/SimpleSound.h"
#include "framework/sound/SoundObj.h"
#include "support/LogLines.h"

REGISTER_SCENE_CLASS(SoundTestData)

TEST_F(SoundTest, MusicGoesOnWhenTheSameIsAskedForAndGivesWayToOther) {
  EXPECT_EQ(Sounding(), "music 1");
  SimpleSoundBGM same("music"), other("battle");
  same.InitSoundData();
  other.InitSoundData();
  // Music that is already on is left running, and the callback isn't called.
  same.Play(Say("same"));
  EXPECT_EQ(Heard(), "");
  other.Play();
  player.Wait(0.5);
  EXPECT_EQ(Sounding(), "battle 0.5, music 0.5");
  same.Play(Say("same again"));  // it comes back from its fade, from the beginning
  player.Wait(1.1);
  EXPECT_EQ(Sounding(), "music 1");
  EXPECT_EQ(Heard(), "battle music");
  EXPECT_EQ(Said(), "");
  // Stopped and asked for again within its fade, music goes on without a new beginning, so nothing
  // is heard below. After battle had taken its place it did begin anew.
  same.Stop();
  player.Wait(0.5);
  same.Play();
  player.Wait(1.1);
  EXPECT_EQ(Sounding(), "music 1");
  EXPECT_EQ(Heard(), "");
}

TEST_F(SoundTest, StoppedMusicStaysSilentUntilItMayPlayAgain) {
  SoundManager::StopBGM(true);
  player.Wait(1.1);
  EXPECT_EQ(Sounding(), "");
  // StopBGM(true) also holds music back, so this changes nothing. StopBGM(false) lifts the hold,
  // and the music starts from volume 0.
  SoundManager::PlayValidBGM();
  EXPECT_EQ(Sounding(), "");
  SoundManager::StopBGM(false);
  EXPECT_EQ(Sounding(), "music 0");
  SoundManager::SetPauseBGM(true);
  SimpleSoundBGM battle;
  // Asked for during the pause, battle is remembered and sounds at full volume once the pause
  // ends.
  battle.PlaySound("battle");
  player.Wait(1.1);
  EXPECT_EQ(Sounding(), "");
  SoundManager::SetPauseBGM(false);
  EXPECT_EQ(Sounding(), "battle 1");
}

TEST_F(SoundTest, APressAgainBeginsAnewInsteadOfDoubling) {
  SimpleSoundUI one("press"), two("press");
  one.InitSoundData();
  two.InitSoundData();
  one.Play(Say("one"));
  player.Wait(0.1);
  two.Play(Say("two"));
  EXPECT_EQ(Said(), "one cut off; ");
  EXPECT_EQ(Sounding(), "music 1, press 1");
  player.Wait(0.15);
  EXPECT_EQ(Said(), "");
  player.Wait(0.15);
  EXPECT_EQ(Said(), "two done; ");
  EXPECT_EQ(Sounding(), "music 1");
}

TEST_F(SoundTest, OneSpeaksAtATime) {
  SimpleSoundVoice one("hello"), two("bye");
  one.InitSoundData();
  one.Play(Say("hello"));
  player.Wait(1);
  // A voice that gives way to another is reported as done, not as cut off. An unknown id, like
  // nobody below, also ends the voice before it but reports nothing of its own.
  two.PlaySound("bye", Say("bye"));
  EXPECT_EQ(Said(), "hello done; ");
  EXPECT_EQ(Sounding(), "bye 1, music 1");
  two.Play(Say("bye again"));  // isn't told of its own beginning
  EXPECT_EQ(Said(), "");
  EXPECT_EQ(two.GetCurSoundPlayTime(), 4);
  one.PlaySound("nobody", Say("nobody"));
  EXPECT_EQ(Said(), "bye again done; ");
  EXPECT_EQ(Sounding(), "music 1");
  EXPECT_FALSE(one.isPlaying());
}

TEST_F(SoundTest, WhatIsSwitchedOffEndsAtOnce) {
  struct Case {
    void (*turnOff)();
    const char* left;
    const char* cutOff;
  };
  // Each row gives what still sounds and what is reported; music reports nothing. At volume 0
  // music ends, while a press that has begun goes on unheard.
  const Case cases[] = {
      {[] { SoundManager::SetVolumeOnUI(false); }, "bang 1, hello 1, music 1", "press cut off; "},
      {[] { SoundManager::SetVolumeOnFX(false); }, "hello 1, music 1, press 1", "bang cut off; "},
      {[] { SoundManager::SetVolumeOnVoice(false); }, "bang 1, music 1, press 1", "hello cut off; "},
      {[] { SoundManager::SetVolumeOnBGM(false); }, "bang 1, hello 1, press 1", ""},
      {[] { SoundManager::SetVolumeBGM(0); }, "bang 1, hello 1, press 1", ""},
      {[] { SoundManager::SetVolumeUI(0); }, "bang 1, hello 1, music 1, press 1", ""},
      {[] { SoundManager::SetMasterMute(true); }, "", "hello cut off; bang cut off; press cut off; "},
      {[] { SoundManager::RemovePrevPageSounds(); }, "music 1", "hello cut off; bang cut off; press cut off; "},
  };
  for (const Case& test : cases) {
    {
      // The inner block destroys these before the last checks of the round. bang lasts longer than
      // the 1.1 seconds waited there, so it is the end of its owner that silences it, without a
      // callback.
      SimpleSoundUI press;
      SimpleSoundFX bang;
      SimpleSoundVoice hello;
      press.PlaySound("press", Say("press"));
      bang.PlaySound("bang", Say("bang"));
      hello.PlaySound("hello", Say("hello"));
      test.turnOff();
      EXPECT_EQ(Sounding(), test.left);
      EXPECT_EQ(Said(), test.cutOff);
    }
    SoundManager::SetVolume(SoundVolumes{1, 1, 1, 1, 1});
    SoundManager::SetVolumeOnMaster(true);
    SoundManager::SetVolumeOnBGM(true);
    SoundManager::SetVolumeOnUI(true);
    SoundManager::SetVolumeOnFX(true);
    SoundManager::SetVolumeOnVoice(true);
    player.Wait(1.1);  // music has come back by itself
    EXPECT_EQ(Sounding(), "music 1");
    EXPECT_EQ(Said(), "");
  }
}

TEST_F(SoundTest, WhatCannotBeHeardDoesNotStart) {
  SoundManager::SetVolumeFX(0);
  EXPECT_TRUE(SoundManager::GetVolumes().fx.isOn);
  SimpleSoundFX bang, missing;
  bang.PlaySound("bang", Say("bang"));
  missing.PlaySound("none", Say("none"));
  // Turning the volume up must not start bang late: a sound refused at volume 0 is dropped, along
  // with its callback.
  SoundManager::SetVolumeFX(1);
  missing.PlaySound("none", Say("none"));
  player.Wait(0.1);
  EXPECT_EQ(Sounding(), "music 1");
  EXPECT_EQ(Said(), "");
  EXPECT_FLOAT_EQ(*Mixer()->Level("volumeFX"), 0);
  SoundManager::SetVolumeFX(0.5f);
  EXPECT_FLOAT_EQ(*Mixer()->Level("volumeFX"), -20);
  SoundManager::SetVolumeOnFX(false);
  EXPECT_FLOAT_EQ(*Mixer()->Level("volumeFX"), -80);
}

TEST_F(SoundTest, MusicIsTurnedDownAsTheLatestSoundAsks) {
  SoundPlayReqData half = SoundPlayReqData::CreateFxData("bang", false, 0.5f);
  half.Play();
  player.Wait(0.9);
  EXPECT_GT(Music(), 0.5f);  // it glides
  player.Wait(1.2);
  EXPECT_EQ(Music(), 0.5f);
  SoundPlayReqData little = SoundPlayReqData::CreateFxData("hello", false, 0.8f);
  little.Play();
  player.Wait(3);
  EXPECT_FALSE(half.isPlaying());
  EXPECT_EQ(Music(), 0.8f);
  // If each Play added a request of its own, some would outlast the sound and music would stay at
  // 0.8 instead of returning to 1.
  little.Play();  // begins anew and still counts once
  little.Play();
  player.Wait(4.1);
  EXPECT_FALSE(little.isPlaying());
  player.Wait(2.1);
  EXPECT_EQ(Music(), 1);
}

TEST_F(SoundTest, MusicComesBackWhateverEndsTheSoundThatTurnedItDown) {
  struct Case {
    const char* name;
    void (*end)(std::unique_ptr<SoundPlayReqData>& voice);
  };
  const Case cases[] = {
      {"voices off", [](auto&) { SoundManager::SetVolumeOnVoice(false); }},
      {"page left", [](auto&) { SoundManager::RemovePrevPageSounds(); }},
      {"owner gone", [](auto& voice) { voice.reset(); }},
  };
  for (const bool isExclusive : {false, true})
    for (const Case& test : cases) {
      // Undoes the first case, which leaves voices off.
      SoundManager::SetVolumeOnVoice(true);
      auto voice = std::make_unique<SoundPlayReqData>(eSoundType::Voice, "hello", false, isExclusive, 0.5f);
      voice->Play();
      player.Wait(2.1);
      // Two separate levels are at work: an exclusive sound lowers the playing music to 0.2 and
      // its 0.5 goes unused; otherwise the 0.5 shows in Music() alone.
      EXPECT_EQ(Sounding(), isExclusive ? "hello 1, music 0.2" : "hello 1, music 1") << test.name;
      EXPECT_EQ(Music(), isExclusive ? 1 : 0.5f) << test.name;
      test.end(voice);
      player.Wait(2.1);
      EXPECT_EQ(Sounding(), "music 1") << test.name;
      EXPECT_EQ(Music(), 1) << test.name;
    }
}

TEST_F(SoundTest, AnExclusiveSoundTurnsDownAllButVoices) {
  SoundPlayReqData exclusive = SoundPlayReqData::CreateFxData("bang", true, 1);
  SimpleSoundUI press;
  SimpleSoundVoice hello;
  exclusive.Play();
  press.PlaySound("press");
  hello.PlaySound("hello");
  // press starts straight at 0.2, while music that is already playing glides there within a
  // second.
  EXPECT_EQ(Sounding(), "bang 1, hello 1, music 1, press 0.2");
  player.Wait(1.1);
  EXPECT_EQ(Sounding(), "bang 1, hello 1, music 0.2");
  SoundPlayReqData next = SoundPlayReqData::CreateFxData("hello", true, 1);
  next.Play();
  // The later exclusive sound turns down the earlier one. One of the two hellos is the voice,
  // which stays at 1.
  EXPECT_EQ(Sounding(), "bang 0.2, hello 1, hello 1, music 0.2");
  player.Wait(5.2);
  EXPECT_EQ(Sounding(), "music 1");
}

TEST_F(SoundTest, ALoopFadesBeforeItIsDone) {
  auto loop = std::make_unique<SoundPlayReqData>(eSoundType::FX, "bang", true, false, 1.0f);
  loop->Play(Say("loop"));
  EXPECT_EQ(Sounding(), "bang 0, music 1");
  player.Wait(4);
  EXPECT_EQ(Sounding(), "bang 1, music 1");
  loop->Stop();
  player.Wait(0.5);
  // For its owner the loop is over at Stop; for the manager it plays until the fade ends, and done
  // is reported then.
  EXPECT_FALSE(loop->isPlaying());
  EXPECT_TRUE(SoundManager::IsPlaying("bang"));
  EXPECT_EQ(Said(), "");
  player.Wait(0.6);
  EXPECT_EQ(Said(), "loop done; ");

  // Played again within its fade, it can be stopped again.
  loop->Play(Say("first"));
  player.Wait(1.1);
  loop->Stop();
  // Playing within the fade brings the loop back up, and the end of the first is not reported.
  loop->Play(Say("second"));
  player.Wait(1.1);
  EXPECT_TRUE(loop->isPlaying());
  EXPECT_EQ(Said(), "");
  EXPECT_EQ(Sounding(), "bang 1, music 1");
  loop->Stop();
  SoundManager::SetVolumeFX(0);
  loop->Play(Say("never begun"));
  SoundManager::SetVolumeFX(1);
  player.Wait(1.1);
  EXPECT_EQ(Said(), "");
  loop->Play(Say("third"));
  player.Wait(1.1);
  loop->Stop();
  player.Wait(0.5);
  loop.reset();  // nobody is left to be told
  player.Wait(0.6);
  EXPECT_EQ(Sounding(), "music 1");
  EXPECT_EQ(Said(), "");
}

TEST_F(SoundTest, WhoeverHearsOfAnEndMayPlayTheSameAgain) {
  for (const eSoundType type : {eSoundType::UI, eSoundType::FX, eSoundType::Voice}) {
    SoundPlayReqData again(type, "press", false, true, 1);
    // The callback plays the object it belongs to, so the old sound must be fully settled before
    // the call, or settling it would undo the new one.
    again.Play([&](bool) { again.Play(Say("again")); });
    player.Wait(0.3);
    EXPECT_TRUE(again.isPlaying());
    EXPECT_EQ(Sounding(), "music 0.8, press 1");
    player.Wait(1.5);
    EXPECT_EQ(Said(), "again done; ");
    EXPECT_EQ(Sounding(), "music 1");
  }
  auto owner = std::make_unique<SimpleSoundVoice>("press");
  owner->InitSoundData();
  // The callback destroys the object that plays, so nothing of that object may be touched after
  // the call. The second Play drops the first callback uncalled; the hello voice then sets off the
  // second.
  owner->Play([&](bool) { owner.reset(); });
  owner->Play([&](bool) { owner.reset(); });
  SimpleSoundVoice("hello").PlaySound("hello");
  player.Wait(0.3);
  EXPECT_FALSE(owner);
}

TEST_F(SoundTest, ASoundCanBeExchangedWhileItPlays) {
  SimpleSoundFX sound;
  sound.PlaySound("bang", Say("sound"));
  player.Wait(1);
  // The callback moves over to the new sound, so giving up bang isn't reported. Changing to an
  // unknown id is an end, and is reported.
  sound.ChangeSoundID("hello", true);
  EXPECT_EQ(Sounding(), "hello 1, music 1");
  player.Wait(3.5);
  EXPECT_EQ(Said(), "");
  sound.ChangeSoundID("none", true);
  EXPECT_EQ(Said(), "sound done; ");
  sound.Play();
  EXPECT_EQ(Sounding(), "music 1");
  sound.PlaySound("bang");
  sound.PlaySound("");  // silence, not the sound before
  EXPECT_EQ(Sounding(), "music 1");
}

TEST_F(SoundTest, SoundObjectsAreUsedAgain) {
  for (int i = 0; i < 3; ++i) {
    SimpleSoundFX one, two;
    one.PlaySound("press");
    two.PlaySound("press");
    player.Wait(0.3);
  }
  // Two for the presses and one for the music; without reuse, three rounds would leave 6 + 1 = 7.
  EXPECT_EQ(SoundManager::instance()->Owner().FindAllInChildren<SoundObj>(eInactive::Include).size(), 3u);
}

TEST(SoundWithoutManager, NothingIsHeardAndNothingFails) {
  const Player player;
  SimpleSoundFX bang;
  bang.PlaySound("bang", [](bool) { ADD_FAILURE(); });
  SoundManager::SetVolumeOnMaster(false);
  SoundManager::AdjustMasterVolume(0.5f);
  // Without a manager the getters give fixed answers: nothing plays, the master is muted, music
  // isn't turned down and its volume is 0.
  EXPECT_FALSE(SoundManager::IsPlaying(eSoundType::FX));
  EXPECT_TRUE(SoundManager::IsMasterMute());
  EXPECT_EQ(SoundManager::defaultVoiceAdjustBgmVol(), 1);
  EXPECT_EQ(SoundManager::GetVolumes().bgm.volume, 0);
}
