/*
 * Checks how the server opens stages, lets battles start and pays for their results. StagesTest
 * writes a deck of one card, the top level and 100 force straight into the database, so that a
 * test only has to change what it is about. Start and Finish then ask the server as a device
 * would: a start pays the force, and a result counts only for the stage started last. Some tests
 * also feed the replies to the game's own model and compare it with the server.
 */
#include "data/CardGrowth.h"
#include "data/LevelTables.h"
#include "data/MapTables.h"
#include "data/StageTables.h"
#include "model/battles/UserData_MyBattle.h"
#include "server/KnownAccount.h"
#include "server/LocalDay.h"
#include "server/battles/Campaign.h"

namespace {
constexpr uint8_t c_deck = 3;
// Taken together, 10100 to 10104 are one chapter at its first difficulty. Clearing 10104 opens
// both 10105, which is the same chapter made harder, and 10200, where the next chapter begins.
constexpr int c_first = 10100, c_lastOfChapter = 10104, c_harder = 10105, c_nextChapter = 10200;

class StagesTest : public AccountTest {
 protected:
  // The card is made by its member initializer, which runs before this body, so its number is
  // ready for the deck's cell.
  StagesTest() {
    db.Do("INSERT INTO deck(player, idx) VALUES(?, ?)", no, c_deck);
    db.Do("INSERT INTO deck_cell(player, deck, cell, card) VALUES(?, ?, 0, ?)", no, c_deck, card);
    SetLevel(MasterTable_BarqueLevel::maxLevel());
  }
  static int ShipExp() { return MasterTable_Item::GetExpItem(Item::eTypeSub_Exp::Barque)->PID; }
  // The level is not stored as such: it follows from the count of the experience item, which is
  // set here to the lowest value of that level. The force goes back to 100 as well, so a test that
  // wants little force has to take it away after this call.
  void SetLevel(int level) {
    db.Do("INSERT OR REPLACE INTO item(player, pid, count) VALUES(?, ?, ?)", no, ShipExp(),
          MasterTable_BarqueLevel::GetData(level)->expBegin);
    db.Do("INSERT OR REPLACE INTO item(player, pid, count, moment) VALUES(?, ?, ?, ?)", no, c_force, 100, time.Now());
  }
  // Writes the rows directly, without battles, force or rewards. Both ends are included.
  void Clear(int first, int last) {
    for (int pid = first; pid <= last; ++pid)
      db.Do("INSERT OR REPLACE INTO stage(player, pid, stars, clears) VALUES(?, ?, 1, 1)", no, pid);
  }
  int Start(int stage, EGAME_MAP_TYPE map = EGAME_MAP_NORMAL_DUNGEON, uint8_t deck = c_deck) {
    return caller.Ask(Req_Game_Start{static_cast<uint8_t>(map), stage, deck, 1}).byRet;
  }
  Rpy_Game_Success Finish(int stage, int stars, EGAME_RESULT result = EGAME_RESULT_WIN,
                          EGAME_MAP_TYPE map = EGAME_MAP_NORMAL_DUNGEON) {
    return caller.Ask(Req_Game_Success{.byGameResult = static_cast<uint8_t>(result),
                                       .byMapType = static_cast<uint8_t>(map),
                                       .iStagePID = stage,
                                       .byStarCount = static_cast<uint8_t>(stars)});
  }

  static constexpr int c_force = 11;
  const uint64_t card = Card(101).lUID;
};
}  // namespace

