#include <set>

#include "data/WarPlanTable.h"
#include "model/battles/BattlePlayData.h"
#include "model/battles/UserData_ReplayBattle.h"
#include "net/records/WarBattle.h"
#include "server/FightingAccount.h"

namespace {
constexpr int c_resolve = 13, c_pass = 22;

class WarTest : public FightingAccount {
 protected:
  WarTest() { Ann().Give(c_resolve, 100); }

  // Frames go by until nothing is left to do.
  void Wait(int64_t seconds) {
    time.WindOn(seconds);
    const auto isBehind = [this] {
      return db.Get<bool>("SELECT 1 FROM war WHERE clock BETWEEN 1 AND ?", time.Now()) ||
             db.Get<bool>("SELECT 1 FROM war_base WHERE clock BETWEEN 1 AND ?", time.Now()) ||
             db.Get<bool>("SELECT 1 FROM war_fight WHERE winner < 0");
    };
    while (isBehind()) servers.Pump();
  }
  TWarBase Listed(EDEF_WAR_TYPE type) {
    for (TWarBase& war : caller.Ask(Req_War_List{}).lst_war)
      if (war.byWarType == type) return std::move(war);
    ADD_FAILURE() << "there is always one";
    return {};
  }
  int64_t Join(EDEF_WAR_TYPE type = EWAR_TYPE_NATION_MATCH) {
    const int64_t uid = Listed(type).lWarUID;
    EXPECT_EQ(caller.Ask(Req_War_Join{uid}).byRet, EWAR_RESULT_SUCCESS);
    return uid;
  }
  int Declare(int64_t war, int base, EWAR_DECLARE_TYPE type) {
    return caller.Ask(Req_War_Battle_Declare{war, base, static_cast<uint8_t>(type), c_deck}).byRet;
  }
  int Help(int64_t war, int base, EWAR_DECLARE_TYPE type) {
    return caller.Ask(Req_War_Battle_Join{war, base, static_cast<uint8_t>(type), c_deck}).byRet;
  }
  // All that he can do at this moment; how many decks he has sent.
  int DoEverything(int64_t war) {
    int sent = 0;
    for (const TWar_BasePos& base : caller.Ask(Req_War_Simple_Info{war}).lst_basepos) {
      for (const auto type : {EWAR_BATTLE_DECLARE_ATK, EWAR_BATTLE_DECLARE_DEF})
        sent += Declare(war, base.iBasePosPID, type) == EWAR_RESULT_SUCCESS;
      for (const auto type : {EWAR_BATTLE_ATK_JOIN, EWAR_BATTLE_DEF_JOIN})
        sent += Help(war, base.iBasePosPID, type) == EWAR_RESULT_SUCCESS;
    }
    return sent;
  }
  // All fights of the battles that he was in look the same on his device.
  int Watch(int64_t war) {
    int watched = 0;
    for (const TWar_BasePos_BattleLog& battle : caller.Ask(Req_War_MyBattle_Log{war}).lst_battle_log) {
      const auto fights = caller.Ask(Req_War_User_BattleLog{war, battle.iBasePosPID, battle.iBattleSeq});
      bool isHisAmongThem = false;
      for (const TWar_User_BattleLog& fight : fights.lst_user_battle_log) {
        isHisAmongThem |= fight.lAtkUserNo == no || fight.lDefUserNo == no;
        const auto replay = caller.Ask(Req_War_Battle_Replay{fight.lLogUID, {}});
        UserData_WarStage stage;
        stage.Recv_Rpy_War_Battle_Replay(replay);
        const auto seen = stage.CreateBattlePlayData();
        EXPECT_TRUE(seen && !seen->isResultMissMatch()) << fight.strAtkUserName << " against " << fight.strDefUserName;
        ++watched;
      }
      EXPECT_TRUE(isHisAmongThem);
    }
    return watched;
  }
};

class WholeWarTest : public WarTest, public testing::WithParamInterface<int> {};
}  // namespace

