#include "ui/social/SociablePlayer.h"
#include "ui/social/WinFriendPopup.h"

namespace {
class FriendsWindow : public testing::Test {
 protected:
  void Answer(EFRIEND_TYPE type, std::vector<TFriend> players) {
    for (TFriend& each : players) each.byFriendType = static_cast<uint8_t>(type);
    player.server.replies.Put(Rpy_Friend_List{.byRet = EFRIEND_RESULT_SUCCESS,
                                              .byFriendType = static_cast<uint8_t>(type),
                                              .byMaxFriendCount = 50,
                                              .lst_friend = std::move(players)});
  }

  SociablePlayer player{"<objectData guid='Friends' path='window/friends' type='WinFriendPopup'/>"};
};
}  // namespace

TEST_F(FriendsWindow, EachTabAsksForItsListAndHasItsOwnFilter) {
  Answer(EFRIEND, {{.lUserNo = 2, .strUserName = "Ann", .byCountry = 1, .iUserLevel = 3},
                   {.lUserNo = 3, .strUserName = "Ben", .byCountry = 2, .iUserLevel = 4}});
  player.OpenWindow<WinFriendPopup>();
  EXPECT_EQ(player.server.Asked(), "Friend_List");
  EXPECT_EQ(player.Read("Count"), "Friends<2/50>");
  EXPECT_TRUE(player.SeesText("Ann") && player.SeesText("Ben"));
  EXPECT_TRUE(player.SeesText("Ship Lv : 4"));
  player.Press("MineTab/Ask");
  EXPECT_EQ(player.server.Asked(), "") << "it is shown already";

  player.Press("Filter");
  EXPECT_EQ(player.Read("Nation"), "Gullwick");
  EXPECT_TRUE(player.SeesText("Ann") && !player.SeesText("Ben"));
  for (int nation = 0; nation < 2; ++nation) player.Press("Filter");
  EXPECT_FALSE(player.SeesText("Ann") || player.SeesText("Ben") || player.Sees("NoFriends"));

  Answer(EBLACK_LIST, {{.lUserNo = 4, .strUserName = "Cat", .byCountry = 4}});
  player.Press("BlockedTab/Ask");
  EXPECT_EQ(player.LastRequest<Req_Friend_List>().byFriendType, EBLACK_LIST);
  EXPECT_EQ(player.Read("Nation"), "All");
  EXPECT_EQ(player.Read("Count"), "Block<1/50>");
  EXPECT_TRUE(player.SeesText("Cat"));
  Answer(EWAIT_APPLY, {});
  player.Press("AskedTab/Ask");
  EXPECT_TRUE(player.Sees("NobodyAsked"));
  EXPECT_FALSE(player.SeesText("Cat"));
}

TEST_F(FriendsWindow, AListThatComesAnewStaysWhereItIs) {
  std::vector<TFriend> many;
  for (int no = 2; no < 30; ++no) many.push_back({.lUserNo = no, .strUserName = "Ann", .byCountry = 1});
  Answer(EFRIEND, many);
  auto& window = player.OpenWindow<WinFriendPopup>();
  auto& list = player.Get<UIScrollContent>("Mine/Content");
  list.SetFirstVisibleData(9);
  player.Wait(1);
  window.Reload();
  player.Wait(0.5);
  EXPECT_EQ(list.dataStartIndex(), 9);
  player.Press("Filter");
  EXPECT_EQ(list.dataStartIndex(), 0) << "it is another list";
  list.SetFirstVisibleData(9);
  player.Wait(1);
  player.Press("SearchTab/Ask");
  player.Press("MineTab/Ask");
  EXPECT_EQ(list.dataStartIndex(), 0) << "he has been elsewhere";
}

