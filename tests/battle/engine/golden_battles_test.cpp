// Whole battles, word for word. When the rules change on purpose, write them anew and read the difference:
//
//   GOLDEN=write build/check/tests/battle_engine_tests --gtest_filter='GoldenBattles.*'; git diff tests/battle
#include <gtest/gtest.h>

#include <cstdlib>
#include <fstream>
#include <sstream>

#include "RecordDump.h"
#include "TestTables.h"
#include "util/Format.h"
#include "util/RandomUtil.h"

using enum Card::eAttributeType;
using enum Skill::eSkillFuncEffectType;
using eAbility = Skill::eAbilityEffectType;
using eDeckSkill = Skill::eDeckSkillEffectType;
using eRange = Skill::eRangeType;
using eRow = Skill::eRowFlag;
using eSub = Skill::eSkillFuncStatusSubType;
using eTerm = Skill::eTermType;
using eTiming = Skill::eTurnTiming;

namespace {
constexpr eRange c_own = eRange::ABS_SELF_ALL, c_others = eRange::ABS_OTHER_ALL;
constexpr eRow c_front = eRow::Front_1 | eRow::Front_2 | eRow::Front_3;
constexpr eRow c_back = eRow::Back_1 | eRow::Back_2 | eRow::Back_3;
// One cell out of each row, the second, so this is a column where the two above are rows.
constexpr eRow c_ahead = eRow::Front_2 | eRow::Middle_2 | eRow::Back_2;

// With a term, so that picks are drawn among living cards.
TestFunc Status(eSub sub, int val, eRange range, int turns = 3) {
  // The duration travels as the first of params. Callers that need certain cells have to set rows
  // themselves, as On does.
  return {.type = STATUS,
          .subType = static_cast<int>(sub),
          .val = val,
          .params = {turns, 1},
          .range = range,
          .term = eTerm::HP_Over,
          .termVal = 1};
}
// One after the other on the own card that stands there.
std::vector<TestFunc> On(eRow cell, std::initializer_list<std::pair<eSub, int>> statuses, int turns = 2) {
  // The order of the list is kept, so it decides which status is laid first. The default of 2
  // turns is one less than that of Status.
  std::vector<TestFunc> funcs;
  for (const auto& [sub, val] : statuses) {
    funcs.push_back(Status(sub, val, eRange::ABS_SELF_UNIT, turns));
    // Status leaves rows unset, and ABS_SELF_UNIT needs them to know which cell is meant.
    funcs.back().rows = cell;
  }
  return funcs;
}

// Each test adds its cards to tables, builds decks from the pids and hands a finished battle to
// Compare, through Fight or directly. The name of the test is also the name of its golden file, so
// renaming one means renaming the other. The fixture is built anew for every test, which keeps the
// pids of one test independent of the others.
class GoldenBattles : public testing::Test {
 protected:
  // Cells that are not listed keep pid 0. The map hands its cards over in ascending order of
  // cells, so the pids do not depend on the order in which a test lists them. Cells have to be
  // below CELL_COUNT, since the vector does not check its index.
  BattleDeckInfo Deck(const std::map<int, TestCard>& cards) {
    std::vector<int> pids(Deck::CELL_COUNT);
    for (const auto& [cell, card] : cards) pids[cell] = tables.Add(card);
    return TestTables::Deck(pids);
  }
  // The seed is as much a part of the expected text as the cards: another seed means other draws
  // and a golden file to be written anew.
  void Fight(int seed, const BattleDeckInfo& left, const BattleDeckInfo& right) const {
    Compare(BattlePlay(Battle::eModeType::ARENA, tables, left, right, {.seed = seed}));
  }
  static void Compare(const BattlePlay& battle) {
    // The battle is already played when it gets here, so the tally covers its draws; taking it
    // before the dump keeps out whatever comes later. It catches a change that draws more or fewer
    // numbers, even if every recorded word stays the same.
    const RandomTally tally = RandomUtil::Tally();
    const std::string text =
        DumpBattle(battle) + Format("{0} draws, checksum {1}\n", tally.draws, std::to_string(tally.checksum));
    // The path is relative, so the tests must run from the top of the source tree. Blows, for
    // instance, is kept in tests/battle/engine/golden/Blows.txt.
    const std::string path =
        Format("tests/battle/engine/golden/{0}.txt", testing::UnitTest::GetInstance()->current_test_info()->name());
    // Only the exact word "write" replaces the file; any other value still compares. The null
    // check has to come first, because a string_view must not be made from a null pointer. Writing
    // returns before the expectation, so such a run says nothing about whether the battle has
    // changed.
    if (const char* golden = std::getenv("GOLDEN"); golden && std::string_view(golden) == "write") {
      // The unnamed stream is flushed and closed at the end of this statement. Binary mode, here
      // and when reading, keeps line ends the same on every platform.
      std::ofstream(path, std::ios::binary) << text;
      return;
    }
    std::ostringstream stored;
    // If the file is missing, nothing is copied and stored stays empty, so a new test fails until
    // its golden file has been written.
    stored << std::ifstream(path, std::ios::binary).rdbuf();
    EXPECT_EQ(text, stored.str());
  }

