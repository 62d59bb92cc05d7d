// What may be laid on a card, what is turned away, and what is written down about it.
#include "TestBoard.h"

using eApply = Battle::eApplyState;
using eFunc = Skill::eSkillFuncEffectType;
using eSub = Skill::eSkillFuncStatusSubType;
using enum Card::eAttributeType;

namespace {
TestSkillFunc Func(eFunc type, int subType = 0) {
  return TestSkillFunc({.type = type, .subType = subType});
}
const TestAbilityRecord c_ability({.type = Skill::eAbilityEffectType::Shield});
}  // namespace

TEST(StatusAdd, WhoIgnoresEverythingStillLetsSomePass) {
  const TestDeckSkillRecord deckSkill({});
  // The cases point into this array by index, so a new entry belongs at the end. The sub type
  // matters as much as the type: AURA 1 counts as a change of status and AURA 100 as an attack,
  // and IgnoreChangeSTATUS stops DRAIN 1 but lets DRAIN 3 pass.
  const TestSkillFunc funcs[] = {Func(eFunc::STATUS, 32),    Func(eFunc::ATTACK),
                                 Func(eFunc::HEAL_HP),       Func(eFunc::AURA, 1),
                                 Func(eFunc::AURA, 100),     Func(eFunc::AURA_R, 110),
                                 Func(eFunc::DRAIN, 1),      Func(eFunc::DRAIN, 3),
                                 Func(eFunc::CANCEL_AURA),   Func(eFunc::IMMEDIATE_DEATH),
                                 Func(eFunc::VICTIM),        Func(eFunc::RECOVERY),
                                 Func(eFunc::CHANGE_POS),    Func(eFunc::REPEAT),
                                 Func(eFunc::CANCEL_STATUS), Func(eFunc::FIELD_CELL_STATUS, 16)};
  constexpr auto Succ = eApply::Succ, ByAll = eApply::IgnoredByAll, ByStatus = eApply::IgnoredByChangeSTATUS;
  const struct {
    const char* what;
    const IMasterDataSkillBase* skill;
    eApply underIgnoreAll, underIgnoreChange;
  } cases[] = {{"nothing", nullptr, ByAll, Succ},
               {"ability", &c_ability, Succ, Succ},
               {"deck skill", &deckSkill, ByAll, ByStatus},
               {"status", &funcs[0], ByAll, ByStatus},
               {"attack", &funcs[1], ByAll, Succ},
               {"heal", &funcs[2], ByAll, Succ},
               {"status of an aura", &funcs[3], ByAll, ByStatus},
               {"attack of an aura", &funcs[4], ByAll, Succ},
               {"aura against auras", &funcs[5], Succ, Succ},
               {"drain of AT", &funcs[6], ByAll, ByStatus},
               {"drain of HP", &funcs[7], ByAll, Succ},
               {"CANCEL_AURA", &funcs[8], Succ, Succ},
               {"IMMEDIATE_DEATH", &funcs[9], Succ, Succ},
               {"VICTIM", &funcs[10], Succ, Succ},
               {"RECOVERY", &funcs[11], Succ, Succ},
               {"CHANGE_POS", &funcs[12], Succ, Succ},
               {"REPEAT", &funcs[13], Succ, Succ},
               {"CANCEL_STATUS", &funcs[14], ByAll, Succ},
               {"field cell", &funcs[15], Succ, Succ}};

  TestBoard board({{0, {}}}, {{0, {}}, {1, {}}, {2, {}}});
  board.Lay(board.R(0), eStatus::IgnoreAll);
  board.Lay(board.R(1), eStatus::IgnoreChangeSTATUS);
  board.Lay(board.R(2), eStatus::IgnoreChangeStatusFromAbility);
  for (const auto& each : cases) {
    // An effect without a skill is stopped by IgnoreAll but not by the two narrower guards, while
    // one from an ability passes all three. Other tests lay things on guarded cards by means of
    // that.
    EXPECT_EQ(board.R(0).statAdd().CheckIgnored(each.skill, &board.L(0)), each.underIgnoreAll) << each.what;
    EXPECT_EQ(board.R(1).statAdd().CheckIgnored(each.skill, &board.L(0)), each.underIgnoreChange) << each.what;
    EXPECT_EQ(board.R(2).statAdd().CheckIgnored(each.skill, &board.L(0)), each.underIgnoreChange) << each.what;
  }
}

