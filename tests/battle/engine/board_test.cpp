#include "TestActs.h"
#include "battle/engine/skill/BattlePlayApply.h"

using enum Card::eAttributeType;
using eSub = Skill::eSkillFuncStatusSubType;

namespace {
std::string Place(const BattleCard* card) {
  return card ? Places({const_cast<BattleCard*>(card)}) : "nobody";
}

// Everybody who would act now, one after the other.
std::string Order(TestBoard& board, bool bDescending = true) {
  CardList acted;
  int fallen = -1;
  const int step = board.teams.BeginActingStep();
  while (BattleCard* card = board.teams.GetTopAGCard(bDescending, step, fallen)) {
    card->lastActingStep = step;
    acted.push_back(card);
  }
  return Places(acted) + (fallen >= 0 ? Format(" team {0}", fallen) : "");
}

BattleCard* Summon(TestBoard& board, int team, int cell) {
  BattleCard* token = board.teams.CreateToken(*board.teams.GetTeam(team), eBattleCardType::Familia, 1, 1);
  board.teams.GetDeck(team)->GetCell(cell)->SetCard(token);
  return token;
}
}  // namespace

TEST(ActingOrder, FollowsAGThenTeamThenCell) {
  TestBoard board({{0, {.ag = 50}}, {2, {.ag = 50}}, {5, {.ag = 90}}}, {{0, {.ag = 50}}, {8, {.ag = 10}}});
  EXPECT_EQ(Order(board), "L5 L0 L2 R0 R8");
  EXPECT_EQ(Order(board, false), "R8 L0 L2 R0 L5");
  // Below 0 all are equally slow.
  for (BattleCard* card : {&board.R(8), &board.L(2)})
    card->AddChange({}, {.stat = BattleCard::eStatType::AG, .delta = -60, .bUp = false, .cntTurn = 3}, board.at);
  EXPECT_EQ(Order(board, false), "L2 R8 L0 R0 L5");
}

TEST(ActingOrder, KnowsSummonedCardsButNoDeadOnes) {
  TestBoard board({{0, {}}}, {{0, {}}, {1, {.ag = 300}}});
  Summon(board, 0, 4);
  board.R(1).SetForceDeath(nullptr, false, board.at);
  EXPECT_EQ(Order(board), "L0 L4 R0");
  board.L(0).SetForceDeath(nullptr, false, board.at);
  EXPECT_EQ(Order(board), "L4 R0");  // it still acts, though its team has fallen
  EXPECT_EQ(board.teams.GetAllDeadTeamIndex(), 0);
  board.L(4).SetForceDeath(nullptr, false, board.at);
  EXPECT_EQ(Order(board), " team 0");
}

TEST(Rows, CloseUpWithTheLivingInFront) {
  const struct {
    const char* before;  // L a living card, D a dead one, from front to back
    const char* after;
  } cases[] = {{"L  ", "L  "}, {" L ", "L  "}, {"D L", "LD "}, {"DDL", "LDD"}, {"DLL", "LLD"}, {"LDL", "LLD"},
               {" DL", "LD "}, {"  D", "D  "}, {"L L", "LL "}, {"D  ", "D  "}, {"LLD", "LLD"}};
  for (const auto& each : cases) {
    SCOPED_TRACE(each.before);
    TestBoard::Cards cards{{0, {}}};
    for (int row = 0; row < 3; ++row)
      if (each.before[row] != ' ') cards[row * 3 + 1] = {};
    TestBoard board(cards, {{0, {}}});
    for (int row = 0; row < 3; ++row)
      if (each.before[row] == 'D') board.L(row * 3 + 1).SetForceDeath(nullptr, false, board.at);
    EXPECT_EQ(board.teams.CheckShiftRow(), std::string_view(each.before) != each.after);
    std::string after;
    for (int row = 0; row < 3; ++row) {
      const BattleCard* card = board.teams.GetDeck(0)->GetCard(row, 1);
      after += !card ? ' ' : card->isAlive() ? 'L' : 'D';
      if (card) EXPECT_EQ(card->rowIndex(), row);
    }
    EXPECT_EQ(after, each.after);
  }
}

