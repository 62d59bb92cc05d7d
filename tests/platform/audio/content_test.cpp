/*
 * Loads each score in content/sound, and then the mixer, through an AssetStore, so that a sound
 * that fails to load or is next to empty is named here.
 */
#include <gtest/gtest.h>

#include "platform/assets/AssetStore.h"
#include "platform/audio/AudioClip.h"
#include "platform/audio/AudioMixer.h"
#include "platform/core/Application.h"

// What comes with the game: authored in content/, made below the build folder.
TEST(SoundContent, LoadsAsAssets) {
  const Application app;
  // The test binary lies one folder below the build folder, hence the second parent_path.
  const auto build = std::filesystem::read_symlink("/proc/self/exe").parent_path().parent_path();
  AssetStore store(AssetFiles::InFolders({"content", build / "content"}));
  int sounds = 0;
  for (const auto& file : std::filesystem::directory_iterator("content/sound"))
    if (file.path().extension() == ".score") {
      const auto clip = store.Load<AudioClip>("sound/" + file.path().stem().string());
      EXPECT_TRUE(clip && clip->Length() > 0.1f) << file.path();
      ++sounds;
    }
  // An empty folder would otherwise pass.
  EXPECT_GT(sounds, 0);
  const auto mixer = store.Load<AudioMixer>("sound/mixer");
  ASSERT_TRUE(mixer);
  for (const std::string name : {"BGM", "UI", "FX", "Voice"}) {
    EXPECT_TRUE(mixer->FindGroup(name)) << name;
    EXPECT_TRUE(mixer->Level("volume" + name)) << name;
  }
}
