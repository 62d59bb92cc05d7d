#include <gtest/gtest.h>

#include "app/CloudbarqueMain.h"
#include "client/KnownPlayer.h"
#include "data/DailyTables.h"
#include "framework/lists/UIScrollContent.h"
#include "model/account/UserData_Account.h"
#include "server/daily/Events.h"

namespace {
constexpr int64_t c_day = 86400;

// He has come on each of so many days before today.
void ComeFor(Member& member, int days) {
  const int64_t today = member.now;
  for (member.now = today - days * c_day; member.now < today; member.now += c_day) member.Report(eDeed::Attended);
}

struct Gift {
  EATTENDANCE_TYPE track;
  int day;
};
int Worth(const Gift& gift, int item) {
  const auto* track = MasterTable_Attendance::Find([&](const auto& row) { return row.track == gift.track; });
  for (const auto& one : track->gifts)
    if (one.day == gift.day && one.pid == item) return one.qty;
  return 0;
}
int Have(int item) {
  return item == EITEM_PID_GP   ? UserData_Account::MoneyGP_Total()
         : item == EITEM_PID_PP ? UserData_Account::MoneyPP()
                                : UserData_Account::GetHaveItemCount(item);
}

// The first cell of a list that is shown.
void NameFirst(GamePlayer& game, std::string_view list) {
  game.Get<UIScrollContent>(list).GetVisibleScrollCell(0)->Owner().SetName("First");
}
}  // namespace

TEST(Gifts, FollowOneAnotherAndComeToAnEnd) {
  constexpr int c_money = 3000;
  KnownPlayer ann([](Member& member) {
    ComeFor(member, 11);  // a new player's week, and four more
    member.Give(EITEM_PID_GP, c_money);
  });
  GamePlayer& game = ann.Game();
  EXPECT_TRUE(game.Sees("Attendance"));
  EXPECT_FALSE(game.CanPress("Attendance/Done")) << "not before today's gifts are stamped";
  ann.Press("Gift/Done");
  game.Wait(1);
  game.Key(eKey::Submit);  // the main button waits for it, whatever lies beside the screen
  game.Wait(1);
  EXPECT_FALSE(game.Sees("Gift"));
  ann.Press("Attendance/Done");

  ann.Press("AttendanceSpecial/Buy");
  ann.Press("AttendancePass/Buy");
  ann.Press("Purchase/OK");
  ann.Press("Gift/Done");
  EXPECT_FALSE(game.Sees("Gift")) << "it has come once";
  ann.Press("AttendanceSpecial/Done");
  EXPECT_TRUE(game.Sees("Bubble")) << "somebody greets";
  EXPECT_TRUE(game.CanPress("Buttons/Cards"));

  const Gift gifts[] = {{EATTENDANCE_DAILY, 5}, {EATTENDANCE_ACCUMULATION, 5}, {EATTENDANCE_SPECIAL_DAILY, 1}};
  for (const Gift& gift : gifts)
    for (const auto& one : MasterTable_Attendance::GetAsDataList())
      for (const auto& thing : one->gifts) {
        int expected = thing.pid == EITEM_PID_GP ? c_money - CBDefine::ATTENDANCE_PASS_COST : 0;
        for (const Gift& other : gifts) expected += Worth(other, thing.pid);
        if (Worth(gift, thing.pid)) EXPECT_EQ(Have(thing.pid), expected) << thing.pid;
      }
}

TEST(Gifts, AreStampedToTheEndWhenTheScreenIsTurned) {
  KnownPlayer ann([](Member& member) { ComeFor(member, 11); });
  GamePlayer& game = ann.Game();
  while (!game.Sees("Gift") || !game.CanPress("Gift/Done")) game.Step();
  game.Press("Gift/Done");
  game.Wait(0.2);
  EXPECT_TRUE(game.Sees("AllDays/Stamp"));
  EXPECT_FALSE(game.Sees("Gift"));
  game.SetScreen({720, 1280});
  game.Key(eKey::Back);
  ann.Press("Gift/Done");
  ann.Press("Attendance/Done");
  EXPECT_FALSE(game.Sees("Attendance"));
}

TEST(Gifts, OfTheFirstWeekEndWithAQuestion) {
  for (const int day : {6, 7}) {
    SCOPED_TRACE(day);
    KnownPlayer ann([=](Member& member) { ComeFor(member, day - 1); });
    ann.Game().device.platform = "Android";  // which has a market
    ann.Press("Gift/Done");
    EXPECT_EQ(ann.Game().Sees("Message"), day == 7) << "whether he likes the game";
    if (day == 7) ann.Press("Message/Third");
    ann.Press("FirstWeek/Done");
    EXPECT_TRUE(ann.Game().Sees("Bubble"));
  }
}

