/*
 * Plays single skill functions on a small board and compares the text of what they did. The left
 * card in cell 1 carries the function; it acts, and its text is cut down to the rows aimed at and
 * the entries that followed. Cards are hurt, killed or given statuses beforehand to set up a case.
 * The random change of places is put off to the end of the turn, so the tests call for it
 * separately. Where the outcome hangs on chance, the draws are scripted.
 */
#include "TestActs.h"

using enum Card::eAttributeType;
using enum Skill::eSkillFuncEffectType;
using eRange = Skill::eRangeType;
using eRow = Skill::eRowFlag;
using eSub = Skill::eSkillFuncStatusSubType;

namespace {
constexpr int c_at = 1, c_ag = 2, c_hp = 3;  // what a drain takes

// L1 plays one function and this is what it does, without the lines that any act has.
struct Effect : ActBoard {
  // With() is static because it runs before the base is built. It works on a copy of the left
  // cards, which are keyed by cell, and gives the function to the one in cell 1.
  Effect(const TestFunc& func, const Cards& left, const Cards& right) : ActBoard(With(left, func), right) {}
  static Cards With(Cards cards, const TestFunc& func) {
    cards[1].skill = {{func}};
    return cards;
  }
  // Drops what comes up to the end of the line with "critical". The entries below lose their
  // indent of four spaces, and the search goes on from the same place, so a deeper indent goes in
  // several rounds. The first line, with the rows, is indented by two and is cut last.
  std::string Does() {
    std::string text = Acts(L(1));
    const size_t head = text.find('\n', text.find("critical"));
    text = text.substr(head + 1);
    for (size_t at = text.find("\n    "); at != text.npos; at = text.find("\n    ", at)) text.erase(at + 1, 4);
    return text.substr(2);
  }
};
}  // namespace

TEST(Effects, ReadTheirValueInThreeWays) {
  // With an AT of 100, 1500 is a rate in thousandths and does 150 damage. 100070 is an amount of
  // 70. From 200000 on the value points to the attacker's own HP: 200000 is what it has lost,
  // 200001 what it has left, and 200002 does nothing.
  const struct {
    int val, hp;
  } cases[] = {{1500, 850}, {100070, 930}, {200000, 700}, {200001, 800}, {200002, 1000}};
  for (const auto& each : cases) {
    Effect effect({.val = each.val}, {{1, {.hp = 500}}}, {{0, {}}});
    // Of 500 HP this leaves 200, so that lost HP (300) and remaining HP (200) give different
    // damage.
    effect.L(1).SetEffectDamage({}, {Battle::eEffectType::DecHP}, 300, effect.at);
    effect.Does();
    EXPECT_EQ(effect.R(0).currHP(), each.hp) << each.val;
  }
}

TEST(Effects, Heal) {
  const TestFunc heal{.type = HEAL_HP, .val = 100300, .range = eRange::ABS_SELF_ALL};
  Effect limited(heal, {{1, {}}, {2, {}}}, {{0, {}}});
  // The HP is taken by damage and not set with .hp, because .hp would lower the limit as well and
  // leave nothing to heal. L1 is full and stays at 1000, while L2 goes from 500 to 800.
  limited.L(2).SetEffectDamage({}, {Battle::eEffectType::DecHP}, 500, limited.at);
  EXPECT_EQ(limited.Does(), "own All other None\nL1 Heal~ 1000 1000\nL2 Heal 500 800\n");
  TestFunc more = heal;
  // Subtype 1 lifts the limit, so a full card goes from 1000 to 1300.
  more.subType = 1;
  Effect unlimited(more, {{1, {}}}, {{0, {}}});
  EXPECT_EQ(unlimited.Does(), "own All other None\nL1 Heal_Unlimit 1000 1300\n");
}

