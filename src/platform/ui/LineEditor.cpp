#include "platform/ui/LineEditor.h"

#include <algorithm>

#include "util/Text16.h"

namespace {
bool IsAllowed(char32_t c, const TextRules& rules) {
  if (c == '\n') return rules.severalLines;
  const bool isDigit = c >= '0' && c <= '9', isLetter = (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z');
  if (rules.characters == eCharacters::Digits) return isDigit;
  if (rules.characters == eCharacters::LettersAndDigits) return isDigit || isLetter;
  return c >= ' ' && c != 0x7F;
}
}  // namespace

void LineEditor::SetText(std::string_view text, const TextRules& rules) {
  m_text.clear();
  m_caret = 0;
  Insert(text, rules);
}

void LineEditor::Insert(std::string_view text, const TextRules& rules) {
  std::string taken;
  while (!text.empty()) {
    char32_t c = Text16::TakeCodePoint(text);
    if (c == '\t' && rules.severalLines) c = ' ';  // between the columns of a pasted table
    if (IsAllowed(c, rules)) Text16::Append(taken, c);
  }
  if (rules.limit > 0) {
    const size_t used = Text16::Length(m_text), most = static_cast<size_t>(rules.limit);
    taken = Text16::First(taken, most - std::min(used, most));
  }
  m_text.insert(m_caret, taken);
  m_caret += taken.size();
}

size_t LineEditor::Before(size_t at) const {
  size_t before = 0;
  for (size_t next = 0; next < at; next = After(next)) before = next;
  return before;
}

size_t LineEditor::After(size_t at) const {
  std::string_view rest = std::string_view(m_text).substr(at);
  if (!rest.empty()) Text16::TakeCharacter(rest);
  return m_text.size() - rest.size();
}

void LineEditor::MoveTo(size_t codePoint) {
  std::string_view rest = m_text;
  for (; codePoint > 0 && !rest.empty(); --codePoint) Text16::TakeCodePoint(rest);
  for (m_caret = 0; m_caret < m_text.size() - rest.size();) m_caret = After(m_caret);
}

void LineEditor::JoinLines() {
  const size_t end = std::string_view(m_text).substr(0, m_caret).rfind('\n');
  if (end == m_text.npos) return;
  const bool isAtCaret = end + 1 == m_caret;
  m_text.replace(end, 1, isAtCaret ? "" : " ");
  if (isAtCaret) m_caret = end;
}

bool LineEditor::Press(eKey key) {
  switch (key) {
    case eKey::Left:
      m_caret = Before(m_caret);
      return true;
    case eKey::Right:
      m_caret = After(m_caret);
      return true;
    case eKey::Home:
      m_caret = 0;
      return true;
    case eKey::End:
      m_caret = m_text.size();
      return true;
    case eKey::Backspace: {
      const size_t from = Before(m_caret);
      m_text.erase(from, m_caret - from);
      m_caret = from;
      return true;
    }
    case eKey::Delete:
      m_text.erase(m_caret, After(m_caret) - m_caret);
      return true;
    default:
      return false;
  }
}
