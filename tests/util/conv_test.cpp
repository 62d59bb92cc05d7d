/*
 * Checks how loosely written text becomes numbers, flags, enumerators, dates and table cells, and
 * how two numeric helpers round and scale. The ConvObj conversions are expected to return a
 * fallback or zero for unusable text, while DateTime and CSVData report failure through empty
 * optionals. Two tests touch shared state, the log sinks and the clock, and put it back before
 * they end.
 */
#include <gtest/gtest.h>

#include "util/CSVData.h"
#include "util/Clock.h"
#include "util/ConvObj.h"
#include "util/MathUtil.h"

namespace {
// The gaps between values matter: 3 lies in range but has no enumerator, which is what sends a
// conversion to its fallback.
enum class eTab { None = 0, Cards = 2, Decks = 5 };
enum class eRows { None = 0, Front = 1, Back = 4 };
}  // namespace
ENUM_NAMES(eTab, None, Cards, Decks)
FLAG_NAMES(eRows, None, Front, Back)

TEST(ConvObj, ReadsNumbersWithBlanksAndFallsBack) {
  // An absent value is not the same as empty text: it reads as 0, while "" takes the fallback 7.
  const FormatArg none;
  const struct {
    FormatArg text;
    int32_t number;  // with 7 to fall back to
  } cases[] = {{" 1 2\t", 12}, {"１2", 7}, {"x", 7},          {"", 7},    {none, 0}, {"+5", 5},
               {"-5", -5},     {"+-5", 7}, {"2147483648", 7}, {"5.0", 7}, {42, 42},  {"\u30001\u00A02", 12}};
  for (const auto& [text, number] : cases)
    EXPECT_EQ(ConvObj::StringObjectToInt32(text, 7), number) << ConvObj::ToString(text);

  // 255 is the largest byte; one more does not wrap or clamp but gives 0, as does a short below
  // -32768.
  EXPECT_EQ(ConvObj::StringObjectToByte("255"), 255);
  EXPECT_EQ(ConvObj::StringObjectToByte("256"), 0);
  EXPECT_EQ(ConvObj::StringObjectToShort("-32769"), 0);
  EXPECT_EQ(ConvObj::StringObjectToInt64("9000000000", 0), 9'000'000'000);
  // The second argument divides: 155 / 10 is 15.5.
  EXPECT_FLOAT_EQ(ConvObj::StringObjectToInt32ToFloat("155", 10), 15.5f);
  EXPECT_EQ(ConvObj::StringObjectToDouble(" 1,234.5 "), 1234.5);
  EXPECT_EQ(ConvObj::StringObjectToFloat("-1e2"), -100);
  for (const std::string_view odd : {"nan", "inf", "1e999", "1.2.3", "0x10", ""})
    EXPECT_EQ(ConvObj::StringObjectToDouble(odd), 0) << odd;
}

TEST(ConvObj, ReadsFlagsAndEnumerators) {
  // The second argument is the text that counts as true, compared with its case. Without one, even
  // a single blank is true and only the empty text is false.
  EXPECT_TRUE(ConvObj::StringObjectToBool("Y", "Y"));
  EXPECT_FALSE(ConvObj::StringObjectToBool("y", "Y"));
  EXPECT_TRUE(ConvObj::StringObjectToBool(" "));
  EXPECT_FALSE(ConvObj::StringObjectToBool(""));
  EXPECT_FALSE(ConvObj::StringObjectToBool({}, ""));
  EXPECT_TRUE(ConvObj::ToBoolean(" tRUE\n"));
  EXPECT_TRUE(ConvObj::ToBoolean(true));
  for (const std::string_view no : {"false", "1", "true1", "", "  "}) EXPECT_FALSE(ConvObj::ToBoolean(no)) << no;

  // Blanks inside a name are dropped before the lookup, and digits are taken as the enumerator's
  // number.
  EXPECT_EQ(ConvObj::StringObjectToEnum("Ca rds", eTab::Decks), eTab::Cards);
  EXPECT_EQ(ConvObj::StringObjectToEnum("5", eTab::Cards), eTab::Decks);
  EXPECT_EQ(ConvObj::StringObjectToEnum("", eTab::Cards), eTab::None);
  EXPECT_EQ(ConvObj::StringObjectToEnum({}, eTab::Cards), eTab::None);
  std::string logged;
  // The sink writes to a local string by reference, so it has to be removed before that string
  // goes out of scope.
  const int sink = Log::AddSink([&](eLogType, std::string_view text) { logged = text; });
  EXPECT_EQ(ConvObj::StringObjectToEnum("3", eTab::Cards), eTab::Cards);
  Log::RemoveSink(sink);
  EXPECT_EQ(logged, "StringObjectToEnum: 3 is NOT eTab!!! Replace to Cards ");
  EXPECT_EQ(ConvObj::StringObjectToEnum("Front, Back", eRows::None), static_cast<eRows>(5));
  // The digits are read as binary once the blank is gone: 101 is 5, Front and Back together. The 2
  // in the next text is no binary digit, so the result is None.
  EXPECT_EQ(ConvObj::StringObjectToEnumFlag<eRows>("1 01", true), static_cast<eRows>(5));
  EXPECT_EQ(ConvObj::StringObjectToEnumFlag<eRows>("102", true), eRows::None);
}

TEST(DateTime, ReadsWhatPeopleAndServersWrite) {
  // Fixes the local offset at nine hours, so that the results don't depend on the machine. Only
  // texts that carry a zone are shifted: 23:05:07+02:30 is 20:35:07 in Greenwich and 05:35:07 the
  // next day here.
  Clock::Replace({}, [](int64_t) { return 9 * 3600 * Clock::c_ticksPerSecond; });
  const std::pair<std::string_view, std::string_view> cases[] = {
      {"12/31/2018 23:05:07", "12/31/2018 23:05:07"},
      {"2018-12-31T23:05:07.25", "12/31/2018 23:05:07"},
      {"2018.12.31 11:05 pm", "12/31/2018 23:05:00"},
      {"1/2/99 12:00 AM", "01/02/1999 00:00:00"},
      {"31 Dec 2018", "12/31/2018 00:00:00"},
      {"December 31, 2018", "12/31/2018 00:00:00"},
      {"01/01/0001 00:00:00", "01/01/0001 00:00:00"},
      {"Sun, 06 Nov 1994 08:49:37 GMT", "11/06/1994 17:49:37"},  // shown nine hours east of Greenwich
      {"2018-12-31T23:05:07+02:30", "01/01/2019 05:35:07"},
      {"2018-12-31 23:05:07 -0100", "01/01/2019 09:05:07"},
      {"2016-02-29", "02/29/2016 00:00:00"},
  };
  for (const auto& [text, expected] : cases) {
    const auto date = DateTime::Parse(text);
    ASSERT_TRUE(date) << text;
    EXPECT_EQ(Format("{0}", *date), expected) << text;
  }
  for (const std::string_view no : {"", "soon", "12/31", "13/01/2018", "2017-02-29", "1/1/2018 24:00", "1/1/2018 1:60",
                                    "1/1/2018 13:00 PM", "12:30", "1 2 3 4", "Jan Feb 2018", "99999/1/1"})
    EXPECT_FALSE(DateTime::Parse(no)) << no;
  Clock::Replace({});
}

TEST(CSVData, FindsValuesByLineAndColumn) {
  const CSVData data("Name,Data\r\n1,\"a \"\"b\"\"\"\nx,\"1,5\",lost\n300");
  EXPECT_EQ(data.LineCount(), 3);
  EXPECT_EQ(data.GetString(1, "Data"), "a \"b\"");
  EXPECT_EQ(data.GetString(0, "Data"), std::nullopt);
  EXPECT_EQ(data.GetString(3, "Data"), std::nullopt);
  EXPECT_EQ(data.GetString(4, "Name"), std::nullopt);
  EXPECT_EQ(data.GetString(1, "Other"), std::nullopt);
  EXPECT_EQ(data.GetInt32(1, "Name"), 1);
  EXPECT_EQ(data.GetInt32(2, "Name"), std::nullopt);
  EXPECT_EQ(data.GetByte(3, "Name"), std::nullopt);
  EXPECT_EQ(data.GetInt32(3, "Data"), 0);
  EXPECT_EQ(data.GetFloat(2, "Data"), 15);

  using Fields = std::vector<std::string>;
  EXPECT_EQ(CSVData::SplitCsvLine("a,,b"), Fields({"a", "", "b"}));
  // A comma at the very end opens no further field, unlike the empty one between two commas above.
  EXPECT_EQ(CSVData::SplitCsvLine("a,b,"), Fields({"a", "b"}));
  EXPECT_EQ(CSVData::SplitCsvLine("\"open,b"), Fields({"\"open", "b"}));
  EXPECT_EQ(CSVData("").LineCount(), 0);
  // Two columns of the same name are refused, since values are found by column name.
  EXPECT_FALSE(CSVData("").SetData("a,a\n1,2"));
}

TEST(MathUtil, RoundsHalvesToTheEvenNeighbour) {
  const struct {
    double value;
    int decimals;
    double even;
  } cases[] = {{2.5, 0, 2}, {-2.5, 0, -2}, {1.5, 0, 2}, {0.125, 2, 0.12}, {2.4, 0, 2}};
  for (const auto& [value, decimals, even] : cases) EXPECT_EQ(MathUtil::RoundHalfEven(value, decimals), even) << value;
  EXPECT_FLOAT_EQ(MathUtil::ConvToSinRate(1), 1);
  // A third of the way is 30 degrees of a quarter turn, whose sine is 0.5.
  EXPECT_FLOAT_EQ(MathUtil::ConvToSinRate(1.0f / 3), 0.5f);
}
