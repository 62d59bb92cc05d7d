/*
 * Works out battles on the small tables of BattlePlayer and checks who wins, what it brings and
 * how it is shown. BattleData holds the chosen stage; the first GetBattlePlayData calculates the
 * battle and keeps it until a stage is chosen again or the battle is released. Replies from the
 * server add rewards to it, and for tower, arena and war also bring a result to set against the
 * calculated one. As BattleData and UserData_Account keep their state between calls, the steps
 * within a test build on each other and can't change places.
 */
#include <gmock/gmock.h>

#include "battle/engine/NotingStage.h"
#include "battle/engine/PlainTexts.h"
#include "battle/engine/card/BattleCard.h"
#include "model/BattlePlayer.h"
#include "model/battles/BattleData.h"
#include "model/battles/UserData_ArenaMatch.h"
#include "model/battles/UserData_ReplayBattle.h"
#include "model/battles/UserData_TestBattle.h"
#include "model/battles/UserData_TutorialStage.h"
#include "net/records/Common.h"
#include "net/records/WarBattle.h"
#include "support/TablesPlayer.h"

using testing::ElementsAre;

namespace {
class BattleResults : public testing::Test {
 protected:
  static void Choose(int stagePID) { BattleData::SetBattleStageData(UserData_Account::GetExploreStage(stagePID)); }
  static void UseDeck(uint8_t id) { UserData_Account::GetDeckList()->SetLastUseDeck(id); }
  // Held is what he has afterwards and gained is how much of it is new: Item(1, 600, 100) means
  // that he had 500 before.
  static TReward Item(int pid, int held, int gained) {
    return {.iReward_PID = pid, .iReward_Cnt = held, .iReward_DeltaCnt = gained};
  }

  BattlePlayer player;
};
}  // namespace

TEST_F(BattleResults, BelongToTheStageThatWasChosen) {
  EXPECT_EQ(BattleData::GetBattlePlayData(), nullptr);
  EXPECT_EQ(BattleData::GetontentsMoney(), eBattleCostType::Force);
  Choose(10100);
  EXPECT_TRUE(BattleData::IsExploreMode());
  const auto won = BattleData::GetBattlePlayData();
  EXPECT_EQ(won->battleResult(), EGAME_RESULT_WIN);
  // Three conditions give stars: to defeat all enemies, to finish within 30 turns and to use no
  // card. Deck 1 has one card, so the last is missed.
  EXPECT_EQ(won->clearStarCount(), 2) << "he has used a card";
  EXPECT_EQ(won->ScenarioPID(), "FERRY");
  EXPECT_FALSE(won->showResultBothTeam());
  EXPECT_EQ(BattleData::GetBattlePlayData(), won) << "it isn't fought again";
  Choose(10100);
  // Choosing drops the kept battle, even if it is the same stage again.
  EXPECT_NE(BattleData::GetBattlePlayData(), won);

  // The stage has to be chosen once more after this, since the battle already kept would go on
  // offering its scenario.
  UserData_Account::GetExploreStage(10100)->SetClearStarCount(1, true);
  Choose(10100);
  EXPECT_EQ(BattleData::GetBattlePlayData()->ScenarioPID(), "") << "he has seen it";
  EXPECT_TRUE(BattleData::GetBattlePlayData()->isClearedStage());

  Choose(10101);
  EXPECT_EQ(BattleData::GetBattlePlayData()->battleResult(), EGAME_RESULT_DRAW);
  // Stars need a win. In a draw none is given, whichever other conditions are met.
  EXPECT_EQ(BattleData::GetBattlePlayData()->clearStarCount(), 0);
  UseDeck(2);
  // Another deck doesn't touch a battle that has been calculated. Only after the release is it
  // fought anew, now with the empty deck.
  BattleData::ReleaseBattlePlayData();
  EXPECT_EQ(BattleData::GetBattlePlayData()->battleResult(), EGAME_RESULT_LOSE);
  EXPECT_EQ(BattleData::GetBattlePlayData()->clearStarCount(), 0);

  UseDeck(99);
  // Leaving the page drops the battle too. Without that the lost one would still be handed out,
  // and the missing deck would go unnoticed.
  BattleData::OnInGamePageDestroy();
  EXPECT_EQ(BattleData::GetBattlePlayData(), nullptr) << "there is no such deck";
  BattleData::OpenCalcBattlePlayDataFailMsgBox();
  player.Step(3);
  EXPECT_TRUE(player.SeesText("[ERROR] Cannot Calculate Battle Data!"));
}

