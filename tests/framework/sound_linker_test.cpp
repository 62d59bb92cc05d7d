/*
 * Tests sounds that are tied to scene objects: linkers that play when their object appears, window
 * music, sound ids written in markup, animations that sound, and an object that turns the master
 * volume down. The fixture's readers tell what is sounding and how loud, what has begun and which
 * callbacks have run. The last two start afresh after each read, so the order of the expectations
 * matters.
 */
#include "SoundFixture.h"
#include "framework/sound/BgmSoundLinkerBase.h"
#include "framework/sound/SoundLinker.h"
#include "framework/sound/UISlideOpenSound.h"

namespace {
class Panel : public BehaviourEx {
 public:
  UISlideOpenSound m_slideOpenSound;
  UIButtonSound m_click, m_own, m_mute;
  SCENE_FIELDS(BehaviourEx, m_slideOpenSound, m_click, m_own, m_mute)
};
REGISTER_SCENE_CLASS(Panel)
}  // namespace

TEST_F(SoundTest, AnObjectSoundsWheneverItAppears) {
  // Spaces in the id are dropped, so this finds bang.
  SceneObject& object = player.Place("<SoundLinker name='Bang' soundID=' ba ng ' soundType='FX' autoStop='true'/>");
  SoundLinker& linker = *object.Get<SoundLinker>();
  linker.m_onPlayDone.Add([this] { said += "done; "; });
  EXPECT_EQ(Heard(), "bang");
  object.SetActive(false);
  EXPECT_EQ(Sounding(), "music 1");
  EXPECT_EQ(Said(), "done; ");
  object.SetActive(true);
  EXPECT_EQ(Heard(), "bang");
  SoundManager::SetVolumeOnFX(false);
  EXPECT_FALSE(linker.isPlaying());
  EXPECT_EQ(Said(), "");  // cut off is not done
  SoundManager::SetVolumeOnFX(true);
  linker.ChangeSoundID("hello", false);
  linker.Play();
  EXPECT_EQ(Heard(), "hello");
  object.DestroyNow();
  EXPECT_EQ(Sounding(), "music 1");
}

TEST_F(SoundTest, CodeCanGiveAnObjectASound) {
  SceneObject& parent = player.Place("<Object/>");
  const auto add = [&](bool autoPlay) -> SoundLinker& {
    return SoundLinker::Create(
        "Voice", parent,
        {.soundType = eSoundType::Voice, .soundID = "hello", .autoPlay = autoPlay, .onPlayDone = [this] {
           said += "done; ";
         }});
  };
  add(true);
  EXPECT_EQ(Sounding(), "hello 1, music 1");
  // Without autoPlay it waits for Play. Both are voices, so playing it ends the first, which gives
  // one done, and its own end gives the other.
  SoundLinker& silent = add(false);
  EXPECT_EQ(Heard(), "hello");
  silent.Play();
  EXPECT_EQ(Said(), "done; ");
  player.Wait(4.1);
  EXPECT_EQ(Said(), "done; ");
}

TEST_F(SoundTest, AWindowBringsItsMusic) {
  SceneObject& window = player.Place("<BgmSoundLinker soundID='battle'/>");
  EXPECT_EQ(Heard(), "");
  window.Get<BgmSoundLinkerBase>()->Play();
  // Unlike the sound of a SoundLinker, music outlives the object that asked for it.
  window.DestroyNow();
  player.Wait(1.1);
  EXPECT_EQ(Sounding(), "battle 1");  // until somebody plays something else
  // The earlier music then fades in again without being asked for.
  SoundManager::Stop("battle");
  player.Wait(2.2);
  EXPECT_EQ(Sounding(), "music 1");
}

TEST_F(SoundTest, AuthoredSoundsAreWrittenByTheirIds) {
  Panel& panel = *player
                      .Place(R"(<Panel click="OK" own="hello" mute="Cancel">
    <slideOpenSound openSoundID="bang"/></Panel>)")
                      .Get<Panel>();
  for (UIButtonSound* sound : {&panel.m_click, &panel.m_own, &panel.m_mute}) {
    // Has to stay silent, or press and hello would each be heard twice below.
    sound->Play();  // not prepared yet
    sound->InitSoundData();
    sound->Play();
  }
  EXPECT_EQ(Heard(), "press hello");
  EXPECT_FALSE(panel.m_mute.isValidSound());
  panel.m_slideOpenSound.InitSoundData();
  // The markup names no closing sound, so sliding shut is silent.
  panel.m_slideOpenSound.Play(false);
  EXPECT_EQ(Heard(), "");
  panel.m_slideOpenSound.Play(true);
  EXPECT_EQ(Heard(), "bang");
}

TEST_F(SoundTest, AnAnimationSoundsOnceARound) {
  for (const bool loops : {true, false}) {
    SceneObject& object =
        player.Place(loops ? "<Animator animation='animation/round'/>" : "<Animator animation='animation/once'/>");
    player.Wait(1.3);
    EXPECT_EQ(Heard(), loops ? "press press press" : "press");
    object.DestroyNow();
  }
}

TEST_F(SoundTest, EverythingIsSofterWhileSomethingAsksForIt) {
  SceneObject& object = player.Place("<SoundAdjustVolume adjustRate='0.75'/>");
  player.Wait(1);
  // A level v comes out as 40 * (v - 1) dB in these numbers: 0.75 gives -10 and 0.5 gives -20. The
  // change glides over two seconds, so about -5 is due after the first.
  EXPECT_LT(*Mixer()->Level("volumeMaster"), -3);
  EXPECT_GT(*Mixer()->Level("volumeMaster"), -7);
  player.Wait(1.1);
  EXPECT_FLOAT_EQ(*Mixer()->Level("volumeMaster"), -10);
  object.SetActive(false);
  player.Wait(1);
  // Set halfway through the way back up; the glide must end at this volume and not at the one
  // before.
  SoundManager::SetVolumeMaster(0.5f);  // what the player sets holds
  player.Wait(2);
  EXPECT_FLOAT_EQ(*Mixer()->Level("volumeMaster"), -20);
}
