#include "TestBoard.h"
#include "battle/engine/BattlePlayPhase.h"

using enum Card::eAttributeType;
using eFlag = Skill::eCalcDamageCheckFlag;

namespace {
// One on each side, in the front.
struct Duel : TestBoard {
  explicit Duel(const TestCard& defender = {}, const TestCard& attacker = {})
      : TestBoard({{1, attacker}}, {{1, defender}}) {}
  BattleCard& attacker = L(1);
  BattleCard& defender = R(1);

  void Has(eStatus status, int val = 0, int val2 = 0, int turns = 3) {
    Lay(defender, status, {.val = val, .val2 = val2}, turns);
  }
  std::string Takes(int atkVal, BattleCard::Hit hit = {}) {
    hit.atkVal = atkVal;
    defender.SetPhysicalDamage({.atkCard = &attacker}, hit, at);
    return Happened();
  }
};
}  // namespace

TEST(Hits, ColoursBeatTheNextOne) {
  const struct {
    Card::eAttributeType atk, def;
    int damage;
  } cases[] = {{RED, GREEN, 1500}, {GREEN, BLACK, 1500}, {BLACK, BLUE, 1500}, {BLUE, RED, 1500}, {RED, BLUE, 500},
               {RED, BLACK, 1000}, {RED, RED, 1000},     {NONE, RED, 1000},   {RED, NONE, 1000}, {GREEN, RED, 500}};
  for (const auto& each : cases)
    EXPECT_EQ(Battle::CalcDamageByAttr(1000, each.atk, each.def), each.damage)
        << EnumText(each.atk) << " on " << EnumText(each.def);
}

TEST(Hits, TakeHPAndKill) {
  Duel duel({.hp = 300});
  EXPECT_EQ(duel.Takes(100), "R1 AttackDamage 300>200\n");
  // Nobody laid a trap, and the log tells so; then a dead card is hit once more.
  EXPECT_EQ(duel.Takes(500),
            "R1 AttackDamage~ 200>0\nR1 Death/1 Succ\nR1 DisableActionTrap/2~ DisableActionTrapActFail\n");
  EXPECT_EQ(duel.Takes(500, {.bDoAfterDead = false}), "R1 AttackDamage 0>0\n");
}

TEST(Hits, FromTheSideAreWeaker) {
  Duel duel({.hp = 2000});
  EXPECT_EQ(duel.Takes(1001, {.bSideAttack = true}), "R1 AttackDamage 2000>1200\n");
}

TEST(Hits, MeetWhatTheCardCarries) {
  const struct {
    eStatus status;
    int val;
    const char* happened;
  } cases[] = {
      // Where nothing gets through, the record has the HP, 9000, in both halves of its first value.
      {eStatus::RateIncreaseDamage, 12000, "R1 AttackDamage~ DamageInc\nR1 AttackDamage 9000>7901\n"},
      {eStatus::RateReduceDamage, 1500, "R1 AttackDamage~ DamageDec\nR1 AttackDamage 589833000 0\n"},
      {eStatus::Shield, 0, "list ends 1\nR1 AttackDamage Shield\n"},
      {eStatus::DamageBarrier, 30, "R1 AttackDamage~ DamageBarrier\nR1 AttackDamage 9000>8930\n"},
      {eStatus::IgnoreDamage, 0, "R1 AttackDamage IgnoredByDamage\n"},
      {eStatus::IgnoreAll, 0, "R1 AttackDamage IgnoredByAll\n"},
      {eStatus::Trans, 0, "R1 AttackDamage IgnoredByTrans\n"},
      {eStatus::HealBarrier, 40, "R1 AttackDamage~ HealBarrier\nR1 Heal 9000 9000\nR1 AttackDamage 9000>8900\n"},
      {eStatus::DamageReflection, 0, "R1 AttackDamage/1~ DamageReflection\nL1 ReflectionDamage/1 1000>900\n"},
      {eStatus::DamageTrap, 500,
       "R1 AttackDamage~ 9000>8900\nR1 AttackDamage/1~ DamageTrap\nL1 DamageTrapDamage/1~ 1000>950\n"},
      {eStatus::Confuse, 0, "R1 AttackDamage~ 9000>8900\nlist ends 1\nR1 AttackDamage CancelConfuse\n"},
  };
  for (const auto& each : cases) {
    Duel duel({.hp = 9000});
    duel.Has(each.status, each.val);
    EXPECT_EQ(duel.Takes(100), each.happened) << static_cast<int>(each.status);
  }
}

