/*
 * Plays wars through the server's requests and checks their rules, from joining and declaring
 * battles to rankings, rewards and the moment when a war is forgotten. Some tests live through a
 * war in steps of time; others write bases, battles or moments straight into the database to get a
 * rare situation, then ask as the player would. Several replies are also fed to the game's own
 * account and replay classes, to see that the device comes to the same state as the server. The
 * order of steps matters in nearly every test, since results are told once and a claim removes the
 * war.
 */
#include <set>

#include "model/account/LevelUpWindows.h"
#include "model/battles/BattlePlayData.h"
#include "model/battles/UserData_ReplayBattle.h"
#include "net/records/Mail.h"
#include "server/WarringAccount.h"
#include "server/cards/PlayerDecks.h"
#include "server/unions/Unions.h"
#include "server/war/WarCourse.h"
#include "server/war/WarGrades.h"
#include "server/war/WarMoves.h"
#include "server/war/WarPairs.h"
#include "server/war/WarPrizes.h"
#include "server/war/WarResults.h"

namespace {
class WarTest : public WarringAccount {
 protected:
  // The answer is lost, and a copy of the request hears the same again.
  template <class Req>
  auto AskTwice(const Req& request) {
    const auto reply = caller.Ask(request);
    // Counted after the first answer, so whatever the copy changes in the database shows up as a
    // difference.
    const int64_t changes = db.ChangesEver();
    // Without this the first reply would be found again and the copy would seem to have been
    // answered.
    caller.heard = {};
    caller.Say(request);
    const auto* again = caller.heard.template Find<std::decay_t<decltype(reply)>>();
    EXPECT_TRUE(again && *again == reply);
    EXPECT_EQ(db.ChangesEver(), changes);
    return reply;
  }
  // Ready for whatever a test wants to happen there. Homes are 1, 5, 12 and 16.
  void SetBase(int pid, int owner, EWAR_BASEPOS_STATE state = EBASE_POS_PEACE, int64_t clock = 0) {
    // Goes by the base alone and not by the war, so it touches that base in each war that is
    // stored. Left out, the last two values make it a base at peace.
    db.Do("UPDATE war_base SET owner = ?, state = ?, clock = ? WHERE pid = ?", owner, state, clock, pid);
  }
  // Asks as the player instead of reading the table, because the effect in the answer depends on
  // who is asking.
  TWar_BasePos See(int64_t war, int base) {
    return caller.Ask(Req_War_BasePos_Info{war, base}).tDetailBasePos.tBasePos;
  }
  // Nobody fights who hasn't come. Garrisons belong to nobody.
  void ExpectToHaveCome(int64_t war, int64_t fighter, const std::string& name, const std::string& unionName) {
    // Number 0 marks a garrison, which has a fixed name and no union.
    if (fighter) {
      EXPECT_TRUE(db.Get<bool>("SELECT 1 FROM war_deck WHERE war = ? AND player = ?", war, fighter)) << name;
    } else {
      EXPECT_EQ(name, "WAR_GARRISON");
      EXPECT_EQ(unionName, "");
    }
  }
  // All fights of the battles that he was in look the same on his device.
  int Watch(int64_t war) {
    // Counts all fights of those battles, those of other players too, so the sum may be higher
    // than the number of decks he has sent.
    int watched = 0;
    for (const TWar_BasePos_BattleLog& battle : caller.Ask(Req_War_MyBattle_Log{war}).lst_battle_log) {
      const auto fights = caller.Ask(Req_War_User_BattleLog{war, battle.iBasePosPID, battle.iBattleSeq});
      // One fight with him on either side is enough. A battle listed as his without any such fight
      // is a failure.
      bool isHisAmongThem = false;
      for (const TWar_User_BattleLog& fight : fights.lst_user_battle_log) {
        isHisAmongThem |= fight.lAtkUserNo == no || fight.lDefUserNo == no;
        ExpectToHaveCome(war, fight.lAtkUserNo, fight.strAtkUserName, fight.strAtkUnionName);
        ExpectToHaveCome(war, fight.lDefUserNo, fight.strDefUserName, fight.strDefUnionName);
        const auto replay = caller.Ask(Req_War_Battle_Replay{fight.lLogUID, {}});
        // A new stage for each fight, so nothing is left from the one before. The device's own
        // code builds the battle from the reply and says whether its result differs from the
        // server's.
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

// The parameter is the number of the nation to fight for. Since 0 is no nation, it selects the
// team war.
class WholeWarTest : public WarTest, public testing::WithParamInterface<int> {};
}  // namespace

// Each nation, and a team.
INSTANTIATE_TEST_SUITE_P(Sides, WholeWarTest, testing::Values(1, 2, 3, 4, 0));

TEST_P(WholeWarTest, IsLivedThroughToTheClaimedReward) {
  const auto type = GetParam() ? EWAR_TYPE_NATION_MATCH : EWAR_TYPE_TEAM_MATCH;
  // Has to happen before he joins, because a war of nations takes him in for the country he has
  // then.
  if (GetParam()) db.Do("UPDATE player SET country = ? WHERE no = ?", GetParam(), no);
  const int64_t uid = Join(type);
  EXPECT_GT(caller.Ask(Req_War_Info{uid}).lWarEnd_RemainTime, 1190) << "he comes to its beginning";
  EXPECT_EQ(caller.Ask(Req_War_Finish_Result{uid}).byRet, EWAR_RESULT_NOT_FINISH);
  int sent = 0, told = 0, won = 0, chances = 0;
  // 1200 seconds in steps of 15 are 80 rounds.
  for (int second = 0; second < 1200; second += 15, Wait(15)) {
    const int now = DoEverything(uid);
    sent += now;
    // Counts rounds and not decks: a round with three decks adds 3 to sent but 1 here.
    chances += now > 0;
    // Each result is told once, so adding up over the rounds counts none twice.
    for (const auto& result : caller.Ask(Req_War_Info{uid}).lst_battle_result) {
      ++told;
      won += result.iAddWarPoint > 0;
    }
  }
  EXPECT_GT(chances, 12) << "there is something to do all the time";
  Wait(1);
  // Not equal, as results of the last battles may be still untold; they come with the reward.
  EXPECT_LE(told, sent);
  EXPECT_GE(sent, 15);
  EXPECT_GT(won, 0);
  EXPECT_GE(Watch(uid), sent);

  const auto result = caller.Ask(Req_War_Finish_Result{uid});
  ASSERT_EQ(result.byRet, EWAR_RESULT_SUCCESS);
  // A won fight is worth 10 points. The score may be higher, because won counts only the fights he
  // has heard of.
  EXPECT_GE(result.iUserScore, 10 * won);
  // Must be read before the claim, since the reward's iWarPoint is the new total and not the gain.
  const int points = Ann().HaveOf(Item::eTypeSub_Exp::War);
  const auto reward = caller.Ask(Req_War_Reward{uid});
  ASSERT_EQ(reward.byRet, EWAR_RESULT_SUCCESS);
  EXPECT_GT(reward.iWarPoint, points);
  EXPECT_EQ(caller.Ask(Req_War_Reward{uid}).byRet, EWAR_RESULT_ALREADY_REWARD_RECV);
  // The claim frees the place in the list for the next war of this kind.
  EXPECT_NE(Listed(type).lWarUID, uid);
}

TEST_F(WarTest, WhoHasAPassComesFirst) {
  const int64_t first = Join();
  Wait(1200);
  EXPECT_EQ(Listed(EWAR_TYPE_NATION_MATCH).byWarState, EWAR_RESULT_MAINTAIN) << "until he has his reward";
  EXPECT_EQ(caller.Ask(Req_War_Reward{first}).byRet, EWAR_RESULT_SUCCESS);
  const TWarBase next = Listed(EWAR_TYPE_NATION_MATCH);
  EXPECT_EQ(next.byWarState, EWAR_NATION_MATCH_FIRST_JOIN);
  // More than half a minute must be left in which only holders of a pass may join.
  EXPECT_GT(next.lRemainTime, 30);
  // Without a pass both the check and the joining itself have to refuse; the game may skip the
  // check.
  db.Do("DELETE FROM item WHERE player = ? AND pid = ?", no, c_pass);
  EXPECT_EQ(caller.Ask(Req_War_Nation_Match_Join_Check{next.lWarUID}).byRet, EWAR_RESULT_NOT_HAVE_FIRST_JOIN_TICKET);
  EXPECT_EQ(caller.Ask(Req_War_Join{next.lWarUID}).byRet, EWAR_RESULT_NOT_HAVE_FIRST_JOIN_TICKET);
  Ann().Give(c_pass, 1);
  EXPECT_EQ(caller.Ask(Req_War_Nation_Match_Join_Check{next.lWarUID}).byRet, EWAR_RESULT_CAN_FIRST_JOIN);
  const auto joined = caller.Ask(Req_War_Join{next.lWarUID});
  EXPECT_EQ(joined.byRet, EWAR_RESULT_SUCCESS);
  // One pass is spent on coming early.
  EXPECT_EQ(joined.tSource_War_Ticket.iReward_DeltaCnt, -1);
  EXPECT_EQ(Listed(EWAR_TYPE_NATION_MATCH).byWarState, EWAR_PLAYING) << "he needn't wait for the others";
}

TEST_F(WarTest, WhatIsLostOnTheWayIsNeitherPaidNorGivenTwice) {
  ReadLists();
  const int64_t uid = Listed(EWAR_TYPE_NATION_MATCH).lWarUID;
  EXPECT_EQ(AskTwice(Req_War_Join{uid}).byRet, EWAR_RESULT_SUCCESS);
  // From here on the game's account gets the replies that change what she owns. If one were left
  // out, the comparison with the server further down would fail.
  UserData_Account::Recv_Rpy_War_Info(AskTwice(Req_War_Info{uid}));
  // Noted before the refused declaration. The single point missing afterwards shows that neither
  // the refusal nor the copy of the accepted request has cost anything.
  const int power = Ann().Have(c_resolve);
  const auto declared = AskTwice(Req_War_Battle_Declare{uid, 4, EWAR_BATTLE_DECLARE_ATK, c_deck});
  EXPECT_EQ(declared.byRet, EWAR_RESULT_CAN_NOT_DECLARE_ATK_SAME_COUNTRY);
  const int target = 18;
  UserData_Account::Recv_Rpy_War_Battle_Declare(
      AskTwice(Req_War_Battle_Declare{uid, target, EWAR_BATTLE_DECLARE_ATK, c_deck}));
  EXPECT_EQ(Ann().Have(c_resolve), power - 1);
  EXPECT_EQ(See(uid, target).byEffectType, EALREADY_JOINED);
  // Time enough for the battle to be declared, fought and counted.
  Wait(300);
  // The copy still hears the result, because it gets the same reply again. Only a new request,
  // like the one below, finds the list empty.
  const auto info = AskTwice(Req_War_Info{uid});
  ASSERT_EQ(info.lst_battle_result.size(), 1u);
  EXPECT_EQ(info.lst_battle_result[0].iBasePosPID, target);
  UserData_Account::Recv_Rpy_War_Info(info);
  EXPECT_TRUE(caller.Ask(Req_War_Info{uid}).lst_battle_result.empty()) << "it is told once";
  ExpectToKnowWhatTheServerHas(*this);

  // What he hasn't heard of before the end comes with the rewards.
  while (!DoEverything(uid)) Wait(15);
  // With the 300 seconds from before, this reaches the war's end, however long the loop above has
  // waited.
  Wait(900);
  const auto reward = AskTwice(Req_War_Reward{uid});
  ASSERT_EQ(reward.byRet, EWAR_RESULT_SUCCESS);
  UserData_Account::Recv_Rpy_War_Reward(reward);
  ExpectToKnowWhatTheServerHas(*this);
  // Claiming has to mark her remaining decks as told, too.
  EXPECT_EQ(db.Get<int>("SELECT count(*) FROM war_deck WHERE player = ? AND NOT is_told", no), 0);
}

// Anna fights for nation 1. It has the bases 1 to 4, the second 9 to 12, the third 5 to 8; nobody has those in the
// middle.
TEST_F(WarTest, EachMoveHasItsRules) {
  const int64_t uid = Join();
  const auto in = [this](int64_t seconds) { return time.Now() + seconds; };
  // Puts a first battle on a base as if it had been declared: the base has lost none of its 30
  // points, and a defender of 0 means that nobody defends it yet. The clock is the moment at which
  // the present state ends.
  const auto battle = [&](int base, int attacker, int defender, EWAR_BASEPOS_STATE state, int64_t clock) {
    db.Do(
        "INSERT INTO war_battle(war, base, number, owner, hp_before, hp_after, attacker, attack_by, defender) "
        "VALUES(?, ?, 1, 0, 30, 30, ?, 1000, ?)",
        uid, base, attacker, defender);
    // LastId has to be read right after the insert, as it links the base to that battle.
    db.Do("UPDATE war_base SET battle = ?, state = ?, clock = ? WHERE pid = ?", db.LastId(), state, clock, base);
  };
  battle(2, 3, 0, EBASE_POS_ATK, in(80));            // hers, and just attacked
  battle(18, 1, 0, EBASE_POS_ATK, in(80));           // she attacks
  battle(9, 3, 2, EBASE_POS_DEF, in(50));            // others fight next to her
  battle(7, 2, 0, EBASE_POS_ATK, in(80));            // the same, without a defence, and too early for hers
  battle(21, 3, 0, EBASE_POS_ATK, in(40));           // nobody's, and not next to hers
  battle(3, 2, 1, EBASE_POS_DURING_BATTLE, in(10));  // it is too late
  // The order matters. Base 18 is joined with success before the same request is refused for a
  // deck that is already there. Base 2 refuses her as an attacker while it is still undefended,
  // and only the last case declares its defence.
  const struct {
    int base;
    EWAR_DECLARE_TYPE type;
    EWAR_RESULT result;
  } cases[] = {
      {99, EWAR_BATTLE_DECLARE_ATK, EWAR_RESULT_INVALID_BASEPOS_INFO},
      {5, EWAR_BATTLE_DECLARE_ATK, EWAR_RESULT_CAN_NOT_BATTLE_AREA},
      {4, EWAR_BATTLE_DECLARE_ATK, EWAR_RESULT_CAN_NOT_DECLARE_ATK_SAME_COUNTRY},
      {17, EWAR_BATTLE_DECLARE_ATK, EWAR_RESULT_NOT_CONNECT},
      {7, EWAR_BATTLE_DECLARE_ATK, EWAR_RESULT_ALREADY_DECLARE_ATTACK},
      {4, EWAR_BATTLE_DECLARE_DEF, EWAR_RESULT_CAN_DECLARE_DEF_ONLY_ATK_STATE},
      {18, EWAR_BATTLE_DECLARE_DEF, EWAR_RESULT_CAN_NOT_DECLARE_DEF_SAME_COUNTRY},
      {7, EWAR_BATTLE_DECLARE_DEF, EWAR_RESULT_DECLARE_DEF_COUNTRY_REG_TIME},
      {21, EWAR_BATTLE_DECLARE_DEF, EWAR_RESULT_CAN_NOT_DECLEAT_DEF_COUNTYR_BASEPOS},
      {9, EWAR_BATTLE_DECLARE_DEF, EWAR_RESULT_ALREADY_DECLARE_DEFENCE},
      {2, EWAR_BATTLE_ATK_JOIN, EWAR_RESULT_NATION_MATCH_IS_ONLY_JOIN_COUNTRY_THAT_DECLARE_ATK},
      {9, EWAR_BATTLE_DEF_JOIN, EWAR_RESULT_NATION_MATCH_IS_ONLY_JOIN_COUNTRY_THAT_DECLARE_DEF},
      {3, EWAR_BATTLE_DEF_JOIN, EWAR_RESULT_CAN_NOT_DEF_JOIN_BASEPOS_STATE},
      {4, EWAR_BATTLE_ATK_JOIN, EWAR_RESULT_CAN_NOT_AKT_JOIN_BASEPOS_STATE},
      {18, EWAR_BATTLE_ATK_JOIN, EWAR_RESULT_SUCCESS},
      {18, EWAR_BATTLE_ATK_JOIN, EWAR_RESULT_ALREADY_REG_DECK},
      {2, EWAR_BATTLE_DECLARE_DEF, EWAR_RESULT_SUCCESS},
  };
  for (const auto& [base, type, result] : cases) {
    // The two declarations come first in the enumeration; what lies above them is help in a battle
    // of others and takes another request.
    const bool isDeclaration = type <= EWAR_BATTLE_DECLARE_DEF;
    EXPECT_EQ(isDeclaration ? Declare(uid, base, type) : Help(uid, base, type), result) << base << ", " << type;
  }
  // The accepted defence has moved the base on from being attacked, while base 7 offers her
  // nothing after the refusals.
  EXPECT_EQ(See(uid, 2).byState, EBASE_POS_DEF);
  EXPECT_EQ(See(uid, 7).byEffectType, ENONE_EFFECT);

  // Late in the war no battle would end in time.
  db.Do("UPDATE war SET begins = begins - 1081");
  // Base 8 stays with nation 3 and 19 becomes hers, both at peace, so time is the reason left for
  // a refusal: after 1081 of 1200 seconds at most 119 remain.
  SetBase(8, 3);
  SetBase(19, 1);
  EXPECT_EQ(Declare(uid, 8, EWAR_BATTLE_DECLARE_ATK), EWAR_RESULT_NOT_ENOUGH_BATTLE_TIME);
}

TEST_F(WarTest, AThirdTeamMayHelpEitherOfTwo) {
  const int64_t uid = Join(EWAR_TYPE_TEAM_MATCH);
  // The server chooses the team, so the test has to ask for it.
  const int mine = caller.Ask(Req_War_Info{uid}).byJoinCountry;
  // Counts on from her team and wraps after 4. For team 3, step 1 gives 1 + 3 % 4 = 4 and step 2
  // gives 1 + 4 % 4 = 1, so steps 1 and 2 are never her own.
  const auto other = [&](int step) { return 1 + (mine - 1 + step) % 4; };
  db.Do(
      "INSERT INTO war_battle(war, base, number, owner, hp_before, hp_after, attacker, attack_by, defender) "
      "VALUES(?, 17, 1, 0, 30, 30, ?, 1000, ?)",
      uid, other(1), other(2));
  db.Do("UPDATE war_base SET battle = ?, state = ?, clock = ? WHERE pid = 17", db.LastId(), EBASE_POS_BATTLE_JOIN,
        time.Now() + 50);
  EXPECT_EQ(See(uid, 17).byEffectType, ECAN_JOIN);
  const auto needed = caller.Ask(Req_War_Recommend_Join_BasePos{uid}).lst_recommend_join_basepos;
  // No other base has a battle, so the advice must consist of this one alone.
  ASSERT_EQ(needed.size(), 1u);
  EXPECT_EQ(needed[0].iBasePosPID, 17);
  EXPECT_EQ(Help(uid, 17, EWAR_BATTLE_DEF_JOIN), EWAR_RESULT_SUCCESS);
  // On an empty list at() throws, which fails the test instead of reading past the end.
  EXPECT_EQ(caller.Ask(Req_War_Battle_Join_UserList{uid, 17, 1, EWAR_BATTLE_DEF}).lst_userlist.at(0).strUserName,
            "Ann");
  EXPECT_EQ(caller.Ask(Req_War_Cur_Join_BasePos{uid}).lst_cur_join_basepos.at(0).byDefJoinCount, 1);
}

TEST_F(WarTest, WhoHasWonWithoutTakingTheBaseMayAttackAgain) {
  const int64_t uid = Join();
  ASSERT_EQ(Declare(uid, 18, EWAR_BATTLE_DECLARE_ATK), EWAR_RESULT_SUCCESS);
  // Her side can't declare a second attack while the first is still open.
  EXPECT_EQ(Declare(uid, 9, EWAR_BATTLE_DECLARE_ATK), EWAR_RESULT_ALREADY_DECLARED_ATTACK_BASEPOS);
  // With 10 of 30 points left the attackers have won the fight but not the base, so they may try
  // again. At 0 the base is theirs already, and at 30 they have lost.
  const struct {
    int hpAfter, winner, mayAttack;
  } cases[] = {{10, EDEF_ATK_WIN, 1}, {0, EDEF_ATK_WIN, 0}, {30, EDEF_DEF_WIN, 0}};
  for (const auto& [hp, winner, mayAttack] : cases) {
    // Rewrites the same battle for each case, which works because base 18 has had only one so far.
    db.Do("UPDATE war_battle SET hp_after = ?, winner = ? WHERE base = 18", hp, winner);
    // Points left mean that the base still belongs to nobody; at 0 it goes to nation 1, which is
    // hers. The truce lasts 20 seconds and the clock isn't moved, so it holds for all cases.
    SetBase(18, hp ? 0 : 1, EBASE_POS_TRUCE, time.Now() + 20);
    const auto info = caller.Ask(Req_War_BasePos_Info{uid, 18});
    EXPECT_EQ(info.byAtkableCountryDuringTruceState, mayAttack);
    EXPECT_EQ(info.byTruceStatebyOccupation, !hp);
    EXPECT_EQ(info.byTruceStatebyWinTeamIndex, winner);
  }
  // The last case was a win for the defence, so the first one has to be set up again. The base is
  // still nobody's and in its truce.
  db.Do("UPDATE war_battle SET hp_after = 10, winner = ? WHERE base = 18", EDEF_ATK_WIN);
  EXPECT_EQ(Declare(uid, 18, EWAR_BATTLE_DECLARE_ATK), EWAR_RESULT_SUCCESS);
  // A new attack is a second battle with its own number and doesn't reopen the first.
  EXPECT_EQ(caller.Ask(Req_War_BasePos_Info{uid, 18}).tDetailBasePos.iBattleSeq, 2);
}

TEST_F(WarTest, AfterAPauseHisWarHasEndedAndOthersHaveNot) {
  const int64_t uid = Join();
  const TWarBase other = Listed(EWAR_TYPE_TEAM_MATCH);
  Wait(60);
  // Moves only the clock. The servers have done nothing yet, so the war's time is up while its
  // battles are behind.
  time.WindOn(7 * 86400);
  const TWarBase late = Listed(EWAR_TYPE_NATION_MATCH);
  EXPECT_EQ(late.byWarState, EWAR_COUNTING_RESULTS) << "it is still being fought";
  EXPECT_GT(late.lRemainTime, 0);
  EXPECT_EQ(caller.Ask(Req_War_Finish_Result{uid}).byRet, EWAR_RESULT_RESULT_READY_TIME);
  // No time passes, but the servers get their turn and bring the war to its end.
  Wait(0);
  EXPECT_EQ(Listed(EWAR_TYPE_NATION_MATCH).byWarState, EWAR_RESULT_MAINTAIN);
  const TWarBase fresh = Listed(EWAR_TYPE_TEAM_MATCH);
  EXPECT_EQ(fresh.lWarUID, other.lWarUID);
  EXPECT_EQ(fresh.lRemainTime, 1200) << "nobody has joined it, so it hasn't begun";

  // The claim removes the old war together with its decks, and the next one can be joined without
  // a wait.
  EXPECT_EQ(caller.Ask(Req_War_Reward{uid}).byRet, EWAR_RESULT_SUCCESS);
  EXPECT_EQ(Listed(EWAR_TYPE_NATION_MATCH).byWarState, EWAR_PLAYING) << "the last one ended long ago";
  EXPECT_EQ(db.Get<int>("SELECT count(*) FROM war_deck"), 0) << "and is forgotten";
}

TEST_F(WarTest, EachOneTakesTheNextPlanOfItsKind) {
  std::vector<int> plans;
  // The second war is closed without a claim. That must not make the next one repeat its plan or
  // skip one.
  for (const bool isForgotten : {false, true, false, false}) {
    const int64_t uid = Join();
    plans.push_back(db.Get<int>("SELECT plan FROM war WHERE uid = ?", uid));
    // Puts the beginning 1300 seconds back, past the length of 1200, so the war is over without
    // having been played.
    db.Do("UPDATE war SET begins = begins - 1300, clock = 0 WHERE uid = ?", uid);
    if (isForgotten)
      WarResults::Close(desk, db, chance, time.Now(), uid);
    else
      EXPECT_EQ(caller.Ask(Req_War_Reward{uid}).byRet, EWAR_RESULT_SUCCESS);
  }
  // There are three plans for wars of nations, and after the last one the first comes again.
  EXPECT_EQ(plans, (std::vector{1, 2, 3, 1}));
}

TEST_F(WarTest, AfterAWeekItSendsTheRewardAndIsForgotten) {
  caller.Ask(Req_Login{.strUserID = std::string("Ann")});
  const int64_t uid = Join();
  EXPECT_GT(DoEverything(uid), 0);
  Wait(1200);
  // Also makes the trial below and the real award draw alike; otherwise their contents could
  // differ.
  chance.draw = [](int) { return 0; };  // all boxes are full
  const auto result = caller.Ask(Req_War_Finish_Result{uid});
  std::map<int, int> expected;
  {
    // Never committed, so the award made here is rolled back at the end of the block and only the
    // expected numbers remain.
    Transaction undone(db);
    Member ann = Ann();
    // Award has given everything before the loop starts, so Have answers totals after the reward
    // and not single gains.
    for (const TReward& reward : WarPrizes::Award(ann, War::Get(ann, uid), result))
      expected[reward.iReward_PID] = ann.Have(reward.iReward_PID);
  }
  const auto has = [&](Item::eTypeSub_Exp type) {
    const int item = MasterTable_Item::GetExpItem(type)->PID;
    // An item that isn't among the expected ones counts as missing, so an empty reward can't pass.
    return expected.contains(item) && Ann().Have(item) == expected[item];
  };
  // Lets the servers work at the new time without a request from the player, since the war has to
  // be closed by itself.
  const auto pump = [&](int64_t seconds) {
    time.WindOn(seconds);
    servers.Pump();
  };
  pump(War::c_resultsKept - 600);
  // Anything from 400 to 600 seconds is accepted.
  EXPECT_NEAR(static_cast<double>(Listed(EWAR_TYPE_NATION_MATCH).lRemainTime), 500, 100) << "he can still claim it";
  EXPECT_FALSE(has(Item::eTypeSub_Exp::War));
  // Completes the time for which results are kept; now the servers have to act on their own.
  pump(600);
  EXPECT_TRUE(has(Item::eTypeSub_Exp::War) && has(Item::eTypeSub_Exp::Barque));
  // She hasn't asked for this message, so it must be fetched before it can be found.
  caller.Pump();
  const auto* news = caller.heard.Find<Rpy_War_Reward>();
  EXPECT_TRUE(news && news->iWarPoint == Ann().HaveOf(Item::eTypeSub_Exp::War)) << "his game learns of it at once";
  // Both requests come too late and must say that the reward is already hers, although the war is
  // gone.
  for (const int byRet : {caller.Ask(Req_War_Finish_Result{uid}).byRet, caller.Ask(Req_War_Reward{uid}).byRet})
    EXPECT_EQ(byRet, EWAR_RESULT_ALREADY_REWARD_RECV);
  EXPECT_LT(Ann().Have(EITEM_PID_PP), expected[EITEM_PID_PP]) << "it is in the letter";
  // Only with the letter does she own everything, so the full comparison has to wait for it.
  caller.Ask(Req_Mail_Recv_All{});
  for (const auto& [item, count] : expected) EXPECT_EQ(Ann().Have(item), count) << item;
  for (const char* table : {"war_player", "war_deck", "war_base", "war_battle", "war_fight"})
    EXPECT_EQ(db.Get<int>(std::string("SELECT count(*) FROM ") + table), 0) << table;
  EXPECT_NE(Listed(EWAR_TYPE_NATION_MATCH).lWarUID, uid);
}

TEST_F(WarTest, AHigherGradeIsToldOnceAndBringsPlacesForDecks) {
  const int points = MasterTable_Item::GetExpItem(Item::eTypeSub_Exp::War)->PID;
  ReadLists();
  // Whether his game tells him of another grade when he comes back with so many points.
  const auto hearsNews = [&](int count) {
    // Sets the points to this number instead of adding to them, so a test can also take some away.
    db.Do("INSERT OR REPLACE INTO item(player, pid, count) VALUES(?, ?, ?)", no, points, count);
    // A login tells the grade and marks it as told, hence a second one with the same points must
    // bring no news.
    UserData_Account::Recv_Rpy_GS_Login(caller.Ask(Req_Login{.strUserID = std::string("Ann")}));
    return UserData_Account::IsChangedWarRank();
  };
  const auto expectGrade = [&](int grade, int decks) {
    EXPECT_EQ(UserData_Account::GetWarRank()->PID, grade);
    Member ann = Ann();
    EXPECT_EQ(PlayerDecks(ann).CountMax(), decks);
    EXPECT_FALSE(hearsNews(Ann().Have(points))) << "he has been told";
  };
  const WarGrades grades(db);
  // One point short of grade 13, so that whatever the war pays next takes her over the line.
  EXPECT_FALSE(hearsNews(grades.PointsFor(13) - 1));
  const int64_t uid = Join();
  EXPECT_GT(DoEverything(uid), 0);
  Wait(300);
  // The points come with the result of her battle, and the game must notice the rise from this
  // reply without a login.
  UserData_Account::Recv_Rpy_War_Info(caller.Ask(Req_War_Info{uid}));
  expectGrade(13, 42);

  Wait(900);
  // One point below grade 16 is still 15, which is news at the login. The reward then has to lift
  // her from 15 to 16.
  EXPECT_TRUE(hearsNews(grades.PointsFor(16) - 1));
  const auto change = UserData_Account::Recv_Rpy_War_Reward(caller.Ask(Req_War_Reward{uid}));
  EXPECT_EQ(change.prevRank->PID, 15);
  EXPECT_TRUE(HasRisen(change));
  expectGrade(16, 50);
  EXPECT_TRUE(hearsNews(grades.PointsFor(13))) << "only the grades of the best can be lost again";
}

TEST_F(WarTest, IsPaidWithTheUnionForWhichOneHasFought) {
  caller.Ask(Req_Login{.strUserID = std::string("Ann")});  // she has a union of her own
  const int64_t uid = Join();
  EXPECT_GT(DoEverything(uid), 0);
  Wait(1200);
  // Both replies are kept whole, so that any later difference is noticed and not just another name
  // or rank.
  const auto result = caller.Ask(Req_War_Finish_Result{uid});
  const auto unions = caller.Ask(Req_War_Rank{uid, EWAR_RNAK_ALL_UNION});
  EXPECT_EQ(unions.tMyRank.strUnionName, "Ann");
  // A higher number is a worse place, so the union at the front is another one, which she can join
  // below.
  EXPECT_GT(unions.tMyRank.iRank, unions.lst_rank.front().iRank);

  Unions::Join(db, no, unions.lst_rank.front().lUserOrUnionNo);  // without her the old one has ended
  // What the war tells must come from the union she had when she fought; looking up her present
  // one would change both replies.
  EXPECT_EQ(caller.Ask(Req_War_Finish_Result{uid}), result);
  EXPECT_EQ(caller.Ask(Req_War_Rank{uid, EWAR_RNAK_ALL_UNION}), unions);
}

TEST_F(WarTest, OneFromAnOldMemoryIsForgottenToo) {
  const int64_t uid = Join();
  // Ages the war behind the servers' back, so nothing has yet been planned for its end.
  db.Do("UPDATE war SET begins = begins - 1300, clock = 0 WHERE uid = ?", uid);
  // Creating the course is enough: it finds the old war and enters the moment at which it will
  // close.
  WarCourse course(db, time, chance);
  // The time counts from now and not from the end of the war, so the player still has all of it
  // for a claim.
  EXPECT_EQ(db.Get<int64_t>("SELECT moment FROM due WHERE what = ? AND subject = ?", eDue::WarCloses, uid),
            time.Now() + War::c_resultsKept);
}

TEST_F(WarTest, TheNextTeamWarSaysWhyItIsClosed) {
  // Answers the texts of the team wars in the order of the list, as the comparisons below depend
  // on it.
  const auto texts = [&] {
    std::vector<std::string> all;
    for (const TWarBase& war : caller.Ask(Req_War_List{}).lst_war)
      if (war.byWarType == EWAR_TYPE_TEAM_MATCH) all.push_back(war.strWarText);
    return all;
  };
  const int64_t uid = Listed(EWAR_TYPE_TEAM_MATCH).lWarUID;
  const std::vector<std::string> before = texts();
  ASSERT_EQ(caller.Ask(Req_War_Join{uid}).byRet, EWAR_RESULT_SUCCESS);
  // Joining alone must neither add an entry nor change a text.
  EXPECT_EQ(texts(), before);
  time.WindOn(86400);
  Wait(0);
  // The finished war stays first with its own text. The next one follows, closed until the reward
  // is claimed.
  EXPECT_EQ(texts(), (std::vector<std::string>{before.front(), "WAR_TEXT_CLAIM_FIRST"}));
  EXPECT_EQ(caller.Ask(Req_War_Reward{uid}).byRet, EWAR_RESULT_SUCCESS);
  ASSERT_EQ(texts().size(), 1u);
  EXPECT_NE(texts().front(), "WAR_TEXT_CLAIM_FIRST");
}

TEST_F(WarTest, GoesOnAfterAWrongClock) {
  // The server's clock runs a year ahead while the war begins and a battle is declared.
  time.WindOn(365 * 86400);
  const int64_t uid = Join();
  ASSERT_EQ(Declare(uid, 18, EWAR_BATTLE_DECLARE_ATK), EWAR_RESULT_SUCCESS);
  Wait(60);
  // A second clock that hasn't been wound on. The course made with it must move the stored moments
  // back, or the war would stand still for a year.
  ServerTime right;
  WarCourse course(db, right, chance);
  const War war = War::Find(db, uid).value();
  EXPECT_LE(war.clock, right.Now() + 1);
  // 60 of its 1200 seconds were over, so 1140 are left, give or take 30.
  EXPECT_NEAR(war.Ends(), right.Now() + 1140, 30);
  // The battle's next step must be due between now and a minute later.
  EXPECT_NEAR(WarFront(db, war).Find(18)->clock, right.Now() + 30, 30);
}

TEST_F(WarTest, RankingsAreComplete) {
  const int64_t uid = Join();
  Wait(600);
  const auto players = caller.Ask(Req_War_Rank{uid, EWAR_RANK_ALL_USER});
  // 250 others and Ann, who is listed even without a score. The members of the four nations must
  // add up to the same number.
  EXPECT_EQ(players.lst_rank.size(), 251u);
  EXPECT_EQ(players.tMyRank.strUserName, "Ann");
  EXPECT_GT(players.tMyRank.iRank, 100) << "she has done nothing";
  int sum = 0;
  for (const TWar_Rank& each : players.lst_rank) sum += each.iScore;
  // Each won fight gives its player 10 points. Decks with player 0 belong to garrisons and score
  // for nobody.
  EXPECT_EQ(sum, 10 * db.Get<int>("SELECT count(*) FROM war_deck WHERE player > 0 AND score > 0"));
  const auto status = caller.Ask(Req_War_Status{uid});
  ASSERT_EQ(status.lst_nation_score.size(), 4u);
  int members = 0;
  for (const TWar_JoinInfo& each : status.lst_nation_score) members += each.iCurJoinUserCount;
  EXPECT_EQ(members, 251);
  EXPECT_EQ(caller.Ask(Req_War_Rank{uid, EWAR_RANK_COUNTRY}).tMyRank.byCountry, 1);
  // This ranking holds only her own nation, unlike the one of all players above.
  for (const TWar_Rank& each : caller.Ask(Req_War_Rank{uid, EWAR_RANK_USER}).lst_rank) EXPECT_EQ(each.byCountry, 1);
  EXPECT_FALSE(caller.Ask(Req_War_Rank{uid, EWAR_RANK_ATK_MEDAL}).lst_rank.empty());
}

TEST(WarPairs, LikeMeetsLikeAndTheOthersAGarrison) {
  const auto pairs = WarPairs::Find({{1, 50, true}, {2, 60}, {3, 240}}, {{4, 58}, {5, 100}, {6, 150}});
  // A set, because the order in which the pairs are found doesn't matter.
  std::set<std::pair<int64_t, int64_t>> met;
  for (const auto& [attacker, defender] : pairs) met.insert({attacker.uid, defender.uid});
  // Deck 4 with 58 is closer to 2 with 60 than to 1 with 50, but 1 belongs to a player and gets
  // it. Then 2 takes 5, at a distance of 40 instead of 90. 3 and 6 are 90 apart, too far, so each
  // meets a garrison, whose uid is 0.
  const std::set<std::pair<int64_t, int64_t>> expected{{1, 4}, {2, 5}, {3, 0}, {0, 6}};
  EXPECT_EQ(met, expected) << "a player chooses first";
  // The only attacker without an opponent is 3 with 240; its garrison has four fifths of that,
  // 192.
  for (const auto& [attacker, defender] : pairs)
    if (!defender.uid) EXPECT_EQ(defender.strength, 192) << "a little weaker";
}
