#include "framework/lists/UIScrollLine.h"

#include "framework/base/ExtensionRectTransform.h"
#include "framework/base/ExtensionSceneObject.h"
#include "platform/ui/LayoutGroup.h"

UIScrollLine::UIScrollLine(SceneObject& parent, const SceneObject& templateObject, const Shape& shape) {
  if (shape.cellCount == 1) {
    m_lstScrollCell.emplace_back(UIScrollCell::Create(parent, templateObject));
    m_object = m_lstScrollCell.front()->Owner();
    return;
  }
  m_object = SceneObject::Create("Line", &parent);
  Vec2 size = shape.cellSize;
  size[shape.axis] += (shape.cellSize[shape.axis] + shape.gap) * static_cast<float>(shape.cellCount - 1);
  ExtensionRectTransform::SetAnchorLeftTop(m_object->GetTransform(), size);
  ExtensionSceneObject::AddLayoutGroup(*m_object, shape.axis == 0 ? eLineOf::Columns : eLineOf::Rows, shape.gap)
      .SetChildAlignment(shape.alignment);
  for (int i = 0; i < shape.cellCount; ++i)
    m_lstScrollCell.emplace_back(UIScrollCell::Create(*m_object, templateObject));
}