TEST_F(BattleResults, LeadToTheNextStage) {
  Choose(10100);
  BattleData::SetNextBattleStageData();
  EXPECT_FALSE(BattleData::IsSetAsNextStage()) << "it is closed";
  // One star on 10100 opens 10101. Until then SetNextBattleStageData leaves the stage as it is.
  UserData_Account::GetExploreStage(10100)->SetClearStarCount(1, false);
  EXPECT_TRUE(BattleData::IsEnableNextBattleStage());
  BattleData::SetNextBattleStageData();
  EXPECT_EQ(BattleData::GetBattleStageName(), "S1");
  EXPECT_TRUE(BattleData::IsSetAsNextStage());
  // Asking takes the mark away, so it is true only once for each move to a next stage.
  EXPECT_FALSE(BattleData::IsSetAsNextStage());

  // With a star of its own, 10101 no longer counts as just opened, so the call below stays on
  // 10100, whereas SetNextBattleStageData would go on.
  UserData_Account::GetExploreStage(10101)->SetClearStarCount(1, false);
  Choose(10100);
  BattleData::SetNextBattleStageDataIfJustOpened();
  EXPECT_EQ(BattleData::GetBattleStageName(), "S0") << "the next one has been cleared";
  UserData_Account::DoLogOut();
  EXPECT_EQ(BattleData::GetBattleStageData(), nullptr);
}

TEST_F(BattleResults, BringWhatTheServerSays) {
  Choose(10100);
  // Calculated before the reply comes, so there is a battle for the rewards to be added to.
  const auto battle = BattleData::GetBattlePlayData();
  UserData_Account::Recv_Rpy_Game_Success({.byMapType = EGAME_MAP_NORMAL_DUNGEON,
                                           .iUserExp = 110,
                                           .iAddCardExp = 20,
                                           .iRewardGP = 35,
                                           .iRewardPP = 600,
                                           .iForce = 21,
                                           .tStage = {.iStagePID = 10100, .byStarCount = 2, .byFirstRewardRecv = 1},
                                           .lst_reward = {Item(1, 600, 100), Item(7, 5, 5)}});
  EXPECT_EQ(UserData_Account::MoneyPP(), 600);
  // 35 is his new amount of earned GP; with the 50 he bought it makes 85. The gain shown is 35
  // less the 30 he had.
  EXPECT_EQ(UserData_Account::MoneyGP_Total(), 85);
  EXPECT_EQ(UserData_Account::GetHaveItemCount(7), 5);
  EXPECT_EQ(UserData_Account::ForceCount(), 21);

  BattleExploreRewardData& shown = *battle->rewardData();
  EXPECT_TRUE(shown.isBarqueLevelUp());
  // From 50 to 110 experience. That passes the 100 at which ship level 2 begins, and there the
  // limit of strength is 25. The card goes from 190 to 210 and so to level 3.
  EXPECT_EQ(shown.addBarqueExp, 60);
  EXPECT_EQ(shown.maxForceCurr, 25);
  EXPECT_EQ(shown.addPP, 100);
  EXPECT_EQ(shown.addGP, 5);
  ASSERT_EQ(shown.cardCount(), 1);
  EXPECT_TRUE(shown.GetCard(0)->bLevelUp());
  EXPECT_EQ(shown.GetCard(0)->addExp, 20);
  using eType = MasterData_Reward::ObjectType;
  // The first reward of this stage is 3 of item 7, but the server sends one lot of 5. It is split
  // into 3, marked and put in front, and the 2 that were won, which stay behind the coins.
  EXPECT_THAT(shown.recvRewardList,
              ElementsAre(RecvRewardData{eType::Item, 7, 3, true}, RecvRewardData{eType::Item, 1, 100},
                          RecvRewardData{eType::Item, 7, 2}));
  // The three entries have indices 0 to 2; beyond them an empty reward comes back.
  EXPECT_EQ(shown.GetReward(3), RecvRewardData());
}

