#include <gtest/gtest.h>
#include <zlib.h>

#include <thread>

#include "platform/assets/BundleCache.h"
#include "platform/assets/BundleManifest.h"
#include "platform/assets/WebRequest.h"
#include "support/FakeWeb.h"
#include "support/FullDisk.h"
#include "support/HttpServer.h"
#include "support/LogLines.h"
#include "support/TempFolder.h"
#include "support/ZipFile.h"
#include "util/Files.h"

// The system may still be looking for a host that nobody waits for when the program ends. That is no leak.
extern "C" const char* __lsan_default_suppressions() {
  return "leak:__res_context_send";
}

namespace {
namespace fs = std::filesystem;

struct Shout {
  static constexpr std::string_view c_assetKind = "shout";
  std::string text;
};
const AssetDecoder<Shout> s_shouts({".shout"}, [](const std::string&, const AssetBytes& bytes) {
  return bytes.back() == '!' ? std::make_shared<Shout>(std::string(bytes.begin(), bytes.end())) : nullptr;
});

class WebTest : public testing::Test {
 protected:
  static const WebRequest& Wait(const std::shared_ptr<WebRequest>& request) {
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(20);
    while (!request->IsDone() && std::chrono::steady_clock::now() < end)
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    EXPECT_TRUE(request->IsDone());
    return *request;
  }

  HttpServer m_server;
  TempFolder m_folder;
};
}  // namespace

TEST_F(WebTest, GetsBytesAssetsFilesAndHeaders) {
  const std::string large(3'000'000, 'x');
  m_server.Serve("/text", {.body = "hello!", .headers = "Last-Modified: Sun, 06 Nov 1994 08:49:37 GMT\r\n"});
  m_server.Serve("/moved", {.status = 302, .headers = "Location: /text\r\nX-Old: 1\r\n"});
  m_server.Serve("/large", {.body = large});

  const auto text = WebRequest::Get(m_server.Address("/moved"));
  EXPECT_EQ(Wait(text).Error(), eWebError::None);
  EXPECT_EQ(text->Text(), "hello!");
  EXPECT_EQ(text->Status(), 200);
  EXPECT_EQ(text->GetProgress(), 1);
  EXPECT_FALSE(text->Headers().contains("X-Old"));

  const auto shout = WebRequest::GetAsset<Shout>(m_server.Address("/text"));
  EXPECT_EQ(Wait(shout).Asset<Shout>()->text, "hello!");
  EXPECT_EQ(shout->Text(), "hello!");
  const auto damaged = WebRequest::GetAsset<Shout>(m_server.Address("/large"));
  EXPECT_EQ(Wait(damaged).Asset<Shout>(), nullptr);
  EXPECT_EQ(damaged->Error(), eWebError::None);
  EXPECT_EQ(damaged->Text(), large);

  const fs::path file = m_folder.path / "new/folder/file";
  EXPECT_EQ(Wait(WebRequest::GetFile(m_server.Address("/large"), file)).Error(), eWebError::None);
  EXPECT_EQ(fs::file_size(file), large.size());

  const auto head = WebRequest::Head(m_server.Address("/text"));
  EXPECT_EQ(Wait(head).Headers().at("last-modified"), "Sun, 06 Nov 1994 08:49:37 GMT");
  EXPECT_EQ(head->Headers().at("Content-Length"), "6");
  EXPECT_EQ(m_server.Requests().back(), "HEAD /text");
}

TEST_F(WebTest, TellsFailuresApartAndKeepsTheOldFile) {
  m_server.Serve("/short", {.body = "half", .announced = 8});
  m_server.Serve("/circle", {.status = 302, .headers = "Location: /circle\r\n"});
  m_server.Serve("/away", {.status = 302, .headers = "Location: file:///etc/passwd\r\n"});
  m_server.Serve("/broken", {.status = 500, .body = "sorry"});
  const struct {
    std::string path;
    eWebError error;
    int status;
  } cases[] = {{"/missing", eWebError::Http, 404},
               {"/broken", eWebError::Http, 500},
               {"/short", eWebError::Network, 200},
               {"/circle", eWebError::Network, 302},
               {"/away", eWebError::Network, 302}};
  const fs::path file = m_folder.Write("file", "old");
  for (const auto& [path, error, status] : cases) {
    const auto request = WebRequest::GetFile(m_server.Address(path), file);
    EXPECT_EQ(Wait(request).Error(), error) << path;
    EXPECT_EQ(request->Status(), status) << path;
    EXPECT_EQ(std::distance(fs::directory_iterator(m_folder.path), {}), 1);  // nothing unfinished is left
  }
  EXPECT_EQ(Wait(WebRequest::Get("http://127.0.0.1:1/")).Error(), eWebError::Network);
  m_server.Serve("/large", {.body = std::string(3'000'000, 'x')});
  {
    const FullDisk disk(1'000'000);
    const LogLines log;
    EXPECT_EQ(Wait(WebRequest::GetFile(m_server.Address("/large"), file)).Error(), eWebError::Storage);
    EXPECT_EQ(log.all, std::vector{"can't write " + file.string() + ": File too large"});
  }
  EXPECT_EQ(std::distance(fs::directory_iterator(m_folder.path), {}), 1);
  EXPECT_EQ(m_folder.Read("file"), "old");
}