  // A pid means something only in the tables it came from, so decks, summoned cards, deck skills
  // and the battle itself all have to use this one object.
  TestTables tables;
  // For battles that have shown what they are for.
  const TestSkill finish{{{.val = 50000, .range = c_others}}};
};
}  // namespace

// Hits of every kind, and what cards do about them.
TEST_F(GoldenBattles, Blows) {
  const std::vector<CardCriticalData> criticals{{600, 1000}, {300, 1500}, {100, 2500}};
  const TestFunc ahead{.params = {1}, .times = 2, .attr = RED, .range = eRange::REL_OTHER_UNIT, .rows = c_ahead};
  const TestFunc weakest{.attr = GREEN, .range = eRange::ABS_OTHER_RND_1, .term = eTerm::HP_Min};
  const TestFunc wave{.val = 700, .attr = BLUE, .range = c_others};
  const TestFunc drain{.type = DRAIN, .subType = 3, .val = 800, .params = {0, 500}, .range = eRange::ABS_OTHER_RND_1};

  const TestCard knight{500, 140, 90, RED, {{ahead}, 800, criticals}};
  const TestCard hunter{420,
                        120,
                        70,
                        GREEN,
                        {{Status(eSub::CHASE, 300, eRange::ABS_SELF_UNIT), weakest}, 1000, criticals},
                        {{.type = eAbility::Smash_CHG_AT, .val = 3000}}};
  const TestCard mage{300, 160, 110, BLUE, {{wave}, 900, criticals}, {}, 2, {{wave, wave}}};
  // The right side is there to react: guard lays cover and counter on its whole side, leech adds
  // DAMAGE_SPREAD and mirror a reflection, so that the blows of the left side run into all of
  // these.
  const TestCard guard{450, 90, 130, BLACK, {{Status(eSub::COVER_GUARD, 0, c_own), Status(eSub::COUNTER, 600, c_own)}}};
  const TestCard leech{380,
                       150,
                       115,
                       BLUE,
                       {{Status(eSub::DAMAGE_SPREAD, 400, c_own), drain}, 900, criticals},
                       {{.type = eAbility::DamageTrap, .val = 300}, {.type = eAbility::AVOID_FATAL}}};
  // The empty braces after the reflection are a TestFunc with nothing but defaults.
  const TestCard mirror{320,
                        130,
                        60,
                        RED,
                        {{Status(eSub::DAMAGE_REFLECTION, 0, eRange::ABS_SELF_RND_1, 2), {}}, 1000, criticals},
                        {{.type = eAbility::DISABLE_ACTION_TRAP, .val = 1}}};
  Fight(11, Deck({{0, knight}, {1, hunter}, {4, mage}}), Deck({{1, guard}, {2, leech}, {5, mirror}}));
}

