#include <gmock/gmock.h>

#include "app/StoryFixture.h"
#include "app/story/UIScenarioCharacter.h"
#include "app/story/UIScenarioEffectManager.h"
#include "framework/sound/SoundManager.h"
#include "platform/draw/Image.h"
#include "platform/draw/Texture.h"

namespace {
class StageTest : public StoryFixture {
 protected:
  StageTest() : StoryFixture({{"hi", "Ahoy!"}}) {}

  const UIScenarioCharacter& At(const std::string& place) const {
    return player.Get<UIScenarioCharacter>("Stage/" + place);
  }
  // Who stands where, those in the dark in small letters.
  std::string Who() const {
    std::string all;
    for (const std::string place : {"Left", "Centre", "Right"}) {
      const auto& character = At(place).GetCharacterInfo();
      std::string name = !character ? "-" : character->charName.empty() ? "picture" : character->charName.substr(5);
      if (character && !At(place).IsBright())
        for (char& letter : name) letter = static_cast<char>(std::tolower(letter));
      all += (all.empty() ? "" : " ") + name;
    }
    return all;
  }
};
}  // namespace

// Whatever a command needs: none is reported twice, and none keeps the story waiting.
TEST_F(StageTest, EveryCommandIsDoneOnce) {
  struct Case {
    Steps::EFFECT effect;
    std::string text1 = {}, text2 = {};
    int number = 0;
    double from = 0, to = 0;  // seconds
  };
  std::vector<Case> cases = {
      {BO, "", "", 1000, 1, 1.1},
      {WO, "", "", 200, 0.2, 0.3},
      {F, "", "", 0, 1, 1.3},
      {SE, "click", "", 0, 0.1, 1},
      {SE, "no such sound"},
      {CH, "toll", "", 0, 0.3, 0.5},
      {CH, "", "", 0, 0.3, 0.5},
      {CH, "NAME_WICK", "", 0, 0, 0.1},
      {CO, "", "", 0, 0.3, 0.5},
      {BGC, "", "", 0, 0.5, 0.6},
      {BGS, "", "", 2},
      {CDS, "NAME_TOLL", "", 3, 1, 1.5},
      {CDS, "NAME_TOLL", "", 0, 0, 0.1},
      {CDS, "NAME_WICK", "", 3},
      {CHDS, "NAME_TOLL", "", 0, 0.4, 0.6},
      {CDW, "NAME_TOLL", "", 0, 0.8, 1},
      {CDW, "NAME_WICK"},
      {EF, "sword", "", 0, 0.5, 0.7},
      {EFR, "lightning", "", 0, 0.6, 0.8},
      {EFL, "smoke", "", 0, 1.1, 1.3},
      {EF, "no such effect"},
      {TO, "sky", "CHAPTER_1", 0, 4, 4.3},
      {TO, "no such picture", "CHAPTER_1", 0, 4, 4.3},
      {BGMP, "storm"},
      {BGMO, "jingle"},
      {BGMS},
      {EFS, "a", "", 0, 0.8, 1},
      {EFO, "nobody"},
      {ST, "CHAPTER_1", "", 0, 8, 12},
      {CDC, "nobody"},
      {CDC, "toll", "", 0, 0, 0.1},
      {CMR, "toll"},
      {MAX},
      {static_cast<Steps::EFFECT>(200)},
  };
  for (const auto effect : {B, BG, BGCOUNTRY, BGHIDE, D, BGSS, BGSE, RS, TH}) cases.push_back({effect, "sky"});
  for (const auto effect : {CD, CDR, CDL, CDC}) cases.push_back({effect, "wick", "", 0, 0.3, 0.5});
  for (int slide = static_cast<int>(SLCD); slide <= static_cast<int>(SDCDL); ++slide)
    cases.push_back({static_cast<Steps::EFFECT>(slide), "wick", "", 0, 0.4, 0.7});
  for (const auto effect : {SLO, SRO, SUO, SDO}) cases.push_back({effect, "NAME_TOLL", "", 0, 0.4, 0.7});

  for (const Case& one : cases) {
    SCOPED_TRACE(EnumText(one.effect) + " " + one.text1);
    Play({Do(CDC, "toll"), Do(one.effect, one.text1, one.number, one.text2), Say("", "hi"), Say("", "hi")});
    WaitFor(1);
    if (UIScenarioPlayer::currentStepIndex() == 1) EXPECT_GT(one.to, 0) << "it is done at once";
    const double seconds = WaitFor(2);
    EXPECT_GE(seconds, one.from - 0.05);
    EXPECT_LE(seconds, one.to + 0.05);
    player.Wait(1.5);
    EXPECT_EQ(UIScenarioPlayer::currentStepIndex(), 2);
  }
}