TEST(StatusAdd, EachAttemptIsWrittenDown) {
  const TestSkillFunc skill = Func(eFunc::STATUS, 32);
  const struct {
    eStatus status;
    // AvoidFatal and AvoidFatalFromAbility go by one name in the log; the 1 at the end tells the
    // ability's from the skill's 0. CoverGuard puts 4 there, the cell of the guard L(4), and
    // Confuse shows 0 in place of its 900.
    StatusValues values;
    // Most kinds write the outcome first, 0 for added and 3 for turned away by IgnoreAll; the
    // rates write their value first and the outcome second. The brackets give id, value and turns
    // of a new record, and are there only when one was made.
    const char* added;
    const char* refused;  // by a card that ignores everything
  } cases[] = {
      {eStatus::Shield, {}, "R0 Shield 0 0 [1: 0 for 3]\n", "R0 Shield 3 0\n"},
      {eStatus::RegenHP, {.val = 70}, "R0 RegenHP 0 0 [1: 70 for 3]\n", "R0 RegenHP 3 0\n"},
      {eStatus::RateNormalAct, {.val = -70}, "R0 RateNormalAct -70 0 [1: -70 for 3]\n", "R0 RateNormalAct -70 3\n"},
      {eStatus::RateIncreaseDamage,
       {.val = 70},
       "R0 RateIncreaseDamage 70 0 [1: 70 for 3]\n",
       "R0 RateIncreaseDamage 70 3\n"},
      {eStatus::AvoidFatal, {}, "R0 AvoidFatal 0 0 [1: 0 for 3]\n", "R0 AvoidFatal 3 0\n"},
      {eStatus::AvoidFatalFromAbility, {}, "R0 AvoidFatal 0 1 [1: 0 for 3]\n", "R0 AvoidFatal 3 1\n"},
      {eStatus::DamageBarrierFromAbility, {.val = 9}, "R0 DamageBarrier 0 1 [1: 9 for 3]\n", "R0 DamageBarrier 3 1\n"},
      // The list shows the guard's PID and the share of HP that a rebirth gives.
      {eStatus::CoverGuard, {}, "R0 CoverGuard 0 4 [1: 1 for 3]\n", "R0 CoverGuard 3 4\n"},
      {eStatus::Rebirth, {.val = 2, .val2 = 500}, "R0 Rebirth 0 0 [1: 500 for 3]\n", "R0 Rebirth 3 0\n"},
      {eStatus::Confuse, {.val = 900, .attr = RED}, "R0 Confuse 0 0 [1: 0 for 3]\n", "R0 Confuse 3 0\n"},
      // A trap that locks its killer is never turned away.
      {eStatus::DisableActionTrap,
       {.val = 2},
       "R0 DisableActionTrap 0 0 [1: 2 for 3]\n",
       "R0 DisableActionTrap 0 0 [3: 2 for 3]\n"},
  };
  for (const auto& each : cases) {
    TestBoard board({{4, {}}}, {{0, {}}, {1, {}}});
    const auto add = [&] {
      board.R(0).AddStatus(each.status, {.skill = &skill, .atkCard = &board.L(4)}, each.values, 3,
                           {board.trail, true, 2});
      return board.Happened();
    };
    EXPECT_EQ(add(), each.added);
    // The first one has to go, so that the second attempt meets nothing but IgnoreAll. Ids go on
    // counting after Release: 1 was the first status and 2 is IgnoreAll, so the trap that still
    // gets in is 3.
    board.R(0).statAdd().Release();
    board.Lay(board.R(0), eStatus::IgnoreAll);
    EXPECT_EQ(add(), each.refused);
  }
}

