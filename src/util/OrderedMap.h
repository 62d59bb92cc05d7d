/*
 * Holds the entries in a linked list and, by key, a hash table of iterators into it, so that
 * finding, adding and taking out don't walk the list. Both must have the same keys: additions go
 * through try_emplace, removals through erase or clear.
 */
#pragma once

#include <list>
#include <unordered_map>
#include <utility>

// A map that keeps its entries in the order in which they came. They stay where they are until they are taken out.
template <class K, class V>
class OrderedMap {
 public:
  using key_type = K;
  using mapped_type = V;
  using Entries = std::list<std::pair<const K, V>>;

  OrderedMap() = default;
  OrderedMap(OrderedMap&&) = default;
  // Copied iterators would point into the other's list, so each entry is added anew, in order.
  OrderedMap(const OrderedMap& other) {
    for (const auto& [key, value] : other) (*this)[key] = value;
  }
  // The argument is a copy or was moved in, so assigning a map to itself works. Swapped lists keep
  // their iterators valid.
  OrderedMap& operator=(OrderedMap other) {
    m_entries.swap(other.m_entries);
    m_places.swap(other.m_places);
    return *this;
  }

  auto begin() { return m_entries.begin(); }
  auto end() { return m_entries.end(); }
  auto begin() const { return m_entries.begin(); }
  auto end() const { return m_entries.end(); }
  size_t size() const { return m_entries.size(); }
  bool empty() const { return m_entries.empty(); }

  typename Entries::const_iterator find(const K& key) const {
    const auto place = m_places.find(key);
    return place == m_places.end() ? end() : typename Entries::const_iterator(place->second);
  }
  const V* Get(const K& key) const {
    const auto found = find(key);
    return found == end() ? nullptr : &found->second;
  }
  std::pair<typename Entries::iterator, bool> try_emplace(const K& key) {
    const auto known = m_places.find(key);
    if (known != m_places.end()) return {known->second, false};
    // The value is made from nothing, so a number starts at 0.
    m_entries.emplace_back(std::piecewise_construct, std::forward_as_tuple(key), std::tuple());
    const auto added = std::prev(m_entries.end());
    m_places.emplace(key, added);
    return {added, true};
  }
  V& operator[](const K& key) { return try_emplace(key).first->second; }

  // Whether it was there.
  bool erase(const K& key) {
    const auto place = m_places.find(key);
    if (place == m_places.end()) return false;
    // If key belongs to this entry, it is gone after this line, so the table is cleared by
    // iterator.
    m_entries.erase(place->second);
    m_places.erase(place);
    return true;
  }
  void clear() {
    m_entries.clear();
    m_places.clear();
  }

 private:
  Entries m_entries;
  std::unordered_map<K, typename Entries::iterator> m_places;
};
