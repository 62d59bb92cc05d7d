#pragma once

#include <span>
#include <vector>

#include "framework/lists/UIScrollCell.h"
#include "platform/core/Alignment.h"

// Cells side by side in a list that scrolls vertically, or one below the other in one that scrolls horizontally.
class UIScrollLine {
 public:
  struct Shape {
    Vec2 cellSize;
    float gap;
    int axis;              // 0: side by side
    eAlignment alignment;  // of a line that isn't full
  };
  // The cells may come from other lines.
  UIScrollLine(SceneObject& parent, const Shape& shape, std::span<UIScrollCell* const> cells);

  SceneObject& Object() const { return m_object ? *m_object : EntryOf(*m_lstScrollCell.front()); }
  const std::vector<Ref<UIScrollCell>>& Cells() const { return m_lstScrollCell; }

 private:
  static SceneObject& EntryOf(const UIScrollCell& cell);

  Ref<SceneObject> m_object;  // none for a cell that is alone: it is its own line
  std::vector<Ref<UIScrollCell>> m_lstScrollCell;
};
