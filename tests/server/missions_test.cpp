/*
 * Tests the panels of missions, which are divided into sheets that pay once per mission and once
 * more when all of a sheet is done. DoEverything fulfils the missions, and the requests then
 * collect the rewards. Time is wound on to see the monthly panel start over and the panel for
 * those who return come and go.
 */
#include "data/DailyTables.h"
#include "model/content/UserData_PanelMission.h"
#include "net/records/Battle.h"
#include "server/KnownAccount.h"
#include "server/LocalDay.h"

namespace {
class MissionsTest : public AccountTest {
 protected:
  static constexpr int c_newcomers = 1, c_returned = 2, c_monthly = 3;

  MissionsTest() {
    day.WindOnTo(12);
    ReadLists();
  }

  // Asks the server, passes the reply on to the game's data and returns the panels by PID. One
  // that isn't offered is missing from the map, and [] would then make up an empty panel, so
  // absence is tested with contains().
  std::map<int, TPanelBanner> Panels() {
    std::map<int, TPanelBanner> panels;
    const auto reply = caller.Ask(Req_PanelMissionList{});
    UserData_PanelMission::Recv_Rpy_PanelMissionList(&reply);
    for (const TPanelBanner& panel : reply.lst_panel_mission) panels[panel.iPanelPID] = panel;
    return panels;
  }
  bool HasBadge() {
    caller.Ask(Req_C2S_Sync{});
    return caller.header.iAlarm & 1 << (EALARM_PANEL_MISSION - 1);
  }

  LocalDay day{time};
};
}  // namespace

TEST_F(MissionsTest, ASheetOpensWithTheOneBeforeItAndPaysOnce) {
  const auto& sheets = MasterTable_PanelMission::GetData(c_newcomers)->sheetPIDList;
  EXPECT_FALSE(HasBadge());
  // Mission 1 exists but isn't fulfilled yet, while 4711 is no mission at all; the codes differ.
  EXPECT_EQ(caller.Ask(Req_PanelMission_Complete{1}).byRet, ERESULT_PANEL_MISSION_NOT_ENOUGH_COUNT);
  EXPECT_EQ(caller.Ask(Req_PanelMission_Complete{4711}).byRet, ERESULT_PANEL_MISSION_FAILED);
  DoEverything();
  EXPECT_TRUE(HasBadge());
  Panels();
  for (const int pid : sheets) {
    SCOPED_TRACE(pid);
    const auto& missions = MasterTable_PanelMissionSheet::GetData(pid)->missionPIDList;
    // One mission is collected alone and the others together. The first pays itself and nothing
    // for the sheet; the rest are size() - 1 missions, and with them the sheet is complete and
    // pays its own reward. Repeating either request yields nothing.
    const auto one = caller.Ask(Req_PanelMission_Complete{missions[0]});
    EXPECT_EQ(one.byRet, ERESULT_PANEL_MISSION_SUCCESS);
    EXPECT_EQ(one.lst_mission_reward.size(), 1u);
    EXPECT_TRUE(one.lst_sheet_reward.empty());
    EXPECT_EQ(caller.Ask(Req_PanelMission_Complete{missions[0]}).byRet, ERESULT_PANEL_MISSION_NOT_ENOUGH_COUNT);
    const auto rest = caller.Ask(Req_PanelMission_Complete_All{pid});
    EXPECT_EQ(rest.lst_complete_mission_pid.size(), missions.size() - 1);
    EXPECT_EQ(rest.lst_sheet_reward.size(), 1u);
    EXPECT_EQ(caller.Ask(Req_PanelMission_Complete_All{pid}).byRet, ERESULT_PANEL_MISSION_NOT_ENOUGH_COUNT);
    // The reply that finishes a sheet brings the next one along, except for the last sheet, which
    // has none after it.
    if (pid != sheets.back()) EXPECT_EQ(rest.lst_next_mission.at(0).lst_panel_sheet[0].byState, 0);
  }
  UserData_PanelMission::SetCurPanelMission(nullptr);
  Panels();
  EXPECT_TRUE(UserData_PanelMission::FindPanelMissionFromPID(c_newcomers)->IsComplete());
}

TEST_F(MissionsTest, OnePanelBeginsAnewEachMonth) {
  const auto left = [&] { return Panels()[c_monthly].lEndRemainTime; };
  // The second pass proves the new beginning: the counters are back at zero and every sheet pays
  // again, though all was collected the month before.
  for (int month = 0; month < 2; ++month) {
    EXPECT_GT(left(), 0);
    // No month is longer than 31 days.
    EXPECT_LE(left(), 31 * 86400);
    EXPECT_EQ(Panels()[c_monthly].lst_panel_sheet[0].lst_panel_mission[0].iCurCount, 0);
    DoEverything();
    for (const int sheet : MasterTable_PanelMission::GetData(c_monthly)->sheetPIDList)
      EXPECT_EQ(caller.Ask(Req_PanelMission_Complete_All{sheet}).lst_sheet_reward.size(), 1u);
    EXPECT_EQ(Panels()[c_monthly].lst_panel_sheet[0].byState, 0);
    // Winds on by exactly the time left, so the next pass starts as the new month does.
    time.WindOn(left());
  }
}

TEST_F(MissionsTest, WhoComesBackAfterALongTimeFindsAPanelOfHisOwn) {
  caller.Ask(Req_Attendance_List{});
  // Three days away are too few for this panel; the absences of 20 and 100 days below are enough.
  time.WindOn(3 * 86400);
  caller.Ask(Req_Attendance_List{});
  EXPECT_FALSE(Panels().contains(c_returned));
  for (const int days : {20, 100}) {
    time.WindOn(days * int64_t{86400});
    // The absence is noticed when he asks for his attendance, so this must come before the panels
    // are looked at.
    caller.Ask(Req_Attendance_List{});
    ASSERT_TRUE(Panels().contains(c_returned));
    EXPECT_EQ(Panels()[c_returned].lst_panel_sheet[0].lst_panel_mission[0].iCurCount, 0);
    DoEverything();
    const int sheet = MasterTable_PanelMission::GetData(c_returned)->sheetPIDList[0];
    EXPECT_EQ(caller.Ask(Req_PanelMission_Complete_All{sheet}).lst_sheet_reward.size(), 1u);
    // When its time is up the panel goes. The next absence must bring it back with its counters at
    // zero.
    time.WindOn(Panels()[c_returned].lEndRemainTime);
    EXPECT_FALSE(Panels().contains(c_returned));
  }
}
