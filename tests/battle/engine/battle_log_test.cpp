/*
 * Checks what a fought battle turns into afterwards: lines of text, steps to replay on a stage,
 * and a page for debugging. Building the log list walks through the records of a round, which
 * write their lines and can later be shown on a stage or a card. PlainTexts gives keys and
 * arguments in place of sentences, so the expected strings spell out which text is used with which
 * values. The stage and the card only note the calls they get; Take() hands the notes over and
 * empties them, so its place in a test decides what is compared.
 */
#include "NotingStage.h"
#include "PlainTexts.h"
#include "TestActs.h"
#include "battle/engine/log/BattleRoundLogList.h"
#include "battle/engine/log/IDebugBattleLog.h"

using eApply = Battle::eApplyState;
using enum Battle::eEffectType;

namespace {
// The rule between sections; the tests shorten it to a single dash to keep the expected texts
// readable.
const std::string c_line(76, '-');

// One card strikes the other down; or, with a weak blow, only at the second attempt.
struct Duel {
  // Braces evaluate their elements from left to right, so the attacker gets id 1 and the victim id
  // 2, which is what CARD_1 and CARD_2 in the names rest on. The tables have to be declared before
  // the battle, whose initialiser enters cards in them.
  explicit Duel(const TestCard& attacker, const TestCard& victim)
      : battle{Battle::eModeType::ARENA,
               tables,
               TestTables::Deck({tables.Add(attacker)}),
               TestTables::Deck({tables.Add(victim)}),
               {.seed = 1}} {}
  // Builds the list anew and reads lines until there are no more. A player also gets the steps,
  // and a debug log gets the page; both may be null.
  std::string Log(IBattleLogPlayBlockPlayer* player = nullptr, IDebugBattleLog* debug = nullptr) {
    battle.MakeBattleRoundLogList(player, texts, debug);
    std::string text, line;
    for (int i = 0; List().GetBattleLogText(i, line); ++i) text += (line == c_line ? "-" : line) + "\n";
    return text;
  }
  BattleRoundLogList& List() { return *battle.GetRound(0)->battleLogList(); }
  TestTables tables;
  PlainTexts texts;
  BattlePlay battle;
};

// What a single record writes: its lines.
struct Written {
  // The list is made from the round and the texts of the duel, so the duel has to be declared
  // first.
  Written() : list(*duel.battle.GetRound(0), nullptr, duel.texts, nullptr) {}
  // Gives the record a turn of its own at the end of the list and returns only what came after the
  // lines already there, so one list serves for many records.
  std::string Of(const IBattlePlayAct& record) {
    const int from = list.battleLogTextCount();
    record.MakeBattleLog(list.AddTurn());
    std::string text, line;
    for (int i = from; list.GetBattleLogText(i, line); ++i) text += (text.empty() ? "" : " | ") + line;
    return text;
  }
  const BattleCard* card() const { return duel.battle.teamList().GetDeck(0)->GetCard(0); }
  // The 100 HP matter to the Heal rows below: 80 to 120 goes beyond them and ends with
  // BTLOG_00109, while 80 to 100 ends with BTLOG_00108.
  Duel duel{{.hp = 100, .at = 9999}, {}};
  BattleRoundLogList list;
};
const std::string c_left = "CARD_1[LBTLOG_00003][RED][BTLOG_00012(1)]",
                  c_right = "CARD_2[RBTLOG_00003][RED][BTLOG_00012(1)]";
}  // namespace

TEST(BattleLog, TellsWhatHappened) {
  // The blow is worth 600, but the log tells the 500 HP that were there to lose.
  Duel duel({.at = 600, .ag = 200}, {.hp = 500});
  EXPECT_EQ(duel.Log(),
            "-\nTURN1\n-\nSTART PHASE\n-\nACTION PHASE\n"
            "-\nBTLOG_00114(" +
                c_left +
                ", SKILL)\n"
                "BTLOG_00119(" +
                c_right +
                ", <color=red>500</color>)\n"
                "BTLOG_00108(" +
                c_right +
                ", 500, 0)\n"
                "BTLOG_00138(" +
                c_right +
                ")\n"
                "BTLOG_00164(" +
                c_right + ", )\n");
}

