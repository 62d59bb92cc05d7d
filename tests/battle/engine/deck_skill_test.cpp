/*
 * Checks what deck skills do and when they do it. Fires() puts a single skill act on a prepared
 * board and returns its record as text, which suits exact comparisons of targets and amounts.
 * Turns() plays a whole battle instead and searches the first phase of each turn for the skill,
 * which suits questions of timing. The last test compares the dump of an entire battle that has no
 * opposing deck.
 */
#include "TestActs.h"
#include "battle/engine/BattlePlay.h"
#include "battle/engine/skill/BattlePlayDeckSkill.h"

using enum Skill::eDeckSkillEffectType;
using eTeam = Skill::eDeckSkillRangeType;

namespace {
// What the left deck's skill does on a board with wounded cards.
std::string Fires(const TestDeckSkill& record) {
  ActBoard board({{0, {.at = 80}}, {5, {}}}, {{4, {.hp = 60}}, {8, {}}});
  // A dead card on the left gives RECOVERY somebody to bring back; the right side has none and so
  // reports no target.
  board.L(5).SetForceDeath(nullptr, false, board.at);
  // Leaves L0 at 700 of 1000 HP, so that heals have room and a share of present HP differs from a
  // share of full HP.
  board.L(0).SetEffectDamage({}, {Battle::eEffectType::DecHP}, 300, board.at);
  // Makes the present AT 80 + 20 = 100. A rate of 150 per mille then gives 15, where the bare 80
  // would give 12.
  SetState(board.L(0), &BattleCardState::addAT, 20);
  const TestDeckSkillRecord master(record);
  const BattleDeckSkill skill(master, 1, 1);
  board.phase.AddActData(
      board.teams.arena().new_object<BattlePlayDeckSkill>(board.teams, *board.teams.GetDeck(0), skill));
  const std::string text = board.News();
  // Cuts off the heading by its length, so the expected texts start at the ranges.
  return text.substr(std::string("L deck skill\n  ").size());
}

// The turns in which it is heard of.
std::vector<int> Turns(const TestDeckSkill& skill, int activeTurn) {
  TestTables tables;
  // With 9000 HP and an AT of 0 on both sides the battle lasts beyond turn 5, the latest turn
  // expected below.
  const int peaceful = tables.Add(TestCard{.hp = 9000, .at = 0});
  BattleDeckInfo left = TestTables::Deck({peaceful});
  left.deckSkillPID = tables.Add(skill);
  left.deckSkillLevel = 1;
  left.deckSkillActiveTurn = static_cast<uint8_t>(activeTurn);
  const BattlePlay battle(Battle::eModeType::ARENA, tables, left, TestTables::Deck({peaceful}), {.seed = 1});
  std::vector<int> turns;
  // Turn data count from 0 and the results from 1. Only phase 0, the start phase, is searched.
  for (int i = 0; i < battle.GetRound(0)->turnDataCount(); ++i)
    if (DumpRecords(battle.GetRound(0)->GetTurnData(i)->GetPhaseData(0)->actData()).find("deck skill") !=
        std::string::npos)
      turns.push_back(i + 1);
  return turns;
}
}  // namespace

