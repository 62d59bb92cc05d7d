/*
 * Reports deeds to Ann's account and checks that quests can be finished, are paid once and begin
 * anew. The fixture feeds the server's answers into UserData_MyQuest, the model that the player's
 * game shows, so model and server can be compared after a payment. A text of all quests serves for
 * this comparison.
 */
#include "data/CardTables.h"
#include "data/LevelTables.h"
#include "model/content/UserData_Quest.h"
#include "net/records/Battle.h"
#include "server/KnownAccount.h"
#include "server/LocalDay.h"

namespace {
class QuestsTest : public AccountTest {
 protected:
  QuestsTest() {
    day.WindOnToWeekday(1);
    ReadLists();
    ReadQuests();
  }

  Rpy_Quest_List ReadQuests() {
    auto reply = caller.Ask(Req_Quest_List{});
    UserData_MyQuest::Recv_Rpy_Quest_List(reply);
    return reply;
  }
  // What the player's game shows of all quests.
  static std::string Shown() {
    std::ostringstream shown;
    for (int type = EQUEST_DAILY; type <= EQUEST_SPECIAL; ++type)
      for (const auto& quest : UserData_MyQuest::GetMyQuestList(static_cast<EQUEST_TYPE>(type)))
        shown << quest->m_questPID << ' ' << (quest->IsComplete() ? "finished" : quest->GetProgressText()) << '\n';
    return shown.str();
  }
  // The text has to be taken first, since ReadQuests overwrites the model with the server's list.
  void ExpectToShowWhatTheServerSays() {
    const std::string shown = Shown();
    ReadQuests();
    EXPECT_EQ(shown, Shown());
  }
  int Complete(int quest) {
    const auto reply = caller.Ask(Req_Quest_Complete{quest});
    // A refused request must leave the model as it was.
    if (reply.byRet == EQUEST_RESULT_SUCCESS) UserData_MyQuest::Recv_Rpy_Quest_Complete(reply);
    return reply.byRet;
  }
  void DoDailyQuests() {
    Ann().Report(eDeed::Won, EGAME_MAP_NORMAL_DUNGEON, 3);
    Ann().Report(eDeed::Fought, EGAME_MAP_ARENA);
    Ann().Report(eDeed::EnhancedCard);
    Ann().Report(eDeed::Summoned);
    ReadQuests();
  }
  bool HasBadge() {
    // The sync is asked for its header, which brings the alarms up to date.
    caller.Ask(Req_C2S_Sync{});
    // Alarms are numbered from 1 and their bits from 0, so alarm 3 would be bit 2, of value 4.
    return caller.header.iAlarm & 1 << (EALARM_MISSION - 1);
  }

  LocalDay day{time};
};
}  // namespace

TEST_F(QuestsTest, OnesRewardComesOnceADay) {
  EXPECT_EQ(Complete(1), EQUEST_RESULT_NOT_ENOUGH_COMPLETE_CONDITION);
  EXPECT_EQ(Complete(4711), EQUEST_RESULT_INVALID_QUEST);
  EXPECT_FALSE(HasBadge());
  // The second round finds the same quests open again after midnight.
  for (int i = 0; i < 2; ++i) {
    DoDailyQuests();
    EXPECT_TRUE(HasBadge());
    EXPECT_TRUE(UserData_MyQuest::ExistCanRecvDailyQuest());
    const int had = Ann().Have(EITEM_PID_PP);
    EXPECT_EQ(Complete(1), EQUEST_RESULT_SUCCESS);
    EXPECT_GT(Ann().Have(EITEM_PID_PP), had);
    EXPECT_EQ(Complete(1), EQUEST_RESULT_ALREAY_COMPLETED);
    ExpectToShowWhatTheServerSays();

    const auto rest = caller.Ask(Req_All_Quest_Complete{EQUEST_DAILY});
    EXPECT_EQ(rest.lst_complete_quest_pid.size(), 3u);
    UserData_MyQuest::Recv_Rpy_All_Quest_Complete(rest);
    ExpectToShowWhatTheServerSays();
    // Nothing is left for this request, yet the quest fetched by EQUEST_DAILY_ACCURE can still be
    // completed: the request for the daily quests does not pay it.
    EXPECT_EQ(caller.Ask(Req_All_Quest_Complete{EQUEST_DAILY}).byRet, EQUEST_RESULT_NOT_ENOUGH_COMPLETE_CONDITION);
    EXPECT_EQ(Complete(UserData_MyQuest::GetCurAccureQuest(EQUEST_DAILY_ACCURE)->m_questPID), EQUEST_RESULT_SUCCESS);
    EXPECT_FALSE(HasBadge());
    day.WindOnTo(0);
    EXPECT_FALSE(HasBadge()) << "all begin anew at midnight";
  }
}

TEST_F(QuestsTest, EveryQuestCanBeDone) {
  DoEverything();
  for (int pid = 10100; pid < 10130; ++pid)
    db.Do("INSERT OR REPLACE INTO stage(player, pid, stars, clears) VALUES(?, ?, 3, 1)", no, pid);
  MasterTable_Card::IterateTable([&](const MasterData_Card& card) { Ann().GiveCard(card.PID); });
  Ann().GainShipExp(MasterTable_BarqueLevel::GetData(60)->expBegin);
  ReadQuests();
  std::set<int> left;
  MasterTable_Quest::IterateTable([&](const MasterData_Quest& quest) { left.insert(quest.PID); });
  for (int type = EQUEST_DAILY; type <= EQUEST_SPECIAL; ++type)
    while (true) {
      // Payment can open the next quest of a chain, so each kind is asked for again until the
      // server refuses.
      const auto done = caller.Ask(Req_All_Quest_Complete{static_cast<uint8_t>(type)});
      if (done.byRet != EQUEST_RESULT_SUCCESS) break;
      for (const int pid : done.lst_complete_quest_pid) left.erase(pid);
      UserData_MyQuest::Recv_Rpy_All_Quest_Complete(done);
      ExpectToShowWhatTheServerSays();  // and the next of a chain
    }
  EXPECT_THAT(left, testing::IsEmpty());
}
