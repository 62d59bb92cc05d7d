#pragma once

#include <string>
#include <string_view>

// Joins texts with commas and leaves out empty ones.
class StringBuilderEx {
 public:
  void Append(std::string_view value) {
    if (value.empty()) return;
    if (!m_text.empty()) m_text += ',';
    m_text += value;
  }
  const std::string& ToString() const { return m_text; }

 private:
  std::string m_text;
};