// In these rows a small val is a rate per mille and anything from 100000 up is a fixed amount on
// top of it: 100150 adds 150 AT, and 100500 lifts 700 HP to 1200, past the full 1000. For
// CREATE_TOKEN the remainder is the level of the summoned cards.
TEST(DeckSkills, ReachWholeSides) {
  const struct {
    TestDeckSkill skill;
    const char* happened;
  } cases[] = {
      // A rate is taken of what each card has now.
      {{.type = CHG_AT, .val = 150}, "own All other None\n    L0 AT 15 10 [1: 15 for 3]\n"},
      {{.type = CHG_AT, .val = 100150}, "own All other None\n    L0 AT 150 10 [1: 150 for 3]\n"},
      {{.type = HEAL_HP, .val = 100, .team = eTeam::BOTH},
       "own All other All\n    L0 Heal~ 700 800\n    R4 Heal~ 60 60\n    R8 Heal 1000 1000\n"},
      {{.type = HEAL_HP_UNLIMITED, .val = 100500}, "own All other None\n    L0 Heal_Unlimit 700 1200\n"},
      {{.type = CHG_AG_HALF_HP, .val = 500},
       "own All other None\n    L0 DecHP~ 700>350\n    L0 AG/1 50 10 [1: 50 for 3]\n"},
      {{.type = RECOVERY, .val = 500}, "own All other None\n    L5 Recovery 500 0\n"},
      {{.type = RECOVERY, .val = 500, .team = eTeam::OTHER}, "own None other All no target\n"},
      {{.type = REDUCE_DAMAGE, .val = 200}, "own All other None\n    L0 RateReduceDamage 200 0 [1: 200 for 3]\n"},
      {{.type = INCREASE_DAMAGE, .val = -200}, "own All other None\n    L0 RateReduceDamage 200 0 [1: 200 for 3]\n"},
      {{.type = DAMAGE, .val = 100100, .team = eTeam::OTHER},
       "own None other All\n    R4 DeckSkillDamageEffect~ 0 0\n    R4 DeckSkillDamage~ 60>0\n    R4 Death/1~ Succ\n"
       "    R8 DeckSkillDamageEffect 0 0\n    R8 DeckSkillDamage 1000>900\n"},
      {{.type = CREATE_TOKEN, .val = 100002, .summonPID = 1, .summonCount = 2},
       "own All other None\n    L1 is summoned\n    L2 is summoned\n"},
      {{.type = CREATE_TOKEN, .val = 100000, .summonPID = 1, .summonCount = 2}, "own All other None\n"},  // no level
      {{.type = CREATE_TOKEN, .val = 100001, .summonPID = 1, .summonCount = 0},
       "own All other None\n    - CreateTokenFail 0 0\n"},
  };
  for (const auto& each : cases)
    EXPECT_EQ(Fires(each.skill), each.happened) << EnumText(each.skill.type) << " " << each.skill.val;
}

TEST(DeckSkills, FireOnceButDamageGoesOn) {
  EXPECT_EQ(Turns({.type = CHG_AT, .turns = 3}, 2), std::vector{2});
  // The extra parentheses keep the macro from splitting its arguments at the commas inside the
  // braces.
  EXPECT_EQ(Turns({.type = DAMAGE, .val = 100001, .turns = 3}, 3), (std::vector{3, 4, 5}));
  EXPECT_EQ(Turns({.type = DAMAGE, .val = 100001, .turns = 1}, 3), std::vector{3});
  // Damage of 0, no team and a team outside the enum all leave the skill unheard of, not recorded
  // as a failure.
  EXPECT_EQ(Turns({.type = DAMAGE, .val = 0, .turns = 3}, 3), std::vector<int>{});
  EXPECT_EQ(Turns({.type = CHG_AT, .team = eTeam::NONE}, 2), std::vector<int>{});
  EXPECT_EQ(Turns({.type = CHG_AT, .team = static_cast<eTeam>(9)}, 2), std::vector<int>{});
}

TEST(DeckSkills, AimedAtNobodyFindNobody) {
  TestTables tables;
  BattleDeckInfo left = TestTables::Deck({tables.Add(TestCard{})});
  for (const eTeam team : {eTeam::OTHER, eTeam::BOTH}) {
    left.deckSkillPID = tables.Add(TestDeckSkill{.team = team});
    left.deckSkillLevel = 1;
    // It has to be turn 1, as a battle against nobody ends with that turn.
    left.deckSkillActiveTurn = 1;
    const BattlePlay battle(Battle::eModeType::NORMAL_DUNGEON, tables, left, nullptr, {.seed = 1});
    EXPECT_EQ(DumpBattle(battle),
              std::string("round 1 turn 1\n START PHASE\n  L deck skill\n") +
                  (team == eTeam::OTHER ? "    own None other All no target\n"
                                        : "    own All other All\n      L0 AT 100 10 [1: 100 for 3]\n") +
                  "winner 0, 1 turns, 3 stars\n");
  }
}
