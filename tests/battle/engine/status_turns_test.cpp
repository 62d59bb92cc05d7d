// What each turn does to statuses: they act, lose a turn and end.
#include "TestBoard.h"
#include "battle/engine/BattlePlayPhase.h"
#include "battle/engine/BattlePlayTurn.h"
#include "util/Format.h"

using enum eStatus;
using enum Card::eAttributeType;

namespace {
struct Turns : TestBoard {
  explicit Turns(const TestCard& held = {}) : TestBoard({{4, {}}}, {{1, {}}, {4, held}, {8, {}}}) {}
  BattleCard& card = R(4);
  BattleCardStatAdd& statuses = card.statAdd();

  std::string Turn() {
    return Ends([&](BattlePlaySkillEffectEnd& end) { card.CardStatEffect_DecTurnCount(end); });
  }
  std::string Rebirth() {
    return Ends([&](BattlePlaySkillEffectEnd& end) { card.Rebirth_DecTurnCount(end); });
  }
  std::string Poisons() {
    return Ends([&](BattlePlaySkillEffectEnd& end) { statuses.Poison_DecTurnCount(end); });
  }
  std::string Curses() {
    return Ends([&](BattlePlaySkillEffectEnd& end) { statuses.Curse_DecTurnCount(end); });
  }
};
}  // namespace

TEST(StatusTurns, KindsEndOnceChangesEachByThemselves) {
  Turns board;
  BattleCard& card = board.card;
  const auto change = [&](BattleCard::eStatType stat, int delta, int turns, bool bNeedEndLog = true) {
    card.AddChange({}, {.stat = stat, .delta = delta, .bUp = delta > 0, .cntTurn = turns, .bNeedEndLog = bNeedEndLog},
                   board.at);
  };
  for (const int turns : {1, 2, 1}) board.Lay(card, Shield, {}, turns);  // 1 2 3
  change(BattleCard::eStatType::AT, 50, 1);                              // 4
  change(BattleCard::eStatType::AT, -20, 1);                             // 5
  change(BattleCard::eStatType::AT, 5, 1, false);                        // 6
  change(BattleCard::eStatType::AG, 30, 2);                              // 7
  card.AddAttribute({}, BLUE, 1);                                        // 8
  card.AddAttribute({}, GREEN, 2);                                       // 9
  board.Lay(card, IgnoreChangeSTATUS, {}, 1);                            // 10
  EXPECT_EQ(card.currAT(), 135);

  EXPECT_EQ(board.Turn(),
            "list counts 7 9 2\nlist ends 4 5 6 8 1 3 10\n"
            "R4 AT end 50 1\nR4 AT end -20 0\nR4 ChangeAttribute end 1 0\nR4 Shield end 1 0\n"
            "R4 IgnoreChangeSTATUS end 0 0\n");
  EXPECT_EQ(card.currAT(), 100);
  EXPECT_EQ(card.defenseAttrType(), GREEN);
  EXPECT_EQ(board.Turn(), "list ends 7 9 2\nR4 AG end 30 1\nR4 ChangeAttribute end 4 0\nR4 Shield end 0 0\n");
  EXPECT_EQ(card.defenseAttrType(), RED);
  EXPECT_EQ(board.Turn(), "");
}

