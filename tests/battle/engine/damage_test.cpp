#include "TestBoard.h"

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

TEST(Healing, StopsAtTheHPThatTheCardCameWith) {
  Duel duel({.hp = 1000});
  duel.Takes(100);
  duel.defender.Heal_Check1_IgnoreAll({}, 300, false, duel.at);
  duel.defender.Heal_Check1_IgnoreAll({}, 300, true, duel.at);
  duel.defender.Heal_Check1_IgnoreAll({}, 300, false, duel.at);
  EXPECT_EQ(duel.Happened(), "R1 Heal 900 1000\nR1 Heal_Unlimit 1000 1300\nR1 Heal 1300 1300\n");
  duel.Has(eStatus::Undead);
  duel.defender.Heal_Check1_IgnoreAll({}, 300, false, duel.at);
  EXPECT_EQ(duel.Happened(), "R1 DecHP_ByUndead 1300>1000\n");
}

TEST(Healing, CanRaiseAT) {
  Duel duel;
  duel.Takes(500);
  const TestAbilityRecord ability({.type = Skill::eAbilityEffectType::ON_HEAL_AT_UP});
  for (const int rate : {100, 250})
    duel.defender.AddStatus(eStatus::AbilityOnHealATUp, {.skill = &ability}, {.val = rate}, 3, duel.at);
  duel.Happened();
  duel.defender.Heal_Check1_IgnoreAll({}, 300, false, duel.at);
  EXPECT_EQ(duel.Happened(), "R1 Heal~ 500 800\nR1 AT_ByHeal/1 105 0 [3: 30 for 20] [4: 75 for 20]\n");
  EXPECT_EQ(duel.defender.currAT(), 205);
}

TEST(Death, ATrapTakesCardsOfTheKillersSide) {
  TestBoard board({{0, {}}, {2, {}}, {4, {}}, {6, {}}, {8, {}}}, {{0, {}}});
  board.R(0).AddStatus(eStatus::DeathTrap, {}, {.val = 2}, 3, board.at);
  board.R(0).AddStatus(eStatus::IgnoreImmediateDeath, {}, {}, 3, board.at);
  board.Happened();
  const ScriptedDraws draws{{3, 4}, {1, 3}};  // cells 6 and 2
  board.R(0).SetForceDeath(&board.L(0), true, board.at);
  EXPECT_EQ(board.Happened(),
            "R0 ImmediateDeath IgnoredByImmDeath\n"
            "R0 DeathTrap/1~ DeathTrap\n"
            "L2 DeathByDeathTrap/2~ Succ\nL2 DisableActionTrap/2~ DisableActionTrapActFail\n"
            "L6 DeathByDeathTrap/2~ Succ\nL6 DisableActionTrap/2~ DisableActionTrapActFail\n");
}
