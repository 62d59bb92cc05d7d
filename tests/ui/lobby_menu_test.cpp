#include <gmock/gmock.h>

#include "framework/pages/PageBase.h"
#include "framework/sound/SoundManager.h"
#include "framework/windows/WindowManager.h"
#include "model/account/PlayerPrefManager.h"
#include "model/battles/BattleData.h"
#include "platform/draw/Picture.h"
#include "support/DataPlayer.h"
#include "ui/LobbyPlayer.h"
#include "ui/common/MenuPages.h"
#include "ui/common/WinScrollMsgBox.h"
#include "ui/lobby/WinMenuBattle.h"

namespace {
constexpr char c_others[] =
    "<objectData guid='Page' path='window/page' type='WinOtherPage'/>"
    "<objectData guid='Other' path='window/other' type='WinOther'/>";

std::string MenuButton(const std::string& fields) {
  return "<UILobbyMenuButton name='Go' use='widget/menu-button' ButtonEx.onClick='DoLink' " + fields + "/>";
}
}  // namespace

TEST(LobbyMenu, HasOnlyButtonsThatLeadSomewhere) {
  LobbyPlayer player(c_others);
  player.Place(MenuButton("objType='WinOtherPage'"));
  EXPECT_TRUE(player.Sees("Go"));
  for (const char* nowhere : {"objType='WinNobodyHasMade'", "objType='WinMenuPageBase'", "guidObj='Nowhere'"}) {
    SceneObject& button = player.Place(MenuButton(nowhere));
    EXPECT_FALSE(button.IsActive()) << nowhere;
  }
  player.Link();
  player.Wait(0.5);
  EXPECT_TRUE(player.Sees("Turn"));
  EXPECT_FALSE(player.Sees("MenuButton")) << "it would unfold an empty panel";
}

TEST(LobbyMenu, OpensAWindowOrClearsTheWayToIt) {
  LobbyPlayer player(c_others);
  player.Place("<PageBase rect='fill'/>");
  player.Place(MenuButton("objType='WinOtherPage'"));
  player.Press("Go");
  player.Wait(1.5);
  EXPECT_TRUE(player.Sees("OtherPage"));
  WindowManager::OpenWindow<WinOther>();
  player.Find("Go").Get<UILinkerWindow>()->DoLink();
  player.Step(2);
  EXPECT_FALSE(player.Sees("Other"));
  EXPECT_TRUE(player.Sees("OtherPage"));
  player.Find("Go").SetActive(false);
  player.Place(MenuButton("objType='WinOtherPage'")).SetName("Here");
  EXPECT_FALSE(player.CanPress("Here")) << "he is there";
}

TEST(LobbyMenu, TellsFromWhichLevelOnAButtonWorks) {
  LobbyPlayer player(c_others);
  player.Place("<PageBase rect='fill'/>");
  player.Place(MenuButton("objType='WinOther' limitLevel='20'"));
  player.Press("Go");
  player.Step(20);
  EXPECT_TRUE(player.Sees("Toast"));
  EXPECT_FALSE(player.Sees("Other"));
  UserData_Account::barqueExpData()->SetExp(5'000'000);
  player.Press("Go");
  player.Step(5);
  EXPECT_TRUE(player.Sees("Other"));
}

TEST(LobbyMenu, FoldsAwayOverOtherWindows) {
  LobbyPlayer player("<objectData guid='News' path='window/other' type='WinMenuPopup'/>");
  player.Link();
  player.Wait(0.1);  // it is still sliding in
  player.Link("");
  player.Wait(0.5);
  EXPECT_FALSE(player.Sees("Buttons"));
  player.Press("MenuButton");
  player.Wait(0.1);
  EXPECT_GT(player.PointOn("Buttons").y, 0);
  EXPECT_TRUE(player.Sees("More/News"));
  EXPECT_TRUE(WinLobbyTop::instance()->OnBackKey());
  EXPECT_FALSE(player.Sees("Buttons"));
  EXPECT_FALSE(WinLobbyTop::instance()->OnBackKey()) << "now it is the window's";
}

