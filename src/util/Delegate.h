#pragma once

#include <memory>
#include <typeindex>
#include <utility>

#include "util/Ref.h"

template <class Signature>
class Delegate;

// Something to call later. It knows its object and method, so two delegates can be told apart or found equal, and it
// does nothing once its object is gone.
template <class R, class... Args>
class Delegate<R(Args...)> {
 public:
  Delegate() = default;
  Delegate(std::nullptr_t) {}

  template <class T, class C>
  Delegate(T* object, R (C::*method)(Args...)) : m_owner(object), m_isOwned(true) {
    m_call = std::make_shared<Method<C, R (C::*)(Args...)>>(static_cast<C*>(object), method);
  }
  template <class T, class C>
  Delegate(T* object, R (C::*method)(Args...) const) : m_owner(object), m_isOwned(true) {
    m_call = std::make_shared<Method<const C, R (C::*)(Args...) const>>(static_cast<const C*>(object), method);
  }

  // A function object equals only copies of the delegate it was put into. With an owner it ends with that owner.
  template <class T, class F>
    requires std::is_invocable_r_v<R, F&, Args...>
  Delegate(T* owner, F function)
      : m_owner(owner), m_isOwned(true), m_call(std::make_shared<Function<F>>(std::move(function))) {}
  template <class F>
    requires(std::is_invocable_r_v<R, F&, Args...> && !std::is_same_v<std::remove_cvref_t<F>, Delegate>)
  Delegate(F function) : m_call(std::make_shared<Function<F>>(std::move(function))) {}

  // False when empty, and when the object is gone.
  explicit operator bool() const { return m_call && (!m_isOwned || m_owner); }

  R operator()(Args... args) const {
    if (!*this) return R();
    const auto call = m_call;  // it may replace the delegate it came from
    return call->Run(std::forward<Args>(args)...);
  }

  friend bool operator==(const Delegate& a, const Delegate& b) {
    if (a.m_call == b.m_call) return true;
    return a.m_call && b.m_call && a.m_owner == b.m_owner && a.m_call->Equals(*b.m_call);
  }

 private:
  struct Call {
    virtual ~Call() = default;
    virtual R Run(Args... args) = 0;
    virtual bool Equals(const Call&) const { return false; }
  };

  template <class C, class M>
  struct Method final : Call {
    Method(C* object, M method) : object(object), method(method) {}
    R Run(Args... args) override { return (object->*method)(std::forward<Args>(args)...); }
    bool Equals(const Call& other) const override {
      const auto* same = dynamic_cast<const Method*>(&other);
      return same && same->object == object && same->method == method;
    }
    C* object;
    M method;
  };

  template <class F>
  struct Function final : Call {
    explicit Function(F function) : function(std::move(function)) {}
    R Run(Args... args) override { return function(std::forward<Args>(args)...); }
    bool Equals(const Call& other) const override {
      if constexpr (std::is_pointer_v<F>) {
        const auto* same = dynamic_cast<const Function*>(&other);
        return same && same->function == function;
      }
      return false;
    }
    F function;
  };

  Ref<RefTarget> m_owner;
  bool m_isOwned = false;
  std::shared_ptr<Call> m_call;
};

using Action = Delegate<void()>;