TEST(Counterattacks, AnswerEachHit) {
  ActBoard board({{1, {.hp = 200, .skill = {{{.times = 2, .range = Skill::eRangeType::ABS_OTHER_ALL}}}}}, {2, {}}},
                 {{0, {}}, {1, {.at = 50}}, {2, {}}});
  for (const int cell : {1, 2}) board.R(cell).AddStatus(eStatus::Counter, {}, {.val = 1000}, 3, board.at);
  board.Acts(board.L(1));
  EXPECT_EQ(board.teams.PlayCounterAttack(board.phase, board.L(1)), -1);
  // R1 takes 2 x 50, R2 the rest, once more than needed.
  EXPECT_EQ(board.News(),
            "R1 strikes back\n  L1 CounterDamage 200>150\n  L1 CounterDamage 150>100\n"
            "R2 strikes back\n  L1 CounterDamage~ 100>0\n  L1 CounterDamage 0>0\n");
  board.teams.ResetCounterAttackRecvDamgeCount();
  EXPECT_EQ(board.teams.PlayCounterAttack(board.phase, board.L(2)), -1);
  EXPECT_EQ(board.News(), "");
  for (const int cell : {0, 1, 2}) board.R(cell).SetForceDeath(nullptr, false, board.at);
  EXPECT_EQ(board.teams.PlayCounterAttack(board.phase, board.L(2)), 1);
}

TEST(Decks, OfManyColoursWaitForTheirSpecialSkills) {
  const struct {
    std::vector<Card::eAttributeType> colours;
    int more;
  } cases[] = {{{RED, RED, NONE}, 0}, {{RED, BLUE, BLUE}, 1}, {{RED, GREEN, BLACK, BLUE, NONE}, 3}, {{NONE, NONE}, 0}};
  for (const auto& each : cases) {
    TestBoard::Cards cards;
    for (const auto colour : each.colours)
      cards[static_cast<int>(cards.size())] = {.attr = colour, .spGauge = cards.empty() ? 4 : 0};
    TestBoard board(cards, {{0, {}}});
    EXPECT_EQ(board.teams.GetDeck(0)->addSpecialGauge(), each.more);
    EXPECT_EQ(board.L(0).currSpGauge(), 4 + each.more);
    EXPECT_EQ(board.L(1).currSpGauge(), -1);
  }
}

TEST(CellStatuses, AreGivenAnewEachTurn) {
  ActBoard board({{0, {}}, {1, {}}}, {{0, {}}});
  const TestSkillFunc func({});
  BattleDeckCell& cell = *board.teams.GetDeck(0)->GetCell(0);
  const auto lay = [&](eSub sub, int turns, int val) {
    return cell.AddFieldStatusEffect({sub, nullptr, &func, turns, val, val > 0, 3});
  };
  EXPECT_FALSE(lay(eSub::FieldCell_ATTACK, 9, 10));
  EXPECT_FALSE(lay(eSub::CHG_AT, 1, 5));
  EXPECT_TRUE(lay(eSub::FieldCell_ATTACK, 0, 20));  // in its place
  const auto turn = [&] {
    int fallen = -1;
    board.teams.FieldStatusEffectApply(board.phase, fallen);
    auto* ends = board.teams.arena().new_object<BattlePlaySkillEffectEnd>(board.teams.arena());
    board.teams.FieldStatusEffect_DecTurnCount(*ends);
    board.phase.AddActData(ends);
    return board.News() + ActBoard::Fallen(fallen);
  };
  EXPECT_EQ(turn(),
            "all\n  cell L0 2 FieldCell_ATTACK 20\n  L0 AttackDamage 1000>980\n"
            "  cell L0 2 CHG_AT 5\n  L0 AT 5 10 [1: 5 for 3]\n"
            "all\n  cell L0 3 FieldCell_ATTACK 20\n");
  board.L(0).SetForceDeath(nullptr, false, board.at);
  EXPECT_EQ(turn(), "all\n  cell L0 3 CHG_AT 5\n");  // a dead card gets nothing, but the turns go by
  EXPECT_FALSE(cell.isExistFieldStatusEffect());
}

