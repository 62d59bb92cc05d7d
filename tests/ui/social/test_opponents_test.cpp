/*
 * Follows the choice of opponents for a test battle through the popup: the order of the
 * candidates, the choice kept when the popup is opened again, and the request that carries it.
 * Union members are tried first, then friends, each from a reply queued before the popup or its
 * tab asks for it.
 */
#include "model/account/UserData_Account.h"
#include "net/records/Battle.h"
#include "net/records/Union.h"
#include "ui/social/SociablePlayer.h"
#include "ui/social/WinTestBattleDeckSelectPopup.h"

TEST(TestOpponents, AreChosenFromTheUnionOrFromFriends) {
  SociablePlayer player(
      "<objectData guid='TestOpponents' path='window/test-opponents' type='WinTestBattleDeckSelectPopup'/>");
  // Ben leads by experience, Ann by battle points, where Ben has none. The two orders therefore
  // differ, and sorting by the wrong value shows.
  player.server.replies.Put(
      Rpy_Union_Info{.byRet = EUNION_RESULT_SUCCESS,
                     .lst_union_member = {{.lUserNo = 12, .strUserName = "Wren"},
                                          {.lUserNo = 2, .strUserName = "Ann", .iUserExp = 100, .iBattlePoint = 5000},
                                          {.lUserNo = 3, .strUserName = "Ben", .iUserExp = 90'000}}});
  player.OpenWindow<WinTestBattleDeckSelectPopup>();
  EXPECT_EQ(player.FirstWords("Content"), "Ben Ann ")
      << "the player himself isn't there, and the highest ship comes first";
  player.Press("ByArena");
  EXPECT_EQ(player.FirstWords("Content"), "Ben Ann ") << "now the lowest level in the arena";
  // Pressing the same button again turns the order round, from lowest first to highest first.
  player.Press("ByArena");
  EXPECT_EQ(player.FirstWords("Content"), "Ann Ben ");
  // Row 0 is Ann after the last sorting, hence user number 2 in the request below.
  player.PressIn("Content", 0, "Choose");
  EXPECT_EQ(player.Read("Count"), "Chosen: 1");

  WindowManager::CloseWindow<WinTestBattleDeckSelectPopup>();
  player.OpenWindow<WinTestBattleDeckSelectPopup>();
  EXPECT_EQ(player.Read("Count"), "Chosen: 1") << "it is remembered";
  player.server.Asked();
  player.Press("Take");
  EXPECT_EQ(player.server.Asked(), "Test_Battle");
  EXPECT_THAT(player.LastRequest<Req_Test_Battle>().lst_battle_user, testing::ElementsAre(2));

  player.server.replies.Put(Rpy_Friend_List{
      .byRet = EFRIEND_RESULT_SUCCESS,
      .byFriendType = EFRIEND,
      .lst_friend = {{.byFriendType = EFRIEND, .lUserNo = 5, .strUserName = "Dot", .byTestBattle = 1}}});
  player.OpenWindow<WinTestBattleDeckSelectPopup>();
  player.Press("FriendTab/Ask");
  EXPECT_EQ(player.Read("Count"), "Chosen: 0");
  player.Look("test-opponents");
  player.Press("Chosen/Choose");
  EXPECT_EQ(player.Read("Count"), "Chosen: 0") << "his deck has served today";
}
