/*
 * Checks how values become text: numbered items filled into a template, then single values written
 * by letter, by digit pattern or by date pattern. Format returns the text itself, while TryFormat
 * and TryFormatValue return an optional that is empty when the format can't be applied. The tables
 * of numbers and dates go through Check; the Korean table calls TryFormat, because a particle
 * depends on the value placed before it.
 */
#include "util/Format.h"

#include <gtest/gtest.h>

#include <cmath>
#include <limits>

namespace {
enum class eRarity { C = 1, SR = 4 };

struct Case {
  FormatArg value;
  std::string_view format;
  std::string_view expected;
};

// An empty result is turned into "(none)", so that a refused format can be a row in the same table
// as the others.
void Check(std::span<const Case> cases) {
  for (const auto& [value, format, expected] : cases)
    EXPECT_EQ(TryFormatValue(value, format).value_or("(none)"), expected) << format;
}
}  // namespace
ENUM_NAMES(eRarity, C, SR)

TEST(Format, FillsItemsInAnyOrder) {
  EXPECT_EQ(Format("{1}/{0} {1}", 5, "x"), "x/5 x");
  // Doubled braces stand for one literal brace, so the item sits between an opening and a closing
  // one.
  EXPECT_EQ(Format("{{{0:D2}}} }}{{", 5), "{05} }{");
  // Width counts characters, not bytes: the Korean syllable takes three bytes but gets three
  // blanks to reach 4. A negative width aligns left, and a text longer than its width is not cut.
  EXPECT_EQ(Format("[{0,4}|{0,-4}|{1,3:D2}|{2,1}]", "한", 7, "long"), "[   한|한   | 07|long]");
  // An enumerator without a name is written as its number, and an absent value as nothing.
  EXPECT_EQ(TryFormat("{0}{1}{2}{3}", eRarity::SR, static_cast<eRarity>(9), true, FormatArg()), "SR9True");
  EXPECT_EQ(Format("no items"), "no items");
}

TEST(Format, TellsWhatItCannotFill) {
  for (const std::string_view broken : {"{", "}", "{}", "{0", "{1}", "{-1}", "{x}", "{0:D2", "a } b", "{0,}", "{0 1}",
                                        "{0,9999999999}", "{99999999999}", "{0:{}", "{0:C}", "{0:Q5}"})
    EXPECT_EQ(TryFormat(broken, 5), std::nullopt) << broken;
  EXPECT_EQ(TryFormat("{0:D2}", 5.0f), std::nullopt);
  EXPECT_EQ(TryFormat("{0:X}", 5.0), std::nullopt);
  EXPECT_EQ(TryFormat("{0:D2}", "text"), "text");  // texts ignore a format
}

TEST(Format, KoreanParticlesFitTheValueBeforeThem) {
  // A final consonant before the particle picks the first form, a vowel the second; (으)로 also
  // drops its 으 after a final ㄹ. Digits and Latin letters go by their Korean reading: 10 ends in a
  // consonant, 12 in a vowel. Markup, closing quotes and a trailing bracketed part are passed
  // over, so "배 (달)" is judged by 배. Where nothing readable is left, as with Chinese characters,
  // an empty value or brackets alone, both forms stay. A particle that doesn't directly follow an
  // item is plain text.
  const struct {
    std::string_view format;
    FormatArg value;
    std::string_view text;
  } cases[] = {{"{0}이(가) 왔다", "선장", "선장이 왔다"},
               {"{0}이(가) 왔다", "배", "배가 왔다"},
               {"{0}은(는) {0}을(를) 본다", "달", "달은 달을 본다"},
               {"{0}은(는) {0}을(를) 본다", "바다", "바다는 바다를 본다"},
               {"{0}와(과) {0}(으)로", "바람", "바람과 바람으로"},
               {"{0}와(과) {0}(으)로", "별", "별과 별로"},
               {"{0}이(가) 든다", 10, "10이 든다"},
               {"{0}이(가) 든다", 12, "12가 든다"},
               {"{0}(으)로", 7, "7로"},
               {"{0}이(가) 부족하다", "GP", "GP가 부족하다"},
               {"{0}을(를)", "UR", "UR을"},
               {"{0}이(가)", "Ann", "Ann이"},
               {"'{0}'을(를)", "닻", "'닻'을"},
               {"{0}이(가)", "<color=red>등불[L 1][Lv 2]</color>", "<color=red>등불[L 1][Lv 2]</color>이"},
               {"{0}을(를)", "<b>「돛을 활짝」</b>", "<b>「돛을 활짝」</b>을"},
               {"{0}이(가)", "배 (달)", "배 (달)가"},
               {"{0}이(가)", "船長", "船長이(가)"},
               {"{0}이(가)", "", "이(가)"},
               {"{0}이(가)", "(달)", "(달)이(가)"},
               {"{0}의 손이(가)", "배", "배의 손이(가)"},
               {"이(가) {0}", "배", "이(가) 배"}};
  for (const auto& [format, value, text] : cases) EXPECT_EQ(TryFormat(format, value), text);
}