TEST(BattleLog, IsReplayedStepByStep) {
  Duel duel({.at = 600, .ag = 200}, {.hp = 500});
  NotingStage stage;
  // Each step on a card waits this long, seen below as wait 25 since waits are noted in
  // hundredths.
  stage.card.seconds = 0.25f;
  duel.Log(&stage);
  EXPECT_EQ(duel.List().SetPlayTurn(0), 0);
  bool scaled = false;
  float wait = 0;
  std::string steps;
  while (!duel.List().Play(scaled, wait)) steps += stage.Take() + Format("wait {0}\n", static_cast<int>(wait * 100));
  // Play returns true with its last step, which the loop therefore doesn't add; this fetches it.
  steps += stage.Take();
  EXPECT_EQ(steps,
            "wait 0\n"  // the round's beginning has nothing to show here
            "lines 0 2\nPlayFlashTurn\nwait 100\n"
            "lines 2 8\nSetActCardBegin\nwait 100\n"
            "MoveCard 1\nwait 100\nwait 50\nShowTargetCells\nwait 100\nShowAttackEffect\nwait 100\n"
            "lines 8 11\nPlayTargetCard AttackDamage\nwait 25\nPlayTargetCard Death\nwait 25\n"
            "lines 11 12\nSetActCardEnd\nwait 100\nSetTurnEnd\nwait 100\nwait 100\nSetRoundEnd\n");
  EXPECT_EQ(stage.card.Take(), "SetDamage AttackDamage 500 0, SetDeath");
  EXPECT_FALSE(scaled);
  // Beyond the last turn there is only the end.
  for (const int turn : {2, -1}) {
    // Returns the line from which the replay goes on: 12, the number of lines, past the last turn,
    // and 0 for -1. Either way nothing but the end is left to play.
    EXPECT_EQ(duel.List().SetPlayTurn(turn), turn < 0 ? 0 : 12);
    EXPECT_TRUE(duel.List().Play(scaled, wait));
    EXPECT_EQ(stage.Take(), "SetRoundEnd\n");
  }
  EXPECT_EQ(duel.List().SetPlayTurn(1), 0);
}

TEST(BattleLog, NamesCriticalsAndFunctions) {
  // The first function does 10, doubled to 20 by the critical, twice. The second looks in a row
  // where nobody stands. The third would do far more than the 460 left, and the log shows 460.
  const TestSkill skill{
      .funcs = {{.val = 100, .times = 2},
                {.val = 5000, .range = Skill::eRangeType::ABS_OTHER_RND_1, .rows = Skill::eRowFlag::Back_1},
                {.val = 9000}},
      .criticals = {{100, 1000}, {1000, 2000}}};
  Duel duel({.ag = 200, .skill = skill}, {.hp = 500});
  const std::string log = duel.Log();
  const size_t begin = log.find("SKILL)\n") + 7;
  EXPECT_EQ(log.substr(begin, log.find("BTLOG_00138") - begin),
            "--- UI00353(1) ---\nUI00353(1) UI000641!\n"
            "BTLOG_00119(" +
                c_right + ", <color=red>20</color>)\nBTLOG_00108(" + c_right +
                ", 500, 480)\n"
                "UI000641!\n"
                "BTLOG_00119(" +
                c_right + ", <color=red>20</color>)\nBTLOG_00108(" + c_right +
                ", 480, 460)\n"
                "--- UI00353(2) ---\nBTLOG_00102\n"
                "--- UI00353(3) ---\n"
                "BTLOG_00119(" +
                c_right + ", <color=red>460</color>)\nBTLOG_00108(" + c_right + ", 460, 0)\n");
}

TEST(BattleLog, BreaksLongTexts) {
  // Breaks at each slash. One line is there from the start, so an empty text gives one empty line
  // and a slash at the end gives an empty last one.
  struct Breaking final : PlainTexts {
    void SplitText(std::string text, std::vector<std::string>& lines) const override {
      lines.emplace_back();
      for (const char c : text) c == '/' ? lines.emplace_back() : lines.back() += c;
    }
  } texts;
  Duel duel({.at = 600}, {.hp = 500});
  BattleRoundLogList list(*duel.battle.GetRound(0), nullptr, texts, nullptr);
  // The constructor may have written lines already, so reading starts behind them.
  const int before = list.battleLogTextCount();
  BattleLogBlockGroup& log = list.AddTurn();
  log.AddLogText("one//two/");  // an empty line in between is drawn as one, the last isn't
  // An empty text draws a rule as well, the last one in the expected result.
  log.AddLogText("");
  std::string lines, line;
  for (int i = before; list.GetBattleLogText(i, line); ++i) lines += (line == c_line ? "-" : line) + "|";
  EXPECT_EQ(lines, "one|-|two|-|");
}

