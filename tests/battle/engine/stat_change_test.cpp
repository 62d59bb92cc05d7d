// Changes of AT, AG and the special gauge.
#include "TestBoard.h"
#include "battle/engine/BattlePlayPhase.h"

using eStat = BattleCard::eStatType;
using ePlay = Battle::eEffectType;

namespace {
// The source decides what follows: inversions and the limit on the gauge treat an ability's effect
// differently from a skill's.
const TestAbilityRecord c_ability({});
const TestSkillFunc c_skill({.type = Skill::eSkillFuncEffectType::STATUS, .subType = 1});
}  // namespace

TEST(StatChange, AnInversionTurnsSkillsRoundAndOfAbilitiesOnlyTheirAG) {
  const struct {
    eStat stat;
    const IMasterDataSkillBase* skill;
    int delta;
    const char* happened;  // the direction that was meant, plus 1 when it was turned round
    int now;
  } cases[] = {{eStat::AT, &c_skill, 40, "R0 AT -40 11 [3: -40 for 3]\n", 60},
               {eStat::AT, &c_skill, -40, "R0 AT 40 1 [3: 40 for 3]\n", 140},
               {eStat::AT, &c_ability, 40, "R0 AT 40 10 [3: 40 for 3]\n", 140},
               {eStat::AG, &c_skill, 40, "R0 AG -40 11 [3: -40 for 3]\n", 60},
               {eStat::AG, &c_ability, 40, "R0 AG -40 11 [3: -40 for 3]\n", 60}};
  for (const auto& each : cases) {
    TestBoard board({{0, {}}}, {{0, {}}});
    board.Lay(board.R(0), eStatus::InverseAT);
    board.Lay(board.R(0), eStatus::InverseAG);
    // The two inversions took ids 1 and 2, so the change is record 3. A turned raise shows 11,
    // which is 10 for up plus 1; a turned cut shows 1, and a raise left alone shows 10.
    board.R(0).AddChange({.skill = each.skill},
                         {.stat = each.stat, .delta = each.delta, .bUp = each.delta > 0, .cntTurn = 3}, board.at);
    EXPECT_EQ(board.Happened(), each.happened);
    EXPECT_EQ(board.R(0).GetStatValue(each.stat), each.now);
    // What was turned round counts as what it has become.
    using enum Battle::eEffectStateSignType;
    EXPECT_EQ(board.R(0).statAdd().BattleStatLog_BackUp()[2].stateSignType, each.now > 100 ? Plus : Minus);
  }
}

TEST(StatChange, CanBeTurnedAway) {
  TestBoard board({{0, {}}}, {{0, {}}, {1, {}}});
  board.Lay(board.R(0), eStatus::IgnoreAll);
  board.Lay(board.R(1), eStatus::IgnoreChangeSTATUS);
  for (const int cell : {0, 1}) {
    // The 2 handed on here shows as AT/2; the record of the gauge leaves it out.
    board.R(cell).AddChange({.skill = &c_skill}, {.delta = 40, .cntTurn = 3}, {board.trail, true, 2});
    board.R(cell).AddSpGauge({.skill = &c_skill}, -1, false, {board.trail, true, 2});
  }
  EXPECT_EQ(board.Happened(),
            "R0 AT/2 IgnoredByAll\nR0 SpGauge IgnoredByAll\n"
            "R1 AT/2 IgnoredByChangeSTATUS\nR1 SpGauge IgnoredByChangeSTATUS\n");
}

TEST(StatChange, StaysWithinItsLimits) {
  TestBoard board({{0, {}}}, {{0, {.at = 500}}});
  BattleCard& card = board.R(0);
  card.AddChange({}, {.delta = 700, .cntTurn = 3}, board.at);
  EXPECT_EQ(card.currAT(), 999);
  // 500 + 700 - 2700 lands below -999 and is held there. The adjusted value stops at 0, and the
  // delta is taken from the limited value: -999 - 500 = -1499.
  card.AddChange({}, {.delta = -2700, .bUp = false, .cntTurn = 3}, board.at);
  EXPECT_EQ(card.currAT(), -999);
  EXPECT_EQ(card.currAdjustedAT(), 0);
  EXPECT_EQ(card.GetStatIntRateValue(eStat::AT), 0);
  EXPECT_EQ(card.GetStatValueDelta(eStat::AT), -1499);
}