TEST(FirstRewards, ArePartOfWhatTheServerSends) {
  using eType = MasterData_Reward::ObjectType;
  const auto split = [](std::vector<TReward> rewards, std::vector<MasterData_Reward::RewardData> first) {
    BattleExploreRewardData data({}, {}, 0, 0, rewards);
    data.SplitFirstRewards(std::move(first));
    return data.recvRewardList;
  };
  const TReward coins{.iReward_PID = 1, .iReward_DeltaCnt = 30}, rope{.iReward_PID = 7, .iReward_DeltaCnt = 2};
  // Has the same PID as the rope, so that only the type tells them apart.
  const TReward card{.byReward_Type = EREWARD_CARD, .iReward_PID = 7, .iReward_DeltaCnt = 1};
  // One after the other, each exactly as much as it should be.
  EXPECT_THAT(split({coins, rope, card}, {{eType::Item, 1, 0, 30}, {eType::Item, 7, 0, 2}}),
              ElementsAre(RecvRewardData{eType::Item, 1, 30, true}, RecvRewardData{eType::Item, 7, 2, true},
                          RecvRewardData{eType::Card, 7, 1}));
  // Only one lot of coins is due. It moves to the front together with the card, and the other lot
  // follows unmarked.
  EXPECT_THAT(split({coins, coins, card}, {{eType::Item, 1, 0, 30}, {eType::Card, 7, 0, 1}}),
              ElementsAre(RecvRewardData{eType::Item, 1, 30, true}, RecvRewardData{eType::Card, 7, 1, true},
                          RecvRewardData{eType::Item, 1, 30}))
      << "the second lot of coins was won";
  // A lot that is too small isn't marked even in part: 2 ropes, where 3 are due, count as won.
  EXPECT_THAT(split({rope}, {{eType::Item, 7, 0, 3}}), ElementsAre(RecvRewardData{eType::Item, 7, 2}));
  // Two copies are due. The first and the third entry are taken for them, each marked by itself;
  // the coins and the last card keep their order behind them.
  EXPECT_THAT(split({card, coins, card, card}, {{eType::Card, 7, 0, 2}}),
              ElementsAre(RecvRewardData{eType::Card, 7, 1, true}, RecvRewardData{eType::Card, 7, 1, true},
                          RecvRewardData{eType::Item, 1, 30}, RecvRewardData{eType::Card, 7, 1}))
      << "copies of a card come one by one";
}