TEST(BattleLog, AnnouncesWaitingForSpecialSkills) {
  TestTables tables;
  const int red = tables.Add(TestCard{}), blue = tables.Add(TestCard{.attr = Card::eAttributeType::BLUE});
  BattlePlay battle(Battle::eModeType::ARENA, tables, TestTables::Deck({red}), TestTables::Deck({red, blue}),
                    {.seed = 1});
  const PlainTexts texts;
  battle.MakeBattleRoundLogList(nullptr, texts);
  std::string line;
  // The announcement comes before anything else, where the logs above open with a rule.
  battle.GetRound(0)->battleLogList()->GetBattleLogText(0, line);
  EXPECT_EQ(line, "BTLOG_00100(BTLOG_00002, 1)");
}

TEST(Records, WriteTheirLines) {
  Written written;
  const BattleCard* card = written.card();
  // For SpGauge the sign works the other way round: -1 is written as 1 in the colour for up, and 2
  // in the colour for down.
  const auto start = [&](Battle::eEffectType type, int v1, int v2 = 0) {
    return written.Of(BattlePlayTargetCardEffectStart(card, card, {}, type, v1, v2));
  };
  // The HP before and after are given, and the lines show the difference: 100 to 1 reads 99. With
  // avoided set, one more line comes between the damage and the HP.
  const auto loss = [&](Battle::eEffectType type, int prevHP, int currHP, bool avoided = false) {
    return written.Of(BattlePlayTargetCardEffectDecHP(card, {}, type, prevHP, currHP, avoided));
  };
  const auto end = [&](Battle::eEffectType type, int v1, int v2 = 0) {
    return written.Of(BattlePlayTargetCardEffectEnd(card, {}, type, v1, v2));
  };
  // Some kinds pack a count and flags into the first value, as CombineToCancelCountAndFlag does
  // with the 3 in the table.
  const auto cancel = [&](Battle::eEffectType type, int v1, int v2 = 0) {
    return written.Of(BattlePlayTargetCardEffectCancel(card, true, type, v1, v2));
  };
  const auto applied = [&](Battle::eEffectType type, eApply state) {
    return written.Of(BattlePlayTargetCardEffectApplyState(card, {}, type, state, 0, {}));
  };
  const auto dead = [&](Battle::eEffectType type, eApply state) {
    return written.Of(BattlePlayTargetCardDead(card, {}, type, state));
  };
  const std::string& me = c_left;
  // Go into the second value of a change of AT or AG. With c_upInversed a change of 30 is written
  // as -30 in the colour for down, after one more line. An end record with 0 there counts as down
  // too: 20 becomes -20.
  constexpr int c_up = 10, c_upInversed = 11;
  const auto coloured = [](const char* colour, const std::string& text) {
    return Format("<color={0}>{1}</color>", colour, text);
  };
  // The records are written while the table is built; the loop only compares. An empty expectation
  // means that the record has no line for this kind or value, such as AttackDamage as a start or
  // Heal as a loss.
  const struct {
    std::string written, expected;
  } cases[] = {
      {start(AT, 30, c_up), "BTLOG_00127(" + me + ", AT, " + coloured("up", "BTLOG_00128(EFFECT_00001(30))") + ")"},
      {start(AT, 30, c_upInversed), "BTLOG_00146(" + me + ", AT) | BTLOG_00127(" + me + ", AT, " +
                                        coloured("down", "BTLOG_00128(EFFECT_00002(-30))") + ")"},
      {start(AG_ByDrainSelf, 7, c_up), "BTLOG_00211(" + me + ", AG, " + coloured("up", "7") + ")"},
      {start(SpGauge, -1), "BTLOG_00135(" + me + ", EFFECT_00027, " + coloured("up", "BTLOG_00137(1)") + ")"},
      {start(SpGauge, 2), "BTLOG_00135(" + me + ", EFFECT_00027, " + coloured("down", "BTLOG_00136(2)") + ")"},
      {start(SpGauge, 0, 1), "BTLOG_00154(" + me + ")"},
      {start(RateSpAct, -300), "BTLOG_00135(" + me + ", EFFECT_00026, " + coloured("down", "BTLOG_00137()") + ")"},
      {start(RateSpAct, 5, static_cast<int>(eApply::IgnoredByAll)), "BTLOG_00158(" + me + ")"},
      {start(RateReduceDamage, 5), "BTLOG_00193(" + me + ", " + coloured("up", "BTLOG_00194(EFFECT_00012)") + ")"},
      {start(Battle::eEffectType::Shield, 0), "BTLOG_00165(" + me + ", EFFECT_00007)"},
      {start(Battle::eEffectType::Shield, static_cast<int>(eApply::SuccDup)), "BTLOG_00166(" + me + ", EFFECT_00007)"},
      {start(Battle::eEffectType::Shield, static_cast<int>(eApply::CannotDup)), "BTLOG_00154(" + me + ")"},
      {start(InverseAT, 0), "BTLOG_00126(" + me + ", EFFECT_00023(AT))"},
      {start(DisableAction, 0), "BTLOG_00133(" + me + ")"},
      {start(DisableAction, static_cast<int>(eApply::IgnoredByAntiLockShield)),
       "BTLOG_00173(" + me + ", EFFECT_00020)"},
      {start(Heal, 80, 120),
       "BTLOG_00111(" + me + ", " + coloured("green", "40") + ") | BTLOG_00109(" + me + ", 80, 120)"},
      {start(Heal, 80, 100),
       "BTLOG_00111(" + me + ", " + coloured("green", "20") + ") | BTLOG_00108(" + me + ", 80, 100)"},
      {start(Recovery, 0), "BTLOG_00115(" + me + ") | BTLOG_00108(" + me + ", 0, 0)"},
      {start(Repeat, 0), "BTLOG_00148(" + me + ")"},
      {start(NotYet_SkillFunc, 20, 7), me + " SkillFunc.IMMEDIATE_DELAY_STATUS val:7"},
      {start(AttackDamage, 5), ""},
      {loss(AttackDamage, 100, 1, true), "BTLOG_00119(" + me + ", " + coloured("red", "99") + ") | BTLOG_00184(" + me +
                                             ") | BTLOG_00108(" + me + ", 100, 1)"},
      {loss(CancelTrapDamage, 100, 70), "BTLOG_00108(" + me + ", 100, 70)"},
      {loss(BurstDamage, 9, 0), "BTLOG_00116(" + me + ", EFFECT_00005, " + coloured("red", "BTLOG_00117(9)") +
                                    ") | BTLOG_00108(" + me + ", 9, 0)"},
      {loss(Heal, 9, 0), ""},
      {end(AT, 20, c_up), "BTLOG_00132(BTLOG_00130(" + me + ", AT" + coloured("up", "EFFECT_00001(20)") + "))"},
      {end(AT, 20), "BTLOG_00132(BTLOG_00130(" + me + ", AT" + coloured("down", "EFFECT_00002(-20)") + "))"},
      {end(Rebirth, 0), "BTLOG_00132(BTLOG_00130(" + me + ", EFFECT_00008))"},
      {end(Rebirth, 90), "BTLOG_00115(" + me + ") | BTLOG_00108(" + me + ", 0, 90)"},
      {end(TransDeath, 60), "BTLOG_00108(" + me + ", 60, 0) | BTLOG_00156(" + me + ")"},
      {end(AscendingSortAG, 0), "BTLOG_00132(EFFECT_00022)"},
      {cancel(CancelStatusWhole, Battle::CombineToCancelCountAndFlag(3, false, true)),
       "BTLOG_00195(" + me + ", EFFECT_00053, 3) | BTLOG_00213(" + me + ")"},
      {cancel(CancelStatusPlusAll, 0), "BTLOG_00196(BTLOG_00130(" + me + ", EFFECT_00054))"},
      {cancel(CancelStatus, static_cast<int>(Skill::eStandardEffectType::POISON)),
       "BTLOG_00131(BTLOG_00130(" + me + ", EFFECT_00003))"},
      {cancel(CancelStatus, static_cast<int>(Skill::eStandardEffectType::INVALID)), ""},
      {cancel(CancelStatusNone, 1, 1), "BTLOG_00213(" + me + ")"},
      {applied(DrainHP, eApply::IgnoredByAll), "BTLOG_00200(" + me + ", HP, EFFECT_00044)"},
      {applied(DrainAG, eApply::IgnoredByChangeSTATUS), "BTLOG_00200(" + me + ", AG, EFFECT_00032)"},
      {applied(Heal, eApply::IgnoredByHeal), "BTLOG_00162(" + me + ", EFFECT_00033)"},
      {applied(AttackDamage, eApply::Shield), "BTLOG_00168(" + me + ") | BTLOG_00169(" + me + ", EFFECT_00007)"},
      {applied(AttackDamage, eApply::Error), ""},
      {dead(ImmediateDeath, eApply::IgnoredByImmDeath), "BTLOG_00162(" + me + ", EFFECT_00006)"},
      {dead(Victim, eApply::Succ), "BTLOG_00138(" + me + ")"},
  };
  for (const auto& each : cases) EXPECT_EQ(each.written, each.expected);
}

