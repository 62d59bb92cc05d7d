/*
 * Checks how progress through campaign stages, timed dungeons and the tower follows from what the
 * server sends. The tests hand replies straight to the static Recv_Rpy methods of
 * UserData_Account, then read the stage, dungeon or floor objects it gives out. That state lives
 * behind static calls, so each step builds on the replies before it and their order within a test
 * matters. The expected numbers rest on the master data behind PIDs such as 10100 or 3000002.
 */
#include <gmock/gmock.h>

#include "framework/base/TimeEventManager.h"
#include "framework/pages/PageBase.h"
#include "model/BattlePlayer.h"
#include "model/account/AccountContext.h"
#include "net/records/Battle.h"
#include "support/TimeZone.h"

using testing::ElementsAre;

namespace {
class Stages : public testing::Test {
 protected:
  // Gives null for a PID that no stage has, such as 2000009 below, so dereference the result only
  // for known ones.
  static std::shared_ptr<UserData_ExploreStageBase> Stage(int pid) { return UserData_Account::GetExploreStage(pid); }
  // Stars of all campaign stages; -1 for those that are closed.
  static std::vector<int> Stars() {
    std::vector<int> stars;
    // The order is chapter 1, its next difficulty, chapter 2 in both difficulties, then chapter 3.
    // The expected lists below are read by these positions.
    for (const int pid : {10100, 10101, 10110, 10200, 10210, 10300})
      stars.push_back(Stage(pid)->isOpenStage() ? Stage(pid)->currStarCount() : -1);
    return stars;
  }
  // Takes the path of a won battle: the reply carries the stars just earned, and opening what
  // comes next is left to the model. Dungeon stages need their own map type.
  static void Clear(int pid, uint8_t stars = 1, uint8_t mapType = EGAME_MAP_NORMAL_DUNGEON) {
    UserData_Account::Recv_Rpy_Game_Success({.byMapType = mapType, .tStage = {.iStagePID = pid, .byStarCount = stars}});
  }
  // Chapters count from 1, but i, the difficulty, counts from 0.
  static UserData_BattleExploreStageList& List(int chapter, int i) {
    return *UserData_Account::GetChapterStageList(chapter)->Item(i);
  }

  // Members are built in this order and destroyed in reverse, so the player outlives the context.
  BattlePlayer player;
  AccountContext context;
};
}  // namespace

TEST_F(Stages, OpenOneAfterTheOther) {
  EXPECT_THAT(Stars(), ElementsAre(-1, -1, -1, -1, -1, -1));
  // The reply names none of the six stages, yet its arrival is enough to open the first.
  UserData_Account::Recv_Rpy_Stage_List({.lst_normal_stage = {{.iStagePID = 77, .byStarCount = 3}}});
  EXPECT_THAT(Stars(), ElementsAre(0, -1, -1, -1, -1, -1));
  Clear(10100, 2);
  Clear(10100, 1);
  EXPECT_THAT(Stars(), ElementsAre(2, 0, -1, -1, -1, -1)) << "fewer stars change nothing";
  Clear(10101);
  EXPECT_THAT(Stars(), ElementsAre(2, 1, 0, 0, -1, -1)) << "the next difficulty, and the next chapter";
  // 10210 waits for 10110, which is open but not cleared. Clearing that one next turns the -1 of
  // 10210 into 0.
  Clear(10200);
  EXPECT_THAT(Stars(), ElementsAre(2, 1, 0, 1, -1, -1)) << "the first chapter isn't through at this difficulty";
  Clear(10110);
  EXPECT_THAT(Stars(), ElementsAre(2, 1, 1, 1, 0, -1)) << "the third chapter can't be played yet";
  EXPECT_FALSE(UserData_Account::GetChapterStageList(3)->isOpened());

  // As it is after the next sign-in.
  for (int chapter = 1; chapter <= 3; ++chapter) UserData_Account::GetChapterStageList(chapter)->Reset();
  // Before the reset 10110 and 10200 had a star each. The reply doesn't name them, so they are
  // merely open again at 0, and 10210 is closed once more.
  UserData_Account::Recv_Rpy_Stage_List(
      {.lst_normal_stage = {{.iStagePID = 10100, .byStarCount = 2, .byFirstRewardRecv = 1},
                            {.iStagePID = 10101, .byStarCount = 1}}});
  EXPECT_THAT(Stars(), ElementsAre(2, 1, 0, 0, -1, -1));
  EXPECT_TRUE(Stage(10100)->firstRewardRecv());
}

