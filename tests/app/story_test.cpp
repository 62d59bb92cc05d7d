#include "app/StoryFixture.h"
#include "data/CardTables.h"
#include "framework/pages/PageBase.h"
#include "framework/sound/SoundManager.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "model/account/PlayerPrefManager.h"
#include "platform/draw/Image.h"
#include "platform/ui/Toggle.h"

namespace {
class StoryTest : public StoryFixture {
 protected:
  StoryTest()
      : StoryFixture({{"hi", "Ahoy, <b>@</b> of #! Take $."}, {"long", std::string(200, 'x')}, {"a b", "a  b"}}) {}

  void Tap(int times = 1) {
    for (int i = 0; i < times; ++i) player.Press("Next");
    player.Step(2);
  }
  int Step() const { return UIScenarioPlayer::currentStepIndex(); }
};
}  // namespace

TEST_F(StoryTest, LinesAreTypedAndTapsLeadOn) {
  Play({Say("NAME_TOLL", "hi"), Say("1", "long"), Say("", "a b")});
  EXPECT_EQ(player.Read("Name"), "Brasca Toll");
  EXPECT_EQ(player.Read("Script"), "Ahoy, Ann of Cinderquay! Take .");
  EXPECT_EQ(Seen("Script"), 1u);
  EXPECT_FALSE(player.Sees("More"));
  player.Wait(0.2);
  EXPECT_GT(Seen("Script"), 3u);
  EXPECT_LT(Seen("Script"), 12u);
  Tap();  // the rest at once
  EXPECT_EQ(Seen("Script"), Text::c_all);
  EXPECT_TRUE(player.Sees("More"));
  EXPECT_EQ(Step(), 0);
  Tap();
  EXPECT_EQ(Step(), 1);
  EXPECT_EQ(player.Read("Name"), "Ann");
  UIScenarioPlayer::ForceNextStep();
  EXPECT_EQ(Step(), 2);
  EXPECT_FALSE(player.Sees("Name"));
  EXPECT_EQ(Seen("Script"), 3u) << "blanks come with the letter before them";
  EXPECT_EQ(reached, (std::vector{0, 1, 2}));
  player.Wait(1);
  player.Wait(5);
  EXPECT_EQ(Step(), 2) << "nobody has asked it to go on by itself";
  EXPECT_EQ(closed, 0);
  Tap();
  EXPECT_EQ(closed, 1);
  EXPECT_FALSE(UIScenarioPlayer::isPlayingScenario());
  EXPECT_EQ(Step(), -1);
}

TEST_F(StoryTest, NamesAreNeitherTagsNorMarks) {
  UserData_Account::onSend_Req_UserCreate("<b>#$@");
  Play({Say("1", "hi")});
  EXPECT_EQ(player.Read("Name"), "<b>#$@");
  EXPECT_EQ(player.Read("Script"), "Ahoy, <b>#$@ of Cinderquay! Take .");
  const MasterData_Card& card = **MasterTable_Card::GetAsDataList().begin();
  UIScenarioPlayer::SetTutoCardName(7, card.PID);
  Play({Say("1", "hi")});
  EXPECT_TRUE(player.Read("Script").ends_with("Take " + MasterTable_TextBase::GetText(card.cardName) + "."));
}

TEST_F(StoryTest, VoicesAreCompletedAndEndWithTheirLine) {
  auto country = std::get<Steps::StepScenarioData>(Say("", "long", "cv00031"));
  country.eVoiceValue = Steps::VOICE_VALUE::COUNTRY_PID;  // nobody has cv000313
  Play({Say("", "long", "say-toll"), country, Say("", "long")});
  EXPECT_TRUE(SoundManager::IsPlaying("say-toll"));
  UIScenarioPlayer::ForceNextStep();
  EXPECT_FALSE(SoundManager::IsPlaying(eSoundType::Voice));
}

TEST_F(StoryTest, TheBellRingsForOneLine) {
  player.Heard();
  Play({Do(RS), Say("", "long"), Say("", "long")});
  EXPECT_TRUE(player.Sees("Bell"));
  EXPECT_EQ(player.Heard(), "bell");
  UIScenarioPlayer::ForceNextStep();
  EXPECT_FALSE(player.Sees("Bell"));
  EXPECT_FALSE(SoundManager::IsPlaying(eSoundType::FX));
  EXPECT_EQ(player.Heard(), "");
}

TEST_F(StoryTest, GoesOnByItselfWhenAsked) {
  Play({Say("", "hi", "say-oar"), Do(BG, "sky"), Say("", "hi")});
  Tap();
  player.Press("Menu");
  player.Press("Auto");
  player.Step();
  EXPECT_EQ(Step(), 2) << "the line had been read";
  player.Wait(6);
  EXPECT_TRUE(UIScenarioPlayer::isPlayingScenario()) << "it waits on its last picture";
  Tap();
  EXPECT_FALSE(player.Get<Toggle>("Auto").IsOn());
  EXPECT_EQ(closed, 0);
  Tap();
  EXPECT_EQ(closed, 1);
}

