/*
 * Checks the war menu: which list it opens with, how it sorts and keeps the chosen war, and where
 * its one button leads. The tests prepare a war list, open the menu and read it as the player
 * would see it. Those that go through several cases close all windows and wait after each one, so
 * that the next menu starts afresh.
 */
#include "app/open/ContestWindows.h"
#include "framework/lists/UIScrollContent.h"
#include "war/menu/UIMenuWarList.h"
#include "war/menu/WarMenuPlayer.h"
#include "war/menu/WinMenuWar.h"

REGISTER_SCENE_CLASS(WinOther)
REGISTER_SCENE_CLASS(WinOtherPage)

namespace {
using Tab = WinMenuWarOpenParam::ToggleType;
using enum WarDefine::WAR_TYPE;

class WarMenu : public WarMenuTest {
 protected:
  // Gives the uids in the order of the cells, but only of visible ones, so a test's list has to be
  // short enough to fit.
  std::vector<int64_t> Listed() {
    std::vector<int64_t> uids;
    for (UIScrollCell* cell : player.Get<UIScrollContent>("TeamWars/Cells").GetVisibleScrollCellsAll())
      uids.push_back(dynamic_cast<UIMenuWarListCell&>(*cell).WarUID());
    return uids;
  }
};
}  // namespace

TEST_F(WarMenu, OpensWithTheWarsThatThereAre) {
  // A requested tab wins if it has wars, and the last visited type is then left alone. If the tab
  // has none, the other one is shown and the last type is reset to MAX. Without a request the last
  // type decides, again only if it has wars, and is used up: TEAM_MATCH opens the teams once and
  // becomes MAX.
  const struct {
    std::optional<Tab> asked;
    bool hasNations, hasTeams;
    WarDefine::WAR_TYPE last;
    bool showsNations;
    WarDefine::WAR_TYPE lastAfterwards;
  } c_cases[] = {
      {Tab::Country, true, true, WAR_TYPE_TEAM_MATCH, true, WAR_TYPE_TEAM_MATCH},
      {Tab::TeamWar, true, true, WAR_TYPE_NATION_MATCH, false, WAR_TYPE_NATION_MATCH},
      {Tab::Country, false, true, MAX, false, MAX},
      {Tab::TeamWar, true, false, WAR_TYPE_TEAM_MATCH, true, MAX},
      {{}, true, true, MAX, true, MAX},
      {{}, true, true, WAR_TYPE_TEAM_MATCH, false, MAX},
      {{}, false, true, WAR_TYPE_NATION_MATCH, false, MAX},
  };
  for (const auto& each : c_cases) {
    SCOPED_TRACE(&each - c_cases);
    std::vector<TWarBase> wars;
    if (each.hasNations) wars.push_back(War(c_nationWar, EWAR_PLAYING));
    if (each.hasTeams) wars.push_back(War(701, EWAR_PLAYING));
    UserData_War::SetLastEntryWar(each.last);
    // Null arguments stand for a menu opened without asking for a tab.
    OpenMenu(wars, each.asked ? std::make_shared<WinMenuWarOpenParam>(*each.asked) : nullptr);
    EXPECT_EQ(player.Sees("NationWar"), each.showsNations);
    // Together with the line above: exactly one of the two lists is shown.
    EXPECT_NE(player.Sees("TeamWars"), each.showsNations);
    EXPECT_EQ(WinMenuWar::GetCurrentWarUID(), each.showsNations ? c_nationWar : 701);
    EXPECT_EQ(UserData_War::LastEntryWar(), each.lastAfterwards);
    EXPECT_EQ(player.Sees("AtPeace"), !each.hasNations);
    WindowManager::CloseAllWindows();
    player.Wait(0.5);
  }
  // With the menu closed there is no current war, which -1 stands for.
  EXPECT_EQ(WinMenuWar::GetCurrentWarUID(), -1);
}

