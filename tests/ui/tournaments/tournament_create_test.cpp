#include "framework/controls/ToggleEx.h"
#include "platform/draw/Text.h"
#include "platform/ui/InputField.h"
#include "ui/tournaments/TournamentPlayer.h"
#include "ui/tournaments/WinTournamentCreate.h"

namespace {
class TournamentCreation : public TournamentTest {
 protected:
  TournamentCreation() { OpenWith(30); }
  void OpenWith(int rings) {
    WindowManager::CloseAllWindows();
    player.Wait(0.5);
    UserData_Account::Recv_Rpy_Item_List({.lst_item = {{.iPID = 1084, .iCnt = rings}}});
    NamedWindows::Open("WinTournamentCreate");
    Rest();
  }
  void Write(std::string_view field, const std::string& text) {
    player.Type(field, text);
    player.Key(eKey::Submit);
  }
  void Tick(std::initializer_list<const char*> names, bool isOn = true) {
    for (const char* name : names) player.Get<Toggle>(name).SetOn(isOn);
    player.Step();
  }
  // Picks the line with this text from the list that the button opens.
  void Choose(void (WinTournamentCreate::*open)(), int index) {
    (player.Get<WinTournamentCreate>("TournamentCreate").*open)();
    player.Wait(0.7);
    auto& list = player.Get<UIScrollContent>("FilterList/Content");
    list.GetScrollCell(index, eOutOfView::ScrollThere);
    player.Wait(0.7);
    list.GetScrollCell(index, eOutOfView::LeaveThere)->Owner().SetName("Picked");
    Press("Picked");
    player.Find("Picked").SetName("Entry");
    Press("FilterList/Confirm");
  }
  std::string Refused() {
    Press("Create");
    if (!player.Sees("Message")) return "";
    const std::string why = player.Read("Message/Text");
    Press("Message/First");
    return why;
  }
  static std::string Text(const char* id) { return MasterTable_TextBase::GetText(id); }
};
}  // namespace

TEST_F(TournamentCreation, CanBePaidWithWhatHasJustCome) {
  OpenWith(29);
  EXPECT_FALSE(player.CanPress("Create"));
  Write("NameText", "Small cards");
  Choose(&WinTournamentCreate::OnClick_ButtonMaxJoinUserCount, 0);
  EXPECT_FALSE(player.CanPress("Create"));
  UserData_Account::SetItemCount(1084, 1, 30, 0);
  Choose(&WinTournamentCreate::OnClick_ButtonMaxJoinUserCount, 0);
  EXPECT_TRUE(player.CanPress("Create"));
  EXPECT_EQ(player.Get<InputField>("NameText").GetText(), "Small cards");
}

TEST_F(TournamentCreation, NeedsWhatMakesATournament) {
  EXPECT_EQ(Refused(), Text("TOURNA00128"));
  Write("NameText", "Small cards");
  EXPECT_EQ(Refused(), Text("TOURNA00129"));
  Write("AboutText", "   ");
  EXPECT_EQ(Refused(), Text("TOURNA00129"));
  Write("AboutText", "No <b>giants</b>");
  EXPECT_EQ(Refused(), Text("TOURNAMENT_WORDS"));
  Write("AboutText", "No giants");
  Tick({"ForSome"});
  Write("Secret", "   ");
  EXPECT_EQ(Refused(), Text("NETMSG_00272"));
  Write("Secret", " old gull");
  const struct {
    std::initializer_list<const char*> ticks;
    const char* fault;
  } c_cases[] = {{{"NoNone", "NoRed", "NoGreen", "NoBlack", "NoBlue"}, "TOURNA00132"},
                 {{"No2", "No3", "No4", "No5", "No6", "No7"}, "TOURNA00131"},
                 {{"NoC", "NoUC", "NoR", "NoSR", "NoUR", "NoLE"}, "TOURNA00130"},
                 {{"NoMen", "NoWomen", "NoOthers"}, "TOURNA00133"}};
  for (const auto& [ticks, fault] : c_cases) {
    Tick(ticks);
    EXPECT_EQ(Refused(), Text(fault));
    Tick(ticks, false);
  }
  Tick({"NoBlue", "No7", "NoLE", "NoOthers"});

  Press("Create");
  ASSERT_TRUE(player.Sees("TournamentCost"));
  EXPECT_EQ(player.Read("TournamentCost/Before"), "30");
  EXPECT_EQ(player.Read("TournamentCost/After"), "0");
  player.server.replies.Put(Rpy_Tournament_Create{.byRet = 1});
  Press("TournamentCost/Confirm");
  const auto* made = Sent<Req_Tournament_Create>();
  ASSERT_TRUE(made);
  EXPECT_EQ(made->strPassword.Get(), "oldgull");
  EXPECT_EQ(made->iParticipationMin, 60);
  EXPECT_EQ(made->iBattle_IntervalMin, 120);
  EXPECT_EQ(made->tTournament, (TTournamnet_Base{.strMainTitle = "Small cards",
                                                 .strText = "No giants",
                                                 .byBattle_Level_Min = 1,
                                                 .byBattle_Level_Max = 40,
                                                 .iImPossible_DeckCost = 30,
                                                 .iMaxJoinUserCount = 64,
                                                 .lst_impossible_attribute = {4},
                                                 .lst_impossible_card_cost = {7},
                                                 .lst_impossible_rairty = {5},
                                                 .lst_impossible_gender = {4}}));
  EXPECT_FALSE(player.Sees("TournamentCost") || player.Sees("TournamentCreate"));
}