TEST_F(StagesTest, AVictoryBringsWhatTheTablesSay) {
  // The reply's iUserExp is the player's total and not the gain, so it can equal the stage's
  // reward below only if he begins with no experience.
  SetLevel(1);
  ReadLists();
  const MasterData_Stage& stage = *MasterTable_Stage::GetData(c_first);
  const auto start = caller.Ask(Req_Game_Start{EGAME_MAP_NORMAL_DUNGEON, c_first, c_deck, 1});
  EXPECT_EQ(start.byRet, EINGAME_RESULT_SUCCESS);
  EXPECT_EQ(start.iForce, 100 - stage.Consume_Force);
  EXPECT_EQ(start.byUseDeckIndex, c_deck);
  // The game's model gets the same replies as a device would, so that the comparison further down
  // shows whether they alone keep it up to date.
  UserData_Account::Recv_Rpy_Game_Start(start);

  const auto won = Finish(c_first, 2);
  EXPECT_EQ(won.byRet, EINGAME_RESULT_SUCCESS);
  EXPECT_EQ(won.iUserExp, stage.Reward_UserExp);
  EXPECT_EQ(won.iAddCardExp, stage.Reward_CardExp);
  EXPECT_EQ(won.iRewardPP, stage.Reward_PP) << "what the boxes bring comes on top";
  EXPECT_EQ(db.Get<int>("SELECT exp FROM card WHERE uid = ?", card), stage.Reward_CardExp);
  // Lists the counts expected for the first clear. A reward of 3 cards becomes 1, 1, 1, while 500
  // of something else stays a single 500.
  std::vector<int> first;  // cards come one by one
  for (const auto& thing : stage.masterFirstClearReward()->data)
    thing.type == MasterData_Reward::ObjectType::Card ? void(first.insert(first.end(), thing.qty, 1))
                                                      : first.push_back(thing.qty);
  // The loop below reads as many entries as the first clear has, so a shorter list must end the
  // test here. The first clear's rewards come at the front, and others may follow.
  ASSERT_GE(won.lst_reward.size(), first.size());
  for (size_t i = 0; i < first.size(); ++i) EXPECT_EQ(won.lst_reward[i].iReward_DeltaCnt, first[i]);

  UserData_Account::Recv_Rpy_Game_Success(won);
  ExpectToKnowWhatTheServerHas(*this);

  const auto rewards = won.lst_reward.size();
  // The first result has used up its start, so a second victory needs another one.
  EXPECT_EQ(Start(c_first), EINGAME_RESULT_SUCCESS);
  const auto again = Finish(c_first, 1);
  EXPECT_EQ(again.lst_reward.size(), rewards - first.size()) << "the first time is over";
  EXPECT_EQ(again.tStage.byStarCount, 2) << "the best time counts";
  EXPECT_EQ(again.tStage.iClearCount, 2);
  const auto stages = caller.Ask(Req_Stage_List{});
  ASSERT_EQ(stages.lst_normal_stage.size(), 1u);
  EXPECT_EQ(stages.lst_normal_stage[0].byStarCount, 2);
  EXPECT_TRUE(stages.lst_normal_stage[0].byFirstRewardRecv);
}

TEST_F(StagesTest, AResultCountsOnceAndOnlyAfterAStart) {
  EXPECT_EQ(Finish(c_first, 3).byRet, EINGAME_RESULT_INVALID_STAGE_INFO) << "nobody has fought";
  EXPECT_EQ(Start(c_first), EINGAME_RESULT_SUCCESS);
  EXPECT_EQ(Finish(c_first + 1, 3).byRet, EINGAME_RESULT_INVALID_STAGE_INFO) << "not there";
  const int stars = MasterTable_Stage::GetData(c_first)->clearRankStarMaxCount();
  // Star counts out of range are refused without ending the battle: the valid result two lines
  // below still finds it open.
  EXPECT_EQ(Finish(c_first, stars + 1).byRet, EINGAME_RESULT_FAILED);
  EXPECT_EQ(Finish(c_first, 0).byRet, EINGAME_RESULT_FAILED);
  EXPECT_EQ(Finish(c_first, stars).byRet, EINGAME_RESULT_SUCCESS);
  EXPECT_EQ(Finish(c_first, stars).byRet, EINGAME_RESULT_INVALID_STAGE_INFO) << "that battle is over";
}

// The device counts stars for whoever has won, also when it is the other one.
TEST_F(StagesTest, ADefeatBringsNothing) {
  EXPECT_EQ(Start(c_first), EINGAME_RESULT_SUCCESS);
  const auto lost = Finish(c_first, 2, EGAME_RESULT_LOSE);
  EXPECT_EQ(lost.byRet, EINGAME_RESULT_SUCCESS);
  EXPECT_EQ(lost.tStage.byStarCount, 0);
  EXPECT_EQ(lost.iRewardPP, 0);
  // The total comes back even after a defeat, and it has to match what the account holds.
  EXPECT_EQ(lost.iUserExp, Ann().Have(ShipExp()));
  EXPECT_TRUE(lost.lst_reward.empty());
  EXPECT_TRUE(caller.Ask(Req_Stage_List{}).lst_normal_stage.empty());
}