TEST(StatusAdd, OnlyPoisonIsWrittenWhereItWasSetOff) {
  TestBoard board({{0, {}}}, {{0, {}}});
  // The false shows as ~ on both records, the 2 as /2 on poison alone.
  for (const eStatus status : {eStatus::Poison, eStatus::DisableAction})
    board.R(0).AddStatus(status, {}, {}, 3, {board.trail, false, 2});
  EXPECT_EQ(board.Happened(), "R0 Poison/2~ 0 0 [1: 0 for 3]\nR0 DisableAction~ 0 0 [2: 0 for 3]\n");
}

TEST(StatusAdd, ASingleKindRefusesASecondOne) {
  TestBoard board({{0, {}}}, {{0, {.hp = 100}}});
  BattleCard& card = board.R(0);
  // One card carries them all in turn. The source has to be an ability: it still passes once
  // IgnoreChangeStatusFromAbility and IgnoreAll lie there, so a CannotDup comes from the kind
  // itself. AvoidFatal and AvoidFatalFromAbility count as two kinds, as do the two rebirths.
  for (const eStatus status :
       {eStatus::AntiLockShield, eStatus::AvoidFatal, eStatus::AvoidFatalFromAbility, eStatus::Rebirth,
        eStatus::RebirthFromAbility, eStatus::Trans, eStatus::IgnoreChangeStatusFromAbility, eStatus::AbilitySmashChgAT,
        eStatus::IgnoreAll}) {
    EXPECT_EQ(card.AddStatus(status, {.skill = &c_ability}, {}, 1, board.at), eApply::Succ);
    EXPECT_EQ(card.AddStatus(status, {.skill = &c_ability}, {}, 9, board.at), eApply::CannotDup);
    // Still 1 turn: the refused status of 9 turns neither replaces nor prolongs the one that lies
    // there.
    EXPECT_EQ(card.statAdd().Newest(status)->remainTurnCount(), 1);
  }
  for (int i = 1; i <= 2; ++i) {
    // Shields do add up, even from one ability, because c_ability has no dupCheckID to be
    // recognised by.
    EXPECT_EQ(card.AddStatus(eStatus::Shield, {.skill = &c_ability}, {}, 1, board.at), eApply::Succ);
    EXPECT_EQ(card.statAdd().Count(eStatus::Shield), i);
  }
}

TEST(StatusAdd, WhatASkillGaveIsUsedBeforeWhatAnAbilityGave) {
  TestBoard board({{0, {}}}, {{0, {.hp = 100}}});
  // The ability's is laid first and gets id 1, so age alone would use it first; the log shows 2
  // ending before it. Each leaves the card at 1 HP, against 100 damage at 100 HP and again at 1.
  board.Lay(board.R(0), eStatus::AvoidFatalFromAbility);
  board.Lay(board.R(0), eStatus::AvoidFatal);
  for (int i = 0; i < 2; ++i) board.R(0).SetEffectDamage({}, {Battle::eEffectType::PoisonDamage}, 100, board.at);
  EXPECT_EQ(board.Happened(),
            "list ends 2\nR0 PoisonDamage 100>1 avoided\n"
            "list ends 1\nR0 PoisonDamage 1>1 avoided\n");
}

TEST(StatusAdd, AnAntiLockShieldBreaksOnTheFirstLock) {
  // A lock is DisableAction, or RateNormalAct or RateSpAct at -100. It uses up the shield, record
  // 1, and is logged with outcome 11 and no new record. A rate of 100, or RateCritical2 at -100,
  // leaves the shield alone and becomes record 2.
  const struct {
    eStatus status;
    int val;
    const char* happened;
  } cases[] = {{eStatus::DisableAction, 0, "list ends 1\nR0 DisableAction 11 0\n"},
               {eStatus::RateNormalAct, -100, "list ends 1\nR0 RateNormalAct -100 11\n"},
               {eStatus::RateSpAct, -100, "list ends 1\nR0 RateSpAct -100 11\n"},
               {eStatus::RateNormalAct, 100, "R0 RateNormalAct 100 0 [2: 100 for 3]\n"},
               {eStatus::RateCritical2, -100, "R0 RateCritical2 -100 0 [2: -100 for 3]\n"}};
  for (const auto& each : cases) {
    TestBoard board({{0, {}}}, {{0, {}}});
    board.Lay(board.R(0), eStatus::AntiLockShield);
    board.R(0).AddStatus(each.status, {}, {.val = each.val}, 3, board.at);
    EXPECT_EQ(board.Happened(), each.happened);
  }
}

