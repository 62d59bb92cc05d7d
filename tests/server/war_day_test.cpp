/*
 * Checks what a player meets of wars outside the battles: badges, quests, profiles, grades, medals
 * and the reminder on the device. The tests ask the server as Ann, move its clock on, and compare
 * the answers with master data or with what she then owns. Several of them depend on order,
 * because a login or a claimed reward changes what the next question answers.
 */
#include "framework/base/TimeUtil.h"
#include "model/war/UserData_War.h"
#include "net/records/Friend.h"
#include "server/WarringAccount.h"
#include "server/daily/Events.h"
#include "server/neighbours/Neighbour.h"
#include "server/war/WarGrades.h"
#include "server/war/WarPrizes.h"

// What the rest of the game knows of a player's war.
namespace {
class WarDayTest : public WarringAccount {
 protected:
  // Badges that speak of wars.
  int Badge() {
    // The badge is read from the header of the last reply, so something has to be asked first.
    caller.Ask(Req_C2S_Sync{});
    // Alarm n is bit n - 1, so alarm 3 has the value 4. The lowest alarm in the range wins, and 0
    // means there is none.
    for (int alarm = EALARM_WAR_READY; alarm <= EALARM_RESULT_MAINTAIN; ++alarm)
      if (caller.header.iAlarm & 1 << (alarm - 1)) return alarm;
    return 0;
  }
  int CountOf(int quest) {
    for (const TQuest& each : caller.Ask(Req_Quest_List{}).lst_quest)
      if (each.iQuestPID == quest) return each.iCurCount;
    // Tells a quest that isn't in the list from one whose count is still 0.
    return -1;
  }
  void GiveWarPoints(int count) { Ann().Give(MasterTable_Item::GetExpItem(Item::eTypeSub_Exp::War)->PID, count); }
};

struct Reminders : NotificationContext {
  void SendWarNotification(const WarSchedule& war) override { planned.push_back(war); }
  std::vector<WarSchedule> planned;
};
}  // namespace

TEST_F(WarDayTest, TheLobbyTellsOfHisWarUntilHeHasHisReward) {
  const auto rename = [&] { return caller.Ask(Req_Change_NickName{"Mary"}).byRet; };
  EXPECT_EQ(Badge(), 0);
  const int64_t war = Join();
  EXPECT_EQ(Badge(), EALARM_WAR_PLAYING);
  EXPECT_EQ(caller.Ask(Req_Login{.strUserID = std::string("Ann")}).lJoinWarUID, war);
  // A war lasts 1200 seconds; one more makes sure that it is over.
  Wait(1201);
  EXPECT_EQ(Badge(), EALARM_RESULT_MAINTAIN);
  EXPECT_EQ(rename(), ECHAGNE_NICKNAME_JOINED_WAR) << "its logs know her as Ann";
  // The expected medals depend on the place her nation took, so the result must be asked for while
  // the war still waits for its claim.
  const auto* nations = MasterTable_War::GetData(1)->GetWarReward(WarDefine::WAR_RESULT_REWARD_TYPE::COUNTRY,
                                                                  caller.Ask(Req_War_Finish_Result{war}).byCountryRank);
  EXPECT_EQ(caller.Ask(Req_War_Reward{war}).byRet, EWAR_RESULT_SUCCESS);
  // Compares with all the silver she owns, which works only because she starts without any.
  EXPECT_EQ(Ann().Have(EITEM_PID_SILVER_MEDAL), nations->siverMedalQty) << "she has only watched";
  EXPECT_EQ(Badge(), 0);
  EXPECT_EQ(rename(), ECHANGE_NICKNAME_RESULT_SUCCESS);
}

TEST_F(WarDayTest, QuestsAndProfilesCountItsBattles) {
  const int64_t war = Join();
  int sent = DoEverything(war);
  EXPECT_GT(sent, 0);
  EXPECT_EQ(CountOf(6), sent) << "today";
  EXPECT_EQ(CountOf(103), sent) << "this week";
  EXPECT_EQ(caller.Ask(Req_User_Profile{no}).tUserProfile.tBaseProfile.iWarBattleCount, sent);
  const auto told = caller.Ask(Req_User_Battle_Profile{no});
  EXPECT_EQ(told.lst_war_used_card_top5, (std::vector<int32_t>{103, 105, 202, 206, 403})) << "all as often";
  EXPECT_EQ(told.lst_war_used_deck_skill_top3, std::vector<int32_t>{1});
  float sum = 0;
  for (const TCard_UseRate& colour : told.lst_war_used_card_attribute_rate) sum += colour.fRate;
  // The shares are percentages in floats, so their sum may miss 100 by a little.
  EXPECT_NEAR(sum, 100, 0.1);

  const Neighbour best = Neighbour::All().back(), worst = Neighbour::All().front();
  EXPECT_GT(caller.Ask(Req_User_Profile{best.no}).tUserProfile.tBaseProfile.iWarBattleCount, 1000);
  EXPECT_EQ(caller.Ask(Req_User_Battle_Profile{best.no}).lst_war_used_card_top5.size(), 5U);
  EXPECT_TRUE(caller.Ask(Req_User_Battle_Profile{worst.no}).lst_war_used_card_top5.empty()) << "he has never fought";
}

