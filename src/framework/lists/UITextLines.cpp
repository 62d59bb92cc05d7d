#include "framework/lists/UITextLines.h"

#include <utility>

#include "framework/base/CommonUtil.h"
#include "framework/lists/ShowEntries.h"
#include "framework/lists/UIScrollCellText.h"
#include "framework/lists/UIScrollContent.h"
#include "platform/draw/Screen.h"

REGISTER_SCENE_CLASS(UITextLines)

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

void UITextLines::FitTo(int idxFirst) {
  constexpr float c_margin = 8;
  auto* list = Get<UIScrollContent>();
  const int room = static_cast<int>(list->GetTransform().Size().x - c_margin);
  const bool isUpright = Screen::Orientation() == eScreenOrientation::Portrait;
  const int width = isUpright ? std::max(room, m_designWidth) : m_designWidth;
  if (std::exchange(m_width, width) == width) return;
  m_lines = m_text.empty() ? std::vector<std::string>() : CommonUtil::SplitText(m_text, width, m_fontSize, false);
  list->SetDataCount(static_cast<int>(m_lines.size()), idxFirst);
}
