#pragma once

#include <algorithm>
#include <array>
#include <cassert>
#include <cstddef>

// A short list of cards or cells. Both boards together have 18 cells, and nothing is listed twice, so it needs no
// memory of its own.
template <class T>
class BoardList {
 public:
  BoardList() = default;
  BoardList(std::initializer_list<T*> items) {
    for (T* item : items) push_back(item);
  }

  void push_back(T* item) {
    assert(m_size < m_items.size());
    if (m_size < m_items.size()) m_items[m_size++] = item;
  }
  void erase(size_t i) {
    std::copy(begin() + i + 1, end(), begin() + i);
    --m_size;
  }
  // In one go, keeping the order of the rest. Answers how many went.
  template <class Test>
  size_t EraseIf(Test test) {
    const size_t before = m_size;
    m_size = static_cast<size_t>(std::remove_if(begin(), end(), test) - begin());
    return before - m_size;
  }
  void resize(size_t size) { m_size = std::min(size, m_size); }  // only shorter
  void clear() { m_size = 0; }

  bool Contains(const T* item) const { return std::find(begin(), end(), item) != end(); }
  void AddIfNew(T* item) {
    if (!Contains(item)) push_back(item);
  }

  size_t size() const { return m_size; }
  int Count() const { return static_cast<int>(m_size); }
  bool empty() const { return m_size == 0; }
  T*& operator[](size_t i) { return m_items[i]; }
  T* operator[](size_t i) const { return m_items[i]; }
  T* back() const { return m_items[m_size - 1]; }
  T** begin() { return m_items.data(); }
  T** end() { return m_items.data() + m_size; }
  T* const* begin() const { return m_items.data(); }
  T* const* end() const { return m_items.data() + m_size; }

 private:
  std::array<T*, 18> m_items;
  size_t m_size = 0;
};

class BattleCard;
class BattleDeckCell;
using CardList = BoardList<BattleCard>;
using CellList = BoardList<BattleDeckCell>;
