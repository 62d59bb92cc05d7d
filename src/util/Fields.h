#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <variant>
#include <vector>

#include "util/EnumNames.h"
#include "util/ForEach.h"

// A plain record names its members once:
//
//   struct TItem {
//     int64_t lUID = 0;
//     std::string strName;
//     FIELDS(lUID, strName)
//   };
//
// That list becomes a constant table, and everything that is done with records (writing, reading, comparing, checksum
// texts, dumps) is one short walk over tables for all records together. The order of the names is the order in which
// the fields travel; a member that is not named does not compile.

// A value that no dump or log shows.
template <class T>
class Secret {
 public:
  Secret() = default;
  Secret(T value) : m_value(std::move(value)) {}
  const T& Get() const { return m_value; }
  friend bool operator==(const Secret& a, const Secret& b) { return a.m_value == b.m_value; }

 private:
  T m_value{};
};

enum class eValueKind : uint8_t {
  Bool,
  Int8,
  UInt8,
  Int16,
  UInt16,
  Int32,
  UInt32,
  Int64,
  UInt64,
  Float,
  Double,
  Text,
  Record,
  List,
  Map,
  Optional,  // a value that may be missing: std::optional, unique_ptr, shared_ptr
  OneOf,     // a value of one of several types: std::variant
  Other      // in such a list, std::monostate: whatever no other type can hold. It is passed over.
};

struct ValueInfo;

// How an enumeration's values are written as text. Its kind is that of the number behind it.
struct EnumInfo {
  std::string_view name;
  std::string (*toText)(int64_t value);
  std::optional<int64_t> (*fromText)(std::string_view text);
};

struct ListOps {
  size_t (*size)(const void* list);
  const std::byte* (*data)(const void* list);
  std::byte* (*resize)(void* list, size_t size);  // answers the first element, as all of these lie in one row
};

struct MapOps {
  size_t (*size)(const void* map);
  void (*forEach)(const void* map, const std::function<void(const void* key, const void* value)>& call);
  const void* (*find)(const void* map, const void* key);  // the value, null when there is none
  void* (*insert)(void* map, const void* key);            // the new value, null when the key is there already
  void (*clear)(void* map);
};

struct OptionalOps {
  const void* (*get)(const void* optional);  // null when missing
  void* (*emplace)(void* optional);
  void (*reset)(void* optional);
};

struct OneOfOps {
  std::span<const ValueInfo* const> types;
  size_t (*index)(const void* oneOf);  // of the type that it holds
  const void* (*get)(const void* oneOf);
  void* (*emplace)(void* oneOf, size_t index);
};

struct RecordField {
  std::string_view name;
  const ValueInfo* value;
  size_t offset;
  std::string_view inheritedFrom = {};  // the base that declares it, empty for the record's own fields

  const void* In(const void* record) const { return static_cast<const std::byte*>(record) + offset; }
  void* In(void* record) const { return static_cast<std::byte*>(record) + offset; }
};

struct RecordInfo {
  std::string_view name;
  std::span<const RecordField> fields;  // those of the base first

  const RecordField* Find(std::string_view field) const;
};

// What the tables know of the type of a field or of an element.
struct ValueInfo {
  eValueKind kind;
  size_t size;
  bool isSecret = false;
  const EnumInfo* enumeration = nullptr;  // only when its names are declared
  const RecordInfo* record = nullptr;
  const ValueInfo* element = nullptr;  // of a list, a map's values or an optional
  const ValueInfo* key = nullptr;      // of a map
  const ListOps* list = nullptr;
  const MapOps* map = nullptr;
  const OptionalOps* optional = nullptr;
  const OneOfOps* oneOf = nullptr;
};

// Whole numbers, booleans and enumerations of any width; reading a value of another kind gives 0.
int64_t GetInteger(const ValueInfo& value, const void* at);
void SetInteger(const ValueInfo& value, void* at, int64_t number);