TEST_F(BattleResults, OfTheTowerComeFromTheServer) {
  BattleData::SetBattleStageData(std::make_shared<UserData_TowerStage>(MasterTable_Stage::GetData(3000002)));
  // Must be read before the reply, which raises the card from 190 to 490 experience.
  const int levelBefore = UserData_Account::GetCardByUID(10)->level();
  UserData_Account::Recv_Rpy_TowerofGod_Start({.byGameResult = EGAME_RESULT_WIN,
                                               .byStarCount = 3,
                                               .byTowerofGod_TryCnt = 2,
                                               .byUseDeckIndex = 1,
                                               .iAddCardExp = 300,
                                               .iRewardNormalGP = 30,
                                               .iRewardPP = 520,
                                               .iUserExp = 50,
                                               .iRandomSeed = 77,
                                               .iRouundCount = 1,
                                               .iRoundCountMax = 1,
                                               .byTowerofGod_EnemyDeckSetLevel = 40,
                                               .tStage = {.iStagePID = 3000002, .byStarCount = 3, .iClearCount = 1},
                                               .lst_reward = {Item(7, 1, 1)}});
  // The reply says 40, but the table lets floor 2 have levels 10 to 12 only, so it is cut to 12.
  // The enemy's card further down fights at that level.
  EXPECT_EQ(UserData_Account::GetCurrentTowerEnemyDeckLevel(), 12) << "more isn't possible on this floor";
  EXPECT_EQ(UserData_Account::GetLastPlayTowerFloor(), 2);
  EXPECT_EQ(UserData_Account::GetTowerDifficutly(3000002), 2);
  const auto battle = BattleData::GetBattlePlayData();
  // The reply's 2 already counts this attempt, while the battle keeps the difficulty it was fought
  // at.
  EXPECT_EQ(battle->difficultyTowerOfGod(), 1) << "the next one will be harder";
  // Empty slots aren't among battleCards: his only card stands in the second slot and is still the
  // first here. Team 0 is his own, team 1 the enemy.
  const BattleCard& mine = *battle->battlePlay().teamList().GetTeam(0)->GetDeck(0)->battleCards()[0];
  EXPECT_GT(UserData_Account::GetCardByUID(10)->level(), levelBefore);
  EXPECT_EQ(mine.level(), levelBefore) << "it has fought before it grew";
  EXPECT_EQ(battle->battlePlay().randomSeed(), 77);
  EXPECT_EQ(battle->battlePlay().teamList().GetTeam(1)->GetDeck(0)->battleCards()[0]->level(), 12);
  // In the tower the server's result replaces the calculated one. That they differ is kept in
  // isResultMissMatch.
  EXPECT_EQ(battle->battleResult(), EGAME_RESULT_WIN) << "it was a draw here";
  EXPECT_EQ(battle->clearStarCount(), 3);
  EXPECT_TRUE(battle->isResultMissMatch());
  // 520 is the new total, and he had 500.
  EXPECT_EQ(battle->rewardData()->addPP, 20);
}

TEST_F(BattleResults, OfTheArenaMakeALevel) {
  const auto& arena = *UserData_Account::GetArenaMatch();
  EXPECT_EQ(UserData_Account::battleLevel(), 1);
  EXPECT_EQ(arena.myArenaInfo()->battlePointData().pointRateText(), "90/100");
  const TArenaInfo enemy{.lUserNo = 5, .strUserNickname = "Finch", .lst_def_deck = {{.iPID = 2}}};
  UserData_Account::Recv_Rpy_Arena_Info(
      {.iBattlePower = 4, .iAddBattlePoint = 15, .tMyArenaInfo = {.iBattlePoint = 90}, .tMatchArenaInfo = enemy});
  ASSERT_TRUE(BattleData::IsArenaMode());
  // A power of 4 pays for one battle, but not for a whole run. The reply to the battle raises it
  // to 5, and then a run is possible as well.
  EXPECT_TRUE(arena.arenaStageData()->IsBattleCostEnough());
  EXPECT_FALSE(arena.arenaStageData()->IsMultiBattleCostEnough());
  EXPECT_EQ(arena.arenaStageData()->GetDeck(0)->deckName(), "Finch");

  UserData_Account::Recv_Rpy_Arena_Start({.byGameResult = EGAME_RESULT_LOSE,
                                          .byMyDeckIndex = 1,
                                          .iBattlePoint = 110,
                                          .iUserExp = 60,
                                          .iWinCount = 3,
                                          .iUnionExp = 8,
                                          .iForce = 10,
                                          .iBattlePower = 5,
                                          .iRandomSeed = 6,
                                          .tMatchArenaInfo = enemy,
                                          .lst_reward = {Item(1, 530, 30),
                                                         Item(257, 2, 2),
                                                         {.byReward_Type = EREWARD_CARD,
                                                          .lReward_UID = 11,
                                                          .iReward_PID = 1,
                                                          .iReward_Cnt = 1,
                                                          .iReward_DeltaCnt = 1}}});
  EXPECT_TRUE(arena.arenaStageData()->IsMultiBattleCostEnough());
  EXPECT_EQ(arena.myArenaInfo()->arenaResultHistory().win, 3);
  const UserData_ArenaResult& result = *arena.arenaResult();
  // 110 points are past the 100 at which level 2 begins. The gains that follow are each the new
  // total less what he had: 60 less 50, 110 less 90 and 8 less 5.
  EXPECT_TRUE(result.isBattleLevelUp());
  EXPECT_EQ(result.addBarqueExp(), 10);
  EXPECT_EQ(result.rewardData().battlePoint, 20);
  EXPECT_EQ(result.rewardData().unionExp, 3);
  EXPECT_EQ(result.rewardData().pp, 30);
  // The coins have gone into pp, which leaves item 257 and the card. The item is listed although
  // the table has no row for it.
  ASSERT_EQ(result.rewardData().rewards.size(), 2u);
  EXPECT_EQ(result.rewardData().rewards[1].type, MasterData_Reward::ObjectType::Item) << "cards are listed like things";
  const auto battle = BattleData::GetBattlePlayData();
  EXPECT_EQ(battle->battleResult(), EGAME_RESULT_LOSE);
  // Team 1 is the enemy, in keeping with the loss that the reply states.
  EXPECT_EQ(battle->winnerTeamIndex(), 1);
  EXPECT_EQ(battle->battlePlay().teamList().GetTeam(0)->GetDeck(0)->deckName, "Wren");

  // Back at 90 points the account falls to level 1 again, but the result keeps showing level 2, so
  // there is neither a rise nor a fall to announce.
  UserData_Account::Recv_Rpy_Arena_Start({.iBattlePoint = 90});
  EXPECT_FALSE(arena.arenaResult()->isBattleLevelUp());
  EXPECT_EQ(arena.arenaResult()->battleLevelCurr(), 2) << "nobody is told that he has sunk";
  EXPECT_EQ(UserData_Account::battleLevel(), 1);
}

