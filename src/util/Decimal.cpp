/*
 * Reduces numbers to decimal digits, a scale and a sign, and writes them from these alone. Every
 * constructor ends in Round, which strips trailing zeros, so zero is a number without digits.
 * Append then takes one of two ways. A letter format rounds a copy and writes it in a fixed shape;
 * a pattern is taken apart by TakeMark, once for Layout to count the places and once more to write
 * them.
 */
#include "util/Decimal.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdlib>

#include "util/FormatItem.h"

namespace {
enum class eMark { AnyDigit, Zero, Point, Comma, Percent, Text, End };

// Takes the next mark off a pattern; `text` is what it writes, when it writes something as it stands.
eMark TakeMark(std::string_view& pattern, std::string_view& text) {
  // The semicolon stays in the pattern, so a section's reader stops there however often it asks;
  // FindSection steps over it.
  if (pattern.empty() || pattern[0] == ';') return eMark::End;
  const char c = pattern[0];
  text = pattern.substr(0, 1);
  pattern.remove_prefix(1);
  switch (c) {
    case '#':
      return eMark::AnyDigit;
    case '0':
      return eMark::Zero;
    case '.':
      return eMark::Point;
    case ',':
      return eMark::Comma;
    case '%':
      return eMark::Percent;
    case '\\':
      text = pattern.substr(0, 1);
      pattern.remove_prefix(text.size());
      return eMark::Text;
    case '\'':
    case '"':
      // Without a closing quote the rest of the pattern is text, and min keeps the removal within
      // it.
      text = pattern.substr(0, pattern.find(c));
      pattern.remove_prefix(std::min(text.size() + 1, pattern.size()));
      return eMark::Text;
    default:
      return eMark::Text;
  }
}

enum eSection { Positive, Negative, Zero };

// A section that is missing or empty is served by the first one.
std::string_view FindSection(std::string_view pattern, eSection section) {
  // The result may run on past its section, as readers stop at the next semicolon. The fallback
  // keeps the start of the whole pattern, by which AppendPattern sees that it has to write the
  // minus itself.
  std::string_view rest = pattern, text;
  for (int i = 0; i < section; ++i) {
    while (TakeMark(rest, text) != eMark::End) {
    }
    if (rest.empty()) return pattern;
    rest.remove_prefix(1);
  }
  return rest.empty() || rest[0] == ';' ? pattern : rest;
}

// Where the digits of a section go.
struct Layout {
  int before = 0;       // places before the point
  int leastBefore = 0;  // of these, counted from the point, how many are always written
  int after = 0;
  int leastAfter = 0;
  int shift = 0;  // powers of ten by % and by commas before the point
  bool isGrouped = false;

  explicit Layout(std::string_view pattern) {
    // What a comma means shows only later: in #,##0 a place follows and it groups, in #,##0,, none
    // follows the last two, which shift by -6.
    int commas = 0, firstZero = -1;
    bool isAfter = false;
    std::string_view text;
    for (eMark mark = TakeMark(pattern, text); mark != eMark::End; mark = TakeMark(pattern, text)) {
      if (mark == eMark::Percent) shift += 2;
      if (mark == eMark::Point) isAfter = true;
      if (mark == eMark::Comma && !isAfter && before > 0) ++commas;
      if (mark != eMark::AnyDigit && mark != eMark::Zero) continue;
      if (isAfter) {
        ++after;
        if (mark == eMark::Zero) leastAfter = after;
      } else {
        if (mark == eMark::Zero && firstZero < 0) firstZero = before;
        ++before;
        isGrouped |= commas > 0;
        commas = 0;
      }
    }
    shift -= 3 * commas;
    // #,##0 has its first zero at index 3 of 4 places, so one digit is always written; 0## makes
    // it three.
    if (firstZero >= 0) leastBefore = before - firstZero;
  }
};
}  // namespace

Decimal::Decimal(std::string_view digits, int scale, int precision, bool isNegative)
    : m_count(static_cast<int>(digits.size())), m_scale(scale), m_precision(precision), m_isNegative(isNegative) {
  std::ranges::copy(digits, m_digits.begin());
  Round(m_count);
}