TEST(StatusTurns, EverythingElseEndsInAnOrderOfItsOwn) {
  Turns board;
  board.LayAll(board.card, 5, 1,
               {InverseAG, IgnoreAll, RegenHP, Curse, Poison, Burst, eStatus::Rebirth, RebirthFromAbility, Trans});
  board.Lay(board.card, InverseAG, {}, 1);
  board.Lay(board.card, IgnoreAll, {}, 1);
  std::string ends = board.Turn();
  ends.erase(0, ends.find('\n') + 1);
  std::string expected = "R4 AT end 5 1\nR4 AG end 5 1\n";
  for (const char* name : {"InverseAT",
                           "InverseAG",
                           "ChangeAttribute",
                           "DisableAction",
                           "RateCritical2",
                           "RateNormalAct",
                           "RateSpAct",
                           "RateIncreaseDamage",
                           "RateReduceDamage",
                           "Undead",
                           "Shield",
                           "CancelShield",
                           "DamageReflection",
                           "DamageBarrier",
                           "DamageBarrier",
                           "HealBarrier",
                           "AvoidFatal",
                           "AvoidFatal",
                           "AntiLockShield",
                           "CoverGuard",
                           "Target",
                           "Chase",
                           "Counter",
                           "DamageSpread",
                           "DamageTrap",
                           "PoisonTrap",
                           "DeathTrap",
                           "CancelTrap",
                           "DisableActionTrap",
                           "Confuse",
                           "InverseSignedCancel",
                           "Ability_OnHealATUp",
                           "Ability_SmashChangeAT",
                           "IgnoreChangeSTATUS",
                           "IgnoreChangeSTATUS",
                           "IgnoreRecovery",
                           "IgnoreImmediateDeath",
                           "IgnoreHeal",
                           "IgnoreDamage",
                           "IgnoreEffectDamage",
                           "IgnoreAll"}) {
    const std::string_view is = name;
    expected +=
        Format("R4 {0} end {1} {2}\n", is, is == "ChangeAttribute" ? 1 : 0, is == "Ability_SmashChangeAT" ? 1 : 0);
  }
  EXPECT_EQ(ends, expected);
}

// One that nobody counts down would last forever.
TEST(StatusTurns, EachIsCountedDownOnceATurn) {
  EXPECT_EQ(KindsWithout([](eStatus status) {
              constexpr int c_turns = 5;
              Turns board;
              board.LayAny(board.card, status, 1, c_turns);
              board.LayAny(board.card, IgnoreChangeSTATUS, 1, c_turns);  // or a curse would let go
              BattlePlayTurn turn(1, board.teams);
              int ascendingAG_RemainTurn = -1;
              turn.PlayPhase<BattlePlayPhaseStart>(board.teams, ascendingAG_RemainTurn);
              turn.PlayPhase<BattlePlayPhaseEnd>(board.teams, ascendingAG_RemainTurn);
              const BattleCardAccumState* state = board.statuses.Newest(status);
              return state && state->remainTurnCount() == c_turns - 1;
            }),
            "");
}

TEST(StatusTurns, TheGaugeRunsDownUnlessAnAuraRuns) {
  Turns board({.skill = {{TestFunc{.type = Skill::eSkillFuncEffectType::AURA, .subType = 1}}}, .spGauge = 2});
  for (const int left : {1, 0, 0}) {
    board.Turn();
    EXPECT_EQ(board.card.currSpGauge(), left);
  }
  board.card.ResetSpecialGauge(3);
  ASSERT_TRUE(board.card.CheckActProbabilityAndCheckAuraSkill(board.card.GetTurnSkill()));
  board.Turn();
  EXPECT_EQ(board.card.currSpGauge(), 5);
}

TEST(StatusTurns, RegenerationHealsByTheSumOfAll) {
  Turns board;
  board.Lay(board.card, RegenHP, {.val = 100}, 1);
  board.Lay(board.card, RegenHP, {.val = 50}, 2);
  SetState(board.card, &BattleCardState::currHP, 500);
  const auto regenerate = [&] {
    return board.Ends([&](BattlePlaySkillEffectEnd& end) { board.statuses.RegenHP_DecTurnCount(end); });
  };
  EXPECT_EQ(regenerate(), "R4 Heal~ 500 650\nlist counts 2\nlist ends 1\nR4 RegenHP end 1 0\n");
  EXPECT_EQ(regenerate(), "R4 Heal~ 650 700\nlist ends 2\nR4 RegenHP end 0 0\n");
  EXPECT_EQ(regenerate(), "");
}

