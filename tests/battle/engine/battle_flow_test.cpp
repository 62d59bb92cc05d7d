/*
 * Fights whole battles with small decks and checks how they end and what the rounds, snapshots and
 * recordings keep of them. A battle is fought to its end while it is constructed, so a test first
 * prepares tables and decks and then looks at the result. The seeds are fixed, so the results can
 * be stated exactly. The default card has 1000 HP and 100 attack, which the numbers below build
 * on.
 */
#include <gtest/gtest.h>

#include "RecordDump.h"
#include "TestTables.h"
#include "battle/engine/card/BattleCard.h"
#include "util/Format.h"
#include "util/RandomUtil.h"

using eCond = Battle::eClearCondType;
using eMode = Battle::eModeType;
using enum Skill::eSkillFuncEffectType;

namespace {
// Two of these can't bring each other down, so a battle between them runs out of turns.
const TestCard c_peaceful{.hp = 9000, .at = 0};

// Hands out pointers into its own list, so it has to live as long as they are used; the index
// isn't checked.
struct StarTable final : IMasterDataStageStarCond {
  explicit StarTable(std::vector<TestStarCond> conditions) : conds(std::move(conditions)) {}
  int GetPID() const override { return 1; }
  int GetCondCount() const override { return static_cast<int>(conds.size()); }
  const IMasterDataStarCond* GetCond(int i) const override { return &conds[i]; }
  std::vector<TestStarCond> conds;
};

struct Fight {
  // The tables are declared before the decks, because the initialisers of the decks already enter
  // cards in them.
  explicit Fight(const TestCard& leftCard = {}, const TestCard& rightCard = {})
      : left(TestTables::Deck({tables.Add(leftCard)})), right(TestTables::Deck({tables.Add(rightCard)})) {
    left.deckName = "WE";
    right.deckName = "THEY";
  }
  BattlePlay Play(eMode mode = eMode::ARENA) const { return {mode, tables, left, right, {.seed = 1}}; }
  // The stage lives only until this returns, so the battle may use it during its construction and
  // no longer. An id in npcs that the tables don't know is allowed.
  BattlePlay Play(const std::vector<int>& npcs, const IMasterDataStageStarCond* stars = nullptr) const {
    const TestStage stage(npcs, stars);
    return {eMode::NORMAL_DUNGEON, tables, left, &stage, {.seed = 1}};
  }
  TestTables tables;
  BattleDeckInfo left;
  BattleDeckInfo right;
};

std::string Outcome(const BattlePlay& battle) {
  return Format("winner {0} after {1} of {2} rounds, {3} turns, {4} stars", battle.winnerTeamIndex(),
                battle.roundCount(), battle.roundCountMax(), battle.totalTurnCount(), battle.clearStarCount());
}
}  // namespace

TEST(BattleFlow, WithoutAWinnerEndsAfterTwentyTurns) {
  const Fight fight(c_peaceful, c_peaceful);
  const BattlePlay arena = fight.Play();
  EXPECT_EQ(Outcome(arena), "winner -1 after 1 of 1 rounds, 20 turns, 0 stars");
  // The maximum counts one past the last turn fought: 21 after 20, and 3 after 2 in the next test.
  EXPECT_EQ(arena.GetRound(0)->turnCountMax(), 21);
  EXPECT_EQ(arena.GetWinnerName(), "");
  EXPECT_EQ(arena.drawReason(), 0);
  // These two modes leave no draw. The second team wins, and the reason is kept beside the winner.
  for (const eMode mode : {eMode::WAR, eMode::TOURNAMENT}) {
    const BattlePlay decided = fight.Play(mode);
    EXPECT_EQ(Outcome(decided), "winner 1 after 1 of 1 rounds, 20 turns, 0 stars");
    EXPECT_EQ(decided.drawReason(), 4);
    EXPECT_EQ(decided.GetWinnerName(), "THEY");
  }
}

TEST(BattleFlow, EndsInTheMomentATeamHasFallen) {
  const Fight fight({.at = 500}, {.hp = 900});
  const BattlePlay battle = fight.Play();
  EXPECT_EQ(Outcome(battle), "winner 0 after 1 of 1 rounds, 2 turns, 3 stars");
  EXPECT_EQ(battle.GetRound(0)->turnCountMax(), 3);
  EXPECT_EQ(battle.GetRound(0)->GetTurnData(0)->phaseCount(), 3);
  EXPECT_EQ(battle.GetRound(0)->GetTurnData(1)->phaseCount(), 2);  // no end phase
  EXPECT_EQ(battle.GetWinnerName(), "WE");
}

