#pragma once

#include <string_view>
#include <type_traits>
#include <vector>

#include "util/TypeOps.h"

// A field that templates can fill.
struct FieldInfo {
  std::string_view name;  // as declared: m_txtCost; templates may leave out the m_
  const TypeOps* ops;
  void* (*at)(RefTarget& object);
};

// An operation that templates can bind to an event.
struct HandlerInfo {
  static constexpr size_t c_maxArguments = 3;

  std::string_view name;
  std::vector<const TypeOps*> arguments;
  void (*call)(RefTarget& object, void* const* arguments);
};

// What one scene class tells of itself: its authored fields, the operations that templates may bind, and how to make
// one.
struct ClassInfo {
  std::string_view name;
  const ClassInfo* base;
  RefTarget* (*create)();  // null for abstract classes
  unsigned frameHooks;     // which of the hooks of every frame this class or a base overrides
  std::vector<FieldInfo> fields;
  std::vector<HandlerInfo> handlers;

  // Both look in the class first, then in its bases.
  const FieldInfo* FindField(std::string_view name) const;
  const HandlerInfo* FindHandler(std::string_view name) const;
  bool DerivesFrom(const ClassInfo& other) const;
  // The values of all listed fields, between two objects of this class.
  void CopyFields(RefTarget& from, RefTarget& to, const CloneScope& scope) const;

  static const ClassInfo* Find(std::string_view className);
  static const std::vector<const ClassInfo*>& All();
  static bool Register(const ClassInfo& (*get)());
};

namespace scene_class {
template <class>
struct Member;
template <class C, class M>
struct Member<M C::*> {
  using Class = C;
  using Type = M;
};

template <class C, class... A>
struct Member<void (C::*)(A...)> {
  using Class = C;
  using Type = void(A...);
};

template <class C, auto method, class... A, size_t... i>
void Call(C& object, void (C::*)(A...), void* const* arguments, std::index_sequence<i...>) {
  (object.*method)(*static_cast<std::remove_cvref_t<A>*>(arguments[i])...);
}

// Walks over the names in SCENE_FIELDS and SCENE_HANDLERS of one class.
template <class Self>
struct Collector {
  ClassInfo& info;

  template <auto field>
  void Field(std::string_view name) {
    info.fields.push_back({name, &OpsOf<typename Member<decltype(field)>::Type>(),
                           [](RefTarget& object) -> void* { return &(static_cast<Self&>(object).*field); }});
  }
  template <auto method>
  void Handler(std::string_view name) {
    AddHandler<method>(name, method);
  }

 private:
  template <auto method, class C, class... A>
  void AddHandler(std::string_view name, void (C::*)(A...)) {
    static_assert(sizeof...(A) <= HandlerInfo::c_maxArguments);
    info.handlers.push_back(
        {name, {&OpsOf<std::remove_cvref_t<A>>()...}, [](RefTarget& object, void* const* arguments) {
           Call<C, method>(static_cast<Self&>(object), method, arguments, std::index_sequence_for<A...>());
         }});
  }
};

template <class T>
constexpr bool HasOwnFields = std::is_same_v<typename Member<decltype(&T::SceneFieldsOwner_)>::Class, T>;
template <class T>
constexpr bool HasOwnHandlers = std::is_same_v<typename Member<decltype(&T::SceneHandlersOwner_)>::Class, T>;

template <class T>
ClassInfo Describe(std::string_view name) {
  static_assert(HasOwnFields<T>, "this class has no SCENE_FIELDS of its own");
  static_assert(std::is_base_of_v<typename T::SceneBase_, T>, "SCENE_FIELDS names a class that is no base");
  ClassInfo info{name, &T::SceneBase_::StaticClass(), nullptr, T::template FrameHooks_<T>(), {}, {}};
  if constexpr (!std::is_abstract_v<T>) info.create = []() -> RefTarget* { return new T; };
  Collector<T> collector{info};
  T::template SceneFields_<T>(collector);
  if constexpr (HasOwnHandlers<T>) T::template SceneHandlers_<T>(collector);
  return info;
}
}  // namespace scene_class

#define SCENE_FIELDS_ITEM(field) collector_.template Field<&Self_::field>(#field);
#define SCENE_HANDLERS_ITEM(method) collector_.template Handler<&Self_::method>(#method);

// In a component, or another RefTarget that is authored: its base and its authored fields. The one list reads
// templates, copies live objects and checks content.
#define SCENE_FIELDS(Base, ...)                                                                                        \
 public:                                                                                                               \
  using SceneBase_ = Base;                                                                                             \
  void SceneFieldsOwner_();                                                                                            \
  const ClassInfo& Class() const override;                                                                             \
  static const ClassInfo& StaticClass();                                                                               \
  template <class Self_>                                                                                               \
  static constexpr unsigned FrameHooks_() {                                                                            \
    if constexpr (requires { &Self_::FixedUpdate; })                                                                   \
      return FrameHookBits_(&Self_::FixedUpdate, &Self_::Update, &Self_::Animate, &Self_::LateUpdate, &Self_::Scroll); \
    return 0;                                                                                                          \
  }                                                                                                                    \
  template <class Self_, class Collector_>                                                                             \
  static void SceneFields_([[maybe_unused]] Collector_& collector_) {                                                  \
    FOR_EACH(SCENE_FIELDS_ITEM, __VA_ARGS__)                                                                           \
  }                                                                                                                    \
                                                                                                                       \
 private:

// In a component: the operations that templates may bind to events, by name. Not overloaded, up to three arguments.
#define SCENE_HANDLERS(...)                                             \
 public:                                                                \
  void SceneHandlersOwner_();                                           \
  template <class Self_, class Collector_>                              \
  static void SceneHandlers_([[maybe_unused]] Collector_& collector_) { \
    FOR_EACH(SCENE_HANDLERS_ITEM, __VA_ARGS__)                          \
  }                                                                     \
                                                                        \
 private:

// In the class's .cpp. Such a .cpp is linked as an object, never from an archive, or the class is unknown by name.
#define REGISTER_SCENE_CLASS(T)                                 \
  const ClassInfo& T::StaticClass() {                           \
    static const ClassInfo info = scene_class::Describe<T>(#T); \
    return info;                                                \
  }                                                             \
  const ClassInfo& T::Class() const {                           \
    return StaticClass();                                       \
  }                                                             \
  [[maybe_unused]] static const bool s_isRegistered##T = ClassInfo::Register(&T::StaticClass);
