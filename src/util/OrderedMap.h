#pragma once

#include <cstddef>
#include <deque>
#include <unordered_map>
#include <utility>

// A map that keeps its entries in the order in which they came. Nothing is taken out singly, so entries stay where they
// are.
template <class K, class V>
class OrderedMap {
 public:
  using key_type = K;
  using mapped_type = V;
  using Entries = std::deque<std::pair<const K, V>>;

  auto begin() { return m_entries.begin(); }
  auto end() { return m_entries.end(); }
  auto begin() const { return m_entries.begin(); }
  auto end() const { return m_entries.end(); }
  size_t size() const { return m_entries.size(); }
  bool empty() const { return m_entries.empty(); }

  auto find(const K& key) const {
    const auto place = m_places.find(key);
    return place == m_places.end() ? end() : begin() + static_cast<ptrdiff_t>(place->second);
  }
  const V* Get(const K& key) const {
    const auto found = find(key);
    return found == end() ? nullptr : &found->second;
  }
  std::pair<typename Entries::iterator, bool> try_emplace(const K& key) {
    const auto [place, isNew] = m_places.try_emplace(key, m_entries.size());
    if (isNew) m_entries.emplace_back(std::piecewise_construct, std::forward_as_tuple(key), std::tuple());
    return {begin() + static_cast<ptrdiff_t>(place->second), isNew};
  }
  V& operator[](const K& key) { return try_emplace(key).first->second; }
  void clear() {
    m_entries.clear();
    m_places.clear();
  }

 private:
  Entries m_entries;
  std::unordered_map<K, size_t> m_places;
};
