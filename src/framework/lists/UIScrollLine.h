#pragma once

#include <vector>

#include "framework/lists/UIScrollCell.h"
#include "platform/core/Alignment.h"

// Cells side by side in a list that scrolls vertically, or one below the other in one that scrolls horizontally.
class UIScrollLine {
 public:
  struct Shape {
    int cellCount;
    Vec2 cellSize;
    float gap;
    int axis;              // 0: side by side
    eAlignment alignment;  // of a line that isn't full
  };
  UIScrollLine(SceneObject& parent, const SceneObject& templateObject, const Shape& shape);

  SceneObject& Object() const { return *m_object; }
  const std::vector<Ref<UIScrollCell>>& Cells() const { return m_lstScrollCell; }

 private:
  Ref<SceneObject> m_object;  // a cell that is alone is its own line
  std::vector<Ref<UIScrollCell>> m_lstScrollCell;
};