TEST_F(Stages, KnowTheirNeighbours) {
  auto& list = List(1, 0);
  const auto first = list.Item(0), last = list.Item(1);
  UserData_BattleExploreStageList::StageRef prev, next;
  EXPECT_EQ(list.GetLastOpenedStageIndex(), -1);
  UserData_Account::Recv_Rpy_Stage_List({});
  EXPECT_EQ(list.GetLastOpenedStageIndex(), 0);
  EXPECT_EQ(first->GetNextStage(), nullptr) << "it is closed";
  // Returns the index of the stage within its list and fills in both neighbours; a closed
  // neighbour comes back as null.
  EXPECT_EQ(list.GetLinkedStageData(first.get(), prev, next), 0);
  EXPECT_EQ(next, nullptr);

  Clear(10100);
  EXPECT_EQ(list.GetLastOpenedStageIndex(), 1);
  EXPECT_EQ(first->GetNextStage(), last);
  // Within a list a closed neighbour is withheld, but the step into the next chapter is given even
  // while it is closed.
  EXPECT_EQ(last->GetNextStage(), Stage(10200)) << "though that is closed";
  EXPECT_EQ(Stage(10210)->GetNextStage(), nullptr);
  EXPECT_EQ(list.GetLinkedStageData(last.get(), prev, next), 1);
  EXPECT_EQ(prev, first);
  // A stage that isn't in the list must also clear the outputs, as prev still holds the first
  // stage from the call before.
  EXPECT_EQ(list.GetLinkedStageData(nullptr, prev, next), -1);
  EXPECT_EQ(prev, nullptr);
  EXPECT_EQ(list.currStarCount(), 1);
  // Two stages with up to three stars each.
  EXPECT_EQ(list.maxStarCount(), 6);

  // Windows may keep a stage longer than the player is signed in.
  UserData_Account::DoLogOut();
  // The shared pointer keeps the stage itself alive, but what it led to, 10200, can no longer be
  // reached.
  EXPECT_EQ(last->GetNextStage(), nullptr);
}

TEST_F(Stages, TellWhatTheyCostAndWhoWaitsThere) {
  EXPECT_TRUE(Stage(10100)->IsBattleCostEnough());
  EXPECT_FALSE(Stage(10101)->IsBattleCostEnough());
  // The qualified call picks the base class's check, as the tower has its own that looks at the
  // tries left. Without master data the base answers no.
  EXPECT_FALSE(UserData_TowerStage(nullptr, 1).UserData_ExploreStageBase::IsBattleCostEnough());
  ASSERT_EQ(Stage(10101)->GetDeckCount(), 3);
  EXPECT_EQ(Stage(10101)->GetDeck(0)->deckName(), "The Cook");
  EXPECT_EQ(Stage(10101)->GetDeck(3), nullptr);

  // The server's cards carry experience instead of a level, so the level of the enemy's card has
  // to be turned into the experience at which it starts.
  const TBattle_Deck deck = Stage(10101)->GetNpcDeckAsServerBattleDeck();
  ASSERT_EQ(deck.lst_card.size(), 1u);
  EXPECT_EQ(deck.lst_card[0].iCardPID, 2);
  EXPECT_EQ(deck.lst_card[0].iCardExp, 200) << "where level 3 begins";
  // The deck is held by value, so it outlives the temporary stage it was made from.
  const TBattle_Deck skilled = UserData_TowerStage(MasterTable_Stage::GetData(3000002)).GetNpcDeckAsServerBattleDeck();
  EXPECT_EQ(skilled.iDeckSkillLevel, 2);
  EXPECT_EQ(skilled.byDeckSkillTurn, 3);
  EXPECT_EQ(skilled.lst_card[0].iCardPID, 0) << "an empty cell";
  EXPECT_TRUE(Stage(10100)->GetNpcDeckAsServerBattleDeck().lst_card.empty());
}

