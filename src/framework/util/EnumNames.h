#pragma once

#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>

#include "framework/util/ForEach.h"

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
#define ENUM_NAMES(Type, ...)                                                                            \
  template <>                                                                                            \
  struct EnumTable<Type> {                                                                               \
    using Enum = Type;                                                                                   \
    [[maybe_unused]] static constexpr std::string_view type = #Type;                                     \
    [[maybe_unused]] static constexpr EnumItem<Type> items[] = {FOR_EACH(ENUM_NAMES_ITEM, __VA_ARGS__)}; \
  };

// The declared name, or the number when the value has none.
template <NamedEnum E>
std::string EnumText(E value) {
  for (const auto& item : EnumTable<E>::items)
    if (item.value == value) return std::string(item.name);
  return std::to_string(static_cast<std::underlying_type_t<E>>(value));
}

template <NamedEnum E>
std::optional<E> EnumFromName(std::string_view name) {
  for (const auto& item : EnumTable<E>::items)
    if (item.name == name) return item.value;
  return std::nullopt;
}

template <NamedEnum E>
constexpr std::span<const EnumItem<E>> EnumItems() {
  return EnumTable<E>::items;
}
