/*
 * Runs the download of asset bundles from end to end against a local HTTP server and reads the
 * results back as assets. The fixture has a script pack a content folder and serves what comes
 * out; Patch() then plays the player's part, steps the app until the patch ends, and sums it up in
 * a short text and the names in `fetched`. The data folder stays for the whole test, so a later
 * Patch() builds on what the earlier ones left there. The built-in store looks into a folder
 * without assets, so what loads here has come out of a bundle.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <thread>

#include "framework/assets/AssetBundleManager.h"
#include "framework/assets/BundleVersionManager.h"
#include "framework/assets/ResourceLoader.h"
#include "framework/settings/AppData.h"
#include "platform/assets/Preferences.h"
#include "platform/core/Application.h"
#include "platform/draw/Sprite.h"
#include "support/FullDisk.h"
#include "support/HttpServer.h"
#include "support/RecordingDevice.h"
#include "support/TempFolder.h"
#include "support/ZipFile.h"
#include "util/Files.h"
#include "util/Json.h"

namespace {
namespace fs = std::filesystem;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::UnorderedElementsAre;
constexpr const char* c_list = "/live/Linux/BundleInfo.txt";
constexpr const char* c_manifest = "/live/Linux/Linux";

// A download server with content as it is packed for the real one, and a device that has nothing of it yet.
class PatchTest : public testing::Test {
 protected:
  PatchTest() {
    device.folder = data.path;
    app.Background().SetPatient(true);
    AssetStore::SetBuiltIn(&builtIn);
    ResourceLoader::Create(SceneObject::Create("services"));
    AssetBundleManager::DownloadRootPath = server.Address("/live");
    content.Write("Text/Hello.txt", "hello");
    fs::create_directory(content.path / "ui");
    fs::copy(made / "ui/badge.png", content.path / "ui/Lamp.png");
    content.Write("ui/sprites.json", R"({"Lamp": {"scale": 2, "border": [1, 1, 1, 1]}})");
    content.Write("start.xml", "<Image name='first' sprite='ui/blot'/>");
    content.Write("ui/blot.png", "damaged before it was packed");
    content.Write("ignore_bundle/Draft.txt", "never downloaded");
    Publish();
  }
  // The root path is static and would go on pointing at this fixture's server after it is gone.
  ~PatchTest() override { AssetBundleManager::DownloadRootPath.clear(); }

  void Publish() { Publish(content.path.string()); }
  void Publish(const std::string& folders) {
    // The shell splits the folders at blanks, so one string can name several. The script's path is
    // relative and depends on the working directory.
    const std::string command = "tools/content/bundles.py " + packed.path.string() + " " + folders;
    ASSERT_EQ(std::system(command.c_str()), 0);
    for (const auto& file : fs::directory_iterator(packed.path / "Linux"))
      server.Serve("/live/Linux/" + file.path().filename().string(), {.body = packed.Read(file.path())});
  }
  // What the server's list says of each bundle, changed by hand.
  void ServeList(const std::function<void(BundleVersionManager::BundleList&)>& change) {
    // Starts from the packed list and not from the one being served, so the changes of an earlier
    // call are undone and don't add up.
    auto list = Json::Read<BundleVersionManager::BundleList>(packed.Read("Linux/BundleInfo.txt"));
    change(list);
    server.Serve(c_list, {.body = Json::Write(list)});
  }

  // "1KB yes" when the player was asked and it went well, "no 7" for an error. What was downloaded is in `fetched`.
  std::string Patch(bool agrees = true) {
    std::string said;
    bool isOver = false;
    // Requests of earlier patches stay in the server's list; counting them first keeps them out of
    // `fetched`.
    const size_t before = server.Requests().size();
    AssetBundleManager::StartPatch(
        [&](const std::string& sizeText, Action start) {
          // The size comes with a blank after it. A player who refuses ends the wait here, so the
          // answer is then just the size and the blank, as in "3KB ".
          said += sizeText + " ";
          agrees ? start() : void(isOver = true);
        },
        [&](bool success) {
          EXPECT_EQ(success, !AssetBundleManager::IsPatchError());
          said += success ? "yes" : "no " + std::to_string(static_cast<int>(AssetBundleManager::patchErrorCode()));
          isOver = true;
        });
    // Each turn gives the server a little real time and the app 0.01 seconds of its own. After
    // twenty real seconds the loop gives up, and the missing yes or no fails the test instead of
    // letting it hang.
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(20);
    for (; !isOver && std::chrono::steady_clock::now() < end; app.Step(0.01))
      std::this_thread::sleep_for(std::chrono::microseconds(100));
    fetched.clear();
    const auto requests = server.Requests();
    for (size_t i = before; i < requests.size(); ++i)
      if (!requests[i].ends_with(c_list) && !requests[i].ends_with(c_manifest))
        fetched.push_back(requests[i].substr(requests[i].rfind('/') + 1));
    // Loaded assets and failed look-ups are remembered until Clear; without it Text() could answer
    // from before the patch.
    ResourceLoader::Clear();
    return said;
  }

  static std::string Text(const std::string& path) {
    const auto file = ResourceLoader::Load<FileAsset>(path);
    return file ? std::string(file->Text()) : "none";
  }
  size_t VersionsOf(const std::string& bundle) const {
    // Each version has an entry of its own under the bundle's name. The check comes first because
    // directory_iterator throws for a folder that doesn't exist.
    const fs::path folder = data.path / "bundles" / bundle;
    return fs::exists(folder) ? std::distance(fs::directory_iterator(folder), {}) : 0;
  }

  // Goes two folders up from the test program: for /x/build/tests/run this is /x/build/content.
  const fs::path made = fs::read_symlink("/proc/self/exe").parent_path().parent_path() / "content";
  Application app;
  RecordingDevice device;
  Preferences preferences;
  HttpServer server;
  // Must stand before builtIn, which is made from none.path; members are initialised in the order
  // of their declaration.
  TempFolder content, packed, data, none;
  AssetStore builtIn{AssetFiles::InFolders({none.path})};
  std::vector<std::string> fetched;
};
}  // namespace

TEST_F(PatchTest, BringsWhatIsMissingOnceAndWhatHasChangedAfterwards) {
  std::vector<std::string> messages;
  std::vector<float> rates;
  const Delegate<void(std::string)> onMessage = [&](const std::string& text) { messages.push_back(text); };
  const Delegate<void(float)> onProgress = [&](float rate) { rates.push_back(rate); };
  // With true the listener is told the present text at once, which is still empty; with false it
  // hears only of what comes later.
  AssetBundleManager::AddEventDownloadMsg(onMessage, true);
  AssetBundleManager::AddEventDownloadProgress(onProgress, false);
  EXPECT_THAT(messages, ElementsAre(""));
  EXPECT_THAT(Patch(), testing::MatchesRegex(R"([0-9]+KB yes)"));
  EXPECT_THAT(fetched, ElementsAre("common", "text", "ui"));
  EXPECT_THAT(messages.back(), testing::StartsWith("[3/3] "));
  EXPECT_EQ(rates.front(), 1);  // 0 was known already
  EXPECT_EQ(rates.back(), 1);
  EXPECT_EQ(std::ranges::count(rates, 1.0f), 5);
  AssetBundleManager::RemoveEventDownloadMsg(onMessage);
  AssetBundleManager::RemoveEventDownloadProgress(onProgress);
  messages.clear();

  EXPECT_EQ(Text("text/hello"), "hello");
  EXPECT_EQ(ResourceLoader::Load<Template>("start")->Root().Name(), "first");
  const auto lamp = ResourceLoader::Load<Sprite>("UI/lamp.png");
  ASSERT_TRUE(lamp);
  EXPECT_EQ(lamp->Name(), "Lamp");
  // The border of 1 in sprites.json times the scale of 2.
  EXPECT_EQ(lamp->Border().left, 2);

  // No size before the yes: with nothing missing, the player isn't asked.
  EXPECT_EQ(Patch(), "yes");
  EXPECT_THAT(fetched, IsEmpty());
  EXPECT_THAT(messages, IsEmpty());

  content.Write("Text/Hello.txt", "good evening");
  Publish();
  EXPECT_THAT(Patch(), testing::EndsWith("Byte yes"));
  EXPECT_THAT(fetched, ElementsAre("text"));
  EXPECT_EQ(Text("text/hello"), "good evening");
  EXPECT_EQ(VersionsOf("text"), 1u);
}

TEST_F(PatchTest, TheGameCanStartFromBundlesAlone) {
  Publish("content " + fs::relative(made).string());
  EXPECT_THAT(Patch(), testing::EndsWith(" yes"));
  const auto settings = ResourceLoader::Load<AppData>("config/settings");
  ASSERT_TRUE(settings);
  settings->Init();
  EXPECT_FALSE(settings->GetStartPagePath().empty());
  EXPECT_TRUE(ResourceLoader::Load<Template>(settings->GetNetIndicatorScreenPath()));
  settings->Release();
}

TEST_F(PatchTest, WithoutConsentNothingIsDownloaded) {
  EXPECT_THAT(Patch(false), testing::EndsWith("KB "));
  app.Step(1);
  EXPECT_THAT(fetched, IsEmpty());
  EXPECT_EQ(Text("text/hello"), "none");
}

TEST_F(PatchTest, ANewPatchTakesTheOldOnesPlace) {
  // No step is made between the two starts, so the first patch is replaced before it can end, and
  // its callback must stay silent.
  AssetBundleManager::StartPatch({}, [](bool) { FAIL() << "it was given up"; });
  EXPECT_THAT(Patch(), testing::EndsWith("KB yes"));
}

TEST_F(PatchTest, AFailedDownloadEndsThePatchAndTheNextOneGoesOnThere) {
  const std::string good = packed.Read("Linux/text");
  std::string damaged = good;
  damaged[damaged.size() / 2] ^= 1;
  // Bundles come in the order common, text, ui. Each fault strikes the second, so common is kept,
  // ui isn't asked for, and the good run at the end needs only text and ui.
  for (const HttpServer::Answer& fault : {HttpServer::Answer{.status = 404},
                                          {.body = good.substr(9), .announced = good.size()},
                                          {.body = damaged},
                                          {.body = good + "x"},
                                          {.body = ""}}) {
    server.Serve("/live/Linux/text", fault);
    EXPECT_THAT(Patch(), testing::EndsWith("no 7"));
    EXPECT_EQ(fetched.back(), "text");
    EXPECT_EQ(VersionsOf("common"), 1u);
    EXPECT_EQ(Text("text/hello"), "none");
    for (const auto& left : fs::recursive_directory_iterator(data.path / "bundles"))
      EXPECT_TRUE(left.is_directory() || left.path().filename() == "__data") << left.path();
  }
  server.Serve("/live/Linux/text", {.body = good});
  EXPECT_THAT(Patch(), testing::EndsWith(" yes"));
  EXPECT_THAT(fetched, ElementsAre("text", "ui"));
  EXPECT_EQ(Text("text/hello"), "hello");
}

TEST_F(PatchTest, WhatAKilledPatchLeftBehindGoesWithTheNext) {
  EXPECT_THAT(Patch(), testing::EndsWith("KB yes"));
  const fs::path version = fs::directory_iterator(data.path / "bundles/ui")->path();
  // Lies in the folder of a version that is still good, so the cleaning has to take this file and
  // leave the bundle beside it.
  const fs::path half = data.Write(version / "__data.new7", "half a bundle");
  content.Write("Text/Hello.txt", "good evening");
  Publish();
  EXPECT_THAT(Patch(), testing::EndsWith("Byte yes"));
  EXPECT_FALSE(fs::exists(half));
  EXPECT_TRUE(ResourceLoader::Load<Sprite>("ui/lamp"));
}

TEST_F(PatchTest, WhatTheDiskHasSpoiltIsFetchedAnew) {
  EXPECT_THAT(Patch(), testing::EndsWith(" yes"));
  const fs::path file = fs::directory_iterator(data.path / "bundles/text")->path() / "__data";
  const std::string good = data.Read(file);
  std::string changed = good;
  changed[changed.size() / 2] ^= 1;
  // One changed bit, half the file and an empty file: each is noticed without any change on the
  // server, and only that bundle is fetched.
  for (const std::string& bad : {changed, good.substr(0, good.size() / 2), std::string()}) {
    data.Write(file, bad);
    EXPECT_THAT(Patch(), testing::EndsWith(" yes"));
    EXPECT_THAT(fetched, ElementsAre("text"));
    EXPECT_EQ(data.Read(file), good);
    EXPECT_EQ(Text("text/hello"), "hello");
  }
  EXPECT_EQ(Patch(), "yes");
  EXPECT_THAT(fetched, IsEmpty());
}

TEST_F(PatchTest, AFullDiskIsNoLostNetwork) {
  {
    // The block gives the disk its room back before the second patch. A failed write has the code
    // 11, apart from the 7 of a failed download.
    const FullDisk disk(100);
    EXPECT_THAT(Patch(), testing::EndsWith("no 11"));
    EXPECT_EQ(AssetBundleManager::PatchErrorText(), "PATCH10011");
  }
  EXPECT_THAT(Patch(), testing::EndsWith(" yes"));
}

TEST_F(PatchTest, AServerWithoutBundlesTakesNoneAway) {
  WriteZip(none.path / "manifest", {{"AssetBundleManifest.json", "{}"}});
  // `nothing` is a readable manifest that names no bundle. It is accepted while the device has
  // none, but once there are some it counts as error 2 and they stay.
  const HttpServer::Answer manifest{.body = packed.Read("Linux/Linux")}, nothing{.body = none.Read("manifest")};
  server.Serve(c_manifest, nothing);
  EXPECT_EQ(Patch(), "yes") << "there is nothing to lose yet";
  server.Serve(c_manifest, manifest);
  EXPECT_THAT(Patch(), testing::EndsWith("KB yes"));

  server.Serve(c_manifest, nothing);
  EXPECT_EQ(Patch(), "no 2");
  server.Serve(c_manifest, manifest);
  server.Serve(c_list, {.body = "{}"});
  EXPECT_EQ(Patch(), "no 4");
  Publish();
  EXPECT_EQ(Patch(), "yes");
  EXPECT_THAT(fetched, IsEmpty());
  EXPECT_EQ(Text("text/hello"), "hello");
}

TEST_F(PatchTest, EveryStepHasItsError) {
  struct Case {
    const char* path;
    HttpServer::Answer answer;
    const char* end;
  };
  // Code 2 stands for the manifest, 3 for a list that didn't come, 4 for one that can't be used.
  // In the last case each size fits into 64 signed bits, whose limit is about 9.22e18, but their
  // sum of 1.8e19 doesn't.
  const Case cases[] = {{c_manifest, {.status = 500}, "no 2"},
                        {c_manifest, {.body = "no zip"}, "no 2"},
                        {c_list, {.status = 404}, "no 3"},
                        {c_list, {.body = ""}, "no 4"},
                        {c_list, {.body = "null"}, "no 4"},
                        {c_list, {.body = R"({"ui": 5})"}, "no 4"},
                        {c_list, {.body = R"({"ui": {"fileSize": -1}})"}, "no 4"},
                        {c_list,
                         {.body = R"({"ui": {"fileSize": 9000000000000000000},
                                              "text": {"fileSize": 9000000000000000000}})"},
                         "no 4"}};
  for (const Case& one : cases) {
    server.Serve(one.path, one.answer);
    EXPECT_EQ(Patch(), one.end) << one.path << one.answer.body;
    server.Serve(one.path,
                 {.body = packed.Read(packed.path / fs::path(one.path).relative_path().lexically_relative("live"))});
  }
  const std::string root = std::exchange(AssetBundleManager::DownloadRootPath, "");
  EXPECT_EQ(Patch(), "no 2");
  AssetBundleManager::DownloadRootPath = root;

  // A note of the versions that can't be read is forgotten, and all is fetched anew.
  EXPECT_THAT(Patch(), testing::EndsWith(" yes"));
  preferences.SetString("bundleInfo_PlayerPrefsKey", "{");
  EXPECT_EQ(Patch(), "no 8");
  EXPECT_FALSE(preferences.Has("bundleInfo_PlayerPrefsKey"));
  // No size again: the player isn't asked, even though the note is gone.
  EXPECT_EQ(Patch(), "yes");

  AssetBundleManager::instance()->DownloadBundle({});
  EXPECT_EQ(AssetBundleManager::patchErrorCode(), PatchErrorCode::Download_Request_BundleList_Is_Null);
}

TEST_F(PatchTest, TheListDecidesWhatBelongsOnTheDevice) {
  // Not needed from the start, of unknown checksum, not listed at all.
  ServeList([](auto& list) {
    list["text"].isPreDownload = false;
    list["ui"].CRC = 0;
    list.erase("common");
  });
  // The second round shows that ui is fetched again while its checksum is 0, and that its sprite
  // can't be loaded even so.
  for (int i = 0; i < 2; ++i) {
    EXPECT_THAT(Patch(), testing::EndsWith("KB yes"));
    EXPECT_THAT(fetched, ElementsAre("ui"));
    EXPECT_EQ(ResourceLoader::Load<Sprite>("ui/lamp"), nullptr);
  }
  // What has no size isn't worth a question, nor a download.
  ServeList([](auto& list) {
    for (auto& [name, info] : list) info.fileSize = 0;
  });
  EXPECT_EQ(Patch(), "yes");
  EXPECT_THAT(fetched, IsEmpty());
  EXPECT_EQ(Text("text/hello"), "none");

  Publish();
  EXPECT_THAT(Patch(), testing::EndsWith(" yes"));
  // Another checksum for the same version: the server has mended a file.
  ServeList([](auto& list) { list["text"].CRC ^= 1; });
  // The file served is still the old one, so its checksum can't match the list; the patch fails
  // and the version already on the device stays.
  EXPECT_THAT(Patch(), testing::EndsWith("no 7"));
  EXPECT_THAT(fetched, ElementsAre("text"));
  // What is no longer offered goes.
  EXPECT_EQ(VersionsOf("text"), 1u);
  fs::remove_all(content.path / "Text");
  Publish();
  EXPECT_EQ(Patch(), "yes");
  EXPECT_EQ(VersionsOf("text"), 0u);
}

TEST_F(PatchTest, NamesCantLeadOutOfTheCache) {
  ServeList([](auto& list) { list["text"].bundleName = "../../../outside"; });
  // The address with its three steps up would lead here, to a good bundle, so the patch fails
  // because of the name and not for want of a file. common comes first and is fetched; text is
  // never asked for.
  server.Serve("/outside", {.body = packed.Read("Linux/text")});
  EXPECT_THAT(Patch(), testing::EndsWith("no 7"));
  EXPECT_THAT(fetched, ElementsAre("common"));
  EXPECT_THAT(std::distance(fs::directory_iterator(data.path), {}), 1);
}

TEST_F(PatchTest, AddressesKeepTheirFormWithAndWithoutASlash) {
  const auto path = [](std::string root) {
    AssetBundleManager::DownloadRootPath = std::move(root);
    return AssetBundleManager::GetDownloadPath("ui");
  };
  EXPECT_EQ(path("http://cdn/live"), "http://cdn/live/Linux/ui");
  EXPECT_EQ(path("http://cdn/live/"), "http://cdn/live/Linux/ui");
  // A root with no slash at all is put in front as it stands, and an empty root leaves out the
  // platform folder too.
  EXPECT_EQ(path("cdn"), "cdnLinux/ui");
  EXPECT_EQ(path(""), "ui");
}