// Each nation, and a team.
INSTANTIATE_TEST_SUITE_P(Sides, WholeWarTest, testing::Values(1, 2, 3, 4, 0));

TEST_P(WholeWarTest, IsLivedThroughToTheClaimedReward) {
  const auto type = GetParam() ? EWAR_TYPE_NATION_MATCH : EWAR_TYPE_TEAM_MATCH;
  if (GetParam()) db.Do("UPDATE player SET country = ? WHERE no = ?", GetParam(), no);
  const int64_t uid = Join(type);
  EXPECT_GT(caller.Ask(Req_War_Info{uid}).lWarEnd_RemainTime, 1190) << "he comes to its beginning";
  EXPECT_EQ(caller.Ask(Req_War_Finish_Result{uid}).byRet, EWAR_RESULT_NOT_FINISH);
  int sent = 0, told = 0, won = 0, chances = 0;
  for (int second = 0; second < 1200; second += 15, Wait(15)) {
    const int now = DoEverything(uid);
    sent += now;
    chances += now > 0;
    for (const auto& result : caller.Ask(Req_War_Info{uid}).lst_battle_result) {
      ++told;
      won += result.byWin;
    }
  }
  EXPECT_GT(chances, 12) << "there is something to do all the time";
  Wait(1);
  EXPECT_LE(told, sent);
  EXPECT_GE(sent, 15);
  EXPECT_GT(won, 0);
  EXPECT_GE(Watch(uid), sent);

  const auto result = caller.Ask(Req_War_Finish_Result{uid});
  ASSERT_EQ(result.byRet, EWAR_RESULT_SUCCESS);
  EXPECT_GE(result.iUserScore, 10 * won);
  const int points = Ann().HaveOf(Item::eTypeSub_Exp::War);
  const auto reward = caller.Ask(Req_War_Reward{uid});
  ASSERT_EQ(reward.byRet, EWAR_RESULT_SUCCESS);
  EXPECT_GT(reward.iWarPoint, points);
  EXPECT_EQ(caller.Ask(Req_War_Reward{uid}).byRet, EWAR_RESULT_ALREADY_REWARD_RECV);
  EXPECT_NE(Listed(type).lWarUID, uid);
}

TEST_F(WarTest, WhoHasAPassComesFirst) {
  const int64_t first = Join();
  Wait(1200);
  EXPECT_EQ(Listed(EWAR_TYPE_NATION_MATCH).byWarState, EWAR_RESULT_MAINTAIN) << "until he has his reward";
  EXPECT_EQ(caller.Ask(Req_War_Reward{first}).byRet, EWAR_RESULT_SUCCESS);
  const TWarBase next = Listed(EWAR_TYPE_NATION_MATCH);
  EXPECT_EQ(next.byWarState, EWAR_NATION_MATCH_FIRST_JOIN);
  EXPECT_GT(next.lRemainTime, 30);
  db.Do("DELETE FROM item WHERE player = ? AND pid = ?", no, c_pass);
  EXPECT_EQ(caller.Ask(Req_War_Nation_Match_Join_Check{next.lWarUID}).byRet, EWAR_RESULT_NOT_HAVE_FIRST_JOIN_TICKET);
  EXPECT_EQ(caller.Ask(Req_War_Join{next.lWarUID}).byRet, EWAR_RESULT_NOT_HAVE_FIRST_JOIN_TICKET);
  Ann().Give(c_pass, 1);
  EXPECT_EQ(caller.Ask(Req_War_Nation_Match_Join_Check{next.lWarUID}).byRet, EWAR_RESULT_CAN_FIRST_JOIN);
  const auto joined = caller.Ask(Req_War_Join{next.lWarUID});
  EXPECT_EQ(joined.byRet, EWAR_RESULT_SUCCESS);
  EXPECT_EQ(joined.tSource_War_Ticket.iReward_DeltaCnt, -1);
  EXPECT_EQ(Listed(EWAR_TYPE_NATION_MATCH).byWarState, EWAR_PLAYING) << "he needn't wait for the others";
}
