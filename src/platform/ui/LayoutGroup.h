#pragma once

#include "platform/core/Alignment.h"
#include "platform/ui/Layout.h"

// Places the children of its object that are active themselves, in their order. Disabled, it leaves them where they
// are.
class LayoutGroup : public LayoutPart {
 public:
  void SetChildAlignment(eAlignment alignment) { Set(m_childAlignment, alignment); }
  // As of the last layout.
  const LayoutSize& Wanted(int axis) const { return m_wanted[axis]; }

 protected:
  std::vector<SceneObject*> Children() const;
  float Padding(int axis) const { return axis == 0 ? m_padding.Horizontal() : m_padding.Vertical(); }
  float Room(int axis) const;  // within the padding
  // Where something of this size begins, seen from the left or the top: outside the group when it has no room for it.
  float StartOf(int axis, float size) const;
  float Alignment(int axis) const;  // 0 to 1
  static void Place(SceneObject& child, int axis, float from, float size);

  LayoutSize m_wanted[2];

 private:
  Insets m_padding;
  eAlignment m_childAlignment = eAlignment::UpperLeft;
  SCENE_FIELDS(LayoutPart, m_padding, m_childAlignment)
};

// One line of children. Those it controls get the size they prefer, less when there isn't room; the others keep theirs.
// Those it expands share the room that is left over.
class LineGroup : public LayoutGroup {
 public:
  void SetSpacing(float spacing) { Set(m_spacing, spacing); }
  void SetControls(eAxes axes) { Set(m_controls, axes); }

 protected:
  virtual int LineAxis() const = 0;
  void Measure(int axis) override;
  void Arrange(int axis) override;

 private:
  LayoutSize SizeOf(const SceneObject& child, int axis) const;
  void ArrangeAlong(int axis);
  void ArrangeAcross(int axis);

  float m_spacing = 0;
  eAxes m_controls = eAxes::None;
  eAxes m_expands = eAxes::None;
  SCENE_FIELDS(LayoutGroup, m_spacing, m_controls, m_expands)
};

class HorizontalGroup : public LineGroup {
 protected:
  int LineAxis() const override { return 0; }

 private:
  SCENE_FIELDS(LineGroup)
};

class VerticalGroup : public LineGroup {
 protected:
  int LineAxis() const override { return 1; }

 private:
  SCENE_FIELDS(LineGroup)
};

// A row where it is wider than high, else a column: side by side on a screen, one above another when that is held
// upright.
class TurningGroup : public LineGroup {
 public:
  int LineAxis() const override;

 private:
  SCENE_FIELDS(LineGroup)
};

// Cells of one size, row by row.
class GridGroup : public LayoutGroup {
 public:
  void SetSpacing(Vec2 spacing) { Set(m_spacing, spacing); }

 protected:
  void Measure(int axis) override;
  void Arrange(int axis) override;

 private:
  int ColumnsFor(int count) const;
  float Length(int axis, int cells) const;

  Vec2 m_cellSize{100, 100}, m_spacing;
  int m_columns = 0;  // as many as fit
  SCENE_FIELDS(LayoutGroup, m_cellSize, m_spacing, m_columns)
};