TEST(HomeCharacter, GivesWayToTheNextAndFallsSilentAtATouch) {
  LobbyPlayer player;
  Rpy_Attendance_List none;
  UserData_Attendance::Recv_Rpy_Attention_List(none);
  PlayerPrefManager::SaveLobbyNpcIndex(1);
  player.Link();
  player.Wait(1);
  EXPECT_THAT(player.Read("Speaker"), testing::HasSubstr("Wick"));
  EXPECT_THAT(player.Heard(), testing::HasSubstr("say-wick"));
  player.Press("Turn");
  EXPECT_EQ(PlayerPrefManager::LoadLobbyNpcIndex(), 2);
  player.Wait(0.5);
  EXPECT_THAT(player.Read("Speaker"), testing::HasSubstr("Linden"));
  player.Heard();
  player.Press("Turn");
  EXPECT_EQ(PlayerPrefManager::LoadLobbyNpcIndex(), 0) << "behind the last comes the first";
  EXPECT_THAT(player.Heard(), testing::HasSubstr("say-linden"));
  player.Wait(0.5);
  EXPECT_TRUE(player.Sees("Bubble"));
  EXPECT_TRUE(SoundManager::IsPlaying(eSoundType::Voice));
  player.Down({640, 400});
  EXPECT_FALSE(player.Sees("Bubble"));
  EXPECT_FALSE(SoundManager::IsPlaying(eSoundType::Voice));
}

TEST(HomeCharacter, WearsHerFace) {
  const std::vector<uint8_t> png = Picture(4, 4).EncodePng(),
                             figures = DataPlayer::Compile("Figure_Table.csv",
                                                           "PID,figurePID,facePID,faceWidth,faceHeight\n"
                                                           "wick,cha_wick,smile,80,90\nmarsh,cha_marsh,,0,0");
  LobbyPlayer player({}, {.lUserNo = 12, .byCountry = 2},
                     {{"Image/NPC/Face/smile.png", {png.begin(), png.end()}},
                      {"Table/Figure_Table.bytes", {figures.begin(), figures.end()}}});
  PlayerPrefManager::SaveLobbyNpcIndex(1);
  player.Link();
  player.Wait(1);
  ASSERT_TRUE(player.Sees("Face"));
  EXPECT_EQ(player.Find("Face").GetTransform().Size(), (Vec2{80, 90}));
}

namespace {
class WinChoosesBattle : public WinMenuWithBattleDataBase {
  SCENE_FIELDS(WinMenuWithBattleDataBase)
};
class WinBeforeBattle : public WinPopupBase, public IWinBattleSub {
  SCENE_FIELDS(WinPopupBase)
};
}  // namespace
REGISTER_SCENE_CLASS(WinChoosesBattle)
REGISTER_SCENE_CLASS(WinBeforeBattle)

TEST(MenuPage, ForgetsTheBattleThatWasChosen) {
  LobbyPlayer player;
  BattleData::Create();
  SceneObject& page = player.Place("<WinChoosesBattle rect='fill'/>");
  page.Get<WinBase>()->Open({}, false);
  page.Get<WinBase>()->Close(false);
  EXPECT_FALSE(BattleData::instance());
}

TEST(LongMessage, IsReadLineByLine) {
  LobbyPlayer player("<objectData guid='Long' path='window/long-message' type='WinScrollMsgBox'/>");
  player.Place("<UILinkerWinScrollMsgBox name='Link' msg='HOME_021'/>").Get<UILinkerWinScrollMsgBox>()->DoLink();
  player.Wait(0.5);
  EXPECT_EQ(player.Read("Title"), "Notice");
  EXPECT_TRUE(player.SeesText("Red burns green. Green smothers black. Black drinks blue."));
}

TEST(BattleMenu, AsksWhoIsInTheArenaAndLeadsThere) {
  LobbyPlayer player(c_others);
  player.Place(R"(<WinMenuBattle name="Battles" rect="fill" arenaWinLinker="@Ready">
      <UILinkerWindow name="Ready" guidObj="Other"/>
      <ButtonEx name="Arena" use="widget/button-main" rect="center 0 0 200 64" onClick="OnClickArena"/>
    </WinMenuBattle>)");
  player.Press("Arena");
  player.Step(10);
  EXPECT_EQ(player.server.Asked(), "Arena_Info");
  EXPECT_FALSE(player.Sees("Other"));
  player.Get<WinMenuBattle>("Battles").OpenArenaBattleReady();
  player.Step(5);
  EXPECT_TRUE(player.Sees("Other"));
}
