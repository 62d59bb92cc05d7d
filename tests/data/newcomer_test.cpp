#include <gtest/gtest.h>

#include <algorithm>
#include <set>

#include "battle/engine/BattlePlay.h"
#include "data/BattleMasterTableManager.h"
#include "data/CardGrowth.h"
#include "data/CardPackTables.h"
#include "data/CardTables.h"
#include "data/DeckRules.h"
#include "data/ItemTables.h"
#include "data/LevelTables.h"
#include "data/MapTables.h"
#include "data/MasterTable_Reward.h"
#include "data/StageTables.h"
#include "data/StartTable.h"
#include "data/WarRankTables.h"
#include "support/TablesPlayer.h"
#include "util/Format.h"

namespace {
// Somebody who has just chosen his crew, and does what is obvious: he fights the next stage until he has won it. Some
// put whoever joins them into the first free place, others never touch their deck.
class Newcomer {
 public:
  Newcomer(const MasterData_Start& start, int luck, bool isWelcoming)
      : m_isWelcoming(isWelcoming), m_seed(luck * 1000) {
    for (size_t cell = 0; cell < start.deck.size(); ++cell) m_cards[cell].cardPID = start.deck[cell];
    const int forcePID = MasterTable_Item::GetStaminaItem(Item::eTypeSub_Stamina::Force)->PID;
    for (const auto& thing : MasterTable_Reward::GetData(start.boxPID)->data)
      if (thing.pid == forcePID) m_force += thing.qty;
  }

  // Whether it was won before his strength was gone.
  bool Clear(const MasterData_Stage& stage) {
    EXPECT_LE(stage.Required_Level, Ship().level()) << stage.PID;
    do {
      if (m_force < stage.Consume_Force) return false;
      m_force -= stage.Consume_Force;
      forceUsed += stage.Consume_Force;
      ++battles;
    } while (!Fight(stage));
    Learn(stage);
    return true;
  }

  int battles = 0, forceUsed = 0;

 private:
  const MasterData_BarqueLevel& Ship() const { return *MasterTable_BarqueLevel::GetLevelData(m_shipExp); }

  bool Fight(const MasterData_Stage& stage) {
    BattleDeckInfo deck{.deckName = "CREW", .deckSkillPID = 1, .deckSkillLevel = 1, .deckSkillActiveTurn = 1};
    deck.deckCards = m_cards;
    for (BattleCardInfo& card : deck.deckCards) card.cardLevel = CardGrowth::Level(card.cardExp, 0);
    const BattlePlay battle(Battle::eModeType::NORMAL_DUNGEON, *BattleMasterTableManager::instance(), deck, stage.PID,
                            {.seed = ++m_seed});
    return battle.winnerTeamIndex() == Battle::LEFT_TEAM_INDEX;
  }

  void Learn(const MasterData_Stage& stage) {
    for (BattleCardInfo& card : m_cards)
      if (card.cardPID) card.cardExp = CardGrowth::LearntExp(card.cardExp + stage.Reward_CardExp, 0);
    const int before = Ship().level();
    m_shipExp += stage.Reward_UserExp;
    if (Ship().level() > before) m_force = std::max(m_force, Ship().Force);
    for (const auto& thing : stage.masterFirstClearReward()->data)
      if (m_isWelcoming && thing.type == MasterData_Reward::ObjectType::Card) Welcome(thing.pid);
  }

  void Welcome(int cardPID) {
    for (int cell = 0; cell < Deck::CELL_COUNT; ++cell) {
      if (m_cards[cell].cardPID) continue;
      m_cards[cell] = {.cardPID = cardPID};
      DeckRules::Cells cells{};
      for (int i = 0; i < Deck::CELL_COUNT; ++i) cells[i] = MasterTable_Card::GetData(m_cards[i].cardPID);
      if (DeckRules::CheckDeck(cells, DeckDefine::COST_MAX) == DeckDefine::eInvalidCode::None) return;
      m_cards[cell] = {};
    }
    ADD_FAILURE() << cardPID << " finds no place";
  }

