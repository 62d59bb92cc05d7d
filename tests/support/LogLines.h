#pragma once

#include <string>
#include <vector>

#include "util/Log.h"

// What is logged while this stands.
class LogLines {
 public:
  LogLines() : m_sink(Log::AddSink([this](eLogType, std::string_view text) { all.emplace_back(text); })) {}
  ~LogLines() { Log::RemoveSink(m_sink); }
  LogLines(const LogLines&) = delete;
  LogLines& operator=(const LogLines&) = delete;

  std::vector<std::string> all;

 private:
  int m_sink;
};
