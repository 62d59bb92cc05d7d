#pragma once

#include <exception>
#include <functional>
#include <string>
#include <string_view>
#include <utility>

// The numbers are those that log listeners are told.
enum class eLogType { Error = 0, Assert = 1, Warning = 2, Log = 3, Exception = 4 };

// One log for everybody, callable from any thread. Sinks run on the thread that logs, one message at a time.
class Log {
 public:
  using Sink = std::function<void(eLogType, std::string_view text)>;

  static void Write(eLogType type, std::string_view text);
  static void Info(std::string_view text) { Write(eLogType::Log, text); }
  static void Warning(std::string_view text) { Write(eLogType::Warning, text); }
  static void Error(std::string_view text) { Write(eLogType::Error, text); }

  // Inside a catch block: reports the exception in flight and what was being done.
  static void Caught(std::string_view during);

  // Switched off, nothing but caught exceptions reaches the sinks.
  static void SetEnabled(bool enabled);
  static bool IsEnabled();

  static int AddSink(Sink sink);
  static void RemoveSink(int id);
};

// Runs what may throw although nobody on the spot can handle it: the exception is logged and the program goes on.
template <class Action>
bool Guarded(std::string_view during, Action&& action) {
  try {
    std::forward<Action>(action)();
    return true;
  } catch (...) {
    Log::Caught(during);
    return false;
  }
}