TEST(ArenaLevel, IsTheFirstWhenNoTableTellsAnother) {
  EXPECT_EQ(UserData_BattlePoint(500).level(), 1);
}

TEST_F(BattleResults, OfARunThroughTheArenaCanEachBeWatched) {
  const auto& arena = *UserData_Account::GetArenaMatch();
  // Makes the arena the current stage before the run is reported.
  UserData_Account::Recv_Rpy_Arena_Info({});
  // Ropes is the number held after that battle, while the gain is 3 each time. After 3 and then 6
  // he owns 6, not 9.
  const auto fight = [](std::string name, EGAME_RESULT result, int ropes, uint64_t cardUID) {
    return TArena_ContinuousBattle{.byGameResult = static_cast<uint8_t>(result),
                                   .iAdd_DeckSkillExp = 4,
                                   .iAdd_UserExp = 2,
                                   .tMatchUser = {.strUserNickname = std::move(name), .lst_def_deck = {{.iPID = 2}}},
                                   .lst_reward = {Item(7, ropes, 3),
                                                  {.byReward_Type = EREWARD_CARD,
                                                   .lReward_UID = cardUID,
                                                   .iReward_PID = 2,
                                                   .iReward_Cnt = 1,
                                                   .iReward_DeltaCnt = 1}}};
  };
  UserData_Account::Recv_Rpy_Arena_Continuous_Start(
      {.byMyDeckIndex = 1,
       .iBattlePoint = 90,
       .lst_battle_result = {fight("Finch", EGAME_RESULT_WIN, 3, 21), fight("Crow", EGAME_RESULT_LOSE, 6, 22)}});
  EXPECT_EQ(UserData_Account::GetHaveItemCount(7), 6);
  EXPECT_TRUE(UserData_Account::IsHaveCard(21) && UserData_Account::IsHaveCard(22)) << "two copies of one card";
  const auto whole = UserData_Account::GetArenaResultReward();
  // The run is summed up by kind: both lots of rope become one entry of 6, and the two copies of
  // card 2 share the other. The deck skill gets 4 and 4.
  ASSERT_EQ(whole->rewardData().rewards.size(), 2u);
  EXPECT_EQ(whole->rewardData().rewards[0].qty, 6);
  EXPECT_EQ(whole->rewardData().deckSkillExp, 8);

  UserData_ArenaStage& stage = *arena.arenaStageData();
  EXPECT_EQ(stage.multiArenaBattleResultCount(), 2);
  EXPECT_EQ(BattleData::GetBattlePlayData(), nullptr) << "none is chosen";
  // Only 0 and 1 exist. An index beyond them leaves nothing chosen.
  stage.SetCurrentMultiArenaBattleForReplay(2);
  EXPECT_EQ(stage.currMultiBattleResultForInGame(), nullptr);
  stage.SetCurrentMultiArenaBattleForReplay(1);
  EXPECT_EQ(stage.currMultiBattleResultForInGame()->matchUserName(), "Crow");
  EXPECT_EQ(BattleData::GetBattlePlayData()->battleResult(), EGAME_RESULT_LOSE);
  // While one battle of the run is chosen, its own rewards are given instead of the sum.
  EXPECT_EQ(UserData_Account::GetArenaResultReward()->rewardData().rewards[0].qty, 3);
  // Leaving the battle gives up the choice but keeps the run, so the sum is there again. The run
  // itself goes only when its last popup is closed.
  BattleData::OnInGamePageDestroy();
  EXPECT_EQ(UserData_Account::GetArenaResultReward(), whole);
  BattleData::OnMultiArenaBattleResultPopupAllClosed();
  EXPECT_TRUE(stage.isSingleArenaBattle());
  EXPECT_EQ(stage.currMultiBattleIndexForReplay(), 0);
}

