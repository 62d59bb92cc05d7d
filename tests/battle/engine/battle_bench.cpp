/*
 * Measures how fast battles are fought, with and without writing their log. Two fixed decks of
 * nine fight again and again, and only the seed changes, counting up from 0, so each run plays the
 * same battles in the same order. The turn count and the checksum gathered on the way go out with
 * the timings.
 */
#include <benchmark/benchmark.h>

#include "PlainTexts.h"
#include "TestTables.h"
#include "battle/engine/BattlePlay.h"
#include "util/RandomUtil.h"

// Whole battles on one core. The checksum covers every draw: when it changes, the rules have changed, not the speed.
namespace {
struct Decks {
  Decks() {
    using eType = Skill::eSkillFuncEffectType;
    using eStatusType = Skill::eSkillFuncStatusSubType;
    using eRange = Skill::eRangeType;
    // Enters a card in the tables and returns its id, which the decks below are made of. The
    // weights 700, 200 and 100 of the criticals add up to 1000.
    const auto card = [this](int hp, int at, int ag, Card::eAttributeType attr, std::vector<TestFunc> funcs,
                             std::vector<TestAbility> abilities = {}) {
      return tables.Add({.hp = hp,
                         .at = at,
                         .ag = ag,
                         .attr = attr,
                         .skill = {funcs, 900, {{700, 1000}, {200, 1500}, {100, 2000}}},
                         .abilities = std::move(abilities),
                         .spGauge = 5,
                         .special = {{{.val = 2000, .attr = attr, .range = eRange::ABS_OTHER_ALL}}, 1000}});
    };
    // The number of turns travels as the first parameter.
    const auto status = [](Skill::eSkillFuncStatusSubType subType, int val, eRange range, int turns) {
      return TestFunc{
          .type = eType::STATUS, .subType = static_cast<int>(subType), .val = val, .params = {turns}, .range = range};
    };
    using enum Card::eAttributeType;
    const int fighter = card(900, 160, 150, RED, {{.attr = RED, .range = eRange::ABS_OTHER_RND_1}});
    const int knight = card(1300, 110, 90, BLUE,
                            {{.attr = BLUE, .term = Skill::eTermType::HP_Min},
                             status(eStatusType::REDUCE_DAMAGE, 200, eRange::ABS_SELF_ALL, 2)});
    const int witch = card(700, 190, 120, BLACK,
                           {{.val = 600, .attr = BLACK, .range = eRange::ABS_OTHER_ALL},
                            status(eStatusType::POISON, 100030, eRange::ABS_OTHER_RND_1, 3)});
    const int healer = card(800, 130, 130, GREEN, {{.type = eType::HEAL_HP, .val = 800, .range = eRange::ABS_SELF_ALL}},
                            {{.type = Skill::eAbilityEffectType::CHG_AT, .val = 100, .turns = 5}});
    const int archer =
        card(750, 170, 200, GREEN, {{.val = 700, .times = 2, .attr = GREEN, .range = eRange::ABS_OTHER_RND_1}});
    left = TestTables::Deck({knight, fighter, knight, fighter, witch, archer, healer, archer, healer});
    right = TestTables::Deck({fighter, knight, fighter, archer, witch, archer, witch, healer, knight});
  }

  BattlePlay Fight(int seed) const { return BattlePlay(Battle::eModeType::ARENA, tables, left, right, {.seed = seed}); }

  TestTables tables;
  BattleDeckInfo left;
  BattleDeckInfo right;
};

void Battles(benchmark::State& state, bool withLog) {
  const Decks decks;
  const PlainTexts texts;
  int seed = 0, turns = 0;
  uint64_t checksum = 0;
  for (auto _ : state) {
    BattlePlay battle = decks.Fight(seed);
    // Stays inside the timed loop, so the gap between the two benchmarks is the cost of the log.
    if (withLog) battle.MakeBattleRoundLogList(nullptr, texts);
    turns += battle.totalTurnCount();
    // The factor makes the result depend on which seed gave which checksum; without the + 1 seed 0
    // would count for nothing. A run of fewer than 100 battles covers just those, so its label
    // can't be compared with that of a longer one.
    if (seed < 100) checksum ^= RandomUtil::Tally().checksum * static_cast<uint64_t>(seed + 1);
    ++seed;
  }
  state.SetItemsProcessed(state.iterations());
  state.counters["turns"] = static_cast<double>(turns) / static_cast<double>(state.iterations());
  state.SetLabel("draws of the first 100: " + std::to_string(checksum));
}
}  // namespace

BENCHMARK_CAPTURE(Battles, Played, false);
BENCHMARK_CAPTURE(Battles, WithTheirLog, true);
BENCHMARK_MAIN();