TEST_F(FriendsWindow, WhoIsFoundCanBeAskedOnce) {
  Answer(EFRIEND, {});
  player.OpenWindow<WinFriendPopup>();
  player.Press("SearchTab/Ask");
  player.server.replies.Put(Rpy_Friend_Find{.byRet = EFRIEND_RESULT_SUCCESS,
                                            .tFriend = {.lUserNo = 9, .strUserName = "<b>UI00013", .byCountry = 3}});
  player.Type("Code", " abc ");
  EXPECT_EQ(player.Read("Typed"), "5/12");
  player.Press("Find");
  EXPECT_EQ(player.LastRequest<Req_Friend_Find>().strUserUUID, " abc ");
  EXPECT_EQ(player.Get<Text>("Found/Nick").GetText(), "<b>UI00013") << "names are shown as they were typed";
  player.Press("Found/More");
  EXPECT_EQ(player.Read("InviteWord"), "Ask to be friends");
  player.Press("Invite");
  EXPECT_EQ(player.LastRequest<Req_Friend_Supervise>().lUserNo, 9);
  EXPECT_EQ(player.Message(), "Your friend request is on its way.");
  player.Press("Message/First");
  player.Look("friend-asked");
  player.Press("Found/More");
  EXPECT_EQ(player.Read("InviteWord"), "Asked");
  EXPECT_FALSE(player.CanPress("Invite"));

  player.server.replies.Put(
      Rpy_Friend_Supervise{.byRet = EFRIEND_RESULT_SUCCESS, .bySuperviseType = EFRIEND_BLACKLIST});
  player.server.Asked();
  player.Press("Block");
  EXPECT_EQ(player.server.Asked(), "") << "he is asked first";
  player.Press("Message/First");
  EXPECT_EQ(player.LastRequest<Req_Friend_Supervise>().bySuperviseType, EFRIEND_BLACKLIST);
  player.Press("Found/More");
  EXPECT_EQ(player.Read("BlockWord"), "Blocked");
}

TEST_F(FriendsWindow, WhoeverAcceptsTooLateHearsWhy) {
  Answer(EFRIEND, {});
  player.OpenWindow<WinFriendPopup>();
  Answer(EWAIT_APPROVAL, {{.lUserNo = 9, .strUserName = "Cat", .byCountry = 3}});
  player.Press("AskingTab/Ask");
  player.server.replies.Put(Rpy_Friend_Supervise{.byRet = EFRIEND_RESULT_SUCCESS,
                                                 .bySuperviseType = EFRIEND_APPLY_CANCEL,
                                                 .tFriend = {.lUserNo = 9, .strUserName = "Cat"}});
  player.Press("Approve");
  EXPECT_EQ(player.Message(), "Cat has taken the request back.");
  EXPECT_TRUE(player.Sees("NobodyAsks"));
}

// Others move up into the place of whoever is gone, or down at the end of the list.
TEST_F(FriendsWindow, ADoubleClickAnswersOnlyOne) {
  std::vector<TFriend> asking;
  for (int no = 0; no < 12; ++no) asking.push_back({.lUserNo = 100 + no, .strUserName = "Ann"});
  Answer(EFRIEND, {});
  player.OpenWindow<WinFriendPopup>();
  Answer(EWAIT_APPROVAL, asking);
  player.Press("AskingTab/Ask");
  player.server.Asked();
  auto& list = player.Get<UIScrollContent>("Asking/List/Content");
  for (const auto& [idx, userNo] : {std::pair{0, 100}, {10, 111}}) {
    SCOPED_TRACE(idx);
    list.SetFirstVisibleData(idx);
    player.Wait(1);
    SceneObject& cell = list.GetScrollCell(idx, eOutOfView::LeaveThere)->Owner();
    cell.SetName("Chosen");
    const Vec2 place = player.PointOn("Chosen/Refuse");
    cell.SetName("Asking");
    const auto refuse = [&] {
      player.Down(place);
      player.Up();
      player.Wait(0.1);
      return player.server.Asked();
    };
    player.server.replies.Put(Rpy_Friend_Supervise{
        .byRet = EFRIEND_RESULT_SUCCESS, .bySuperviseType = EFRIEND_APPROVAL_CANCEL, .tFriend = {.lUserNo = userNo}});
    EXPECT_EQ(refuse(), "Friend_Supervise");
    EXPECT_EQ(player.LastRequest<Req_Friend_Supervise>().lUserNo, userNo);
    EXPECT_EQ(refuse(), "") << "somebody else has only just come there";
    player.Wait(0.4);
    EXPECT_EQ(refuse(), "Friend_Supervise");
  }
}
