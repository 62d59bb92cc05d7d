#include "TestActs.h"

using enum Card::eAttributeType;
using eRange = Skill::eRangeType;
using eRow = Skill::eRowFlag;
using eTerm = Skill::eTermType;
using enum Skill::eSkillFuncEffectType;

namespace {
constexpr auto Random(eRange side, int count) {
  return static_cast<eRange>(static_cast<int>(eRange::ABS) | static_cast<int>(side) | static_cast<int>(eRange::RND) |
                             count);
}

// Whom a function reaches when the card plays it, and how it aimed.
struct Search {
  Search(const TestBoard& board, const BattleCard& card, const TestFunc& func, const ICardTurnSkill* skill = nullptr)
      : function(func), cards(Places(board.teams.GetTargetCardList(card, skill, function, info))) {}
  TestSkillFunc function;
  TargetInfo info;
  std::string cards;
};
}  // namespace

TEST(TargetCells, LieWhereThePatternFalls) {
  const auto relative = [](eRange side) {
    return static_cast<eRange>(static_cast<int>(eRange::REL) | static_cast<int>(side) | static_cast<int>(eRange::ALL));
  };
  const eRange bothCriteria = static_cast<eRange>(192 + 32 + 12);
  const eRow frontRow = eRow::Front_1 | eRow::Front_2 | eRow::Front_3;
  const struct {
    int cell;
    eRange range;
    eRow rows;
    int team;
    eRow rowSelf, rowOther;
  } cases[] = {
      {0, relative(eRange::SELF), eRow::Middle_2, 0, eRow::Front_1, eRow::None},
      {0, relative(eRange::SELF), eRow::Back_3, 0, eRow::Middle_2, eRow::None},
      {0, relative(eRange::SELF), eRow::All, 0, eRow::Front_1 | eRow::Front_2 | eRow::Middle_1 | eRow::Middle_2,
       eRow::None},
      {0, relative(eRange::SELF), frontRow, 0, eRow::None, eRow::None},
      {3, relative(eRange::SELF), frontRow, 0, eRow::Front_1 | eRow::Front_2, eRow::None},
      {7, relative(eRange::SELF), frontRow, 0, eRow::Middle_1 | eRow::Middle_2 | eRow::Middle_3, eRow::None},
      {0, bothCriteria, eRow::Middle_2, 0, eRow::Front_1, eRow::None},
      {8, relative(eRange::OTHER), eRow::Middle_2 | eRow::Middle_3, 1, eRow::None, eRow::Middle_3},
      {2, relative(eRange::OTHER), frontRow, 1, eRow::None, eRow::Front_2 | eRow::Front_3},
      {7, relative(eRange::OTHER), frontRow, 1, eRow::None, frontRow},
      {0, eRange::ABS_OTHER_ALL, eRow::Back_2, 1, eRow::None, eRow::Back_2},
      {0, relative(eRange::BOTH), eRow::Middle_2, -1, eRow::Front_1, eRow::Middle_1},
      {0, eRange::ABS, eRow::All, -1, eRow::None, eRow::None},
  };
  TestBoard board({{0, {}}, {2, {}}, {3, {}}, {7, {}}, {8, {}}}, {{0, {}}});
  for (const auto& each : cases) {
    SCOPED_TRACE(Format("{0} from {1}: {2}", static_cast<int>(each.range), each.cell, each.rows));
    TargetInfo info;
    const CellList cells = board.teams.GetTargetCellList(board.L(each.cell), each.range, each.rows, info);
    EXPECT_EQ(info.teamIndex, each.team);
    EXPECT_EQ(info.rowSelf, each.rowSelf);
    EXPECT_EQ(info.rowOther, each.rowOther);
    // Empty cells are aimed at, too; the own ones come first.
    EXPECT_EQ(cells.Count(), Skill::GetTargetCellCount(each.rowSelf) + Skill::GetTargetCellCount(each.rowOther));
    if (each.rowSelf != eRow::None) EXPECT_EQ(cells[0]->teamIndex(), 0);
  }
}

