#pragma once

#include <charconv>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "util/EnumNames.h"
#include "util/Ref.h"

// What a value in a template may refer to: elements by name, assets by kind and path.
class ValueSource {
 public:
  virtual ~ValueSource() = default;
  // The components of the element with that name, in order, and last the object itself.
  virtual std::vector<RefTarget*> FindNamed(std::string_view name) = 0;
  virtual std::shared_ptr<void> LoadAsset(std::string_view kind, std::string_view path) = 0;
};

class EventBase;
struct TypeOps;

// What an element makes of a field that is a record or a list of records.
struct RecordPart {
  std::string_view name;  // as declared; the m_ may be left out
  const TypeOps* ops;
  void* (*at)(void* record);
};
struct RecordOps {
  std::vector<RecordPart> parts;
  void* (*open)(void* field);  // the record itself, or a new one at the end of the list
};

// What a template must know to tie an operation to an event.
struct EventOps {
  std::vector<const TypeOps*> arguments;
  EventBase& (*base)(void* field);
};

// How a field of one type is read from a template, copied into a clone, and filled with a scene object. There is one of
// these for each type, so equal addresses mean equal types.
struct TypeOps {
  std::string_view name;  // for messages: "'big' is no number"
  bool (*parse)(void* field, std::string_view text, ValueSource& source);
  void (*copy)(void* to, const void* from, const CloneScope& scope);
  bool (*accept)(void* field, RefTarget& target);
  std::shared_ptr<void> (*make)();
  const EventOps* event = nullptr;    // for events only
  const RecordOps* record = nullptr;  // for records and lists of them
};

// For types that are copied as they stand and take no scene object.
template <class T>
struct PlainValue {
  static void Copy(void* to, const void* from, const CloneScope&) {
    *static_cast<T*>(to) = *static_cast<const T*>(from);
  }
  static bool Accept(void*, RefTarget&) { return false; }
};

// Any other type has no text form: it can be copied, and passed from an event to an operation.
template <class T>
struct TypeOf : PlainValue<T> {
  static std::string_view Name() { return "value with a text form"; }
  static bool Parse(void*, std::string_view, ValueSource&) { return false; }
};

template <class T>
const TypeOps& OpsOf() {
  static const TypeOps ops = [] {
    TypeOps made{TypeOf<T>::Name(), TypeOf<T>::Parse, TypeOf<T>::Copy, TypeOf<T>::Accept, nullptr};
    if constexpr (std::is_default_constructible_v<T>)
      made.make = []() -> std::shared_ptr<void> { return std::make_shared<T>(); };
    if constexpr (requires { TypeOf<T>::Event(); }) made.event = &TypeOf<T>::Event();
    if constexpr (requires { TypeOf<T>::Record(); }) made.record = &TypeOf<T>::Record();
    return made;
  }();
  return ops;
}

// A small value with a text form of its own: it has `c_typeName` and `static bool FromText(std::string_view, T&)`, with
// a ValueSource as third argument when the text may name something authored elsewhere.
template <class T>
concept StandaloneTextValue = requires(std::string_view text, T& value) {
  { T::FromText(text, value) } -> std::same_as<bool>;
};
template <class T>
concept TextValue = requires(std::string_view text, T& value, ValueSource& source) {
  requires StandaloneTextValue<T> || requires { T::FromText(text, value, source); };
  T::c_typeName;
};

template <TextValue T>
struct TypeOf<T> : PlainValue<T> {
  static std::string_view Name() { return T::c_typeName; }
  static bool Parse(void* field, std::string_view text, [[maybe_unused]] ValueSource& source) {
    if constexpr (StandaloneTextValue<T>)
      return T::FromText(text, *static_cast<T*>(field));
    else
      return T::FromText(text, *static_cast<T*>(field), source);
  }
};

template <>
struct TypeOf<bool> : PlainValue<bool> {
  static std::string_view Name() { return "true or false"; }
  static bool Parse(void* field, std::string_view text, ValueSource&) {
    *static_cast<bool*>(field) = text == "true";
    return text == "true" || text == "false";
  }
};

template <class T>
  requires std::is_arithmetic_v<T>
struct TypeOf<T> : PlainValue<T> {
  static std::string_view Name() { return std::is_integral_v<T> ? "whole number" : "number"; }
  static bool Parse(void* field, std::string_view text, ValueSource&) {
    const char* end = text.data() + text.size();
    const auto result = std::from_chars(text.data(), end, *static_cast<T*>(field));
    return result.ec == std::errc() && result.ptr == end;
  }
};

// What a template may leave open.
template <class T>
struct TypeOf<std::optional<T>> : PlainValue<std::optional<T>> {
  static std::string_view Name() { return TypeOf<T>::Name(); }
  static bool Parse(void* field, std::string_view text, ValueSource& source) {
    return TypeOf<T>::Parse(&static_cast<std::optional<T>*>(field)->emplace(), text, source);
  }
};

template <>
struct TypeOf<std::string> : PlainValue<std::string> {
  static std::string_view Name() { return "text"; }
  static bool Parse(void* field, std::string_view text, ValueSource&) {
    *static_cast<std::string*>(field) = text;
    return true;
  }
};