TEST(StatusTurns, ABurstHurtsTheNeighboursToo) {
  const auto burst = [](int cell) {
    TestBoard board({{0, {}}}, {{0, {}}, {1, {}}, {2, {}}, {3, {}}, {4, {}}, {5, {}}, {7, {}}, {8, {.hp = 30}}});
    board.Lay(board.R(cell), Burst, {.val = 30}, 2);
    board.Lay(board.R(cell), Burst, {.val = 10}, 2);
    return board.Ends([&](BattlePlaySkillEffectEnd& end) {
      board.R(cell).statAdd().Burst_DecTurnCount(*board.teams.GetDeck(1), cell, end);
    });
  };
  EXPECT_EQ(burst(4),
            "R1 BurstDamage~ 1000>960\nR3 BurstDamage~ 1000>960\nR4 BurstDamage~ 1000>960\nR5 BurstDamage~ 1000>960\n"
            "R7 BurstDamage~ 1000>960\nlist counts 1 2\n");
  EXPECT_EQ(burst(2),
            "R1 BurstDamage~ 1000>960\nR2 BurstDamage~ 1000>960\nR5 BurstDamage~ 1000>960\nlist counts 1 2\n");
  EXPECT_EQ(
      burst(5),
      "R2 BurstDamage~ 1000>960\nR4 BurstDamage~ 1000>960\nR5 BurstDamage~ 1000>960\n"
      "R8 BurstDamage~ 30>0\nR8 Death~ Succ\nR8 DisableActionTrap/1~ DisableActionTrapActFail\nlist counts 1 2\n");
}

TEST(StatusTurns, PoisonHurtsUntilItEnds) {
  Turns board({.hp = 100});
  board.Lay(board.card, Poison, {.val = 40}, 2);
  board.Lay(board.card, Poison, {.val = 10}, 1);
  EXPECT_EQ(board.Poisons(), "R4 PoisonDamage 100>50\nlist counts 1\nlist ends 2\nR4 Poison end 1 0\n");
  SetState(board.card, &BattleCardState::currHP, 40);
  EXPECT_EQ(board.Poisons(), "R4 PoisonDamage~ 40>0\nlist ends 1\nR4 Poison end 0 0\nR4 Death Succ\n");
}

TEST(StatusTurns, ACurseLetsGoAfterItHasStruck) {
  const char* c_strikes = "R4 CurseDamage 1000>900\nlist counts 1\n";
  const struct {
    eStatus held;
    std::string happened;
    bool isCursed;
  } cases[] = {
      {Target, std::string(c_strikes) + "list ends 1\n- Curse end 1 0\n", false},
      {IgnoreChangeSTATUS, std::string(c_strikes) + "R4 CurseDamage IgnoredByChangeSTATUS\n", true},
      {CancelShield, std::string(c_strikes) + "list ends 2\nR4 CurseDamage CancelShield\n", true},
      // It strikes like a hit: armour and shields help, and it wakes the confused.
      {Shield, "list ends 2\nR4 CurseDamage Shield\nlist counts 1\nlist ends 1\n- Curse end 1 0\n", false},
      {IgnoreEffectDamage, std::string(c_strikes) + "list ends 1\n- Curse end 1 0\n", false},
      {Confuse,
       "R4 CurseDamage~ 1000>900\nlist ends 2\nR4 CurseDamage CancelConfuse\nlist counts 1\n"
       "list ends 1\n- Curse end 1 0\n",
       false},
  };
  for (const auto& each : cases) {
    Turns board;
    board.Lay(board.card, Curse, {.val = 100}, 3);
    board.Lay(board.card, each.held);
    EXPECT_EQ(board.Curses(), each.happened);
    EXPECT_EQ(board.statuses.Has(Curse), each.isCursed);
  }
  Turns fatal({.hp = 100});  // the dead stay cursed
  fatal.Lay(fatal.card, Curse, {.val = 100}, 3);
  EXPECT_EQ(fatal.Curses(), "R4 CurseDamage~ 100>0\nlist counts 1\nR4 Death Succ\n");
  Turns last;  // no release when it has run out by itself
  last.Lay(last.card, Curse, {.val = 100}, 1);
  EXPECT_EQ(last.Curses(), "R4 CurseDamage 1000>900\nlist ends 1\nR4 Curse end 0 0\n");
}

