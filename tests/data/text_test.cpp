/*
 * Checks what players read and write: texts found by id, in their language and with downloaded
 * changes, and the words that names and chat may not hold. The tests compile little CSV tables
 * through DataPlayer and compare strings. The last lines of the forbidden word test run after the
 * loop's players are gone, to see the answers without a table.
 */
#include <gtest/gtest.h>

#include "data/MasterDataContext.h"
#include "data/MasterTable_ForbiddenText.h"
#include "data/MasterTable_Text.h"
#include "support/DataPlayer.h"

namespace {
class KoreanPlayer : public MasterDataContext {
 public:
  SystemLanguage saved = SystemLanguage::Unknown;
  SystemLanguage GetLanguageType() const override { return SystemLanguage::Korean; }
  void SaveLanguageType(SystemLanguage language) override { saved = language; }
};
}  // namespace

TEST(TextTable, AnIdMayBringItsArguments) {
  DataPlayer player({{"Text_Table.csv", "PID,text\nGET,{0} x {1}\nMANY,{0}-{1}-{2}\nITEM,Feather\n"}});
  // The part before the first ^ is looked up, or used as the pattern itself if no row has it.
  // Arguments are looked up too, so ITEM becomes Feather while 5 stays. Inserted text is not
  // searched again, and a placeholder without an argument is left standing.
  const struct {
    const char *id, *text;
  } cases[] = {{"GET^ITEM^5", "Feather x 5"},
               {"GET^a^b^c", "a x b"},
               {"MANY^A^ITEM", "A-ITEM-{2}"},
               {"{0}!^ITEM", "Feather!"},
               {"{0}{0}{1^{0}^x", "{0}{0}{1"},
               {"ITEM^", "Feather"},
               {"^ITEM", ""},
               {"GET", "{0} x {1}"}};
  for (const auto& [id, text] : cases) {
    EXPECT_EQ(MasterTable_Text::GetText(id), text) << id;
    EXPECT_EQ(MasterTable_Text::GetPureText(id), text) << id;
  }
  EXPECT_EQ(MasterTable_Text::TryGetText("GET^ITEM^5"), nullptr);
}

TEST(TextTable, SpeaksThePlayersLanguageAndRemembersIt) {
  // It comes before the DataPlayer because the language decides which file the table is read from.
  KoreanPlayer korean;
  DataPlayer player({{"Text_Table.csv", "PID,text\nA,a"}, {"Text_Table_KR.csv", "PID,text\nA,가"}});
  EXPECT_EQ(MasterTable_Text::GetText("A"), "가");
  EXPECT_EQ(MasterTable_Text::GetCurrLanguageFilePostfix(), "_KR");
  EXPECT_EQ(korean.saved, SystemLanguage::Korean);
}

TEST(TextTable, TakesInTextsThatWereDownloaded) {
  const auto later = DataPlayer::Compile("Text_Table.csv", "PID,text\nA,new\nC,c");
  // With no table loaded this leaves nothing behind: A still starts as "a" below.
  MasterTable_Text::UpdateDownloadTextTable(later);
  DataPlayer player({{"Text_Table.csv", "PID,text\nA,a\nB,b"}});
  const std::string* before = MasterTable_Text::TryGetText("A");
  MasterTable_Text::UpdateDownloadTextTable(later);
  EXPECT_EQ(MasterTable_Text::GetText("A") + MasterTable_Text::GetText("B") + MasterTable_Text::GetText("C"), "newbc");
  EXPECT_EQ(*before, "a") << "somebody may still show it";
}

TEST(ForbiddenWords, RefuseNamesAndAreMaskedInTheChat) {
  // The text is matched in lower case but the listed word is taken as written, so "Abc" finds
  // nothing. Words run in order over text that is already masked: with bc and a*, "abc" becomes
  // "a**", in which a* is found, giving "***".
  const struct {
    std::string words;
    const char *text, *masked;
    bool isRefused;
  } cases[] = {{"1,abc,ALL", "xABCx", "x***x", true},
               {"1,abc,NO_CHAT", "xABCx", "xABCx", true},
               {"1,abc,ALL", "abc Abc", "*** ***", true},
               {"1,Abc,ALL", "abc Abc", "abc Abc", false},
               {"1,ab,ALL\n2,cd,ALL\n3,ef,ALL", "abcdef", "******", true},
               {"1,,ALL\n2,*,ALL\n3,**,ALL\n4,b,ALL", "ABA", "A*A", true},
               {"1,,ALL", "ABA", "ABA", false},
               {"1,é,ALL\n2,ｑ,ALL", "KÉéＱ!", "K***!", true},  // a Kelvin sign is longer than a k
               {"1,bc,ALL\n2,a*,ALL", "abc", "***", true},
               {"1,x,ALL", "", "", false}};
  for (const auto& [words, text, masked, isRefused] : cases) {
    DataPlayer player({{"Forbidden_Text_Table.csv", "PID,text,type\n" + words}});
    std::string chat = text;
    MasterTable_ForbiddenText::ContainsForbiddenText_Chat(chat);
    EXPECT_EQ(chat, masked);
    EXPECT_EQ(MasterTable_ForbiddenText::ContainsForbiddenText_NickName(text), isRefused) << text;
  }
  std::string chat = "abc";
  MasterTable_ForbiddenText::ContainsForbiddenText_Chat(chat);
  EXPECT_EQ(chat, "abc") << "without a table all may be said";
  EXPECT_FALSE(MasterTable_ForbiddenText::ContainsForbiddenText("abc"));
}