TEST(Hits, TheConfusedDieAwake) {
  Duel duel({.hp = 100});
  duel.Has(eStatus::Confuse);
  EXPECT_EQ(duel.Takes(100),
            "R1 AttackDamage~ 100>0\nlist ends 1\nR1 AttackDamage~ CancelConfuse\nR1 Death/1 Succ\n"
            "R1 DisableActionTrap/2~ DisableActionTrapActFail\n");
}

TEST(Hits, AFatalOneCanBeAvoidedOnce) {
  Duel duel({.hp = 200});
  duel.Has(eStatus::AvoidFatal);
  EXPECT_EQ(duel.Takes(300), "list ends 1\nR1 AttackDamage 200>1 avoided\n");
  EXPECT_EQ(duel.Takes(300, {.bDoAfterDead = false}), "R1 AttackDamage~ 1>0\n");
}

TEST(Hits, AGuardStepsInUntilItHasFallen) {
  TestBoard board({{0, {}}}, {{0, {}}, {1, {.hp = 50}}, {2, {}}});
  board.R(0).AddStatus(eStatus::CoverGuard, {.atkCard = &board.R(2)}, {}, 3, board.at);
  board.R(0).AddStatus(eStatus::CoverGuard, {.atkCard = &board.R(1)}, {}, 3, board.at);
  board.Happened();
  const BattleCard::Hit hit{.atkVal = 100};
  EXPECT_EQ(board.R(0).SetPhysicalDamage({.atkCard = &board.L(0)}, hit, board.at), &board.R(1));
  EXPECT_EQ(board.R(0).SetPhysicalDamage({.atkCard = &board.L(0)}, hit, board.at), &board.R(2));
  EXPECT_EQ(board.R(0).currHP(), 1000);
  EXPECT_EQ(board.R(2).currHP(), 900);
  EXPECT_EQ(board.R(0).statAdd().Count(eStatus::CoverGuard), 1);
}

TEST(Hits, GoThroughTheirStepsInOrder) {
  const struct {
    const char* what;
    std::vector<std::pair<eStatus, int>> has;
    BattleCard::Hit hit;
    const char* happened;
  } cases[] = {
      {"a trap bites though the hit is ignored",
       {{eStatus::IgnoreDamage, 0}, {eStatus::DamageTrap, 500}},
       {},
       "R1 AttackDamage IgnoredByDamage\nR1 AttackDamage/1~ DamageTrap\nL1 DamageTrapDamage/1~ 1000>950\n"},
      {"nothing comes back from a card that ignores everything",
       {{eStatus::DamageTrap, 500}, {eStatus::DamageReflection, 0}, {eStatus::IgnoreAll, 0}},
       {},
       "R1 AttackDamage IgnoredByAll\n"},
      {"traps give back 999 % at most",
       {{eStatus::DamageTrap, 7000}, {eStatus::DamageTrap, 4000}},
       {},
       "R1 AttackDamage~ 9000>8900\nR1 AttackDamage/1~ DamageTrap\nL1 DamageTrapDamage/1~ 1000>1\n"},
      {"what is reflected springs no trap",
       {{eStatus::DamageTrap, 500}, {eStatus::DamageReflection, 0}},
       {},
       "R1 AttackDamage/1~ DamageReflection\nL1 ReflectionDamage/1 1000>900\n"},
      {"a hit from the side is weakened before it is reflected",
       {{eStatus::DamageReflection, 0}},
       {.bSideAttack = true},
       "R1 AttackDamage/1~ DamageReflection\nL1 ReflectionDamage/1 1000>920\n"},
      {"colour, then rates, then the barrier",
       {{eStatus::RateIncreaseDamage, 700}, {eStatus::RateReduceDamage, 500}, {eStatus::DamageBarrier, 30}},
       {.atkAttr = BLUE},
       "R1 AttackDamage~ DamageInc\nR1 AttackDamage~ DamageBarrier\nR1 AttackDamage 9000>8850\n"},
      {"rates that are even aren't told",
       {{eStatus::RateIncreaseDamage, 500}, {eStatus::RateReduceDamage, 500}},
       {},
       "R1 AttackDamage 9000>8900\n"},
      {"a hit that is weakened to nothing spares the shield",
       {{eStatus::Shield, 0}, {eStatus::RateReduceDamage, 1000}},
       {},
       "R1 AttackDamage~ DamageDec\nR1 AttackDamage 589833000 0\n"},
      {"a shield comes before the barrier",
       {{eStatus::DamageBarrier, 30}, {eStatus::Shield, 0}},
       {},
       "list ends 2\nR1 AttackDamage Shield\n"},
      {"a barrier may take all of it",
       {{eStatus::DamageBarrier, 60}, {eStatus::DamageBarrierFromAbility, 40}},
       {},
       "R1 AttackDamage~ DamageBarrier\nR1 AttackDamage 589833000 0\n"},
      {"steps can be left out",
       {{eStatus::Shield, 0}, {eStatus::DamageBarrier, 60}},
       {.checkFlag = eFlag::DamageIncDec},
       "R1 AttackDamage 9000>8900\n"},
  };
  for (const auto& each : cases) {
    Duel duel({.hp = 9000});
    for (const auto& [status, val] : each.has) duel.Has(status, val);
    EXPECT_EQ(duel.Takes(100, each.hit), each.happened) << each.what;
  }
}