TEST(StatusAdd, TheSameAbilityCountsOnce) {
  // An ability is known again by its dupCheckID, not by its address: first and again are two
  // objects with the same 7. One without an id, like any, matches nothing, and neither does a
  // skill.
  const TestAbilityRecord first({.dupCheckID = 7}), again({.dupCheckID = 7}), other({.dupCheckID = 8}), any({});
  const TestSkillFunc skill = Func(eFunc::STATUS, 1);
  constexpr auto Succ = eApply::Succ, CannotDup = eApply::CannotDup;
  const struct {
    eStatus present;
    const IMasterDataSkillBase* given;
    eApply outcome;
  } cases[] = {{eStatus::Shield, &again, CannotDup},
               {eStatus::AntiLockShield, &again, CannotDup},
               {eStatus::DamageTrap, &again, CannotDup},
               {eStatus::DeathTrap, &again, CannotDup},
               {eStatus::IgnoreDamage, &again, CannotDup},
               {eStatus::RateReduceDamage, &again, CannotDup},
               {eStatus::RegenHP, &again, Succ},
               {eStatus::IgnoreAll, &again, Succ},
               {eStatus::Shield, &other, Succ},
               {eStatus::Shield, &any, Succ},
               {eStatus::Shield, &skill, Succ}};
  for (const auto& each : cases) {
    TestBoard board({{0, {}}}, {{0, {}}});
    BattleCard& card = board.R(0);
    // What lies there matters as well: first blocks again when it left a Shield or a DamageTrap,
    // but not when it left RegenHP or IgnoreAll. IgnoreAll doesn't turn the change away either,
    // since that comes from an ability.
    board.Lay(card, each.present, {}, 3, &first);
    const bool isAdded = each.outcome == Succ;
    EXPECT_EQ(card.AddChange({.skill = each.given}, {.delta = 50, .cntTurn = 3}, board.at), each.outcome);
    EXPECT_EQ(board.Happened(), isAdded ? "R0 AT 50 10 [2: 50 for 3]\n" : "R0 AT CannotDup\n");
    EXPECT_EQ(card.currAT(), isAdded ? 150 : 100);
    if (isAdded) continue;
    // The refusal isn't only for changes of AT: RateReduceDamage is refused too, logged with value
    // 0 instead of 50 and outcome 2. Counter isn't compared and gets in.
    card.AddStatus(eStatus::RateReduceDamage, {.skill = each.given}, {.val = 50}, 3, board.at);
    EXPECT_EQ(board.Happened(), "R0 RateReduceDamage 0 2\n");
    EXPECT_EQ(card.AddStatus(eStatus::Counter, {.skill = each.given}, {.val = 50}, 3, board.at), Succ);
  }
}

