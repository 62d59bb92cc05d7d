#include "framework/lists/UITextLines.h"

#include <utility>

#include "framework/base/CommonUtil.h"
#include "framework/lists/ShowEntries.h"
#include "framework/lists/UIScrollCellText.h"
#include "framework/lists/UIScrollContent.h"
#include "platform/draw/Screen.h"

REGISTER_SCENE_CLASS(UITextLines)

namespace {
using TextLines = std::vector<std::string>;

size_t LettersBefore(const TextLines& lines, int line) {
  size_t letters = 0;
  for (int i = 0; i < line && i < std::ssize(lines); ++i) letters += lines[i].size();
  return letters;
}
int LineWith(const TextLines& lines, size_t letter) {
  int line = 0;
  for (size_t end = 0; line < std::ssize(lines) - 1 && (end += lines[line].size()) <= letter;) ++line;
  return line;
}
}  // namespace

void UITextLines::Show(const Ref<UIScrollContent>& list, std::string text, int width, int fontSize, int idxFirst) {
  if (!list) return;
  auto& shown = list->Owner().GetOrAdd<UITextLines>();
  shown.m_text = std::move(text);
  shown.m_designWidth = width;
  shown.m_fontSize = fontSize;
  shown.m_width = 0;
  // The list tells both as soon as it knows its size, and whenever that has changed.
  const Action fit(&shown, [&shown, idxFirst] { shown.FitTo(idxFirst); });
  list->SetEventFunction(ShowEntries<UIScrollCellText>(&shown, shown.m_lines), {}, fit);
  list->SetEventFunction_ApplyDataCountDone(fit);
  shown.FitTo(idxFirst);
}

// Once it is there, other lines hold the same words: what was read stays at the top, or the end at the bottom.
void UITextLines::FitTo(int idxFirst) {
  constexpr float c_margin = 8;
  auto* list = Get<UIScrollContent>();
  const int room = static_cast<int>(list->GetTransform().Size().x - c_margin);
  const bool isUpright = Screen::Orientation() == eScreenOrientation::Portrait;
  const int width = isUpright ? std::max(room, m_designWidth) : m_designWidth;
  if (m_width == width) return;
  const bool isRead = m_width > 0 && list->isInitialized();
  const int line = list->dataStartIndex();
  const bool isAtEnd = line > 0 && list->IsAtEnd();
  if (line != m_readLine) m_readLetter = LettersBefore(m_lines, line);
  m_width = width;
  m_lines = m_text.empty() ? std::vector<std::string>() : CommonUtil::SplitText(m_text, width, m_fontSize, false);
  if (isRead) idxFirst = isAtEnd ? static_cast<int>(m_lines.size()) - 1 : LineWith(m_lines, m_readLetter);
  list->SetDataCount(static_cast<int>(m_lines.size()), idxFirst);
  m_readLine = isRead ? list->dataStartIndex() : -1;
}
