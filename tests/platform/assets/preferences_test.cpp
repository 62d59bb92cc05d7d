#include "platform/assets/Preferences.h"

#include <gtest/gtest.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cmath>
#include <csignal>

#include "support/FullDisk.h"
#include "support/LogLines.h"
#include "support/TempFolder.h"
#include "util/Files.h"

namespace fs = std::filesystem;

TEST(Preferences, KeepValuesWithTheirKinds) {
  const TempFolder folder;
  const fs::path file = folder.path / "new/preferences.json";
  const std::string odd = "한 \"quoted\" \n";
  {
    Preferences preferences(file);
    preferences.SetInt("speed", -3);
    preferences.SetFloat("volume", 0.1f);
    preferences.SetFloat("whole", 3);
    preferences.SetFloat("silly", NAN);
    preferences.SetString("name", odd);
    preferences.SetString("broken", "a\xFFz");
    preferences.SetString("gone", "x");
    preferences.Delete("gone");
  }
  struct stat status{};
  ASSERT_EQ(stat(file.c_str(), &status), 0);
  EXPECT_EQ(status.st_mode & 0777, 0600u);

  Preferences preferences(file);
  EXPECT_EQ(&Preferences::Current(), &preferences);
  EXPECT_EQ(preferences.GetInt("speed"), -3);
  EXPECT_EQ(preferences.GetFloat("speed", 7), 7);
  EXPECT_EQ(preferences.GetFloat("volume"), 0.1f);
  EXPECT_EQ(preferences.GetFloat("whole"), 3);
  EXPECT_EQ(preferences.GetInt("whole", 7), 7);
  EXPECT_EQ(preferences.GetFloat("silly", 1), 0);
  EXPECT_EQ(preferences.GetString("name"), odd);
  EXPECT_EQ(preferences.GetString("broken"), "a\uFFFDz");
  EXPECT_FALSE(preferences.Has("gone"));
  EXPECT_EQ(preferences.GetString("gone", "none"), "none");
  preferences.DeleteAll();
  EXPECT_TRUE(preferences.Save());
  EXPECT_FALSE(Preferences(file).Has("speed"));
}

TEST(Preferences, AreSavedTwoSecondsAfterAChange) {
  const TempFolder folder;
  const fs::path file = folder.path / "preferences.json";
  Preferences preferences(file);
  const auto pass = [&](int frames) {
    for (int i = 0; i < frames; ++i) preferences.Step(0.125);
  };
  for (const int round : {1, 2}) {
    for (int i = 0; i < 15; ++i) {  // a slider on its way
      preferences.SetInt("volume", 100 * round + i);
      pass(1);
    }
    EXPECT_EQ(fs::exists(file), round == 2);
    pass(1);
    EXPECT_EQ(Preferences(file).GetInt("volume"), 100 * round + 14);
  }
  fs::remove(file);
  preferences.SetInt("volume", 214);
  pass(100);
  EXPECT_FALSE(fs::exists(file)) << "nothing has changed";

  const LogLines log;
  const FullDisk disk(0);
  preferences.SetInt("volume", 3);
  pass(100);
  EXPECT_EQ(log.all.size(), 1u) << "a full disk is named once, not every two seconds";
}

TEST(Preferences, DamagedOnesAreSetAside) {
  const TempFolder folder;
  const fs::path file = folder.path / "preferences.json";
  for (const std::string text : {"{\"a\": 1", "[]", ""}) {
    folder.Write("preferences.json", text);
    LogLines log;
    Preferences preferences(file);
    EXPECT_FALSE(preferences.Has("a"));
    ASSERT_EQ(log.all.size(), 1u);
    const fs::path aside = log.all[0].substr(log.all[0].rfind(' ') + 1);
    EXPECT_EQ(fs::file_size(aside), text.size());
    preferences.SetInt("b", 1);
  }
  EXPECT_EQ(std::distance(fs::directory_iterator(folder.path), {}), 4);
}

// A player's battery ends at any moment. Each save changes both values, so a mixture or a torn file would show.
TEST(Preferences, SurviveAKillAtAnyMoment) {
  const TempFolder folder;
  const fs::path file = folder.path / "preferences.json";
  for (int round = 0; round < 12; ++round) {
    const pid_t child = fork();
    if (child == 0) {
      Preferences preferences(file);
      for (int i = 0;; ++i) {
        preferences.SetInt("a", i);
        preferences.SetString("filling", std::string(50'000, 'x'));
        preferences.SetInt("b", i);
        preferences.Save();
      }
    }
    while (!fs::exists(file)) usleep(1'000);  // a slow disk takes its time for the first
    usleep(1'700 * round);
    kill(child, SIGKILL);
    waitpid(child, nullptr, 0);
    LogLines log;
    const Preferences preferences(file);
    EXPECT_EQ(preferences.GetInt("a"), preferences.GetInt("b"));
    EXPECT_TRUE(log.all.empty());
  }
  EXPECT_TRUE(Preferences(file).Has("a"));
}

TEST(Preferences, TwoClientsCanSaveAtOnce) {
  const TempFolder folder;
  const fs::path file = folder.path / "preferences.json";
  pid_t clients[2];
  for (pid_t& client : clients) {
    client = fork();
    if (client != 0) continue;
    bool isSaved = true;
    for (int i = 0; i < 200; ++i) {
      Preferences preferences(file);
      isSaved &= i == 0 || preferences.Has("filling");
      preferences.SetString("filling", std::string(static_cast<size_t>(i * 100), 'x'));
      isSaved &= preferences.Save();
    }
    _exit(isSaved ? 0 : 1);
  }
  for (const pid_t client : clients) {
    int status = 0;
    waitpid(client, &status, 0);
    EXPECT_EQ(status, 0);
  }
  EXPECT_EQ(std::distance(fs::directory_iterator(folder.path), {}), 1);
}

TEST(Preferences, WhatKilledClientsLeftGoesAtTheNextStart) {
  const TempFolder folder;
  const fs::path file = folder.path / "preferences.json";
  const auto files = [&] { return std::distance(fs::directory_iterator(folder.path), {}); };
  const pid_t client = fork();
  if (client == 0) {
    NewFile half(file);
    half.Write(std::vector<uint8_t>(1));
    while (true) pause();
  }
  while (files() == 0 || fs::file_size(*fs::directory_iterator(folder.path)) == 0) usleep(1'000);
  {
    const Preferences preferences(file);
  }
  EXPECT_EQ(files(), 1) << "it was still being written";
  kill(client, SIGKILL);
  waitpid(client, nullptr, 0);
  {
    const Preferences preferences(file);
  }
  EXPECT_EQ(files(), 0);
}

TEST(Preferences, AFullDiskKeepsTheOldOnesAndIsNamedInTheLog) {
  const TempFolder folder;
  const fs::path file = folder.path / "preferences.json";
  Preferences preferences(file);
  preferences.SetInt("speed", 3);
  EXPECT_TRUE(preferences.Save());
  preferences.SetString("filling", std::string(5'000, 'x'));
  {
    const LogLines log;
    const FullDisk disk(1'000);
    EXPECT_FALSE(preferences.Save());
    ASSERT_EQ(log.all.size(), 1u);
    EXPECT_EQ(log.all[0], "can't write " + file.string() + ": File too large");
  }
  EXPECT_EQ(Preferences(file).GetInt("speed"), 3);
  EXPECT_EQ(std::distance(fs::directory_iterator(folder.path), {}), 1);
  EXPECT_TRUE(preferences.Save());
}