TEST(Hits, WorthNothingTouchNothing) {
  const struct {
    int atkVal;
    Card::eAttributeType attr;
  } hits[] = {{0, NONE}, {1, GREEN}, {-50, NONE}};  // half of one is nothing
  for (const eStatus status : {eStatus::Shield, eStatus::DamageBarrier, eStatus::Confuse})
    for (const auto& hit : hits) {
      Duel duel;
      SetState(duel.defender, &BattleCardState::currHP, 500);
      duel.Has(status, 30);
      EXPECT_EQ(duel.Takes(hit.atkVal, {.atkAttr = hit.attr}), "R1 AttackDamage 32768500 0\n") << hit.atkVal;
      EXPECT_TRUE(duel.defender.statAdd().Has(status));
    }
}

TEST(Hits, APoisonTrapPoisonsTheAttackerEachTime) {
  Duel duel({.at = 400});
  duel.Has(eStatus::PoisonTrap, 500, 2);
  duel.Has(eStatus::PoisonTrap, 100030, 1);
  EXPECT_EQ(duel.Takes(100),
            "R1 AttackDamage~ 1000>900\n"
            "R1 PoisonTrap/2~ PoisonTrap\nL1 Poison/2~ 0 0 [1: 200 for 2]\n"
            "R1 PoisonTrap/2~ PoisonTrap\nL1 Poison/2~ 0 0 [2: 30 for 1]\n");
  // Its condition is asked of the card that carries it.
  const TestSkillFunc strong({.activeTerm = Skill::eTermType::AT_Over, .activeVal = 400});
  duel.defender.statAdd().Release();
  duel.Lay(duel.defender, eStatus::PoisonTrap, {.val = 500, .val2 = 2}, 3, &strong);
  EXPECT_EQ(duel.Takes(0),
            "R1 AttackDamage 58983300 0\nR1 PoisonTrap/2~ PoisonTrap\nL1 Poison/2~ 0 0 [3: 200 for 2]\n");
  // Nobody lays a trap for himself, and what has no attacker springs none.
  duel.defender.SetPhysicalDamage({.atkCard = &duel.defender}, {.atkVal = 100}, duel.at);
  duel.defender.SetPhysicalDamage({}, {.atkVal = 100}, duel.at);
  EXPECT_EQ(duel.Happened(), "R1 AttackDamage 900>800\nR1 AttackDamage 800>700\n");
}