TEST_F(StagesTest, OnePlaceLeadsToTheNext) {
  EXPECT_EQ(Start(c_first + 1), EINGAME_RESULT_NOT_PLAY_STEP);
  EXPECT_EQ(Start(c_harder), EINGAME_RESULT_OVER_DIFFICULTY_LEVEL);
  EXPECT_EQ(Start(c_nextChapter), EINGAME_RESULT_NOT_PLAY_STEP);
  // Clears 10100 to 10103, which opens 10104 but not yet the harder 10105.
  Clear(c_first, c_lastOfChapter - 1);
  EXPECT_EQ(Start(c_lastOfChapter), EINGAME_RESULT_SUCCESS);
  EXPECT_EQ(Start(c_harder), EINGAME_RESULT_OVER_DIFFICULTY_LEVEL);
  Clear(c_lastOfChapter, c_lastOfChapter);
  // The starts here are never finished, and none of them keeps the next from being accepted.
  EXPECT_EQ(Start(c_harder), EINGAME_RESULT_SUCCESS);
  EXPECT_EQ(Start(c_nextChapter), EINGAME_RESULT_SUCCESS);
  EXPECT_EQ(Start(c_nextChapter + 5), EINGAME_RESULT_OVER_DIFFICULTY_LEVEL) << "nor was the chapter before it cleared";

  EXPECT_EQ(Start(c_first, EGAME_MAP_PP_DUNGEON), EINGAME_RESULT_INVALID_STAGE_INFO);
  EXPECT_EQ(Start(1), EINGAME_RESULT_INVALID_STAGE_INFO) << "only new players fight there";
  EXPECT_EQ(Start(4711), EINGAME_RESULT_INVALID_STAGE_INFO);
  EXPECT_EQ(Start(c_first, EGAME_MAP_NORMAL_DUNGEON, c_deck + 1), EDECK_RESULT_INVALID_DECK_INFO);
  // One level too few is enough to be refused. SetLevel also refills the force, so the force can
  // only be emptied after this.
  SetLevel(MasterTable_Stage::GetData(c_harder)->Required_Level - 1);
  EXPECT_EQ(Start(c_harder), EINGAME_RESULT_LOW_LEVEL);
  Ann().Take(c_force, Ann().Have(c_force));
  EXPECT_EQ(Start(c_first), EINGAME_RESULT_NOT_ENOUGH_FORCE);
}

// It may be kept, so that its player can think it over.
TEST_F(StagesTest, ADeckThatCostsTooMuchDoesNotFight) {
  TDeck dear{.strDeckName = "Everybody"};
  // These six together cost more than a deck may, and without the last one, 408, they fit.
  for (const int pid : {109, 209, 108, 208, 308, 408}) dear.lst_DeckSlot.push_back(Card(pid));
  const auto kept = caller.Ask(Req_DeckSet{.byDeckSetType = EDECKSET_CREATE, .tDeck = dear});
  ASSERT_EQ(kept.byRet, EDECK_SUCCESS);
  const uint8_t deck = kept.lst_deck.at(0).byDeckIdx;
  EXPECT_EQ(Start(c_first, EGAME_MAP_NORMAL_DUNGEON, deck), EDECK_RESULT_OVER_COST);
  const Req_TowerofGod_Start climb{.byMapType = EGAME_MAP_INFINITE_TOWER,
                                   .iStagePID = MasterTable_TowerOfGod::GetData(1)->stagePID,
                                   .byUseDeckIndex = deck,
                                   .byTowerofGod_DifficultyLevel = 1};
  EXPECT_EQ(caller.Ask(climb).byRet, EDECK_RESULT_OVER_COST);
  EXPECT_EQ(caller.Ask(Req_Arena_Start{deck, false, {}}).byRet, EDECK_RESULT_OVER_COST);
  dear.lst_DeckSlot.pop_back();
  // The server chose the index when it created the deck, and the update has to name it to change
  // that deck and no other.
  dear.byDeckIdx = deck;
  EXPECT_EQ(caller.Ask(Req_DeckSet{.byDeckSetType = EDECKSET_UPDATE, .tDeck = dear}).byRet, EDECK_SUCCESS);
  EXPECT_EQ(Start(c_first, EGAME_MAP_NORMAL_DUNGEON, deck), EINGAME_RESULT_SUCCESS);
}