TEST(Quests, PayAndLeadOn) {
  KnownPlayer ann([](Member& member) { member.Report(eDeed::Won, EGAME_MAP_NORMAL_DUNGEON, 3); });
  GamePlayer& game = ann.Game();
  ann.Press("Buttons/Quests");
  NameFirst(game, "Quests/Content");
  EXPECT_EQ(game.Read("First/Go"), "Take it");
  const int before = UserData_Account::MoneyPP();
  ann.Press("First/Go");
  ann.Press("Gift/Done");
  EXPECT_EQ(UserData_Account::MoneyPP(), before + 1500);
  EXPECT_FALSE(game.CanPress("Quests/TakeAll")) << "there is nothing more to take";

  // What is still to be done.
  using enum CBDefine::ELINK;
  for (const auto& [link, window] :
       {std::pair(ARENA, "BattleReady"), {ENHANCE, "Enhance"}, {DAILY_DUNGEON, "Dungeons"}}) {
    CloudbarqueMain::OpenWindow(link);
    game.Wait(3);
    EXPECT_TRUE(game.Sees(window)) << window;
    ann.Press("Title/Back");
    EXPECT_TRUE(game.Sees("Quests")) << "after " << window;
  }
}

TEST(Missions, OpenTheNextSheetWhenAllAreDone) {
  KnownPlayer ann([](Member& member) {
    member.Report(eDeed::Won, EGAME_MAP_NORMAL_DUNGEON);
    member.Report(eDeed::Summoned, 0, 3);
    member.Report(eDeed::EnhancedCard, 0, 3);
    member.Report(eDeed::ChangedDeck);
  });
  GamePlayer& game = ann.Game();
  ann.Press("MenuButton");
  ann.Press("More/Missions");
  const std::string first = game.Read("Missions/Words");
  game.Press("Missions/TakeAll");
  while (!game.Sees("Missions/Stamp")) game.Step();
  EXPECT_FALSE(game.CanPress("Missions/TakeAll")) << "it has been taken";
  game.Key(eKey::Back);
  ann.Press("Rewards/Done");
  ann.Press("NewCard/Touch");
  ann.Press("Gift/Done");  // for the whole sheet
  const std::string next = game.Read("Missions/Words");
  EXPECT_NE(next, first);
  ann.Press("Missions/Prev");
  EXPECT_EQ(game.Read("Missions/Words"), first);
  game.Key(eKey::Back);
  game.Wait(1);
  ann.Press("MenuButton");
  ann.Press("More/Missions");
  EXPECT_EQ(game.Read("Missions/Words"), next) << "where something is left to do";
  EXPECT_EQ(UserData_Account::GetHaveItemCount(1080), 1);
}

// Their steps are claimed, and their links open also what must be asked for first.
TEST(Events, PayStepByStepAndLeadOn) {
  KnownPlayer ann([](Member& member) {
    const auto hasSteps = [&](int64_t now) {
      return std::ranges::any_of(LiveEvent::Now(now), [](const LiveEvent& event) {
        return event.plan->eCondition == QuestDefine::ECONDITION::EVENT_DUNGEON_WIN;
      });
    };
    int64_t later = 0;
    while (!hasSteps(member.now + later)) later += c_day;
    Clock::Replace([ticks = Clock::UtcNow() + later * Clock::c_ticksPerSecond] { return ticks; });
    member.now += later;
    member.Report(eDeed::Won, EGAME_MAP_EVENT_DUNGEON, 3);
  });
  GamePlayer& game = ann.Game();
  ann.Press("MenuButton");
  ann.Press("More/Events");
  NameFirst(game, "Steps/StepList");
  EXPECT_EQ(game.Read("First/Go"), "Take it");
  ann.Press("First/Go");
  ann.Press("Rewards/Done");
  NameFirst(game, "Steps/StepList");
  EXPECT_EQ(game.Read("First/Go"), "Go there");
  for (const auto& [link, window] :
       {std::pair(CBDefine::ELINK::ARENA, "BattleReady"), {CBDefine::ELINK::DAILY_DUNGEON, "Dungeons"}}) {
    CloudbarqueMain::OpenWindow(link);
    game.Wait(3);
    EXPECT_TRUE(game.Sees(window)) << window;
    ann.Press("Title/Back");
    EXPECT_TRUE(game.Sees("Events")) << "after " << window;
  }
  Clock::Replace({});
}
