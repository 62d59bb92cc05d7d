#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "framework/base/CommonUtil.h"
#include "platform/draw/Font.h"
#include "support/RecordingDevice.h"
#include "support/TempFolder.h"
#include "util/Clock.h"
#include "util/RichText.h"

using Lines = std::vector<std::string>;

TEST(SplitText, LinesHoldWhatFitsAndWordsStayWhole) {
  const int a = *Font::Default()->Advance('a', 20), w = *Font::Default()->Advance('W', 20);
  ASSERT_GT(w, a);
  struct Case {
    std::string text;
    int width;
    Lines tagged, plain;
  };
  const Case cases[] = {
      {"", 100, {}, {}},
      {"aaaaa", 2 * a, {"aa", "aa", "a"}, {"aa", "aa", "a"}},
      {"aaaa", 2 * a, {"aa", "aa"}, {"aa", "aa"}},
      {"aaaa", 0, {"a", "a", "a", "a"}, {"a", "a", "a", "a"}},
      {"aaW", 3 * a, {"aa", "W"}, {"aa", "W"}},
      {"aa aa aaaaaaa a", 5 * a, {"aa aa ", "aaaaa", "aa a"}, {"aa aa ", "aaaaa", "aa a"}},
      {"aaa\naa", 3 * a, {"aaa", "aa"}, {"aaa", "aa"}},
      {"a\n\nb\n", 1000, {"a", "", "b"}, {"a", "", "b"}},
      {"\n", 1000, {""}, {""}},
      {"a <b>b</b><i>c</i> <u>d", 1000, {"a <b>b</b><i>c</i> <u>d"}, {"a bc <u>d"}},
      {"<color=red>aaa</color>a", 2 * a, {"<color=red>aa</color>", "<color=red>a</color>a"}, {"aa", "aa"}},
      // Every line can stand alone, whatever is in which tag.
      {"<b>a\n\nb\n</b>", 1000, {"<b>a</b>", "", "<b>b</b>"}, {"a", "", "b"}},
      {"<size=30>a<b>aa</b>a</size>", 2 * a, {"<size=30>a<b>a</b></size>", "<size=30><b>a</b>a</size>"}, {"aa", "aa"}},
      // What no font can show is left out, and takes no line with it.
      {"ab\x01", 1000, {"ab"}, {"ab"}},
      {"<b></b>", 1000, {""}, {""}},
  };
  for (const Case& one : cases) {
    EXPECT_EQ(CommonUtil::SplitText(one.text, one.width, 20, true), one.tagged) << one.text;
    EXPECT_EQ(CommonUtil::SplitText(one.text, one.width, 20, false), one.plain) << one.text;
  }
}

TEST(SplitText, KeepsEveryCharacterOfEveryScript) {
  const std::string text = "炎の<color=#FF0000>騎士 👩‍🚀 불꽃</color> 기사 strikes";
  std::string all;
  for (const std::string& line : CommonUtil::SplitText(text, 60, 20, true)) all += RichText(line).Plain();
  EXPECT_EQ(all, RichText(text).Plain());
}

TEST(CommonUtil, WritesNumbersAsTheGameShowsThem) {
  EXPECT_EQ(CommonUtil::MakeNumberWithComma(-1234567), "-1,234,567");
  EXPECT_EQ(CommonUtil::MakeNumberWithSign(5) + CommonUtil::MakeNumberWithSign(-5) + CommonUtil::MakeNumberWithSign(0),
            "+5-50");
  EXPECT_EQ(CommonUtil::MakeNumberWithSignAndComma(1234), "+1,234");
  EXPECT_EQ(CommonUtil::MakeNumberWithSignAndComma(-12), "-12");
  EXPECT_EQ(CommonUtil::MakeFractionalString("07", 10), "07/10");
  EXPECT_EQ(CommonUtil::MakeColoredText("FF0000", 12), "<color=#FF0000>12</color>");
  EXPECT_EQ(CommonUtil::MakeColoredText(Color{0.5f, 2, -1, 0}, "x"), "<color=#80FF00>x</color>");
  for (const auto& [bytes, text] : std::map<int64_t, std::string>{{0, "0Byte"},
                                                                  {1023, "1023Byte"},
                                                                  {1024, "1KB"},
                                                                  {1536, "2KB"},
                                                                  {2560, "2KB"},
                                                                  {1 << 20, "1MB"},
                                                                  {3 << 19, "1.5MB"},
                                                                  {5LL << 30, "5GB"},
                                                                  {1LL << 40, "1024GB"}})
    EXPECT_EQ(CommonUtil::MakePrettySizeString(bytes), text);
  for (const char* text : {"1", " - 1.5 ", "+1,000", "1e3"}) EXPECT_TRUE(CommonUtil::IsNumeric(text)) << text;
  for (const char* text : {"", " ", "1a", "0x1", "--1"}) EXPECT_FALSE(CommonUtil::IsNumeric(text)) << text;
}

TEST(CommonUtil, NamesFilesByTheTime) {
  Clock::Replace([] { return DateTime::Parse("2019-03-04T05:06:07")->ticks + 80'000; }, [](int64_t) { return 0; });
  EXPECT_EQ(CommonUtil::MakeNameWithTime("log"), "log_20190304_050607008");
  Clock::Replace({});
}

TEST(CommonUtil, FilesHoldRecords) {
  const TempFolder folder;
  RecordingDevice device;
  device.folder = folder.path;
  const std::filesystem::path file = std::filesystem::path(CommonUtil::GetDataPath()) / "Notify/ids.json";
  const std::map<std::string, int> ids{{"arena", 3}, {"雲", -1}};
  EXPECT_EQ((CommonUtil::LoadFromJsonFile<std::map<std::string, int>>(file)), std::nullopt);
  CommonUtil::SaveToJsonFile(ids, file);
  EXPECT_EQ(folder.Read("Notify/ids.json"), "\xEF\xBB\xBF{\"arena\":3,\"雲\":-1}");
  EXPECT_EQ((CommonUtil::LoadFromJsonFile<std::map<std::string, int>>(file)), ids);

  folder.Write("Notify/ids.json", "{\"arena\":");
  EXPECT_ANY_THROW((CommonUtil::LoadFromJsonFile<std::map<std::string, int>>(file)));
  EXPECT_ANY_THROW((CommonUtil::LoadFromJsonFile<int>(folder.path)));  // a folder
  EXPECT_ANY_THROW(CommonUtil::SaveToJsonFile(ids, folder.path));

  EXPECT_EQ(CommonUtil::GetPathWithoutExtension("a/b/c.png"), "a/b/c");
  EXPECT_EQ(CommonUtil::GetPathWithoutExtension("c.png"), "/c");
}
