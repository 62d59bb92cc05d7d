/*
 * Plays whole battles in simulated time and adds up how long they last for the player. DeckOf
 * makes the decks, Meeting turns them into a battle on a stage or against a rival, and Watch steps
 * the app until the battle is over. The tests hold the result against upper limits and compare
 * long frames with short ones.
 */
#include <gtest/gtest.h>

#include <cstdio>
#include <cstdlib>

#include "battle/view/BattlePage.h"
#include "data/DeckSkillTables.h"
#include "data/RivalTable.h"

// How long a battle lasts before the player's eyes is up to the tables: how much cards can take and deal, how many
// stand on a board, and how many abilities open the first turn. PACE=1 tells the seconds.
namespace {
// A 0 leaves its cell empty: {104, 102, 101, 0, 103} fills cells 0, 1, 2 and 4.
UserData_EnemyDeck DeckOf(const std::vector<int>& cards, int level) {
  UserData_EnemyDeck deck;
  for (int i = 0; i < static_cast<int>(cards.size()); ++i)
    if (cards[i]) deck.SetCard(i, cards[i], level);
  return deck;
}

// The rival has to be in the table, but its deck skill need not be: without one the deck goes
// without.
UserData_EnemyDeck DeckOf(int rivalPID) {
  const MasterData_Rival& rival = *MasterTable_Rival::GetData(rivalPID);
  UserData_EnemyDeck deck = DeckOf(rival.cards, rival.cardLevel);
  if (const MasterData_DeckSkill* skill = MasterTable_DeckSkill::GetData(rival.deckSkillPID))
    deck.SetDeckSkill(skill->PID, rival.deckSkillLevel, static_cast<uint8_t>(skill->enableTurnMin));
  return deck;
}

// On a stage, or against a rival.
class Meeting : public SeededStage {
 public:
  Meeting(int seed, UserData_EnemyDeck crew, int stagePID, int rivalPID)
      : SeededStage(seed, stagePID), m_crew(std::move(crew)), m_rivalPID(rivalPID) {}
  // A rivalPID of 0 means there is no rival, and this object itself is handed over as the stage.
  std::shared_ptr<BattlePlayData> CreateBattlePlayData() override {
    if (m_rivalPID) return std::make_shared<BattlePlayData>(m_crew, DeckOf(m_rivalPID), battleRandomSeed());
    return std::make_shared<BattlePlayData>(m_crew, *this);
  }

 private:
  const UserData_EnemyDeck m_crew;
  const int m_rivalPID;
};

class BattleLength : public testing::Test {
 protected:
  // From the first picture to the result, as the player's clock has it.
  double Watch(const BattleData::StageRef& battle, float speed, double frame = 0.1) {
    player.Open(battle);
    double seconds = 0;
    const auto step = [&] {
      player.app.Step(frame);
      seconds += frame;
    };
    while (Time::Scale() == 1) step();
    // The time scale tells where the battle is: it leaves 1 when the fight starts and returns to 1
    // at its end. The wanted speed is set again before each frame, in case the battle has put its
    // own back. It must not be 1 itself, or the loop would end after one frame.
    for (; Time::Scale() != 1; step()) Time::SetScale(speed);
    return seconds;
  }

  BattleWatcher player;
};
}  // namespace

TEST_F(BattleLength, IsWhatSomebodyWatchesTwice) {
  const std::vector<int> first{104, 102, 101, 0, 103}, all{104, 102, 101, 305, 103, 501, 206, 106, 406};
  const struct {
    const char* name;
    UserData_EnemyDeck crew;
    int stagePID, rivalPID;
    double seconds;
  } cases[] = {{"1-1", DeckOf(first, 1), 10100, 0, 80},
               {"1-5", DeckOf(all, 3), 10104, 0, 80},
               {"2-1", DeckOf(all, 4), 10200, 0, 120},
               {"2-5", DeckOf(all, 6), 10204, 0, 120},
               {"tower, floor 3", DeckOf(48), 3000003, 0, 120},
               {"tower, floor 7", DeckOf(142), 3000007, 0, 120},
               {"tower, floor 10", DeckOf(170), 3000010, 0, 120},
               {"arena, the 50th", DeckOf(50), 10204, 51, 120},
               {"arena, the 100th", DeckOf(100), 10204, 101, 120},
               {"arena, the 180th", DeckOf(180), 10204, 181, 120}};
  constexpr int c_battles = 2;
  for (const auto& [name, crew, stagePID, rivalPID, secondsMax] : cases) {
    double seconds = 0, fast = 0;
    int turns = 0;
    for (int seed = 1; seed <= c_battles; ++seed) {
      seconds += Watch(std::make_shared<Meeting>(seed, crew, stagePID, rivalPID), 3) / c_battles;
      // Read before the next Watch opens another battle. This is a sum, so the limit below is 3
      // turns times 2 battles.
      turns += player.Battle().battlePlayData()->totalTurnCount();
    }
    fast = Watch(std::make_shared<Meeting>(1, crew, stagePID, rivalPID), 9);
    // It is enough that the variable exists: PACE=0 prints too.
    if (std::getenv("PACE"))
      std::printf("%s: %.0f s, %.0f s at the highest speed, %.1f turns\n", name, seconds, fast,
                  static_cast<double>(turns) / c_battles);
    EXPECT_LT(seconds, secondsMax) << name;
    EXPECT_LT(fast, 60) << name;
    EXPECT_GE(turns, 3 * c_battles) << name;
  }
}

TEST_F(BattleLength, IsTheSameOnASlowMachine) {
  // At speed 5 a frame of 1/15 s covers a third of a second of the battle, one of 1/120 s only
  // 1/24. Waits that were rounded up to whole frames would add up to more than the 2 seconds
  // allowed.
  const auto watch = [&](double frame) { return Watch(std::make_shared<SeededStage>(3, 10100), 5, frame); };
  EXPECT_NEAR(watch(1.0 / 15), watch(1.0 / 120), 2);
}
