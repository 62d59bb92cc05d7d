/*
 * Converts between ticks, calendar fields and text. Parse hands the text to a DateReader, which
 * takes one token at a time, gathers numbers, month, time and zone in its members, and decides
 * only at the end which number is the year, month or day. From then checks the fields and counts
 * the ticks, and a zone sends the result through Clock to local time. The other way round,
 * AppendDate has Split break the ticks into fields once and writes them as the pattern asks.
 */
#include "util/DateTime.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <chrono>
#include <utility>

#include "util/Clock.h"
#include "util/LetterCase.h"

namespace {
using Days = std::chrono::days;
using Ticks = std::chrono::duration<int64_t, std::ratio<1, Clock::c_ticksPerSecond>>;
constexpr std::chrono::sys_days c_yearOne = std::chrono::year(1) / 1 / 1;

constexpr std::string_view c_months[] = {"January", "February", "March",     "April",   "May",      "June",
                                         "July",    "August",   "September", "October", "November", "December"};
constexpr std::string_view c_weekdays[] = {"Sunday",   "Monday", "Tuesday", "Wednesday",
                                           "Thursday", "Friday", "Saturday"};

void AppendPadded(std::string& out, int value, size_t width) {
  const std::string digits = std::to_string(value);
  if (digits.size() < width) out.append(width - digits.size(), '0');
  out += digits;
}

// Three letters stand for a short name, four for the full one.
void AppendName(std::string& out, std::string_view name, size_t width) {
  out += width == 3 ? name.substr(0, 3) : name;
}

void AppendField(std::string& out, const DateTime::Fields& at, char letter, size_t width) {
  // Pads to two digits at most, so HHHH writes the same as HH.
  const auto number = [&](int value) { AppendPadded(out, value, std::min<size_t>(width, 2)); };
  switch (letter) {
    case 'y':
      return width <= 2 ? number(at.year % 100) : AppendPadded(out, at.year, width);
    case 'M':
      return width <= 2 ? number(at.month) : AppendName(out, c_months[at.month - 1], width);
    case 'd':
      return width <= 2 ? number(at.day) : AppendName(out, c_weekdays[at.weekday], width);
    case 'H':
      return number(at.hour);
    case 'h':
      // Midnight gives (0 + 11) % 12 + 1 = 12, and 13 gives 24 % 12 + 1 = 1.
      return number((at.hour + 11) % 12 + 1);
    case 'm':
      return number(at.minute);
    case 's':
      return number(at.second);
    case 't':
      out += std::string_view(at.hour < 12 ? "AM" : "PM").substr(0, width);
      return;
    default: {  // f
      // Padding to seven digits keeps the leading zeros: 50,000 ticks become 0050000, which fff
      // cuts to 005 without rounding.
      std::string digits;
      AppendPadded(digits, at.fraction, 7);
      out.append(digits, 0, width);
    }
  }
}

// What is left of a text while a date is read from it.
class DateReader {
 public:
  explicit DateReader(std::string_view text) : m_rest(text) {}

  std::optional<DateTime> Read() {
    // ReadWord also gets characters that are neither digit, sign nor letter, and fails on them. A
    // round that succeeds has therefore consumed something, and the loop ends.
    for (SkipSeparators(); !m_rest.empty(); SkipSeparators())
      if (!(IsDigit() ? ReadNumber() : IsSign() ? ReadOffset() : ReadWord())) return std::nullopt;
    return Finish();
  }

 private:
  bool IsDigit() const { return !m_rest.empty() && m_rest[0] >= '0' && m_rest[0] <= '9'; }
  // Dashes also stand between the numbers of a date; behind a time they begin a zone's offset.
  bool IsSign() const { return m_hasTime && (m_rest[0] == '+' || m_rest[0] == '-'); }
  bool Take(char c) {
    const bool isNext = m_rest.starts_with(c);
    if (isNext) m_rest.remove_prefix(1);
    return isNext;
  }
  void SkipSeparators() {
    const size_t next = m_rest.find_first_not_of(m_hasTime ? " ," : " ,/.-");
    m_rest.remove_prefix(std::min(next, m_rest.size()));
  }
  // Fails if another digit follows the permitted ones, so 20181 is refused rather than split.
  // IsDigit is asked because from_chars would accept a minus sign too. m_lastWidth keeps the
  // number of digits, which the value alone loses for 0900.
  bool TakeNumber(int& value, size_t most = 4) {
    const char* end = m_rest.data() + std::min(most, m_rest.size());
    const auto result = std::from_chars(m_rest.data(), end, value);
    if (!IsDigit() || result.ec != std::errc()) return false;
    m_lastWidth = result.ptr - m_rest.data();
    m_rest.remove_prefix(m_lastWidth);
    return !IsDigit();
  }