TEST(TargetTerms, PickByWhatCardsAre) {
  TestBoard board({{0, {.hp = 100, .at = 50, .ag = 10, .cost = 1}},
                   {4, {.hp = 300, .at = 80, .ag = 30, .spGauge = 5, .cost = 2, .faction = Card::eFactionType::Titan}}},
                  {{2, {.hp = 200, .at = 80, .ag = 20, .cost = 2, .species = Card::eSpeciesType::Dragon}},
                   {8, {.hp = 400, .at = 20, .ag = 40, .spGauge = 2, .cost = 3}}});
  for (const eStatus status : {eStatus::Shield, eStatus::Poison})
    board.R(2).AddStatus(status, {}, {.val = 1}, 3, board.at);
  constexpr int c_shield = static_cast<int>(Skill::eSkillFuncStatusSubType::SHIELD);
  constexpr int c_burst = static_cast<int>(Skill::eSkillFuncStatusSubType::BURST);

  const struct {
    eTerm term;
    int value;
    const char* cards;
  } cases[] = {
      {eTerm::None, 0, "L0 L4 R2 R8"},
      {eTerm::AT_Max, 0, "L4"},  // as strong as R2, but team and cell come first
      {eTerm::AT_Min, 0, "R8"},
      {eTerm::AG_Max, 0, "R8"},
      {eTerm::AG_Min, 0, "L0"},
      {eTerm::HP_Max, 0, "R8"},
      {eTerm::HP_Min, 0, "L0"},
      {eTerm::Cost_Max, 0, "R8"},
      {eTerm::Cost_Min, 0, "L0"},
      {eTerm::SpGauge_Max, 0, "L4"},
      {eTerm::SpGauge_Min, 0, "L0"},
      {eTerm::AT_Over, 80, "L4 R2"},
      {eTerm::AT_Below, 50, "L0 R8"},
      {eTerm::AG_Over, 21, "L4 R8"},
      {eTerm::AG_Below, 20, "L0 R2"},
      {eTerm::HP_Over, 300, "L4 R8"},
      {eTerm::HP_Below, 200, "L0 R2"},
      {eTerm::Cost_Over, 2, "L4 R2 R8"},
      {eTerm::Cost_Below, 1, "L0"},
      {eTerm::SpGauge_Over, 2, "L4 R8"},
      {eTerm::SpGauge_Below, 4, "L0 R2 R8"},
      {eTerm::CardNumberByPID, board.R(8).PID(), "R8"},
      {eTerm::CardNumberByPID, 99, ""},
      {eTerm::CardClassByPID, board.L(4).PID(), "L4"},
      {eTerm::CardClassByPID, 99, ""},
      {eTerm::Species, static_cast<int>(Card::eSpeciesType::Dragon), "R2"},
      {eTerm::Species, 256 + static_cast<int>(Card::eSpeciesType::Hero), "L0 L4 R8"},  // only the low byte counts
      {eTerm::Faction, static_cast<int>(Card::eFactionType::Titan), "L4"},
      {eTerm::AT_Ascend_Max, 2, "R8 L0"},
      {eTerm::AT_Descend_Max, 3, "L4 R2 L0"},
      {eTerm::AG_Ascend_Max, 1, "L0"},
      {eTerm::AG_Descend_Max, 9, "R8 L4 R2 L0"},
      {eTerm::HP_Ascend_Max, 0, ""},
      {eTerm::HP_Descend_Max, 1, "R8"},
      {eTerm::SpGauge_Ascend_Max, 3, "L0 R2 R8"},
      {eTerm::SpGauge_Descend_Max, 1, "L4"},
      {eTerm::EffectSub_StatusCond, c_shield, "R2"},
      {eTerm::EffectSub_StatusCond, c_burst, ""},
      {eTerm::EffectSub_Status_AT_Max, c_shield, "R2"},
      {eTerm::EffectSub_Status_HP_Max, c_shield, "R2"},
      {eTerm::EffectSub_Status_AT_Min, c_shield, "L0"},  // the first one stays when no carrier beats it
      {eTerm::EffectSub_Status_AG_Max, c_burst, "L0"},
      {eTerm::Red_N_Over_Alive, 0, ""},
      {eTerm::HEAL_HP, 0, ""},
  };
  for (const auto& each : cases)
    EXPECT_EQ(
        Search(board, board.L(0), {.range = eRange::ABS_BOTH_ALL, .term = each.term, .termVal = each.value}).cards,
        each.cards)
        << EnumText(each.term) << " " << each.value;
  // From the other side its own cards come first, but ties are still decided by team and cell.
  EXPECT_EQ(Search(board, board.R(2), {.range = eRange::ABS_BOTH_ALL}).cards, "R2 R8 L0 L4");
  EXPECT_EQ(Search(board, board.R(2), {.range = eRange::ABS_BOTH_ALL, .term = eTerm::AT_Max}).cards, "L4");
}

