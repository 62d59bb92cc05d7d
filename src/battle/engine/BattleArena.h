#pragma once

#include <cstddef>
#include <memory>
#include <string>
#include <utility>
#include <vector>

// A battle's own memory. What a battle makes (cards, statuses, records) lies here and goes as a whole with the battle,
// without being destroyed one by one, so nothing in it may own memory from elsewhere.
class BattleMemory {
 public:
  BattleMemory() = default;
  BattleMemory(const BattleMemory&) = delete;
  BattleMemory& operator=(const BattleMemory&) = delete;

  void* Allocate(size_t size) {
    size = (size + c_alignment - 1) / c_alignment * c_alignment;
    if (size > m_left) [[unlikely]]
      AddBlock(size);
    m_left -= size;
    return std::exchange(m_next, m_next + size);
  }

  static constexpr size_t c_alignment = alignof(void*);

 private:
  void AddBlock(size_t size);

  std::byte* m_next = nullptr;
  size_t m_left = 0;
  std::vector<std::unique_ptr<std::byte[]>> m_blocks;
};

// Makes things there. Lists take it as their allocator.
template <class T>
class BattleAllocator {
 public:
  using value_type = T;
  BattleAllocator(BattleMemory* memory) : m_memory(memory) {}
  template <class Other>
  BattleAllocator(const BattleAllocator<Other>& other) : m_memory(other.memory()) {}

  T* allocate(size_t count) {
    static_assert(alignof(T) <= BattleMemory::c_alignment);
    return static_cast<T*>(m_memory->Allocate(count * sizeof(T)));
  }
  void deallocate(T*, size_t) {}
  template <class Made, class... A>
  Made* new_object(A&&... arguments) const {
    return std::construct_at(BattleAllocator<Made>(*this).allocate(1), std::forward<A>(arguments)...);
  }

  BattleMemory* memory() const { return m_memory; }
  friend bool operator==(const BattleAllocator&, const BattleAllocator&) = default;

 private:
  BattleMemory* m_memory;
};
using BattleArena = BattleAllocator<std::byte>;

// A list there. Most are short, so the first item makes room for four instead of growing from one to two to four.
template <class T>
class BattleVector : public std::vector<T, BattleAllocator<T>> {
  using Base = std::vector<T, BattleAllocator<T>>;

 public:
  using Base::Base;
  template <class... A>
  T& emplace_back(A&&... arguments) {
    if (this->capacity() == 0) this->reserve(4);
    return Base::emplace_back(std::forward<A>(arguments)...);
  }
  void push_back(const T& item) { emplace_back(item); }
};
using BattleString = std::basic_string<char, std::char_traits<char>, BattleAllocator<char>>;
