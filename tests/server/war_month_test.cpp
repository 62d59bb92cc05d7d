#include "server/LocalDay.h"
#include "server/WarringAccount.h"

// Somebody who fights in one war a day, as long as his resolve lasts. DAYS=28 lets him do so for four weeks.
namespace {
class WarMonthTest : public WarringAccount {
 protected:
  WarMonthTest() { db.Do("UPDATE item SET count = 0 WHERE player = ? AND pid = ?", no, c_resolve); }

  void Note(const std::vector<TReward>& rewards) {
    for (const TReward& reward : rewards)
      if (reward.byReward_Type == EREWARD_ITEM && reward.iReward_DeltaCnt > 0)
        earned[reward.iReward_PID] += reward.iReward_DeltaCnt;
  }
  // He looks at the map once a minute.
  void FightAWar() {
    const int64_t war = Join();
    EXPECT_EQ(db.Get<int>("SELECT count(DISTINCT war) FROM war_player"), 1) << "the last one is forgotten";
    for (int minute = 0; minute < 20; ++minute, Wait(60)) {
      for (const int speech : {1030, 1031})
        if (!Ann().Have(c_resolve) && Ann().Have(speech)) caller.Ask(Req_Item_Use{speech, 1});
      if (Ann().Have(c_resolve)) decks += DoEverything(war);
    }
    Wait(1);
    const auto reward = caller.Ask(Req_War_Reward{war});
    ASSERT_EQ(reward.byRet, EWAR_RESULT_SUCCESS);
    Note(reward.lst_reward);
    EXPECT_EQ(caller.Ask(Req_War_Reward{war}).byRet, EWAR_RESULT_ALREADY_REWARD_RECV);
  }
  void Claim() {
    for (const auto type : {EQUEST_DAILY, EQUEST_WEEKLY})
      Note(caller.Ask(Req_All_Quest_Complete{static_cast<uint8_t>(type)}).lst_reward);
  }
  // In all tables of the server's memory, without what has its own limit for each player or day.
  int64_t Rows() {
    int64_t sum = 0;
    for (const auto& [table] : db.All<std::string>("SELECT name FROM sqlite_schema WHERE type = 'table' AND name NOT "
                                                   "IN ('reply', 'deed', 'card', 'sqlite_sequence')"))
      sum += db.Get<int64_t>("SELECT count(*) FROM " + table);
    return sum;
  }

  LocalDay day{time};
  std::map<int, int> earned;  // by item
  int decks = 0;
};
}  // namespace

TEST_F(WarMonthTest, OneWarADayPaysAsMuchAsTheRestOfIt) {
  const char* wanted = std::getenv("DAYS");
  const int days = wanted ? std::atoi(wanted) : 7;
  int64_t rows = 0;
  for (int i = 0; i < days; ++i) {
    day.WindOnTo(12);
    FightAWar();
    Claim();
    if (i == 1) rows = Rows();
  }
  std::ostringstream all;
  all << decks << " decks; ";
  for (const auto& [item, count] : earned) all << count << " of " << item << ", ";
  SCOPED_TRACE(all.str());
  if (wanted) std::cout << all.str() << '\n';
  EXPECT_GT(decks, 10 * days) << "his resolve lasts";
  // The rest of a day brings 16,800 PP, 4 silver and 1 gold medal. The shops offer 50 and 6 medals' worth of things.
  const struct {
    int item, min, max;
  } gains[] = {{EITEM_PID_PP, 5000, 16'000}, {EITEM_PID_SILVER_MEDAL, 15, 50}, {EITEM_PID_GOLD_MEDAL, 1, 6}};
  for (const auto& [item, min, max] : gains) {
    EXPECT_GT(earned[item], min * days) << item;
    EXPECT_LT(earned[item], max * days) << item;
  }
  EXPECT_LT(Rows(), rows * 3 / 2) << "nothing is left over";
}