TEST(StatusTurns, TransKillsForGoodWhenItEnds) {
  Turns board;
  board.Lay(board.card, Trans, {}, 2);
  const auto count = [&] {
    return board.Ends([&](BattlePlaySkillEffectEnd& end) { board.statuses.Trans_DecTurnCount(end); });
  };
  EXPECT_EQ(count(), "list counts 1\n");
  EXPECT_EQ(count(), "list ends 1\nR4 Trans end 0 0\nR4 TransDeath end 1000 0\n");
  EXPECT_TRUE(board.card.isDead());
  EXPECT_FALSE(board.card.isEnableRecovery());
}

TEST(StatusTurns, RebirthComesAfterSoManyTurns) {
  const struct {
    int value, turn;  // the turn after death in which it comes
  } cases[] = {{0, 1}, {1, 1}, {2, 1}, {3, 2}, {4, 3}};
  for (const auto& each : cases) {
    Turns board;
    board.Lay(board.card, eStatus::Rebirth, {.val = each.value, .val2 = 300}, 5);
    EXPECT_EQ(board.Rebirth(), "list counts 1\n");
    board.card.SetForceDeath(nullptr, false, board.at);
    for (int turn = 1; turn < each.turn; ++turn) EXPECT_EQ(board.Rebirth(), "");
    EXPECT_EQ(board.Rebirth(), "list ends 1\nR4 Rebirth end 300 0\n");
    EXPECT_EQ(board.card.currHP(), 300);
  }
}

TEST(StatusTurns, AnAbilitysRebirthIsKeptForAnotherDeath) {
  Turns board;
  board.Lay(board.card, RebirthFromAbility, {.val = 0, .val2 = 100}, 2);
  board.Lay(board.card, eStatus::Rebirth, {.val = 3, .val2 = 500}, 2);
  board.card.SetForceDeath(nullptr, false, board.at);
  EXPECT_EQ(board.Rebirth(), "list ends 1\nR4 Rebirth end 100 0\n");  // the skill's isn't due yet
  board.Lay(board.card, RebirthFromAbility, {.val = 0, .val2 = 100}, 2);
  board.card.SetForceDeath(nullptr, false, board.at);
  board.Rebirth();
  board.Lay(board.card, RebirthFromAbility, {.val = 0, .val2 = 100}, 2);
  EXPECT_EQ(board.Rebirth(), "list counts 2 4\n");
  EXPECT_EQ(board.Rebirth(), "list ends 2 4\nR4 Rebirth end 0 0\nR4 Rebirth end 0 0\n");
}

TEST(StatusTurns, AGuardThatFellIsToldEachTurnUntilItsTurnsAreOver) {
  Turns board;
  BattleCard &protectedCard = board.card, &guard = board.R(1);
  protectedCard.AddStatus(CoverGuard, {.atkCard = &guard}, {}, 3, board.at);
  guard.SetForceDeath(nullptr, false, board.at);
  board.Happened();
  EXPECT_EQ(board.Turn(), "list counts 1\nlist ends 1\n");
  EXPECT_TRUE(protectedCard.statAdd().BattleStatLog_BackUp().empty());
  // Once the guard stands again, it steps in as before.
  guard.SetRecoveryByDeckSkill({500}, board.at);
  board.Happened();
  EXPECT_EQ(board.Turn(), "list counts 1\n");
  EXPECT_EQ(protectedCard.SetPhysicalDamage({.atkCard = &board.L(4)}, {.atkVal = 100}, board.at), &guard);
  guard.SetForceDeath(nullptr, false, board.at);
  EXPECT_EQ(board.Turn(), "list ends 1 1\nR4 CoverGuard end 0 0\n");
  EXPECT_FALSE(protectedCard.statAdd().Has(CoverGuard));
}

