#pragma once

#include <string>
#include <vector>

#include "util/Format.h"

// A value for a placeholder of a text. It is kept with the text's id, so that the text can be made anew in another
// language. A text may be the id of another one.
class TextArg {
 public:
  TextArg() = default;
  template <class T>
    requires std::convertible_to<const T&, FormatArg>
  TextArg(const T& value) : m_value(FormatArg(value)) {
    if (const auto* text = std::get_if<std::string_view>(&m_value.Get())) m_text = *text;
  }

  bool IsNothing() const { return std::holds_alternative<std::monostate>(m_value.Get()); }
  bool IsText() const { return std::holds_alternative<std::string_view>(m_value.Get()); }
  const std::string& Text() const { return m_text; }
  FormatArg Get() const { return IsText() ? FormatArg(m_text) : m_value; }

 private:
  FormatArg m_value;  // of a text only the kind
  std::string m_text;
};

using TextArgs = std::vector<TextArg>;