TEST(Hits, AreCountedForACounterEvenWhenTheyDoNothing) {
  using enum Battle::eEffectType;
  Duel duel;
  duel.Has(eStatus::Counter, 500);
  duel.Has(eStatus::Counter, 100020);
  duel.Has(eStatus::IgnoreDamage);
  for (const auto type : {AttackDamage, ChaseDamage, ReflectionDamage, AttackDamage})
    duel.Takes(100, {.atkType = type});
  duel.defender.SetPhysicalDamage({}, {.atkVal = 100}, duel.at);  // nobody is there to be answered

  BattlePlayPhaseAction phase(duel.teams.arena());
  duel.attacker.statAdd().Release();
  // A counterattack is neither reflected nor taken by another.
  duel.Lay(duel.attacker, eStatus::DamageReflection);
  duel.attacker.AddStatus(eStatus::CoverGuard, {.atkCard = &duel.defender}, {}, 3, duel.at);
  SetState(duel.attacker, &BattleCardState::currHP, 100);
  EXPECT_TRUE(duel.defender.PlayCounterAttack(phase, duel.attacker));
  EXPECT_EQ(DumpRecords(phase.actData()),
            "R1 strikes back\n  L1 CounterDamage 100>30\n  L1 CounterDamage~ 30>0\n  L1 CounterDamage 0>0\n");
  duel.defender.ResetCounterAttackRecvDamgeCount();
  EXPECT_FALSE(duel.defender.PlayCounterAttack(phase, duel.attacker));
}

TEST(Hits, ACounterAlsoBringsWhatEarlierKillsGave) {
  const TestAbilityRecord ability({.type = Skill::eAbilityEffectType::Smash_CHG_AT});
  TestBoard board({{0, {}}, {1, {}}}, {{0, {}}});
  BattleCard& card = board.R(0);
  board.Lay(card, eStatus::AbilitySmashChgAT, {.val = 5000}, 2, &ability);
  board.Lay(card, eStatus::Counter, {.val = 1000});
  card.SetPhysicalDamage({.atkCard = &board.L(0)}, {.atkVal = 10}, board.at);
  board.L(1).SetForceDeath(&card, false, board.at);
  BattlePlayPhaseAction phase(board.teams.arena());
  card.PlayCounterAttack(phase, board.L(0));
  EXPECT_EQ(DumpRecords(phase.actData()),
            "R0 strikes back\n  L0 CounterDamage 1000>900\n  R0 ability acts\n"
            "  R0 Ability_SmashChangeATAct 15 0 [3: 15 for 2]\n");
}

TEST(Hits, SpreadAShareOfWhatWasReallyLost) {
  Duel duel({.hp = 200});
  for (const int rate : {7000, 4000}) duel.Has(eStatus::DamageSpread, rate);
  duel.Has(eStatus::AvoidFatal);
  BattleCard::SpreadList shares(duel.teams.arena());
  for (int i = 0; i < 3; ++i)
    duel.defender.SetPhysicalDamage({.atkCard = &duel.attacker}, {.atkVal = 300}, duel.at, &shares);
  ASSERT_EQ(shares.size(), 2u);       // the dead spread nothing
  EXPECT_EQ(shares[0].damage, 1988);  // 999 % of 199 at most
  EXPECT_EQ(shares[1].damage, 9);
}

TEST(Hits, ACardAboveAllLimitsIsStillHurtByWhatItReallyHas) {
  Duel duel;
  duel.Has(eStatus::AvoidFatal);
  SetState(duel.defender, &BattleCardState::currHP, 12000);
  EXPECT_EQ(duel.Takes(10000), "list ends 1\nR1 AttackDamage 12000>2000 avoided\n");
}

TEST(Hits, AGuardMayMindOnlySomeAttackers) {
  const TestSkillFunc skill({.type = Skill::eSkillFuncEffectType::STATUS,
                             .subType = 20,
                             .activeTerm = Skill::eTermType::Cost_Over,
                             .activeVal = 5});
  TestBoard board({{0, {.cost = 5}}, {1, {.cost = 4}}}, {{0, {}}, {1, {}}, {2, {}}});
  board.R(0).AddStatus(eStatus::CoverGuard, {.atkCard = &board.R(1)}, {}, 3, board.at);
  board.R(0).AddStatus(eStatus::CoverGuard, {.skill = &skill, .atkCard = &board.R(2)}, {}, 3, board.at);
  const auto guardFrom = [&](int cell) {
    return board.R(0).SetPhysicalDamage({.atkCard = &board.L(cell)}, {.atkVal = 10}, board.at);
  };
  EXPECT_EQ(guardFrom(0), &board.R(2));
  EXPECT_EQ(guardFrom(1), &board.R(1));
}

