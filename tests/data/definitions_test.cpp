/*
 * Checks how card, skill and tournament values turn into words. Some functions return finished
 * text, looked up in the small text table below, others return just the text's id, and a third
 * group writes on a label through a converter. The cases cover the combined flags, the values
 * outside an enum and the signs of numbers. The tournament choices need no tables, as they are
 * ready-made lists.
 */
#include <gtest/gtest.h>

#include "data/CardDefine.h"
#include "data/CardTables.h"
#include "data/SkillDefine.h"
#include "data/TournamentDefine.h"
#include "framework/texts/UITextConverter.h"
#include "platform/draw/Text.h"
#include "support/DataPlayer.h"

namespace {
// The separator is quoted so that its trailing space survives the CSV. The levels end at 50, which
// is what the limit break checks count towards.
const DataPlayer::Tables c_tables = {
    {"Text_Table.csv",
     "PID,text\n"
     "UI00030,all\nUI00032,red\nUI00040,none\nUI00043,men\nUI00044,women\n"
     "UI00045,others\nUI00104,{0} cards\nUI00398,one\nEDITDECK00009,up to {0}\n"
     "SKILL_TERM_000,\"; \"\n"
     "EFFECT_00001,+{0}\nEFFECT_00002,-{0}\nEFFECT_00003,poison\nEFFECT_00028,{0} hit"},
    {"Card_Level_Table.csv", "PID,expBegin\n1,0\n50,100"}};
}  // namespace

TEST(CardDefine, PutsCardsIntoWords) {
  DataPlayer player(c_tables);
  // The flags add up: 8 is men, 4 women, and 1 and 2 both mean others. So 12 = 8 + 4 gives "men;
  // women", 9 = 8 + 1 gives "men; others", and 3 = 1 + 2 says "others" just once. All five bits
  // together have a word of their own, while 16 alone has none.
  const struct {
    int genders;
    const char* text;
  } genders[] = {{31, "all"},        {0, "none"}, {12, "men; women"}, {2, "others"}, {3, "others"},
                 {9, "men; others"}, {16, ""}};
  for (const auto& [flags, text] : genders)
    EXPECT_EQ(CardDefine::ConvGenderFlagToString(static_cast<Skill::eGenderFlag>(flags)), text) << flags;

  EXPECT_EQ(CardDefine::ConvAttrToText(Card::eAttributeType::RED), "red");
  EXPECT_EQ(CardDefine::ConvAttrToFullText(Card::eAttributeType::RED), "red cards");
  EXPECT_EQ(CardDefine::ConvAttrToText(static_cast<Card::eAttributeType>(9)), "");
  EXPECT_EQ(CardDefine::GetSpeciesTextCode(Card::eSpeciesType::God01), "CARDSPEC00001");
  EXPECT_EQ(CardDefine::GetSpeciesTextCode(Card::eSpeciesType::GodStone), "CARDSPEC00215");
  EXPECT_EQ(CardDefine::GetSpeciesTextCode(Card::eSpeciesType::Invalid), "none") << "a text, not its id";
  EXPECT_EQ(CardDefine::GetSpeciesTextCode(static_cast<Card::eSpeciesType>(99)), "none");
  EXPECT_EQ(CardDefine::GetFactionTextCode(Card::eFactionType::Van), "CARDFACTION00007");
  EXPECT_EQ(CardDefine::GetFactionTextCode(Card::eFactionType::None), "UI00040");
  // An unknown faction comes back as its number, unlike an unknown species, which reads as none.
  EXPECT_EQ(CardDefine::GetFactionTextCode(static_cast<Card::eFactionType>(6)), "6");

  EXPECT_EQ(CardDefine::ConvLevelToString(5), "05");
  EXPECT_EQ(CardDefine::ConvLevelToString(123), "123");
  // Ten limit breaks lead from level 40 to 50, so three of them are 3/10.
  EXPECT_EQ(CardDefine::GetLimitBreakCountString(3), "3/10");
  EXPECT_EQ(CardDefine::ConvLimitBreakCountToLevelMax(0), 40);
  EXPECT_EQ(CardDefine::ConvLimitBreakCountToLevelMax(10), 50);
}

