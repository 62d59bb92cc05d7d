/*
 * Checks where the loader takes an asset from and how long it remembers the answer. Cache() writes
 * zip files into a bundle cache, UseBundles() names those that count, and the loader falls back on
 * the built-in folder for the rest. What was loaded, or not found, stays as it is until
 * ResourceLoader::Clear(), so the tests call that between a change and the next look. The last two
 * tests step the app to move background loads and waits along.
 */
#include <gtest/gtest.h>

#include "framework/assets/AsyncOperations.h"
#include "framework/assets/ResourceLoader.h"
#include "platform/assets/AssetKind.h"
#include "platform/core/Application.h"
#include "support/TempFolder.h"
#include "support/ZipFile.h"

namespace {
class Lamp : public Component {
  SCENE_FIELDS(Component)
};
REGISTER_SCENE_CLASS(Lamp)

constexpr Hash128 c_first{1, 1}, c_second{2, 2};

class ResourceLoaderTest : public testing::Test {
 protected:
  ResourceLoaderTest() {
    app.Background().SetPatient(true);
    AssetStore::SetBuiltIn(&builtIn);
    ResourceLoader::Create(SceneObject::Create("services"));
  }

  void Cache(const std::string& name, const Hash128& hash, std::vector<std::pair<std::string, std::string>> assets) {
    // `assets` is taken by value because the paths are changed here: inside a bundle they lie
    // under c_root.
    for (auto& [path, text] : assets) path.insert(0, AssetBundleManager::c_root);
    std::filesystem::create_directories(cache.FileOf(name, hash).parent_path());
    WriteZip(cache.FileOf(name, hash), assets);
  }
  static std::string Text(const std::string& path) {
    const auto file = ResourceLoader::Load<FileAsset>(path);
    return file ? std::string(file->Text()) : "none";
  }
  Application app;
  TempFolder folder, cached;
  // The files are written before builtIn is made from their folder, as members are initialised in
  // this order.
  const std::filesystem::path hello = folder.Write("Data/Hello.txt", "built in");
  const std::filesystem::path lamp = folder.Write("lamp.xml", "<Lamp name='built in'/>");
  AssetStore builtIn{AssetFiles::InFolders({folder.path})};
  BundleCache cache{cached.path};
};
}  // namespace

TEST_F(ResourceLoaderTest, BundlesComeBeforeWhatCameWithTheGame) {
  EXPECT_EQ(Text("Data/Hello"), "built in");
  EXPECT_EQ(Text("Data/Hello.bytes"), "built in");
  Cache("texts", c_first, {{"data/hello.txt", "from a bundle"}});
  Cache("lamps", c_first,
        {{"lamp.xml", "<Object><Lamp use='old/lamp'/></Object>"}, {"old/lamp.xml", "<Lamp name='new'/>"}});
  // There is no file for "missing" in the cache, and the other bundles must work all the same.
  AssetBundleManager::UseBundles(cache, {{"texts", c_first}, {"lamps", c_first}, {"missing", c_first}});

  // What the page has loaded stays as it is until the next page.
  EXPECT_EQ(Text("Data/Hello"), "built in");
  ResourceLoader::Clear();
  EXPECT_EQ(Text("Data/Hello"), "from a bundle");
  EXPECT_EQ(Text("Data/Hello.txt"), "from a bundle");
  const auto lamps = ResourceLoader::Load<Template>("lamp");
  ASSERT_TRUE(lamps);
  // The name comes from old/lamp, which the template uses and which lies in the same bundle.
  EXPECT_EQ(lamps->Root().Child(0).Name(), "new");

  Cache("texts", c_second, {{"data/hello.txt", "newer"}});
  // The new set replaces the old one as a whole: lamps isn't in it, so the lamp is the built-in
  // one again.
  AssetBundleManager::UseBundles(cache, {{"texts", c_second}});
  ResourceLoader::Clear();
  EXPECT_EQ(Text("Data/Hello"), "newer");
  EXPECT_EQ(ResourceLoader::Load<Lamp>("lamp")->Owner().Name(), "built in");
}

TEST_F(ResourceLoaderTest, WhatIsDamagedInABundleComesFromTheGame) {
  Cache("lamps", c_first, {{"lamp.xml", "<Lamp"}});
  AssetBundleManager::UseBundles(cache, {{"lamps", c_first}});
  const auto lamp = ResourceLoader::Load<Lamp>("lamp");
  ASSERT_TRUE(lamp);
  EXPECT_EQ(lamp->Owner().Name(), "built in");
}

TEST_F(ResourceLoaderTest, APageAsksOnceForWhatItCantHave) {
  EXPECT_EQ(Text("late"), "none");
  EXPECT_EQ(Text(""), "none");
  folder.Write("late.txt", "late");
  AssetStore again(AssetFiles::InFolders({folder.path}));
  // The new store's folder has late.txt, but the loader keeps to the failed look-up until Clear.
  AssetStore::SetBuiltIn(&again);
  EXPECT_EQ(Text("late"), "none");
  ResourceLoader::Clear();
  EXPECT_EQ(Text("late"), "late");
  EXPECT_EQ(ResourceLoader::Load<Template>("late"), nullptr);  // known as something else
}

TEST_F(ResourceLoaderTest, AssetsInUseOutliveTheirBundle) {
  Cache("texts", c_first, {{"data/hello.txt", "from a bundle"}});
  AssetBundleManager::UseBundles(cache, {{"texts", c_first}});
  // This shared pointer has to keep the text alive while the loader, the bundles and the set in
  // use are let go.
  const auto held = ResourceLoader::Load<FileAsset>("data/hello");
  ResourceLoader::Clear();
  AssetBundleManager::AllUnloadLoadedAssetBundle();
  AssetBundleManager::UseBundles(cache, {});
  EXPECT_EQ(held->Text(), "from a bundle");
}

TEST_F(ResourceLoaderTest, LoadsInTheBackground) {
  std::string said;
  const ResourceLoader::LoadDone<FileAsset> done = [&](const std::string& path, std::shared_ptr<FileAsset> file) {
    said += path + ": " + (file ? std::string(file->Text()) : "none") + "; ";
  };
  const auto hello = AsyncOperationLoadAsync<FileAsset>::Start("data/hello", done);
  const auto missing = AsyncOperationLoadAsync<FileAsset>::Start("missing", done);
  const auto nothing = AsyncOperationLoadAsync<FileAsset>::Start("", done);
  EXPECT_TRUE(nothing->IsDone());
  EXPECT_FALSE(hello->IsDone());
  for (int i = 0; i < 3; ++i) app.Step(0.1);
  EXPECT_TRUE(hello->IsDone() && missing->IsDone());
  // Answers come as each load ends, not in the order of the starts: data/hello was started first
  // and is told last.
  EXPECT_EQ(said, "missing: none; : none; data/hello: built in; ");
}

TEST_F(ResourceLoaderTest, WaitsForTimeAndForATrigger) {
  AsyncOperationWaitTime time(1);
  // 0.25 and 0.75 are exact in binary and add up to 1 without rounding, so the end is hit
  // precisely.
  app.Step(0.25);
  EXPECT_FLOAT_EQ(time.GetProgress(), 0.25f);
  EXPECT_FALSE(time.IsDone());
  app.Step(0.75);
  EXPECT_TRUE(time.IsDone());
  AsyncOperationWaitTrigger trigger;
  EXPECT_EQ(trigger.GetProgress(), 0);
  trigger.SetTrigger();
  EXPECT_TRUE(trigger.IsDone());
}