TEST_F(BattleResults, OfOthersAreSeenAsTheyWere) {
  UserData_WarStage untold;
  EXPECT_EQ(untold.CreateBattlePlayData(), nullptr);
  // With 100 experience to a level, 350 makes level 4.
  const TBattle_Card card{.iCardPID = 2, .iCardExp = 350};
  // A list may be longer than a deck, and have gaps.
  std::vector<TBattle_Card> attackers(12, card);
  // A gap in third place, which must stay a gap so that the others keep their positions.
  attackers[2] = {};
  UserData_Account::Recv_Rpy_War_Battle_Replay(
      {.byWinTeamIndex = 0,
       .iBattle_RandomSeed = 9,
       .tAtk_Deck = {.lUserNo = 5, .lDeckUID = 51, .strUserName = "Finch", .lst_card = attackers},
       .tDef_Deck = {.lUserNo = 6, .strUserName = "Crow", .lst_card = {card}}});
  const auto war = std::dynamic_pointer_cast<UserData_WarStage>(BattleData::GetBattleStageData());
  ASSERT_TRUE(war);
  EXPECT_EQ(war->warUID(), -1);
  EXPECT_EQ(war->atkDeckUID(), 51);
  EXPECT_EQ(war->leftDeck()->deckCards[2].cardPID, 0);
  const auto battle = BattleData::GetBattlePlayData();
  // The calculation stands here although the server names team 0, unlike in the tower, where the
  // server's result wins. The difference is only noted as a mismatch.
  EXPECT_EQ(battle->winnerTeamIndex(), 1) << "in the war the defender wins a draw";
  EXPECT_EQ(battle->battleResult(), EGAME_RESULT_WIN) << "whoever it was";
  EXPECT_TRUE(battle->showResultBothTeam());
  EXPECT_TRUE(battle->isResultMissMatch());

  const auto shown = battle->CollectInGameCards();
  // A deck takes nine of the twelve entries, and one of those is the gap. That leaves eight
  // attackers, and the defender has one card.
  EXPECT_EQ(shown.cards.size(), 9u) << "eight, and one";
  EXPECT_EQ(shown.cards[0]->level(), 4) << "by its experience";
  EXPECT_EQ(shown.left.userNo, 5);
  EXPECT_THAT(shown.right.deckNames, ElementsAre("Crow"));
}