TEST(Effects, ShareHPEvenly) {
  const TestFunc share{.type = AVERAGE_HP, .range = eRange::ABS_SELF_ALL};
  // The fraction is dropped: 32 over three cards is 10.67, and 21 over the first two is 10.5, so
  // the share is 10 whether or not L3 counts. L3 is reported but refuses its share.
  Effect effect(share, {{1, {.hp = 10}}, {2, {.hp = 11}}, {3, {.hp = 11}}}, {{0, {}}});
  effect.L(3).AddStatus(eStatus::IgnoreAll, {}, {}, 3, effect.at);
  EXPECT_EQ(effect.Does(), "own All other None\nL1 AvgHP~ 10 10\nL2 AvgHP~ 11 10\nL3 AvgHP IgnoredByAll\n");
}

TEST(Effects, DrainWhatTheTargetsHave) {
  // 100200 takes up to 200 from each target, and params[1] is the part of the sum, in thousandths,
  // that reaches the drainer.
  const TestFunc drain{
      .type = DRAIN, .subType = c_hp, .val = 100200, .params = {0, 500}, .range = eRange::ABS_OTHER_ALL};
  Effect hp(drain, {{1, {.hp = 900}}}, {{0, {.hp = 50}}, {1, {}}});
  // Makes room below the limit of 900, so that the whole gain of 125 can be seen.
  hp.L(1).SetEffectDamage({}, {Battle::eEffectType::DecHP}, 400, hp.at);
  // 50 and 200, of which half stay.
  EXPECT_EQ(hp.Does(),
            "own None other All\nR0 DecHP_ByDrainTarget~ 50>0\nR0 Death~ Succ\n"
            "R0 DisableActionTrap/1~ DisableActionTrapActFail\nR1 DecHP_ByDrainTarget 1000>800\n"
            "L1 Heal_ByDrainSelf/1 500 625\n");

  TestFunc stat = drain;
  stat.subType = c_at;
  stat.params[2] = 3;
  // Both targets are lowered by the full 200, but R0 has only 80 to give. So 80 and 200 make 280,
  // half of which is 140, and the drainer's 100 becomes 240. params[2] is how long the changes
  // last, the 3 in "for 3".
  Effect at(stat, {{1, {}}}, {{0, {.at = 80}}, {1, {.at = 300}}});
  EXPECT_EQ(
      at.Does(),
      "own None other All\nR0 AT_ByDrainTarget~ -200 0 [1: -200 for 3]\nR1 AT_ByDrainTarget -200 0 [1: -200 for 3]\n"
      "L1 AT_ByDrainSelf/1 140 10 [1: 140 for 3]\n");  // AT doesn't count below 0
  EXPECT_EQ(at.L(1).currAT(), 240);
}

// The statuses lie on the drainer, not on the target. The drainer's refusal is the one entry, so
// the target loses nothing either: the check comes before anything is taken.
TEST(Effects, DrainNothingForWhoCannotReceiveIt) {
  const struct {
    eStatus status;
    int drained;
    const char* happened;
  } cases[] = {
      {eStatus::IgnoreAll, c_at, "L1 DrainAT IgnoredByAll\n"},
      {eStatus::IgnoreHeal, c_hp, "L1 DrainHP IgnoredByHeal\n"},
      {eStatus::IgnoreChangeSTATUS, c_ag, "L1 DrainAG IgnoredByChangeSTATUS\n"},
  };
  for (const auto& each : cases) {
    Effect effect({.type = DRAIN, .subType = each.drained, .params = {0, 1000, 3}}, {{1, {}}}, {{0, {}}});
    effect.L(1).AddStatus(each.status, {}, {}, 3, effect.at);
    EXPECT_EQ(effect.Does(), std::string("own None other All\n") + each.happened);
  }
}

