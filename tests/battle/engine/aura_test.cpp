/*
 * Checks how a card goes on playing once its skill has been an aura. The card at L1 acts once
 * while the board is set up, which puts it into the aura state; after that the tests have its aura
 * played phase by phase and compare the records as text. A test that needs another card in some
 * state has to bring it there before the aura plays.
 */
#include "TestActs.h"

using enum Skill::eSkillFuncEffectType;
using eRange = Skill::eRangeType;
using eSub = Skill::eSkillFuncStatusSubType;

namespace {
TestFunc Aura(eSub sub, int val = 1000, eRange range = eRange::ABS_OTHER_ALL, Skill::eSkillFuncEffectType type = AURA) {
  return {.type = type, .subType = static_cast<int>(sub), .val = val, .params = {3}, .range = range};
}

// L1 has played its skill, and its aura runs.
struct Running : ActBoard {
  // The skill has to be in the card before the board is made, so With() builds the card list for
  // the base class and the body then only lets L1 act.
  Running(std::vector<TestFunc> funcs, const Cards& others, const TestCard& self = {})
      : ActBoard(With(self, std::move(funcs)), others) {
    begin = Acts(L(1));
  }
  static Cards With(TestCard card, std::vector<TestFunc> funcs) {
    // Two criticals are there so that a draw for luck would have something to decide; the aura
    // records still say critical -1.
    card.skill = {.funcs = std::move(funcs), .criticals = {{300, 2000}, {300, 3000}}};
    return {{1, card}};
  }
  std::string begin;
};
}  // namespace

TEST(Auras, BeginInsteadOfTheAct) {
  Running board({Aura(eSub::Aura_ATTACK), TestFunc{}}, {{0, {}}});
  EXPECT_EQ(board.begin, "L1 acts\n  AURA critical -1\n  own None other None\n    L1 AuraState 0 0\n");
  EXPECT_TRUE(board.L(1).isStateAura());
  EXPECT_EQ(board.Acts(board.L(1)), "");  // from now on it plays nothing else
}

TEST(Auras, PlayWithoutLuckInTheirPhase) {
  const ScriptedDraws none{};
  Running board({Aura(eSub::Aura_ATTACK), Aura(eSub::SHIELD, 0, eRange::ABS_SELF_ALL, AURA_R)}, {{0, {}}});
  const std::string hit = "L1 acts\n  AURA critical -1\n  own None other All\n    R0 AttackDamage 1000>900\n";
  // True plays the AURA functions and false the AURA_R ones. A value of 1000 with the default
  // attack takes 100 from the 1000 HP.
  EXPECT_EQ(board.AuraPlays(board.L(1), true), hit);
  EXPECT_EQ(board.AuraPlays(board.L(1), false),
            "L1 acts\n  AURA_R critical -1\n  own All other None\n    L1 Shield 0 0 [1: 0 for 3]\n");
  board.L(1).AddStatus(eStatus::DisableAction, {}, {}, 3, board.at);
  EXPECT_EQ(board.AuraPlays(board.L(1), true), "L1 acts not\n");
  EXPECT_TRUE(board.L(1).isStateAura());

  Running late({Aura(eSub::Aura_ATTACK, 1000, eRange::ABS_OTHER_ALL, AURA_R)}, {{0, {}}});
  EXPECT_EQ(late.AuraPlays(late.L(1), true), "");  // nothing for this phase, not even a record
  EXPECT_EQ(late.AuraPlays(late.R(0), true), "");
}

TEST(Auras, HaveEffectsOfTheirOwn) {
  const auto plays = [](TestFunc func, int param1 = 0) {
    // Replaces the 3 that Aura() puts there, so each call states its own parameter.
    func.params[0] = param1;
    Running board({func}, {{0, {}}, {1, {}}});
    // Down to 950 HP: the value 100100 would heal 100, which stops at 1000 with parameter 0 and
    // reaches 1050 with parameter 1.
    board.L(1).SetEffectDamage({}, {Battle::eEffectType::DecHP}, 50, board.at);
    board.R(0).AddStatus(eStatus::Poison, {}, {.val = 9}, 3, board.at);
    const std::string text = board.AuraPlays(board.L(1));
    // Cuts the heading off. A text without "other", such as an empty one, would make substr throw.
    return text.substr(text.find("other"));
  };
  EXPECT_EQ(plays(Aura(eSub::Aura_HEAL_HP, 100100, eRange::ABS_SELF_ALL)), "other None\n    L1 Heal 950 1000\n");
  EXPECT_EQ(plays(Aura(eSub::Aura_HEAL_HP, 100100, eRange::ABS_SELF_ALL), 1),
            "other None\n    L1 Heal_Unlimit 950 1050\n");
  EXPECT_EQ(plays(Aura(eSub::Aura_AVERAGE_HP, 0, eRange::ABS_OTHER_ALL)),
            "other All\n    R0 AvgHP~ 1000 1000\n    R1 AvgHP 1000 1000\n");
  // Its value is the status to cancel; a skill would have that in its sub type.
  EXPECT_EQ(plays(Aura(eSub::Aura_CANCEL_STATUS, static_cast<int>(eSub::POISON))),
            "other All\n    list ends 1\n    R0 CancelStatus~ end 47 0\n    R1 CancelStatusNone end 47 0\n");
  EXPECT_EQ(plays(Aura(eSub::Aura_IMMEDIATE_DEATH, 0, eRange::ABS_OTHER_UNIT)),
            "other All\n    R0 ImmediateDeath Succ\n    R0 DisableActionTrap~ DisableActionTrapActFail\n");
  EXPECT_EQ(plays(Aura(eSub::Aura_RECOVERY)), "other All no target\n");
  EXPECT_EQ(plays(Aura(eSub::CHG_AT, 100030), 2),
            "other All\n    R0 AT~ 30 10 [2: 30 for 2]\n    R1 AT 30 10 [1: 30 for 2]\n");
}

TEST(Auras, TurnTheActingOrderRound) {
  Running board({Aura(eSub::Aura_AscendingSortAG)}, {{0, {}}});
  const std::string head = "L1 acts\n  AURA critical -1\n  own None other All\n    - AscendingSortAG ";
  EXPECT_EQ(board.AuraPlays(board.L(1)), head + "1 0\n");
  EXPECT_EQ(board.ascendingAG_RemainTurn, 0);
  EXPECT_EQ(board.AuraPlays(board.L(1)), head + "2 0\n");
}

TEST(Auras, EndEachOther) {
  Running board({Aura(eSub::Aura_CANCEL_AURA)}, {{0, {.skill = {{Aura(eSub::SHIELD)}}}}, {1, {}}});
  // R0 has to enter its own aura first. R1 runs none, so only R0 gets a record below.
  board.Acts(board.R(0));
  EXPECT_EQ(board.AuraPlays(board.L(1)),
            "L1 acts\n  AURA critical -1\n  own None other All\n    R0 AuraState~ end 0 0\n");
}