TEST(StatChange, ADrainTakesWhatIsThere) {
  TestBoard board({{0, {}}}, {{0, {.at = 30}}});
  const EffectSource from{.skill = &c_skill, .atkCard = &board.L(0)};
  // The return value is what was there to take, while the record holds the full cut. 30 AT yield
  // 30 and sink to -20, so the next drain yields 0 and writes nothing. AG starts at 100 and yields
  // all 50.
  EXPECT_EQ(board.R(0).AddDrain_Target(from, eStat::AT, 50, 3, board.at), 30);
  EXPECT_EQ(board.R(0).AddDrain_Target(from, eStat::AT, 50, 3, board.at), 0);
  EXPECT_EQ(board.R(0).AddDrain_Target(from, eStat::AG, 50, 3, board.at), 50);
  EXPECT_EQ(board.Happened(), "R0 AT_ByDrainTarget -50 0 [1: -50 for 3]\nR0 AG_ByDrainTarget -50 0 [2: -50 for 3]\n");

  // A drain that went wrong is announced before it takes from the drainer.
  board.L(0).AddChange(from, {.delta = -20, .bUp = false, .cntTurn = 3, .type = ePlay::AT_ByDrainSelf}, board.at);
  board.L(0).AddChange(from, {.delta = 20, .cntTurn = 3, .type = ePlay::AT_ByDrainSelf}, board.at);
  EXPECT_EQ(board.Happened(),
            "L0 DrainATSelf_TurnDown~ -20 0\nL0 AT_ByDrainSelf -20 0 [1: -20 for 3]\n"
            "L0 AT_ByDrainSelf 20 10 [2: 20 for 3]\n");
}

TEST(StatChange, HalfTheHPIsCutDown) {
  TestBoard board({{0, {}}}, {{0, {.hp = 9}}});
  // Halving rounds down, 9 to 4, but leaves at least 1: the fourth time 1 stays 1.
  for (int i = 0; i < 4; ++i) board.R(0).HalfHP(board.at);
  EXPECT_EQ(board.Happened(), "R0 DecHP 9>4\nR0 DecHP 4>2\nR0 DecHP 2>1\nR0 DecHP 1>1\n");
}

TEST(StatChange, AbilitiesMoveTheGaugeByThreeARound) {
  TestBoard board({{0, {}}}, {{0, {.skill = {{TestFunc{}}}, .spGauge = 10}}, {1, {}}});
  BattleCard& card = board.R(0);
  // The sum of the recorded steps is held between -3 and 3, and a step is cut to what still fits.
  // After 2, 1 and -1 the sum is 2, so 5 gives only 1 and the next 5 gives 0; from 3, -9 gives -6.
  // The gauge ends at 10 - 3 = 7.
  for (const int delta : {2, 2, -1, 5, 5, -9}) card.AddSpGauge({.skill = &c_ability}, delta, true, board.at);
  EXPECT_EQ(board.Happened(),
            "R0 SpGauge 2 1\nR0 SpGauge 1 1\nR0 SpGauge -1 1\nR0 SpGauge 1 1\nR0 SpGauge 0 1\nR0 SpGauge -6 1\n");
  EXPECT_EQ(card.currSpGauge(), 7);
  BattlePlayPhaseEnd phase(board.teams.arena());
  // A cleared round starts the sum afresh. At -3 the following -1 would have been cut to 0.
  card.OnRoundCleared_CancelStatus(phase);
  card.AddSpGauge({.skill = &c_ability}, -1, true, board.at);
  EXPECT_EQ(card.currSpGauge(), 6);
  // Skills and other abilities know no such limit, but a gauge can't run below 0.
  card.AddSpGauge({.skill = &c_ability}, 20, false, board.at);
  EXPECT_EQ(card.currSpGauge(), 26);
  card.AddSpGauge({.skill = &c_skill}, -99, false, board.at);
  EXPECT_EQ(card.currSpGauge(), 0);
  board.Happened();
  // This card was set up without a skill: the 2 is written down, but its gauge stays at -1.
  board.R(1).AddSpGauge({}, 2, false, board.at);
  EXPECT_EQ(board.Happened(), "R1 SpGauge 2 0\n");
  EXPECT_EQ(board.R(1).currSpGauge(), -1);
}
