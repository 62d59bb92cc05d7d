/*
 * Keeps values in memory and writes them as one JSON object some time after a change. Set and the
 * Delete methods report through Change, which starts a countdown; Step runs it down and calls
 * Save. Objects form a stack through m_outer, so the newest must be destroyed first.
 */
#include "platform/assets/Preferences.h"

#include <cmath>
#include <nlohmann/json.hpp>
#include <system_error>

#include "util/Files.h"
#include "util/Log.h"

namespace fs = std::filesystem;
using nlohmann::json;

namespace {
constexpr double c_saveAfter = 2;  // seconds
}

Preferences& Preferences::Current() {
  // Making s_none sets s_current through its constructor; it has no file, so what it holds is
  // never written.
  if (!s_current) static Preferences s_none;
  return *s_current;
}

Preferences::Preferences(fs::path file) : Preferences() {
  m_file = std::move(file);
  NewFile::RemoveAbandoned(m_file);
  std::error_code error;
  if (!fs::exists(m_file, error) || Read()) return;
  fs::path aside = m_file;
  // The loop starts with the file itself, which exists, so it takes at least one step: prefs.json
  // becomes prefs.json.damaged1, or .damaged2 when that is taken.
  for (int i = 1; fs::exists(aside, error) && i < 1000; ++i) aside = fs::path(m_file) += ".damaged" + std::to_string(i);
  fs::rename(m_file, aside, error);
  Log::Error("the preferences are damaged; what was there is now " + aside.string());
}

Preferences::~Preferences() {
  Save();
  s_current = m_outer;
}

bool Preferences::Read() {
  const auto bytes = Files::Read(m_file);
  const json all = bytes ? json::parse(*bytes, nullptr, false) : json();
  if (!all.is_object()) return false;
  for (const auto& [key, value] : all.items()) {
    if (value.is_string())
      m_values[key] = value.get<std::string>();
    else if (value.is_number_integer())
      m_values[key] = value.get<int32_t>();
    else if (value.is_number_float())
      m_values[key] = value.get<float>();
  }
  return true;
}

bool Preferences::Save() {
  // A failed save isn't tried again by Step until the next change, but m_isChanged stays set, so
  // the destructor makes another attempt.
  m_untilSave = 0;
  if (!m_isChanged || m_file.empty()) return true;
  json all = json::object();
  for (const auto& [key, value] : m_values) std::visit([&](const auto& held) { all[key] = held; }, value);
  m_isChanged = !Files::Replace(m_file, all.dump(1, ' ', false, json::error_handler_t::replace));
  return !m_isChanged;
}

void Preferences::Step(double seconds) {
  if (m_untilSave > 0 && (m_untilSave -= seconds) <= 0) Save();
}

void Preferences::Change() {
  m_isChanged = true;
  // A countdown under way isn't restarted: changes at 0 and 1.5 seconds are both saved at 2.
  if (m_untilSave <= 0) m_untilSave = c_saveAfter;
}

void Preferences::Set(std::string_view key, Value value) {
  // JSON has no NaN or infinity; they would be written as null, which Read skips.
  if (const float* number = std::get_if<float>(&value); number && !std::isfinite(*number)) value = 0.0f;
  const auto found = m_values.find(key);
  if (found != m_values.end() && found->second == value) return;
  m_values.insert_or_assign(std::string(key), std::move(value));
  Change();
}

void Preferences::Delete(std::string_view key) {
  const auto found = m_values.find(key);
  if (found == m_values.end()) return;
  m_values.erase(found);
  Change();
}

void Preferences::DeleteAll() {
  if (!m_values.empty()) Change();
  m_values.clear();
}
