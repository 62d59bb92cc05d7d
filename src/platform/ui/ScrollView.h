#pragma once

#include "platform/core/Component.h"
#include "platform/core/Geometry.h"
#include "platform/ui/EventHandlers.h"
#include "util/Event.h"

// A window onto something larger, which a finger pushes around and which glides on when it is let go. The content is a
// child of the viewport; as long as it fits it stays at its pivot. Others can push it by handing on their drag events,
// and the wheel moves it, too.
//
// Axis 0 is the horizontal one, axis 1 the vertical one. Positions run from 0 to 1; vertically, 1 is the top.
class ScrollView : public Component,
                   public IPotentialDragHandler,
                   public IBeginDragHandler,
                   public IDragHandler,
                   public IEndDragHandler,
                   public IWheelHandler {
 public:
  // Once a frame when the content has moved, by whomever, or when its size or the viewport's has changed.
  Event<Vec2> onValueChanged;

  SceneObject* Content() const { return m_content.Get(); }
  SceneObject* Viewport() const { return m_content ? m_content->Parent() : nullptr; }
  bool Scrolls(int axis) const { return axis == 0 ? m_horizontal : m_vertical; }
  void SetAxis(int axis);  // the only one from now on
  ScrollBar* Bar(int axis) const { return (axis == 0 ? m_horizontalBar : m_verticalBar).Get(); }

  // More than can be seen at once.
  bool HasMore(int axis) const { return Hidden(axis) > 0; }
  float Position(int axis) const;
  void SetPosition(int axis, float position);

  // In units per second. It comes down to exactly 0.
  Vec2 Velocity() const { return m_velocity; }
  void StopMovement() { m_velocity = m_toGo = {}; }

  void OnInitializePotentialDrag(PointerEventData& event) override;
  void OnBeginDrag(PointerEventData& event) override;
  void OnDrag(PointerEventData& event) override;
  void OnEndDrag(PointerEventData& event) override;
  bool OnWheel(Vec2 steps) override;

  void OnEnable() override;
  void OnDisable() override;
  void Scroll() override;

 private:
  struct Place {
    Rect content;  // seen from the viewport
    Rect view;
    friend bool operator==(const Place&, const Place&) = default;
  };

  ScrollView* OuterFor(const PointerEventData& event) const;
  Place GetPlace() const;
  float Hidden(int axis) const;
  void Push(Vec2 way);
  void KeepInside();
  void ShowOnBars();
  void OnHorizontalBar(float value) { OnBar(0, value); }
  void OnVerticalBar(float value) { OnBar(1, value); }
  void OnBar(int axis, float value);

  Ref<SceneObject> m_content;
  Ref<ScrollBar> m_horizontalBar, m_verticalBar;
  bool m_horizontal = false;
  bool m_vertical = true;
  float m_glide = 0.135f;  // the share of its speed that is left after a second

  Place m_told;  // to listeners and bars
  Vec2 m_velocity, m_lastAt;
  Vec2 m_toGo;                        // what the wheel has asked for
  Vec2 m_dragPointer, m_dragContent;  // where both were when the drag began
  bool m_isDragging = false;
  bool m_isTellingBars = false;
  SCENE_FIELDS(Component, m_content, m_horizontalBar, m_verticalBar, m_horizontal, m_vertical, m_glide, onValueChanged)
};