// What was reserved for the turn's end is forgotten, and nothing is drawn for it.
TEST(BattleFlow, EndsBeforeCardsAreThrownTogether) {
  const TestFunc poison{.type = STATUS,
                        .subType = static_cast<int>(Skill::eSkillFuncStatusSubType::POISON),
                        .val = 105000,
                        .params = {3}};
  const TestFunc shuffle{.type = CHANGE_POS, .subType = 1, .range = Skill::eRangeType::ABS_SELF_ALL};
  Fight fight({.skill = {{poison, shuffle}}}, {.at = 0});
  // A second card, so that the shuffle has something to move. The poison is far above the 1000 HP
  // and kills at the end of the first turn.
  fight.left.deckCards[1] = fight.left.deckCards[0];
  EXPECT_EQ(Outcome(fight.Play()), "winner 0 after 1 of 1 rounds, 1 turns, 3 stars");
  EXPECT_EQ(RandomUtil::Tally().draws, 0u);
}

TEST(BattleFlow, IsADrawWhenBothFallTogether) {
  Fight fight;
  // Strikes both teams in the same step, and neither card outlives it.
  fight.left.deckSkillPID = fight.tables.Add(TestDeckSkill{
      .type = Skill::eDeckSkillEffectType::DAMAGE, .val = 101000, .team = Skill::eDeckSkillRangeType::BOTH});
  fight.left.deckSkillLevel = fight.left.deckSkillActiveTurn = 1;
  EXPECT_EQ(Outcome(fight.Play()), "winner -1 after 1 of 1 rounds, 1 turns, 0 stars");
}

TEST(BattleFlow, LeadsFromDeckToDeck) {
  Fight fight({.hp = 1000, .at = 1000, .ag = 50});
  const auto npc = [&](const TestCard& card) {
    BattleDeckInfo deck = TestTables::Deck({fight.tables.Add(card)});
    return fight.tables.Add(deck);
  };
  const int weak = npc({.hp = 10, .at = 30}), strong = npc({.at = 2000});
  // Each gets in one hit before it falls; HP isn't restored in between.
  const BattlePlay won = fight.Play({weak, weak, weak});
  EXPECT_EQ(Outcome(won), "winner 0 after 3 of 3 rounds, 3 turns, 3 stars");
  std::vector<int> hp;
  for (int i = 0; i < 3; ++i)
    hp.push_back(won.GetRound(i)->GetStartDeck()->GetTeamDeck(0)->GetCell(0)->stateData()->currHP);
  // A weak enemy takes 30, so each round starts with what the one before left.
  EXPECT_EQ(hp, (std::vector{1000, 970, 940}));
  EXPECT_EQ(won.GetRound(2)->rightDeckIndex, 2);
  EXPECT_EQ(won.teamList().GetTeam(1)->currDeckIndex(), 2);  // the last one stays on the board

  const BattlePlay lost = fight.Play({weak, strong, weak});
  EXPECT_EQ(Outcome(lost), "winner 1 after 2 of 3 rounds, 2 turns, 3 stars");
  EXPECT_EQ(lost.GetWinnerName(), "ENEMY");
  // The id 99 is in no table: its round is left out and the maximum drops to 2.
  EXPECT_EQ(Outcome(fight.Play({weak, 99, weak})), "winner 0 after 2 of 2 rounds, 2 turns, 3 stars");  // one is missing

  Fight stuck(c_peaceful);
  const int other = stuck.tables.Add(TestTables::Deck({stuck.tables.Add(c_peaceful)}));
  // A draw in the first round ends the battle; the second deck is never met.
  EXPECT_EQ(Outcome(stuck.Play({other, other})), "winner -1 after 1 of 2 rounds, 20 turns, 0 stars");
}

TEST(BattleFlow, AgainstNobodyIsWonAtOnce) {
  const Fight fight;
  // The type has to be spelled out: a bare {} would pick the overload with the mode.
  EXPECT_EQ(Outcome(fight.Play(std::vector<int>{})), "winner 0 after 1 of 1 rounds, 1 turns, 3 stars");
  // Here the stage is an id, 7, that the tables don't have, and it counts as a stage without
  // enemies.
  EXPECT_EQ(Outcome(BattlePlay(eMode::NORMAL_DUNGEON, fight.tables, fight.left, 7, {.seed = 1})),
            "winner 0 after 1 of 1 rounds, 1 turns, 3 stars");
  EXPECT_EQ(Outcome(BattlePlay(eMode::ARENA, fight.tables, {}, fight.right, {.seed = 1})),
            "winner 1 after 1 of 1 rounds, 1 turns, 3 stars");
}

