/*
 * Opens and closes windows over a page with music and checks which sound was heard after each
 * step. The deck window brings music of its own, the mail window has none, and the error message
 * makes a sound. AudibleData replaces the settings, so that sounds need no table and play at full
 * volume.
 */
#include <gtest/gtest.h>

#include "framework/messages/WinMsgBox.h"
#include "framework/sound/SoundManager.h"
#include "framework/windows/WindowManager.h"
#include "support/GamePlayer.h"

namespace {
// Settings that know every sound by its file's name.
class AudibleData : public AppData {
 protected:
  // "click" becomes "sound/click", so an ID in the test is also the name of the file.
  std::string getSoundPath(const std::string& soundID) const override { return "sound/" + soundID; }
  // Ignores the saved volumes, which could otherwise make the test silent.
  void initSoundVolumeByLastSaved(const SoundVolumes&) override {
    SoundManager::SetVolume(SoundVolumes{1, 1, 1, 1, 1});
  }
  SCENE_FIELDS(AppData)
};
REGISTER_SCENE_CLASS(AudibleData)
}  // namespace

TEST(WindowSound, TheMusicFollowsTheWindowsAndErrorsAreHeard) {
  GamePlayer player({
      {"config/settings.xml", R"(
        <AudibleData appDataPage="config/pages" appDataWindow="config/windows"><audioData audioMixer="sound/mixer"
          groupBGM="sound/mixer/BGM" groupUI="sound/mixer/UI" dB_VolumnMin="-40"/></AudibleData>)"},
      {"page/start.xml", "<PageBase rect='fill' bgmSoundID='jingle'/>"},
      {"window/deck.xml", "<WinPageBase rect='fill'><add.BgmSoundLinker soundID='click'/></WinPageBase>"},
      {"window/mail.xml", "<WinPageBase rect='fill'/>"},
  });
  SoundManager::PlayValidBGM();
  player.Wait(0.1);
  EXPECT_EQ(player.Heard(), "jingle");
  WindowManager::OpenWindow("window/deck");
  player.Wait(2.5);
  EXPECT_EQ(player.Heard(), "click");
  WindowManager::OpenWindow("window/mail");
  player.Wait(2.5);
  // Mail has no music, but the deck beneath it still counts.
  EXPECT_TRUE(WindowManager::IsExistWindowHasBGM(false));
  WinMsgBox::OpenErrorMessage("Lost");
  player.Wait(0.1);
  EXPECT_EQ(player.Heard(), "refuse");
  // Closes the message, then mail, then the deck. Only then is the page's own music due again.
  WindowManager::CloseTopMostWindow();
  WindowManager::CloseTopMostWindow();
  WindowManager::CloseTopMostWindow();
  player.Wait(2.5);
  EXPECT_FALSE(WindowManager::IsExistWindowHasBGM(true));
  EXPECT_EQ(player.Heard(), "jingle");
}