  const bool m_isWelcoming;
  std::array<BattleCardInfo, Deck::CELL_COUNT> m_cards{};
  int m_force = 0, m_shipExp = 0, m_seed;
};

class NewcomerTest : public testing::Test {
 protected:
  NewcomerTest() { BattleMasterTableManager::Init(); }
  ~NewcomerTest() override { BattleMasterTableManager::Release(); }

  TablesPlayer player;
};
}  // namespace

TEST_F(NewcomerTest, GetsThroughTheFirstChapterOnHisFirstStrength) {
  constexpr int c_players = 100, c_stages = 5;
  const auto stages = MasterTable_Stage::GetStageListDic(*MasterTable_Chapter::GetData(1));
  int defeats = 0;
  for (const MasterData_Start* start : MasterTable_Start::GetAsDataList())
    for (const bool isWelcoming : {true, false}) {
      SCOPED_TRACE(Format("pack {0}, {1}", start->PID, isWelcoming ? "with everybody" : "as he began"));
      int through = 0, force = 0;
      for (int luck = 0; luck < c_players; ++luck) {
        Newcomer newcomer(*start, luck, isWelcoming);
        int cleared = 0;
        for (const MasterData_Stage* stage : stages.begin()->second) cleared += newcomer.Clear(*stage);
        through += cleared == c_stages;
        force += newcomer.forceUsed;
        defeats += newcomer.battles - cleared;
      }
      EXPECT_GE(through, 98) << "percent";
      EXPECT_LE(force, 45 * c_players) << "on average";
    }
  EXPECT_GT(defeats, c_players) << "it is no walk";
}

// One victory on each stage is enough for the next, as far as the ship goes.
TEST_F(NewcomerTest, NeverHasToWinAStageTwiceForItsExperience) {
  int exp = 0;
  for (const int difficulty : {0, 1, 2})
    for (const MasterData_Chapter* chapter : MasterTable_Chapter::GetAsDataList()) {
      const auto stages = MasterTable_Stage::GetStageListDic(*chapter);
      if (const auto* list = stages.Get(difficulty))
        for (const MasterData_Stage* stage : *list) {
          EXPECT_LE(stage->Required_Level, MasterTable_BarqueLevel::GetLevelData(exp)->level()) << stage->PID;
          exp += stage->Reward_UserExp;
        }
    }
  EXPECT_GT(exp, 0);
}

TEST_F(NewcomerTest, HasRoomForMoreDecksWithEachGrade) {
  int room = 0;
  for (const MasterData_WarRank* grade : MasterTable_WarRank::GetAsDataList()) {
    EXPECT_GT(grade->deckQty, std::exchange(room, grade->deckQty));
    if (grade->PID == 1) EXPECT_EQ(room, DeckDefine::DECK_COUNT_MAX_INIT);
  }
  EXPECT_EQ(room, DeckDefine::DECK_COUNT_MAX - DeckDefine::DECK_COUNT_MAX_BUY);
}

// The windows have words only for these.
TEST_F(NewcomerTest, CanReadWhatEachStarIsFor) {
  using enum Battle::eClearCondType;
  const std::set c_readable{DefeatAllEnemy, AliveTillTurnN, StageClearWithinTurnN, StageClearLessThanDeadCardN};
  for (const MasterData_Stage* stage : MasterTable_Stage::GetAsDataList())
    for (const auto& condition : stage->masterClearCond()->conditions)
      EXPECT_TRUE(c_readable.contains(condition.type)) << stage->PID;
}

TEST_F(NewcomerTest, FindsSomethingOnEachFloorOfTheTower) {
  for (const MasterData_TowerOfGod* floor : MasterTable_TowerOfGod::GetAsDataList()) {
    SCOPED_TRACE(floor->PID);
    EXPECT_TRUE(MasterTable_Stage::GetData(floor->stagePID)->masterReward()) << "for the first difficulty";
    const int steps =
        (floor->deck_Card_Level_Max - floor->deck_Card_Level_Min) / std::max(floor->middel_RewardValue, 1);
    EXPECT_TRUE(steps >= 2 && steps <= 6) << steps << " steps stand in one line";
  }
}