TEST_F(WarMenu, SaysWhyThereIsNothingToSee) {
  OpenMenu({War(701, EWAR_PLAYING)});
  Press("AtPeace");
  EXPECT_EQ(player.Read("Message/Text"), TextOf("NETMSG_00275"));
  player.Key(eKey::Back);
  player.Wait(0.5);
  Offer({});
  WindowManager::CloseAllWindows();
  OpenMenu({});
  EXPECT_EQ(player.Read("Message/Text"), TextOf("WAR00122"));
  player.Key(eKey::Back);
  player.Wait(0.5);
  // With no wars at all the menu has nothing to show, so it doesn't stay once the message is
  // dismissed.
  EXPECT_FALSE(player.Sees("Wars"));
}

TEST_F(WarMenu, LeadsOnByOneButtonThatFollowsTheWar) {
  // Whoever has joined may go on playing even if his grade is outside the range. For the others
  // the grade decides, and a war that is over can be opened only by those who took part.
  const struct {
    EDEF_WAR_STATE state;
    bool isJoined, isOpenToHim;
    const char* text;
    bool canBePressed;
  } c_cases[] = {
      {EWAR_NATION_MATCH_FIRST_JOIN, true, true, "UI00266", false},
      {EWAR_NATION_MATCH_FIRST_JOIN, false, true, "UI00265", true},
      {EWAR_BATTLE_READTY, true, true, "UI00266", false},
      {EWAR_BATTLE_READTY, false, true, "UI00265", true},
      {EWAR_PLAYING, true, true, "WAR00011", true},
      {EWAR_PLAYING, false, true, "WAR00010", true},
      {EWAR_PLAYING, false, false, "UI00257", false},
      {EWAR_PLAYING, true, false, "WAR00011", true},
      {EWAR_RESULT_MAINTAIN, true, true, "WAR00012", true},
      {EWAR_RESULT_MAINTAIN, false, false, "WAR00012", false},
      {EWAR_COUNTING_RESULTS, true, true, "UI00257", false},
      {EWAR_BEFORE_START, false, true, "UI00257", false},
  };
  for (const auto& each : c_cases) {
    SCOPED_TRACE(&each - c_cases);
    TWarBase war = War(c_nationWar, each.state, each.isJoined);
    // Narrows the range from 1 to 16 down to 16 alone, which shuts out a player of the first
    // grade.
    if (!each.isOpenToHim) war.byImPossible_WarGrade_Min = 16;
    OpenMenu({war});
    EXPECT_EQ(player.Read("Info/Start"), TextOf(each.text));
    EXPECT_EQ(player.CanPress("Info/Start"), each.canBePressed);
    WindowManager::CloseAllWindows();
    player.Wait(0.5);
  }
}

TEST_F(WarMenu, AsksBeforeThePlayerJoins) {
  OpenMenu({War(c_nationWar, EWAR_NATION_MATCH_FIRST_JOIN)});
  const struct {
    EWAR_RESULT result;
    const char* text;
  } c_answers[] = {{EWAR_RESULT_NOT_HAVE_FIRST_JOIN_TICKET, "WAR00128"},
                   {EWAR_RESULT_NOT_FIRST_JOIN_STATE, "WAR00104"},
                   {EWAR_RESULT_CAN_FIRST_JOIN, "WAR00127"}};
  for (const auto& [result, text] : c_answers) {
    player.server.replies.Put(Rpy_War_Nation_Match_Join_Check{.byRet = static_cast<uint8_t>(result)});
    Press("Info/Start");
    EXPECT_EQ(player.Read("Message/Text"), TextOf(text));
    // The last answer is the question whether to join. It has to stay open, as the submit key
    // below answers it; the two refusals are dismissed.
    if (result == EWAR_RESULT_CAN_FIRST_JOIN) break;
    player.Key(eKey::Back);
    player.Wait(0.5);
  }
  // So far the server was only asked whether joining is possible. The join itself must wait for
  // the player's consent.
  EXPECT_FALSE(Sent<Req_War_Join>());
  player.server.replies.Put(Rpy_War_Join{.byRet = EWAR_RESULT_SUCCESS, .lWarUID = c_nationWar, .byJoinCountry = 2});
  player.Key(eKey::Submit);
  Rest();
  ASSERT_TRUE(Sent<Req_War_Join>());
  EXPECT_EQ(Sent<Req_War_Join>()->lWarUID, c_nationWar);
  EXPECT_EQ(player.Read("Info/Start"), TextOf("UI00266"));
  // The second country had 20 players of 100. With this one it has 21, which leaves 79 places.
  EXPECT_EQ(player.Read("Places"), MasterTable_TextBase::GetText("WAR_PLACES", {79}));
}