// All kinds of records that a value may consist of, each once.
std::vector<const RecordInfo*> RecordsIn(const ValueInfo& value);

bool SameValue(const ValueInfo& value, const void* a, const void* b);

// For people and logs: {lUID=5, strName="x", strPW=***}
void DumpValue(std::string& text, const ValueInfo& value, const void* at);

// For the checksums that servers compare: values back to back, enumerations by name, records and lists element by
// element.
void ChecksumValue(std::string& text, const ValueInfo& value, const void* at);

namespace fields {
template <class T>
concept Listed = requires { typename T::HasFields_; };

template <class T>
constexpr std::string_view NameOf() {
  std::string_view name = __PRETTY_FUNCTION__;  // ... [T = Deck::Card]
  name.remove_prefix(name.find("T = ") + 4);
  name.remove_suffix(1);
  constexpr std::string_view unnamed = "(anonymous namespace)::";
  if (name.starts_with(unnamed)) name.remove_prefix(unnamed.size());
  return name;
}

template <Listed T>
constexpr auto c_table = [] {
  using NamesAll = decltype(T::template Bind_<T>(std::declval<T&>()));
  static_assert(std::is_void_v<NamesAll>);
  return T::template Fields_<T>();
}();
template <Listed T>
constexpr RecordInfo c_record{NameOf<T>(), c_table<T>};

template <NamedEnum E>
constexpr EnumInfo c_enum{EnumTable<E>::type, [](int64_t value) { return EnumText(static_cast<E>(value)); },
                          [](std::string_view text) -> std::optional<int64_t> {
                            const std::optional<E> value = EnumFromName<E>(text);
                            if (!value) return std::nullopt;
                            return static_cast<int64_t>(*value);
                          }};

// The types that hold others; each answers its ValueInfo.
template <class T>
struct Holder;
template <class T>
constexpr ValueInfo DescribeValue();
template <class T>
constexpr ValueInfo c_value = DescribeValue<T>();

template <class T>
constexpr eValueKind IntegerKind() {
  constexpr bool isSigned = std::is_signed_v<T>;
  switch (sizeof(T)) {
    case 1:
      return isSigned ? eValueKind::Int8 : eValueKind::UInt8;
    case 2:
      return isSigned ? eValueKind::Int16 : eValueKind::UInt16;
    case 4:
      return isSigned ? eValueKind::Int32 : eValueKind::UInt32;
    default:
      return isSigned ? eValueKind::Int64 : eValueKind::UInt64;
  }
}

template <class T>
constexpr ValueInfo DescribeValue() {
  if constexpr (std::is_enum_v<T>) {
    ValueInfo info = DescribeValue<std::underlying_type_t<T>>();
    if constexpr (NamedEnum<T>) info.enumeration = &c_enum<T>;
    return info;
  } else if constexpr (std::is_same_v<T, bool>) {
    return {eValueKind::Bool, sizeof(T)};
  } else if constexpr (std::is_integral_v<T>) {
    return {IntegerKind<T>(), sizeof(T)};
  } else if constexpr (std::is_same_v<T, float>) {
    return {eValueKind::Float, sizeof(T)};
  } else if constexpr (std::is_same_v<T, double>) {
    return {eValueKind::Double, sizeof(T)};
  } else if constexpr (std::is_same_v<T, std::string>) {
    return {eValueKind::Text, sizeof(T)};
  } else if constexpr (std::is_same_v<T, std::monostate>) {
    return {eValueKind::Other, sizeof(T)};
  } else if constexpr (Listed<T>) {
    return {.kind = eValueKind::Record, .size = sizeof(T), .record = &c_record<T>};
  } else {
    return Holder<T>::Describe();
  }
}

template <class T>
struct Holder<Secret<T>> {
  static constexpr ValueInfo Describe() {
    static_assert(sizeof(Secret<T>) == sizeof(T));  // it is handled as the value itself
    ValueInfo info = DescribeValue<T>();
    info.isSecret = true;
    return info;
  }
};

template <class T>
struct Holder<std::vector<T>> {
  using List = std::vector<T>;
  static_assert(!std::is_same_v<T, bool>, "its elements have no addresses: use uint8_t");
  static constexpr ListOps ops{
      [](const void* list) { return static_cast<const List*>(list)->size(); },
      [](const void* list) { return reinterpret_cast<const std::byte*>(static_cast<const List*>(list)->data()); },
      [](void* list, size_t size) {
        static_cast<List*>(list)->resize(size);
        return reinterpret_cast<std::byte*>(static_cast<List*>(list)->data());
      }};
  static constexpr ValueInfo Describe() {
    return {.kind = eValueKind::List, .size = sizeof(List), .element = &c_value<T>, .list = &ops};
  }
};

template <class T>
concept MapLike = requires { typename T::mapped_type; };

template <MapLike T>
struct Holder<T> {
  using Key = typename T::key_type;
  static constexpr MapOps ops{[](const void* map) { return static_cast<const T*>(map)->size(); },
                              [](const void* map, const std::function<void(const void*, const void*)>& call) {
                                for (const auto& [key, value] : *static_cast<const T*>(map)) call(&key, &value);
                              },
                              [](const void* map, const void* key) -> const void* {
                                const T& held = *static_cast<const T*>(map);
                                const auto at = held.find(*static_cast<const Key*>(key));
                                return at == held.end() ? nullptr : &at->second;
                              },
                              [](void* map, const void* key) -> void* {
                                const auto [at, isNew] =
                                    static_cast<T*>(map)->try_emplace(*static_cast<const Key*>(key));
                                return isNew ? &at->second : nullptr;
                              },
                              [](void* map) { static_cast<T*>(map)->clear(); }};
  static constexpr ValueInfo Describe() {
    return {.kind = eValueKind::Map,
            .size = sizeof(T),
            .element = &c_value<typename T::mapped_type>,
            .key = &c_value<Key>,
            .map = &ops};
  }
};

template <class T, class Held>
struct OptionalHolder {
  static constexpr OptionalOps ops{[](const void* optional) -> const void* {
                                     const T& held = *static_cast<const T*>(optional);
                                     return held ? &*held : nullptr;
                                   },
                                   [](void* optional) -> void* {
                                     T& held = *static_cast<T*>(optional);
                                     if constexpr (requires { held.emplace(); })
                                       held.emplace();
                                     else
                                       held = T(new Held());
                                     return const_cast<std::remove_const_t<Held>*>(&*held);
                                   },
                                   [](void* optional) { static_cast<T*>(optional)->reset(); }};
  static constexpr ValueInfo Describe() {
    return {.kind = eValueKind::Optional,
            .size = sizeof(T),
            .element = &c_value<std::remove_const_t<Held>>,
            .optional = &ops};
  }
};
template <class T>
struct Holder<std::optional<T>> : OptionalHolder<std::optional<T>, T> {};
template <class T>
struct Holder<std::unique_ptr<T>> : OptionalHolder<std::unique_ptr<T>, T> {};
template <class T>
struct Holder<std::shared_ptr<T>> : OptionalHolder<std::shared_ptr<T>, T> {};

template <class... T>
struct Holder<std::variant<T...>> {
  using OneOf = std::variant<T...>;
  static constexpr std::array<const ValueInfo*, sizeof...(T)> types{&c_value<T>...};
  static constexpr OneOfOps ops{
      types, [](const void* oneOf) { return static_cast<const OneOf*>(oneOf)->index(); },
      [](const void* oneOf) {
        return std::visit([](const auto& held) -> const void* { return &held; }, *static_cast<const OneOf*>(oneOf));
      },
      [](void* oneOf, size_t index) -> void* {
        void* held = nullptr;
        size_t i = 0;
        ((i++ == index ? void(held = &static_cast<OneOf*>(oneOf)->template emplace<T>()) : void()), ...);
        return held;
      }};
  static constexpr ValueInfo Describe() { return {.kind = eValueKind::OneOf, .size = sizeof(OneOf), .oneOf = &ops}; }
};

template <size_t inherited, size_t own>
constexpr auto Join(std::string_view base, const std::array<RecordField, inherited>& first,
                    const std::array<RecordField, own>& second) {
  std::array<RecordField, inherited + own> all{};
  for (size_t i = 0; i < inherited; ++i) {
    all[i] = first[i];
    if (all[i].inheritedFrom.empty()) all[i].inheritedFrom = base;
  }
  for (size_t i = 0; i < own; ++i) all[inherited + i] = second[i];
  return all;
}
}  // namespace fields

