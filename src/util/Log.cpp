#include "util/Log.h"

#include <algorithm>
#include <atomic>
#include <cstdio>
#include <mutex>
#include <vector>

namespace {
struct Sinks {
  std::recursive_mutex lock;  // a sink may log
  std::vector<std::pair<int, Log::Sink>> all;
  int nextId = 1;
};

Sinks& TheSinks() {
  static Sinks sinks;
  return sinks;
}

std::atomic<bool> s_enabled = true;

constexpr const char* c_typeNames[] = {"error", "assertion", "warning", "info", "exception"};
}  // namespace

void Log::Write(eLogType type, std::string_view text) {
  if (!s_enabled && type != eLogType::Exception) return;
  Sinks& sinks = TheSinks();
  std::scoped_lock guard(sinks.lock);
  std::fprintf(stderr, "%s: %.*s\n", c_typeNames[static_cast<int>(type)], static_cast<int>(text.size()), text.data());
  const auto snapshot = sinks.all;
  for (const auto& [id, sink] : snapshot) sink(type, text);
}

void Log::Caught(std::string_view during) {
  std::string text(during);
  try {
    throw;
  } catch (const std::exception& error) {
    text.append(": ").append(error.what());
  } catch (...) {
    text.append(": an exception of unknown kind");
  }
  Write(eLogType::Exception, text);
}

void Log::SetEnabled(bool enabled) {
  s_enabled = enabled;
}
bool Log::IsEnabled() {
  return s_enabled;
}

int Log::AddSink(Sink sink) {
  Sinks& sinks = TheSinks();
  std::scoped_lock guard(sinks.lock);
  sinks.all.emplace_back(sinks.nextId, std::move(sink));
  return sinks.nextId++;
}

void Log::RemoveSink(int id) {
  Sinks& sinks = TheSinks();
  std::scoped_lock guard(sinks.lock);
  std::erase_if(sinks.all, [id](const auto& sink) { return sink.first == id; });
}