TEST_F(WarMenu, ShowsFirstWhatWantsSomethingOfThePlayer) {
  TWarBase rewarded = War(707, EWAR_RESULT_MAINTAIN, true);
  rewarded.byRecvReward = 1;
  TWarBase full = War(705, EWAR_PLAYING);
  full.lst_UserCountofJoinbyCountry = {100, 100, 100, 100};
  OpenMenu({War(701, EWAR_RESULT_MAINTAIN), rewarded, War(702, EWAR_BATTLE_READTY), War(703, EWAR_PLAYING), full});
  // The expected order is: running with free places, about to start, running but full, then the
  // finished ones, with the one he joined before the other. The wars are offered in a different
  // order, so the list has to sort them.
  EXPECT_EQ(Listed(), (std::vector<int64_t>{703, 702, 705, 707, 701}));
  EXPECT_EQ(WinMenuWar::GetCurrentWarUID(), 703);
  EXPECT_EQ(player.Read("Info/Title"), "War 703");

  // One that the player has chosen stays chosen, wherever it stands afterwards.
  player.Get<UIMenuWarList>("TeamWars").GetWarListCell(702)->Owner().SetName("Second");
  // The cell was given a name of its own above, so that the press can't hit another one.
  Press("Second");
  EXPECT_EQ(player.Read("Info/Title"), "War 702");
  // War 702 is now joined and running, so it moves to the top, and the choice has to follow the
  // uid and not the position.
  Offer({War(703, EWAR_PLAYING), War(702, EWAR_PLAYING, true)});
  NetManager_GS::Send_Req_War_List();
  Rest();
  EXPECT_EQ(Listed(), (std::vector<int64_t>{702, 703}));
  EXPECT_EQ(player.Read("Info/Title"), "War 702");
  // The chosen war is gone from the list, so the choice falls back to the first one left.
  Offer({War(703, EWAR_PLAYING)});
  NetManager_GS::Send_Req_War_List();
  Rest();
  EXPECT_EQ(player.Read("Info/Title"), "War 703");
}

// Also when he looks at another one.
TEST_F(WarMenu, AsksOnceWhenAStateIsOver) {
  for (const Tab tab : {Tab::Country, Tab::TeamWar}) {
    TWarBase war = War(c_nationWar, EWAR_BATTLE_READTY, true);
    war.lRemainTime = 3;
    OpenMenu({war, War(701, EWAR_PLAYING)}, std::make_shared<WinMenuWarOpenParam>(tab));
    player.server.Asked();
    // Changed only after the menu is open, so the new state can arrive only by a further request.
    Offer({War(c_nationWar, EWAR_PLAYING, true), War(701, EWAR_PLAYING)});
    // The state ends after three seconds. The rest of the wait would show a second request, and
    // there must be just one.
    player.Wait(6);
    EXPECT_EQ(player.server.Asked(), "War_List");
    EXPECT_EQ(UserData_War::CountryWarInfo()->WarState(), WarDefine::WAR_STATE::WAR_PLAYING);
    // On the team tab the button belongs to war 701, so its text says nothing about the nation
    // war. The stored state is checked for both tabs.
    if (tab == Tab::Country) EXPECT_EQ(player.Read("Info/Start"), TextOf("WAR00011"));
    WindowManager::CloseAllWindows();
    player.Wait(0.5);
  }
}

TEST_F(WarMenu, ShowsHowAWarHasEnded) {
  OpenMenu({War(c_nationWar, EWAR_RESULT_MAINTAIN, true)});
  // The result is asked for by the button, so the reply has to be ready before the press.
  player.server.replies.Put(Rpy_War_Finish_Result{.byRet = EWAR_RESULT_SUCCESS, .lWarUID = c_nationWar});
  Press("Info/Start");
  EXPECT_TRUE(player.Sees("OtherPage"));
  EXPECT_EQ(UserData_War::WarResultInfo()->WarUID(), c_nationWar);
}