TEST(Stars, AreEarnedByConditions) {
  TestTables tables;
  const int fighter = tables.Add(TestCard{.at = 500, .rarity = Card::eRarityType::SR});
  const int victim = tables.Add(TestCard{.hp = 100, .at = 0, .rarity = Card::eRarityType::UC});
  const int enemy = tables.Add(TestCard{.hp = 900, .at = 100, .ag = 200});
  const BattleDeckInfo left = TestTables::Deck({victim, victim, fighter});
  const std::vector<int> npcs{tables.Add(TestTables::Deck({enemy}))};
  // Two turns, in which the enemy kills the two victims; then it falls.
  const struct {
    eCond type;
    int value;
    bool isEarned;
  } cases[] = {
      {eCond::DefeatAllEnemy, 0, true},
      {eCond::AliveTillTurnN, 2, true},
      {eCond::AliveTillTurnN, 3, false},
      {eCond::StageClearWithinTurnN, 2, true},
      {eCond::StageClearWithinTurnN, 1, false},
      {eCond::StageClearLessThanDeadCardN, 2, true},
      {eCond::StageClearLessThanDeadCardN, 1, false},
      {eCond::UseLessThan_Card_N, 3, true},
      {eCond::UseLessThan_Card_N, 2, false},
      {eCond::UseLessThan_Above_UC_Card_N, 2, false},
      {eCond::UseLessThan_Above_R_Card_N, 1, true},
      {eCond::UseLessThan_Above_R_Card_N, 0, false},
      {eCond::UseLessThan_Above_SR_Card_N, 0, false},
      {eCond::UseLessThan_Above_UR_Card_N, 0, true},
      {static_cast<eCond>(99), 0, false},
  };
  // The limits include the number itself: with two dead, 2 is met and 1 isn't. The rarity
  // conditions count the named rarity and those above it, so SR finds the one SR card and UR none.
  // An unknown type earns nothing.
  for (const auto& each : cases) {
    // The first star is for nothing: without any there would be one all the same.
    const StarTable stars({{eCond::DefeatAllEnemy, 0}, {each.type, each.value}});
    const TestStage stage(npcs, &stars);
    const BattlePlay battle(eMode::NORMAL_DUNGEON, tables, left, &stage, {.seed = 1});
    // Stops the test at once if the course of the battle has changed, since the expected values
    // rest on these two turns and two deaths.
    ASSERT_EQ(battle.totalTurnCount(), 2);
    EXPECT_EQ(battle.clearStarCount(), each.isEarned ? 2 : 1) << static_cast<int>(each.type) << " " << each.value;
  }
  // Neither can be met, yet a win keeps one star.
  const StarTable none({{eCond::StageClearWithinTurnN, 0}, {eCond::UseLessThan_Card_N, 0}});
  const TestStage stage(npcs, &none);
  EXPECT_EQ(BattlePlay(eMode::NORMAL_DUNGEON, tables, left, &stage, {.seed = 1}).clearStarCount(), 1);
}

TEST(ServerResult, HoldsWhereItDiffers) {
  const struct {
    bool weWin;
    int winner, roundsMax, rounds, stars;
    bool isSame;
    int starsAfter;
  } cases[] = {
      {true, 0, 1, 1, 3, true, 3},  {true, 0, 1, 1, 2, false, 2},  {true, 0, 2, 1, 3, false, 3},
      {true, 0, 1, 2, 3, false, 3}, {true, 1, 1, 1, 1, false, 3},  {true, -1, 1, 1, 0, false, 3},
      {false, 1, 1, 1, 1, true, 3}, {false, 0, 1, 1, 2, false, 2},
  };
  for (const auto& each : cases) {
    SCOPED_TRACE(Format("{0} {1} {2} {3}", each.winner, each.roundsMax, each.rounds, each.stars));
    const Fight fight({.at = each.weWin ? 2000 : 0}, {.at = each.weWin ? 0 : 2000});
    BattlePlay battle = fight.Play();
    // Compares and then takes over the server's view. The winner is replaced whatever it was; the
    // stars only when the first team is the server's winner, as 2 instead of 3 in the second row.
    // For a lost battle the stars aren't compared either: 1 against 3 still agrees. The round
    // counts stay as they were fought.
    EXPECT_EQ(battle.ValidatePlayResult(each.winner, each.roundsMax, each.rounds, static_cast<uint8_t>(each.stars)),
              each.isSame);
    EXPECT_EQ(battle.winnerTeamIndex(), each.winner);
    EXPECT_EQ(battle.clearStarCount(), each.starsAfter);
    EXPECT_EQ(battle.roundCountMax(), 1);
    EXPECT_EQ(battle.roundCount(), 1);
  }
}

