#include <random>

#include "data/CardTables.h"
#include "data/LevelTables.h"
#include "data/RivalTable.h"
#include "model/battles/BattlePlayData.h"
#include "model/battles/UserData_ArenaMatch.h"
#include "model/decks/UserData_EnemyDeck.h"
#include "server/FightingAccount.h"
#include "server/unions/Unions.h"

namespace {
class ArenaTest : public FightingAccount {
 protected:
  static int Points() { return MasterTable_Item::GetExpItem(Item::eTypeSub_Exp::Battle)->PID; }
  Rpy_Arena_Start Start(bool isAnybody = false) { return caller.Ask(Req_Arena_Start{c_deck, isAnybody, {}}); }
  // What a battle against him looks like on the player's device.
  void ExpectToSee(const TArenaInfo& opponent, const RecvBattlePlayInfo& outcome) {
    const BattlePlayData seen(*UserData_Account::GetDeckByIndex(0, false), UserData_EnemyDeck(opponent), outcome);
    EXPECT_FALSE(seen.isResultMissMatch()) << opponent.strUserNickname << ", seed " << outcome.randomSeed;
  }
};
}  // namespace

TEST_F(ArenaTest, EverybodySeesTheBattleThatTheServerHasFought) {
  std::set<int> results;
  for (int i = 0; i < 12; ++i) {
    Ann().Give(Points(), 200);
    Refill();
    ReadLists();
    caller.Ask(Req_Arena_Info{});
    const auto fought = Start(i % 2);
    ASSERT_EQ(fought.byRet, EARENA_RESULT_SUCCESS);
    results.insert(fought.byGameResult);
    ExpectToSee(fought.tMatchArenaInfo, RecvBattlePlayInfo(fought));
  }
  EXPECT_GT(results.size(), 1u) << "there are worse and better ones";
  ReadLists();
  Refill();
  const auto run = caller.Ask(Req_Arena_Continuous_Start{c_deck, {}});
  ASSERT_EQ(run.lst_battle_result.size(), 5u);
  for (const auto& battle : run.lst_battle_result) ExpectToSee(battle.tMatchUser, RecvBattlePlayInfo(battle));
}

TEST_F(ArenaTest, ASkillFightsAtTheLevelAtWhichItCame) {
  LearnSoon();
  UserData_Account::Recv_Rpy_Arena_Info(caller.Ask(Req_Arena_Info{}));
  const auto fought = Start();
  HearOfSkill();
  HearOfSkill();  // as after a lost connection
  UserData_Account::Recv_Rpy_Arena_Start(fought);
  EXPECT_EQ(SkillLevelIn(BattleData::GetBattlePlayData()), 3);
  EXPECT_GT(UserData_Account::GetArenaMatch()->arenaResult()->rewardData().deckSkillExp, 0);

  // Of a run it hears after each battle.
  LearnSoon();
  const auto run = caller.Ask(Req_Arena_Continuous_Start{c_deck, {}});
  const int skill = UserData_Account::GetCurrBattleDeck()->deckSkillPID();
  UserData_Account::Recv_Ntf_Update_DeckSkill_List({{{skill, MasterTable_DeckSkillLevel::GetData(4)->expBegin}}});
  HearOfSkill();
  UserData_Account::Recv_Rpy_Arena_Continuous_Start(run);
  auto& arena = *UserData_Account::GetArenaMatch()->arenaStageData();
  for (int i = 0; i < arena.MULTI_BATTLE_COUNT; ++i)
    EXPECT_EQ(SkillLevelIn(arena.GetMultiArenaBattleResult(i)->CreateBattlePlayData()), 3) << i;
}

TEST_F(ArenaTest, AnOpponentStaysForOneBattle) {
  EXPECT_EQ(Start().byRet, EARENA_RESULT_MATCH_USER_NOT_FIND);
  std::set<int64_t> met;
  for (int i = 0; i < 20; ++i) {
    const TArenaInfo match = caller.Ask(Req_Arena_Info{}).tMatchArenaInfo;
    EXPECT_NE(match.lUserNo, met.size() == 1 ? *met.begin() : 0) << "somebody else";
    EXPECT_LE(match.iBattlePoint, 400) << "about as good";
    met.insert(match.lUserNo);
    if (i > 2) continue;
    EXPECT_EQ(Start().tMatchArenaInfo.lUserNo, match.lUserNo);
    const int power = Ann().Have(c_power);
    EXPECT_EQ(Start().byRet, EARENA_RESULT_INVALID_MATCH_INFO) << "he has been beaten, and knows it";
    EXPECT_EQ(Ann().Have(c_power), power);
    EXPECT_NE(Start(true).tMatchArenaInfo.lUserNo, match.lUserNo) << "anybody else can be fought at once";
    if (i == 1) caller.Ask(Req_Arena_Continuous_Start{c_deck, {}});
    EXPECT_EQ(Start().byRet, EARENA_RESULT_INVALID_MATCH_INFO);
  }
  EXPECT_GT(met.size(), 3u);
}

