#include "TestActs.h"
#include "battle/engine/record/BattlePlayCard.h"

using enum Card::eAttributeType;
using enum Skill::eSkillFuncEffectType;
using eRange = Skill::eRangeType;
using eRow = Skill::eRowFlag;
using eSub = Skill::eSkillFuncStatusSubType;
using eTerm = Skill::eTermType;

namespace {
constexpr eRow c_frontRow = eRow::Front_1 | eRow::Front_2 | eRow::Front_3;
constexpr eRow c_ahead = eRow::Front_2 | eRow::Middle_2 | eRow::Back_2;

TestFunc Status(eSub sub, int val = 0, eRange range = eRange::ABS_OTHER_UNIT) {
  return {.type = STATUS, .subType = static_cast<int>(sub), .val = val, .params = {3}, .range = range};
}
}  // namespace

TEST(Act, NeedsALuckyRoll) {
  const struct {
    int prob, addRate;
    std::initializer_list<ScriptedDraws::Draw> draws;
    bool isPlayed;
  } cases[] = {
      {300, 0, {{299, 1000}}, true}, {300, 0, {{300, 1000}}, false}, {0, 0, {{0, 1000}}, false},
      {1000, 0, {}, true},           {300, 700, {}, true},           {300, -400, {}, false},
  };
  for (const auto& each : cases) {
    SCOPED_TRACE(Format("{0} + {1}", each.prob, each.addRate));
    ActBoard board({{1, {.skill = {{TestFunc{}}, each.prob}}}}, {{1, {}}});
    if (each.addRate != 0) board.L(1).AddStatus(eStatus::RateNormalAct, {}, {.val = each.addRate}, 3, board.at);
    const ScriptedDraws draws(each.draws);
    EXPECT_EQ(board.Acts(board.L(1)), each.isPlayed ? "L1 acts\n"
                                                      "  ATTACK critical -1\n"
                                                      "  own None other All\n"
                                                      "    R1 AttackDamage 1000>900\n"
                                                    : "L1 acts\n");
  }
}

TEST(Act, OfADisabledCardIsOnlyNoted) {
  ActBoard board({{1, {.skill = {{TestFunc{}}, 500}}}}, {{1, {}}});
  board.L(1).AddStatus(eStatus::DisableAction, {}, {}, 3, board.at);
  const ScriptedDraws none{};
  EXPECT_EQ(board.Acts(board.L(1)), "L1 acts not\n");
}

TEST(Act, CanBeCritical) {
  const std::vector<CardCriticalData> three = {{200, 1500}, {100, 2000}, {50, 3000}};
  const struct {
    std::vector<CardCriticalData> entries;
    int addRate;
    std::initializer_list<ScriptedDraws::Draw> draws;
    int criticalNo, damage;
  } cases[] = {
      {three, 30, {{199, 380}}, 0, 150},
      {three, 30, {{200, 380}}, 1, 200},
      {three, 30, {{300, 380}}, 2, 300},
      {three, 30, {{380, 380}}, -1, 100},  // the upper end belongs to nobody
      {three, 200, {{0, 550}}, 2, 300},    // now the likeliest, and tried first
      {{{100, 1500}, {100, 2000}}, 0, {{99, 200}}, 1, 200},
      {{{500, 2000}}, 0, {{500, 500}}, 0, 200},  // alone it is always picked
      {{{1000, 1100}}, 0, {}, 0, 110},
      {{}, 0, {}, -1, 100},
  };
  for (const auto& each : cases) {
    ActBoard board({{1, {.skill = {.funcs = {TestFunc{}}, .criticals = each.entries}}}}, {{1, {}}});
    if (each.addRate != 0) board.L(1).AddStatus(eStatus::RateCritical2, {}, {.val = each.addRate}, 3, board.at);
    const ScriptedDraws draws(each.draws);
    EXPECT_EQ(board.Acts(board.L(1)), Format("L1 acts\n"
                                             "  ATTACK critical {0}\n"
                                             "  own None other All\n"
                                             "    R1 AttackDamage 1000>{1}\n",
                                             each.criticalNo, 1000 - each.damage));
  }
}