TEST(CardDefine, WritesOnLabels) {
  // With no texts loaded the label shows the id itself, which lets the checks below tell which
  // text was chosen.
  DataPlayer player({});
  SceneObject& object = player.Place("<Text name='Label' UITextConverter.convCode='before'/>");
  Text& label = *object.Get<Text>();
  UITextConverter* converter = object.Get<UITextConverter>();
  MasterData_Card card;
  // Changes the shared card, writes it on the label and returns what the label then says.
  // Converter and label sit on the same object, so the one writes on the other.
  const auto limit = [&](uint8_t sheets, Card::eRarityType rarity) {
    card.limitedSheets = sheets;
    card.rarityType = rarity;
    CardDefine::SetLimitSheetsText(converter, card);
    return label.GetText();
  };
  // Without a limit the rarity doesn't matter. With one, LE has a text of its own, whatever the
  // number of sheets.
  EXPECT_EQ(limit(0, Card::eRarityType::LE), "UI00040");
  EXPECT_EQ(limit(2, Card::eRarityType::LE), "UI00398");
  EXPECT_EQ(limit(2, Card::eRarityType::UR), "EDITDECK00009");
  CardDefine::SetAttrText(converter, Card::eAttributeType::RED);
  EXPECT_EQ(label.GetText(), "UI00032");
  CardDefine::SetGenderText(converter, Card::eGenderType::None);
  EXPECT_EQ(label.GetText(), "UI00045");

  using enum Card::eRowFlag;
  CardDefine::SetPositionRowFlagText(&label, Middle, Middle);
  EXPECT_EQ(label.GetText(), "○");
  CardDefine::SetPositionRowFlagText(&label, Middle, All);
  EXPECT_EQ(label.GetText(), "×") << "one of the rows is closed";
}

TEST(SkillDefine, PutsSkillsIntoWords) {
  DataPlayer player(c_tables);
  // Range values are flags too. Once 4 and 8 are both set, the low bits no longer matter, so 12
  // and 15 read alike. With 8 but not 4, the low bits tell how many are picked at random: 9 = 8 +
  // 1 gives one and 11 = 8 + 3 gives three. 8 alone has no text.
  const struct {
    int range;
    const char* id;
    int random;
  } ranges[] = {{12, "UI00181", 0}, {15, "UI00181", 0}, {4, "UI00182", 0}, {8, "", 0},
                {9, "UI00183", 1},  {11, "UI00184", 3}, {0, "", 0}};
  for (const auto& [range, id, random] : ranges) {
    // Starts at -1, so a 0 afterwards proves that the function wrote it, even where it has no
    // text.
    int count = -1;
    EXPECT_EQ(SkillDefine::ConvRangeTypeToDescText(static_cast<Skill::eRangeType>(range), count), id) << range;
    EXPECT_EQ(count, random) << range;
  }

  using enum Skill::eSkillFuncStatusSubType;
  // Values of either sign get exactly one sign, and 0 counts as positive. Poison's text has no
  // place for a number, so the 5 is dropped. A type without a text leaves empty brackets.
  const struct {
    Skill::eSkillFuncStatusSubType type;
    int value;
    const char* text;
  } effects[] = {{CHG_AT, -200, "[AT-200]"},
                 {CHG_ATAG, 0, "[ATAG+0]"},
                 {POISON, 5, "[poison]"},
                 {FieldCell_ATTACK, 30, "[30 hit]"},
                 {SHIELD, 1, "[]"}};
  for (const auto& [type, value, text] : effects) EXPECT_EQ(SkillDefine::MakeFieldStatusEffectName(type, value), text);

  std::string id;
  EXPECT_TRUE(SkillDefine::GetTextCodeEffectValueHP(200000, id));
  EXPECT_EQ(id, "UI00437");
  EXPECT_TRUE(SkillDefine::GetTextCodeEffectValueHP(200001, id));
  EXPECT_EQ(id, "UI00438");
  // The id still holds UI00438 from the call before, so an empty string shows that a failed lookup
  // clears it.
  EXPECT_FALSE(SkillDefine::GetTextCodeEffectValueHP(200002, id));
  EXPECT_EQ(id, "");
}

TEST(TournamentDefine, OffersWholeRanges) {
  // Both ends count: the intervals from 2 to 24 make 24 - 2 + 1 = 23 choices, and days and hours
  // start at 0.
  const struct {
    const std::vector<std::string>& choices;
    size_t count;
    const char *first, *last;
  } cases[] = {{TournamentDefine::s_LimitLevel, 40, "Lv 1", "Lv 40"},
               {TournamentDefine::s_LimitDeckCost, 30, "1", "30"},
               {TournamentDefine::s_JoinDay, 7, "0", "6"},
               {TournamentDefine::s_JoinHour, 24, "0", "23"},
               {TournamentDefine::s_IntervalHour, 23, "2", "24"}};
  for (const auto& [choices, count, first, last] : cases) {
    EXPECT_EQ(choices.size(), count);
    EXPECT_EQ(choices.front(), first);
    EXPECT_EQ(choices.back(), last);
  }
}