TEST_F(StoryTest, WordsCanBeHidden) {
  Play({Say("", "hi"), Say("", "long")});
  Tap();
  player.Press("Menu");
  player.Press("Hide");
  EXPECT_FALSE(player.Sees("Script"));
  Tap(2);
  EXPECT_EQ(Step(), 0);
  player.Press("Hide");
  EXPECT_EQ(Step(), 1);
  EXPECT_TRUE(player.Sees("Script"));
}

TEST_F(StoryTest, CanBeSkippedExceptByThoseWhoMustListen) {
  Play({Do(BO, "", 5000), Say("", "hi"), Say("", "hi")});
  player.Key(eKey::Back);
  player.Step();
  EXPECT_TRUE(player.Sees("SkipQuestion"));
  player.Key(eKey::Back);
  player.Step();
  EXPECT_FALSE(player.Sees("SkipQuestion"));
  player.Press("Menu");
  player.Key(eKey::Back);
  player.Step();
  EXPECT_FALSE(player.Sees("Choices"));
  EXPECT_FALSE(player.Sees("SkipQuestion")) << "the menu was open";
  player.Press("Story/Skip");
  player.Press("Leave");
  EXPECT_EQ(closed, 1);

  // It was skipped in the middle of a command; the next story doesn't suffer from it.
  Play({Say("", "hi"), Say("", "hi")}, true);
  EXPECT_FALSE(player.Sees("Story/Skip"));
  Tap(2);
  EXPECT_EQ(Step(), 1);
  player.Key(eKey::Back);
  player.Wait(0.3);
  EXPECT_TRUE(player.SeesText("Do you want to leave the game?")) << "the key has gone on to the page";
}

TEST_F(StoryTest, OneWithoutAPauseIsOverAtOnce) {
  Play({Do(BG, "sky"), Do(B), Do(BGMS), Do(TH)});
  EXPECT_EQ(closed, 1);
  EXPECT_EQ(reached.size(), 4u);
  UIScenarioPlayer::OpenScenarioPlayer("no such story", false, {}, [this] { ++closed; });
  EXPECT_EQ(closed, 2);
  EXPECT_FALSE(UIScenarioPlayer::isPlayingScenario());
  // The next story begins while the steps of the last are still being told of.
  UIScenarioPlayer::OpenScenarioPlayer(&story, false, {}, [this] { Play({Say("", "hi"), Say("", "hi")}); });
  EXPECT_EQ(reached, std::vector{0});
  Tap();
  EXPECT_EQ(Step(), 0);
  EXPECT_TRUE(player.Sees("More"));
}

TEST_F(StoryTest, ItsMusicGivesWayToThatOfThePage) {
  const float volume = PlayerPrefManager::LoadLastSavedSoundVolumeBGM(0);
  player.Heard();
  Play({Do(BGMP, "storm"), Say("", "hi"), Do(BGMS), Say("", "hi"), Do(BGMO, "jingle"), Say("", "long")});
  EXPECT_EQ(player.Heard(), "storm");
  EXPECT_TRUE(UIScenarioPlayer::RestoreBGM());
  UIScenarioPlayer::ForceNextStep();
  EXPECT_FALSE(UIScenarioPlayer::RestoreBGM());
  EXPECT_FALSE(SoundManager::GetVolumes().bgm.isOn);
  UIScenarioPlayer::ForceNextStep();
  EXPECT_TRUE(player.Heard().ends_with("jingle"));
  player.Wait(10);
  EXPECT_FALSE(SoundManager::GetVolumes().bgm.isOn) << "it was played once";
  player.Press("Menu");
  player.Press("Sound");
  EXPECT_FALSE(SoundManager::GetVolumes().master.isOn);
  player.Heard();
  UIScenarioPlayer::ForceNextStep();
  EXPECT_EQ(closed, 1);
  EXPECT_TRUE(SoundManager::GetVolumes().master.isOn);
  EXPECT_EQ(player.Heard(), "harbour");
  EXPECT_EQ(PlayerPrefManager::LoadLastSavedSoundVolumeBGM(0), volume) << "the next title page is as loud as this one";
  Play({Say("", "hi")});
  EXPECT_FALSE(SoundManager::GetVolumes().master.isOn) << "remembered for the next story";
  AppMain::DoLogOut(false);
  player.Wait(1);
  EXPECT_TRUE(SoundManager::GetVolumes().master.isOn) << "but not for the title page";
}
