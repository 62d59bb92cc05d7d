#include <gmock/gmock.h>

#include "app/guide/NavigationSystem.h"
#include "framework/sound/SoundLinker.h"
#include "framework/sound/SoundManager.h"
#include "framework/tutorial/EventCheckSystem.h"
#include "support/DataPlayer.h"
#include "ui/summons/SummonPlayer.h"

using testing::HasSubstr;

namespace {
// He has drawn once, and the light is lit.
class Results : public testing::Test {
 protected:
  Results() {
    player.Open();
    player.Hear({player.Offer(1, 1, ESTANDARD, 80)});
    player.PressCell("GroupList", 0);
    player.Press("Offer_0");
    player.Wait(0.5);
    player.Heard();
  }
  double SecondsUntil(const char* name) {
    double waited = 0;
    for (; waited < 12 && !player.Sees(name); waited += 0.1) player.Wait(0.1);
    return waited;
  }

  SummonPlayer player;
};
}  // namespace

// The rarer somebody is, the further the light climbs, and the longer it takes.
TEST_F(Results, ArePromisedByLightAndSound) {
  double last = 0;
  const struct {
    int card;
    const char* note;
  } steps[] = {{101, "light-1"}, {104, "light-2"}, {106, "light-3"}, {108, "light-4"}, {109, "light-5"}};
  for (const auto& [card, note] : steps) {
    player.Draw({card});
    EXPECT_FALSE(player.Sees("OnlyCard/Who"));
    player.Key(eKey::Back);
    EXPECT_TRUE(player.IsOpen("WinSummonGachaResult")) << "not before he knows who has come";
    const double waited = SecondsUntil("Done");
    EXPECT_GT(waited, last);
    last = waited;
    const std::string heard = player.Heard();
    EXPECT_THAT(heard, HasSubstr(note));
    EXPECT_THAT(heard, HasSubstr("appear"));
    EXPECT_EQ(heard.find("light-5") != std::string::npos, card == 109);
    EXPECT_EQ(player.Read("OnlyCard/Who"), MasterTable_TextBase::GetText(MasterTable_Card::GetData(card)->cardName));
  }
}

TEST_F(Results, OfOneCanBeHurried) {
  player.Draw({109});
  player.Wait(0.4);
  player.Press("Skip");
  EXPECT_LT(SecondsUntil("Done"), 1.5);
}

TEST_F(Results, OfManyComeOneByOneOrAtOnce) {
  const std::vector<int> cards{101, 109, 104, 202, 301, 102, 103, 201, 203, 302, 303};
  player.Draw(cards);
  for (int i = 0; i < 2; ++i) {
    SecondsUntil("Prompt");
    EXPECT_EQ(player.Read("NextCard/Who"),
              MasterTable_TextBase::GetText(MasterTable_Card::GetData(cards[i])->cardName));
    EXPECT_FALSE(player.Sees("Done"));
    player.Press("Prompt");
    player.Wait(0.3);
  }
  player.Press("Skip");
  player.Wait(0.3);
  EXPECT_TRUE(player.Sees("Done"));
  EXPECT_FALSE(player.Sees("Skip"));
  EXPECT_TRUE(player.Sees("Small_10/Who"));
  EXPECT_EQ(player.Read("Small_10/Who"), MasterTable_TextBase::GetText("CARD_303"));

  // The same again: with fewer, the others are gone.
  player.Press("Again");
  player.Wait(0.5);
  EXPECT_TRUE(player.IsOpen("WinSummonGachaPopup"));
  player.Draw({101, 102});
  EXPECT_FALSE(player.Sees("Done"));
  for (int i = 0; i < 2; ++i) {
    SecondsUntil("Prompt");
    player.Press("Prompt");
    player.Wait(0.3);
  }
  EXPECT_TRUE(player.Sees("Small_1/Who"));
  EXPECT_FALSE(player.Sees("Small_2/Who"));
  player.Press("SummonResult/Close");
  player.Wait(0.5);
  EXPECT_TRUE(player.Sees("Packs"));
}

// The music rests while somebody appears, but not when the player is led away.
TEST_F(Results, LeaveTheMusicAsItWas) {
  const auto isMusicHeard = [&] {
    player.Heard();
    SoundManager::PlayValidBGM();
    return player.Heard() != "";
  };
  SoundManager::onMusicWanted = [] {
    SoundLinker::Create("Music", *WindowManager::GetTransform(), {.soundType = eSoundType::BGM, .soundID = "storm"});
  };
  player.Draw({109});
  player.Wait(0.5);
  EXPECT_FALSE(isMusicHeard());
  WindowManager::CloseAllWindows();
  player.Step();
  EXPECT_TRUE(isMusicHeard());
  SoundManager::onMusicWanted = {};
}

// What has come meanwhile is seen when he is back.
TEST_F(Results, KeepNewOffersUntilTheyAreLeft) {
  player.Draw({101});
  player.Hear({player.Offer(1, 1, ESTANDARD, 90)});
  SecondsUntil("Done");
  player.Press("SummonResult/Close");
  player.Wait(0.5);
  EXPECT_EQ(player.Read("Offer_0/Cost"), "90");
}

// A new player lights it again until somebody comes whom he likes.
TEST(FirstSummon, LastsUntilHeTakesSomebodyAlong) {
  const auto lesson = DataPlayer::Compile(
      "Navigation_Master_Table.json",
      R"([{"PID": 5, "endTiming": 3, "lstNavigationData": [{"naviPID": 5, "step": 1, "locationType": 16}]}])");
  SummonPlayer player({{"Table/Navigation_Master_Table.bytes", {lesson.begin(), lesson.end()}}});
  SceneObject::Create("Events").Add<EventCheckSystem>().Init(std::make_unique<NavigationSystem>());
  UserData_Account::SetNaviData(5);
  player.Open();
  player.Hear({player.Offer(2, 1, ESTANDARD, 80)});
  EXPECT_FALSE(player.Sees("Groups"));
  for (const int card : {108, 208}) {
    if (player.Sees("Again"))
      player.Press("Again");
    else
      player.Press("Offer_0");
    player.Wait(0.5);
    player.server.Asked();
    player.Press("SummonConfirm/Light");
    player.Wait(0.2);
    EXPECT_THAT(player.server.Asked(), HasSubstr("Navigation_Gacha"));
    player.Draw({card}, true);
    player.Wait(5);
    EXPECT_TRUE(player.Sees("Guide"));
    EXPECT_FALSE(player.Sees("HomeButton"));
  }
  for (const char* answer : {"Message/Second", "Message/First"}) {
    player.server.Asked();
    player.Press("SummonResult/Close");
    player.Wait(0.5);
    player.Press(answer);
    player.Wait(0.5);
  }
  EXPECT_THAT(player.server.Asked(), HasSubstr("Navigation_Complete"));
  UserData_Account::ReleaseNaviData();
}