TEST(StatusTurns, WhatKillsGaveGoesWithTheAbility) {
  const TestAbilityRecord ability({.type = Skill::eAbilityEffectType::Smash_CHG_AT});
  Turns board;
  BattleCard& killer = board.L(4);
  const auto turn = [&] { return board.Ends([&](auto& end) { killer.CardStatEffect_DecTurnCount(end); }); };
  board.Lay(killer, AbilitySmashChgAT, {.val = 5000}, 2, &ability);  // cost 3 x 5
  for (const int cell : {1, 8}) board.R(cell).SetForceDeath(&killer, true, board.at);
  board.Happened();
  killer.ProcessKillCardsEffects(board.trail);
  EXPECT_EQ(board.Happened(), "L4 ability acts\nL4 Ability_SmashChangeATAct 30 0 [2: 30 for 2]\n");
  killer.ProcessKillCardsEffects(board.trail);
  EXPECT_EQ(board.Happened(), "");
  EXPECT_EQ(killer.currAT(), 130);

  // The status counts its own and all others down once more, but none that has just run out.
  board.Lay(killer, Shield, {}, 1);
  EXPECT_EQ(turn(), "list counts 2 1 1 2\nlist ends 3\nL4 Shield end 0 0\n");
  EXPECT_EQ(turn(), "list counts 2\nlist ends 1 2\nL4 Ability_SmashChangeAT end 0 1\n");
  EXPECT_EQ(killer.currAT(), 100);
}

TEST(StatusTurns, WhatKillsGaveStaysWhenTheAbilityIsCancelled) {
  const TestAbilityRecord ability({.type = Skill::eAbilityEffectType::Smash_CHG_AT});
  Turns board;
  BattleCard& killer = board.L(4);
  board.Lay(killer, AbilitySmashChgAT, {.val = 5000}, 2, &ability);
  board.R(1).SetForceDeath(&killer, true, board.at);
  killer.ProcessKillCardsEffects(board.trail);
  BattlePlayPhaseEnd phase(board.teams.arena());
  killer.OnRoundCleared_CancelStatus(phase);
  EXPECT_EQ(DumpRecords(phase.actData()), "list ends 1\n");
  for (int i = 0; i < 5; ++i) board.Ends([&](auto& end) { killer.CardStatEffect_DecTurnCount(end); });
  EXPECT_EQ(killer.currAT(), 115);
}

TEST(StatusTurns, SkillsLookForStatuses) {
  using eSub = Skill::eSkillFuncStatusSubType;
  Turns board;
  BattleCard& card = board.card;
  const auto has = [&](eSub subType, int sign = 1) {
    return board.statuses.HasStatusEffect(sign * static_cast<int>(subType));
  };
  card.AddChange({}, {.delta = 50, .cntTurn = 3}, board.at);
  EXPECT_TRUE(has(eSub::CHG_AT));
  EXPECT_FALSE(has(eSub::CHG_AT, -1));
  EXPECT_FALSE(has(eSub::CHG_ATAG));
  card.AddChange({}, {.delta = -50, .bUp = false, .cntTurn = 3}, board.at);
  EXPECT_FALSE(has(eSub::CHG_AT));
  EXPECT_FALSE(has(eSub::CHG_AT, -1));

  board.Lay(card, InverseAT);
  EXPECT_TRUE(has(eSub::INVERSE_AT));
  EXPECT_FALSE(has(eSub::INVERSE_ATAG));
  for (const eStatus status : {AvoidFatalFromAbility, RebirthFromAbility, DamageBarrierFromAbility})
    board.Lay(card, status);
  for (const eSub subType : {eSub::AVOID_FATAL, eSub::REBIRTH, eSub::DAMAGE_BARRIER}) EXPECT_FALSE(has(subType));
  board.Lay(card, Poison);
  EXPECT_TRUE(has(eSub::POISON, -1));
  EXPECT_FALSE(has(eSub::None));
  EXPECT_FALSE(has(eSub::DEC_HP));
  for (const eStatus status : {IgnoreChangeSTATUS, IgnoreChangeStatusFromAbility}) {
    Turns other;
    EXPECT_FALSE(other.statuses.HasStatusEffect(static_cast<int>(eSub::IGNORE_CHANGE_STATUS)));
    other.Lay(other.card, status);
    EXPECT_TRUE(other.statuses.HasStatusEffect(static_cast<int>(eSub::IGNORE_CHANGE_STATUS)));
  }
}