template <class T>
constexpr const ValueInfo& ValueOf() {
  return fields::c_value<T>;
}

template <class T>
std::string Dump(const T& value) {
  std::string text;
  DumpValue(text, ValueOf<T>(), &value);
  return text;
}

// AppendChecksum(text, PID, expBegin, "System.Int32[]"): any fields, records and texts, one behind the other.
template <class... T>
void AppendChecksum(std::string& text, const T&... values) {
  const auto append = [&text](const auto& value) {
    using Value = std::remove_cvref_t<decltype(value)>;
    if constexpr (std::is_convertible_v<Value, std::string_view>)
      text += value;
    else
      ChecksumValue(text, ValueOf<Value>(), &value);
  };
  (append(values), ...);
}

// The fields of a plain record, in the order in which they travel.
#define FIELDS(...)                                           \
  template <class Self_>                                      \
  static auto Bind_([[maybe_unused]] Self_& self_) {          \
    __VA_OPT__([[maybe_unused]] auto& [__VA_ARGS__] = self_;) \
  }                                                           \
  FIELDS_TABLE(FIELDS_ARRAY(__VA_ARGS__))

// The same, with members that stay at home: FIELDS_EXCEPT((byRegCount), lUID, iScore)
#define FIELDS_EXCEPT(unsent, ...)                                              \
  template <class Self_>                                                        \
  static auto Bind_(Self_& self_) {                                             \
    [[maybe_unused]] auto& [__VA_ARGS__, FIELDS_WITHOUT_PARENS unsent] = self_; \
  }                                                                             \
  FIELDS_TABLE(FIELDS_ARRAY(__VA_ARGS__))

