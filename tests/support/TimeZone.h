#pragma once

#include <cstdlib>
#include <ctime>
#include <string>

// Where clocks are put forward and back. In 2027 that happens on the 28th of March and on the 31st of October, both at
// one o'clock universal time.
class TimeZone {
 public:
  TimeZone() : m_before(std::getenv("TZ") ? std::getenv("TZ") : "") { Set("CET-1CEST,M3.5.0,M10.5.0/3"); }
  ~TimeZone() { m_before.empty() ? Set(nullptr) : Set(m_before.c_str()); }
  TimeZone(const TimeZone&) = delete;
  TimeZone& operator=(const TimeZone&) = delete;

 private:
  static void Set(const char* zone) {
    zone ? setenv("TZ", zone, 1) : unsetenv("TZ");
    tzset();
  }
  const std::string m_before;
};