TEST(TargetTerms, MeasureChangesAgainstWhatCardsCameWith) {
  TestBoard board({{0, {.hp = 200, .at = 100, .ag = 40}}, {1, {.hp = 1000, .at = 100, .ag = 40}}}, {{0, {}}});
  board.L(0).AddChange({}, {.delta = 30, .cntTurn = 3}, board.at);
  board.L(1).AddChange({}, {.stat = BattleCard::eStatType::AG, .delta = -10, .bUp = false, .cntTurn = 3}, board.at);
  for (const int cell : {0, 1}) board.L(cell).SetEffectDamage({}, {Battle::eEffectType::DecHP}, 100, board.at);
  const struct {
    eTerm term;
    int value;
    const char* cards;
  } cases[] = {
      {eTerm::AT_Delta_N_Over, 30, "L0"},        {eTerm::AT_Delta_N_Below, 0, "L1"},
      {eTerm::AT_Delta_N_Rate_Over, 1300, "L0"}, {eTerm::AT_Delta_N_Rate_Below, 1000, "L1"},
      {eTerm::AG_Delta_N_Over, 0, "L0"},         {eTerm::AG_Delta_N_Below, -10, "L1"},
      {eTerm::AG_Delta_N_Rate_Over, 751, "L0"},  {eTerm::AG_Delta_N_Rate_Below, 750, "L1"},
      {eTerm::HP_Delta_N_Over, -100, "L0 L1"},   {eTerm::HP_Delta_N_Below, -101, ""},
      {eTerm::HP_Delta_N_Rate_Over, 900, "L1"},  {eTerm::HP_Delta_N_Rate_Below, 500, "L0"},
  };
  for (const auto& each : cases)
    EXPECT_EQ(
        Search(board, board.L(0), {.range = eRange::ABS_SELF_ALL, .term = each.term, .termVal = each.value}).cards,
        each.cards)
        << EnumText(each.term) << " " << each.value;
}

TEST(TargetTerms, OfLaterFunctionsCanBeTheFirstOnes) {
  TestBoard board({{0, {}}}, {{0, {.at = 10}}, {1, {.at = 90}}});
  const TestFunc same{.range = eRange::ABS_OTHER_ALL, .term = eTerm::Same_Effect1};
  const auto reached = [&](eTerm firstTerm) {
    const TestSkillFunc first({.range = eRange::ABS_SELF_ALL, .term = firstTerm, .termVal = 50});
    CardRowSkill skill;
    skill.skillFuncs = {{&first, {}}};
    return Search(board, board.L(0), same, &skill).cards;
  };
  EXPECT_EQ(reached(eTerm::AT_Over), "R1");
  EXPECT_EQ(reached(eTerm::None), "R0 R1");
  EXPECT_EQ(reached(eTerm::Same_Effect1), "");
  EXPECT_EQ(Search(board, board.L(0), same).cards, "");  // an ability has no first function
}

TEST(TargetPicks, AreDrawnAmongCellsWithoutATerm) {
  TestBoard board({{0, {}}}, {{0, {}}, {1, {.attr = BLUE}}, {4, {}}, {8, {}}});
  const eRow line2 = eRow::Front_2 | eRow::Middle_2 | eRow::Back_2;
  {
    const ScriptedDraws draws{{4, 8}, {0, 7}};
    const Search two(board, board.L(0), {.range = Random(eRange::OTHER, 2)});
    EXPECT_EQ(two.cards, "R4 R0");  // in the order of the draws
    EXPECT_TRUE(two.info.isRandom);
  }
  {
    const ScriptedDraws draws{{2, 8}, {7, 7}};  // an empty cell, then the last one, which moved up
    EXPECT_EQ(Search(board, board.L(0), {.range = Random(eRange::OTHER, 2)}).cards, "R8");
  }
  {
    const ScriptedDraws draws{{0, 1}};  // the blue one is out of question, the empty cell behind isn't
    EXPECT_EQ(Search(board, board.L(0), {.range = Random(eRange::OTHER, 1), .rows = line2, .termAttr = RED}).cards,
              "R4");
  }
  const ScriptedDraws none{};
  const Search all(board, board.L(0), {.range = Random(eRange::OTHER, 3), .rows = line2});
  EXPECT_EQ(all.cards, "R1 R4");  // three of three
  EXPECT_TRUE(all.info.isRandom);
  const Search nobody(board, board.L(0), {.range = Random(eRange::OTHER, 1), .rows = eRow::Back_1 | eRow::Back_2});
  EXPECT_EQ(nobody.cards, "");
  EXPECT_FALSE(nobody.info.isRandom);  // nobody to find, nothing to miss
}

