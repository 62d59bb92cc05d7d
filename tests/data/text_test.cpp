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

std::vector<MasterData_Text> Texts(const std::map<std::string, std::string>& texts) {
  std::vector<MasterData_Text> rows;
  for (const auto& [id, text] : texts) std::tie(rows.emplace_back().PID, rows.back().text) = std::tie(id, text);
  return rows;
}
}  // namespace

TEST(TextTable, AnIdMayBringItsArguments) {
  DataPlayer player;
  player.Load<MasterTable_Text>(Texts({{"GET", "{0} x {1}"}, {"MANY", "{0}-{1}-{2}"}, {"ITEM", "Feather"}}));
  const struct {
    const char *id, *text;
  } cases[] = {{"GET^ITEM^5", "Feather x 5"}, {"GET^a^b^c", "a x b"},        {"MANY^A^ITEM", "A-ITEM-{2}"},
               {"{0}!^ITEM", "Feather!"},     {"{0}{0}{1^{0}^x", "{0}{0}{1"}, {"ITEM^", "Feather"},
               {"^ITEM", ""},                 {"GET", "{0} x {1}"}};
  for (const auto& [id, text] : cases) {
    EXPECT_EQ(MasterTable_Text::GetText(id), text) << id;
    EXPECT_EQ(MasterTable_Text::GetPureText(id), text) << id;
  }
  EXPECT_EQ(MasterTable_Text::TryGetText("GET^ITEM^5"), nullptr);
}

TEST(TextTable, SpeaksThePlayersLanguageAndRemembersIt) {
  KoreanPlayer korean;
  DataPlayer player;
  player.Load<MasterTable_Text>(Texts({{"A", "가"}}), "Text_Table_KR");
  EXPECT_EQ(MasterTable_Text::GetText("A"), "가");
  EXPECT_EQ(MasterTable_Text::GetCurrLanguageFilePostfix(), "_KR");
  EXPECT_EQ(korean.saved, SystemLanguage::Korean);
}

TEST(TextTable, TakesInTextsThatWereDownloaded) {
  MasterTable_Text::UpdateDownloadTextTable({});
  DataPlayer player;
  player.Load<MasterTable_Text>(Texts({{"A", "a"}, {"B", "b"}}));
  const std::string* before = MasterTable_Text::TryGetText("A");
  MasterTable_Text::UpdateDownloadTextTable(ObjectStream::Write(Texts({{"A", "new"}, {"C", "c"}})));
  MasterTable_Text::UpdateDownloadTextTable(std::vector<uint8_t>{1, 2, 3});
  EXPECT_EQ(MasterTable_Text::GetText("A") + MasterTable_Text::GetText("B") + MasterTable_Text::GetText("C"), "newbc");
  EXPECT_EQ(*before, "a") << "somebody may still show it";
}

TEST(ForbiddenWords, RefuseNamesAndAreMaskedInTheChat) {
  using enum MasterData_ForbiddenText::Type;
  const struct {
    std::vector<std::pair<const char*, MasterData_ForbiddenText::Type>> words;
    const char *text, *masked;
    bool isRefused;
  } cases[] = {
      {{{"abc", ALL}}, "xABCx", "x***x", true},
      {{{"abc", NO_CHAT}}, "xABCx", "xABCx", true},
      {{{"abc", ALL}}, "abc Abc", "*** ***", true},
      {{{"Abc", ALL}}, "abc Abc", "abc Abc", false},
      {{{"ab", ALL}, {"cd", ALL}, {"ef", ALL}}, "abcdef", "******", true},
      {{{"", ALL}, {"*", ALL}, {"**", ALL}, {"b", ALL}}, "ABA", "A*A", true},
      {{{"", ALL}}, "ABA", "ABA", false},
      {{{"é", ALL}, {"ｑ", ALL}}, "KÉéＱ!", "K***!", true},  // a Kelvin sign is longer than a k
      {{{"bc", ALL}, {"a*", ALL}}, "abc", "***", false},
      {{{"x", ALL}}, "", "", false},
  };
  for (const auto& [words, text, masked, isRefused] : cases) {
    std::vector<MasterData_ForbiddenText> rows(words.size());
    for (size_t i = 0; i < rows.size(); ++i) {
      rows[i].PID = static_cast<int>(i) + 1;
      std::tie(rows[i].text, rows[i].type) = words[i];
    }
    DataPlayer player;
    player.Load<MasterTable_ForbiddenText>(rows);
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