// What lasts for some turns, runs out, is cancelled, or comes back from the dead.
TEST_F(GoldenBattles, Statuses) {
  const eRange one = eRange::ABS_OTHER_RND_1;
  const TestFunc dispel{.type = CANCEL_STATUS, .val = 1, .params = {2, 1}, .range = c_others};
  const TestFunc heal{.type = HEAL_HP, .range = c_own};
  // Not made by Status, so it has to bring its own HP_Over term; without it the pick would not be
  // limited to living cards.
  const TestFunc death{.type = IMMEDIATE_DEATH, .range = one, .term = eTerm::HP_Over, .termVal = 1};

  const TestCard poisoner{
      260, 100, 120, RED, {{Status(eSub::POISON, 500, c_others, 2), Status(eSub::BURST, 300, one, 2)}, 900}};
  // REBIRTH is tried in two forms: here as a status of 4 turns for the whole side, outlasting the
  // other two of druid's, and on reaper as an ability of its own.
  const TestCard druid{230,
                       110,
                       80,
                       GREEN,
                       {{Status(eSub::REGENE_HP, 300, c_own, 2), Status(eSub::REBIRTH, 400, c_own, 4),
                         Status(eSub::CHG_ATAG, 200, c_own, 2)}}};
  const TestCard monk{200, 90, 60, BLUE, {{dispel, heal}}};
  const TestCard fool{
      220, 130, 100, BLACK, {{Status(eSub::CONFUSE, 1000, one, 2), {.val = 800, .range = c_others}}, 950}};
  const TestCard witch{
      210, 120, 90, BLUE, {{Status(eSub::CURSE, 900, one), Status(eSub::DISABLE_ACTION, 0, one, 1)}, 900}};
  const TestCard reaper{190,
                        100,
                        70,
                        RED,
                        {{Status(eSub::SHIELD, 0, c_own, 2), Status(eSub::INVERSE_AT, 0, c_others, 2), death}, 500},
                        {{.type = eAbility::REBIRTH, .val = 300, .turns = 9}}};
  Fight(5, Deck({{0, poisoner}, {1, druid}, {2, monk}}), Deck({{0, fool}, {1, witch}, {4, reaper}}));
}

// Statuses that turn things away or round, and what is tried against them.
TEST_F(GoldenBattles, Wards) {
  // Takes the func by value and returns the changed copy, so death and heal below can be aimed at
  // Front_2 and at Front_3 without touching each other.
  const auto on = [](eRow cell, TestFunc func) { return func.rows = cell, func; };
  const auto cancel = [](eSub sub) {
    return TestFunc{.type = CANCEL_STATUS, .subType = static_cast<int>(sub), .range = eRange::ABS_OTHER_UNIT};
  };
  // Names no status and gives a val of 2, whereas cancel names the one status it is after and
  // leaves val alone.
  const TestFunc dispelMinus{.type = CANCEL_STATUS, .val = 2, .params = {1, 1}, .range = eRange::ABS_OTHER_UNIT};
  const TestFunc death{.type = IMMEDIATE_DEATH, .range = eRange::ABS_OTHER_UNIT};
  const TestFunc heal{.type = HEAL_HP, .subType = 1, .range = eRange::ABS_OTHER_UNIT};

  // These wards go to Front_2, the first target of breaker: AVOID_FATAL and DEATH_TRAP await its
  // death, HEAL_BARRIER its heal and CANCEL_TRAP its cancelling. They last the 2 turns that On
  // gives by default. The card also carries finish as its second skill.
  const TestCard warder{300,
                        100,
                        200,
                        RED,
                        {On(eRow::Front_2, {{eSub::AVOID_FATAL, 0},
                                            {eSub::HEAL_BARRIER, 100020},
                                            {eSub::DAMAGE_BARRIER, 10},
                                            {eSub::POISON_TRAP, 100015},
                                            {eSub::DEATH_TRAP, 0},
                                            {eSub::CANCEL_TRAP, 300},
                                            {eSub::TARGET, 0},
                                            {eSub::IGNORE_RECOVERY, 0},
                                            {eSub::INVERSE_SIGNED_CANCEL, 0}})},
                        {},
                        1,
                        finish};
  const TestCard bait{200,
                      100,
                      50,
                      RED,
                      {{TestFunc{}}},
                      {{.type = eAbility::ON_HEAL_AT_UP, .val = 100}, {.type = eAbility::CHG_SpGauge, .val = 100001}}};
  // Covers Front_3, the other target of breaker, with wards that refuse outright:
  // IGNORE_IMMEDIATE_DEATH faces its death, IGNORE_HEAL_HP its heal, ANTI_LOCK_SHIELD its
  // DISABLE_ACTION and CANCEL_SHIELD the attempt to cancel UNDEAD.
  const TestCard statue{250,
                        100,
                        190,
                        RED,
                        {On(eRow::Front_3, {{eSub::ANTI_LOCK_SHIELD, 0},
                                            {eSub::CANCEL_SHIELD, 0},
                                            {eSub::UNDEAD, 0},
                                            {eSub::IGNORE_EFFECT_DAMAGE, 0},
                                            {eSub::IGNORE_IMMEDIATE_DEATH, 0},
                                            {eSub::IGNORE_HEAL_HP, 0},
                                            {eSub::IGNORE_CHANGE_STATUS, 0}})}};
  // The order matters, as each func meets what the ones before it have left. Cancelling SHIELD on
  // Front_2 is aimed at a status that no card of the left side lays, so it also covers a cancel
  // that has nothing to find.
  const TestCard breaker{200,
                         150,
                         100,
                         RED,
                         {{on(eRow::Front_2, death),
                           on(eRow::Front_2, heal),
                           on(eRow::Front_2, dispelMinus),
                           on(eRow::Front_2, cancel(eSub::CANCEL_TRAP)),
                           on(eRow::Front_2, cancel(eSub::SHIELD)),
                           on(eRow::Front_3, cancel(eSub::UNDEAD)),
                           on(eRow::Front_3, Status(eSub::DISABLE_ACTION, 0, eRange::ABS_OTHER_UNIT)),
                           on(eRow::Front_3, heal),
                           on(eRow::Front_3, death),
                           {.val = 2000}}}};
  const TestCard ghost{
      220,
      120,
      150,
      RED,
      {On(eRow::Front_3,
          {{eSub::IGNORE_DAMAGE, 0}, {eSub::RateNormalAct, -100}, {eSub::IGNORE_ALL, 0}, {eSub::SHIELD, 0}})}};
  // The only list here with a duration of its own, 1 turn in place of 2. It goes to Front_1 while
  // ghost serves Front_3, so the two sets of statuses do not mix on one card.
  const TestCard smith{180,
                       110,
                       140,
                       RED,
                       {On(eRow::Front_1,
                           {{eSub::TRANS, 0},
                            {eSub::CHG_ATTR, 4},
                            {eSub::CRITICAL2, 100},
                            {eSub::RateSpAct, 100},
                            {eSub::INCREASE_DAMAGE, 100},
                            {eSub::REDUCE_DAMAGE, 300},
                            {eSub::INVERSE_AG, 0}},
                           1)}};
  Fight(8, Deck({{0, warder}, {1, bait}, {2, statue}}), Deck({{0, breaker}, {1, ghost}, {2, smith}}));
}