TEST_F(StageTest, PeopleTakeTheirPlacesAndStepBackForEachOther) {
  Play({Do(CD, "toll"), Say("NAME_TOLL", "hi"), Do(CD, "wick"), Say("NAME_TOLL", "hi"), Do(TH), Say("NAME_TOLL", "hi"),
        Say("1", "hi"), Do(CD, "receipt"), Do(SLCD, "toll"), Say("NAME_OAR", "hi"), Do(CMR, "toll"), Do(CH, "wick"),
        Say("", "hi"), Do(CO), Say("", "hi")});
  const std::pair<int, std::string> cases[] = {
      {1, "- TOLL -"},
      {3, "- TOLL wick"},        // the first free place
      {5, "- toll wick"},        // somebody who is heard, not seen
      {6, "- toll wick"},        // the player himself changes nothing
      {9, "picture toll wick"},  // pictures don't step back
      {12, "picture - toll"},    // they change places, and Wick leaves the centre
      {14, "- - -"},
  };
  for (const auto& [step, who] : cases) {
    for (int frames = 0; UIScenarioPlayer::currentStepIndex() < step && frames < 1000; ++frames)
      player.Sees("More") ? UIScenarioPlayer::ForceNextStep() : player.Step();
    EXPECT_EQ(Who(), who) << step;
  }
}

TEST_F(StageTest, CommandsThatWereLeftBehindDontPushTheStoryOn) {
  Play({Do(CDC, "toll"), Say("", "hi"), Say("", "hi"), Say("", "hi")});
  UIScenarioPlayer::ForceNextStep();  // while Toll is still coming
  player.Wait(2);
  EXPECT_EQ(UIScenarioPlayer::currentStepIndex(), 1);
  Play({Do(SE, "bell"), Say("", "hi")});
  Play({Do(BO, "", 3000), Say("", "hi")});
  EXPECT_NEAR(WaitFor(1), 3, 0.1) << "the bell of the story before has fallen silent meanwhile";
}

TEST_F(StageTest, SmokeStaysAndDrifts) {
  Play({Do(EFS, "a"), Do(EFRS, "a"), Do(EFRS, "a"), Say("", "hi"), Do(EFO, "a"), Say("", "hi")});
  WaitFor(1);
  const auto at = [&] { return player.Get<UIScenarioEffectObject>("Haze").GetTransform().AnchoredPosition().x; };
  const float centre = at();
  EXPECT_NEAR(WaitFor(3), 300 / 420.0, 0.1);
  EXPECT_NEAR(at() - centre, 300, 0.1);
  UIScenarioPlayer::ForceNextStep();
  EXPECT_TRUE(player.Sees("Haze"));
  WaitFor(5);
  EXPECT_FALSE(player.Sees("Haze"));
}

TEST_F(StageTest, BackgroundsComeAndGo) {
  Play({Do(BGCOUNTRY), Do(CDC, "toll"), Do(D, "sky"), Say("", "hi"), Do(BG, "no such place"), Say("", "hi"), Do(BGHIDE),
        Say("", "hi")});
  const auto& background = player.Get<RawImage>("Background");
  const auto harbour = background.GetTexture();
  EXPECT_TRUE(harbour);
  WaitFor(3);
  EXPECT_TRUE(background.GetTexture() && background.GetTexture() != harbour);
  EXPECT_TRUE(At("Centre").HaveData());
  EXPECT_EQ(At("Centre").Owner().FindInChildren<RawImage>(), nullptr) << "a scene of its own needs no figures";
  UIScenarioPlayer::ForceNextStep();
  EXPECT_FALSE(background.GetTexture());
  EXPECT_EQ(background.GetColor(), (Color{0, 0, 0, 1}));
  EXPECT_FALSE(At("Centre").HaveData());
  UIScenarioPlayer::ForceNextStep();
  EXPECT_EQ(background.GetColor(), (Color{0, 0, 0, 0.5f}));
  UIScenarioPlayer::SetBackgroundAlpha(0);
  EXPECT_EQ(background.GetColor(), (Color{0, 0, 0, 0}));
}