TEST(Hits, AGuardTakesThemAsTheyCame) {
  TestBoard board({{0, {}}}, {{0, {}}, {1, {}}});
  board.R(0).AddStatus(eStatus::CoverGuard, {.atkCard = &board.R(1)}, {}, 3, board.at);
  board.R(1).AddStatus(eStatus::CoverGuard, {.atkCard = &board.R(0)}, {}, 3, board.at);
  board.Lay(board.R(1), eStatus::DamageTrap, {.val = 500});
  const auto guarded = [&](const BattleCard::Hit& hit) {
    board.R(0).SetPhysicalDamage({.atkCard = &board.L(0)}, hit, board.at);
    return board.Happened();
  };
  // The side attack is forgotten, and guards don't pass it on.
  EXPECT_EQ(guarded({.atkVal = 100, .bSideAttack = true}),
            "R0 AttackDamage~ CoverGuard\nR1 AttackDamage~ 1000>900\n"
            "R1 AttackDamage/1~ DamageTrap\nL0 DamageTrapDamage/1~ 1000>950\n");
  EXPECT_EQ(guarded({.atkVal = 100, .bAttack = false}), "R0 AttackDamage~ CoverGuard\nR1 AttackDamage 900>800\n");
}

TEST(Hits, ChasesFollowOneAfterTheOther) {
  Duel duel({.hp = 200});
  duel.attacker.AddStatus(eStatus::Chase, {}, {.val = 100, .attr = BLUE}, 3, duel.at);
  duel.attacker.AddStatus(eStatus::Chase, {}, {.val = 80}, 3, duel.at);
  duel.Has(eStatus::DamageTrap, 100);
  duel.attacker.statAdd().CheckChaseAct(duel.defender, duel.at);
  EXPECT_EQ(duel.Happened(),
            "L1 Chase Chase 2\nR1 ChaseDamage~ 200>50\nR1 ChaseDamage~ 50>0\n"
            "R1 ChaseDamage/1~ DamageTrap\nL1 DamageTrapDamage/1~ 1000>990\n"
            "R1 ChaseDamage/1~ DamageTrap\nL1 DamageTrapDamage/1~ 990>982\n"
            "R1 Death Succ\nR1 DisableActionTrap/1~ DisableActionTrapActFail\n");
}

TEST(Losses, ADeckSkillTellsWhetherItHurts) {
  const TestDeckSkillRecord skill({});
  const auto strikes = [&](eStatus status) {
    Duel duel;
    duel.Has(status);
    duel.defender.SetDeckSkillDamage(skill, 100, duel.at);
    return duel.Happened();
  };
  EXPECT_EQ(strikes(eStatus::Target), "R1 DeckSkillDamageEffect 0 0\nR1 DeckSkillDamage 1000>900\n");
  EXPECT_EQ(strikes(eStatus::IgnoreDamage), "R1 DeckSkillDamageEffect 4 0\n");
  EXPECT_EQ(strikes(eStatus::IgnoreAll), "R1 DeckSkillDamageEffect 4 0\n");
  EXPECT_EQ(strikes(eStatus::Trans), "R1 DeckSkillDamageEffect 0 0\nR1 DeckSkillDamage IgnoredByTrans\n");
}

TEST(Losses, PassArmourButNotTheirOwnProtection) {
  const auto loses = [](eStatus status, BattleCard::Loss loss, int damage) {
    Duel duel({.hp = 300});
    duel.Has(status);
    duel.defender.SetEffectDamage({}, loss, damage, duel.at);
    return duel.Happened();
  };
  using enum Battle::eEffectType;
  EXPECT_EQ(loses(eStatus::Shield, {PoisonDamage}, 100), "R1 PoisonDamage 300>200\n");
  EXPECT_EQ(loses(eStatus::IgnoreDamage, {PoisonDamage}, 100), "R1 PoisonDamage 300>200\n");
  EXPECT_EQ(loses(eStatus::IgnoreEffectDamage, {PoisonDamage}, 100), "R1 PoisonDamage IgnoredByEffectDamage\n");
  EXPECT_EQ(loses(eStatus::Trans, {.actType = DecHP_ByDrainSelf, .bCheckIgnoreAll = false}, 100),
            "R1 DecHP_ByDrainSelf IgnoredByTrans\n");
  // What may not kill stops at 1, and uses nothing up.
  EXPECT_EQ(loses(eStatus::AvoidFatal, {.actType = DecHP, .bAllowDead = false}, 500), "R1 DecHP 300>1\n");
}