// AT, AG and HP that change hands, in the wrong direction, too.
TEST_F(GoldenBattles, Drains) {
  // The kind of drain goes into subType. Both vampire and thief use 1, 2 and 3, so each kind is
  // tried from either side.
  const auto drain = [](int what, int val) {
    return TestFunc{.type = DRAIN, .subType = what, .val = val, .params = {0, 500, 2}, .range = c_others};
  };
  const TestFunc share{.type = AVERAGE_HP, .range = c_own};
  const TestFunc sacrifice{.type = VICTIM, .range = eRange::ABS_SELF_RND_1, .term = eTerm::HP_Over, .termVal = 1};

  const TestCard vampire{260, 120, 120, RED, {{drain(1, 300), drain(2, 300), drain(3, 600)}}, {}, 2, finish};
  // HP is evened out over the side before one of its living cards is sacrificed. The pick may fall
  // on priest itself, as the range is its own side.
  const TestCard priest{200, 80, 100, RED, {{share, Status(eSub::DEC_HP, 100030, c_others), sacrifice}}};
  // INVERSE_ATAG on the other side and UNDEAD on its own are what make the drains go the wrong
  // way. On thief UNDEAD is listed before the drains, so that they find it in place.
  const TestCard jester{
      240, 100, 150, RED, {{Status(eSub::INVERSE_ATAG, 0, c_others, 2), Status(eSub::UNDEAD, 0, c_own, 1)}}};
  const TestCard thief{
      220, 110, 110, RED, {{Status(eSub::UNDEAD, 0, c_others, 1), drain(1, 300), drain(2, 300), drain(3, 500)}}};
  Fight(4, Deck({{0, vampire}, {1, priest}}), Deck({{0, jester}, {4, thief}}));
}