Decimal::Decimal(uint64_t value) : m_precision(static_cast<int>(m_digits.size())) {
  const auto end = std::to_chars(m_digits.data(), m_digits.data() + m_digits.size(), value).ptr;
  // 1200 begins as four digits with scale 4; Round then leaves 12 with the same scale, 0.12 times
  // ten to the 4.
  m_count = m_scale = end - m_digits.data();
  Round(m_count);
}

// Negating as unsigned also works for the lowest int64_t, whose positive counterpart doesn't fit
// the signed type.
Decimal::Decimal(int64_t value) : Decimal(value < 0 ? 0 - static_cast<uint64_t>(value) : static_cast<uint64_t>(value)) {
  m_isNegative = value < 0;
}

Decimal::Decimal(float value) : Decimal(FromReal(value, 7)) {}
Decimal::Decimal(double value) : Decimal(FromReal(value, 15)) {}

Decimal Decimal::FromReal(double value, int precision) {
  if (!std::isfinite(value)) {
    Decimal none({}, 0, 0, false);
    none.m_name = std::isnan(value) ? "NaN" : value < 0 ? "-Infinity" : "Infinity";
    return none;
  }
  std::array<char, 32> text{};  // d.dddde+xx, and a zero at the end
  std::to_chars(text.begin(), text.end(), std::abs(value), std::chars_format::scientific, precision - 1);
  // Puts the first digit over the point, so that the digits stand together from index 1. 123.456
  // at precision 7 is 1.234560e+02, which gives the digits 1234560 and the scale 2 + 1 = 3.
  text[1] = text[0];
  return Decimal({text.data() + 1, static_cast<size_t>(precision)}, std::atoi(text.data() + precision + 2) + 1,
                 precision, value < 0);
}

// Keeps the first `count` digits. When rounding up, nines at the end are dropped instead of turned
// into zeros; if nothing is left, a 1 one power higher replaces them: 9.96 to two digits becomes 1
// with scale 2, which is 10. A negative count gives zero, as even the first digit lies below the
// place that decides.
void Decimal::Round(int count) {
  if (count < m_count) {
    const bool isUp = count >= 0 && Digit(count) >= '5';
    m_count = std::max(count, 0);
    if (isUp) {
      while (m_count > 0 && Digit(m_count - 1) == '9') --m_count;
      if (m_count > 0) {
        ++m_digits[m_count - 1];
      } else {
        m_digits[m_count++] = '1';
        ++m_scale;
      }
    }
  }
  while (m_count > 0 && Digit(m_count - 1) == '0') --m_count;
  // Zero has one form, without scale or sign, so -0.001 as F2 is 0.00.
  if (m_count == 0) {
    m_scale = 0;
    m_isNegative = false;
  }
}

void Decimal::Append(std::string& out, std::string_view format) const {
  if (!m_name.empty()) {
    out += m_name;
  } else if (format.empty()) {
    AppendStandard(out, 'G', -1);
  } else if (format_rules::IsNamed(format)) {
    // With no digits behind the letter, from_chars leaves the -1, which stands for the default.
    int precision = -1;
    std::from_chars(format.data() + 1, format.data() + format.size(), precision);
    AppendStandard(out, format[0], precision);
  } else {
    AppendPattern(out, format);
  }
}

void Decimal::AppendStandard(std::string& out, char letter, int precision) const {
  const int kind = letter & ~0x20;
  Decimal value = *this;
  // Zero must keep scale 0, or AppendWhole would write 00.
  if (kind == 'P' && !IsZero()) value.m_scale += 2;
  const int decimals = precision >= 0 ? precision : kind == 'E' ? 6 : 2;
  if (kind == 'F' || kind == 'N' || kind == 'P') value.Round(value.m_scale + decimals);
  if (kind == 'E') value.Round(decimals + 1);
  const int significant = precision > 0 ? precision : m_precision;
  if (kind == 'G') value.Round(significant);

  if (value.m_isNegative) out += '-';
  switch (kind) {
    case 'D':
      // Zero has scale 0 but still writes one digit, hence the 1. For -7, D3 writes the sign, two
      // zeros and the 7.
      out.append(std::max(precision - std::max(m_scale, 1), 0), '0');
      value.AppendWhole(out, false);
      break;
    case 'E':
      value.AppendExponent(out, letter, decimals, 3);
      break;
    case 'G':
      // 0.0001 has scale -3 and is written out; 0.00001 has -4 and becomes 1E-05.
      if (value.m_scale > significant || value.m_scale < -3) {
        value.AppendExponent(out, letter == 'g' ? 'e' : 'E', std::max(value.m_count - 1, 0), 2);
      } else {
        value.AppendWhole(out, false);
        value.AppendFraction(out, value.m_count - value.m_scale);
      }
      break;
    default:
      value.AppendWhole(out, kind != 'F');
      value.AppendFraction(out, decimals);
      if (kind == 'P') out += " %";
  }
}

