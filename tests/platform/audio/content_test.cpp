#include <gtest/gtest.h>

#include "platform/assets/AssetStore.h"
#include "platform/audio/AudioClip.h"
#include "platform/audio/AudioMixer.h"
#include "platform/core/Application.h"

// What comes with the game: authored in content/, made below the build folder.
TEST(SoundContent, LoadsAsAssets) {
  const Application app;
  const auto build = std::filesystem::read_symlink("/proc/self/exe").parent_path().parent_path();
  AssetStore store(AssetFiles::InFolders({"content", build / "content"}));
  for (const char* sound : {"click", "click-main", "refuse", "jingle"})
    EXPECT_TRUE(store.Load<AudioClip>(std::string("sound/") + sound)) << sound;
  const auto mixer = store.Load<AudioMixer>("sound/mixer");
  ASSERT_TRUE(mixer);
  for (const std::string name : {"BGM", "UI", "FX", "Voice"}) {
    EXPECT_TRUE(mixer->FindGroup(name)) << name;
    EXPECT_TRUE(mixer->Level("volume" + name)) << name;
  }
}
