// Who a card is, how strong, whom a skill sees in it, and who comes first.
#include "TestBoard.h"

using eStat = BattleCard::eStatType;
using eGender = Skill::eGenderFlag;
using enum Card::eAttributeType;

TEST(BattleCard, IsMadeByExperienceOrByLevel) {
  TestBoard board({{0, {.hp = 700, .at = 50, .spGauge = 4}}}, {{0, {}}});
  BattleDeck& deck = *board.teams.GetDeck(0);
  const int pid = board.L(0).PID();
  struct Made {
    int level, exp, offset, limitBreaks;
    bool operator==(const Made&) const = default;
  };
  // A null card becomes all zeros, which no expected row equals, so a failed creation shows up as
  // a mismatch and not as a crash.
  const auto look = [](const BattleCard* card) {
    return card ? Made{card->level(), card->expTotal(), card->expOffset(), card->limitBreakCount()} : Made{};
  };
  // Three levels of 100 each.
  EXPECT_EQ(look(BattleCard::CreateByExp(deck, pid, 0, 2)), (Made{1, 0, 0, 2}));
  // Level 1 takes 100 of the 130, which leaves 30 towards the next.
  EXPECT_EQ(look(BattleCard::CreateByExp(deck, pid, 130, 2)), (Made{2, 130, 30, 2}));
  // Too much experience stops one short of the third level's end: 299 in all, 99 of them in that
  // level.
  EXPECT_EQ(look(BattleCard::CreateByExp(deck, pid, 5000, 2)), (Made{3, 299, 99, 2}));
  EXPECT_EQ(look(BattleCard::CreateByLevel(deck, pid, 2)), (Made{2, 100, 0, 255}));
  // A level the table doesn't have falls back to 1. A token refuses it instead and is null, as
  // checked at the end.
  EXPECT_EQ(look(BattleCard::CreateByLevel(deck, pid, 9)), (Made{1, 0, 0, 255}));
  for (const int unknown : {-1, 0, 99}) {
    EXPECT_EQ(BattleCard::CreateByExp(deck, unknown, 0, 0), nullptr);
    EXPECT_EQ(BattleCard::CreateByLevel(deck, unknown, 1), nullptr);
  }

  BattleTeam& team = *board.teams.GetTeam(0);
  BattleCard* token = BattleCard::CreateToken(team, BattleCard::eCardType::Familia, pid, 2);
  // A token has no experience even at level 2, where CreateByLevel gives 100.
  EXPECT_EQ(look(token), (Made{2, 0, 0, 255}));
  EXPECT_EQ(token->currHP(), 700);
  EXPECT_EQ(token->currSpGauge(), 4);
  EXPECT_FALSE(token->isAliveAsNormalCard());
  EXPECT_EQ(BattleCard::CreateToken(team, BattleCard::eCardType::Familia, pid, 9), nullptr);
}

TEST(BattleCard, TellsItsHPInShares) {
  const struct {
    int base, hp;
    int shown, perMille;
    float share;
  } cases[] = {{800, 900, 900, 1125, 1},
               {800, 200, 200, 250, 0.25f},
               {800, 12000, 9999, 12498, 1},
               {800, -5, 0, 0, 0},
               {0, 100, 100, 0, 0}};
  for (const auto& each : cases) {
    TestBoard board({{0, {.hp = each.base}}}, {{0, {}}});
    BattleCard& card = board.L(0);
    // Written straight into the state, so that values outside the range reach the getters. For
    // 12000 the HP is cut to 9999 first, and 9999 * 1000 / 800 gives 12498 with the fraction
    // dropped; the share stops at 1. A base of 0 yields 0 for both.
    SetState(card, &BattleCardState::currHP, each.hp);
    EXPECT_EQ(card.currHP(), each.shown);
    EXPECT_EQ(card.GetStatIntRateValue(eStat::HP), each.perMille);
    EXPECT_EQ(card.rateHP(), each.share);
  }
}

