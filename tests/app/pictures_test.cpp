#include <gmock/gmock.h>

#include "app/pictures/AsyncImage.h"
#include "app/pictures/BannerImageManager.h"
#include "app/pictures/DownloadSettings.h"
#include "app/pictures/PictureFile.h"
#include "app/pictures/UserData_Banner.h"
#include "framework/base/TimeEventManager.h"
#include "platform/assets/Preferences.h"
#include "platform/draw/Image.h"
#include "platform/draw/Texture.h"
#include "support/GamePlayer.h"
#include "util/Files.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
constexpr const char* c_settings = R"(<CloudbarqueData use="config/settings" etcData="config/web"/>)";

// One whose game knows a server for pictures.
class Pictures : public testing::Test {
 protected:
  Pictures() {
    Clock::Replace({}, [](int64_t) { return int64_t{0}; });
    SceneObject::Create("clock").Add<TimeEventManager>();
    TimeEventManager::SetServerTime(c_now, false);
    SceneObject::Create("banners").Add<BannerImageManager>();
  }
  ~Pictures() override { Clock::Replace({}); }

  static std::string Png(int width) {
    const std::vector<uint8_t> png = Picture(width, 4).EncodePng();
    return {png.begin(), png.end()};
  }
  void Serve(const std::string& path, int width, std::vector<std::string> headers = {}) {
    player.web.Answer("http://cdn" + path, Png(width), std::move(headers));
  }
  // What was asked for since the last time, without the server's name.
  std::vector<std::string> Asked() {
    std::vector<std::string> asked = std::exchange(player.web.requests, {});
    for (std::string& each : asked) each.erase(each.find("http://cdn"), 10);
    return asked;
  }
  static int WidthOf(const std::shared_ptr<Texture>& texture) { return texture ? texture->Width() : 0; }

  static constexpr int64_t c_now = 1'514'808'000;
  Preferences preferences;
  GamePlayer player{{{"config/web.xml", "<DownloadSettings address='http://cdn'/>"},
                     {"config/test.xml", c_settings},
                     {"live/gacha_image/JPN/pack/6/BNT_6.png", Png(40)},
                     {"live/banner/own.png", Png(50)}},
                    "<AppMain appDataPath='config/test'/>"};
};
}  // namespace

TEST(PictureFile, NamesAreThoseOfOtherVersions) {
  EXPECT_EQ(PictureFile::GetInt64HashCode(""), 0);
  EXPECT_EQ(PictureFile::GetInt64HashCode("abc"), -173450430466873266);
}

TEST_F(Pictures, OfSummonsAreFetchedOnceAndAgainWhenTheyHaveChanged) {
  const std::string tab = "/live/gacha_image/JPN/pack/5/BNT_5.png";
  const std::string yesterday = "Last-Modified: Sun, 31 Dec 2017 10:00:00 GMT";
  const auto get = [&](EGACHA_EVENT_MARK mark) {
    int width = -1;
    ChestPictures::Current().EnqueueDownload(ChestPictures::eKind::PackTab, 5, mark,
                                             {[&](std::shared_ptr<Texture> texture) { width = WidthOf(texture); }});
    player.Wait(0.5);
    return width;
  };
  const auto start = [&] {
    BannerImageManager::instance()->Owner().DestroyNow();
    SceneObject::Create("banners").Add<BannerImageManager>();
  };
  Serve(tab, 10, {yesterday});
  EXPECT_EQ(get(ESALE_EVENT), 10) << "the event has none of its own";
  EXPECT_THAT(Asked(),
              ElementsAre("HEAD /live/gacha_image/JPN/pack/5/BNT_Event_Sale_5.png", "HEAD " + tab, "GET " + tab));

  for (const bool isNewStart : {false, true}) {
    if (isNewStart) start();
    EXPECT_EQ(WidthOf(ChestPictures::Current().GetTexture(ChestPictures::eKind::PackTab, 5, EOPEN_EVENT)), 10);
    EXPECT_THAT(Asked(), IsEmpty());
    EXPECT_EQ(get(EGACHA_EVENT_NONE), 10);
    EXPECT_THAT(Asked(), ElementsAre("HEAD " + tab));
  }

  Serve(tab, 20, {"Last-Modified: Mon, 01 Jan 2018 10:00:00 GMT"});
  EXPECT_EQ(get(EGACHA_EVENT_NONE), 20);
  Serve(tab, 30);
  EXPECT_EQ(get(EGACHA_EVENT_NONE), 30) << "the server doesn't say when it has changed";
  start();
  for (const auto& entry : std::filesystem::directory_iterator(player.device.folder)) std::filesystem::remove(entry);
  EXPECT_EQ(get(EGACHA_EVENT_NONE), 30) << "somebody has cleared up";
}

// Under the same names. An event that has none takes the usual one.
TEST_F(Pictures, OfTheGamesOwnStandInForAServer) {
  DownloadSettings::instance()->Release();
  std::vector<int> widths;
  const ChestPictures::Done note([&](std::shared_ptr<Texture> texture) { widths.push_back(WidthOf(texture)); });
  for (const int pack : {6, 5})
    ChestPictures::Current().EnqueueDownload(ChestPictures::eKind::PackTab, pack, ESALE_EVENT, note);
  BannerImageManager::EnqueueDownload_BannerImage("own.png", note);
  player.Wait(0.5);
  EXPECT_THAT(widths, ElementsAre(0, 40, 50)) << "it knows at once what it hasn't got";
  EXPECT_EQ(WidthOf(ChestPictures::Current().GetTexture(ChestPictures::eKind::PackTab, 6, EURFIXED_EVENT)), 40);
  EXPECT_THAT(player.web.requests, IsEmpty());
}