// Whether the pick is made depends on the status, not on whether its value matters.
TEST(Act, PicksACriticalOnlyWhereOneCanBe) {
  const auto isPicked = [](eSub sub) {
    ActBoard board({{1, {.skill = {.funcs = {Status(sub, 100100)}, .criticals = {{100, 2000}, {100, 1000}}}}}},
                   {{1, {}}});
    RandomUtil::SetSeed(1);
    board.Acts(board.L(1));
    const bool isDrawn = RandomUtil::Tally().draws > 0;
    RandomUtil::Release();
    return isDrawn;
  };
  for (const eSub sub : {eSub::CHG_AT, eSub::REDUCE_DAMAGE, eSub::CHG_AT_SelfLiveCount, eSub::POISON, eSub::CHASE})
    EXPECT_TRUE(isPicked(sub)) << EnumText(sub);
  for (const eSub sub : {eSub::SHIELD, eSub::CRITICAL2, eSub::DEATH_TRAP, eSub::CONFUSE, eSub::CANCEL_TRAP})
    EXPECT_FALSE(isPicked(sub)) << EnumText(sub);
}

TEST(Act, PlaysAFunctionSeveralTimes) {
  ActBoard board({{1, {.skill = {{{.times = 3}, {.val = 500, .times = 0}}}}}}, {{1, {}}});
  EXPECT_EQ(board.Acts(board.L(1)),
            "L1 acts\n"
            "  ATTACK critical -1\n  own None other All\n    R1 AttackDamage 1000>900\n"
            "  ATTACK critical -1\n  own None other All\n    R1 AttackDamage 900>800\n"
            "  ATTACK critical -1\n  own None other All\n    R1 AttackDamage 800>700\n"
            "  ATTACK critical -1\n  own None other All\n    R1 AttackDamage 700>650\n");
  // Only the first time is announced with the function's number.
  const auto& act = dynamic_cast<const BattlePlayActCard&>(*board.phase.actData()[0]);
  std::vector<int> counts;
  for (const BattlePlayCardSkillTarget* target : act.targetList())
    counts.push_back(dynamic_cast<const BattlePlaySkillFuncTargetBase&>(*target).skillFuncCount);
  EXPECT_EQ(counts, (std::vector{2, 0, 0, 2}));
}

TEST(Act, SkipsAFunctionWhoseConditionFails) {
  const TestFunc weak{
      .times = 3, .behaviorRange = eRange::SELF_UNIT, .behaviorTerm = eTerm::HP_Below, .behaviorVal = 999};
  ActBoard board({{1, {.skill = {{weak, {.val = 100}}}}}}, {{1, {}}});
  EXPECT_EQ(board.Acts(board.L(1)),
            "L1 acts\n"
            "  ATTACK critical -1\n  own None other None no target\n"
            "  ATTACK critical -1\n  own None other All\n    R1 AttackDamage 1000>990\n");
}

TEST(Act, EndsWhenATeamHasFallen) {
  ActBoard board({{1, {.skill = {{{.times = 3}, TestFunc{}}}}}}, {{1, {.hp = 150}}});
  EXPECT_EQ(board.Acts(board.L(1)),
            "L1 acts\n"
            "  ATTACK critical -1\n  own None other All\n    R1 AttackDamage 150>50\n"
            "  ATTACK critical -1\n  own None other All\n    R1 AttackDamage~ 50>0\n"
            "    R1 Death/1 Succ\n    R1 DisableActionTrap/2~ DisableActionTrapActFail\n"
            "team 1 has fallen\n");
}

// Each later function narrows the list for those after it.
TEST(Act, LaterFunctionsAimAtTheFirstOnesTargets) {
  const TestFunc first{.val = 100, .times = 2, .range = eRange::ABS_OTHER_RND_1, .rows = c_frontRow};
  TestFunc one = Status(eSub::SHIELD, 0, eRange::ABS_OTHER_RND_1),
           rest = Status(eSub::SHIELD, 0, eRange::ABS_OTHER_ALL);
  one.term = rest.term = eTerm::Same_Effect1;
  ActBoard board({{1, {.skill = {{first, one, rest}}}}}, {{0, {}}, {1, {}}, {2, {}}});
  const ScriptedDraws draws{{0, 2}, {2, 2}, {0, 1}};  // R0, R2; then the first of them is left out
  EXPECT_EQ(board.Acts(board.L(1)),
            "L1 acts\n"
            "  ATTACK critical -1\n  own None other Front_3, Front_2, Front_1\n    R0 AttackDamage 1000>990\n"
            "  ATTACK critical -1\n  own None other Front_3, Front_2, Front_1\n    R2 AttackDamage 1000>990\n"
            "  STATUS critical -1\n  own None other Front_3, Front_1\n    R2 Shield 0 0 [1: 0 for 3]\n"
            "  STATUS critical -1\n  own None other Front_3\n    R2 Shield 0 0 [2: 0 for 3]\n");
}