void Decimal::AppendWhole(std::string& out, bool isGrouped) const {
  if (m_scale <= 0) out += '0';
  for (int i = 0; i < m_scale; ++i) {
    if (isGrouped && i > 0 && (m_scale - i) % 3 == 0) out += ',';
    out += Digit(i);
  }
}

void Decimal::AppendFraction(std::string& out, int decimals) const {
  if (decimals > 0) out += '.';
  // Digit gives 0 outside the stored digits, which fills the gap behind the point: 0.05 is 5 with
  // scale -1, so index -1 gives 0 and index 0 the 5.
  for (int i = 0; i < decimals; ++i) out += Digit(m_scale + i);
}

void Decimal::AppendExponent(std::string& out, char letter, int decimals, size_t exponentDigits) const {
  out += Digit(0);
  if (decimals > 0) out += '.';
  for (int i = 1; i <= decimals; ++i) out += Digit(i);
  const int exponent = IsZero() ? 0 : m_scale - 1;
  const std::string digits = std::to_string(std::abs(exponent));
  out += letter;
  out += exponent < 0 ? '-' : '+';
  out.append(exponentDigits - std::min(digits.size(), exponentDigits), '0');
  out += digits;
}

void Decimal::AppendPattern(std::string& out, std::string_view format) const {
  Decimal value = *this;
  std::string_view pattern = FindSection(format, IsZero() ? Zero : m_isNegative ? Negative : Positive);
  Layout layout(pattern);
  if (!IsZero()) {
    value.m_scale += layout.shift;
    value.Round(value.m_scale + layout.after);
    // What rounds away takes the zero section: -0.4 by +#;-#;0 writes 0.
    if (value.IsZero()) {
      pattern = FindSection(format, Zero);
      layout = Layout(pattern);
    }
  }
  if (value.m_isNegative && pattern.data() == format.data()) out += '-';

  int left = std::max(value.m_scale, layout.leastBefore);  // digits still to come before the point
  // The first place also writes the digits that have no place of their own: 12345 by 0-00 gives
  // 123, the dash, then 4 and 5. While left exceeds the scale, Digit supplies leading zeros.
  const auto writeDownTo = [&](int end) {
    while (left > end) {
      out += value.Digit(value.m_scale - left--);
      if (layout.isGrouped && left > 0 && left % 3 == 0) out += ',';
    }
  };
  int places = layout.before, decimals = 0;
  bool isAfter = false;
  std::string_view text;
  for (eMark mark = TakeMark(pattern, text); mark != eMark::End; mark = TakeMark(pattern, text)) {
    switch (mark) {
      case eMark::AnyDigit:
      case eMark::Zero:
        if (!isAfter) {
          writeDownTo(--places);
        } else if (value.m_scale + decimals < value.m_count || decimals < layout.leastAfter) {
          out += value.Digit(value.m_scale + decimals++);
        }
        break;
      case eMark::Point:
        if (isAfter) break;
        isAfter = true;
        // Needed when no place stands before the point: 12.5 by .00 gives 12.50.
        writeDownTo(0);
        // 3 by 0.## has no decimals to write, so the point is left out too.
        if (layout.leastAfter > 0 || value.m_scale < value.m_count) out += '.';
        break;
      case eMark::Comma:
        break;
      default:
        out += text;
    }
  }
}
