#pragma once

#include <cstdint>
#include <filesystem>
#include <map>
#include <string>
#include <string_view>
#include <utility>
#include <variant>

// What the game remembers on this device: numbers and texts by name. A value keeps its kind; asked for as another kind
// it isn't there. The last one made is in use as long as it lasts.
class Preferences {
 public:
  Preferences() : m_outer(std::exchange(s_current, this)) {}  // forgotten at the end
  // What a damaged file held is set aside beside it, with one line in the log.
  explicit Preferences(std::filesystem::path file);
  ~Preferences();  // saves
  Preferences(const Preferences&) = delete;
  Preferences& operator=(const Preferences&) = delete;

  static Preferences& Current();

  bool Has(std::string_view key) const { return m_values.contains(key); }
  int32_t GetInt(std::string_view key, int32_t missing = 0) const { return Get(key, missing); }
  float GetFloat(std::string_view key, float missing = 0) const { return Get(key, missing); }
  std::string GetString(std::string_view key, std::string missing = {}) const { return Get(key, std::move(missing)); }

  void SetInt(std::string_view key, int32_t value) { Set(key, value); }
  void SetFloat(std::string_view key, float value) { Set(key, value); }
  void SetString(std::string_view key, std::string value) { Set(key, std::move(value)); }
  void Delete(std::string_view key);
  void DeleteAll();

  // The file changes as a whole or not at all. False when it couldn't be written.
  bool Save();
  // Once a frame. Saves two seconds after a change, so that a slider doesn't write a file with every step.
  void Step(double seconds);

 private:
  using Value = std::variant<int32_t, float, std::string>;

  template <class T>
  T Get(std::string_view key, T missing) const {
    const auto found = m_values.find(key);
    const T* value = found == m_values.end() ? nullptr : std::get_if<T>(&found->second);
    return value ? *value : std::move(missing);
  }
  void Set(std::string_view key, Value value);
  void Change();
  bool Read();

  static inline Preferences* s_current = nullptr;

  Preferences* m_outer;
  std::filesystem::path m_file;
  std::map<std::string, Value, std::less<>> m_values;
  bool m_isChanged = false;
  double m_untilSave = 0;  // seconds; 0 while nothing has changed since the last attempt
};