TEST(Act, ALaterFunctionCanTakeOneOfTheFirstOnesTargets) {
  TestFunc one = Status(eSub::SHIELD), own = Status(eSub::SHIELD, 0, eRange::ABS_SELF_ALL);
  one.term = own.term = eTerm::Same_Effect1;
  ActBoard board({{1, {.skill = {{{.val = 100, .range = eRange::ABS_OTHER_ALL}, one, own}}}}}, {{4, {}}, {8, {}}});
  EXPECT_EQ(board.Acts(board.L(1)),
            "L1 acts\n"
            "  ATTACK critical -1\n  own None other All\n    R4 AttackDamage~ 1000>990\n    R8 AttackDamage 1000>990\n"
            "  STATUS critical -1\n  own None other Back_3, Middle_2\n    R4 Shield 0 0 [1: 0 for 3]\n"
            "  STATUS critical -1\n  own None other None no target\n");  // none of them on the own side
}

TEST(Act, WithoutFirstTargetsLaterFunctionsHaveNone) {
  TestFunc same = Status(eSub::SHIELD, 0, eRange::ABS_OTHER_RND_1);
  same.term = eTerm::Same_Effect1;
  ActBoard board({{1, {.skill = {{{.rows = eRow::Back_1}, same}}}}}, {{0, {}}, {1, {}}});
  const ScriptedDraws none{};
  EXPECT_EQ(board.Acts(board.L(1)),
            "L1 acts\n"
            "  ATTACK critical -1\n  own None other Back_1 no target\n"
            "  STATUS critical -1\n  own None other None no target\n");
}

TEST(SideAttack, GoesAlongTheNextLines) {
  const TestFunc attack{.params = {1}, .range = eRange::REL_OTHER_UNIT, .rows = c_ahead};
  const struct {
    int attacker;
    TestBoard::Cards others;
    const char* happened;
  } cases[] = {
      {1, {{0, {}}, {2, {}}}, "Back_3, Middle_3, Front_3\n    R2 AttackDamage 1000>920\n"},  // higher numbers first
      {0, {{8, {}}}, "Back_3, Middle_3, Front_3\n    R8 AttackDamage 1000>920\n"},
      {2, {{3, {}}, {4, {}}}, "Back_2, Middle_2, Front_2\n    R4 AttackDamage 1000>920\n"},
      {1, {{0, {}}, {7, {}}}, "Back_2, Middle_2, Front_2\n    R7 AttackDamage 1000>900\n"},  // somebody is ahead
  };
  for (const auto& each : cases) {
    ActBoard board({{each.attacker, {.skill = {{attack}}}}}, each.others);
    EXPECT_EQ(board.Acts(board.L(each.attacker)),
              Format("L{0} acts\n  ATTACK critical -1\n  own None other {1}", each.attacker, each.happened));
  }
  // Others stay where they are.
  ActBoard board({{1, {.skill = {{{.range = eRange::REL_OTHER_UNIT, .rows = c_ahead}}}}}}, {{0, {}}});
  EXPECT_EQ(board.Acts(board.L(1)),
            "L1 acts\n  ATTACK critical -1\n  own None other Back_2, Middle_2, Front_2 no target\n");
}

TEST(SideAttack, DrainsLess) {
  constexpr int c_hp = 3;
  const TestFunc drain{.type = DRAIN,
                       .subType = c_hp,
                       .val = 100100,
                       .params = {1, 1000},
                       .range = eRange::REL_OTHER_UNIT,
                       .rows = c_ahead};
  ActBoard board({{1, {.skill = {{drain}}}}}, {{2, {}}});
  EXPECT_EQ(board.Acts(board.L(1)),
            "L1 acts\n  DRAIN critical -1\n  own None other Back_3, Middle_3, Front_3\n"
            "    R2 DecHP_ByDrainTarget 1000>920\n    L1 Heal_ByDrainSelf/1 1000 1000\n");
}