TEST_F(WebTest, AddressesThatAreNoneFailAtOnce) {
  m_folder.Write("own/file", "mine");
  m_folder.Write("other", "not mine");
  fs::create_symlink(m_folder.path / "other", m_folder.path / "own/link");
  WebRequest::AllowFolder(m_folder.path / "own/");
  const std::string folder = "file://" + (m_folder.path / "own").string();
  for (const std::string& address :
       {std::string(), std::string("nonsense"), std::string("http://"), std::string("http://a b/"),
        std::string("ftp://127.0.0.1/"), std::string("gopher://127.0.0.1/"), std::string("file:///etc/passwd"),
        std::string("FILE:///etc/passwd"), folder + "/../other", folder + "/link", folder + "2/file"}) {
    const auto request = WebRequest::Get(address);
    ASSERT_TRUE(request->IsDone()) << address;
    EXPECT_EQ(request->Error(), eWebError::Address) << address;
  }
  EXPECT_EQ(Wait(WebRequest::Get(folder + "/file")).Text(), "mine");
  EXPECT_EQ(Wait(WebRequest::Get(folder + "/none")).Error(), eWebError::Network);
}

TEST_F(WebTest, GivingUpNeverWaits) {
  m_server.Serve("/silent", {.isSilent = true});
  m_server.Serve("/text", {.body = "hello"});
  auto silent = WebRequest::Get(m_server.Address("/silent"));
  auto unknown = WebRequest::Get("http://no-such-host.invalid/");
  while (m_server.Requests().empty()) std::this_thread::yield();
  const auto start = std::chrono::steady_clock::now();
  silent.reset();
  unknown.reset();
  EXPECT_EQ(Wait(WebRequest::Get(m_server.Address("/text"))).Text(), "hello");
  EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(4));
}

TEST_F(WebTest, ATestCanAnswerInPlaceOfTheNetwork) {
  FakeWeb web;
  web.Answer("http://cdn/a", "hello", {"Last-Modified: today"});
  web.SetSilent(true);
  const auto request = WebRequest::Get("http://cdn/a");
  EXPECT_FALSE(request->IsDone());
  web.SetSilent(false);
  EXPECT_EQ(request->Text(), "hello");
  EXPECT_EQ(WebRequest::Head("http://cdn/a")->Headers().at("Last-Modified"), "today");
  EXPECT_EQ(WebRequest::Get("http://cdn/b")->Error(), eWebError::Http);
  EXPECT_EQ(web.requests, std::vector<std::string>({"GET http://cdn/a", "HEAD http://cdn/a", "GET http://cdn/b"}));
}