TEST(CellStatuses, TellTheFirstTeamThatFalls) {
  ActBoard board({{0, {.hp = 10}}}, {{0, {.hp = 10}}});
  const TestSkillFunc func({});
  for (const int team : {0, 1})
    board.teams.GetDeck(team)->GetCell(0)->AddFieldStatusEffect(
        {eSub::FieldCell_ATTACK, nullptr, &func, 3, 50, true, 3});
  Summon(board, 0, 5);
  int fallen = -1;
  board.teams.FieldStatusEffectApply(board.phase, fallen);
  EXPECT_EQ(fallen, 0);
  EXPECT_TRUE(board.R(0).isAlive());
}

// Poison forgets summoned cards, burst counts them.
TEST(Countdowns, DisagreeAboutWhoSurvives) {
  ActBoard board({{0, {.hp = 10}}}, {{0, {.hp = 10}}});
  Summon(board, 0, 8);
  for (BattleCard* card : {&board.L(0), &board.R(0)}) card->AddStatus(eStatus::Burst, {}, {.val = 50}, 3, board.at);
  BattlePlaySkillEffectEnd record(board.teams.arena());
  int fallen = -1;
  board.teams.Burst_DecTurnCount(record, fallen);
  EXPECT_EQ(fallen, 1);
  fallen = -1;
  board.teams.Poison_DecTurnCount(record, fallen);
  EXPECT_EQ(fallen, 0);
}

// Whom a neighbour's burst kills later still stood after its own countdown.
TEST(Countdowns, LetTheOtherTeamBurstWhenSomebodyFellLater) {
  ActBoard board({{0, {.hp = 10}}, {1, {.hp = 10}}}, {{0, {.hp = 10}}});
  for (BattleCard* card : {&board.L(1), &board.R(0)}) card->AddStatus(eStatus::Burst, {}, {.val = 50}, 3, board.at);
  BattlePlaySkillEffectEnd record(board.teams.arena());
  int fallen = -1;
  board.teams.Burst_DecTurnCount(record, fallen);
  EXPECT_TRUE(board.L(0).isDead() && board.L(1).isDead());
  EXPECT_TRUE(board.R(0).isDead());
  EXPECT_EQ(fallen, 1);
}

TEST(RoundClear, MakesTheWinnerReadyForTheNextDeck) {
  const TestFunc aura{.type = Skill::eSkillFuncEffectType::AURA, .subType = static_cast<int>(eSub::SHIELD)};
  ActBoard board({{0, {}}, {3, {.skill = {{aura}}}}}, {{0, {}}});
  BattleCard& dead = board.L(0);
  BattleCard& singer = board.L(3);
  board.Acts(singer);
  Summon(board, 0, 1);
  dead.SetForceDeath(nullptr, false, board.at);
  singer.SetEffectDamage({}, {Battle::eEffectType::DecHP}, 100, board.at);
  board.turn.PlayPhase<BattlePlayPhaseStart>(board.teams, board.ascendingAG_RemainTurn);
  const int before = board.turn.lastPhase()->actCount();
  board.teams.SetRoundClear(0, board.turn);
  const auto& records = board.turn.lastPhase()->actData();
  EXPECT_EQ(DumpRecords(std::span(records).subspan(before)),
            "all\n  round clear team 0, 1 summoned, cancelled True, shifted True\n");
  EXPECT_EQ(Place(&singer), "L0");
  EXPECT_EQ(Place(&dead), "L3");
  EXPECT_EQ(board.teams.GetDeck(0)->GetCard(1), nullptr);
  EXPECT_FALSE(singer.isStateAura());
  EXPECT_EQ(singer.currHP(), 900);
  const int after = board.turn.lastPhase()->actCount();
  board.teams.SetRoundClear(0, board.turn);
  EXPECT_EQ(board.turn.lastPhase()->actCount(), after);  // nothing left to do
}