  // Only the colon behind it shows that a number is an hour. Other numbers wait for Finish in the
  // order they came, and a fourth one fails the text.
  bool ReadNumber() {
    int value = 0;
    if (!TakeNumber(value)) return false;
    if (Take(':')) return ReadTime(value);
    if (m_numberCount == m_numbers.size()) return false;
    m_numbers[m_numberCount] = value;
    m_isLong[m_numberCount++] = m_lastWidth > 2;
    return true;
  }

  bool ReadTime(int hour) {
    if (m_hasTime || !TakeNumber(m_at.minute, 2)) return false;
    m_at.hour = hour;
    m_hasTime = true;
    if (!Take(':')) return true;
    if (!TakeNumber(m_at.second, 2)) return false;
    // The first digit is worth 1,000,000 ticks, so .25 gives 2,000,000 + 500,000. From the eighth
    // digit on the worth is 0, and the digits are consumed without effect.
    if (Take('.'))
      for (int worth = Clock::c_ticksPerSecond / 10; IsDigit(); worth /= 10) {
        m_at.fraction += (m_rest[0] - '0') * worth;
        m_rest.remove_prefix(1);
      }
    return true;
  }

  bool ReadOffset() {
    const int sign = m_rest[0] == '-' ? -1 : 1;
    m_rest.remove_prefix(1);
    int hours = 0, minutes = 0;
    if (m_isUniversal || !TakeNumber(hours) || (Take(':') && !TakeNumber(minutes, 2))) return false;
    // The width is that of the last number taken: 4 in +0530, where 530 splits into 5 and 30, but
    // in +05:30 it is the 2 of the minutes.
    if (m_lastWidth == 4) {  // +0900
      minutes = hours % 100;
      hours /= 100;
    }
    m_isUniversal = true;
    m_offsetMinutes = sign * (hours * 60 + minutes);
    return hours <= 14 && minutes < 60;
  }

  bool ReadWord() {
    const auto isLetter = [](char c) { return (c | 0x20) >= 'a' && (c | 0x20) <= 'z'; };
    const auto end = std::find_if_not(m_rest.begin(), m_rest.end(), isLetter);
    const std::string_view word = m_rest.substr(0, end - m_rest.begin());
    m_rest.remove_prefix(word.size());
    // Accepts the beginning of a name from `least` letters on: Sep and Sept match September, Se
    // doesn't.
    const auto is = [&](std::string_view name, size_t least) {
      return word.size() >= least && EqualInAnyCase(word, name.substr(0, word.size()));
    };
    for (int i = 0; i < 12; ++i)
      if (is(c_months[i], 3)) return std::exchange(m_month, i + 1) == 0;
    if (is("AM", 2) || is("PM", 2)) {
      if (!m_hasTime || m_at.hour < 1 || m_at.hour > 12) return false;
      // 12 AM becomes 0, 12 PM stays 12 and 11 PM becomes 23.
      m_at.hour = m_at.hour % 12 + (is("PM", 2) ? 12 : 0);
      return true;
    }
    if (is("GMT", 3) || is("UTC", 3) || is("Z", 1)) return m_isUniversal = true;
    return is("T", 1) || std::ranges::any_of(c_weekdays, [&](auto name) { return is(name, 3); });
  }

