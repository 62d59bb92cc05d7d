#pragma once

#include <concepts>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>

#include "util/DateTime.h"
#include "util/EnumNames.h"
#include "util/FormatItem.h"

// A value on its way into a text: a number, a truth value, a date, an enumerator (by its name), a text, or nothing. It
// only looks at texts, so it doesn't outlive them.
class FormatArg {
 public:
  struct Enumerator {
    int64_t value;
    std::string (*text)(int64_t value);
  };
  using Value = std::variant<std::monostate, bool, int32_t, int64_t, uint64_t, float, double, DateTime, Enumerator,
                             std::string_view>;

  constexpr FormatArg() = default;
  template <class T>
    requires(!std::same_as<T, char> && (std::is_arithmetic_v<T> || std::same_as<T, DateTime> || NamedEnum<T> ||
                                        std::convertible_to<const T&, std::string_view>))
  constexpr FormatArg(const T& value) : m_value(Convert(value)) {}

  const Value& Get() const { return m_value; }

  template <class T>
  static constexpr format_rules::eArgument KindOf() {
    using enum format_rules::eArgument;
    if constexpr (std::same_as<T, DateTime>) return Date;
    if constexpr (std::is_floating_point_v<T>) return Real;
    return std::is_integral_v<T> && !std::same_as<T, bool> ? Whole : Text;
  }

 private:
  template <class T>
  static constexpr Value Convert(const T& value) {
    if constexpr (NamedEnum<T>) {
      return Enumerator{static_cast<int64_t>(value), [](int64_t at) { return EnumText(static_cast<T>(at)); }};
    } else if constexpr (std::same_as<T, bool> || std::same_as<T, DateTime> || std::is_floating_point_v<T>) {
      return value;
    } else if constexpr (std::unsigned_integral<T>) {
      return static_cast<uint64_t>(value);
    } else if constexpr (std::signed_integral<T>) {
      return static_cast<std::conditional_t<sizeof(T) <= 4, int32_t, int64_t>>(value);
    } else {
      return static_cast<std::string_view>(value);
    }
  }

  Value m_value;
};

// A format written in the code. The compiler checks its braces, and every item against its argument.
template <class... A>
class FormatText {
 public:
  template <std::convertible_to<std::string_view> T>
  consteval FormatText(const T& text) : m_text(text) {
    constexpr format_rules::eArgument kinds[] = {FormatArg::KindOf<A>()..., format_rules::eArgument::Text};
    if (!format_rules::IsGood(m_text, kinds, sizeof...(A))) throw "this format doesn't fit its arguments";
  }
  std::string_view Get() const { return m_text; }

 private:
  std::string_view m_text;
};

// Fills {index,width:format} items with the arguments, the same for every language. None when the format is broken,
// names an argument that isn't there, or asks of one what its kind can't do.
std::optional<std::string> TryFormat(std::string_view format, std::span<const FormatArg> arguments);
template <class... A>
std::optional<std::string> TryFormat(std::string_view format, const A&... arguments) {
  const FormatArg list[] = {FormatArg(arguments)..., FormatArg()};
  return TryFormat(format, std::span(list, sizeof...(A)));
}

template <class... A>
  requires(!std::same_as<A, FormatArg> && ...)
std::string Format(FormatText<std::type_identity_t<A>...> format, const A&... arguments) {
  return *TryFormat(format.Get(), arguments...);
}

// One value by an item's format alone: N0, +#;-#;0, HH:mm.
std::optional<std::string> TryFormatValue(const FormatArg& value, std::string_view format);