TEST_F(ArenaTest, PlayersMeetTheDeckThatDefendsEachOther) {
  const int64_t bob = MakePlayer("Bob");
  At(bob).Give(Points(), 5);
  const auto meetBob = [&]() -> std::optional<TArenaInfo> {
    for (int i = 0; i < 40; ++i)
      if (const auto match = caller.Ask(Req_Arena_Info{}).tMatchArenaInfo; match.lUserNo == bob) return match;
    return std::nullopt;
  };
  EXPECT_FALSE(meetBob()) << "he has no deck";
  Caller his(transport, desk);
  his.SignIn("Bob");
  const auto slot = [&](int pid) { return TDeckSlot{At(bob).GiveCard(pid).lReward_UID, pid}; };
  const TDeckSlot ember = slot(101), knight = slot(404);
  EXPECT_EQ(his.Ask(Req_Arena_Defence_Deck{0, 0, {{}, {}, {}, ember}}).byRet, EDECK_RESULT_INVALID_DECK_INFO);
  EXPECT_EQ(his.Ask(Req_Arena_Defence_Deck{0, 0, {{~ember.lUID, 101}}}).byRet, EDECK_RESULT_NOT_HAVE_CARD);
  EXPECT_EQ(his.Ask(Req_Arena_Defence_Deck{0, 0, {ember, knight}}).lst_def_deck.at(1).iPID, 404);
  EXPECT_TRUE(his.Ask(Req_DeckList{}).lst_deck.empty()) << "it is none of his other decks";
  const auto match = meetBob();
  ASSERT_TRUE(match);
  EXPECT_EQ(match->strUserNickname, "Bob");
  EXPECT_EQ(match->lst_def_deck.at(0).iPID, 101);
  EXPECT_EQ(match->lst_def_deck.at(1).iPID, 404);
  EXPECT_EQ(Start().tMatchArenaInfo.lUserNo, bob);
  Ann().Take(Points(), Ann().Have(Points()));
  EXPECT_FALSE(meetBob()) << "or two who show each other a weak deck would climb for ever";
  time.WindOn(86400);
  EXPECT_TRUE(meetBob());

  std::vector<TDeckSlot> dear;
  for (const int pid : {109, 209, 108, 208, 308, 408}) dear.push_back(slot(pid));
  EXPECT_EQ(his.Ask(Req_Arena_Defence_Deck{0, 0, dear}).byRet, EARENA_RESULT_SUCCESS);
  EXPECT_FALSE(meetBob()) << "32 may be kept, but are too much for a battle";
}

TEST_F(ArenaTest, HisUnionLearnsFromHimAndFromOthers) {
  Unions::ComeIn(Ann());
  const auto learnt = [] { return UserData_Account::GetArenaMatch()->arenaResult()->rewardData().unionExp; };
  ReadLists();
  UserData_Account::Recv_Rpy_Arena_Info(caller.Ask(Req_Arena_Info{}));
  const int before = Unions::Exp(Ann());
  UserData_Account::Recv_Rpy_Arena_Start(Start());
  const int own = Unions::Exp(Ann()) - before;
  EXPECT_GT(own, 0);
  EXPECT_EQ(learnt(), own);

  const int othersToo = 5000;
  Unions::GainExp(Ann(), othersToo);
  const int beforeRun = Unions::Exp(Ann());
  UserData_Account::Recv_Rpy_Arena_Continuous_Start(caller.Ask(Req_Arena_Continuous_Start{c_deck, {}}));
  EXPECT_EQ(learnt(), Unions::Exp(Ann()) - beforeRun);
  EXPECT_TRUE(UserData_Account::GetArenaMatch()->arenaResult()->rewardData().rewards.empty()) << "it isn't a thing";
}

TEST_F(ArenaTest, PointsRiseAndFall) {
  ReadLists();
  const auto info = caller.Ask(Req_Arena_Info{});
  UserData_Account::Recv_Rpy_Arena_Info(info);
  Ann().Take(c_power, Ann().Have(c_power) - 2);
  const auto won = Start();
  ASSERT_EQ(won.byGameResult, EGAME_RESULT_WIN) << "against a beginner";
  EXPECT_EQ(won.iBattlePoint, info.iAddBattlePoint);
  EXPECT_EQ(won.iWinCount, 1);
  EXPECT_EQ(won.iBattlePower, 1);
  EXPECT_GT(won.iUserExp, 0);
  UserData_Account::Recv_Rpy_Arena_Start(won);
  ExpectToKnowWhatTheServerHas(*this);

  Weaken();
  const auto lost = Start(true);
  EXPECT_EQ(lost.byGameResult, EGAME_RESULT_LOSE);
  EXPECT_LT(lost.iBattlePoint, won.iBattlePoint);
  EXPECT_EQ(lost.iLoseCount, 1);
  EXPECT_EQ(Start(true).byRet, EARENA_RESULT_NOT_ENOUGH_BATTLE_POWER);
  for (int i = 0; i < 3; ++i) {
    Refill();
    EXPECT_GE(Start(true).iBattlePoint, 0);
  }
  EXPECT_EQ(Ann().Have(Points()), 0);
  Ann().Take(c_power, Ann().Have(c_power) - 4);
  EXPECT_EQ(caller.Ask(Req_Arena_Continuous_Start{c_deck, {}}).byRet, EARENA_RESULT_NOT_ENOUGH_BATTLE_POWER);
}