TEST(Snapshots, ShowTheBoardAsItWas) {
  // The left card strikes first: 1000, 600, 200, 0 on the right, while the left loses 10 in each
  // of the first two turns. In the third the right falls before its blow, hence 980 at the end.
  const Fight fight({.at = 400}, {.hp = 1000, .at = 10, .ag = 50});
  const BattlePlay battle = fight.Play();
  const BattlePlayRound& round = *battle.GetRound(0);
  const auto hp = [&](int turnNo, int team) {
    return round.GetTurnDeck(turnNo)->GetTeamDeck(team)->GetCell(0)->stateData()->currHP;
  };
  EXPECT_EQ(hp(0, 1), 1000);  // before the first is the first
  EXPECT_EQ(hp(1, 1), 1000);
  EXPECT_EQ(hp(2, 1), 600);
  EXPECT_EQ(hp(2, 0), 990);
  EXPECT_EQ(hp(3, 1), 200);
  EXPECT_EQ(hp(4, 1), 0);  // past the last: as it ended
  EXPECT_EQ(hp(99, 0), 980);
  const BattleTurnDeckList& first = *round.GetStartDeck();
  EXPECT_EQ(first.GetTeamDeadCardCount(1), 1);  // the dead are those of today
  EXPECT_EQ(first.GetTeamCardCount(1), 1);
  // There is no team 2, and the answer is 100 rather than a failure.
  EXPECT_EQ(first.GetTeamCardCount(2), 100);
  EXPECT_EQ(first.GetTeamDeck(0)->GetCell(1)->stateData(), nullptr);
  const BattleCard* card = battle.teamList().GetDeck(0)->GetCard(0);
  EXPECT_TRUE(first.IsExistCard(card));
  EXPECT_EQ(first.GetTeamDeck(0)->GetCardStat(card)->currHP, 1000);
  EXPECT_EQ(first.GetTeamDeck(1)->GetCardStat(card), nullptr);
}

// It holds for one turn, from the phase in which it began.
TEST(BattleFlow, CanTurnTheActingOrderRound) {
  const TestFunc aura{.type = AURA,
                      .subType = static_cast<int>(Skill::eSkillFuncStatusSubType::Aura_AscendingSortAG),
                      .range = Skill::eRangeType::ABS_SELF_ALL};
  const Fight fight({.ag = 90, .skill = {{aura}}}, {.hp = 9000, .at = 1, .ag = 10});
  const BattlePlay battle = fight.Play();
  // Phase 0 is the start of the turn, 1 the actions and 2 the end.
  const auto phase = [&](int turn, int i) {
    return DumpRecords(battle.GetRound(0)->GetTurnData(turn)->GetPhaseData(i)->actData());
  };
  const std::string hit = "R0 acts\n  ATTACK critical -1\n  own None other All\n    L0 AttackDamage ";
  EXPECT_EQ(phase(0, 0), "");
  // In the first turn L0 spends its action on entering the aura, and the order is the usual one,
  // 90 before 10.
  EXPECT_EQ(phase(0, 1),
            "L0 acts\n  AURA critical -1\n  own None other None\n    L0 AuraState 0 0\n" + hit + "1000>999\n");
  EXPECT_EQ(phase(0, 2), "");
  // From now on the aura plays in the start phase and L0 has no action, so only R0 strikes.
  EXPECT_EQ(phase(1, 0), "L0 acts\n  AURA critical -1\n  own All other None\n    - AscendingSortAG 1 0\n");
  EXPECT_EQ(phase(1, 1), hit + "999>998\n");
  EXPECT_EQ(phase(1, 2), "all\n  - AscendingSortAG end 0 0\n");
}

TEST(Recording, IsFoughtAgainToTheSameEnd) {
  Fight fight({.skill = {{{.range = Skill::eRangeType::ABS_OTHER_RND_1,
                           .rows = Skill::eRowFlag::Front_1 | Skill::eRowFlag::Front_2}},
                         600}},
              {.hp = 700, .ag = 120});
  fight.right.deckSkillPID = fight.tables.Add(TestDeckSkill{.type = Skill::eDeckSkillEffectType::HEAL_HP, .val = 50});
  fight.right.deckSkillLevel = 1;
  fight.right.deckSkillActiveTurn = 4;
  // Must outlive the first battle, which fills it through the pointer in its options.
  BattlePlayFileData record(eMode::ARENA, "123");
  const BattlePlay battle(eMode::ARENA, fight.tables, fight.left, fight.right, {.seed = 7, .savePlayData = &record});
  // Copied now, because the second battle leaves its own tally behind.
  const RandomTally tally = RandomUtil::Tally();
  EXPECT_GT(tally.draws, 0u);
  EXPECT_EQ(record.m_saveFileName, "ARENA_123");
  // All nine cells are recorded, those without a card as empty entries, so positions survive.
  EXPECT_EQ(record.m_teamData[0].m_deckData[0].m_cardData.size(), 9u);
  EXPECT_FALSE(record.m_teamData[0].m_deckData[0].m_cardData[4]);
  EXPECT_EQ(record.m_totalTurnCount, battle.totalTurnCount());
  // Only the tables and the record go in; the seed and the decks come out of the record.
  const BattlePlay again(fight.tables, record, {});
  EXPECT_EQ(DumpBattle(again), DumpBattle(battle));
  EXPECT_EQ(RandomUtil::Tally(), tally);
}