TEST_F(WarDayTest, TheHighestGradesAreForTheBest) {
  const auto login = [&] { return caller.Ask(Req_Login{.strUserID = std::string("Ann")}); };
  // Counts how many in the ranking hold each grade. The highest three go by place: 3, 7 and 20 of
  // them, 30 in all.
  std::map<int, int> count;
  for (const TRank& each : caller.Ask(Req_Rank{ERANK_WAR_GRADE, 0}).lst_rank) ++count[each.iLevel];
  EXPECT_EQ(count[16], 3);
  EXPECT_EQ(count[15], 7);
  EXPECT_EQ(count[14], 20);
  EXPECT_GT(count[13], 0);

  GiveWarPoints(14400);
  EXPECT_EQ(login().byCur_WarGrade, 13);
  const auto profile = caller.Ask(Req_War_Profile{});
  ASSERT_EQ(profile.lst_expectation_war_grade_info.size(), 16U);
  // The list starts with grade 1 at index 0, so index 13 is grade 14, the next one for her.
  EXPECT_EQ(profile.iNextLevelRemainWarPoint, profile.lst_expectation_war_grade_info[13].iWarPoint - 14400);
  // Brings her to exactly the points of grade 16: what she has cancels out the 14400.
  GiveWarPoints(profile.lst_expectation_war_grade_info[15].iWarPoint - 14400);
  // Kept in a variable because a login also marks the grade as seen; asking once for each value
  // would lose the old one.
  const auto news = login();
  EXPECT_EQ(std::pair(news.byBefore_WarGrade, news.byCur_WarGrade), std::pair(uint8_t{13}, uint8_t{16}));
  EXPECT_EQ(login().byBefore_WarGrade, 16) << "he has seen it";
}

TEST_F(WarDayTest, OnSomeDaysThereAreMoreMedals) {
  const War war{.uid = 1, .plan = 1};
  // Answers the gain of one award and not the total, so it can be called again although the medals
  // add up.
  const auto medals = [&] {
    Member ann = Ann();
    const int before = ann.Have(EITEM_PID_SILVER_MEDAL);
    WarPrizes::Award(ann, war, {.byCountryRank = 1, .fUserRankRate = 0.5F});
    return ann.Have(EITEM_PID_SILVER_MEDAL) - before;
  };
  // Taken today, which has to be a day without the event. The loop below then moves on day by day
  // until a value of 100 is raised.
  const int usual = medals();
  EXPECT_GT(usual, 0);
  while (LiveEvent::Raised(time.Now(), &MasterData_EventPlan::moreMedals, 100) == 100) time.WindOn(86400);
  // Multiplied before it is divided, so an odd number is rounded down only once: 5 would become 7.
  EXPECT_EQ(medals(), usual * 3 / 2);
}

TEST_F(WarDayTest, HisDeviceRemindsHimOfItsEnd) {
  ReadLists();
  // Has to exist before the answer to joining is handled, as that is when the reminder gets
  // planned.
  Reminders reminders;
  const int64_t war = Listed(EWAR_TYPE_NATION_MATCH).lWarUID;
  // The war's end counts from the moment of joining, so these ten minutes mustn't shorten it.
  Wait(600);  // he reads what it is about
  const auto joined = caller.Ask(Req_War_Join{war});
  UserData_War::Recv_Rpy_War_List(caller.heard.Find<Rpy_War_List>()->lst_war);
  UserData_War::Recv_Rpy_War_Join(joined);
  EXPECT_EQ(UserData_War::CountryWarInfo()->WarState(), WarDefine::WAR_STATE::WAR_PLAYING);
  ASSERT_EQ(reminders.planned.size(), 1U);
  const auto end = DateTime::Parse(reminders.planned[0].endTime);
  ASSERT_TRUE(end) << reminders.planned[0].endTime;
  const DateTime real = TimeUtil::UNIXtoDateTime(time.Now() + 1200);
  // The reminder may be early by less than a minute but never late. For a real end at 12:20:30,
  // anything after 12:19:30 and up to 12:20:30 will do.
  EXPECT_LE(*end, real);
  EXPECT_GT(*end + TimeSpan::FromSeconds(60), real);
}
