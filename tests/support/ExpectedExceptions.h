#pragma once

#include <string>
#include <vector>

#include "util/Log.h"

// While one of these stands in a test, caught exceptions are collected here and don't fail it.
class ExpectedExceptions {
 public:
  ExpectedExceptions() : m_outer(s_current) { s_current = this; }
  ~ExpectedExceptions() { s_current = m_outer; }
  ExpectedExceptions(const ExpectedExceptions&) = delete;
  ExpectedExceptions& operator=(const ExpectedExceptions&) = delete;

  const std::vector<std::string>& Texts() const { return m_texts; }

  static bool Take(std::string_view text) {
    if (s_current) s_current->m_texts.emplace_back(text);
    return s_current != nullptr;
  }

 private:
  static inline ExpectedExceptions* s_current = nullptr;
  ExpectedExceptions* m_outer;
  std::vector<std::string> m_texts;
};
