#include <gtest/gtest.h>

#include "framework/windows/WinKinds.h"
#include "framework/windows/WindowManager.h"
#include "model/account/LevelUpWindows.h"
#include "model/war/UserData_War.h"
#include "net/records/Common.h"
#include "net/records/Login.h"
#include "net/records/WarBattle.h"
#include "net/records/WarMap.h"
#include "support/AccountPlayer.h"

namespace {
// The windows that show how far the player has come, as far as the account cares.
class WinBarqueLevelUp : public WinPopupBase {
 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override {
    WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
    m_shown = std::dynamic_pointer_cast<WinBarqueLevelUpOpenParam>(args);
  }
  void onClosed() override {
    WinPopupBase::onClosed();
    m_shown->onClosedWinLevelUp();
  }

 private:
  std::shared_ptr<WinBarqueLevelUpOpenParam> m_shown;
  SCENE_FIELDS(WinPopupBase)
};
class WinWarRankUp : public WinPopupBase {
  SCENE_FIELDS(WinPopupBase)
};
REGISTER_SCENE_CLASS(WinBarqueLevelUp)
REGISTER_SCENE_CLASS(WinWarRankUp)
}  // namespace

TEST(WarResults, AreToldOneAfterTheOther) {
  AccountPlayer player(
      {{"User_Level_Table.csv", "PID,expBegin,expNext,Force,BP,WP\n1,0,100,20,5,5\n2,100,100,25,5,5\n3,200,100,30,5,5"},
       {"Item_Table.csv", "PID,typeMain,typeSub\n1,CURRENCY_ITEM,1\n7,COMPOSITE_ITEM,0\n8,EXP_ITEM,1\n9,EXP_ITEM,4"},
       {"Card_Level_Table.csv", "PID,expBegin,expNext\n1,0,100"},
       {"Card_Table.csv", "PID,cardName,initLevelMax\n7,One,40"},
       {"War_Rank_Table.csv", "PID,reqRankPoint,nextReqRankPoint,deckQty\n1,0,120,20\n2,120,50,22"}},
      {{"config/windows.xml", R"(
          <AppDataWindow>
            <objectData guid="Ship" path="window/ship" type="WinBarqueLevelUp"/>
            <objectData guid="Grade" path="window/grade" type="WinWarRankUp"/>
          </AppDataWindow>)"},
       {"window/ship.xml", "<WinBarqueLevelUp name='Ship'/>"},
       {"window/grade.xml", "<WinWarRankUp name='Grade'/>"}});
  UserData_Account::Recv_Rpy_GS_Login({.lUserExp = 50, .byWarGrade = 1, .iWarPoint = 100});

  // Totals grow from battle to battle; the points of both count.
  const auto battle = [](int points, int items) {
    return TWar_Battle_Result{.lst_reward = {{.iReward_PID = 9, .iReward_Cnt = points, .iReward_DeltaCnt = 10},
                                             {.iReward_PID = 7, .iReward_Cnt = items, .iReward_DeltaCnt = 1}}};
  };
  Rpy_War_Info reply{.byWarGrade = 2, .lst_battle_result = {battle(110, 1), battle(120, 2)}};
  reply.lst_battle_result[1].lst_reward.push_back({.iReward_PID = 8, .iReward_Cnt = 110, .iReward_DeltaCnt = 60});
  reply.lst_battle_result[1].lst_reward.push_back(
      {.byReward_Type = EREWARD_CARD, .iReward_PID = 7, .iReward_DeltaCnt = 1});
  UserData_Account::Recv_Rpy_War_Info(reply);
  EXPECT_EQ(UserData_Account::GetHaveItemCount(7), 2);
  EXPECT_EQ(UserData_Account::GetCardGroup(7)->haveCount(), 1) << "a card is no item, whatever their numbers";
  EXPECT_EQ(UserData_Account::barqueLevel(), 2);
  EXPECT_EQ(UserData_Account::ForceCount(), 25) << "a new level brings back all strength";
  player.Step(3);
  EXPECT_TRUE(player.Sees("Ship"));
  EXPECT_FALSE(player.Sees("Grade"));
  EXPECT_EQ(UserData_Account::GetWarRank()->PID, 2) << "he has it already";

  WindowManager::CloseTopMostWindow();
  player.Wait(1);
  EXPECT_TRUE(player.Sees("Grade"));

  UserData_Account::Recv_Rpy_War_Info({.byWarGrade = 2, .lst_battle_result = {battle(120, 2)}});
  EXPECT_EQ(UserData_Account::warRankData()->warPoint(), 120) << "what a login has told already isn't counted again";
  EXPECT_EQ(UserData_Account::GetWarRank()->PID, 2);

  WindowManager::CloseAllWindows();
  UserData_Account::Recv_Rpy_War_Info(
      {.byWarGrade = 2,
       .lst_battle_result = {{.lst_reward = {{.iReward_PID = 9, .iReward_Cnt = 110, .iReward_DeltaCnt = -10}}}}});
  EXPECT_EQ(UserData_Account::GetWarRank()->PID, 1) << "what was taken away counts, too";
  player.Wait(1);
  EXPECT_FALSE(player.Sees("Grade"));

  const auto change = UserData_Account::Recv_Rpy_War_Reward(
      {.iWarPoint = 150,
       .iUnionExp = 30,
       .lst_reward = {{.iReward_PID = 7, .iReward_Cnt = 5}, {.iReward_PID = 8, .iReward_Cnt = 210}}});
  EXPECT_EQ(change.prevPoint, 110);
  EXPECT_EQ(change.point, 150);
  EXPECT_EQ(UserData_Account::GetHaveItemCount(7), 5);
  EXPECT_EQ(UserData_Account::ForceCount(), 30) << "the reward has brought a new level, too";
}

TEST(WarResults, TheWarsHearWhatTheServerTellsAboutThem) {
  const auto tell = [] {
    UserData_Account::Recv_Rpy_War_List({.lst_war = {{.lWarUID = 1}, {.lWarUID = 2, .byWarType = 1}}});
    UserData_Account::Recv_Rpy_War_Join({.lWarUID = 2});
    UserData_Account::Recv_Rpy_War_Status({.lWarUID = 2});
    UserData_Account::Recv_Rpy_War_Rank({.byWarRankType = EWAR_RANK_USER, .tMyRank = {.iRank = 3}});
    UserData_Account::Recv_Rpy_War_Battle_Join_UserList({.lst_userlist = {{.strUserName = "Tern"}}});
    UserData_Account::Recv_Rpy_War_Finish_Result({.lWarUID = 2});
    UserData_Account::Recv_Rpy_War_Reward({.lWarUID = 2});
  };
  tell();
  EXPECT_TRUE(UserData_War::IsNotExistWar()) << "nobody is signed in";
  AccountPlayer player({});
  tell();
  EXPECT_EQ(UserData_War::TeamWarInfoListCount(), 1);
  ASSERT_TRUE(UserData_War::CountryWarInfo());
  EXPECT_TRUE(UserData_War::CountryWarInfo()->IsUserJoin());
  EXPECT_EQ(UserData_War::WarStatus()->reply.lWarUID, 2);
  EXPECT_EQ(UserData_War::WarRankList()->GetIWarRankList(EWAR_RANK_USER).iRank, 3);
  EXPECT_EQ(UserData_War::WarBattleJoinUserList().GetWarBattleJoinUserList().size(), 1u);
  EXPECT_TRUE(UserData_War::WarResultInfo()->RewardRecv());
}