TEST(SideAttack, DrawsAnewInEachLine) {
  const TestFunc attack{.params = {1}, .range = eRange::REL_OTHER_RND_1, .rows = c_ahead};
  ActBoard board({{1, {.skill = {{attack}}}}}, {{2, {}}, {3, {}}});
  const ScriptedDraws draws{{1, 2}, {1, 2}};  // the empty cell behind R2, then R3
  EXPECT_EQ(
      board.Acts(board.L(1)),
      "L1 acts\n  ATTACK critical -1\n  own None other Back_1, Middle_1, Front_1\n    R3 AttackDamage 1000>920\n");
}

TEST(Attacks, SpreadFromOneToTheOthers) {
  const TestFunc attack{.val = 2000, .range = eRange::ABS_OTHER_ALL};
  ActBoard board({{1, {.skill = {{attack}}}}}, {{0, {}}, {1, {.hp = 150}}, {2, {}}});
  for (const int cell : {0, 1}) board.R(cell).AddStatus(eStatus::DamageSpread, {}, {.val = 500}, 3, board.at);
  // 200 to each. Half of what R0 lost, then half of the 150 that R1 had, hits whoever still lives.
  EXPECT_EQ(board.Acts(board.L(1)),
            "L1 acts\n  ATTACK critical -1\n  own None other All\n"
            "    R0 AttackDamage~ 1000>800\n"
            "    R1 AttackDamage~ 150>0\n    R1 Death/1~ Succ\n    R1 DisableActionTrap/2~ DisableActionTrapActFail\n"
            "    R2 AttackDamage 1000>800\n"
            "    R0 DamageSpread DamageSpread\n"
            "    R0 DamageSpreadDamage~ 800>700\n    R2 DamageSpreadDamage 800>700\n"
            "    R1 DamageSpread DamageSpread\n"
            "    R0 DamageSpreadDamage~ 700>625\n    R2 DamageSpreadDamage 700>625\n");
}

TEST(Attacks, AreChasedWhenTheyGoAtOneCard) {
  for (const bool isSingle : {true, false}) {
    const TestFunc attack{.range = isSingle ? eRange::ABS_OTHER_UNIT : eRange::ABS_OTHER_ALL};
    ActBoard board({{1, {.skill = {{attack}}}}}, {{0, {}}});
    for (const int value : {30, 20}) board.L(1).AddStatus(eStatus::Chase, {}, {.val = value}, 3, board.at);
    EXPECT_EQ(board.Acts(board.L(1)), std::string("L1 acts\n  ATTACK critical -1\n  own None other All\n"
                                                  "    R0 AttackDamage 1000>900\n") +
                                          (isSingle ? "    L1 Chase Chase 2\n"
                                                      "    R0 ChaseDamage 900>870\n"
                                                      "    R0 ChaseDamage 870>850\n"
                                                    : ""));
  }
}

TEST(Attacks, LeaveTheDeadInPeace) {
  ActBoard board({{1, {}}}, {{0, {.hp = 100}}, {1, {}}});
  board.L(1).AddStatus(eStatus::Chase, {}, {.val = 30}, 3, board.at);
  EXPECT_EQ(board.Acts(board.L(1)),
            "L1 acts\n  ATTACK critical -1\n  own None other All\n    R0 AttackDamage~ 100>0\n    R0 Death/1 Succ\n"
            "    R0 DisableActionTrap/2~ DisableActionTrapActFail\n");
}

TEST(Attacks, OnOneCardAreDrawnByTargets) {
  const TestFunc attack{.range = eRange::ABS_OTHER_RND_1};
  ActBoard board({{1, {.skill = {{attack, {.range = eRange::ABS_OTHER_ALL}}}}}}, {{0, {}}, {4, {}}, {8, {}}});
  for (const int cell : {4, 8}) board.R(cell).AddStatus(eStatus::Target, {}, {}, 3, board.at);
  const ScriptedDraws draws{{1, 1}};  // among the two that draw attacks
  EXPECT_EQ(board.Acts(board.L(1)),
            "L1 acts\n"
            "  ATTACK critical -1\n  own None other All\n    R8 Target Target\n    R8 AttackDamage 1000>900\n"
            "  ATTACK critical -1\n  own None other All\n    R0 AttackDamage~ 1000>900\n"
            "    R4 AttackDamage~ 1000>900\n    R8 AttackDamage 900>800\n");
}

