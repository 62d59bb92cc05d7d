// What the numbers in a skill mean.
#include <climits>

#include "TestBoard.h"

using eFunc = Skill::eSkillFuncEffectType;
using eSub = Skill::eSkillFuncStatusSubType;
using eStandard = Skill::eStandardEffectType;

TEST(SkillValues, RatesAreTakenInSinglePrecision) {
  const struct {
    int value, rate, result;
  } cases[] = {{10, 700, 7},       {100, 290, 29},
               {999, 1500, 1498},  {1000, -500, -500},
               {INT_MAX, 2000, 0}, {INT_MIN, 1000, INT_MIN},
               {INT_MIN, 1001, 0}, {INT_MAX, 1000, 0 /* rounds up to 2 to the 31st */}};
  for (const auto& each : cases)
    EXPECT_EQ(Skill::ApplyStatRateToInt(each.value, each.rate), each.result) << each.value << " x " << each.rate;
}

TEST(SkillValues, AnEffectValueIsARateAnAmountOrTheAttackersHP) {
  TestBoard board({{0, {.hp = 500, .at = 200}}, {1, {.at = 0}}}, {{0, {}}});
  const BattleCard &attacker = board.L(0), &weak = board.L(1);
  // With 500 HP to begin with, 380 are lost and 120 left, so the cases for 200000 and 200001 can
  // be told apart.
  SetState(board.L(0), &BattleCardState::currHP, 120);
  // With an AT of 200, 1500 gives 300, and a critical of 1500 makes that 450. 99999 is still a
  // rate, and 19999.8 is cut to 19999, while from 100000 on the rest is the amount. A critical of
  // 0 or -1 leaves the value alone. Without an attacker a rate stands for itself, so 1500 doubled
  // is 3000, and there is no HP to read.
  const struct {
    const BattleCard* attacker;
    int value, critical, result;
  } cases[] = {{&attacker, 1500, 0, 300},    {&attacker, 1500, 1500, 450},    {&attacker, -500, 0, -100},
               {&attacker, 99999, 0, 19999}, {&attacker, 100000, 0, 0},       {&attacker, 100500, 1500, 750},
               {&attacker, 100500, -1, 500}, {&attacker, -150000, 0, -50000}, {&attacker, -200000, 0, 0},
               {&attacker, 200000, 0, 380},  {&attacker, 200001, 2000, 240},  {&attacker, 200002, 0, 0},
               {&weak, 1500, 2000, 0},       {nullptr, 1500, 2000, 3000},     {nullptr, 200001, 0, 0}};
  for (const auto& each : cases)
    EXPECT_EQ(Skill::ConvEffectValueToStatValue(each.attacker, each.value, each.critical), each.result) << each.value;
  // Above its starting HP the card has lost -100, which counts as 0.
  SetState(board.L(0), &BattleCardState::currHP, 600);
  EXPECT_EQ(Skill::ConvEffectValueToStatValue(&attacker, 200000, 0), 0);
}

TEST(SkillValues, SomeEffectsCanBeCritical) {
  for (const eFunc type : {eFunc::ATTACK, eFunc::HEAL_HP, eFunc::DRAIN})
    EXPECT_TRUE(Skill::CheckUseCritical(type, 0, 0));
  for (const eFunc type : {eFunc::RECOVERY, eFunc::VICTIM, eFunc::CANCEL_STATUS})
    EXPECT_FALSE(Skill::CheckUseCritical(type, 1, 0));
  // Of the statuses those that have an amount; which these are is a list without a rule.
  std::string never;
  // Gathers the names in the order of the enum, so the list below also depends on that order. The
  // counting statuses such as CHG_AT_SelfLiveCount aren't in it, although a critical leaves their
  // amount unchanged when they are laid.
  for (const auto& item : EnumItems<eSub>())
    if (!Skill::CheckUseCritical(eFunc::STATUS, static_cast<int>(item.value), 0)) never += std::string(item.name) + " ";
  EXPECT_EQ(never,
            "None DISABLE_ACTION CHG_SPGAUGE CRITICAL2 DAMAGE_REFLECTION CHG_ATTR IGNORE_ALL IGNORE_DAMAGE COVER_GUARD "
            "IGNORE_IMMEDIATE_DEATH IGNORE_RECOVERY AVOID_FATAL SHIELD CANCEL_PROTECT_EFFECT REBIRTH UNDEAD "
            "IGNORE_HEAL_HP IGNORE_CHANGE_STATUS DEATH_TRAP CANCEL_REFLECT_EFFECT INVERSE_AT INVERSE_AG INVERSE_ATAG "
            "POISON_TRAP CONFUSE TRANS CHG_FAMILIA_ACT SYNCRO ANTI_LOCK_SHIELD CANCEL_IGNORE_DAMAGE_EFFECT "
            "CANCEL_DAMAGE_EFFECT CANCEL_BLOCK_ACTION_EFFECT TARGET CANCEL_TRAP INVERSE_SIGNED_CANCEL "
            "IGNORE_EFFECT_DAMAGE CANCEL_SHIELD Aura_IMMEDIATE_DEATH Aura_CANCEL_STATUS Aura_AVERAGE_HP "
            "Aura_CANCEL_AURA Aura_AscendingSortAG Aura_CREATE_TOKEN ");
}

