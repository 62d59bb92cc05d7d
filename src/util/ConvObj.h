#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>

#include "util/Format.h"
#include "util/Log.h"
#include "util/ParseNumber.h"

// Reads what players type and tables hold without complaining: what makes no sense becomes 0 or the given value.
class ConvObj {
 public:
  static std::string ToString(const FormatArg& obj);
  static std::string ToString(std::span<const FormatArg> args, size_t i);  // empty beyond the end
  static std::string ReplaceAllSpaces(std::string_view src);               // white space of every script
  static std::string ToCompactString(const FormatArg& obj) { return ReplaceAllSpaces(ToString(obj)); }

  // Whether it equals strTrue, or is there at all when strTrue is empty.
  static bool StringObjectToBool(const FormatArg& obj, std::string_view strTrue = {});
  static uint8_t StringObjectToByte(const FormatArg& obj) { return Number<uint8_t>(obj, 0); }
  static int16_t StringObjectToShort(const FormatArg& obj) { return Number<int16_t>(obj, 0); }
  // Where there is no value at all they give 0, not defVal.
  static int32_t StringObjectToInt32(const FormatArg& obj, int32_t defVal) { return Number(obj, defVal); }
  static int64_t StringObjectToInt64(const FormatArg& obj, int64_t defVal) { return Number(obj, defVal); }
  static int64_t StringObjectToLong(const FormatArg& obj, int64_t defVal) { return Number(obj, defVal); }
  static float StringObjectToInt32ToFloat(const FormatArg& obj, float divVal) {
    return static_cast<float>(StringObjectToInt32(obj, 0)) / divVal;
  }
  static float StringObjectToFloat(const FormatArg& obj) { return Number(obj, 0.0f); }
  static double StringObjectToDouble(const FormatArg& obj) { return Number(obj, 0.0); }
  static bool ToBoolean(const FormatArg& obj);  // True or false, however written
  static std::optional<DateTime> StringToDateTime(std::string_view str) { return DateTime::Parse(str); }

  // By name or number; an unknown one is reported and replaced by defVal.
  template <NamedEnum E>
  static E StringObjectToEnum(const FormatArg& obj, E defVal) {
    if (IsNone(obj)) return E{};
    const std::string text = ToCompactString(obj);
    const auto value = ToEnum<E>(text.empty() ? "0" : text);
    if (value && IsValidEnumValue(*value)) return *value;
    Log::Error(Format("StringObjectToEnum: {0} is NOT {1}!!! Replace to {2} ", text, EnumTable<E>::type, defVal));
    return defVal;
  }
  // A binary string has a digit for each flag.
  template <NamedEnum E>
  static E StringObjectToEnumFlag(const FormatArg& obj, bool isBinaryString) {
    if (!isBinaryString) return StringObjectToEnum(obj, E{});
    return static_cast<E>(ParseNumber<std::underlying_type_t<E>>(ToCompactString(obj), 2).value_or(0));
  }
  template <NamedEnum E>
  static std::optional<E> ToEnum(std::string_view str) {
    if (const auto named = EnumFromName<E>(str)) return named;
    const auto number = ParseNumber<std::underlying_type_t<E>>(str);
    return number ? std::optional(static_cast<E>(*number)) : std::nullopt;
  }
  template <NamedEnum E>
  static bool IsValidEnumValue(E val) {
    return EnumFromName<E>(EnumText(val)).has_value();
  }

 private:
  static bool IsNone(const FormatArg& obj) { return std::holds_alternative<std::monostate>(obj.Get()); }
  template <class T>
  static T Number(const FormatArg& obj, T defVal) {
    return IsNone(obj) ? T{} : ParseNumber<T>(ToCompactString(obj)).value_or(defVal);
  }
};
