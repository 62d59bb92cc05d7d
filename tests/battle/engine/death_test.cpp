// Death without a hit, and what a death sets off.
#include "TestBoard.h"
#include "util/Format.h"

using enum eStatus;

// Target is the baseline that hinders none of the three deaths. Trans turns away all of them,
// while IgnoreImmediateDeath and AvoidFatal stop the immediate kill and the trap but let a
// sacrifice through.
TEST(Death, CanBeTurnedAway) {
  const struct {
    eStatus status;
    const char* killed;
    const char* sacrificed;
    const char* byTrap;
  } cases[] = {
      {Target, "R0 ImmediateDeath Succ\nR0 DisableActionTrap~ DisableActionTrapActFail\n",
       "R0 Victim Succ\nR0 DisableActionTrap~ DisableActionTrapActFail\n",
       "R0 DeathByDeathTrap/2~ Succ\nR0 DisableActionTrap/2~ DisableActionTrapActFail\n"},
      {Trans, "R0 ImmediateDeath IgnoredByTrans\n", "R0 Victim IgnoredByTrans\n",
       "R0 DeathByDeathTrap/2~ IgnoredByTrans\n"},
      {IgnoreImmediateDeath, "R0 ImmediateDeath IgnoredByImmDeath\n",
       "R0 Victim Succ\nR0 DisableActionTrap~ DisableActionTrapActFail\n",
       "R0 DeathByDeathTrap/2~ IgnoredByImmDeath\n"},
      {AvoidFatal, "list ends 1\nR0 OvercomeImmediateDeathByAvoidFatal 1000>1 avoided\n",
       "R0 Victim Succ\nR0 DisableActionTrap~ DisableActionTrapActFail\n",
       "list ends 1\nR0 OvercomeImmediateDeathByAvoidFatal/2~ 1000>1 avoided\n"},
  };
  for (const auto& each : cases) {
    // Each way of killing gets a new board, so that a death or a used-up status cannot colour the
    // next result.
    const auto dies = [&](auto kill) {
      TestBoard board({{0, {}}}, {{0, {}}});
      board.Lay(board.R(0), each.status);
      kill(board);
      return board.Happened();
    };
    // The bool picks the kind of death: true is recorded as ImmediateDeath, false as Victim.
    EXPECT_EQ(dies([](TestBoard& b) { b.R(0).SetForceDeath(&b.L(0), true, b.at); }), each.killed);
    EXPECT_EQ(dies([](TestBoard& b) { b.R(0).SetForceDeath(&b.L(0), false, b.at); }), each.sacrificed);
    EXPECT_EQ(dies([](TestBoard& b) { b.R(0).SetForceDeathByDeathTrap(&b.L(0), {b.trail, true, 2}); }), each.byTrap);
  }
}

TEST(Death, ATrapTakesCardsOfTheKillersSide) {
  const auto kills = [](int count, std::vector<ScriptedDraws::Draw> drawn, bool bImmediate = true) {
    TestBoard board({{0, {}}, {2, {}}, {4, {}}, {6, {}}, {8, {}}}, {{0, {}}});
    // A trap takes val + 1 cards, hence count - 1. The second trap must stay quiet: a count of 5
    // gives five deaths, not seven, and for a count of 0 (val -1) it does not step in with its own
    // two.
    board.Lay(board.R(0), DeathTrap, {.val = count - 1});
    board.Lay(board.R(0), DeathTrap, {.val = 1});
    // Turns the immediate death away, which shows that the attempt alone springs the trap. A
    // sacrifice passes this ward, but leaves the trap unsprung.
    board.Lay(board.R(0), IgnoreImmediateDeath);
    const ScriptedDraws draws(std::move(drawn));
    board.R(0).SetForceDeath(&board.L(0), bImmediate, board.at);
    return board.Happened();
  };
  const auto dies = [](int cell) {
    return Format("L{0} DeathByDeathTrap/2~ Succ\nL{0} DisableActionTrap/2~ DisableActionTrapActFail\n", cell);
  };
  const std::string sprung = "R0 ImmediateDeath IgnoredByImmDeath\nR0 DeathTrap/1~ DeathTrap\n";
  // The draws pick index 3 of cells 0, 2, 4, 6, 8, which is 6, then index 1 of the four left,
  // which is 2. The deaths are still reported in cell order.
  EXPECT_EQ(kills(2, {{3, 4}, {1, 3}}), sprung + dies(2) + dies(6));
  EXPECT_EQ(kills(5, {}), sprung + dies(0) + dies(2) + dies(4) + dies(6) + dies(8));
  EXPECT_EQ(kills(0, {}), "R0 ImmediateDeath IgnoredByImmDeath\n");
  EXPECT_EQ(kills(2, {}, false), "R0 Victim Succ\nR0 DisableActionTrap~ DisableActionTrapActFail\n");
}

