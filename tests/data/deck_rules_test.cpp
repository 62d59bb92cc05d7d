/*
 * Checks the rules for building a deck on cards made in memory, without any tables. Each case lays
 * out the cells and asks twice: CheckCard for what is wrong with one cell, and CheckDeck for what
 * is wrong with the deck as a whole. The two may differ, since a card can be blameless in a deck
 * that breaks a rule. Cells hold pointers, null for an empty one, and are numbered row by row from
 * the front, three to a row.
 */
#include <gtest/gtest.h>

#include "data/CardTables.h"
#include "data/DeckRules.h"

namespace {
using eFlag = DeckDefine::eCellInvalidCodeFlag;
using eCode = DeckDefine::eInvalidCode;

// The defaults break no rule: all rows are open, and 0 limited sheets means no limit. Every card
// costs 4, so the cost of a deck is easy to count.
MasterData_Card Make(const char* cardClass, Card::eRowFlag rows = Card::eRowFlag::All, uint8_t limitedSheets = 0,
                     Card::eRarityType rarity = Card::eRarityType::C) {
  MasterData_Card card;
  card.cardClass = {cardClass, "crew of " + std::string(cardClass)};
  card.enableRowFlag = rows;
  card.limitedSheets = limitedSheets;
  card.rarityType = rarity;
  card.cost = 4;
  return card;
}

// The cells point to these cards, so they live at namespace scope and outlast the cases. The two
// gulls are separate cards of one class, which is what the rule about classes looks at.
const MasterData_Card gull = Make("gull"), otherGull = Make("gull"), cook = Make("cook"),
                      guard = Make("guard", Card::eRowFlag::Front), lamp = Make("lamp", Card::eRowFlag::All, 1),
                      star = Make("star", Card::eRowFlag::All, 2), moon = Make("moon", Card::eRowFlag::All, 2),
                      comet = Make("comet", Card::eRowFlag::All, 1, Card::eRarityType::LE),
                      aurora = Make("aurora", Card::eRowFlag::All, 1, Card::eRarityType::LE);
}  // namespace

TEST(DeckRules, TellWhichRuleADeckBreaks) {
  // Each faulty deck breaks one rule, so the expected code doesn't depend on which is checked
  // first. For instance, the guard in cell 3 has the cook before it in cell 0, while the gull in
  // cell 4 has nobody in cell 1. Limited cards share the largest allowance among them: lamp allows
  // 1 and star 2, so the two fit and a third is too many. LE cards are counted apart, so star,
  // moon and comet pass as two and one, while comet and aurora exceed 1.
  const struct {
    const char* why;
    DeckRules::Cells cells;
    int cell;
    eFlag ofCell;
    eCode ofDeck;
  } cases[] = {
      {"nobody", {}, 0, eFlag::None, eCode::Empty},
      {"one in front", {&gull}, 0, eFlag::None, eCode::None},
      {"a class twice", {&gull, &otherGull, &cook}, 1, eFlag::ExitSameClassCard, eCode::SameTypeCard},
      {"another's class", {&gull, &otherGull, &cook}, 2, eFlag::None, eCode::SameTypeCard},
      {"a front card in front", {&cook, &guard}, 1, eFlag::None, eCode::None},
      {"a front card in the middle",
       {&cook, nullptr, nullptr, &guard},
       3,
       eFlag::LimitPos_Middle,
       eCode::CardRowPosError},
      {"a front card at the back",
       {&cook, nullptr, nullptr, &gull, nullptr, nullptr, &guard},
       6,
       eFlag::LimitPos_Back,
       eCode::CardRowPosError},
      {"nobody in front", {&cook, nullptr, nullptr, nullptr, &gull}, 4, eFlag::None, eCode::PrevRowCellEmpty},
      {"two, as one of them allows", {&lamp, &star}, 0, eFlag::None, eCode::None},
      {"three limited cards", {&lamp, &star, &moon}, 2, eFlag::LimitSheetCountOver, eCode::LimitedSheetsOver},
      {"the rarest count apart", {&star, &moon, &comet}, 2, eFlag::None, eCode::None},
      {"two of the rarest", {&comet, &aurora, &star}, 1, eFlag::LimitSheetCountOver, eCode::LimitedSheetsOver},
      {"one that isn't limited", {&comet, &aurora, &gull}, 2, eFlag::None, eCode::LimitedSheetsOver},
  };
  for (const auto& [why, cells, cell, ofCell, ofDeck] : cases) {
    EXPECT_EQ(DeckRules::CheckCard(cells, cell), ofCell) << why;
    EXPECT_EQ(DeckRules::CheckDeck(cells, DeckDefine::COST_MAX), ofDeck) << why;
  }
  // Two cards cost 4 + 4 = 8: a limit may be reached, but not passed.
  EXPECT_EQ(DeckRules::CheckDeck({&gull, &cook}, 8), eCode::None);
  EXPECT_EQ(DeckRules::CheckDeck({&gull, &cook}, 7), eCode::CostOver);
}