// Whatever he clears next.
TEST_F(StagesTest, EveryStageThatTheGameShowsIsOpen) {
  // The set puts the stages in the order of their numbers, and a stage listed twice counts once,
  // so its size is the number of rounds needed to clear them all.
  std::set<int> stages;
  for (const MasterData_Chapter* chapter : MasterTable_Chapter::GetAsDataList())
    chapter->IterateDifficultyStageList([&](int, const auto& list) {
      for (const MasterData_Stage* stage : list) stages.insert(stage->PID);
    });
  for (size_t cleared = 0; cleared < stages.size(); ++cleared) {
    // The game's view is built from the server's reply and the server's from the account, both
    // afresh in each round, because the last round has cleared one more stage.
    UserData_MyBattle game;
    game.Recv_Rpy_Stage_List(caller.Ask(Req_Stage_List{}));
    const Campaign server(Ann());
    int last = 0;
    for (const int pid : stages) {
      const auto stage = game.GetExploreStage(pid);
      EXPECT_EQ(stage->isOpenStage(), server.WhyClosed(pid) == EINGAME_RESULT_SUCCESS) << pid;
      // Ends up as the highest open stage that is not yet cleared. With 10105 and 10200 both open,
      // 10200 comes first, so the rounds also pass through states in which a later chapter is
      // ahead of a harder one.
      if (stage->isOpenStage() && !stage->isClearedStage()) last = pid;
    }
    ASSERT_TRUE(last) << "there is more";
    Clear(last, last);
  }
}

TEST_F(StagesTest, ANewLevelBringsAllForceAtOnce) {
  const auto& next = *MasterTable_BarqueLevel::GetData(2);
  SetLevel(1);
  // One point short of level 2, provided that level 1 begins at zero. The force is then cut to
  // exactly what one start costs, so whatever the reply shows afterwards comes from the new level.
  Ann().Give(ShipExp(), next.expBegin - 1);
  Ann().Take(c_force, 100 - MasterTable_Stage::GetData(c_first)->Consume_Force);
  EXPECT_EQ(Start(c_first), EINGAME_RESULT_SUCCESS);
  const auto won = Finish(c_first, 1);
  EXPECT_EQ(won.iForce, next.Force);
  EXPECT_EQ(won.lForceRemainTime, 0);
}

TEST_F(StagesTest, DungeonsHaveTheirHoursAndTries) {
  LocalDay day(time);
  const MasterData_MapLimit& pools = *MasterTable_MapLimit::Find(
      [](const auto& dungeon) { return dungeon.Map_Type == BattleDefine::eMapType::DAY_DUNGEON; });
  const int stage = pools.Stage_PID[0];
  // Asks the server again at each call, so the answer fits the hour of the moment. Nothing comes
  // back while the dungeon is closed.
  const auto find = [&]() -> std::optional<TLimitDungeon_Info> {
    for (const auto& each : caller.Ask(Req_LimitDungeon_Info{}).lst_LimitDungeonInfo)
      if (each.iDungeonType == pools.PID) return each;
    return std::nullopt;
  };
  const auto hours = [](TimeSpan time) { return static_cast<int>(time.ticks / TimeSpan::c_second / 3600); };
  // The closing hour already counts as closed and the opening hour as open. Going to the closing
  // hour first leaves the opening still ahead.
  day.WindOnTo(hours(pools.CloseTime()));
  EXPECT_FALSE(find());
  EXPECT_EQ(Start(stage, EGAME_MAP_LIMIT_DUNGEON), EINGAME_RESULT_NOT_PLAY_DAY);
  day.WindOnTo(hours(pools.OpenTime()));
  ASSERT_TRUE(find());
  // Right at the opening the whole span is left, in seconds: a dungeon open for two hours would
  // show 7200.
  EXPECT_EQ(find()->lDungeonEndRemainTime, (pools.CloseTime() - pools.OpenTime()).ticks / TimeSpan::c_second);

  for (int left = find()->byTrycnt; left > 0; --left) {
    // Fills the force up before each try, so that the tries run out and not the force.
    SetLevel(80);
    EXPECT_EQ(Start(stage, EGAME_MAP_LIMIT_DUNGEON), EINGAME_RESULT_SUCCESS);
    const auto won = Finish(stage, 1, EGAME_RESULT_WIN, EGAME_MAP_LIMIT_DUNGEON);
    EXPECT_EQ(won.tLimitDungeonInfo.byTrycnt, left - 1);
  }
  EXPECT_EQ(Start(stage, EGAME_MAP_LIMIT_DUNGEON), EINGAME_RESULT_NOT_ENOUGH_TRYCNT);
  EXPECT_EQ(caller.Ask(Req_Stage_List{}).lst_limit_dungeon.size(), 1u);
  // It is still the opening hour, so winding on to that hour again means going on to the next day.
  day.WindOnTo(hours(pools.OpenTime()));
  EXPECT_EQ(Start(stage, EGAME_MAP_LIMIT_DUNGEON), EINGAME_RESULT_SUCCESS) << "a new day";
}
