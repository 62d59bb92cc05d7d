// Gaining HP, coming back to life, and draining HP.
#include "TestBoard.h"

using enum eStatus;

namespace {
const TestAbilityRecord c_ability({.type = Skill::eAbilityEffectType::ON_HEAL_AT_UP});
const TestSkillFunc c_heal({.type = Skill::eSkillFuncEffectType::HEAL_HP});

struct Patient : TestBoard {
  // Only the current HP is lowered. The card came with 1000, which stays its limit, so
  // Patient(900) has room for 100 more. The member initialisers run before this body, so card is
  // already bound here.
  explicit Patient(int hp = 1000) : TestBoard({{0, {}}}, {{0, {}}}) { SetState(card, &BattleCardState::currHP, hp); }
  BattleCard& card = R(0);
  BattleCard& healer = L(0);
  // Takes the address of healer, so it has to be declared after it.
  const EffectSource from{.skill = &c_heal, .atkCard = &healer};

  // Happened() gives what was reported since the last call, so each expectation sees one heal
  // alone. The 1 in the braces shows up as the /1 behind the entry's name; heals that pass at have
  // no such mark.
  std::string Heals(int hp, bool bUnlimited = false) {
    card.Heal_Check1_IgnoreAll(from, hp, bUnlimited, {trail, true, 1});
    return Happened();
  }
  std::string HealsByAbility(Skill::RateOrAmount value) {
    card.HealFromAbilityOrDeckSkill({.skill = &c_ability}, value, false, at);
    return Happened();
  }
};
}  // namespace

// From 900, a heal of 300 stops at 1000, while the unlimited one goes on to 1300. A card already
// above its limit isn't pulled back down: the next limited heal leaves it at 1300.
TEST(Healing, StopsAtTheHPThatTheCardCameWith) {
  Patient patient(900);
  EXPECT_EQ(patient.Heals(300), "R0 Heal/1 900 1000\n");
  EXPECT_EQ(patient.Heals(300, true), "R0 Heal_Unlimit/1 1000 1300\n");
  EXPECT_EQ(patient.Heals(300), "R0 Heal/1 1300 1300\n");
  // HP of 12000 is reported as 9999 before the heal but in full after it, so only the first figure
  // is cut.
  SetState(patient.card, &BattleCardState::currHP, 12000);
  EXPECT_EQ(patient.Heals(10), "R0 Heal/1 9999 12000\n");
}

TEST(Healing, SkillsCanBeKeptFromItAbilitiesCant) {
  const struct {
    std::vector<eStatus> has;
    const char* skill;
    const char* unlimited;
    const char* ability;
  } cases[] = {
      {{IgnoreAll}, "R0 Heal IgnoredByHeal\n", "R0 Heal_Unlimit IgnoredByHeal\n", "R0 Heal 500 600\n"},
      {{IgnoreHeal}, "R0 Heal/1 IgnoredByHeal\n", "R0 Heal_Unlimit/1 IgnoredByHeal\n", "R0 Heal 500 600\n"},
      {{Undead}, "R0 DecHP_ByUndead/1 500>400\n", "R0 DecHP_ByUndead/1 400>300\n", "R0 DecHP_ByUndead 300>200\n"},
      {{Undead, IgnoreEffectDamage},
       "R0 DecHP_ByUndead/1 IgnoredByEffectDamage\n",
       "R0 DecHP_ByUndead/1 IgnoredByEffectDamage\n",
       "R0 DecHP_ByUndead IgnoredByEffectDamage\n"},
  };
  for (const auto& each : cases) {
    // One patient takes the three heals in turn, so the figures run on: the undead goes 500, 400,
    // 300, 200. Where the skill heals are refused, it still has 500 when the ability comes.
    Patient patient(500);
    for (const eStatus status : each.has) patient.Lay(patient.card, status);
    EXPECT_EQ(patient.Heals(100), each.skill);
    EXPECT_EQ(patient.Heals(100, true), each.unlimited);
    EXPECT_EQ(patient.HealsByAbility({100, true}), each.ability);
  }
  // A deck skill doesn't hurt the undead that ignore everything.
  const TestDeckSkillRecord deckSkill({});
  Patient undead(500);
  undead.Lay(undead.card, Undead);
  undead.Lay(undead.card, IgnoreAll);
  // The same method serves abilities and deck skills. The entry is DecHP_ByUndead although
  // IgnoreAll stops it, so the heal has been turned into damage before the refusal.
  undead.card.HealFromAbilityOrDeckSkill({.skill = &deckSkill}, {100}, false, undead.at);
  EXPECT_EQ(undead.Happened(), "R0 DecHP_ByUndead IgnoredByAll\n");
}