// For a record whose base has fields too; they come first. Here a forgotten member goes unnoticed.
#define FIELDS_WITH_BASE(Base, ...)                                                         \
  template <class Self_>                                                                    \
  static auto Bind_(Self_&) -> decltype(Base::template Bind_<Base>(std::declval<Base&>())); \
  FIELDS_TABLE(fields::Join(fields::NameOf<Base>(), Base::template Fields_<Self_>(), FIELDS_ARRAY(__VA_ARGS__)))

#define FIELDS_TABLE(...)                                                 \
  using HasFields_ = void;                                                \
  template <class Self_>                                                  \
  static constexpr auto Fields_() {                                       \
    return __VA_ARGS__;                                                   \
  }                                                                       \
  template <class Other_>                                                 \
  bool operator==(const Other_& other_) const                             \
    requires std::is_same_v<std::remove_cvref_t<decltype(*this)>, Other_> \
  {                                                                       \
    return SameValue(fields::c_value<Other_>, this, &other_);             \
  }

#define FIELDS_ARRAY(...)                                          \
  std::array<RecordField, 0 FOR_EACH(FIELDS_COUNT, __VA_ARGS__)> { \
    FOR_EACH(FIELDS_ITEM, __VA_ARGS__)                             \
  }
#define FIELDS_COUNT(field) +1
#define FIELDS_ITEM(field) \
  RecordField{#field, &fields::c_value<decltype(Self_::field)>, __builtin_offsetof(Self_, field)},
#define FIELDS_WITHOUT_PARENS(...) __VA_ARGS__
