#pragma once

#include "platform/core/Component.h"
#include "platform/core/Geometry.h"

// Axis 0 runs from left to right, axis 1 from top to bottom.
enum class eAxes { None, Width, Height, Both };
ENUM_NAMES(eAxes, None, Width, Height, Both)
constexpr bool Has(eAxes axes, int axis) {
  return static_cast<int>(axes) >> axis & 1;
}

// What an object would like to have on one axis. Room that is left over is shared out by the flexible parts.
struct LayoutSize {
  float min = 0;
  float preferred = 0;
  float flexible = 0;
};

// What the texts, pictures and groups of an object need, unless a layout element beside them says otherwise.
LayoutSize LayoutSizeOf(const SceneObject& object, int axis);

// Base of whatever gives objects their sizes and places. It works once a frame, when everything has moved, and only
// where something has changed.
class LayoutPart : public Component {
 public:
  void MarkChanged();

  void OnEnable() override;
  void OnChildrenChanged() override { MarkChanged(); }
  void OnPreferredSizeChanged() override { MarkChanged(); }
  void OnRectChanged() override { MarkChanged(); }
  void OnFieldsChanged() override { MarkChanged(); }

 protected:
  // In this order, and for the widths of a whole tree before its heights, since a text's height hangs on its width.
  virtual void Measure([[maybe_unused]] int axis) {}  // after what lies below
  virtual void Fit([[maybe_unused]] int axis) {}      // the object itself
  virtual void Arrange([[maybe_unused]] int axis) {}  // before what lies below

  template <class T>
  void Set(T& field, const T& value) {
    if (field == value) return;
    field = value;
    MarkChanged();
  }

 private:
  static void LayOutChanged();
  static void MeasureTree(SceneObject& object, int axis);
  static void ArrangeTree(SceneObject& object, int axis);
  static void SettleTree(SceneObject& object);
  static bool IsChanged(const SceneObject& object);

  bool m_isChanged = false;
  SCENE_FIELDS(Component)
};

// Gives its object the size that the content prefers: a label as wide as its text, a panel as high as its rows.
class ContentFitter : public LayoutPart {
 protected:
  void Fit(int axis) override;

 private:
  eAxes m_fits = eAxes::Both;
  SCENE_FIELDS(LayoutPart, m_fits)
};

// Tells the group around it which size an object wants. Where a number is negative the content decides.
class LayoutElement : public Component {
 public:
  void SetMin(Vec2 size);
  void SetPreferred(Vec2 size);
  void SetFlexible(Vec2 share);
  void Override(LayoutSize& size, int axis) const;

  void OnEnable() override;
  void OnDisable() override;
  void OnFieldsChanged() override;

 private:
  Vec2 m_min{-1, -1}, m_preferred{-1, -1}, m_flexible{-1, -1};
  SCENE_FIELDS(Component, m_min, m_preferred, m_flexible)
};
