/*
 * Fills a player's bag through the server's item list, opens the bag window and works it by its
 * buttons: tabs, choice of a thing, the count to use and the questions asked before use. Things
 * reads the list by tapping each cell, Choose selects by item number, and Use goes through the
 * messages and reports what was requested from the server. Later changes arrive through
 * UserData_Account while the window stays open, so the tests also check that it follows them.
 */
#include "framework/lists/UIScrollContent.h"
#include "framework/windows/WindowManager.h"
#include "net/records/Card.h"
#include "ui/LobbyPlayer.h"
#include "ui/shop/bag/UIItemInfo.h"
#include "ui/shop/bag/WinItemBag.h"

namespace {
constexpr int c_breeze = 1010, c_gale = 1013, c_glass = 311, c_wick = 1081;  // 10 wind, all of it

class SeaChest : public testing::Test {
 protected:
  SeaChest() {
    // The things arrive in another order than the window shows them: the wick comes first here and
    // last in the list.
    UserData_Account::Recv_Rpy_Item_List({.lst_item = {{.lUID = 1, .iPID = c_wick, .iCnt = 1},
                                                       {.lUID = 2, .iPID = c_breeze, .iCnt = 5},
                                                       {.lUID = 3, .iPID = c_glass, .iCnt = 40}}});
    WindowManager::OpenWindow<WinItemBag>();
    player.Wait(2);
  }
  // From the first place on: what a tap on each tells.
  std::string Things() {
    std::string all;
    for (UIScrollCell* cell : player.Get<UIScrollContent>("Held").GetVisibleScrollCellsAll()) {
      // The cell bears this name only while it is tapped, so that Press finds just this one;
      // afterwards it becomes "Thing" and the name is free for the next.
      cell->Owner().SetName("Touched");
      player.Press("Touched");
      player.Step(2);
      cell->Owner().SetName("Thing");
      all += (all.empty() ? "" : ", ") + player.Read("Info/Name");
    }
    return all;
  }
  void Choose(int pid) {
    // Only the tab that is on is told to select, so the thing has to belong to what that tab
    // lists.
    for (const auto& tab : player.Find("Tabs").FindAllInChildren<UIItemTypeToggle>(eInactive::Skip))
      if (tab->isOn()) tab->SetSelectedItem(UserData_Account::GetHaveItem(pid));
    player.Step(2);
  }
  // What he is asked and told; and how many he then uses.
  std::string Use() {
    // Forgets earlier requests, so what is found at the end was caused by this use.
    player.server.requests = {};
    player.Press("Info/Use");
    player.Wait(0.5);
    std::string told = player.Read("Message/Text");
    player.Press("Message/First");
    player.Wait(0.5);
    // A second message may follow the first. Its text then replaces the first, so the result holds
    // the last thing he was told, followed by the count requested, or "none" if no request went
    // out.
    if (player.Sees("Message")) {
      told = player.Read("Message/Text");
      player.Press("Message/First");
      player.Wait(0.5);
    }
    const auto* asked = player.server.requests.Find<Req_Item_Use>();
    return told + " " + (asked ? std::to_string(asked->iItemUseCnt) : "none");
  }

  LobbyPlayer player{"<objectData guid='Bag' path='window/bag' type='WinItemBag'/>"};
};
}  // namespace

TEST_F(SeaChest, KeepsThingsInOrder) {
  EXPECT_TRUE(player.SeesText("Touch a thing"));
  EXPECT_EQ(Things(), "Ember Glass, Pocket Breeze, Long Wick");
  UserData_Account::SetItemCount(1011, 9, 1, 0);
  player.Step(3);
  // The new thing, 1011, takes its place between 1010 and 1081 and isn't put at the end; the order
  // seen is that of rising item numbers.
  EXPECT_EQ(Things(), "Ember Glass, Pocket Breeze, Bottled Wind, Long Wick");
  const std::pair<const char*, const char*> tabs[] = {{"Restore", "Pocket Breeze, Bottled Wind"},
                                                      {"Supplies", "Long Wick"},
                                                      {"Materials", "Ember Glass"},
                                                      {"Other", ""}};
  // The child at 0 is passed over; the four tabs checked here are children 1 to 4, and they are
  // named so that they can be pressed.
  int place = 1;
  for (const auto& [name, things] : tabs) {
    SceneObject& tab = player.Find("Tabs").Child(place++);
    tab.SetName(name);
    player.Press(name);
    player.Step(3);
    EXPECT_EQ(Things(), things) << name;
  }
  EXPECT_TRUE(player.SeesText("There is nothing here yet."));
  player.Press("Tabs/Supplies");
  player.Step(3);
  EXPECT_EQ(player.Read("Info/Name"), "Long Wick") << "each tab knows what he looked at";
  // A count of 0 takes the wick away; with the tab's last thing gone, its description has to go as
  // well.
  UserData_Account::SetItemCount(c_wick, 1, 0, 0);
  player.Step(3);
  EXPECT_FALSE(player.Sees("Info"));
  EXPECT_TRUE(player.SeesText("There is nothing here yet."));
}

