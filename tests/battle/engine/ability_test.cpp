#include "TestActs.h"
#include "battle/engine/skill/BattlePlayAbilityTarget.h"

using enum Card::eAttributeType;
using enum Skill::eAbilityEffectType;
using eRange = Skill::eRangeType;
using eRow = Skill::eRowFlag;

namespace {
// What L1's abilities do in a turn.
std::string Plays(const std::vector<TestAbility>& abilities, const TestBoard::Cards& others, int turn = 1,
                  bool bTurnBegin = true, const TestCard& self = {}) {
  TestCard card = self;
  card.abilities = abilities;
  ActBoard board({{1, card}, {2, {.attr = BLUE}}}, others);
  board.L(1).SetEffectDamage({}, {Battle::eEffectType::DecHP}, 100, board.at);
  SetState(board.L(1), &BattleCardState::addAT, 40);
  const int fallen = BattlePlayAbilityTarget::PlayAbility(
      board.phase, board.L(1), board.L(1).GetActiveAbilityList(turn, bTurnBegin), board.teams);
  return board.News() + ActBoard::Fallen(fallen);
}
}  // namespace

TEST(Abilities, FireInTheirTurns) {
  const struct {
    int first, interval;
    std::vector<int> turns;
  } cases[] = {{1, 0, {1}},
               {3, 1, {3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20}},
               {2, 3, {2, 5, 8, 11, 14, 17, 20}},
               {0, 0, {}},
               {0, 7, {7, 14}}};
  for (const auto& each : cases) {
    const TestAbilityRecord ability({.activeTurn = each.first, .interval = each.interval});
    std::vector<int> turns;
    for (int turn = Battle::TURN_START; turn <= Battle::TURN_LAST; ++turn)
      if (BattleCardAbilityList::CheckActuation(ability, turn)) turns.push_back(turn);
    EXPECT_EQ(turns, each.turns) << each.first << " every " << each.interval;
  }
}

TEST(Abilities, BelongToTheTurnsBeginningOrItsEnd) {
  const std::vector<TestAbility> abilities{{.type = Shield, .timing = Skill::eTurnTiming::TURN_END},
                                           {.type = ToEliminatorDamageInc},  // only where eliminators fight
                                           {.type = HEAL_HP, .val = 100010}};
  const std::string head = "L1 abilities\n  own Front_2 other None\n    ";
  EXPECT_EQ(Plays(abilities, {{0, {}}}, 1, true), head + "L1 Heal 900 910\n");
  EXPECT_EQ(Plays(abilities, {{0, {}}}, 1, false), head + "L1 Shield 0 0 [1: 0 for 3]\n");
  EXPECT_EQ(Plays(abilities, {{0, {}}}, 2, true), "");
}

TEST(Abilities, DoWhatTheyAreFor) {
  const struct {
    TestAbility ability;
    const char* happened;
  } cases[] = {
      {{.type = CHG_AT, .val = 200}, "L1 AT 20 10 [1: 20 for 3]\n"},  // of the AT it came with
      {{.type = CHG_AG, .val = -100030}, "L1 AG -30 0 [1: -30 for 3]\n"},
      {{.type = HEAL_HP, .val = 50}, "L1 Heal 900 950\n"},
      {{.type = HEAL_HP, .val = 100300}, "L1 Heal 900 1000\n"},
      {{.type = HEAL_HP_UNLIMITED, .val = 100300}, "L1 Heal_Unlimit 900 1200\n"},
      {{.type = REDUCE_DAMAGE, .val = -300}, "L1 RateReduceDamage 300 0 [1: 300 for 3]\n"},
      {{.type = AT_byTeamCardAttr, .val = 50, .attr = RED}, "L1 AT 50 10 [1: 50 for 3]\n"},
      {{.type = AT_byTeamCardAttr, .val = 50, .attr = BLACK}, "L1 AT 0 10 [1: 0 for 3]\n"},
      {{.type = CHG_SpGauge, .val = 100002}, "L1 SpGauge 2 0\n"},
      {{.type = DAMAGE_BARRIER, .val = 500}, "L1 DamageBarrier 0 1 [1: 70 for 3]\n"},
      {{.type = AVOID_FATAL}, "L1 AvoidFatal 0 1 [1: 0 for 3]\n"},
  };
  for (const auto& each : cases)
    EXPECT_EQ(Plays({each.ability}, {{0, {}}}),
              std::string("L1 abilities\n  own Front_2 other None\n    ") + each.happened)
        << EnumText(each.ability.type);
}

TEST(Abilities, WithoutRulesAreNotPlayed) {
  EXPECT_EQ(Plays({{.type = Ability21}, {.type = Enforce_Trap}}, {{0, {}}}), "L1 abilities\n");
  EXPECT_EQ(Plays({}, {{0, {}}}), "");
}

TEST(Abilities, DrawTheirTargetsAndCanMiss) {
  const TestAbility heal{.type = HEAL_HP,
                         .val = 100010,
                         .range = eRange::ABS_SELF_RND_1,
                         .rows = eRow::Front_1 | eRow::Front_2 | eRow::Front_3};
  const ScriptedDraws draws{{0, 2}, {2, 2}};
  EXPECT_EQ(Plays({heal, heal}, {{0, {}}}),
            "L1 abilities\n  own Front_3, Front_2, Front_1 other None miss\n"
            "  own Front_3, Front_2, Front_1 other None\n    L2 Heal 1000 1000\n");
}