TEST_F(Stages, OfDungeonsAreThereAsLongAsTheServerSays) {
  const auto day = UserData_Account::GetLimitDungeonUserData_FromDungeonPID(201);
  const auto event = UserData_Account::GetLimitDungeonUserData_FromDungeonPID(301);
  // More than one dungeon holds this stage, and the two lookups settle on different ones.
  EXPECT_EQ(UserData_Account::GetLimitDungeonUserData_FromStagePID(2000001), day) << "the last that has it";
  EXPECT_EQ(Stage(2000001)->battleMode(), Battle::eModeType::PP_DUNGEON) << "the first that has it";
  EXPECT_EQ(Stage(2000009), nullptr);

  SceneObject::Create("clock").Add<TimeEventManager>();
  // The daily dungeon closes at 22:00, which at noon leaves ten hours. Until the server has listed
  // the dungeon, the remaining time is -1 whatever the clock says.
  TimeEventManager::SetServerTime(1'514'808'000, false);  // noon
  EXPECT_EQ(day->RemainOpenTime(), -1);
  UserData_Account::Recv_Rpy_LimitDungeon_Info(
      {.lst_LimitDungeonInfo = {{.iDungeonType = 201, .byTrycnt = 3}, {.iDungeonType = 301, .byTrycnt = 99}}});
  EXPECT_EQ(day->RemainOpenTime(), 10 * 3600);
  EXPECT_EQ(day->GetRemainClearCountText(), "Left : 3");
  // 99 tries are shown as a word, not as a number.
  EXPECT_EQ(event->GetRemainClearCountText(), "Always");
  EXPECT_TRUE(UserData_Account::IsOpenEventDungeon());
  EXPECT_EQ(event->RemainOpenTime(), -1) << "nobody has said when it closes";

  {
    const TimeZone zone;
    // Closing is still at 22:00 on the clock, but the hour skipped in the night is never lived
    // through: 22 - 1 = 21 hours.
    TimeEventManager::SetServerTime(1'806'188'400, false);  // midnight, and clocks are put forward in two hours
    EXPECT_EQ(day->RemainOpenTime(), 21 * 3600);
  }

  // A dungeon that the new reply leaves out is closed but keeps its last count. The event has its
  // end from the reply as seconds left, which then run down with the clock.
  UserData_Account::Recv_Rpy_LimitDungeon_Info(
      {.lst_LimitDungeonInfo = {{.iDungeonType = 301, .byTrycnt = 2, .lDungeonEndRemainTime = 60}}});
  EXPECT_FALSE(day->IsOpen());
  EXPECT_EQ(day->RemainClearCount(), 3);
  EXPECT_EQ(event->RemainOpenTime(), 60);
  player.Wait(5);
  EXPECT_NEAR(static_cast<double>(event->RemainOpenTime()), 55, 1);

  // The tries come with the dungeon info in the reply and are taken over even though the map type
  // is that of a normal stage.
  UserData_Account::Recv_Rpy_Game_Success(
      {.byMapType = EGAME_MAP_NORMAL_DUNGEON, .tLimitDungeonInfo = {.iDungeonType = 301, .byTrycnt = 1}});
  EXPECT_EQ(event->RemainClearCount(), 1);
}

namespace {
// An empty page, registered so that markup can create it by name in the test below.
class PageInGame : public PageBase {
  SCENE_FIELDS(PageBase)
};
REGISTER_SCENE_CLASS(PageInGame)
}  // namespace

TEST_F(Stages, OfADungeonLeadOnAsFarAsTheShipIsGoodEnough) {
  const auto day = UserData_Account::GetLimitDungeonUserData_FromDungeonPID(201);
  const auto second = day->GetStage(2000002);
  EXPECT_FALSE(second->isOpenStage());
  Clear(2000001, 3, EGAME_MAP_LIMIT_DUNGEON);
  EXPECT_EQ(day->GetStage(2000001)->currStarCount(), 3);
  EXPECT_EQ(day->GetStage(2000001)->GetNextStage(), second);
  EXPECT_TRUE(second->isJustOpenedStage());

  EXPECT_EQ(day->GetStage(2000003)->GetNextStage(), nullptr) << "the last one";
  EXPECT_EQ(second->GetNextStage(), nullptr) << "the ship's level is too low";
  // The experience raises the level far enough for 2000003. That 2000002 hasn't been cleared
  // itself doesn't hold it back.
  UserData_Account::Recv_Rpy_GS_Login({.lUserNo = 12, .lUserExp = 100});
  EXPECT_EQ(second->GetNextStage(), day->GetStage(2000003));
  player.Place("<PageInGame/>");
  EXPECT_EQ(second->GetNextStage(), nullptr) << "a battle is being shown";
}

namespace {
class Tower : public testing::Test {
 protected:
  // Counts from 0, so floor 2 of a reply is Floor(1) here.
  static std::shared_ptr<UserData_TowerofGod_Info> Floor(int i) { return UserData_Account::GetTowerInfo(i); }

  BattlePlayer player;
};
}  // namespace

TEST_F(Tower, GrowsHarderWithEveryFloorThatWasTakenWell) {
  EXPECT_EQ(UserData_Account::GetCurrentFloor(), 0);
  // Stages arrive out of order and are matched by PID. Of the two entries for floor 2 the first
  // one counts.
  UserData_Account::Recv_Rpy_TowerofGod_Info(
      {.byTowerTryCnt = 4,
       .lst_towerofgod_info = {{.byFloor = 2, .strUserNickName = "Finch", .byClearTurn = 9, .byDifficultyLevel = 7},
                               {.byFloor = 2, .strUserNickName = "nobody"}},
       .lst_towerofgod_stage = {{.iStagePID = 3000002, .byStarCount = 2, .iClearCount = 1},
                                {.iStagePID = 3000001,
                                 .byStarCount = 3,
                                 .iClearCount = 5,
                                 .byDifficultyLevel = 2,
                                 .byFirstRewardRecv = 1}}});
  EXPECT_EQ(UserData_Account::GetRemainTowerTryCount(), 4);
  // Two floors are cleared, so the player stands on the one after them, 2 + 1.
  EXPECT_EQ(UserData_Account::GetCurrentFloor(), 3);
  EXPECT_EQ(UserData_Account::GetCurrentFloorInfo(), Floor(2));
  // Three stars at difficulty 2 raise the floor to 3. The floor with two stars, sent without a
  // difficulty, is at 1.
  EXPECT_EQ(Floor(0)->difficultyLevel, 3);
  EXPECT_EQ(Floor(0)->showStarCount, 3);
  EXPECT_EQ(Floor(1)->difficultyLevel, 1);
  EXPECT_EQ(Floor(1)->showStarCount, 2);
  EXPECT_EQ(Floor(1)->masterName, "Finch");
  EXPECT_EQ(Floor(1)->masterClearDifficulty, 7);
  EXPECT_EQ(Floor(1)->starConditionData().size(), 3u);

  // Those above are shown with the stars of the floor below.
  const auto next = UserData_Account::GetNextTowerData(3000002);
  ASSERT_TRUE(next);
  EXPECT_EQ(next->PID(), 3000003);
  EXPECT_EQ(next->currStarCount(), 2);
  EXPECT_EQ(UserData_Account::GetNextTowerData(3000003), nullptr);
  EXPECT_EQ(UserData_Account::GetNextTowerData(5), nullptr);

  // A reply replaces all earlier progress. With nothing cleared the current floor is 1, unlike the
  // 0 before any reply had come.
  UserData_Account::Recv_Rpy_TowerofGod_Info({});
  EXPECT_EQ(UserData_Account::GetCurrentFloor(), 1);
  EXPECT_EQ(Floor(0)->difficultyLevel, 1);
}

TEST_F(Tower, HasEnemiesOfTheFloorsLevel) {
  // Also checks that the main card of the first deck has the level the stage claims; a stage
  // without decks has nothing to compare. ASSERT can't be used here, as the lambda returns a
  // value.
  const auto level = [](int stagePID, uint8_t difficulty) {
    const UserData_TowerStage stage(MasterTable_Stage::GetData(stagePID), difficulty);
    EXPECT_TRUE(stage.GetDeckCount() == 0 || stage.GetDeck(0)->GetMainCard()->level() == stage.GetEnemyLevel());
    return stage.GetEnemyLevel();
  };
  EXPECT_EQ(level(3000002, 1), 11);
  EXPECT_EQ(level(3000002, 3), 12);
  EXPECT_EQ(UserData_TowerStage(nullptr, 2).GetEnemyLevel(), 16);

  // With no tries left the check doesn't just say no, it also tells the player, and the toast can
  // be read a few steps later.
  EXPECT_FALSE(UserData_TowerStage(nullptr, 1).IsBattleCostEnough());
  player.Step(3);
  EXPECT_EQ(player.Read("Toast"), "EXPL000105");
  UserData_Account::Recv_Rpy_Game_Start({.byTowerofGod_TryCnt = 1});
  EXPECT_TRUE(UserData_TowerStage(nullptr, 1).IsBattleCostEnough());
}
