#include "app/LobbyContext.h"
#include "app/pictures/BannerImageManager.h"
#include "ui/LobbyPlayer.h"
#include "ui/lobby/UILobbyEventPopup.h"
#include "ui/lobby/WinCheat.h"

namespace {
// Somebody in the lobby whom the server has told of banners.
class Banners : public testing::Test {
 protected:
  Banners() {
    SceneObject::Create("Pictures").Add<BannerImageManager>();
    UserData_Attendance::Recv_Rpy_Attention_List({.byRet = EATTENDANCE_RESULT_SUCCESS});
    player.Link();
  }

  void Bring(const std::vector<std::string>& pictures, TBanner_UserInfo banner = {.byLinkType = LINK_NORMAL}) {
    std::vector<TBanner_UserInfo> banners;
    banner.lBannerEndRemainTime = 1000;
    for (const std::string& picture : pictures) {
      banner.strFileName = picture + ".png";
      ++banner.byShowOrder;
      banners.push_back(banner);
    }
    UserData_Banner::Recv_Rpy_Login(banners);
    player.Wait(0.5);
  }
  // The words on whatever stands still.
  std::string Shown() const {
    std::string words;
    for (const char* name : {"WordsOne", "WordsTwo"})
      if (player.Sees(name)) words += player.Read(name);
    return words;
  }

  LobbyPlayer player;
};
constexpr const char *c_tower = "How high can you climb?", *c_arena = "Somebody wants to fight you",
                     *c_regatta = "The regatta has begun";
}  // namespace

TEST_F(Banners, FollowEachOther) {
  EXPECT_FALSE(player.Sees("BannerView"));
  Bring({"tower"});
  EXPECT_FALSE(player.Sees("NextBanner"));
  player.Wait(7);
  EXPECT_EQ(Shown(), c_tower) << "there is only one";

  Bring({"tower", "arena", "regatta"});
  EXPECT_EQ(Shown(), c_tower);
  for (const char* next : {c_arena, c_regatta, c_tower}) {
    player.Wait(6.6);
    EXPECT_EQ(Shown(), next);
  }
  player.Press("PrevBanner");
  player.Press("PrevBanner");  // too soon
  player.Wait(0.7);
  EXPECT_EQ(Shown(), c_regatta);
  player.Wait(4.5);
  player.Press("NextBanner");
  player.Wait(5);
  EXPECT_EQ(Shown(), c_tower) << "each has its time";
}

TEST_F(Banners, GiveWayToNewOnes) {
  Bring({"tower", "arena"});
  player.Press("NextBanner");
  player.Wait(1);
  Bring({"regatta", "tower"});
  EXPECT_EQ(Shown(), c_regatta) << "also when there are as many";
  player.Wait(6.2);
  EXPECT_EQ(Shown(), c_tower);
  player.Wait(3);
  EXPECT_EQ(Shown(), c_tower) << "there is one clock";
  Bring({});
  EXPECT_FALSE(player.Sees("BannerView"));
}

TEST_F(Banners, LeadSomewhere) {
  using enum EBANNER_TYPE;
  Bring({"arena"}, {.byContentsType = static_cast<uint8_t>(CBDefine::ELINK::ARENA)});
  player.server.Asked();
  player.Press("Banners/Touch");
  player.Wait(0.2);
  EXPECT_EQ(player.server.Asked(), "Arena_Info");
  EXPECT_TRUE(LobbyBannerContext::Current().reqArenaPacket()) << "its answer opens the window";
  LobbyBannerContext::Current().ForgetArenaPacket();
  EXPECT_FALSE(LobbyBannerContext::Current().reqArenaPacket());

  struct Case {
    EBANNER_LINK_WAY way;
    std::string address, opened;
  };
  const Case cases[] = {{LINK_NORMAL, "https://a.example/{0}", "https://a.example/{0}"},
                        {LINK_MD5, "https://a.example/{0}", "https://a.example/12"},
                        {LINK_MD5, "https://a.example/{7}", ""},
                        {LINK_NORMAL, "", ""}};
  for (const Case& one : cases) {
    player.device.openedAddresses.clear();
    Bring({"regatta"}, {.byBannerType = OUTSIDE_WEB_PAGE_LINK,
                        .byLinkType = static_cast<uint8_t>(one.way),
                        .strOutsideLinkAddr = one.address});
    player.Press("Banners/Touch");
    EXPECT_EQ(player.device.openedAddresses, one.opened.empty() ? std::vector<std::string>() : std::vector{one.opened});
  }
}

// Developers would see what a player has; nothing happens when it is pressed.
TEST(Cheats, ShowWhatThereIsAndDoNothing) {
  LobbyPlayer player;
  auto& cell =
      *player
           .Place(
               "<UICheatStageCell name='Cell' rect='center 0 0 200 80' have='@Clears' button='@Send'>"
               "<Text name='Clears'/><Button name='Send' rect='fill' onClick='OnClickSend'><add.Image/></Button>"
               "<UICheatVersionOnly name='Developers'/></UICheatStageCell>")
           .Get<UICheatStageCell>();
  EXPECT_FALSE(player.Sees("Developers"));
  cell.SetData(std::make_shared<CheatCellData>(CheatCellData{.id = 10101, .haveQty = 3}));
  EXPECT_EQ(player.Read("Clears"), "3");
  EXPECT_FALSE(player.CanPress("Send"));
  cell.SetData(std::make_shared<CheatCellData>(CheatCellData{.id = 10102}));
  player.server.Asked();
  player.Press("Send");
  player.Wait(0.5);
  EXPECT_EQ(player.server.Asked(), "");
}