TEST(TargetPicks, AreDrawnAmongCardsWithATerm) {
  TestBoard board({{0, {}}}, {{0, {}}, {1, {.at = 10}}, {4, {}}, {8, {}}});
  {
    const ScriptedDraws draws{{2, 2}, {0, 1}};
    EXPECT_EQ(
        Search(board, board.L(0), {.range = Random(eRange::OTHER, 2), .term = eTerm::AT_Over, .termVal = 100}).cards,
        "R8 R0");
  }
  {
    const ScriptedDraws draws{{1, 3}};  // the term draws, and leaves nothing to pick from
    EXPECT_EQ(Search(board, board.L(0), {.range = Random(eRange::OTHER, 1), .term = eTerm::RandomPickOne}).cards, "R1");
  }
  const ScriptedDraws none{};
  EXPECT_EQ(Search(board, board.L(0), {.rows = eRow::Back_3 | eRow::Back_2, .term = eTerm::RandomPickOne}).cards, "R8");
}

TEST(Targets, OfARevivalAreDeadOrdinaryCards) {
  TestBoard board({{0, {.at = 5}}, {1, {}}, {2, {.at = 7}}}, {{0, {}}});
  const TestFunc revival{.type = RECOVERY, .range = eRange::ABS_SELF_ALL};
  EXPECT_EQ(Search(board, board.L(1), revival).cards, "");
  BattleCard* token = board.teams.CreateToken(*board.teams.GetTeam(0), eBattleCardType::Familia, 1, 1);
  board.teams.GetDeck(0)->GetCell(4)->SetCard(token);
  token->SetForceDeath(nullptr, false, board.at);
  EXPECT_EQ(Search(board, board.L(1), revival).cards, "");
  for (const int cell : {0, 2}) board.L(cell).SetForceDeath(nullptr, false, board.at);
  EXPECT_EQ(Search(board, board.L(1), revival).cards, "L0 L2");
  EXPECT_EQ(Search(board, board.L(1), {.range = eRange::ABS_SELF_ALL}).cards, "L1");
  EXPECT_EQ(Search(board, board.L(1), {.type = RECOVERY, .range = eRange::ABS_SELF_ALL, .term = eTerm::AT_Max}).cards,
            "L2");
  // Nobody among them has any HP.
  EXPECT_EQ(Search(board, board.L(1), {.type = RECOVERY, .range = eRange::ABS_SELF_ALL, .term = eTerm::HP_Min}).cards,
            "");
}

// Unlike the living, the dead are never missed.
TEST(Targets, OfARevivalAreDrawnAmongTheDead) {
  TestBoard board({{0, {}}, {1, {}}, {4, {}}, {8, {}}}, {{0, {}}});
  const TestFunc revival{.type = RECOVERY, .range = eRange::ABS_SELF_RND_1};
  board.L(4).SetForceDeath(nullptr, false, board.at);
  {
    const ScriptedDraws none{};
    EXPECT_EQ(Search(board, board.L(1), revival).cards, "L4");
  }
  board.L(8).SetForceDeath(nullptr, false, board.at);
  const ScriptedDraws draws{{1, 1}};
  EXPECT_EQ(Search(board, board.L(1), revival).cards, "L8");
}

