/*
 * Tests what the game wears for its player: the loading screen with its picture, person and tip,
 * the lobby's background and the sound volumes. The first two work on the small tables below and
 * compare textures with those the loader gives for a path. The last changes accounts back and
 * forth to see whose volumes count.
 */
#include <gtest/gtest.h>

#include "app/CloudbarqueData.h"
#include "app/LoadingScreen_Barque.h"
#include "framework/assets/ResourceLoader.h"
#include "framework/sound/SoundManager.h"
#include "model/account/PlayerPrefManager.h"
#include "platform/draw/Image.h"
#include "platform/draw/Texture.h"
#include "support/AccountPlayer.h"

namespace {
// The two tips have blank texts, so a label reads as the tip's code. Only TIP_A is in the table of
// tips, which makes the choice by chance predictable.
struct Tables : AccountPlayer {
  Tables()
      : AccountPlayer({{"Text_Table.csv", "PID,text\nTIP_A,\nTIP_B,"},
                       {"Loading_Image_Table.csv",
                        "PID,bgResourcePath,figureResourcePath,isUse\n"
                        "1,Image/Background/country_BG_01,Image/NPC/Figure/cha_marsh,true\n"
                        "2,Image/Background/country_BG_02,Image/NPC/Figure/cha_linden,true"},
                       {"Loading_Tip_Table.csv", "PID,textCode,pos1,pos2,pos3\n1,TIP_A,ALL,NONE,NONE"}}) {}
};

// The tests compare pointers, so they rely on the loader giving out the same texture for the same
// path.
std::shared_ptr<Texture> Loaded(const std::string& path) {
  return ResourceLoader::Load<Texture>(path);
}
}  // namespace

TEST(LoadingScreenBarque, ShowsAHarbourAndATip) {
  Tables player;
  const auto start = [](int image, const std::string& tip, bool isNew = true) {
    auto args = std::make_shared<LoadingScreen_BarqueParam>();
    args->pidLoadingImage = image;
    args->tipTextCode = tip;
    LoadingScreenMgr::OnLoadingStart({.needLoadingScreen = true, .bRefreshBgAndTip = isNew, .args = args});
  };
  const auto place = [&] { return player.Get<RawImage>("Place").GetTexture(); };

  start(2, "TIP_B");
  EXPECT_EQ(place(), Loaded("Image/Background/country_BG_02"));
  EXPECT_EQ(player.Get<RawImage>("Person").GetTexture(), Loaded("Image/NPC/Figure/cha_linden"));
  EXPECT_EQ(player.Read("Tip"), "TIP_B");
  EXPECT_EQ(player.Read("Percent"), "0%");
  // A value above 1 must stop at 100%.
  LoadingScreenMgr::GetLoadingSlider()->SetLoadingValue(1.5f, "");
  EXPECT_EQ(player.Read("Percent"), "100%");

  start(1, "", false);
  EXPECT_EQ(player.Read("Tip"), "TIP_B") << "it goes on with the same";
  // Image 0 and an empty tip leave the choice to the screen. Either of two images may come, so the
  // test only asks that there is one.
  start(0, "");
  EXPECT_EQ(player.Read("Tip"), "TIP_A") << "by chance";
  EXPECT_TRUE(place());

  LoadingScreenMgr::OpenWithoutLoadingSlider();
  EXPECT_FALSE(player.Sees("Percent"));
  LoadingScreenMgr::OnLoadingDone();
  EXPECT_FALSE(LoadingScreenMgr::IsVisible());
}

TEST(LobbyDressing, IsOfThePlayersNation) {
  Tables player;
  // Nation 3 leads to background 03.
  UserData_Account::Recv_Rpy_Country_Pick(3);
  player.Place("<RawImage name='Harbour' rect='fill'><add.UILobbyBackground/></RawImage>");
  EXPECT_EQ(player.Get<RawImage>("Harbour").GetTexture(), Loaded("Image/Background/country_BG_03.png"));
}

// Before he signs in as whoever played last, then as himself.
TEST(Volumes, AreAsThePlayerLeftThem) {
  GamePlayer player({}, "<CloudbarqueMain appDataPath='config/game'/>");
  player.Wait(0.5);
  const SoundSettings first = SoundManager::GetVolumes();
  UserData_Account::Create("ann");
  PlayerPrefManager::SaveSoundVolumeBGM(false, 0.5f);
  PlayerPrefManager::SaveSoundVolumeVoice(true, 0.25f);
  UserData_Account::Create("ben");
  // Ben has saved nothing, so he must hear the volumes from before the first sign-in and not
  // Ann's.
  EXPECT_EQ(SoundManager::GetVolumes().bgm.volume, first.bgm.volume);
  UserData_Account::Create("ann");
  EXPECT_FALSE(SoundManager::GetVolumes().bgm.isOn);
  EXPECT_EQ(SoundManager::GetVolumes().bgm.volume, 0.5f);
  EXPECT_EQ(SoundManager::GetVolumes().voice.volume, 0.25f);
  // Preferences and account outlive this player, so both are cleared for the tests that follow.
  PlayerPrefManager::ClearSavedDataAll();
  UserData_Account::Release();
}
