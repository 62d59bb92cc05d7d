#include <gmock/gmock.h>

#include "framework/windows/WinKinds.h"
#include "framework/windows/WindowManager.h"
#include "model/content/UserData_Attendance.h"
#include "model/content/UserData_Notice.h"
#include "model/content/UserData_PanelMission.h"
#include "model/content/UserData_Shop.h"
#include "net/records/Login.h"
#include "net/records/Shop.h"
#include "support/AccountPlayer.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
int s_shopsShown = 0;

class WinShop : public WinPageBase, public IShopWindow {
  void Recv_Rpy_Shop_List(ESHOP_TYPE) override { ++s_shopsShown; }
  SCENE_FIELDS(WinPageBase)
};
REGISTER_SCENE_CLASS(WinShop)

class Content : public testing::Test {
 protected:
  Content() { UserData_Account::Recv_Rpy_GS_Login({.lUserNo = 12, .byLastNavigationPID = 1}); }

  AccountPlayer player{
      {{"Text_Table.csv", "PID,text\nCOIN,Doubloon\nMATE,First mate"},
       {"Item_Table.csv",
        "PID,itemName,typeMain,typeSub\n1,COIN,CURRENCY_ITEM,1\n2,PEARL,CURRENCY_ITEM,2\n3,SILVER,CURRENCY_ITEM,3\n"
        "7,ROPE,COMPOSITE_ITEM,0"},
       {"Card_Level_Table.csv", "PID,expBegin,expNext\n1,0,100"},
       {"Card_Table.csv", "PID,cardName,initLevelMax\n1,MATE,1"},
       {"Navigation_Master_Table.json",
        R"([{"PID": 1}, {"PID": 2, "lstNavigationData": [{"step": 4}, {"step": 6}]}, {"PID": 3}, {"PID": 9}])"},
       {"Panel_Mission_Table.csv", "PID,sheetPIDList\n1,1 2 0 3\n2,4\n5,1"},
       {"Panel_Mission_Sheet_Table.json",
        R"([{"PID": 1, "nextSheetPID": 2, "missionPIDList": [11, 12]}, {"PID": 2, "prevSheetPID": 1, "nextSheetPID": 3},
            {"PID": 3, "prevSheetPID": 2, "nextSheetPID": 4}, {"PID": 4, "missionPIDList": [41]}])"},
       {"Panel_Mission_List_Table.json",
        R"([{"PID": 11, "completeCount": 3}, {"PID": 12, "completeCount": 1}, {"PID": 41, "completeCount": 2}])"}},
      {{"window/shop.xml", "<WinShop rect='fill'/>"}}};
};

std::vector<int64_t> Uids(ESHOP_TYPE type) {
  std::vector<int64_t> uids;
  for (const auto& product : UserData_Account::Shop()->GetProductDatas(type)) uids.push_back(product.shopUID);
  return uids;
}

std::vector<int> PanelPids() {
  std::vector<int> pids;
  for (const auto& panel : UserData_PanelMission::PanelList()) pids.push_back(panel->PID());
  return pids;
}
}  // namespace

TEST_F(Content, EachNoticeIsShownOnce) {
  UserData_Notice::Recv_Rpy_Popup_Notice({.lst_popup_notice = {{1, "old"}}});
  UserData_Notice::Recv_Rpy_Popup_Notice({.lst_popup_notice = {{1, "a"}, {2, "b"}}});
  EXPECT_EQ(UserData_Notice::TryGetNextUrl(), "a");
  EXPECT_EQ(UserData_Notice::TryGetNextUrl(), "b");
  EXPECT_EQ(UserData_Notice::TryGetNextUrl(), std::nullopt);
}