TEST_F(Pictures, ThatCantBeHadHoldNobodyUp) {
  std::vector<int> widths;
  const auto ask = [&](const std::string& name) {
    BannerImageManager::EnqueueDownload_BannerImage(
        name, {[&](std::shared_ptr<Texture> texture) { widths.push_back(WidthOf(texture)); }});
  };
  player.web.Answer("http://cdn/live/banner/damaged.png", "damaged");
  Serve("/live/banner/good.png", 10);
  player.web.SetSilent(true);
  ask("slow.png");
  ask("damaged.png");
  player.Wait(14);
  EXPECT_THAT(widths, IsEmpty());
  player.Wait(2);
  EXPECT_THAT(widths, ElementsAre(0));
  player.web.SetSilent(false);
  ask("none.png");
  ask("good.png");
  player.Wait(1);
  EXPECT_THAT(widths, ElementsAre(0, 0, 0, 10));

  DownloadSettings::instance()->Release();
  ask("good.png");
  EXPECT_EQ(widths.back(), 0) << "there is no server";
}

TEST_F(Pictures, OfBannersAreShownUntilTheirTimeIsOver) {
  for (const char* name : {"a", "b", "c", "d"}) Serve("/live/banner/" + std::string(name), name[0]);
  int told = 0;
  UserData_Banner::AddListener({[&] { ++told; }});
  const auto shown = [] {
    std::string names;
    for (int i = 0; i < UserData_Banner::Count(); ++i) names += UserData_Banner::GetBannerData(i)->m_imageURL;
    return names;
  };
  const std::vector<TBanner_UserInfo> banners = {
      {.byShowOrder = 2, .lBannerEndRemainTime = 100, .strFileName = "a"},
      {.byShowOrder = 1, .lBannerEndRemainTime = 20, .strFileName = "b"},
      {.byShowOrder = 1, .lBannerEndRemainTime = 10, .strFileName = "c"},
      {.byShowOrder = 3, .lBannerEndRemainTime = 10, .strFileName = "d"},
      {.byShowOrder = 3, .lBannerEndRemainTime = 30, .strFileName = "d"},
      {.byShowOrder = 3, .lBannerEndRemainTime = 30, .strFileName = "missing"}};
  player.web.SetSilent(true);
  UserData_Banner::Recv_Rpy_Login(banners);
  player.Step();
  UserData_Banner::Recv_Rpy_Login(banners);  // the connection was lost meanwhile
  EXPECT_TRUE(UserData_Banner::IsDonwloading());
  EXPECT_EQ(told, 1);
  player.web.SetSilent(false);
  player.Wait(1);
  EXPECT_FALSE(UserData_Banner::IsDonwloading());
  EXPECT_EQ(shown(), "cbad");
  EXPECT_EQ(told, 2);

  const auto third = UserData_Banner::GetBannerData(2);
  EXPECT_EQ(UserData_Banner::GetBannerData(4), UserData_Banner::GetBannerData(-1)) << "the first one";
  player.Wait(11);
  EXPECT_EQ(shown(), "bad");
  int index = 0;
  EXPECT_TRUE(UserData_Banner::CheckExistData(third, index));
  EXPECT_EQ(index, 1);
  player.Wait(21);
  EXPECT_EQ(shown(), "a");
  EXPECT_EQ(told, 5);

  UserData_Banner::Reuse();
  EXPECT_FALSE(UserData_Banner::CheckExistData(third, index));
  EXPECT_EQ(index, -1);
  EXPECT_EQ(UserData_Banner::GetBannerData(0), nullptr);
}

TEST_F(Pictures, ByAddressAreKeptUnderTheirNames) {
  AsyncImage& icon = *player.Place("<AsyncImage name='Icon' rect='fill' rawImage='@Icon'><add.RawImage/></AsyncImage>")
                          .Get<AsyncImage>();
  const auto show = [&](const std::string& path) {
    icon.SetImage("http://cdn" + path);
    player.Wait(0.2);
    return WidthOf(icon.Get<RawImage>()->GetTexture());
  };
  const auto kept = [&] {
    std::set<std::string> names;
    for (const auto& entry : std::filesystem::directory_iterator(player.device.folder))
      names.insert(entry.path().filename());
    return names;
  };
  Serve("/shop/gem.png", 10);
  Serve("/other/gem.png", 20);
  EXPECT_EQ(show("/shop/gem.png"), 10);
  EXPECT_EQ(show("/other/gem.png"), 20);
  EXPECT_EQ(show("/shop/gem.png"), 10);
  EXPECT_THAT(Asked(), ElementsAre("GET /shop/gem.png", "GET /other/gem.png")) << "the first one was kept";
  EXPECT_THAT(kept(), ElementsAre("gem.png"));

  // No address takes the place of a file that isn't its own, or leaves the folder.
  Files::Replace(player.device.folder / "server.db", std::string_view("precious"));
  for (const char* path : {"/server.db", "/shop/", "/..", "/a\\b"}) {
    Serve(path, 30);
    EXPECT_EQ(show(path), 30) << path;
  }
  EXPECT_EQ(std::filesystem::file_size(player.device.folder / "server.db"), 8U);
  EXPECT_THAT(kept(), ElementsAre("gem.png", "server.db"));

  // The player scrolls on before it has come.
  player.web.SetSilent(true);
  icon.SetImage("http://cdn/server.db");
  player.Step();
  icon.SetImage("http://cdn/shop/gem.png");
  player.web.SetSilent(false);
  player.Wait(0.2);
  EXPECT_EQ(WidthOf(icon.Get<RawImage>()->GetTexture()), 10);

  Files::Replace(player.device.folder / "gem.png", std::string_view("damaged"));
  EXPECT_EQ(show("/other/gem.png"), 20);
  EXPECT_EQ(show("/shop/gem.png"), 10) << "fetched again";
}
