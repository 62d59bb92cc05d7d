#include "platform/ui/LayoutGroup.h"

#include <algorithm>
#include <cmath>

#include "platform/core/SceneObject.h"

REGISTER_SCENE_CLASS(LayoutGroup)
REGISTER_SCENE_CLASS(LineGroup)
REGISTER_SCENE_CLASS(HorizontalGroup)
REGISTER_SCENE_CLASS(VerticalGroup)
REGISTER_SCENE_CLASS(TurningGroup)
REGISTER_SCENE_CLASS(GridGroup)

std::vector<SceneObject*> LayoutGroup::Children() const {
  std::vector<SceneObject*> children;
  for (size_t i = 0; i < Owner().ChildCount(); ++i) {
    SceneObject& child = Owner().Child(i);
    if (child.IsActiveSelf() && child.GetTransform().IsRect()) children.push_back(&child);
  }
  return children;
}

float LayoutGroup::Room(int axis) const {
  return GetTransform().Size()[axis] - Padding(axis);
}

float LayoutGroup::Alignment(int axis) const {
  return RoomBefore(m_childAlignment)[axis];
}

float LayoutGroup::StartOf(int axis, float size) const {
  return (axis == 0 ? m_padding.left : m_padding.top) + (Room(axis) - size) * Alignment(axis);
}

void LayoutGroup::Place(SceneObject& child, int axis, float from, float size) {
  Transform& place = child.GetTransform();
  const Vec2 oldSize = place.Size();
  place.SetAnchors({0, 1}, {0, 1});
  place.SetSize(axis == 0 ? Vec2{size, oldSize.y} : Vec2{oldSize.x, size});
  Vec2 position = place.AnchoredPosition();
  const Vec2 pivot = place.Pivot();
  position[axis] = axis == 0 ? from + size * pivot.x : -from - size * (1 - pivot.y);
  place.SetAnchoredPosition(position);
}

LayoutSize LineGroup::SizeOf(const SceneObject& child, int axis) const {
  const float present = child.GetTransform().Size()[axis];
  LayoutSize size = Has(m_controls, axis) ? LayoutSizeOf(child, axis) : LayoutSize{present, present, 0};
  if (Has(m_expands, axis)) size.flexible = std::max(size.flexible, 1.0f);
  return size;
}

void LineGroup::Measure(int axis) {
  LayoutSize all;
  const auto children = Children();
  for (const SceneObject* child : children) {
    const LayoutSize one = SizeOf(*child, axis);
    if (axis == LineAxis())
      all = {all.min + one.min, all.preferred + one.preferred, all.flexible + one.flexible};
    else
      all = {std::max(all.min, one.min), std::max(all.preferred, one.preferred), std::max(all.flexible, one.flexible)};
  }
  float around = Padding(axis);
  if (axis == LineAxis() && !children.empty()) around += m_spacing * static_cast<float>(children.size() - 1);
  m_wanted[axis] = {all.min + around, all.preferred + around, all.flexible};
}

void LineGroup::Arrange(int axis) {
  axis == LineAxis() ? ArrangeAlong(axis) : ArrangeAcross(axis);
}

void LineGroup::ArrangeAlong(int axis) {
  const LayoutSize& wanted = m_wanted[axis];
  const float size = GetTransform().Size()[axis];
  const float left = std::max(size - wanted.preferred, 0.0f);
  const float share = wanted.flexible > 0 ? left / wanted.flexible : 0;
  const float give = wanted.preferred - wanted.min;
  const float shrink = give > 0 ? std::clamp((wanted.preferred - size) / give, 0.0f, 1.0f) : 0;

  const float used = wanted.preferred - give * shrink + (share > 0 ? left : 0);
  float at = StartOf(axis, used - Padding(axis));
  for (SceneObject* child : Children()) {
    const LayoutSize one = SizeOf(*child, axis);
    const float room = one.preferred - (one.preferred - one.min) * shrink + one.flexible * share;
    const float length = Has(m_controls, axis) ? room : one.preferred;
    Place(*child, axis, at + (room - length) * Alignment(axis), length);
    at += room + m_spacing;
  }
}

void LineGroup::ArrangeAcross(int axis) {
  for (SceneObject* child : Children()) {
    const LayoutSize one = SizeOf(*child, axis);
    const float most = Has(m_controls, axis) && one.flexible > 0 ? Room(axis) : one.preferred;
    const float length = std::max(one.min, std::min(Room(axis), most));
    Place(*child, axis, StartOf(axis, length), length);
  }
}

int TurningGroup::LineAxis() const {
  const Vec2 size = GetTransform().Size();
  return size.x > size.y ? 0 : 1;
}

int GridGroup::ColumnsFor(int count) const {
  if (m_columns > 0) return m_columns;
  const float fitting = std::floor((Room(0) + m_spacing.x + 0.01f) / (m_cellSize.x + m_spacing.x));
  return static_cast<int>(std::clamp(fitting, 1.0f, static_cast<float>(std::max(count, 1))));
}

float GridGroup::Length(int axis, int cells) const {
  return static_cast<float>(cells) * (m_cellSize[axis] + m_spacing[axis]) - (cells > 0 ? m_spacing[axis] : 0);
}

void GridGroup::Measure(int axis) {
  const int count = static_cast<int>(Children().size());
  const int columns = ColumnsFor(count);
  if (axis == 0) {
    const int least = m_columns > 0 ? m_columns : std::min(count, 1);
    const int most = m_columns > 0 ? m_columns : count;
    m_wanted[0] = {Padding(0) + Length(0, least), Padding(0) + Length(0, most), 0};
  } else {
    const float height = Padding(1) + Length(1, (count + columns - 1) / columns);
    m_wanted[1] = {height, height, 0};
  }
}

void GridGroup::Arrange(int axis) {
  const auto children = Children();
  const int count = static_cast<int>(children.size()), columns = ColumnsFor(count);
  const int cells = axis == 0 ? std::min(columns, count) : (count + columns - 1) / columns;
  const float start = StartOf(axis, Length(axis, cells));
  for (int i = 0; i < count; ++i) {
    const int cell = axis == 0 ? i % columns : i / columns;
    Place(*children[i], axis, start + static_cast<float>(cell) * (m_cellSize[axis] + m_spacing[axis]),
          m_cellSize[axis]);
  }
}
