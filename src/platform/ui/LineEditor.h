#pragma once

#include <string>
#include <string_view>

#include "platform/core/Input.h"
#include "util/EnumNames.h"

enum class eCharacters { All, Digits, LettersAndDigits };
ENUM_NAMES(eCharacters, All, Digits, LettersAndDigits)

struct TextRules {
  eCharacters characters = eCharacters::All;  // tabs and the like never
  int limit = 0;                              // in 16-bit units; 0: none
  bool severalLines = false;
};

// A text with a caret in it, which counts bytes and never stands inside a character. It takes only what the rules
// allow.
class LineEditor {
 public:
  const std::string& Text() const { return m_text; }
  size_t Caret() const { return m_caret; }

  void SetText(std::string_view text, const TextRules& rules);  // the caret goes to its end
  void Insert(std::string_view text, const TextRules& rules);
  void MoveTo(size_t codePoint);  // behind the character that it belongs to
  // Takes back the last line end before the caret. Behind it the text goes on after a blank, or at the caret.
  void JoinLines();
  // Moves the caret or deletes a character. False for other keys.
  bool Press(eKey key);

 private:
  size_t Before(size_t at) const;
  size_t After(size_t at) const;

  std::string m_text;
  size_t m_caret = 0;
};