TEST_F(TournamentCreation, SaysWhatBecomesOfAllCosts) {
  for (const auto& [caption, isForbidden] :
       {std::pair("TOURNAMENT_FORBID_ALL", true), {"TOURNAMENT_ADMIT_ALL", false}}) {
    EXPECT_EQ(player.Read("AllCosts"), Text(caption));
    Press("AllCosts");
    for (const char* cost : {"No2", "No7"}) EXPECT_EQ(player.Get<Toggle>(cost).IsOn(), isForbidden) << caption;
  }
}

TEST_F(TournamentCreation, SaysWhatItCostsBeforeTheFormIsFilledIn) {
  EXPECT_EQ(player.Read("TournamentCreate/Price"), "30");
  EXPECT_TRUE(player.CanPress("TournamentCreate/Create"));
  OpenWith(29);
  EXPECT_EQ(player.Read("TournamentCreate/Price"), "30");
  EXPECT_FALSE(player.CanPress("TournamentCreate/Create"));
}

TEST_F(TournamentCreation, KeepsTimesWithinTheirBounds) {
  using Page = WinTournamentCreate;
  const auto joinTime = [&] {
    return player.Read("DaysText") + " " + player.Read("HoursText") + ":" + player.Read("MinutesText");
  };
  const auto round = [&] { return player.Read("RoundHoursText") + ":" + player.Read("RoundMinutesText"); };
  EXPECT_EQ(joinTime(), "0 1:00");
  Choose(&Page::OnClick_ButtonJoinTimeHour, 0);
  EXPECT_EQ(joinTime(), "0 0:30");
  Choose(&Page::OnClick_ButtonJoinTimeMinute, 0);
  EXPECT_EQ(joinTime(), "0 0:30") << "nobody could join";
  Choose(&Page::OnClick_ButtonIntervalTimeMinute, 1);
  EXPECT_EQ(round(), "2:30");
  Choose(&Page::OnClick_ButtonIntervalTimeHour, 22);
  EXPECT_EQ(round(), "24:00");
  Choose(&Page::OnClick_ButtonIntervalTimeMinute, 1);
  EXPECT_EQ(round(), "24:00");

  Choose(&Page::OnClick_ButtonMaxJoinUserCount, 1);
  EXPECT_EQ(player.Read("PlayersText") + " " + player.Read("PlayersMin"), "8 2");
}

TEST_F(TournamentCreation, IsForLevelsThatThePlayerHas) {
  Write("NameText", "Small cards");
  Write("AboutText", "No giants");
  Tick({"ByLevel"});
  Choose(&WinTournamentCreate::OnClick_ButtonMinBattleLevel, 9);
  Choose(&WinTournamentCreate::OnClick_ButtonMaxBattleLevel, 4);
  EXPECT_EQ(Refused(), Text("TOURNA00134"));
  Choose(&WinTournamentCreate::OnClick_ButtonMaxBattleLevel, 19);
  EXPECT_EQ(Refused(), "");
  EXPECT_FALSE(player.Sees("TournamentCost")) << "he is at level 1 himself";
  Tick({"ByLevel"}, false);
  Press("Create");
  EXPECT_TRUE(player.Sees("TournamentCost"));
}

// Ticks forbid on the page, and allow in the list of packs.
TEST_F(TournamentCreation, LeavesOutWholePacks) {
  const auto open = [this] {
    player.Get<WinTournamentCreate>("TournamentCreate").OnClick_ButtonSeriesLimit();
    player.Wait(0.7);
  };
  EXPECT_EQ(player.Read("SeriesText"), "All");
  open();
  Press("PacksAll");
  Press("Accept");
  EXPECT_TRUE(player.IsTold("TOURNA00137"));
  Press("Message/First");
  player.Find("PacksList").FindInChildren<ToggleEx>()->Owner().SetName("FirstSeries");
  Press("FirstSeries");
  Press("Accept");
  EXPECT_FALSE(player.Sees("LimitSeries"));
  EXPECT_EQ(player.Read("SeriesText"), Text("UI00319"));
  open();
  EXPECT_TRUE(player.Get<Toggle>("FirstSeries").IsOn());
  EXPECT_FALSE(player.Get<Toggle>("PacksAll").IsOn());
  Press("LimitSeries/Close");
  EXPECT_EQ(player.Read("SeriesText"), Text("UI00319")) << "closing changes nothing";
}