TEST(Healing, CanRaiseAT) {
  Patient patient(500);
  for (const int rate : {100, 250}) patient.Lay(patient.card, AbilityOnHealATUp, {.val = rate}, 3, &c_ability);
  // Each status gives its rate in thousandths of the heal: 100 of 300 is 30 and 250 of 300 is 75.
  // The sum of 105 on top of an AT of 100 makes 205.
  EXPECT_EQ(patient.Heals(300), "R0 Heal/1~ 500 800\nR0 AT_ByHeal/2 105 0 [3: 30 for 20] [4: 75 for 20]\n");
  EXPECT_EQ(patient.card.currAT(), 205);
  // Takes the HP from 800 to 1100, past the limit. The limited heal after it gains nothing, and
  // then no AT entry follows.
  patient.Heals(300, true);
  EXPECT_EQ(patient.Heals(300), "R0 Heal/1 1100 1100\n");
}

TEST(Healing, TheDeadLiveAgain) {
  const struct {
    int effectVal;
    const char* happened;
  } cases[] = {{300, "R0 Recovery 300 0\n"}, {105000, "R0 Recovery 5000 0\n"}, {200000, "R0 Recovery 0 0\n"}};
  // 105000 stands for an amount of 5000, which the report doesn't cut to the card's 1000 HP.
  // 200000 comes out as 0.
  for (const auto& each : cases) {
    Patient patient(0);
    patient.card.SetRecoveryBySkillFunc(&patient.healer, each.effectVal, patient.at);
    EXPECT_EQ(patient.Happened(), each.happened);
  }
  Patient patient(0);
  patient.Lay(patient.card, IgnoreRecovery);
  patient.card.SetRecoveryBySkillFunc(&patient.healer, 300, patient.at);
  EXPECT_EQ(patient.Happened(), "R0 Recovery IgnoredByRecovery\n");
  // IgnoreRecovery still lies on the card, but it doesn't stop a deck skill. The resummon below
  // isn't stopped either and brings the HP to 1000.
  patient.card.SetRecoveryByDeckSkill({300, true}, patient.at);
  EXPECT_EQ(patient.Happened(), "R0 Recovery 300 0\n");
  EXPECT_EQ(patient.card.SetRecoveryByResummon(), 1000);
  EXPECT_EQ(patient.card.currHP(), 1000);
}

TEST(Drain, HurtsTheTargetAndHealsTheUndead) {
  const struct {
    std::vector<eStatus> has;
    int hp;
    // The HP that the target lost, as the drain returns it: 60 when it had no more to give, and
    // below zero when an undead gained. From 950 that is -50, because the limit of 1000 holds here
    // too.
    int lost;
    const char* happened;
  } cases[] = {
      {{}, 500, 100, "R0 DecHP_ByDrainTarget 500>400\n"},
      {{}, 60, 60, "R0 DecHP_ByDrainTarget~ 60>0\nR0 Death Succ\nR0 DisableActionTrap/1~ DisableActionTrapActFail\n"},
      {{Undead}, 500, -100, "R0 Heal_ByDrainTarget 500 600\n"},
      {{Undead}, 950, -50, "R0 Heal_ByDrainTarget 950 1000\n"},
      {{Undead, IgnoreHeal}, 500, 0, "R0 DrainHP IgnoredByHeal\n"},
      {{Undead, IgnoreAll}, 500, 0, "R0 DrainHP IgnoredByHeal\n"},
      {{IgnoreAll}, 500, 0, "R0 DecHP_ByDrainTarget IgnoredByAll\n"}};
  for (const auto& each : cases) {
    Patient patient(each.hp);
    for (const eStatus status : each.has) patient.Lay(patient.card, status);
    EXPECT_EQ(patient.card.SetDrainHP_Target(patient.from, 100, patient.at), each.lost);
    EXPECT_EQ(patient.Happened(), each.happened);
  }
}

// A drainer is healed by the sum, but an undead one loses it, and so does one with bHeal false,
// whose sum is negative. IgnoreHeal and IgnoreAll change nothing for it, unlike for the target
// above. A loss of 900 from 500 HP stops at 0.
TEST(Drain, TurnsAgainstTheDrainer) {
  const struct {
    std::vector<eStatus> has;
    bool bHeal;
    int sum;
    const char* happened;
  } cases[] = {{{}, true, 100, "R0 Heal_ByDrainSelf/1 500 600\n"},
               {{IgnoreHeal, IgnoreAll}, true, 100, "R0 Heal_ByDrainSelf/1 500 600\n"},
               {{Undead}, true, 100, "R0 DecHP_ByDrainSelf/1 500>400\n"},
               {{}, false, -100, "R0 DrainHPSelf_TurnDamage/1~ 100 0\nR0 DecHP_ByDrainSelf/1 500>400\n"},
               {{IgnoreAll}, false, -100, "R0 DrainHPSelf_TurnDamage/1~ 100 0\nR0 DecHP_ByDrainSelf/1 500>400\n"},
               // It has killed itself, so nobody is told of a death.
               {{}, false, -900, "R0 DrainHPSelf_TurnDamage/1~ 900 0\nR0 DecHP_ByDrainSelf/1 500>0\n"}};
  for (const auto& each : cases) {
    Patient drainer(500);
    for (const eStatus status : each.has) drainer.Lay(drainer.card, status);
    drainer.card.SetDrainHP_Self(each.bHeal, each.sum, {drainer.trail, false, 1});
    EXPECT_EQ(drainer.Happened(), each.happened);
  }
}
