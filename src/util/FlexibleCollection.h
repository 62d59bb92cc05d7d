#pragma once

#include <algorithm>
#include <ranges>
#include <typeinfo>
#include <vector>

// A row of things in which anything can also be found and taken out from the middle. T is a pointer of some kind: what
// isn't there reads as an empty one. The first item is the bottom of a stack and the front of a queue.
template <class T>
class FlexibleCollectionBase {
 public:
  int Count() const { return static_cast<int>(m_dataList.size()); }
  T operator[](int index) const { return index >= 0 && index < Count() ? m_dataList[index] : T(); }
  auto begin() const { return m_dataList.begin(); }
  auto end() const { return m_dataList.end(); }
  std::vector<T> ToArray() const { return m_dataList; }

  bool Contains(const T& data) const { return std::ranges::find(m_dataList, data) != end(); }

  template <class Predicate>
  T Find(Predicate matches) const {
    const auto found = std::ranges::find_if(m_dataList, matches);
    return found == end() ? T() : *found;
  }

  template <class Predicate>
  std::vector<T> FindAll(Predicate matches) const {
    std::vector<T> found;
    std::ranges::copy_if(m_dataList, std::back_inserter(found), matches);
    return found;
  }

  // -1 when nothing matches.
  template <class Predicate>
  int FindLastIndex(Predicate matches) const {
    int index = Count() - 1;
    while (index >= 0 && !matches(m_dataList[index])) --index;
    return index;
  }

  // Exactly of that class; a class derived from it doesn't count.
  int FindLastIndex(const std::type_info& type) const {
    return FindLastIndex([&](const T& item) {
      if (!item) return false;
      const auto& object = *item;
      return typeid(object) == type;
    });
  }

  template <class U>
  int FindLastIndexAs() const {
    return FindLastIndex([](const T& item) { return item && dynamic_cast<const U*>(&*item); });
  }

  bool Remove(const T& data) {
    const auto found = std::ranges::find(m_dataList, data);
    if (found == m_dataList.end()) return false;
    m_dataList.erase(found);
    return true;
  }

  void Clear() { m_dataList.clear(); }

 protected:
  T TakeAt(int index) {
    if (index < 0 || index >= Count()) return T();
    T item = std::move(m_dataList[index]);
    m_dataList.erase(m_dataList.begin() + index);
    return item;
  }

  std::vector<T> m_dataList;
};

template <class T>
class FlexibleStack : public FlexibleCollectionBase<T> {
 public:
  void Push(T data) { this->m_dataList.push_back(std::move(data)); }
  T Pop() { return this->TakeAt(this->Count() - 1); }
  T Peek() const { return (*this)[this->Count() - 1]; }
  T GetBottom() const { return (*this)[0]; }
  // Only for what is held already.
  void SetTop(const T& data) {
    const T kept = data;  // it may be a reference into the stack
    if (this->Remove(kept)) Push(kept);
  }
};

template <class T>
class FlexibleQueue : public FlexibleCollectionBase<T> {
 public:
  void Enqueue(T data) { this->m_dataList.push_back(std::move(data)); }
  T Dequeue() { return this->TakeAt(0); }
};
