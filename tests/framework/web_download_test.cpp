/*
 * Downloads pictures and headers from a fake web and checks what the callbacks are given and which
 * files are left on disk. Download runs a routine to its callback and returns success, a check of
 * the size and the frames taken as one string.
 */
#include <gtest/gtest.h>

#include "framework/assets/WebDownload.h"
#include "platform/core/Application.h"
#include "platform/core/SceneObject.h"
#include "platform/draw/Texture.h"
#include "support/FakeWeb.h"
#include "support/TempFolder.h"
#include "util/Files.h"

namespace {
class WebDownloadTest : public testing::Test {
 protected:
  WebDownloadTest() {
    app.Background().SetPatient(true);
    // The picture is found from the running program's own path, in content beside the folder that
    // holds the program.
    const auto bytes = Files::Read(std::filesystem::read_symlink("/proc/self/exe").parent_path().parent_path() /
                                   "content/ui/badge.png");
    picture.assign(bytes->begin(), bytes->end());
    // The length of 5 is made up, so the header test can tell it came from the header and not from
    // the picture.
    web.Answer("http://cdn/a.png", picture, {"Content-Length: 5"});
    web.Answer("http://cdn/b.png", "damaged");
  }

  // Also tells how many frames it took.
  std::string Download(const std::string& url, const std::string& file) {
    std::string said;
    int frames = 0;
    auto then = [&](bool success, std::shared_ptr<Texture> texture, const AssetBytes* bytes) {
      // A success must bring both the texture and its bytes.
      EXPECT_EQ(success, texture && bytes);
      said = (success ? "yes " + std::to_string(bytes->size() == picture.size()) : "no ") + std::to_string(frames);
    };
    owner.StartRoutine(DownloadTexture::DownloadStart(url, folder.path / file, then));
    for (; said.empty() && frames < 10; ++frames) app.Step(0.01);
    return said;
  }

  Application app;
  FakeWeb web;
  TempFolder folder;
  std::string picture;
  Component& owner = SceneObject::Create("owner").Add<Component>();
};
}  // namespace

TEST_F(WebDownloadTest, PicturesAreShownAndKept) {
  // Reads as "yes", then 1 for the right size, then 0 frames: the callback came before
  // StartRoutine returned.
  EXPECT_EQ(Download("http://cdn/a.png", "a.png"), "yes 10");
  EXPECT_EQ(folder.Read("a.png"), picture);
  EXPECT_EQ(Download("http://cdn/a.png", ""), "yes 10");  // can't be kept: a folder
  // An empty address, one that leads nowhere, one without an answer and data that is no picture
  // fail alike, and none may leave a file behind.
  for (const char* url : {"", "nowhere", "http://cdn/none.png", "http://cdn/b.png"}) {
    EXPECT_EQ(Download(url, "b.png"), "no 0") << url;
    EXPECT_FALSE(std::filesystem::exists(folder.path / "b.png"));
  }
}

TEST_F(WebDownloadTest, HeadersComeWithoutTheFile) {
  std::string said;
  // Header names are looked up in small letters, though the answer was given with
  // "Content-Length".
  for (const char* url : {"http://cdn/a.png", "http://cdn/none", ""})
    owner.StartRoutine(WebRequestHeader::SendRequest(
        url, [&](const WebHeaders* headers) { said += headers ? headers->at("content-length") + " " : "none "; }));
  EXPECT_EQ(said, "5 none none ");
  EXPECT_EQ(web.requests.front(), "HEAD http://cdn/a.png");
}