  // The year comes first when it is written long, last otherwise; a date of numbers alone has the month before the day.
  std::optional<DateTime> Finish() {
    const size_t expected = m_month ? 2 : 3;
    if (m_numberCount != expected) return std::nullopt;
    // In 2018-12-31 the first number is long, so rest begins at 12. In 31 Dec 2018 rest begins at
    // 31, and the year comes from the last place.
    const bool isYearFirst = m_isLong[0];
    const auto* rest = m_numbers.data() + (isYearFirst ? 1 : 0);
    m_at.year = m_numbers[isYearFirst ? 0 : expected - 1];
    // Short years from 0 to 29 become 2000 to 2029, the others 1930 to 1999. A year written 0018
    // counts as long and stays 18.
    if (!isYearFirst && !m_isLong[expected - 1]) m_at.year += m_at.year < 30 ? 2000 : 1900;
    m_at.month = m_month ? m_month : rest[0];
    m_at.day = m_month ? rest[0] : rest[1];
    auto date = DateTime::From(m_at);
    // The offset is how far the written time is ahead of UTC, so it is taken off: 23:05 +0900 is
    // 14:05 UTC, which Clock moves to the local zone.
    if (date && m_isUniversal)
      date->ticks = Clock::ToLocal(date->ticks - m_offsetMinutes * 60 * Clock::c_ticksPerSecond);
    return date;
  }

  std::string_view m_rest;
  DateTime::Fields m_at;
  std::array<int, 3> m_numbers{};
  std::array<bool, 3> m_isLong{};
  size_t m_numberCount = 0;
  size_t m_lastWidth = 0;
  int m_month = 0;
  bool m_hasTime = false;
  bool m_isUniversal = false;
  int64_t m_offsetMinutes = 0;
};
}  // namespace

std::optional<DateTime> DateTime::From(const Fields& fields) {
  const std::chrono::year_month_day day(std::chrono::year(fields.year), std::chrono::month(fields.month),
                                        std::chrono::day(fields.day));
  const auto isWithin = [](int value, int end) { return value >= 0 && value < end; };
  if (fields.year < 1 || fields.year > 9999 || !day.ok() || !isWithin(fields.hour, 24) ||
      !isWithin(fields.minute, 60) || !isWithin(fields.second, 60))
    return std::nullopt;
  const Ticks ticks = std::chrono::sys_days(day) - c_yearOne + std::chrono::hours(fields.hour) +
                      std::chrono::minutes(fields.minute) + std::chrono::seconds(fields.second) +
                      Ticks(fields.fraction);
  return DateTime(ticks.count());
}

DateTime::Fields DateTime::Split() const {
  // Rounding down, not towards zero, keeps the time of day from going negative for ticks before
  // year 1.
  const auto days = std::chrono::floor<Days>(Ticks(ticks));
  const std::chrono::sys_days midnight = c_yearOne + days;
  const std::chrono::year_month_day day(midnight);
  const std::chrono::hh_mm_ss time(Ticks(ticks) - days);
  return {.year = static_cast<int>(day.year()),
          .month = static_cast<int>(static_cast<unsigned>(day.month())),
          .day = static_cast<int>(static_cast<unsigned>(day.day())),
          .hour = static_cast<int>(time.hours().count()),
          .minute = static_cast<int>(time.minutes().count()),
          .second = static_cast<int>(time.seconds().count()),
          .fraction = static_cast<int>(time.subseconds().count()),
          .weekday = static_cast<int>(std::chrono::weekday(midnight).c_encoding())};
}

std::optional<DateTime> DateTime::Parse(std::string_view text) {
  return DateReader(text).Read();
}

void AppendDate(std::string& out, DateTime date, std::string_view pattern) {
  if (pattern.empty()) pattern = "MM/dd/yyyy HH:mm:ss";
  const DateTime::Fields fields = date.Split();
  while (!pattern.empty()) {
    const char letter = pattern[0];
    size_t width = std::min(pattern.find_first_not_of(letter), pattern.size());
    if (std::string_view("yMdHhmstf").find(letter) != std::string_view::npos) {
      AppendField(out, fields, letter, width);
    } else if (letter == '\'' || letter == '"') {
      // Quoted text is copied without its quotes; if the closing one is missing, the rest of the
      // pattern is text.
      const size_t end = pattern.find(letter, 1);
      out += pattern.substr(1, end == pattern.npos ? end : end - 1);
      width = end == pattern.npos ? pattern.size() : end + 1;
    } else {
      const size_t skipped = letter == '\\' ? 1 : 0;
      // A backslash goes together with the character behind it, which is written as it stands. At
      // the very end it writes nothing.
      width = std::min<size_t>(skipped + 1, pattern.size());
      out += pattern.substr(skipped, 1);
    }
    pattern.remove_prefix(width);
  }
}