TEST_F(Content, ATutorialGoesStepByStep) {
  EXPECT_THAT(UserData_Account::GetListNaviPID(), ElementsAre(2, 3, 9))
      << "the server knows that he has done the first";
  EXPECT_EQ(UserData_Account::DequeueNavigationStepQueue(), nullptr);
  ASSERT_TRUE(UserData_Account::SetNaviData(2));
  EXPECT_EQ(UserData_Account::GetCurrentNaviStep(), -1);
  EXPECT_EQ(UserData_Account::PeekNavigationStepQueue()->step, 4);
  EXPECT_EQ(UserData_Account::DequeueNavigationStepQueue()->step, 4);
  EXPECT_EQ(UserData_Account::PeekNavigationStepQueue()->step, 6);
  EXPECT_EQ(UserData_Account::GetCurrentNaviStep(), 4);
  UserData_Account::ReleaseNaviData();
  EXPECT_FALSE(UserData_Account::HasCurrentNaviData());
  EXPECT_EQ(UserData_Account::PeekNavigationStepQueue(), nullptr);
  EXPECT_EQ(UserData_Account::GetCurrentNaviStep(), -1);

  UserData_Account::Recv_Rpy_Navigation_Complete({.byNavigationPID = 3});
  EXPECT_THAT(UserData_Account::GetListNaviPID(), ElementsAre(9));
}

TEST_F(Content, AttendanceRewardsWaitUntilTheyAreShown) {
  const TReward coins{.iReward_PID = 1, .iReward_Cnt = 700};
  const Rpy_Attendance_List reply{.byDayofNewUserAttendance = 7,
                                  .iDayofAccumulationAttendance = 30,
                                  .lst_attendance = {{.byAttendanceType = EATTENDANCE_SPECIAL_DAILY, .iDay = 1},
                                                     {.byAttendanceType = EATTENDANCE_SPECIAL_DAILY, .iDay = 2},
                                                     {.byAttendanceType = 77}},
                                  .lst_accumulation_attendance_reward = {coins}};
  EXPECT_TRUE(UserData_Attendance::IsNewUser());
  EXPECT_FALSE(UserData_Attendance::IsRecvData());
  UserData_Attendance::Recv_Rpy_Attention_List(reply);
  EXPECT_TRUE(UserData_Attendance::IsRecvData());
  EXPECT_FALSE(UserData_Attendance::IsNewUser()) << "after a week";
  EXPECT_FALSE(UserData_Attendance::CanRecvDailyAttendance());
  EXPECT_TRUE(UserData_Attendance::CanRecvAccumulationAttendance());
  EXPECT_EQ(UserData_Account::MoneyPP(), 0);

  UserData_Attendance::RecvAttendanceReward(EATTENDANCE_ACCUMULATION);
  EXPECT_EQ(UserData_Account::MoneyPP(), 700);
  EXPECT_FALSE(UserData_Attendance::CanRecvAccumulationAttendance());
  UserData_Account::Recv_Rpy_Navigation_Shop_Buy({.iReward_PID = 1, .iReward_Cnt = 5});
  UserData_Attendance::RecvAttendanceReward(EATTENDANCE_ACCUMULATION);
  EXPECT_EQ(UserData_Account::MoneyPP(), 5) << "they are given once";

  UserData_Attendance::Recv_Rpy_Attention_List(reply);
  UserData_Attendance::Recv_Rpy_Attendance_Special_Buy(
      {.byDayofSpecialDailyAttendanceCount = 1, .lst_special_daily_attendance_reward = {coins}});
  EXPECT_TRUE(UserData_Attendance::CanRecvSpecialDailyAttendance());
  int dayCount = 0;
  const auto days = UserData_Attendance::GetAttendanceList(EATTENDANCE_SPECIAL_DAILY, dayCount);
  EXPECT_EQ(dayCount, 1);
  ASSERT_EQ(days.size(), 4u) << "a second list follows the first";
  EXPECT_EQ(days[0].byRecv, 1);
  EXPECT_EQ(days[1].byRecv, 0);
}