TEST(Effects, ChangePlaces) {
  const auto swap = [](int kind, eRange range) {
    return TestFunc{.type = CHANGE_POS, .subType = kind, .range = range};
  };
  constexpr int c_withTarget = 2, c_twoTargets = 3;
  Effect withTarget(swap(c_withTarget, eRange::ABS_SELF_ALL), {{1, {}}, {6, {}}, {8, {}}}, {{0, {}}});
  // Taken before the act, because the reference stays with the card while the cell number changes.
  // The same goes for moved below.
  BattleCard& actor = withTarget.L(1);
  EXPECT_EQ(withTarget.Does(), "own All other None\nL1 ChangePos_2Point 1 6\n");
  EXPECT_EQ(actor.cellIndex(), 6);
  // Kind 3 exchanges two targets with each other, and the actor stays where it is.
  Effect two(swap(c_twoTargets, eRange::ABS_OTHER_ALL), {{1, {}}}, {{0, {}}, {5, {}}});
  BattleCard& moved = two.R(0);
  EXPECT_EQ(two.Does(), "own None other All\nR0 ChangePos_2Point 0 5\n");
  EXPECT_EQ(two.teams.GetDeck(1)->GetCard(5), &moved);

  // Kind 2 needs a target other than the actor, and kind 3 needs two. Aimed at both sides, kind 3
  // doesn't pick any rows although two cards are there, and kind 4 doesn't either.
  const struct {
    int kind;
    eRange range;
    const char* rows;
  } failures[] = {{c_withTarget, eRange::ABS_SELF_ALL, "own All other None"},  // nobody but itself
                  {c_twoTargets, eRange::ABS_OTHER_ALL, "own None other All"},
                  {c_twoTargets, eRange::ABS_BOTH_ALL, "own None other None"},
                  {4, eRange::ABS_OTHER_ALL, "own None other None"}};
  for (const auto& each : failures)
    EXPECT_EQ(Effect(swap(each.kind, each.range), {{1, {}}}, {{0, {}}}).Does(),
              std::string(each.rows) + " no target\n");
}

// The dice are thrown when the turn is over.
TEST(Effects, ThrowCardsTogether) {
  const TestFunc shuffle{.type = CHANGE_POS, .subType = 1, .range = eRange::ABS_BOTH_ALL};
  Effect effect(shuffle, {{1, {}}}, {{0, {}}, {4, {}}, {5, {}}, {8, {}}});
  // A dead card isn't thrown with the others, so cells 0, 5 and 8 are left to share out.
  effect.R(4).SetForceDeath(nullptr, false, effect.at);
  const BattleCard &first = effect.R(0), &second = effect.R(5), &third = effect.R(8);
  // On the own side there aren't two.
  EXPECT_EQ(effect.Does(), "own None other All\n- ChangePos_RandomShuffleTarget 0 265\n");
  // Each pair is the number drawn and the highest one possible. Out of cells 0, 5 and 8, a 2 gives
  // the first card 8. Out of 0 and 5, a 1 gives the second card 5. The third gets the remaining 0
  // without a draw.
  const ScriptedDraws draws{{2, 2}, {1, 1}};
  // The act only notes the shuffle; the cards move here.
  effect.turn.DoChangePosRandomShuffle(effect.phase, effect.teams);
  EXPECT_EQ(effect.News(), "shuffle None All\n");
  EXPECT_EQ(first.cellIndex(), 8);
  EXPECT_EQ(second.cellIndex(), 5);
  EXPECT_EQ(third.cellIndex(), 0);
  effect.turn.DoChangePosRandomShuffle(effect.phase, effect.teams);
  EXPECT_EQ(effect.News(), "");  // once is enough
}

TEST(Effects, ThrowTogetherWhoIsLeftAtTheTurnsEnd) {
  const TestFunc shuffle{.type = CHANGE_POS, .subType = 1, .range = eRange::ABS_OTHER_ALL};
  // Holds no draws, since neither end of turn below has two cards to throw.
  const ScriptedDraws none{};
  Effect effect(shuffle, {{1, {}}}, {{0, {}}, {4, {}}});
  effect.Does();
  // Dies between the act and the end of the turn. Two targets were enough to note the shuffle, but
  // the living are counted again when it is carried out.
  effect.R(4).SetForceDeath(nullptr, false, effect.at);
  effect.turn.DoChangePosRandomShuffle(effect.phase, effect.teams);
  EXPECT_EQ(effect.News(), "shuffle None None\n");  // called off
  effect.Does();                                    // one isn't enough to begin with
  effect.turn.DoChangePosRandomShuffle(effect.phase, effect.teams);
  EXPECT_EQ(effect.News(), "");
}

