#pragma once

#include <algorithm>
#include <memory>
#include <vector>

#include "util/ClassInfo.h"
#include "util/Delegate.h"
#include "util/Log.h"

// What a template tied to an event: an operation of a component, with an argument of its own or the event's.
struct EventBinding {
  Ref<RefTarget> target;
  const HandlerInfo* handler = nullptr;
  std::shared_ptr<void> fixedArgument;

  void Call(void* const* eventArguments) const;
  EventBinding CopyInto(const CloneScope& scope) const;
};

// The part of an event that templates and clones work on.
class EventBase {
 public:
  void Bind(EventBinding binding) { m_bindings.push_back(std::move(binding)); }
  const std::vector<EventBinding>& Bindings() const { return m_bindings; }
  void CopyBindings(const EventBase& from, const CloneScope& scope);

 protected:
  void RaiseBindings(void* const* arguments) const;

 private:
  std::vector<EventBinding> m_bindings;
};

// Tells whoever listens, in the order of adding. Listeners may add, remove or clear while it is being raised: that
// holds from the next time on. A listener whose object is destroyed drops out. Each runs under its own exception guard.
template <class... Args>
class Event : public EventBase {
 public:
  using Listener = Delegate<void(Args...)>;

  void Add(Listener listener) {
    if (!listener) return;
    Edit([&](Listeners& all) { all.push_back(std::move(listener)); });
  }
  template <class T, class C>
  void Add(T* object, void (C::*method)(Args...)) {
    Add(Listener(object, method));
  }
  template <class T, class F>
    requires std::is_invocable_v<F&, Args...>
  void Add(T* owner, F function) {  // ends with its owner
    Add(Listener(owner, std::move(function)));
  }

  // Takes away the one added last among equals.
  void Remove(const Listener& listener) {
    Edit([&](Listeners& all) {
      const auto found = std::find(all.rbegin(), all.rend(), listener);
      if (found != all.rend()) all.erase(std::next(found).base());
    });
  }
  template <class T, class C>
  void Remove(T* object, void (C::*method)(Args...)) {
    Remove(Listener(object, method));
  }

  // Bindings of the template stay.
  void RemoveAll() { m_listeners.reset(); }

  bool HasListeners() const {
    return !Bindings().empty() || (m_listeners && std::any_of(m_listeners->begin(), m_listeners->end(), IsAlive));
  }

  void Raise(Args... args) const {
    const std::shared_ptr<const Listeners> snapshot = m_listeners;
    if (!Bindings().empty()) {
      void* const arguments[] = {const_cast<void*>(static_cast<const void*>(&args))..., nullptr};
      RaiseBindings(arguments);
    }
    if (!snapshot) return;
    for (const Listener& listener : *snapshot) Guarded("an event's listener", [&] { listener(args...); });
  }

 private:
  using Listeners = std::vector<Listener>;
  static bool IsAlive(const Listener& listener) { return static_cast<bool>(listener); }

  template <class Change>
  void Edit(Change change) {
    auto edited = std::make_shared<Listeners>();
    if (m_listeners) std::copy_if(m_listeners->begin(), m_listeners->end(), std::back_inserter(*edited), IsAlive);
    change(*edited);
    m_listeners = std::move(edited);
  }

  std::shared_ptr<const Listeners> m_listeners;
};

template <class... Args>
struct TypeOf<Event<Args...>> {
  static const EventOps& Event() {
    static const EventOps ops{{&OpsOf<std::remove_cvref_t<Args>>()...},
                              [](void* field) -> EventBase& { return *static_cast<::Event<Args...>*>(field); }};
    return ops;
  }
  static std::string_view Name() { return "event"; }
  static bool Parse(void*, std::string_view, ValueSource&) { return false; }
  static bool Accept(void*, RefTarget&) { return false; }
  static void Copy(void* to, const void* from, const CloneScope& scope) {
    static_cast<::Event<Args...>*>(to)->CopyBindings(*static_cast<const ::Event<Args...>*>(from), scope);
  }
};
