#include "framework/lists/UIScrollLine.h"

#include "framework/base/ExtensionRectTransform.h"
#include "framework/base/ExtensionSceneObject.h"
#include "platform/ui/LayoutGroup.h"

UIScrollLine::UIScrollLine(SceneObject& parent, const Shape& shape, std::span<UIScrollCell* const> cells)
    : m_lstScrollCell(cells.begin(), cells.end()) {
  if (cells.size() > 1) m_object = SceneObject::Create("Line", &parent);
  for (UIScrollCell* cell : cells) {
    SceneObject& entry = EntryOf(*cell);
    entry.SetParent(m_object ? m_object.Get() : &parent);
    entry.SetAsLastSibling();  // a new one is there already, before those that have just moved in
    entry.GetTransform().SetSize(shape.cellSize);
  }
  if (!m_object) return;
  Vec2 size = shape.cellSize;
  size[shape.axis] += (shape.cellSize[shape.axis] + shape.gap) * static_cast<float>(cells.size() - 1);
  ExtensionRectTransform::SetAnchorLeftTop(m_object->GetTransform(), size);
  ExtensionSceneObject::AddLayoutGroup(*m_object, shape.axis == 0 ? eLineOf::Columns : eLineOf::Rows, shape.gap)
      .SetChildAlignment(shape.alignment);
}

// A cell, or what a lesson has wrapped it in to point at it.
SceneObject& UIScrollLine::EntryOf(const UIScrollCell& cell) {
  SceneObject* entry = &cell.Owner();
  while (entry->Parent() && !entry->Parent()->Get<LineGroup>()) entry = entry->Parent();
  return *entry;
}
