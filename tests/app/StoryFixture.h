/*
 * Gives tests a running game with tables and an account, in which they can play stories made of a
 * few steps. The texts handed to the constructor are written as a table file before the game loads
 * its tables. Do and Say build steps, Play opens them as a story and notes in reached and closed
 * what the player calls back, and WaitFor runs frames until a step or the end has come.
 */
#pragma once

#include <gtest/gtest.h>

#include "app/story/UIScenarioPlayer.h"
#include "model/account/UserData_Account.h"
#include "platform/draw/Text.h"
#include "support/TablesPlayer.h"
#include "util/ObjectStream.h"

// One who watches stories: those of the game, and some of the test's own.
class StoryFixture : public testing::Test {
 protected:
  using Steps = ScenarioSteps;
  using enum ScenarioSteps::EFFECT;
  using Texts = std::vector<std::pair<std::string, std::string>>;

  explicit StoryFixture(const Texts& texts = {}, Vec2 screen = {1280, 720})
      : player({{"Table/Script/Test.bytes", Script(texts)}}, "<CloudbarqueMain appDataPath='config/game'/>", screen) {
    // The account is made once the tables are loaded. Its name and nation are then set by direct
    // calls, without a server.
    player.Wait(1);
    LoadAllTables(player);
    UserData_Account::Create("guest");
    UserData_Account::onSend_Req_UserCreate("Ann");
    UserData_Account::Recv_Rpy_Country_Pick(3);
  }
  // The account is static and would outlast the test. This body runs before the members go, so the
  // game is still there.
  ~StoryFixture() override { UserData_Account::Release(); }

  static Steps::Step Do(Steps::EFFECT effect, std::string text1 = {}, int number = 0, std::string text2 = {}) {
    Steps::StepEffectData step;
    step.bEffect = true;
    step.effect = effect;
    step.iEffectValue = number;
    step.strEffectValue1 = std::move(text1);
    step.strEffectValue2 = std::move(text2);
    return step;
  }
  // Says one line. The code stands for a text: those given to the constructor become the PID of a
  // row in Script.
  static Steps::Step Say(std::string name, std::string code, std::string voice = {}) {
    Steps::StepScenarioData step;
    step.strCharNamePID = std::move(name);
    step.scriptTextCodes = {std::move(code)};
    step.strVoiceFile = std::move(voice);
    return step;
  }

  void Play(std::vector<Steps::Step> steps, bool isHideSkipButton = false) {
    // The scenario player gets the address of story, which is why that is a member and not a
    // local. The records are cleared so that a test can play several stories.
    story.PID = "Test";
    story.scenarioStepData = std::move(steps);
    reached.clear();
    closed = 0;
    UIScenarioPlayer::OpenScenarioPlayer(
        &story, isHideSkipButton, [this] { reached.push_back(UIScenarioPlayer::currentStepIndex()); },
        [this] { ++closed; });
  }
  // The seconds until a step begins, or the end.
  double WaitFor(int step, double atMost = 20) {
    double waited = 0;
    for (; UIScenarioPlayer::isPlayingScenario() && UIScenarioPlayer::currentStepIndex() < step && waited < atMost;
         waited += PlayerBase::c_frame)
      player.Step();
    EXPECT_LT(waited, atMost) << "the story hangs at step " << UIScenarioPlayer::currentStepIndex();
    return waited;
  }
  size_t Seen(std::string_view label) const { return player.Get<Text>(label).SeenCharacters(); }

  GamePlayer player;
  MasterData_Scenario story;
  std::vector<int> reached;
  int closed = 0;

 private:
  static std::string Script(const Texts& texts) {
    MasterTable_ScenarioScriptText::FileRows rows;
    for (const auto& [code, text] : texts) {
      auto& row = rows.emplace_back(std::make_unique<MasterData_ScenarioScriptText>());
      row->PID = code;
      row->text = text;
    }
    // Also written when there are no texts; the file then holds a table without rows.
    const auto bytes = ObjectStream::Write(rows);
    return {bytes.begin(), bytes.end()};
  }
};