TEST_F(WebTest, TheCacheTakesOnlyWholeAndRightBundles) {
  WriteZip(m_folder.path / "zip", {{"a.txt", "a"}});
  const AssetBytes zip = *Files::Read(m_folder.path / "zip");
  const std::string body(zip.begin(), zip.end());
  const auto crc = static_cast<uint32_t>(crc32(0, zip.data(), zip.size()));
  m_server.Serve("/cards", {.body = body});
  m_server.Serve("/short", {.body = body.substr(1), .announced = body.size()});
  const BundleCache cache(m_folder.path / "cache");
  const Hash128 hash{1, 0xAB}, other{2, 3};

  const struct {
    std::string path;
    BundleCache::Expected expected;
    eWebError error;
  } cases[] = {{"/none", {zip.size(), crc}, eWebError::Http},
               {"/short", {zip.size(), crc}, eWebError::Network},
               {"/cards", {zip.size() + 1, crc}, eWebError::Content},
               {"/cards", {zip.size() - 1, crc}, eWebError::Content},
               {"/cards", {zip.size(), crc + 1}, eWebError::Content}};
  for (const auto& [path, expected, error] : cases) {
    EXPECT_EQ(Wait(cache.Download(m_server.Address(path), "cards", hash, expected)).Error(), error) << path;
    EXPECT_FALSE(cache.Holds("cards", hash));
    EXPECT_EQ(cache.Open("cards", hash), nullptr);
  }

  for (const Hash128& version : {hash, other})
    EXPECT_EQ(Wait(cache.Download(m_server.Address("/cards"), "cards", version, {zip.size(), crc})).Error(),
              eWebError::None);
  EXPECT_EQ(cache.FileOf("cards", hash), m_folder.path / "cache/cards/000000000000000100000000000000ab/__data");
  const auto bundle = cache.Open("cards", hash);
  ASSERT_TRUE(bundle);
  EXPECT_EQ(bundle->Load<FileAsset>("a")->Text(), "a");
  cache.RemoveOthers("cards", other);
  EXPECT_FALSE(cache.Holds("cards", hash));
  EXPECT_TRUE(cache.Holds("cards", other));
  cache.Remove("cards", other);
  EXPECT_FALSE(cache.Holds("cards", other));

  m_folder.Write("precious/000000000000000100000000000000ab/__data", "x");
  for (const std::string name : {"../precious", "..", ".", "", "a/b", "a\\b", "/etc"}) {
    const auto refused = cache.Download(m_server.Address("/cards"), name, hash, {});
    EXPECT_TRUE(refused->IsDone()) << name;
    EXPECT_EQ(refused->Error(), eWebError::Address) << name;
    EXPECT_FALSE(cache.Holds(name, hash)) << name;
    cache.Remove(name, hash);
    cache.RemoveOthers(name, other);
  }
  EXPECT_TRUE(fs::exists(m_folder.path / "precious/000000000000000100000000000000ab/__data"));
}

TEST_F(WebTest, ABundleCanBeUsedWithoutBeingStored) {
  WriteZip(m_folder.path / "zip",
           {{"AssetBundleManifest.json", R"({"a": {"hash": "00000000000000000000000000000001"}})"}});
  m_server.Serve("/Linux/Linux", {.body = m_folder.Read("zip")});
  m_server.Serve("/bad", {.body = "no zip"});
  const auto request = WebRequest::GetAsset<AssetBundle>(m_server.Address("/Linux/Linux"));
  const auto bundle = Wait(request).Asset<AssetBundle>();
  ASSERT_TRUE(bundle);
  EXPECT_EQ(bundle->Name(), "Linux");
  const auto manifest = bundle->Load<BundleManifest>("AssetBundleManifest");
  ASSERT_TRUE(manifest);
  EXPECT_EQ(manifest->Find("a")->hash, (Hash128{0, 1}));
  EXPECT_EQ(Wait(WebRequest::GetAsset<AssetBundle>(m_server.Address("/bad"))).Asset<AssetBundle>(), nullptr);
}

TEST(BundleManifest, ReadsVersionsAndDependencies) {
  const std::string_view hash = "00112233445566778899aabbccddeeff";
  const auto manifest = BundleManifest::Parse(
      R"({"cards": {"hash": "00112233445566778899aabbccddeeff", "dependencies": ["common"]},
          "common": {"hash": "ffffffffffffffffffffffffffffffff"}})");
  ASSERT_TRUE(manifest);
  EXPECT_EQ(manifest->Find("cards")->hash.Text(), hash);
  EXPECT_EQ(manifest->Find("cards")->dependencies, std::vector<std::string>({"common"}));
  EXPECT_TRUE(manifest->Find("common")->dependencies.empty());
  EXPECT_EQ(manifest->Find("none"), nullptr);
  for (const std::string_view bad : {"", "[1]", "{\"a\": 5}", "{\"a\": {\"hash\": \"12\"}}",
                                     "{\"a\": {\"hash\": \"00112233445566778899AABBCCDDEEFF\"}}",
                                     "{\"../a\": {\"hash\": \"00112233445566778899aabbccddeeff\"}}"}) {
    LogLines log;
    EXPECT_EQ(BundleManifest::Parse(bad), nullptr) << bad;
    EXPECT_EQ(log.all.size(), 1u) << bad;
  }
}