TEST(StatusAdd, ANewTrapTakesOverFromTheOldOne) {
  const struct {
    int pid, turns;  // of the trap that comes when one of id 10 lies there for 4 turns and locks for 2
    const char* shown;
  } cases[] = {{5, 9, "[2: 2 for 4]"}, {10, 3, "[2: 2 for 4]"}, {10, 4, "[2: 1 for 4]"}, {11, 3, "[2: 1 for 3]"}};
  // In each case the new trap is laid as record 2 and record 1 ends, but the stronger of the two
  // supplies value and turns. The higher pid wins, then the longer time, and a tie goes to the new
  // one: pid 5 for 9 turns takes on the old 2 for 4, pid 10 for 4 turns keeps its own 1 for 4.
  for (const auto& each : cases) {
    TestBoard board({{0, {}}}, {{0, {}}});
    const TestAbilityRecord old({.pid = 10}), next({.pid = each.pid});
    board.Lay(board.R(0), eStatus::DisableActionTrap, {.val = 2}, 4, &old);
    board.R(0).AddStatus(eStatus::DisableActionTrap, {.skill = &next}, {.val = 1}, each.turns, board.at);
    EXPECT_EQ(board.Happened(), std::string("list ends 1\nR0 DisableActionTrap 0 0 ") + each.shown + "\n");
    EXPECT_EQ(board.R(0).statAdd().Newest(eStatus::DisableActionTrap)->masterSkill, &next);
  }
}

TEST(StatusAdd, SomeWorkOnlyUnderACondition) {
  // Shields ask the attacker, changes of AT the one who carries them; a deck skill asks nobody.
  const TestSkillFunc shield(
      {.type = eFunc::STATUS, .subType = 32, .activeTerm = Skill::eTermType::Cost_Over, .activeVal = 5});
  const TestSkillFunc healBarrier(
      {.type = eFunc::STATUS, .subType = 58, .activeTerm = Skill::eTermType::Cost_Over, .activeVal = 5});
  const TestSkillFunc spread(
      {.type = eFunc::STATUS, .subType = 76, .activeTerm = Skill::eTermType::Cost_Over, .activeVal = 5});
  // Cost_Over with 5 is met by a cost of exactly 5. On each side one card meets it and one
  // doesn't, so a result tells whose cost was asked.
  TestBoard board({{0, {.cost = 5}}, {1, {.cost = 4}}}, {{0, {.cost = 4}}, {1, {.cost = 5}}});
  const BattleCard &dear = board.L(0), &cheap = board.L(1);
  int value = 0;
  for (BattleCard* card : {&board.R(0), &board.R(1)}) {
    board.Lay(*card, eStatus::Shield, {}, 3, &shield);
    board.Lay(*card, eStatus::HealBarrier, {.val = 10}, 3, &healBarrier);
    board.Lay(*card, eStatus::DamageSpread, {.val = 10}, 3, &spread);
    const bool isDear = card == &board.R(1);
    EXPECT_TRUE(card->statAdd().IsActive(eStatus::Shield, &dear));
    EXPECT_FALSE(card->statAdd().IsActive(eStatus::Shield, &cheap));
    // Without an attacker there is nobody to ask, and the condition counts as not met.
    EXPECT_FALSE(card->statAdd().IsActive(eStatus::Shield, nullptr));
    // These two are asked with holder and attacker exchanged.
    EXPECT_EQ(card->statAdd().IsStateHealBarrier(&cheap, value), isDear);
    // The heal barrier above goes by the holder's cost, so R(1) has it even against cheap. The
    // spread goes by the card handed in, whoever holds it.
    EXPECT_EQ(card->statAdd().IsStateDamageSpread(&dear, value), true);
    EXPECT_EQ(card->statAdd().IsStateDamageSpread(&cheap, value), false);
  }
}

TEST(StatusAdd, TheSkillDecidesWhoIsAskedForTheCondition) {
  TestBoard board({{0, {.cost = 5}}}, {{0, {.cost = 4}}});
  std::vector<eSub> asksAttacker;
  // All sub types are gone through, so a new one has to be placed too: if it asks the attacker, it
  // belongs in the list below, in the order of EnumItems.
  for (const auto& item : EnumItems<eSub>()) {
    const TestSkillFunc skill({.type = eFunc::STATUS,
                               .subType = static_cast<int>(item.value),
                               .activeTerm = Skill::eTermType::Cost_Over,
                               .activeVal = 5});
    const BattleCardAccumState status{.masterSkill = &skill};
    const bool isByAttacker = status.CheckActiveTerm(&board.L(0), &board.R(0));
    // With the cards exchanged the answer must flip, so exactly one of them is asked; with the
    // card of cost 5 in both places it must be true.
    EXPECT_NE(status.CheckActiveTerm(&board.R(0), &board.L(0)), isByAttacker);
    EXPECT_TRUE(status.CheckActiveTerm(&board.L(0), &board.L(0)));
    if (isByAttacker) asksAttacker.push_back(item.value);
  }
  using enum eSub;
  EXPECT_EQ(asksAttacker, (std::vector{DAMAGE_REFLECTION, REDUCE_DAMAGE, IGNORE_ALL, IGNORE_DAMAGE, COVER_GUARD,
                                       AVOID_FATAL, SHIELD, DAMAGE_BARRIER, INCREASE_DAMAGE, DAMAGE_TRAP, POISON_TRAP,
                                       HEAL_BARRIER, TRANS, IGNORE_EFFECT_DAMAGE, CANCEL_SHIELD}));
}

