#include "data/CardTables.h"
#include "data/NavigationTable.h"
#include "server/KnownAccount.h"

namespace {
class TutorialTest : public AccountTest {
 protected:
  Rpy_Navigation_Complete Finish(int lesson) {
    return caller.Ask(Req_Navigation_Complete{static_cast<uint8_t>(lesson)});
  }
};
}  // namespace

TEST_F(TutorialTest, EachLessonLeadsToTheNext) {
  ReadLists();
  EXPECT_EQ(Finish(6).byRet, ENVAIGATION_RESULT_NOT_STEP);
  EXPECT_EQ(Finish(5).byRet, ENAVIGATION_RESULT_INVALID_GACHA_INFO) << "nobody has come yet";
  caller.Ask(Req_Navigation_Gacha{});
  chance.draw = [](int limit) { return limit - 1; };
  const int shown = caller.Ask(Req_Navigation_Gacha{}).iGacha_CardPID;
  EXPECT_EQ(MasterTable_Card::GetData(shown)->rarityType, Card::eRarityType::SR);
  const auto drawn = Finish(5);
  EXPECT_EQ(drawn.tNewCard.iReward_PID, shown) << "the last one stays";
  UserData_Account::Recv_Rpy_Navigation_Gacha_Apply(drawn.tNewCard);
  EXPECT_EQ(caller.Ask(Req_Navigation_Gacha{}).byRet, ENAVIGATION_RESULT_ALREADY_COMPLETE);
  EXPECT_EQ(Finish(5).byRet, ENAVIGATION_RESULT_ALREADY_COMPLETE);
  EXPECT_EQ(Finish(6).tNewCard.iReward_PID, 0);
  const auto bought = Finish(7);
  EXPECT_EQ(bought.tNewCard.iReward_PID, MasterTable_Navigation::c_shopCardPID);
  UserData_Account::Recv_Rpy_Navigation_Shop_Buy(bought.tNewCard);
  ExpectToKnowWhatTheServerHas(*this);
  EXPECT_EQ(Finish(0).byRet, ENAVIGATION_RESULT_NOT_TUTORIAL_TYPE);
  EXPECT_EQ(Finish(99).byRet, ENAVIGATION_RESULT_NOT_TUTORIAL_TYPE);
}

// Whoever leaves in the middle begins again with a step that may be counted already.
TEST_F(TutorialTest, StepsOfANewAccountMayComeAgain) {
  db.Do("UPDATE player SET step = 4 WHERE no = ?", no);
  for (const int step : {1, 3, 2, 3, 4}) EXPECT_EQ(Finish(step).byRet, ENAVIGATION_RESULT_SUCCESS) << step;
  EXPECT_EQ(db.Get<int>("SELECT navigation FROM player WHERE no = ?", no), 4);
}

// The lantern and the shop had no lessons at first.
TEST_F(TutorialTest, WhoIsPastALessonFindsItsGiftsInHisMail) {
  const auto gifts = [&] {
    caller.Ask(Req_Attendance_List{});
    time.WindOn(86400);
    std::vector<int> cards;
    for (const TReward& reward : caller.Ask(Req_Mail_Recv_All{}).lst_reward)
      if (reward.byReward_Type == EREWARD_CARD) cards.push_back(reward.iReward_PID);
    return cards;
  };
  for (int step = 5; step <= 6; ++step) {
    caller.Ask(Req_Navigation_Gacha{});
    EXPECT_EQ(Finish(step).byRet, ENAVIGATION_RESULT_SUCCESS);
  }
  EXPECT_TRUE(gifts().empty());
  db.Do("UPDATE player SET navigation = 8 WHERE no = ?", no);
  EXPECT_EQ(gifts(), std::vector{MasterTable_Navigation::c_shopCardPID});
  EXPECT_TRUE(gifts().empty());
}