TEST_F(BattleResults, AreShownRoundByRound) {
  Choose(10101);
  const auto battle = BattleData::GetBattlePlayData();
  EXPECT_EQ(battle->roundCountMax(), 3);
  // The rounds are recorded only by MakeInGameDataAndBattleLog; until then there are none, though
  // the largest possible number is known from the three enemy decks.
  EXPECT_EQ(battle->roundCount(), 0);
  const PlainTexts texts;
  NotingStage stage;
  battle->MakeInGameDataAndBattleLog(&stage, texts);
  ASSERT_EQ(battle->roundCount(), 1) << "it ended in a draw";
  const BattleRoundPlayData& round = *battle->Item(0);
  EXPECT_EQ(battle->Item(1), nullptr);
  EXPECT_EQ(round.rightDeckIndex(), 0);
  // -1 stands for a round that nobody has won.
  EXPECT_EQ(round.roundWinnerIndex(), -1);
  EXPECT_GT(round.battleLogPlayer()->battleLogTextCount(), 0);

  const auto shown = battle->CollectInGameCards();
  // His own card and that of the first enemy. The names list all three decks, even those that had
  // no round.
  EXPECT_EQ(shown.cards.size(), 2u) << "the others have never come";
  EXPECT_EQ(shown.left.userNo, 12);
  EXPECT_THAT(shown.right.deckNames, ElementsAre("The Cook", "The Cook", "The Cook"));
}

TEST_F(BattleResults, OfPracticeAreBetweenAnyTwo) {
  using eList = DeckDefine::DECK_LIST_TYPE;
  const auto practice = BattleData::SetTestBattleDataActive();
  // Practice has no battle until a deck has been set for both sides.
  EXPECT_EQ(BattleData::GetBattlePlayData(), nullptr);
  const auto types = [&](bool bEnemy) {
    std::vector<int> found;
    for (const auto& deck : practice->GetDecks(bEnemy)) found.push_back(deck->TestBattleType());
    return found;
  };
  // Without any other user the enemy side gets his own two decks, labelled with the type that was
  // asked for. As soon as somebody comes, they are labelled ESELF_BATTLE and the newcomer is added
  // behind them.
  practice->Recv_Rpy_Test_Battle({.byTestBattleType = EUNION_BATTLE});
  EXPECT_THAT(types(true), ElementsAre(EUNION_BATTLE, EUNION_BATTLE)) << "his own decks, when nobody else is there";
  practice->Recv_Rpy_Test_Battle(
      {.byTestBattleType = EFRIEND_BATTLE, .lst_battle_userinfo = {{.lUserNo = 5, .strUserName = "Finch"}}});
  EXPECT_THAT(types(true), ElementsAre(ESELF_BATTLE, ESELF_BATTLE, EFRIEND_BATTLE));
  EXPECT_THAT(types(false), ElementsAre(ESELF_BATTLE, ESELF_BATTLE));
  EXPECT_EQ(BattleData::GetDeckCount(eList::TEST_BATTLE_RIGHT), 3);
  EXPECT_EQ(BattleData::GetDeckByIndex(eList::TEST_BATTLE_RIGHT, 2)->deckName(), "Finch");
  // His normal list has two decks, so index 2 is beyond its end and gives null.
  EXPECT_EQ(BattleData::GetDeckByIndex(eList::NORMAL, 2), nullptr);

  const auto users = practice->GetTestBattleUserList(0, 2);
  ASSERT_EQ(users.size(), 2u);
  // The other player is listed before himself.
  EXPECT_EQ(users[0].lUserNo, 5);
  EXPECT_EQ(users[0].byTestBattleType, EFRIEND_BATTLE);
  EXPECT_EQ(users[1].byTestBattleType, ESELF_BATTLE);

  // The right side has decks 0 to 2. An index outside leaves none chosen, which reads as -1.
  practice->SetRightBattleDeck(3);
  EXPECT_EQ(practice->GetBattleDeckIndex(true), -1);
  practice->SetBattleDeckInfo(0, practice->GetDeck(false, 0), 2, practice->GetDeck(true, 2));
  // Finch has come without cards, so deck 1 meets nobody and wins.
  EXPECT_EQ(BattleData::GetBattlePlayData()->battleResult(), EGAME_RESULT_WIN);
  EXPECT_TRUE(BattleData::GetBattlePlayData()->showResultBothTeam());
  practice->RemoveFriendDeck();
  EXPECT_EQ(practice->GetDeckCount(true), 2);

  practice->TogglePosChange();
  practice->Recv_Rpy_Test_Battle({.byTestBattleType = EUNION_BATTLE, .lst_battle_userinfo = {{.lUserNo = 6}}});
  EXPECT_THAT(types(true), ElementsAre(ESELF_BATTLE, ESELF_BATTLE, EUNION_BATTLE));
  // Toggling exchanges the two sides, so the third deck, which the reply has put on the enemy
  // side, now counts on the other.
  practice->TogglePosChange();
  EXPECT_EQ(practice->GetDeckCount(false), 3);

  EXPECT_EQ(UserData_TestBattle::Create(), practice);
  UserData_TestBattle::Destroy();
  // Create hands back the existing practice as long as there is one; only Destroy makes room for a
  // new one.
  EXPECT_NE(UserData_TestBattle::Create(), practice);
}