TEST(Death, ATrapLocksTheKiller) {
  const TestAbilityRecord trap({.type = Skill::eAbilityEffectType::DISABLE_ACTION_TRAP});
  TestBoard board({{0, {}}, {1, {}}}, {{0, {}}});
  // The val of 2 comes back as the "for 2" of the killer's lock.
  board.Lay(board.R(0), DisableActionTrap, {.val = 2}, 9, &trap);
  const auto killedBy = [&](BattleCard* killer) {
    // Gives R0 10 HP again before each blow, and the first Happened() throws that record away, so
    // that only the blow and its results are returned.
    board.R(0).SetRecoveryByDeckSkill({10}, board.at);
    board.Happened();
    board.R(0).SetPhysicalDamage({.atkCard = killer}, {.atkVal = 100}, board.at);
    return board.Happened();
  };
  EXPECT_EQ(killedBy(&board.L(0)),
            "R0 AttackDamage~ 10>0\nR0 Death/1 Succ\nR0 DisableActionTrap/2~ DisableActionTrap\n"
            "L0 DisableAction~ 0 0 [1: 0 for 2]\n");
  board.Lay(board.L(1), AntiLockShield);
  EXPECT_EQ(killedBy(&board.L(1)),
            "R0 AttackDamage~ 10>0\nR0 Death/1 Succ\nR0 DisableActionTrap/2~ DisableActionTrap\n"
            "list ends 1\nL1 DisableAction~ 11 0\n");
  // Neither a killer that has died itself nor the card's own hand springs it.
  SetState(board.L(0), &BattleCardState::currHP, 0);
  EXPECT_EQ(killedBy(&board.L(0)), "R0 AttackDamage~ 10>0\nR0 Death/1 Succ\n");
  EXPECT_EQ(killedBy(nullptr), "R0 AttackDamage~ 10>0\nR0 Death/1 Succ\n");
  EXPECT_EQ(killedBy(&board.R(0)), "R0 AttackDamage 10>0\n");
}

TEST(Death, EachVictimCountsOnceForItsKiller) {
  const TestAbilityRecord ability({.type = Skill::eAbilityEffectType::Smash_CHG_AT});
  TestBoard board({{0, {}}}, {{0, {.cost = 3}}, {1, {.cost = 7}}, {2, {.cost = 20}}});
  board.Lay(board.L(0), AbilitySmashChgAT, {.val = 1500}, 5, &ability);
  // Both victims die, are revived and die again, yet the sum stays 14 and does not double.
  for (int i = 0; i < 2; ++i) {
    for (const int cell : {0, 1}) board.R(cell).SetForceDeath(&board.L(0), false, board.at);
    for (const int cell : {0, 1}) board.R(cell).SetRecoveryByDeckSkill({10}, board.at);
  }
  // A death without a killer counts for nobody; a cost of 20 would have added 30.
  board.R(2).SetForceDeath(nullptr, false, board.at);
  board.Happened();
  board.L(0).ProcessKillCardsEffects(board.trail);
  // 4 for a cost of 3 and 10 for one of 7, each cut down
  EXPECT_EQ(board.Happened(), "L0 ability acts\nL0 Ability_SmashChangeATAct 14 0 [2: 14 for 5]\n");
}