TEST(Format, WritesNumbersByLetter) {
  // D pads digits without counting the sign. X shows negative numbers in the width of their type,
  // so -1 has 8 digits as int32_t and 16 as int64_t. Rounding can carry into a new group, as
  // 999.995 becomes 1,000.00, and a result that rounds to zero loses its minus.
  const Case cases[] = {
      {5, "D2", "05"},
      {-5, "d3", "-005"},
      {0, "D2", "00"},
      {0, "D", "0"},
      {1234567, "D7", "1234567"},
      {std::numeric_limits<int64_t>::min(), "", "-9223372036854775808"},
      {std::numeric_limits<uint64_t>::max(), "N0", "18,446,744,073,709,551,615"},
      {1234567, "N0", "1,234,567"},
      {-123, "N0", "-123"},
      {999.995, "N2", "1,000.00"},
      {0.125f, "N2", "0.13"},
      {1.005, "F2", "1.01"},  // 1.00499999999999989… inside, but nobody sees that
      {2.5, "F0", "3"},
      {-0.004, "F2", "0.00"},
      {0.1234, "P1", "12.3 %"},
      {0x1AB, "X", "1AB"},
      {255u, "x8", "000000ff"},
      {-1, "X8", "FFFFFFFF"},
      {int64_t{-1}, "X", "FFFFFFFFFFFFFFFF"},
      {1234.5, "E2", "1.23E+003"},
      {1234567, "G3", "1.23E+06"},
  };
  Check(cases);
}

TEST(Format, WritesRealNumbersShort) {
  // Seven significant digits are kept for float and noise beyond the shown precision is dropped,
  // so 0.1 + 0.2 reads 0.3 in both widths. Large and tiny values switch to an exponent: 9999999 is
  // still plain, 1.5e7 is not. Infinity and NaN ignore the format.
  const Case cases[] = {
      {1280.0f, "", "1280"},
      {0.1f, "", "0.1"},
      {0.1f + 0.2f, "", "0.3"},
      {0.1 + 0.2, "", "0.3"},
      {1.0f / 3, "", "0.3333333"},
      {9999999.0f, "", "9999999"},
      {1.5e7f, "", "1.5E+07"},
      {0.0001f, "", "0.0001"},
      {0.00001, "", "1E-05"},
      {-0.0f, "", "0"},
      {-12.5, "", "-12.5"},
      {HUGE_VAL, "N2", "Infinity"},
      {0.0f, "", "0"},
      {std::nan(""), "0.#", "NaN"},
  };
  Check(cases);
}

TEST(Format, WritesNumbersByPattern) {
  // Up to three sections serve positive, negative and zero values. The choice follows rounding, so
  // -0.3 under "+#;-#;0" uses the zero section. An empty negative section falls back to the first
  // with a minus in front. A comma after the last digit place divides by a thousand: 12345678
  // gives 12,346. Percent multiplies by 100 first, and 0.4 then rounds to no digit at all. Quoted
  // or backslashed characters are copied.
  const Case cases[] = {
      {5, "00", "05"},
      {1234, "cv000000", "cv001234"},
      {-5, "00", "-05"},
      {15.0f, "0.#", "15"},
      {15.5f, "0.#", "15.5"},
      {0.05, "0.#", "0.1"},
      {0.012345678, "0.########", "0.01234568"},
      {0, "##", ""},
      {12, "##", "12"},
      {1234567, "#,##0", "1,234,567"},
      {0, "#,##0", "0"},
      {7, "0,000", "0,007"},
      {0.5f, "###%", "50%"},
      {1.0f, "###%", "100%"},
      {0.004f, "###%", "%"},
      {0.285f, "###%", "29%"},  // 28.4999… inside
      {5, "+#;-#;0", "+5"},
      {-5, "+#;-#;0", "-5"},
      {0, "+#;-#;0", "0"},
      {-0.3, "+#;-#;0", "0"},
      {-1234, "+#,#;-#,#;0", "-1,234"},
      {0, "+ #;- #;+ 0", "+ 0"},
      {-7, "+ #;- #;+ 0", "- 7"},
      {-7, "#.0;;zero", "-7.0"},
      {12.34, ".0", "12.3"},
      {0.04, "#.##", ".04"},
      {12345678, "#,##0,K", "12,346K"},
      {3, "0' of ;'\\#\"x\"", "3 of ;#x"},
  };
  Check(cases);
}

TEST(Format, WritesDates) {
  // The fraction counts ten-millionths of a second, so 1,230,000 is 0.123 s and prints as 123
  // under fff.
  const DateTime date = *DateTime::From(
      {.year = 2018, .month = 3, .day = 9, .hour = 15, .minute = 4, .second = 5, .fraction = 1'230'000});
  const Case cases[] = {
      {date, "yyyy.MM.dd HH:mm:ss", "2018.03.09 15:04:05"},
      {date, "MM/dd HH:mm:ss", "03/09 15:04:05"},
      {date, "M/d/yy h:mm tt", "3/9/18 3:04 PM"},
      {date, "ddd, dd MMM yyyy HH:mm:ss 'GMT'", "Fri, 09 Mar 2018 15:04:05 GMT"},
      {date, "dddd d MMMM s.fff\\s", "Friday 9 March 5.123s"},
      {date, "", "03/09/2018 15:04:05"},
      {DateTime(), "", "01/01/0001 00:00:00"},
      {date, "d", "(none)"},
  };
  Check(cases);
}