template <NamedEnum E>
struct TypeOf<E> : PlainValue<E> {
  static std::string_view Name() { return EnumTable<E>::type; }
  static bool Parse(void* field, std::string_view text, ValueSource&) {
    const auto value = EnumFromName<E>(text);
    if (value) *static_cast<E*>(field) = *value;
    return value.has_value();
  }
};

template <class T>
struct TypeOf<Ref<T>> {
  static std::string_view Name() { return "reference"; }
  static bool Accept(void* field, RefTarget& target) {
    T* found = dynamic_cast<T*>(&target);
    if (found) *static_cast<Ref<T>*>(field) = found;
    return found;
  }
  static bool Parse(void* field, std::string_view text, ValueSource& source) {
    if (!text.starts_with('@')) return false;
    for (RefTarget* target : source.FindNamed(text.substr(1)))
      if (Accept(field, *target)) return true;
    return false;
  }
  static void Copy(void* to, const void* from, const CloneScope& scope) {
    auto& copy = *static_cast<Ref<T>*>(to);
    copy = *static_cast<const Ref<T>*>(from);
    copy.Follow(scope);
  }
};

// Assets travel without their type. Most kinds are of one class; where a kind has many, they name the common base, and
// one of another class than T is null.
template <class T>
std::shared_ptr<T> AssetAs(std::shared_ptr<void> asset) {
  if constexpr (requires { typename T::AssetBase; })
    return std::dynamic_pointer_cast<T>(std::static_pointer_cast<typename T::AssetBase>(std::move(asset)));
  else
    return std::static_pointer_cast<T>(std::move(asset));
}

// Assets are shared, so a clone shows the same picture.
template <class T>
struct TypeOf<std::shared_ptr<T>> : PlainValue<std::shared_ptr<T>> {
  static std::string_view Name() { return T::c_assetKind; }
  static bool Parse(void* field, std::string_view text, ValueSource& source) {
    auto& asset = *static_cast<std::shared_ptr<T>*>(field);
    asset = AssetAs<T>(source.LoadAsset(T::c_assetKind, text));
    return asset != nullptr;
  }
};

// A record that is authored as a part of a component or of a data asset. It names its parts once:
//
//   struct SpriteSwapData {
//     Ref<Image> image;
//     std::shared_ptr<Sprite> normalSprite, pressSprite;
//     SCENE_RECORD(image, normalSprite, pressSprite)
//   };
//
// and is written as an element with the name of the field that holds it, one for each record of a list:
//
//   <spriteSwapData image="@Icon" normalSprite="ui/calm" pressSprite="ui/startled"/>
//
// Members that it doesn't name belong to the running game: a clone begins without them.
#define SCENE_RECORD(...)                              \
  using IsSceneRecord_ = void;                         \
  template <class Self_>                               \
  static std::vector<RecordPart> SceneParts_() {       \
    return {FOR_EACH(SCENE_RECORD_PART, __VA_ARGS__)}; \
  }
#define SCENE_RECORD_PART(part)                      \
  RecordPart{#part, &OpsOf<decltype(Self_::part)>(), \
             [](void* record) -> void* { return &static_cast<Self_*>(record)->part; }},

template <class T>
concept SceneRecord = requires { typename T::IsSceneRecord_; };

template <SceneRecord T>
struct TypeOf<T> {
  static const RecordOps& Record() {
    static const RecordOps ops{T::template SceneParts_<T>(), [](void* field) { return field; }};
    return ops;
  }
  static std::string_view Name() { return "record"; }
  static bool Parse(void*, std::string_view, ValueSource&) { return false; }
  static bool Accept(void*, RefTarget&) { return false; }
  static void Copy(void* to, const void* from, const CloneScope& scope) {
    for (const RecordPart& part : Record().parts) part.ops->copy(part.at(to), part.at(const_cast<void*>(from)), scope);
  }
};

// In a template a list is written with blanks between its elements; texts in a list are divided by '|'.
template <class T>
struct TypeOf<std::vector<T>> {
  using List = std::vector<T>;
  static constexpr char c_divider = std::is_same_v<T, std::string> ? '|' : ' ';

  static const RecordOps& Record()
    requires SceneRecord<T>
  {
    static const RecordOps ops{TypeOf<T>::Record().parts,
                               [](void* field) -> void* { return &static_cast<List*>(field)->emplace_back(); }};
    return ops;
  }
  static std::string_view Name() { return "list"; }
  static bool Accept(void* field, RefTarget& target) {
    T element{};
    const bool taken = TypeOf<T>::Accept(&element, target);
    if (taken) static_cast<List*>(field)->push_back(std::move(element));
    return taken;
  }
  static bool Parse(void* field, std::string_view text, ValueSource& source) {
    List list;
    while (!text.empty()) {
      const size_t end = text.find(c_divider);
      T element{};
      if (!TypeOf<T>::Parse(&element, text.substr(0, end), source)) return false;
      list.push_back(std::move(element));
      if (end == text.npos) break;
      text.remove_prefix(end + 1);
    }
    *static_cast<List*>(field) = std::move(list);
    return true;
  }
  static void Copy(void* to, const void* from, const CloneScope& scope) {
    const auto& source = *static_cast<const List*>(from);
    List copy(source.size());
    if constexpr (std::is_same_v<T, bool>)
      copy = source;
    else
      for (size_t i = 0; i < source.size(); ++i) TypeOf<T>::Copy(&copy[i], &source[i], scope);
    *static_cast<List*>(to) = std::move(copy);
  }
};