// Auras, abilities, deck skills, summoned cards, statuses of cells, and cards that change places.
TEST_F(GoldenBattles, Board) {
  const auto aura = [](Skill::eSkillFuncEffectType type, eSub sub, int val, eRange range) {
    return TestFunc{.type = type, .subType = static_cast<int>(sub), .val = val, .range = range, .rows = c_front};
  };
  // Added first because its pid goes into the params of summon and into the deck skill of the
  // right side.
  const int spirit = tables.Add(TestCard{60, 60, 40, NONE});
  // Lies on cells and not on cards, which is why this battle also has shuffle and swap: cards can
  // move into or out of a burning cell.
  const TestFunc fire{.type = FIELD_CELL_STATUS,
                      .subType = static_cast<int>(eSub::FieldCell_ATTACK),
                      .val = 400,
                      .params = {1, 0, 0, 2},
                      .range = c_others,
                      .rows = c_ahead};
  const TestFunc summon{.type = CREATE_TOKEN, .params = {spirit}, .range = eRange::ABS_SELF_RND_1, .rows = c_back};
  const TestFunc repeat{.type = REPEAT, .range = c_own};
  const TestFunc shuffle{.type = CHANGE_POS, .subType = 1, .range = eRange::ABS_BOTH_ALL};
  const TestFunc swap{.type = CHANGE_POS, .subType = 2, .range = eRange::ABS_SELF_UNIT};

  const TestCard pyromancer{450, 120, 90, RED, {{fire, {.val = 500}}, 900}};
  const TestCard bard{
      380,
      100,
      130,
      GREEN,
      {{aura(AURA, eSub::Aura_HEAL_HP, 300, c_own), aura(AURA_R, eSub::Aura_ATTACK, 500, eRange::ABS_OTHER_RND_1)}}};
  // The ability has an interval of 2 and the timing TURN_END, so it covers abilities that act by
  // the clock and not in answer to a blow.
  const TestCard summoner{
      300,
      90,
      60,
      BLUE,
      {{summon, repeat}},
      {{.type = eAbility::CHG_AT, .val = 100, .turns = 2, .interval = 2, .timing = Skill::eTurnTiming::TURN_END}}};
  const TestCard trickster{400, 120, 100, BLACK, {{shuffle, {.val = 600}}, 900}};
  const TestCard dancer{350, 110, 80, BLUE, {{swap, {.val = 900, .range = eRange::ABS_OTHER_RND_1}}}};
  const TestCard drummer{300, 100, 110, RED, {{aura(AURA, eSub::Aura_AscendingSortAG, 0, c_own)}, 500}};
  BattleDeckInfo left = Deck({{0, pyromancer}, {1, bard}, {2, summoner}});
  BattleDeckInfo right = Deck({{0, trickster}, {1, dancer}, {3, drummer}});
  // A fixed 40 damage in turns 1 and 2, since damage goes on for as many turns as the skill has.
  // The right deck calls two spirits of level 1 in turn 2, so both deck skills are at work in that
  // turn.
  left.deckSkillPID = tables.Add(TestDeckSkill{eDeckSkill::DAMAGE, 100040, 2, Skill::eDeckSkillRangeType::OTHER});
  right.deckSkillPID =
      tables.Add(TestDeckSkill{eDeckSkill::CREATE_TOKEN, 100001, 1, Skill::eDeckSkillRangeType::SELF, spirit, 2});
  left.deckSkillLevel = right.deckSkillLevel = left.deckSkillActiveTurn = 1;
  right.deckSkillActiveTurn = 2;
  Fight(3, left, right);
}

// One deck against three, and what is carried from round to round.
TEST_F(GoldenBattles, Stage) {
  const TestFunc weakest{.range = eRange::ABS_OTHER_RND_1, .term = eTerm::HP_Min};
  // Has no HP_Over term, unlike most single picks here, because it is meant for the dead.
  const TestFunc revive{.type = RECOVERY, .val = 300, .range = eRange::ABS_SELF_RND_1};
  const TestCard fighter{700, 220, 120, RED, {{TestFunc{}}, 900}};
  const TestCard captain{500, 160, 80, GREEN, {{Status(eSub::CHG_AT, 100, c_own, 5), {}}}};
  const TestCard healer{300, 100, 60, BLUE, {{revive, {.val = 500}}, 700}};
  std::vector<int> npcs;
  // Each deck is stronger than the last: chief goes from 150 to 300 to 450 HP and from 100 to 300
  // AT, while its companion keeps 100 HP and rises from 60 to 180 AT.
  for (const int strength : {1, 2, 3}) {
    const TestCard chief{150 * strength, 100 * strength, 100, BLACK, {{weakest}, 800}};
    npcs.push_back(tables.Add(Deck({{0, chief}, {1, {100, 60 * strength, 50, BLUE}}})));
  }
  const TestStage stage(npcs);
  const BattleDeckInfo left = Deck({{0, fighter}, {4, captain}, {8, healer}});
  // Fight would set the ARENA mode and wants a second deck, so the battle is built here, with the
  // stage in that place.
  Compare(BattlePlay(Battle::eModeType::NORMAL_DUNGEON, tables, left, &stage, {.seed = 2}));
}