TEST(StatusAdd, TheOneWithTheFewestTurnsWorksFirst) {
  const TestSkillFunc never(
      {.type = eFunc::STATUS, .subType = 32, .activeTerm = Skill::eTermType::Cost_Over, .activeVal = 99});
  TestBoard board({{0, {}}}, {{0, {}}});
  // Record 1 has the fewest turns but asks for a cost of 99, so it is passed over. Record 2 has 3
  // turns, 3 and 4 have 2 each: 3 goes first, then 4 as the younger of the tie, then 2. The fourth
  // hit finds no usable shield and takes 10 HP.
  board.Lay(board.R(0), eStatus::Shield, {}, 1, &never);
  for (const int turns : {3, 2, 2}) board.Lay(board.R(0), eStatus::Shield, {}, turns);
  std::string used;
  for (int i = 0; i < 4; ++i) {
    board.R(0).SetPhysicalDamage({.atkCard = &board.L(0)}, {.atkVal = 10}, board.at);
    used += board.Happened();
  }
  EXPECT_EQ(used,
            "list ends 3\nR0 AttackDamage Shield\nlist ends 4\nR0 AttackDamage Shield\n"
            "list ends 2\nR0 AttackDamage Shield\nR0 AttackDamage 1000>990\n");
}

TEST(StatusAdd, AnAuraKeepsConfusionAway) {
  TestBoard board({{0, {}}}, {{0, {.skill = {{TestFunc{.type = eFunc::AURA, .subType = 1}}}}}});
  BattleCard& card = board.R(0);
  // The card's turn skill, an aura, has to pass this check before the confusion comes; otherwise
  // the test would show nothing, hence ASSERT. The refusal is logged as outcome 12.
  ASSERT_TRUE(card.CheckActProbabilityAndCheckAuraSkill(card.GetTurnSkill()));
  card.AddStatus(eStatus::Confuse, {}, {.val = 100}, 3, board.at);
  EXPECT_EQ(board.Happened(), "R0 Confuse 12 0\n");
  EXPECT_EQ(card.statAdd().GetConfuseSkill(), nullptr);
}

TEST(StatusAdd, BothInversionsShareARecord) {
  TestBoard board({{0, {}}}, {{0, {}}});
  const TestSkillFunc skill = Func(eFunc::STATUS, static_cast<int>(eSub::INVERSE_ATAG));
  const EffectSource from{.skill = &skill, .atkCard = &board.L(0)};
  board.R(0).AddInverseATAG(from, 3, board.at);
  EXPECT_EQ(board.Happened(), "R0 InverseATAG 0 0 [1: 0 for 3] [2: 0 for 3]\n");
  board.Lay(board.R(0), eStatus::IgnoreChangeSTATUS);
  // The first call laid two statuses, ids 1 and 2, under one log line. The refusal is also written
  // once for the pair, with outcome 9, and adds neither: the count of InverseAG stays 1.
  board.R(0).AddInverseATAG(from, 3, board.at);
  EXPECT_EQ(board.Happened(), "R0 InverseATAG 9 0\n");
  EXPECT_EQ(board.R(0).statAdd().Count(eStatus::InverseAG), 1);
}
