#pragma once

#include <string>
#include <string_view>

#include "framework/util/EnumNames.h"
#include "platform/core/Input.h"

enum class eCharacters { All, Digits, LettersAndDigits };
ENUM_NAMES(eCharacters, All, Digits, LettersAndDigits)

// One line of text with a caret in it. The caret counts bytes and never stands inside a character.
class LineEditor {
 public:
  const std::string& Text() const { return m_text; }
  size_t Caret() const { return m_caret; }

  // Both take only what is allowed and fits, and say whether the text has changed.
  bool SetText(std::string_view text);  // the caret goes to its end
  bool Insert(std::string_view text);
  // Moves the caret or deletes a character. False for other keys.
  bool Press(eKey key);

  eCharacters characters = eCharacters::All;
  int limit = 0;  // in 16-bit units; 0: none

 private:
  size_t Before(size_t at) const;
  size_t After(size_t at) const;

  std::string m_text;
  size_t m_caret = 0;
};