TEST(Effects, LayStatusesOnCells) {
  const TestFunc fire{.type = FIELD_CELL_STATUS,
                      .subType = static_cast<int>(eSub::FieldCell_ATTACK),
                      .val = 100050,
                      .params = {1, 0, 0, 3},
                      .range = eRange::ABS_OTHER_ALL,
                      .rows = eRow::Front_1 | eRow::Front_2};
  // R2 stands outside the two rows and is spared, while R1 is an empty cell that takes the status
  // all the same. The digit after the cell is 0 for a status laid anew, 1 for one laid where it
  // already was, and 2 when it acts on a card. Laying it twice doesn't double it: each act costs
  // R0 50 HP.
  Effect effect(fire, {{1, {}}}, {{0, {}}, {2, {}}});
  const auto cells = [](const char* type) {
    return Format("own None other Front_2, Front_1\ncell R0 {0} FieldCell_ATTACK 50\ncell R1 {0} FieldCell_ATTACK 50\n",
                  type);
  };
  EXPECT_EQ(effect.Does(), cells("0") + "cell R0 2 FieldCell_ATTACK 50\nR0 AttackDamage 1000>950\n");
  EXPECT_EQ(effect.Does(), cells("1") + "cell R0 2 FieldCell_ATTACK 50\nR0 AttackDamage 950>900\n");

  // Once the left team has fallen, the right one is spared.
  TestFunc all = fire;
  all.range = eRange::ABS_BOTH_ALL;
  all.rows = eRow::Front_2;
  // L1 has just the 50 HP that its own fire takes, so its team falls first and R1 keeps its 1000.
  Effect both(all, {{1, {.hp = 50}}}, {{1, {}}});
  both.Does();
  EXPECT_TRUE(both.L(1).isDead());
  EXPECT_EQ(both.R(1).currHP(), 1000);

  // Its cards come first even where they have changed places with the enemy's.
  all.rows = eRow::Middle_2;
  // The different HP tell the two cards apart once they have changed places. Entries name a card
  // by the side it came from, so L4 is hurt on cell R4, and it comes before R4 on cell L4.
  Effect crossed(all, {{1, {}}, {4, {.hp = 800}}}, {{4, {.hp = 900}}});
  crossed.trail.AddChangePos2(crossed.L(4), crossed.R(4));
  EXPECT_EQ(crossed.Does(),
            "own Middle_2 other Middle_2\ncell L4 0 FieldCell_ATTACK 50\ncell R4 0 FieldCell_ATTACK 50\n"
            "cell R4 2 FieldCell_ATTACK 50\nL4 AttackDamage 800>750\n"
            "cell L4 2 FieldCell_ATTACK 50\nR4 AttackDamage 900>850\n");
}

TEST(Effects, CancelAuras) {
  const TestFunc aura{.type = AURA, .subType = static_cast<int>(eSub::SHIELD), .range = eRange::ABS_SELF_ALL};
  Effect effect({.type = CANCEL_AURA, .range = eRange::ABS_OTHER_ALL}, {{1, {}}}, {{0, {}}, {2, {.skill = {{aura}}}}});
  EXPECT_EQ(effect.Does(), "own None other All no target\n");
  // R2 puts up its aura only by acting. Before that the canceller finds no target, and afterwards
  // R0, which has no aura, is still passed over.
  effect.Acts(effect.R(2));
  EXPECT_EQ(effect.Does(), "own None other All\nR2 AuraState end 0 0\n");
  EXPECT_FALSE(effect.R(2).isStateAura());
}

// One function without a rule is reported as NotYet_SkillFunc together with its value of 7, the
// other just finds no target.
TEST(Effects, WithoutRulesAreNamedOrPassedOver) {
  EXPECT_EQ(Effect({.type = IMMEDIATE_DELAY_STATUS, .val = 7}, {{1, {}}}, {{0, {}}}).Does(),
            "own None other All\nR0 NotYet_SkillFunc 20 7\n");
  EXPECT_EQ(Effect({.type = REVERSE_MOVE_RULE}, {{1, {}}}, {{0, {}}}).Does(), "own None other All no target\n");
}

// ---- Statuses.