TEST(Records, TellOfEachStatus) {
  Written written;
  const BattleCard* card = written.card();
  const auto start = [&](eStatus status) {
    return BattlePlayTargetCardEffectStart(card, card, {}, KindOf(status).play, 0, 0);
  };
  // KindsWithout names the statuses for which the condition is false, so an empty string means
  // that each of them writes a line at its start.
  EXPECT_EQ(KindsWithout([&](eStatus status) { return !written.Of(start(status)).empty(); }), "");
  EXPECT_EQ(KindsWithout([&](eStatus status) {
              return !written.Of(BattlePlayTargetCardEffectEnd(card, {}, KindOf(status).play, 0, 0)).empty();
            }),
            "DisableActionTrap Ability_OnHealATUp Trans ");  // the last ends with a death, which has its own line
  EXPECT_EQ(KindsWithout([&](eStatus status) {
              NotingCard shown;
              start(status).DoPlayTargetCard(shown);
              return !shown.Take().empty();
            }),
            "");
}

TEST(Records, ShowThemselvesOnTheirCard) {
  NotingCard shown;
  // The comma plays the record first and then takes the notes, which leaves the card empty for the
  // next one.
  const auto show = [&](const BattlePlayTargetCard& record) { return record.DoPlayTargetCard(shown), shown.Take(); };
  // Here the records do without cards: what is shown depends on the kind and the values alone.
  const auto start = [&](Battle::eEffectType type, int v1, int v2 = 0) {
    return show(BattlePlayTargetCardEffectStart(nullptr, nullptr, {}, type, v1, v2));
  };
  const auto end = [&](Battle::eEffectType type, int v1) {
    return show(BattlePlayTargetCardEffectEnd(nullptr, {}, type, v1, 0));
  };
  EXPECT_EQ(start(AT, 30, 11), "SetChangeATBegin 30 True True");
  EXPECT_EQ(start(Ability_SmashChangeATAct, 5), "SetChangeATBegin 5 True False");
  EXPECT_EQ(start(RateSpAct, 5, static_cast<int>(eApply::IgnoredByAll)), "SetRateSpAct 5");  // refused or not
  EXPECT_EQ(start(InverseAG, 0), "SetInverseAG");
  EXPECT_EQ(start(InverseAG, 3), "");
  EXPECT_EQ(start(Heal_ByDrainTarget, 5, 9), "SetDrainHP_Target_InverseToHeal 5 9");
  EXPECT_EQ(start(DecHP, 5, 9), "");
  EXPECT_EQ(end(AG, 20), "SetChangeAGEnd -20");
  // With HP the end of Rebirth is shown as a recovery of that amount; with 0 nothing is.
  EXPECT_EQ(end(Rebirth, 0), "");
  EXPECT_EQ(end(Rebirth, 350), "SetRecovery 350");
  EXPECT_EQ(end(ChangeAttribute, 4), "SetAttribute BLUE False");
  EXPECT_EQ(show(BattlePlayTargetCardEffectDecHP(nullptr, {}, ReflectionDamage, 9, 4, false)),
            "SetDamage ReflectionDamage 9 4");
  EXPECT_EQ(show(BattlePlayTargetCardEffectDecHP(nullptr, {}, CurseDamage, 9, 4, false)), "SetCurseDamage 9 4");
  EXPECT_EQ(show(BattlePlayTargetCardDead(nullptr, {}, Victim, eApply::IgnoredByTrans)),
            "SetImmediateDeathOrVictim IgnoredByTrans");
  EXPECT_EQ(show(BattlePlayTargetCardEffectCancel(nullptr, true, CancelStatusNone, 0, 0)), "SetCancelStatus");
  EXPECT_EQ(show(BattlePlayTargetCardEffectApplyState(nullptr, {}, AttackDamage, eApply::Target, 0, {})),
            "SetTargetAct");
}