TEST_F(Content, AShopShowsFirstWhatCanBeBought) {
  UserData_Account::Recv_Rpy_Shop_List({.byShopType = EPP_SHOP,
                                        .lst_shop = {{.lShopUID = 1,
                                                      .iPayType = 3,
                                                      .byMark = ENONE_RECOMMEND,
                                                      .byMyCurPurchaseCount = 3,
                                                      .byMaxPurchaseCount = 3},
                                                     {.lShopUID = 2, .byProductOrder = 2, .byMyCurPurchaseCount = 50},
                                                     {.lShopUID = 3, .iPayType = 2, .byProductOrder = 1},
                                                     {.lShopUID = 5, .byProductOrder = 1},
                                                     {.lShopUID = 4,
                                                      .iPayType = 7,
                                                      .byProductOrder = 9,
                                                      .byMark = ENONE_RECOMMEND,
                                                      .iCountryLimitCount = 100,
                                                      .iCountryBuyCurCount = 99}}});
  EXPECT_THAT(Uids(EPP_SHOP), ElementsAre(4, 3, 5, 2, 1));
  const auto product = [](int64_t uid) { return UserData_Account::Shop()->GetProductData(EPP_SHOP, uid).value(); };
  EXPECT_EQ(product(1).GetCurrencyNameTextCode(), "SILVER");
  EXPECT_EQ(product(1).currencyType, Item::eTypeSub_Currency::Medal_Silver);
  EXPECT_EQ(product(3).GetCurrencyNameTextCode(), "GP");
  EXPECT_EQ(product(4).currencyType, Item::eTypeSub_Currency::PP) << "of all that isn't money";

  // The last one that his nation gets. He pays, and has what he bought.
  const Rpy_Shop_Buy bought{.lShopUID = 4,
                            .byShopType = EPP_SHOP,
                            .byCurPurchaseCount = 1,
                            .iCashGP = 8,
                            .lst_source = {{.iReward_PID = 1, .iReward_Cnt = 60}},
                            .lst_reward = {{.iReward_PID = 7, .iReward_Cnt = 2}}};
  UserData_Account::Recv_Rpy_Shop_Buy(bought);
  UserData_Account::Recv_Rpy_Shop_Buy(bought);
  EXPECT_THAT(Uids(EPP_SHOP), ElementsAre(3, 5, 2, 1, 4));
  EXPECT_EQ(product(4).countryBuyCurCount, 100);
  EXPECT_EQ(UserData_Account::MoneyPP(), 60);
  EXPECT_EQ(UserData_Account::MoneyGP_Plus(), 8);
  EXPECT_EQ(UserData_Account::GetHaveItemCount(7), 2);

  UserData_Account::Recv_Rpy_Shop_List({.byShopType = EPREVLIFE_PIECE_2, .lst_shop = {{.lShopUID = 8}}});
  EXPECT_EQ(UserData_Account::Shop()->GetProductData(EPREVLIFE_PIECE_2, 8)->shopType, EPREVLIFE_PIECE_2);
  UserData_Account::SetNavigationShopData();
  EXPECT_THAT(Uids(EPP_SHOP), ElementsAre(-1));
  EXPECT_THAT(Uids(EPREVLIFE_PIECE_2), ElementsAre(8)) << "each shop has a list of its own";
}

TEST_F(Content, AnOpenShopHearsWhatIsNew) {
  s_shopsShown = 0;
  UserData_Account::SetNavigationShopData();
  EXPECT_EQ(s_shopsShown, 0);
  WindowManager::OpenWindow("window/shop");
  player.Step(60);
  UserData_Account::SetNavigationShopData();
  EXPECT_EQ(s_shopsShown, 1);
  UserData_Account::Recv_Rpy_Shop_List({.byShopType = EPREVLIFE_PIECE_2});
  EXPECT_EQ(s_shopsShown, 1) << "those for pieces have a window of their own";
}