TEST(Targets, AreOneForAUnitRange) {
  TestBoard board({{0, {}}}, {{3, {}}, {5, {}}});
  const Search found(board, board.L(0), {.range = eRange::ABS_OTHER_UNIT});
  EXPECT_EQ(found.cards, "R3");
  EXPECT_EQ(found.info.moveTargetCellIndex, 1);  // over all lines, so to the middle one
  EXPECT_EQ(Search(board, board.L(0), {.rows = eRow::Back_3 | eRow::Middle_3}).info.moveTargetCellIndex, 2);
  EXPECT_EQ(Search(board, board.L(0), {.range = eRange::ABS_BOTH_ALL}).info.moveTargetCellIndex, -1);
}

TEST(Conditions, DecideWhetherASkillIsPlayed) {
  TestBoard board({{0, {.hp = 300, .at = 50, .attr = RED}}, {1, {.attr = GREEN}}},
                  {{0, {.attr = RED}}, {1, {.attr = RED}}, {2, {.attr = BLUE}}});
  board.L(0).AddChange({}, {.delta = -80, .bUp = false, .cntTurn = 3}, board.at);
  const struct {
    eRange range;
    eTerm term;
    int value;
    bool isPlayed;
  } cases[] = {
      {eRange::NONE, eTerm::HP_Below, 0, true},
      {eRange::SELF_UNIT, eTerm::None, 0, true},
      {eRange::SELF_UNIT, eTerm::HP_Below, 300, true},
      {eRange::SELF_UNIT, eTerm::HP_Over, 301, false},
      {eRange::SELF_UNIT, eTerm::AT_Below, -30, true},  // here AT may be below 0
      {eRange::SELF_UNIT, eTerm::AT_Over, 0, false},
      {eRange::SELF_UNIT, eTerm::Red_N_Over_Alive, 0, false},
      {eRange::OTHER_ALL, eTerm::HP_Below, 9999, false},
      {eRange::OTHER_ALL, eTerm::Red_N_Over_Alive, 2, true},
      {eRange::OTHER_ALL, eTerm::Red_N_Over_Alive, 3, false},
      {eRange::SELF_ALL, eTerm::Green_N_Over_Alive, 1, true},
      {eRange::SELF_ALL, eTerm::Blue_N_Below_Alive, 0, true},
      {eRange::BOTH_ALL, eTerm::Red_N_Below_Alive, 2, false},
      {eRange::BOTH_ALL, eTerm::Red_N_Below_Alive, 3, true},
      {eRange::BOTH_ALL, eTerm::Black_N_Over_Alive, 1, false},
      {eRange::REL_OTHER_ALL, eTerm::Red_N_Below_Alive, 0, true},  // nobody is counted there
      {eRange::REL_OTHER_ALL, eTerm::Red_N_Over_Alive, 1, false},
  };
  for (const auto& each : cases)
    EXPECT_EQ(board.teams.CheckBehaviorTerm(
                  TestSkillFunc({.behaviorRange = each.range, .behaviorTerm = each.term, .behaviorVal = each.value}),
                  board.L(0)),
              each.isPlayed)
        << EnumText(each.range) << " " << EnumText(each.term) << " " << each.value;
}

TEST(Conditions, DecideWhetherAStatusIsInForce) {
  TestBoard board({{0, {.hp = 300}}}, {{0, {}}});
  const TestSkillFunc low({.activeTerm = eTerm::HP_Below, .activeVal = 300});
  const TestSkillFunc lower({.activeTerm = eTerm::HP_Below, .activeVal = 299});
  const TestSkillFunc always({});
  const TestSkillFunc same({.activeTerm = eTerm::Same_Effect1});
  const auto isActive = [&](const IMasterDataSkillFunc* first, const TestSkillFunc& status) {
    CardRowSkill skill;
    skill.skillFuncs = {{first, {}}};
    return BattleTeamList::CheckActiveTerm(&board.L(0), first ? &skill : nullptr, &status, status.GetActiveTermType());
  };
  EXPECT_TRUE(isActive(nullptr, low));
  EXPECT_FALSE(isActive(nullptr, lower));
  EXPECT_TRUE(isActive(nullptr, always));
  EXPECT_TRUE(isActive(&low, same));
  EXPECT_FALSE(isActive(&lower, same));
  EXPECT_TRUE(isActive(&always, same));
  EXPECT_FALSE(isActive(&same, same));
  EXPECT_FALSE(isActive(nullptr, same));
  EXPECT_FALSE(BattleTeamList::CheckActiveTerm(nullptr, nullptr, &always, eTerm::None));
}
