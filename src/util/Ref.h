#pragma once

#include <cstddef>
#include <cstdint>
#include <type_traits>

// Whatever a Ref can hold on to: scene objects, their components, and plain objects that listen to events.
// Main thread only.
class RefTarget {
 public:
  RefTarget();
  virtual ~RefTarget();
  RefTarget(const RefTarget&) = delete;
  RefTarget& operator=(const RefTarget&) = delete;

  // From now on every Ref to this reads as null, though the memory may live on for a while.
  void EmptyRefs();

 private:
  template <class T>
  friend class Ref;
  friend class CloneScope;

  uint32_t m_slot;
  uint32_t m_generation;
  uint32_t m_cloneStamp = 0;
  RefTarget* m_clone = nullptr;
};

// One copy under way: knows which originals have a copy, so that references among them can follow.
class CloneScope {
 public:
  CloneScope() : m_stamp(++s_lastStamp) {}
  void Pair(RefTarget& original, RefTarget& copy) const {
    original.m_cloneStamp = m_stamp;
    original.m_clone = &copy;
  }
  RefTarget* CopyOf(const RefTarget& original) const {
    return original.m_cloneStamp == m_stamp ? original.m_clone : nullptr;
  }

 private:
  static inline uint32_t s_lastStamp = 0;
  uint32_t m_stamp;
};

namespace ref_slots {
// Who lives in a slot, or null. Slots are used again with another generation, so an old Ref never finds a new tenant.
RefTarget* Find(uint32_t slot, uint32_t generation);
[[noreturn]] void ThrowEmpty(const char* whoAsked);
}  // namespace ref_slots

// The way to hold on to a scene object or component: reads as null once its target is destroyed. T may be an interface.
// Using one that is null throws, so a forgotten part costs a click and not the game.
template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T* target) {
    if (!target) return;
    const RefTarget* object;
    if constexpr (std::is_base_of_v<RefTarget, T>)
      object = target;
    else
      object = dynamic_cast<const RefTarget*>(target);
    if (!object || !object->m_slot) return;
    m_target = target;
    m_slot = object->m_slot;
    m_generation = object->m_generation;
  }
  Ref(T& target) : Ref(&target) {}
  template <class U>
    requires(!std::is_same_v<U, T> && std::is_convertible_v<U*, T*>)
  Ref(const Ref<U>& other) : Ref(static_cast<T*>(other.Get())) {}

  T* Get() const { return m_slot && ref_slots::Find(m_slot, m_generation) ? m_target : nullptr; }
  T* operator->() const { return &**this; }
  T& operator*() const {
    if (T* target = Get()) return *target;
    ref_slots::ThrowEmpty(__PRETTY_FUNCTION__);  // says what T is
  }
  explicit operator bool() const { return Get() != nullptr; }
  friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
  friend bool operator==(const Ref& a, const T* b) { return a.Get() == b; }
  friend bool operator==(const Ref& a, std::nullptr_t) { return a.Get() == nullptr; }

  // Inside a clone, a reference to something that was copied with it points to the copy. T may be incomplete: the copy
  // is of the same class, so T lies at the same distance.
  void Follow(const CloneScope& scope) {
    RefTarget* original = m_slot ? ref_slots::Find(m_slot, m_generation) : nullptr;
    if (!original) {
      *this = Ref();
    } else if (RefTarget* copy = scope.CopyOf(*original)) {
      const auto distance = reinterpret_cast<char*>(m_target) - reinterpret_cast<char*>(original);
      m_target = reinterpret_cast<T*>(reinterpret_cast<char*>(copy) + distance);
      m_slot = copy->m_slot;
      m_generation = copy->m_generation;
    }
  }

 private:
  T* m_target = nullptr;
  uint32_t m_slot = 0;
  uint32_t m_generation = 0;
};

static_assert(std::is_trivially_copyable_v<Ref<RefTarget>> && sizeof(Ref<RefTarget>) == 16);
