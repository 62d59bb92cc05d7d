#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>

// A number as its decimal digits, 0.d1d2d3... times ten to the scale, written out by the rules of text tables.
class Decimal {
 public:
  explicit Decimal(int64_t value);
  explicit Decimal(uint64_t value);
  // Digits beyond what the type can keep apart (7 or 15) are left out before anything is rounded.
  explicit Decimal(float value);
  explicit Decimal(double value);

  // A letter with an optional precision (D4, N0), or a pattern such as #,##0.0 or +#;-#;0. The caller has checked that
  // the letter is one of DEFGNP, and that D gets a whole number.
  void Append(std::string& out, std::string_view format) const;

 private:
  Decimal(std::string_view digits, int scale, int precision, bool isNegative);
  static Decimal FromReal(double value, int precision);

  bool IsZero() const { return m_count == 0; }
  char Digit(int index) const { return index >= 0 && index < m_count ? m_digits[index] : '0'; }
  void Round(int count);  // halves away from zero

  void AppendStandard(std::string& out, char letter, int precision) const;
  void AppendWhole(std::string& out, bool isGrouped) const;
  void AppendFraction(std::string& out, int decimals) const;
  void AppendExponent(std::string& out, char letter, int decimals, size_t exponentDigits) const;
  void AppendPattern(std::string& out, std::string_view format) const;

  std::array<char, 20> m_digits{};
  int m_count = 0;
  int m_scale = 0;
  int m_precision = 0;
  bool m_isNegative = false;
  std::string_view m_name;  // of what has no digits: NaN, Infinity
};