TEST(Act, OfAConfusedCardHitsAnybodyOrNobody) {
  ActBoard board({{1, {.skill = {.funcs = {TestFunc{}}, .criticals = {{500, 2000}, {100, 1000}}}}}, {2, {}}},
                 {{0, {}}});
  board.L(1).AddStatus(eStatus::Confuse, {}, {.val = 500}, 3, board.at);
  const ScriptedDraws draws{{2, 17}, {9, 17}, {10, 17}};
  EXPECT_EQ(board.Acts(board.L(1)),
            "L1 acts\n  ATTACK critical -1\n  own All other All\n    L2 AttackDamage 1000>950\n");
  EXPECT_EQ(board.Acts(board.L(1)),
            "L1 acts\n  ATTACK critical -1\n  own All other All\n    R0 AttackDamage 1000>950\n");
  EXPECT_EQ(board.Acts(board.L(1)), "L1 acts\n  ATTACK critical -1\n  own All other All miss\n");
}

TEST(Act, EndsWithTheDeathOfWhoKilledItself) {
  ActBoard board({{1, {.hp = 80}}, {2, {}}}, {{1, {}}});
  board.R(1).AddStatus(eStatus::DamageReflection, {}, {}, 3, board.at);
  EXPECT_EQ(board.Acts(board.L(1)),
            "L1 acts\n  ATTACK critical -1\n  own None other All\n"
            "    R1 AttackDamage/1~ DamageReflection\n    L1 ReflectionDamage/1 80>0\n    L1 Death Succ\n");
}

TEST(Repeat, PlaysTheActBeforeOnceMore) {
  const TestFunc repeat{.type = REPEAT, .range = eRange::ABS_SELF_ALL};
  ActBoard board({{0, {.skill = {{{.val = 500}}, 400}}}, {1, {.skill = {{repeat, {.val = 100}}}}}}, {{1, {}}});
  const std::string hit = "  ATTACK critical -1\n  own None other All\n    R1 AttackDamage ";
  const ScriptedDraws draws{{0, 1000}, {0, 1000}, {400, 1000}};
  EXPECT_EQ(board.Acts(board.L(0)), "L0 acts\n" + hit + "1000>950\n");
  // The repeated act is written after the one that repeats it, but happened in its middle.
  EXPECT_EQ(board.Acts(board.L(1), &board.L(0)),
            "L1 acts\n  REPEAT critical -1\n  own All other None\n    L0 Repeat 1 0\n" + hit + "900>890\nL0 acts\n" +
                hit + "950>900\n");
  // It needs its luck again, and somebody must have acted before.
  EXPECT_EQ(board.Acts(board.L(1), &board.L(0)),
            "L1 acts\n  REPEAT critical -1\n  own All other None\n    L0 Repeat 1 0\n" + hit + "890>880\nL0 acts\n");
  EXPECT_EQ(board.Acts(board.L(1)),
            "L1 acts\n  REPEAT critical -1\n  own All other None no target\n" + hit + "880>870\n");
  EXPECT_EQ(board.Acts(board.L(1), &board.R(1)),
            "L1 acts\n  REPEAT critical -1\n  own All other None no target\n" + hit + "870>860\n");
}

TEST(Repeat, DoesNotTakeSpecialSkills) {
  const TestFunc repeat{.type = REPEAT, .range = eRange::ABS_SELF_ALL};
  ActBoard board({{0, {.spGauge = 1, .special = {{{.val = 2000}}}}}, {1, {.skill = {{repeat}}}}}, {{1, {}}});
  SetState(board.L(0), &BattleCardState::currSpGauge, 0);
  EXPECT_EQ(board.Acts(board.L(0)),
            "L0 special\n  ATTACK critical -1\n  own None other All\n    R1 AttackDamage 1000>800\n");
  EXPECT_EQ(board.Acts(board.L(1), &board.L(0)),
            "L1 acts\n  REPEAT critical -1\n  own All other None\n    L0 Repeat 0 0\n");
}