// ---- Steps that are shown together.

namespace {
using eTogether = BattlePlayBlock::eTogether;
// Steps add their name to shown and return the seconds they want. They hold a pointer to this
// object, so it must stay where it is until they have been played.
struct Steps {
  void Add(std::string name, float seconds, eTogether together = eTogether::No, int depth = 0) {
    steps.push_back(
        {[this, name, seconds](IBattleLogPlayBlockPlayer&, bool&) { return shown += name, seconds; }, together, depth});
  }
  // One call after the other: what each showed and how long it wants to wait.
  std::string Play() {
    BattlePlayBlockGroup group(steps);
    NotingStage stage;
    std::string text;
    bool isOver = false, scaled = true;
    while (!isOver) {
      // Set back before each call, so a call that sets no wait can't show the one before.
      float wait = 0;
      isOver = group.Play(&stage, scaled, wait);
      text += Format("{0}:{1} ", std::exchange(shown, {}), static_cast<int>(wait * 10));
    }
    return text;
  }
  std::vector<BattlePlayBlock> steps;
  std::string shown;
};
}  // namespace

TEST(ReplaySteps, OfOneDepthAreShownTogether) {
  using enum eTogether;
  Steps blows;
  // a and b share depth 0 and are shown in one call that waits for the longer, 0.8. Then comes c,
  // deeper by two, and the reflection follows after the blows although it was added before c.
  blows.Add("a", 0.3f, WithTargets);
  blows.Add("R", 0.5f, WithReflections, 1);
  blows.Add("c", 0.2f, WithTargets, 2);
  blows.Add("b", 0.8f, WithTargets);
  EXPECT_EQ(blows.Play(), "ab:8 c:2 R:5 ");  // nothing at depth 1, so no wait there

  // The second reflection joins the first across the plain step between them, and the wait is the
  // longer one, 0.3.
  Steps mixed;
  mixed.Add("R", 0.1f, WithReflections);
  mixed.Add("n", 0.2f);
  mixed.Add("r", 0.3f, WithReflections);  // goes back to the first
  mixed.Add("m", 0.4f);
  EXPECT_EQ(mixed.Play(), "Rr:3 n:2 m:4 ");

  Steps apart;
  apart.Add("n", 0.1f);
  apart.Add("t", 0.2f, WithTargets);
  apart.Add("m", 0.3f);
  apart.Add("R", 0.4f, WithReflections);
  apart.Add("o", 0.5f);
  EXPECT_EQ(apart.Play(), "n:1 t:2 m:3 R:4 o:5 ");

  // a asks for no wait, so the same call runs on to the delay and returns its 0.5.
  Steps plain;
  plain.Add("a", 0);
  plain.steps.push_back(BattlePlayBlock::Delay(0.5f));
  plain.Add("b", 1);
  EXPECT_EQ(plain.Play(), "a:5 b:10 ");
}