TEST(StatusFunctions, CountCards) {
  const struct {
    eSub sub;
    int val, delta;
  } cases[] = {
      {eSub::CHG_AT_SelfLiveCount, 100050, 100},  {eSub::CHG_AT_OtherLiveCount, 100050, 50},
      {eSub::CHG_AT_BothLiveCount, 100050, 150},  {eSub::CHG_AT_SelfDeadCount, 100050, 50},
      {eSub::CHG_AT_OtherDeadCount, 100050, 150}, {eSub::CHG_AT_BothDeadCount, 100050, 200},
      {eSub::CHG_AT_OtherDeadCount, 300, 0},  // a rate of the number, cut to whole points
      {eSub::CHG_AT_OtherDeadCount, -2000, -6},
  };
  for (const auto& each : cases) {
    const TestFunc func{.type = STATUS, .subType = static_cast<int>(each.sub), .val = each.val, .params = {3}};
    Effect effect(func, {{1, {}}, {2, {}}, {3, {}}}, {{0, {}}, {1, {}}, {2, {}}, {3, {}}});
    // Leaves two alive and one dead on the left, and with the line below one alive and three dead
    // on the right. Self is the acting side, so 50 per card gives 100 for its living and 150 for
    // the enemy's dead. As a rate, 300 of 3 is 0.9, cut to 0, and -2000 of 3 is -6.
    effect.L(3).SetForceDeath(nullptr, false, effect.at);
    for (const int cell : {1, 2, 3}) effect.R(cell).SetForceDeath(nullptr, false, effect.at);
    effect.Does();
    EXPECT_EQ(effect.R(0).currAT() - 100, each.delta) << EnumText(each.sub) << " " << each.val;
  }
}

TEST(StatusFunctions, GrowWithCriticals) {
  const struct {
    eSub sub;
    int val;
    const char* happened;
  } cases[] = {{eSub::REDUCE_DAMAGE, 100, "R0 RateReduceDamage 150 0 [1: 150 for 3]\n"},
               {eSub::CHG_AT, 100, "R0 AT 15 10 [1: 15 for 3]\n"},
               {eSub::CHG_AT, 0, "R0 AT 0 0 [1: 0 for 3]\n"},
               {eSub::CHG_AT_SelfLiveCount, 100010, "R0 AT 10 10 [1: 10 for 3]\n"},  // these don't
               {eSub::CHG_AT_SelfLiveCount, 0, "R0 AT 0 10 [1: 0 for 3]\n"},
               {eSub::DEATH_TRAP, 0, "R0 DeathTrap 0 0 [1: 0 for 3]\n"}};
  for (const auto& each : cases) {
    // Built without Effect, which gives its card no criticals. The rate of 1500 turns a damage
    // reduction of 100 into 150 and an AT gain of 10, a tenth of 100, into 15.
    TestSkill skill{.funcs = {{.type = STATUS, .subType = static_cast<int>(each.sub), .val = each.val, .params = {3}}},
                    .criticals = {{1000, 1500}}};
    ActBoard board({{1, {.skill = skill}}}, {{0, {}}});
    const std::string text = board.Acts(board.L(1));
    EXPECT_EQ(text.substr(text.find("R0")), each.happened);
  }
}

TEST(StatusFunctions, LeaveOutWhoCannotHaveThem) {
  // A card can't guard itself, so the actor is dropped from the targets of COVER_GUARD.
  // CANCEL_PROTECT_EFFECT does have a target but lays nothing on it.
  const auto lay = [](eSub sub, eRange range) {
    return TestFunc{.type = STATUS, .subType = static_cast<int>(sub), .params = {3}, .range = range};
  };
  EXPECT_EQ(Effect(lay(eSub::COVER_GUARD, eRange::ABS_SELF_ALL), {{1, {}}}, {{0, {}}}).Does(),
            "own All other None no target\n");
  EXPECT_EQ(Effect(lay(eSub::COVER_GUARD, eRange::ABS_SELF_ALL), {{1, {}}, {2, {}}}, {{0, {}}}).Does(),
            "own All other None\nL2 CoverGuard 0 1 [1: 1 for 3]\n");
  EXPECT_EQ(Effect(lay(eSub::CANCEL_PROTECT_EFFECT, eRange::ABS_OTHER_ALL), {{1, {}}}, {{0, {}}}).Does(),
            "own None other All\n");

  Effect rebirth(lay(eSub::REBIRTH, eRange::ABS_OTHER_ALL), {{1, {}}}, {{0, {}}});
  // A summoned card on the enemy's side, within range but without an entry below: only R0 gets the
  // rebirth.
  rebirth.teams.GetDeck(1)->GetCell(5)->SetCard(
      rebirth.teams.CreateToken(*rebirth.teams.GetTeam(1), eBattleCardType::Familia, 1, 1));
  EXPECT_EQ(rebirth.Does(), "own None other All\nR0 Rebirth 0 0 [1: 1000 for 3]\n");
}