TEST(BattleCard, IsReachedAliveOrDeadByColourAndGender) {
  TestBoard board({{0, {}}}, {{0, {}}, {1, {.gender = Card::eGenderType::None}}});
  BattleCard& card = board.R(0);  // red and female
  EXPECT_TRUE(card.IsEnableSkillTarget(true, NONE, eGender::AllMask));
  EXPECT_TRUE(card.IsEnableSkillTarget(true, RED, eGender::Female));
  EXPECT_FALSE(card.IsEnableSkillTarget(true, BLUE, eGender::Female));
  EXPECT_FALSE(card.IsEnableSkillTarget(true, RED, eGender::Male));
  // Without a gender even the full mask misses it.
  EXPECT_FALSE(board.R(1).IsEnableSkillTarget(true, NONE, eGender::AllMask));
  card.AddAttribute({}, BLUE, 3);
  EXPECT_TRUE(card.IsEnableSkillTarget(true, BLUE, eGender::Female));

  // False asks for the dead, so a living card doesn't count.
  EXPECT_FALSE(card.IsEnableSkillTarget(false));
  card.SetForceDeath(nullptr, false, board.at);
  EXPECT_FALSE(card.IsEnableSkillTarget(true));
  EXPECT_TRUE(card.IsEnableSkillTarget(false));
  BattleCard* token = BattleCard::CreateToken(*board.teams.GetTeam(1), BattleCard::eCardType::Familia, card.PID(), 1);
  token->SetForceDeath(nullptr, false, board.at);
  // A dead token is no target, unlike the dead card above.
  EXPECT_FALSE(token->IsEnableSkillTarget(false));
}

TEST(BattleCard, EqualOnesStandInTheOrderOfTheBoard) {
  // By AG: 90, 50, 50 on the left, 50 on the right.
  TestBoard board({{0, {.ag = 50}}, {4, {.ag = 90}}, {8, {.ag = 50}}}, {{0, {.ag = 50}}});
  const auto sorted = [&](bool bAscending) {
    // Starts in the reverse order of the board. std::ranges::sort needn't keep equal elements in
    // place, so the comparison itself has to settle ties.
    std::vector<BattleCard*> cards{&board.R(0), &board.L(8), &board.L(4), &board.L(0)};
    std::ranges::sort(cards, [&](const BattleCard* a, const BattleCard* b) {
      return BattleCard::CompareTo(eStat::AG, bAscending, *a, *b) < 0;
    });
    return cards;
  };
  EXPECT_EQ(sorted(true), (std::vector{&board.L(0), &board.L(8), &board.R(0), &board.L(4)}));
  // Only the AG turns round; the three with 50 keep the order L0, L8, R0.
  EXPECT_EQ(sorted(false), (std::vector{&board.L(4), &board.L(0), &board.L(8), &board.R(0)}));
  EXPECT_EQ(BattleCard::CompareTo(eStat::AG, true, board.L(0), board.L(0)), 0);
}

TEST(BattleCard, CanBeShownAsItStoodBefore) {
  TestBoard board({{0, {.spGauge = 3}}}, {{0, {}}});
  BattleCard& card = board.L(0);
  card.AddChange({}, {.delta = 40, .cntTurn = 3}, board.at);
  card.AddAttribute({}, BLUE, 3);
  EXPECT_EQ(card.statAdd().BattleStatLog_BackUp()[1].value, static_cast<int>(BLUE));
  // A copy, taken before the death; a reference would show the card dead.
  const BattleCardState before = card.battleStateData();
  card.SetForceDeath(nullptr, false, board.at);
  card.CopyStatFrom(&before);
  EXPECT_EQ(card.currHP(), 1000);
  EXPECT_EQ(card.currAT(), 140);
  EXPECT_EQ(card.defenseAttrType(), BLUE);
  // Null means no snapshot: the card goes back to what its table entry says, so the 40 on its
  // attack and the blue are gone.
  card.CopyStatFrom(nullptr);
  EXPECT_EQ(card.currAT(), 100);
  EXPECT_EQ(card.defenseAttrType(), RED);
  EXPECT_EQ(card.currSpGauge(), 3);
}