// ---- The log as a page.

TEST(DebugLog, IsAWebPage) {
  struct Page final : IDebugBattleLog {
    void Log(std::string_view line) override { text += std::string(line) + "\n"; }
    std::string_view htmlTitle() const override { return "TITLE"; }
    std::string text;
  } page;
  Duel duel({.at = 600, .ag = 200}, {.hp = 500});
  duel.Log(nullptr, &page);
  // Only the beginning of the head and everything from the article on are compared; what lies
  // between is left open.
  EXPECT_EQ(page.text.substr(0, 58), "<! doctype=\"html\">\n<html>\n<head>\n<title>TITLE</title>\n<met");
  const size_t body = page.text.find("<article>");
  // The lines are those of the first log test, but here the rule keeps its full length and the
  // colour is written as a font tag.
  EXPECT_EQ(page.text.substr(body),
            "<article>\n[BattleDLL version 12.1]\n\nBattleMode: ARENA\n\n<a name=\"Top\"></a>\n"
            "<span class=\"debugInfo\">RandomSeed(1) RoundCount(1) WinnerTeam(0) ClearStar(3)</span>\n<br>\n\n\n"
            "<br><a name=\"Round1\"></a>\n<span class=\"roundInfo\">Round 1 : TurnCount(1) WinnerTeam(0) " +
                std::string(39, '=') + "</span>\n<pre>\n" + c_line + "\nTURN1\n" + c_line + "\nSTART PHASE\n" + c_line +
                "\nACTION PHASE\n" + c_line + "\nBTLOG_00114(" + c_left + ", SKILL)\nBTLOG_00119(" + c_right +
                ", <font color=red>500</font>)\nBTLOG_00108(" + c_right + ", 500, 0)\nBTLOG_00138(" + c_right +
                ")\nBTLOG_00164(" + c_right +
                ", )\n</pre>\n\n<br>\n<span class=\"debugInfo\">Game Over! - WinnerTeam(0) ClearStar(3)</span>\n"
                "<a href=\"#Top\">▲ TOP</a>\n</article>\n</section>\n</body>\n</html>\n");
}