// The subtype decides for heals, statuses, auras and drains, and a number without a meaning there
// gives INVALID. AURA and AURA_R share their subtypes with cell statuses in the same way.
TEST(SkillValues, EveryEffectHasAStandardType) {
  const struct {
    eFunc type;
    int subType;
    eStandard standard;
  } cases[] = {{eFunc::HEAL_HP, 0, eStandard::HEAL_HP},
               {eFunc::HEAL_HP, 1, eStandard::HEAL_HP_UNLIMITED},
               {eFunc::STATUS, 9, eStandard::DAMAGE_REFLECTION},
               {eFunc::STATUS, 30, eStandard::CHG_ATAG},
               {eFunc::STATUS, 48, eStandard::CHG_AT},
               {eFunc::STATUS, 6, eStandard::INVALID},
               {eFunc::AURA, 111, eStandard::ASCENDING_SORT_AG},
               {eFunc::AURA_R, 107, eStandard::AVERAGE_HP},
               {eFunc::FIELD_CELL_STATUS, 2000, eStandard::ATTACK},
               {eFunc::DRAIN, 2, eStandard::DRAIN_AG},
               {eFunc::DRAIN, 0, eStandard::INVALID},
               {eFunc::REVERSE_MOVE_RULE, 0, eStandard::REVERSE_MOVE_RULE},
               {eFunc::None, 0, eStandard::INVALID}};
  for (const auto& each : cases)
    EXPECT_EQ(Skill::ConvToStandardEffectType(each.type, static_cast<int16_t>(each.subType)), each.standard)
        << EnumText(each.type) << " " << each.subType;

  // And back: what a standard type stands for gives it again, but for the unlimited heal.
  std::vector<eStandard> none;
  for (const auto& item : EnumItems<eStandard>()) {
    // Starts with values that a failed conversion has to overwrite, so the checks for None and 0
    // can't pass by accident.
    eFunc type = eFunc::ATTACK;
    int subType = 1;
    if (!Skill::ConvToSkillFuncEffectType(item.value, type, subType)) {
      none.push_back(item.value);
      EXPECT_EQ(type, eFunc::None);
      EXPECT_EQ(subType, 0);
    } else if (item.value != eStandard::HEAL_HP_UNLIMITED) {
      EXPECT_EQ(Skill::ConvToStandardEffectType(type, static_cast<int16_t>(subType)), item.value) << item.name;
    }
  }
  using enum eStandard;
  // The standard types that no skill function stands for, in enum order. A new one without a
  // function has to be added here.
  EXPECT_EQ(none, (std::vector{INVALID, CHG_AT_HALF_HP, CHG_AG_HALF_HP, ABILITY_SMASH_CHG_AT, REGENE_DAMAGE,
                               DISABLE_ACTION_TRAP, ENFORCE_TRAP, ABILITY_ON_HEAL_AT_UP, ToEliminatorDamageInc,
                               Ability21, Ability23, Ability24, Ability25Plus, Ability25Minus, Ability25ATUP}));
}