TEST(FirstBattle, IsFoughtWithCardsThatAreLent) {
  // Rows 1 and 2 stand in the deck, at slots 0 and 4. Slot -1 means that a card isn't placed, and
  // the first such row is offered in the list. Rows 2 and 3 are both marked for the guide, and the
  // placed one is taken.
  const BattlePlayer player(
      {{"Tutorial_Card_Table.csv",
        "PID,slotIndex,cardPID,level,isGuidStat\n1,0,1,5,false\n2,4,2,6,true\n3,-1,1,7,true\n4,-1,2,8,false"},
       {"Map_Stage_Table.csv", "PID,stageName,NpcDeckPIDs\n1,FIRST,1"}});
  UserData_TutorialStage stage;
  EXPECT_EQ(stage.stageName(), "FIRST");
  EXPECT_EQ(stage.deckData().deckName(), "Deck0");
  // Card 1 costs 2 and card 2 costs 3; those in the list don't count.
  EXPECT_EQ(stage.deckData().costSum(), 5);
  // Slots run in rows of three, so cell 1 lies directly in front of the card at slot 4.
  EXPECT_TRUE(stage.deckData().GetCellData(1)->isNeedCard()) << "somebody stands behind it";
  EXPECT_EQ(stage.cardDataForGuideStatUI()->level(), 6);
  EXPECT_EQ(stage.cardListData()->level(), 7);
  const auto battle = stage.CreateBattlePlayData();
  EXPECT_TRUE(battle->isTutorialPlay());
  // The seed is fixed, so the first battle runs the same way each time.
  EXPECT_EQ(battle->battlePlay().randomSeed(), 0);
  const auto shown = battle->CollectInGameCards();
  EXPECT_EQ(shown.cards[0]->level(), 5);
  EXPECT_EQ(shown.right.deckNames[0], "The Cook");
}

// Runs on TablesPlayer instead of the small tables and goes through the player's moves: the
// offered card goes to cell 0, and the guide's card moves forward from cell 3 to cell 1.
TEST(FirstBattle, IsWonWithTheGamesOwnCards) {
  const TablesPlayer player;
  UserData_TutorialStage stage;
  UserData_MyDeckEdit& deck = stage.deckData();
  EXPECT_EQ(deck.ValidCheck(), DeckDefine::eInvalidCode::PrevRowCellEmpty) << "the player has something to do";
  deck.SetCard(0, stage.cardListData());
  EXPECT_EQ(deck.GetCellData(3)->dataCard(), stage.cardDataForGuideStatUI());
  deck.SetCard(1, stage.cardDataForGuideStatUI());
  // SetCard doesn't move a card, so its old cell is emptied separately.
  deck.SetCard(3, nullptr);
  // Each line's flags are brought up to date after the moves and before the deck is checked again.
  for (int line = 0; line < Deck::LINE_COUNT; ++line) deck.RefreshNeedCardCellFlags(line);
  EXPECT_EQ(deck.ValidCheck(), DeckDefine::eInvalidCode::None);
  EXPECT_EQ(stage.CreateBattlePlayData()->battleResult(), EGAME_RESULT_WIN);
}
