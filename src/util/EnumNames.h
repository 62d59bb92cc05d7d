#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>

#include "util/ForEach.h"

// The declared names of an enumeration. They are data: checksums, file names, preference keys and templates print them,
// so misspelt names stay as they are.
template <class E>
struct EnumTable;

template <class E>
concept NamedEnum = std::is_enum_v<E> && requires { EnumTable<E>::items; };

template <class E>
struct EnumItem {
  std::string_view name;
  E value;
};

#define ENUM_NAMES_ITEM(item) {#item, Enum::item},

// Behind the enumeration, at namespace scope: ENUM_NAMES(eSide, Left, Right). A nested one is named in full.
#define ENUM_NAMES(Type, ...) ENUM_TABLE(Type, false, __VA_ARGS__)

// The same for an enumeration whose values are bits: a sum of them reads "Front, Middle".
#define FLAG_NAMES(Type, ...) ENUM_TABLE(Type, true, __VA_ARGS__)

#define ENUM_TABLE(Type, areBits, ...)                                                                   \
  template <>                                                                                            \
  struct EnumTable<Type> {                                                                               \
    using Enum = Type;                                                                                   \
    [[maybe_unused]] static constexpr bool isFlags = areBits;                                            \
    [[maybe_unused]] static constexpr std::string_view type = #Type;                                     \
    [[maybe_unused]] static constexpr EnumItem<Type> items[] = {FOR_EACH(ENUM_NAMES_ITEM, __VA_ARGS__)}; \
  };

namespace enum_flags {
// The members whose bits make up the value, highest first, so that one that covers others stands for them; written
// lowest first. Nothing when bits are left over.
template <class E>
std::optional<std::string> Text(E value) {
  auto bits = static_cast<uint64_t>(value);
  std::string text;
  while (bits) {
    const EnumItem<E>* highest = nullptr;
    for (const auto& item : EnumTable<E>::items) {
      const auto covered = static_cast<uint64_t>(item.value);
      if (covered && (bits & covered) == covered && (!highest || covered > static_cast<uint64_t>(highest->value)))
        highest = &item;
    }
    if (!highest) return std::nullopt;
    bits &= ~static_cast<uint64_t>(highest->value);
    text = std::string(highest->name) + (text.empty() ? "" : ", " + text);
  }
  return text;
}
}  // namespace enum_flags

// The declared name, or the number when the value has none.
template <NamedEnum E>
std::string EnumText(E value) {
  for (const auto& item : EnumTable<E>::items)
    if (item.value == value) return std::string(item.name);
  if constexpr (EnumTable<E>::isFlags)
    if (const auto text = enum_flags::Text(value); text && !text->empty()) return *text;
  return std::to_string(static_cast<std::underlying_type_t<E>>(value));
}

template <NamedEnum E>
std::optional<E> EnumFromName(std::string_view name) {
  for (const auto& item : EnumTable<E>::items)
    if (item.name == name) return item.value;
  if constexpr (EnumTable<E>::isFlags) {
    if (const size_t divider = name.find(','); divider != name.npos) {
      std::string_view others = name.substr(divider + 1);
      if (others.starts_with(' ')) others.remove_prefix(1);
      const auto first = EnumFromName<E>(name.substr(0, divider));
      const auto rest = EnumFromName<E>(others);
      using Bits = std::underlying_type_t<E>;
      if (first && rest) return static_cast<E>(static_cast<Bits>(*first) | static_cast<Bits>(*rest));
    }
  }
  return std::nullopt;
}

template <NamedEnum E>
constexpr std::span<const EnumItem<E>> EnumItems() {
  return EnumTable<E>::items;
}
