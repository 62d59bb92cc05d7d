#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <utility>
#include <vector>

// The rows of a table: in the order of its file, and each found by its key.
template <class K, class T>
class MasterRows {
 public:
  using Key = std::conditional_t<std::is_same_v<K, std::string>, std::string_view, K>;

  // False when there is one with that key already.
  bool Add(std::unique_ptr<T> row) {
    if (!m_byKey.try_emplace(row->PID, m_rows.size()).second) return false;
    m_rows.push_back(std::move(row));
    return true;
  }
  // Takes the place of the row with the same key, which it answers; null when there was none.
  std::unique_ptr<T> Put(std::unique_ptr<T> row) {
    const auto found = m_byKey.find(row->PID);
    if (found == m_byKey.end()) {
      Add(std::move(row));
      return nullptr;
    }
    const size_t place = found->second;
    m_byKey.erase(found);  // its key may lie in the old row
    m_byKey.emplace(row->PID, place);
    return std::exchange(m_rows[place], std::move(row));
  }

  T* Find(Key key) const {
    const auto found = m_byKey.find(key);
    return found == m_byKey.end() ? nullptr : m_rows[found->second].get();
  }
  bool IsEmpty() const { return m_rows.empty(); }
  size_t Size() const { return m_rows.size(); }
  auto begin() const { return m_rows.begin(); }
  auto end() const { return m_rows.end(); }
  void Reserve(size_t count) {
    m_rows.reserve(count);
    m_byKey.reserve(count);
  }

 private:
  std::vector<std::unique_ptr<T>> m_rows;
  std::unordered_map<Key, size_t> m_byKey;
};