TEST_F(Content, PanelsLeadFromSheetToSheet) {
  const auto list = [](std::vector<TPanelBanner> banners) {
    const Rpy_PanelMissionList reply{.lst_panel_mission = std::move(banners)};
    UserData_PanelMission::Recv_Rpy_PanelMissionList(&reply);
  };
  const TPanelSheet open{.iSheetPID = 1,
                         .byState = 1,
                         .lst_panel_mission = {{.iMissionPID = 11, .iCurCount = 2, .byState = 1},
                                               {.iMissionPID = 12, .iCurCount = 1, .byState = 1}}};
  list({});
  UserData_PanelMission::Recv_Rpy_PanelMissionList(nullptr);
  EXPECT_EQ(UserData_PanelMission::GetCurPanelMission(), nullptr);
  list({{.iPanelPID = 2, .lst_panel_sheet = {{.iSheetPID = 4, .lst_panel_mission = {{.iMissionPID = 41}}}}},
        {.iPanelPID = 99},
        {.iPanelPID = 1, .lst_panel_sheet = {open}}});
  EXPECT_THAT(PanelPids(), ElementsAre(1, 2)) << "complete ones stand behind";
  list({{.iPanelPID = 5}});
  EXPECT_THAT(PanelPids(), ElementsAre(1, 2)) << "others come when he signs in again";

  const auto panel = UserData_PanelMission::GetCurPanelMission();
  const auto sheet = panel->GetCurPanelMissionSheet();
  ASSERT_EQ(sheet->PID(), 1);
  EXPECT_EQ(panel->GetConnectSheetData(true)->PID(), 2);
  EXPECT_EQ(panel->GetConnectSheetData(false), nullptr);
  EXPECT_EQ(UserData_PanelMission::GetConnectSheetData(1, *panel->FindPanelMissionSheetFromPID(3), true), nullptr)
      << "the next one is on another panel";
  EXPECT_TRUE(sheet->OnTakeAllButton());

  // The server has the sheet complete, but there are still rewards on it.
  TPanelSheet done = open;
  done.byState = 0;
  done.lst_panel_mission[0].iCurCount = 3;
  UserData_PanelMission::Recv_Rpy_PanelMission_Complete(
      {.iPanelMissionPID = 12, .lst_next_mission = {{.iPanelPID = 1, .lst_panel_sheet = {done}}}});
  EXPECT_TRUE(sheet->IsSheetComplete());
  EXPECT_FALSE(sheet->IsComplete());
  UserData_PanelMission::Recv_Rpy_PanelMission_Complete_All({.lst_complete_mission_pid = {11, 41}});
  EXPECT_TRUE(panel->IsSheetComplete(1));
  EXPECT_FALSE(sheet->OnTakeAllButton());
  EXPECT_EQ(panel->GetCurPanelMissionSheet(), sheet) << "he goes on by himself";

  UserData_Account::Recv_Rpy_PanelMission_Complete({.lst_mission_reward = {{.iReward_PID = 1, .iReward_Cnt = 3}},
                                                    .lst_sheet_reward = {{.iReward_PID = 7, .iReward_Cnt = 4}}});
  EXPECT_EQ(UserData_Account::MoneyPP(), 3);
  EXPECT_EQ(UserData_Account::GetHaveItemCount(7), 4);
  EXPECT_EQ(UserData_PanelMission::GetRewardName({.pid = 1}), "Doubloon");
  EXPECT_EQ(UserData_PanelMission::GetRewardName({.type = MasterData_Reward::ObjectType::Card, .pid = 1}),
            "First mate");
  EXPECT_EQ(UserData_PanelMission::GetRewardName({.type = MasterData_Reward::ObjectType::Card, .pid = 6}), "");
}

TEST_F(Content, NothingOfItIsLeftForTheNextPlayer) {
  UserData_Notice::Recv_Rpy_Popup_Notice({.lst_popup_notice = {{1, "a"}}});
  UserData_Attendance::Recv_Rpy_Attention_List({.lst_daily_attendance_reward = {{.iReward_PID = 1}}});
  const Rpy_PanelMissionList panels{.lst_panel_mission = {{.iPanelPID = 1}}};
  UserData_PanelMission::Recv_Rpy_PanelMissionList(&panels);
  UserData_Account::Recv_Rpy_Shop_List({.byShopType = EPP_SHOP, .lst_shop = {{.lShopUID = 1}}});

  UserData_Account::DoLogOut();
  EXPECT_EQ(UserData_Notice::TryGetNextUrl(), std::nullopt);
  EXPECT_FALSE(UserData_Attendance::CanRecvDailyAttendance());
  EXPECT_FALSE(UserData_Attendance::IsRecvData());
  EXPECT_THAT(PanelPids(), IsEmpty());
  EXPECT_THAT(Uids(EPP_SHOP), IsEmpty());
}