TEST_F(SeaChest, RestoresAsMuchAsIsThere) {
  Choose(c_glass);
  EXPECT_FALSE(player.Sees("Info/Use"));
  Choose(c_breeze);
  EXPECT_EQ(player.Read("Info/Count"), "1/5");
  // The count starts at 1 and Less can't lower it, so a single More gives 2. If Less went to 0,
  // the line below would read 1/5.
  player.Press("Info/Less");
  player.Press("Info/More");
  EXPECT_EQ(player.Read("Info/Count"), "2/5");
  EXPECT_EQ(Use(), "Use 2 × Pocket Breeze? You get +20 Wind. 2");
  // Two were chosen, but only one is left, so the chosen count drops with what is held.
  UserData_Account::SetItemCount(c_breeze, 2, 1, 0);
  EXPECT_EQ(player.Read("Info/Count"), "1/1") << "there aren't two any more";

  // A share of what the ship holds, which is less than 100.
  UserData_Account::SetItemCount(c_gale, 4, 9, 0);
  Choose(c_gale);
  EXPECT_EQ(Use(), Format("Use 1 × Gale in a Crate? You get +{0} Wind. 1",
                          UserData_Account::barqueExpData()->masterLevel()->Force));

  // Nobody holds more than 999, unless he has nothing left.
  UserData_Account::SetItemCount(c_breeze, 2, 99, 0);
  Choose(c_breeze);
  // From 1, 98 steps lead to 99, and 99 times 10 is the 990 Wind that is refused below.
  for (int i = 0; i < 98; ++i) player.Get<UIItemInfo>("Info").OnClickUsingCountInc();
  EXPECT_EQ(Use(), "You can't take that much Wind.\n\nWind never rises above 999. none");
  // This answer leaves him 0 Wind, and the same 990 are then allowed. What it reports as used is
  // glass, so the breezes and the 99 chosen stay as they were.
  UserData_Account::Recv_Rpy_Item_Use(
      {.iRewardItemPID = 11,
       .iRewardItemCnt = 0,
       .tUseItem = {.byReward_Type = EREWARD_ITEM, .iReward_PID = c_glass, .iReward_Cnt = 1}});
  EXPECT_EQ(Use(), "Use 99 × Pocket Breeze? You get +990 Wind. 99");
}

TEST_F(SeaChest, GoesOnCountingWhileAButtonIsHeld) {
  UserData_Account::SetItemCount(c_breeze, 2, 50, 0);
  Choose(c_breeze);
  player.Hold("Info/More", 1.5);
  const std::string held = player.Read("Info/Count");
  EXPECT_GT(std::stoi(held), 3);
  // The button has been let go, so another second mustn't add anything.
  player.Wait(1);
  EXPECT_EQ(player.Read("Info/Count"), held);

  // A second, bare description whose button has a HoldButton of its own, tied to it by name, to
  // check the plain pace of counting.
  SceneObject& info = player.Place(R"(<UIItemInfo name='Plain' rect='center 0 0 200 100' usingCount='@Used'>
    <Text name='Used'/><UIObjectInstanceMaker as='itemMaker' template='widget/item'/><UITextConverter as='notice'/>
    <ButtonEx name='Hold' rect='fill'><add.Image/><add.HoldButton ItemInfo='@Plain'/></ButtonEx></UIItemInfo>)");
  info.Get<UIItemInfo>()->SetData(UserData_Account::GetHaveItem(c_breeze));
  WindowManager::CloseAllWindows();
  player.Wait(1);
  // Starting at 1, the steps after one, two and three seconds lead to 4. The extra half second
  // keeps the check clear of the moment of the next step.
  player.Hold("Hold", 3.5);
  EXPECT_EQ(player.Read("Used"), "4/50") << "once a second";
}