// ---- Summoned cards.

TEST(Tokens, ComeToEmptyCells) {
  const auto summon = [](eRange range, eRow rows) {
    return TestFunc{.type = CREATE_TOKEN, .params = {1}, .range = range, .rows = rows};
  };
  const eRow back = eRow::Back_1 | eRow::Back_2 | eRow::Back_3;
  // The range that follows ABS_SELF_RND_1 picks two cells at random.
  constexpr eRange two = static_cast<eRange>(static_cast<int>(eRange::ABS_SELF_RND_1) + 1);
  {
    // Cells 6, 7 and 8 are free. Drawing 2 takes cell 8, and drawing 0 from the remaining 6 and 7
    // takes cell 6.
    const ScriptedDraws draws{{2, 2}, {0, 1}};
    Effect picked(summon(two, back), {{1, {}}}, {{0, {}}});
    EXPECT_EQ(picked.Does(), "own Back_3, Back_2, Back_1 other None\nL8 is summoned\nL6 is summoned\n");
    EXPECT_EQ(picked.teams.createTokenCards().size(), 2u);
  }
  // No draws from here on: ALL fills each free cell, 6 and 8 beside the card in 7, and UNIT takes
  // the first. In Front_2 the actor itself is in the way, which is reported as a failure.
  const ScriptedDraws none{};
  EXPECT_EQ(Effect(summon(eRange::ABS_SELF_ALL, back), {{1, {}}, {7, {}}}, {{0, {}}}).Does(),
            "own Back_3, Back_2, Back_1 other None\nL6 is summoned\nL8 is summoned\n");
  EXPECT_EQ(Effect(summon(eRange::ABS_SELF_UNIT, back), {{1, {}}}, {{0, {}}}).Does(),
            "own Back_3, Back_2, Back_1 other None\nL6 is summoned\n");
  EXPECT_EQ(Effect(summon(two, eRow::Front_2), {{1, {}}}, {{0, {}}}).Does(),
            "own Front_2 other None\nL1 CreateTokenFail 0 0\n");
  TestFunc unknown = summon(eRange::ABS_SELF_UNIT, back);
  // params[0] says which token to summon. For an unknown one nothing is reported, not even a
  // failure.
  unknown.params[0] = 99;
  EXPECT_EQ(Effect(unknown, {{1, {}}}, {{0, {}}}).Does(), "own Back_3, Back_2, Back_1 other None\n");
}

TEST(Tokens, GetUpWhereOneOfTheirKindHasFallen) {
  const TestFunc summon{.type = CREATE_TOKEN, .params = {1}, .range = eRange::ABS_SELF_ALL, .rows = eRow::Back_1};
  Effect effect(summon, {{1, {}}}, {{0, {}}});
  effect.Does();
  EXPECT_EQ(effect.Does(), "own Back_1 other None\nL1 CreateTokenFail 0 0\n");  // it still stands there
  // Once killed, the token leaves its cell open to another summons. That revives the same card
  // with its full base HP, so the list of created tokens stays at one.
  BattleCard& token = effect.L(6);
  token.SetForceDeath(nullptr, false, effect.at);
  EXPECT_EQ(effect.Does(), Format("own Back_1 other None\nL6 Recovery {0} 0\n", token.baseHP()));
  EXPECT_TRUE(token.isAlive());
  EXPECT_EQ(effect.teams.createTokenCards().size(), 1u);
}
